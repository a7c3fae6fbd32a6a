#include "cad/files/dxf_options.h"

bool OpzioniDxf::Fedele() const {
    OpzioniDxf altre = *this;
    altre.Attributi = OpzioniDxf().Attributi;
    altre.Gestori = OpzioniDxf().Gestori;
    if (altre.Colori == 6) altre.Colori = 0;
    if (altre.PolilineaTipo == 0) altre.PolilineaTipo = 2;
    return altre == OpzioniDxf();
}
