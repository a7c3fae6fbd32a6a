#pragma once
#include <QtGui/QPainter>

#include "platform/canvas.h"

// A canvas over any painter: the overlay of the drawing area, previews, printed pages.
class TelaPittore : public Tela {
 public:
    TelaPittore(QPainter& pittore, QSize misura) : P(pittore), LaMisura(misura) {}

    QSize Misura() const override { return LaMisura; }
    void ImpostaPenna(const PennaTela&) override;
    void Linea(QPointF da, QPointF a) override;
    void Pixel(QPointF) override;
    void Poligono(const std::vector<QPolygonF>& anelli, const QBrush&) override;
    void Testo(QPointF inizioBase, const QString& riga, const Carattere&) override;
    void Immagine(QPointF angolo, const QImage&) override;

 private:
    QPainter& P;
    const QSize LaMisura;
};

// Cuts a line to a rectangle; false when nothing of it lies inside.
bool RitagliaLinea(QPointF& da, QPointF& a, const QRectF& finestra);
