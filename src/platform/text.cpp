#include "platform/text.h"

#include <algorithm>

namespace {

QChar maiuscola(QChar c) {
    return c >= 'a' && c <= 'z' ? QChar(c.unicode() - 32) : c;
}
QChar minuscola(QChar c) {
    return c >= 'A' && c <= 'Z' ? QChar(c.unicode() + 32) : c;
}

}  // namespace

QString CentraTesto(const QString& testo, int larghezza, QChar riempimento) {
    const int sinistra = std::max(0, larghezza - int(testo.size())) / 2;
    return RiempiADestra(QString(sinistra, riempimento) + testo, larghezza, riempimento);
}

QString RiempiASinistra(const QString& testo, int larghezza, QChar riempimento) {
    return testo.rightJustified(std::max(0, larghezza), riempimento, true);
}

QString RiempiADestra(const QString& testo, int larghezza, QChar riempimento) {
    return testo.leftJustified(std::max(0, larghezza), riempimento, true);
}

QString Spazi(int numero) {
    return QString(std::max(0, numero), ' ');
}

QString TogliSpazi(const QString& testo) {
    const auto daTogliere = [](QChar c) { return c <= ' '; };
    const auto inizio = std::find_if_not(testo.begin(), testo.end(), daTogliere);
    const auto fine = std::find_if_not(testo.rbegin(), std::make_reverse_iterator(inizio), daTogliere).base();
    return testo.mid(inizio - testo.begin(), fine - inizio);
}

QString InMaiuscolo(const QString& testo) {
    QString risultato = testo;
    std::transform(testo.begin(), testo.end(), risultato.begin(), maiuscola);
    return risultato;
}

QString InizialiMaiuscole(const QString& testo) {
    QString risultato = TogliSpazi(testo);
    bool iniziale = true;
    for (QChar& c : risultato) {
        c = iniziale ? maiuscola(c) : minuscola(c);
        iniziale = c == ' ';
    }
    return risultato;
}

QString EspandiTabulazioni(const QString& testo) {
    QString risultato;
    for (const QChar c : testo) {
        if (c == '\t') {
            risultato += Spazi(8 - int(risultato.size() % 8));
        } else {
            risultato += c;
        }
    }
    return risultato;
}

bool IniziaConLettera(const QString& testo) {
    return !testo.isEmpty() && maiuscola(testo[0]) >= 'A' && maiuscola(testo[0]) <= 'Z';
}

QString ElencoBreve(QStringList testi) {
    constexpr int Nominati = 10;
    if (testi.size() > Nominati) testi = testi.first(Nominati) << "...";
    return testi.join(", ");
}

QDate LeggiData(const QString& testo) {
    for (const char* forma : {"d-M-yyyy", "d/M/yyyy", "d.M.yyyy", "yyyy-M-d", "yyyyMMdd"})
        if (const QDate data = QDate::fromString(testo.trimmed(), forma); data.isValid()) return data;
    for (const char* forma : {"d-M-yy", "d/M/yy", "d.M.yy"})
        if (const QDate data = QDate::fromString(testo.trimmed(), forma); data.isValid())
            return data.addYears(data.year() < QDate::currentDate().year() - 80 ? 100 : 0);
    return {};
}

QString EstraiCampo(const QString& testo, const QString& separatore, int n) {
    if (n < 1) return {};
    qsizetype inizio = 0;
    for (;; n--) {
        const qsizetype fine = separatore.isEmpty() ? -1 : testo.indexOf(separatore, inizio);
        if (n == 1) return testo.mid(inizio, fine < 0 ? -1 : fine - inizio);
        if (fine < 0) return {};
        inizio = fine + separatore.size();
    }
}

QString Token(const QString& testo, int n, const QString& separatore) {
    return EstraiCampo(testo, separatore.isEmpty() ? "," : separatore, n);
}
