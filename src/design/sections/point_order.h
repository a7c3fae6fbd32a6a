#pragma once
#include <optional>
#include <vector>

// The order of points that were measured, typed or drawn along the ground, whichever way: a list is never
// exact, and a wall may lean over.

struct PuntoInLista {
    double Distanza;
    std::optional<double> Quota;
    bool ConPrima = false;  // goes with the point before it, as the points of a wall that was built
    bool Libero = false;    // nobody put it into this place of the list: it goes where its distance says
};

struct OrdinePunti {
    std::vector<size_t> Punti;  // from left to right
    bool Incerto = false;       // a point at a step could as well stand on its other side
};
// What runs one way keeps its order, also where it steps back by less than it rises or falls. Other lists are
// taken apart where they leap, and their parts put together to the shortest line that goes on to the right.
OrdinePunti OrdinaDaSinistra(const std::vector<PuntoInLista>&);

// A line typed from its middle outwards, first one half and then the other.
bool DueMeta(const std::vector<PuntoInLista>&);
