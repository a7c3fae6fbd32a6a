#pragma once
#include "cad/tables/tables.h"

// Drawing files number colours from 1 to 255 (ACI); 0 is "by block" there and 256 "by layer".

Colore ColoreDaIndiceAci(int indice);  // black outside 1 to 255
int IndiceAciDaColore(Colore colore);  // the smallest index of exactly this colour, -1 when there is none
int IndiceAciVicino(Colore colore);    // an index whose hue and strength are near; 256 for ColoreDaLayer
