#pragma once
#include "cad/files/dxf_output.h"

struct Impostazioni;

void ScriviHeaderDxf(UscitaDxf&, const Impostazioni&, Handle prossimo);
void ScriviTabelleDxf(UscitaDxf&);
void ScriviOggettiDxf(UscitaDxf&);  // of newer programs; there is nothing in them
