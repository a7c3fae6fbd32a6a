#include "output/reports/text_window.h"

#include <QtCore/QTimer>
#include <QtGui/QScreen>
#include <QtGui/QShortcut>
#include <QtWidgets/QDialog>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QPlainTextEdit>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QScrollBar>
#include <QtWidgets/QVBoxLayout>

#include "forms/file_dialog.h"
#include "forms/message_dialog.h"
#include "forms/text_editor_window.h"
#include "output/reports/print_dialog.h"
#include "platform/code_page.h"
#include "platform/safe_file.h"
#include "platform/translate.h"

namespace {

class TFinestraDiTesto : public QDialog {
 public:
    TFinestraDiTesto(QWidget* genitore, const QString& titolo, const QStringList& righe) : QDialog(genitore) {
        setWindowTitle(titolo);
        Testo = new QPlainTextEdit(righe.join('\n'));
        Testo->setReadOnly(true);
        Testo->setLineWrapMode(QPlainTextEdit::NoWrap);
        Testo->setFont(CarattereFisso());
        Testo->setAccessibleName(Traduci("Testo"));
        qsizetype caratteri = 0;
        for (const QString& riga : righe) caratteri = std::max(caratteri, riga.size());
        const int larghezza =
            Testo->fontMetrics().horizontalAdvance(QString(caratteri, '0')) + 60;  // edges and scroll bar
        resize(std::clamp(larghezza, 720, std::max(720, screen()->availableSize().width() * 9 / 10)), 420);

        auto* pulsanti = new QDialogButtonBox;
        const auto pulsante = [&](const char* testo, auto azione) {
            connect(pulsanti->addButton(Traduci(testo), QDialogButtonBox::ActionRole), &QPushButton::clicked,
                    this, azione);
        };
        pulsante(TESTO("Stampa..."), [this] { Stampa(); });
        pulsante(TESTO("Salva..."), [this] { Salva(); });
        pulsante(TESTO("Edita"), [this] {
            if (const QString file = Salva(); !file.isEmpty()) EditaFile(this, file);
        });
        auto* ok = pulsanti->addButton(Traduci("Ok"), QDialogButtonBox::AcceptRole);
        connect(ok, &QPushButton::clicked, this, &QDialog::accept);

        auto* colonna = new QVBoxLayout(this);
        colonna->addWidget(Testo);
        colonna->addWidget(pulsanti);
        ok->setDefault(true);  // heard by the window only once the button stands in it

        const auto tasto = [&](QKeySequence::StandardKey quale, auto azione) {
            connect(new QShortcut(quale, this), &QShortcut::activated, this, azione);
        };
        tasto(QKeySequence::MoveToStartOfDocument, [this] { Testo->verticalScrollBar()->setValue(0); });
        tasto(QKeySequence::MoveToEndOfDocument, [this] { VaiAllaFine(); });
    }

    void VaiAllaFine() {
        QScrollBar& barra = *Testo->verticalScrollBar();  // counts lines
        barra.setValue(Riga < 0 ? barra.maximum() : std::min(barra.maximum(), Riga));
    }

    int Riga = -1;
    const Listato* Elenco = nullptr;

 private:
    QPlainTextEdit* Testo;

    // The name of the written file; empty when nothing was written.
    QString Salva() {
        const QString file = ScegliFileDaSalvare(
            this, Traduci("Salva file..."),
            Traduci("File di testo") + " (*.txt *.TXT);;" + Traduci("Tutti i file") + " (*)", "Vardo.Txt");
        if (file.isEmpty()) return {};
        QString contenuto = Testo->toPlainText();
        if (!contenuto.isEmpty()) contenuto = contenuto.replace("\n", "\r\n") + "\r\n";
        QString errore;
        if (ScriviFile(file, InWindows1252(contenuto), &errore)) return file;
        MostraMessaggio(this, errore, IconaErrore);
        return {};
    }

    void Stampa() {
        if (Elenco) return StampaListato(this, *Elenco);
        Listato elenco(Testo->toPlainText().split('\n'));
        elenco.Nome = windowTitle();
        StampaListato(this, elenco);
    }
};

}  // namespace

void MostraTesto(QWidget* genitore, const QString& titolo, const QStringList& righe, OpzioniTesto opzioni) {
    TFinestraDiTesto finestra(genitore, titolo, righe);
    finestra.Riga = opzioni.Riga, finestra.Elenco = opzioni.Elenco;
    if (opzioni.AllaFine || opzioni.Riga >= 0)
        QTimer::singleShot(0, &finestra, [&finestra] { finestra.VaiAllaFine(); });  // once it has its size
    if (opzioni.Massimizzata) finestra.setWindowState(Qt::WindowMaximized);
    finestra.exec();
}
