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
// finora: a section keeps its mark there when only the last digit of its elevation, slope or widening
// differs, as after a change somewhere else on the road.
SegniProgetto CalcolaSegni(const Lavoro&, const Tabella& percorso, const Tabella& punti, const Progetto&,
                           Interlocutore&, const SegniProgetto& finora = {});
// Whether a section has the same mark but for its ground.
bool UgualiSenzaTerreno(quint64 segno, quint64 altro);
// On which layers its elements have points.
std::set<int> StratiElementi(Progetto, const ArchivioElementi&);
// Of the points of a design, for who can make it again to compare.
quint32 SegnoPunti(const PuntiSezione&);
