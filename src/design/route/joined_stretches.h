#pragma once
#include <map>

#include "jobs/archives/route.h"
#include "jobs/stretches.h"

// Stretches that are one road, and arcs that are one curve.

// For each stretch the one that begins where its axis ends, in the same direction, when it is the only one.
// What branches off beside it, or doesn't touch it, isn't here.
std::map<int, int> Proseguimenti(const Percorso&);
// The same whichever way the road turns there; where a third one begins or ends as well, only straight on.
std::map<int, int> TronchiSeguenti(const Percorso&);

// Two stretches become one. It goes on with the number of the one that comes first on the road: the one at
// whose end the other begins, else the one with the lower number. False when one of them has no records.
bool SommaTronchi(Percorso&, const ListaTronchi&, int uno, int altro);
// The opposite: a stretch ends at a corner on its axis, that of the new one there. What lies beyond it, or
// before it when the new one isn't dietro, belongs to that, as it is. False beside the axis, and on a curve.
bool DividiTronco(Percorso&, const ListaTronchi&, int tratto, const ElementoPercorso& confine, bool dietro);

// Two arcs that follow each other around one centre become one; of three the third is left for the next time.
// Gives how many went.
int FondiCurveConsecutive(Percorso&);
// An arc with the next one of its stretch. False when they aren't one curve.
bool FondiCurva(Percorso&, int riga);
