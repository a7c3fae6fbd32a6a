#include "cad/files/dxf_curves.h"

#include "cad/geometry/curves.h"

std::vector<Punto3> PuntiSpline(const SplineDxf& s) {
    const int p = s.Grado, ultimo = int(s.Controlli.size()) - 1;
    if (p < 1 || p > 15 || ultimo < p || int(s.Nodi.size()) != ultimo + p + 2) return {};
    if (!s.Pesi.empty() && s.Pesi.size() != s.Controlli.size()) return {};

    // De Boor's scheme, in homogeneous coordinates for the weights.
    struct Peso {
        double X, Y, Z, W;
    };
    const Punto3 origine = s.Controlli[0];
    const auto punto = [&](int tratto, double t) -> Punto3 {
        Peso d[16];
        for (int j = 0; j <= p; ++j) {
            const size_t i = size_t(tratto - p + j);
            const double w = s.Pesi.empty() ? 1 : s.Pesi[i];
            const Punto3& c = s.Controlli[i];
            d[j] = {(c.Est - origine.Est) * w, (c.Nord - origine.Nord) * w, c.Quota * w, w};
        }
        for (int r = 1; r <= p; ++r)
            for (int j = p; j >= r; --j) {
                const double da = s.Nodi[tratto - p + j], a = s.Nodi[tratto + 1 + j - r];
                const double q = a > da ? (t - da) / (a - da) : 0;
                d[j] = {d[j - 1].X + (d[j].X - d[j - 1].X) * q, d[j - 1].Y + (d[j].Y - d[j - 1].Y) * q,
                        d[j - 1].Z + (d[j].Z - d[j - 1].Z) * q, d[j - 1].W + (d[j].W - d[j - 1].W) * q};
            }
        const Peso& e = d[p];
        return {origine.Est + e.X / e.W, origine.Nord + e.Y / e.W, e.Z / e.W};
    };

    // A few long spans need more chords than many short ones.
    const int corde = p == 1 ? 1 : std::clamp(1000 / (ultimo - p + 1), 4, 24);
    std::vector<Punto3> punti{punto(p, s.Nodi[p])};
    for (int tratto = p; tratto <= ultimo; ++tratto) {
        const double da = s.Nodi[tratto], a = s.Nodi[tratto + 1];
        for (int i = 1; i <= corde && a > da; ++i) punti.push_back(punto(tratto, da + (a - da) * i / corde));
    }
    for (const Punto3& q : punti)
        if (!std::isfinite(q.Est) || !std::isfinite(q.Nord) || !std::isfinite(q.Quota)) return {};
    return punti;
}

void AccodaArco(Anello& anello, const Ellisse& e, double inizio, double fine) {
    const double raggio = Lunghezza(e.AsseMaggiore);
    const int corde = NumeroCorde(raggio, std::abs(fine - inizio), raggio / 2000);
    for (int i = 1; i <= corde; ++i) anello.push_back(e.In(inizio + (fine - inizio) * i / corde));
}

void AccodaLato(Anello& anello, Punto p1, Punto p2, double curvatura) {
    if (std::abs(curvatura) < Tolleranza) return anello.push_back(p2);
    const Arco arco = ArcoDaCurvatura(p1, p2, curvatura);
    const bool antiorario = curvatura > 0;
    AccodaArco(anello, {arco.Centro, {arco.Raggio, 0}}, antiorario ? arco.Inizio : arco.Fine,
               antiorario ? arco.Fine : arco.Inizio);
}
