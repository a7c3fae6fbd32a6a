#include "cad/editor/editor.h"
#include "design/profile/import_dialogs.h"
#include "design/profile/terrain_projection.h"
#include "design/route/dxf_dialog.h"
#include "jobs/layers.h"
#include "jobs/tables/table_edits.h"
#include "output/reports/text_window.h"
#include "platform/program_folders.h"
#include "platform/text.h"

namespace {

struct DatiProiezione {
    QString File;
    int Modo = 0;
    double Distanza = 0.01;
};

QList<Impostazione> Voci(DatiProiezione& d) {
    const QString sezione = "PROFPROIEZ";
    return {
        {d.Modo, sezione, "AggiungiSez", TESTO("Calcola:"),
         Scelte{TESTO("Ricalcola tutto (punti su profilo e sezioni)"),
                TESTO("Ricalcola punti su tutte le sezioni"), TESTO("Aggiungi solo nuovi punti di sezioni")}},
        {d.Distanza, sezione, "MaxDistPunti", TESTO("Massima distanza tra punti:"), Limiti{0, 1e6}}};
}

// How many points of other layers the projected sections have. Those on the axis that every section is made
// with have no elevation yet.
int PuntiAltriStrati(const TerrenoIncontrato& terreno, const Tabella& sezioni) {
    const std::set<int> codici = terreno.CodiciSezioni();
    const int sezione = sezioni.Campo(u"SEZIONE"), strato = sezioni.Campo(u"STRATO"),
              quota = sezioni.Campo(u"QUOTA");
    int punti = 0;
    for (int riga = 0; riga < sezioni.Righe(); ++riga)
        punti += sezioni.Intero(riga, strato) != StratoTerreno &&
                 HaQuota(sezioni.Numero(riga, quota).value_or(SenzaQuota)) &&
                 codici.contains(sezioni.Intero(riga, sezione));
    return punti;
}

void Proietta(Editor& editor, const Lavoro& lavoro, QWidget* genitore, const DatiProiezione& dati,
              int tratto) {
    Interlocutore& voce = editor.voce;
    ModelloTerreno modello;
    {
        const std::optional<Disegno> disegno = LeggiPerCalcoli(editor, dati.File, "OL");
        if (!disegno) return;
        modello = LeggiModello(*disegno);
    }
    if (modello.Lati.empty()) {
        voce.Messaggio(Traduci("Attenzione: impossibile trovare entita' del modello"), IconaAvviso);
        return;
    }
    TabelleInModifica tabelle;
    if (!tabelle.Apri({lavoro.File(ArchivioPercorso), lavoro.File(ArchivioSezioni)}, "proiez", voce)) return;
    Percorso percorso = LeggiRecord<ElementoPercorso>(tabelle[0]);
    const std::optional<TerrenoIncontrato> terreno = IncontraTerreno(percorso, tratto, modello, voce);
    if (!terreno) return;
    if (terreno->Punti.empty() && terreno->Sezioni.empty()) {
        voce.Messaggio(
            Traduci("Attenzione: il modello non incontra né il profilo né le sezioni. Nessun dato è "
                    "stato modificato"),
            IconaAvviso);
        return;
    }
    ModoProiezione modo{Proiezione(dati.Modo), dati.Distanza};
    const int altri = modo.Cosa == Proiezione::SoloNuovi ? 0 : PuntiAltriStrati(*terreno, tabelle[1]);
    if (altri > 0) {
        const Risposta risposta = voce.Messaggio(
            Componi(Traduci("Le sezioni da ricalcolare hanno %d punti su altri strati (progetto, "
                            "scavi ...).\nCancellare anche questi?"),
                    {altri}),
            SiNoAnnulla | IconaAvviso | SecondoPredefinito);
        if (risposta != RispostaSi && risposta != RispostaNo) return;
        modo.AncheAltriStrati = risposta == RispostaSi;
    }
    ScriviTerreno(*terreno, modo, CaricaTronchi(lavoro), percorso, tabelle.Modifica(1));
    RiscriviRecord(tabelle.Modifica(0), percorso);
    if (!tabelle.Salva(voce)) return;

    voce.ScriviMessaggio(Componi(Traduci("Punti trovati sul profilo: %d. Sezioni proiettate: %d"),
                                 {terreno->Punti.size(), terreno->Sezioni.size()}));
    QStringList avvisi = terreno->Avvisi;
    if (!terreno->Fuori.isEmpty())
        avvisi += Traduci("Sezioni fuori dal modello, rimaste come erano:") + ' ' + terreno->Fuori.join(", ");
    if (!avvisi.isEmpty()) MostraTesto(genitore, Traduci("Verificare le seguenti indicazioni:"), avvisi);
}

}  // namespace

void ProiettaProfiloSuDtm(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<Tabella> tabella = TabellaDaDisegnare(lavoro, ArchivioPercorso, editor.voce);
    if (!tabella) return;
    const FileIni ini(FileIniPrincipale());
    DatiProiezione dati;
    dati.File = lavoro.Dati().Testo("PROFILO", "DXFProiez");
    LeggiVoci(ini, Voci(dati), editor.voce);
    // The place in the list; 0 are all of them.
    const int scelto = ini.Intero("PROFPROIEZ", "Tratto", ini.Intero("LAVORO", "Tratto"));
    auto* tronco = new SceltaTronco(*tabella, CaricaTronchi(lavoro));
    tronco->setCurrentIndex(scelto > 0 && scelto < tronco->count() ? scelto : 0);
    FinestraDxf finestra(genitore, Traduci("Proiezione del profilo su DTM"),
                         Traduci("File DXF con il modello"), dati.File, Voci(dati), editor.voce, tronco);
    if (finestra.exec() != QDialog::Accepted) return;
    ScriviVoci(lavoro.Dati(), {{"PROFILO", "DXFProiez", dati.File}}, editor.voce);
    ScriviVoci(ini, {{"PROFPROIEZ", "Tratto", tronco->currentIndex()}}, editor.voce);
    Proietta(editor, lavoro, genitore, dati, tronco->Codice());
}
