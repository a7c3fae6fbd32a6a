#pragma once
#include <set>

#include "jobs/archives/route.h"

// The corners of the axis, and what rounds them.

// The rows of a stretch's corners. An axis that came from a drawing has none of the polygonal: there those
// count that were found where its straights meet.
std::vector<int> Spigoli(const Percorso&, int tratto);

// A hairpin has straights between its arcs. They lead to no corner, and are part of its curve as the arcs
// are. Their rows; none where no corners are known.
std::set<int> RettifiliDelleCurve(const Percorso&);
