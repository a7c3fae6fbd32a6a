#pragma once
#include <QtGui/QImage>
#include <memory>

#include "platform/painter_canvas.h"

// A canvas on a 32-bit picture that draws lines by itself: a drawing has a million of them, one pixel wide.
class TelaImmagine : public Tela {
 public:
    // The picture must be Format_RGB32 and outlive the canvas.
    explicit TelaImmagine(QImage&);
    ~TelaImmagine() override;

    QSize Misura() const override { return {Larghezza, Altezza}; }
    void ImpostaPenna(const PennaTela&) override;
    void Linea(QPointF da, QPointF a) override;
    void Pixel(QPointF) override;
    void Poligono(const std::vector<QPolygonF>& anelli, const QBrush&) override;
    void Testo(QPointF inizioBase, const QString& riga, const Carattere&) override;
    void Immagine(QPointF angolo, const QImage&) override;

 private:
    TelaPittore& Pittore();  // for all that isn't a thin line; made when first needed
    void LineaPixel(int x1, int y1, int x2, int y2);

    const int Larghezza, Altezza;
    const qsizetype Passo;  // pixels per row
    QRgb* const Dati;
    QImage Stessa;  // the same pixels, for the painter
    PennaTela LaPenna;
    std::unique_ptr<QPainter> PittoreQt;
    std::unique_ptr<TelaPittore> Altra;
};
