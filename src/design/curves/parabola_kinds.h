#pragma once
#include "design/curves/linked_curves.h"

// Curves with cubic parabolas. They are approximations of old: their pieces meet in place, but bend a little
// there.

// One parabola from straight to straight. One tangent is twice the other; the parabola leaves the longer one
// without curvature.
Raccordo ArcoDiParabola(const Angolo&, double tangente1, double tangente2);

// Parabola, arc, parabola. The radius is that of the circle that would touch both straights, x the length of
// a parabola along its straight.
Raccordo CurvaParabolica(const Angolo&, double raggio, double x);
double XMassimaParabola(const Angolo&, double raggio);

// Between a circular curve and the straight that touches it at the point. x is the wanted length along the
// straight.
Sostituzione ParabolaFraCurvaERettifilo(const Percorso&, Punto, double x);
