#pragma once
#include "design/route/curve_rules.h"
#include "jobs/archives/sections.h"
#include "jobs/layers.h"

Larghezze LarghezzePiattaforma(const PuntiSezione&);

// A curve turns the carriageway, which is what was typed no steeper than 1 in 10. Kerbs, gutters and slopes
// beside it keep their form.
bool DiCarreggiata(const RPSez&, const RPSez& accanto);

// What the head of a section says, whoever wrote it there.
double PendenzaSezione(const ElementoPercorso& testa);
Larghezze AllargamentoSezione(const ElementoPercorso& testa, const Larghezze& piattaforma);  // metres

// Widens a platform and banks it as the head of its section says (AllargC1 and AllargC2, PendC), and the
// layers below its design with it.
void ApplicaPendenzeAllargamenti(PuntiSezione& piattaforma, const ListaStrati&,
                                 const ElementoPercorso& testa);
