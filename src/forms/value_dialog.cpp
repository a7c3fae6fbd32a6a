#include "forms/value_dialog.h"

#include <QtWidgets/QComboBox>

#include "forms/form_dialog.h"
#include "platform/translate.h"

namespace {

class TFinInserisciValore : public FinestraDati {
 public:
    TFinInserisciValore(QWidget* genitore, const QString& titolo, const QString& richiesta, bool numero,
                        const QStringList& proposte = {})
        : FinestraDati(genitore, titolo),
          Numero(numero ? new CampoNumero : nullptr),
          Valore(numero ? Numero : new QLineEdit) {
        Valore->setMinimumWidth(numero ? 120 : 260);
        constexpr int PulsantiDelTitolo = 160;
        setMinimumWidth(fontMetrics().horizontalAdvance(titolo) + PulsantiDelTitolo);
        if (proposte.isEmpty()) {
            Riga(richiesta, Valore);
            return;
        }
        auto* elenco = new QComboBox;
        RendiLibero(*elenco, Valore);
        elenco->addItems(proposte);
        Riga(richiesta, elenco);
    }
    CampoNumero* const Numero;  // null when it asks for a text
    QLineEdit* const Valore;

 private:
    bool Applica() override {
        return !Numero || Numero->Valore() || Rifiuta(Valore, Traduci("Valore non valido"));
    }
};

}  // namespace

std::optional<QString> ChiediTesto(QWidget* genitore, const QString& titolo, const QString& richiesta,
                                   const QString& predefinito, const QStringList& proposte) {
    TFinInserisciValore finestra(genitore, titolo, richiesta, false, proposte);
    finestra.Valore->setText(predefinito);
    if (finestra.exec() != QDialog::Accepted) return std::nullopt;
    return finestra.Valore->text();
}

std::optional<double> ChiediValore(QWidget* genitore, const QString& titolo, const QString& richiesta,
                                   double predefinito, int decimali) {
    TFinInserisciValore finestra(genitore, titolo, richiesta, true);
    finestra.Numero->Mostra(predefinito, decimali);
    if (finestra.exec() != QDialog::Accepted) return std::nullopt;
    return finestra.Numero->Valore();
}
