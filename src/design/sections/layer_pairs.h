#pragma once
#include "design/sections/areas.h"
#include "jobs/tables/table.h"

// Between which layers of a job areas and volumes are computed.

enum class ScelteCoppie { Riferiti, DaElenco, Tutti };  // each layer with the one that it refers to ...

// A layer and the one that it refers to, in the order in which all listings compute them. The terrain comes
// first: what a layer below it takes away is cut. Nothing when it refers to none.
std::optional<RCoppiaStrati> CoppiaRiferita(const ListaStrati&, const RStrato&);
// Names the pair, and says which way round cut and fill are.
QString TestoCoppia(const ListaStrati&, RCoppiaStrati);

struct CoppieScelte {
    std::vector<RCoppiaStrati> Coppie;  // each once, whichever of its layers comes first
    QString Errore;                     // why nothing can be computed
    int Riga = -1;                      // of the list, where something is wrong in it
};
// elenco: the user's list, two layers in a row. Their codes count, which stay the same in all languages; a
// layer without one is known by its name. Names and codes are put in order.
CoppieScelte CoppieDaCalcolare(ScelteCoppie, Tabella& elenco, const ListaStrati&);

// Without those of a layer that has no points yet in any section. The terrain and the design always stay.
std::vector<RCoppiaStrati> CoppieConPunti(std::vector<RCoppiaStrati>, const ListaSezioni&);

// How a layer of that list is called now; nothing while only its name is known. campo: that of the name.
std::optional<QString> NomeInElenco(const Tabella& elenco, int riga, int campo, const ListaStrati&);
// A name was typed: its code follows.
void NomeScritto(Tabella& elenco, int riga, int campo, const ListaStrati&);
