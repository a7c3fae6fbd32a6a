#pragma once
#include "jobs/archives/sections.h"
#include "jobs/layers.h"
#include "output/reports/listing.h"

// The points of a section in their order; completo: also where they are carried on to, and their notes.
// elaborata only says in the title what these points are.
Listato ListatoSezione(const RSez&, const ListaStrati&, const QString& lavoro, bool completo, bool elaborata,
                       int decimali);
// One row for each distance from the axis, with the elevations of all layers beside each other.
Listato ListatoCompattoSezioni(const ListaSezioni&, const ListaStrati&, const QString& lavoro, int decimali);

// The notes that the program itself gives to points, in the language of the interface.
QString NotaTradotta(const QString& nota);
