#pragma once
#include <QtCore/QString>

#include "jobs/tables/file_names.h"
#include "jobs/tables/table.h"
#include "platform/ini_file.h"

class Interlocutore;
struct RTronco;

// A job: a name of at most eight characters, and the files of that name in the jobs folder. The current one
// is handed to every command that needs it.
struct Lavoro {
    QString Cartella;  // ends in '/'
    QString Nome;      // in capitals; empty when no job is set

    bool Impostato() const { return !Nome.isEmpty(); }
    QString File(const QString& estensione) const { return Cartella + Nome + estensione; }
    QString Disegno() const;  // its drawing, which need not be there
    // What is there under its name was drawn for a job that is gone, and nobody has taken it over since.
    bool DisegnoAltrui() const;
    FileIni Dati() const { return FileIni(File(".das"), true); }  // its settings

    bool operator==(const Lavoro&) const = default;
};

// The tables that every job has.
struct TabellaLavoro {
    const char *Estensione, *Struttura;
};
inline constexpr TabellaLavoro TabelleLavoro[] = {{ArchivioPunti, "PUNTI"},
                                                  {ArchivioPoligonale, "POLIGONALE"},
                                                  {ArchivioPercorso, "PROFILO"},
                                                  {ArchivioSezioni, "SEZIONE"}};

// When a job comes to be: a drawing that has its name already isn't its own, unless it stands as the job has
// noted. suo: now it is.
void RicordaDisegnoAltrui(const Lavoro&, bool suo = false);
// In a copy of the job that leaves without its drawing: how that one stands.
void AnnotaDisegno(const Lavoro& copia);

// In place of files that are there. False when a table is missing or a file could not be copied.
bool CopiaFileLavoro(const Lavoro& da, const Lavoro& a);
bool TogliFileLavoro(const Lavoro&);

// The job of the main settings file. A job whose points are missing is none.
Lavoro LavoroCorrente();
bool ImpostaLavoroCorrente(const QString& nome);
bool DisegnoLavoroAutomatico();  // setting a job opens its drawing

// The name that a file of points gives its job. Empty, after telling the user why, when no job can have it.
QString NomeDaFile(const QString& file, Interlocutore&);
// The name of a new job: from a typed name, perhaps with a folder and ".QEW". Empty, after telling the user
// why, when no job can be made under it.
QString ControllaNomeLavoro(const QString& scritto, Interlocutore&);

// Makes the tables and settings of a new job and adds it to the list of jobs, or nothing at all.
bool CreaLavoro(const Lavoro&, Interlocutore&);

// The layers of a new job. Drawings and lists find them by these names, so they never change with the
// language.
std::vector<FileIni::Voce> StratiIniziali(const QString& terreno = "Terreno",
                                          const QString& progetto = "Progetto");
// Gives a job that came without its settings the first layers, and now as the time when it was made.
bool RimettiDati(const Lavoro&);
// Other tables and stretches in place of those of the job, in the order of TabelleLavoro; what was made for
// the old ones goes.
bool SostituisciTabelle(const Lavoro&, const std::vector<Tabella>&, const std::vector<RTronco>&,
                        Interlocutore&);
// Empties the tables and gives the settings of a new job.
bool NuovoLavoroFile(const Lavoro&, Interlocutore&);
// The same after asking: nothing brings the data back.
void EliminaDatiLavoro(const Lavoro&, Interlocutore&);
