#include "cad/files/dxf_curves.h"
#include "cad/files/dxf_entities.h"
#include "cad/files/dxf_own_data.h"
#include "cad/geometry/curves.h"
#include "platform/numbers.h"

// Polylines in space stand in a file without arcs. Ours are made again from their chords, unless somebody has
// moved these.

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
