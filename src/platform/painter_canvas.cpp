#include "platform/painter_canvas.h"

#include <QtGui/QPainterPath>
#include <numbers>

#include "platform/measured_font.h"

bool RitagliaLinea(QPointF& da, QPointF& a, const QRectF& finestra) {
    const QPointF verso = a - da;
    double inizio = 0, fine = 1;
    const auto lato = [&](double direzione, double distanza) {
        if (direzione == 0) return distanza >= 0;
        const double t = distanza / direzione;
        (direzione < 0 ? inizio : fine) = direzione < 0 ? std::max(inizio, t) : std::min(fine, t);
        return inizio <= fine;
    };
    if (!lato(-verso.x(), da.x() - finestra.left()) || !lato(verso.x(), finestra.right() - da.x()) ||
        !lato(-verso.y(), da.y() - finestra.top()) || !lato(verso.y(), finestra.bottom() - da.y()))
        return false;
    if (fine < 1) a = da + verso * fine;
    if (inizio > 0) da += verso * inizio;
    return true;
}

void TelaPittore::ImpostaPenna(const PennaTela& penna) {
    QPen qt(QColor::fromRgba(penna.Colore), penna.Spessore);
    if (penna.Stile == StilePenna::Punteggiata) qt.setDashPattern({3, 3});
    P.setPen(qt);
}

void TelaPittore::Linea(QPointF da, QPointF a) {
    const QRectF finestra = QRectF(QPointF(0, 0), LaMisura).adjusted(-100, -100, 100, 100);
    if (RitagliaLinea(da, a, finestra)) P.drawLine(da, a);
}

void TelaPittore::Pixel(QPointF p) {
    P.drawPoint(p);
}

void TelaPittore::Poligono(const std::vector<QPolygonF>& anelli, const QBrush& pennello) {
    QPainterPath forma;
    for (const QPolygonF& anello : anelli) forma.addPolygon(anello), forma.closeSubpath();
    P.fillPath(forma, pennello);
}

void TelaPittore::Testo(QPointF inizioBase, const QString& riga, const Carattere& carattere) {
    // The font is made at a size that it likes; the painter gives it the wanted one.
    const int corpo = std::clamp(int(std::lround(std::abs(carattere.Altezza))), 4, 400);
    P.save();
    P.setFont(FontMisurato::Carattere(carattere.Famiglia, corpo));
    P.translate(inizioBase);
    P.rotate(-carattere.Rotazione * 180 / std::numbers::pi);
    const double scala = carattere.Altezza / corpo;
    P.scale(scala * carattere.FattoreLarghezza, scala);
    P.drawText(QPointF(0, 0), riga);
    P.restore();
}

void TelaPittore::Immagine(QPointF angolo, const QImage& immagine) {
    P.drawImage(angolo, immagine);
}
