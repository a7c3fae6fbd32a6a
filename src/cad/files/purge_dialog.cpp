#include <QtWidgets/QDialog>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QLabel>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QVBoxLayout>

#include "cad/editor/editor.h"
#include "cad/files/file_dialogs.h"
#include "cad/files/layer_purge.h"

namespace {

class TFinEliminaLayer : public QDialog {
 public:
    TFinEliminaLayer(const Tabelle& tab, const std::vector<int>& vuoti, QWidget* genitore)
        : QDialog(genitore), Vuoti(vuoti) {
        setWindowTitle(Traduci("Elimina Layer Vuoti"));
        auto* colonna = new QVBoxLayout(this);
        auto* etichetta = new QLabel(Traduci("Scegliere i layer da eliminare: "), this);
        etichetta->setBuddy(&Elenco);
        colonna->addWidget(etichetta);
        Elenco.setSelectionMode(QAbstractItemView::MultiSelection);
        for (const int layer : vuoti) Elenco.addItem(tab.ListaLayer[layer].Nome);
        colonna->addWidget(&Elenco);

        auto* pulsanti = new QDialogButtonBox(this);
        auto* tutti = pulsanti->addButton(Traduci("Seleziona tutto"), QDialogButtonBox::ActionRole);
        auto* nessuno = pulsanti->addButton(Traduci("Deseleziona tutto"), QDialogButtonBox::ActionRole);
        auto* elimina = pulsanti->addButton(Traduci("Elimina"), QDialogButtonBox::AcceptRole);
        pulsanti->addButton(Traduci("Chiudi"), QDialogButtonBox::RejectRole);
        connect(tutti, &QPushButton::clicked, &Elenco, &QListWidget::selectAll);
        connect(nessuno, &QPushButton::clicked, &Elenco, &QListWidget::clearSelection);
        connect(pulsanti, &QDialogButtonBox::accepted, this, &QDialog::accept);
        connect(pulsanti, &QDialogButtonBox::rejected, this, &QDialog::reject);
        elimina->setEnabled(false);
        connect(&Elenco, &QListWidget::itemSelectionChanged, elimina,
                [this, elimina] { elimina->setEnabled(!Elenco.selectedItems().isEmpty()); });
        colonna->addWidget(pulsanti);
    }

    std::vector<int> Scelti() const {
        std::vector<int> scelti;
        for (int i = 0; i < Elenco.count(); ++i)
            if (Elenco.item(i)->isSelected()) scelti.push_back(Vuoti[i]);
        return scelti;
    }

 private:
    const std::vector<int>& Vuoti;
    QListWidget Elenco;
};

}  // namespace

void EliminaLayerVuoti(Editor& editor, QWidget* genitore) {
    editor.AnnullaComando();
    const std::vector<int> vuoti = LayerVuoti(editor.disegno);
    TFinEliminaLayer finestra(editor.disegno.Tab(), vuoti, genitore);
    if (finestra.exec() != QDialog::Accepted) return;
    EliminaLayer(editor.disegno, finestra.Scelti());
    editor.Aggiorna();
}
