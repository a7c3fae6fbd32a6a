#pragma once
#include "jobs/archives/points.h"

// A small archive with two columns of elevations.
inline Tabella ArchivioDiProva(std::initializer_list<PuntoRilievo> punti) {
    Tabella tabella({{"NUM", 'C', 20},
                     {"DESCRIZION", 'C', 60},
                     {"EST", 'N', 17, 3},
                     {"NORD", 'N', 17, 3},
                     {"QUOTA1", 'N', 17, 3},
                     {"QUOTA2", 'N', 17, 3},
                     {"NOTA1", 'C', 10}});
    for (const PuntoRilievo& punto : punti) AccodaPuntoArchivio(tabella, punto);
    return tabella;
}
