#pragma once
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
    std::vector<Occupato> Occupati;
};
