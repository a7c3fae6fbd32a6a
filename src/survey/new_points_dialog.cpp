#include <QtCore/QTimer>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QLabel>

#include "forms/form_dialog.h"
#include "platform/text.h"
#include "survey/new_points.h"
#include "survey/point_dialogs.h"

namespace {

// Tells what a construction has found. It stays open while the user keeps the points.
class TFinPianoQuotNuoviPunti : public FinestraDati {
 public:
    TFinPianoQuotNuoviPunti(QWidget* genitore, NuoviPunti& punti)
        : FinestraDati(genitore, Traduci(punti.Genere().Risultato), Traduci("Salva")),
          Punti(punti),
          Modo(new QComboBox(this)),
          Salvati(new QLabel(this)) {
        Riga(new QLabel(punti.Descrizione(), this));
        for (const ModoQuota modo : ModiQuota(punti.Genere()))
            Modo->addItem(Traduci(NomeModoQuota(modo)), int(modo));
        Riga(Traduci("Modalità di calcolo nuova quota:"), Modo);
        Salvati->setWordWrap(true);
        Riga(Salvati);
        for (QAbstractButton* pulsante : Pulsanti->buttons())
            if (Pulsanti->buttonRole(pulsante) == QDialogButtonBox::RejectRole)
                pulsante->setText(Traduci("Chiudi"));
        move(10, 10);  // beside what it tells of
    }

 private:
    bool Applica() override {
        const QStringList nomi = Punti.Salva(ModoQuota(Modo->currentData().toInt()));
        if (!nomi.isEmpty())
            Salvati->setText(Componi(Traduci("Salvati nell'archivio: %s"), {nomi.join(", ")}));
        return false;
    }

    NuoviPunti& Punti;
    QComboBox* const Modo;
    QLabel* const Salvati;
};

}  // namespace

void AvviaCalcoloPunti(Editor& editor, const Lavoro* lavoro, QWidget* genitore, int codice) {
    AvviaCostruzione(
        editor, lavoro ? *lavoro : Lavoro(), codice, [genitore](std::shared_ptr<NuoviPunti> punti) {
            // The click or line that gave the last value is over before the window opens.
            QTimer::singleShot(0, genitore,
                               [genitore, punti] { TFinPianoQuotNuoviPunti(genitore, *punti).exec(); });
        });
}
