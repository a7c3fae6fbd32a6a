#pragma once
#include "cad/geometry/shapes.h"

// Survey bearings: gon, 400 to a turn, clockwise from North. Every table and dialog of the road design has
// them; computations use radians, counter-clockwise from East.

inline constexpr double RadiantiPerGon = PiGreco / 200;

double NormalizzaGradi(double gon);     // one turn back or on; 400 stays
double RadiantiAAzimut(double angolo);  // 0 to 400
double AzimutARadianti(double azimut);  // 0 to 2π
double Azimut(Punto da, Punto a);       // of the way from one point to the other
inline Punto DirezioneAzimut(double azimut) {
    return Direzione((100 - azimut) * RadiantiPerGon);
}

// Whether b lies clockwise after a, by less than half a turn.
bool AngoloMaggiore(double a, double b);
