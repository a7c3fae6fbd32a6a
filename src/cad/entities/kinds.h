#pragma once
#include "cad/entities/entity.h"
#include "cad/entities/pieces.h"
#include "platform/translate.h"

// One row per kind of entity, found through its letter.
struct RigaTipo {
    char Tipo;
    const char* Nome;  // singular, as messages and dialogs show it
    void (*Pezzi)(const InfoEntita&, const Disegno&, RicevitorePezzi&);
    void (*Trasforma)(InfoEntita&, const Trasformazione&);  // moves and turns; scales only where the kind can
};

// Null for a letter that is no kind.
const RigaTipo* CercaTipo(char tipo);

extern const RigaTipo RigaPunto, RigaLinea, RigaCerchio, RigaArco, RigaEllisse, RigaTesto, RigaPolilinea,
    RigaTratteggio, RigaArea, RigaFaccia, RigaInserimento;

Aspetto AspettoDi(const InfoEntita&);
void TrasformaLati(std::vector<Lato>&, const Trasformazione&);
// The same with the pattern of its fill, also mirrored or at another size.
void TrasformaConTratteggio(InfoEntita&, const Trasformazione&);
void VisitaLati(const std::vector<Lato>&, Aspetto, bool coloreDelLato, RicevitorePezzi&);
