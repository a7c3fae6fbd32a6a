#include "output/reports/printers_dialog.h"

#include <QtCore/QCoreApplication>
#include <QtCore/QElapsedTimer>
#include <QtGui/QWindow>
#include <QtPrintSupport/QPrinter>
#include <QtPrintSupport/QPrinterInfo>
#include <QtWidgets/QProgressDialog>

#include "forms/file_dialog.h"
#include "forms/message_dialog.h"
#include "output/reports/pages.h"
#include "platform/translate.h"

namespace {

QString StampantePdf() {
    return Traduci("File PDF");
}

bool SuCarta(const PagineStampa& pagine, const QString& nome, const QString& titolo,
             const ContinuaStampa& continua) {
    QPrinter stampante(QPrinterInfo::printerInfo(nome), QPrinter::HighResolution);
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
    const QList<QPageSize> suoi = QPrinterInfo::printerInfo(stampante).supportedPageSizes();
    if (!suoi.isEmpty()) return suoi;
    return {QPageSize(QPageSize::A4),    QPageSize(QPageSize::A3), QPageSize(QPageSize::A2),
            QPageSize(QPageSize::A1),    QPageSize(QPageSize::A0), QPageSize(QPageSize::A5),
            QPageSize(QPageSize::Letter)};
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

QString NomeFile(const QString& titolo) {
    QString nome = titolo.isEmpty() ? Traduci("Stampa") : titolo;
    for (const QChar vietato : QStringLiteral("/\\:*?\"<>|")) nome.replace(vietato, '-');
    return nome;
}

bool StampaPagine(QWidget* genitore, const PagineStampa& pagine, const QString& stampante,
                  const QString& titolo) {
    QString file, errore;
    if (stampante == StampantePdf()) {
        file = ScegliFileDaSalvare(genitore, Traduci("Salva file"), Traduci("File PDF") + " (*.pdf *.PDF)",
                                   NomeFile(titolo) + ".pdf");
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
    const bool riuscita = file.isEmpty() ? SuCarta(pagine, stampante, titolo, continua)
                                         : ScriviPdf(pagine, file, titolo, &errore, continua);
    if (riuscita || attesa.wasCanceled()) return riuscita;
    if (errore.isEmpty())
        errore = Traduci("La stampante selezionata non esiste o non è disponibile al momento");
    MostraMessaggio(genitore, Traduci("Errore durante la stampa") + "\n(" + errore + ')', IconaErrore);
    return false;
}
