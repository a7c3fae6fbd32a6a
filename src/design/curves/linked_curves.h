#pragma once
#include "design/curves/curve_kinds.h"
#include "jobs/stretches.h"

// Curves that take the place of pieces of the route, together with their neighbours: between two curves,
// between two straights that don't meet, between a curve and its straight.
struct Sostituzione {
    Raccordo Curva;                     // from the start of the first row to the end of the last one
    int PrimaRiga = 0, UltimaRiga = 0;  // of the archive; points and sections between them stay
};

// The clothoid that leads from one circle to another; curvatures as of the route, positive to the left. With
// circles that turn against each other it passes through a point without curvature. None when it would have
// to be too long.
std::optional<ElementoPiano> ClotoideTraCerchi(Punto centro1, double curvatura1, Punto centro2,
                                               double curvatura2);

// The part of a circular curve from its start, or to its end, as far as a point on its circle.
ElementoPiano ArcoFinoA(const ElementoPiano& arco, Punto, bool daInizio);

// In place of a straight between two circular curves that turn against each other.
Sostituzione ClotoidiDiFlesso(const Percorso&, int rigaRettifilo);

// In place of a straight between two others: two circular curves of unlike radius and a clothoid between
// them.
struct DatiContinuita {
    double Raggio1 = 0, Tangente1 = 0, Raggio2 = 0, Tangente2 = 0;
};
Sostituzione ClotoideDiContinuita(const Percorso&, int rigaRettifilo, const DatiContinuita&);

// A piece that turns from no curvature to some and back is two records.
std::vector<ElementoPercorso> Registra(const Raccordo&, int tratto);
// Puts the new pieces into the archive.
void Sostituisci(Percorso&, const ListaTronchi&, const Sostituzione&);
