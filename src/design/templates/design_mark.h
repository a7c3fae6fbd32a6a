#pragma once
#include "design/sections/section_marks.h"
#include "jobs/archives/assignments.h"

class Interlocutore;
class ArchivioElementi;
struct Lavoro;

// The mark of a section (section_marks.h) is made of what its builder is given: the elevation on its axis,
// the slope and the widening that the curves give it, its ground, its elements and their layers; and whether
// it was built. A section is old when its mark is no longer the one of its last building. The marks stand in
// the settings of the job. Of all sections that have elements, as the tables are stored.
//
// Where the program builds otherwise than it once did, the mark says so: a design of then is old there,
// though all that it stands on is the same. The other two are the marks of older versions.
enum class RegoleSegno {
    Ora,
    TronchiSeparati,  // a curve ended with its stretch (Specifiche)
    CurveComePrima    // kerbs and gutters turned with the road (TestaComePrima)
};
// finora: a section keeps its mark there when only the last digit of its elevation, slope or widening
// differs, as after a change somewhere else on the road.
SegniProgetto CalcolaSegni(const Lavoro&, const Tabella& percorso, const Tabella& punti, const Progetto&,
                           Interlocutore&, RegoleSegno = RegoleSegno::Ora, const SegniProgetto& finora = {});
// On which layers its elements have points.
std::set<int> StratiElementi(const Progetto&, const ArchivioElementi&);
// Of the points of a design, for who can make it again to compare.
quint32 SegnoPunti(const PuntiSezione&);

// Older versions of the program had one mark for the whole job. Until the next building it counts: two of
// these differ when the design is older than something that it stands on (the route, the ground, its
// elements, the layers, the rules for curves), or when its own points are gone.
QString ImprontaProgetto(const Lavoro&, const Tabella& percorso, const Tabella& punti, const Progetto&,
                         Interlocutore&);
// The oldest one knows only some fields of the route, and the rules.
QString ImprontaVecchia(const Lavoro&, const Tabella& percorso, Interlocutore&);
