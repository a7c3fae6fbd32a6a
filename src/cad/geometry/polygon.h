#pragma once
#include <vector>

#include "cad/geometry/point.h"

// Plane polygons with holes. Every ring closes by itself: repeating the first vertex at the end changes
// nothing. Where a ring crosses itself, what it encloses an even number of times is outside.

using Anello = std::vector<Punto>;

// Positive when the ring runs counter-clockwise.
double AreaAnello(const Anello& anello);

enum class PosizionePunto { Fuori, Dentro, SulBordo };

struct CPolig {
    Anello Vertici;
    std::vector<Anello> Interni;  // the holes: within the outer ring and apart from each other

    double CalcolaArea(bool interni = true) const;
    // SulBordo: within Tolleranza of the outer ring. The border of a hole is inside.
    PosizionePunto ClassificaPunto(Punto p, bool interni = true) const;

    // Each piece with its own holes: outer rings counter-clockwise, holes clockwise.
    std::vector<CPolig> CalcolaIntersezione(const CPolig& altro) const;
    std::vector<CPolig> CalcolaUnione(const CPolig& altro) const;
    std::vector<CPolig> CalcolaDifferenza(const CPolig& altro) const;

    // The same figure as one ring, which runs to each hole and back along a bridge without width.
    Anello UnisciInterni() const;
};
