#pragma once
#include <array>

#include "design/sections/processing.h"
#include "design/templates/design_section.h"

// Elements are chosen for the height of the road over the terrain.

// How high the edges of the platform lie over the terrain, left and right. Beyond its ends the terrain is
// level.
std::array<std::optional<double>, 2> Dislivelli(const RRegione& piattaforma, const PuntiSezione&);
// testa: with the slope and the widening that the section has.
std::array<std::optional<double>, 2> Dislivelli(const PezziSezione&, double quotaAsse,
                                                const ElementoPercorso& testa, const PuntiSezione&,
                                                const ListaStrati&);
// Left and right: whether the last element should end on the ground, as slopes do, and doesn't. With all
// points of the section.
std::array<bool, 2> ScarpateSospese(const PezziSezione&, const PuntiSezione&, const ListaStrati&,
                                    const OpzioniSezioni&);
// Whether a section has or was offered elements for some heights only.
bool DipendeDalDislivello(const Assegnazione&);
// False when an element that a section has is not for the height of its road, or one that it was offered is
// now.
bool CondizioniValgono(const Assegnazione&, const PezziSezione&, double quotaAsse,
                       const ElementoPercorso& testa, const PuntiSezione&, const ListaStrati&);
