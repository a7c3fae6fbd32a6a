#pragma once
#include "cad/aids/user_coordinates.h"
#include "cad/editor/editor.h"

// Gives a hatch, area or face the current pattern, laid along the user's axes.
inline void AssegnaTratteggioCorrente(const Editor& editor, PartiEntita& parti) {
    const ValoriCorrenti& valori = editor.disegno.Valori;
    parti.Tratteggio = valori.StileTratteggioCorrente;
    parti.ScalaTratteggio = valori.ScalaTratteggio;
    parti.AngoloTratteggio = SistemaUcs(editor.impostazioni).ConvertiAngoloUcs(SistemaUcs::AMondo, 0);
}
