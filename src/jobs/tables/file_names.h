#pragma once

// The names of the files of a job. Its tables, which every job has, and beside them its settings:
inline constexpr const char* ArchivioPunti = ".QEW";
inline constexpr const char* ArchivioPoligonale = ".QEP";
inline constexpr const char* ArchivioPercorso = ".QER";
inline constexpr const char* ArchivioSezioni = ".QES";

// Tables that a job gets when they are first wanted.
inline constexpr const char* ArchivioCoppie = ".QEV";  // of layers, for areas and volumes
inline constexpr const char* ArchivioCigli = ".QEC";
inline constexpr const char* ArchivioPuntiProfilo = ".QE1";
inline constexpr const char* ArchivioAssegnazioni = ".SSP";  // what makes the design of each section
// The section points as they were, from a program that worked on their file while it designed.
inline constexpr const char* CopiaSezioni = ".OTS";

// All files that are copied and deleted with a job. Beside its tables it may have settings, and what was
// assigned to its sections.
inline constexpr const char* FileLavoro[] = {
    ArchivioPunti,        ArchivioPoligonale, ArchivioPercorso, ArchivioSezioni,     ".das",
    ArchivioAssegnazioni, ArchivioCoppie,     ArchivioCigli,    ArchivioPuntiProfilo};

inline constexpr const char* FileEsportati = ".IQE";            // the general data of an exported job
inline constexpr const char* FileIndiceLavori = "QNDWORK.DBW";  // the list of the jobs of a folder
