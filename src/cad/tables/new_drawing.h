#pragma once
#include "cad/tables/tables.h"

class Interlocutore;
struct Impostazioni;

// The least that every drawing has: layer "0", the three fixed line types and the text style STANDARD.
Tabelle TabelleIniziali();

// The tables of a new drawing, with the line types, patterns and font of the files that the settings name. A
// file that is missing or faulty is told in the message list; the rest is loaded.
Tabelle TabelleNuovoDisegno(const Impostazioni&, Interlocutore&);
