#pragma once
#include "cad/edit/chain.h"

// What open and closed polylines need for a parallel copy. The distance counts to the left; below 0 it is to
// the right.

double Ampiezza(const Tratta&);  // of its arc, below 0 clockwise; 0 for a segment

// The piece moved to the left. An arc that would have no radius left vanishes.
std::optional<Tratta> Spostata(const Tratta&, double distanza);
// Where the lines or circles of two pieces meet.
std::vector<Punto> IncrociSostegni(const Tratta&, const Tratta&);
// Of the side between two pieces without a common corner: it keeps its distance from the source's corner.
double CurvaturaGiro(Punto da, Punto a, Punto angolo, double distanza);

// The closed outlines that run beside a closed one and come nowhere nearer to it. Where it is narrower than
// the distance it falls apart into several, or none.
std::vector<std::vector<Vertice>> ContorniParalleli(const InfoEntita& contorno, double distanza);
