#pragma once
#include "cad/geometry/shapes.h"

// Directions, bearings, distances and the user's angle unit. Where a Segmento stands for a line, the line
// runs through its two ends.

// The unit in which the user types and reads angles.
struct UnitaAngoli {
    double FattoreAngoli = 1;  // radians per unit: π/200 for gon, 1 for radians, π/180 for degrees
    int DirezioneAngoli = 0;   // zero direction in quarter turns: 0 East, 1 North, 2 West, 3 South
    int SensoAngoli = 0;       // 1: angles grow clockwise

    friend bool operator==(const UnitaAngoli&, const UnitaAngoli&) = default;
};

// Direction of a vector in [0, 2π); 0 for the null vector.
double AngoloVettore(Punto v);
// Direction from a to b in [0, 2π). A difference in East below Tolleranza counts as none.
double AngoloDirezione(Punto a, Punto b);
// Bearing from a to b: radians clockwise from North, in [0, 2π).
double AzimutNord(Punto a, Punto b);

inline double Distanza2D(Punto a, Punto b) {
    return Lunghezza(b - a);
}
double Distanza3D(const Punto3& a, const Punto3& b);
double DistanzaPuntoRetta(Punto p, const Segmento& retta);
double DistanzaPuntoCerchio(Punto p, const Cerchio& cerchio);

// verso 0: from the user's unit to radians in [0, 2π); 1: from radians to the user's unit.
// Any other value returns the angle as it is.
double ConvertiAngolo(int verso, double angolo, const UnitaAngoli& unita);

// The same direction in [0, 2π]; 2π itself stays.
double NormalizzaAngolo(double angolo);
// Whether a lies after b, counter-clockwise, within half a turn.
bool AngoloMaggioreRad(double a, double b);
// Whether a direction lies on the way counter-clockwise from inizio to fine, both included.
bool AngoloCompreso(double angolo, double inizio, double fine);
