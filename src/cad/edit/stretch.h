#pragma once
#include "cad/entities/drawing.h"

// Moves the parts of entities that lie in any of the windows and leaves the others in place: ends of lines,
// corners of polylines, areas, faces and hatches, attributes of inserts. Selected points, curves and texts
// move whole, inserts where more than an attribute was found. Elevations stay. One step of "Annulla".
void StiraEntita(Disegno&, const std::vector<Riquadro>& finestre, Punto di);

// Inserts that are not selected, but have an attribute in the window.
int AttributiInFinestra(const Disegno&, const Riquadro&);
