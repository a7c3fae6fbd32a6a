#pragma once
#include "platform/numbers.h"

// A number as people write it: its decimal sign may be a comma.
inline std::optional<double> LeggiDecimale(QStringView testo) {
    const qsizetype virgola = testo.indexOf(u',');
    if (virgola < 0) return LeggiReale(testo);
    return LeggiReale(testo.toString().replace(virgola, 1, u'.'));
}
