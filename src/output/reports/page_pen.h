#pragma once
#include <QtGui/QColor>
#include <QtGui/QFont>

#include "output/reports/listing.h"
#include "output/reports/page_settings.h"
#include "output/reports/pages.h"

class FontMisurato;

// A font as large as it stands on the page.
class Lettere {
 public:
    explicit Lettere(const FonteStampa&, double misura = 1, const StileRiga& = {});

    double Larghezza(QStringView testo) const;
    double Altezza, Discesa;  // of a line, and below its baseline

    QFont Carattere;
    bool Sottolineato;
    QColor Colore;

 private:
    FontMisurato* Misure;
};

// How narrow letters become for a text of this width; none are narrower than can be read.
double Stretto(double larghezza, double spazio);
// As many letters of the text as have room.
qsizetype Caratteri(const Lettere&, QStringView testo, double spazio);
// A line too long for its room goes on below, if possible with a new word.
QStringList Spezza(const Lettere&, QStringView testo, double spazio);

// Draws on a page; without a painter it does nothing, so that a page can be measured by the code that paints
// it.
class PennaPagina {
 public:
    explicit PennaPagina(QPainter* pittore) : Pittore(pittore) {}

    // With the baseline at y, and x at the side that the text keeps. stretto: the width of its letters, 1
    // being their own.
    void Testo(const Lettere&, double x, double y, const QString& testo,
               Allineamento = Allineamento::Sinistra, double stretto = 1);
    void Linea(QPointF da, QPointF a, double spessore);
    void Rettangolo(const QRectF&, double raggio, double spessore);

    QPainter* const Pittore;
};
