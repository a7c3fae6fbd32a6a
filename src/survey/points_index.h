#pragma once
#include "jobs/tables/table.h"

// Puts the points in the order of a field, or with -1 back into the surveyor's. Their field ORDINE keeps that
// one: it is given to those that have none yet, after the others.
void IndicizzaPunti(Tabella&, int campo);

// Names made of the text and the number of the row. False, with nothing changed, when one doesn't fit.
bool RinumeraPunti(Tabella&, const QString& prefisso);
