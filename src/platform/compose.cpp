#include <algorithm>

#include "platform/text.h"

QString Argomento::Testo() const {
    if (const auto* intero = std::get_if<qint64>(&valore)) return QString::number(*intero);
    if (const auto* reale = std::get_if<double>(&valore)) return TestoReale(*reale);
    return std::get<QString>(valore);
}

double Argomento::Numero() const {
    if (const auto* intero = std::get_if<qint64>(&valore)) return double(*intero);
    if (const auto* reale = std::get_if<double>(&valore)) return *reale;
    return ValoreReale(std::get<QString>(valore));
}

namespace {

struct Segnaposto {
    bool ASinistra = false;
    int Larghezza = 0, Precisione = -1;
    QChar Tipo;
};

QString formatta(const Segnaposto& posto, const Argomento& argomento) {
    QString testo;
    switch (posto.Tipo.unicode()) {
        case 'f':
            testo = TestoReale(argomento.Numero(), posto.Precisione < 0 ? 6 : posto.Precisione);
            break;
        case 'd':
            testo = TestoReale(argomento.Numero(), 0);
            break;
        default:
            testo = argomento.Testo().left(posto.Precisione);
    }
    return posto.ASinistra ? testo.leftJustified(posto.Larghezza) : testo.rightJustified(posto.Larghezza);
}

}  // namespace

QString Componi(const QString& formato, std::initializer_list<Argomento> argomenti) {
    const auto* argomento = argomenti.begin();
    QString risultato;
    qsizetype i = 0;
    const auto carattere = [&] { return i < formato.size() ? formato[i] : QChar(); };
    // A width or a number of decimals: digits, or '*' for the next argument.
    const auto numero = [&] {
        if (carattere() == '*' && argomento != argomenti.end()) {
            i++;
            return int(std::clamp((argomento++)->Numero(), 0.0, 1000.0));
        }
        int valore = 0;
        for (; carattere() >= '0' && carattere() <= '9'; i++) {
            valore = std::min(1000, valore * 10 + carattere().digitValue());
        }
        return valore;
    };

    while (i < formato.size()) {
        if (formato[i] != '%') {
            risultato += formato[i++];
            continue;
        }
        const qsizetype inizio = i++;
        if (carattere() == '%') {
            risultato += formato[i++];
            continue;
        }
        Segnaposto posto;
        posto.ASinistra = carattere() == '-';
        i += posto.ASinistra;
        posto.Larghezza = numero();
        if (carattere() == '.') {
            i++;
            posto.Precisione = numero();
        }
        posto.Tipo = carattere();
        i++;
        const bool noto = posto.Tipo == 's' || posto.Tipo == 'd' || posto.Tipo == 'f';
        if (noto && argomento != argomenti.end()) {
            risultato += formatta(posto, *argomento++);
        } else {
            risultato += QStringView(formato).mid(inizio, i - inizio);
        }
    }
    return risultato;
}
