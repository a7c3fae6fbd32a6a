#pragma once
#include "cad/aids/piece_geometry.h"
#include "cad/entities/entity.h"

// Lines, arcs, circles, ellipses and polylines as what they have in common: a chain of pieces that is
// travelled from one end to the other. Trimming, extending, breaking, dividing and offsetting work on it.

// The elevation at a share of the way between two points, also beyond them. An end has its own; elsewhere
// there is none when either has none.
double QuotaFra(double inizio, double fine, double parte);

// One piece. Places on it are shares: 0 at its start, 1 at its end, beyond them on its prolongation.
struct Tratta {
    Pezzo Curva;  // arcs run counter-clockwise also here
    bool Oraria = false;
    double QuotaInizio = 0, QuotaFine = 0;  // in the direction of travel

    // The side of a polyline.
    Tratta(const Punto3& da, const Punto3& a, double curvatura = 0);
    Tratta(const Arco&, double quota);
    Tratta(const Ellisse&, double quota);

    Punto3 In(double parte) const;
    double Parte(Punto) const;  // of a point that lies on the piece or its prolongation
    double Lunghezza() const;   // in space, where both ends have an elevation
    Punto3 ADistanza(double) const;
    // What follows the end, or precedes the start, for a line until it has left the zone. Nothing for a
    // full turn.
    std::optional<Pezzo> Prolungamento(bool dopoFine, const Riquadro& zona) const;
    double Giro() const;  // a full turn as a share of an arc or ellipse
};

// The curvature of a part of a side: 0.5 for its half, 2 for twice its length.
double CurvaturaParte(double curvatura, double parte);

class Catena {
 public:
    static constexpr const char* Tipi = "LACEO";  // the kinds that are chains

    explicit Catena(const InfoEntita&);

    const std::vector<Tratta>& Tratte() const { return LeTratte; }
    // Places are counted in pieces from the start: 2.5 is half way along the third one.
    double Fine() const { return double(LeTratte.size()); }
    // A circle, full ellipse or closed polyline: it has no ends.
    bool Anello() const { return EAnello; }

    double PostoVicino(Punto) const;
    // Where it meets other pieces, in rising order, its own ends left out. A circle or arc may miss what it
    // only touches as measured places do.
    std::vector<double> Incroci(const std::vector<Pezzo>&) const;
    // How far the start or the end reaches when it is extended to the next of the others.
    std::optional<double> Prolunga(bool fine, const std::vector<Pezzo>&, const Riquadro& zona) const;
    // The entity from one place to another, also beyond its ends; on a ring "a" may be up to a turn further
    // than its end.
    InfoEntita Parte(double da, double a) const;

 private:
    double Posto(size_t tratta, Punto) const;

    const InfoEntita Origine;
    std::vector<Tratta> LeTratte;
    bool EAnello = false;
};
