#include <QtWidgets/QCheckBox>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QLabel>
#include <QtWidgets/QListWidget>

#include "cad/settings/new_values.h"
#include "cad/settings/samples_widget.h"
#include "cad/settings/settings_dialogs.h"
#include "cad/tables/names.h"
#include "cad/tables/resource_files.h"
#include "forms/file_dialog.h"
#include "forms/form_dialog.h"
#include "platform/program_folders.h"

// The pattern and scale of new hatches, and the file from which the patterns come.

namespace {

constexpr QSize MisuraCampione{72, 44};

class TFinStileTratteggio : public FinestraDati {
 public:
    TFinStileTratteggio(Editor& editor, QWidget* genitore)
        : FinestraDati(genitore, Traduci("Stile Tratteggio")), Editor_(editor) {
        Prova.ModificaTabelle() = editor.disegno.Tab();
        Elenco.setViewMode(QListView::IconMode);
        Elenco.setMovement(QListView::Static);
        Elenco.setResizeMode(QListView::Adjust);
        Elenco.setIconSize(MisuraCampione);
        const int larghezza = fontMetrics().horizontalAdvance(Traduci("Nessun Tratteggio")) + 16;
        Elenco.setGridSize({std::max(larghezza, MisuraCampione.width() + 16), MisuraCampione.height() + 30});
        Elenco.setMinimumSize(Elenco.gridSize().width() * 4 + 30, Elenco.gridSize().height() * 4);
        Elenco.setAccessibleName(Traduci("Tratteggio selezionato: "));
        RiempiElenco(editor.disegno.Valori.StileTratteggioCorrente);
        Riga(&Elenco);

        const double scala = editor.disegno.Valori.ScalaTratteggio;
        ScalaAuto.setText(Traduci("Automatico"));
        connect(&ScalaAuto, &QCheckBox::toggled, &Scala, &QWidget::setDisabled);
        ScalaAuto.setChecked(scala == -1);
        if (scala != -1) Scala.Mostra(scala, editor.impostazioni.DecimaliCoordinate);
        auto* riga = new QHBoxLayout;
        riga->addWidget(&Scala);
        riga->addWidget(&ScalaAuto);
        riga->addStretch();
        riga->addWidget(Pulsante(Traduci("Carica..."), [this] { Carica(); }));
        auto* etichetta = new QLabel(Traduci("Fattore ingrandimento tratteggi: "), this);
        etichetta->setBuddy(&Scala);
        Campi->addRow(etichetta, riga);
        Elenco.setFocus();
    }

 private:
    void RiempiElenco(int scelto) {
        Elenco.clear();
        const auto aggiungi = [&](int codice, const QString& nome) {
            auto* voce = new QListWidgetItem(CampioneTratteggio(*this, MisuraCampione, Prova, codice), nome);
            voce->setData(Qt::UserRole, codice);
            voce->setToolTip(nome);
            Elenco.addItem(voce);
            if (codice == scelto) Elenco.setCurrentItem(voce);
        };
        aggiungi(TratteggioNessuno, Traduci("Nessun Tratteggio"));
        aggiungi(TratteggioPieno, Traduci("Tratteggio Pieno"));
        const std::vector<InfoStileTratteggio>& stili = Prova.Tab().ListaStiliTratteggio;
        for (size_t i = 0; i < stili.size(); ++i) aggiungi(int(i), stili[i].Nome);
        if (!Elenco.currentItem()) Elenco.setCurrentRow(0);
    }
    int Scelto() const { return Elenco.currentItem()->data(Qt::UserRole).toInt(); }

    // The patterns of the file take the place of the old ones. Those that the drawing needs and the file
    // lacks stay.
    void Carica() {
        const QString file = ScegliFileDaAprire(
            this, Traduci("Carica Tratteggio"),
            Traduci("File di tratteggio") + " (*.pat *.PAT);;" + Traduci("Tutti i file") + " (*)",
            CartellaTipi());
        if (file.isEmpty()) return;
        std::vector<InfoStileTratteggio> stili;
        if (!CaricaTratteggi(file, stili, Editor_.voce) || stili.empty()) {
            Rifiuta(&Elenco, Traduci("Il file non contiene tratteggi utilizzabili"));
            return;
        }
        FileStili = file;
        for (const InfoStileTratteggio& vecchio : Prova.Tab().ListaStiliTratteggio)
            if (CercaNome(vecchio.Nome, stili) < 0) stili.push_back(vecchio);
        const int scelto = Scelto();
        const int nuovo =
            scelto < 0 ? scelto : CercaNome(Prova.Tab().ListaStiliTratteggio[scelto].Nome, stili);
        Prova.ModificaTabelle().ListaStiliTratteggio = std::move(stili);
        RiempiElenco(nuovo);
    }

    bool Applica() override {
        const bool automatica = ScalaAuto.isChecked();
        const std::optional<double> scala = automatica ? -1 : Scala.Valore();
        if (!scala) return Rifiuta(&Scala, Traduci("Il fattore di ingrandimento non è corretto"));
        if (!automatica && *scala <= 0)
            return Rifiuta(&Scala, Traduci("Il fattore di ingrandimento deve essere maggiore di zero"));

        if (!FileStili.isEmpty()) Editor_.AnnullaComando();  // it may remember a pattern by its old number
        Operazione op(Editor_.disegno, Comandi::ModificaTratteggi);
        if (!FileStili.isEmpty()) CambiaStili(op);
        op.ModificaValori().StileTratteggioCorrente = Scelto();
        ImpostaValori(Editor_, op, [&](ValoriDisegno& v) { v.ScalaTratteggio = *scala; });
        op.Conferma();
        Editor_.Aggiorna();
        return true;
    }

    void CambiaStili(Operazione& op) {
        const std::vector<InfoStileTratteggio>& nuovi = Prova.Tab().ListaStiliTratteggio;
        std::vector<int> numeri;
        for (const InfoStileTratteggio& vecchio : Editor_.disegno.Tab().ListaStiliTratteggio)
            numeri.push_back(CercaNome(vecchio.Nome, nuovi));
        op.ModificaTabelle().ListaStiliTratteggio = nuovi;
        op.RinumeraRiferimenti(Operazione::Tabella::Tratteggi, numeri);
        Editor_.impostazioni.FileStiliTratteggio = FileStili;
        ScriviVoci(IniCad(), {{"TRATTEGGIO", "Nome", FileStili}}, Editor_.voce);
    }

    Editor& Editor_;
    Disegno Prova;      // has the patterns as the dialog shows them
    QString FileStili;  // loaded here; empty: the patterns are those of the drawing
    QListWidget Elenco;
    CampoNumero Scala;
    QCheckBox ScalaAuto;
};

}  // namespace

void ImpostaTratteggio(Editor& editor, QWidget* genitore) {
    TFinStileTratteggio(editor, genitore).exec();
}
