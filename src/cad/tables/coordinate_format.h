#pragma once
#include <QtCore/QString>
#include <array>

inline constexpr int MassimiDecimali = 15;  // a real has no more

// How two coordinates are written: text, number, text, number, text.
struct FormatoCoppia {
    std::array<QString, 3> Testi{QString(), QStringLiteral(" , "), QString()};
    std::array<int, 2> Decimali{4, 4};

    // From the text of the settings, such as "E %.3f  N %.3f". Only "%.<digits>f" stands for a number, and
    // only twice; all else is written as it is. False, with nothing changed, when the text holds fewer than
    // two numbers.
    bool Leggi(const QString& formato);
    QString Testo() const;  // what Leggi reads

    QString Scrivi(double primo, double secondo) const;

    friend bool operator==(const FormatoCoppia&, const FormatoCoppia&) = default;
};
