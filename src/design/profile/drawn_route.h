#pragma once
#include <set>

#include "design/route/plan_element.h"
#include "design/route/road.h"

class Disegno;
class Interlocutore;
class Tabella;

// A road as others draw it: lines, polylines and arcs on the layer PROFILO, in any order and direction, a
// point there where it begins, and lines across it on the layer SEZIONI.
struct PercorsoDisegnato {
    std::vector<ElementoPiano> Pezzi;
    std::vector<std::vector<Punto>> Sezioni;  // their traces
    std::optional<Punto> Inizio;
};
PercorsoDisegnato LeggiPercorso(const Disegno&);

// The pieces that follow each other from the beginning on, each travelled as the road runs; without a
// beginning all that hang together with the first one drawn, in its direction. From one to the next it is
// less than the given distance. doppi: gets how many others were drawn where these run.
std::vector<ElementoPiano> Concatena(const PercorsoDisegnato&, double distanza, int* doppi = nullptr);

// They become a stretch that the route doesn't have yet, with a section where a trace crosses it
// (IncrocioDellaSezione). codiciUsati: codes that sections in other tables have.
struct SezioniAggiunte {
    int Numero = 0;
    std::set<int> Incerte;  // codes of those whose traces cross the road elsewhere, too
};
SezioniAggiunte AggiungiTratto(Percorso&, const ListaTronchi&, int tratto,
                               const std::vector<ElementoPiano>& pezzi,
                               const std::vector<std::vector<Punto>>& sezioni, std::set<int> codiciUsati);

// Before another one takes its place: the whole route goes, and the points of its sections with it. False:
// the user wants to keep them.
bool CancellaPercorso(Strada&, Interlocutore&);
