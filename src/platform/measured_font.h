#pragma once
#include <QtGui/QFont>
#include <QtGui/QPainterPath>
#include <array>
#include <unordered_map>

// A TrueType font at height 1. Texts are set with its widths on every canvas and at every zoom, character by
// character.
class FontMisurato {
 public:
    // Kept until the program ends.
    static FontMisurato& Di(const QString& famiglia, bool grassetto = false, bool corsivo = false);

    double Larghezza(QStringView testo);
    double Larghezza(QChar);
    const QPainterPath& Forma(QChar);  // on a baseline that begins at the origin, Y downwards

    // For a painter: laid out as measured here.
    static QFont Carattere(const QString& famiglia, int pixel, bool grassetto = false, bool corsivo = false);

    explicit FontMisurato(const QFont& campione);

 private:
    const QFont Campione;
    std::array<double, 256> Comuni;  // widths; below 0 while unknown
    std::unordered_map<char16_t, double> Altre;
    std::unordered_map<char16_t, QPainterPath> Forme;
};
