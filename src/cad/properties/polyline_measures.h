#pragma once
#include <vector>

#include "cad/entities/entity.h"

// Along the sides, curved ones included. The area is that of the closed outline, also for an open polyline.
struct MisurePolilinea {
    double Area = 0, Lunghezza2D = 0, Lunghezza3D = 0;
};
MisurePolilinea MisuraPolilinea(const std::vector<Vertice>&);
