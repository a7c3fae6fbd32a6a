#pragma once
#include <array>
#include <set>

#include "design/sections/processing.h"

// What lies between two layers of a section. Where the second is above the first there is fill, below it cut.
// It ends, upright, where one of the layers ends. A line that runs back below itself, round the foot of a
// wall, leaves out what it goes round: there strips lie above each other.

struct RCoppiaStrati {
    int Strato1, Strato2;  // also the highest or lowest of several (see layers.h)
};

// An area or volume as listings show it: to three decimals, a half rounded as by hand. Sums are made of
// these, so that every listing adds up and can be checked by the others.
double Stampato(double);

// Areas or volumes. Cut is 0 or less.
struct ScavoRiporto {
    double Scavo = 0, Riporto = 0;

    ScavoRiporto& operator+=(const ScavoRiporto& altro) {
        Scavo += altro.Scavo, Riporto += altro.Riporto;
        return *this;
    }
    double Netto() const { return Scavo + Riporto; }
    ScavoRiporto Stampati() const { return {Stampato(Scavo), Stampato(Riporto)}; }
};

// A strip between two distances: all cut or all fill.
struct RTrapezio {
    double DistSx = 0, Quota1Sx = 0, Quota2Sx = 0;
    double DistDx = 0, Quota1Dx = 0, Quota2Dx = 0;

    double AltezzaSx() const { return Quota2Sx - Quota1Sx; }
    double AltezzaDx() const { return Quota2Dx - Quota1Dx; }
    double Area() const { return (AltezzaSx() + AltezzaDx()) / 2 * (DistDx - DistSx); }
};

struct AreaTraStrati {
    std::vector<RTrapezio> Trapezi;  // from left to right
    std::vector<Anello> Elementi;    // in their place, of a structure with itself: its outlines
    ScavoRiporto Totale;             // outlines count as fill
    bool Sospesa = false;            // the design ends before it meets the ground
    bool OltreRilievo = false;       // lies in part over ground that nobody surveyed
    bool OrdineIncerto = false;      // nothing tells the order of some points of its layers
    bool PiuStretto = false;         // a survey ends where the other layer still has something to count

    ScavoRiporto TotaleStampato() const;
};

// The road and what lies below its surface. Neither what is dug beside it nor a bridge.
inline bool DellaStrada(const RStrato& s) {
    return s.Tipo == TipoStrada || s.Tipo == TipoFondazione;
}
// misurati: see StratiMisurati, of the section before it was processed. The highest and lowest design leave
// them out.
AreaTraStrati CalcolaAreaTraStrati(const PuntiSezione& elaborati, const ListaStrati&, RCoppiaStrati,
                                   const std::set<int>& misurati = {StratoTerreno});
// The layers that the highest or lowest design takes in these sections.
std::set<int> StratiDelProgetto(const ListaSezioni&, const ListaStrati&);

// Left and right: whether the design of a section ends before it meets the ground. Without ground it doesn't.
std::array<bool, 2> ProgettoSospeso(PuntiSezione, const ListaStrati&, const OpzioniSezioni&);

// Of every pair all sections, as they are after processing. No points are merged for it, whatever the options
// say. riferiti: the pairs are layers that refer to each other, and strips end only where these have points.
std::vector<std::vector<AreaTraStrati>> CalcolaAree(const ListaSezioni&, const ListaStrati&,
                                                    const std::vector<RCoppiaStrati>&, OpzioniSezioni,
                                                    bool riferiti);
