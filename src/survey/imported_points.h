#pragma once
#include "jobs/archives/points.h"

// What an import has read from its source, before anything changes.
struct PuntiImportati {
    std::vector<PuntoRilievo> Punti;
    QString Avviso;        // what the user should know: what was passed over, where it ended
    bool Completi = true;  // the source was read to its end
};
