#include "jobs/browse_window.h"

#include <QtCore/QFileInfo>
#include <QtWidgets/QHeaderView>
#include <QtWidgets/QMenu>

#include "cad/editor/editor.h"
#include "forms/cell_click_widget.h"
#include "forms/file_dialog.h"
#include "jobs/tables/table_window.h"
#include "output/reports/print_dialog.h"
#include "platform/messages.h"
#include "platform/program_folders.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

class TFinBrowse : public FinestraTabella {
 public:
    TFinBrowse(QWidget* genitore, Interlocutore& voce, const QString& file, const QString& titolo,
               bool modificabile)
        : FinestraTabella(
              genitore, voce, titolo,
              [&](TabelleInModifica& t) {
                  // Who only picks a row gets its number among those that count.
                  if (modificabile) t.AncheEliminate();
                  return t.Apri(
                      {file}, "browse", voce,
                      modificabile ? TabelleInModifica::PerCambiare : TabelleInModifica::PerGuardare, true);
              },
              OkEAnnulla) {
        AggiungiNavigatore(modificabile);
        Fondo->insertWidget(1, Pulsante(Fondo, Traduci("Stampa"),
                                        [this] { StampaListato(this, Griglia->Stampa(windowTitle())); }));
        if (modificabile) {
            // The order of the first field: rising, falling, none. A cell opens with a click of its own.
            Griglia->setEditTriggers(QAbstractItemView::EditKeyPressed | QAbstractItemView::AnyKeyPressed);
            ApriConUnClic(*Griglia);
            connect(Griglia, &QTableView::doubleClicked, this, [this] {
                const bool ordinato = Modello->CampoOrdine() == 0, calante = Modello->Decrescente();
                Modello->Ordina(ordinato && calante ? -1 : 0, ordinato && !calante);
            });
        } else {
            Griglia->setSelectionBehavior(QAbstractItemView::SelectRows);
            connect(Griglia, &QTableView::doubleClicked, this, [this] { accept(); });
        }
        // Rows that another program has deleted can still be seen, and are told.
        QHeaderView* titoli = Griglia->horizontalHeader();
        titoli->setContextMenuPolicy(Qt::CustomContextMenu);
        connect(titoli, &QHeaderView::customContextMenuRequested, this,
                [this, titoli](QPoint dove) { ApriMenu(titoli->logicalIndexAt(dove)); });
        connect(titoli, &QHeaderView::sectionClicked, this, [this](int campo) { ApriMenu(campo); });
    }

    std::optional<int> Scelta() const {
        return Griglia->RigaCorrente() < 0 ? std::nullopt : std::optional(Griglia->RigaCorrente());
    }

 private:
    QString Stato() const override {
        const int riga = Griglia->RigaCorrente();
        QString stato = Componi(Traduci("Linea n. %d/%d"), {riga + 1, Modello->rowCount()});
        if (Modello->rowCount() == 0) stato += ' ' + Traduci("Vuoto");
        if (riga >= 0 && Modello->Dati().Eliminata(riga)) stato += " - " + Traduci("Cancellato");
        if (const int campo = Modello->CampoOrdine(); campo >= 0) {
            const QString ordine = Modello->Decrescente() ? Traduci("Ordine calante sulla colonna %s")
                                                          : Traduci("Ordine crescente sulla colonna %s");
            stato +=
                " - " +
                Componi(ordine, {Modello->headerData(campo, Qt::Horizontal, Qt::DisplayRole).toString()});
        }
        return stato;
    }

    void ApriMenu(int campo) {
        QMenu menu(this);
        QAction* nascondi =
            menu.addAction(Traduci("Nascondi colonna selezionata"), this, [=, this] { Nascondi(campo); });
        nascondi->setEnabled(Griglia->ColonneVisibili().size() > 1);
        menu.addAction(Traduci("Visualizza tutte le colonne"), this,
                       [this] { Griglia->MostraTutteColonne(); });
        menu.addSeparator();
        menu.addAction(Traduci("Ordine naturale (non ordinato)"), this,
                       [this] { Modello->Ordina(-1, false); });
        menu.addAction(Traduci("Ordine crescente colonna selezionata"), this,
                       [=, this] { Modello->Ordina(campo, false); });
        menu.addAction(Traduci("Ordine decrescente colonna selezionata"), this,
                       [=, this] { Modello->Ordina(campo, true); });
        menu.addSeparator();
        menu.addAction(Traduci("Adatta tutte le colonne nella finestra"), this,
                       [this] { Griglia->AdattaColonne(); });
        menu.exec(QCursor::pos() + QPoint(0, 10));
    }

    // Its neighbour becomes the current column.
    void Nascondi(int campo) {
        const std::vector<int> campi = Griglia->ColonneVisibili();
        const qsizetype posto = std::find(campi.begin(), campi.end(), campo) - campi.begin();
        const QModelIndex corrente = Griglia->currentIndex();
        Griglia->setColumnHidden(campo, true);
        if (corrente.column() == campo)
            Griglia->setCurrentIndex(corrente.siblingAtColumn(campi[posto == 0 ? 1 : posto - 1]));
    }
};

}  // namespace

void SfogliaTabella(QWidget* genitore, Interlocutore& voce, const QString& file, const QString& titolo) {
    TFinBrowse finestra(genitore, voce, file, titolo, true);
    if (finestra.Aperta()) finestra.exec();
}

std::optional<int> ScegliRiga(QWidget* genitore, Interlocutore& voce, const QString& file,
                              const QString& titolo) {
    TFinBrowse finestra(genitore, voce, file, titolo, false);
    if (!finestra.Aperta()) return {};
    return finestra.exec() == QDialog::Accepted ? finestra.Scelta() : std::nullopt;
}

void ApriDatabase(Editor& editor, QWidget* genitore) {
    const QString file = ScegliFileDaAprire(
        genitore, Traduci("Apri DBF"),
        "Databases (*.dbf *.DBF *.dbw *.DBW *.qe? *.QE?);;" + Traduci("Tutti i file") + " (*)",
        CartellaLavori());
    if (!file.isEmpty()) SfogliaTabella(genitore, editor.voce, file, QFileInfo(file).fileName().toUpper());
}
