#pragma once
#include "design/sections/section_points.h"

// Points computed between the layers of a section, so that every layer is defined where another one needs it.
// Origin and Nota of such a point say who made it, and how. Elevations that are missing between known ones
// are filled in before; each layer stays in its order.

// Widens a layer to where the reference begins and ends: at the elevation of its end, or along its last
// piece. Both have elevations.
struct Allargato {
    bool Inizio = false, Fine = false;
};
Allargato ControllaEstremi(PuntiSezione& strato, const PuntiSezione& riferimento, bool prolunga,
                           const QString& origine);

// The points that ask for it (Proiezione) are carried on, or back, along their piece to where it meets the
// other layer; to the first that it meets when they ask for all. Only their place changes.
struct ModoProlungamento {
    bool OltreTerreno = false;  // the design may also meet the terrain beyond its ends, along its last piece
    bool TieniNulli = false;    // what would shrink to nothing stays as it is: it would forget its slope
    bool SoloLontani = false;   // what lies on the other layer already stays there
};
struct Prolungati {
    int Riusciti = 0, Mancati = 0;
};
Prolungati IntersezionePerProlungamento(std::vector<PuntiStrato>&, ModoProlungamento, const QString& origine);

// A point on both layers where they cross, unless one that is there lies within both distances. How many were
// new on both.
int IntersezioneStrati(PuntiSezione& a, PuntiSezione& b, double distanza, double dislivello,
                       const QString& origine);

// A point on the second layer wherever the first has one. How many.
int ProiettaTraStrati(const PuntiSezione& da, PuntiSezione& su, const QString& origine);
