#pragma once
#include <vector>

#include "cad/tables/tables.h"

class Disegno;
class Editor;

// The layers as the layer manager changes them, before they become those of the drawing.
struct RigaLayer : InfoLayer {
    int Prima = -1;          // its number in the drawing; -1: new
    bool Usato = false;      // something lies on it: it can't be deleted
    bool Eliminato = false;  // will be, when the changes are applied
};

std::vector<RigaLayer> RigheLayer(const Disegno&);

// One step of "Annulla". corrente: the row of the current layer. tipi: the line types to which the rows
// refer; it may have more than the drawing, at the end.
void ApplicaLayer(Editor&, const std::vector<RigaLayer>&, int corrente,
                  const std::vector<InfoTipoLinea>& tipi);
