#pragma once
#include "cad/entities/operation.h"
#include "design/route/element_drawing.h"

class Editor;
struct Lavoro;

// A changed curve in the drawing that is open.

// Whether the drawing shows the road, or has room for it: another sheet must not get a curve beside it.
bool MostraStrada(const Disegno&, const Percorso&);

// Draws the new pieces and all that have come with them, and takes away what the program has drawn for those
// that are gone; whatever the user has made of it stays.
void RidisegnaCurva(Operazione&, const Disegno&, const Percorso& prima, const Percorso& dopo,
                    const std::vector<ElementoPercorso>& nuovi, const StileElementi&);
// After the route was changed elsewhere: the curves that the drawing shows follow.
void SeguiCurve(Editor&, const Lavoro&, const Percorso& prima, const Percorso& dopo);
