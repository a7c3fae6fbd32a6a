#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtGui/QAbstractTextDocumentLayout>
#include <QtGui/QPainter>
#include <QtGui/QScreen>
#include <QtGui/QWindow>
#include <QtWidgets/QApplication>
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

namespace {

// At the right edge, below the menus that it names.
void MettiAccanto(QWidget& finestra, const QWidget& lavoro) {
    const QRect schermo = lavoro.screen()->availableGeometry();
    const int alto = lavoro.mapToGlobal(QPoint()).y() + lavoro.fontMetrics().height() * 6;
    const QSize misura = QSize(980, 640).boundedTo({schermo.width() * 11 / 20, schermo.bottom() - alto - 40});
    finestra.resize(misura);
    finestra.move(schermo.right() - misura.width() - 8, alto);
}

// Its pictures are never wider than their page.
class Immagini : public QObject, public QTextObjectInterface {
 public:
    using QObject::QObject;

 private:
    // By which the page finds the functions below.
    void* qt_metacast(const char* nome) override {
        const bool disegna = qstrcmp(nome, qobject_interface_iid<QTextObjectInterface*>()) == 0;
        return disegna ? static_cast<QTextObjectInterface*>(this) : QObject::qt_metacast(nome);
    }
    static QPixmap Immagine(QTextDocument* pagina, const QTextFormat& formato) {
        const QUrl file(formato.toImageFormat().name());
        return pagina->resource(QTextDocument::ImageResource, file).value<QPixmap>();
    }
    QSizeF intrinsicSize(QTextDocument* pagina, int, const QTextFormat& formato) override {
        const QSizeF misura = Immagine(pagina, formato).size();
        const double spazio = pagina->textWidth() - 2 * pagina->documentMargin();
        return misura.width() > spazio ? misura * (spazio / misura.width()) : misura;
    }
    void drawObject(QPainter* penna, const QRectF& dove, QTextDocument* pagina, int,
                    const QTextFormat& formato) override {
        penna->setRenderHint(QPainter::SmoothPixmapTransform);
        penna->drawPixmap(dove, Immagine(pagina, formato), {});
    }
};

const QString Nome = "Guida";

QWidget* Aperta() {
    for (QWidget* finestra : QApplication::topLevelWidgets())
        if (finestra->objectName() == Nome && finestra->isVisible()) return finestra;
    return nullptr;
}

}  // namespace

// A dialog locks all windows but its own ones: so the guide becomes one of these. What lies in front of what
// stays as it is.
void LasciaLiberaGuida(const QWidget* modale) {
    if (const QWidget* guida = Aperta())
        guida->windowHandle()->setTransientParent(modale ? modale->windowHandle() : nullptr);
}

// A window of its own beside the work that it explains.
void MostraGuidaRapida(Editor&, QWidget* genitore) {
    if (QWidget* aperta = Aperta()) {
        aperta->setWindowState(aperta->windowState() & ~Qt::WindowMinimized);
        aperta->raise();
        aperta->activateWindow();
        return;
    }
    QDialog& finestra = *new QDialog(nullptr, Qt::Window);
    finestra.setObjectName(Nome);
    finestra.setAttribute(Qt::WA_DeleteOnClose);
    finestra.setAttribute(Qt::WA_QuitOnClose, false);
    finestra.setWindowIcon(genitore->window()->windowIcon());
    finestra.setWindowTitle(Traduci("Guida Rapida"));
    QObject::connect(genitore->window(), &QObject::destroyed, &finestra, [&finestra] { delete &finestra; });
    MettiAccanto(finestra, *genitore->window());

    auto* indice = new QListWidget;
    indice->setAccessibleName(Traduci("Argomenti"));
    auto* pagina = new QTextBrowser;
    pagina->setAccessibleName(Traduci("Pagina"));
    pagina->document()->setDocumentMargin(18);
    pagina->document()->documentLayout()->registerHandler(QTextFormat::ImageObject, new Immagini(pagina));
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
    divisione->setStretchFactor(1, 1);
    auto* pulsanti = new QDialogButtonBox;
    QObject::connect(pulsanti->addButton(Traduci("Ok"), QDialogButtonBox::AcceptRole), &QPushButton::clicked,
                     &finestra, &QDialog::accept);
    auto* colonna = new QVBoxLayout(&finestra);
    colonna->addWidget(divisione, 1);
    colonna->addWidget(pulsanti);
    finestra.show();
}
