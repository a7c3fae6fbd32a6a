#pragma once
#include "design/route/axis_change.h"
#include "design/route/grade_line.h"

// The corner at an end of the axis goes with it, unlike all others who stand there, and gets the elevation
// that the grade line had at that place, on this stretch or on the one that has handed the road over. The
// ground that was measured at the old place, and a bend that the line has there, stay behind as a point of
// the profile.
void PortaAngoliDeiCapi(const Percorso& prima, Percorso& dopo, const CambiAsse&);

// One vertex of the grade line is enough at an end of the axis: of several the one that was just written
// leads. A corner that was chosen, and is no longer (scelta), leaves it to the section there.
void UnVerticeAlCapo(Percorso&, int riga, bool scelta);

// The line through the vertices, which goes on straight beyond the last ones; vertical curves don't count.
std::optional<double> QuotaFraIVertici(const std::vector<Livelletta::Vertice>&, double progressiva);
