#pragma once
#include <algorithm>
#include <functional>

#include "cad/entities/drawing.h"

// What the undo log keeps. A step holds just what takes it back, at the positions of its time: steps are only
// ever undone from the last one backwards, so positions and table numbers are right again when their turn
// comes, and the drawing returns exactly as it was, its drawing order included.

struct Disegno::Passo {
    // From Rinumerate on all entities may look different after it.
    enum {
        Aggiunte,
        Modificate,
        Eliminate,
        Rinumerate,
        TabelleCambiate,
        BlocchiCambiati,
        ValoriCambiati,
        Fuori
    } Genere;
    int Da = 0, Numero = 0;                         // Aggiunte
    std::vector<std::pair<int, InfoEntita>> Copie;  // Modificate, Eliminate: position and former entity
    std::vector<InfoEntita> Tutte;                  // Rinumerate
    std::vector<InfoBlocco> Blocchi;                // Rinumerate, BlocchiCambiati
    std::unique_ptr<Tabelle> Tab;                   // TabelleCambiate
    std::function<void()> Indietro;                 // Fuori: takes back what stands outside the drawing
    ValoriDisegno Valori;                           // Rinumerate, ValoriCambiati
};

struct Disegno::InfoOperazioneUndo {
    int Numero = 0, Codice = 0;
    std::vector<Passo> Passi;
    size_t Confermati = 0;           // steps that a failing operation leaves
    std::optional<InfoVista> Vista;  // of an operation that changes only the view
    int Riprese = 0;                 // how often the user could have ended the command
    size_t Viste = 0;                // in ListaViste then
    bool EraModificato = false;

    // No entity has changed: an operation begun before goes on in its own record.
    bool Scavalcabile() const {
        return std::all_of(Passi.begin(), Passi.end(),
                           [](const Passo& p) { return p.Genere >= Passo::ValoriCambiati; });
    }
};
