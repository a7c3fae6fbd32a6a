#include <QtPrintSupport/QPrintDialog>
#include <QtPrintSupport/QPrinter>
#include <QtWidgets/QPlainTextEdit>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QRadioButton>
#include <QtWidgets/QVBoxLayout>

#include "installer/installer_window.h"
#include "platform/translate.h"

namespace {

class TFinLicenza : public PaginaInstallatore {
 public:
    TFinLicenza() {
        auto* righe = new QVBoxLayout(this);
        auto* scelte = new QHBoxLayout;
        auto* risposte = new QVBoxLayout;
        MemoLicenza->setReadOnly(true);
        righe->addWidget(MemoLicenza);
        righe->addLayout(scelte);
        scelte->addLayout(risposte);
        scelte->addStretch();
        scelte->addWidget(Btn_Stampa, 0, Qt::AlignTop);
        risposte->addWidget(RB_Accetto);
        risposte->addWidget(RB_NonAccetto);
        connect(RB_Accetto, &QRadioButton::toggled, this, &QWizardPage::completeChanged);
        connect(Btn_Stampa, &QPushButton::clicked, this, [this] {
            QPrinter stampante;
            if (QPrintDialog(&stampante, this).exec()) MemoLicenza->print(&stampante);
        });
    }

 private:
    void initializePage() override {
        setTitle(Frase("StrUserLicenseAgreement"));
        RB_Accetto->setText(Frase("StrAcceptLicenseAgreement"));
        RB_NonAccetto->setText(Frase("StrDoNotAcceptLicenseAgreement"));
        Btn_Stampa->setText(Frase("StrPrint"));
        Pulsanti("StrCancel", "StrNext");
        MemoLicenza->setAccessibleName(title());
        MemoLicenza->setPlainText(
            Traduci("Con l'installazione l'utente accetta quanto segue.\n\n"
                    "1. Uso. Il programma può essere installato e usato per progettare, disegnare, calcolare "
                    "e stampare, per sé e per i propri clienti.\n\n"
                    "2. Dati. Lavori, disegni e archivi appartengono a chi li crea e restano sul suo "
                    "computer, finché non è lui a mandarli ad altri.\n\n"
                    "3. Responsabilità. Il programma aiuta il progettista e non lo sostituisce. Prima di "
                    "usare un risultato in cantiere o in un atto, il progettista lo verifica.\n\n"
                    "4. Garanzia. Il programma è fornito così com'è, senza garanzie oltre a quelle che la "
                    "legge prevede. Conservare copie dei lavori spetta all'utente.\n\n"
                    "5. Fine. L'utente può smettere in ogni momento cancellando il programma. I suoi lavori "
                    "restano suoi: della cartella del programma mette prima da parte le cartelle \"Dati\" e "
                    "\"Disegni\", e i file \"Section.Ini\" e \"Curbs.Ini\" con gli elementi fatti per tutti "
                    "i lavori."));
    }
    bool isComplete() const override { return RB_Accetto->isChecked(); }

    QPlainTextEdit* const MemoLicenza = new QPlainTextEdit;
    QRadioButton* const RB_Accetto = new QRadioButton;
    QRadioButton* const RB_NonAccetto = new QRadioButton;
    QPushButton* const Btn_Stampa = new QPushButton;
};

}  // namespace

QWizardPage* CreaLicenza() {
    return new TFinLicenza;
}
