#pragma once
#include "cad/entities/entity.h"

class Disegno;

// Layer, colour and line type of an entity with all its parts: vertices, sides, inner borders, attributes.

void AssegnaLayer(InfoEntita&, int layer);
void AssegnaColore(InfoEntita&, Colore);  // the fill of an area keeps its own, that of a 3D face follows

// Only lines, arcs, circles, polylines and ellipses have a line type of their own.
bool HaTipoLinea(const InfoEntita&);
void AssegnaTipoLinea(InfoEntita&, int codice);

// The line type that others need to look as what is by this layer.
int TipoLineaDelLayer(int layer, const Disegno&);
// That of a member, as its insert shows it on its own layer: "by layer" follows the member's layer, but for
// "0".
int TipoLineaNelDisegno(int tipoLinea, int layer, const InfoEntita& inserimento, const Disegno&);
