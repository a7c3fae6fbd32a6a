#include "design/route/route_tree.h"

#include "cad/geometry/angles.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

struct Genere {
    char Tipo;
    bool Altimetrico;
    const char *Testo, *Icona;
};

constexpr Genere Generi[] = {
    {Elemento::Rettifilo, false, TESTO("Rettifilo - Prog. iniziale %s - Lunghezza %s"), "line"},
    {Elemento::Curva, false, TESTO("Curva circolare - Prog. iniziale %s - Raggio %s"), "arc-point"},
    {Elemento::Curva, true, TESTO("Curva circolare altimetrica - Prog. iniziale %s - Raggio %s"),
     "vertical-curve"},
    {Elemento::Parabola, false, TESTO("Curva parabolica - Prog. iniziale %s"), "parabola"},
    {Elemento::Parabola, true, TESTO("Curva parabolica altimetrica - Prog. iniziale %s"),
     "vertical-parabola"},
    {Elemento::Clotoide, false, TESTO("Curva clotoide - Prog. iniziale %s"), "clothoid"},
    {Elemento::Sezione, false, TESTO("Sezione - Progressiva %s - Nome %s"), "sections"},
    {Elemento::Vertice, false, TESTO("Vertice - Progressiva %s"), "vertex-points"},
    {Elemento::Punto, false, TESTO("Punto - Progressiva %s"), "point"},
};

const Genere* GenereDi(char tipo, bool altimetrico) {
    for (const Genere& genere : Generi)
        if (genere.Tipo == tipo && genere.Altimetrico == altimetrico) return &genere;
    return nullptr;
}

QString SecondoDato(const ElementoPercorso& e) {
    if (e.Tipo == Elemento::Sezione) return e.NomeSez.trimmed();
    return TestoReale(e.Tipo == Elemento::Rettifilo ? Distanza2D(e.VI, e.VF) : e.Raggio, 3);
}

}  // namespace

const char* IconaElemento(char tipo, bool altimetrico) {
    const Genere* genere = GenereDi(tipo, altimetrico);
    return genere ? genere->Icona : "";
}

std::vector<VoceTratto> AlberoProfilo(const Percorso& percorso) {
    std::vector<VoceTratto> albero;
    for (int riga = 0; riga < int(percorso.size()); ++riga) {
        const ElementoPercorso& e = percorso[riga];
        const QString progressiva = TestoReale(e.ProgTot, 3);
        // Who waits before a start stands there with less than nothing.
        if (albero.empty() || albero.back().Tratto != e.Tratto)
            albero.push_back({e.Tratto, riga,
                              Componi(Traduci("Tronco %d - Progressiva iniziale %s"),
                                      {e.Tratto, TestoReale(e.ProgTot - std::min(e.Progres, 0.0), 3)})});
        if (const Genere* genere = GenereDi(e.Tipo, e.Altimetrico()))
            albero.back().Elementi.push_back(
                {riga, Componi(Traduci(genere->Testo), {progressiva, SecondoDato(e)}), genere->Icona});
    }
    return albero;
}
