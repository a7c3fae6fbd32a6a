#include "cad/entities/kinds.h"

namespace {

void Pezzi(const InfoEntita& e, const Disegno&, RicevitorePezzi& a) {
    a.SuPunto(e.Punto1, AspettoDi(e));
}

void Trasforma(InfoEntita& e, const Trasformazione& t) {
    e.Punto1 = t(e.Punto1);
}

}  // namespace

const RigaTipo RigaPunto{'P', TESTO("Punto"), Pezzi, Trasforma};
