#pragma once
#include <map>
#include <set>

#include "jobs/archives/sections.h"
#include "platform/ini_file.h"

struct Lavoro;

// By what the design of a section was built, as a number, by the code of the section. They stand in one line
// of the job's settings.
using SegniProgetto = std::map<int, quint32>;
SegniProgetto LeggiSegni(const QString&);
QString ScriviSegni(const SegniProgetto&);

// Those of the sections that typical sections have designed.
SegniProgetto LeggiSegniTipici(const Lavoro&);
FileIni::Voce VoceSegniTipici(const SegniProgetto&);
// The sections that they designed before there were marks: nobody can say whether these are old.
std::set<int> TipicheSenzaSegno(const Lavoro&, const ListaSezioni&);
// The design has points beside the axis.
bool Costruita(const RSez&);
