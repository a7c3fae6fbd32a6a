#include "cad/geometry/elevations.h"

double InterpolaQuota(const Punto3& a, const Punto3& b, Punto p) {
    if (!HaQuota(a.Quota) || !HaQuota(b.Quota)) return SenzaQuota;
    const Punto d = Punto(b) - a;
    const double t = Lunghezza(d) < Tolleranza ? 0.5 : Scalare(p - a, d) / Scalare(d, d);
    return a.Quota + (b.Quota - a.Quota) * t;
}

double PianoPerTrePunti(const Punto3& a, const Punto3& b, const Punto3& c, Punto p) {
    if (!HaQuota(a.Quota) || !HaQuota(b.Quota) || !HaQuota(c.Quota)) return SenzaQuota;
    const Punto ab = Punto(b) - a, ac = Punto(c) - a, bc = Punto(c) - b, ap = p - a;
    const double area2 = Vettoriale(ab, ac), lab = Lunghezza(ab), lac = Lunghezza(ac), lbc = Lunghezza(bc);
    if (std::abs(area2) <= std::max({lab, lac, lbc}) * Tolleranza) {
        if (lab >= lac && lab >= lbc) return InterpolaQuota(a, b, p);
        return lac >= lbc ? InterpolaQuota(a, c, p) : InterpolaQuota(b, c, p);
    }
    return a.Quota +
           ((b.Quota - a.Quota) * Vettoriale(ap, ac) + (c.Quota - a.Quota) * Vettoriale(ab, ap)) / area2;
}
