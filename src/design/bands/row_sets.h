#pragma once
#include "design/bands/data_table.h"
#include "jobs/layers.h"
#include "platform/ini_file.h"

// The rows of a data table as they are kept: one line for each, in the settings of a job or, for all jobs, as
// a set with a name.
class ArchivioFincature {
 public:
    // prefisso: of the sections with the sets of this kind of drawing, such as "PR_"; the one with the rows
    // of a new job is then "PRDEFAULT".
    ArchivioFincature(const QString& prefisso, int righe) : Prefisso(prefisso), Righe(righe) {}
    // With as many rows for each of the layers. The rows of a new job, which know no layers, say how many.
    ArchivioFincature(const QString& prefisso, const ListaStrati&);

    // A row that is missing there is that of a new job.
    std::vector<RigaFincatura> Leggi(const FileIni&, const QString& sezione) const;
    static std::vector<FileIni::Voce> Voci(const QString& sezione, const std::vector<RigaFincatura>&);

    QStringList Insiemi() const;
    std::vector<RigaFincatura> Insieme(const QString& nome) const;  // empty: the rows of a new job
    bool SalvaInsieme(const QString& nome, const std::vector<RigaFincatura>&) const;

 private:
    QString Predefinite(const QString& chiave) const;

    const QString Prefisso;
    int Righe, RigheStrato = 0;
    ListaStrati Strati;
};

// What the stored number of a way to write values means for the bands of a table.
ModoFascia ModoDi(int disposizione);
