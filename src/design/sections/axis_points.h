#pragma once
#include <set>

#include "jobs/archives/sections.h"

struct Strada;

// A new section has a point on the axis that nobody measured: its ground was interpolated along the profile,
// its design lies on the grade line. It gives way when the section is typed or imported.

struct PostoSullAsse {
    bool Via = false;             // somebody else says what lies there
    std::optional<double> Quota;  // otherwise: between the measured points on both sides
    std::optional<double> Prima;
};
// Nothing: it stays as it is. livellata: the profile has an elevation of its own there.
std::optional<PostoSullAsse> CedeSullAsse(const PuntiSezione& sezione, int strato, bool livellata);

// Of the route: the sections at which the profile has ground of its own.
std::set<int> SezioniLivellate(const Percorso&);

// In all sections whose points differ from those before. Gives a line about those whose ground on the axis
// has moved, if any.
QString CediSullAsse(Strada&, const PuntiSezione& prima);
