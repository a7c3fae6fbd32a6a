#pragma once
#include <chrono>

#include "cad/editor/editor.h"

// Object snap turns a place near an entity into a point of it.

// The bits of ModiOsnap. The last two decide what a click selects: a text by its letters, a hatch or area by
// its inside.
enum ModoOsnap {
    OsnapNodo = 1,
    OsnapFine = 2,
    OsnapMedio = 4,
    OsnapCentro = 8,
    OsnapIntersezione = 16,
    OsnapPerpendicolare = 32,
    OsnapVicino = 128,
    OsnapTesto = 256,
    OsnapTratteggio = 512
};

// How far from the cursor is searched, in pixels at 100 %; by DimensioneCursore.
inline constexpr double AperturePixel[] = {4, 6, 11};

struct PuntoAgganciato {
    ModoOsnap Modo;
    Punto3 Punto;
};

struct EsitoOsnap {
    std::optional<PuntoAgganciato> Trovato;
    bool PerpendicolareImpossibile = false;  // a curve is there, but no perpendicular from the last point
};

// Of the modes in force, the point nearest to the place. Within the search area "Nearest" gives way to any
// other point, and a text to all of them: it stands beside the point that it names. With a time limit the
// result is the best found so far.
EsitoOsnap CercaPuntoOsnap(const Editor&, Punto luogo,
                           std::optional<std::chrono::milliseconds> limite = std::nullopt);

// The elevation of points that come from nothing else.
double QuotaPredefinita(const Editor&);
