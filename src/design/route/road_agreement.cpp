#include "design/route/road_agreement.h"

#include <algorithm>
#include <array>
#include <map>
#include <set>

#include "design/route/axis_change.h"
#include "design/route/axis_elevations.h"
#include "design/route/chainage.h"
#include "design/route/route_edits.h"
#include "design/route/sections_on_axis.h"
#include "jobs/measured_layers.h"

namespace {

constexpr double StessaQuota = 0.0005;  // elevations have three decimals

bool Uguali(std::optional<double> a, std::optional<double> b) {
    return a && b ? std::abs(*a - *b) < StessaQuota : a.has_value() == b.has_value();
}

bool StessiPosti(const Percorso& prima, const Percorso& dopo) {
    return std::equal(prima.begin(), prima.end(), dopo.begin(), dopo.end(),
                      [](const ElementoPercorso& a, const ElementoPercorso& b) {
                          return a.Tratto == b.Tratto && a.Progres == b.Progres && Punto(a.VC) == Punto(b.VC);
                      });
}

// The points of the ground and of the design on the axis of each section.
class PuntiAsse {
 public:
    explicit PuntiAsse(const PuntiSezione& punti) {
        for (size_t i = 0; i < punti.size(); ++i)
            if (const RPSez& p = punti[i];
                p.SullAsse() && (p.Strato == StratoTerreno || p.Strato == StratoProgetto))
                Posti[{p.Sezione, p.Strato}].push_back(i);
    }

    const std::vector<size_t>& Di(int sezione, int strato) const {
        static const std::vector<size_t> nessuno;
        const auto suoi = Posti.find({sezione, strato});
        return suoi == Posti.end() ? nessuno : suoi->second;
    }
    // Exactly one with an elevation; quanti: how many they are.
    std::optional<double> Sola(const PuntiSezione& punti, int sezione, int strato, int& quanti) const {
        std::optional<double> sola;
        quanti = 0;
        for (const size_t i : Di(sezione, strato))
            if (punti[i].Quota) sola = punti[i].Quota, ++quanti;
        return quanti == 1 ? sola : std::nullopt;
    }

 private:
    std::map<std::pair<int, int>, std::vector<size_t>> Posti;  // by section and layer
};

void AggiungiSullAsse(PuntiSezione& nuovi, const ElementoPercorso& testa, int strato, double quota) {
    nuovi.push_back({.Tratto = testa.Tratto,
                     .Sezione = testa.CodSez,
                     .Strato = strato,
                     .Origin = DellaLivelletta,
                     .Est = testa.VC.Est,
                     .Nord = testa.VC.Nord,
                     .Quota = quota});
}

// Points and vertices of the profile that stand where a section does have its ground. What was typed in one
// of them goes to the section first.
using Posto = std::pair<int, qint64>;  // stretch, chainage in millimetres
Posto PostoDi(const ElementoPercorso& e) {
    return {e.Tratto, qRound64(e.Progres * 1000)};
}
class SulProfilo {
 public:
    explicit SulProfilo(const Percorso& percorso) : Percorso_(percorso) {}

    // The corner of a curve stands beside it.
    bool operator()(const ElementoPercorso& e) {
        if (e.Tipo != Elemento::Vertice) return e.Tipo == Elemento::Punto;
        return !TerrenoFuoriAsse(e, Assi.try_emplace(e.Tratto, Percorso_, e.Tratto).first->second);
    }

 private:
    const Percorso& Percorso_;
    std::map<int, Asse> Assi;
};
// Where a wall stands in the ground two points keep what they have, whatever a section there says. Two that
// agreed before are none: one of them was typed, and speaks for all.
std::set<Posto> Muri(const Percorso& prima, const Percorso& dopo) {
    constexpr double Gradino = 0.01;
    struct Punti {
        int Quanti = 0;
        double Basso = HUGE_VAL, Alto = -HUGE_VAL;

        bool Muro() const { return Alto - Basso > Gradino; }
    };
    const auto raccogli = [](const Percorso& percorso) {
        std::map<Posto, Punti> posti;
        SulProfilo sulProfilo(percorso);
        for (const ElementoPercorso& e : percorso) {
            if (!e.VC.Quota || !sulProfilo(e)) continue;
            Punti& suoi = posti[PostoDi(e)];
            ++suoi.Quanti;
            suoi.Basso = std::min(suoi.Basso, *e.VC.Quota), suoi.Alto = std::max(suoi.Alto, *e.VC.Quota);
        }
        return posti;
    };
    std::set<Posto> muri;
    std::map<Posto, Punti> vecchi = raccogli(prima);
    for (const auto& [posto, punti] : raccogli(dopo))
        if (punti.Muro() && (vecchi[posto].Muro() || vecchi[posto].Quanti < punti.Quanti)) muri.insert(posto);
    return muri;
}
void PrendiDalProfilo(const Percorso& prima, Percorso& dopo, const std::set<Posto>& muri) {
    std::map<Posto, std::optional<double>> punti, sezioni;
    std::map<Posto, int> aggiunti;  // how many more stand there than before
    SulProfilo sulProfilo(prima), sulNuovo(dopo);
    for (const ElementoPercorso& e : prima) {
        if (sulProfilo(e)) punti[PostoDi(e)] = e.VC.Quota, --aggiunti[PostoDi(e)];
        if (e.Tipo == Elemento::Sezione) sezioni[PostoDi(e)] = e.VC.Quota;
    }
    for (const ElementoPercorso& e : dopo)
        if (sulNuovo(e)) ++aggiunti[PostoDi(e)];
    std::map<Posto, std::optional<double>> scritti;
    for (const ElementoPercorso& e : dopo) {
        const auto era = punti.find(PostoDi(e));
        // Projected ground is lost where its point moves, and one that was added has none yet: nobody has
        // taken it away.
        const bool perso = !e.VC.Quota && (e.Gener == DaProiezione || aggiunti[PostoDi(e)] > 0);
        if (era != punti.end() && !perso && !muri.contains(PostoDi(e)) && !Uguali(era->second, e.VC.Quota) &&
            sulNuovo(e))
            scritti[PostoDi(e)] = e.VC.Quota;
    }
    for (ElementoPercorso& e : dopo) {
        if (e.Tipo != Elemento::Sezione) continue;
        const auto scritto = scritti.find(PostoDi(e)), era = sezioni.find(PostoDi(e));
        if (scritto != scritti.end() && era != sezioni.end() && Uguali(era->second, e.VC.Quota))
            e.VC.Quota = scritto->second;
    }
}
void PortaNelProfilo(Percorso& percorso, const std::set<Posto>& muri) {
    std::map<Posto, double> sezioni;
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Sezione && e.VC.Quota) sezioni[PostoDi(e)] = *e.VC.Quota;
    SulProfilo sulProfilo(percorso);
    for (ElementoPercorso& e : percorso)
        if (const auto sua = sezioni.find(PostoDi(e)); sua != sezioni.end() && !muri.contains(PostoDi(e)) &&
                                                       !Uguali(e.VC.Quota, sua->second) && sulProfilo(e))
            e.VC.Quota = sua->second;
}

// Stretches whose grade line was stored anew, with another vertex or vertical curve.
std::set<int> ConAltraLivelletta(const Percorso& prima, const Percorso& dopo) {
    const auto linea = [](const Percorso& percorso) {
        std::map<int, std::vector<const ElementoPercorso*>> tratti;
        for (const ElementoPercorso& e : percorso)
            if (e.Altimetrico() || e.Liv == 1) tratti[e.Tratto].push_back(&e);
        return tratti;
    };
    const auto uguali = [](const ElementoPercorso* a, const ElementoPercorso* b) {
        return a->Progres == b->Progres && Uguali(a->QProg, b->QProg) && a->Tangente == b->Tangente &&
               a->Val1 == b->Val1 && (!a->Altimetrico() || a->Raggio == b->Raggio);
    };
    std::set<int> altre;
    const auto era = linea(prima);
    for (const auto& [tratto, sua] : linea(dopo))
        if (const auto vecchia = era.find(tratto);
            vecchia == era.end() || !std::ranges::equal(vecchia->second, sua, uguali))
            altre.insert(tratto);
    return altre;
}

}  // namespace

TerrenoFraIMisurati FraIMisurati(const PuntiSezione& punti) {
    std::map<int, std::array<const RPSez*, 2>> vicini;
    for (const RPSez& p : punti) {
        if (p.Strato != StratoTerreno || !p.Quota || p.SullAsse()) continue;
        const RPSez*& vicino = vicini[p.Sezione][p.DAsse > 0];
        if (!vicino || std::abs(p.DAsse) < std::abs(vicino->DAsse)) vicino = &p;
    }
    TerrenoFraIMisurati quote;
    for (const auto& [sezione, lati] : vicini) {
        std::optional<double>& sua = quote[sezione];
        if (const auto [sinistra, destra] = lati; sinistra && destra)
            sua = std::lerp(*sinistra->Quota, *destra->Quota,
                            sinistra->DAsse / (sinistra->DAsse - destra->DAsse));
    }
    return quote;
}

namespace {

// Sections whose ground on the axis says nothing new: it was only filled in between its neighbours.
std::set<int> Riempite(const Percorso& percorso, int tratto) {
    constexpr double Arrotondata = 0.0015;  // all three were
    std::vector<const ElementoPercorso*> noti = PuntiInOrdine(percorso, tratto);
    const Asse asse(percorso, tratto);
    std::erase_if(noti, [&](const auto* e) { return !e->VC.Quota || TerrenoFuoriAsse(*e, asse); });
    std::set<int> riempite;
    for (const ElementoPercorso* e : noti) {
        if (e->Tipo != Elemento::Sezione) continue;
        const auto [qui, oltre] =
            std::equal_range(noti.begin(), noti.end(), e,
                             [](const auto* a, const auto* b) { return a->Progres < b->Progres; });
        if (qui == noti.begin() || oltre == noti.end()) continue;
        const ElementoPercorso &prima = *qui[-1], &dopo = **oltre;
        const double quota = std::lerp(*prima.VC.Quota, *dopo.VC.Quota,
                                       (e->Progres - prima.Progres) / (dopo.Progres - prima.Progres));
        if (std::abs(*e->VC.Quota - quota) < Arrotondata) riempite.insert(e->CodSez);
    }
    return riempite;
}

void AccordaTerreno(const Strada& prima, Strada& dopo, const PuntiAsse& vecchi, const PuntiAsse& punti,
                    const std::set<int>& altreLivellette) {
    const Teste teste = TesteDi(prima.Percorso);
    PuntiSezione nuovi;
    std::optional<TerrenoFraIMisurati> misurate;
    std::map<int, std::set<int>> riempite;  // by stretch
    const Percorso comeScritto = dopo.Percorso;
    const auto fraIMisurati = [&](int sezione) {
        if (!misurate) misurate = FraIMisurati(dopo.Punti);
        return misurate->find(sezione);
    };
    // Far from its survey a section has no ground on the axis but what is typed.
    const auto soloRiempita = [&](const ElementoPercorso& e, const ElementoPercorso& eraLei) {
        const auto sua = fraIMisurati(e.CodSez);
        if (sua == misurate->end() || sua->second) return false;
        if (Uguali(eraLei.VC.Quota, e.VC.Quota)) return true;
        const auto [sue, nuove] = riempite.try_emplace(e.Tratto);
        if (nuove) sue->second = Riempite(comeScritto, e.Tratto);
        return sue->second.contains(e.CodSez);
    };
    std::set<Posto> profilo;  // places with a point of their own
    SulProfilo sulProfilo(dopo.Percorso);
    if (!altreLivellette.empty())
        for (const ElementoPercorso& e : dopo.Percorso)
            if (e.VC.Quota && !SoloAngolo(e) && sulProfilo(e)) profilo.insert(PostoDi(e));
    for (ElementoPercorso& e : dopo.Percorso) {
        if (e.Tipo != Elemento::Sezione) continue;
        int quanti = 0, quantiPrima = 0;
        const std::optional<double> punto = punti.Sola(dopo.Punti, e.CodSez, StratoTerreno, quanti),
                                    puntoPrima =
                                        vecchi.Sola(prima.Punti, e.CodSez, StratoTerreno, quantiPrima);
        if (quanti > 1) continue;
        const auto testa = teste.find(e.CodSez);
        const bool nuova = testa == teste.end();
        // One without a point there gets it with the grade line.
        if (!nuova && altreLivellette.contains(e.Tratto) && punti.Di(e.CodSez, StratoTerreno).empty()) {
            if (const auto sua = fraIMisurati(e.CodSez);
                sua != misurate->end() && sua->second && !profilo.contains(PostoDi(e)))
                e.VC.Quota = sua->second;
            if (e.VC.Quota && !soloRiempita(e, *testa->second))
                AggiungiSullAsse(nuovi, e, StratoTerreno, *e.VC.Quota);
            continue;
        }
        const bool dallaTesta =
            nuova ? !punto : !Uguali(testa->second->VC.Quota, e.VC.Quota) && Uguali(punto, puntoPrima);
        if (!dallaTesta) {
            if (punto && !Uguali(punto, e.VC.Quota)) e.VC.Quota = punto;
        } else if (const std::vector<size_t>& suoi = punti.Di(e.CodSez, StratoTerreno); !suoi.empty()) {
            if (Uguali(punto, e.VC.Quota)) continue;
            if (!nuova && !punto && soloRiempita(e, *testa->second)) continue;
            RPSez& suo = dopo.Punti[suoi.front()];
            suo.Quota = e.VC.Quota;
            if (nuova) continue;
            // It was typed, or only filled in between its own points or along the profile.
            const auto sua = fraIMisurati(e.CodSez);
            const bool riempita =
                !testa->second->VC.Quota &&
                ((sua != misurate->end() && Uguali(sua->second, e.VC.Quota)) ||
                 Uguali(QuoteAsse(prima.Percorso, e.Tratto).Terreno(e.Progres), e.VC.Quota));
            if (!riempita) suo.Origin.clear();
        } else if (!nuova && e.VC.Quota && !soloRiempita(e, *testa->second)) {
            AggiungiSullAsse(nuovi, e, StratoTerreno, *e.VC.Quota);
        }
    }
    AggiungiPunti(dopo.Punti, nuovi);
}

// The elevation of the design at the axis of sections.
class ProgettoSullAsse {
 public:
    explicit ProgettoSullAsse(const Percorso& percorso) : Percorso_(percorso) {}

    struct Valore {
        std::optional<double> Quota;
        bool DellaLivelletta;
    };
    Valore In(const ElementoPercorso& testa) {
        const Livelletta& linea = Tratti.try_emplace(testa.Tratto, Percorso_, testa.Tratto).first->second;
        if (const std::optional<double> quota = linea.QuotaDi(testa)) return {quota, true};
        return {testa.QProg, false};
    }

 private:
    const Percorso& Percorso_;
    std::map<int, Livelletta> Tratti;
};

// Sections that were built rise and sink as a whole, until they are built again. di: how far, by section.
void SpostaCostruite(PuntiSezione& punti, const std::map<int, double>& di) {
    if (di.empty()) return;
    for (RPSez& p : punti)
        if (const auto quanto = di.find(p.Sezione); quanto != di.end() && p.Quota && SegueIlProgetto(p))
            *p.Quota += quanto->second;
}

std::set<int> AccordaProgetto(const Strada& prima, Strada& dopo, const PuntiAsse& vecchi,
                              const PuntiAsse& punti, const std::set<int>& altreLivellette,
                              bool ancheScritti) {
    std::set<int> scritte;
    const Teste teste = TesteDi(prima.Percorso);
    ProgettoSullAsse comEra(prima.Percorso), ora(dopo.Percorso);
    PuntiSezione nuovi;
    std::map<int, double> spostate;
    std::map<int, double> quoteTeste;  // by row: the grade line is asked while its route is read
    for (size_t i = 0; i < dopo.Percorso.size(); ++i) {
        const ElementoPercorso& e = dopo.Percorso[i];
        if (e.Tipo != Elemento::Sezione) continue;
        const auto testa = teste.find(e.CodSez);
        const auto adesso = ora.In(e);
        const std::optional<double> primaQuota =
            testa == teste.end() ? std::nullopt : comEra.In(*testa->second).Quota;
        int quanti = 0, quantiPrima = 0;
        const std::optional<double> punto = punti.Sola(dopo.Punti, e.CodSez, StratoProgetto, quanti),
                                    puntoPrima =
                                        vecchi.Sola(prima.Punti, e.CodSez, StratoProgetto, quantiPrima);
        const bool quotaCambiata = !Uguali(primaQuota, adesso.Quota) ||
                                   (testa != teste.end() && !Uguali(testa->second->QProg, e.QProg)),
                   puntoCambiato = !Uguali(punto, puntoPrima);
        const std::vector<size_t>& suoi = punti.Di(e.CodSez, StratoProgetto);
        // One without a point there gets it with the grade line.
        const bool manca = suoi.empty() && adesso.DellaLivelletta && altreLivellette.contains(e.Tratto);
        const auto costruito = [&](size_t i) { return dopo.Punti[i].Autore() == AutorePunto::Progetto; };
        if (quanti > 1 && !std::ranges::all_of(suoi, costruito)) continue;
        if (!quotaCambiata && !manca && (!puntoCambiato || suoi.empty())) continue;
        if (!adesso.DellaLivelletta && puntoCambiato && punto && (!quotaCambiata || !adesso.Quota)) {
            if (e.Liv != 1) quoteTeste[int(i)] = *punto;
            continue;
        }
        if (suoi.empty()) {
            if (adesso.Quota && testa != teste.end())
                AggiungiSullAsse(nuovi, e, StratoProgetto, *adesso.Quota);
            continue;
        }
        RPSez& suo = dopo.Punti[suoi.front()];
        const AutorePunto autore = suo.Autore();
        if (autore == AutorePunto::Progetto) {
            if (!puntoCambiato && primaQuota && adesso.Quota)
                spostate[e.CodSez] = *adesso.Quota - *primaQuota;
            continue;
        }
        // Former projections have put the grade line there too.
        if (autore != AutorePunto::Livelletta && autore != AutorePunto::Proiettato && punto) {
            if (!adesso.Quota || Uguali(punto, adesso.Quota)) continue;
            scritte.insert(e.CodSez);
            if (!ancheScritti) continue;
        }
        // A point that nobody else made is from now on one of the grade line.
        suo.Quota = adesso.Quota, suo.Origin = DellaLivelletta;
    }
    SpostaCostruite(dopo.Punti, spostate);
    for (const auto& [riga, quota] : quoteTeste) dopo.Percorso[size_t(riga)].QProg = quota;
    AggiungiPunti(dopo.Punti, nuovi);
    return scritte;
}

// The ground along the axis, between the first and the last place where it is known.
void AccordaElementi(Percorso& percorso) {
    struct Tratto {
        QuoteAsse Quote;
        double Da = HUGE_VAL, A = -HUGE_VAL;
    };
    std::map<int, Tratto> tratti;
    for (const ElementoPercorso& e : percorso)
        if (e.DelPiano() && !tratti.contains(e.Tratto))
            tratti.emplace(e.Tratto, Tratto{{percorso, e.Tratto}});
    for (const ElementoPercorso& e : percorso) {
        const auto suo = tratti.find(e.Tratto);
        if (suo == tratti.end() || !e.Puntuale() || !e.VC.Quota || SoloAngolo(e)) continue;
        suo->second.Da = std::min(suo->second.Da, e.Progres),
        suo->second.A = std::max(suo->second.A, e.Progres);
    }
    for (ElementoPercorso& e : percorso) {
        if (!e.DelPiano() || (e.Tipo != Elemento::Rettifilo && e.Tipo != Elemento::Curva)) continue;
        const Tratto& suo = tratti.at(e.Tratto);
        const std::optional<ElementoPiano> piano = GeometriaElemento(e);
        if (!piano) continue;
        for (const bool fine : {false, true}) {
            const double progressiva = e.Progres + (fine ? piano->Lunghezza() : 0);
            if (progressiva < suo.Da - StessaQuota || progressiva > suo.A + StessaQuota) continue;
            const std::optional<double> quota = suo.Quote.Terreno(progressiva);
            std::optional<double>& sua = (fine ? e.VF : e.VI).Quota;
            if (quota && !Uguali(quota, sua)) sua = quota;
        }
    }
}

// Beyond the nearer end.
double DoveAspetta(Punto p, const Asse& asse) {
    const Asse::Pezzo &primo = asse.Pezzi().front(), &ultimo = asse.Pezzi().back();
    const double prima = Lunghezza(primo.Piano.Inizio() - p), oltre = Lunghezza(ultimo.Piano.Fine() - p);
    return prima < oltre ? primo.Progressiva - prima : ultimo.Fine() + oltre;
}

// A section whose centre was typed comes to the nearest place on the axis. So does one that was given to
// another stretch, if that runs there or begins or ends a hair away; else it waits for it. One that had no
// axis keeps its chainage.
void RiportaSullAsse(const Percorso& prima, Percorso& dopo) {
    constexpr double Fermo = 0.001;
    const Teste vecchie = TesteDi(prima);
    std::map<int, Asse> assi;  // by stretch
    const auto asseDi = [&](int tratto) -> const Asse& {
        return assi.try_emplace(tratto, dopo, tratto).first->second;
    };
    for (ElementoPercorso& e : dopo) {
        const auto era = vecchie.find(e.CodSez);
        if (e.Tipo != Elemento::Sezione || era == vecchie.end()) continue;
        const int eraDi = era->second->Tratto;
        const bool altroTronco = eraDi != e.Tratto && Punto(e.VC) != Punto() &&
                                 PiedeOCapo(asseDi(eraDi), era->second->VC, CambioAsse::MezzaLarghezza);
        if (Punto(era->second->VC) == Punto(e.VC) && !altroTronco) continue;
        const Asse& asse = asseDi(e.Tratto);
        if (!(altroTronco ? PiedeOCapo(asse, e.VC, CambioAsse::MezzaLarghezza)
                          : PiedeOCapo(asse, era->second->VC, MinimoBuco))) {
            if (altroTronco && !asse.Vuoto()) e.Progres = DoveAspetta(e.VC, asse);
            continue;
        }
        const Asse::Proiezione piede = *PiedeOCapo(asse, e.VC, HUGE_VAL, {e.Progres, e.Progres});
        const ElementoPercorso& vecchia = *era->second;
        const Punto posto = std::abs(piede.Scarto) < Fermo ? Punto(e.VC) : piede.Punto,
                    passo = posto - Punto(vecchia.VC);
        Sposta(e.VC, posto);
        // Its ends move along, unless they were typed too.
        for (const auto capo : {&ElementoPercorso::VI, &ElementoPercorso::VF})
            if (const Punto suo = e.*capo; suo != Punto() && suo == Punto(vecchia.*capo))
                (e.*capo).Est += passo.Est, (e.*capo).Nord += passo.Nord;
    }
}

}  // namespace

void TogliDiChiNonCePiu(const Strada& prima, Strada& dopo) {
    std::set<int> tolti;  // stretches
    for (const RTronco& t : prima.Tronchi)
        if (IndiceTronco(dopo.Tronchi, t.Codice) < 0) tolti.insert(t.Codice);
    std::erase_if(dopo.Percorso, [&](const ElementoPercorso& e) { return tolti.contains(e.Tratto); });

    const Teste teste = TesteDi(dopo.Percorso);
    std::vector<int> sparite;
    for (const auto& [codice, testa] : TesteDi(prima.Percorso))
        if (!teste.contains(codice)) sparite.push_back(codice);
    if (!sparite.empty()) TogliPuntiSezioni(dopo.Punti, sparite);
    for (const int codice : sparite) dopo.Assegnate.erase(codice);

    // Points are of the stretch of their section.
    for (RPSez& p : dopo.Punti)
        if (const auto sua = teste.find(p.Sezione); sua != teste.end()) p.Tratto = sua->second->Tratto;
}

Teste TesteDi(const Percorso& percorso) {
    Teste teste;
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Sezione) teste[e.CodSez] = &e;
    return teste;
}

std::set<int> Accorda(const Strada& prima, Strada& dopo, bool ancheScritti) {
    TogliDiChiNonCePiu(prima, dopo);
    const bool stessoAsse = StessoAsse(prima.Percorso, dopo.Percorso);
    if (!stessoAsse) {
        AggiornaProgressive(dopo.Percorso, dopo.Tronchi);
        PortaSezioniSullAsse(prima.Percorso, dopo.Percorso, dopo.Tronchi, dopo.Punti, dopo.Strati);
    } else if (!StessiPosti(prima.Percorso, dopo.Percorso)) {
        RiportaSullAsse(prima.Percorso, dopo.Percorso);
        AggiornaProgressive(dopo.Percorso, dopo.Tronchi);
    }
    ScriviProgressive(dopo.Percorso, dopo.Tronchi);
    const std::set<Posto> muri = Muri(prima.Percorso, dopo.Percorso);
    PrendiDalProfilo(prima.Percorso, dopo.Percorso, muri);
    const PuntiAsse vecchi(prima.Punti), punti(dopo.Punti);
    // A line that only follows another axis is no other one.
    const std::set<int> altreLivellette =
        stessoAsse ? ConAltraLivelletta(prima.Percorso, dopo.Percorso) : std::set<int>();
    AccordaTerreno(prima, dopo, vecchi, punti, altreLivellette);
    PortaNelProfilo(dopo.Percorso, muri);
    if (prima.Percorso != dopo.Percorso) RiportaSullaLivelletta(dopo.Percorso);
    const std::set<int> scritte = AccordaProgetto(prima, dopo, vecchi, punti, altreLivellette, ancheScritti);
    if (prima.Percorso != dopo.Percorso) AccordaElementi(dopo.Percorso);
    return scritte;
}

std::set<int> ConAltroProgetto(const Percorso& prima, const Percorso& dopo, const std::set<int>& scelte) {
    std::set<int> altre;
    const Teste teste = TesteDi(prima);
    ProgettoSullAsse comEra(prima), ora(dopo);
    for (const ElementoPercorso& e : dopo)
        if (e.Tipo == Elemento::Sezione && !scelte.contains(e.CodSez))
            if (const auto testa = teste.find(e.CodSez);
                testa != teste.end() && !Uguali(comEra.In(*testa->second).Quota, ora.In(e).Quota))
                altre.insert(e.CodSez);
    return altre;
}
