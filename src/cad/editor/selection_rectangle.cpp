#include "cad/editor/selection_rectangle.h"

#include "cad/tables/settings.h"
#include "platform/agg_canvas.h"
#include "platform/numbers.h"

namespace {

constexpr int Corpo = 14;  // of the label

// In whole pixels; sides out of sight lie just outside.
QRectF Finestra(const PittorePezzi& pittore, Punto primo, Punto cursore) {
    const Vista& vista = pittore.DiVista();
    const auto angolo = [&vista](Punto p) {
        return QPointF(std::clamp(vista.XSchermo(p.Est), -2, vista.LarghezzaPixel + 2),
                       std::clamp(vista.YSchermo(p.Nord), -2, vista.AltezzaPixel + 2));
    };
    return QRectF(angolo(primo), angolo(cursore)).normalized();
}

void Rettangolo(PittorePezzi& pittore, const QRectF& r) {
    Tela& tela = pittore.SuTela();
    tela.Linea(r.topLeft(), r.topRight());
    tela.Linea(r.topRight(), r.bottomRight());
    tela.Linea(r.bottomRight(), r.bottomLeft());
    tela.Linea(r.bottomLeft(), r.topLeft());
}

// Where the label's baseline begins: inside a window that is high enough, else above it or, at the upper
// edge, below.
QPointF PostoEtichetta(const QRectF& finestra) {
    const double sopra = finestra.top() - 5, sotto = finestra.bottom() + 19, dentro = finestra.top() + 19;
    return {finestra.left() + 5, finestra.height() > 50 ? dentro : sopra < 20 ? sotto : sopra};
}

}  // namespace

void DisegnaRettangoloElastico(PittorePezzi& pittore, Punto primo, Punto cursore) {
    Rettangolo(pittore, Finestra(pittore, primo, cursore));
}

void DisegnaFinestraSelezione(PittorePezzi& pittore, Punto primo, Punto cursore) {
    const Impostazioni& impostazioni = pittore.DiImpostazioni();
    const QRgb colore = impostazioni.ColoreSfondo == Nero ? qRgb(255, 255, 255) : qRgb(0, 0, 0);
    const bool interseca = cursore.Est < primo.Est;
    const QRectF finestra = Finestra(pittore, primo, cursore);
    if (!impostazioni.SelezioneTraslucida) {
        pittore.FissaPenna({colore, interseca ? StilePenna::Punteggiata : StilePenna::Continua});
        Rettangolo(pittore, finestra);
        return pittore.FissaPenna({colore});
    }

    const QString testo = TestoReale(std::abs(cursore.Est - primo.Est), impostazioni.DecimaliCoordinate) +
                          " x " +
                          TestoReale(std::abs(cursore.Nord - primo.Nord), impostazioni.DecimaliCoordinate);
    // Painted apart, with room for the label, and laid over the picture.
    const double larghezza = std::max(finestra.width(), double(testo.size() * Corpo));
    const QRect parte = QRectF(finestra.topLeft(), QSizeF(larghezza, finestra.height()))
                            .adjusted(-2, -Corpo - 6, 2, Corpo + 12)
                            .toRect();
    QImage immagine(parte.size(), QImage::Format_ARGB32_Premultiplied);
    immagine.fill(0);
    TelaAgg agg;
    agg.Attacca(immagine.bits(), immagine.width(), immagine.height(), int(immagine.bytesPerLine()));
    agg.ColoreLinea(colore);
    agg.ColoreRiempimento(interseca ? qRgba(200, 255, 80, 100) : qRgba(80, 200, 255, 100));
    agg.SpessoreLinea(interseca ? 1 : 2);
    // A line of one pixel is sharp along the middle of pixels, one of two along their edges.
    const QPointF scarto = interseca ? QPointF(0.5, 0.5) : QPointF();
    const QRectF dentro = finestra.translated(scarto - parte.topLeft());
    agg.Rettangolo(dentro.left(), dentro.top(), dentro.right(), dentro.bottom());
    if (impostazioni.EtichettaSelezione) {
        const QPointF posto = PostoEtichetta(finestra) - parte.topLeft();
        agg.Font("times.ttf", Corpo);
        agg.Testo(posto.x(), posto.y(), testo);
    }
    pittore.SuTela().Immagine(parte.topLeft(), immagine);
}
