#pragma once
#include "cad/tables/tables.h"

// Rows of the tables by name. Blanks around a name and its case don't count; of equal names the first row is
// found.

inline constexpr int MassimoNomeLayer = 250;  // as long as other programs take them

bool StessoNome(QStringView a, QStringView b);

// Entry of a list of records with a Nome, -1 when there is none.
template <class Lista>
int CercaNome(QStringView nome, const Lista& lista) {
    for (size_t i = 0; i < lista.size(); ++i)
        if (StessoNome(lista[i].Nome, nome)) return int(i);
    return -1;
}
int CercaLayer(QStringView nome, const Tabelle&);  // by the part of the name that layers keep
int CercaTratteggio(QStringView nome, const Tabelle&);
int CercaFonte(QStringView nomeFile, const Tabelle&);
int CercaStileTesto(QStringView nome, const Tabelle&);

// The row of this name, appended when it is missing; one that exists stays as it is.
int AggiungiLayer(Tabelle&, const QString& nome, Colore colore = Bianco, int tipoLinea = PrimoTipoLinea,
                  bool congelato = false);
int AggiungiStileTesto(Tabelle&, const QString& nome, int font, double altezza = 0, double larghezza = 1);

// The name cut to the length that layers keep; when a layer has it already, numbered: "...~1". Two long names
// of a file thus stay two layers.
QString NomeLayerLibero(const QString& nome, const Tabelle&);

// Line-type codes of entities and entries of the list. What is neither counts as "DaLayer".
int IndiceDaTipoLinea(int codice, const Tabelle&);
int TipoLineaDaIndice(int indice, const Tabelle&);

// What an entity on this layer is drawn with. "DaBlocco" outside a block counts as "DaLayer"; a layer or line
// type that doesn't exist gives white, or a continuous line.
Colore ColoreEffettivo(Colore colore, int layer, const Tabelle&);
const InfoTipoLinea& TipoLineaEffettivo(int codice, int layer, const Tabelle&);
