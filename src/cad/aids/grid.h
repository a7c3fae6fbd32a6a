#pragma once
#include <optional>

#include "cad/aids/user_coordinates.h"
#include "cad/editor/piece_painter.h"

// A rectangle of points at a fixed step, along the user's axes. It is there only while its step is larger
// than two pixels.
class Griglia {
 public:
    Griglia(const Impostazioni&, const Vista&);

    // Nothing outside the rectangle. The node may lie a step beyond its upper edges.
    std::optional<Punto> NodoVicino(Punto) const;
    void Traccia(PittorePezzi&) const;

 private:
    const SistemaUcs Ucs;
    const double Passo;
    Riquadro Zona;  // in user coordinates; empty: no grid
};
