#include "design/route/sections_on_axis.h"

#include <algorithm>
#include <map>

#include "cad/geometry/elevations.h"
#include "design/route/axis.h"
#include "design/route/grade_line.h"
#include "design/route/route_edits.h"
#include "jobs/layers.h"

namespace {

bool DelTerreno(const RPSez& p) {
    return p.Strato == StratoTerreno;
}

// The section's new place: on the axis, and one metre to the right of it.
struct Posto {
    Punto Asse, ADestra;

    Punto In(double distanza) const { return Asse + ADestra * distanza; }
};

// The point on the axis of ground that stays behind. It was computed, and goes when the axis moves again.
void SpostaAsseTerreno(PuntiSezione& punti, const Posto& posto, double scarto) {
    const auto vecchio = std::find_if(punti.begin(), punti.end(),
                                      [](const RPSez& p) { return DelTerreno(p) && p.SullAsse(); });
    RPSez asse{.Strato = StratoTerreno};
    if (vecchio != punti.end()) {
        asse = *vecchio;
        if (vecchio->Origin == InterpolatoSullAsse || vecchio->Origin == "CC") {
            punti.erase(vecchio);
        } else {
            vecchio->Punto.clear(), vecchio->CColleg.clear();
        }
    }
    for (RPSez& p : punti) {
        if (!DelTerreno(p)) continue;
        const Punto dallAsse = p.InPianta() - posto.Asse;
        p.DAsse = p.Rilevato() ? std::copysign(Lunghezza(dallAsse), Scalare(dallAsse, posto.ADestra))
                               : p.DAsse + scarto;
    }

    const RPSez *sinistra = nullptr, *destra = nullptr;
    for (const RPSez& p : punti) {
        if (!DelTerreno(p) || !p.Quota) continue;
        if (p.DAsse <= 0 && (!sinistra || p.DAsse > sinistra->DAsse)) sinistra = &p;
        if (p.DAsse > 0 && (!destra || p.DAsse < destra->DAsse)) destra = &p;
    }
    asse.DAsse = 0, asse.Origin = InterpolatoSullAsse, asse.Picchetto.clear(), asse.Nota.clear(),
    asse.Quota.reset();
    asse.Est = posto.Asse.Est, asse.Nord = posto.Asse.Nord;
    if (sinistra && destra)
        asse.Quota = InterpolaQuota({sinistra->DAsse, 0, *sinistra->Quota},
                                    {destra->DAsse, 0, *destra->Quota}, {0, 0});
    const auto dove =
        std::find_if(punti.begin(), punti.end(), [](const RPSez& p) { return DelTerreno(p) && p.DAsse > 0; });
    punti.insert(dove, asse);
}

// scarto: how far to the right of the new axis the old one lay.
void Sposta(RSez& sezione, const Posto& posto, double scarto) {
    PuntiSezione& punti = sezione.Punti;
    const bool rilevata = std::any_of(punti.begin(), punti.end(), [](const RPSez& p) {
        return DelTerreno(p) && p.Rilevato() && !p.SullAsse();
    });
    if (rilevata) SpostaAsseTerreno(punti, posto, scarto);
    ElementoPercorso& testa = sezione.Testa;
    for (RPSez& p : punti) {
        if (rilevata && DelTerreno(p)) {
            if (p.SullAsse()) testa.VC.Quota = p.Quota;
        } else if (p.Rilevato()) {
            const Punto nuovo = posto.In(p.DAsse);
            p.Est = nuovo.Est, p.Nord = nuovo.Nord;
        }
    }
    const auto metti = [](CapoElemento& capo, Punto p) { capo.Est = p.Est, capo.Nord = p.Nord; };
    const double aSinistra = Lunghezza(Punto(testa.VI) - Punto(testa.VC)),
                 aDestra = Lunghezza(Punto(testa.VF) - Punto(testa.VC));
    metti(testa.VI, posto.In(-aSinistra));
    metti(testa.VF, posto.In(aDestra));
    metti(testa.VC, posto.Asse);
}

// Between two of its vertices the grade line runs straight, however long the way has become.
void RiportaSullaLivelletta(Percorso& percorso) {
    std::map<int, std::vector<Livelletta::Vertice>> livellette;
    for (ElementoPercorso& e : percorso) {
        if (!e.Puntuale() || e.Liv == 1 || !e.QProg) continue;
        const auto trovata = livellette.find(e.Tratto);
        const std::vector<Livelletta::Vertice>& vertici =
            trovata != livellette.end()
                ? trovata->second
                : livellette.emplace(e.Tratto, Livelletta(percorso, e.Tratto).Vertici()).first->second;
        const auto dopo = std::ranges::upper_bound(vertici, e.Progres, {}, &Livelletta::Vertice::Progressiva);
        if (dopo == vertici.begin() || dopo == vertici.end()) continue;
        const Livelletta::Vertice &a = dopo[-1], &b = *dopo;
        e.QProg =
            a.Quota + (b.Quota - a.Quota) * (e.Progres - a.Progressiva) / (b.Progressiva - a.Progressiva);
        if (e.VC.Quota) e.Disliv = *e.QProg - *e.VC.Quota;
    }
}

}  // namespace

void PortaSezioniSullAsse(const Percorso& prima, Percorso& dopo, const ListaTronchi& tronchi,
                          Tabella& punti) {
    constexpr double MezzaLarghezza = 0.1;  // of what counts as on the axis
    constexpr double Fermo = 0.001;
    std::map<int, std::pair<Asse, Asse>> assi;  // by stretch: before, after
    ListaSezioni sezioni = CaricaSezioni(dopo, punti), spostate;
    bool cambiato = false;
    auto sezione = sezioni.begin();
    for (ElementoPercorso& e : dopo) {
        const bool testata = e.Tipo == Elemento::Sezione;
        if (!testata && e.Tipo != Elemento::Punto) continue;
        RSez* const sua = testata ? &*sezione++ : nullptr;
        const auto trovati = assi.find(e.Tratto);
        const auto& [vecchio, nuovo] =
            trovati != assi.end()
                ? trovati->second
                : assi.emplace(e.Tratto, std::pair(Asse(prima, e.Tratto), Asse(dopo, e.Tratto)))
                      .first->second;
        const auto piede = nuovo.ProiettaVicina(e.VC);
        if (!piede || std::abs(piede->Scarto) < Fermo || !vecchio.ProiettaVicina(e.VC, MezzaLarghezza))
            continue;
        const Punto eraIn = e.VC;
        if (sua) {
            const double direzione =
                piede->Dove->Piano.DirezioneIn(piede->Progressiva - piede->Dove->Progressiva);
            Sposta(*sua, {piede->Punto, Direzione(direzione - PiGreco / 2)}, -piede->Scarto);
            e = sua->Testa;
            spostate.push_back(std::move(*sua));
        }
        const auto colloca = [&](ElementoPercorso& punto) {
            punto.VC.Est = piede->Punto.Est, punto.VC.Nord = piede->Punto.Nord;
            punto.Progres = piede->Progressiva - (punto.Altimetrico() ? punto.Tangente : 0);
            punto.ProgTot = punto.Progres + ProgressivaIniziale(tronchi, punto.Tratto);
        };
        colloca(e);
        for (ElementoPercorso& curva : dopo)
            if (curva.Altimetrico() && curva.Tratto == e.Tratto &&
                Lunghezza(Punto(curva.VC) - eraIn) < Tolleranza)
                colloca(curva);
        cambiato = true;
    }
    if (cambiato) {
        SalvaPuntiSezioni(punti, spostate);
        OrdinaProfilo(dopo);
        CorreggiOrdineElementi(dopo);
    }
    RiportaSullaLivelletta(dopo);
}
