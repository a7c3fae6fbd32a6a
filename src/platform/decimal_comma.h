#pragma once
#include <QtCore/QRegularExpression>

#include "platform/numbers.h"

// What people type has a comma where numbers have a point. Every field decides it here: one comma is the
// decimal sign. More than one, or both signs, make no number.

inline QString ConPuntoDecimale(QString testo) {
    if (testo.count(u',') == 1 && !testo.contains(u'.')) testo.replace(u',', u'.');
    return testo;
}
inline std::optional<double> LeggiDecimale(QStringView testo) {
    const std::optional<double> reale = LeggiReale(testo);
    return reale ? reale : LeggiReale(ConPuntoDecimale(testo.toString()));
}

// In a whole number a mark before three digits is one of thousands, as on paper: 2.000 is 2000.
inline QString SenzaMigliaia(QString testo) {
    static const QRegularExpression conMigliaia("^\\s*[+-]?[1-9]\\d?\\d?([.,]\\d{3})+(?!\\d)");
    const qsizetype lunghezza = conMigliaia.match(testo).capturedLength();
    return testo.first(lunghezza).remove('.').remove(',') + testo.sliced(lunghezza);
}
