#pragma once
#include "cad/entities/entity.h"

// Layer, colour and line type of an entity with all its parts: vertices, sides, inner borders, attributes.

void AssegnaLayer(InfoEntita&, int layer);
void AssegnaColore(InfoEntita&, Colore);  // the fill of an area keeps its own, that of a 3D face follows

// Only lines, arcs, circles, polylines and ellipses have a line type of their own.
bool HaTipoLinea(const InfoEntita&);
void AssegnaTipoLinea(InfoEntita&, int codice);
