#include "cad/editor/editor.h"
#include "design/bands/band_drawing_dialog.h"
#include "design/route/polygonal_edits.h"
#include "design/sections/section_choice_dialog.h"
#include "design/sections/section_dialogs.h"
#include "design/sections/section_drawing.h"
#include "jobs/job_drawing_dialog.h"
#include "platform/program_folders.h"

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

class TFinDisSez : public FinestraFincatura {
 public:
    TFinDisSez(QWidget* genitore, const Lavoro& lavoro, const SezioniLavoro& sezioni,
               const ListaStrati& strati, DatiDisegnoSezioni& dati, SezioniScelte& scelte,
               Interlocutore& voce)
        : FinestraFincatura(
              genitore, scelte.Tutte ? Traduci("Disegno di più sezioni") : Traduci("Disegno singola sezione"),
              lavoro, FincatureSezioni(strati), SezioneRighe, dati.Righe, Disposizioni, voce),
          Dati(dati),
          Scelte(scelte) {
        Pagina(Traduci("Sezioni"));
        if (Scelte.Tutte) {
            Quali = new SceltaTronco(sezioni.Percorso, lavoro);
            Riga(Traduci("Tronco :"), Quali);
        } else {
            Quali = new SceltaSezione(sezioni.Sezioni, Scelte.Sezione);
            Riga(Traduci("Sezione :"), Quali);
        }
        Aggiungi(VociLavoro(Dati));
        Pagina(Traduci("Disegno"));
        Aggiungi(VociProgramma(Dati));
        if (!Scelte.Tutte)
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
        (Scelte.Tutte ? Scelte.Tronco : Scelte.Sezione) = Quali->currentData().toInt();
        ConservaRighe();
        ScriviVoci(DelLavoro, VociLavoro(Dati) + Voci(Scelte), Voce);
        ScriviVoci(FileIni(FileIniPrincipale()), VociProgramma(Dati), Voce);
        return true;
    }

    DatiDisegnoSezioni& Dati;
    SezioniScelte& Scelte;
    QComboBox* Quali;  // its stretch, or the one section
};

// A name may hold what files can't.
QString PerNomeFile(QString nome) {
    return nome.trimmed().replace(QRegularExpression(R"([\\/:*?"<>|\x00-\x1f])"), "_");
}

void DisegnoSezioni(Editor& editor, const Lavoro& lavoro, QWidget* genitore, bool singola) {
    Interlocutore& voce = editor.voce;
    const std::optional<SezioniLavoro> sezioni = ApriSezioni(lavoro, voce, QualiSezioni::SullAsse);
    if (!sezioni) return;
    const ListaStrati strati = CaricaStrati(lavoro);
    const FileIni delLavoro = lavoro.Dati(), ini(FileIniPrincipale());
    DatiDisegnoSezioni dati;
    dati.Righe = FincatureSezioni(strati).Leggi(delLavoro, SezioneRighe);
    dati.FattorePendenze = FattorePendenze();
    for (const RSez& s : sezioni->Sezioni) dati.PrimeProgressive.try_emplace(s.Testa.Tratto, s.Testa.ProgTot);
    SezioniScelte scelte{.Tutte = !singola};
    LeggiVoci(delLavoro, VociLavoro(dati) + Voci(scelte), voce);
    LeggiVoci(ini, VociProgramma(dati), voce);
    TFinDisSez finestra(genitore, lavoro, *sezioni, strati, dati, scelte, voce);
    if (finestra.exec() != QDialog::Accepted) return;

    ListaSezioni daDisegnare = scelte.Fra(sezioni->Sezioni);
    QString prefisso = "S_";
    if (singola) prefisso += PerNomeFile(daDisegnare.front().Testa.NomeSez) + '_';
    OpzioniSezioni opzioni = LeggiOpzioni(lavoro, voce);
    const AreeSezioni aree = AreePerDisegno(daDisegnare, strati, dati.Righe, opzioni);
    opzioni.SenzaTracce = StratiSenzaRighe(strati, dati.Righe);
    if (dati.Calcola) ElaboraSezioni(daDisegnare, strati, opzioni);
    EseguiDisegno(editor, genitore, lavoro,
                  {.Prefisso = prefisso, .Modello = Prototipo::Sezioni, .Scala = double(dati.ScalaDistanze)},
                  [&](const Penna& penna) {
                      const std::optional<QStringList> vuote =
                          DisegnaSezioni(penna, daDisegnare, strati, dati, aree, voce);
                      if (vuote && !vuote->empty())
                          voce.Messaggio(
                              Traduci("Attenzione! Nessun dato trovato sulla sezione ") + vuote->join(", "),
                              IconaAvviso);
                      return vuote.has_value();
                  });
}

}  // namespace

void DisegnoSingolaSezione(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    DisegnoSezioni(editor, lavoro, genitore, true);
}

void DisegnoPiuSezioni(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    DisegnoSezioni(editor, lavoro, genitore, false);
}
