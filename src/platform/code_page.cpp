#include "platform/code_page.h"

#include <algorithm>
#include <array>
#include <iterator>

namespace {

// Only 0x80-0x9F differ from Unicode. The five bytes without a character stand for themselves, so that every
// byte read is written back unchanged.
constexpr char16_t CaratteriAlti[32] = {0x20AC, 0x0081, 0x201A, 0x0192, 0x201E, 0x2026, 0x2020, 0x2021,
                                        0x02C6, 0x2030, 0x0160, 0x2039, 0x0152, 0x008D, 0x017D, 0x008F,
                                        0x0090, 0x2018, 0x2019, 0x201C, 0x201D, 0x2022, 0x2013, 0x2014,
                                        0x02DC, 0x2122, 0x0161, 0x203A, 0x0153, 0x009D, 0x017E, 0x0178};

constexpr std::array<char16_t, 256> Caratteri = [] {
    std::array<char16_t, 256> tabella{};
    for (int i = 0; i < 256; i++) tabella[i] = i >= 0x80 && i < 0xA0 ? CaratteriAlti[i - 0x80] : i;
    return tabella;
}();

}  // namespace

QString DaWindows1252(QByteArrayView byte) {
    QString testo(byte.size(), Qt::Uninitialized);
    std::transform(byte.begin(), byte.end(), reinterpret_cast<char16_t*>(testo.data()),
                   [](char b) { return Caratteri[uchar(b)]; });
    return testo;
}

int ByteWindows1252(char16_t carattere) {
    if (carattere < 0x80 || (carattere >= 0xA0 && carattere < 0x100)) return carattere;
    const auto* trovato = std::find(std::begin(CaratteriAlti), std::end(CaratteriAlti), carattere);
    return trovato == std::end(CaratteriAlti) ? -1 : 0x80 + int(trovato - CaratteriAlti);
}

QByteArray InWindows1252(QStringView testo) {
    QByteArray byte(testo.size(), Qt::Uninitialized);
    char* uscita = byte.data();
    for (const QChar carattere : testo) {
        if (carattere.isLowSurrogate()) continue;  // its high half already gave the '?'
        const int b = ByteWindows1252(carattere.unicode());
        *uscita++ = b < 0 ? '?' : char(b);
    }
    byte.truncate(uscita - byte.constData());
    return byte;
}

QByteArray InWindows1252Esteso(QStringView testo) {
    QByteArray byte;
    byte.reserve(testo.size());
    for (const QChar carattere : testo) {
        const int b = ByteWindows1252(carattere.unicode());
        if (b >= 0)
            byte += char(b);
        else
            byte += "\\U+" + QByteArray::number(carattere.unicode(), 16).rightJustified(4, '0').toUpper();
    }
    return byte;
}

QString DaWindows1252Esteso(QByteArrayView byte) {
    QString testo = DaWindows1252(byte);
    for (qsizetype i = testo.indexOf(u"\\U+"); i >= 0; i = testo.indexOf(u"\\U+", i + 1)) {
        bool valido = false;
        const char16_t carattere = testo.mid(i + 3, 4).toUShort(&valido, 16);
        if (valido && ByteWindows1252(carattere) < 0) testo.replace(i, 7, QChar(carattere));
    }
    return testo;
}
