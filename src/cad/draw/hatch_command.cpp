#include "cad/aids/selection_phase.h"
#include "cad/draw/current_hatch.h"
#include "cad/draw/draw_commands.h"
#include "cad/entities/appearance.h"
#include "cad/entities/hatch_lines.h"
#include "platform/text.h"

// TRATTEGGIO: fills what the selected lines and curves enclose with the current pattern.

namespace {

// One open line encloses nothing, however long it is.
bool Racchiude(const PartiEntita& parti) {
    const std::vector<Anello> anelli = ContorniRiempimento(parti);
    return std::any_of(anelli.begin(), anelli.end(),
                       [](const Anello& a) { return std::abs(AreaAnello(a)) > Tolleranza; });
}

void CreaTratteggio(Editor& editor) {
    const Disegno& disegno = editor.disegno;
    editor.Scrivi(Componi(Traduci("TRATTEGGIO: %s entità selezionate"), {disegno.NumeroSelezionati()}));
    InfoEntita tratteggio = NuovaEntita(disegno, 'H');
    PartiEntita& parti = tratteggio.ModificaParti();
    int valide = 0, nonValide = 0;
    for (const InfoEntita& e : disegno.ListaEntita()) {
        if (!e.Selezione || disegno.Congelata(e)) continue;
        const bool valida = HaTipoLinea(e);  // lines and curves
        if (valida) AccodaLati(e, disegno, parti.Lati);
        ++(valida ? valide : nonValide);
    }
    const bool racchiude = Racchiude(parti);
    if (!racchiude) nonValide += std::exchange(valide, 0);
    editor.Scrivi(nonValide ? Componi(Traduci("%s entità valide - %s entità non valide"), {valide, nonValide})
                            : Componi(Traduci("%s entità valide"), {valide}));
    if (!racchiude)
        return editor.Scrivi(Traduci("Impossibile disegnare il tratteggio - Operazione non valida"));

    AssegnaTratteggioCorrente(editor, parti);
    Operazione op(editor.disegno, Comandi::Tratteggio);
    op.Aggiungi(std::move(tratteggio));
    op.Conferma();
    editor.disegno.DeselezionaTutto();  // the next hatch is for another field
    editor.Aggiorna();
}

}  // namespace

void AvviaTratteggio(Editor& editor) {
    if (editor.disegno.Valori.StileTratteggioCorrente == TratteggioNessuno)
        return editor.Scrivi(Traduci("Nessun tratteggio selezionato"));
    AvviaConSelezione(editor, Comandi::Tratteggio, TESTO("TRATTEGGIO"), CreaTratteggio);
}
