#pragma once
#include "jobs/job_drawing.h"
#include "jobs/tables/table.h"

class Interlocutore;

// The plan of the survey points: each with its name, description, elevations and coordinates.

std::vector<CategoriaEtichette> EtichettePunti();

// senzaQuota: also the points whose elevation is unknown, without one. False: the user gave up.
bool DisegnaPunti(const Penna&, EtichettePianta&, const Tabella& punti, bool senzaQuota, Interlocutore&);
