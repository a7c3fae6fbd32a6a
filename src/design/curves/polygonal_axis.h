#pragma once
#include "jobs/archives/route.h"
#include "jobs/stretches.h"

class Interlocutore;

// The axis of the route from the polygonal, and again when its corners have moved.

void ImportaProfiloDaPoligonale(const Lavoro&, Interlocutore&);

// The route with the axis of one stretch on other corners. A corner that is known again (axis_curves.h) keeps
// the curve that it had, with all its pieces; where its sides have changed this is built again on them, as
// long as it has room.
struct AsseSpostato {
    std::optional<Percorso> Dopo;  // nothing when the axis stays as it was
    QString Motivo;                // why it must
    QStringList Mossi;             // corners that come to another place, and how far
    QStringList Perse;             // curves that are not built again, by their corners
    bool SenzaVertice = false;     // there may be more, which round no corner
};
// dallaPoligonale: the corners and straights.
AsseSpostato PortaSullaPoligonale(const Percorso&, const Percorso& dallaPoligonale, int tratto,
                                  const ListaTronchi&);
