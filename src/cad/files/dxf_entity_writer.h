#pragma once
#include "cad/files/dxf_output.h"

// The records of one entity, in the form that the options ask for.
void ScriviEntitaDxf(UscitaDxf&, const InfoEntita&);
