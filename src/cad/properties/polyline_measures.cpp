#include "cad/properties/polyline_measures.h"

#include "cad/geometry/curves.h"
#include "cad/geometry/polygon.h"

MisurePolilinea MisuraPolilinea(const std::vector<Vertice>& vertici) {
    MisurePolilinea misure;
    double area = AreaAnello({vertici.begin(), vertici.end()});
    for (size_t i = 0; i + 1 < vertici.size(); ++i) {
        const Vertice &da = vertici[i], &a = vertici[i + 1];
        const double lunghezza = LunghezzaArcoCurvatura(da, a, da.Curvatura);
        const bool conQuota = HaQuota(da.Quota) && HaQuota(a.Quota);
        misure.Lunghezza2D += lunghezza;
        misure.Lunghezza3D += std::hypot(lunghezza, conQuota ? a.Quota - da.Quota : 0);
        if (std::abs(da.Curvatura) < Tolleranza) continue;
        // Between the arc and its chord; outside the outline when both turn the same way.
        const double raggio = ArcoDaCurvatura(da, a, da.Curvatura).Raggio;
        const double ampiezza = 4 * std::atan(da.Curvatura);
        area += raggio * raggio * (ampiezza - std::sin(ampiezza)) / 2;
    }
    misure.Area = std::abs(area);
    return misure;
}
