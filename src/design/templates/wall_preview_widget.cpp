#include "design/templates/wall_preview_widget.h"

#include <QtGui/QPainter>

#include "platform/translate.h"

namespace {

constexpr int Bordo = 5;  // where the ground ends, from both sides

class Quadro {
 public:
    Quadro(QPainter& pittore, QSize misura, const QColor& sfondo, const OperaDArte& muro)
        : P(pittore), Misura(misura), Sfondo(sfondo), M(muro), Vertici(VerticiMuro(muro)) {
        const double altezza = M.Hb + M.Hc;
        Scala = (Misura.width() - 70) / M.Db;
        if (altezza > Tolleranza) Scala = std::min(Scala, (Misura.height() - 60) / altezza);
    }

    void Disegna() {
        Terreno();
        Muro();
        Quota("Db", 1, 2, {0, 17});
        Quota("Hb", 2, 3, {17, 0});
        Quota("Hc", 4, 5, {17, 0});
        Quota("Dc", 6, 5, {0, -10});
        Quota("Dp", 8, 7, {0, -17});
        Ancoraggi();
    }

 private:
    // What is still being typed may lie anywhere.
    QPoint Pixel(double x, double y) const {
        const auto vicino = [](double v) { return qRound(std::clamp(v, -1e4, 1e4)); };
        return {vicino(40 + x * Scala), vicino(Misura.height() - 30 - y * Scala)};
    }
    QPoint Pixel(Punto p) const { return Pixel(p.Est, p.Nord); }

    void Terreno() {
        const QPoint sopra = Pixel(M.Dp, M.Hb + M.Hc), sotto = Pixel(M.Dp, M.Prof);
        const QPoint bordoSopra(Bordo, sopra.y()), bordoSotto(Bordo, sotto.y());
        P.setPen(Qt::NoPen);
        P.setBrush(QBrush(QColor(128, 0, 0), Qt::FDiagPattern));
        P.drawRect(QRect(bordoSopra, sotto));
        P.setPen(QColor(128, 128, 128));
        P.drawLine(bordoSopra, sopra);
        P.setPen(QPen(Qt::blue, 2));
        P.drawLine(bordoSotto, sotto);
        P.drawLine(Pixel(M.Dp + M.Dc, M.Prof), QPoint(Misura.width() - Bordo, sotto.y()));

        QFont grassetto = P.font();
        grassetto.setBold(true), grassetto.setPixelSize(15);
        P.save();
        P.setFont(grassetto);
        P.setPen(Sfondo.lightness() < 128 ? Qt::white : Qt::black);
        P.translate(17, Misura.height() / 2);
        P.rotate(-90);
        Scritta({0, 0}, Traduci("Asse"));
        P.restore();
    }

    void Muro() {
        QPolygon contorno;
        for (const Punto& vertice : Vertici) contorno << Pixel(vertice);
        P.setPen(Qt::black);
        P.setBrush(QColor(190, 190, 190));
        P.drawPolygon(contorno);
    }

    // Centred, and readable on whatever lies below.
    void Scritta(QPoint centro, const QString& testo) {
        QRect posto = P.fontMetrics().tightBoundingRect(testo).adjusted(-2, -2, 2, 2);
        posto.moveCenter(centro);
        P.fillRect(posto, Sfondo);
        P.drawText(posto, Qt::AlignCenter | Qt::TextDontClip, testo);
    }

    // Beside the line between two corners.
    void Quota(const QString& nome, int da, int a, QPoint scarto) {
        const QPoint inizio = Pixel(Vertici[da - 1]), fine = Pixel(Vertici[a - 1]);
        const QPoint p = inizio + scarto, q = fine + scarto;
        P.setPen(Qt::red);
        P.drawLine(inizio, p);
        P.drawLine(fine, q);
        P.drawLine(p, q);

        const bool orizzontale = scarto.x() == 0;
        const int lunghezza = (q - p).manhattanLength(), altezza = P.fontMetrics().ascent();
        const bool entra = lunghezza > (orizzontale ? 12 : altezza + 14);
        const QPoint lungo = (entra ? 6 : -6) * (orizzontale ? QPoint(1, 0) : QPoint(0, -1)),
                     traverso = orizzontale ? QPoint(0, 2) : QPoint(2, 0);
        P.setBrush(Qt::red);
        P.drawPolygon(QPolygon{p, p + lungo + traverso, p + lungo - traverso});
        P.drawPolygon(QPolygon{q, q - lungo + traverso, q - lungo - traverso});
        const QPoint mezzo = (p + q) / 2, sopra(0, -altezza / 2 - 4);
        Scritta(orizzontale ? mezzo + sopra : entra ? mezzo : q - lungo + sopra, nome);
    }

    void Ancoraggi() {
        const QPoint interno = Pixel(Ancoraggio(M, M.RifInterno).Posto),
                     esterno = Pixel(Ancoraggio(M, M.RifEsterno).Posto);
        P.setPen(Qt::black);
        P.setBrush(Qt::white);
        P.drawEllipse(interno, 5, 5);
        P.drawLine(interno + QPoint(-5, -5), interno + QPoint(5, 5));
        P.drawLine(interno + QPoint(-5, 5), interno + QPoint(5, -5));
        P.setBrush(Qt::green);
        P.drawPolygon(QPolygon{esterno + QPoint(0, -6), esterno + QPoint(4, 4), esterno + QPoint(-4, 4)});
    }

    QPainter& P;
    const QSize Misura;
    const QColor Sfondo;
    const OperaDArte& M;
    const std::array<Punto, 8> Vertici;
    double Scala;
};

}  // namespace

AnteprimaMuro::AnteprimaMuro(const QColor& sfondo) : Sfondo(sfondo) {
    setMinimumSize(260, 260);
    setToolTip(Traduci("Cerchio: ancoraggio interno\nTriangolo: ancoraggio esterno"));
}

void AnteprimaMuro::Mostra(const OperaDArte& muro) {
    Muro = muro;
    update();
}

void AnteprimaMuro::paintEvent(QPaintEvent*) {
    QPainter pittore(this);
    pittore.fillRect(rect(), Sfondo);
    if (Muro.Db > Tolleranza) Quadro(pittore, size(), Sfondo, Muro).Disegna();
}
