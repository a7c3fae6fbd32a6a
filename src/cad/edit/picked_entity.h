#pragma once
#include "cad/entities/drawing.h"

// What the editing commands do to one picked entity. Each call that changes something is one step of
// "Annulla"; the others return false. What remains of the entity keeps its handle and its place in the
// drawing order.

// Removes the part around the point, as far as the selected entities cut it. Of selected
// areas the part inside of a picked area becomes a hole of it; those that lie outside stay selected.
bool TagliaEntita(Disegno&, Handle, Punto);
// Lets the end nearer to the point grow along its own line or curve to the next selected entity.
bool EstendiEntita(Disegno&, Handle, Punto);
// Cuts it in two where it comes nearest to the point; a circle opens there.
bool SpezzaEntita(Disegno&, Handle, Punto);
// Marks equal parts by points. Of polylines also sloping ones: their length is measured in space.
bool DividiEntita(Disegno&, Handle, int parti);

// On which side of it a point lies: 1 left of its direction, of arcs, circles and ellipses outside, else -1.
int LatoOffset(const InfoEntita&, Punto);
// Draws a parallel copy at that distance, below 0 on the other side.
bool EffettuaOffset(Disegno&, Handle, double distanza);

// Ends two lines at their common corner. Of lines that meet, the picked parts remain; but an end that lies
// nearer to the corner than the user can pick is the one that ends there.
bool RaccordaLinee(Disegno&, Handle prima, Punto sceltaPrima, Handle seconda, Punto sceltaSeconda,
                   double vicino = StessoPosto);
