#pragma once
#include "cad/aids/object_snap.h"

// Commands that put a fixed set of snap modes in force, also while another command runs.
template <int Modi>
void ImpostaOsnap(Editor& editor) {
    editor.disegno.Valori.ModiOsnap = Modi;
    editor.Aggiorna();
}
