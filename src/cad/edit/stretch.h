#pragma once
#include "cad/entities/drawing.h"

// Moves the parts of entities that lie in any of the windows and leaves the others in place: ends of lines,
// corners of polylines, areas, faces and hatches, attributes of inserts. Selected points and texts move
// whole; full curves where their centre, open ones where an end, blocks where their insertion point or all of
// them lies in a window. Elevations stay. One step of "Annulla". Returns how many blocks a window has only
// touched.
int StiraEntita(Disegno&, const std::vector<Riquadro>& finestre, Punto di);

// Inserts that are not selected, but have an attribute in the window.
int AttributiInFinestra(const Disegno&, const Riquadro&);
