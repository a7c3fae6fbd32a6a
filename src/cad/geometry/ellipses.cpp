#include "cad/geometry/ellipses.h"

#include "cad/geometry/angles.h"
#include "cad/geometry/intersections.h"

namespace {

// Halves the range in which a function changes its sign until nothing is left of it.
template <class Funzione>
double CambioSegno(double min, double max, Funzione f) {
    const bool sale = f(max) > 0;
    for (int i = 0; i < 60; ++i) {
        const double meta = (min + max) / 2;
        ((f(meta) > 0) == sale ? max : min) = meta;
    }
    return (min + max) / 2;
}

// The real roots of c0 + c1·x + c2·x² + …, rising. Between the roots of its derivative a polynomial has one
// root at most. Where it turns back before 0, that counts as a root if less than soglia·√(1 + x²)ⁿ is
// missing.
std::vector<double> RadiciPolinomio(const std::vector<double>& c, double soglia = 0) {
    const auto valore = [&](double x) {
        double y = 0;
        for (size_t i = c.size(); i-- > 0;) y = y * x + c[i];
        return y;
    };
    std::vector<double> derivata;
    double limite = 0;  // no root is further from 0
    for (size_t i = 1; i < c.size(); ++i) {
        derivata.push_back(c[i] * i);
        limite = std::max(limite, std::abs(c[i - 1] / c.back()));
    }
    std::vector<double> x{-limite - 1};
    if (derivata.size() > 1)
        for (double critico : RadiciPolinomio(derivata)) x.push_back(critico);
    x.push_back(limite + 1);

    const auto quasi = [&](double x, double y) {
        return std::abs(y) <= soglia * std::pow(1 + x * x, derivata.size() / 2.0);
    };
    std::vector<double> radici;
    for (size_t i = 1; i < x.size(); ++i) {
        const double prima = valore(x[i - 1]), qui = valore(x[i]);
        if (prima * qui < 0)
            radici.push_back(CambioSegno(x[i - 1], x[i], valore));
        else if (i + 1 < x.size() && quasi(x[i], qui) && qui * valore(x[i + 1]) >= 0)
            radici.push_back(x[i]);
    }
    return radici;
}

// C0 + C1·cos t + S1·sin t + C2·cos 2t + S2·sin 2t: what remains of a conic along an ellipse.
struct Onda {
    double C0, C1, S1, C2, S2;

    double In(double t) const {
        return C0 + C1 * std::cos(t) + S1 * std::sin(t) + C2 * std::cos(2 * t) + S2 * std::sin(2 * t);
    }

    // Up to four parameters where it is 0, or turns back within soglia of 0.
    std::vector<double> Radici(double soglia = 0) const {
        // With x = tan((t - t0) / 2) it becomes a polynomial of fourth degree. Opposite to t0, x is infinite:
        // that must be far from any root.
        double opposto = 0;
        for (int i = 1; i < 8; ++i)
            if (const double t = i * PiGreco / 4; std::abs(In(t)) > std::abs(In(opposto))) opposto = t;
        const double massimo = std::abs(In(opposto));
        if (massimo <= soglia) return {};
        const double t0 = opposto + PiGreco;
        const double c = std::cos(t0), s = std::sin(t0), cc = std::cos(2 * t0), ss = std::sin(2 * t0);
        const double c1 = C1 * c + S1 * s, s1 = S1 * c - C1 * s;
        const double c2 = C2 * cc + S2 * ss, s2 = S2 * cc - C2 * ss;
        std::vector<double> radici = RadiciPolinomio(
            {C0 + c1 + c2, 2 * s1 + 4 * s2, 2 * C0 - 6 * c2, 2 * s1 - 4 * s2, C0 - c1 + c2}, soglia);
        for (double& x : radici) x = t0 + 2 * std::atan(x);
        return radici;
    }
};

// Into the frame in which the ellipse is a circle of radius 1 around the origin, and the major axis points
// East.
Punto VersoCerchio(Punto vettore, const Ellisse& e) {
    const Punto minore = e.AsseMinore();
    return {Scalare(vettore, e.AsseMaggiore) / Scalare(e.AsseMaggiore, e.AsseMaggiore),
            Scalare(vettore, minore) / Scalare(minore, minore)};
}

// Whether a point of the full ellipse belongs to the arc, with the tolerance at its ends.
bool NellArco(Punto p, const Ellisse& e) {
    return AngoloCompreso(AngoloVettore(VersoCerchio(p - e.Centro, e)), e.Inizio, e.Fine) ||
           std::min(Distanza2D(p, e.In(e.Inizio)), Distanza2D(p, e.In(e.Fine))) <= Tolleranza;
}

double LunghezzaFino(const Ellisse& e, double parametro) {
    const double eccentricita = std::sqrt(std::max(0.0, 1 - e.Rapporto * e.Rapporto));
    return Lunghezza(e.AsseMaggiore) * (std::ellint_2(eccentricita, parametro - PiGreco / 2) -
                                        std::ellint_2(eccentricita, e.Inizio - PiGreco / 2));
}

}  // namespace

double AngoloDaParametroEllisse(double parametro, double rapporto) {
    return AngoloVettore({std::cos(parametro), rapporto * std::sin(parametro)});
}

double ParametroDaAngoloEllisse(double angolo, double rapporto) {
    return AngoloVettore({rapporto * std::cos(angolo), std::sin(angolo)});
}

bool NormalizzaEllisse(Ellisse& e) {
    if (e.Rapporto <= 1) return false;
    const double ampiezza = e.Fine - e.Inizio;
    const bool intera = std::abs(std::remainder(ampiezza, 2 * PiGreco)) < Tolleranza;
    e.AsseMaggiore = e.AsseMinore();
    e.Rapporto = 1 / e.Rapporto;
    e.Inizio = intera ? 0 : NormalizzaAngolo(e.Inizio - PiGreco / 2);
    e.Fine = e.Inizio + (intera ? 2 * PiGreco : NormalizzaAngolo(ampiezza));
    return true;
}

std::vector<Punto> PiediPerpendicolareEllisse(Punto p, const Ellisse& e) {
    const Punto v = p - e.Centro;
    const Onda perpendicolare{0, -Scalare(v, e.AsseMinore()), Scalare(v, e.AsseMaggiore), 0,
                              Scalare(e.AsseMaggiore, e.AsseMaggiore) * (e.Rapporto * e.Rapporto - 1) / 2};
    std::vector<Punto> piedi;
    for (double t : perpendicolare.Radici())
        if (AngoloCompreso(t, e.Inizio, e.Fine)) piedi.push_back(e.In(t));
    return piedi;
}

Punto PuntoVicinoEllisse(Punto p, const Ellisse& e) {
    // The nearest point is an end or the foot of a perpendicular.
    Punto vicino = e.In(e.Inizio);
    const auto prova = [&](Punto q) {
        if (Distanza2D(p, q) < Distanza2D(p, vicino)) vicino = q;
    };
    prova(e.In(e.Fine));
    for (Punto piede : PiediPerpendicolareEllisse(p, e)) prova(piede);
    return vicino;
}

double DistanzaDaEllisse(Punto p, const Ellisse& ellisse) {
    return Distanza2D(p, PuntoVicinoEllisse(p, ellisse));
}

bool PuntoSuEllisse(Punto p, const Ellisse& ellisse, double tolleranza) {
    return DistanzaDaEllisse(p, ellisse) < tolleranza;
}

Intersezioni IntersezioneLineaEllisse(const Segmento& linea, const Ellisse& e, bool soloSegmento) {
    if (e.Rapporto <= 0) return {};
    // Stretched along the minor axis, the ellipse is a circle as large as its major axis.
    const double raggio = Lunghezza(e.AsseMaggiore);
    const auto punto = [&](Punto p) { return VersoCerchio(p - e.Centro, e) * raggio; };
    Intersezioni esito;
    for (Punto q : IntersezioneRettaCerchio({{}, raggio}, {punto(linea.P1), punto(linea.P2)})) {
        const Punto p = e.Centro + (e.AsseMaggiore * q.Est + e.AsseMinore() * q.Nord) * (1 / raggio);
        const bool ripetuto = esito.Numero == 1 && p == esito.Punti[0];
        const bool fuori = soloSegmento && DistanzaPuntoSegmento(p, linea) > Tolleranza;
        if (!ripetuto && !fuori && NellArco(p, e)) esito.Aggiungi(p);
    }
    return esito;
}

std::vector<Punto> IntersezioneEllissi(const Ellisse& a, const Ellisse& b) {
    // Seen from b as a circle of radius 1, the points of a are c + u·cos t + v·sin t; they meet at
    // distance 1.
    const Punto c = VersoCerchio(a.Centro - b.Centro, b);
    const Punto u = VersoCerchio(a.AsseMaggiore, b), v = VersoCerchio(a.AsseMinore(), b);
    const Onda distanza{Scalare(c, c) + (Scalare(u, u) + Scalare(v, v)) / 2 - 1, 2 * Scalare(c, u),
                        2 * Scalare(c, v), (Scalare(u, u) - Scalare(v, v)) / 2, Scalare(u, v)};
    const double minore = Lunghezza(b.AsseMinore());
    std::vector<Punto> punti;
    for (double t : distanza.Radici(2 * Tolleranza / minore)) {
        const Punto p = a.In(t);
        // Where ellipses touch, rounding may part one point into two with less than the tolerance between the
        // curves.
        const bool ripetuto = std::any_of(punti.begin(), punti.end(), [&](Punto q) {
            return Distanza2D(p, q) < std::sqrt(Tolleranza * minore);
        });
        if (!ripetuto && NellArco(p, a) && PuntoSuEllisse(p, b, Tolleranza)) punti.push_back(p);
    }
    return punti;
}

double LunghezzaEllisse(const Ellisse& ellisse) {
    return LunghezzaFino(ellisse, ellisse.Fine);
}

Punto PuntoADistanza(const Ellisse& e, double distanza) {
    if (distanza <= 0) return e.In(e.Inizio);
    if (distanza >= LunghezzaEllisse(e)) return e.In(e.Fine);
    return e.In(CambioSegno(e.Inizio, e.Fine, [&](double t) { return LunghezzaFino(e, t) - distanza; }));
}
