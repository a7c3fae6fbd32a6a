#pragma once
#include "design/route/axis_change.h"
#include "design/route/grade_line.h"

// The corner at an end of the axis goes with it, unlike all others who stand there. But the ground that was
// measured at its old place, and a bend that the grade line has there, stay behind as a point of the profile;
// the line is led on to the new end as steep as it was, or as another stretch had it there.
void PortaAngoliDeiCapi(const Percorso& prima, Percorso& dopo, const CambiAsse&);

// The line through the vertices, which goes on straight beyond the last ones; vertical curves don't count.
std::optional<double> QuotaFraIVertici(const std::vector<Livelletta::Vertice>&, double progressiva);
