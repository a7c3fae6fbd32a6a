#pragma once
#include "design/sections/areas.h"
#include "jobs/tables/table.h"

// Between which layers of a job areas and volumes are computed.

enum class ScelteCoppie { Riferiti, DaElenco, Tutti };  // each layer with the one that it refers to ...

struct CoppieScelte {
    std::vector<RCoppiaStrati> Coppie;  // each once, whichever of its layers comes first
    QString Errore;                     // why nothing can be computed
    int Riga = -1;                      // of the list, where something is wrong in it
};
// elenco: the user's list, with the names of two layers in a row. Their codes are put beside them.
CoppieScelte CoppieDaCalcolare(ScelteCoppie, Tabella& elenco, const ListaStrati&);
