#include "output/reports/printers_dialog.h"

#include <QtGui/QPainter>
#include <QtPrintSupport/QPrinter>
#include <QtPrintSupport/QPrinterInfo>
#include <QtWidgets/QApplication>

#include "forms/file_dialog.h"
#include "forms/message_dialog.h"
#include "output/reports/pages.h"
#include "platform/translate.h"

namespace {

QString StampantePdf() {
    return Traduci("File PDF");
}

bool SuCarta(const PagineStampa& pagine, const QString& nome, const QString& titolo) {
    QPrinter stampante(QPrinterInfo::printerInfo(nome), QPrinter::HighResolution);
    stampante.setDocName(titolo);
    const QSizeF foglio = pagine.Formato();
    const bool orizzontale = foglio.width() > foglio.height();
    stampante.setPageSize(QPageSize(orizzontale ? foglio.transposed() : foglio, QPageSize::Millimeter, {},
                                    QPageSize::FuzzyMatch));
    stampante.setPageOrientation(orizzontale ? QPageLayout::Landscape : QPageLayout::Portrait);
    stampante.setFullPage(true);
    QPainter pittore;
    if (!pittore.begin(&stampante)) return false;
    for (int i = 0; i < pagine.Numero(); i++) {
        if (i > 0 && !stampante.newPage()) return false;
        DisegnaPagina(pittore, pagine, i, stampante.resolution());
    }
    return pittore.end() && stampante.printerState() != QPrinter::Error;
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

QString NomeFile(const QString& titolo) {
    QString nome = titolo.isEmpty() ? Traduci("Stampa") : titolo;
    for (const QChar vietato : QStringLiteral("/\\:*?\"<>|")) nome.replace(vietato, '-');
    return nome;
}

bool StampaPagine(QWidget* genitore, const PagineStampa& pagine, const QString& stampante,
                  const QString& titolo) {
    QString errore;
    if (stampante == StampantePdf()) {
        const QString file =
            ScegliFileDaSalvare(genitore, Traduci("Salva file"), Traduci("File PDF") + " (*.pdf *.PDF)",
                                NomeFile(titolo) + ".pdf");
        if (file.isEmpty()) return false;
        QApplication::setOverrideCursor(Qt::WaitCursor);
        if (ScriviPdf(pagine, file, titolo, &errore)) errore.clear();
    } else {
        QApplication::setOverrideCursor(Qt::WaitCursor);
        if (!SuCarta(pagine, stampante, titolo))
            errore = Traduci("La stampante selezionata non esiste o non è disponibile al momento");
    }
    QApplication::restoreOverrideCursor();
    if (!errore.isEmpty())
        MostraMessaggio(genitore, Traduci("Errore durante la stampa") + "\n(" + errore + ')', IconaErrore);
    return errore.isEmpty();
}
