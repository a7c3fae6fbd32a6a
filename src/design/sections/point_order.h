#pragma once
#include <optional>
#include <vector>

// The order of points that were measured, typed or drawn along the ground, whichever way: a list is never exact, and a
// wall may lean over.

struct PuntoInLista {
    double Distanza;
    std::optional<double> Quota;
    bool ConPrima = false;  // goes with the point before it, as the points of a wall that was built
    bool Libero = false;    // nobody put it into this place of the list: it goes where its distance says
};

struct OrdinePunti {
    std::vector<size_t> Punti;  // from left to right
    bool Incerto = false;       // two points at a step came from different parts, and nothing tells which is first
};
// What runs one way keeps its order, also where it steps back by less than it rises or falls. Parts of the list are put
// together, each with its own end of a step at which they meet. All else is put in order by distance.
OrdinePunti OrdinaDaSinistra(const std::vector<PuntoInLista>&);

// A line that is no ring, typed from its middle outwards, first one half and then the other.
bool DueMeta(const std::vector<PuntoInLista>&);
