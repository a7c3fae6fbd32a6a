#pragma once
#include <optional>

#include "cad/geometry/shapes.h"

// Arcs of curved polyline sides, exact boxes, and the sampling of curves into chords.
// The curvature of a side is tan(sweep / 4): positive counter-clockwise, 0 straight, ±1 a half circle.

// The arc of a curved side; curvatura is not 0. It always runs counter-clockwise, from p2 when curvatura < 0.
Arco ArcoDaCurvatura(Punto p1, Punto p2, double curvatura);

// The arc that leaves p1 in a given direction and ends at p2.
struct LatoTangente {
    double Curvatura = 0;  // 0: p2 lies straight ahead, and there is no circle
    Punto Centro;
    double Raggio = 0;
    double DirezioneUscita = 0;  // in [0, 2π]
};
LatoTangente ArcoTangente(double direzione, Punto p1, Punto p2);

// Curvature of the counter-clockwise arc around centro.
double CurvaturaArco(Punto centro, Punto inizio, Punto fine);
double AmpiezzaArcoCurvatura(double curvatura);
// Length of a side, also of a straight one.
double LunghezzaArcoCurvatura(Punto p1, Punto p2, double curvatura);

// Nothing when the points lie on one line.
std::optional<Cerchio> CerchioTrePunti(Punto p1, Punto p2, Punto p3);

Riquadro RiquadroArco(const Arco& arco);
Riquadro RiquadroEllisse(const Ellisse& ellisse);

// How many equal chords keep within freccia (> 0) of an arc. For an ellipse raggio is its major half axis and
// ampiezza the range of its parameter.
int NumeroCorde(double raggio, double ampiezza, double freccia);
