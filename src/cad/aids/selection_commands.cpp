#include "cad/aids/aid_commands.h"
#include "cad/aids/selection_phase.h"
#include "platform/text.h"

void AvviaSelezioneFinestra(Editor& editor) {
    editor.Avvia(std::make_unique<FaseSelezione>(Comandi::SelezioneFinestra, "SELEZIONE FINESTRA"));
    editor.Richiedi(Traduci("SELEZIONE FINESTRA") + ": " + Traduci("Inserire il primo punto") + ' ' +
                    (editor.impostazioni.OrdineCoordinate == 0 ? Traduci("(e,n)") : Traduci("(n,e)")));
}

void SelezionaTutto(Editor& editor) {
    editor.AnnullaComando();
    Disegno& disegno = editor.disegno;
    for (int i = 0; i < disegno.NumeroOggetti(); ++i) disegno.Seleziona(i);
    editor.Scrivi(Traduci("Seleziona tutto:"));
    editor.Scrivi(Componi(Traduci("trovati %s"), {disegno.NumeroSelezionati()}));
    editor.Aggiorna();
}

void DeselezionaTuttoERigenera(Editor& editor) {
    DeselezionaTutto(editor, true);
}
