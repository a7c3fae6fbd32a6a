#pragma once
#include <functional>

#include "cad/geometry/polygon.h"

// Covers what lies within an odd number of the rings with triangles that don't overlap.
void Triangola(const std::vector<Anello>&, const std::function<void(Punto, Punto, Punto)>& riceve);
