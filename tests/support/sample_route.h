#pragma once
#include <algorithm>

#include "jobs/archives/route.h"
#include "jobs/tables/table_file.h"

// The axis of the shipped job, with the vertices of its corners and nothing of its profile.
inline Percorso AsseDiEsempio() {
    Percorso percorso = LeggiRecord<ElementoPercorso>(*LeggiTabella(TRELVO_DATA "/Dati/ESEMPIO.QER"));
    std::erase_if(percorso, [](const ElementoPercorso& e) {
        const bool vertice = e.Tipo == Elemento::Vertice;
        return e.Altimetrico() || (e.Puntuale() && !vertice) || (vertice && e.Gener != "P");
    });
    for (ElementoPercorso& e : percorso) e.Liv = 0, e.QProg.reset();
    return percorso;
}
