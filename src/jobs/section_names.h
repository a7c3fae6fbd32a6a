#pragma once
#include <set>

#include "jobs/archives/sections.h"
#include "jobs/stretches.h"

// How lists, titles and messages name the sections of a job. Names return in other stretches.

// As listings head the rows of a stretch; with its number where another has the same name. Only the route may
// know it.
QString NomeTronco(const ListaTronchi&, int codice);

// Where there are several stretches, each name tells its own, too: "12 (Ramo)".
void NominaConTronco(ListaSezioni&, const ListaTronchi&);

// All that have these codes, however many; neighbours along a stretch as a range: "da 1 a 25, 31". A single
// one is "sezione 50": the number alone would read as a count.
QString ElencoSezioni(const Percorso&, const std::set<int>& codici, const ListaTronchi&);
