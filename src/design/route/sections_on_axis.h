#pragma once
#include "jobs/archives/sections.h"
#include "jobs/layers.h"
#include "jobs/stretches.h"

// After the axis has taken another way, the sections that stood on it come to the nearest place on it, square
// to it and as wide as before. Ground that was surveyed stays where it is and gets new distances, with a
// point on the axis computed between its neighbours, and so do the other layers that were measured and what
// is taken away below the design; all that is known by its distance alone, and the design, moves along. So do
// profile points and the vertices of the grade line that are no corner, with the vertical curves at them:
// ground that was typed for them stays, projected ground is forgotten until the next projection. Between the
// vertices of the grade line the elevations of the design follow the new chainages. Who goes back to the
// former axis gets the former places.
//
// Who has no axis any more waits where he is: beyond an end that has moved (axis_change.h), unless another
// stretch has taken over the road there, or at a bare corner where the sections of an arc would crowd.
void PortaSezioniSullAsse(const Percorso& prima, Percorso& dopo, const ListaTronchi&, PuntiSezione&,
                          const ListaStrati& = {});
