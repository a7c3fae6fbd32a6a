#include "design/route/free_space.h"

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
    Aggiungi(Occupato(anello));
}

void SpazioLibero::Aggiungi(Occupato nuovo) {
    size_t primo = Occupati.size();
    Occupati.push_back(std::move(nuovo));
    for (; !Alberi.empty() && primo - Alberi.back().Primo <= Occupati.size() - primo; Alberi.pop_back())
        primo = Alberi.back().Primo;
    std::vector<Riquadro> ingombri;
    for (size_t i = primo; i < Occupati.size(); ++i) ingombri.push_back(Occupati[i].Ingombro);
    Alberi.push_back({primo, AlberoRiquadri(ingombri)});
}

bool SpazioLibero::Libero(const Occupato& qui) const {
    struct {
        const Riquadro& Ingombro;
        bool Libera = true;  // until something is found; then the rest need not be looked at
        bool Tocca(const Riquadro& r) const { return Libera && Ingombro.Tocca(r); }
    } zona{qui.Ingombro};
    for (const Albero& albero : Alberi)
        albero.Ingombri.Visita(zona, [&](size_t i) {
            if (Occupati[albero.Primo + i].Tocca(qui)) zona.Libera = false;
        });
    return zona.Libera;
}

Punto SpazioLibero::Trova(const Anello& cercato, Punto verso, double passo) {
    constexpr int Prove = 1000;  // then it stays where it was meant
    const double lungo = Lunghezza(verso);
    const Punto via = lungo > Tolleranza ? verso * (passo / lungo) : Punto{0, passo};
    for (int prova = 0; prova < Prove; ++prova) {
        Anello spostato = cercato;
        for (Punto& p : spostato) p = p + via * prova;
        const Occupato qui(spostato);
        if (!Libero(qui)) continue;
        Aggiungi(qui);
        return via * prova;
    }
    return {};
}
