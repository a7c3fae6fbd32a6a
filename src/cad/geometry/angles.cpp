#include "cad/geometry/angles.h"

namespace {
constexpr double Giro = 2 * PiGreco;

// A tiny negative angle plus a turn rounds to the turn itself, which is direction 0.
double InGiro(double angolo) {
    if (angolo < 0) angolo += Giro;
    return angolo >= Giro ? 0 : angolo;
}
}  // namespace

double AngoloVettore(Punto v) {
    return InGiro(std::atan2(v.Nord, v.Est));
}

double AngoloDirezione(Punto a, Punto b) {
    Punto d = b - a;
    if (std::abs(d.Est) < Tolleranza) d.Est = 0;
    return AngoloVettore(d);
}

double AzimutNord(Punto a, Punto b) {
    return InGiro(std::atan2(b.Est - a.Est, b.Nord - a.Nord));
}

double Distanza3D(const Punto3& a, const Punto3& b) {
    return std::hypot(b.Est - a.Est, b.Nord - a.Nord, b.Quota - a.Quota);
}

double DistanzaPuntoRetta(Punto p, const Segmento& retta) {
    const Punto d = retta.P2 - retta.P1;
    if (std::abs(d.Est) < Tolleranza && std::abs(d.Nord) < Tolleranza) return Distanza2D(p, retta.P1);
    return std::abs(Vettoriale(d, p - retta.P1)) / Lunghezza(d);
}

double DistanzaPuntoCerchio(Punto p, const Cerchio& cerchio) {
    return std::abs(Distanza2D(p, cerchio.Centro) - cerchio.Raggio);
}

double ConvertiAngolo(int verso, double angolo, const UnitaAngoli& unita) {
    const double zero = unita.DirezioneAngoli * PiGreco / 2;
    const double segno = unita.SensoAngoli == 1 ? -1 : 1;
    if (verso == 0) {
        const double x = NormalizzaAngolo(segno * angolo * unita.FattoreAngoli + zero);
        return Giro - x < 1e-12 ? 0 : x;  // the last digits don't make a turn of no angle
    }
    if (verso == 1) {
        double x = segno * (angolo - zero);
        if (x >= Giro) x -= Giro;
        if (x < 0) x += Giro;
        return std::abs(std::remainder(x, Giro)) < Tolleranza ? 0 : x / unita.FattoreAngoli;
    }
    return angolo;
}

double NormalizzaAngolo(double angolo) {
    if (angolo >= 0 && angolo <= Giro) return angolo;
    const double resto = std::fmod(angolo, Giro);
    if (angolo < 0) return resto < 0 ? resto + Giro : 0;
    return resto > 0 ? resto : Giro;
}

bool AngoloMaggioreRad(double a, double b) {
    if (std::abs(a - b) > PiGreco) (a < b ? a : b) += Giro;
    return a > b;
}

bool AngoloCompreso(double angolo, double inizio, double fine) {
    if (fine < inizio) fine += Giro;
    if (fine - inizio >= Giro) return true;
    return NormalizzaAngolo(angolo - inizio) <= fine - inizio;
}
