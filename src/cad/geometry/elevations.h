#pragma once
#include "cad/geometry/point.h"

// Elevations between points that have one. An unknown elevation in gives SenzaQuota.

// Along the line through a and b, where p has its foot; it goes on beyond both ends. Two points at one place
// give their mean.
double InterpolaQuota(const Punto3& a, const Punto3& b, Punto p);
// On the plane through the three; when they lie on one line, along that line.
double PianoPerTrePunti(const Punto3& a, const Punto3& b, const Punto3& c, Punto p);
