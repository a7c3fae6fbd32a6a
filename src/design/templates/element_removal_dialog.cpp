#include <QtWidgets/QComboBox>
#include <QtWidgets/QLabel>

#include "design/templates/elements.h"
#include "design/templates/template_dialogs.h"
#include "forms/form_dialog.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

class TFinEliminaElementi : public FinestraDati {
 public:
    TFinEliminaElementi(QWidget* genitore, const QString& titolo, const QString& sezioni)
        : FinestraDati(genitore, titolo, Traduci("Elimina")), Elenco(new QComboBox) {
        Riga(new QLabel(sezioni));
        Riga(Traduci("Elementi da eliminare:"), Elenco);
        Elenco->addItem(Traduci("Tutti gli elementi"));
    }
    QComboBox* const Elenco;

 private:
    bool Applica() override { return true; }
};

}  // namespace

std::optional<std::pair<QString, QString>> ScegliDaEliminare(
    QWidget* genitore, const QString& titolo, const QString& sezioni,
    const std::map<std::pair<QString, QString>, int>& presenti) {
    TFinEliminaElementi finestra(genitore, titolo, sezioni);
    std::vector<std::pair<QString, QString>> generi{{}};
    for (const auto& [genere, numero] : presenti) {
        const auto& [categoria, elemento] = genere;
        const QString quale = elemento.isEmpty() ? Traduci("tutti") : elemento;
        finestra.Elenco->addItem(
            Componi(Traduci("%s: %s (sezioni: %d)"), {NomeCategoria(categoria), quale, numero}));
        generi.push_back(genere);
    }
    if (finestra.exec() != QDialog::Accepted) return {};
    return generi[size_t(finestra.Elenco->currentIndex())];
}
