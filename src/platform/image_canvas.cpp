#include "platform/image_canvas.h"

#include "platform/text_images.h"

TelaImmagine::TelaImmagine(QImage& immagine)
    : Larghezza(immagine.width()),
      Altezza(immagine.height()),
      Passo(immagine.bytesPerLine() / qsizetype(sizeof(QRgb))),
      Dati(reinterpret_cast<QRgb*>(immagine.bits())),
      Stessa(reinterpret_cast<uchar*>(Dati), Larghezza, Altezza, immagine.bytesPerLine(), immagine.format()) {
}

TelaImmagine::~TelaImmagine() = default;

TelaPittore& TelaImmagine::Pittore() {
    if (!PittoreQt) {
        PittoreQt = std::make_unique<QPainter>(&Stessa);
        PittoreQt->setRenderHint(QPainter::TextAntialiasing);
        Altra = std::make_unique<TelaPittore>(*PittoreQt, Misura());
        Altra->ImpostaPenna(LaPenna);
    }
    return *Altra;
}

void TelaImmagine::ImpostaPenna(const PennaTela& penna) {
    LaPenna = penna;
    if (Altra) Altra->ImpostaPenna(penna);
}

void TelaImmagine::Linea(QPointF da, QPointF a) {
    if (LaPenna.Spessore > 1) return Pittore().Linea(da, a);
    const QRectF finestra(-0.5, -0.5, Larghezza, Altezza);
    const bool tutta = finestra.contains(da) && finestra.contains(a);
    if (!tutta && !RitagliaLinea(da, a, finestra)) return;
    const auto dentro = [](double v, int limite) { return std::clamp(int(v + 0.5), 0, limite - 1); };
    LineaPixel(dentro(da.x(), Larghezza), dentro(da.y(), Altezza), dentro(a.x(), Larghezza),
               dentro(a.y(), Altezza));
}

void TelaImmagine::LineaPixel(int x1, int y1, int x2, int y2) {
    const int dx = std::abs(x2 - x1), dy = std::abs(y2 - y1);
    qsizetype lungo = x1 < x2 ? 1 : -1, traverso = y1 < y2 ? Passo : -Passo;
    if (dx < dy) std::swap(lungo, traverso);
    const int passi = std::max(dx, dy), minore = std::min(dx, dy);
    // The dots have their places on the picture, so that the short chords of a curve look like one line.
    const bool punteggiata = LaPenna.Stile == StilePenna::Punteggiata;
    const int fase = dx < dy ? y1 : x1, verso = (dx < dy ? y1 < y2 : x1 < x2) ? 1 : -1;
    QRgb* pixel = Dati + y1 * Passo + x1;
    int errore = passi / 2;
    for (int i = 0; i <= passi; ++i) {
        if (!punteggiata || (fase + i * verso) % 6 < 3) *pixel = LaPenna.Colore;
        pixel += lungo;
        errore -= minore;
        if (errore < 0) pixel += traverso, errore += passi;
    }
}

void TelaImmagine::Pixel(QPointF p) {
    const double x = std::round(p.x()), y = std::round(p.y());
    if (x >= 0 && y >= 0 && x < Larghezza && y < Altezza)
        Dati[qsizetype(y) * Passo + qsizetype(x)] = LaPenna.Colore;
}

void TelaImmagine::Poligono(const std::vector<QPolygonF>& anelli, const QBrush& pennello) {
    Pittore().Poligono(anelli, pennello);
}

void TelaImmagine::Testo(QPointF inizioBase, const QString& riga, const Carattere& carattere) {
    const bool rapido = carattere.Altezza > 0 && carattere.Altezza < AltezzaTestoRapido &&
                        carattere.FattoreLarghezza > 0 && carattere.FattoreLarghezza < 10;
    if (!rapido) return Pittore().Testo(inizioBase, riga, carattere);
    DisegnaTestoRapido({Dati, Larghezza, Altezza, Passo}, inizioBase, riga, carattere, LaPenna.Colore);
}

void TelaImmagine::Immagine(QPointF angolo, const QImage& immagine) {
    Pittore().Immagine(angolo, immagine);
}
