#pragma once
#include "design/route/grade_line.h"
#include "design/route/stakes.h"
#include "jobs/tables/table.h"

// The elevations of the terrain and the design on the axis of one stretch, at any chainage.
class QuoteAsse {
 public:
    QuoteAsse(const Percorso&, int tratto);

    std::optional<double> Terreno(double progressiva) const;
    std::optional<double> Progetto(double progressiva) const;  // on vertical curves exactly

 private:
    std::optional<RPicchetto> In(double progressiva) const;

    const APicchetti Picchetti;
    const Livelletta Curve;
};

// In the points of the sections, the design on the axis of each section gets the elevation that the grade
// line and its vertical curves have there.
void AggiornaSezioniCurveAltimetriche(const Percorso&, Tabella& sezioni);
