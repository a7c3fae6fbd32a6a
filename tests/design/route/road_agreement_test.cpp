#include "design/route/road_agreement.h"

#include "design/route/axis_elevations.h"
#include "design/route/joined_stretches.h"
#include "design/route/route_edits.h"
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
    void AggiungiPunti(int sezione, const std::vector<std::optional<double>>& quote) {
        ASSERT_TRUE(Cambia([&](Strada& s) {
            const ElementoPercorso testa = Testa(s, sezione);
            for (const std::optional<double> quota : quote)
                CreaPunto(s.Percorso, s.Tronchi, *TracciaTronco(s.Percorso, testa.Tratto).In(testa.Progres),
                          quota);
            return true;
        }));
    }
    // A section between two others, in the first stretch.
    int UnaSezione() {  // no vertex of the grade line
        Strada s = Letta();
        const auto quante = std::ranges::count_if(s.Percorso, [](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Sezione && e.Tratto == 1;
        });
        int quale = 3 + Uno(size_t(quante) - 5);
        while (Testa(s, quale).Liv == 1) --quale;
        return quale;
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
    for (const unsigned seme : Semi(4)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Inventa(seme);
        const int sezione = UnaSezione();
        Strada prima = Letta();
        const double era = *Testa(prima, sezione).VC.Quota;
        AggiungiPunti(sezione, {era + 1, era + 1.008});  // no wall: the section has the last word
        ASSERT_TRUE(Cambia(
            [&](Strada& s) {
                Accanto(s, sezione)[1]->Gener = DaProiezione;
                s.Punti.push_back(*SullAsse(s, sezione, StratoTerreno)[0]);
                s.Punti.back().Quota.reset();  // says nothing
                return true;
            },
            {.Dette = PerditaStrada}));
        ASSERT_TRUE(CopiaFileLavoro(Prova, inizio));
        prima = Letta();
        ASSERT_EQ(Accanto(prima, sezione).size(), 2);
        for (const ElementoPercorso* punto : Accanto(prima, sezione)) EXPECT_EQ(punto->VC.Quota, era);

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
            for (const ElementoPercorso& e : dopo.Percorso) {
                if (!e.DelPiano()) continue;
                EXPECT_FALSE(e.VC.Quota);
                const bool transizione = e.Tipo == Elemento::Clotoide;
                for (const auto& [capo, dove] : {std::pair(e.VI, 0.0), {e.VF, LunghezzaElemento(e)}})
                    EXPECT_NEAR(capo.Quota.value_or(0), transizione ? 0 : *quote.Terreno(e.Progres + dove),
                                0.0011);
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
        const int sezione = UnaSezione(), conMuro = sezione + 1, conGradino = sezione + 2;
        AggiungiPunti(sezione, {90, 90.012});
        ASSERT_TRUE(Cambia([&](Strada& s) {
            for (const int strato : {StratoTerreno, StratoProgetto}) {
                RPSez sopra = *SullAsse(s, conMuro, strato)[0];
                *sopra.Quota += 2, sopra.Origin.clear();
                s.Punti.push_back(sopra);
            }
            s.Punti.push_back(*SullAsse(s, conGradino, StratoProgetto)[0]);  // built, as the road is
            *s.Punti.back().Quota += 0.15;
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
        Strada dopo = Letta();
        EXPECT_EQ(Testa(dopo, sezione).VC.Quota, Testa(prima, sezione).VC.Quota);
        ASSERT_TRUE(Cambia([&](Strada& s) {
            Testa(s, sezione).VC.Quota = 99;
            return true;
        }));
        dopo = Letta();
        EXPECT_EQ(Accanto(dopo, sezione)[0]->VC.Quota, 89);
        EXPECT_EQ(Accanto(dopo, sezione)[1]->VC.Quota, Accanto(prima, sezione)[1]->VC.Quota);
        EXPECT_EQ(SullAsse(dopo, sezione, StratoTerreno)[0]->Quota, 99);
        for (const int quale : {0, 1}) {
            EXPECT_EQ(SullAsse(dopo, conMuro, StratoTerreno)[size_t(quale)]->Quota,
                      terreno[size_t(quale)]->Quota);
            EXPECT_EQ(SullAsse(dopo, conMuro, StratoProgetto)[size_t(quale)]->Quota,
                      progetto[size_t(quale)]->Quota);
            EXPECT_NEAR(*SullAsse(dopo, conGradino, StratoProgetto)[size_t(quale)]->Quota,
                        *SullAsse(prima, conGradino, StratoProgetto)[size_t(quale)]->Quota + 1, 0.0011);
        }
        EXPECT_EQ(Testa(dopo, conMuro).VC.Quota, 95);
        if (HasFailure()) return;
    }
}

// Sections without points on their axis get them with the grade line: the ground between the nearest measured
// points, unless the profile has its own there.
TEST_F(AccordoACaso, ANewGradeLineGivesPointsToSectionsWithoutThem) {
    const Lavoro inizio{Prova.Cartella, "INIZIO"};
    for (const unsigned seme : Semi(2)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Inventa(seme, 2);
        const int sezione = UnaSezione(), conPunto = sezione + 1, conTesta = sezione + 2;
        int altrove = 0;
        for (const ElementoPercorso& e : Letta().Percorso)
            if (e.Tipo == Elemento::Sezione && e.Tratto == 2 && e.Progres < 100) altrove = e.CodSez;
        ASSERT_TRUE(Cambia(
            [&](Strada& s) {
                std::erase_if(s.Percorso, [](const ElementoPercorso& e) { return e.Altimetrico(); });
                Testa(s, conTesta).Liv = 0;
                return Testa(s, sezione - 1).Liv = 1;
            },
            {.Dette = PerditaStrada}));
        ASSERT_TRUE(Cambia([&](Strada& s) {
            const int riga = int(&Testa(s, sezione - 1) - s.Percorso.data());
            const auto curva = CalcolaCurvaAltimetrica(s.Percorso, riga, CurvaAltimetrica::Parabola, 2);
            InserisciCurvaAltimetrica(s.Percorso, s.Tronchi, curva.Elemento);
            return bool(curva);
        }));
        ASSERT_TRUE(Cambia(
            [&](Strada& s) {
                std::erase_if(s.Punti, [&](const RPSez& p) {
                    return p.SullAsse() &&
                           ((p.Sezione >= sezione && p.Sezione <= conTesta) || p.Sezione == altrove);
                });
                for (const int senza : {sezione, conPunto, conTesta, altrove})
                    Testa(s, senza).VC.Quota.reset();
                return true;
            },
            {.Dette = PerditaStrada}));
        AggiungiPunti(conPunto, {93});
        AggiungiPunti(sezione, {{}});
        // An older program knew no points on the axis. A corner has its own elevation.
        Percorso percorso = Letta().Percorso;
        ElementoPercorso& testa = *std::ranges::find(percorso, conTesta, &ElementoPercorso::CodSez);
        testa.VC.Quota = 77;
        ElementoPercorso angolo = testa;
        angolo.Tipo = Elemento::Vertice, angolo.Sottotipo = "R", angolo.CodSez = 0;
        percorso.push_back(angolo), OrdinaProfilo(percorso);
        Archivia(ArchivioPercorso, percorso);
        ASSERT_TRUE(CopiaFileLavoro(Prova, inizio));
        const auto quanti = [&](int quale) {
            Strada s = Letta();
            return SullAsse(s, quale, StratoTerreno).size() + SullAsse(s, quale, StratoProgetto).size();
        };
        // A section that is a vertex has the radius of the road's curve there.
        ASSERT_TRUE(Cambia([&](Strada& s) {
            return Testa(s, sezione).Nota = "nota", Testa(s, sezione - 1).Raggio += 100, true;
        }));
        EXPECT_EQ(quanti(sezione), 0);

        Poligonale mossa = Letti<VerticePoligonale>(ArchivioPoligonale);
        mossa[0].Est += (mossa[0].Est - mossa[1].Est) * 0.05,
            mossa[0].Nord += (mossa[0].Nord - mossa[1].Nord) * 0.05;
        Importa(mossa);
        EXPECT_EQ(quanti(sezione), 0) << "the line only follows another start of the axis";
        ASSERT_TRUE(CopiaFileLavoro(inizio, Prova));
        ASSERT_TRUE(Cambia([&](Strada& s) { return Testa(s, sezione).VC.Quota = 94, true; }));
        Strada conTerreno = Letta();
        ASSERT_EQ(SullAsse(conTerreno, sezione, StratoTerreno).size(), 1) << "typed in the profile";
        EXPECT_EQ(SullAsse(conTerreno, sezione, StratoTerreno)[0]->Quota, 94);

        const auto vertice = [](Strada& s, int quale) -> ElementoPercorso& {
            return *std::ranges::find_if(s.Percorso, [&](const ElementoPercorso& e) {
                return e.Tratto == 1 && e.Puntuale() && e.Liv == 1 && quale-- == 0;
            });
        };
        using Come = std::function<void(Strada&)>;
        for (const Come& cambia : std::vector<Come>{
                 [&](Strada& s) { *vertice(s, 0).QProg += 0.5; },
                 [&](Strada& s) {
                     ElementoPercorso& e = Testa(s, sezione);
                     e.Liv = 1, e.QProg = 100;
                 },
                 [&](Strada& s) { std::ranges::find(s.Percorso, 'A', &ElementoPercorso::Altim)->Val1 = 1; },
                 [&](Strada& s) {
                     ElementoPercorso& curva = *std::ranges::find(s.Percorso, 'A', &ElementoPercorso::Altim);
                     curva.Progres -= 1, curva.Tangente += 1;
                 },
                 [&](Strada& s) {
                     std::ranges::find(s.Percorso, 'A', &ElementoPercorso::Altim)->Tangente += 1;
                 },
                 [&](Strada& s) {
                     std::ranges::find(s.Percorso, 'A', &ElementoPercorso::Altim)->Raggio += 100;
                 },
                 [&](Strada& s) {
                     std::erase_if(s.Percorso, [](const ElementoPercorso& e) { return e.Altimetrico(); });
                 }}) {
            ASSERT_TRUE(CopiaFileLavoro(inizio, Prova));
            ASSERT_TRUE(Cambia([&](Strada& s) { return cambia(s), true; }, {.Dette = PerditaStrada}));
            Strada dopo = Letta();
            EXPECT_EQ(quanti(altrove), 0) << "another stretch";
            for (const int sua : {sezione, conTesta}) {
                ASSERT_EQ(quanti(sua), 2);
                double accanto = 0;
                for (const RPSez& p : dopo.Punti)
                    if (p.Sezione == sua && p.Strato == StratoTerreno &&
                        std::abs(std::abs(p.DAsse) - 4) < 0.01)
                        accanto += *p.Quota / 2;
                EXPECT_NEAR(*SullAsse(dopo, sua, StratoTerreno)[0]->Quota, accanto, 0.001);
            }
            EXPECT_EQ(Accanto(dopo, conPunto)[0]->VC.Quota, 93) << "what the profile has there stays";
            for (const int sua : {sezione, sezione - 1})
                EXPECT_NEAR(*SullAsse(dopo, sua, StratoProgetto)[0]->Quota,
                            *Livelletta(dopo.Percorso, 1).QuotaIn(Testa(dopo, sua).Progres), 0.0011);
        }
        if (HasFailure()) return;
    }
}

// Also what other programs have stored beside the axis, or with more decimals.
TEST_F(AccordoACaso, NothingMovesThatNobodyHasTouched) {
    Inventa(Semi(1).front());
    Percorso percorso = Letta().Percorso;
    for (ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Sezione && e.CodSez > 2) {
            e.VC.Est += e.CodSez == 3 ? 5 : 0.004, e.Progres += 0.003;
            *e.VC.Quota += 0.0003;
        }
    Archivia(ArchivioPercorso, percorso);
    const Strada prima = Letta();
    ASSERT_TRUE(Cambia([&](Strada& s) { return Testa(s, 5).Nota = "nota", true; }));
    const Strada dopo = Letta();
    ASSERT_EQ(dopo.Percorso.size(), prima.Percorso.size());
    for (size_t i = 0; i < prima.Percorso.size(); ++i) {
        const ElementoPercorso &e = dopo.Percorso[i], &era = prima.Percorso[i];
        if (!e.Puntuale()) continue;
        EXPECT_EQ(std::tuple(e.VC.Est, e.VC.Nord, e.VC.Quota, e.Progres),
                  std::tuple(era.VC.Est, era.VC.Nord, era.VC.Quota, era.Progres))
            << i;
    }
    // Nor while another one comes to the axis. One that stood beside it stays where it was typed.
    ASSERT_TRUE(Cambia([&](Strada& s) { return Testa(s, 2).VC.Est += 0.3, Testa(s, 3).VC.Est += 1, true; }));
    Strada accanto = Letta();
    for (const ElementoPercorso& e : prima.Percorso)
        if (e.Tipo == Elemento::Sezione && e.CodSez != 2) {
            EXPECT_NEAR(Testa(accanto, e.CodSez).VC.Est, e.VC.Est + (e.CodSez == 3), 1e-6) << e.CodSez;
        }
}

// A section that is typed beside the axis comes back to it with its ends, unless they were typed, too.
TEST_F(AccordoACaso, ASectionComesBackToTheAxisAsAWhole) {
    for (const unsigned seme : Semi(4)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Inventa(seme);
        const int intera = UnaSezione(), conCapo = intera + 1, senzaCapi = intera - 1, lungo = intera + 3;
        ASSERT_TRUE(Cambia([&](Strada& s) {
            for (const auto capo : {&ElementoPercorso::VI, &ElementoPercorso::VF})
                (Testa(s, senzaCapi).*capo).Est = (Testa(s, senzaCapi).*capo).Nord = 0;
            return true;
        }));
        Strada prima = Letta();
        ASSERT_TRUE(Cambia([&](Strada& s) {
            for (const int sezione : {intera, conCapo, senzaCapi})
                Testa(s, sezione).VC.Est += 0.7, Testa(s, sezione).VC.Nord += 0.4;
            Testa(s, conCapo).VF.Est += 5;
            Sposta(Testa(s, lungo).VC, Asse(s.Percorso, 1).In(Testa(s, lungo).Progres - 2)->Punto);
            return true;
        }));
        Strada dopo = Letta();
        const Asse asse(dopo.Percorso, 1);
        for (const int sezione : {intera, conCapo, senzaCapi, lungo}) {
            const ElementoPercorso &e = Testa(dopo, sezione), &era = Testa(prima, sezione);
            EXPECT_LT(Distanza2D(asse.In(e.Progres)->Punto, e.VC), 0.002) << sezione;
            EXPECT_NEAR(Distanza2D(e.VC, era.VC), sezione == lungo ? 2 : 0, sezione == lungo ? 0.02 : 0.9);
            const Punto passo = Punto(e.VC) - Punto(era.VC), capo = Punto(e.VF) - Punto(era.VF);
            EXPECT_LT(Distanza2D(capo, sezione == conCapo     ? Punto{5, 0}
                                       : sezione == senzaCapi ? Punto{}
                                                              : passo),
                      0.001)
                << sezione;
        }
        // Its place says otherwise.
        ASSERT_TRUE(Cambia([&](Strada& s) { return Testa(s, intera + 2).Progres += 0.5, true; }));
        dopo = Letta();
        EXPECT_NEAR(Testa(dopo, intera + 2).Progres, Testa(prima, intera + 2).Progres, 0.0011);
        if (HasFailure()) return;
    }
}

TEST_F(AccordoACaso, TheDesignOnTheAxisIsThatOfTheGradeLineElseWhatWasTyped) {
    const Lavoro inizio{Prova.Cartella, "INIZIO"};
    Inventa(Semi(1).front());
    const int sezione = UnaSezione();
    ASSERT_TRUE(
        Cambia([&](Strada& s) { return SullAsse(s, sezione, StratoProgetto)[0]->Origin.clear(), true; }));
    ASSERT_TRUE(CopiaFileLavoro(Prova, inizio));
    Strada prima = Letta();
    const double linea = *SullAsse(prima, sezione, StratoProgetto)[0]->Quota;
    const auto senzaLinea = [](Strada& s) {
        std::erase_if(s.Percorso, [](const ElementoPercorso& e) { return e.Altimetrico(); });
        for (ElementoPercorso& e : s.Percorso) e.Liv = 0;
    };
    const auto punto = [&](Strada& s) -> RPSez& { return *SullAsse(s, sezione, StratoProgetto)[0]; };
    using Come = std::function<void(Strada&)>;
    const struct {
        const char* Nome;
        Come Prima, Cambia;
        double Punto;
        std::optional<double> Testa;
        QString Autore;
    } casi[] = {
        {"one that has lost its elevation",
         {},
         [&](Strada& s) { punto(s).Quota.reset(); },
         linea,
         linea,
         DellaLivelletta},
        {"typed as high as the line", {}, [&](Strada& s) { *punto(s).Quota += 0.0004; }, linea, linea, ""},
        {"the line goes", {}, senzaLinea, linea, linea, ""},
        {"the line goes with its elevations",
         {},
         [&](Strada& s) {
             senzaLinea(s);
             for (ElementoPercorso& e : s.Percorso) e.QProg.reset();
         },
         linea,
         {},
         ""},
        {"typed back to the line", [&](Strada& s) { punto(s).Quota = 50; },
         [&](Strada& s) { punto(s).Quota = linea; }, linea, linea, ""},
        {"typed, and the line goes on as it was", [&](Strada& s) { punto(s).Quota = 50; },
         [&](Strada& s) { Testa(s, sezione + 1).Liv = 1; }, 50, linea, ""},
        {"typed, and nobody changes the line", [&](Strada& s) { punto(s).Quota = 50; },
         [&](Strada& s) { Testa(s, sezione + 1).Nota = "nota"; }, 50, linea, ""},
        {"typed in both places", [&](Strada& s) { senzaLinea(s), punto(s).Origin = DellaLivelletta; },
         [&](Strada& s) { Testa(s, sezione).QProg = 80, punto(s).Quota = 81; }, 80, 80, DellaLivelletta},
        {"a vertex without an elevation",
         [&](Strada& s) { senzaLinea(s), Testa(s, sezione).Liv = 1, Testa(s, sezione).QProg.reset(); },
         [&](Strada& s) { punto(s).Quota = 81; },
         81,
         {},
         ""},
        {"typed in the profile", [&](Strada& s) { senzaLinea(s), punto(s).Origin = DellaLivelletta; },
         [&](Strada& s) { Testa(s, sezione).QProg = 80; }, 80, 80, DellaLivelletta},
        {"typed in the section", senzaLinea, [&](Strada& s) { punto(s).Quota = 81; }, 81, 81, ""},
        {"typed in the section, and deleted in the profile", senzaLinea,
         [&](Strada& s) { punto(s).Quota = 81, Testa(s, sezione).QProg.reset(); }, 81, 81, ""}};
    for (const auto& caso : casi) {
        SCOPED_TRACE(caso.Nome);
        ASSERT_TRUE(CopiaFileLavoro(inizio, Prova));
        if (caso.Prima) {
            ASSERT_TRUE(Cambia([&](Strada& s) { return caso.Prima(s), true; }, {.Dette = PerditaStrada}));
        }
        Voce.Messaggi.clear();
        ASSERT_TRUE(Cambia([&](Strada& s) { return caso.Cambia(s), true; }, {.Dette = PerditaLivellette}));
        EXPECT_TRUE(Voce.Messaggi.empty()) << Voce.Messaggi[0].toStdString();
        Strada dopo = Letta();
        EXPECT_NEAR(punto(dopo).Quota.value_or(0), caso.Punto, 0.0011);
        EXPECT_NEAR(Testa(dopo, sezione).QProg.value_or(0), caso.Testa.value_or(0), 0.0011);
        EXPECT_EQ(punto(dopo).Origin, caso.Autore);
    }
    // An older program has left it behind.
    ASSERT_TRUE(CopiaFileLavoro(inizio, Prova));
    Strada vecchia = Letta();
    Testa(vecchia, sezione).QProg = punto(vecchia).Quota = 50, punto(vecchia).Origin = DellaLivelletta;
    Testa(vecchia, sezione).VC.Quota = 50;
    Archivia(ArchivioPercorso, vecchia.Percorso), Archivia(ArchivioSezioni, vecchia.Punti);
    ASSERT_TRUE(Cambia([&](Strada& s) { return Testa(s, sezione + 1).Nota = "nota", true; }));
    vecchia = Letta();
    EXPECT_EQ(punto(vecchia).Quota, linea);
    EXPECT_EQ(Testa(vecchia, sezione).VC.Quota, Testa(prima, sezione).VC.Quota);

    // What rises together with the line isn't raised again.
    ASSERT_TRUE(CopiaFileLavoro(inizio, Prova));
    ASSERT_TRUE(Cambia([](Strada& s) {
        for (ElementoPercorso& e : s.Percorso)
            if (e.Liv == 1) *e.QProg += 1;
        for (RPSez& p : s.Punti)
            if (p.Strato == StratoProgetto && p.Quota) *p.Quota += 1;
        return true;
    }));
    const Strada alzata = Letta();
    for (size_t i = 0; i < prima.Punti.size(); ++i)
        if (const RPSez& era = prima.Punti[i]; era.Strato == StratoProgetto && era.Quota) {
            EXPECT_NEAR(*alzata.Punti[i].Quota, *era.Quota + 1, 0.0011) << era.Sezione;
        }
}

TEST_F(AccordoACaso, ANewSectionHasTheGroundOfItsPointElseOfTheProfile) {
    Inventa(Semi(1).front());
    std::vector<int> nuove;
    ASSERT_TRUE(Cambia([&](Strada& s) {
        const TracciaTronco traccia(s.Percorso, 1);
        for (const std::optional<double> quota : {std::optional(91.0), {}}) {
            const int codice =
                CreaSezione(s.Percorso, s.Punti, s.Tronchi, *traccia.In(33.3 + 5 * nuove.size()), 20, {}, {});
            Testa(s, codice).VC.Quota = 90;
            SullAsse(s, codice, StratoTerreno)[0]->Quota = quota;
            nuove.push_back(codice);
            std::erase_if(s.Punti,
                          [=](const RPSez& p) { return p.Sezione == codice && p.Strato == StratoProgetto; });
        }
        return true;
    }));
    Strada dopo = Letta();
    for (const auto& [codice, quota] : {std::pair(nuove[0], 91), {nuove[1], 90}}) {
        EXPECT_EQ(Testa(dopo, codice).VC.Quota, quota);
        EXPECT_EQ(SullAsse(dopo, codice, StratoTerreno)[0]->Quota, quota);
        EXPECT_TRUE(SullAsse(dopo, codice, StratoProgetto).empty()) << "nobody has designed it";
    }
}

// The corner of a curve lies beside the axis, and has the ground there.
TEST_F(AccordoACaso, ACornerBesideTheAxisKeepsItsOwnGround) {
    for (const unsigned seme : Semi(4)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Inventa(seme);
        const auto angolo = [](Strada& s) {
            const Asse asse(s.Percorso, 1);
            return std::ranges::find_if(s.Percorso,
                                        [&](const ElementoPercorso& e) { return TerrenoFuoriAsse(e, asse); });
        };
        int sezione = 0;
        Strada prima = Letta();
        if (angolo(prima) == prima.Percorso.end()) continue;
        const double terreno = *angolo(prima)->VC.Quota;
        ASSERT_TRUE(Cambia([&](Strada& s) {
            const double qui = angolo(s)->Progres;
            sezione = CreaSezione(s.Percorso, s.Punti, s.Tronchi, *TracciaTronco(s.Percorso, 1).In(qui), 20,
                                  {}, {});
            return SullAsse(s, sezione, StratoTerreno)[0]->Quota = 95, true;
        }));
        ASSERT_TRUE(
            Cambia([&](Strada& s) { return SullAsse(s, sezione, StratoTerreno)[0]->Quota = 96, true; }));
        Strada dopo = Letta();
        EXPECT_EQ(angolo(dopo)->VC.Quota, terreno);
        ASSERT_TRUE(Cambia([&](Strada& s) { return angolo(s)->VC.Quota = 97, true; }));
        dopo = Letta();
        EXPECT_EQ(SullAsse(dopo, sezione, StratoTerreno)[0]->Quota, 96);
        if (HasFailure()) return;
    }
}

TEST_F(AccordoACaso, WhatIsOfAStretchGoesWithIt) {
    Inventa(Semi(1).front(), 2);
    const auto righe = [](const auto& record, int tratto) {
        return std::ranges::count_if(record, [=](const auto& r) { return r.Tratto == tratto; });
    };
    const Strada prima = Letta();
    ASSERT_TRUE(Cambia([](Strada& s) { return SommaTronchi(s.Percorso, s.Tronchi, 1, 2); },
                       {.Dette = PerditaStrada}));
    EXPECT_EQ(righe(Letta().Punti, 1), prima.Punti.size());
    Inventa(Semi(1).front(), 2);
    ASSERT_TRUE(Cambia([](Strada& s) { return s.Tronchi.pop_back(), true; }, {.Dette = PerditaStrada}));
    const Strada dopo = Letta();
    EXPECT_EQ(righe(dopo.Percorso, 2), 0);
    EXPECT_EQ(righe(dopo.Punti, 2), 0);
    EXPECT_EQ(righe(dopo.Punti, 1), righe(prima.Punti, 1));
}

// What was projected may be projected again, but not what somebody has typed.
TEST_F(AccordoACaso, GroundThatIsFilledInAlongTheProfileWasNotTyped) {
    Inventa(Semi(1).front());
    const int sezione = UnaSezione();
    ASSERT_TRUE(Cambia(
        [&](Strada& s) {
            RPSez& punto = *SullAsse(s, sezione, StratoTerreno)[0];
            punto.Quota.reset(), punto.Origin = TerrenoProiettato, Testa(s, sezione).VC.Quota.reset();
            return true;
        },
        {.Dette = PerditaStrada}));
    const Lavoro inizio{Prova.Cartella, "INIZIO"};
    ASSERT_TRUE(CopiaFileLavoro(Prova, inizio));
    Strada prima = Letta();
    const double fra = *QuoteAsse(prima.Percorso, 1).Terreno(Testa(prima, sezione).Progres),
                 fraISuoi = *FraIMisurati(prima.Punti).at(sezione);
    ASSERT_GT(std::abs(fra - fraISuoi), 0.001);
    for (const auto& [quota, autore] :
         {std::pair(fra, TerrenoProiettato), {fraISuoi, TerrenoProiettato}, {fra + 1, ""}}) {
        ASSERT_TRUE(CopiaFileLavoro(inizio, Prova));
        ASSERT_TRUE(Cambia([&](Strada& s) { return Testa(s, sezione).VC.Quota = quota, true; }));
        Strada dopo = Letta();
        EXPECT_NEAR(SullAsse(dopo, sezione, StratoTerreno)[0]->Quota.value_or(0), quota, 0.001);
        EXPECT_EQ(SullAsse(dopo, sezione, StratoTerreno)[0]->Origin, autore);
    }
    // A head that learns what its point knows says nothing new.
    ASSERT_TRUE(CopiaFileLavoro(inizio, Prova));
    SullAsse(prima, sezione, StratoTerreno)[0]->Quota = fra + 1;
    Archivia(ArchivioSezioni, prima.Punti);
    ASSERT_TRUE(Cambia([&](Strada& s) { return Testa(s, sezione).VC.Quota = fra + 1, true; }));
    prima = Letta();
    EXPECT_EQ(SullAsse(prima, sezione, StratoTerreno)[0]->Origin, TerrenoProiettato);
}

// Where it was measured on one side only nobody knows it but who has typed it.
TEST_F(AccordoACaso, GroundThatIsFilledInFarFromTheSurveyMakesNoPoint) {
    const Lavoro inizio{Prova.Cartella, "INIZIO"};
    for (const unsigned seme : Semi(4)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Inventa(seme);
        const int lontana = UnaSezione(), conPunto = lontana + 2;
        ASSERT_TRUE(Cambia(
            [&](Strada& s) {
                std::erase_if(s.Punti, [&](const RPSez& p) {
                    return p.Strato == StratoTerreno &&
                           ((p.Sezione == lontana && p.DAsse >= 0) || (p.Sezione == conPunto && p.DAsse > 0));
                });
                return Testa(s, lontana).VC.Quota.reset(), true;
            },
            {.Dette = PerditaStrada}));
        ASSERT_TRUE(CopiaFileLavoro(Prova, inizio));
        Percorso senza = Letta().Percorso;
        std::ranges::find(senza, conPunto, &ElementoPercorso::CodSez)->VC.Quota.reset();
        const QuoteAsse quote(senza, 1);
        for (const bool scritta : {false, true}) {
            ASSERT_TRUE(CopiaFileLavoro(inizio, Prova));
            // Rounded, as its neighbours are.
            const auto quota = [&](const ElementoPercorso& e) {
                return std::round((*quote.Terreno(e.Progres) + 0.0009) * 1000) / 1000 + 0.002 * scritta;
            };
            ASSERT_TRUE(Cambia([&](Strada& s) {
                for (const int sezione : {lontana, conPunto}) {
                    ElementoPercorso& e = Testa(s, sezione);
                    e.VC.Quota = quota(e);
                }
                return true;
            }));
            Strada dopo = Letta();
            EXPECT_EQ(SullAsse(dopo, lontana, StratoTerreno).size(), scritta);
            EXPECT_NEAR(*SullAsse(dopo, conPunto, StratoTerreno)[0]->Quota, quota(Testa(dopo, conPunto)),
                        1e-6);
        }
        if (HasFailure()) return;
    }
}

// Beyond the first and the last place where it is known nobody knows the ground of the axis.
TEST_F(AccordoACaso, TheEndsOfTheAxisKeepTheirGroundWhereItIsNotKnown) {
    Inventa(Semi(1).front());
    const auto capi = [](const Strada& s) {
        const Asse asse(s.Percorso, 1);
        return std::pair(s.Percorso[size_t(asse.Pezzi().front().Riga)].VI.Quota,
                         s.Percorso[size_t(asse.Pezzi().back().Riga)].VF.Quota);
    };
    const auto prima = capi(Letta());
    ASSERT_TRUE(prima.first && prima.second);
    ASSERT_TRUE(Cambia(
        [&](Strada& s) {
            const int ultima = int(TesteDi(s.Percorso).size());
            std::erase_if(s.Percorso, [](const ElementoPercorso& e) { return e.Altimetrico(); });
            for (ElementoPercorso& e : s.Percorso) {
                e.Liv = 0;  // and so its corners say nothing of the profile
                if (e.Tipo == Elemento::Vertice) e.VC.Quota = 160;
                if (e.CodSez == 1 || e.CodSez == ultima) e.VC.Quota.reset();
                if (e.CodSez == 2 || e.CodSez == ultima - 1) e.VC.Quota = 150;
            }
            std::erase_if(s.Punti, [=](const RPSez& p) { return p.Sezione == 1 || p.Sezione == ultima; });
            return true;
        },
        {.Dette = PerditaStrada}));
    EXPECT_EQ(capi(Letta()), prima);
}
