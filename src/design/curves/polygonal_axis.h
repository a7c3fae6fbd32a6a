#pragma once
#include "jobs/archives/route.h"
#include "jobs/stretches.h"

class Interlocutore;

// The axis of the route from the polygonal, and again when its corners have moved.

void ImportaProfiloDaPoligonale(const Lavoro&, Interlocutore&);

// The route with the axis of one stretch on other corners: corners are known again by their order, or where
// one was added or taken away by their place, and get the curves that they had, as long as these have room.
// dallaPoligonale: the corners and straights. Nothing when the corners are the same, or the axis was not made
// from a polygonal.
std::optional<Percorso> PortaSullaPoligonale(const Percorso&, const Percorso& dallaPoligonale, int tratto,
                                             const ListaTronchi&);
