#include "cad/geometry/overlay.h"

#include <cstdint>
#include <map>

// How it works: the corners move to a grid as fine as the tolerance, where left and right can be told without
// any rounding. Sides are divided until they meet at their ends only. Then every place between them is wholly
// inside or outside of each ring, and the sides with a wanted place on one hand only are the border of the
// result. The corners keep their own coordinates; the grid decides only what lies where.

namespace {

// Grid coordinates are even, so that the middle of a side is on the grid too.
struct Nodo {
    int64_t X, Y;

    friend Nodo operator-(Nodo a, Nodo b) { return {a.X - b.X, a.Y - b.Y}; }
    friend auto operator<=>(const Nodo&, const Nodo&) = default;  // from West to East, then to North
};

__int128 Vettoriale(Nodo a, Nodo b) {
    return __int128(a.X) * b.Y - __int128(a.Y) * b.X;
}
__int128 Scalare(Nodo a, Nodo b) {
    return __int128(a.X) * b.X + __int128(a.Y) * b.Y;
}

// One bit for each set of rings: being inside is to have crossed its sides an odd number of times.
using Segni = unsigned;
enum : Segni { EsternoA = 1, InterniA = 2, EsternoB = 4, InterniB = 8, Ignoto = 16 };

struct Tratto {
    Nodo Da, A;      // Da < A
    Segni Contorni;  // the sets that have a side here

    int64_t MinY() const { return std::min(Da.Y, A.Y); }
    int64_t MaxY() const { return std::max(Da.Y, A.Y); }

    bool Finisce(Nodo n) const { return n == Da || n == A; }
    // Within half a cell of it, but not at an end.
    bool Passa(Nodo n) const {
        if (n.X < Da.X || n.X > A.X || n.Y < MinY() || n.Y > MaxY() || Finisce(n)) return false;
        const __int128 distanza = Vettoriale(A - Da, n - Da);
        return (distanza < 0 ? -distanza : distanza) <= std::max(A.X - Da.X, MaxY() - MinY());
    }
    bool Divide(Nodo p, Nodo q) const {
        const __int128 a = Vettoriale(A - Da, p - Da), b = Vettoriale(A - Da, q - Da);
        return (a < 0 && b > 0) || (a > 0 && b < 0);
    }
    // Whether it stands on the way from a point to the far West.
    bool AOvestDi(Nodo n) const {
        if ((Da.Y > n.Y) == (A.Y > n.Y)) return false;
        const __int128 lato = Vettoriale(A - Da, n - Da);
        return A.Y > Da.Y ? lato < 0 : lato > 0;
    }
};

// The sides of both polygons, which meet only at their ends.
class Reticolo {
 public:
    std::vector<Tratto> Tratti;

    Reticolo(const CPolig& a, const CPolig& b) {
        Riquadro r;
        for (const CPolig* p : {&a, &b})
            for (Punto v : p->Vertici) r.Allarga(v);
        if (r.Vuoto()) return;
        Origine = r.Centro();
        // 2²⁴ cells to the metre, fewer only for a figure much larger than the Earth.
        Celle = std::ldexp(1, std::min(24, 56 - std::ilogb(std::max({r.Larghezza(), r.Altezza(), 1.0}))));
        Aggiungi(a.Vertici, EsternoA);
        for (const Anello& interno : a.Interni) Aggiungi(interno, InterniA);
        Aggiungi(b.Vertici, EsternoB);
        for (const Anello& interno : b.Interni) Aggiungi(interno, InterniB);
        do Unisci();
        while (Dividi());
    }

    Punto Reale(Nodo n) const { return Reali.at(n); }

 private:
    Nodo Cella(Punto p) const {
        const Punto q = (p - Origine) * Celle;
        return {2 * std::llround(q.Est), 2 * std::llround(q.Nord)};
    }

    void Aggiungi(const Anello& anello, Segni contorno) {
        for (size_t i = 0, prima = anello.size() - 1; i < anello.size(); prima = i++) {
            const Nodo a = Cella(anello[prima]), b = Cella(anello[i]);
            Reali.emplace(b, anello[i]);
            Tratti.push_back({a, b, contorno});
        }
    }

    // Sides that run together become one; where a set passes twice, it is as if it had not passed.
    void Unisci() {
        for (Tratto& t : Tratti)
            if (t.A < t.Da) std::swap(t.Da, t.A);
        std::sort(Tratti.begin(), Tratti.end(),
                  [](const Tratto& s, const Tratto& t) { return std::tie(s.Da, s.A) < std::tie(t.Da, t.A); });
        std::vector<Tratto> uniti;
        for (const Tratto& t : Tratti) {
            if (t.Da == t.A) continue;
            if (!uniti.empty() && uniti.back().Da == t.Da && uniti.back().A == t.A)
                uniti.back().Contorni ^= t.Contorni;
            else
                uniti.push_back(t);
        }
        std::erase_if(uniti, [](const Tratto& t) { return !t.Contorni; });
        Tratti = std::move(uniti);
    }

    // Divides sides where others end or cross, and tells whether there were any. New ends may lie half a cell
    // beside the old side and make it cross another one; but each part is shorter than the whole, so this
    // comes to an end.
    bool Dividi() {
        std::vector<std::pair<size_t, Nodo>> tagli;
        for (size_t i = 0; i < Tratti.size(); ++i)
            for (size_t k = i + 1; k < Tratti.size() && Tratti[k].Da.X <= Tratti[i].A.X; ++k) {
                const Tratto &s = Tratti[i], &t = Tratti[k];
                if (s.MaxY() < t.MinY() || t.MaxY() < s.MinY()) continue;
                const size_t prima = tagli.size();
                for (Nodo n : {t.Da, t.A})
                    if (s.Passa(n)) tagli.emplace_back(i, n);
                for (Nodo n : {s.Da, s.A})
                    if (t.Passa(n)) tagli.emplace_back(k, n);
                if (tagli.size() > prima || !s.Divide(t.Da, t.A) || !t.Divide(s.Da, s.A)) continue;
                const Nodo n = Incrocio(s, t);
                if (!s.Finisce(n)) tagli.emplace_back(i, n);
                if (!t.Finisce(n)) tagli.emplace_back(k, n);
            }
        std::sort(tagli.begin(), tagli.end(), [this](const auto& a, const auto& b) {
            if (a.first != b.first) return a.first < b.first;
            const Tratto& t = Tratti[a.first];
            return Scalare(t.A - t.Da, a.second - b.second) < 0;
        });
        for (size_t i = 0; i < tagli.size(); ++i) {
            Tratto& t = Tratti[tagli[i].first];
            const Tratto inizio{t.Da, tagli[i].second, t.Contorni};
            t.Da = tagli[i].second;
            Tratti.push_back(inizio);
        }
        return !tagli.empty();
    }

    Nodo Incrocio(const Tratto& s, const Tratto& t) {
        const Punto a = Reale(s.Da), d = Reale(s.A) - a, b = Reale(t.Da), e = Reale(t.A) - b;
        const double prodotto = Vettoriale(d, e);
        const double parte = prodotto == 0 ? 0.5 : std::clamp(Vettoriale(b - a, e) / prodotto, 0.0, 1.0);
        const Punto p = a + d * parte;
        Nodo n = Cella(p);
        n.X = std::clamp(n.X, std::max(s.Da.X, t.Da.X), std::min(s.A.X, t.A.X));
        n.Y = std::clamp(n.Y, std::max(s.MinY(), t.MinY()), std::min(s.MaxY(), t.MaxY()));
        Reali.emplace(n, p);
        return n;
    }

    Punto Origine;
    double Celle = 1;
    std::map<Nodo, Punto> Reali;  // the coordinates of the first point that came to a cell
};

// A side as seen from one of its ends.
struct Raggio {
    Nodo Da, A;
    Segni Contorni, Sinistra = Ignoto;  // what the place on its left is inside of
    size_t Primo = 0, Ultimo = 0;       // all that start at the same end, counter-clockwise
    size_t Inverso = 0;
    bool Bordo = false;  // a wanted place on its left only
    bool Usato = false;

    // By starting point, then counter-clockwise from South.
    friend bool operator<(const Raggio& a, const Raggio& b) {
        if (a.Da != b.Da) return a.Da < b.Da;
        const bool ovestA = a.A < a.Da, ovestB = b.A < b.Da;
        return ovestA != ovestB ? ovestB : Vettoriale(a.A - a.Da, b.A - b.Da) > 0;
    }
};

// The sides seen from both ends, sorted and linked.
std::vector<Raggio> VistiDaiNodi(const std::vector<Tratto>& tratti) {
    std::vector<Raggio> raggi;
    for (const Tratto& t : tratti) {
        raggi.push_back({t.Da, t.A, t.Contorni});
        raggi.push_back({t.A, t.Da, t.Contorni});
    }
    std::sort(raggi.begin(), raggi.end());
    for (size_t i = 0; i < raggi.size(); ++i) {
        Raggio& r = raggi[i];
        r.Inverso = std::lower_bound(raggi.begin(), raggi.end(), Raggio{r.A, r.Da, 0}) - raggi.begin();
        r.Primo = i > 0 && raggi[i - 1].Da == r.Da ? raggi[i - 1].Primo : i;
    }
    for (size_t i = raggi.size(); i-- > 0;)
        raggi[i].Ultimo = i + 1 < raggi.size() && raggi[i + 1].Da == raggi[i].Da ? raggi[i + 1].Ultimo : i;
    return raggi;
}

// Finds out what each place is inside of, from side to side. Only the westernmost point of sides that hang
// together has to ask all others.
void Riconosci(std::vector<Raggio>& raggi, const std::vector<Tratto>& tratti) {
    std::vector<size_t> nuovi;
    const auto segna = [&](size_t i, Segni sinistra) {
        if (raggi[i].Sinistra != Ignoto) return;
        raggi[i].Sinistra = sinistra;
        nuovi.push_back(i);
    };
    for (size_t i = 0; i < raggi.size(); ++i) {
        if (raggi[i].Sinistra != Ignoto) continue;
        Segni ovest = 0;
        for (const Tratto& t : tratti)
            if (t.AOvestDi(raggi[i].Da)) ovest ^= t.Contorni;
        segna(raggi[i].Ultimo, ovest);
        while (!nuovi.empty()) {
            const size_t k = nuovi.back();
            const Raggio& r = raggi[k];
            nuovi.pop_back();
            const size_t dopo = k == r.Ultimo ? r.Primo : k + 1;
            segna(r.Inverso, r.Sinistra ^ r.Contorni);
            segna(dopo, r.Sinistra ^ raggi[dopo].Contorni);
        }
    }
}

// The rings with the wanted places on their left. None passes twice through the same point.
std::vector<std::vector<Nodo>> Bordi(std::vector<Raggio>& raggi) {
    std::vector<std::vector<Nodo>> anelli;
    for (size_t i = 0; i < raggi.size(); ++i) {
        if (!raggi[i].Bordo || raggi[i].Usato) continue;
        std::vector<Nodo> percorso;
        std::map<Nodo, size_t> passati;
        const auto stacca = [&](size_t da) {
            for (size_t k = da; k < percorso.size(); ++k) passati.erase(percorso[k]);
            anelli.emplace_back(percorso.begin() + da, percorso.end());
            percorso.resize(da);
        };
        size_t k = i;
        do {
            raggi[k].Usato = true;
            if (const auto p = passati.find(raggi[k].Da); p != passati.end()) stacca(p->second);
            passati[raggi[k].Da] = percorso.size();
            percorso.push_back(raggi[k].Da);
            // At the other end, clockwise through the wanted places up to the next side of the border.
            k = raggi[k].Inverso;
            do k = k == raggi[k].Primo ? raggi[k].Ultimo : k - 1;
            while (!raggi[k].Bordo);
        } while (k != i);
        stacca(0);
    }
    return anelli;
}

bool Contiene(const std::vector<Nodo>& anello, Nodo n) {
    bool dentro = false;
    for (size_t i = 0, prima = anello.size() - 1; i < anello.size(); prima = i++)
        dentro ^= Tratto{anello[prima], anello[i], 0}.AOvestDi(n);
    return dentro;
}

}  // namespace

std::vector<CPolig> Sovrapponi(const CPolig& a, const CPolig& b, bool (*scelta)(bool inA, bool inB)) {
    const Reticolo reticolo(a, b);
    std::vector<Raggio> raggi = VistiDaiNodi(reticolo.Tratti);
    Riconosci(raggi, reticolo.Tratti);
    const auto voluto = [&](Segni s) {
        return scelta((s & EsternoA) && !(s & InterniA), (s & EsternoB) && !(s & InterniB));
    };
    for (Raggio& r : raggi) r.Bordo = voluto(r.Sinistra) && !voluto(r.Sinistra ^ r.Contorni);

    struct Giro {
        std::vector<Nodo> Nodi;
        Anello Vertici;
        double Area;
    };
    std::vector<Giro> giri;
    for (std::vector<Nodo>& nodi : Bordi(raggi)) {
        Giro giro{std::move(nodi), {}, 0};
        double perimetro = 0;
        for (Nodo n : giro.Nodi) giro.Vertici.push_back(reticolo.Reale(n));
        for (size_t i = 0; i < giro.Vertici.size(); ++i)
            perimetro += Lunghezza(giro.Vertici[i] - giro.Vertici[i ? i - 1 : giro.Vertici.size() - 1]);
        giro.Area = AreaAnello(giro.Vertici);
        // Thinner than the tolerance: two sides that should have been one.
        if (2 * std::abs(giro.Area) > perimetro * Tolleranza) giri.push_back(std::move(giro));
    }
    // From the smallest: a hole belongs to the first ring around it.
    std::sort(giri.begin(), giri.end(),
              [](const Giro& s, const Giro& t) { return std::abs(s.Area) < std::abs(t.Area); });
    std::vector<CPolig> pezzi;
    std::vector<const Giro*> esterni;
    for (Giro& giro : giri) {
        if (giro.Area < 0) continue;
        esterni.push_back(&giro);
        pezzi.push_back({std::move(giro.Vertici), {}});
    }
    for (Giro& giro : giri) {
        if (giro.Area > 0) continue;
        const Nodo p = giro.Nodi[0], q = giro.Nodi[1], meta{(p.X + q.X) / 2, (p.Y + q.Y) / 2};
        const auto intorno = std::find_if(esterni.begin(), esterni.end(),
                                          [&](const Giro* esterno) { return Contiene(esterno->Nodi, meta); });
        if (intorno != esterni.end())
            pezzi[intorno - esterni.begin()].Interni.push_back(std::move(giro.Vertici));
    }
    return pezzi;
}
