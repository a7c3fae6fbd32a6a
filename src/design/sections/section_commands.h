#pragma once
#include "jobs/job_question.h"
#include "jobs/layers.h"

// The commands that tidy up the cross sections of a job. They ask first, write once, and tell what was done.

void CancellaDatiProgetto(const Lavoro&, Interlocutore&);
void CancellaPuntiCalcolati(const Lavoro&, Interlocutore&);
void CancellaNoteSezioni(const Lavoro&, Interlocutore&);
// Points whose coordinates don't agree with their distance from the axis lose them.
void VerificaCoordinateSezioni(const Lavoro&, Interlocutore&);

enum class CheCosa { Sezioni, SoloPunti };
// viste: how the job was when the user chose them.
void CancellaSezioni(const Lavoro&, const std::vector<int>& codici, CheCosa, Interlocutore&,
                     const std::optional<StatoTabelle>& viste = {});

// What happens to the elevations of a layer in some sections: times the factor, and then raised. SenzaQuota
// takes them away.
struct QuoteStrato {
    int Strato = 0;
    std::vector<int> Sezioni;
    double Fattore = 1, Aggiunta = 0;
};
// False, with nothing changed: the user was told, or gave up.
bool CambiaQuoteStrato(const Lavoro&, const QuoteStrato&, Interlocutore&);
// The points of layer da once more, changed so, on the other layer.
bool DuplicaStrato(const Lavoro&, int da, const QuoteStrato&, Interlocutore&);

// For the list of layers: the points of one, and the pairs for areas and volumes that name it, go with it
// when the user agrees. He learns which others refer to it.
std::function<bool(const RStrato&, const ListaStrati&)> TogliStrato(const Lavoro&, Interlocutore&);
