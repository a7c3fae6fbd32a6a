#include "forms/find_dialog.h"

#include <QtWidgets/QCheckBox>

#include "forms/form_dialog.h"
#include "platform/translate.h"

namespace {

class FinestraTrova : public FinestraDati {
 public:
    FinestraTrova(QWidget* genitore, RichiestaTrova& richiesta, bool sostituisci)
        : FinestraDati(genitore, sostituisci ? Traduci("Sostituisci") : Traduci("Trova")),
          Richiesta(richiesta) {
        Testo.setText(richiesta.Testo);
        Riga(Traduci("Testo da trovare:"), &Testo);
        Sostituto.setText(richiesta.Sostituto);
        if (sostituisci) Riga(Traduci("Sostituire con:"), &Sostituto);
        Maiuscole.setText(Traduci("Distingui maiuscole e minuscole"));
        Maiuscole.setChecked(richiesta.Maiuscole);
        Riga(&Maiuscole);
        ParolaIntera.setText(Traduci("Solo parole intere"));
        ParolaIntera.setChecked(richiesta.ParolaIntera);
        Riga(&ParolaIntera);
        Tutti.setText(Traduci("Sostituisci tutti"));
        if (sostituisci) Riga(&Tutti);
    }

 private:
    bool Applica() override {
        if (Testo.text().isEmpty()) return Rifiuta(&Testo, Traduci("Scrivere il testo da trovare"));
        Richiesta = {Testo.text(), Sostituto.text(), Maiuscole.isChecked(), ParolaIntera.isChecked(),
                     Tutti.isChecked()};
        return true;
    }

    RichiestaTrova& Richiesta;
    QLineEdit Testo, Sostituto;
    QCheckBox Maiuscole, ParolaIntera, Tutti;
};

}  // namespace

bool ChiediTrova(QWidget* genitore, RichiestaTrova& richiesta, bool sostituisci) {
    return FinestraTrova(genitore, richiesta, sostituisci).exec() == QDialog::Accepted;
}
