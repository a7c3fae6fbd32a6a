#pragma once
#include <map>
#include <set>

#include "jobs/archives/sections.h"
#include "platform/ini_file.h"

struct Lavoro;

// By what the design of a section was built, as a number, by the code of the section. They stand in one line
// of the job's settings.
using SegniProgetto = std::map<int, quint64>;
SegniProgetto LeggiSegni(const QString&);
QString ScriviSegni(const SegniProgetto&);

// Those of the sections that typical sections have designed.
SegniProgetto LeggiSegniTipici(const Lavoro&);
FileIni::Voce VoceSegniTipici(const SegniProgetto&);
// The sections that they designed before there were marks: nobody can say whether these are old.
std::set<int> TipicheSenzaSegno(const Lavoro&, const ListaSezioni&);
// The design has points beside the axis.
bool Costruita(const RSez&);

// The sections whose design the user has corrected or imported since it was built, and that still have one.
// The mark of each is that of all points he has taken away, less that of those he has put in their place.
SegniProgetto SezioniCorrette(const Lavoro&, const PuntiSezione&);
FileIni::Voce VoceCorrette(const SegniProgetto&);
// For the commands by which he does it: with those whose built points they have changed. Who takes back what
// he has done, in one step or in several, has corrected nothing.
FileIni::Voce VoceCorrette(const Lavoro&, const Tabella& prima, const Tabella& dopo);
