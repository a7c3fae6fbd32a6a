#include "design/route/route_edits.h"

#include <algorithm>
#include <array>

#include "design/route/axis.h"

namespace {

// What points that went through a drawing or a field's decimals may be off.
constexpr double StessoPosto = 0.002;
constexpr double Trascurabile = 1e-4;  // shorter remainders of a straight have no direction worth keeping
constexpr double MezzaLarghezza = 0.1, MassimaDistanza = 10'000;

// Where a straight leads into a curve: the corner that the curve has taken off the axis lies ahead.
struct Imbocco {
    double Progressiva;
    Punto Dove, Avanti;
    bool Uscita;

    // Whether the straight, drawn on without end, meets the box.
    bool Tocca(const Riquadro& r) const {
        const Punto centro = r.Centro() - Dove;
        const double est = r.Larghezza() / 2, nord = r.Altezza() / 2;
        const double lungo = std::abs(Avanti.Est) * est + std::abs(Avanti.Nord) * nord;
        const double largo = std::abs(Avanti.Nord) * est + std::abs(Avanti.Est) * nord;
        return Scalare(Avanti, centro) + lungo > 0 &&
               std::abs(Vettoriale(Avanti, centro)) < largo + StessoPosto;
    }
};

std::vector<Imbocco> Imbocchi(const Asse& asse) {
    std::vector<Imbocco> imbocchi;
    for (size_t i = 1; i < asse.Pezzi().size(); ++i) {
        const ElementoPiano &prima = asse.Pezzi()[i - 1].Piano, &dopo = asse.Pezzi()[i].Piano;
        const bool uscita = dopo.Rettilineo();
        if (prima.Rettilineo() == uscita) continue;
        const double avanti = uscita ? dopo.DirezioneIn(0) + PiGreco : prima.DirezioneIn(0);
        imbocchi.push_back({asse.Pezzi()[i].Progressiva, dopo.Inizio(), Direzione(avanti), uscita});
    }
    return imbocchi;
}

// By row; nothing for rows that are no corner of a curve. Half way along its curve: a corner must stay
// between its neighbours however the axis grows or shrinks.
std::vector<std::optional<double>> ProgressiveAngoli(const Percorso& percorso, const Asse& asse) {
    std::vector<size_t> righe;
    std::vector<Riquadro> posti;
    for (size_t riga = 0; riga < percorso.size(); ++riga) {
        const ElementoPercorso& e = percorso[riga];
        if (e.Tipo != Elemento::Vertice || e.Sottotipo != "R") continue;
        righe.push_back(riga);
        posti.emplace_back().Allarga(Punto(e.VC));
    }
    struct Vicino {
        double Distanza = HUGE_VAL, Progressiva = 0;
    };
    std::vector<std::array<Vicino, 2>> vicini(righe.size());
    const AlberoRiquadri angoli(posti);
    for (const Imbocco& i : Imbocchi(asse)) {
        angoli.Visita(i, [&](size_t angolo) {
            const double distanza = Scalare(i.Avanti, posti[angolo].Centro() - i.Dove);
            Vicino& vicino = vicini[angolo][i.Uscita];
            if (distanza < vicino.Distanza) vicino = {distanza, i.Progressiva};
        });
    }
    std::vector<std::optional<double>> progressive(percorso.size());
    for (size_t angolo = 0; angolo < righe.size(); ++angolo) {
        const auto& [entrata, uscita] = vicini[angolo];
        const bool entra = entrata.Distanza < HUGE_VAL, esce = uscita.Distanza < HUGE_VAL;
        if (entra || esce)
            progressive[righe[angolo]] =
                ((entra ? entrata : uscita).Progressiva + (esce ? uscita : entrata).Progressiva) / 2;
    }
    return progressive;
}

struct Appoggio {
    int Riga;
    double Lunghezza;  // along the straight
};

// The straight of the stretch that holds a point. Of two that meet there the first or the last.
std::optional<Appoggio> RettifiloCon(const Percorso& percorso, int tratto, Punto p, bool ultimo) {
    std::optional<Appoggio> trovato;
    for (size_t riga = 0; riga < percorso.size(); ++riga) {
        const ElementoPercorso& e = percorso[riga];
        if (e.Tratto != tratto || e.Tipo != Elemento::Rettifilo || !e.DelPiano()) continue;
        const Punto da = e.VI, asse = Punto(e.VF) - da;
        const double lunghezza = Lunghezza(asse);
        if (lunghezza < Tolleranza) continue;
        const double s = Scalare(p - da, asse) / lunghezza;
        if (s < -StessoPosto || s > lunghezza + StessoPosto ||
            std::abs(Vettoriale(asse, p - da)) / lunghezza > StessoPosto)
            continue;
        trovato = Appoggio{int(riga), std::clamp(s, 0.0, lunghezza)};
        if (!ultimo) break;
    }
    return trovato;
}

// Where pieces go that lead on from the last piece of the stretch, or to the first; -1 for others.
int OltreICapi(const Percorso& percorso, int tratto, Punto inizio, Punto fine) {
    int primo = -1, ultimo = -1;
    for (size_t riga = 0; riga < percorso.size(); ++riga) {
        if (percorso[riga].Tratto != tratto || !percorso[riga].DelPiano()) continue;
        if (primo < 0) primo = int(riga);
        ultimo = int(riga);
    }
    if (primo < 0) return -1;
    const auto capo = [&](int riga, bool fine) {
        const std::optional<ElementoPiano> piano = GeometriaElemento(percorso[riga]);
        return !piano ? Punto() : fine ? piano->Fine() : piano->Inizio();
    };
    if (Lunghezza(capo(ultimo, true) - inizio) < StessoPosto && !RettifiloCon(percorso, tratto, fine, true))
        return ultimo + 1;
    if (Lunghezza(capo(primo, false) - fine) < StessoPosto && !RettifiloCon(percorso, tratto, inizio, false))
        return primo;
    return -1;
}

}  // namespace

double ProgressivaIniziale(const ListaTronchi& tronchi, int tratto) {
    const int indice = IndiceTronco(tronchi, tratto);
    return indice < 0 ? 0 : tronchi[indice].ProgInizio;
}

int AggiornaProgressive(Percorso& percorso, const ListaTronchi& tronchi, bool ancheLontani) {
    // The order of the pieces in a stretch is right; only stretches may stand apart.
    const auto prima = [](const ElementoPercorso& a, const ElementoPercorso& b) {
        return a.Tratto < b.Tratto;
    };
    if (!std::is_sorted(percorso.begin(), percorso.end(), prima))
        std::stable_sort(percorso.begin(), percorso.end(), prima);
    int lontani = 0;
    for (size_t da = 0, a = 0; da < percorso.size(); da = a) {
        const int tratto = percorso[da].Tratto;
        for (a = da; a < percorso.size() && percorso[a].Tratto == tratto;) ++a;
        double progressiva = 0;
        for (size_t i = da; i < a; ++i) {
            if (!percorso[i].DelPiano()) continue;
            percorso[i].Progres = progressiva;
            progressiva += LunghezzaElemento(percorso[i]);
        }
        const Percorso suoi(percorso.begin() + qsizetype(da), percorso.begin() + qsizetype(a));
        const Asse asse(suoi);
        const std::vector<std::optional<double>> angoli = ProgressiveAngoli(suoi, asse);
        for (size_t i = da; i < a; ++i) {
            ElementoPercorso& e = percorso[i];
            if (!e.DelPiano() && !asse.Vuoto()) {
                auto piede = asse.ProiettaVicina(e.VC, MezzaLarghezza);
                const std::optional<double> angolo = piede ? std::nullopt : angoli[i - da];
                if (!piede && !angolo && ancheLontani) piede = asse.ProiettaVicina(e.VC, MassimaDistanza);
                if (angolo) {
                    e.Progres = *angolo;
                } else if (piede) {
                    e.Progres = piede->Progressiva - (e.Altimetrico() ? e.Tangente : 0);
                } else {
                    ++lontani;
                }
            }
            e.ProgTot = e.Progres + ProgressivaIniziale(tronchi, tratto);
        }
    }
    OrdinaProfilo(percorso);
    CorreggiOrdineElementi(percorso);
    return lontani;
}

bool InserisciPezzi(Percorso& percorso, const ListaTronchi& tronchi, std::vector<ElementoPercorso> pezzi) {
    if (pezzi.empty()) return true;
    const int tratto = pezzi.front().Tratto;
    const std::optional<ElementoPiano> primo = GeometriaElemento(pezzi.front()),
                                       ultimo = GeometriaElemento(pezzi.back());
    if (!primo || !ultimo) return false;
    const Punto inizio = primo->Inizio(), fine = ultimo->Fine();

    const bool vuoto = std::none_of(percorso.begin(), percorso.end(), [tratto](const ElementoPercorso& e) {
        return e.Tratto == tratto && e.DelPiano();
    });
    int posto = int(percorso.size());
    if (const int oltre = vuoto ? -1 : OltreICapi(percorso, tratto, inizio, fine); oltre >= 0) {
        posto = oltre;
    } else if (!vuoto) {
        const auto prima = RettifiloCon(percorso, tratto, inizio, false),
                   dopo = RettifiloCon(percorso, tratto, fine, true);
        if (!prima || !dopo || prima->Riga > dopo->Riga) return false;
        // One straight on which both ends lie becomes two.
        ElementoPercorso resto = percorso[dopo->Riga];
        resto.VI = Punto3(fine, resto.VI.Quota.value_or(SenzaQuota));
        ElementoPercorso& accorciato = percorso[prima->Riga];
        accorciato.VF = Punto3(inizio, accorciato.VF.Quota.value_or(SenzaQuota));
        posto = prima->Riga + 1;
        const auto copre = [](const ElementoPercorso& e) { return e.DelPiano(); };
        const auto da = percorso.begin() + posto, a = percorso.begin() + dopo->Riga + 1;
        const auto tolti = da < a ? std::remove_if(da, a, copre) : da;
        if (da < a) percorso.erase(tolti, a);
        if (LunghezzaElemento(resto) > Trascurabile) pezzi.push_back(resto);
        if (LunghezzaElemento(percorso[prima->Riga]) <= Trascurabile)
            percorso.erase(percorso.begin() + --posto);
    }
    percorso.insert(percorso.begin() + posto, pezzi.begin(), pezzi.end());
    AggiornaProgressive(percorso, tronchi);
    return true;
}

int InserisciPunto(Percorso& percorso, const ListaTronchi& tronchi, ElementoPercorso punto) {
    punto.ProgTot = punto.Progres + ProgressivaIniziale(tronchi, punto.Tratto);
    const auto posto = std::find_if(percorso.begin(), percorso.end(), [&punto](const ElementoPercorso& e) {
        return e.Tratto != punto.Tratto ? e.Tratto > punto.Tratto : e.Progres >= punto.Progres;
    });
    const auto riga = int(posto - percorso.begin());
    percorso.insert(posto, std::move(punto));
    return riga;
}

void CorreggiOrdineElementi(Percorso& percorso) {
    for (size_t i = 1; i < percorso.size(); ++i) {
        if (!percorso[i].Puntuale()) continue;
        for (size_t posto = i; posto > 0; --posto) {
            ElementoPercorso &punto = percorso[posto], &elemento = percorso[posto - 1];
            if (elemento.Puntuale() || elemento.Tratto != punto.Tratto ||
                std::abs(punto.Progres - elemento.Progres) > StessoPosto)
                break;
            punto.Progres = elemento.Progres, punto.ProgTot = elemento.ProgTot;
            std::swap(punto, elemento);
        }
    }
}
