#pragma once
#include <QtCore/QStringList>
#include <QtGui/QPageLayout>

class PagineStampa;
class QWidget;

// The printers of this machine. The first prints into a PDF file: it is always there.
QStringList Stampanti();
QString StampantePredefinita();
QList<QPageSize> Fogli(const QString& stampante);
// Where it cannot print, in mm, on this paper as it lies.
QMarginsF MarginiFoglio(const QString& stampante, const QPageSize&, QPageLayout::Orientation);

// The title of a document as the name of its file.
QString NomeFile(const QString& titolo);

// Asks for the name of a PDF file. False: nothing was printed; the user gave up, or was told why.
bool StampaPagine(QWidget* genitore, const PagineStampa&, const QString& stampante, const QString& titolo);
