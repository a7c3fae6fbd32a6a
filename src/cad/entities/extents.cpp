#include "cad/entities/extents.h"

#include "cad/entities/drawing.h"
#include "cad/entities/point_style.h"
#include "cad/entities/text_layout.h"
#include "cad/geometry/curves.h"

namespace {

class Misuratore : public RicevitorePezzi {
 public:
    explicit Misuratore(const Disegno& disegno) : Disegno_(disegno) {}
    Riquadro Esito;

    void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto&) override {
        Esito.Allarga(Punto(p1));
        Esito.Allarga(Punto(p2));
    }
    void SuArco(const PezzoArco& arco, const Aspetto&) override { Esito.Allarga(RiquadroArco(arco)); }
    void SuEllisse(const PezzoEllisse& ellisse, const Aspetto&) override {
        Esito.Allarga(RiquadroEllisse(ellisse));
    }
    void SuPunto(const Punto3& p, const Aspetto&) override {
        // Symbols sized in pixels have no size in the drawing.
        const bool simbolo = LeggiStilePunto(Disegno_.Valori.StilePuntoCorrente).Simbolo();
        const double misura = simbolo ? std::max(0.0, -Disegno_.Valori.DimensionePunto) : 0;
        Esito.Allarga(Riquadro{p.Est, p.Nord, p.Est, p.Nord}.ConMargine(misura));
    }
    void SuTesto(const PezzoTesto& testo, const Aspetto&) override {
        Esito.Allarga(RiquadroTesto(testo, Disegno_.Tab()));
    }
    void SuRiempimento(const InfoEntita& e, const Aspetto&) override {
        for (const Lato& lato : e.Lati()) {
            Esito.Allarga(Punto(lato.P1));
            Esito.Allarga(Punto(lato.P2));
        }
    }

 private:
    const Disegno& Disegno_;
};

}  // namespace

Riquadro RiquadroEntita(const InfoEntita& e, const Disegno& disegno) {
    if (e.Tipo == 'L') {  // nearly half of all entities, at a tenth of the time
        Riquadro r;
        r.Allarga(Punto(e.Punto1));
        r.Allarga(Punto(e.Punto2));
        return r;
    }
    Misuratore misuratore(disegno);
    VisitaPezzi(e, disegno, misuratore);
    // An insert without a visible part is still somewhere.
    if (misuratore.Esito.Vuoto()) misuratore.Esito.Allarga(Punto(e.Punto1));
    return misuratore.Esito;
}

Riquadro RiquadroDipinto(const InfoEntita& e, const Riquadro& r) {
    return e.Tipo == 'T' || e.Tipo == 'K' ? r.ConMargine(std::min(r.Larghezza(), r.Altezza()) / 2) : r;
}

void AllargaQuote(const InfoEntita& e, Estremi& estremi) {
    const PartiEntita& parti = e.Parti();
    for (const Vertice& v : parti.Vertici) estremi.AllargaQuota(v.Quota);
    for (const Lato& lato : parti.Lati) estremi.AllargaQuota(lato.P1.Quota);
    if (!parti.Vertici.empty() || !parti.Lati.empty()) return;
    estremi.AllargaQuota(e.Punto1.Quota);
    if (e.Tipo == 'L') estremi.AllargaQuota(e.Punto2.Quota);
}
