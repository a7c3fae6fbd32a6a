#pragma once
#include <vector>

#include "cad/geometry/shapes.h"

// Ellipses and elliptical arcs. A circle or an arc takes part as an ellipse with axis (radius, 0) and
// ratio 1.

// Between the parameter of a point and its direction from the centre, measured from the major axis; in [0,
// 2π].
double AngoloDaParametroEllisse(double parametro, double rapporto);
double ParametroDaAngoloEllisse(double angolo, double rapporto);

// Makes the longer axis the major one and leaves every point where it was; false when there was nothing to
// do.
bool NormalizzaEllisse(Ellisse& ellisse);

Punto PuntoVicinoEllisse(Punto p, const Ellisse& ellisse);
// Where the way to p stands square on the curve: up to four points.
std::vector<Punto> PiediPerpendicolareEllisse(Punto p, const Ellisse& ellisse);
double DistanzaDaEllisse(Punto p, const Ellisse& ellisse);
bool PuntoSuEllisse(Punto p, const Ellisse& ellisse, double tolleranza);

// First the point further along the major axis. A line that only touches gives one point.
Intersezioni IntersezioneLineaEllisse(const Segmento& linea, const Ellisse& ellisse, bool soloSegmento);
// Up to four points, each once; none for ellipses that coincide.
std::vector<Punto> IntersezioneEllissi(const Ellisse& a, const Ellisse& b);

double LunghezzaEllisse(const Ellisse& ellisse);
// The point at a distance along the arc; its ends for distances outside it.
Punto PuntoADistanza(const Ellisse& ellisse, double distanza);
