#pragma once
#include <variant>
#include <vector>

#include "cad/entities/pieces.h"

// The curves among the pieces as values, and what two of them, or one and a point, have to do with each
// other. Exact at survey coordinates.

struct PezzoSegmento : Segmento {
    double QuotaInizio = 0, QuotaFine = 0;
};
using Pezzo = std::variant<PezzoSegmento, PezzoArco, PezzoEllisse>;

// A full circle or ellipse has no ends.
struct EstremiPezzo {
    bool Esistono;
    Punto Inizio, Fine;
};
EstremiPezzo EstremiDi(const Pezzo&);

Punto PuntoVicino(Punto, const Pezzo&);

// Where the two meet; parallel, concentric and coinciding ones don't.
std::vector<Punto> IntersezionePezzi(const Pezzo&, const Pezzo&);
// Where it can meet others, with all tolerances; in a frame whose East runs that way.
Riquadro RiquadroPezzo(const Pezzo&, Punto est = {1, 0});
bool PezzoInZona(const Pezzo&, const Riquadro&);  // any part of it

// The points where a line from there stands square on the curve; for a segment also beyond its ends.
std::vector<Punto> PiediPerpendicolare(Punto da, const Pezzo&);

// The elevation at a point of the piece, or of its line beyond the ends.
double QuotaIn(Punto, const Pezzo&);
