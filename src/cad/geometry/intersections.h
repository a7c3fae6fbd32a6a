#pragma once
#include <optional>

#include "cad/geometry/shapes.h"

// Where lines, circles and arcs meet, and perpendicular feet. A Segmento that stands for a line runs on
// through its ends. All is computed relative to one of the figures, so that results are as exact at survey
// coordinates as near the origin. Ends belong to their segment or arc, and points up to Tolleranza beyond
// them too.

// Lines that differ in slope by less than Tolleranza count as parallel: they never meet, not even when they
// coincide.
std::optional<Punto> IntersezioneRette(const Segmento& a, const Segmento& b);
std::optional<Punto> IntersezioneRetteAngolo(Punto a, double direzioneA, Punto b, double direzioneB);
std::optional<Punto> PuntoIntersezioneSegmenti(const Segmento& a, const Segmento& b);
// As PuntoIntersezioneSegmenti; of segments on one line the ends of what they have in common, the one further
// West (on a vertical line further South) first.
Intersezioni IntersezioneSegmenti(const Segmento& a, const Segmento& b);
inline bool SegmentiSiIntersecano(const Segmento& a, const Segmento& b) {
    return PuntoIntersezioneSegmenti(a, b).has_value();
}

// The point further East comes first, on a vertical line the one further North. A line or circle that only
// touches gives its point twice.
Intersezioni IntersezioneRettaCerchio(const Cerchio& cerchio, const Segmento& retta);
Intersezioni IntersezioneSegmentoCerchio(const Cerchio& cerchio, const Segmento& segmento);
Intersezioni IntersezioneRettaArco(const Arco& arco, const Segmento& retta);
Intersezioni IntersezioneSegmentoArco(const Arco& arco, const Segmento& segmento);
Intersezioni IntersezioneCerchi(const Cerchio& a, const Cerchio& b);  // none for circles around one centre
Intersezioni IntersezioneCerchioArco(const Cerchio& cerchio, const Arco& arco);
Intersezioni IntersezioneArchi(const Arco& a, const Arco& b);

// Whether p, seen from the centre, lies in the sweep of the arc.
bool PuntoInArco(Punto p, const Arco& arco);

Punto PiedePerpendicolare(Punto p, const Segmento& retta);
double DistanzaPuntoSegmento(Punto p, const Segmento& segmento);
