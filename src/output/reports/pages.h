#pragma once
#include <QtCore/QSizeF>
#include <QtCore/QString>
#include <functional>
#include <memory>

class QPagedPaintDevice;
class QPainter;

// What can be printed: a listing, a plot, a stored file. Printer, PDF file, preview and page file all have
// their pages painted by Disegna, so they look the same.
class PagineStampa {
 public:
    virtual ~PagineStampa() = default;
    virtual int Numero() const = 0;
    virtual QSizeF Formato() const = 0;  // of the paper, in mm
    // The painter's origin is the corner of the paper, its unit a hundredth of a millimetre.
    virtual void Disegna(QPainter&, int pagina) const = 0;
};

constexpr double mm = 100;  // in units of a page

// Paints the page on a device that has so many dots an inch, the corner of the paper at its origin.
void DisegnaPagina(QPainter&, const PagineStampa&, int pagina, double puntiPollice);

// Paints all of them, and asks before each whether to go on. False: stopped, or the device refused.
using ContinuaStampa = std::function<bool(int pagina)>;
bool DisegnaPagine(QPagedPaintDevice&, int puntiPollice, const PagineStampa&, const ContinuaStampa&);

// False: nothing was written, an older file of this name is as before. Without a reason: it was stopped.
bool ScriviPdf(const PagineStampa&, const QString& file, const QString& titolo, QString* errore,
               const ContinuaStampa& = {});
bool ScriviPagine(const PagineStampa&, const QString& file, QString* errore);  // the program's own format

// Nothing, and the reason, when the file isn't whole.
std::unique_ptr<PagineStampa> LeggiPagine(const QString& file, QString* errore);
