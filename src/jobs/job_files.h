#pragma once
#include "jobs/job.h"

class Interlocutore;

// Jobs as a whole: copy, hand over, delete, check. All of them ask what has to be asked and tell what went
// wrong; false means that.

// corrente: the job that the user works on, which stays.
bool EliminaLavoro(const Lavoro&, const Lavoro& corrente, Interlocutore&);
bool DuplicaLavoro(const Lavoro&, const Lavoro& nuovo, Interlocutore&);  // a name from ControllaNomeLavoro

// Copies the files of a job, with its general data, into another folder, and takes them over from there: file
// is its table of points or of general data.
bool EsportaLavoro(const Lavoro&, const QString& cartella, Interlocutore&);
bool ImportaLavoro(const QString& file, const QString& cartellaLavori, Interlocutore&);

// What the program does by itself when it meets a job: its tables get the fields of today that they lack. If
// its settings didn't come along, the user is told once, and it gets the first layers. The old tables stay as
// copies, and nothing else changes.
void CompletaLavoro(const Lavoro&, Interlocutore&);
// Before a command begins: without its settings, and what is assigned to its sections, it would work on an
// empty job, and store that. Throws a FileIlleggibile while one of them is there and can't be read.
void ProvaALeggere(const Lavoro&);

// Brings the tables of a job to the layouts of today, and makes those that are missing, but not for a job
// that has none left. A table that cannot be brought over whole stays as it was. The report says for each
// what was found.
bool AggiornaVersioneLavoro(const Lavoro&, QStringList& relazione, Interlocutore&);
// The same for the list of jobs.
bool VerificaIndiceLavori(const QString& cartella, QStringList& relazione);
