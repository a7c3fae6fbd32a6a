#include "jobs/archives/sections.h"

const std::vector<CampoDi<RPSez>>& RPSez::Campi() {
    using P = RPSez;
    static const std::vector<CampoDi<P>> campi = {
        {"SEZIONE", &P::Sezione},   {"TRATTO", &P::Tratto}, {"STRATO", &P::Strato},
        {"PROIEZ", &P::Proiezione}, {"PUNTO", &P::Punto},   {"PICCH", &P::Picchetto},
        {"NOTA", &P::Nota},         {"ORIGIN", &P::Origin}, {"BLOCCO", &P::Blocco},
        {"CCOLLEG", &P::CColleg},   {"EST", &P::Est},       {"NORD", &P::Nord},
        {"D_ASSE", &P::DAsse},      {"D_PARZ", &P::DParz},  {"QUOTA", &P::Quota},
        {"Q_REL", &P::QRel},
    };
    return campi;
}
