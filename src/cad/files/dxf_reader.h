#pragma once
#include <map>

#include "cad/entities/drawing.h"

class Interlocutore;

struct ModoLettura {
    double QuotaDefault = 0;  // of points without elevation; SenzaQuota to tell them apart
    QString Tipi = "*";       // letters of the kinds to read
    // Into a drawing that is there: its tables stay as they are when the file has other rows of their names.
    bool Importa = false;
    double ScalaTipiLinea = 1;  // of that drawing: the file's line types stay as long as they were
    // Read to compute with, not to draw on: dimensions and leaders stay out, and the user can give up.
    bool PerCalcoli = false;

    bool Legge(char tipo) const { return Tipi == "*" || Tipi.contains(QLatin1Char(tipo)); }
};

// What a file holds, as a drawing of its own.
struct DisegnoLetto {
    Disegno disegno;
    QString Errore;           // not empty: the file cannot be used
    bool Completo = true;     // false: the file breaks off, what stood before is here
    bool Interrotto = false;  // the user gave up
    std::map<QString, int>
        Tralasciate;  // kinds of entities and properties that we don't have, counted by name
};

// Reads a DXF file of any program into a drawing that has tables and values, but no entities yet: a new one.
DisegnoLetto LeggiDxf(const QString& nomeFile, Disegno iniziale, Interlocutore&, const ModoLettura& = {});
