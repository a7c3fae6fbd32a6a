#include "cad/tables/resource_reader.h"

#include <QtCore/QFile>

#include "platform/code_page.h"
#include "platform/messages.h"
#include "platform/numbers.h"
#include "platform/paths.h"
#include "platform/translate.h"

LettoreRisorsa::LettoreRisorsa(const QString& nomeFile) {
    QFile file(PercorsoReale(nomeFile));
    if (!file.open(QIODevice::ReadOnly)) throw ErroreRisorsa{file.errorString()};
    const QString testo = DaWindows1252(file.readAll());
    Righe = testo.left(testo.indexOf(QChar(26))).split('\n');  // Ctrl+Z ends the text of old files
    for (QString& riga : Righe)
        if (riga.endsWith('\r')) riga.chop(1);
}

QString LettoreRisorsa::Riga() {
    return Prossima < Righe.size() ? Righe[Prossima++] : QString();
}

QString LettoreRisorsa::RigaUtile() {
    while (Prossima < Righe.size()) {
        const QString riga = Riga().trimmed();
        if (!riga.isEmpty() && !riga.startsWith(';')) return riga;
    }
    return {};
}

double LettoreRisorsa::Reale(QStringView campo) const {
    const auto valore = LeggiReale(campo);
    if (!valore) Rifiuta(Traduci("\"%s\" non è un numero").replace("%s", campo.toString()));
    return *valore;
}

void LettoreRisorsa::Rifiuta(const QString& motivo) const {
    throw ErroreRisorsa{Traduci("riga") + ' ' + QString::number(Prossima) + ": " + motivo};
}

bool LeggiRisorsa(const QString& nomeFile, const QString& annuncio, const QString& fatto,
                  Interlocutore& interlocutore, const std::function<void(LettoreRisorsa&)>& leggi) {
    if (!EsisteFile(nomeFile)) {
        interlocutore.ScriviMessaggio(Traduci("File non trovato: ") + '"' + nomeFile + '"');
        return false;
    }
    interlocutore.ScriviMessaggio(QString(annuncio).replace("%s", nomeFile));
    try {
        LettoreRisorsa lettore(nomeFile);
        leggi(lettore);
    } catch (const ErroreRisorsa& errore) {
        interlocutore.AccodaMessaggio(Traduci("Errore") + " (" + errore.Motivo + ')');
        return false;
    }
    interlocutore.AccodaMessaggio(fatto);
    return true;
}
