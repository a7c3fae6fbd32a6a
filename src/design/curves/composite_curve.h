#pragma once
#include "design/curves/curve_kinds.h"

// A piece of a curve that the user puts together: an arc, or the part of a clothoid between two radii.
struct PezzoComposto {
    bool Clotoide = false, Orario = false;
    double Parametro = 0;  // of the clothoid; of an arc its radius
    // Where it begins and ends, if the user knows: the curve is only compared with it.
    std::optional<Punto> Inizio, Fine;
    // Of a clothoid; 0: there it is straight. Without it the clothoid joins what stands beside it.
    std::optional<double> RaggioInizio, RaggioFine;
    // Of an arc; without it the distance of its ends tells, and else it takes what the others leave of the
    // corner.
    std::optional<double> Lunghezza;

    bool operator==(const PezzoComposto&) const = default;
};

// The pieces lead from one straight of the corner to the other without a jump in direction. What was typed
// has few decimals: the longest arc takes up what is left over.
Raccordo CurvaComposta(const Angolo&, const std::vector<PezzoComposto>&);

// As a line of a settings file.
QString TestoPezzo(const PezzoComposto&);
std::optional<PezzoComposto> PezzoDaTesto(const QString&);
