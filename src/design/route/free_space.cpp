#include "design/route/free_space.h"

#include <algorithm>

#include "cad/geometry/intersections.h"

static Anello Angoli(const Riquadro& r) {
    return {{r.MinEst, r.MinNord}, {r.MaxEst, r.MinNord}, {r.MaxEst, r.MaxNord}, {r.MinEst, r.MaxNord}};
}

void SpazioLibero::Occupa(const Anello& anello) {
    Occupato& nuovo = Occupati.emplace_back(Occupato{{anello, {}}, {}});
    for (const Punto p : anello) nuovo.Ingombro.Allarga(p);
}

bool SpazioLibero::Occupato::Tocca(const Riquadro& r) const {
    if (!Ingombro.Tocca(r)) return false;
    const Anello angoli = Angoli(r), &vertici = Forma.Vertici;
    if (r.Contiene(vertici.front()) || Forma.ClassificaPunto(angoli.front()) != PosizionePunto::Fuori)
        return true;
    for (size_t i = 0; i < vertici.size(); ++i)
        for (size_t j = 0; j < angoli.size(); ++j)
            if (SegmentiSiIntersecano({vertici[i], vertici[(i + 1) % vertici.size()]},
                                      {angoli[j], angoli[(j + 1) % angoli.size()]}))
                return true;
    return false;
}

Punto SpazioLibero::Trova(const Riquadro& cercato, Punto verso, double passo) {
    constexpr int Prove = 1000;  // then it stays where it was meant
    const double lungo = Lunghezza(verso);
    const Punto via = lungo > Tolleranza ? verso * (passo / lungo) : Punto{0, passo};
    for (int prova = 0; prova < Prove; ++prova) {
        const Punto spostato = via * prova;
        const Riquadro qui{cercato.MinEst + spostato.Est, cercato.MinNord + spostato.Nord,
                           cercato.MaxEst + spostato.Est, cercato.MaxNord + spostato.Nord};
        if (std::any_of(Occupati.begin(), Occupati.end(), [&](const Occupato& o) { return o.Tocca(qui); }))
            continue;
        Occupa(Angoli(qui));
        return spostato;
    }
    return {};
}
