#pragma once
#include "design/curves/curve_kinds.h"

// A piece of a curve that the user puts together: an arc, or the part of a clothoid between two radii.
struct PezzoComposto {
    bool Clotoide = false, Orario = false;
    double Parametro = 0;  // of the clothoid; of an arc its radius
    Punto Inizio, Fine;
    double RaggioInizio = 0, RaggioFine = 0;  // of a clothoid; 0: there it is straight
};

// The pieces lead from one straight of the corner to the other without a jump in direction. Their ends were
// typed with few decimals: the longest arc takes up what is left over.
Raccordo CurvaComposta(const Angolo&, const std::vector<PezzoComposto>&);
