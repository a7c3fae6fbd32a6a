#include "design/route/waiting_sections.h"

#include <algorithm>

#include "cad/geometry/angles.h"

namespace {

constexpr double Fermo = CambioAsse::Fermo;

const CurvaDellAsse* CurvaA(const std::vector<CurvaDellAsse>& curve, int spigolo) {
    const auto sua = std::ranges::find_if(
        curve, [=](const CurvaDellAsse& c) { return c.Primo <= spigolo && spigolo <= c.Ultimo; });
    return sua == curve.end() ? nullptr : &*sua;
}

// From beside the axis on which he stood.
Asse::Proiezione SullaCurva(const CurvaDellAsse& sua, Punto da, double direzione, const Asse& asse) {
    const Asse curva(sua.Pezzi);
    const Asse::Proiezione piede = *PiedeNelVerso(curva, da, direzione);
    const double qui = piede.Progressiva;
    if (std::ranges::none_of(curva.Capi(), [&](const Asse::Capo& capo) {
            return Lunghezza(capo.Punto - piede.Punto) < Fermo;
        }))
        return piede;
    // The side may reach further than it did, and he stands beside that.
    return *PiedeNelVerso(asse.Fra({qui - 2 * StessoPosto, qui + 2 * StessoPosto}), da, direzione);
}

// Whether a place has come to him where the axis didn't run: a curve, or a short straight between its arcs.
bool Avvicinata(const Asse::Proiezione& piede, Punto da, const Asse& vecchio) {
    const double eraLontano = std::abs(PiedeOCapo(vecchio, da, HUGE_VAL)->Scarto);
    return std::abs(piede.Scarto) <= eraLontano * (piede.Dove->Piano.Rettilineo() ? 0.5 : 1) &&
           !vecchio.ProiettaVicina(piede.Punto, CambioAsse::MezzaLarghezza);
}

}  // namespace

std::vector<Viaggio*> SezioniInFila(std::vector<Viaggio>& viaggi) {
    std::vector<Viaggio*> sezioni;
    for (Viaggio& v : viaggi)
        if (v.Sezione && !v.Dove.ColCapo && v.Dove.Aspetta == Arrivo::SullAsse &&
            v.Dove.Tratto == v.Chi.Tratto)
            sezioni.push_back(&v);
    std::ranges::sort(sezioni, {}, [](const Viaggio* v) {
        return std::tuple(v->Dove.Tratto, v->Era.Progressiva, v->Dove.Posto.Progressiva);
    });
    return sezioni;
}

AngoliCambiati::AngoliCambiati(const Percorso& prima, const Percorso& dopo, int tratto)
    : Curve(CurveDellAsse(dopo, tratto)) {
    const std::vector<int> vecchi = Spigoli(prima, tratto), nuovi = Spigoli(dopo, tratto);
    const std::vector<Punto> erano = PostiDi(prima, vecchi), sono = PostiDi(dopo, nuovi);
    const std::vector<int> suoi =
        SpigoliCheErano(StessiSpigoli(erano, sono), int(vecchi.size()), int(nuovi.size()));
    const std::vector<CurvaDellAsse> prime = CurveDellAsse(prima, tratto);
    for (size_t n = 0; n < nuovi.size(); ++n)
        if (suoi[n] >= 0 && !CurvaA(prime, suoi[n]))
            Nudi.push_back({prima[size_t(vecchi[size_t(suoi[n])])].Progres, dopo[size_t(nuovi[n])].Progres,
                            CurvaA(Curve, int(n))});
}

const AngoliCambiati::Angolo* AngoliCambiati::Nudo(double era) const {
    const auto suo =
        std::ranges::find_if(Nudi, [=](const Angolo& a) { return std::abs(a.Era - era) < StessoPosto; });
    return suo == Nudi.end() ? nullptr : &*suo;
}

std::optional<Viaggio> VersoLaCurva(ElementoPercorso& e, RSez* sezione, const CambioAsse& cambio,
                                    const AngoliCambiati::Angolo* angolo) {
    if (cambio.Nuovo.Vuoto() || cambio.Vecchio.Vuoto()) return {};
    if (angolo && !angolo->Curva) {
        e.Ancorag = InAttesaDellaCurva, e.Progres = angolo->Ora;
        return {};
    }
    const double direzione = AngoloVettore(Punto(e.VF) - Punto(e.VI)) + PiGreco / 2,
                 era = angolo ? angolo->Era : e.Progres;
    Asse::Proiezione piede = angolo ? SullaCurva(*angolo->Curva, e.VC, direzione, cambio.Nuovo)
                                    : *PiedeNelVerso(cambio.Nuovo, e.VC, direzione);
    piede.Dove = cambio.Nuovo.Trova(piede.Progressiva);
    if (!angolo && !Avvicinata(piede, e.VC, cambio.Vecchio)) return {};
    e.Ancorag.clear(), e.Progres = piede.Progressiva, sezione->Testa = e;
    return Viaggio{e, sezione, {era, e.VC, 0, piede.Dove}, {direzione}, {e.Tratto, piede}};
}

void FermaChiSiAffolla(std::vector<Viaggio>& viaggi, const Percorso& prima, const Percorso& dopo) {
    const std::vector<Viaggio*> sezioni = SezioniInFila(viaggi);
    const std::set<int> vecchi = RettifiliDelleCurve(prima), nuovi = RettifiliDelleCurve(dopo);
    std::map<int, bool> conSpigoli;  // stretches
    for (const Viaggio* v : sezioni)
        if (const auto [suo, nuovo] = conSpigoli.try_emplace(v->Dove.Tratto); nuovo)
            suo->second = !Spigoli(prima, suo->first).empty();
    const auto lasciaLaCurva = [&](const Viaggio* v) {
        const Asse::Pezzo &era = *v->Era.Dove, &ora = *v->Dove.Posto.Dove;
        // Where no corners are known nobody can tell the straights of a hairpin, but that they turn.
        const bool gira = !conSpigoli.at(v->Dove.Tratto) &&
                          FraDirezioni(DirezioneIn(v->Era), DirezioneIn(v->Dove.Posto)) > PiGreco / 8;
        return ora.Piano.Rettilineo() && !nuovi.contains(ora.Riga) &&
               (gira || !era.Piano.Rettilineo() || vecchi.contains(era.Riga));
    };
    const auto avanti = [](const Viaggio* da, const Viaggio* a, double parte) {
        return a->Dove.Tratto != da->Dove.Tratto || a->Dove.Posto.Progressiva - da->Dove.Posto.Progressiva >=
                                                        (a->Era.Progressiva - da->Era.Progressiva) * parte;
    };
    for (auto da = sezioni.begin(), a = da; da != sezioni.end(); da = std::max(a, da + 1)) {
        for (a = da; a != sezioni.end() && (*a)->Dove.Tratto == (*da)->Dove.Tratto && lasciaLaCurva(*a);) ++a;
        if (a == da) continue;
        bool posto =
            (da == sezioni.begin() || avanti(da[-1], *da, 0)) && (a == sezioni.end() || avanti(a[-1], *a, 0));
        for (auto v = da; posto && v + 1 != a; ++v) posto = avanti(v[0], v[1], 0.5);
        if (posto) continue;
        const int tratto = (*da)->Dove.Tratto;
        const auto vicino = [&](auto v) { return v != sezioni.end() && (*v)->Dove.Tratto == tratto; };
        const Asse::Tratta fra = {
            da != sezioni.begin() && vicino(da - 1) ? da[-1]->Dove.Posto.Progressiva : -HUGE_VAL,
            vicino(a) ? (*a)->Dove.Posto.Progressiva : HUGE_VAL};
        for (auto v = da; v != a; ++v) {
            Asse::Proiezione& dove = (*v)->Dove.Posto;
            (*v)->Dove.Aspetta = Arrivo::LaCurva, dove.Punto = (*v)->Era.Punto;
            double lontano = HUGE_VAL;
            const double qui = dove.Progressiva;
            for (const int riga : Spigoli(dopo, tratto))
                if (const double angolo = dopo[size_t(riga)].Progres;
                    fra.Distanza(angolo) == 0 && std::abs(angolo - qui) < lontano)
                    lontano = std::abs(angolo - qui), dove.Progressiva = angolo;
        }
    }
}
