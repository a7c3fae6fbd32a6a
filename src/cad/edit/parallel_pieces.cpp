#include "cad/edit/parallel_pieces.h"

#include "cad/geometry/angles.h"
#include "cad/geometry/intersections.h"

double Ampiezza(const Tratta& tratta) {
    const auto* arco = std::get_if<PezzoArco>(&tratta.Curva);
    return !arco ? 0 : tratta.Oraria ? -arco->Ampiezza() : arco->Ampiezza();
}

std::optional<Tratta> Spostata(const Tratta& tratta, double distanza) {
    const Punto3 da = tratta.In(0), a = tratta.In(1);
    if (const auto* arco = std::get_if<PezzoArco>(&tratta.Curva)) {
        const double raggio = arco->Raggio + (tratta.Oraria ? distanza : -distanza);
        if (raggio < Tolleranza) return std::nullopt;
        const auto radiale = [&](const Punto3& p) {
            return Punto3{arco->Centro + (Punto(p) - arco->Centro) * (raggio / arco->Raggio), p.Quota};
        };
        return Tratta(radiale(da), radiale(a), std::tan(Ampiezza(tratta) / 4));
    }
    const Punto d = Punto(a) - da;
    const double lunghezza = Lunghezza(d);
    if (lunghezza < Tolleranza) return std::nullopt;
    const Punto fianco = Punto{-d.Nord, d.Est} * (distanza / lunghezza);
    return Tratta({Punto(da) + fianco, da.Quota}, {Punto(a) + fianco, a.Quota});
}

std::vector<Punto> IncrociSostegni(const Tratta& a, const Tratta& b) {
    const auto *lineaA = std::get_if<PezzoSegmento>(&a.Curva), *lineaB = std::get_if<PezzoSegmento>(&b.Curva);
    if (lineaA && lineaB) {
        const std::optional<Punto> p = IntersezioneRette(*lineaA, *lineaB);
        return p ? std::vector{*p} : std::vector<Punto>{};
    }
    const auto cerchio = [](const Tratta& t) {
        const auto& arco = std::get<PezzoArco>(t.Curva);
        return Cerchio{arco.Centro, arco.Raggio};
    };
    const Intersezioni punti = lineaA   ? IntersezioneRettaCerchio(cerchio(b), *lineaA)
                               : lineaB ? IntersezioneRettaCerchio(cerchio(a), *lineaB)
                                        : IntersezioneCerchi(cerchio(a), cerchio(b));
    return {punti.begin(), punti.end()};
}

double CurvaturaGiro(Punto da, Punto a, Punto angolo, double distanza) {
    if (std::abs(Distanza2D(da, angolo) - Distanza2D(a, angolo)) > Tolleranza) return 0;
    const double giro = std::remainder(AngoloVettore(a - angolo) - AngoloVettore(da - angolo), 2 * PiGreco);
    const bool mezzo = std::abs(giro) > PiGreco - Tolleranza;  // the source turns back: around its end
    return mezzo ? std::copysign(1, -distanza) : std::tan(giro / 4);
}
