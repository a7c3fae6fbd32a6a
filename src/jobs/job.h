#pragma once
#include <QtCore/QString>

#include "platform/ini_file.h"

class Interlocutore;

// A job: a name of at most eight characters, and the files of that name in the jobs folder. The current one
// is handed to every command that needs it.
struct Lavoro {
    QString Cartella;  // ends in '/'
    QString Nome;      // in capitals; empty when no job is set

    bool Impostato() const { return !Nome.isEmpty(); }
    QString File(const QString& estensione) const { return Cartella + Nome + estensione; }
    FileIni Dati() const { return FileIni(File(".das")); }  // its settings

    bool operator==(const Lavoro&) const = default;
};

// The tables that every job has.
inline constexpr const char* ArchivioPunti = ".QEW";
inline constexpr const char* ArchivioPoligonale = ".QEP";
inline constexpr const char* ArchivioPercorso = ".QER";
inline constexpr const char* ArchivioSezioni = ".QES";

struct TabellaLavoro {
    const char *Estensione, *Struttura;
};
inline constexpr TabellaLavoro TabelleLavoro[] = {{ArchivioPunti, "PUNTI"},
                                                  {ArchivioPoligonale, "POLIGONALE"},
                                                  {ArchivioPercorso, "PROFILO"},
                                                  {ArchivioSezioni, "SEZIONE"}};

// The job of the main settings file. A job whose points are missing is none.
Lavoro LavoroCorrente();
bool ImpostaLavoroCorrente(const QString& nome);

// In the values of a job's settings this character stands between fields, so no text may hold it.
inline constexpr QChar Separatore = u'§';

// The name of a new job: from a typed name, perhaps with a folder and ".QEW". Empty, after telling the user
// why, when no job can be made under it.
QString ControllaNomeLavoro(const QString& scritto, Interlocutore&);

// Makes the tables and settings of a new job, or nothing at all. Its line in the list of jobs is not made
// here.
bool CreaLavoro(const Lavoro&, Interlocutore&);

// "Elimina dati del lavoro corrente": empties the tables and gives the settings of a new job.
bool NuovoLavoroFile(const Lavoro&, Interlocutore&);
