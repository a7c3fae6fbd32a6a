#pragma once
#include "jobs/archives/sections.h"
#include "jobs/stretches.h"

// After the axis has taken another way, the sections that stood on it come to the nearest place on it, square
// to it and as wide as before. Ground that was surveyed stays where it is and gets new distances, with a
// point on the axis computed between its neighbours; all that is known by its distance alone, and the
// design, moves along. So do profile points, with the vertical curves at them: the elevation of their terrain
// stays the measured one until the profile is projected on a terrain again. Between the vertices of the grade
// line the elevations of the design follow the new chainages.
void PortaSezioniSullAsse(const Percorso& prima, Percorso& dopo, const ListaTronchi&, Tabella& puntiSezioni);
