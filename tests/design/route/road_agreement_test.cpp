#include "design/route/road_agreement.h"

#include "design/route/axis_elevations.h"
#include "support/random_road.h"

namespace {

// What stands in several places is changed in one of them.
class AccordoACaso : public ConStradaACaso {
 protected:
    static ElementoPercorso& Testa(Strada& s, int sezione) {
        return *std::ranges::find(s.Percorso, sezione, &ElementoPercorso::CodSez);
    }
    static std::vector<RPSez*> SullAsse(Strada& s, int sezione, int strato) {
        std::vector<RPSez*> punti;
        for (RPSez& p : s.Punti)
            if (p.Sezione == sezione && p.Strato == strato && p.SullAsse()) punti.push_back(&p);
        return punti;
    }
    // The points of the profile where a section stands.
    static std::vector<ElementoPercorso*> Accanto(Strada& s, int sezione) {
        std::vector<ElementoPercorso*> punti;
        const ElementoPercorso& testa = Testa(s, sezione);
        for (ElementoPercorso& e : s.Percorso)
            if (e.Tipo == Elemento::Punto && e.Tratto == testa.Tratto &&
                std::abs(e.Progres - testa.Progres) < 0.0005)
                punti.push_back(&e);
        return punti;
    }
    void AggiungiPunti(int sezione, const std::vector<double>& quote) {
        ASSERT_TRUE(Cambia([&](Strada& s) {
            const ElementoPercorso testa = Testa(s, sezione);
            for (const double quota : quote)
                CreaPunto(s.Percorso, s.Tronchi, *TracciaTronco(s.Percorso, testa.Tratto).In(testa.Progres),
                          quota);
            return true;
        }));
    }
    // A section between two others, in the first stretch.
    int UnaSezione() {
        const Strada s = Letta();
        const auto quante = std::ranges::count_if(s.Percorso, [](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Sezione && e.Tratto == 1;
        });
        return 3 + Uno(size_t(quante) - 5);
    }
    // The elevations of the road by the rows of its route and by its points.
    static std::vector<std::optional<double>> Quote(const Strada& s) {
        std::vector<std::optional<double>> quote;
        for (const ElementoPercorso& e : s.Percorso)
            for (const auto& q : {e.VC.Quota, e.VI.Quota, e.VF.Quota, e.QProg}) quote.push_back(q);
        for (const RPSez& p : s.Punti) quote.push_back(p.Quota);
        return quote;
    }
};

}  // namespace

TEST_F(AccordoACaso, GroundIsTheSameWhereverItIsTyped) {
    const Lavoro inizio{Prova.Cartella, "INIZIO"};
    for (const unsigned seme : Semi(6)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Inventa(seme);
        const int sezione = UnaSezione();
        Strada prima = Letta();
        const double era = *Testa(prima, sezione).VC.Quota;
        AggiungiPunti(sezione, {era, era});
        ASSERT_TRUE(CopiaFileLavoro(Prova, inizio));
        prima = Letta();
        ASSERT_EQ(Accanto(prima, sezione).size(), 2);

        const double altra = std::round(era * 1000 + (seme % 2 ? 1 : 1500)) / 1000;
        std::vector<std::vector<std::optional<double>>> esiti;
        using Come = std::function<void(Strada&)>;
        for (const Come& scrivi : std::vector<Come>{
                 [&](Strada& s) { SullAsse(s, sezione, StratoTerreno)[0]->Quota = altra; },
                 [&](Strada& s) { Testa(s, sezione).VC.Quota = altra; },
                 [&](Strada& s) { Accanto(s, sezione)[0]->VC.Quota = altra; },
                 [&](Strada& s) { Accanto(s, sezione)[1]->VC.Quota = altra; },
                 // The section itself has the last word, and in it the point.
                 [&](Strada& s) { Testa(s, sezione).VC.Quota = altra, Accanto(s, sezione)[0]->VC.Quota = 7; },
                 [&](Strada& s) {
                     SullAsse(s, sezione, StratoTerreno)[0]->Quota = altra, Testa(s, sezione).VC.Quota = 7;
                 }}) {
            SCOPED_TRACE(esiti.size());
            ASSERT_TRUE(CopiaFileLavoro(inizio, Prova));
            ASSERT_TRUE(Cambia([&](Strada& s) { return scrivi(s), true; }));
            Strada dopo = Letta();
            EXPECT_EQ(SullAsse(dopo, sezione, StratoTerreno)[0]->Quota, altra);
            esiti.push_back(Quote(dopo));
            EXPECT_EQ(esiti.back(), esiti.front());
            // The ends of the pieces have the ground between the nearest places where it is known.
            const QuoteAsse quote(dopo.Percorso, 1);
            for (const ElementoPercorso& e : dopo.Percorso)
                if (e.Tipo == Elemento::Rettifilo && e.DelPiano()) {
                    EXPECT_NEAR(e.VI.Quota.value_or(0), *quote.Terreno(e.Progres), 0.001);
                }
            // Nothing else has changed.
            for (size_t i = 0; i < prima.Percorso.size(); ++i) {
                const ElementoPercorso &e = dopo.Percorso[i], &f = prima.Percorso[i];
                if (e.Puntuale() && std::abs(e.Progres - Testa(dopo, sezione).Progres) > 0.001) {
                    EXPECT_EQ(e.VC.Quota, f.VC.Quota) << e.Progres;
                }
            }
        }
        if (HasFailure()) return;
    }
}

// A wall in the ground has two elevations at one place, in the profile or in the section. They stay.
TEST_F(AccordoACaso, AWallKeepsBothItsElevations) {
    for (const unsigned seme : Semi(4)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Inventa(seme);
        const int sezione = UnaSezione(), conMuro = sezione + 1;
        AggiungiPunti(sezione, {90, 90.05});
        ASSERT_TRUE(Cambia([&](Strada& s) {
            for (const int strato : {StratoTerreno, StratoProgetto}) {
                RPSez sopra = *SullAsse(s, conMuro, strato)[0];
                *sopra.Quota += 2, sopra.Origin.clear();
                s.Punti.push_back(sopra);
            }
            return true;
        }));
        Strada prima = Letta();
        const auto terreno = SullAsse(prima, conMuro, StratoTerreno),
                   progetto = SullAsse(prima, conMuro, StratoProgetto);
        ASSERT_EQ(terreno.size(), 2);
        ASSERT_TRUE(Cambia([&](Strada& s) {
            Accanto(s, sezione)[0]->VC.Quota = 89;
            Testa(s, conMuro).VC.Quota = 95;
            for (ElementoPercorso& e : s.Percorso)
                if (e.Liv == 1) *e.QProg += 1;
            return true;
        }));
        ASSERT_TRUE(Cambia([&](Strada& s) {
            Testa(s, sezione).VC.Quota = 99;
            return true;
        }));
        Strada dopo = Letta();
        EXPECT_EQ(Accanto(dopo, sezione)[0]->VC.Quota, 89);
        EXPECT_EQ(Accanto(dopo, sezione)[1]->VC.Quota, Accanto(prima, sezione)[1]->VC.Quota);
        EXPECT_EQ(SullAsse(dopo, sezione, StratoTerreno)[0]->Quota, 99);
        for (const int quale : {0, 1}) {
            EXPECT_EQ(SullAsse(dopo, conMuro, StratoTerreno)[size_t(quale)]->Quota,
                      terreno[size_t(quale)]->Quota);
            EXPECT_EQ(SullAsse(dopo, conMuro, StratoProgetto)[size_t(quale)]->Quota,
                      progetto[size_t(quale)]->Quota);
        }
        EXPECT_EQ(Testa(dopo, conMuro).VC.Quota, 95);
        if (HasFailure()) return;
    }
}

// Sections without points on their axis get them with the grade line: the ground between the nearest measured
// points, unless the profile has its own there.
TEST_F(AccordoACaso, ANewGradeLineGivesPointsToSectionsWithoutThem) {
    const Lavoro inizio{Prova.Cartella, "INIZIO"};
    for (const unsigned seme : Semi(3)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Inventa(seme, 2);
        const int sezione = UnaSezione(), conPunto = sezione + 1;
        int altrove = 0;
        for (const ElementoPercorso& e : Letta().Percorso)
            if (e.Tipo == Elemento::Sezione && e.Tratto == 2 && e.Progres < 100) altrove = e.CodSez;
        ASSERT_TRUE(Cambia(
            [&](Strada& s) {
                std::erase_if(s.Percorso, [](const ElementoPercorso& e) { return e.Altimetrico(); });
                return Testa(s, sezione - 1).Liv = 1;
            },
            {.Dette = PerditaStrada}));
        ASSERT_TRUE(Cambia(
            [&](Strada& s) {
                std::erase_if(s.Punti, [&](const RPSez& p) {
                    return p.SullAsse() &&
                           (p.Sezione == sezione || p.Sezione == conPunto || p.Sezione == altrove);
                });
                for (const int senza : {sezione, conPunto, altrove}) Testa(s, senza).VC.Quota.reset();
                return true;
            },
            {.Dette = PerditaStrada}));
        AggiungiPunti(conPunto, {93});
        ASSERT_TRUE(CopiaFileLavoro(Prova, inizio));
        const auto quanti = [&](int quale) {
            Strada s = Letta();
            return SullAsse(s, quale, StratoTerreno).size() + SullAsse(s, quale, StratoProgetto).size();
        };
        ASSERT_TRUE(Cambia([&](Strada& s) { return Testa(s, sezione).Nota = "nota", true; }));
        EXPECT_EQ(quanti(sezione), 0);

        const auto vertice = [](Strada& s, int quale) -> ElementoPercorso& {
            return *std::ranges::find_if(s.Percorso, [&](const ElementoPercorso& e) {
                return e.Tratto == 1 && e.Puntuale() && e.Liv == 1 && quale-- == 0;
            });
        };
        using Come = std::function<void(Strada&)>;
        for (const Come& cambia :
             std::vector<Come>{[&](Strada& s) { *vertice(s, 0).QProg += 0.5; },
                               [&](Strada& s) {
                                   ElementoPercorso& e = Testa(s, sezione);
                                   e.Liv = 1, e.QProg = 100;
                               },
                               [&](Strada& s) {
                                   const int riga = int(&Testa(s, sezione - 1) - s.Percorso.data());
                                   const auto curva = CalcolaCurvaAltimetrica(s.Percorso, riga,
                                                                              CurvaAltimetrica::Parabola, 2);
                                   ASSERT_TRUE(curva) << curva.Motivo.toStdString();
                                   InserisciCurvaAltimetrica(s.Percorso, s.Tronchi, curva.Elemento);
                               }}) {
            ASSERT_TRUE(CopiaFileLavoro(inizio, Prova));
            ASSERT_TRUE(Cambia([&](Strada& s) { return cambia(s), true; }));
            Strada dopo = Letta();
            ASSERT_EQ(quanti(sezione), 2);
            EXPECT_EQ(quanti(altrove), 0) << "another stretch";
            double accanto = 0;
            for (const RPSez& p : dopo.Punti)
                if (p.Sezione == sezione && p.Strato == StratoTerreno &&
                    std::abs(std::abs(p.DAsse) - 4) < 0.01)
                    accanto += *p.Quota / 2;
            EXPECT_NEAR(*SullAsse(dopo, sezione, StratoTerreno)[0]->Quota, accanto, 0.001);
            EXPECT_EQ(Accanto(dopo, conPunto)[0]->VC.Quota, 93) << "what the profile has there stays";
            EXPECT_NEAR(*SullAsse(dopo, sezione, StratoProgetto)[0]->Quota,
                        *Livelletta(dopo.Percorso, 1).QuotaIn(Testa(dopo, sezione).Progres), 0.001);
        }
        if (HasFailure()) return;
    }
}
