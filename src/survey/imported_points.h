#pragma once
#include <map>

#include "jobs/archives/points.h"

// What an import has read from its source, before anything changes.
struct PuntiImportati {
    std::vector<PuntoRilievo> Punti;
    QString Avviso;        // what the user should know: what was passed over, where it ended
    bool Completi = true;  // the source was read to its end
    // Those drawn at another elevation than the text beside them says, and how far its digits may be off.
    std::map<size_t, double> Alzati = {};
};
