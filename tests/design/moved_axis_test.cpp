#include <gtest/gtest.h>

#include <set>

#include "cad/entities/command_codes.h"
#include "design/curves/constructions.h"
#include "design/curves/polygonal_axis.h"
#include "design/route/axis.h"
#include "design/route/axis_elevations.h"
#include "design/route/new_sections.h"
#include "design/route/polygonal_edits.h"
#include "design/route/road.h"
#include "design/route/route_edits.h"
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
        ASSERT_TRUE(ScriviDatiGenerali(Prova, {.Nome = Prova.Nome}, Voce));
        Vertici = Letti<VerticePoligonale>(ArchivioPoligonale);
    }
    // The axis comes to these corners, and the design is built again.
    void Porta(const Poligonale& vertici) {
        Archivia(ArchivioPoligonale, vertici);
        Voce.Messaggi.clear();
        Voce.Risposte = {RispostaSi, RispostaSi};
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
    ScavoRiporto Computo() {
        const ListaSezioni sezioni = Sezioni();
        ScavoRiporto totale;
        for (const RVolume& v :
             CalcolaVolumi(sezioni,
                           CalcolaAree(sezioni, CaricaStrati(Prova), {{StratoTerreno, StratoProgetto}},
                                       LeggiOpzioni(Prova, Voce), true)[0],
                           FormulaVolumi::Classica))
            totale += v.Volume;
        return totale;
    }

    // Every section stands on the axis of its stretch and is square to it; its design is staked out so, too.
    void Squadrate() {
        const Percorso percorso = Route();
        const ListaStrati strati = CaricaStrati(Prova);
        const OpzioniSezioni opzioni = LeggiOpzioni(Prova, Voce);
        for (RSez& s : Sezioni()) {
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

    // A road of its own, with a circular curve at the corners that have a radius, and surveyed sections.
    struct Spigolo {
        int Tratto;
        Punto Dove;
        double Raggio = 0;
    };
    static Poligonale Lungo(const std::vector<Spigolo>& spigoli, Punto passo = {}) {
        Poligonale poligonale;
        for (const Spigolo& s : spigoli)
            poligonale.emplace_back(s.Tratto, QString::number(poligonale.size() + 1),
                                    Punto3(Punto{1650000, 4870000} + s.Dove + passo, 0));
        return poligonale;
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
            const auto riga = std::ranges::find_if(percorso, [&](const ElementoPercorso& e) {
                return e.Tipo == Elemento::Vertice && e.Tratto == spigoli[i].Tratto &&
                       Lunghezza(Punto(e.VC) - Punto(poligonale[i])) < 0.001;
            });
            const EsitoCurva curva =
                GenereDiCurva(Comandi::CurvaDatoIlRaggio)
                    .Costruisci(
                        {percorso, {}, riga->VC, int(riga - percorso.begin()), {}, {spigoli[i].Raggio}});
            ASSERT_TRUE(curva) << curva.Motivo.toStdString();
            percorso = curva.Dopo;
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

// What an older version of the program has built where a stretch ends in a curve is no change of the road.
TEST_F(AsseCheSiSposta, DoesNotCallAnOldDesignAtAJointOld) {
    Taglia(270);  // in the first curve
    ASSERT_FALSE(HasFatalFailure());

    const SegniProgetto segni = CalcolaSegni(Prova, *LeggiTabella(Prova.File(ArchivioPercorso)),
                                             *LeggiTabella(Prova.File(ArchivioSezioni)),
                                             *CaricaProgetto(Prova), Voce, RegoleSegno::TronchiSeparati);
    ASSERT_TRUE(Prova.Dati().Scrivi("PROGETTO", "Segni", ScriviSegni(segni)));
    Voce.Messaggi.clear();
    AggiornaProgetto(Prova, Voce);
    EXPECT_TRUE(Voce.Messaggi.empty()) << Voce.Messaggi[0].toStdString();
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
