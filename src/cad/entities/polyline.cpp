#include "cad/entities/drawing.h"
#include "cad/entities/kinds.h"
#include "cad/entities/rounded_polyline.h"
#include "cad/geometry/curves.h"

namespace {

// The dashes run on from chord to chord.
void PezziArrotondata(const InfoEntita& e, const ValoriCorrenti& valori, RicevitorePezzi& a) {
    const std::vector<Punto3> punti =
        PuntiPolilineaArrotondata(e.Vertici(), valori.ValoreArrotondamento, valori.PrecisioneArrotondamento);
    Aspetto aspetto = AspettoDi(e);
    for (size_t i = 0; i + 1 < punti.size(); ++i) {
        a.SuSegmento(punti[i], punti[i + 1], aspetto);
        aspetto.Percorso += Distanza2D(punti[i], punti[i + 1]);
    }
}

void Pezzi(const InfoEntita& e, const Disegno& disegno, RicevitorePezzi& a) {
    if (e.Arrotondata) return PezziArrotondata(e, disegno.Valori, a);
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
