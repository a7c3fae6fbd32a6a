#pragma once
#include "cad/tables/settings.h"

// Nothing is drawn in the colour of the background.
inline Colore ColoreVisibile(Colore colore, const Impostazioni& i) {
    if (colore != i.ColoreSfondo) return colore;
    return colore == Nero ? Bianco : Nero;
}
