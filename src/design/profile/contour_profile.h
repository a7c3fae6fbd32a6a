#pragma once
#include "design/profile/terrain_projection.h"
#include "jobs/archives/polygonal.h"

// The profile of the terrain along a polygonal, from the contour lines that it crosses.

// The lines and polylines of the layer TRACCIATO, a stretch each.
Poligonale LeggiTracciato(const Disegno&);
bool LayerCurve(const QString&);  // CURVEZ

// The vertices of the polygonal with the straights between them, and a point at every contour line. Points
// nearer to each other than the distance are one; vertices between contour lines have the elevation of the
// profile there. Each stretch becomes one that the route doesn't have yet. False, with nothing changed: the
// user gave up.
bool AggiungiProfiloDaCurve(Percorso&, Poligonale, const ListaTronchi&, const ModelloTerreno& curve,
                            double distanza, Interlocutore&);
