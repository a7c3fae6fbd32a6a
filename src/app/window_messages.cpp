#include "app/window_messages.h"

#include <QtWidgets/QApplication>

#include "app/startup.h"
#include "forms/message_dialog.h"
#include "platform/text.h"
#include "platform/translate.h"

VoceFinestra::VoceFinestra(QWidget& finestra)
    : Messaggi(new QListWidget(&finestra)), Barra(new QProgressBar(&finestra)), Finestra(finestra) {
    Messaggi->setAccessibleName("Messaggio");
    Messaggi->setFocusPolicy(Qt::NoFocus);
    Messaggi->setSelectionMode(QAbstractItemView::NoSelection);
    Barra->setAccessibleName(Traduci("Avanzamento"));
    Barra->hide();
}

Risposta VoceFinestra::Messaggio(const QString& testo, int stile, const QString& titolo) {
    const char* formato = (stile & 0xF0) == IconaErrore ? TESTO("Errore %s") : TESTO("Messaggio %s");
    // Over the window where the user works, perhaps a dialog, which gets the keyboard back.
    QWidget* attiva = QApplication::activeWindow();
    return MostraMessaggio(attiva ? attiva : &Finestra, testo, stile,
                           titolo.isEmpty() ? Componi(Traduci(formato), {TitoloProgramma()}) : titolo);
}

void VoceFinestra::ScriviMessaggio(const QString& testo) {
    Messaggi->addItem(testo);
    MostraUltimo();
}

void VoceFinestra::AccodaMessaggio(const QString& testo) {
    QListWidgetItem* ultima = Messaggi->item(Messaggi->count() - 1);
    if (!ultima) return ScriviMessaggio(testo);
    ultima->setText(ultima->text().trimmed() + ' ' + testo.trimmed());
    MostraUltimo();
}

// At once, since a long operation may follow.
void VoceFinestra::MostraUltimo() {
    Messaggi->scrollToBottom();
    Messaggi->viewport()->repaint();
}

// The event loop turns now and then, so that the system never takes the program for dead.
void VoceFinestra::Avanzamento(qint64 valore, qint64 massimo) {
    constexpr int Attesa = 200, Intervallo = 50;  // ms: a short operation shows no bar
    if (valore < 0) {
        if (!Occupata()) return;
        Inizio.invalidate();
        if (Barra->isHidden()) return;
        Barra->hide();
        if (Area) Area->setUpdatesEnabled(true);
        QApplication::restoreOverrideCursor();
        return;
    }
    if (!Occupata()) {
        Inizio.start();
        UltimoPasso.start();
    }
    if (UltimoPasso.elapsed() < Intervallo || Inizio.elapsed() < Attesa) return;
    UltimoPasso.start();
    if (Barra->isHidden()) {
        QApplication::setOverrideCursor(Qt::WaitCursor);
        if (Area) Area->setUpdatesEnabled(false);
        Barra->show();
    }
    Barra->setRange(0, 1000);
    Barra->setValue(massimo > 0 ? int(std::min(valore, massimo) * 1000 / massimo) : 0);
    QApplication::processEvents(QEventLoop::ExcludeUserInputEvents);
}
