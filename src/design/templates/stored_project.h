#pragma once
#include "design/route/road.h"
#include "design/templates/element_archive.h"

class Interlocutore;
struct Lavoro;

// The design of a job on the disk.

// Where assignments are kept that could not be read.
inline constexpr const char* AssegnazioniIlleggibili = ".SSP.old";

struct ModoCostruzione {
    // Gets the codes of sections whose elements were chosen for another height.
    std::set<int>* DaRivedere = nullptr;
    // Only these sections are built; the others stay as they are.
    std::optional<std::set<int>> Solo = {};
    // A bill follows, and names the sections to look at.
    bool PerIlComputo = false;
};

// Builds all its design sections, with the slopes and the widening of the curves, and stores them with the
// assignments and the elements that these use. What could not be built is named at the end. Sections to which
// nothing is assigned, now or before, stay as they are. False after telling the user why: then nothing is
// stored.
bool SalvaProgetto(const Lavoro&, Progetto, Interlocutore&, const ModoCostruzione& = {});

// The same for sections that were designed in another way: from now on nothing is assigned to them. cambiate:
// which of them, each with its new mark, or without one when its design is gone. letta: the table of points
// that they were read from.
using SegniCambiati = std::map<int, std::optional<quint32>>;
bool SalvaProgettoProprio(const Lavoro&, ListaSezioni, SegniCambiati cambiate, const Tabella& letta,
                          Interlocutore&);

// The program ended while the design was being stored.
bool ProgettoInterrotto(const Lavoro&);
// Before design sections are read: those that are older than something that they stand on are named, and the
// user may have them built again.
void AggiornaProgetto(const Lavoro&, Interlocutore&, bool perIlComputo = false);
// Those whose elements were chosen for another height than the road has there now, unless the user has
// corrected what was built of them.
std::set<int> SezioniInadatte(const Lavoro&);

// The design of a job that comes from elsewhere tells nothing of what it was built on: it stands on what is
// there now, before the user changes anything.
void SegnaProgetto(const Lavoro&, Interlocutore&);

// Other programs keep a copy of the section points while their window is open, and work on the file. One
// that is found tells of a crash: the user may go back to it. False: he wants to, and it failed.
bool OffriCopia(const Lavoro&, Interlocutore&);
