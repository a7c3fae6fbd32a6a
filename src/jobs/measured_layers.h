#pragma once
#include <map>
#include <set>

#include "jobs/layers.h"

// What was measured in the sections: the terrain, and surveys on layers of their own, as those of a quarry
// month by month. Copies of the design that record what was done count as measured. The road never moves,
// replaces or deletes any of it unasked. All other layers (pavements, walls, copies that are a part of the
// design) go along with the road.

// The layers of one section that were measured, by their codes. The terrain always is.
std::set<int> StratiMisurati(const PuntiSezione& diUnaSezione, const ListaStrati&);

// The same of all sections, to be asked about points. What was taken away below the design lies on such
// layers, too, and belongs to the design.
class PuntiMisurati {
 public:
    PuntiMisurati(const PuntiSezione&, const ListaStrati&);

    bool operator()(const RPSez&) const;
    // Besides the terrain.
    bool SuStratoProprio(const RPSez& p) const { return p.Strato != StratoTerreno && (*this)(p); }

 private:
    std::map<int, std::set<int>> Strati;  // by section, besides the terrain
};

// Built by the program, besides what is taken away below the design (bonifica).
bool CostruitoNonBonifica(const RPSez&);
// The origin of a point that was copied from a built one to another layer. It is the user's own, but rises
// and sinks with the design.
inline constexpr const char* CopiatoDalProgetto = "CP";
// The same, but it records what was done: a month, or the road as it was built.
inline constexpr const char* CopiatoComeFatto = "CF";
// Built, or copied from such a point. What is taken away below the design stays on the ground.
bool SegueIlProgetto(const RPSez&);
// On which layers a survey may lie.
bool DaRilievo(const RStrato&);
