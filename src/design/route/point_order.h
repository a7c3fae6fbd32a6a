#pragma once
#include <optional>
#include <vector>

// The order of points that were measured, typed or drawn along the ground, whichever way: a list is never
// exact, and a wall may lean over.

inline constexpr double Sporgenza = 1.6;  // a face hangs over by its height, and by this, at most

struct PuntoInLista {
    double Distanza;
    std::optional<double> Quota;
    bool ConPrima = false;  // goes with the point before it, as the points of a wall that was built
    bool Libero = false;    // nobody put it into this place of the list: it goes where its distance says
};

struct OrdinePunti {
    std::vector<size_t> Punti;  // from left to right
    bool Incerto = false;       // nothing tells which end of a step is the first
};
// What was measured along the ground keeps its order, in one piece or in a few that go on from each other,
// also where a face leans over. Other lists go by distance; at their steps the shortest way is taken.
OrdinePunti OrdinaDaSinistra(const std::vector<PuntoInLista>&);
