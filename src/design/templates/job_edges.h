#pragma once
#include <optional>

#include "jobs/archives/edges.h"
#include "jobs/archives/route.h"
#include "platform/file_set.h"

class Interlocutore;
struct Lavoro;

// Where the edges of the road turn for its curves, by the platforms that its sections have. The stored slopes
// of the sections are those of the design, and stay.
std::vector<RCiglio> CalcolaCigli(const Lavoro&, Percorso, Interlocutore&);
// The table of the job anew.
std::optional<FileNuovo> FileCigli(const Lavoro&, const std::vector<RCiglio>&, Interlocutore&);
