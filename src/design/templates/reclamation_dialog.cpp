#include <QtCore/QTimer>
#include <QtWidgets/QButtonGroup>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QGridLayout>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QLabel>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QRadioButton>
#include <QtWidgets/QStackedWidget>
#include <QtWidgets/QTabBar>

#include "design/sections/section_commands.h"
#include "design/templates/reclamation.h"
#include "design/templates/reclamation_example_widget.h"
#include "design/templates/template_dialogs.h"
#include "forms/settings_dialog.h"
#include "jobs/layer_dialog.h"
#include "jobs/measured_layers.h"
#include "jobs/tables/table_file.h"
#include "platform/text.h"

namespace {

constexpr int StratoNuovo = 0;

class TFSezBonifica : public FinestraImpostazioni {
 public:
    TFSezBonifica(QWidget* genitore, const Lavoro& lavoro, std::vector<VoceBonifica> voci,
                  Interlocutore& messaggi)
        : FinestraImpostazioni(genitore, Traduci("Imposta bonifica"), Traduci("Chiudi")),
          Voci(std::move(voci)),
          Messaggi(messaggi),
          DelLavoro(lavoro),
          Strati(CaricaStrati(lavoro)),
          Punti(LeggiRecord<RPSez>(LeggiTabella(lavoro.File(ArchivioSezioni)).value_or(Tabella()))),
          Linguette(new QTabBar(this)),
          Pannello(new QStackedWidget(this)),
          Tipo(new QListWidget(this)),
          Strato(new QComboBox(this)),
          Esempio(new EsempioBonifica(this)) {
        Linguette->setAccessibleName(Traduci("Bonifiche"));
        Linguette->setExpanding(false);
        Riga(Linguette);
        Riga(Pannello);
        auto* invito = new QLabel(
            Traduci("Premere il pulsante \"Nuovo/duplica\" per inserire un nuovo tipo di bonifica."), this);
        invito->setAlignment(Qt::AlignCenter);
        Pannello->addWidget(invito);
        Pannello->addWidget(Disponi());

        Pulsanti->addButton(Pulsante(Traduci("Nuovo/duplica"), [this] { Duplica(); }),
                            QDialogButtonBox::ResetRole);
        Togli = Pulsante(Traduci("Elimina"), [this] { Elimina(); });
        Pulsanti->addButton(Togli, QDialogButtonBox::ResetRole);

        for (size_t i = 0; i < Voci.size(); ++i) AggiungiLinguetta();
        Vai(int(Voci.size()) - 1);
        connect(Linguette, &QTabBar::currentChanged, this, [this](int scelta) {
            if (scelta == Corrente) return;
            // An entry whose data were refused stays until they are right.
            if (Tieni())
                Vai(scelta);
            else
                QTimer::singleShot(0, this, [this] { Linguette->setCurrentIndex(Corrente); });
        });
    }

    std::vector<VoceBonifica> Voci;

 private:
    QWidget* Disponi() {
        auto* pagina = new QWidget(this);
        auto* griglia = new QGridLayout(pagina);
        griglia->setContentsMargins({});
        const auto gruppo = [&](const QString& titolo, int riga, int colonna) {
            auto* nuovo = new QGroupBox(titolo, pagina);
            griglia->addWidget(nuovo, riga, colonna);
            Campi = new QFormLayout(nuovo);
        };
        gruppo(Traduci("Tipo"), 0, 0);
        for (const TipoBonifica& tipo : TipiBonifica) Tipo->addItem(Traduci(tipo.Nome));
        Tipo->setAccessibleName(Traduci("Tipo"));
        Tipo->setSizeAdjustPolicy(QListWidget::AdjustToContents);
        Riga(Tipo);
        connect(Tipo, &QListWidget::currentRowChanged, this, [this] { AggiornaTipo(); });

        gruppo(Traduci("Esempio"), 0, 1);
        Riga(Esempio);

        gruppo(Traduci("Dati"), 1, 0);
        Dati = Campi;
        const Proposte franchi{"0.1", "0.2", "0.3", "0.4", "0.5", "0.6", "0.7", "0.8", "0.9", "1"},
            maggiorazioni{"0", "0.2", "0.4", "0.5", "0.6", "0.8", "1", "1.2", "1.5", "2"};
        Aggiungi(
            {{Voce.Franco, "", "", TESTO("Franco: m."), Limiti{0, 100}, franchi},
             {FrancoMassimo, "", "", TESTO("Franco max.: m."), Limiti{0, 100}, franchi},
             {Voce.Sinistra, "", "", TESTO("Maggiorazione sinistra asse: m."), Limiti{-100, 100},
              maggiorazioni},
             {Voce.Destra, "", "", TESTO("Maggiorazione destra asse: m."), Limiti{-100, 100}, maggiorazioni},
             {NumeroGradoni, "", "", TESTO("Numero di gradoni:"), Limiti{1, 1000},
              Proposte{"1", "2", "3", "4", "5", "6", "7", "8", "9", "10"}}});
        for (auto* campo : pagina->findChildren<QComboBox*>()) campo->setMinimumContentsLength(7);
        connect(Campo<QComboBox>(NumeroGradoni), &QComboBox::editTextChanged, this,
                [this] { AggiornaEsempio(); });

        auto* sotto = new QVBoxLayout;
        griglia->addLayout(sotto, 1, 1);
        sotto->addWidget(GruppoStrato());
        sotto->addWidget(GruppoEstensione());
        return pagina;
    }

    QGroupBox* GruppoStrato() {
        auto* strato = new QGroupBox(Traduci("Strato della bonifica"));
        auto* riga = new QHBoxLayout(strato);
        Strato->setAccessibleName(strato->title());
        riga->addWidget(Strato, 1);
        QPushButton* scegli = Pulsante(Traduci("Strati..."), [this] { ScegliFraGliStrati(); });
        scegli->setToolTip(Traduci("Strati del lavoro"));
        riga->addWidget(scegli);
        return strato;
    }

    QGroupBox* GruppoEstensione() {
        auto* estensione = new QGroupBox(Traduci("Estensione"));
        auto* scelte = new QVBoxLayout(estensione);
        for (const char* testo :
             {TESTO("Bonifica tutto lo strato di progetto"), TESTO("Bonifica solo piattaforma")}) {
            auto* scelta = new QRadioButton(Traduci(testo), estensione);
            Estensione.addButton(scelta, int(Estensione.buttons().size()));
            scelte->addWidget(scelta);
        }
        connect(&Estensione, &QButtonGroup::idToggled, this, [this] { AggiornaEsempio(); });
        return estensione;
    }

    void AggiungiLinguetta() {
        const int ultima = Linguette->count() - 1,
                  numero = ultima < 0 ? 1 : Linguette->tabData(ultima).toInt() + 1;
        const QSignalBlocker fermo(Linguette);
        Linguette->addTab(Componi(Traduci("Bonifica %d"), {numero}));
        Linguette->setTabData(ultima + 1, numero);
    }

    // To another entry, -1 when there is none.
    void Vai(int corrente) {
        Corrente = corrente;
        const QSignalBlocker fermo(Linguette);
        Linguette->setCurrentIndex(corrente);
        Linguette->setVisible(corrente >= 0);
        Pannello->setCurrentIndex(corrente >= 0);
        Togli->setEnabled(corrente >= 0);
        setWindowTitle(corrente < 0 ? Traduci("Nessuna bonifica esistente! Crearla col tasto \"NUOVO\"")
                                    : Componi(Traduci("Bonifica %s/%s"), {corrente + 1, Voci.size()}));
        Mostra(corrente < 0 ? VoceBonifica() : Voci[corrente]);
    }

    CampoNumero* Numero(const auto& valore) const {
        return static_cast<CampoNumero*>(Campo<QComboBox>(valore)->lineEdit());
    }

    void Mostra(const VoceBonifica& voce) {
        Voce = voce;
        for (const double* valore : {&Voce.Franco, &Voce.Sinistra, &Voce.Destra})
            Numero(*valore)->Mostra(*valore, -1);
        Numero(FrancoMassimo)->Mostra(voce.Gradoni, -1);
        Numero(NumeroGradoni)->Mostra(std::max(1.0, std::trunc(voce.Gradoni)), 0);
        Estensione.button(voce.SoloPiattaforma)->setChecked(true);
        ElencaStrati(voce.Strato);
        const auto tipo = std::ranges::find(TipiBonifica, voce.Tipo, &TipoBonifica::Codice);
        Tipo->setCurrentRow(tipo == TipiBonifica.end() ? 0 : int(tipo - TipiBonifica.begin()));
        AggiornaTipo();
    }

    // A new job has only its terrain and its design: what is taken away needs a layer of its own.
    void ElencaStrati(int scelto) {
        Strato->clear();
        for (const RStrato& s : Strati)
            if (s.Codice > StratoProgetto) Strato->addItem(s.Nome, s.Codice);
        Strato->addItem(Componi(Traduci("Nuovo strato \"%s\""), {NomeNuovoStrato()}), StratoNuovo);
        const int posto = Strato->findData(scelto);
        Strato->setCurrentIndex(posto < 0 ? Strato->count() - 1 : posto);
    }

    QString NomeNuovoStrato() const { return NomeStratoLibero(Strati, "Bonifica"); }

    void ScegliFraGliStrati() {
        const int attuale = Strato->currentData().toInt();
        if (Strati != CaricaStrati(DelLavoro)) SalvaStrati(DelLavoro, Strati);  // it shows them, too
        const std::optional<int> scelto =
            ScegliStrato(this, DelLavoro, {.Togli = TogliStrato(DelLavoro, Messaggi), .Attuale = attuale});
        Strati = CaricaStrati(DelLavoro);
        ElencaStrati(scelto.value_or(attuale));
        if (scelto && *scelto <= StratoProgetto)
            Rifiuta(Strato, Traduci("La bonifica ha bisogno di uno strato suo, oltre a terreno e progetto"));
    }

    void AggiornaTipo() {
        const QString tipo = TipiBonifica[Tipo->currentRow()].Codice;
        const auto mostra = [this](QWidget* campo, bool serve) {
            Dati->setRowVisible(campo, serve);
            campo->setEnabled(serve);  // or its value would be checked
        };
        mostra(Campo(FrancoMassimo), tipo == "C5");
        mostra(Campo(NumeroGradoni), tipo == "C3");
        static_cast<QLabel*>(Dati->labelForField(Campo(Voce.Franco)))
            ->setText(tipo == "C5" ? Traduci("Franco min.: m.") : Traduci("Franco: m."));
        AggiornaEsempio();
    }

    void AggiornaEsempio() {
        VoceBonifica voce;
        voce.Tipo = TipiBonifica[std::max(0, Tipo->currentRow())].Codice;
        voce.Gradoni = Numero(NumeroGradoni)->Valore().value_or(1);
        voce.SoloPiattaforma = Estensione.checkedId() == 1;
        Esempio->Mostra(voce);
    }

    // The fields into the current entry. False: one of them was refused.
    bool Tieni() {
        if (Corrente < 0) return true;
        for (const double* valore : {&Voce.Franco, &Voce.Sinistra, &Voce.Destra})
            if (Numero(*valore)->text().trimmed().isEmpty()) Numero(*valore)->Mostra(0, -1);
        if (!LeggiCampi()) return false;
        Voce.Tipo = TipiBonifica[Tipo->currentRow()].Codice;
        Voce.Gradoni = Voce.Tipo == "C5" ? FrancoMassimo : Voce.Tipo == "C3" ? NumeroGradoni : 1;
        Voce.SoloPiattaforma = Estensione.checkedId() == 1;
        Voce.Strato = Strato->currentData().toInt();
        if (Voce.Strato == StratoNuovo) {
            // Sections that ask for a layer that the job has lost find it again.
            const int prima = Voci[Corrente].Strato;
            const bool perso = prima > StratoProgetto && IndiceStrato(Strati, prima) < 0;
            Voce.Strato = perso ? prima : PrimoCodiceStratoLibero(DelLavoro, Strati);
            Strati.push_back({NomeNuovoStrato(), Voce.Strato, TipoDaOrdinare, StratoTerreno, 0,
                              PrimoColoreLibero(Strati)});
            ElencaStrati(Voce.Strato);
        }
        const PuntiMisurati misurato(Punti, Strati);
        if (std::ranges::any_of(Punti,
                                [&](const RPSez& p) { return p.Strato == Voce.Strato && misurato(p); }))
            return Rifiuta(Strato,
                           Componi(Traduci("Lo strato %s ha punti misurati: la bonifica ne ha bisogno di "
                                           "uno suo"),
                                   {NomeStrato(Strati, Voce.Strato)}));
        if (const QString difetto = DifettoBonifica(Voce, Strati); !difetto.isEmpty())
            return Rifiuta(Campo(Voce.Tipo == "C5" ? FrancoMassimo : Voce.Franco), difetto);
        Voci[Corrente] = Voce;
        return true;
    }

    // Not in a layer of the road, as a pavement: those refer to the design. Nor in one that has other points.
    VoceBonifica Nuova() const {
        VoceBonifica nuova;
        const auto suo = std::ranges::find_if(Strati, [this](const RStrato& s) {
            return s.Codice > StratoProgetto && s.StratoRif == StratoTerreno &&
                   std::ranges::none_of(Punti, [&](const RPSez& p) {
                       return p.Strato == s.Codice && !DiBonifica(p) && p.Autore() != AutorePunto::Calcolato;
                   });
        });
        nuova.Strato = suo == Strati.end() ? StratoNuovo : suo->Codice;
        return nuova;
    }

    void Duplica() {
        if (!Tieni()) return;
        Voci.push_back(Corrente < 0 ? Nuova() : Voci[Corrente]);
        AggiungiLinguetta();
        Vai(int(Voci.size()) - 1);
        Tipo->setFocus();
    }

    void Elimina() {
        const QSignalBlocker fermo(Linguette);
        TogliScheda(*Linguette, Corrente);
        Voci.erase(Voci.begin() + Corrente);
        Vai(Voci.empty() ? -1 : 0);
    }

    bool Applica() override {
        if (!Tieni()) return false;
        for (int i = 0; i < int(Voci.size()); ++i)
            if (!DifettoBonifica(Voci[i], Strati).isEmpty()) {
                Vai(i);
                if (!Tieni()) return false;
            }
        return Strati == CaricaStrati(DelLavoro) || SalvaStrati(DelLavoro, Strati) ||
               Rifiuta(Strato, Traduci("Impossibile scrivere le impostazioni"));
    }

    Interlocutore& Messaggi;
    const Lavoro DelLavoro;
    ListaStrati Strati;
    const PuntiSezione Punti;
    int Corrente = -1;
    VoceBonifica Voce;  // what the fields hold
    double FrancoMassimo = 1;
    int NumeroGradoni = 1;

    QTabBar* const Linguette;
    QStackedWidget* const Pannello;
    QListWidget* const Tipo;
    QComboBox* const Strato;
    EsempioBonifica* const Esempio;
    QButtonGroup Estensione;
    QFormLayout* Dati = nullptr;
    QPushButton* Togli = nullptr;
};

}  // namespace

bool ImpostaBonifica(QWidget* genitore, const Lavoro& lavoro, std::vector<VoceBonifica>& voci,
                     Interlocutore& voce) {
    TFSezBonifica finestra(genitore, lavoro, voci, voce);
    if (finestra.exec() != QDialog::Accepted) return false;
    voci = std::move(finestra.Voci);
    return true;
}
