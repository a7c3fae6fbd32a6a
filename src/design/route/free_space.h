#pragma once
#include "cad/geometry/polygon.h"

// The plan around the road: where something else is drawn already, and where there is room.
class SpazioLibero {
 public:
    void Occupa(const Anello&);
    // How far a box has to move this way until it covers nothing, in steps of passo. Its place is taken then.
    Punto Trova(const Riquadro&, Punto verso, double passo);

 private:
    struct Occupato {
        CPolig Forma;
        Riquadro Ingombro;
        bool Tocca(const Riquadro&) const;
    };
    std::vector<Occupato> Occupati;
};
