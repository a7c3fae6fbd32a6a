#pragma once
#include <vector>

#include "cad/entities/entity.h"
#include "cad/tables/current_values.h"

// The curve that a rounded polyline shows in place of its sides, as points: each corner gives way to a
// parabola between a point of the side before it and a point of the side after it. The vertices stay as they
// are, and the curvature of their sides doesn't count.
//
// valore: how far along its side a curve begins, 0.5 half way. suddivisioni: each corner is cut into
// 2^suddivisioni chords. A polyline that ends on its first vertex is round there too.
std::vector<Punto3> PuntiPolilineaArrotondata(const std::vector<Vertice>& vertici, double valore,
                                              int suddivisioni);

// A rounded polyline as the plain one that is seen; everything else as it is.
InfoEntita ComeSiVede(const InfoEntita&, const ValoriCorrenti&);
