#pragma once
#include "cad/entities/command_codes.h"
#include "cad/entities/pen.h"
#include "jobs/archives/route.h"

class Editor;
struct Lavoro;

// A changed curve in the drawing that is open.

// Whether the drawing shows the road, or has room for it: another sheet must not get a curve beside it.
bool MostraStrada(const Disegno&, const Percorso&);

// The pen for pieces of the route. A plan of the route that is drawn later takes their place.
Penna PennaDelPercorso(Operazione&, const Lavoro&);

// After the route was changed: the curves that the drawing shows follow, and new pieces are drawn in any
// case. What the user has made of them stays. A plan is drawn anew as a whole, when the user says so.
void SeguiCurve(Editor&, const Lavoro&, const Percorso& prima, const Percorso& dopo,
                int codice = Comandi::CurvaDatoIlRaggio, const Percorso& nuovi = {});
// For commands that give the road another axis.
void SeguendoLeCurve(Editor&, const Lavoro&, const std::function<void()>& comando);
