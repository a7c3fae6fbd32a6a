#include "design/route/axis_curves.h"

#include <map>

#include "cad/geometry/intersections.h"
#include "design/route/axis.h"
#include "design/route/route_edits.h"

std::vector<int> Spigoli(const Percorso& percorso, int tratto) {
    constexpr const char* Trovato = "X";
    std::vector<int> dellaPoligonale, trovati;
    for (int riga = 0; riga < int(percorso.size()); ++riga) {
        const ElementoPercorso& e = percorso[size_t(riga)];
        if (e.Tratto != tratto || e.Tipo != Elemento::Vertice) continue;
        if (e.Gener == DaPoligonale) dellaPoligonale.push_back(riga);
        if (e.Gener == Trovato && e.Sottotipo == Trovato) trovati.push_back(riga);
    }
    return dellaPoligonale.empty() ? trovati : dellaPoligonale;
}

std::set<int> RettifiliDelleCurve(const Percorso& percorso) {
    constexpr double Accanto = 0.005;
    struct Lati {
        std::vector<Punto> Spigoli;
        size_t Qui = 0;  // the axis runs along them in order
    };
    std::map<int, Lati> tratti;
    const auto suUnLato = [&](const ElementoPercorso& e) {
        const auto [trovati, nuovi] = tratti.try_emplace(e.Tratto);
        Lati& lati = trovati->second;
        if (nuovi)
            for (const int riga : Spigoli(percorso, e.Tratto))
                lati.Spigoli.push_back(percorso[size_t(riga)].VC);
        const size_t quanti = lati.Spigoli.size() < 2 ? 0 : lati.Spigoli.size() - 1;
        for (size_t n = 0; n < quanti; ++n) {
            const size_t lato = (lati.Qui + n) % quanti;
            const Segmento s{lati.Spigoli[lato], lati.Spigoli[lato + 1]};
            if (DistanzaPuntoSegmento(e.VI, s) > Accanto || DistanzaPuntoSegmento(e.VF, s) > Accanto ||
                Scalare(s.P2 - s.P1, Punto(e.VF) - Punto(e.VI)) < 0)
                continue;
            lati.Qui = lato;
            return true;
        }
        return quanti == 0;
    };
    const auto curva = [&](int riga) {
        return riga >= 0 && percorso[size_t(riga)].Tipo != Elemento::Rettifilo;
    };
    std::set<int> righe;
    for (int riga = 0; riga < int(percorso.size()); ++riga) {
        const ElementoPercorso& e = percorso[size_t(riga)];
        if (e.DelPiano() && e.Tipo == Elemento::Rettifilo && curva(PezzoVicino(percorso, riga, -1)) &&
            curva(PezzoVicino(percorso, riga, 1)) && !suUnLato(e))
            righe.insert(riga);
    }
    return righe;
}
