#include "design/sections/section_choice_dialog.h"

#include <QtWidgets/QGridLayout>
#include <QtWidgets/QLabel>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QRadioButton>

#include "design/route/axis.h"
#include "forms/form_dialog.h"
#include "jobs/job_drawing_dialog.h"
#include "jobs/section_names.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/text.h"

std::optional<SezioniLavoro> ApriSezioni(const Lavoro& lavoro, Interlocutore& voce, QualiSezioni quali) {
    std::optional<Tabella> percorso = ApriTabella(lavoro.File(ArchivioPercorso), voce);
    if (!percorso) return {};
    std::optional<Tabella> punti = ApriTabella(lavoro.File(ArchivioSezioni), voce);
    if (!punti) return {};
    const Percorso strada = LeggiRecord<ElementoPercorso>(*percorso);
    ListaSezioni sezioni = CaricaSezioni(strada, *punti);
    if (sezioni.empty()) {
        voce.Messaggio(Componi(Traduci("Nel lavoro %s non ci sono ancora sezioni"), {lavoro.Nome}),
                       IconaAvviso);
        return {};
    }
    const ListaTronchi tronchi = CaricaTronchi(lavoro);
    if (const std::set<int> aspettano = SezioniInAttesa(strada);
        quali == QualiSezioni::SullAsse && !aspettano.empty()) {
        std::erase_if(sezioni, [&](const RSez& s) { return aspettano.contains(s.Testa.CodSez); });
        const QString avviso = Traduci("ATTENZIONE! Sezioni senza più l'asse, tralasciate:") + ' ' +
                               ElencoSezioni(strada, aspettano, tronchi);
        if (sezioni.empty()) {
            voce.Messaggio(avviso, IconaAvviso);
            return {};
        }
        voce.ScriviMessaggio(avviso);
    }
    NominaConTronco(sezioni, tronchi);
    return SezioniLavoro{std::move(*percorso), std::move(*punti), std::move(sezioni)};
}

ListaSezioni SezioniScelte::Fra(const ListaSezioni& sezioni) const {
    ListaSezioni scelte;
    for (const RSez& s : sezioni)
        if (Tutte ? Tronco == TuttiITronchi || s.Testa.Tratto == Tronco : s.Testa.CodSez == Sezione)
            scelte.push_back(s);
    return scelte;
}

QList<Impostazione> Voci(SezioniScelte& s) {
    return {{s.Tronco, "VARIE", "TroncoCorrente"}, {s.Sezione, "VARIE", "SezioneCorr"}};
}

ListaSezioni ConCodice(const ListaSezioni& sezioni, const std::vector<int>& codici) {
    ListaSezioni trovate;
    for (const RSez& s : sezioni)
        if (std::find(codici.begin(), codici.end(), s.Testa.CodSez) != codici.end()) trovate.push_back(s);
    return trovate;
}

SceltaSezione::SceltaSezione(const ListaSezioni& sezioni, int scelta) {
    for (const RSez& s : sezioni)
        addItem(Componi(Traduci("%s (progressiva %s)"), {s.Testa.NomeSez, TestoReale(s.Testa.ProgTot, 3)}),
                s.Testa.CodSez);
    setCurrentIndex(std::max(0, findData(scelta)));
}

GruppoSezioni::GruppoSezioni(const SezioniLavoro& lavoro, const ListaTronchi& tronchi,
                             const SezioniScelte& scelte)
    : QGroupBox(Traduci("Selezione")),
      Tutte(new QRadioButton(Traduci("Tutte le sezioni"))),
      Singola(new QRadioButton(Traduci("Singola sezione"))),
      Tronco(new SceltaTronco(lavoro.Percorso, tronchi, scelte.Tronco)),
      Sezione(new SceltaSezione(lavoro.Sezioni, scelte.Sezione)) {
    Tronco->setAccessibleName(Traduci("Tronco"));
    Sezione->setAccessibleName(Traduci("Sezione"));
    auto* griglia = new QGridLayout(this);
    griglia->setColumnStretch(1, 1);
    griglia->addWidget(Tutte, 0, 0);
    griglia->addWidget(Tronco, 0, 1);
    griglia->addWidget(Singola, 1, 0);
    griglia->addWidget(Sezione, 1, 1);
    connect(Tutte, &QRadioButton::toggled, this, [this](bool tutte) {
        Tronco->setEnabled(tutte);
        Sezione->setEnabled(!tutte);
    });
    Sezione->setEnabled(false);
    (scelte.Tutte ? Tutte : Singola)->setChecked(true);
    Tronco->setEnabled(scelte.Tutte);
    Sezione->setEnabled(!scelte.Tutte);
}

SezioniScelte GruppoSezioni::Scelte() const {
    return {Tutte->isChecked(), Tronco->currentData().toInt(), Sezione->currentData().toInt()};
}

namespace {

class TFSelSez : public FinestraDati {
 public:
    explicit TFSelSez(QWidget* genitore) : FinestraDati(genitore, Traduci("Selezione sezione")) {
        Elenco.setAccessibleName(Traduci("Sezioni"));
        Elenco.setMinimumSize(fontMetrics().averageCharWidth() * 60, fontMetrics().height() * 18);
        Riga(&Elenco);
        Riga(&Posto);
        connect(&Elenco, &QListWidget::itemDoubleClicked, this, &QDialog::accept);
        connect(&Elenco, &QListWidget::currentRowChanged, this,
                [this](int riga) { Posto.setText(QString("%1/%2").arg(riga + 1).arg(Elenco.count())); });
    }

    void Aggiungi(const ElementoPercorso& testa) {
        QString testo =
            Componi(Traduci("Sezione: %s     (Prog.:%s) "), {testa.NomeSez, TestoReale(testa.ProgTot, 3)});
        if (!testa.Nota.isEmpty()) testo += Traduci("Nota: ") + testa.Nota;
        auto* voce = new QListWidgetItem(testo, &Elenco);
        voce->setData(Qt::UserRole, testa.CodSez);
    }

    std::vector<int> Chiedi() {
        if (!Elenco.currentItem()) Elenco.setCurrentRow(0);
        std::vector<int> codici;
        if (exec() != Accepted) return codici;
        for (int i = 0; i < Elenco.count(); ++i)
            if (Elenco.item(i)->isSelected()) codici.push_back(Elenco.item(i)->data(Qt::UserRole).toInt());
        return codici;
    }

    QListWidget Elenco;

 private:
    bool Applica() override {
        return !Elenco.selectedItems().isEmpty() || Rifiuta(&Elenco, Traduci("Nessuna sezione selezionata"));
    }

    QLabel Posto;
};

}  // namespace

int ScegliSezione(QWidget* genitore, const Lavoro& lavoro, const ListaSezioni& sezioni, Interlocutore& voce) {
    SezioniScelte correnti;
    LeggiVoci(lavoro.Dati(), Voci(correnti), voce);
    const ListaSezioni delTronco = SezioniScelte{.Tronco = correnti.Tronco}.Fra(sezioni);
    TFSelSez finestra(genitore);
    for (const RSez& s : delTronco.empty() ? sezioni : delTronco) {
        finestra.Aggiungi(s.Testa);
        if (s.Testa.CodSez == correnti.Sezione) finestra.Elenco.setCurrentRow(finestra.Elenco.count() - 1);
    }
    const std::vector<int> scelte = finestra.Chiedi();
    if (scelte.empty()) return 0;
    correnti.Sezione = scelte.front();
    ScriviVoci(lavoro.Dati(), Voci(correnti), voce);
    return correnti.Sezione;
}

std::vector<int> ScegliSezioni(QWidget* genitore, const ListaSezioni& sezioni) {
    TFSelSez finestra(genitore);
    finestra.Elenco.setSelectionMode(QAbstractItemView::ExtendedSelection);
    for (const RSez& s : sezioni) finestra.Aggiungi(s.Testa);
    return finestra.Chiedi();
}
