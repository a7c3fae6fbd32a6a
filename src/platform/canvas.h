#pragma once
#include <QtCore/QPointF>
#include <QtCore/QString>
#include <QtGui/QBrush>
#include <QtGui/QImage>
#include <QtGui/QPolygonF>
#include <vector>

enum class StilePenna : uint8_t { Continua, Punteggiata };

struct PennaTela {
    QRgb Colore = 0xFFFFFFFF;
    StilePenna Stile = StilePenna::Continua;
    double Spessore = 1;  // pixels
};

struct Carattere {
    QString Famiglia;
    double Altezza = 10;  // of the letter's em, in pixels
    double FattoreLarghezza = 1;
    double Rotazione = 0;  // radians, counter-clockwise as seen
};

// What is drawn on: the drawing area's picture, a widget, a printed page, a preview. Pixels, Y growing
// downwards. What lies outside is cut off, however far away it is.
class Tela {
 public:
    virtual ~Tela() = default;
    virtual QSize Misura() const = 0;
    virtual void ImpostaPenna(const PennaTela&) = 0;
    virtual void Linea(QPointF da, QPointF a) = 0;  // both ends included
    virtual void Pixel(QPointF) = 0;
    // Outer ring and holes, by the even-odd rule, without outline.
    virtual void Poligono(const std::vector<QPolygonF>& anelli, const QBrush&) = 0;
    virtual void Testo(QPointF inizioBase, const QString& riga, const Carattere&) = 0;  // in the pen's colour
    virtual void Immagine(QPointF angolo, const QImage&) = 0;  // pixel for pixel, from its upper left corner
};

// Colours of the drawing are 0x00BBGGRR.
inline QRgb RgbDaColore(int colore) {
    return qRgb(colore & 255, colore >> 8 & 255, colore >> 16 & 255);
}
