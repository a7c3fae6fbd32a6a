#include "platform/measured_font.h"

#include <QtGui/QFontMetricsF>
#include <QtGui/QTransform>

namespace {
constexpr int Misura = 200;  // pixels: large enough that rounding doesn't matter
}

FontMisurato& FontMisurato::Di(const QString& famiglia, bool grassetto, bool corsivo) {
    static std::unordered_map<QString, FontMisurato> famiglie[2][2];
    auto& simili = famiglie[grassetto][corsivo];
    if (const auto nota = simili.find(famiglia); nota != simili.end()) return nota->second;
    return simili.try_emplace(famiglia, Carattere(famiglia, Misura, grassetto, corsivo)).first->second;
}

FontMisurato::FontMisurato(const QFont& campione) : Campione(campione) {
    Comuni.fill(-1);
}

QFont FontMisurato::Carattere(const QString& famiglia, int pixel, bool grassetto, bool corsivo) {
    QFont carattere(famiglia);
    carattere.setPixelSize(pixel);
    carattere.setBold(grassetto);
    carattere.setItalic(corsivo);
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
