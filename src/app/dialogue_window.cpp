#include "app/dialogue_window.h"

#include <QtWidgets/QApplication>
#include <QtWidgets/QMessageBox>

#include "app/startup.h"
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
    const int icona = stile & 0xF0, pulsanti = stile & 0xF;
    QMessageBox::StandardButtons standard = QMessageBox::Ok;
    if (pulsanti == OkAnnulla) standard = QMessageBox::Ok | QMessageBox::Cancel;
    if (pulsanti == SiNo) standard = QMessageBox::Yes | QMessageBox::No;
    if (pulsanti == SiNoAnnulla) standard = QMessageBox::Yes | QMessageBox::No | QMessageBox::Cancel;

    QMessageBox finestra(&Finestra);
    const char* formato = icona == IconaErrore ? TESTO("Errore %s") : TESTO("Messaggio %s");
    finestra.setWindowTitle(titolo.isEmpty() ? Componi(Traduci(formato), {TitoloProgramma()}) : titolo);
    finestra.setTextFormat(Qt::PlainText);
    finestra.setText(testo);
    finestra.setIcon(icona == IconaErrore         ? QMessageBox::Critical
                     : icona == IconaDomanda      ? QMessageBox::Question
                     : icona == IconaAvviso       ? QMessageBox::Warning
                     : icona == IconaInformazione ? QMessageBox::Information
                                                  : QMessageBox::NoIcon);
    finestra.setStandardButtons(standard);
    const bool secondo = stile & SecondoPredefinito;
    finestra.setDefaultButton(standard & QMessageBox::Yes ? secondo ? QMessageBox::No : QMessageBox::Yes
                              : secondo                   ? QMessageBox::Cancel
                                                          : QMessageBox::Ok);

    QApplication::setOverrideCursor(Qt::ArrowCursor);
    const int premuto = finestra.exec();
    QApplication::restoreOverrideCursor();
    switch (premuto) {
        case QMessageBox::Yes:
            return RispostaSi;
        case QMessageBox::No:
            return RispostaNo;
        case QMessageBox::Cancel:
            return RispostaAnnulla;
        default:
            return RispostaOk;
    }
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
