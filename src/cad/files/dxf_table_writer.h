#pragma once
#include "cad/files/dxf_output.h"

void ScriviHeaderDxf(UscitaDxf&, Handle prossimo);
void ScriviTabelleDxf(UscitaDxf&);
void ScriviOggettiDxf(UscitaDxf&);  // of newer programs; there is nothing in them
