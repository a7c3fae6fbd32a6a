#include "cad/entities/rounded_polyline.h"
#include "cad/files/dxf_curves.h"
#include "cad/files/dxf_entities.h"
#include "cad/files/dxf_own_data.h"
#include "cad/geometry/curves.h"
#include "platform/numbers.h"

// Polylines in space stand in a file without arcs, and rounded ones as points. Ours are made again from
// these, unless somebody has moved them.

namespace {

// Whether the points still lie where the arc put them.
bool ComeScritto(const ArcoSpezzato& arco, const std::vector<Vertice>& vertici, const Punto3& fine) {
    const Vertice& inizio = vertici[arco.Inizio];
    const double corda = Distanza2D(inizio, fine);
    if (corda < Tolleranza) return false;
    const double largo = 2 * ArcoDaCurvatura(inizio, fine, arco.Curvatura).Raggio / corda;
    const std::vector<Punto3> punti = PuntiLato(inizio, fine, arco.Curvatura, int(arco.Corde));
    return std::equal(punti.begin(), punti.end(), vertici.begin() + qsizetype(arco.Inizio) + 1,
                      [&](const Punto3& p, const Punto3& q) {
                          return Distanza2D(p, q) <= 2 * arco.Precisione * (1 + largo) &&
                                 std::abs(p.Quota - q.Quota) <= 2 * arco.Precisione;
                      });
}

}  // namespace

std::optional<ArcoSpezzato> LeggiArcoSpezzato(const GruppiDxf& g, size_t vertice) {
    const auto dati = g.Proprio(ProprioDxf::Arco);
    const QList<QByteArray> campi = dati ? dati->toByteArray().split(' ') : QList<QByteArray>();
    if (campi.size() != 3) return {};
    const double curvatura = LeggiReale(campi[1]).value_or(0);
    const int corde = LeggiIntero(campi[0]).value_or(0), decimali = LeggiIntero(campi[2]).value_or(0);
    if (corde < 1 || std::abs(curvatura) < Tolleranza) return {};
    return ArcoSpezzato{vertice, size_t(corde), curvatura, std::pow(10, -decimali)};
}

void RicomponiArchi(std::vector<Vertice>& vertici, const std::vector<ArcoSpezzato>& archi,
                    const InfoEntita& e) {
    if (archi.empty()) return;
    std::vector<bool> calcolati(vertici.size());
    for (const ArcoSpezzato& arco : archi) {
        const size_t fine = arco.Inizio + arco.Corde;
        const bool intero = fine < vertici.size() || (e.Chiusa && fine == vertici.size());
        if (!intero ||
            (e.Arrotondata ? arco.Corde > 1
                           : arco.Corde < 2 || !ComeScritto(arco, vertici, vertici[fine % vertici.size()])))
            continue;
        vertici[arco.Inizio].Curvatura = arco.Curvatura;
        std::fill(calcolati.begin() + qsizetype(arco.Inizio) + 1, calcolati.begin() + qsizetype(fine), true);
    }
    size_t tenuti = 0;
    for (size_t i = 0; i < vertici.size(); ++i)
        if (!calcolati[i]) vertici[tenuti++] = vertici[i];
    vertici.resize(tenuti);
}

bool CurvaNostra(const std::vector<Vertice>& curva, std::vector<Vertice> angoli, bool chiusa) {
    constexpr double Precisione = 0.005;
    if (chiusa && !angoli.empty()) angoli.push_back(angoli.front());
    const size_t n = angoli.size();
    if (n < 3) return n == 2;
    const bool torna = Distanza2D(angoli.front(), angoli.back()) < Tolleranza;
    const size_t curve = torna ? n - 1 : n - 2, altri = torna ? 1 : 3;
    if (curva.size() < curve + altri) return false;
    // What was set when it was written: into how many chords each corner is cut, and how far along its side a
    // curve begins. The longest side tells that best.
    const size_t corde = (curva.size() - altri) / curve;
    const auto lato = [&](size_t i) { return Distanza2D(angoli[i], angoli[i + 1]); };
    size_t lungo = 0;
    for (size_t i = 1; i + 1 < n; ++i)
        if (lato(i) > lato(lungo)) lungo = i;
    if (lato(lungo) < Tolleranza) return false;
    const double valore = Distanza2D(curva[lungo * corde + !torna], angoli[lungo]) / lato(lungo);
    const std::vector<Punto3> nostra =
        PuntiPolilineaArrotondata(angoli, valore, int(std::lround(std::log2(double(corde)))));
    return std::equal(nostra.begin(), nostra.end(), curva.begin(), curva.end(),
                      [](const Punto3& a, const Punto3& b) { return Distanza2D(a, b) < Precisione; });
}
