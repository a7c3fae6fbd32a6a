#include "platform/messages.h"

Risposta InterlocutoreMuto::Messaggio(const QString& testo, int stile, const QString&) {
    Messaggi.push_back(testo);
    if (!Risposte.empty()) {
        const Risposta risposta = Risposte.front();
        Risposte.erase(Risposte.begin());
        return risposta;
    }
    const int pulsanti = stile & 15;
    return pulsanti == SiNo || pulsanti == SiNoAnnulla ? RispostaNo : RispostaOk;
}

void InterlocutoreMuto::AccodaMessaggio(const QString& testo) {
    if (Righe.empty()) Righe.emplace_back();
    Righe.back() = (Righe.back().trimmed() + ' ' + testo.trimmed()).trimmed();
}
