#pragma once
#include <QtCore/QStringList>
#include <QtGui/QPageLayout>

class PagineStampa;
class QPrinter;
class QWidget;

// The printers of this machine. The first prints into a PDF file: it is always there.
QStringList Stampanti();
QString StampantePredefinita();
QList<QPageSize> Fogli(const QString& stampante);
// Printers list theirs in any order: A4, A3, A2, A1 and A0 come first. One that lists none has the usual
// ones.
QList<QPageSize> FogliInOrdine(QList<QPageSize>);
// Where it cannot print, in mm, on this paper as it lies.
QMarginsF MarginiFoglio(const QString& stampante, const QPageSize&, QPageLayout::Orientation);

// What the printer's own window sets: besides these also copies, both sides, the tray, which stay in Sua.
struct StampanteScelta {
    QString Nome;
    QPageSize Foglio;
    bool Orizzontale = false;
    std::shared_ptr<QPrinter> Sua;  // none until that window was closed with its Ok
};
bool HaFinestraSua(const QString& stampante);  // a PDF file has none
// Shows it. False: the user gave up, and nothing has changed.
bool ImpostaStampante(QWidget* genitore, StampanteScelta&);

// The title of a document as the name of its file.
QString NomeFile(const QString& titolo);

struct ComeStampare {
    std::shared_ptr<QPrinter> Impostata;  // as its own window left it
    QString Cartella;                     // where a PDF file is offered; by default where the drawings are
};
// Asks for the name of a PDF file. False: nothing was printed;
// the user gave up, or was told why.
bool StampaPagine(QWidget* genitore, const PagineStampa&, const QString& stampante, const QString& titolo,
                  const ComeStampare& = {});
