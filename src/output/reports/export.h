#pragma once
#include "output/reports/listing.h"

struct OpzioniEsporta {
    QString Separatore = ";";
    QString Decimale = ",";
    bool Titoli = true;  // of the columns
    bool Testi = true;   // the lines of text between the rows
};

// The listing for a spreadsheet or any program that reads columns: a line for each row, every value followed
// by the separator. Hidden columns are there too. A plain text stays as it is.
QByteArray EsportaListato(const Listato&, const OpzioniEsporta&);

// The listing as lines for letters of one width, as a window of text shows them. The titles stand over each
// part of the table.
QStringList IncolonnaListato(const Listato&);

// "#009" stands for the character of that code. Nothing when no number follows the '#'.
std::optional<QString> DecodificaSeparatore(const QString& testo);
