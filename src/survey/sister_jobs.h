#pragma once
#include "survey/imported_points.h"

// Points from the jobs of the programs that work beside this one. Their files are tables.

enum class CoordinateLibretto { Nessuna, Locali, Assolute, Entrambe };

// Those that the field book of a survey holds: none before its program has computed it. Nothing: the table is
// no field book.
std::optional<CoordinateLibretto> TipiCoordinateLibretto(const Tabella&);

struct ScelteLibretto {
    bool Assolute = false;  // or the local ones; the elevation is absolute all the same
    bool Stazioni = true;
};
PuntiImportati LeggiLibretto(const Tabella&, const ScelteLibretto&);

// An earthworks job, with the elevations of one of its surfaces.
PuntiImportati LeggiMovimentiTerra(const Tabella&, int campoQuota);
