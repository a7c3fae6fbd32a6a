#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtWidgets/QDialog>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QSplitter>
#include <QtWidgets/QTextBrowser>
#include <QtWidgets/QVBoxLayout>

#include "app/help_dialogs.h"
#include "cad/editor/editor.h"
#include "platform/paths.h"

// The quick guide: a page per task, as the files guida/*.html in the order of their names; the title of a
// page is its entry in the list. Each dictionary names the folder of its language.

void MostraGuidaRapida(Editor&, QWidget* genitore) {
    // It stays open beside the work that it explains.
    const QString nome = "Guida";
    if (auto* aperta = genitore->findChild<QDialog*>(nome)) {
        aperta->raise();
        aperta->activateWindow();
        return;
    }
    QDialog& finestra = *new QDialog(genitore);
    finestra.setObjectName(nome);
    finestra.setAttribute(Qt::WA_DeleteOnClose);
    finestra.setWindowTitle(Traduci("Guida Rapida"));
    finestra.setWindowFlag(Qt::WindowMaximizeButtonHint);
    finestra.resize(980, 640);

    auto* indice = new QListWidget;
    indice->setAccessibleName(Traduci("Argomenti"));
    auto* pagina = new QTextBrowser;
    pagina->setAccessibleName(Traduci("Pagina"));
    pagina->document()->setDocumentMargin(18);
    const QDir cartella(PercorsoReale(CartellaProgramma() + Traduci("guida")));
    for (const QString& file : cartella.entryList({"*.html"}, QDir::Files, QDir::Name)) {
        QTextDocument documento;
        QFile contenuto(cartella.filePath(file));
        if (!contenuto.open(QIODevice::ReadOnly)) continue;
        documento.setHtml(QString::fromUtf8(contenuto.readAll()));
        auto* voce = new QListWidgetItem(documento.metaInformation(QTextDocument::DocumentTitle), indice);
        voce->setData(Qt::UserRole, QUrl::fromLocalFile(contenuto.fileName()));
    }
    QObject::connect(indice, &QListWidget::currentItemChanged, pagina, [pagina](QListWidgetItem* voce) {
        pagina->setSource(voce->data(Qt::UserRole).toUrl());
    });
    indice->setCurrentRow(0);

    auto* divisione = new QSplitter;
    divisione->addWidget(indice);
    divisione->addWidget(pagina);
    divisione->setSizes({220, 760});
    auto* pulsanti = new QDialogButtonBox;
    QObject::connect(pulsanti->addButton(Traduci("Ok"), QDialogButtonBox::AcceptRole), &QPushButton::clicked,
                     &finestra, &QDialog::accept);
    auto* colonna = new QVBoxLayout(&finestra);
    colonna->addWidget(divisione, 1);
    colonna->addWidget(pulsanti);
    finestra.show();
}
