#pragma once
#include "design/templates/section_preview_widget.h"

// What several sections have in common, as one section at elevation 0. comune gets its elements, cartelli
// what differs.
SezioneProgetto SezioneComune(const std::vector<const Assegnazione*>&, CercaElementi&, const ListaStrati&,
                              Assegnazione& comune, std::vector<AnteprimaSezione::Cartello>& cartelli);
