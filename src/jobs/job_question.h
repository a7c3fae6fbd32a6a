#pragma once
#include "jobs/job.h"
#include "jobs/tables/table_lock.h"
#include "platform/file_set.h"
#include "platform/messages.h"

// How the tables of a job stand on the disk.
using StatoTabelle = std::vector<ImprontaFile>;
StatoTabelle TabelleOra(const Lavoro&);
// How much they hold, in words; empty without any data.
QString DatiContenuti(const Lavoro&);

// The question before something of a job goes for good. The answer counts for what the user has seen: when
// somebody else has changed the job since then, he is told and asked again. From the answer on nobody else
// changes it, as long as this value lives.
class DomandaSulLavoro {
 public:
    explicit DomandaSulLavoro(const Lavoro& lavoro) : DomandaSulLavoro(lavoro, TabelleOra(lavoro)) {}
    DomandaSulLavoro(const Lavoro&, StatoTabelle viste);

    Risposta Chiedi(const std::function<QString()>& testo, int stile, Interlocutore&,
                    const QString& titolo = {});
    Risposta Chiedi(const QString& testo, int stile, Interlocutore& voce, const QString& titolo = {}) {
        return Chiedi([&] { return testo; }, stile, voce, titolo);
    }
    // Before all data of the job go; it says how much they are.
    bool ChiediSeEliminare(const QString& domanda, Interlocutore&);
    bool ChiediSeEliminareDati(Interlocutore&);  // of the current job

 private:
    const Lavoro IlLavoro;
    StatoTabelle Viste;
    PresaTabelle Presa;
};
