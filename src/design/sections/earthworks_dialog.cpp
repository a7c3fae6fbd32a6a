#include <QtWidgets/QComboBox>
#include <QtWidgets/QFormLayout>
#include <QtWidgets/QHeaderView>

#include "cad/editor/editor.h"
#include "design/route/chainage.h"
#include "design/sections/earthworks_listings.h"
#include "design/sections/earthworks_notes.h"
#include "design/sections/layer_pairs.h"
#include "design/sections/section_choice_dialog.h"
#include "design/sections/section_dialogs.h"
#include "jobs/job_drawing_dialog.h"
#include "jobs/tables/column_titles.h"
#include "jobs/tables/table_file.h"
#include "jobs/tables/table_window.h"
#include "output/reports/export.h"
#include "output/reports/print_dialog.h"
#include "output/reports/text_window.h"
#include "platform/messages.h"
#include "platform/paths.h"

namespace {

constexpr int NonAncoraScelte = -1;

// Where nothing can be written a new list is kept nowhere.
bool ApriCoppie(TabelleInModifica& tabelle, const QString& file, Interlocutore& voce) {
    QString errore;
    const std::optional<Tabella> nuova = NuovaTabella("STRATIAV", file, &errore);
    if (EsisteFile(file) || (nuova && ScriviTabella(*nuova, file)))
        return tabelle.Apri({file}, "coppie", voce, TabelleInModifica::PerCambiare, true);
    if (!nuova) voce.Messaggio(errore, SoloOk | IconaErrore);
    tabelle.Prendi(nuova.value_or(Tabella()));
    return nuova.has_value();
}

// Asks for the pairs of layers. What else there is to choose stands above them, in Campi.
class FinestraCoppie : public FinestraTabella {
 public:
    FinestraCoppie(QWidget* genitore, Interlocutore& voce, const Lavoro& lavoro, const QString& titolo,
                   int quali)
        : FinestraTabella(
              genitore, voce, titolo,
              [&](TabelleInModifica& t) { return ApriCoppie(t, lavoro.File(ArchivioCoppie), voce); },
              SoloAnnulla),
          Campi(new QFormLayout),
          Strati(CaricaStrati(lavoro)),
          Quali(new QComboBox) {
        if (!AperturaRiuscita) return;
        static_cast<QBoxLayout*>(layout())->insertLayout(0, Campi);
        Quali->addItems({Traduci("Tra strati riferiti (automatico)"), Traduci("Da elenco (manuale)"),
                         Traduci("Tutti gli strati")});
        if (quali == NonAncoraScelte)
            quali = int(Modello->Dati().Righe() > 0 ? ScelteCoppie::DaElenco : ScelteCoppie::Riferiti);
        Quali->setCurrentIndex(quali);
        Campi->addRow(Traduci("Calcolo :"), Quali);
        DisponiElenco(CaricaStratiConPseudostrati(lavoro));
        Conferma(1, Traduci("Visualizza"), false)->setDefault(true);
        Conferma(2, Traduci("Stampa"), true);
        resize(560, 520);
    }

    QFormLayout* const Campi;
    ScelteCoppie Scelta() const { return ScelteCoppie(Quali->currentIndex()); }

    std::vector<RCoppiaStrati> Coppie;
    bool SuCarta = false;

 private:
    void DisponiElenco(const ListaStrati& strati) {
        const Tabella& elenco = Modello->Dati();
        const int primo = elenco.Campo(u"NSTRATO1");
        Intitola(*Modello, "NSTRATO1", Traduci("STRATO 1"));
        Intitola(*Modello, "NSTRATO2", Traduci("STRATO 2"));
        Griglia->DisponiColonne({"NSTRATO1", "NSTRATO2"});
        Griglia->horizontalHeader()->setSectionResizeMode(QHeaderView::Stretch);
        QStringList nomi;
        for (const RStrato& s : strati) nomi += s.Nome;
        Modello->Scelte = [nomi](int) { return nomi; };
        Modello->Mostra = [this](int riga, int campo, bool) {
            return NomeInElenco(Modello->Dati(), riga, campo, Strati);
        };
        Modello->DopoModifica = [this](Tabella& elenco, int riga, int campo) {
            NomeScritto(elenco, riga, campo, Strati);
        };
        Modello->ColoreCella = [this, primo](int, int campo) {
            return !Griglia->isEnabled() ? QColor()
                   : campo == primo      ? QColor(255, 255, 128)
                                         : QColor(128, 255, 255);
        };

        auto* comandi = new QWidget(this);
        auto* riga = new QHBoxLayout(comandi);
        riga->setContentsMargins(0, 0, 0, 0);
        MettiNavigatore(riga, true);
        Pulsante(riga, Traduci("Elimina tutto"), [this] {
            Griglia->selectAll();
            EliminaRighe();
        });
        NuovoPannello()->addWidget(comandi);
        const auto abilita = [this, comandi] {
            for (QWidget* w : {static_cast<QWidget*>(Griglia), comandi})
                w->setEnabled(Scelta() == ScelteCoppie::DaElenco);
        };
        connect(Quali, &QComboBox::currentIndexChanged, this, abilita);
        abilita();
    }

    QPushButton* Conferma(int posto, const QString& testo, bool suCarta) {
        QPushButton* pulsante = Pulsante(Fondo, testo, [this, suCarta] {
            SuCarta = suCarta;
            accept();
        });
        Fondo->insertWidget(posto, pulsante);
        return pulsante;
    }

    void Inserisci(int riga) override {
        FinestraTabella::Inserisci(riga);
        Griglia->setCurrentIndex(Griglia->currentIndex().siblingAtColumn(Modello->Dati().Campo(u"NSTRATO1")));
    }

    bool Concludi() override {
        const CoppieScelte scelte = CoppieDaCalcolare(Scelta(), Tabelle.Modifica(0), Strati);
        Coppie = scelte.Coppie;
        if (scelte.Errore.isEmpty()) return true;
        Voce.Messaggio(scelte.Errore, SoloOk | IconaAvviso);
        if (scelte.Riga >= 0) Griglia->VaiARiga(scelte.Riga);
        return false;
    }

    const ListaStrati Strati;
    QComboBox* const Quali;
};

// The last total of a bill; notes may follow it.
int RigaTotale(const QStringList& righe) {
    const auto totale = [titoli = {Traduci("TOTALE mc."), Traduci("SOMMA mc.")}](const QString& riga) {
        return std::ranges::any_of(titoli, [&](const QString& titolo) { return riga.contains(titolo); });
    };
    return int(std::find_if(righe.rbegin(), righe.rend(), totale).base() - righe.begin()) - 1;
}

// Without a formula only the areas.
void Calcola(Editor& editor, const Lavoro& lavoro, QWidget* genitore, std::optional<FormulaVolumi> formula,
             const std::set<int>& inadatte = {}) {
    Interlocutore& voce = editor.voce;
    // A bill names those that it leaves out itself.
    const std::optional<SezioniLavoro> sezioni =
        ApriSezioni(lavoro, voce, formula ? QualiSezioni::Tutte : QualiSezioni::SullAsse);
    if (!sezioni) return;

    SezioniScelte scelte;
    int quali = NonAncoraScelte;
    const QString sezione = formula ? "VOLUMI" : "AREA";
    QList<Impostazione> voci = {{quali, sezione, "SelLayer", {}, Limiti{0, 2}}};
    if (!formula) voci += Voci(scelte) + QList<Impostazione>{{scelte.Tutte, sezione, "ProAllSec"}};
    LeggiVoci(lavoro.Dati(), voci, voce);

    Computo computo{lavoro.Nome, CaricaStrati(lavoro), CaricaTronchi(lavoro)};
    FinestraCoppie finestra(genitore, voce, lavoro,
                            formula ? Traduci("Calcolo dei volumi") : Traduci("Calcolo delle aree"), quali);
    if (!finestra.Aperta()) return;
    if (formula) {
        auto* tronco = new SceltaTronco(sezioni->Percorso, computo.Tronchi, scelte.Tronco);
        auto* spiegazione = new QLabel(
            *formula == FormulaVolumi::Classica
                ? Traduci("Formula classica: la media delle aree di due sezioni consecutive per la loro "
                          "distanza.")
                : Traduci(
                      "Sezioni ragguagliate: dove fra due sezioni lo scavo passa in riporto, ognuno dei due "
                      "si esaurisce lungo il percorso."));
        spiegazione->setWordWrap(true);
        finestra.Campi->insertRow(0, spiegazione);
        finestra.Campi->insertRow(1, Traduci("Tronco :"), tronco);
        if (finestra.exec() != QDialog::Accepted) return;
        scelte.Tronco = tronco->Codice();
    } else {
        auto* gruppo = new GruppoSezioni(*sezioni, computo.Tronchi, scelte);
        finestra.Campi->insertRow(0, gruppo);
        if (finestra.exec() != QDialog::Accepted) return;
        scelte = gruppo->Scelte();
    }
    quali = int(finestra.Scelta());
    ScriviVoci(lavoro.Dati(), voci, voce);

    constexpr int Passi = 5;
    voce.Avanzamento(0, Passi);
    computo.Sezioni = scelte.Fra(sezioni->Sezioni);
    Percorso percorso = LeggiRecord<ElementoPercorso>(sezioni->Percorso);
    if (formula) {
        ScriviProgressive(percorso, computo.Tronchi);  // older programs left some from another start
        RileggiTestate(computo.Sezioni, percorso);     // the bill has a part for each stretch
        LasciaChiAspetta(computo, percorso);
    }
    computo.Coppie = finestra.Scelta() == ScelteCoppie::Riferiti
                         ? CoppieConPunti(finestra.Coppie, computo.Sezioni)
                         : finestra.Coppie;
    voce.Avanzamento(1, Passi);
    const OpzioniSezioni opzioni = LeggiOpzioni(lavoro, voce);
    computo.Aree = CalcolaAree(computo.Sezioni, computo.Strati, computo.Coppie, opzioni,
                               finestra.Scelta() == ScelteCoppie::Riferiti);
    voce.Avanzamento(3, Passi);
    if (formula) {
        for (const RSez& s : computo.Sezioni)
            if (inadatte.contains(s.Testa.CodSez)) computo.Inadatte.insert(s.Testa.CodSez);
        computo.Confini = ConfiniFraTronchi(percorso);
        computo.Note = FinoAlFondo(computo, *formula, opzioni);
        computo.Note += ScavoInPiuTotali(computo, *formula, opzioni, !computo.Note.isEmpty()) +
                        NoteComputo(lavoro, computo, percorso);
        computo.Oblique = SezioniOblique(percorso, computo.Sezioni);
    }
    const Listato listato = formula ? ListatoVolumi(computo, *formula) : ListatoAree(computo);
    voce.Avanzamento(4, Passi);
    const QStringList righe = finestra.SuCarta ? QStringList() : IncolonnaListato(listato);
    voce.Avanzamento(-1, 0);
    if (finestra.SuCarta)
        StampaListato(genitore, listato);
    else if (formula)
        MostraTesto(genitore, Traduci("Calcolo volume"), righe,
                    {.Riga = RigaTotale(righe), .Elenco = &listato});
    else
        MostraTesto(genitore, Traduci("Calcolo area"), righe, {.Elenco = &listato});
}

}  // namespace

void CalcoloAree(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    Calcola(editor, lavoro, genitore, {});
}

void CalcoloVolumi(Editor& editor, const Lavoro& lavoro, QWidget* genitore, FormulaVolumi formula,
                   const std::set<int>& inadatte) {
    Calcola(editor, lavoro, genitore, formula, inadatte);
}
