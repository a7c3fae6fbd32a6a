#include "installer/phrases.h"

#include <QtCore/QFile>
#include <QtCore/QStringDecoder>
#include <algorithm>
#include <optional>

#include "platform/code_page.h"
#include "platform/paths.h"

namespace {

const char* const Linguaggi[] = {"ITA", "ENG", "GER", "FRE", "SPA", "POR", "CZE", "SLO",
                                 "BUL", "JAP", "RUS", "POL", "HUN", "TUR", "ROM", "UKR",
                                 "FIN", "EST", "SER", "CHN", "GRE", "CRO", "UYG", "NLD"};

QString Decodifica(const QByteArray& byte) {
    const auto codifica = QStringConverter::encodingForData(byte);
    return codifica ? QString(QStringDecoder(*codifica)(byte)) : DaWindows1252(byte);
}

// The text of an element, which stands on one line.
std::optional<QString> Elemento(const QString& riga, const QString& nome) {
    if (!riga.contains('<' + nome + '>') || !riga.contains("</" + nome + '>')) return {};
    return riga.section('>', 1, 1).section('<', 0, 0);
}

}  // namespace

Frasi::Frasi(const QString& nome) {
    QFile file(PercorsoReale(nome));
    if (!file.open(QIODevice::ReadOnly)) return;
    Frase frase;
    enum { Fuori, Codice, Origine, Traduzioni } atteso = Fuori;
    const QStringList righe = Decodifica(file.readAll()).split('\n');
    for (const QString& riga : righe) {
        if (riga.contains("<record>")) frase = {}, atteso = Codice;
        if (const auto testo = Elemento(riga, "code"); testo && atteso == Codice)
            frase.Codice = *testo, atteso = Origine;
        if (const auto testo = Elemento(riga, "origin"); testo && atteso == Origine)
            frase.Origine = *testo, atteso = Traduzioni;
        for (size_t i = 0; atteso == Traduzioni && i < std::size(Linguaggi); ++i)
            if (const auto testo = Elemento(riga, QString("translate_") + Linguaggi[i]))
                frase.Traduzione[i] = *testo;
        if (riga.contains("</record>")) Elenco.push_back(frase), atteso = Fuori;
    }
}

QString Frasi::Traduci(const QString& chiave) const {
    const auto frase = std::find_if(Elenco.begin(), Elenco.end(), [&](const Frase& f) {
        return f.Codice.compare(chiave, Qt::CaseInsensitive) == 0;
    });
    if (frase == Elenco.end()) return {};
    const QString& testo = frase->Traduzione.at(Lingua);
    return testo.trimmed().isEmpty() ? frase->Origine : testo;
}

QString Frasi::TestoLista(const QString& testo) const {
    const QString tradotto = Traduci(testo.startsWith("T:") ? testo.mid(2) : testo);
    return tradotto.isEmpty() ? testo : tradotto;
}
