#pragma once
#include "design/sections/areas.h"

// Volumes of cut and fill between the sections of a route.

enum class FormulaVolumi {
    Classica = 1,      // the mean of both areas times their distance
    Ragguagliate = 2,  // where cut passes into fill, each ends on the way
};

// Between two areas. Cut on one side and fill on the other share the distance like their areas.
ScavoRiporto VolumeMisto(double distanza, const ScavoRiporto& a, const ScavoRiporto& b);

// Sections that both have cut and fill are compared piece by piece: from the axis outwards, each piece as far
// as a layer meets the other in one of them, or one of them ends. A sliver of cut or fill doesn't make a
// section such a one.
struct VolumeSezioni {
    ScavoRiporto Volume;
    const char* Descrizione;  // what kind of sections they are
};
VolumeSezioni VolumeTraSezioni(const AreaTraStrati& a, const AreaTraStrati& b, double distanza);

struct RVolume {
    int Sezione1 = 0, Sezione2 = 0;  // their places in the list
    double Distanza = 0;
    ScavoRiporto Volume;  // to the three decimals of the bill, so that its rows add up to its total
    const char* Descrizione = "";
};
// Between neighbours of each stretch. Its sections go by chainage, wherever they stand.
std::vector<RVolume> CalcolaVolumi(const ListaSezioni&, const std::vector<AreaTraStrati>&, FormulaVolumi);

// Where a stretch goes on in another one: what lies between its last section and the first of that one. No
// total holds it, since nobody but the user knows whose it is.
struct RConfine {
    int Tratto1, Sezione1, Tratto2, Sezione2;  // codes
    double Distanza;
    std::vector<int> Saltati = {};  // stretches between them that have no sections
};
std::vector<RConfine> ConfiniFraTronchi(const Percorso&);
// Of those whose sections are both there.
std::vector<RVolume> CalcolaVolumi(const std::vector<RConfine>&, const ListaSezioni&,
                                   const std::vector<AreaTraStrati>&, FormulaVolumi);

// The sections that stand at a slant to the axis, by their codes: their areas are wider than the line goes
// through, and so the volumes too large.
std::set<int> SezioniOblique(const Percorso&, const ListaSezioni&);
