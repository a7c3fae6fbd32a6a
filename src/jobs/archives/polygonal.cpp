#include "jobs/archives/polygonal.h"

const std::vector<CampoDi<VerticePoligonale>>& VerticePoligonale::Campi() {
    using V = VerticePoligonale;
    static const std::vector<CampoDi<V>> campi = {
        {"TRATTO", &V::Tratto},
        {"V_PUNTO", &V::Punto},
        {"V_NUMERO", &V::Numero},
        {"V_EST", &V::Est},
        {"V_NORD", &V::Nord},
        {"V_QUOTA", &V::Quota},
        {"V_QUOTAP", &V::QuotaProgetto},
        {"PARZIALE", &V::Parziale},
        {"PROGRES", &V::Progres},
        {"PROG_TOT", &V::ProgTot},
        {"DISLIV", &V::Disliv},
        {"PENDENZA", &V::Pendenza},
        {"ORIGIN", &V::Origin},
    };
    return campi;
}
