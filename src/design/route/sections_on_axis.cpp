#include "design/route/sections_on_axis.h"

#include <algorithm>
#include <map>

#include "cad/geometry/elevations.h"
#include "design/route/axis.h"
#include "design/route/chainage.h"
#include "design/route/grade_line.h"
#include "design/route/route_edits.h"
#include "jobs/layers.h"

namespace {

constexpr double Fermo = 0.001;  // what moves less stays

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
        if (const AutorePunto chi = vecchio->Autore();
            chi == AutorePunto::Interpolato || chi == AutorePunto::Calcolato) {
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

    // Back where it was measured.
    const auto misurato = std::find_if(punti.begin(), punti.end(), [](const RPSez& p) {
        return DelTerreno(p) && p.Rilevato() && p.Quota && std::abs(p.DAsse) < Fermo;
    });
    if (misurato != punti.end()) {
        misurato->DAsse = 0, misurato->Punto = asse.Punto, misurato->CColleg = asse.CColleg;
        return;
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

double DirezioneIn(const Asse::Proiezione& p) {
    return p.Dove->Piano.DirezioneIn(p.Progressiva - p.Dove->Progressiva);
}

// Where a point of the old axis comes to on the new one, near its foot there. The way leans to both axes
// alike, so that whoever takes a change back comes to the former place.
Asse::Proiezione Corrispondente(Punto p, const Asse::Proiezione& vecchio, const Asse& nuovo,
                                const Asse::Proiezione& piede) {
    const Punto avanti = Direzione(DirezioneIn(vecchio));
    Asse::Proiezione qui = piede;
    for (int passo = 0; passo < 50; ++passo) {
        const Punto direzione = Direzione(DirezioneIn(qui)), insieme = avanti + direzione;
        const double errore = Scalare(qui.Punto - p, insieme) / Scalare(direzione, insieme);
        if (std::abs(errore) < 1e-7) return qui;
        qui.Progressiva -= errore;
        qui.Dove = nuovo.Trova(qui.Progressiva);
        if (!qui.Dove) break;
        qui.Punto = qui.Dove->Piano.In(qui.Progressiva - qui.Dove->Progressiva);
    }
    return piede;
}

// After several changes the former place is the one where the ground was measured on this axis.
Asse::Proiezione DoveFuMisurato(const RSez& sezione, const Asse& nuovo, const Asse::Proiezione& posto) {
    constexpr double Vicino = 1;
    for (const RPSez& p : sezione.Punti) {
        if (!DelTerreno(p) || !p.Rilevato() || !p.Quota || p.Autore() == AutorePunto::Interpolato ||
            Lunghezza(p.InPianta() - posto.Punto) > Vicino)
            continue;
        if (const auto suo = nuovo.ProiettaVicina(p.InPianta(), Fermo)) return *suo;
    }
    return posto;
}

// An end of the axis, as a foot of p.
Asse::Proiezione Capo(const Asse& asse, bool fine, Punto p) {
    const Asse::Pezzo& pezzo = fine ? asse.Pezzi().back() : asse.Pezzi().front();
    const Punto capo = fine ? pezzo.Piano.Fine() : pezzo.Piano.Inizio();
    return {fine ? pezzo.Fine() : pezzo.Progressiva, capo, Lunghezza(p - capo), &pezzo};
}
std::optional<Asse::Proiezione> PiedeOCapo(const Asse& asse, Punto p, double entro) {
    std::optional<Asse::Proiezione> piede = asse.ProiettaVicina(p, entro);
    for (const bool fine : {false, true})
        if (const Asse::Proiezione capo = Capo(asse, fine, p);
            capo.Scarto < (piede ? std::abs(piede->Scarto) : entro))
            piede = capo;
    return piede;
}

// Of a vertex only at an end, or when it belongs to the grade line alone: a corner stays where the next curve
// looks for it.
bool SegueLAsse(const ElementoPercorso& e, const Asse& vecchio) {
    constexpr double Angolo = 0.01;
    if (e.Tipo != Elemento::Vertice) return e.Tipo == Elemento::Sezione || e.Tipo == Elemento::Punto;
    for (const bool fine : {false, true})
        if (Capo(vecchio, fine, e.VC).Scarto < Fermo) return true;
    if (e.Liv != 1 || !vecchio.ProiettaVicina(e.VC, Fermo)) return false;
    const std::vector<Asse::Pezzo>& pezzi = vecchio.Pezzi();
    return std::none_of(pezzi.begin() + 1, pezzi.end(), [&e](const Asse::Pezzo& p) {
        return Lunghezza(p.Piano.Inizio() - Punto(e.VC)) < Angolo;
    });
}

// What the new axis leaves out of the old one: a hole, or an end. Who stands there waits for what comes.
std::vector<Asse::Tratta> Mancanti(const Asse& vecchio, const Asse& nuovo) {
    const auto sulVecchio = [&](Punto p) { return vecchio.ProiettaVicina(p, MinimoBuco); };
    std::vector<Asse::Tratta> mancanti;
    const std::vector<Asse::Pezzo>& pezzi = nuovo.Pezzi();
    for (size_t i = 0; i <= pezzi.size() && !pezzi.empty(); ++i) {
        const bool primo = i == 0, ultimo = i == pezzi.size();
        if (!primo && !ultimo && Lunghezza(pezzi[i].Piano.Inizio() - pezzi[i - 1].Piano.Fine()) < MinimoBuco)
            continue;
        const auto da = primo ? std::nullopt : sulVecchio(pezzi[i - 1].Piano.Fine()),
                   a = ultimo ? std::nullopt : sulVecchio(pezzi[i].Piano.Inizio());
        if ((da || primo) && (a || ultimo))
            mancanti.push_back({da ? da->Progressiva : -HUGE_VAL, a ? a->Progressiva : HUGE_VAL});
    }
    return mancanti;
}

}  // namespace

void PortaSezioniSullAsse(const Percorso& prima, Percorso& dopo, const ListaTronchi& tronchi,
                          PuntiSezione& punti) {
    constexpr double MezzaLarghezza = 0.1;  // of what counts as on the axis
    struct Assi {
        Asse Vecchio, Nuovo;
        std::vector<Asse::Tratta> Senza = Mancanti(Vecchio, Nuovo);
    };
    std::map<int, Assi> assi;  // by stretch
    ListaSezioni sezioni = CaricaSezioni(dopo, punti), spostate;
    bool cambiato = false;
    auto sezione = sezioni.begin();
    for (ElementoPercorso& e : dopo) {
        RSez* const sua = e.Tipo == Elemento::Sezione ? &*sezione++ : nullptr;
        if (!e.Puntuale()) continue;
        const auto trovati = assi.find(e.Tratto);
        const auto& [vecchio, nuovo, senza] =
            trovati != assi.end()
                ? trovati->second
                : assi.emplace(e.Tratto, Assi{Asse(prima, e.Tratto), Asse(dopo, e.Tratto)}).first->second;
        if (vecchio.Vuoto() || nuovo.Vuoto()) continue;
        const auto piede = PiedeOCapo(nuovo, e.VC, HUGE_VAL), era = PiedeOCapo(vecchio, e.VC, MezzaLarghezza);
        if (!piede || std::abs(piede->Scarto) < Fermo || !era || !SegueLAsse(e, vecchio)) continue;
        if (std::ranges::any_of(senza, [&](const Asse::Tratta& t) {
                return t.Da + Fermo < era->Progressiva && era->Progressiva < t.A - Fermo;
            }))
            continue;
        const Punto eraIn = e.VC;
        Asse::Proiezione posto = Corrispondente(eraIn, *era, nuovo, *piede);
        // What stood at an end stays at it.
        for (const bool fine : {false, true})
            if (Capo(vecchio, fine, eraIn).Scarto < Fermo) posto = Capo(nuovo, fine, eraIn);
        if (sua) {
            posto = DoveFuMisurato(*sua, nuovo, posto);
            const Punto aDestra = Direzione(DirezioneIn(posto) - PiGreco / 2);
            Sposta(*sua, {posto.Punto, aDestra}, Scalare(eraIn - posto.Punto, aDestra));
            e = sua->Testa;
            spostate.push_back(std::move(*sua));
        } else if (e.Gener == DaProiezione) {
            e.VC.Quota.reset();
        }
        const auto colloca = [&](ElementoPercorso& punto) {
            punto.VC.Est = posto.Punto.Est, punto.VC.Nord = posto.Punto.Nord;
            punto.Progres = posto.Progressiva - (punto.Altimetrico() ? punto.Tangente : 0);
        };
        colloca(e);
        for (ElementoPercorso& curva : dopo)
            if (curva.Altimetrico() && curva.Tratto == e.Tratto &&
                Lunghezza(Punto(curva.VC) - eraIn) < Tolleranza)
                colloca(curva);
        cambiato = true;
    }
    if (cambiato) {
        MettiPuntiSezioni(punti, spostate);
        OrdinaProfilo(dopo);
        ScriviProgressive(dopo, tronchi);
        CorreggiOrdineElementi(dopo);
    }
    RiportaSullaLivelletta(dopo);
}
