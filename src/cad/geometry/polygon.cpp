#include "cad/geometry/polygon.h"

#include "cad/geometry/intersections.h"
#include "cad/geometry/overlay.h"

namespace {

template <class Funzione>
void PerOgniLato(const Anello& anello, Funzione f) {
    for (size_t i = 0, prima = anello.size() - 1; i < anello.size(); prima = i++) f(anello[prima], anello[i]);
}

PosizionePunto Classifica(Punto p, const Anello& anello) {
    bool dentro = false, bordo = false;
    PerOgniLato(anello, [&](Punto a, Punto b) {
        bordo = bordo || DistanzaPuntoSegmento(p, {a, b}) < Tolleranza;
        // Sides that cross the way from p to the East; of two that meet there, one holds the common end.
        if ((a.Nord > p.Nord) != (b.Nord > p.Nord) && (Vettoriale(b - a, p - a) > 0) == (b.Nord > a.Nord))
            dentro = !dentro;
    });
    return bordo ? PosizionePunto::SulBordo : dentro ? PosizionePunto::Dentro : PosizionePunto::Fuori;
}

}  // namespace

double AreaAnello(const Anello& anello) {
    double doppia = 0;
    PerOgniLato(anello, [&](Punto a, Punto b) { doppia += Vettoriale(a - anello[0], b - anello[0]); });
    return doppia / 2;
}

double CPolig::CalcolaArea(bool interni) const {
    double area = std::abs(AreaAnello(Vertici));
    if (interni)
        for (const Anello& foro : Interni) area -= std::abs(AreaAnello(foro));
    return area;
}

PosizionePunto CPolig::ClassificaPunto(Punto p, bool interni) const {
    const PosizionePunto posizione = Classifica(p, Vertici);
    if (posizione != PosizionePunto::Dentro || !interni) return posizione;
    const bool forato = std::any_of(Interni.begin(), Interni.end(), [&](const Anello& foro) {
        return Classifica(p, foro) == PosizionePunto::Dentro;
    });
    return forato ? PosizionePunto::Fuori : posizione;
}

std::vector<CPolig> CPolig::CalcolaIntersezione(const CPolig& altro) const {
    return Sovrapponi(*this, altro, [](bool a, bool b) { return a && b; });
}

std::vector<CPolig> CPolig::CalcolaUnione(const CPolig& altro) const {
    return Sovrapponi(*this, altro, [](bool a, bool b) { return a || b; });
}

std::vector<CPolig> CPolig::CalcolaDifferenza(const CPolig& altro) const {
    return Sovrapponi(*this, altro, [](bool a, bool b) { return a && !b; });
}

Anello CPolig::UnisciInterni() const {
    const auto piuEst = [](const Anello& a) {
        return std::max_element(a.begin(), a.end(), [](Punto p, Punto q) { return p.Est < q.Est; });
    };
    std::vector<Anello> fori;
    for (const Anello& foro : Interni) {
        if (foro.empty()) continue;
        Anello& nuovo = fori.emplace_back(foro);
        // A hole runs against the outer ring and starts where it reaches furthest East.
        if ((AreaAnello(foro) > 0) == (AreaAnello(Vertici) > 0)) std::reverse(nuovo.begin(), nuovo.end());
        std::rotate(nuovo.begin(), nuovo.begin() + (piuEst(nuovo) - nuovo.begin()), nuovo.end());
    }
    // From there a bridge straight East meets nothing but what already belongs to the ring.
    std::sort(fori.begin(), fori.end(), [](const Anello& a, const Anello& b) { return a[0].Est > b[0].Est; });

    Anello anello = Vertici;
    for (const Anello& foro : fori) {
        const Punto da = foro[0];
        size_t lato = anello.size();
        double vicino = std::numeric_limits<double>::infinity();
        for (size_t i = 0; i < anello.size(); ++i) {
            const Punto a = anello[i] - da, b = anello[(i + 1) % anello.size()] - da;
            if ((a.Nord > 0) == (b.Nord > 0)) continue;
            const double est = a.Est - a.Nord * (b.Est - a.Est) / (b.Nord - a.Nord);
            if (est >= 0 && est < vicino) vicino = est, lato = i;
        }
        if (lato == anello.size()) continue;  // outside the ring
        const Punto a = da + Punto{vicino, 0};
        Anello ponte{a};
        ponte.insert(ponte.end(), foro.begin(), foro.end());
        ponte.push_back(da);
        ponte.push_back(a);
        anello.insert(anello.begin() + lato + 1, ponte.begin(), ponte.end());
    }
    return anello;
}
