#pragma once
#include "design/route/grade_line.h"
#include "design/route/stakes.h"
#include "jobs/archives/sections.h"
#include "jobs/stretches.h"

// A road begins and ends just outside the ground that is known: there it goes on as it came. Where a survey
// or a map covers only a part of the road, nobody knows how.
inline constexpr double AppenaFuori = 20;

// The elevations of the terrain and the design on the axis of one stretch, at any chainage.
class QuoteAsse {
 public:
    QuoteAsse(const Percorso&, int tratto);

    std::optional<double> Terreno(double progressiva) const;
    // Only where the ground is known, or so far beyond.
    std::optional<double> TerrenoNoto(double progressiva, double oltre = 0) const;
    // Of a point; that of a corner beside the axis, or without any of its own, lies between its neighbours.
    std::optional<double> Terreno(const ElementoPercorso&) const;
    std::optional<double> Progetto(double progressiva) const;  // that of the grade line, where there is one
    std::optional<double> Progetto(const ElementoPercorso&) const;  // of one of several points at a place

 private:
    std::optional<RPicchetto> In(double progressiva) const;

    const Asse IlSuo;
    const APicchetti Picchetti;
    const Livelletta Linea;
    double DaTerreno = HUGE_VAL, ATerreno = -HUGE_VAL;  // beyond the known ground stakes only guess
};

// What to do where a section has more than one elevation of the terrain on its axis.
enum class PuntiDoppi { Avvisa, Ignora, Cancella };  // Cancella: the first of them goes

// Sections that have more than one elevation on their axis; the result tells of them.
QStringList TrattaPuntiDoppi(const Percorso&, int tratto, PuntiSezione&, PuntiDoppi);
