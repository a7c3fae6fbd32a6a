#include "cad/geometry/bearings.h"

#include "cad/geometry/angles.h"

double NormalizzaGradi(double gon) {
    return gon > 400 ? gon - 400 : gon < 0 ? gon + 400 : gon;
}

double RadiantiAAzimut(double angolo) {
    return NormalizzaGradi(100 - angolo / RadiantiPerGon);
}

double AzimutARadianti(double azimut) {
    return NormalizzaAngolo((100 - azimut) * RadiantiPerGon);
}

double Azimut(Punto da, Punto a) {
    return RadiantiAAzimut(AngoloVettore(a - da));
}

bool AngoloMaggiore(double a, double b) {
    if (std::abs(b - a) > 200) (a < b ? a : b) += 400;
    return b > a;
}
