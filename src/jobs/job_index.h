#pragma once
#include "jobs/archives/general_data.h"
#include "jobs/job.h"

class Interlocutore;

// The list of jobs, a table in their folder: a row for each, with its general data. It is read for every
// question and written at once, so that it never stands open. When it is missing or damaged it is made anew
// from the jobs found there.

inline constexpr const char* FileIndiceLavori = "QNDWORK.DBW";
inline constexpr const char* StrutturaIndice = "GENERALE";

// Nothing when the list cannot be read; the user was told. A job whose tables are all there is in it, also
// when the program ended before it was listed.
std::optional<std::vector<DatiGenerali>> ElencoLavori(const QString& cartella, Interlocutore&);
std::optional<DatiGenerali> LeggiDatiGenerali(const Lavoro&, Interlocutore&);  // nor when the job isn't in it
// A job that isn't in the list is added. The name is always that of the job.
bool ScriviDatiGenerali(const Lavoro&, DatiGenerali, Interlocutore&);
bool TogliDallIndice(const Lavoro&, Interlocutore&);
