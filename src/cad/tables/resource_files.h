#pragma once
#include "cad/tables/tables.h"

class Interlocutore;

// Readers of the files with line types (LIN), hatch patterns (PAT) and stroke fonts (SHP source). Each
// appends to a list what it doesn't have by that name, and reports in the message list. False: the file is
// missing or faulty.

// All of the file or, when it is faulty, nothing.
bool CaricaTipiLinea(const QString& nomeFile, std::vector<InfoTipoLinea>& lista, Interlocutore&);

// Of a faulty file the patterns before the fault are kept. A pattern without a line that could be drawn is
// left out.
bool CaricaTratteggi(const QString& nomeFile, std::vector<InfoStileTratteggio>& lista, Interlocutore&);

// One font for the whole file. Characters drawn with arcs stay empty.
bool CaricaFonte(const QString& nomeFile, std::vector<InfoFonte>& lista, Interlocutore&);
