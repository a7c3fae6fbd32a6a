#pragma once
#include "jobs/archives/sections.h"

// The points of sections as a text file, a line each.

struct AsciiSezioni {
    // 0: East, North, elevation, name of the section; 1: the name before them; 2: a note after them, too. 3
    // to 5: the same with the North first.
    int Formato = 0;
    QString Separatore = ",";  // between the values
    int Larghezza = 0;         // above 0: of columns, in place of separators
    int Decimali = 4;
};
// Of one layer, or of TuttiGliStrati. Nothing: a number is wider than its column.
std::optional<QByteArray> ScriviSezioniAscii(const ListaSezioni&, int strato, const AsciiSezioni&);
// The ending tells the format: ".a1" to ".a6".
QString NomeFileAsciiSezioni(const QString& scelto, int formato);
