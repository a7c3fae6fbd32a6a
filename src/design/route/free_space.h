#pragma once
#include "cad/geometry/box_tree.h"
#include "cad/geometry/polygon.h"

// The plan around the road: where something else is drawn already, and where there is room.
class SpazioLibero {
 public:
    void Occupa(const Anello&);
    // How far a figure has to move this way until it covers nothing, in steps of passo. Its place is taken
    // then.
    Punto Trova(const Anello&, Punto verso, double passo);

 private:
    struct Occupato {
        explicit Occupato(const Anello&);
        bool Tocca(const Occupato&) const;

        CPolig Forma;
        Riquadro Ingombro;
    };
    void Aggiungi(Occupato);
    bool Libero(const Occupato&) const;

    std::vector<Occupato> Occupati;
    // All of them, to find those that are near. The later they came the smaller their tree, so that one more
    // never costs much.
    struct Albero {
        size_t Primo;
        AlberoRiquadri Ingombri;
    };
    std::vector<Albero> Alberi;
};
