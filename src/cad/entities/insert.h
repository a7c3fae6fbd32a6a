#pragma once
#include "cad/entities/entity.h"
#include "cad/entities/transform.h"

// From the frame of the block to the drawing.
Trasformazione TrasformazioneBlocco(const InfoEntita& inserimento);
