#pragma once
#include <QtCore/QStringList>

#include "jobs/archives/route.h"
#include "jobs/design_rules.h"

// What the design rules of the job make of every circular curve in the plan. The results stand in the curves
// themselves; what is returned tells of them, line by line.

// Which way they turn: SENSO. The other two computations include it.
QStringList CalcolaSensoCurve(Percorso&);
// The cross slope of the road, PENDC, negative in a curve to the right, and how fast it is reached, SOPRAP.
QStringList CalcolaPendenzeCurve(Percorso&, const Specifiche&);
// How much wider the road is: ALLARGC1 inside the curve and ALLARGC2 outside, in the unit of ALLUM ('R'
// metres times the radius for each lane, 'P' for each metre of width, 'T' metres), on the sides of ALLDIR.
QStringList CalcolaAllargamentiCurve(Percorso&, const Specifiche&);

inline constexpr double Congiunti = 0.1;  // as far as the ends of a curve and its transition may lie apart

// How far something reaches from the axis, positive on both sides.
struct Larghezze {
    double Sinistra = 0, Destra = 0;
};
// How much wider a curve makes a road, in metres, where it is as wide as it gets.
Larghezze AllargamentoPieno(const ElementoPercorso& curva, const Larghezze& strada, int corsie);
// When somebody types the widening of a curve that the rules had computed (prima): what he has not typed
// keeps its width, in the unit in which it now stands.
void PassaAllargamentoScritto(ElementoPercorso& curva, const ElementoPercorso& prima, const Specifiche&);

// The slope that holds a car in a curve at so many km/h beside the friction of its tyres. Below 0: none is
// needed.
double PendenzaTrasversale(double velocita, double raggio, const Normativa&);
