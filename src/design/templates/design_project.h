#pragma once
#include <QtCore/QStringList>
#include <set>

#include "design/route/grade_line.h"
#include "design/sections/processing.h"
#include "design/templates/design_section.h"
#include "design/templates/superelevation.h"

// The design sections of a whole job from their assignments.

// The platforms that are assigned to sections.
PiattaformaDi PiattaformeAssegnate(const Progetto&, CercaElementi&);

// Without what an earlier design made of it.
PuntiSezione SenzaProgetto(const PuntiSezione&);

// How high the road lies on the axis of a section, by the grade lines of the route. What the user gave to the
// design there counts before them; what an earlier design left there doesn't.
class QuoteProgetto {
 public:
    // piattaforma: tells which of several built points on the axis is the road's own. Other programs
    // don't store how far the others lie above it.
    explicit QuoteProgetto(const Percorso& percorso, PiattaformaDi piattaforma = {})
        : Strada(percorso), Piattaforma(std::move(piattaforma)) {}
    std::optional<double> In(const RSez&);

 private:
    const RPSez& DellaStrada(const RSez&) const;

    const Percorso& Strada;
    const PiattaformaDi Piattaforma;
    std::map<int, Livelletta> Livellette;  // by stretch
};

// Builds the design of a section, and takes away what an earlier one made of it. Gives where its elements
// stand.
std::vector<RRegione> SostituisciProgetto(RSez&, const PezziSezione&, double quotaAsse, const ListaStrati&);

struct EsitoProgetto {
    // Codes of sections.
    std::set<int> SenzaQuota;  // that stayed as they were: nothing says how high the road lies there
    std::set<int> Doppie;      // that also have a design that was typed or imported
    std::set<int> Inadatte;    // with elements that were chosen for another height
    std::set<int> Sospese;     // with a slope that doesn't meet the ground
    std::set<int> ConRilievo;  // with a survey on a layer of their elements
    std::set<int> Tenute;      // that keep their old design, since one of their elements is missing

    QStringList Mancanti;      // elements that no archive holds
    QStringList SenzaStrato;   // elements that count for less: the job lacks a layer of theirs
    QStringList SenzaAltezza;  // walls of which only the footing is built
    QStringList Bonifiche;     // reclamations: why some of them were left out
};
EsitoProgetto CostruisciProgetto(ListaSezioni&, const Percorso&, const Progetto&, const ArchivioElementi&,
                                 const ListaStrati&, const OpzioniSezioni& = {});

// How the curves bank and widen the road, by the platforms assigned to its sections: in the rows of the route
// and in the heads of these sections. Comes before CostruisciProgetto.
std::vector<RCiglio> CalcolaCurveProgetto(Percorso&, ListaSezioni&, const Specifiche&, const Progetto&,
                                          const ArchivioElementi&, const ListaStrati&);
