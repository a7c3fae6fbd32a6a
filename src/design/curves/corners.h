#pragma once
#include "design/curves/curve_kinds.h"
#include "jobs/stretches.h"

// The corners of the route, whether they have a curve or not.

// The next corner of the route, forwards (1) or backwards (-1); -1 when there is none.
int VerticeVicino(const Percorso&, int riga, int passo);
int RigaVertice(const Percorso&, const ElementoPercorso& vertice);  // after the route has changed
// The corner at a vertex; nothing at the ends of a stretch.
std::optional<Angolo> AngoloAlVertice(const Percorso&, int riga);

// The route with the bare corner at a vertex: a curve that is there makes room. One that was joined to that
// of the next corner leaves the other one its arc. Nothing where the straights of the corner are missing.
struct AngoloNudo {
    Percorso Senza, Tolti;
    Angolo Spigolo;  // its sides are as long as the curves beside it leave them
    int Prima = -1;  // the row of the straight that leads to it
};
std::optional<AngoloNudo> SenzaCurva(Percorso, int vertice);

// The corner whose curve a piece of the axis belongs to.
struct CurvaAlVertice {
    int Vertice;
    AngoloNudo Nudo;
};
std::optional<CurvaAlVertice> CurvaDi(const Percorso&, int riga);

// The route without the curve that a piece of the axis belongs to, with all its transitions. Nothing where
// the straights beside it don't meet.
std::optional<Percorso> TogliCurva(const Percorso&, const ListaTronchi&, int riga);

// New pieces keep what the user has typed for those in whose place they come: notes, slope and widening.
void ConservaDati(std::vector<ElementoPercorso>& nuovi, const Percorso& vecchi);

// Builds the curve that a corner had again where this has moved. The reason, when there is none.
QString RifaiCurva(Percorso&, const ElementoPercorso& vertice, const Percorso& vecchia, const ListaTronchi&);
