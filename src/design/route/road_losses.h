#pragma once
#include <QtCore/QStringList>

#include "design/route/road.h"

// What a change takes from the road or leaves behind, so that the user hears of it before it is stored.

// Places where the axis breaks off and goes on elsewhere, or in another direction although a curve begins or
// ends there, and did not before.
struct Buco {
    int Tratto;
    double Progressiva, Lunghezza;
    double Piega;  // in gon; 0 for a hole
};
std::vector<Buco> BuchiNuovi(const Percorso& prima, const Percorso& dopo);

// What somebody has measured, typed or designed, and is no longer there; in words, to be asked about. Empty:
// nothing but what the user knows already.
QString Perdite(const Strada& prima, const Strada& dopo, const ModoSalva& = {});
// The same of the axis below sections and vertices that stay, and wait for it.
QString SenzaAsse(const Strada& prima, const Strada& dopo, const ModoSalva& = {});
// Where the change leaves a piece of the road without sections: a message for each end that was made longer,
// and for each gap between two that is a quarter wider than the widest before.
QStringList SenzaPiuSezioni(const Percorso& prima, const Percorso& dopo);
// What the user should know when the axis of some sections has moved, a message each: measured layers besides
// the terrain stayed behind, ground that was typed by its distance didn't.
QStringList AvvisiAsseSpostato(const Strada& prima, const Strada& dopo);
// In the same words what belongs to a stretch.
QString ContenutoTronco(const Strada&, int tratto);
