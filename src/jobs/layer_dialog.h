#pragma once
#include <optional>

#include "jobs/layers.h"

class QWidget;

struct OpzioniStrato {
    bool Modificabili = false;    // layers can be added and removed
    bool TuttiONessuno = false;   // these can be chosen too: TuttiGliStrati, NessunoStrato
    int Attuale = StratoTerreno;  // selected first
};

// Lets the user see, change and choose the layers of the job. Gives the code of the chosen one, nothing when
// the user gave up.
std::optional<int> ScegliStrato(QWidget* genitore, const Lavoro&, OpzioniStrato = {});
