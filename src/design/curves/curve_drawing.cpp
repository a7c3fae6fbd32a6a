#include "design/curves/curve_drawing.h"

#include "design/route/axis.h"

namespace {

bool Vicini(Punto a, Punto b) {
    return Lunghezza(a - b) < StessoPosto;
}

// Elevations may have followed the ground since.
bool StessaFigura(const InfoEntita& a, const InfoEntita& b) {
    if (a.Tipo != b.Tipo || !Vicini(a.Punto1, b.Punto1) || !Vicini(a.Punto2, b.Punto2) ||
        std::abs(a.Misura - b.Misura) > StessoPosto || a.Testo() != b.Testo())
        return false;
    return std::equal(a.Vertici().begin(), a.Vertici().end(), b.Vertici().begin(), b.Vertici().end(),
                      [](const Vertice& v, const Vertice& w) { return Vicini(v, w); });
}

bool StessoPezzo(const ElementoPercorso& a, const ElementoPercorso& b) {
    return a.Tratto == b.Tratto && a.Tipo == b.Tipo && a.Sottotipo == b.Sottotipo && Vicini(a.VI, b.VI) &&
           Vicini(a.VF, b.VF) && std::abs(a.Raggio - b.Raggio) < StessoPosto;
}

// Besides straights, which are drawn by hand.
void AggiungiMancanti(std::vector<ElementoPercorso>& pezzi, const Percorso& di, const Percorso& altro) {
    const auto in = [](const std::vector<ElementoPercorso>& elenco, const ElementoPercorso& e) {
        return std::ranges::any_of(elenco, [&](const ElementoPercorso& p) { return StessoPezzo(p, e); });
    };
    for (const ElementoPercorso& e : di)
        if (e.DelPiano() && e.Tipo != Elemento::Rettifilo && !in(altro, e) && !in(pezzi, e))
            pezzi.push_back(e);
}

}  // namespace

bool MostraStrada(const Disegno& disegno, const Percorso& percorso) {
    Riquadro strada, figura;
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Vertice) strada.Allarga(e.VC);
    for (const Riquadro& r : disegno.Riquadri()) {
        if (r.Vuoto()) continue;
        figura.Allarga(Punto{r.MinEst, r.MinNord});
        figura.Allarga(Punto{r.MaxEst, r.MaxNord});
    }
    return figura.Vuoto() || strada.Tocca(figura);
}

void RidisegnaCurva(Operazione& op, const Disegno& disegno, const Percorso& prima, const Percorso& dopo,
                    const std::vector<ElementoPercorso>& nuovi, const StileElementi& stile) {
    std::vector<ElementoPercorso> vecchi = nuovi, venuti = nuovi;
    AggiungiMancanti(vecchi, prima, dopo);
    AggiungiMancanti(venuti, dopo, prima);

    Disegno disegnati;
    disegnati.ModificaTabelle() = disegno.Tab();
    disegnati.Valori = disegno.Valori;
    for (const ElementoPercorso& e : vecchi) DisegnaElemento(Penna(disegnati), e, stile);
    std::vector<int> tolti;
    for (int i = 0; i < disegno.NumeroOggetti(); ++i) {
        const InfoEntita& e = disegno.ListaEntita()[size_t(i)];
        if (std::ranges::any_of(disegnati.ListaEntita(),
                                [&](const InfoEntita& d) { return StessaFigura(e, d); }))
            tolti.push_back(i);
    }
    if (!tolti.empty()) op.Elimina(tolti);
    for (const ElementoPercorso& e : venuti) DisegnaElemento(Penna(op), e, stile);
}
