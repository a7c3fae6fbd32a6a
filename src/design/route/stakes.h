#pragma once
#include <QtCore/QStringList>

#include "design/route/axis.h"

// Stakes: points along the axis with their elevations. What walks along the road, from the drawing of the
// profile to the placing of a section, asks for them.

struct RPicchetto {
    double Progressiva = 0;
    double Est = 0, Nord = 0;
    std::optional<double> QuotaTerreno, QuotaProgetto;
    int Tratto = 0;

    operator Punto() const { return {Est, Nord}; }
};
using APicchetti = std::vector<RPicchetto>;

enum class Picchettazione { SoloPiano, ConQuote };

// The stakes of a stretch, or of all, one after the other. Straights give their two ends, curved pieces are
// divided into parti; every point, vertex and section with an elevation gives one, and so do the vertical
// curves. Elevations in between follow in straight lines; with less than two known ones they stay unknown.
// Where two pieces meet stand two stakes. errori tells of vertical curves without their vertices.
APicchetti CalcolaPicchetti(const Percorso&, int tratto, int parti, Picchettazione = Picchettazione::ConQuote,
                            QStringList* errori = nullptr);

// The points, vertices and sections of a stretch by their chainage. At a wall two points of the ground come
// first: they say in which order its elevations follow, and a section there has only one of them.
std::vector<const ElementoPercorso*> PuntiInOrdine(const Percorso&, int tratto);

// Into how many parts curves are divided: [ParametriVari] PrecisCurve.
int PrecisioneCurve();

// The place and elevations between two stakes.
RPicchetto PosizioneFra(const RPicchetto&, const RPicchetto&, double progressiva);
// Between the stakes around a chainage; none beyond them.
std::optional<RPicchetto> PosizioneAProgressiva(const APicchetti&, double progressiva);
