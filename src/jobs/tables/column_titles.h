#pragma once
#include "jobs/tables/table_model.h"

// The title of a field's column, wherever it stands; a table may lack it.
inline void Intitola(ModelloTabella& modello, const QString& campo, const QString& titolo) {
    const int posto = modello.Dati().Campo(campo);
    while (modello.Titoli.size() <= posto) modello.Titoli += QString();
    if (posto >= 0) modello.Titoli[posto] = titolo;
}
