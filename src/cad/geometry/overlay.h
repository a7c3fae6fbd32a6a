#pragma once
#include "cad/geometry/polygon.h"

// Lays two polygons over each other and keeps the parts that the choice wants, told whether they belong to a
// and to b. Any rings will do: they may cross or touch themselves and each other, and run along each other.
std::vector<CPolig> Sovrapponi(const CPolig& a, const CPolig& b, bool (*scelta)(bool inA, bool inB));
