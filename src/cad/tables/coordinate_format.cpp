#include "cad/tables/coordinate_format.h"

#include <QtCore/QRegularExpression>

#include "platform/numbers.h"

bool FormatoCoppia::Leggi(const QString& formato) {
    static const QRegularExpression numeri(R"(^(.*?)%\.(\d{1,2})f(.*?)%\.(\d{1,2})f(.*)$)");
    const auto parti = numeri.match(formato);
    if (!parti.hasMatch()) return false;
    Testi = {parti.captured(1), parti.captured(3), parti.captured(5)};
    Decimali = {std::min(parti.captured(2).toInt(), MassimiDecimali),
                std::min(parti.captured(4).toInt(), MassimiDecimali)};
    return true;
}

QString FormatoCoppia::Testo() const {
    const auto numero = [](int decimali) { return "%." + QString::number(decimali) + 'f'; };
    return Testi[0] + numero(Decimali[0]) + Testi[1] + numero(Decimali[1]) + Testi[2];
}

QString FormatoCoppia::Scrivi(double primo, double secondo) const {
    return Testi[0] + TestoReale(primo, Decimali[0]) + Testi[1] + TestoReale(secondo, Decimali[1]) + Testi[2];
}
