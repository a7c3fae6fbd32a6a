#include <QtWidgets/QMenu>
#include <QtWidgets/QProgressDialog>

#include "app/main_window.h"
#include "forms/message_dialog.h"
#include "platform/online_update.h"
#include "platform/paths.h"
#include "platform/processes.h"
#include "platform/program_folders.h"
#include "platform/text.h"

void TFinPrincipale::ElencaAggiornamento(QMenu& menu) {
    menu.addAction(Traduci("Aggiornamento on line ..."), this, &TFinPrincipale::AvviaAggiornamentoOnLine)
        ->setVisible(FonteAggiornamenti::Impostata().has_value());
}

void TFinPrincipale::AvviaAggiornamentoOnLine() {
    const std::optional<FonteAggiornamenti> fonte = FonteAggiornamenti::Impostata();
    if (!fonte) return;
    const QString titolo = Traduci("Aggiornamento Vardoupgrade");
    Aggiornamento nuovo;
    {
        QProgressDialog attesa(Traduci("Attendere qualche minuto per l'aggiornamento di Vardoupgrade ..."),
                               Traduci("Annulla"), 0, 0, this);
        attesa.setWindowTitle(titolo);
        attesa.setWindowModality(Qt::ApplicationModal);
        attesa.setAutoReset(false);
        attesa.setMinimumWidth(attesa.fontMetrics().averageCharWidth() * 80);
        attesa.show();
        nuovo = ScaricaAggiornamento(*fonte, NumeroBuild, [&](qint64 ricevuti, qint64 totali) {
            if (totali) {
                const int percento = int(ricevuti * 100 / totali);
                attesa.setLabelText(
                    Componi(Traduci("Ricevuti %s bytes su %s. Stato aggiornamento (%s%%)"),
                            {QString::number(ricevuti), QString::number(totali), QString::number(percento)}));
                attesa.setMaximum(100);
                attesa.setValue(percento);
            }
            return !attesa.wasCanceled();
        });
        if (attesa.wasCanceled()) return;
    }
    if (!nuovo.Errore.isEmpty()) {
        MostraMessaggio(this, nuovo.Errore, IconaAvviso, titolo);
    } else if (nuovo.Installatore.isEmpty()) {
        MostraMessaggio(this, Traduci("Il programma è già aggiornato."), IconaInformazione, titolo);
    } else if (close()) {
        nuovo.Cartella->setAutoRemove(false);
        AvviaProgramma({nuovo.Installatore, OpzioneAggiorna, CartellaProgramma()});
    }
}
