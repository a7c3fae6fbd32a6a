#pragma once
#include "output/reports/listing.h"

struct OpzioniCartella {
    bool Titoli = true;  // of the columns
    bool Testi = true;   // the lines of text between the rows
};

// The listing as a workbook (.xlsx), numbers as numbers with the decimals that are printed. Hidden columns
// are there, and hidden. False: nothing was written, and why.
bool ScriviCartella(const Listato&, const QString& file, const OpzioniCartella&, QString* errore);
