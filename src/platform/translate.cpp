#include "platform/translate.h"

#include <QtCore/QCoreApplication>
#include <QtCore/QFile>
#include <QtCore/QTranslator>
#include <QtCore/QtEndian>
#include <cstring>

#include "platform/paths.h"

namespace {

constexpr const char* Sigle[] = {"it", "en", "de", "fr", "es", "pt", "cs", "sk"};
constexpr int Lingue = std::size(Sigle);

QString dizionario(const QString& nome, int lingua) {
    return PercorsoReale(CartellaProgramma() + "lingue/" + nome + Sigle[lingua] + ".qm");
}

// Qt trusts the lengths inside a dictionary: one that points out of a damaged file would end the program.
bool sano(const QString& nome) {
    QFile file(nome);
    if (nome.isEmpty() || !file.open(QIODevice::ReadOnly)) return false;
    const QByteArray tutto = file.readAll();
    const auto numero = [](QByteArrayView b, qsizetype posto) {
        return posto + 4 <= b.size() ? qsizetype(qFromBigEndian<quint32>(b.data() + posto)) : b.size();
    };
    QByteArrayView indice, messaggi;
    for (qsizetype i = 16; i < tutto.size();) {  // after the mark: tag, length, content
        const qsizetype lunghezza = numero(tutto, i + 1);
        if (i + 5 + lunghezza > tutto.size()) return false;
        const QByteArrayView parte = QByteArrayView(tutto).sliced(i + 5, lunghezza);
        if (uchar(tutto[i]) == 0x42) indice = parte;
        if (uchar(tutto[i]) == 0x69) messaggi = parte;
        i += 5 + lunghezza;
    }
    for (qsizetype voce = 4; voce < indice.size(); voce += 8) {
        qsizetype i = numero(indice, voce);
        while (i < messaggi.size() && messaggi[i] != 1) {
            const qsizetype lunghezza = messaggi[i] == 5 ? 0 : numero(messaggi, i + 1);
            if (messaggi[i] == 3 && lunghezza % 2) break;  // not translated: nobody reads on
            i += 5 + lunghezza;
        }
        if (i >= messaggi.size()) return false;
    }
    return true;
}

// Empty while the language is Italian.
QTranslator& testi() {
    static QTranslator unico;
    return unico;
}

}  // namespace

QString Traduci(const char* testo) {
    const QString tradotto = testi().isEmpty() ? QString() : testi().translate("Trelvo", testo);
    if (!tradotto.isEmpty()) return tradotto;
    const char* contesto = std::strstr(testo, "¦");
    return contesto ? Traduci(QByteArray(testo, contesto - testo).constData()) : QString::fromUtf8(testo);
}

QString Traduci(const char* testo, const char* contesto) {
    return Traduci((QByteArray(testo) + "¦" + contesto).constData());
}

QString Traduci(const QString& testo) {
    return Traduci(testo.toUtf8().constData());
}

QStringList InOgniLingua(const char* testo) {
    QStringList testi = {QString::fromUtf8(testo)};
    for (int lingua = 1; lingua < Lingue; ++lingua)
        if (QTranslator altra; sano(dizionario("", lingua)) && altra.load(dizionario("", lingua)))
            testi += altra.translate("Trelvo", testo);
    return testi;
}

bool LinguaDisponibile(int lingua) {
    return lingua == 0 || (lingua > 0 && lingua < Lingue && EsisteFile(dizionario("", lingua)));
}

bool ImpostaLingua(int lingua) {
    static QTranslator testiQt;
    const bool disponibile = LinguaDisponibile(lingua);
    if (!disponibile) lingua = 0;
    // An empty file name empties the translator.
    const QString file = lingua == 0 ? QString() : dizionario("", lingua);
    const bool letto = testi().load(sano(file) ? file : QString()) || lingua == 0;
    QCoreApplication::removeTranslator(&testiQt);
    if (const QString diQt = dizionario("qtbase_", letto ? lingua : 0); sano(diQt) && testiQt.load(diQt))
        QCoreApplication::installTranslator(&testiQt);
    return disponibile && letto;
}
