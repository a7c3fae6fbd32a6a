#include "cad/entities/kinds.h"

namespace {

void Pezzi(const InfoEntita& e, const Disegno&, RicevitorePezzi& a) {
    a.SuSegmento(e.Punto1, e.Punto2, AspettoDi(e));
}

void Trasforma(InfoEntita& e, const Trasformazione& t) {
    e.Punto1 = t(e.Punto1);
    e.Punto2 = t(e.Punto2);
}

}  // namespace

const RigaTipo RigaLinea{'L', TESTO("Linea"), Pezzi, Trasforma};
