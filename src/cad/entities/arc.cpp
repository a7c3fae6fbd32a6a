#include "cad/entities/kinds.h"

namespace {

void PezziArco(const InfoEntita& e, const Disegno&, RicevitorePezzi& a) {
    a.SuArco({e.ComeArco(), e.Punto1.Quota, e.Punto1.Quota}, AspettoDi(e));
}

void TrasformaArco(InfoEntita& e, const Trasformazione& t) {
    e.Punto1 = t(e.Punto1);
    e.Misura *= t.ScalaX;
    const double ampiezza = e.Angolo2 - e.Angolo1;
    e.Angolo1 = std::fmod(e.Angolo1 + t.Rotazione, 2 * PiGreco);
    if (e.Angolo1 < 0) e.Angolo1 += 2 * PiGreco;
    e.Angolo2 = e.Angolo1 + ampiezza;
}

// A circle begins at its stored point of the circumference, so that dashes and ends have a place.
void PezziCerchio(const InfoEntita& e, const Disegno&, RicevitorePezzi& a) {
    const Punto verso = Punto(e.Punto2) - Punto(e.Punto1);
    const double inizio = std::atan2(verso.Nord, verso.Est);
    a.SuArco({{e.Punto1, e.Misura, inizio, inizio + 2 * PiGreco}, e.Punto1.Quota, e.Punto1.Quota},
             AspettoDi(e));
}

void TrasformaCerchio(InfoEntita& e, const Trasformazione& t) {
    e.Punto1 = t(e.Punto1);
    e.Punto2 = t(e.Punto2);
    e.Misura *= t.ScalaX;
}

void PezziEllisse(const InfoEntita& e, const Disegno&, RicevitorePezzi& a) {
    a.SuEllisse({e.ComeEllisse(), e.Punto1.Quota}, AspettoDi(e));
}

void TrasformaEllisse(InfoEntita& e, const Trasformazione& t) {
    e.Punto1 = t(e.Punto1);
    e.Punto2 = {t.Vettore(e.Punto2), e.Punto2.Quota};
}

}  // namespace

const RigaTipo RigaArco{'A', TESTO("Arco"), PezziArco, TrasformaArco};
const RigaTipo RigaCerchio{'C', TESTO("Cerchio"), PezziCerchio, TrasformaCerchio};
const RigaTipo RigaEllisse{'E', TESTO("Ellisse"), PezziEllisse, TrasformaEllisse};
