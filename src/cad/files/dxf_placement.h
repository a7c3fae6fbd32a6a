#pragma once
#include "cad/entities/drawing.h"
#include "cad/entities/transform.h"

// Puts a transformed copy of an entity into the list, as one or as several entities: a circle whose two
// scales differ becomes an ellipse, a polyline with such arcs its pieces.
void AggiungiTrasformata(const InfoEntita&, const Trasformazione&, const Disegno&,
                         std::vector<InfoEntita>& lista);

// An entity seen from below: its coordinates have East and the elevation turned round.
void AggiungiSpecchiata(const InfoEntita&, const Disegno&, std::vector<InfoEntita>& lista);

// Whose colours are meant as in the blocks of a file, or as in our drawing.
enum class Inserimenti { DelFile, DelDisegno };
// Inserts among the members of blocks become what they show, since our blocks hold none. Gives how many had
// to be left out: those without a block, in a circle, or past all measure.
int SciogliInserimenti(std::vector<InfoBlocco>&, const Disegno&, Inserimenti);
