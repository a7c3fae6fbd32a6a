#include "cad/geometry/curves.h"

#include "cad/geometry/angles.h"

namespace {
// A counter-clockwise side close to a half circle keeps off 1 exactly, where small and large arc look alike.
double EvitaMezzoCerchio(double curvatura) {
    return std::abs(curvatura - 1) < 0.1 ? curvatura + Tolleranza : curvatura;
}

// The box of centro + a·cos t + b·sin t between two parameters.
Riquadro RiquadroCurva(Punto centro, Punto a, Punto b, double inizio, double fine) {
    Riquadro r;
    const auto aggiungi = [&](double t) { r.Allarga(centro + a * std::cos(t) + b * std::sin(t)); };
    aggiungi(inizio);
    aggiungi(fine);
    // Where East or North is greatest or smallest, the derivative is 0.
    for (double t : {std::atan2(b.Est, a.Est), std::atan2(b.Nord, a.Nord)})
        for (double estremo : {t, t + PiGreco})
            if (AngoloCompreso(estremo, inizio, fine)) aggiungi(estremo);
    return r;
}
}  // namespace

Arco ArcoDaCurvatura(Punto p1, Punto p2, double curvatura) {
    // Everything is relative to the middle of the chord: large coordinates cost no digits.
    const Punto meta = (p2 - p1) * 0.5;
    const Punto normale{-meta.Nord, meta.Est};
    const Punto centro = normale * ((1 - curvatura * curvatura) / (2 * curvatura));
    const Punto inizio = curvatura > 0 ? meta * -1 : meta;
    Arco arco;
    arco.Centro = p1 + meta + centro;
    arco.Raggio = Lunghezza(meta) * (1 + curvatura * curvatura) / (2 * std::abs(curvatura));
    arco.Inizio = AngoloVettore(inizio - centro);
    arco.Fine = arco.Inizio + AmpiezzaArcoCurvatura(curvatura);
    return arco;
}

LatoTangente ArcoTangente(double direzione, Punto p1, Punto p2) {
    const double corda = AngoloDirezione(p1, p2);
    direzione = NormalizzaAngolo(direzione);
    double alfa = std::abs(corda - direzione);
    if (alfa > PiGreco) alfa = 2 * PiGreco - alfa;
    LatoTangente lato;
    lato.DirezioneUscita = NormalizzaAngolo(2 * corda - direzione);
    if (alfa < Tolleranza || p1 == p2) return lato;

    const double verso = AngoloMaggioreRad(direzione, corda) ? -1 : 1;
    // No circle reaches a point straight behind: a half circle takes its place.
    const bool dietro = PiGreco - alfa < Tolleranza;
    lato.Curvatura = EvitaMezzoCerchio(verso * (dietro ? 1 : std::tan(alfa / 2)));
    const Arco arco = ArcoDaCurvatura(p1, p2, lato.Curvatura);
    lato.Centro = arco.Centro, lato.Raggio = arco.Raggio;
    return lato;
}

double CurvaturaArco(Punto centro, Punto inizio, Punto fine) {
    if (Distanza2D(inizio, fine) < Tolleranza) return 0;
    const double ampiezza = AngoloVettore(fine - centro) - AngoloVettore(inizio - centro);
    return EvitaMezzoCerchio(std::tan(NormalizzaAngolo(ampiezza) / 4));
}

double AmpiezzaArcoCurvatura(double curvatura) {
    return 4 * std::atan(std::abs(curvatura));
}

double LunghezzaArcoCurvatura(Punto p1, Punto p2, double curvatura) {
    if (std::abs(curvatura) < Tolleranza) return Distanza2D(p1, p2);
    return ArcoDaCurvatura(p1, p2, curvatura).Raggio * AmpiezzaArcoCurvatura(curvatura);
}

std::optional<Cerchio> CerchioTrePunti(Punto p1, Punto p2, Punto p3) {
    const Punto a = p2 - p1, b = p3 - p1;
    const double area2 = Vettoriale(a, b);
    const double lato = std::max({Lunghezza(a), Lunghezza(b), Lunghezza(b - a)});
    // Their distance from one line is below the tolerance.
    if (std::abs(area2) <= lato * Tolleranza) return std::nullopt;
    const double a2 = Scalare(a, a), b2 = Scalare(b, b);
    const Punto centro = Punto{b.Nord * a2 - a.Nord * b2, a.Est * b2 - b.Est * a2} * (0.5 / area2);
    return Cerchio{p1 + centro, Lunghezza(centro)};
}

Riquadro RiquadroArco(const Arco& arco) {
    return RiquadroCurva(arco.Centro, {arco.Raggio, 0}, {0, arco.Raggio}, arco.Inizio, arco.Fine);
}

Riquadro RiquadroEllisse(const Ellisse& ellisse) {
    return RiquadroCurva(ellisse.Centro, ellisse.AsseMaggiore, ellisse.AsseMinore(), ellisse.Inizio,
                         ellisse.Fine);
}

int NumeroCorde(double raggio, double ampiezza, double freccia) {
    // sagitta = 2·r·sin²(step / 4); at most a quarter turn, so that the smallest circle still has an inside.
    const double passo =
        std::min(PiGreco / 2, 4 * std::asin(std::min(1.0, std::sqrt(freccia / (2 * raggio)))));
    return static_cast<int>(std::clamp(std::ceil(ampiezza / passo - 1e-9), 1.0, 1e6));
}
