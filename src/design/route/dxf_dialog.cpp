#include "design/route/dxf_dialog.h"

#include "cad/editor/editor.h"
#include "cad/files/dxf_reader.h"
#include "cad/files/new_drawing.h"
#include "platform/paths.h"

FinestraDxf::FinestraDxf(QWidget* genitore, const QString& titolo, const QString& titoloFile, QString& file,
                         const QList<Impostazione>& voci, SceltaTronco* tronco)
    : FinestraImpostazioni(genitore, titolo), File(file) {
    Gruppo(titoloFile);
    Aggiungi({{File,
               {},
               {},
               TESTO("Nome file:"),
               ComeFile{Traduci("File DXF") + " (*.dxf *.DXF);;" + Traduci("Tutti i file") + " (*)"}}});
    Gruppo(Traduci("Impostazioni:"));
    Aggiungi(voci);
    if (tronco) Riga(Traduci("Tronco da proiettare :"), tronco);
}

bool FinestraDxf::Applica() {
    if (!LeggiCampi()) return false;
    return !File.trimmed().isEmpty() ||
           Rifiuta(Campo(File), Traduci("Attenzione: è necessario specificare il nome del dxf"));
}

// What the user has before him, saved or not.
static Disegno ComeSta(const Disegno& disegno, const QString& tipi) {
    std::vector<InfoEntita> entita;
    for (const InfoEntita& e : disegno.ListaEntita())
        if (tipi.contains(QLatin1Char(e.Tipo))) entita.push_back(e);
    Disegno copia;
    copia.Valori = disegno.Valori;
    copia.ModificaTabelle() = disegno.Tab();
    copia.ModificaBlocchi() = disegno.ListaBlocchi();
    copia.Carica(std::move(entita));
    return copia;
}

std::optional<Disegno> LeggiPerCalcoli(Editor& editor, const QString& file, const QString& tipi,
                                       const char* errore) {
    if (editor.disegno.DisegnoModificato() && EsisteFile(file.trimmed()) &&
        StessoPercorso(file.trimmed(), editor.FileDisegno))
        return ComeSta(editor.disegno, tipi);
    DisegnoLetto letto = LeggiDxf(file.trimmed(), DisegnoVuoto(editor), editor.voce,
                                  {.QuotaDefault = SenzaQuota, .Tipi = tipi, .PerCalcoli = true});
    if (letto.Interrotto) return {};
    const auto messaggio = [&](const QString& motivo, int stile) {
        return editor.voce.Messaggio(Traduci(errore) + "\n(" + motivo + ')', stile);
    };
    if (!letto.Errore.isEmpty()) {
        messaggio(letto.Errore, IconaErrore);
        return {};
    }
    if (!letto.Completo && messaggio(Traduci("Il file è incompleto"), OkAnnulla | IconaAvviso) != RispostaOk)
        return {};
    return std::move(letto.disegno);
}
