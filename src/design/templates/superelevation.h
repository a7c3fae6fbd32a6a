#pragma once
#include <QtCore/QStringList>
#include <functional>

#include "jobs/archives/edges.h"
#include "jobs/archives/sections.h"
#include "jobs/design_rules.h"

// How the road turns into the cross slope of its curves and widens for them, and what of that every section
// gets.

// The points of the platform that a section has, from left to right.
using PiattaformaDi = std::function<PuntiSezione(const ElementoPercorso& sezione)>;

// The rules of the job for every curve, and from them the slope of the sections (PENDC) and how much wider
// their sides are, as a ratio (ALLARGC1 on the left, ALLARGC2 on the right); what the user gave to a section
// stays. Returns where the edges turn, in the order of the route.
std::vector<RCiglio> CalcolaPendenzeAllargamenti(Percorso&, const Specifiche&, const PiattaformaDi&);

// What that gave to every section on a curve, where all have one platform.
enum class RelazioneSezioni { Pendenze, Allargamenti };
QStringList RelazionePendenzeAllargamenti(const Percorso&, const Specifiche&, const PuntiSezione& piattaforma,
                                          RelazioneSezioni, const QString& lavoro);

// How much of a widening is reached at a part (0 to 1) of a transition.
double DistribuzioneAllargamento(double parte);
