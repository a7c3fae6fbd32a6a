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

void AlberoRiquadri::Togli(size_t posto) {
    if (Dove.empty()) {
        Dove.resize(Nodi.size());
        for (size_t i = 0; i < Nodi.size(); ++i) Dove[Nodi[i].Posto] = i;
    }
    Togli(Dove[posto], 0, Nodi.size());
}

void AlberoRiquadri::Togli(size_t nodo, size_t da, size_t a) {
    const size_t meta = (da + a) / 2;
    if (nodo == meta) Nodi[meta].Suo = {};
    if (nodo < meta) Togli(nodo, da, meta);
    if (nodo > meta) Togli(nodo, meta + 1, a);
    Riquadro ramo = Nodi[meta].Suo;
    if (da < meta) ramo.Allarga(Nodi[(da + meta) / 2].Ramo);
    if (meta + 1 < a) ramo.Allarga(Nodi[(meta + 1 + a) / 2].Ramo);
    Nodi[meta].Ramo = ramo;
}
