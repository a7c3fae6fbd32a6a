#pragma once
#include <QtCore/QStringList>

#include "cad/entities/entity.h"
#include "jobs/archives/route.h"

class Disegno;
struct StileElementi;

// The elevations of the terrain from a model that was drawn: edges of triangles, contour lines.

struct LatoTerreno {
    Punto3 P1, P2;
    int Layer;
    double Curvatura = 0;  // as that of a side of a polyline
    Handle Linea = 0;      // of the drawing, to which it belongs; none: of a face

    bool AZero() const { return P1.Quota == 0 || P2.Quota == 0; }
};
struct ModelloTerreno {
    std::vector<LatoTerreno> Lati;
    QStringList Layer;
    // Where lines with elevations were left out: as a plan that the program has drawn, on layers that were
    // not asked for, and as frozen ones.
    QStringList Piante = {}, NonTerreno = {}, Congelati = {};
    QStringList Blocchi =
        {};  // with a terrain of their own: a symbol has none, and nothing in a block counts
};
// The kinds of entities that LeggiModello needs.
constexpr const char* EntitaTerreno = "LOAFK";
// All lines, arcs and sides of polylines with elevations that are seen in the drawing, on the layers that are
// asked for (by their names in capitals); by default on all but those of a road.
bool LayerDelTerreno(const QString&);
ModelloTerreno LeggiModello(const Disegno&, bool (*layer)(const QString&) = LayerDelTerreno);

// Without what the program draws of the road's curves. They lie over the terrain, on any layer and at any
// elevation, and are known by their places. disegno: where the model comes from.
void TogliCurve(ModelloTerreno&, const Disegno&, Percorso, const StileElementi&);

// Tells the user what he may have taken for terrain.
QStringList LasciatiFuori(const ModelloTerreno&);
