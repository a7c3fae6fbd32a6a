#pragma once
#include "cad/entities/pen.h"
#include "jobs/archives/route.h"

class Editor;
struct Lavoro;

// A changed curve in the drawing that is open.

// Whether the drawing shows the road, or has room for it: another sheet must not get a curve beside it.
bool MostraStrada(const Disegno&, const Percorso&);

// The pen for pieces of the route. A plan of the route that is drawn later takes their place.
Penna PennaDelPercorso(Operazione&, const Lavoro&);

// Draws the new pieces. Others that the drawing shows follow, and go with their curves; whatever the user has
// made of them stays.
void RidisegnaCurva(Operazione&, const Disegno&, const Lavoro&, const Percorso& prima, const Percorso& dopo,
                    const std::vector<ElementoPercorso>& nuovi);
// After the route was changed elsewhere: the curves that the drawing shows follow. A plan is drawn anew as a
// whole, when the user says so.
void SeguiCurve(Editor&, const Lavoro&, const Percorso& prima, const Percorso& dopo);
// For commands that give the road another axis.
void SeguendoLeCurve(Editor&, const Lavoro&, const std::function<void()>& comando);
