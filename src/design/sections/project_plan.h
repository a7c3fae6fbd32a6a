#pragma once
#include "jobs/archives/sections.h"
#include "jobs/job_drawing.h"
#include "jobs/layers.h"

// The cross sections in the plan of the project, as they are after processing.

std::vector<CategoriaEtichette> EtichetteProgetto();

// Points without coordinates get them from the line of their section, if that has a place; what was measured
// lies along its ground.
void CollocaPunti(RSez&, const ListaStrati&);
// The same for all. How many have to be left out, because their section has no place either.
int CollocaInPianta(ListaSezioni&, const ListaStrati&);

// Lines between the points of one section and the next that carry the same code in the same layer, on the
// same side of the axis: edges, ditches, feet of slopes. Sections of different stretches are not connected.
void DisegnaCollegamenti(Penna, const ListaSezioni&);
// The line of each layer in each section, with its points. Those that were measured or designed have labels:
// the first layer on the right, the second on the left, and so on.
void DisegnaStrati(Penna, const std::vector<CategoriaEtichette>&, double scala, const Editor&,
                   const ListaSezioni&, const ListaStrati&);
