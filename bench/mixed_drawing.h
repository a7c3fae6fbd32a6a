#pragma once
#include "cad/entities/drawing.h"

// A large survey plan: 45 % lines, 20 % polylines with some arcs, 10 % circles, 10 % arcs, 15 % texts on a
// grid of 10 m, in 24 layers, every eighth dashed. The same count always gives the same drawing.
Disegno DisegnoMisto(int entita);
