#pragma once
#include "cad/entities/drawing.h"

// What the undo log keeps. A step holds just what takes it back, at the positions of its time: steps are only
// ever undone from the last one backwards, so positions and table numbers are right again when their turn
// comes, and the drawing returns exactly as it was, its drawing order included.

struct Disegno::Passo {
    enum { Aggiunte, Modificate, Eliminate, Rinumerate, TabelleCambiate, BlocchiCambiati } Genere;
    int Da = 0, Numero = 0;                         // Aggiunte
    std::vector<std::pair<int, InfoEntita>> Copie;  // Modificate, Eliminate: position and former entity
    std::vector<InfoEntita> Tutte;                  // Rinumerate
    std::vector<InfoBlocco> Blocchi;                // Rinumerate, BlocchiCambiati
    std::unique_ptr<Tabelle> Tab;                   // TabelleCambiate
};

struct Disegno::InfoOperazioneUndo {
    int Numero = 0, Codice = 0;
    std::vector<Passo> Passi;
    size_t Confermati = 0;  // steps that a failing operation leaves
    ValoriCorrenti Valori;
    InfoVista Vista;
    bool EraModificato = false;
};
