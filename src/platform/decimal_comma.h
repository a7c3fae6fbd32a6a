#pragma once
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
