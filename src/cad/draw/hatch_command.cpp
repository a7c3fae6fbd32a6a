#include "cad/aids/selection_phase.h"
#include "cad/draw/current_hatch.h"
#include "cad/draw/draw_commands.h"
#include "cad/entities/appearance.h"
#include "cad/entities/hatch_lines.h"
#include "platform/text.h"

// TRATTEGGIO: fills what the selected lines and curves enclose with the current pattern.

namespace {

void CreaTratteggio(Editor& editor) {
    const Disegno& disegno = editor.disegno;
    editor.Scrivi(Componi(Traduci("TRATTEGGIO: %s entità selezionate"), {disegno.NumeroSelezionati()}));
    std::vector<Lato> lati;
    int valide = 0, nonValide = 0;
    for (const InfoEntita& e : disegno.ListaEntita()) {
        if (!e.Selezione || disegno.Congelata(e)) continue;
        const bool valida = HaTipoLinea(e);  // lines and curves
        if (valida) AccodaLati(e, disegno, lati);
        ++(valida ? valide : nonValide);
    }
    editor.Scrivi(nonValide ? Componi(Traduci("%s entità valide - %s entità non valide"), {valide, nonValide})
                            : Componi(Traduci("%s entità valide"), {valide}));
    if (lati.empty())
        return editor.Scrivi(Traduci("Impossibile disegnare il tratteggio - Operazione non valida"));

    InfoEntita tratteggio = NuovaEntita(disegno, 'H');
    PartiEntita& parti = tratteggio.ModificaParti();
    parti.Lati = std::move(lati);
    AssegnaTratteggioCorrente(editor, parti);
    Operazione op(editor.disegno, Comandi::Tratteggio);
    op.Aggiungi(std::move(tratteggio));
    op.Conferma();
    editor.Aggiorna();
}

}  // namespace

void AvviaTratteggio(Editor& editor) {
    if (editor.disegno.Valori.StileTratteggioCorrente == TratteggioNessuno)
        return editor.Scrivi(Traduci("Nessun tratteggio selezionato"));
    AvviaConSelezione(editor, Comandi::Tratteggio, TESTO("TRATTEGGIO"), CreaTratteggio);
}
