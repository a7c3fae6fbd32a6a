#pragma once
#include "design/route/axis.h"

// Finds where lines cross the axis. It is made once for many of them.
class IncrociAsse {
 public:
    explicit IncrociAsse(Asse);

    struct Incrocio {
        int Tratto;
        double Progressiva;
        ::Punto Punto;
        double Direzione;  // of the axis
    };
    // In the order of the axis. A line that runs along it gives the two ends of what they have in common.
    std::vector<Incrocio> Trova(const Segmento&) const;

 private:
    // A straight, or a short part of a curve.
    struct Corda {
        Segmento Dove;
        double Inizio;  // along its piece
        const Asse::Pezzo* Pezzo;
    };
    static std::vector<Corda> CordeDi(const Asse&);
    static std::vector<Riquadro> RiquadriDi(const std::vector<Corda>&);

    const Asse LAsse;
    const std::vector<Corda> Corde;
    const AlberoRiquadri Albero;
};

// Where a trace belongs that may cross the road more than once, as near a hairpin or a junction.
struct IncrocioTraccia {
    IncrociAsse::Incrocio Dove;
    size_t Lato;           // of the trace
    bool Incerto = false;  // it crosses the road elsewhere, too
};
// Nearest to its middle; what it meets at less than half a right angle counts only where there is nothing
// else.
std::optional<IncrocioTraccia> IncrocioDellaSezione(const IncrociAsse&, const std::vector<Punto>& traccia);
