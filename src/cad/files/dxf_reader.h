#pragma once
#include <map>

#include "cad/entities/drawing.h"

class Interlocutore;

struct ModoLettura {
    double QuotaDefault = 0;  // of points without elevation; SenzaQuota to tell them apart
    QString Tipi = "*";       // letters of the kinds to read
};

// What a file holds, as a drawing of its own.
struct DisegnoLetto {
    Disegno disegno;
    QString Errore;        // not empty: the file cannot be used
    bool Completo = true;  // false: the file breaks off, what stood before is here
    double QuotaDefault = 0;
    std::map<QString, int> Tralasciate;  // entities of kinds that we don't have, counted by name
};

// Reads a DXF file of any program. The tables given are those that the drawing starts with, for example of a
// new drawing.
DisegnoLetto LeggiDxf(const QString& nomeFile, Tabelle iniziali, Interlocutore&, const ModoLettura& = {});
