#include "platform/translate.h"

#include <QtCore/QCoreApplication>
#include <QtCore/QTranslator>

#include "platform/paths.h"

namespace {

constexpr const char* Sigle[] = {"it", "en", "de", "fr", "es", "pt", "cs", "sk"};
constexpr int Lingue = std::size(Sigle);

QString dizionario(const QString& nome, int lingua) {
    return PercorsoReale(CartellaProgramma() + "lingue/" + nome + Sigle[lingua] + ".qm");
}

// Empty while the language is Italian.
QTranslator& testi() {
    static QTranslator unico;
    return unico;
}

}  // namespace

QString Traduci(const char* testo) {
    const QString tradotto = testi().isEmpty() ? QString() : testi().translate("Trelvo", testo);
    return tradotto.isEmpty() ? QString::fromUtf8(testo) : tradotto;
}

QString Traduci(const QString& testo) {
    return testi().isEmpty() ? testo : Traduci(testo.toUtf8().constData());
}

bool LinguaDisponibile(int lingua) {
    return lingua == 0 || (lingua > 0 && lingua < Lingue && EsisteFile(dizionario("", lingua)));
}

bool ImpostaLingua(int lingua) {
    static QTranslator testiQt;
    const bool disponibile = LinguaDisponibile(lingua);
    if (!disponibile) lingua = 0;
    // An empty file name empties the translator.
    const bool letto = testi().load(lingua == 0 ? QString() : dizionario("", lingua)) || lingua == 0;
    QCoreApplication::removeTranslator(&testiQt);
    if (testiQt.load(dizionario("qtbase_", letto ? lingua : 0)))
        QCoreApplication::installTranslator(&testiQt);
    return disponibile && letto;
}
