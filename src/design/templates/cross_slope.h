#pragma once
#include "jobs/archives/sections.h"
#include "jobs/layers.h"

// Widens a platform and banks it as the head of its section says (AllargC1 and AllargC2, PendC), and the
// layers below its design with it.
void ApplicaPendenzeAllargamenti(PuntiSezione& piattaforma, const ListaStrati&,
                                 const ElementoPercorso& testa);
