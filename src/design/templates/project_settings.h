#pragma once
#include "cad/tables/tables.h"
#include "platform/setting_rows.h"

// How the user assigns elements to sections, in the main settings file.
struct OpzioniProgetto {
    int ModoCondizioni = 1;  // 1: an element is added only where its condition on the height holds
    int Esclusiva = 1;       // a click selects one section instead of the others
    Colore Sfondo = Bianco, Regioni = ColoreRgb(0, 0, 255);
};
QList<Impostazione> VociSelezione(OpzioniProgetto&);
QList<Impostazione> VociColori(OpzioniProgetto&);
OpzioniProgetto LeggiOpzioniProgetto(Interlocutore&);
