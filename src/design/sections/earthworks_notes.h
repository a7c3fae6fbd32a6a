#pragma once
#include "design/sections/earthworks_listings.h"

struct Lavoro;

// Who waits beyond the ends of the axis leaves the sections of a bill, before it is computed.
void LasciaChiAspetta(Computo&, const Percorso&);

// What the user of a bill should know of the whole job: what it leaves out, and which sections make its
// figures doubtful, whatever layers are compared.
QStringList NoteComputo(const Lavoro&, const Computo&, const Percorso&);

// The design counts to its surface. With pavements below it, a line with the volumes to their bottom.
QStringList FinoAlFondo(const Computo&, FormulaVolumi, const OpzioniSezioni&);

// What is dug for the road and for what is taken away below it is in both totals: a line with that volume, if
// there is any. Another one for the total down to the bottom of the pavement, if FinoAlFondo or a pair gives
// it.
QStringList ScavoInPiuTotali(const Computo&, FormulaVolumi, const OpzioniSezioni&, bool finoAlFondo);

// Where the grade line or the ground along the profile has two elevations at one place, a section counts one
// of them to both its sides. Those beside which no other section counts the other one, by their codes.
std::set<int> SezioniSuSalti(const Percorso&, const ListaSezioni&);
