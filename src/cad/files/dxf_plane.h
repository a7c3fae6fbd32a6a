#pragma once
#include "cad/entities/transform.h"

class GruppiDxf;

// The plane on which an entity of a file lies. Its coordinates count along three axes, which follow from the
// direction from which it is seen; how high it lies is measured along that direction too.
class PianoDxf {
 public:
    PianoDxf() = default;  // the drawing's own
    explicit PianoDxf(const GruppiDxf&);

    bool Orizzontale() const { return Assi[2].Est == 0 && Assi[2].Nord == 0; }  // or seen from below
    bool DelDisegno() const { return Orizzontale() && Assi[2].Quota > 0; }
    const Punto3& Direzione() const { return Assi[2]; }
    void Alza(double di) { Altezza += di; }

    Punto3 NelDisegno(const Punto3&) const;
    Punto3 SulPiano(const Punto3&) const;  // the other way

    // The nearest that an upright entity can come, which is moved, turned about a point of the plane and seen
    // from below, but not tilted: at that point it lies in its place.
    Trasformazione Diritta(const Punto3& intorno, double rotazione = 0) const;

 private:
    Punto3 Assi[3] = {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}};
    double Altezza = 0;
};
