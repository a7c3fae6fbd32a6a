#pragma once
#include "cad/geometry/point.h"

// Drawing files have $AUNITS 0 for degrees, 2 for gon and 3 for radians; 1 and 4 are other ways to write
// degrees.
constexpr double FattoreDaUnitaDxf(int unita) {
    return unita == 2 ? PiGreco / 200 : unita == 3 ? 1 : PiGreco / 180;
}
inline int UnitaDxfDaFattore(double fattore) {
    for (const int unita : {2, 3})
        if (std::abs(FattoreDaUnitaDxf(unita) - fattore) < Tolleranza) return unita;
    return 0;
}

// $PDSIZE: above 0 the size of points in drawing units, below 0 in percent of the view's height, which here
// is always that of a screen with 1080 rows. Our own sizes are pixels above 0 and drawing units below.
inline constexpr double PixelPerCento = 1080 * 1.86 / 100;
inline double PuntoDaDimensioneDxf(double dimensione) {
    if (dimensione > 0) return -dimensione;
    const double pixel = std::nearbyint(-dimensione * PixelPerCento);
    return pixel > 0 ? pixel : 10;
}
constexpr double DimensioneDxfDaPunto(double punto) {
    return punto < 0 ? -punto : -punto / PixelPerCento;
}
