#include "design/route/free_space.h"

#include <algorithm>

#include "cad/geometry/intersections.h"

SpazioLibero::Occupato::Occupato(const Anello& anello) : Forma{anello, {}} {
    for (const Punto p : anello) Ingombro.Allarga(p);
}

bool SpazioLibero::Occupato::Tocca(const Occupato& altro) const {
    if (!Ingombro.Tocca(altro.Ingombro)) return false;
    const Anello &miei = Forma.Vertici, &suoi = altro.Forma.Vertici;
    if (altro.Forma.ClassificaPunto(miei.front()) != PosizionePunto::Fuori ||
        Forma.ClassificaPunto(suoi.front()) != PosizionePunto::Fuori)
        return true;
    for (size_t i = 0; i < miei.size(); ++i)
        for (size_t j = 0; j < suoi.size(); ++j)
            if (SegmentiSiIntersecano({miei[i], miei[(i + 1) % miei.size()]},
                                      {suoi[j], suoi[(j + 1) % suoi.size()]}))
                return true;
    return false;
}

void SpazioLibero::Occupa(const Anello& anello) {
    Occupati.emplace_back(anello);
}

Punto SpazioLibero::Trova(const Anello& cercato, Punto verso, double passo) {
    constexpr int Prove = 1000;  // then it stays where it was meant
    const double lungo = Lunghezza(verso);
    const Punto via = lungo > Tolleranza ? verso * (passo / lungo) : Punto{0, passo};
    for (int prova = 0; prova < Prove; ++prova) {
        Anello spostato = cercato;
        for (Punto& p : spostato) p = p + via * prova;
        const Occupato qui(spostato);
        if (std::any_of(Occupati.begin(), Occupati.end(), [&](const Occupato& o) { return o.Tocca(qui); }))
            continue;
        Occupati.push_back(qui);
        return via * prova;
    }
    return {};
}
