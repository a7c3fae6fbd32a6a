#include "app/window_messages.h"

#include <QtWidgets/QApplication>
#include <QtWidgets/QStyledItemDelegate>

#include "forms/message_dialog.h"
#include "platform/program_folders.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

// All lines are as wide as the widest one so far, so that the list measures none but the last.
class RigheUguali : public QStyledItemDelegate {
 public:
    using QStyledItemDelegate::QStyledItemDelegate;

    QSize sizeHint(const QStyleOptionViewItem& opzioni, const QModelIndex& riga) const override {
        return PiuLarga = QStyledItemDelegate::sizeHint(opzioni, riga).expandedTo(PiuLarga);
    }

 private:
    mutable QSize PiuLarga;
};

}  // namespace

VoceFinestra::VoceFinestra(QWidget& finestra)
    : Messaggi(new QListWidget(&finestra)), Barra(new QProgressBar(&finestra)), Finestra(finestra) {
    Messaggi->setAccessibleName("Messaggio");
    Messaggi->setFocusPolicy(Qt::NoFocus);
    Messaggi->setSelectionMode(QAbstractItemView::NoSelection);
    Messaggi->setUniformItemSizes(true);
    Messaggi->setItemDelegate(new RigheUguali(Messaggi));
    Barra->setAccessibleName(Traduci("Avanzamento"));
    Barra->hide();
}

Risposta VoceFinestra::Messaggio(const QString& testo, int stile, const QString& titolo) {
    const char* formato = (stile & 0xF0) == IconaErrore ? TESTO("Errore %s") : TESTO("Messaggio %s");
    Chiudi();
    // Over the window where the user works, perhaps a dialog, which gets the keyboard back.
    QWidget* attiva = QApplication::activeModalWidget();
    if (!attiva) attiva = QApplication::activeWindow();
    if (!attiva || !attiva->parentWidget()) attiva = &Finestra;  // not over the guide
    return MostraMessaggio(attiva, testo, stile,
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
    Messaggi->doItemsLayout();  // it has become wider
    MostraUltimo();
}

// At once, since a long operation may follow.
void VoceFinestra::MostraUltimo() {
    Messaggi->scrollToBottom();
    Messaggi->viewport()->repaint();
}

// The event loop turns now and then, so that the system never takes the program for dead.
void VoceFinestra::Avanza(qint64 valore, qint64 massimo, bool annullabile) {
    constexpr int Ritardo = 200, Intervallo = 50, Passi = 1000;  // ms: a short operation shows no progress
    if (valore < 0) return Chiudi();
    if (!Occupata()) {
        Inizio.start();
        UltimoPasso.start();
    }
    if (UltimoPasso.elapsed() < Intervallo || Inizio.elapsed() < Ritardo) return;
    UltimoPasso.start();
    if (Barra->isHidden() && !Attesa) Apri(annullabile);
    const int passo = massimo > 0 ? int(std::min(valore, massimo) * Passi / massimo) : 0;
    if (Attesa) {
        Attesa->setValue(passo);
        QApplication::processEvents();  // it lets input through to none but itself
    } else {
        Barra->setRange(0, Passi);
        Barra->setValue(passo);
        QApplication::processEvents(QEventLoop::ExcludeUserInputEvents);
    }
}

bool VoceFinestra::Prosegui(qint64 valore, qint64 massimo) {
    Avanza(valore, massimo, true);
    if (!Attesa || !Attesa->wasCanceled()) return true;
    Chiudi();
    return false;
}

void VoceFinestra::Apri(bool annullabile) {
    QApplication::setOverrideCursor(Qt::WaitCursor);
    if (Area) Area->setUpdatesEnabled(false);
    QWidget* modale = QApplication::activeModalWidget();
    if (!annullabile && !modale) return Barra->show();
    Attesa = std::make_unique<QProgressDialog>(Traduci("Operazione in corso ..."),
                                               annullabile ? Traduci("Annulla") : QString(), 0, 1000,
                                               modale ? modale : &Finestra);
    Attesa->setWindowTitle(TitoloProgramma());
    Attesa->setWindowModality(Qt::ApplicationModal);
    Attesa->setAutoReset(false);
    Attesa->setAutoClose(false);
    Attesa->setMinimumDuration(0);
    Attesa->show();
}

void VoceFinestra::Chiudi() {
    Inizio.invalidate();
    if (Barra->isHidden() && !Attesa) return;
    Barra->hide();
    Attesa.reset();
    if (Area) Area->setUpdatesEnabled(true);
    QApplication::restoreOverrideCursor();
}
