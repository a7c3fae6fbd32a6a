#include "cad/settings/new_values.h"

#include "platform/program_folders.h"

// Of a drawing that somebody else has made only what the user changed is his way.
static void RiportaAlNuovo(Editor& editor, ValoriDisegno prima, ValoriDisegno dopo) {
    RiportaCambiate(IniCad(), VociNuovoDisegno(prima), VociNuovoDisegno(dopo),
                    VociNuovoDisegno(editor.impostazioni.ValoriIniziali), editor.voce);
}

void ImpostaValori(Editor& editor, Operazione& op, const std::function<void(ValoriDisegno&)>& cambia) {
    const ValoriDisegno prima = editor.disegno.Valori, iniziali = editor.impostazioni.ValoriIniziali;
    cambia(op.ModificaValori());
    RiportaAlNuovo(editor, prima, editor.disegno.Valori);
    if (iniziali == editor.impostazioni.ValoriIniziali) return;
    op.AllAnnulla(
        [&editor, iniziali] { RiportaAlNuovo(editor, editor.impostazioni.ValoriIniziali, iniziali); });
}
