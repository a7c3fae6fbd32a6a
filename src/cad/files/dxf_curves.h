#pragma once
#include <vector>

#include "cad/geometry/polygon.h"
#include "cad/geometry/shapes.h"

// Curves of other programs as the points of a polyline.

struct SplineDxf {
    int Grado = 3;
    std::vector<double> Nodi, Pesi;
    std::vector<Punto3> Controlli;
};
// Empty when the numbers of knots, weights and control points don't fit together.
std::vector<Punto3> PuntiSpline(const SplineDxf&);
// The smooth curve through all points. Its directions at the ends; without one (null) it runs out straight.
std::vector<Punto3> PuntiCurvaPassante(std::vector<Punto3> punti, const Punto3& inizio, const Punto3& fine);

// How far chords may lie from a curve that runs among these points. A small one may belong to a block that is
// inserted much larger.
double FrecciaDxf(const std::vector<Punto3>&);
// How many chords stand for an arc, where the reader knows no arcs.
int CordeDxf(double raggio, double ampiezza);
// The points between the two ends of a curved side. The elevation rises evenly.
std::vector<Punto3> PuntiLato(const Punto3& da, const Punto3& a, double curvatura, int corde);

// Adds the arc's points after its first one. From inizio to fine, which may lie before it.
void AccodaArco(Anello&, const Ellisse&, double inizio, double fine);
void AccodaLato(Anello&, Punto p1, Punto p2, double curvatura);
