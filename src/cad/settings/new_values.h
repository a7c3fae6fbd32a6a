#pragma once
#include "cad/editor/editor.h"

// Changes values of the drawing that new drawings begin with too; with an operation those that it brings
// back.
template <class F>
void ImpostaValori(Editor& editor, F cambia) {
    cambia(editor.disegno.Valori);
    cambia(editor.impostazioni.ValoriIniziali);
}
template <class F>
void ImpostaValori(Editor& editor, Operazione& op, F cambia) {
    cambia(op.ModificaValori());
    cambia(editor.impostazioni.ValoriIniziali);
}
