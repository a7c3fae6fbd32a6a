#include "forms/file_dialog.h"

#include <QtCore/QDir>
#include <QtCore/QRegularExpression>
#include <QtGui/QFileSystemModel>
#include <QtWidgets/QFileDialog>
#include <QtWidgets/QFileIconProvider>
#include <QtWidgets/QGridLayout>
#include <QtWidgets/QHeaderView>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QToolButton>
#include <QtWidgets/QTreeView>

#include "forms/message_dialog.h"
#include "forms/value_dialog.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

// Qt leaves these in English, or in the language of the system.
class TipiFile : public QFileIconProvider {
    QString type(const QFileInfo& file) const override {
        return file.isDir() ? Traduci("Cartella") : Componi(Traduci("File %s"), {file.suffix().toUpper()});
    }
};

class TFinFile : public QFileDialog {
 public:
    TFinFile(QWidget* genitore, const QString& titolo, const QString& filtri, const QString& inizio)
        : QFileDialog(genitore, titolo, {}, filtri) {
        // The system's own dialogs can delete, whatever they are told.
        setOptions(ReadOnly | DontUseNativeDialog);
        setIconProvider(&Tipi);
        resize(800, 480);
        QHeaderView* colonne = findChild<QTreeView*>("treeView")->header();
        colonne->setSectionResizeMode(QHeaderView::ResizeToContents);
        colonne->setSectionResizeMode(0, QHeaderView::Stretch);
        const QFileInfo partenza(QDir(CartellaDisegni()), inizio);
        const QString cartella = partenza.isDir() ? partenza.filePath() : partenza.path();
        setDirectory(QFileInfo(cartella).isDir() ? cartella : CartellaDisegni());
        if (!partenza.isDir()) selectFile(partenza.fileName());
    }

    // Before Qt looks whether the file is there: the one that would go, however it is spelled. Only as far as
    // it was typed, since the next try may be in another folder.
    void accept() override {
        auto* nome = findChild<QLineEdit*>("fileNameEdit");
        const QString scritto = nome->text().trimmed();
        if (acceptMode() == AcceptSave && !scritto.isEmpty() && !QFileInfo(directory(), scritto).isDir()) {
            const QString intero = NomeConFine(scritto, selectedNameFilter());
            const QString vero = PercorsoReale(directory().filePath(intero));
            nome->setText(QDir::isAbsolutePath(intero) ? vero : directory().relativeFilePath(vero));
        }
        QFileDialog::accept();
    }

    // Qt would make the folder first and let it be renamed then.
    void PermettiNuovaCartella() {
        auto* pulsante = findChild<QToolButton*>("newFolderButton");
        auto* voce = findChild<QAction*>("qt_new_folder_action");
        disconnect(pulsante, &QToolButton::clicked, nullptr, nullptr);
        disconnect(voce, &QAction::triggered, nullptr, nullptr);
        const auto permetti = [=] { pulsante->setEnabled(true), voce->setEnabled(true); };
        connect(findChild<QFileSystemModel*>(), &QFileSystemModel::rootPathChanged, this, permetti);
        permetti();
        connect(pulsante, &QToolButton::clicked, this, &TFinFile::NuovaCartella);
        connect(voce, &QAction::triggered, this, &TFinFile::NuovaCartella);
    }

    QString Scegli() { return exec() == Accepted ? selectedFiles().value(0) : QString(); }

 private:
    void NuovaCartella() {
        const QString nome =
            ChiediTesto(this, Traduci("Nuova cartella"), Traduci("Nome")).value_or("").trimmed();
        if (nome.isEmpty()) return;
        if (directory().mkpath(nome))
            setDirectory(directory().filePath(nome));
        else
            MostraMessaggio(this, Componi(Traduci("Impossibile creare la cartella %s"), {nome}), IconaErrore);
    }

    TipiFile Tipi;
};

}  // namespace

QString NomeConFine(const QString& nome, const QString& filtro) {
    static const QRegularExpression diTipo("\\*\\.(\\w+)"), qualsiasi("^(?=.*[a-z])\\w+$");
    QStringList ammesse;
    for (const auto& trovata : diTipo.globalMatch(filtro)) ammesse += trovata.captured(1);
    if (ammesse.isEmpty()) return nome;
    const QString propria = ammesse[0];
    if (ammesse.contains("dxf", Qt::CaseInsensitive)) ammesse += {"rif", "sav"};
    const QString fine = QFileInfo(nome).suffix().toLower();
    const bool diTesto = QStringList{"txt", "asc"}.contains(propria, Qt::CaseInsensitive);
    const bool sua = ammesse.contains(fine, Qt::CaseInsensitive) || (diTesto && fine.contains(qualsiasi));
    return sua ? nome : nome + '.' + propria;
}

QString ScegliFileDaAprire(QWidget* genitore, const QString& titolo, const QString& filtri,
                           const QString& inizio, const AnteprimaFile& anteprima) {
    TFinFile finestra(genitore, titolo, filtri, inizio);
    finestra.setFileMode(QFileDialog::ExistingFile);
    if (anteprima.Vista) {
        auto* griglia = static_cast<QGridLayout*>(finestra.layout());
        griglia->addWidget(anteprima.Vista, 1, griglia->columnCount());
        finestra.resize(finestra.width() + anteprima.Vista->sizeHint().width(), finestra.height());
        QObject::connect(&finestra, &QFileDialog::currentChanged, anteprima.Vista, anteprima.Mostra);
    }
    return finestra.Scegli();
}

QString ScegliFileDaSalvare(QWidget* genitore, const QString& titolo, const QString& filtri,
                            const QString& inizio, SeEsiste seEsiste) {
    TFinFile finestra(genitore, titolo, filtri, inizio);
    finestra.setAcceptMode(QFileDialog::AcceptSave);
    finestra.setOption(QFileDialog::DontConfirmOverwrite, seEsiste == SeEsiste::NonChiedere);
    finestra.PermettiNuovaCartella();
    return finestra.Scegli();
}

QString ScegliCartella(QWidget* genitore, const QString& titolo, const QString& inizio) {
    TFinFile finestra(genitore, titolo, {}, inizio);
    finestra.setFileMode(QFileDialog::Directory);
    finestra.setOption(QFileDialog::ShowDirsOnly);
    finestra.PermettiNuovaCartella();
    return finestra.Scegli();
}
