#pragma once
#include <set>

#include "design/sections/section_points.h"

// Where the points of a section lie, from what the user entered: distances from the axis, from point to
// point, coordinates, or names of survey points.

// Of a place that was never surveyed both are 0. One alone may be: a local system has its axes somewhere.
inline bool HaCoordinate(Punto p) {
    return std::abs(p.Est) > Tolleranza || std::abs(p.Nord) > Tolleranza;
}

// While distances are entered from point to point or as coordinates, the point on the axis of each layer
// shows a "*" before its note. The user may move it. Reading the distances takes it away again.
void SegnaAsse(PuntiSezione&);

void CalcolaDistanzeParziali(PuntiSezione&);
// Both tell of the layers without a marked point: they keep their distances.
QStringList DistanzeDaParziali(PuntiSezione&, const ListaStrati&);
// Points without coordinates keep their distance, and so do all those of a layer whose axis has none. Left of
// the axis is where the section begins.
QStringList DistanzeDaCoordinate(PuntiSezione&, const ListaStrati&, const ElementoPercorso& testa);
// Points that name a survey point get its place, and its elevation if it has one.
void CoordinateDaArchivioPunti(PuntiSezione&, const Tabella& archivio);

// How far across the road a place lies from one on the axis, negative on the left: what was surveyed a little
// beside the section counts at its foot. Nothing for a section whose ends are unknown.
std::optional<double> DistanzaInSezione(const ElementoPercorso& testa, Punto asse, Punto);

// From the axis to the right, of length 1; nothing for a section whose ends are unknown.
Punto VersoDestra(const ElementoPercorso& testa);

// Coordinates for the points that have none, along the line between the outermost ones that have them; the
// terrain goes first. Ground stays where it was measured when the axis turns, and the design does not: with
// the head of the section all that is no ground lies along the section as that has it. Otherwise the reason
// why not.
enum class EsitoCoordinate { Calcolate, SenzaPunti, UnSoloPunto, TroppoVicini };
EsitoCoordinate CalcolaCoordinateSezione(PuntiSezione&, const ElementoPercorso* testa = nullptr,
                                         const std::set<int>& misurati = {StratoTerreno});
