#include "cad/files/new_drawing.h"

#include "cad/editor/editor.h"
#include "cad/files/dxf_reader.h"
#include "cad/tables/new_drawing.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/text.h"

namespace {

std::optional<Disegno> LeggiPrototipo(Editor& editor, const QString& file) {
    if (!EsisteFile(file)) {
        editor.Scrivi(
            Componi(Traduci("Impossibile caricare il prototipo \"%s\". File non trovato!"), {file}));
        return std::nullopt;
    }
    editor.Scrivi(Componi(Traduci("Caricamento prototipo : %s"), {file}));
    DisegnoLetto letto = LeggiDxf(file, DisegnoVuoto(editor), editor.voce);
    if (letto.Errore.isEmpty() && !letto.Completo) letto.Errore = Traduci("Il file è incompleto");
    if (!letto.Errore.isEmpty()) {
        const QString motivo = '(' + letto.Errore + ')';
        editor.voce.Messaggio(
            Traduci("Si è verificato un errore durante il caricamento del prototipo") + '\n' + motivo,
            IconaErrore);
        editor.Scrivi(Traduci("Errore durante il caricamento: prototipo scartato") + ' ' + motivo);
        return std::nullopt;
    }
    editor.Scrivi(Traduci("Prototipo caricato correttamente"));
    return std::move(letto.disegno);
}

// From the lower left corner, never closer than in an empty drawing.
void Inquadra(Disegno& disegno, const Vista& area) {
    const Riquadro tutto = disegno.EstremiDisegno();
    if (tutto.Vuoto()) return;
    disegno.Vista.ImpostaVista(std::max({tutto.Larghezza() / area.LarghezzaPixel,
                                         tutto.Altezza() / area.AltezzaPixel, InfoVista().UnitaPerPixel}),
                               {tutto.MinEst, tutto.MinNord});
}

}  // namespace

Disegno DisegnoVuoto(const Editor& editor) {
    Disegno disegno;
    disegno.ModificaTabelle() = TabelleNuovoDisegno(editor.impostazioni, editor.voce);
    disegno.Valori = editor.impostazioni.ValoriIniziali;
    disegno.Valori.StileTratteggioCorrente = disegno.Tab().ListaStiliTratteggio.empty() ? TratteggioPieno : 0;
    disegno.SegnaModificato(false);
    return disegno;
}

bool ChiedePrototipo() {
    return IniCad().Booleano("PROTOTIPI", "ChiedereProtCad", true);
}

QString FilePrototipo(Prototipo prototipo) {
    constexpr const char* Chiavi[] = {"Cad", "Prototipo1", "Prototipo2", "Prototipo3"};
    return FileDelleImpostazioni(IniCad().Testo("PROTOTIPI", Chiavi[int(prototipo)]));
}

Disegno DisegnoDaPrototipo(Editor& editor, const QString& prototipo) {
    std::optional<Disegno> nuovo;
    if (!prototipo.isEmpty()) nuovo = LeggiPrototipo(editor, prototipo);
    if (!nuovo) nuovo = DisegnoVuoto(editor);
    Inquadra(*nuovo, editor.vista);
    nuovo->SegnaModificato(false);
    return std::move(*nuovo);
}

void IniziaDisegno(Editor& editor, const QString& prototipo) {
    editor.AnnullaComando();
    editor.SostituisciDisegno(DisegnoDaPrototipo(editor, prototipo));
}
