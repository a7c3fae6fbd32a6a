#include <gtest/gtest.h>

#include <set>

#include "cad/entities/command_codes.h"
#include "cad/geometry/bearings.h"
#include "cad/geometry/intersections.h"
#include "design/curves/constructions.h"
#include "design/curves/corners.h"
#include "design/curves/polygonal_axis.h"
#include "design/profile/element_changes.h"
#include "design/profile/vertical_curves.h"
#include "design/route/axis.h"
#include "design/route/axis_curves.h"
#include "design/route/axis_elevations.h"
#include "design/route/grade_line.h"
#include "design/route/joined_stretches.h"
#include "design/route/new_sections.h"
#include "design/route/polygonal_edits.h"
#include "design/route/road.h"
#include "design/route/route_edits.h"
#include "design/route/sections_on_axis.h"
#include "design/sections/project_plan.h"
#include "design/sections/volumes.h"
#include "design/templates/design_mark.h"
#include "design/templates/stored_project.h"
#include "jobs/archives/polygonal.h"
#include "jobs/job_files.h"
#include "jobs/job_index.h"
#include "jobs/layers.h"
#include "platform/messages.h"
#include "support/test_job.h"

namespace {

// The shipped road, whose polygonal moves under it.
class AsseCheSiSposta : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ASSERT_TRUE(CopiaFileLavoro({TRELVO_DATA "/Dati/", "ESEMPIO"}, Prova));
        SegnaProgetto(Prova, Voce);
        ASSERT_TRUE(ScriviDatiGenerali(Prova, {.Nome = Prova.Nome}, Voce));
        Vertici = Letti<VerticePoligonale>(ArchivioPoligonale);
    }
    // The axis comes to these corners, and the design is built again.
    void Porta(const Poligonale& vertici) {
        Archivia(ArchivioPoligonale, vertici);
        Voce.Messaggi.clear();
        Voce.Risposte = {RispostaSi, RispostaSi, RispostaSi};
        ImportaProfiloDaPoligonale(Prova, Voce);
        Voce.Risposte = {RispostaSi};
        AggiornaProgetto(Prova, Voce);
    }
    Percorso Route() const { return Letti<ElementoPercorso>(ArchivioPercorso); }
    std::vector<double> Raggi() const {
        std::vector<double> raggi;
        for (const ElementoPercorso& e : Route())
            if (e.DelPiano() && e.Tipo == Elemento::Curva)
                raggi.push_back(std::round(e.Raggio * 1000) / 1000);
        return raggi;
    }
    ListaSezioni Sezioni() const {
        return CaricaSezioni(Route(), *LeggiTabella(Prova.File(ArchivioSezioni)));
    }
    ListaSezioni SullaStrada() const {
        ListaSezioni sezioni = Sezioni();
        const std::set<int> aspettano = SezioniInAttesa(Route());
        std::erase_if(sezioni, [&](const RSez& s) { return aspettano.contains(s.Testa.CodSez); });
        return sezioni;
    }
    ScavoRiporto Computo() {
        const ListaSezioni sezioni = SullaStrada();
        ScavoRiporto totale;
        for (const RVolume& v :
             CalcolaVolumi(sezioni,
                           CalcolaAree(sezioni, CaricaStrati(Prova), {{StratoTerreno, StratoProgetto}},
                                       LeggiOpzioni(Prova, Voce), true)[0],
                           FormulaVolumi::Classica))
            totale += v.Volume;
        return totale;
    }

    // Every other section stands on the axis of its stretch and is square to it; its design is staked out so,
    // too.
    void Squadrate() {
        const Percorso percorso = Route();
        const ListaStrati strati = CaricaStrati(Prova);
        const OpzioniSezioni opzioni = LeggiOpzioni(Prova, Voce);
        for (RSez& s : SullaStrada()) {
            SCOPED_TRACE(s.Testa.NomeSez.toStdString());
            const auto posto = Asse(percorso, s.Testa.Tratto).In(s.Testa.Progres);
            ASSERT_TRUE(posto);
            const Punto asse = s.Testa.VC, destra = Direzione(posto->Direzione - PiGreco / 2);
            EXPECT_LT(Lunghezza(posto->Punto - asse), 0.003);
            CollocaScarpate(s.Punti, strati, opzioni);
            CollocaPunti(s, strati);
            for (const RPSez& p : s.Punti)
                if (p.Strato != StratoTerreno) {
                    EXPECT_LT(Lunghezza(p.InPianta() - asse - destra * p.DAsse), 0.003) << p.DAsse;
                }
        }
    }
    using Rilievo = std::set<std::tuple<int, double, double, double>>;
    Rilievo Misurati() const {
        Rilievo misurati;
        for (const RPSez& p : Letti<RPSez>(ArchivioSezioni))
            if (p.Strato == StratoTerreno && p.Rilevato() && p.Quota &&
                p.Autore() != AutorePunto::Interpolato)
                misurati.emplace(p.Sezione, p.Est, p.Nord, *p.Quota);
        return misurati;
    }

    // An end of the first stretch, typed in the profile: one coordinate, and then the other.
    void Scrivi(bool fine, Punto dove, bool primaNord) {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "profilo", Voce));
        Strada& s = strada.Ora;
        const auto angolo = [](const ElementoPercorso& e) { return e.Tipo == Elemento::Vertice; };
        for (const bool nord : {primaNord, !primaNord}) {
            Percorso nuovo = s.Percorso;
            const auto riga =
                fine ? std::find_if(nuovo.rbegin(), nuovo.rend(), angolo).base() - nuovo.begin() - 1
                     : std::ranges::find_if(nuovo, angolo) - nuovo.begin();
            Punto qui = nuovo[size_t(riga)].VC;
            (nord ? qui.Nord : qui.Est) = nord ? dove.Nord : dove.Est;
            const EsitoRicalcolo esito = SpostaVertice(nuovo, int(riga), qui, s.Tronchi);
            ASSERT_EQ(esito.Come, EsitoRicalcolo::Fatta) << esito.Motivo.toStdString();
            PortaSezioniSullAsse(s.Percorso, nuovo, s.Tronchi, s.Punti, s.Strati);
            s.Percorso = nuovo;
        }
        Voce.Risposte = {RispostaSi, RispostaSi};
        ASSERT_TRUE(strada.Salva(Voce));
        AggiornaProgetto(Prova, Voce);
    }

    // By a metre, the vertices of these stretches at a place.
    void AlzaLivelletta(Punto dove, const std::set<int>& tratti) {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "livel", Voce));
        for (ElementoPercorso& e : strada.Ora.Percorso)
            if (e.Liv == 1 && tratti.contains(e.Tratto) && Distanza2D(e.VC, dove) < 0.001) *e.QProg += 1;
        ASSERT_TRUE(strada.Salva(Voce));
        AggiornaProgetto(Prova, Voce);
    }

    // The corners of stretches where they meet, typed in the profile in the same way.
    void ScriviConfine(Punto da, Punto a, const std::vector<int>& tratti) {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "profilo", Voce));
        Strada& s = strada.Ora;
        for (const int tratto : tratti) {
            Punto qui = da;
            for (const Punto dove : {Punto{a.Est, da.Nord}, a}) {
                Percorso nuovo = s.Percorso;
                const auto angolo = std::ranges::find_if(nuovo, [&](const ElementoPercorso& e) {
                    return e.Tratto == tratto && e.Tipo == Elemento::Vertice && Distanza2D(e.VC, qui) < 0.001;
                });
                ASSERT_NE(angolo, nuovo.end());
                ASSERT_EQ(SpostaVertice(nuovo, int(angolo - nuovo.begin()), dove, s.Tronchi).Come,
                          EsitoRicalcolo::Fatta);
                PortaSezioniSullAsse(s.Percorso, nuovo, s.Tronchi, s.Punti, s.Strati);
                s.Percorso = nuovo, qui = dove;
            }
        }
        Voce.Risposte = std::vector(3, RispostaSi);
        ASSERT_TRUE(strada.Salva(Voce));
        AggiornaProgetto(Prova, Voce);
    }

    // A road of its own, with a circular curve at the corners that have a radius, and surveyed sections.
    struct Spigolo {
        int Tratto;
        Punto Dove;
        double Raggio = 0;
    };
    static constexpr double Esterna = -1;  // in place of a radius: a hairpin of five arcs
    static Poligonale Lungo(const std::vector<Spigolo>& spigoli, Punto passo = {}) {
        Poligonale poligonale;
        for (const Spigolo& s : spigoli)
            poligonale.emplace_back(s.Tratto, QString::number(poligonale.size() + 1),
                                    Punto3(Punto{1650000, 4870000} + s.Dove + passo, 0));
        return poligonale;
    }
    static void Arrotonda(Percorso& percorso, const Spigolo& spigolo) {
        const Punto dove = Lungo({spigolo}).front();
        const auto riga = std::ranges::find_if(percorso, [&](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Vertice && e.Tratto == spigolo.Tratto &&
                   Lunghezza(Punto(e.VC) - dove) < 0.001;
        });
        ASSERT_NE(riga, percorso.end());
        const bool esterna = spigolo.Raggio == Esterna;
        const EsitoCurva curva = GenereDiCurva(esterna ? Comandi::CurvaEsterna : Comandi::CurvaDatoIlRaggio)
                                     .Costruisci({percorso,
                                                  {},
                                                  riga->VC,
                                                  int(riga - percorso.begin()),
                                                  {},
                                                  esterna ? GenereCurva::Valori{30, 150, 150, 40, 30, 30}
                                                          : GenereCurva::Valori{spigolo.Raggio}});
        ASSERT_TRUE(curva) << curva.Motivo.toStdString();
        percorso = curva.Dopo;
    }
    void Costruisci(const std::vector<Spigolo>& spigoli, double ogni) {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "prova", Voce));
        strada.Ora.Svuota();
        Percorso& percorso = strada.Ora.Percorso;
        const Poligonale poligonale = Lungo(spigoli);
        percorso = PercorsoDaPoligonale(poligonale, {});
        for (size_t i = 0; i < spigoli.size(); ++i) {
            if (spigoli[i].Raggio == 0) continue;
            Arrotonda(percorso, spigoli[i]);
        }
        for (const int tratto : {1, 2}) {
            const Asse asse(percorso, tratto);
            if (asse.Vuoto()) continue;
            const TracciaTronco traccia(percorso, tratto);
            for (double p = ogni / 2; p < asse.Pezzi().back().Fine(); p += ogni)
                CreaSezione(percorso, strada.Ora.Punti, {}, *traccia.In(p), 12, {}, {});
        }
        for (ElementoPercorso& e : percorso) {
            if (e.Tipo != Elemento::Sezione) continue;
            e.VC.Quota = 100;
            std::erase_if(strada.Ora.Punti, [&](const RPSez& p) { return p.Sezione == e.CodSez; });
            const Punto destra = (Punto(e.VF) - Punto(e.VI)) * (1 / 12.0);
            for (const double distanza : {-6.0, 0.0, 6.0}) {
                const Punto dove = Punto(e.VC) + destra * distanza;
                strada.Ora.Punti.push_back({.Tratto = e.Tratto,
                                            .Sezione = e.CodSez,
                                            .Strato = StratoTerreno,
                                            .Est = dove.Est,
                                            .Nord = dove.Nord,
                                            .DAsse = distanza,
                                            .Quota = 100 + distanza / 10});
            }
        }
        ASSERT_TRUE(strada.Salva(Voce, {.Dette = PerditaStrada}));
    }
    // By section: where along which stretch it stands.
    std::map<int, std::pair<int, double>> Luoghi() const {
        std::map<int, std::pair<int, double>> luoghi;
        for (const ElementoPercorso& e : Route())
            if (e.Tipo == Elemento::Sezione) luoghi[e.CodSez] = {e.Tratto, e.Progres};
        return luoghi;
    }

    // Two stretches of one, which meet at a chainage.
    void Taglia(double taglio) {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "prova", Voce));
        Percorso& percorso = strada.Ora.Percorso;
        const QuoteAsse quote(percorso, 1);
        Percorso nuovi;
        for (ElementoPercorso& e : percorso) {
            const std::optional<ElementoPiano> piano = GeometriaElemento(e);
            if (piano && e.Progres < taglio && taglio < e.Progres + piano->Lunghezza()) {
                const double qui = taglio - e.Progres, da = e.Progres;
                nuovi.push_back(ElementoDaGeometria(piano->Parte(qui, piano->Lunghezza()), 2));
                e = ElementoDaGeometria(piano->Parte(0, qui), 1);
                e.Progres = da;
                for (const int tratto : {1, 2}) {
                    ElementoPercorso capo;
                    capo.Tratto = tratto, capo.Tipo = Elemento::Vertice, capo.Liv = 1;
                    capo.Sottotipo = "R", capo.Gener = DaPoligonale;
                    capo.Progres = tratto == 1 ? taglio : 0, capo.VC = Punto3(piano->In(qui), SenzaQuota);
                    capo.QProg = quote.Progetto(taglio);
                    nuovi.push_back(capo);
                }
            } else if (e.Progres >= taglio) {
                e.Tratto = 2, e.Progres -= taglio;
            }
        }
        percorso.insert(percorso.end(), nuovi.begin(), nuovi.end());
        OrdinaProfilo(percorso);
        CorreggiOrdineElementi(percorso);
        ASSERT_TRUE(strada.Salva(Voce, {.Dette = PerditaStrada, .AncheConBuchi = true}));
        ASSERT_TRUE(SalvaProgetto(Prova, *CaricaProgetto(Prova), Voce));
    }

    // The shipped road, cut in its middle straight: where its two stretches meet.
    void PortaConfine(Punto dove) {
        Poligonale vertici;
        for (const VerticePoligonale& v : Vertici) {
            vertici.push_back(v);
            if (vertici.size() > 4) vertici.back().Tratto = 2;
            if (vertici.size() != 3) continue;
            for (const int tratto : {1, 2}) vertici.emplace_back(tratto, "confine", Punto3(dove, SenzaQuota));
        }
        Porta(vertici);
    }

    // The polygonal with a vertex on its side at each of these places, where the next of the stretches
    // begins.
    Poligonale InLotti(const std::vector<Punto>& confini, const std::vector<int>& codici) const {
        Poligonale lotti;
        size_t lotto = 0;
        for (const VerticePoligonale& v : Vertici) {
            while (lotto < confini.size() && !lotti.empty() &&
                   DistanzaPuntoSegmento(confini[lotto], {lotti.back(), v}) < 0.001) {
                const Punto3 dove = {std::round(confini[lotto].Est * 1000) / 1000,
                                     std::round(confini[lotto].Nord * 1000) / 1000, SenzaQuota};
                lotti.emplace_back(codici[lotto], "B", dove);
                ++lotto;
                if (codici[lotto] != codici[lotto - 1]) lotti.emplace_back(codici[lotto], "B", dove);
            }
            lotti.push_back(v), lotti.back().Tratto = codici[lotto];
        }
        return lotti;
    }
    // Every section stands where it did, as high as it was.
    void EComEra(const Percorso& comEra) const {
        const Percorso ora = Route();
        const Livelletta livelletta(comEra, 1);
        for (const ElementoPercorso& e : ora) {
            if (e.Tipo != Elemento::Sezione) continue;
            const auto era = std::ranges::find(comEra, e.CodSez, &ElementoPercorso::CodSez);
            EXPECT_LT(Distanza2D(e.VC, era->VC), 0.002) << e.CodSez;
            EXPECT_NEAR(Livelletta(ora, e.Tratto).QuotaIn(e.Progres).value_or(0),
                        *livelletta.QuotaIn(era->Progres), 0.002)
                << e.CodSez;
        }
        EXPECT_TRUE(SezioniInAttesa(ora).empty());
    }

    Poligonale Vertici;
};

}  // namespace

TEST_F(AsseCheSiSposta, TakesTheDesignAlongAndLeavesTheGround) {
    const ScavoRiporto primo = Computo();
    const Rilievo rilievo = Misurati();
    const std::vector<double> raggi = Raggi();
    Poligonale mossa = Vertici, girata = Vertici, tutta = Vertici;
    mossa[2].Nord += 20;
    girata[0].Nord += 15;
    for (VerticePoligonale& v : tutta) v.Est += 7, v.Nord -= 3;
    for (const Poligonale& altra : {mossa, girata, tutta}) {
        Porta(altra);
        EXPECT_EQ(Raggi(), raggi);
        EXPECT_GT(std::abs(Computo().Scavo - primo.Scavo), 100);
        Squadrate();
        const Rilievo resta = Misurati();
        EXPECT_TRUE(std::ranges::includes(resta, rilievo));

        Porta(Vertici);
        Squadrate();
        EXPECT_EQ(Misurati(), rilievo);
        const ScavoRiporto ora = Computo();
        EXPECT_NEAR(ora.Scavo, primo.Scavo, 0.1);  // grade lines are stored to the millimetre
        EXPECT_NEAR(ora.Riporto, primo.Riporto, 0.1);
    }
}

TEST_F(AsseCheSiSposta, KeepsTheGroundAtAnEndThatHardlyMovesWhenThePolygonalHasNone) {
    for (VerticePoligonale& v : Vertici) v.Quota.reset();
    const Rilievo rilievo = Misurati();
    Poligonale corta = Vertici;
    corta[0].Est += 0.04, corta[0].Nord += 0.014;
    for (const Poligonale& altra : {corta, Vertici}) {
        Porta(altra);
        EXPECT_EQ(Misurati().size(), rilievo.size());
    }
}

// Only the corners know the ground, which rises by a tenth.
TEST_F(AsseCheSiSposta, HasTheGroundOfThePlaceWhereItBeginsOrEndsNow) {
    const auto strada = [](double da, double confine, double a) {
        Poligonale vertici = Lungo({{1, {da, 0}}, {1, {confine, 0}}, {2, {confine, 0}}, {2, {a, 0}}});
        for (VerticePoligonale& v : vertici) v.Quota.reset();
        return vertici;
    };
    const Poligonale comEra = strada(0, 200, 400);
    const auto quota = [&](Punto p) { return 100 + (p.Est - comEra[0].Est) / 10; };
    for (const bool livelletta : {false, true}) {
        Costruisci({{1, {0, 0}}, {1, {200, 0}}, {2, {200, 0}}, {2, {400, 0}}}, 1000);
        Percorso percorso = Route();
        for (ElementoPercorso& e : percorso) {
            if (e.Tipo != Elemento::Vertice) continue;
            e.VC.Quota = quota(e.VC), e.Liv = livelletta;
            if (livelletta) e.QProg = 110;
        }
        Archivia(ArchivioPercorso, percorso);
        for (const Poligonale& altra : {strada(0, 200, 398), strada(2, 200, 398), strada(2, 198, 398),
                                        strada(2, 205, 398), strada(30, 205, 398), comEra}) {
            Porta(altra);
            for (const ElementoPercorso& e : Route())
                if (e.Tipo == Elemento::Vertice) {
                    EXPECT_NEAR(e.VC.Quota.value_or(0), quota(e.VC), 0.002)
                        << e.Tratto << " at " << e.VC.Est - comEra[0].Est << ", " << livelletta;
                }
        }
    }
}

TEST_F(AsseCheSiSposta, KeepsTheGroundWhereTwoStretchesMet) {
    const auto porta = [&](double confine) {
        Poligonale vertici = Lungo({{1, {0, 0}}, {1, {confine, 0}}, {2, {confine, 0}}, {2, {400, 0}}});
        for (VerticePoligonale& v : vertici) v.Quota.reset();
        Porta(vertici);
    };
    Costruisci({{1, {0, 0}}, {1, {200, 0}}, {2, {200, 0}}, {2, {400, 0}}}, 1000);
    Percorso percorso = Route();
    for (ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Vertice) e.VC.Quota = e.Tratto == 1 && e.Progres == 0 ? 100 : 110;
    Archivia(ArchivioPercorso, percorso);
    for (const double confine : {140, 200}) {
        porta(confine);
        EXPECT_NEAR(QuoteAsse(Route(), 2).Terreno(200 - confine).value_or(0), 110, 1e-6) << confine;
    }
}

TEST_F(AsseCheSiSposta, KnowsItsCornersWhenOthersComeAndGo) {
    const std::vector<double> raggi = Raggi();
    Poligonale altra = Vertici;
    altra.erase(altra.begin() + 1);
    VerticePoligonale nuovo = altra[2];
    nuovo.Est = (altra[2].Est + altra[3].Est) / 2 + 10, nuovo.Nord = (altra[2].Nord + altra[3].Nord) / 2 + 10;
    altra.insert(altra.begin() + 3, nuovo);
    Porta(altra);
    EXPECT_EQ(Raggi(), std::vector(raggi.begin() + 1, raggi.end()));
    ASSERT_GT(Voce.Messaggi.size(), 1);
    EXPECT_TRUE(Voce.Messaggi[1].contains("vertice 2")) << "its curve is gone";
    Squadrate();

    // From the other end, as it was or drawn anew beside it, nothing would fit.
    const Percorso prima = Route();
    for (const double accanto : {0.0, 5.0}) {
        Poligonale contraria(altra.rbegin(), altra.rend());
        for (VerticePoligonale& v : contraria) v.Est += accanto;
        Porta(contraria);
        EXPECT_TRUE(Voce.Messaggi.back().contains("verso opposto"));
        EXPECT_EQ(Route(), prima);
    }
}

// Sections stay on their own leg, and on their own side of a joint.
TEST_F(AsseCheSiSposta, StaysApartWhereItLiesBesideItself) {
    const double t = 30 * std::tan(PiGreco / 8);  // two halves of a curve, of an eighth of a turn each
    const Punto giunto = Punto{200, 0} + Direzione(PiGreco / 4) * t;
    const std::vector<Spigolo> tornante = {{1, {0, 0}},
                                           {1, {200, 0}, 7.9},
                                           {1, {200, 16}, 7.9},
                                           {1, {0, 16}}},
                               dueTronchi = {{1, {0, 0}},
                                             {1, {200, 0}, 30 - 1e-4},
                                             {1, giunto},
                                             {2, giunto},
                                             {2, giunto + Direzione(PiGreco / 4) * t, 30 - 1e-4},
                                             {2, giunto + Direzione(PiGreco / 4) * t + Punto{0, 150}}};
    for (const auto& spigoli : {tornante, dueTronchi}) {
        Costruisci(spigoli, 10);
        ASSERT_FALSE(HasFatalFailure());
        const auto luoghi = Luoghi();
        const Rilievo rilievo = Misurati();
        const std::vector<double> raggi = Raggi();
        for (const Punto passo : {Punto{0, 10}, Punto{0, -10}, Punto{4, 7}}) {
            Porta(Lungo(spigoli, passo));
            EXPECT_EQ(Raggi(), raggi);
            Squadrate();
            for (const auto& [sezione, luogo] : Luoghi()) {
                EXPECT_EQ(luogo.first, luoghi.at(sezione).first);
                EXPECT_NEAR(luogo.second, luoghi.at(sezione).second, 11) << sezione;
            }
            EXPECT_TRUE(std::ranges::includes(Misurati(), rilievo));
            Porta(Lungo(spigoli));
            for (const auto& [sezione, luogo] : Luoghi())
                EXPECT_NEAR(luogo.second, luoghi.at(sezione).second, 0.002) << sezione;
            EXPECT_EQ(Misurati(), rilievo);
        }
    }
}

TEST_F(AsseCheSiSposta, StaysOnItsLegWhereTheRoadCrossesItself) {
    const std::vector<Spigolo> spigoli = {
        {1, {0, 0}}, {1, {200, 0}}, {1, {200, 100}}, {1, {95, 100}}, {1, {95, -100}}};
    Costruisci(spigoli, 10);
    ASSERT_FALSE(HasFatalFailure());
    const auto luoghi = Luoghi();
    Poligonale mossa = Lungo(spigoli);
    mossa[0].Nord -= 6;
    Porta(mossa);
    for (const auto& [sezione, luogo] : Luoghi())
        EXPECT_NEAR(luogo.second, luoghi.at(sezione).second, 1) << sezione;
}

// A curve reaches over a joint, is changed so that it doesn't, and changed back.
TEST_F(AsseCheSiSposta, NamesTheDesignBeyondAJointThatACurveReachesAgain) {
    const auto curva = [this](double raggio) {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "prova", Voce));
        Percorso& percorso = strada.Ora.Percorso;
        int riga = 0;
        for (int vertici = 0; vertici < 2; ++riga)
            vertici += percorso[size_t(riga)].Tipo == Elemento::Vertice;
        --riga;
        const EsitoCurva esito =
            GenereDiCurva(Comandi::CurvaDatoIlRaggio)
                .Costruisci({percorso, {}, percorso[size_t(riga)].VC, riga, {}, {raggio}});
        ASSERT_TRUE(esito) << esito.Motivo.toStdString();
        percorso = esito.Dopo;
        ASSERT_TRUE(strada.Salva(Voce));
        Voce.Risposte = {RispostaSi};
        AggiornaProgetto(Prova, Voce);
    };
    curva(180);
    Taglia(345);  // behind it
    ASSERT_FALSE(HasFatalFailure());
    const ScavoRiporto primo = Computo();
    curva(60);
    EXPECT_GT(std::abs(Computo().Scavo - primo.Scavo), 1);
    curva(180);
    EXPECT_NEAR(Computo().Scavo, primo.Scavo, 0.01);
    EXPECT_NEAR(Computo().Riporto, primo.Riporto, 0.01);
}

// The road goes on through more corners, which lead back beside it, and is shortened again.
TEST_F(AsseCheSiSposta, GoesOnRoundABend) {
    const ScavoRiporto primo = Computo();
    const size_t sezioni = SullaStrada().size();
    const Poligonale oltre = {{1, "a", Punto3(1651300, 4870700, 0)},
                              {1, "b", Punto3(1651100, 4870800, 0)},
                              {1, "c", Punto3(1650900, 4870700, 0)}},
                     prima = {{1, "c", Punto3(1650450, 4869900, 0)},
                              {1, "b", Punto3(1650250, 4869800, 0)},
                              {1, "a", Punto3(1650050, 4869900, 0)}};
    for (const bool allaFine : {true, false})
        for (const double diLato : {0.0, 3.0}) {  // the old end moves, too
            SCOPED_TRACE(QString("%1 %2").arg(allaFine).arg(diLato).toStdString());
            Poligonale lunga = Vertici;
            (allaFine ? lunga.back() : lunga.front()).Nord += diLato;
            lunga.insert(allaFine ? lunga.end() : lunga.begin(), (allaFine ? oltre : prima).begin(),
                         (allaFine ? oltre : prima).end());
            Porta(lunga);
            EXPECT_EQ(SullaStrada().size(), sezioni);
            if (diLato == 0) {
                EXPECT_NEAR(Computo().Scavo, primo.Scavo, 0.01);
                EXPECT_NEAR(Computo().Riporto, primo.Riporto, 0.01);
            }
            Porta(Vertici);
            EXPECT_NEAR(Computo().Scavo, primo.Scavo, 0.01);
            EXPECT_NEAR(Computo().Riporto, primo.Riporto, 0.01);
        }
}

// An end moves along the road, and back. All that stands on the road stays as it was, and who has lost the
// axis waits for it.
TEST_F(AsseCheSiSposta, LeavesAllAloneBesideAnEndThatMoves) {
    const ScavoRiporto primo = Computo();
    const ListaSezioni comEra = Sezioni();
    const size_t righe = Route().size();
    enum Come { Poligonale_, PrimaEst, PrimaNord };
    struct Caso {
        bool Fine;
        double Fuori;  // metres, away from the road
        Come Come_;
        std::optional<ScavoRiporto> Computo = {};
    };
    std::vector<Caso> casi = {{false, -90, Poligonale_, ScavoRiporto{-13426.8, 13947.5}},
                              {false, -100, PrimaEst, ScavoRiporto{-13426.8, 13947.5}},
                              {false, -100, PrimaNord, ScavoRiporto{-13426.8, 13947.5}},
                              {true, -60, PrimaEst, ScavoRiporto{-12974, 13977}}};
    for (const double metri : {0.001, 1.0, 10.0, 100.0})
        for (const bool fine : {false, true}) {
            casi.push_back({fine, metri, Come(casi.size() % 3), primo});
            casi.push_back({fine, -metri, Come(casi.size() % 3)});
        }
    for (const auto& [fine, fuori, come, computo] : casi) {
        SCOPED_TRACE(
            QString("%1 by %2, way %3").arg(fine ? "end" : "start").arg(fuori).arg(come).toStdString());
        const Punto capo = fine ? Vertici.back() : Vertici.front(),
                    altro = fine ? *(Vertici.end() - 2) : Vertici[1];
        const auto porta = [&, fine = fine, come = come](Punto p) {
            if (come != Poligonale_) return Scrivi(fine, p, come == PrimaNord);
            Poligonale vertici = Vertici;
            VerticePoligonale& v = fine ? vertici.back() : vertici.front();
            v.Est = p.Est, v.Nord = p.Nord;
            Porta(vertici);
        };
        porta(capo + (capo - altro) * (fuori / Lunghezza(capo - altro)));
        const double lunga = Asse(Route()).Pezzi().back().Fine();
        const ListaSezioni sezioni = Sezioni();
        ASSERT_EQ(sezioni.size(), comEra.size());
        for (size_t i = 0; i < sezioni.size(); ++i) {
            const ElementoPercorso &era = comEra[i].Testa, &ora = sezioni[i].Testa;
            const std::string nome = "section " + era.NomeSez.toStdString();
            EXPECT_EQ(ora.NomeSez, era.NomeSez);
            EXPECT_NEAR(ora.Progres, era.Progres + (fine ? 0 : fuori), 0.002) << nome;
            EXPECT_LT(Distanza2D(ora.VC, era.VC), 0.002) << nome;
            EXPECT_NEAR(*ora.VC.Quota, *era.VC.Quota, 0.002) << nome;
            if (ora.Progres < -MinimoBuco || ora.Progres > lunga + MinimoBuco) continue;
            EXPECT_NEAR(*ora.QProg, *era.QProg, 0.002) << nome;
        }
        if (computo) {
            EXPECT_NEAR(Computo().Scavo, computo->Scavo, 2);
            EXPECT_NEAR(Computo().Riporto, computo->Riporto, 2);
        }
        porta(capo);
        EXPECT_NEAR(Computo().Scavo, primo.Scavo, 2);
        EXPECT_NEAR(Computo().Riporto, primo.Riporto, 2);
        EXPECT_LE(Route().size(), righe + 1) << "the ground of the old end";
        if (HasFailure()) return;
    }
}

// The boundary of two stretches moves along the road: what lies between goes over to the other one, with its
// grade line, and comes back.
TEST_F(AsseCheSiSposta, HandsTheRoadBetweenTwoBoundariesOver) {
    const double taglio = 620;
    const Punto confine = Asse(Route()).In(taglio)->Punto,
                avanti = Direzione(Asse(Route()).In(taglio)->Direzione);
    Taglia(taglio);
    ASSERT_FALSE(HasFatalFailure());
    const auto porta = [&](double quanto) { PortaConfine(confine + avanti * quanto); };
    porta(0);
    const ScavoRiporto primo = Computo();
    const ListaSezioni comEra = Sezioni();
    for (const double quanto : {0.001, 1.0, 40.0, -40.0, 100.0}) {
        SCOPED_TRACE(quanto);
        porta(quanto);
        const ListaSezioni sezioni = Sezioni();
        for (size_t i = 0; i < sezioni.size(); ++i) {
            const ElementoPercorso &era = comEra[i].Testa, &ora = sezioni[i].Testa;
            const double lungo = era.Progres + (era.Tratto == 2 ? taglio : 0);
            EXPECT_EQ(ora.NomeSez, era.NomeSez);
            EXPECT_EQ(ora.Tratto, lungo < taglio + quanto ? 1 : 2) << lungo;
            EXPECT_NEAR(ora.Progres + (ora.Tratto == 2 ? taglio + quanto : 0), lungo, 0.002) << lungo;
            EXPECT_NEAR(*ora.QProg, *era.QProg, 0.003) << lungo;
            EXPECT_NEAR(*ora.VC.Quota, *era.VC.Quota, 0.002) << lungo;
        }
        porta(0);
        EXPECT_NEAR(Computo().Scavo, primo.Scavo, 2);
        EXPECT_NEAR(Computo().Riporto, primo.Riporto, 2);
        if (HasFailure()) return;
    }
}

// The boundary goes round a corner, which loses its curve: both roads meet at the elevation that the line
// had.
TEST_F(AsseCheSiSposta, HandsTheRoadOverRoundACorner) {
    const Percorso comEra = Route();
    for (const size_t lato : {2, 3}) {
        Poligonale lotti = Vertici;
        const Punto confine = (Punto(Vertici[lato]) + Punto(Vertici[lato + 1])) * 0.5;
        for (int n = 0; n < 2; ++n)
            lotti.insert(lotti.begin() + long(lato) + 1, {1, "B", Punto3(confine, SenzaQuota)});
        for (size_t i = lato + 2; i < lotti.size(); ++i) lotti[i].Tratto = 2;
        Porta(lotti);
        const double quota =
            *Livelletta(comEra, 1).QuotaIn(Asse(comEra).ProiettaVicina(confine)->Progressiva);
        EXPECT_NEAR(Livelletta(Route(), 1).QuotaIn(Asse(Route(), 1).Pezzi().back().Fine()).value_or(0), quota,
                    0.1);
        EXPECT_NEAR(Livelletta(Route(), 2).QuotaIn(0).value_or(0), quota, 0.1);
    }
}

// With its straights, which lead to no corner.
TEST_F(AsseCheSiSposta, TakesAHairpinAlongWithItsCorner) {
    const std::vector<Spigolo> spigoli = {
        {1, DirezioneAzimut(20) * 300}, {1, {0, 0}, Esterna}, {1, DirezioneAzimut(380) * 300}};
    Costruisci(spigoli, 10);
    ASSERT_FALSE(HasFatalFailure());
    const auto luoghi = Luoghi();
    const Rilievo rilievo = Misurati();
    const std::vector<double> raggi = Raggi();
    for (const Punto passo : {Punto{0, 10}, Punto{6, -8}, Punto{0, 0}}) {
        Poligonale mossa = Lungo(spigoli);
        mossa[1].Est += passo.Est, mossa[1].Nord += passo.Nord;
        Porta(mossa);
        EXPECT_EQ(Raggi(), raggi);
        EXPECT_EQ(SullaStrada().size(), luoghi.size());
        Squadrate();
    }
    for (const auto& [sezione, luogo] : Luoghi())
        EXPECT_NEAR(luogo.second, luoghi.at(sezione).second, 0.002) << sezione;
    EXPECT_EQ(Misurati(), rilievo);
}

// The curve is taken away, the corner moves, and another curve comes to it: all sections of the first one
// have waited for it, though the road passes beside it again.
TEST_F(AsseCheSiSposta, KeepsTheSectionsOfAHairpinForItsNextCurve) {
    const std::vector<Spigolo> spigoli = {{1, DirezioneAzimut(20) * 300},
                                          {1, {0, 0}, Esterna},
                                          {1, DirezioneAzimut(380) * 300},
                                          {1, {250, -80}},
                                          {1, {0, -80}, 150},
                                          {1, {-200, 0}}};
    Costruisci(spigoli, 10);
    ASSERT_FALSE(HasFatalFailure());
    const auto luoghi = Luoghi();
    const Rilievo rilievo = Misurati();
    const auto cambia = [&](const auto& come) {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "curva", Voce));
        come(strada.Ora.Percorso);
        Voce.Risposte = std::vector(3, RispostaSi);
        ASSERT_TRUE(strada.Salva(Voce));
    };
    for (const double passo : {8.0, 0.0}) {
        const Percorso curva = CurveDellAsse(Route(), 1).front().Pezzi;
        const double da = curva.front().Progres, a = curva.back().Progres + LunghezzaElemento(curva.back());
        const auto sue = std::ranges::count_if(
            Luoghi(), [=](const auto& luogo) { return da < luogo.second.second && luogo.second.second < a; });
        ASSERT_GT(sue, 10);
        cambia([&](Percorso& p) {
            const auto arco = std::ranges::find(p, Elemento::Curva, &ElementoPercorso::Tipo);
            p = TogliCurva(p, {}, int(arco - p.begin())).value();
        });
        Poligonale mossa = Lungo(spigoli);
        mossa[1].Nord += passo;
        Porta(mossa);
        EXPECT_EQ(SullaStrada().size() + size_t(sue), luoghi.size());

        cambia([&](Percorso& p) { Arrotonda(p, {1, Punto{0, passo}, Esterna}); });
        const ListaSezioni tornate = SullaStrada();
        ASSERT_EQ(tornate.size(), luoghi.size());
        for (size_t i = 1; i < tornate.size(); ++i)
            EXPECT_GT(tornate[i].Testa.CodSez, tornate[i - 1].Testa.CodSez) << "in their order";
        Squadrate();
    }
    for (const auto& [sezione, luogo] : Luoghi())
        EXPECT_NEAR(luogo.second, luoghi.at(sezione).second, 0.002) << sezione;
    EXPECT_EQ(Misurati(), rilievo);
}

TEST_F(AsseCheSiSposta, KeepsTheGradeLineOfACornerThatGoes) {
    Poligonale corta = Vertici;
    corta.pop_back();
    Porta(corta);
    const Percorso percorso = Route();
    const auto resta = std::ranges::find_if(percorso, [&](const ElementoPercorso& e) {
        return e.Tipo == Elemento::Punto && e.Liv == 1 && Distanza2D(e.VC, Vertici.back()) < 0.001;
    });
    ASSERT_NE(resta, percorso.end());
    EXPECT_EQ(resta->QProg, 173.364);
    EXPECT_GT(resta->Progres, Asse(percorso).Pezzi().back().Fine());
}

// The corner goes to its new place, the section on it to the nearest one.
TEST_F(AsseCheSiSposta, LeavesAVerticalCurveToTheSectionWhoseVertexItRounds) {
    const std::vector<Spigolo> spigoli = {{1, {0, 0}}, {1, {200, 0}}, {1, {400, 100}}};
    const Poligonale vertici = Lungo(spigoli);
    for (const bool scritta : {false, true}) {
        SCOPED_TRACE(scritta ? "typed in the profile" : "polygonal");
        Costruisci(spigoli, 80);
        ASSERT_FALSE(HasFatalFailure());
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "livel", Voce));
        Percorso& percorso = strada.Ora.Percorso;
        for (ElementoPercorso& e : percorso) {
            e.Liv = e.Tipo == Elemento::Sezione;
            if (e.Liv == 1) e.QProg = 100 + std::abs(e.Progres - 200) / 20;
        }
        ElementoPercorso curva;
        curva.Tratto = 1, curva.Tipo = Elemento::Parabola, curva.Altim = 'A';
        curva.Tangente = curva.Val1 = 30, curva.Progres = 170, curva.VC = Punto3(vertici[1], SenzaQuota);
        percorso.push_back(curva);
        OrdinaProfilo(percorso);
        ASSERT_TRUE(strada.Salva(Voce));
        ASSERT_EQ(Livelletta(Route(), 1).Raccordi().size(), 1);

        Poligonale altra = vertici;
        altra[1].Est += 0.05, altra[1].Nord += 0.3;
        if (scritta)
            ScriviConfine(vertici[1], altra[1], {1});
        else
            Porta(altra);
        const Livelletta linea(Route(), 1);
        EXPECT_EQ(linea.Raccordi().size(), 1) << linea.Errori().join("; ").toStdString();
        EXPECT_TRUE(linea.SenzaVertice().empty());
    }
}

// Nor does a section take it along that only stands on the corner; and it is stored as it is built.
TEST_F(AsseCheSiSposta, LeavesAVerticalCurveToTheCornerOnWhichASectionStands) {
    std::vector<Spigolo> spigoli = {{1, {0, 0}}, {1, {200, 0}}, {1, {400, 100}}};
    Costruisci(spigoli, 80);
    ASSERT_FALSE(HasFatalFailure());
    const auto cambia = [this](auto come) {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "prova", Voce));
        come(strada.Ora.Percorso, Spigoli(strada.Ora.Percorso, 1)[1]);
        ASSERT_TRUE(strada.Salva(Voce));
        const Percorso percorso = Route();
        const Livelletta linea(percorso, 1);
        ASSERT_EQ(linea.Raccordi().size(), 1u);
        const RaccordoVerticale& r = linea.Raccordi()[0];
        EXPECT_NEAR(percorso[size_t(r.Riga)].Tangente, r.Tangente1, 1e-5);
        EXPECT_NEAR(percorso[size_t(r.Riga)].Progres, r.Inizio(), 1e-5);
    };
    cambia([](Percorso& percorso, int angolo) {
        for (ElementoPercorso& e : percorso) {
            e.Liv = e.Tipo == Elemento::Vertice;
            if (e.Liv == 1) e.QProg = e.Progres == 200 ? 100 : 110;
        }
        const auto curva = CalcolaCurvaAltimetrica(percorso, angolo, CurvaAltimetrica::DatoRaggio, 1000);
        ASSERT_TRUE(curva) << curva.Motivo.toStdString();
        InserisciCurvaAltimetrica(percorso, {}, curva.Elemento);
    });
    for (const double raggio : {100, 150}) {
        spigoli[1].Dove.Nord -= 5;
        Porta(Lungo(spigoli));
        cambia([&](Percorso& percorso, int) { Arrotonda(percorso, {1, spigoli[1].Dove, raggio}); });
        cambia([](Percorso& percorso, int angolo) { *percorso[size_t(angolo)].QProg += 1; });
    }
}

// The grade line has a vertex on a corner beside the road. Its vertical curve stays there whatever curve
// comes to the corner or to the one before, and an end that moves together with it comes to the same
// elevation as after it.
TEST_F(AsseCheSiSposta, LeavesAVerticalCurveToTheCornerWhoseVertexItRounds) {
    const auto cambia = [this](size_t vertice, auto come) {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "prova", Voce));
        come(strada.Ora.Percorso, Spigoli(strada.Ora.Percorso, 1)[vertice]);
        ASSERT_TRUE(strada.Salva(Voce));
        Voce.Risposte = {RispostaSi};
        AggiornaProgetto(Prova, Voce);
    };
    const auto curva = [&](size_t vertice, double raggio) {
        cambia(vertice, [=](Percorso& percorso, int riga) {
            percorso = GenereDiCurva(Comandi::CurvaDatoIlRaggio)
                           .Costruisci({percorso, {}, percorso[size_t(riga)].VC, riga, {}, {raggio}})
                           .Dopo;
        });
    };
    curva(1, 180), curva(2, 150);
    cambia(2, [](Percorso& percorso, int riga) {
        percorso[size_t(riga)].Liv = 1, *percorso[size_t(riga)].QProg += 2;
        const auto verticale = CalcolaCurvaAltimetrica(percorso, riga, CurvaAltimetrica::Parabola, 40);
        ASSERT_TRUE(verticale) << verticale.Motivo.toStdString();
        InserisciCurvaAltimetrica(percorso, {}, verticale.Elemento);
    });
    const ScavoRiporto primo = Computo();
    for (const size_t vertice : {1, 2})
        for (const double volte : {0.5, 1.0}) {
            curva(vertice, (vertice == 1 ? 180 : 150) * volte);
            EXPECT_EQ(Livelletta(Route(), 1).Raccordi().size(), 4) << vertice;
        }
    EXPECT_NEAR(Computo().Scavo, primo.Scavo, 0.1);
    EXPECT_NEAR(Computo().Riporto, primo.Riporto, 0.1);
}

// Exactly at the old boundary it belongs to neither road, until they are one.
TEST_F(AsseCheSiSposta, FindsASectionAtAnOldBoundaryAgainWhenTheStretchesJoin) {
    const ScavoRiporto primo = Computo();
    const auto confine = *Asse(Route()).In(625);
    Taglia(625);
    ASSERT_FALSE(HasFatalFailure());
    PortaConfine(confine.Punto);
    PortaConfine(confine.Punto + Direzione(confine.Direzione) * 40);
    EXPECT_EQ(SullaStrada().size() + 1, Sezioni().size());
    StradaInModifica strada;
    ASSERT_TRUE(strada.Apri(Prova, "profilo", Voce));
    ASSERT_TRUE(SommaTronchi(strada.Ora.Percorso, strada.Ora.Tronchi, 1, 2));
    Voce.Risposte = std::vector(3, RispostaSi);
    ASSERT_TRUE(strada.Salva(Voce, {.AncheConBuchi = true}));
    AggiornaProgetto(Prova, Voce);
    EXPECT_EQ(SullaStrada().size(), Sezioni().size());
    EXPECT_NEAR(Computo().Scavo, primo.Scavo, 2);
    EXPECT_NEAR(Computo().Riporto, primo.Riporto, 2);
}

// However many steps the boundary takes, a section exactly at it stays with its stretch, and the grade line
// where it was.
TEST_F(AsseCheSiSposta, LeavesASectionAtABoundaryToTheStretchThatHadIt) {
    const auto confine = *Asse(Route()).In(625);
    Taglia(625);
    ASSERT_FALSE(HasFatalFailure());
    AlzaLivelletta(confine.Punto, {1, 2});
    const Percorso comEra = Route();
    const ScavoRiporto primo = Computo();
    const auto luoghi = Luoghi();
    const Punto altrove = confine.Punto + Direzione(confine.Direzione) * 40;
    for (const auto& passi : std::vector<std::vector<std::vector<int>>>{{{2, 1}}, {{1, 2}}, {{2}, {1}}}) {
        for (const std::vector<int>& tratti : passi) ScriviConfine(confine.Punto, altrove, tratti);
        EXPECT_EQ(SullaStrada().size() + 1, Sezioni().size()) << "it waits";
        if (passi.size() == 1)
            for (const RSez& s : SullaStrada()) {
                const auto era = std::ranges::find(comEra, s.Testa.CodSez, &ElementoPercorso::CodSez);
                EXPECT_NEAR(*s.Testa.QProg, *era->QProg, 0.003) << s.Testa.CodSez;
            }
        for (auto tratti = passi.rbegin(); tratti != passi.rend(); ++tratti)
            ScriviConfine(altrove, confine.Punto, *tratti);
        for (const auto& [sezione, luogo] : Luoghi()) {
            EXPECT_EQ(luogo.first, luoghi.at(sezione).first) << sezione;
            EXPECT_NEAR(luogo.second, luoghi.at(sezione).second, 0.002) << sezione;
        }
        EXPECT_NEAR(Computo().Scavo, primo.Scavo, 2);
        EXPECT_NEAR(Computo().Riporto, primo.Riporto, 2);
    }
}

// Two roads that meet at two elevations keep them where the boundary moves by little, and the section there
// its ground.
TEST_F(AsseCheSiSposta, KeepsWhatStandsAtABoundaryThatHardlyMoves) {
    const auto confine = *Asse(Route()).In(625);
    Taglia(625);
    ASSERT_FALSE(HasFatalFailure());
    AlzaLivelletta(confine.Punto, {2});
    const auto terreno = [this] {
        std::map<int, std::optional<double>> quote;
        for (const RSez& s : Sezioni()) quote[s.Testa.CodSez] = s.Testa.VC.Quota;
        return quote;
    };
    const ScavoRiporto primo = Computo();
    const auto eraIl = terreno();
    for (const double passo : {0.01, -0.01, -0.3}) {
        SCOPED_TRACE(passo);
        const Punto altrove = confine.Punto + Direzione(confine.Direzione) * passo;
        ScriviConfine(confine.Punto, altrove, {2, 1});
        ScriviConfine(altrove, confine.Punto, {2, 1});
        EXPECT_EQ(terreno(), eraIl);
        EXPECT_NEAR(Computo().Scavo, primo.Scavo, 1);
        EXPECT_NEAR(Computo().Riporto, primo.Riporto, 1);
    }
}

// An end that moves with other corners gets what the grade line had there, and one vertex.
TEST_F(AsseCheSiSposta, KeepsTheElevationOfAnEndWhenOtherCornersMoveToo) {
    const ScavoRiporto primo = Computo();
    Poligonale dueAngoli = Vertici, inizio = Vertici;
    dueAngoli[4].Nord += 40, dueAngoli[5].Est += 0.002;
    inizio[0].Nord += 0.01;
    const auto alza = [this](double quota) {  // the first section
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "livel", Voce));
        std::ranges::find(strada.Ora.Percorso, Elemento::Sezione, &ElementoPercorso::Tipo)->QProg = quota;
        ASSERT_TRUE(strada.Salva(Voce));
        AggiornaProgetto(Prova, Voce);
    };
    for (const auto& [altra, quota, scavo, riporto] :
         {std::tuple(dueAngoli, 118.0, -18322.8, 13711.1), {inizio, 118.3, -13112.5, 14175.2}}) {
        Porta(altra);
        alza(quota);
        EXPECT_NEAR(Computo().Scavo, scavo, 2);
        EXPECT_NEAR(Computo().Riporto, riporto, 2);
        alza(118);
        Porta(Vertici);
        EXPECT_NEAR(Computo().Scavo, primo.Scavo, 2);
        EXPECT_NEAR(Computo().Riporto, primo.Riporto, 2);
    }

    // Also when the next vertex of the line is such a corner: at once, or one after the other.
    {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "livel", Voce));
        strada.Ora.Percorso[size_t(Spigoli(strada.Ora.Percorso, 1)[4])].Liv = 1;
        ASSERT_TRUE(strada.Salva(Voce));
    }
    std::vector<double> quote;
    for (const bool insieme : {true, false}) {
        Poligonale altra = Vertici;
        altra[4].Est += 10;
        if (!insieme) Porta(altra);
        altra[5].Nord += 10;
        Porta(altra);
        quote.push_back(Livelletta(Route(), 1).Vertici().back().Quota);
        Porta(Vertici);
    }
    EXPECT_NEAR(quote[0], quote[1], 0.05);
}

// A road that its polygonal cuts into lots is the same road, whichever part has the new number.
TEST_F(AsseCheSiSposta, IsTheSameRoadWhereThePolygonalCutsIt) {
    const Percorso comEra = Route();
    const size_t curve = Raggi().size();
    for (const size_t lato : {0, 2, 3, 4})
        for (const bool dietro : {true, false}) {
            SCOPED_TRACE(lato * 10 + dietro);
            ASSERT_TRUE(CopiaFileLavoro({TRELVO_DATA "/Dati/", "ESEMPIO"}, Prova));
            const Punto confine = (Punto(Vertici[lato]) + Punto(Vertici[lato + 1])) * 0.5;
            if (lato == 3) Porta(InLotti({confine}, {1, 1}));  // it may have that corner already
            Porta(InLotti({confine}, dietro ? std::vector{1, 2} : std::vector{2, 1}));
            EXPECT_EQ(Raggi().size(), curve);
            EComEra(comEra);
            EXPECT_EQ(Proseguimenti(Route()).size(), 1);
        }
}

// However many lots there are, and also when they become one again.
TEST_F(AsseCheSiSposta, IsTheSameRoadInLotsAndJoinedAgain) {
    {
        StradaInModifica strada;  // the vertical curve at 420 m has unlike tangents
        ASSERT_TRUE(strada.Apri(Prova, "livel", Voce));
        for (ElementoPercorso& e : strada.Ora.Percorso)
            if (e.Altimetrico() && e.Progres < 420 && e.Progres + 2 * e.Tangente > 420)
                e.Tipo = Elemento::Parabola, e.Sottotipo = "D", e.Val1 = e.Tangente + 20;
        ASSERT_TRUE(strada.Salva(Voce));
        AggiornaProgetto(Prova, Voce);
    }
    const Lavoro intera{Prova.Cartella, "INTERA"};
    ASSERT_TRUE(CopiaFileLavoro(Prova, intera));
    const Percorso comEra = Route();
    const ScavoRiporto primo = Computo();
    const size_t curve = Raggi().size();
    const auto a = [&](double progressiva) { return Asse(comEra, 1).In(progressiva)->Punto; };
    const auto intatta = [&] {
        EComEra(comEra);
        EXPECT_NEAR(Computo().Scavo, primo.Scavo, 0.5);
        EXPECT_NEAR(Computo().Riporto, primo.Riporto, 0.5);
    };
    for (const auto& [confini, codici] :
         std::vector<std::pair<std::vector<Punto>, std::vector<int>>>{{{a(590), a(710)}, {1, 2, 3}},
                                                                      {{a(590), a(710)}, {1, 3, 2}},
                                                                      {{a(590), a(710)}, {3, 2, 1}},
                                                                      {{a(385)}, {1, 2}},
                                                                      {{a(420)}, {2, 1}}}) {
        SCOPED_TRACE(testing::PrintToString(codici));
        ASSERT_TRUE(CopiaFileLavoro(intera, Prova));
        Porta(InLotti(confini, codici));
        EXPECT_EQ(Proseguimenti(Route()).size(), confini.size());
        EComEra(comEra);

        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "profilo", Voce));
        for (size_t i = 1; i < codici.size(); ++i)
            ASSERT_TRUE(SommaTronchi(strada.Ora.Percorso, strada.Ora.Tronchi, codici[0], codici[i]));
        Voce.Messaggi.clear();
        ASSERT_TRUE(strada.Salva(Voce));
        EXPECT_TRUE(Voce.Messaggi.empty()) << Voce.Messaggi.front().toStdString();
        Porta(InLotti(confini, std::vector(codici.size(), codici[0])));
        EXPECT_EQ(Voce.Messaggi.size(), 2) << "it is there already";
        intatta();
        const Percorso unita = Route();
        const std::vector<Livelletta::Vertice> vertici = Livelletta(unita, codici[0]).Vertici();
        for (size_t i = 1; i < vertici.size(); ++i)
            EXPECT_GT(vertici[i].Progressiva, vertici[i - 1].Progressiva + 0.1) << "one is enough";

        // Also by the polygonal alone.
        ASSERT_TRUE(CopiaFileLavoro(intera, Prova));
        Porta(InLotti(confini, codici));
        Poligonale prima = Vertici;
        for (VerticePoligonale& v : prima) v.Tratto = codici[0];
        Porta(prima);
        EXPECT_TRUE(Proseguimenti(Route()).empty());
        intatta();
    }
    // With a corner between them that moves.
    ASSERT_TRUE(CopiaFileLavoro(intera, Prova));
    Poligonale mossa = Vertici;
    mossa[3].Nord += 10;
    Porta(mossa);
    const Percorso conAngoloMosso = Route();
    ASSERT_TRUE(CopiaFileLavoro(intera, Prova));
    const std::vector<Punto> sulMosso = {Punto(mossa[2]) * 0.4 + Punto(mossa[3]) * 0.6,
                                         Punto(mossa[3]) * 0.5 + Punto(mossa[4]) * 0.5};
    std::swap(Vertici, mossa);
    Porta(InLotti(sulMosso, {1, 2, 3}));
    EComEra(conAngoloMosso);
    std::swap(Vertici, mossa);
    Porta(Vertici);
    EXPECT_EQ(Raggi().size(), curve);
    EXPECT_NEAR(Computo().Scavo, primo.Scavo, 2);
    EXPECT_NEAR(Computo().Riporto, primo.Riporto, 2);

    // A third one between two.
    ASSERT_TRUE(CopiaFileLavoro(intera, Prova));
    Porta(InLotti({a(650)}, {1, 2}));
    Porta(InLotti({a(590), a(710)}, {1, 3, 2}));
    EComEra(comEra);
}

// Where a lot ends on a curve, on its tangent or on its corner, the road has that curve no more. All else is
// as without it.
TEST_F(AsseCheSiSposta, LosesOnlyTheCurveOnWhichALotEnds) {
    const Lavoro intera{Prova.Cartella, "INTERA"};
    ASSERT_TRUE(CopiaFileLavoro(Prova, intera));
    const Punto spigolo = Vertici[2], accanto = spigolo + (Punto(Vertici[3]) - spigolo) * 0.05;
    for (const Punto confine : {spigolo, accanto}) {
        ASSERT_TRUE(CopiaFileLavoro(intera, Prova));
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "curva", Voce));
        strada.Ora.Percorso =
            SenzaCurva(strada.Ora.Percorso, Spigoli(strada.Ora.Percorso, 1)[2]).value().Senza;
        ASSERT_TRUE(strada.Salva(Voce, {.Dette = PerditaCurve}));
        AggiornaProgetto(Prova, Voce);
        const Percorso senza = Route();
        const std::vector<double> raggi = Raggi();

        ASSERT_TRUE(CopiaFileLavoro(intera, Prova));
        Porta(InLotti({confine}, {1, 2}));
        EXPECT_TRUE(Voce.Messaggi[1].contains("vertice 3: il tronco finisce sulla sua curva"));
        EXPECT_EQ(Raggi(), raggi);
        EComEra(senza);
    }
}

TEST_F(AsseCheSiSposta, NamesTheSectionsOfAHairpinThatWaitInANewLot) {
    const std::vector<Spigolo> spigoli = {{1, {0, 0}}, {1, {400, 0}, Esterna}, {1, {0, 100}}};
    Costruisci(spigoli, 20);
    const std::vector<Spigolo> lotti = {
        {1, {0, 0}}, {1, {380, 0}}, {2, {380, 0}}, {2, {400, 0}}, {2, {0, 100}}};
    Porta(Lungo(lotti));
    EXPECT_GT(SezioniInAttesa(Route()).size(), 10);
    EXPECT_TRUE(Voce.Messaggi.at(2).contains("l'asse sotto le sezioni: Tratto2"))
        << Voce.Messaggi.at(2).toStdString();
}

// A side road touches the road end to end, too, where that is cut, or where it went no further.
TEST_F(AsseCheSiSposta, TakesNoSideRoadForAPartOfTheRoad) {
    const std::vector<Spigolo> strada = {{1, {0, 0}}, {1, {400, 0}, 100}, {1, {800, 300}}};
    for (const Punto laterale : {Punto{200, 137}, {376, 137}}) {
        Costruisci(strada, 20);
        const auto luoghi = Luoghi();
        Porta(Lungo(std::vector<Spigolo>{{1, {0, 0}},
                                         {1, {200, 0}},
                                         {2, {200, 0}},
                                         {2, laterale},
                                         {3, {200, 0}},
                                         {3, {400, 0}},
                                         {3, {800, 300}}}));
        for (const auto& [sezione, luogo] : Luoghi()) {
            const double era = luoghi.at(sezione).second;
            EXPECT_EQ(luogo.first, era < 200 ? 1 : 3) << sezione;
            EXPECT_NEAR(luogo.second, era < 200 ? era : era - 200, 0.002) << sezione;
        }
    }
    Costruisci({{1, {0, 0}}, {1, {400, 0}}, {2, {400, 0}}, {2, {475, 130}}}, 20);
    const auto luoghi = Luoghi();
    Porta(Lungo(std::vector<Spigolo>{{1, {0, 0}}, {1, {600, 0}}}));
    EXPECT_EQ(Luoghi(), luoghi);
}
