#include "design/route/axis_curves.h"

#include <map>

#include "cad/geometry/angles.h"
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

std::vector<Punto> PostiDi(const Percorso& percorso, const std::vector<int>& righe) {
    std::vector<Punto> posti;
    for (const int riga : righe) posti.push_back(percorso[size_t(riga)].VC);
    return posti;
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
        if (nuovi) lati.Spigoli = PostiDi(percorso, Spigoli(percorso, e.Tratto));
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

std::vector<CurvaDellAsse> CurveDellAsse(const Percorso& percorso, int tratto) {
    const std::vector<Punto> spigoli = PostiDi(percorso, Spigoli(percorso, tratto));
    const int lati = int(spigoli.size()) - 1;
    // The side on which the axis is at a place: the first from this one on.
    const auto lato = [&](int da, Punto p, double direzione, double accanto = 0.005, double storto = 0.01) {
        while (da < lati && (DistanzaPuntoSegmento(p, {spigoli[da], spigoli[da + 1]}) > accanto ||
                             Lunghezza(spigoli[da + 1] - spigoli[da]) < accanto ||
                             std::abs(std::remainder(AngoloVettore(spigoli[da + 1] - spigoli[da]) - direzione,
                                                     2 * PiGreco)) > storto))
            ++da;
        return da;
    };
    std::vector<CurvaDellAsse> curve;
    Percorso pezzi;
    int qui = 0;
    const auto concludi = [&] {
        if (pezzi.empty()) return;
        const ElementoPiano primo = *GeometriaElemento(pezzi.front()),
                            ultimo = *GeometriaElemento(pezzi.back());
        int da = lato(qui, primo.Inizio(), primo.DirezioneIn(0));
        // On a corner in a straight line both sides hold the place.
        while (da < lati && lato(da + 1, primo.Inizio(), primo.DirezioneIn(0)) == da + 1 && da + 1 < lati)
            ++da;
        const int a = lato(da + 1, ultimo.Fine(), ultimo.DirezioneIn(ultimo.Lunghezza()));
        curve.push_back({pezzi, da + 1, a < lati ? a : -1});
        if (a < lati) qui = a;
        pezzi.clear();
    };
    const std::set<int> dentro = RettifiliDelleCurve(percorso);
    for (int riga = 0; riga < int(percorso.size()); ++riga) {
        const ElementoPercorso& e = percorso[size_t(riga)];
        if (e.Tratto != tratto || !e.DelPiano()) continue;
        if (e.Tipo == Elemento::Rettifilo && !dentro.contains(riga)) {
            concludi();
            continue;
        }
        // Two curves may touch on the side between their corners. One that only crosses it goes on.
        if (!pezzi.empty()) {
            const ElementoPiano piano = *GeometriaElemento(e), primo = *GeometriaElemento(pezzi.front());
            const int da = lato(qui, primo.Inizio(), primo.DirezioneIn(0));
            if (lato(da + 1, piano.Inizio(), piano.DirezioneIn(0), 0.0005, 0.0001) < lati) concludi();
        }
        pezzi.push_back(e);
    }
    concludi();
    return curve;
}

CoppieSpigoli StessiSpigoli(const std::vector<Punto>& vecchi, const std::vector<Punto>& nuovi) {
    const auto stesso = [&](size_t v, size_t n) { return Lunghezza(vecchi[v] - nuovi[n]) < StessoPosto; };
    const size_t larga = nuovi.size() + 1;
    std::vector<int> lunghezze((vecchi.size() + 1) * larga);  // from a pair of corners on
    const auto lunghezza = [&](size_t v, size_t n) -> int& { return lunghezze[v * larga + n]; };
    for (size_t v = vecchi.size(); v-- > 0;)
        for (size_t n = nuovi.size(); n-- > 0;)
            lunghezza(v, n) = stesso(v, n) ? lunghezza(v + 1, n + 1) + 1
                                           : std::max(lunghezza(v + 1, n), lunghezza(v, n + 1));
    CoppieSpigoli stessi;
    for (size_t v = 0, n = 0; v < vecchi.size() && n < nuovi.size();) {
        if (stesso(v, n)) {
            stessi.emplace_back(int(v++), int(n++));
        } else if (lunghezza(v + 1, n) >= lunghezza(v, n + 1)) {
            ++v;
        } else {
            ++n;
        }
    }
    return stessi;
}

std::vector<int> SpigoliCheErano(CoppieSpigoli stessi, int vecchi, int nuovi) {
    std::vector<int> suoi(size_t(nuovi), -1);
    stessi.emplace_back(vecchi, nuovi);
    int v = 0, n = 0;
    for (const auto& [vecchio, nuovo] : stessi) {
        if (vecchio - v == nuovo - n)
            for (; n < nuovo; ++n, ++v) suoi[size_t(n)] = v;
        if (nuovo < nuovi) suoi[size_t(nuovo)] = vecchio;
        v = vecchio + 1, n = nuovo + 1;
    }
    return suoi;
}
