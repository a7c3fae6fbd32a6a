#include "platform/measured_font.h"

#include <QtGui/QFontMetricsF>
#include <QtGui/QTransform>

namespace {
constexpr int Misura = 200;  // pixels: large enough that rounding doesn't matter
}

FontMisurato& FontMisurato::Di(const QString& famiglia) {
    static std::unordered_map<QString, FontMisurato> famiglie;
    return famiglie.try_emplace(famiglia, famiglia).first->second;
}

FontMisurato::FontMisurato(const QString& famiglia) : Campione(Carattere(famiglia, Misura)) {
    Comuni.fill(-1);
}

QFont FontMisurato::Carattere(const QString& famiglia, int pixel) {
    QFont carattere(famiglia);
    carattere.setPixelSize(pixel);
    carattere.setHintingPreference(QFont::PreferNoHinting);
    carattere.setStyleStrategy(QFont::PreferNoShaping);
    carattere.setKerning(false);
    return carattere;
}

double FontMisurato::Larghezza(QChar c) {
    double& larghezza =
        c.unicode() < Comuni.size() ? Comuni[c.unicode()] : Altre.try_emplace(c.unicode(), -1).first->second;
    if (larghezza < 0) larghezza = QFontMetricsF(Campione).horizontalAdvance(c) / Misura;
    return larghezza;
}

double FontMisurato::Larghezza(QStringView testo) {
    double somma = 0;
    for (const QChar c : testo) somma += Larghezza(c);
    return somma;
}

const QPainterPath& FontMisurato::Forma(QChar c) {
    const auto [posto, nuova] = Forme.try_emplace(c.unicode());
    if (nuova) {
        QPainterPath forma;
        forma.addText(0, 0, Campione, c);
        posto->second = QTransform::fromScale(1. / Misura, 1. / Misura).map(forma);
        posto->second.setFillRule(Qt::WindingFill);
    }
    return posto->second;
}
