#include "cad/entities/kinds.h"

namespace {

void Pezzi(const InfoEntita& e, const Disegno&, RicevitorePezzi& a) {
    const PartiEntita& parti = e.Parti();
    if (e.SottoTipo == SottoTipoTesto::Attributo && e.FlagAttributo & AttributoInvisibile) return;
    a.SuTesto({parti.Testo, e.Punto1, e.Misura, e.Angolo1, parti.FattoreLarghezza, 1, parti.StileTesto},
              AspettoDi(e));
}

void Trasforma(InfoEntita& e, const Trasformazione& t) {
    e.Punto1 = t(e.Punto1);
    e.Angolo1 = std::fmod(e.Angolo1 + t.Rotazione, 2 * PiGreco);
    if (e.Angolo1 < 0) e.Angolo1 += 2 * PiGreco;
}

}  // namespace

const RigaTipo RigaTesto{'T', TESTO("Testo"), Pezzi, Trasforma};
