#include "cad/geometry/polygon.h"

#include <polyclipping/clipper.hpp>

#include "cad/geometry/intersections.h"

namespace {

using ClipperLib::cInt;

// The clipping library counts in whole numbers. Steps of 2⁻³² m from a near origin keep survey coordinates as
// they are; only a figure larger than the Earth gets longer steps.
class Griglia {
 public:
    Griglia(const CPolig& a, const CPolig& b) {
        Riquadro r;
        for (const CPolig* p : {&a, &b}) {
            for (Punto v : p->Vertici) r.Allarga(v);
            for (const Anello& interno : p->Interni)
                for (Punto v : interno) r.Allarga(v);
        }
        if (r.Vuoto()) return;
        Origine = {std::round(r.Centro().Est), std::round(r.Centro().Nord)};
        const double lato = std::max({r.Larghezza(), r.Altezza(), 1.0});
        Passi = std::ldexp(1, std::min(32, 60 - std::ilogb(lato)));
    }

    ClipperLib::Path Interi(const Anello& anello) const {
        ClipperLib::Path interi;
        interi.reserve(anello.size());
        for (Punto p : anello) {
            const Punto q = (p - Origine) * Passi;
            interi.emplace_back(cInt(std::llround(q.Est)), cInt(std::llround(q.Nord)));
        }
        return interi;
    }

    Anello Reali(const ClipperLib::Path& interi) const {
        Anello anello;
        anello.reserve(interi.size());
        for (const auto& p : interi)
            anello.push_back(Origine + Punto{double(p.X), double(p.Y)} * (1 / Passi));
        return anello;
    }

 private:
    Punto Origine;
    double Passi = 1;
};

// The rings that bound what a polygon covers. They never cross themselves: the library loses pieces when it
// has to undo crossings and combine two figures in one step.
ClipperLib::Paths Contorno(const CPolig& p, const Griglia& griglia) {
    ClipperLib::Paths contorno{griglia.Interi(p.Vertici)};
    ClipperLib::Clipper taglio;
    taglio.AddPaths(contorno, ClipperLib::ptSubject, true);
    for (const Anello& interno : p.Interni) {
        ClipperLib::Path foro = griglia.Interi(interno);
        if (!ClipperLib::Orientation(foro)) ClipperLib::ReversePath(foro);
        taglio.AddPath(foro, ClipperLib::ptClip, true);
    }
    taglio.Execute(ClipperLib::ctDifference, contorno, ClipperLib::pftEvenOdd, ClipperLib::pftNonZero);
    return contorno;
}

std::vector<CPolig> Combina(const CPolig& a, const CPolig& b, ClipperLib::ClipType operazione) {
    const Griglia griglia(a, b);
    ClipperLib::Clipper clipper;
    clipper.AddPaths(Contorno(a, griglia), ClipperLib::ptSubject, true);
    clipper.AddPaths(Contorno(b, griglia), ClipperLib::ptClip, true);
    ClipperLib::PolyTree albero;
    clipper.Execute(operazione, albero, ClipperLib::pftEvenOdd, ClipperLib::pftEvenOdd);
    std::vector<CPolig> pezzi;
    for (const auto* nodo = albero.GetFirst(); nodo; nodo = nodo->GetNext()) {
        if (nodo->IsHole()) continue;
        CPolig& pezzo = pezzi.emplace_back(CPolig{griglia.Reali(nodo->Contour), {}});
        for (const auto* foro : nodo->Childs) pezzo.Interni.push_back(griglia.Reali(foro->Contour));
    }
    return pezzi;
}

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
    return Combina(*this, altro, ClipperLib::ctIntersection);
}

std::vector<CPolig> CPolig::CalcolaUnione(const CPolig& altro) const {
    return Combina(*this, altro, ClipperLib::ctUnion);
}

std::vector<CPolig> CPolig::CalcolaDifferenza(const CPolig& altro) const {
    return Combina(*this, altro, ClipperLib::ctDifference);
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
