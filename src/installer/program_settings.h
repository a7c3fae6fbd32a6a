#pragma once
#include "installer/installation.h"

// What the installed program reads at its start: its folders, language, line types and prototypes. The user's
// own choices stay. Gives the files that could not be written.
QStringList ScriviImpostazioni(const Installazione&, const ListaInstallazione&);

// Whether the settings can hold the name of a folder. One inside the program folder counts from there.
bool CartellaScrivibileInIni(const QString& programma, const QString& cartella);
