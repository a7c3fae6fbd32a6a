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
    // What passes an end of the axis by less than StessoPosto, or between two pieces that don't quite meet,
    // crosses it there.
    std::vector<Incrocio> Trova(const Segmento&) const;

 private:
    // A straight, or a short part of a curve.
    struct Corda {
        Segmento Dove;
        double Inizio;  // along its piece
        const Asse::Pezzo* Pezzo;
    };
    // An end of the axis, or the gap between two pieces that don't quite meet.
    struct Capo {
        Segmento Dove;
        size_t Prima, Dopo;  // the chords beside it, the same at an end
    };
    static std::vector<Corda> CordeDi(const Asse&);
    static std::vector<Capo> CapiDi(const std::vector<Corda>&);
    template <class T>
    static std::vector<Riquadro> RiquadriDi(const std::vector<T>&);

    const Asse LAsse;
    const std::vector<Corda> Corde;
    const std::vector<Capo> Capi;
    const AlberoRiquadri Albero, AlberoCapi;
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
