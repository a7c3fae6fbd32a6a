#pragma once
#include "jobs/archives/general_data.h"
#include "jobs/job.h"
#include "platform/file_set.h"

class Interlocutore;

// The list of jobs, a table in their folder: a row for each, with its general data. It is read for every
// question and written at once, so that it never stands open. When it is missing or damaged it is made anew
// from the jobs found there.

inline constexpr const char* StrutturaIndice = "GENERALE";

// Nothing when the list cannot be read; the user was told. A job whose tables are all there is in it, also
// when the program ended before it was listed.
std::optional<std::vector<DatiGenerali>> ElencoLavori(const QString& cartella, Interlocutore&);
std::optional<DatiGenerali> LeggiDatiGenerali(const Lavoro&, Interlocutore&);  // nor when the job isn't in it
// A job that isn't in the list is added. The name is always that of the job.
bool ScriviDatiGenerali(const Lavoro&, DatiGenerali, Interlocutore&);
// The list with the job and without it, to be stored together with the files of the job.
std::optional<FileNuovo> IndiceCon(const Lavoro&, DatiGenerali, Interlocutore&);
std::optional<FileNuovo> IndiceSenza(const Lavoro&, Interlocutore&);
// As those of job.h, together with other files of the same folder.
bool CopiaFileLavoro(const Lavoro& da, const Lavoro& a, const std::vector<FileNuovo>& altri);
bool TogliFileLavoro(const Lavoro&, const std::vector<FileNuovo>& altri);
