#include <QtGui/QShortcut>
#include <QtWidgets/QLabel>

#include "cad/editor/editor.h"
#include "design/bands/band_rows_widget.h"
#include "design/profile/profile_dialogs.h"
#include "design/profile/profile_drawing.h"
#include "jobs/job_drawing_dialog.h"
#include "platform/program_folders.h"

namespace {

constexpr const char* SezioneRighe = "DISPROF";

class TFinDisProf : public FinestraImpostazioni {
 public:
    TFinDisProf(QWidget* genitore, const Lavoro& lavoro, DatiProfiloPercorso& dati, SceltaTronco* tronco,
                Interlocutore& voce)
        : FinestraImpostazioni(genitore, Traduci("Disegno del profilo")),
          DelLavoro(lavoro.Dati()),
          Voce(voce),
          Dati(dati),
          Tronco(tronco),
          Righe(Dati.Righe) {
        Pagina(Traduci("Profilo"));
        Riga(Traduci("Tronco :"), Tronco);
        Aggiungi(VociLavoro(Dati));
        Pagina(Traduci("Disegno"));
        Aggiungi(VociProgramma(Dati));
        const auto disponi = [this] {
            const bool tutti = Tronco->Codice() == TuttiITronchi;
            Campo(Dati.TronchiPerColonna)->setEnabled(tutti);
            Campo(Dati.Distanza)->setEnabled(tutti);
        };
        connect(Tronco, &QComboBox::currentIndexChanged, this, disponi);
        disponi();

        Pagina(Traduci("Fincatura"));
        Insieme.setEditable(true);
        Insieme.setInsertPolicy(QComboBox::NoInsert);
        Insieme.setCompleter(nullptr);
        ElencaInsiemi();
        auto* insieme = new QHBoxLayout;
        insieme->addWidget(&Insieme, 1);
        QPushButton* salva = Pulsante(Traduci("Salva"), [this] { SalvaInsieme(); });
        salva->setToolTip(Traduci("Salva nell'archivio delle impostazioni"));
        insieme->addWidget(salva);
        insieme->addWidget(Pulsante(Traduci("Predefinita"), [this] { Predefinite(); }));
        auto* etichetta = new QLabel(Traduci("Insieme :"));
        etichetta->setBuddy(&Insieme);
        Campi->addRow(etichetta, insieme);
        connect(&Insieme, &QComboBox::activated, this,
                [this] { Prendi(FincatureProfilo().Insieme(Insieme.currentText())); });
        Riga(&Righe);
        Righe.Nascosta = FasciaCigli;
        Righe.Mostra();
        Righe.Lasciata = [this] { ConservaRighe(); };
        connect(new QShortcut(QKeySequence::Delete, &Righe, nullptr, nullptr, Qt::WidgetWithChildrenShortcut),
                &QShortcut::activated, this, [this] { Predefinite(); });
    }

 private:
    void ElencaInsiemi() {
        const QString nome = Insieme.currentText();
        Insieme.clear();
        Insieme.addItems(FincatureProfilo().Insiemi());
        Insieme.setCurrentIndex(-1);
        Insieme.setEditText(nome);
    }

    void SalvaInsieme() {
        const QString nome = Insieme.currentText().trimmed().toUpper();
        if (nome.isEmpty() || nome.contains(']')) {
            Rifiuta(&Insieme, Traduci("Manca il nome dell'insieme"));
        } else if (FincatureProfilo().SalvaInsieme(nome, Dati.Righe)) {
            ElencaInsiemi();
            Insieme.setEditText(nome);
        } else {
            Rifiuta(&Insieme, Traduci("Impossibile scrivere le impostazioni"));
        }
    }

    void Predefinite() {
        if (Voce.Messaggio(Traduci("Caricare i dati di default per le fincature eliminando le impostazioni "
                                   "correnti?"),
                           SiNo | IconaDomanda) != RispostaSi)
            return;
        Prendi(FincatureProfilo().Insieme({}));
        Insieme.clearEditText();
    }

    void Prendi(const std::vector<RigaFincatura>& righe) {
        Dati.Righe = righe;
        Righe.Mostra();
    }

    void ConservaRighe() { ScriviVoci(DelLavoro, ArchivioFincature::Voci(SezioneRighe, Dati.Righe), Voce); }

    bool Applica() override {
        if (!LeggiCampi()) return false;
        Dati.Tronco = Tronco->Codice();
        ConservaRighe();
        ScriviVoci(DelLavoro, VociLavoro(Dati), Voce);
        ScriviVoci(DelLavoro, {{"VARIE", "TroncoCorrente", Dati.Tronco}}, Voce);
        ScriviVoci(FileIni(FileIniPrincipale()), VociProgramma(Dati), Voce);
        return true;
    }

    const FileIni DelLavoro;
    Interlocutore& Voce;
    DatiProfiloPercorso& Dati;
    SceltaTronco* const Tronco;
    QComboBox Insieme;
    CampiFincatura Righe;
};

}  // namespace

void DisegnoProfilo(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<Tabella> tabella = TabellaDaDisegnare(lavoro, ArchivioPercorso, editor.voce);
    if (!tabella) return;
    const Percorso percorso = LeggiRecord<ElementoPercorso>(*tabella);
    const FileIni delLavoro = lavoro.Dati(), ini(FileIniPrincipale());
    DatiProfiloPercorso dati;
    dati.QuotaRiferimento =
        QuotaRiferimentoProposta(QuotePercorso(percorso), ini.Reale("ParametriVari", "DistFQM"));
    dati.Righe = FincatureProfilo().Leggi(delLavoro, SezioneRighe);
    LeggiVoci(delLavoro, VociLavoro(dati), editor.voce);
    LeggiVoci(ini, VociProgramma(dati), editor.voce);
    TFinDisProf finestra(genitore, lavoro, dati,
                         new SceltaTronco(*tabella, CaricaTronchi(lavoro),
                                          delLavoro.Intero("VARIE", "TroncoCorrente", TuttiITronchi)),
                         editor.voce);
    if (finestra.exec() != QDialog::Accepted) return;
    EseguiDisegno(editor, genitore, lavoro, {.Prefisso = "PL_", .Modello = Prototipo::Profilo},
                  [&](const Penna& penna) {
                      if (DisegnaProfiloPercorso(penna, percorso, dati)) return true;
                      editor.voce.Messaggio(Traduci("Attenzione! Nessun dato trovato sul profilo"),
                                            IconaAvviso);
                      return false;
                  });
}
