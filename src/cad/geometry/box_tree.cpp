#include "cad/geometry/box_tree.h"

AlberoRiquadri::AlberoRiquadri(const std::vector<Riquadro>& riquadri) {
    Nodi.reserve(riquadri.size());
    for (const Riquadro& r : riquadri) Nodi.push_back({r, {}, Nodi.size()});
    Ordina(0, Nodi.size());
}

// The longer way is divided, half of the boxes on either hand.
void AlberoRiquadri::Ordina(size_t da, size_t a) {
    if (da == a) return;
    Riquadro ramo;
    for (size_t i = da; i < a; ++i) ramo.Allarga(Nodi[i].Suo);
    const auto minimo = ramo.Larghezza() > ramo.Altezza() ? &Riquadro::MinEst : &Riquadro::MinNord;
    const size_t meta = (da + a) / 2;
    const auto inizio = Nodi.begin();
    std::nth_element(inizio + long(da), inizio + long(meta), inizio + long(a),
                     [&](const Nodo& p, const Nodo& q) { return p.Suo.*minimo < q.Suo.*minimo; });
    Nodi[meta].Ramo = ramo;
    Ordina(da, meta);
    Ordina(meta + 1, a);
}
