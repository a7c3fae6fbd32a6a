#pragma once
#include <functional>

#include "cad/entities/entity.h"
#include "cad/geometry/polygon.h"

class Disegno;

// The fills of hatches, areas and 3D faces.

// The closed rings around a fill: what lies within an odd number of them is inside. The sides may stand in
// any order and direction; small gaps between them are closed.
std::vector<Anello> ContorniRiempimento(const PartiEntita&);

// The same sides, each beginning where the one before ends, as far as they do.
std::vector<Lato> LatiInOrdine(const std::vector<Lato>&);

// What an entity of lines and curves lends to an outline. Curves are cut into chords that keep within a
// millimetre and a thousandth of the radius.
void AccodaLati(const InfoEntita&, const Disegno&, std::vector<Lato>&);

// How much of a pattern is wanted; by default all of it.
struct AmbitoTratteggio {
    Riquadro Finestra{-1e300, -1e300, 1e300, 1e300};
    double Minimo = 0;        // finer distances aren't told apart: lines are thinned out, dashes run together
    int LimiteRighe = 50000;  // per family; of more only every second, fourth ... is drawn
    int LimiteTratti = 50000;  // per line
    bool Continue = false;     // without dashes
};

// The scale of the fill, also where it follows from the outline; and where, at this scale, a line of the
// pattern begins.
double ScalaEffettiva(const PartiEntita&, const InfoStileTratteggio&);
Punto OrigineLinea(const LineaTratteggio&, const PartiEntita&, double scala);
// The direction of its lines, and the way to the next one at this scale.
double AngoloLinea(const LineaTratteggio&, const PartiEntita&);
double PassoLinea(const LineaTratteggio&, const PartiEntita&, double scala);  // to the left; below 0 right

// Gives the dashes of a pattern fill, for the screen, for files and to explode it. A dot has equal ends. All
// fills with the same pattern, scale and angle lie on one net over the whole plane.
void RigheTratteggio(const PartiEntita&, const Tabelle&, const AmbitoTratteggio&,
                     const std::function<void(Punto da, Punto a)>& riceve);
