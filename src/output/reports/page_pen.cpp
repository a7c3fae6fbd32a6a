#include "output/reports/page_pen.h"

#include <QtGui/QFontMetricsF>
#include <QtGui/QPainter>
#include <algorithm>

#include "platform/measured_font.h"

namespace {
constexpr double Punto = 25.4 / 72 * mm;
}

Lettere::Lettere(const FonteStampa& fonte, double misura, const StileRiga& stile) {
    const bool grassetto = stile.Grassetto || fonte.Ha("Grassetto");
    const bool corsivo = stile.Corsivo || fonte.Ha("Corsivo");
    const int altezza = std::max(1, qRound(fonte.Dimensione * misura * stile.Misura * Punto));
    Misure = &FontMisurato::Di(fonte.Nome, grassetto, corsivo);
    Carattere = FontMisurato::Carattere(fonte.Nome, altezza, grassetto, corsivo);
    Sottolineato = stile.Sottolineato || fonte.Ha("Sottolineato");
    Carattere.setStrikeOut(stile.Barrato || fonte.Ha("Barrato"));
    Colore = QColor(fonte.Colore & 0xFF, fonte.Colore >> 8 & 0xFF, fonte.Colore >> 16 & 0xFF);
    const QFontMetricsF misure(Carattere);
    Altezza = misure.height();
    Discesa = misure.descent();
}

double Lettere::Larghezza(QStringView testo) const {
    return Misure->Larghezza(testo) * Carattere.pixelSize();
}

double Stretto(double larghezza, double spazio) {
    constexpr double Strettissimo = 0.6;  // letters narrower than this are hard to read
    return larghezza > spazio ? std::max(spazio / larghezza, Strettissimo) : 1;
}

qsizetype Caratteri(const Lettere& lettere, QStringView testo, double spazio) {
    qsizetype n = 0;
    for (double larghezza = 0; n < testo.size(); n++) {
        larghezza += lettere.Larghezza(testo.sliced(n, 1));
        if (larghezza > spazio) break;
    }
    return n;
}

QStringList Spezza(const Lettere& lettere, QStringView testo, double spazio) {
    QStringList parti;
    qsizetype inizio = 0;
    do {
        qsizetype n = std::max<qsizetype>(Caratteri(lettere, testo.sliced(inizio), spazio), 1);
        if (inizio + n < testo.size()) {
            const qsizetype parola = testo.sliced(inizio, n).lastIndexOf(' ') + 1;
            if (parola > n / 2) n = parola;
        }
        QStringView parte = testo.sliced(inizio, std::min(n, testo.size() - inizio));
        inizio += n;
        while (inizio < testo.size() && parte.endsWith(' ')) parte.chop(1);
        parti += parte.toString();
    } while (inizio < testo.size());
    return parti;
}

void PennaPagina::Testo(const Lettere& lettere, double x, double y, const QString& testo, Allineamento lato,
                        double stretto) {
    if (!Pittore || testo.isEmpty()) return;
    const double larghezza = lettere.Larghezza(testo) * stretto;
    if (lato != Allineamento::Sinistra) x -= larghezza / (lato == Allineamento::Centro ? 2 : 1);
    // The fonts' own lines touch the letters of some.
    if (lettere.Sottolineato) {
        const double sotto = y + lettere.Discesa * 0.6;
        Pittore->setPen(QPen(lettere.Colore, lettere.Discesa * 0.2, Qt::SolidLine, Qt::FlatCap));
        Pittore->drawLine(QPointF(x, sotto), QPointF(x + larghezza, sotto));
    }
    Pittore->setFont(lettere.Carattere);
    Pittore->setPen(lettere.Colore);
    if (stretto == 1) {
        Pittore->drawText(QPointF(x, y), testo);
        return;
    }
    const QTransform prima = Pittore->transform();
    Pittore->translate(x, y);
    Pittore->scale(stretto, 1);
    Pittore->drawText(QPointF(), testo);
    Pittore->setTransform(prima);
}

void PennaPagina::Linea(QPointF da, QPointF a, double spessore) {
    if (!Pittore) return;
    Pittore->setPen(QPen(Qt::black, spessore, Qt::SolidLine, Qt::FlatCap));
    Pittore->drawLine(da, a);
}

void PennaPagina::Rettangolo(const QRectF& riquadro, double raggio, double spessore) {
    if (!Pittore) return;
    Pittore->setPen(QPen(Qt::black, spessore, Qt::SolidLine, Qt::FlatCap, Qt::MiterJoin));
    Pittore->setBrush(Qt::NoBrush);
    Pittore->drawRoundedRect(riquadro, raggio, raggio);
}
