#include "cad/aids/selection_phase.h"
#include "cad/edit/edit_commands.h"
#include "cad/edit/selected_entities.h"
#include "cad/entities/extents.h"
#include "platform/text.h"

// CANCELLA, ESPLODI, UNISCI and ARROTONDA: done as soon as something is selected.

namespace {

// What became of the selection, and which kinds the command doesn't accept.
void Racconta(Editor& editor, const EsitoModifica& esito, const char* nessuna, const char* alcune,
              const char* tutte) {
    const char* testo = esito.Fatte == 0 ? nessuna : esito.Ignorate > 0 ? alcune : tutte;
    editor.Scrivi(Componi(Traduci(testo), {esito.Fatte, esito.Ignorate}) + ElencoTipi(esito.TipiIgnorati));
    editor.Aggiorna();
}

// The selected ones that the user doesn't see now.
int FuoriVista(const Editor& editor) {
    const Riquadro finestra = editor.vista.Finestra();
    const std::vector<int> scelte = SelezionateAttive(editor.disegno);
    return int(std::count_if(scelte.begin(), scelte.end(), [&](int i) {
        return !RiquadroDipinto(editor.disegno.ListaEntita()[size_t(i)], editor.disegno.Riquadri()[size_t(i)])
                    .Tocca(finestra);
    }));
}

}  // namespace

void AvviaCancella(Editor& editor) {
    AvviaConSelezione(editor, Comandi::Cancella, TESTO("CANCELLA"), [](Editor& e) {
        const int nascoste = FuoriVista(e);
        const int cancellate = CancellaEntitaSelezionate(e.disegno, MostraAvanzamento(e.voce));
        e.voce.Avanzamento(-1, 0);
        const QString fatto = Componi(Traduci("CANCELLA: %s entità cancellate"), {cancellate});
        e.Scrivi(nascoste ? fatto + Componi(Traduci(", di cui %s fuori dalla vista"), {nascoste}) : fatto);
        e.Aggiorna();
    });
}

void AvviaEsplodi(Editor& editor) {
    AvviaConSelezione(editor, Comandi::Esplodi, TESTO("ESPLODI"), [](Editor& e) {
        Racconta(e, EsplodiEntita(e.disegno, e.voce), TESTO("Impossibile esplodere le entità selezionate!"),
                 TESTO("%s entità esplose - %s entità ignorate"), TESTO("%s entità esplose"));
    });
}

void AvviaUnisci(Editor& editor) {
    AvviaConSelezione(editor, Comandi::Unisci, TESTO("UNISCI"), [](Editor& e) {
        EsitoModifica esito = UnisciEntita(e.disegno, e.voce);
        // What meets in plan isn't ignored: the user hears what is in its way.
        esito.Ignorate -= esito.AltreQuote;
        const char* nessuna = esito.SoloInPianta ? TESTO("UNISCI: si toccano in pianta, ma a quote diverse")
                              : esito.Isolate    ? TESTO("UNISCI: nessun estremo ne tocca un altro")
                                                 : TESTO("Impossibile unire le entità selezionate!");
        if (!esito.SoloInPianta)
            Racconta(e, esito, nessuna, TESTO("UNISCI: %s entità unite - %s entità ignorate"),
                     TESTO("UNISCI: %s entità unite"));
        else
            Racconta(e, esito, nessuna,
                     TESTO("UNISCI: %s entità unite - alcune si toccano in pianta, ma a quote diverse - "
                           "%s entità ignorate"),
                     TESTO("UNISCI: %s entità unite - alcune si toccano in pianta, ma a quote diverse"));
    });
}

void AvviaArrotonda(Editor& editor) {
    AvviaConSelezione(
        editor, Comandi::Arrotonda, TESTO("ARROTONDA"),
        [](Editor& e) {
            e.Scrivi(Componi(Traduci("ARROTONDA: Trovati %s"), {e.disegno.NumeroSelezionati()}));
            Racconta(e, ArrotondaPolilinee(e.disegno),
                     TESTO("Impossibile arrotondare le entità selezionate!"),
                     TESTO("%s entità arrotondate - %s entità ignorate"), TESTO("%s entità arrotondate"));
        },
        TESTO("Selezionare le polilinee"), "O");
}
