#include "cad/editor/editor.h"
#include "design/bands/band_drawing_dialog.h"
#include "design/sections/section_choice_dialog.h"
#include "design/sections/section_dialogs.h"
#include "design/sections/section_drawing.h"
#include "jobs/job_drawing_dialog.h"
#include "platform/program_folders.h"
#include "platform/text.h"

namespace {

constexpr const char* SezioneRighe = "DISSEZ";

const std::vector<VoceDisposizione> Disposizioni = {
    {0, TESTO("nessuno")},
    {1, TESTO("verticale su punto in fincatura")},
    {5, TESTO("orizzontale su punto in fincatura auto")},
    {6, TESTO("orizzontale su punto in fincatura fissa")},
    {10, TESTO("orizzontale tra 2 punti in fincatura")},
    {SopraPunto, TESTO("verticale centrata sopra punto sezione")},
    {SottoPuntoADestra, TESTO("verticale destra sotto punto sezione")},
    {SottoPuntoASinistra, TESTO("verticale sinistra sotto punto sezione")},
    {InBaseADestra, TESTO("verticale destra in base sezione")},
    {InBaseASinistra, TESTO("verticale sinistra in base sezione")},
    {LungoLinea, TESTO("orientata tra 2 punti sopra sezione")},
    {LiberoDestra, TESTO("testo libero destra sopra")},
    {LiberoDestraBase, TESTO("testo libero destra centro")},
    {LiberoCentro, TESTO("testo libero centrale sopra")},
    {LiberoSinistra, TESTO("testo libero sinistra sopra")}};

// Either one section or those of a stretch.
struct SezioniDaDisegnare {
    SceltaSezione* Singola = nullptr;
    SceltaTronco* Tronco = nullptr;
};

class TFinDisSez : public FinestraFincatura {
 public:
    TFinDisSez(QWidget* genitore, const Lavoro& lavoro, const ListaStrati& strati, DatiDisegnoSezioni& dati,
               SezioniDaDisegnare quali, Interlocutore& voce)
        : FinestraFincatura(
              genitore,
              quali.Singola ? Traduci("Disegno singola sezione") : Traduci("Disegno di più sezioni"), lavoro,
              FincatureSezioni(strati), SezioneRighe, dati.Righe, Disposizioni, voce),
          Dati(dati),
          Quali(quali) {
        Pagina(Traduci("Sezioni"));
        if (Quali.Singola) {
            Riga(Traduci("Sezione :"), Quali.Singola);
        } else {
            Riga(Traduci("Tronco :"), Quali.Tronco);
        }
        Aggiungi(VociLavoro(Dati));
        Pagina(Traduci("Disegno"));
        Aggiungi(VociProgramma(Dati));
        if (Quali.Singola)
            for (QWidget* campo : {Campo(Dati.SezioniPerColonna), Campo(Dati.Distanza)})
                Campi->setRowVisible(campo, false);
        PaginaFincatura();
    }

 private:
    bool Applica() override {
        auto* riferimento = Campo<QComboBox>(Dati.QuotaRiferimento);
        if (!LeggiRiferimento(riferimento->currentText()))
            return Rifiuta(riferimento, Traduci("Una quota, oppure R e la distanza dal punto più basso"));
        if (!LeggiCampi()) return false;
        ConservaRighe();
        ScriviVoci(DelLavoro, VociLavoro(Dati), Voce);
        ScriviVoci(DelLavoro,
                   {Quali.Singola ? FileIni::Voce{"VARIE", "SezioneCorr", Quali.Singola->Codice()}
                                  : FileIni::Voce{"VARIE", "TroncoCorrente", Quali.Tronco->Codice()}},
                   Voce);
        ScriviVoci(FileIni(FileIniPrincipale()), VociProgramma(Dati), Voce);
        return true;
    }

    DatiDisegnoSezioni& Dati;
    const SezioniDaDisegnare Quali;
};

// A name may hold what files can't.
QString PerNomeFile(QString nome) {
    return nome.trimmed().replace(QRegularExpression(R"([\\/:*?"<>|\x00-\x1f])"), "_");
}

void DisegnoSezioni(Editor& editor, const Lavoro& lavoro, QWidget* genitore, bool singola) {
    Interlocutore& voce = editor.voce;
    const std::optional<SezioniLavoro> sezioni = ApriSezioni(lavoro, voce);
    if (!sezioni) return;
    const ListaStrati strati = CaricaStrati(lavoro);
    const FileIni delLavoro = lavoro.Dati(), ini(FileIniPrincipale());
    DatiDisegnoSezioni dati;
    dati.Righe = FincatureSezioni(strati).Leggi(delLavoro, SezioneRighe);
    dati.PrimaProgressiva = sezioni->Sezioni.front().Testa.Progres;
    LeggiVoci(delLavoro, VociLavoro(dati), voce);
    LeggiVoci(ini, VociProgramma(dati), voce);
    SezioniScelte scelte{!singola};
    SezioniDaDisegnare quali;
    if (singola) {
        quali.Singola = new SceltaSezione(sezioni->Sezioni, delLavoro.Intero("VARIE", "SezioneCorr"));
    } else {
        quali.Tronco = new SceltaTronco(sezioni->Percorso, CaricaTronchi(lavoro),
                                        delLavoro.Intero("VARIE", "TroncoCorrente", TuttiITronchi));
    }
    TFinDisSez finestra(genitore, lavoro, strati, dati, quali, voce);
    if (finestra.exec() != QDialog::Accepted) return;
    if (singola) {
        scelte.Sezione = quali.Singola->Codice();
    } else {
        scelte.Tronco = quali.Tronco->Codice();
    }

    ListaSezioni daDisegnare = scelte.Fra(sezioni->Sezioni);
    QString prefisso = "S_";
    if (singola) prefisso += PerNomeFile(daDisegnare.front().Testa.NomeSez) + '_';
    if (dati.Calcola) {
        OpzioniSezioni opzioni;
        LeggiVoci(delLavoro, Voci(opzioni), voce);
        ElaboraSezioni(daDisegnare, strati, opzioni);
    }
    EseguiDisegno(editor, genitore, lavoro, {.Prefisso = prefisso, .Modello = Prototipo::Sezioni},
                  [&](const Penna& penna) {
                      const QStringList vuote = DisegnaSezioni(penna, daDisegnare, strati, dati);
                      if (!vuote.empty())
                          voce.Messaggio(
                              Traduci("Attenzione! Nessun dato trovato sulla sezione ") + vuote.join(", "),
                              IconaAvviso);
                      return true;
                  });
}

}  // namespace

void DisegnoSingolaSezione(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    DisegnoSezioni(editor, lavoro, genitore, true);
}

void DisegnoPiuSezioni(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    DisegnoSezioni(editor, lavoro, genitore, false);
}
