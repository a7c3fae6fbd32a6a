#pragma once
#include "jobs/archives/route.h"
#include "jobs/stretches.h"

// What follows for the route when one value of an element was changed by hand.

struct EsitoRicalcolo {
    enum { Fatta, Incompleta, Rifiutata } Come = Fatta;
    QString Motivo;          // of the last two; an incomplete element keeps what was typed
    int Riga = 0;            // where the element stands now
    bool AltroAsse = false;  // the axis takes another way: see PortaSezioniSullAsse
};

// codice: what was changed, as Proprieta::Codice says. A curve between two straights, with or without its
// clothoids, is built anew on them; a straight or a curve that stands alone follows from what its field
// ANCORAG holds fast.
EsitoRicalcolo RicalcolaElemento(Percorso&, int riga, const QString& codice, const ListaTronchi&);

// A corner of the axis goes to another place: its straights follow, and the curves at it and at the next
// corners are built anew on them. A vertex that is none goes alone.
EsitoRicalcolo SpostaVertice(Percorso&, int riga, Punto dove, const ListaTronchi&);
