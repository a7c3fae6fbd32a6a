#pragma once
#include "design/curves/curve_kinds.h"

// What the kinds of curves put their reports together from.

Raccordo Senza(const QString& motivo);  // no curve
// What every report of a curve at a corner begins with.
void Intesta(Raccordo&, const Angolo&, const char* titolo);
void Coordinate(Raccordo&, const char* est, const char* nord, Punto);
