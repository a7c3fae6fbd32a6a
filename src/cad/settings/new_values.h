#pragma once
#include "cad/editor/editor.h"

// Changes values of the drawing that new drawings begin with too.
template <class F>
void ImpostaValori(Editor& editor, F cambia) {
    cambia(editor.disegno.Valori);
    cambia(editor.impostazioni.ValoriIniziali);
}
