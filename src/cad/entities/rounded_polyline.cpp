#include "cad/entities/rounded_polyline.h"

namespace {

// The elevation is that of the side's first vertex.
Punto3 SulLato(const Punto3& da, const Punto3& a, double frazione) {
    return {Punto(da) + (Punto(a) - da) * frazione, da.Quota};
}

// The inner points of the parabola that leaves inizio and reaches fine, both times towards angolo.
void Parabola(const Punto3& inizio, const Punto3& angolo, const Punto3& fine, int corde,
              std::vector<Punto3>& punti) {
    const bool conQuota = HaQuota(inizio.Quota) && HaQuota(angolo.Quota);
    for (int i = 1; i < corde; ++i) {
        const double t = double(i) / corde, daInizio = (1 - t) * (1 - t), daFine = t * t;
        const Punto p = angolo + (Punto(inizio) - angolo) * daInizio + (Punto(fine) - angolo) * daFine;
        // fine lies as high as angolo.
        const double quota =
            conQuota ? angolo.Quota + (inizio.Quota - angolo.Quota) * daInizio : angolo.Quota;
        punti.emplace_back(p, quota);
    }
}

}  // namespace

std::vector<Punto3> PuntiPolilineaArrotondata(const std::vector<Vertice>& vertici, double valore,
                                              int suddivisioni) {
    const size_t n = vertici.size();
    if (n < 2) return {vertici.begin(), vertici.end()};
    const int corde = 1 << suddivisioni;
    const Punto chiusura = Punto(vertici.back()) - vertici.front();
    const bool chiusa = n > 2 && std::abs(chiusura.Est) < Tolleranza && std::abs(chiusura.Nord) < Tolleranza;

    std::vector<Punto3> punti;
    punti.reserve(n * size_t(corde) + 2);
    if (!chiusa) punti.push_back(vertici.front());
    for (size_t i = 1; i < n; ++i) {
        const Punto3 inizio = SulLato(vertici[i - 1], vertici[i], valore);
        punti.push_back(inizio);
        const bool ultimo = i + 1 == n;
        if (ultimo && !chiusa) break;
        const Punto3 fine = SulLato(vertici[i], vertici[ultimo ? 1 : i + 1], 1 - valore);
        Parabola(inizio, vertici[i], fine, corde, punti);
        if (ultimo) punti.emplace_back(punti.front(), fine.Quota);
    }
    if (!chiusa) punti.push_back(vertici.back());
    return punti;
}

InfoEntita ComeSiVede(const InfoEntita& e, const ValoriCorrenti& valori) {
    if (!e.Arrotondata) return e;
    InfoEntita vista = e;
    vista.Arrotondata = false;
    std::vector<Vertice>& vertici = vista.ModificaParti().Vertici;
    vertici.clear();
    for (const Punto3& p :
         PuntiPolilineaArrotondata(e.Vertici(), valori.ValoreArrotondamento, valori.PrecisioneArrotondamento))
        vertici.push_back({p, 0, e.Layer, e.TipoLinea, e.Colore});
    return vista;
}
