#pragma once
#include <set>

#include "jobs/archives/route.h"

// The corners of the axis, and the curves that round them.

// The rows of a stretch's corners. An axis that came from a drawing has none of the polygonal: there those
// count that were found where its straights meet.
std::vector<int> Spigoli(const Percorso&, int tratto);
std::vector<Punto> PostiDi(const Percorso&, const std::vector<int>& righe);

// The straights between the arcs of a hairpin lead to no corner: they are part of its curve as the arcs are.
// Their rows; none where no corners are known.
std::set<int> RettifiliDelleCurve(const Percorso&);

// All pieces between two straights that lead to corners, and the corners that they round, counted along the
// stretch.
struct CurvaDellAsse {
    Percorso Pezzi;
    int Primo, Ultimo;  // -1 as the last one: nobody knows which
};
std::vector<CurvaDellAsse> CurveDellAsse(const Percorso&, int tratto);

// Corners at the same place are the same; those between two of them (or an end) are paired in order where
// there are equally many before and after, and all others are new or gone.
using CoppieSpigoli = std::vector<std::pair<int, int>>;  // a corner as it was and as it is
// The longest row of corners at the same places in both.
CoppieSpigoli StessiSpigoli(const std::vector<Punto>& vecchi, const std::vector<Punto>& nuovi);
// For each new corner the one that it was, or -1.
std::vector<int> SpigoliCheErano(CoppieSpigoli stessi, int vecchi, int nuovi);
