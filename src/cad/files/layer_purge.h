#pragma once
#include <vector>

class Disegno;
struct Tabelle;

// The layers that nothing uses, neither in the drawing nor in a block; in their order.
std::vector<int> LayerVuoti(const Disegno&);

// One step of "Annulla". The current layer stays the current one when it survives; a drawing keeps at least
// layer "0".
void EliminaLayer(Disegno&, const std::vector<int>& crescenti);
// The first layer that isn't frozen, for the current one; never "Defpoints", which other programs don't
// print. -1 when there is none.
int PrimoLayerVisibile(const Tabelle&);
