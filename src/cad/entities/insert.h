#pragma once
#include <QtCore/QStringList>

#include "cad/entities/entity.h"
#include "cad/entities/transform.h"

class Disegno;

// From the frame of the block to the drawing.
Trasformazione TrasformazioneBlocco(const InfoEntita& inserimento);

// What a block has on layer "0" lies on the layer of its insert: it is shown and hidden with it.
int LayerNelDisegno(int layer, const InfoEntita& inserimento, const Disegno&);
bool CongelatoNelDisegno(const InfoEntita& membro, const InfoEntita& inserimento, const Disegno&);
// Whether nothing of an insert is seen because all that could be is frozen.
bool NascostoDaiMembri(const InfoEntita& inserimento, const Disegno&);

// Whether a member leaves its colour to the insert: one "by block", or by layer on layer "0".
bool ColoreDaInserimento(::Colore, int layer, const Disegno&);

// A text of a block as an entity of the drawing. Where the insert mirrors it, it takes the same room and can
// be read.
void PosaTesto(InfoEntita&, const Trasformazione& posto, const Disegno&);

// A text of a block whose value is given by each insert.
bool EAttributoVariabile(const InfoEntita&);

// An insert before it has a place.
struct ModelloInserimento {
    QString Blocco;
    Punto3 Scala{1, 1, 1};
    double Rotazione = 0;
    QStringList Attributi;  // values, in the order of the block's members; missing ones keep their default
};

InfoEntita CreaInserimento(const Disegno&, const ModelloInserimento&, const Punto3& posto);
