#pragma once
#include "cad/geometry/shapes.h"
#include "jobs/archives/assignments.h"
#include "jobs/layers.h"

// Ground that is taken away below the design: on a layer of its own the outline of what is dug out, from the
// terrain down to the bottom and up again.

struct TipoBonifica {
    const char *Codice, *Nome;
};
extern const std::vector<TipoBonifica> TipiBonifica;  // in the order in which they are offered

// Why an entry cannot be built; empty when it can.
QString DifettoBonifica(const VoceBonifica&, const ListaStrati&);

// The points of these entries. sezione: the terrain and the design; piattaforma: from edge to edge. Where
// entries share a layer the deeper one counts.
PuntiSezione PuntiBonifica(const std::vector<VoceBonifica>&, PuntiSezione sezione,
                           const Segmento& piattaforma, const ListaStrati&);
