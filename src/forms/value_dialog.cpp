#include "forms/value_dialog.h"

#include "forms/form_dialog.h"
#include "platform/translate.h"

namespace {

class TFinInserisciValore : public FinestraDati {
 public:
    TFinInserisciValore(QWidget* genitore, const QString& titolo, const QString& richiesta, bool numero)
        : FinestraDati(genitore, titolo), Numero(numero) {
        Valore.setMaximumWidth(numero ? 160 : QWIDGETSIZE_MAX);
        Valore.setMinimumWidth(numero ? 120 : 260);
        Riga(richiesta, &Valore);
    }
    CampoNumero Valore;

 private:
    bool Applica() override {
        return !Numero || Valore.Valore() || Rifiuta(&Valore, Traduci("Valore non valido"));
    }
    const bool Numero;
};

}  // namespace

std::optional<QString> ChiediTesto(QWidget* genitore, const QString& titolo, const QString& richiesta,
                                   const QString& predefinito) {
    TFinInserisciValore finestra(genitore, titolo, richiesta, false);
    finestra.Valore.setText(predefinito);
    if (finestra.exec() != QDialog::Accepted) return std::nullopt;
    return finestra.Valore.text();
}

std::optional<double> ChiediValore(QWidget* genitore, const QString& titolo, const QString& richiesta,
                                   double predefinito, int decimali) {
    TFinInserisciValore finestra(genitore, titolo, richiesta, true);
    finestra.Valore.Mostra(predefinito, decimali);
    if (finestra.exec() != QDialog::Accepted) return std::nullopt;
    return finestra.Valore.Valore();
}
