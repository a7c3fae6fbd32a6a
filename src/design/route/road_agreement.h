#pragma once
#include <map>
#include <set>

#include "design/route/road.h"

// Facts of the road that stand in several places, and what follows from a change of one of them.
//
// The ground on the axis of a section leads with its ground point there, if there is exactly one with an
// elevation; the head of the section follows. But what was changed in the head (in the profile, by a
// projection) goes to the point. The design on the axis is that of the grade line with its vertical curves,
// else that of the head; the points that the grade line or the design have made follow it. The ends of
// straights and arcs have the ground along the axis, where it is known. Sections, points and vertices of the
// grade line stay on the axis, and the points and assignments of sections that are gone go with them.

// Gives the sections whose design point on the axis was typed or imported, and now differs from the grade
// line, by their codes. Only with ancheScritti they follow it.
std::set<int> Accorda(const Strada& prima, Strada& dopo, bool ancheScritti);

// Sections beside the chosen ones whose design lies at another elevation on the axis, by their codes.
std::set<int> ConAltroProgetto(const Percorso& prima, const Percorso& dopo, const std::set<int>& scelte);

// The ground on the axis between the nearest points that were measured on both sides, by section; nothing
// where it was measured on one side only.
using TerrenoFraIMisurati = std::map<int, std::optional<double>>;
TerrenoFraIMisurati FraIMisurati(const PuntiSezione&);

// What belongs to sections and stretches that are gone goes with them.
void TogliDiChiNonCePiu(const Strada& prima, Strada& dopo);

using Teste = std::map<int, const ElementoPercorso*>;  // sections by their code
Teste TesteDi(const Percorso&);
