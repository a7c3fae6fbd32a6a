#include "output/reports/printers_dialog.h"

#include <QtCore/QCoreApplication>
#include <QtCore/QDir>
#include <QtCore/QElapsedTimer>
#include <QtGui/QWindow>
#include <QtPrintSupport/QPrintDialog>
#include <QtPrintSupport/QPrinter>
#include <QtPrintSupport/QPrinterInfo>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QProgressDialog>
#include <QtWidgets/QPushButton>

#include "forms/file_dialog.h"
#include "forms/message_dialog.h"
#include "output/reports/pages.h"
#include "platform/translate.h"

namespace {

QString StampantePdf() {
    return Traduci("File PDF");
}

std::shared_ptr<QPrinter> StampanteDi(const QString& nome) {
    return std::make_shared<QPrinter>(QPrinterInfo::printerInfo(nome), QPrinter::HighResolution);
}

bool SuCarta(const PagineStampa& pagine, QPrinter& stampante, const QString& titolo,
             const ContinuaStampa& continua) {
    stampante.setDocName(titolo);
    const QSizeF foglio = pagine.Formato();
    const bool orizzontale = foglio.width() > foglio.height();
    stampante.setPageSize(QPageSize(orizzontale ? foglio.transposed() : foglio, QPageSize::Millimeter, {},
                                    QPageSize::FuzzyMatch));
    stampante.setPageOrientation(orizzontale ? QPageLayout::Landscape : QPageLayout::Portrait);
    stampante.setFullPage(true);
    if (DisegnaPagine(stampante, stampante.resolution(), pagine, continua))
        return stampante.printerState() != QPrinter::Error;
    stampante.abort();
    return false;
}

}  // namespace

QStringList Stampanti() {
    return QStringList(StampantePdf()) + QPrinterInfo::availablePrinterNames();
}

QString StampantePredefinita() {
    const QString predefinita = QPrinterInfo::defaultPrinterName();
    return predefinita.isEmpty() ? StampantePdf() : predefinita;
}

QList<QPageSize> Fogli(const QString& stampante) {
    return FogliInOrdine(QPrinterInfo::printerInfo(stampante).supportedPageSizes());
}

QList<QPageSize> FogliInOrdine(QList<QPageSize> suoi) {
    constexpr QPageSize::PageSizeId Usuali[] = {QPageSize::A4, QPageSize::A3, QPageSize::A2,    QPageSize::A1,
                                                QPageSize::A0, QPageSize::A5, QPageSize::Letter};
    if (suoi.isEmpty()) return {std::begin(Usuali), std::end(Usuali)};
    std::ranges::stable_sort(suoi, {}, [&](const QPageSize& foglio) {
        const auto* posto = std::ranges::find(Usuali, foglio.id());
        const bool variante = foglio.key() != QPageSize::key(foglio.id());  // as "A4.Borderless"
        return std::pair(posto, posto != std::end(Usuali) && variante);
    });
    return suoi;
}

QMarginsF MarginiFoglio(const QString& stampante, const QPageSize& foglio,
                        QPageLayout::Orientation orientamento) {
    // What is printed from a PDF file later has margins too.
    if (stampante == StampantePdf()) return {5, 5, 5, 5};
    QPrinter sua(QPrinterInfo::printerInfo(stampante));
    sua.setPageSize(foglio);
    sua.setPageOrientation(orientamento);
    QPageLayout pagina = sua.pageLayout();
    pagina.setUnits(QPageLayout::Millimeter);
    return pagina.minimumMargins();
}

bool HaFinestraSua(const QString& stampante) {
    return stampante != StampantePdf();
}

bool ImpostaStampante(QWidget* genitore, StampanteScelta& scelta) {
    // A new one, so that giving up changes nothing.
    const std::shared_ptr<QPrinter> nuova = StampanteDi(scelta.Nome);
    if (const QPrinter* prima = scelta.Sua.get()) {
        nuova->setCopyCount(prima->copyCount());
        nuova->setCollateCopies(prima->collateCopies());
        nuova->setDuplex(prima->duplex());
        nuova->setPaperSource(prima->paperSource());
        nuova->setColorMode(prima->colorMode());
    }
    nuova->setPageSize(scelta.Foglio);
    nuova->setPageOrientation(scelta.Orizzontale ? QPageLayout::Landscape : QPageLayout::Portrait);
    QPrintDialog finestra(nuova.get(), genitore);
    finestra.setWindowTitle(Traduci("Imposta stampante"));
    finestra.setOptions(QAbstractPrintDialog::PrintCollateCopies);
    // It sets the printer, and prints nothing yet.
    if (auto* pulsanti = finestra.findChild<QDialogButtonBox*>())
        if (QPushButton* ok = pulsanti->button(QDialogButtonBox::Ok)) ok->setText(Traduci("Ok"));
    if (finestra.exec() != QDialog::Accepted) return false;
    const QPageLayout pagina = nuova->pageLayout();
    scelta = {nuova->printerName(), pagina.pageSize(), pagina.orientation() == QPageLayout::Landscape, nuova};
    return true;
}

QString NomeFile(const QString& titolo) {
    QString nome = titolo.isEmpty() ? Traduci("Stampa") : titolo;
    for (const QChar vietato : QStringLiteral("/\\:*?\"<>|")) nome.replace(vietato, '-');
    return nome;
}

bool StampaPagine(QWidget* genitore, const PagineStampa& pagine, const QString& stampante,
                  const QString& titolo, const ComeStampare& come) {
    QString file, errore;
    if (stampante == StampantePdf()) {
        file = ScegliFileDaSalvare(genitore, Traduci("Salva file"), Traduci("File PDF") + " (*.pdf *.PDF)",
                                   QDir(come.Cartella).filePath(NomeFile(titolo) + ".pdf"));
        if (file.isEmpty()) return false;
    }

    QProgressDialog attesa(Traduci("Stampa delle pagine ..."), Traduci("Annulla"), 0, pagine.Numero(),
                           genitore);
    attesa.setWindowTitle(Traduci("Stampa"));
    attesa.setWindowModality(Qt::WindowModal);
    attesa.setMinimumDuration(0);
    attesa.show();
    attesa.setValue(0);
    // A single page may take long: by then the window is there, and the file dialog is gone.
    QElapsedTimer chiesta;
    chiesta.start();
    do QCoreApplication::processEvents(QEventLoop::AllEvents, 20);
    while (!attesa.windowHandle()->isExposed() && chiesta.elapsed() < 300);
    attesa.repaint();
    QElapsedTimer mostrata;
    const auto continua = [&](int pagina) {
        // Showing how far it is takes longer than many a page.
        if (mostrata.isValid() && mostrata.elapsed() < 50) return true;
        mostrata.start();
        attesa.setValue(pagina);
        return !attesa.wasCanceled();
    };
    const bool riuscita =
        file.isEmpty()
            ? SuCarta(pagine, *(come.Impostata ? come.Impostata : StampanteDi(stampante)), titolo, continua)
            : ScriviPdf(pagine, file, titolo, &errore, continua);
    if (riuscita || attesa.wasCanceled()) return riuscita;
    if (errore.isEmpty())
        errore = Traduci("La stampante selezionata non esiste o non è disponibile al momento");
    MostraMessaggio(genitore, Traduci("Errore durante la stampa") + "\n(" + errore + ')', IconaErrore);
    return false;
}
