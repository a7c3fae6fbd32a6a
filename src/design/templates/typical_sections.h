#pragma once
#include <map>
#include <set>

#include "design/sections/section_marks.h"
#include "design/templates/design_section.h"

// The older way to design a road: a platform for the whole job, and conditions that choose what follows its
// edges in each section.

enum class TipoVariabile { No, Scarpa, Opera, Pendenza };  // what stands between the elements of a side

struct RCond {
    bool Sinistra = true, Destra = true;  // the sides that it is for
    LimitiCondizione Dislivello;          // of the platform's edge over the terrain
    LimitiCondizione Estensione;          // of its slope, beyond the first metre
    LimitiCondizione Progressiva;
    LimitiCondizione Posizione;      // of the section among those of the job, from 0
    QString CiglioIniz, CiglioFine;  // elements; empty: none
    TipoVariabile ParteVariabile = TipoVariabile::No;
    std::optional<double> Pendenza;  // outwards, as a ratio
    QString Opera;                   // a wall

    bool operator==(const RCond&) const = default;
};
QString DescriviCondizione(const RCond&);

struct SezioniTipo {
    QString Piattaforma;
    std::vector<RCond> Condizioni;

    bool operator==(const SezioniTipo&) const = default;
};
SezioniTipo LeggiSezioniTipo(const FileIni&);
bool ScriviSezioniTipo(FileIni, const SezioniTipo&);

// The first condition that holds on each side of a section; null: none.
struct CondizioniScelte {
    const RCond *Sinistra = nullptr, *Destra = nullptr;
};
CondizioniScelte CercaCondizioni(const std::vector<RCond>&, const RSez&, int posizione,
                                 const RRegione& piattaforma);

PuntiSezione PuntiPiattaforma(const SezioniTipo&, const ArchivioElementi&, const ListaStrati&);

// What was not done, each with the codes of its sections.
using SezioniAvvisi = std::map<QString, std::set<int>>;

class CostruttoreTipo {
 public:
    CostruttoreTipo(const SezioniTipo& tipi, const ArchivioElementi& archivio, const ListaStrati& strati)
        : Tipi(tipi), Archivio(archivio), Strati(strati), Elementi(archivio, strati) {}

    // What one condition makes, with the axis at elevation 0.
    PuntiSezione Modello(const RCond&);
    // A new design in place of the section's own: only the platform, on the sides of one condition, or all
    // that the conditions choose for it. A side for which none holds is told.
    void SommaPiattaforma(RSez&, double quotaAsse, const RCond&);
    void SommaProgetto(RSez&, double quotaAsse, int posizione, SezioniAvvisi&);
    // The mark of what they choose for it, whatever design it has.
    quint32 Segno(RSez, double quotaAsse, int posizione);
    const QStringList& Mancanti() const { return Elementi.Mancanti(); }  // elements that no archive holds
    const QStringList& SenzaStrato() const { return Elementi.SenzaStrato(); }

 private:
    PezziSezione Piattaforma(bool sinistra, bool destra);
    std::vector<PezzoSezione> Lato(const RCond&);
    PezzoSezione ParteVariabile(const RCond&);

    const SezioniTipo& Tipi;
    const ArchivioElementi& Archivio;
    const ListaStrati& Strati;
    CercaElementi Elementi;
};

// The sections that they have designed, and would design in another way by now.
std::set<int> TipicheVecchie(const Lavoro&, const Percorso&, const Tabella& punti, Interlocutore&);
