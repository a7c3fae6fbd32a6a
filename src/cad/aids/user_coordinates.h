#pragma once
#include "cad/tables/settings.h"

// The user coordinate system: a plane frame with its own origin, rotation and scale per axis. Typed and shown
// coordinates are the user's, the drawing always holds those of the world. Switched off, it changes nothing.
class SistemaUcs {
 public:
    enum Verso { AUtente, AMondo };

    explicit SistemaUcs(const Impostazioni&);

    Punto3 ConvertiPuntoUcs(Verso, const Punto3&) const;
    double ConvertiAngoloUcs(Verso, double angolo) const;  // radians from East, in [0, 2π)
    double ConvertiLunghezzaEstUcs(Verso, double lunghezza) const;
    double ConvertiLunghezzaNordUcs(Verso, double lunghezza) const;

    double Rotazione() const { return P.Rotazione; }  // of the x axis, in radians; also when switched off

 private:
    const bool Attivo;
    const ImpostazioniUcs P;
    const Punto AsseX;
};
