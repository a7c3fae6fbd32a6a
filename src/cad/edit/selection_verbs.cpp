#include "cad/aids/selection_phase.h"
#include "cad/edit/edit_commands.h"
#include "cad/edit/selected_entities.h"
#include "platform/text.h"

// CANCELLA and ESPLODI: done as soon as something is selected.

void AvviaCancella(Editor& editor) {
    AvviaConSelezione(editor, 122, TESTO("CANCELLA"), [](Editor& e) {
        const int cancellate = CancellaEntitaSelezionate(e.disegno);
        e.Scrivi(Componi(Traduci("CANCELLA: %s entità cancellate"), {cancellate}));
        e.Aggiorna();
    });
}

void AvviaEsplodi(Editor& editor) {
    AvviaConSelezione(editor, 207, TESTO("ESPLODI"), [](Editor& e) {
        const EsitoEsplodi esito = EsplodiEntita(e.disegno);
        QString testo = esito.Esplose == 0   ? Traduci("Impossibile esplodere le entità selezionate!")
                        : esito.Ignorate > 0 ? Componi(Traduci("%s entità esplose - %s entità ignorate"),
                                                       {esito.Esplose, esito.Ignorate})
                                             : Componi(Traduci("%s entità esplose"), {esito.Esplose});
        e.Scrivi(testo + ElencoTipi(esito.TipiIgnorati));
        e.Aggiorna();
    });
}
