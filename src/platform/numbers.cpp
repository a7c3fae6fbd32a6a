#include "platform/numbers.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace {

constexpr int MassimiDecimali = 18;
constexpr double Potenze[MassimiDecimali + 1] = {1,    1e1,  1e2,  1e3,  1e4,  1e5,  1e6,  1e7,  1e8, 1e9,
                                                 1e10, 1e11, 1e12, 1e13, 1e14, 1e15, 1e16, 1e17, 1e18};

// The text without blanks and without a leading '+', which from_chars refuses.
QByteArrayView ripulisci(QByteArrayView testo) {
    testo = testo.trimmed();
    return testo.size() > 1 && testo[0] == '+' && testo[1] != '-' ? testo.sliced(1) : testo;
}

// Numbers are short and plain: what doesn't fit or isn't ASCII is none.
struct Corto {
    char byte[LunghezzaReale];
    qsizetype lunghezza = 0;

    explicit Corto(QStringView testo) {
        testo = testo.trimmed();
        if (testo.size() > LunghezzaReale) return;
        for (const QChar c : testo) byte[lunghezza++] = c.unicode() < 0x80 ? char(c.unicode()) : '?';
    }
    operator QByteArrayView() const { return {byte, lunghezza}; }
};

}  // namespace

std::optional<double> LeggiReale(QByteArrayView testo) {
    testo = ripulisci(testo);
    const char* fine = testo.data() + testo.size();
    double valore = 0;
    const auto [ultimo, errore] = std::from_chars(testo.data(), fine, valore);
    if (ultimo != fine || testo.isEmpty()) return {};
    if (errore == std::errc::result_out_of_range && testo.contains("e-"))
        return 0.0;  // too small to tell from zero
    if (errore != std::errc() || !std::isfinite(valore)) return {};
    return valore;
}

std::optional<int> LeggiIntero(QByteArrayView testo) {
    testo = ripulisci(testo);
    const char* fine = testo.data() + testo.size();
    int valore = 0;
    const auto [ultimo, errore] = std::from_chars(testo.data(), fine, valore);
    if (errore != std::errc() || ultimo != fine) return {};
    return valore;
}

std::optional<double> LeggiReale(QStringView testo) {
    return LeggiReale(QByteArrayView(Corto(testo)));
}
std::optional<int> LeggiIntero(QStringView testo) {
    return LeggiIntero(QByteArrayView(Corto(testo)));
}

bool EReale(QStringView testo) {
    return LeggiReale(testo).has_value();
}
double ValoreReale(QStringView testo) {
    return LeggiReale(testo).value_or(0);
}
int ValoreIntero(QStringView testo) {
    return LeggiIntero(testo).value_or(0);
}

char* ScriviReale(char* uscita, double valore, int decimali) {
    if (!std::isfinite(valore)) valore = 0;
    decimali = std::clamp(decimali, 0, MassimiDecimali);
    const double scalato = std::abs(valore) * Potenze[decimali];
    if (scalato >= 1e14)
        return std::to_chars(uscita, uscita + LunghezzaReale, valore, std::chars_format::fixed, decimali).ptr;

    // A half that binary arithmetic has put a hair below .5 still counts as a half.
    const auto intero = qint64(scalato * (1 + 1e-15) + 0.5);
    if (intero == 0 && decimali == 0) {
        *uscita++ = '0';
        return uscita;
    }
    if (valore < 0 && intero != 0) *uscita++ = '-';
    char cifre[24];
    const auto n = int(std::to_chars(cifre, cifre + sizeof cifre, intero).ptr - cifre);
    const int parteIntera = n - decimali;
    if (parteIntera <= 0) {
        *uscita++ = '0';
    } else {
        uscita = std::copy_n(cifre, parteIntera, uscita);
    }
    if (decimali == 0) return uscita;
    *uscita++ = '.';
    uscita = std::fill_n(uscita, std::max(0, -parteIntera), '0');
    return std::copy(cifre + std::max(0, parteIntera), cifre + n, uscita);
}

QString TestoReale(double valore, int decimali) {
    char cifre[LunghezzaReale];
    return QString::fromLatin1(cifre, ScriviReale(cifre, valore, decimali) - cifre);
}

void AccodaReale(QByteArray& testo, double valore, int decimali) {
    char cifre[LunghezzaReale];
    testo.append(cifre, ScriviReale(cifre, valore, decimali) - cifre);
}

QString TestoReale(double valore) {
    if (!std::isfinite(valore) || valore == 0) return "0";
    char cifre[32];
    const auto fine = std::to_chars(cifre, cifre + sizeof cifre, valore, std::chars_format::general, 15).ptr;
    return QString::fromLatin1(cifre, fine - cifre);
}
