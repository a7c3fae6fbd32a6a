#pragma once
#include "cad/geometry/point.h"

struct InfoEntita;
class Disegno;

// The box of an entity in the plan, exact for curves.
Riquadro RiquadroEntita(const InfoEntita&, const Disegno&);
// Where it may leave marks on a picture, given its box: letters reach below theirs.
Riquadro RiquadroDipinto(const InfoEntita&, const Riquadro&);
// Widens the elevations with those of the entity's points.
void AllargaQuote(const InfoEntita&, Estremi&);
