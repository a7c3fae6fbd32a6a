#include "jobs/job_question.h"

#include "jobs/tables/table_file.h"
#include "platform/text.h"
#include "platform/translate.h"

StatoTabelle TabelleOra(const Lavoro& lavoro) {
    StatoTabelle stato;
    for (const TabellaLavoro& t : TabelleLavoro) stato.emplace_back(lavoro.File(t.Estensione));
    return stato;
}

QString DatiContenuti(const Lavoro& lavoro) {
    constexpr const char* Nomi[] = {TESTO("punti rilevati %d"), TESTO("vertici della poligonale d'asse %d"),
                                    TESTO("elementi del profilo %d"), TESTO("punti delle sezioni %d")};
    QStringList dati;
    for (size_t i = 0; i < std::size(TabelleLavoro); ++i)
        if (const auto tabella =
                LeggiTabella(lavoro.File(TabelleLavoro[i].Estensione), nullptr, {.AncheMutila = true});
            tabella && tabella->Righe() > 0)
            dati += Componi(Traduci(Nomi[i]), {tabella->Righe()});
    return dati.join(", ");
}

DomandaSulLavoro::DomandaSulLavoro(const Lavoro& lavoro, StatoTabelle viste)
    : IlLavoro(lavoro), Viste(std::move(viste)) {}

Risposta DomandaSulLavoro::Chiedi(const std::function<QString()>& testo, int stile, Interlocutore& voce,
                                  const QString& titolo) {
    constexpr int Pulsanti = 0xF;
    for (QString novita;;) {
        const Risposta risposta = voce.Messaggio(novita + testo(), stile, titolo);
        const bool rinuncia =
            risposta == RispostaAnnulla || (risposta == RispostaNo && (stile & Pulsanti) == SiNo);
        // Who cannot have the job is told so by what he wants to do with it.
        if (rinuncia || !Presa.PrendiLavoro(IlLavoro.File(ArchivioPunti))) return risposta;
        StatoTabelle ora = TabelleOra(IlLavoro);
        if (ora == Viste) return risposta;
        QStringList cambiate;
        for (size_t i = 0; i < ora.size(); ++i)
            if (ora[i] != Viste[i]) cambiate += IlLavoro.Nome + TabelleLavoro[i].Estensione;
        novita = Componi(Traduci("Nel frattempo qualcuno ha cambiato %s."), {cambiate.join(", ")}) + "\n\n";
        Viste = std::move(ora);
        Presa.Lascia();
    }
}

bool DomandaSulLavoro::ChiediSeEliminare(const QString& domanda, Interlocutore& voce) {
    const auto testo = [&] {
        const QString dati = DatiContenuti(IlLavoro);
        return dati.isEmpty()
                   ? domanda
                   : domanda + "\n\n" +
                         Componi(Traduci("%s: %s. Non si potranno recuperare."), {IlLavoro.Nome, dati});
    };
    return Chiedi(testo, SiNo | IconaAvviso | SecondoPredefinito, voce, Traduci("Cancellazione dati")) ==
           RispostaSi;
}

bool DomandaSulLavoro::ChiediSeEliminareDati(Interlocutore& voce) {
    return ChiediSeEliminare(
        Traduci("Questa operazione cancellerà tutti i dati del lavoro attuale. Continuare?"), voce);
}
