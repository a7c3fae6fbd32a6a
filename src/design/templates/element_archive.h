#pragma once
#include <set>

#include "design/templates/elements.h"
#include "design/templates/walls.h"
#include "jobs/archives/assignments.h"
#include "jobs/job.h"
#include "platform/ini_file.h"

class Interlocutore;

// The elements that can be used in a job. All jobs share those of the program folder (Section.Ini, and walls
// in Curbs.Ini). Beside them each job has copies of its own, so that a road stays as it was designed when
// another job changes an element. What only the older templates use (edges I and F, works M) is shared and
// has no copies.
class ArchivioElementi {
 public:
    explicit ArchivioElementi(const Lavoro&);
    using Valori = std::vector<FileIni::Voce>;

    struct Voce {
        QString Nome, Nota;
        QString Testo() const { return Nota.isEmpty() ? Nome : Nome + " - " + Nota; }
    };
    // Those of the job, and the shared ones that it lacks.
    std::vector<Voce> Elenco(const QString& categoria) const;
    // The name in a text of that list, which has no note for platforms. Names may hold a "-" themselves.
    QString Nome(const QString& categoria, const QString& testo) const;

    std::optional<ElementoProgetto> Elemento(const QString& categoria, const QString& nome) const;
    std::optional<OperaDArte> Muro(const QString& nome, const QString& categoria = CategoriaMuro) const;
    // The layer of the job for walls; a free number when it has none.
    int StratoMuro() const;
    // The job gets that layer, if it lacks it, or the layer gets the type of a wall's.
    bool AggiungiStratoMuro(int codice) const;
    // All that is stored of an element that is listed so; it differs when the element does.
    QString Contenuto(const QString& categoria, const QString& testo) const;
    // The shared one, when the job has another of this name.
    std::optional<ElementoProgetto> ComuneDiverso(const QString& categoria, const QString& nome) const;
    // Why a new element, or one that gets another name, cannot be called so; empty when it can.
    QString RifiutoNome(const QString& categoria, const QString& nome) const;

    // Into the job; comune: for all jobs, too. False: nothing was written.
    bool Salva(const ElementoProgetto&, bool comune);
    // alPostoDi: the shared one of this name goes. The job keeps its own, which sections may use.
    bool Salva(const OperaDArte&, bool comune, const QString& alPostoDi = {});
    bool Elimina(const QString& categoria, const QString& nome, bool comune);
    // Gives the job its copy of every element that the design uses, with the job's numbers of their layers.
    bool Conserva(const Progetto&);
    // What was offered to sections and is deleted by now isn't expected there any more.
    void TogliOffertiSpariti(Progetto&) const;

    // All that the job has of its own, and the way back to it.
    Valori Propri() const;
    bool Rimetti(const Valori&);

 private:
    const FileIni& Comune(const QString& categoria) const;
    Valori NelLavoro(Valori, bool proprio) const;
    bool Occupato(const RStrato&) const;
    std::optional<Valori> Sezione(const QString& categoria, const QString& nome) const;
    bool Conserva(const QString& categoria, const QString& nome);
    bool Salva(const QString& categoria, const Valori&, const QString& sezione, bool comune,
               const QString& alPostoDi = {});

    Lavoro IlLavoro;
    FileIni DelLavoro, Elementi, Muri;
    mutable std::map<int, bool> DellaStrada;  // layers with points, read when they are asked for
};

// Category and text of every element that a design uses, or was only offered. Long roads use few.
std::set<std::pair<QString, QString>> ElementiUsati(const Progetto&);

// Whether a change that is made in a job reaches the shared elements, too: as the program's settings say, or
// the user.
bool SempreAncheComune();  // without asking
bool AncheComune(const QString& domanda, Interlocutore&);
