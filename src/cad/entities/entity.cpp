#include "cad/entities/entity.h"

const PartiEntita& InfoEntita::Nessuna() {
    static const PartiEntita vuote;
    return vuote;
}
