#pragma once
#include "cad/tables/settings.h"

class Editor;

// The switches of the status bar and of the menu "Vista".
struct Modalita {
    bool Impostazioni::*Attiva;
    const char *Pulsante, *Icona, *Sezione;  // the section of CAD.INI that keeps it
    const char *Attivata, *Disattivata;      // what the command line says
};
extern const Modalita ListaModalita[5];

// The new state is remembered in CAD.INI.
void InvertiModalita(Editor&, const Modalita&);
