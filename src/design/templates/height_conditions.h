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
// The sides of a job that have elements for some heights only, each once.
struct LatiCondizionati {
    explicit LatiCondizionati(const Progetto&);
    std::vector<Catena> Sinistri, Destri;
};
// False when an element was chosen for another height than the road has there, or when elements are missing
// that other sections have beside the same ones at such a height.
bool CondizioniValgono(const Assegnazione&, const LatiCondizionati&, const PezziSezione&, double quotaAsse,
                       const ElementoPercorso& testa, const PuntiSezione&, const ListaStrati&);
