#pragma once
#include <QtCore/QStringList>

#include "design/route/stakes.h"

// A place on the route, with its elevations and what road is there. Chainages are those of the road.
struct PostoPercorso : RPicchetto {
    char Tipo;          // of the piece on which it lies
    double Scarto = 0;  // of the point that was asked for, never negative
};

// The foot of a point on the first piece of the stretch, or of all, that passes within the distance.
std::optional<PostoPercorso> PostoDaCoordinate(const Percorso&, int tratto, Punto, double entro);
// On the stretch, or on the first that has this chainage.
std::optional<PostoPercorso> PostoDaProgressiva(const Percorso&, int tratto, double progressiva);
// From where to where the stretch goes, or all of them.
Asse::Tratta Estensione(const Percorso&, int tratto);

// The same as the user reads it.
QStringList RelazioneDaCoordinate(const PostoPercorso&, const QString& lavoro, Punto cercato);
QStringList RelazioneDaProgressiva(const PostoPercorso&, const QString& lavoro);
