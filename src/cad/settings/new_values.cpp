#include "cad/settings/new_values.h"

#include "platform/program_folders.h"

static void CambiaIniziali(Editor& editor, const std::function<void(ValoriDisegno&)>& cambia) {
    ValoriDisegno& iniziali = editor.impostazioni.ValoriIniziali;
    cambia(iniziali);
    ScriviVoci(IniCad(), VociNuovoDisegno(iniziali), editor.voce);
}

void ImpostaValori(Editor& editor, Operazione& op, const std::function<void(ValoriDisegno&)>& cambia) {
    const ValoriDisegno prima = editor.disegno.Valori, iniziali = editor.impostazioni.ValoriIniziali;
    cambia(op.ModificaValori());
    if (prima == editor.disegno.Valori) return;
    CambiaIniziali(editor, cambia);
    op.AllAnnulla([&editor, iniziali] { CambiaIniziali(editor, [&](ValoriDisegno& v) { v = iniziali; }); });
}
