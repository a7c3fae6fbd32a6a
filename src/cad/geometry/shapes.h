#pragma once
#include "cad/geometry/point.h"

// The plane figures that the geometry routines take and return.

struct Segmento {
    Punto P1, P2;
};

struct Cerchio {
    Punto Centro;
    double Raggio = 0;
};

// Runs counter-clockwise from Inizio to Fine, with Inizio < Fine <= Inizio + 2π.
struct Arco {
    Punto Centro;
    double Raggio = 0, Inizio = 0, Fine = 2 * PiGreco;

    Punto In(double angolo) const { return Centro + Direzione(angolo) * Raggio; }
    double Ampiezza() const { return Fine - Inizio; }
};

// AsseMaggiore is the major half axis as a vector, Rapporto the minor one divided by it. Inizio and Fine are
// parameters (not directions), counter-clockwise as for an arc.
struct Ellisse {
    Punto Centro, AsseMaggiore;
    double Rapporto = 1, Inizio = 0, Fine = 2 * PiGreco;

    Punto AsseMinore() const { return Punto{-AsseMaggiore.Nord, AsseMaggiore.Est} * Rapporto; }
    Punto In(double parametro) const {
        return Centro + AsseMaggiore * std::cos(parametro) + AsseMinore() * std::sin(parametro);
    }
    double Ampiezza() const { return Fine - Inizio; }
};

// Up to two points, filled from the first.
struct Intersezioni {
    int Numero = 0;
    Punto Punti[2];

    void Aggiungi(Punto p) { Punti[Numero++] = p; }
    const Punto* begin() const { return Punti; }
    const Punto* end() const { return Punti + Numero; }
};
