#include "cad/entities/kinds.h"
#include "cad/geometry/curves.h"

namespace {

void Pezzi(const InfoEntita& e, const Disegno&, RicevitorePezzi& a) {
    const std::vector<Vertice>& vertici = e.Vertici();
    for (size_t i = 0; i + 1 < vertici.size(); ++i) {
        const Vertice &da = vertici[i], &al = vertici[i + 1];
        const Aspetto aspetto{da.Layer, da.TipoLinea, da.Colore};
        if (std::abs(da.Curvatura) < Tolleranza) {
            a.SuSegmento(da, al, aspetto);
        } else {
            const bool antiorario = da.Curvatura > 0;
            a.SuArco({ArcoDaCurvatura(da, al, da.Curvatura), antiorario ? da.Quota : al.Quota,
                      antiorario ? al.Quota : da.Quota},
                     aspetto);
        }
    }
}

void Trasforma(InfoEntita& e, const Trasformazione& t) {
    for (Vertice& v : e.ModificaParti().Vertici) static_cast<Punto3&>(v) = t(v);
}

}  // namespace

const RigaTipo RigaPolilinea{'O', TESTO("Polilinea"), Pezzi, Trasforma};
