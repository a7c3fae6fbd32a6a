#include <QtCore/QTimer>
#include <QtWidgets/QApplication>
#include <QtWidgets/QFormLayout>
#include <QtWidgets/QLabel>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QPlainTextEdit>
#include <QtWidgets/QProgressBar>
#include <QtWidgets/QPushButton>

#include "installer/installer_window.h"
#include "platform/translate.h"

namespace {

// What an update asks before it replaces files that the user may have made his own.
class TFinSovrascrivi : public PaginaInstallatore {
 public:
    TFinSovrascrivi() {
        auto* righe = new QVBoxLayout(this);
        auto* scelte = new QHBoxLayout;
        LB_Descr->setWordWrap(true);
        righe->addWidget(LB_Descr);
        righe->addWidget(LV_Domande);
        righe->addLayout(scelte);
        const auto pulsante = [&](QPushButton* nuovo,
                                  const std::function<bool(const FileDaInstallare&)>& scelto) {
            scelte->addWidget(nuovo);
            connect(nuovo, &QPushButton::clicked, this, [this, scelto] { Spunta(scelto); });
        };
        pulsante(LB_SelDefault, &FileDaInstallare::Predefinita);
        pulsante(LB_SelTutto, [](const FileDaInstallare&) { return true; });
        pulsante(LB_DeSelTutto, [](const FileDaInstallare&) { return false; });
        scelte->addStretch();
    }

 private:
    void initializePage() override {
        setTitle(Frase("StrNotice"));
        LB_Descr->setText(Frase("StrSelectOperationsToBePerformedFromListBelow") + '.');
        LB_SelDefault->setText(Frase("StrDefaultSelect"));
        LB_SelTutto->setText(Frase("StrSelectAll"));
        LB_DeSelTutto->setText(Frase("StrDeselectAll"));
        LV_Domande->setAccessibleName(title());
        Pulsanti("StrBack", "StrNext");
        LV_Domande->clear();
        for (const FileDaInstallare* f : Domande(Finestra().Lista))
            LV_Domande->addItem(Finestra().Testi.TestoLista(f->Domanda));
        Spunta(&FileDaInstallare::Predefinita);
    }

    void Spunta(const std::function<bool(const FileDaInstallare&)>& scelto) {
        int riga = 0;
        for (const FileDaInstallare* f : Domande(Finestra().Lista))
            LV_Domande->item(riga++)->setCheckState(scelto(*f) ? Qt::Checked : Qt::Unchecked);
    }

    bool validatePage() override {
        int riga = 0;
        for (FileDaInstallare* f : Domande(Finestra().Lista))
            f->Scelta = LV_Domande->item(riga++)->checkState() == Qt::Checked;
        return true;
    }

    QLabel* const LB_Descr = new QLabel;
    QListWidget* const LV_Domande = new QListWidget;
    QPushButton* const LB_SelDefault = new QPushButton;
    QPushButton* const LB_SelTutto = new QPushButton;
    QPushButton* const LB_DeSelTutto = new QPushButton;
};

class TFinInstallazione : public PaginaInstallatore {
 public:
    TFinInstallazione() {
        auto* righe = new QVBoxLayout(this);
        auto* file = new QFormLayout;
        LB_Descr->setWordWrap(true);
        Resoconto->setReadOnly(true);
        Resoconto->hide();
        righe->addWidget(LB_Descr);
        righe->addWidget(PB_Progresso);
        righe->addLayout(file);
        file->addRow(LB_Nome, LB_NomeFile);
        file->addRow(LB_Tipo, LB_TipoFile);
        righe->addWidget(Resoconto, 1);
        righe->addStretch();
    }

 private:
    void initializePage() override {
        setTitle(Finestra().windowTitle());
        LB_Descr->setText(Frase("StrProgramIsBeingInstalled") + '.');
        LB_Nome->setText(Frase("StrCopyFile") + ':');
        LB_Tipo->setText(Frase("StrFilesType") + ':');
        Resoconto->setAccessibleName(title());
        setButtonText(QWizard::FinishButton, Frase("StrClose"));
        QTimer::singleShot(0, this, [this] { Esegui(); });
    }

    void Esegui() {
        QApplication::setOverrideCursor(Qt::WaitCursor);
        const EsitoInstallazione esito =
            Installa(Finestra().Scelta, Finestra().Lista, [this](const FileDaInstallare& f, int percento) {
                PB_Progresso->setValue(percento);
                LB_NomeFile->setText(f.Destinazione.section('/', -1));
                LB_TipoFile->setText(Finestra().Testi.TestoLista(f.Tipo));
                QApplication::processEvents(QEventLoop::ExcludeUserInputEvents);
            });
        QApplication::restoreOverrideCursor();

        QFont grande = font();
        grande.setPointSizeF(grande.pointSizeF() * 1.5);
        grande.setBold(true);
        LB_Descr->setFont(grande);
        LB_Descr->setText(esito.Completa() ? Frase("StrCompleteInstallation") + '!'
                                           : Traduci("Installazione non completata"));
        if (esito.Completa()) PB_Progresso->setValue(100);
        for (QWidget* riga : {LB_Nome, LB_NomeFile, LB_Tipo, LB_TipoFile}) riga->hide();

        QStringList righe;
        const auto elenca = [&](const QString& titolo, const QStringList& voci) {
            if (!voci.isEmpty()) righe += titolo + "\n  " + voci.join("\n  ") + '\n';
        };
        if (esito.Impedimento != Ostacolo::Nessuno) righe += Spiegazione(esito.Impedimento) + '\n';
        elenca(Traduci("File non installati:"), esito.Falliti);
        if (esito.Annullata) righe += Traduci("Tutti i file sono rimasti com'erano.") + '\n';
        elenca(Traduci("File precedenti, conservati con un altro nome:"), esito.Salvati);
        if (!esito.ArchivioSpostato.isEmpty())
            elenca(Traduci("L'archivio dei lavori precedente ora si trova qui:"), {esito.ArchivioSpostato});
        Resoconto->setPlainText(righe.join('\n'));
        Resoconto->setVisible(!righe.isEmpty());
        Finito = true;
        Q_EMIT completeChanged();
    }

    bool isComplete() const override { return Finito; }

    bool Finito = false;
    QLabel* const LB_Descr = new QLabel;
    QProgressBar* const PB_Progresso = new QProgressBar;
    QLabel* const LB_Nome = new QLabel;
    QLabel* const LB_NomeFile = new QLabel("...");
    QLabel* const LB_Tipo = new QLabel;
    QLabel* const LB_TipoFile = new QLabel("...");
    QPlainTextEdit* const Resoconto = new QPlainTextEdit;
};

}  // namespace

QWizardPage* CreaDomande() {
    return new TFinSovrascrivi;
}

QWizardPage* CreaCopia() {
    return new TFinInstallazione;
}
