#pragma once
#include <optional>

#include "cad/geometry/shapes.h"

// A piece of the road's axis in the plan. It knows where it starts, in which direction, how long it is and
// how it bends: straights, arcs and clothoids are one thing, whose curvature runs evenly from one end to the
// other. The cubic parabola stands apart. Curvatures are 1 / radius, positive to the left; directions in
// radians, counter-clockwise from East; lengths along the axis from the start of the element.
class ElementoPiano {
 public:
    static ElementoPiano Rettifilo(Punto da, Punto a);
    static ElementoPiano Arco(Punto inizio, double direzione, double lunghezza, double curvatura);
    static ElementoPiano Clotoide(Punto inizio, double direzione, double lunghezza, double curvaturaInizio,
                                  double curvaturaFine);
    // From its origin, where it is straight, to a point off the tangent by yMax (to the left when positive)
    // at xMax along it.
    static ElementoPiano Parabola(Punto origine, double direzione, double xMax, double yMax);
    ElementoPiano Rovescio() const;                  // travelled the other way
    ElementoPiano Parte(double da, double a) const;  // of a straight, an arc or a clothoid

    double Lunghezza() const { return LaLunghezza; }
    double CurvaturaInizio() const { return Curvatura0; }
    double CurvaturaFine() const { return Curvatura1; }
    bool Rettilineo() const { return Curvatura0 == 0 && Curvatura1 == 0 && !CubicaX; }
    bool Cubica() const { return CubicaX != 0; }
    bool Circolare() const { return Curvatura0 == Curvatura1 && Curvatura0 != 0 && !CubicaX; }

    Punto In(double lunghezza) const;
    double DirezioneIn(double lunghezza) const;
    double CurvaturaIn(double lunghezza) const;
    Punto Inizio() const { return CubicaRovescia ? In(0) : Origine; }
    Punto Fine() const { return In(LaLunghezza); }
    // Of the circle that has its curvature there.
    Punto Centro(double lunghezza = 0) const {
        return In(lunghezza) +
               ::Direzione(DirezioneIn(lunghezza) + PiGreco / 2) * (1 / CurvaturaIn(lunghezza));
    }

    // The foot of the perpendicular from a point, the nearest when there are several; none when it would lie
    // beyond an end. Scarto is the distance from the axis, positive to the left.
    struct Piede {
        double Lunghezza, Scarto;
    };
    std::optional<Piede> Proietta(Punto) const;

    // A box that holds the element, though not the smallest.
    ::Riquadro Riquadro() const {
        return ::Riquadro{Mezzo.Est, Mezzo.Nord, Mezzo.Est, Mezzo.Nord}.ConMargine(Ambito);
    }

 private:
    void Prepara();
    Punto Spostamento(double da, double a) const;  // along a clothoid, in its own frame
    // Of a parabola: its length as far as a part of xMax, and the part that a length reaches.
    double LunghezzaCubica(double parte) const;
    double ParteCubica(double lunghezza) const;

    Punto Origine, Mezzo;
    double Ambito = 0;  // all of it lies within this distance from Mezzo
    double LaDirezione = 0, LaLunghezza = 0, Curvatura0 = 0, Curvatura1 = 0;
    double CubicaX = 0, CubicaY = 0;  // of a parabola; from its far end to its origin when travelled so
    bool CubicaRovescia = false;
};
