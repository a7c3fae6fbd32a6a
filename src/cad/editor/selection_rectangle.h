#pragma once
#include "cad/editor/piece_painter.h"

// The rectangle of a window pick, to be painted as rubber band: from the first corner to the cursor.

// A plain one, as zoom and print window have it.
void DisegnaRettangoloElastico(PittorePezzi&, Punto primo, Punto cursore);

// The selection window. Drawn from right to left it also takes what it only touches, and looks different:
// another tint, or dotted where the settings want no tint.
void DisegnaFinestraSelezione(PittorePezzi&, Punto primo, Punto cursore);
