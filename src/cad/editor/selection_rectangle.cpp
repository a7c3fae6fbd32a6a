#include "cad/editor/selection_rectangle.h"

#include "cad/tables/settings.h"
#include "platform/agg_canvas.h"
#include "platform/numbers.h"

namespace {

constexpr int Corpo = 14;  // of the label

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
    Rettangolo(pittore, QRectF(pittore.Schermo(primo), pittore.Schermo(cursore)).normalized());
}

void DisegnaFinestraSelezione(PittorePezzi& pittore, Punto primo, Punto cursore) {
    const Impostazioni& impostazioni = pittore.DiImpostazioni();
    const QRgb colore = impostazioni.ColoreSfondo == Nero ? qRgb(255, 255, 255) : qRgb(0, 0, 0);
    const bool interseca = cursore.Est < primo.Est;
    const QRectF finestra = QRectF(pittore.Schermo(primo), pittore.Schermo(cursore)).normalized();
    if (!impostazioni.SelezioneTraslucida) {
        pittore.FissaPenna({colore, interseca ? StilePenna::Punteggiata : StilePenna::Continua});
        Rettangolo(pittore, finestra);
        return pittore.FissaPenna({colore});
    }

    const QString testo = TestoReale(std::abs(cursore.Est - primo.Est), impostazioni.DecimaliCoordinate) +
                          " x " +
                          TestoReale(std::abs(cursore.Nord - primo.Nord), impostazioni.DecimaliCoordinate);
    // Only as much is painted as can be seen, with room for the label.
    const QRectF area = QRectF(QPointF(0, 0), pittore.SuTela().Misura()).adjusted(-2, -2, 2, 2);
    const QRectF visibile = finestra.intersected(area);
    const QRect parte =
        visibile.united(QRectF(visibile.left(), visibile.top(), testo.size() * Corpo, visibile.height()))
            .adjusted(-2, -Corpo - 6, 2, Corpo + 12)
            .intersected(area)
            .toAlignedRect();
    if (parte.isEmpty()) return;
    QImage immagine(parte.size(), QImage::Format_ARGB32_Premultiplied);
    immagine.fill(0);
    TelaAgg agg;
    agg.Attacca(immagine.bits(), immagine.width(), immagine.height(), int(immagine.bytesPerLine()));
    const QRectF dentro = visibile.translated(-parte.topLeft());
    agg.ColoreLinea(colore);
    agg.ColoreRiempimento(interseca ? qRgba(200, 255, 80, 100) : qRgba(80, 200, 255, 100));
    agg.SpessoreLinea(interseca ? 1 : 2);
    agg.Rettangolo(dentro.left(), dentro.top(), dentro.right(), dentro.bottom());
    if (impostazioni.EtichettaSelezione) {
        const QPointF posto = PostoEtichetta(visibile) - parte.topLeft();
        agg.Font("times.ttf", Corpo);
        agg.Testo(posto.x(), posto.y(), testo);
    }
    pittore.SuTela().Immagine(parte.topLeft(), immagine);
}
