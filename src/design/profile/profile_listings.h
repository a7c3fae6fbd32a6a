#pragma once
#include "jobs/archives/route.h"
#include "output/reports/listing.h"

// The listings of the route, with so many decimals: every record, or the pieces of the axis and the vertical
// curves with the elevations at their ends.
Listato ListatoProfilo(const Percorso&, const QString& lavoro, int decimali);
Listato ListatoRettifiliCurve(const Percorso&, const QString& lavoro, int decimali);
