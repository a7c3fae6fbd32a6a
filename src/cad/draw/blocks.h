#pragma once
#include <QtCore/QStringList>

#include "cad/entities/drawing.h"

class Editor;

// What the block manager does. Every change is a step of "Annulla".

// A text of a block whose value is given by each insert.
bool EAttributoVariabile(const InfoEntita&);

bool BloccoUsato(const Disegno&, const QString& nome);
void EliminaBlocchi(Disegno&, const QStringList& nomi);
// The inserts follow the new name.
void RinominaBlocco(Disegno&, const QString& nome, const QString& nuovo, const QString& descrizione);

// An insert before it has a place.
struct ModelloInserimento {
    QString Blocco;
    Punto3 Scala{1, 1, 1};
    double Rotazione = 0;
    QStringList Attributi;  // values, in the order of the block's members; missing ones keep their default
};

InfoEntita CreaInserimento(const Disegno&, const ModelloInserimento&, const Punto3& posto);
void InserisciBlocco(Editor&, const ModelloInserimento&, const Punto3& posto);
// Hangs the block on the cursor; every click places one.
void AvviaInserimento(Editor&, const ModelloInserimento&);
