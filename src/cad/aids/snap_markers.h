#pragma once
#include "cad/aids/object_snap.h"

// The marks over the drawing that show where a click would go.
void TracciaMarcatoreOsnap(PittorePezzi&, Punto, ModoOsnap);
void TracciaMarcatoreSnap(PittorePezzi&, Punto);  // a node of the grid

// The name of a snap mode as the user reads it.
const char* NomeOsnap(ModoOsnap);
