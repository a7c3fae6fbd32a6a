#pragma once
#include <functional>
#include <vector>

#include "output/images/raster_image.h"

class QWidget;

// Lets the user pick places in a picture: a click in all of it shows that part in a magnifier, and a click
// there takes the pixel. What segnati gives is marked by its name. preso gets each pixel; false ends it.
void SelezionaPuntoSuImmagine(const InfoImmagini&, QWidget* genitore,
                              const std::function<std::vector<PuntoCalibrazione>()>& segnati,
                              const std::function<bool(Punto)>& preso);
