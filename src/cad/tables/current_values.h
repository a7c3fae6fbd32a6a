#pragma once
#include "cad/geometry/angles.h"
#include "cad/tables/tables.h"

// What new entities get, and how points and lines are shown. "Annulla" brings it back.
struct ValoriDisegno {
    int IndiceLayerCorrente = 0;
    Colore ColoreCorrente = ColoreDaLayer;
    int TipoLineaCorrente = TipoLineaDaLayer;  // code, not entry
    double ScalaTipoLinea = 1;

    int StilePuntoCorrente =
        1;  // 0 to 4: dot, nothing, plus, cross, tick; + 32 with a circle, + 64 with a square
    double DimensionePunto = -1;  // above 0 in pixels, below 0 in drawing units

    int StileTestoCorrente = 0;
    int StileTratteggioCorrente = TratteggioNessuno;
    double ScalaTratteggio = 1;  // -1: chosen to suit the area

    friend bool operator==(const ValoriDisegno&, const ValoriDisegno&) = default;
};

// With the way in which the user picks points and reads values at the moment, which is no part of the
// drawing's history. A drawing starts with the values of the settings.
struct ValoriCorrenti : ValoriDisegno {
    int PrecisioneArrotondamento = 4;   // 0 to 9: halvings of each corner of a rounded polyline
    double ValoreArrotondamento = 0.5;  // 0.5 to 0.9: how far along its side a corner's curve begins
    double RotazioneTesto = 0;          // typed last for a text: radians from the user's East

    UnitaAngoli Angoli;
    int DecimaliAngoli = 3;

    // What other programs say of the coordinates: the unit ($INSUNITS), and whether it is metric
    // ($MEASUREMENT). It is theirs and only kept; below 0: not said.
    int UnitaAltrui = -1;
    int MetricoAltrui = -1;

    double Scala = 0;  // 1 to this, for which its texts were made; 0: not known

    int ModiOsnap = 0;            // set of snap modes
    int DimensioneCursore = 1;    // search area of snap and picking: 0, 1 or 2
    bool OsnapQuotaReale = true;  // a snapped point takes the elevation of what was found

    friend bool operator==(const ValoriCorrenti&, const ValoriCorrenti&) = default;
};
