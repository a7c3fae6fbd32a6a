#pragma once
#include <functional>
#include <optional>

#include "jobs/layers.h"

class QWidget;

struct OpzioniStrato {
    // With it layers can be added and removed: takes away what one of them has, before it goes itself from
    // the list. False: the user keeps the layer.
    std::function<bool(const RStrato&, const ListaStrati&)> Togli;
    bool TuttiONessuno = false;   // these can be chosen too: TuttiGliStrati, NessunoStrato
    int Attuale = StratoTerreno;  // selected first
};

// Lets the user see, change and choose the layers of the job. Gives the code of the chosen one, nothing when
// the user gave up.
std::optional<int> ScegliStrato(QWidget* genitore, const Lavoro&, OpzioniStrato = {});
