#pragma once
#include <vector>

#include "cad/geometry/point.h"

// Finds which of many boxes touch another one, without trying them all.
class AlberoRiquadri {
 public:
    explicit AlberoRiquadri(const std::vector<Riquadro>& riquadri);

    // Calls f(position in the list) for each one that touches the zone, in any order. To find the nearest
    // one, f makes the zone smaller meanwhile. A zone of another shape tells itself which boxes it touches.
    template <class Zona = Riquadro, class F>
    void Visita(const Zona& zona, F f) const {
        Visita(zona, f, 0, Nodi.size());
    }
    // It is found no more.
    void Togli(size_t posto);

 private:
    // The middle one of a stretch of the list; the stretches before and behind it are its branches.
    struct Nodo {
        Riquadro Suo, Ramo;  // its own box, and the one around the whole stretch
        size_t Posto;
    };

    void Ordina(size_t da, size_t a);
    void Togli(size_t nodo, size_t da, size_t a);
    template <class Zona, class F>
    void Visita(const Zona& zona, F& f, size_t da, size_t a) const {
        if (da == a) return;
        const size_t meta = (da + a) / 2;
        const Nodo& nodo = Nodi[meta];
        if (!zona.Tocca(nodo.Ramo)) return;
        if (zona.Tocca(nodo.Suo)) f(nodo.Posto);
        Visita(zona, f, da, meta);
        Visita(zona, f, meta + 1, a);
    }

    std::vector<Nodo> Nodi;
    std::vector<size_t> Dove;  // the node of each position, once one was taken out
};
