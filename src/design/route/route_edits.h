#pragma once
#include <set>

#include "jobs/archives/route.h"
#include "jobs/stretches.h"

// Changes of the route. Afterwards the pieces of the axis follow each other without gaps, in the order of the
// archive, and every chainage is right.

// Who made a point of the profile (Gener): a projection on a terrain, which can do so again.
inline constexpr const char* DaProiezione = "D";
// A point that somebody has described or named, or that carries the grade line: no new ground takes its
// place.
bool DaConservare(const ElementoPercorso&);
// The same of a corner of the axis: the polygonal.
inline constexpr const char* DaPoligonale = "P";

// To another place, with its names and its elevation.
inline void Sposta(CapoElemento& capo, Punto a) {
    capo.Est = a.Est, capo.Nord = a.Nord;
}

// Chainages from the lengths of the pieces; points, sections and vertical curves take that of their foot on
// the axis. Those further from it than a decimetre keep theirs, unless ancheLontani or they are corners that
// a curve rounds; the result is how many they are. Who waits for a curve waits until one comes to him.
int AggiornaProgressive(Percorso&, const ListaTronchi&, bool ancheLontani = false);

// Puts pieces that follow each other, such as a transition, an arc and a transition, into a stretch. The
// straight on which they begin ends there, the one on which they end begins there, and what stood between
// goes. False, with nothing changed, when they don't begin and end on straights of the stretch (or at its
// ends). Where the axis meets itself, the straights nearest to a row count.
bool InserisciPezzi(Percorso&, const ListaTronchi&, std::vector<ElementoPercorso> pezzi, int presso = -1);

// A straight between two vertices: it fills a gap or leads on from an end. Where a vertex has a curve it ends
// at that. Gives the reason why it cannot be; nothing changes then, nor where one is already.
QString UnisciVertici(Percorso&, const ListaTronchi&, ElementoPercorso& rettifilo);

// What stands on a vertex (the other elevation of a manhole with a drop, a vertical curve) and goes with it.
bool SulVertice(const ElementoPercorso&, const ElementoPercorso& vertice);
// To where the vertex is now. A section keeps its place until its ground is carried along, and the vertical
// curve over its own vertex of the grade line stays with it.
void SeguiVertice(const Percorso& prima, Percorso& dopo, const ElementoPercorso& era,
                  const ElementoPercorso& ora);

// A vertex, point or section at its chainage. Gives its row.
int InserisciPunto(Percorso&, const ListaTronchi&, ElementoPercorso punto);
// The same for many of them, one after the other.
void InserisciPunti(Percorso&, const ListaTronchi&, std::vector<ElementoPercorso>);

// What is left of a section or a corner that goes: the grade line and the ground there belong to the road.
ElementoPercorso PuntoDelProfilo(const ElementoPercorso&);

// Takes rows away. A section at which the grade line has a vertex leaves a point of the profile there: the
// line belongs to the road, not to the section. With a whole stretch all goes.
void TogliElementi(Percorso&, const std::set<int>& righe);

// At one chainage points stand before the piece that begins there.
void CorreggiOrdineElementi(Percorso&);
