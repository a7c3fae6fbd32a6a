#include "cad/entities/kinds.h"
#include "cad/entities/text_layout.h"

namespace {

void Pezzi(const InfoEntita& e, const Disegno&, RicevitorePezzi& a) {
    if (e.SottoTipo == SottoTipoTesto::Attributo && e.FlagAttributo & AttributoInvisibile) return;
    a.SuTesto(PezzoDi(e), AspettoDi(e));
}

void Trasforma(InfoEntita& e, const Trasformazione& t) {
    e.Punto1 = t(e.Punto1);
    e.Angolo1 = std::fmod(e.Angolo1 + t.Rotazione, 2 * PiGreco);
    if (e.Angolo1 < 0) e.Angolo1 += 2 * PiGreco;
}

}  // namespace

const RigaTipo RigaTesto{'T', TESTO("Testo"), Pezzi, Trasforma};
