#include "cad/entities/kinds.h"

namespace {

void PezziTratteggio(const InfoEntita& e, const Disegno&, RicevitorePezzi& a) {
    a.SuRiempimento(e, AspettoDi(e));
}

void PezziArea(const InfoEntita& e, const Disegno&, RicevitorePezzi& a) {
    const PartiEntita& parti = e.Parti();
    if (parti.Tratteggio != TratteggioNessuno) {
        a.SuRiempimento(e, {e.Layer, TipoLineaDaLayer, parti.ColoreRiempimento});
    }
    VisitaLati(parti.Lati, AspettoDi(e), e.Tipo == 'R', a);
    for (const BordoInterno& bordo : parti.BordiInterni) VisitaLati(bordo.Lati, AspettoDi(e), true, a);
}

void Trasforma(InfoEntita& e, const Trasformazione& t) {
    PartiEntita& parti = e.ModificaParti();
    TrasformaLati(parti.Lati, t);
    for (BordoInterno& bordo : parti.BordiInterni) TrasformaLati(bordo.Lati, t);
}

}  // namespace

const RigaTipo RigaTratteggio{'H', TESTO("Tratteggio"), PezziTratteggio, Trasforma};
const RigaTipo RigaArea{'R', TESTO("Area"), PezziArea, Trasforma};
const RigaTipo RigaFaccia{'F', TESTO("Faccia 3D"), PezziArea, Trasforma};
