#include "jobs/archives/edges.h"

const std::vector<CampoDi<RCiglio>>& RCiglio::Campi() {
    using C = RCiglio;
    static const std::vector<CampoDi<C>> campi = {{"TRATTO", &C::Tratto}, {"P_A", &C::PA},
                                                  {"TIPO", &C::Tipo},     {"PROG", &C::Prog},
                                                  {"DIS_SX", &C::DisSx},  {"DIS_DX", &C::DisDx}};
    return campi;
}
