#pragma once
#include "cad/entities/drawing.h"
#include "cad/entities/insert.h"

class Editor;

// What the block manager does. Every change is a step of "Annulla".

bool BloccoUsato(const Disegno&, const QString& nome);
void EliminaBlocchi(Disegno&, const QStringList& nomi);
// The inserts follow the new name.
void RinominaBlocco(Disegno&, const QString& nome, const QString& nuovo, const QString& descrizione);

void InserisciBlocco(Editor&, const ModelloInserimento&, const Punto3& posto);
// Hangs the block on the cursor; every click places one.
void AvviaInserimento(Editor&, const ModelloInserimento&);
