#include "design/templates/design_section.h"

#include <gtest/gtest.h>

#include "design/sections/areas.h"
#include "design/sections/section_points.h"
#include "design/templates/design_project.h"

namespace {

const ListaStrati Strati = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}};

PezzoSezione Pezzo(const char* categoria, const QString& righe) {
    return {categoria, "prova", PuntiElemento({categoria, "prova", "", {{2, LeggiRighe(righe)}}}, Strati)};
}

const PezzoSezione Piattaforma = Pezzo("P", "-5§-0.125§§§§0§0§§§§5§-0.125§§§§"),
                   Riporto = Pezzo("A1", "0§0§§§§1.5§-1§§§***§"),
                   Banchina = Pezzo("A2", "0§0§§§§1§-0.04§§§§");

RSez Sezione(double terrenoSinistra, double terrenoDestra) {
    RSez sezione;
    for (const double distanza : {-50.0, 50.0}) {
        RPSez p;
        p.Strato = 1, p.DAsse = distanza, p.Quota = distanza < 0 ? terrenoSinistra : terrenoDestra;
        sezione.Punti.push_back(p);
    }
    return sezione;
}

// What the road takes and fills, after its slopes have been carried on to the ground.
ScavoRiporto Terra(RSez sezione, const PezziSezione& pezzi, double quota) {
    const PuntiSezione progetto = CostruisciSezioneProgetto(pezzi, quota, Strati, &sezione.Testa).Punti;
    sezione.Punti.insert(sezione.Punti.end(), progetto.begin(), progetto.end());
    return CalcolaAree({sezione}, Strati, {{1, 2}}, {}, true)[0][0].Totale;
}
double Riempito(const RSez& sezione, const PezziSezione& pezzi, double quota) {
    return Terra(sezione, pezzi, quota).Riporto;
}

TEST(DesignSection, FillsWhatAComputationByHandSays) {
    // 10 m wide, its edges 0.125 m below the axis; verges of 1 m that fall 0.04 m; slopes of 3 to 2.
    const double ciglio = 2 - 0.125 - 0.04;
    const double aMano = 10 * (2 - 0.125 / 2) + 2 * (2 - 0.125 - 0.02) + 1.5 * ciglio * ciglio;
    EXPECT_NEAR(Riempito(Sezione(100, 100), {Piattaforma, {Banchina, Riporto}, {Banchina, Riporto}, {}}, 102),
                aMano, 1e-6);
}

TEST(DesignSection, SidesAreMirrored) {
    const PezziSezione pezzi{Piattaforma, {Banchina, Riporto}, {Riporto}, {}},
        specchio{Piattaforma, {Riporto}, {Banchina, Riporto}, {}};
    EXPECT_NEAR(Riempito(Sezione(99, 101), pezzi, 103), Riempito(Sezione(101, 99), specchio, 103), 1e-9);
}

TEST(DesignSection, CurvesWidenAndBankThePlatform) {
    ElementoPercorso testa;
    testa.AllargC1 = 0.1, testa.AllargC2 = 0;
    const auto ciglio = [&](bool destra) {
        const PuntiSezione punti =
            CostruisciSezioneProgetto({Piattaforma, {}, {}, {}}, 100, Strati, &testa).Punti;
        const RPSez& p = destra ? punti.back() : punti.front();
        return std::pair(p.DAsse, std::round(*p.Quota * 1e6) / 1e6);
    };
    // To the right the road falls to the right as a whole.
    testa.Senso = 'O', testa.PendC = -0.05;
    EXPECT_EQ(ciglio(false), std::pair(-5.5, 100.275));
    EXPECT_EQ(ciglio(true), std::pair(5.0, 99.75));
    testa.Senso = 'A', testa.PendC = 0.05;
    EXPECT_EQ(ciglio(false), std::pair(-5.5, 99.725));
    EXPECT_EQ(ciglio(true), std::pair(5.0, 100.25));
    // Where a curve begins, only the side that falls the other way has turned.
    testa.PendC = 0;
    EXPECT_EQ(ciglio(false), std::pair(-5.5, 99.875));
}

// A platform typed without a row on the axis lies on the grade line there, but a median goes over it.
TEST(DesignSection, AMedianIsLevelBetweenItsKerbs) {
    const struct {
        const char* Righe;
        double SullAsse;
    } casi[] = {{"-8§-0.15§§§§-1§0§§§§-1§0.15§§§§1§0.15§§§§1§0§§§§8§-0.15§§§§", 0.15},
                {"-8§-0.15§§§§-1§0§§§§-1§0.1§§§§3§0.3§§§§3§0§§§§8§-0.15§§§§", 0.15},
                {"-4§-0.1§§§§4§-0.1§§§§", 0},
                {"-4§0.1§§§§-4§-0.1§§§§4§-0.1§§§§4§0.1§§§§", 0},
                {"-4§-3§§§§-4§-0.1§§§§4§-0.1§§§§4§-3§§§§", 0}};
    const Percorso senzaLivellette;
    for (const auto& [righe, sullAsse] : casi) {
        RSez sezione;
        sezione.Punti =
            CostruisciSezioneProgetto({Pezzo("P", righe), {}, {}, {}}, 100, Strati, nullptr).Punti;
        const RPSez& asse = *std::ranges::find_if(sezione.Punti, SullAsseProgetto);
        EXPECT_NEAR(*asse.Quota, 100 + sullAsse, 1e-9) << righe;
        EXPECT_NEAR(*QuoteProgetto(senzaLivellette).In(sezione), 100, 1e-9) << "built again it stays";
    }
}

// Gutters with a kerb at both edges and the slopes behind them, a pavement box that is carried on to these,
// and a base under the outer half of the right lane.
TEST(DesignSection, OneRoadHasOneBillHoweverItIsTyped) {
    const ListaStrati strati = {Strati[0], Strati[1], {"Cassonetto", 7, 11, 2}, {"Base", 8, 11, 2}};
    using Righe = std::vector<std::tuple<double, double, const char*>>;
    const auto pezzo = [&](const char* categoria, const std::map<int, Righe>& righe) {
        ElementoProgetto e{categoria, "prova", "", {}};
        for (const auto& [strato, sue] : righe)
            for (const auto& [distanza, quota, codice] : sue)
                e.Strati[strato].push_back({distanza, quota, {}, "", codice});
        return PezzoSezione{categoria, "prova", PuntiElemento(e, strati)};
    };
    const auto disponi = [](Righe righe, bool daDestra, bool dallAsse) {
        if (daDestra || dallAsse) std::ranges::reverse(righe);
        if (dallAsse) {
            const auto asse = std::ranges::find_if(righe, [](const auto& r) { return std::get<0>(r) < 0; });
            std::reverse(righe.begin(), asse);
        }
        return righe;
    };
    const Righe cunetta = {{0, 0, ""}, {1, -0.15, ""}, {1.2, 0, ""}, {1.2, 0.15, ""}},
                scarpata = {{0, 0, ""}, {1.5, -1, "***"}},
                cassonetto = {{-3.5, -0.5875, "***"}, {0, -0.5, ""}, {3.5, -0.5875, "***"}},
                base = {{1.75, -0.94375, ""}, {3.5, -0.9875, ""}};
    const auto piattaforma = [&](std::vector<const Righe*> accanto, bool daDestra, bool dallAsse) {
        Righe righe = {{-3.5, -0.0875, "BSX"}, {0, 0, ""}, {3.5, -0.0875, "BDX"}};
        for (const Righe* elemento : accanto) {
            const double distanza = std::get<0>(righe.back()), quota = std::get<1>(righe.back());
            for (const auto& [d, q, codice] : *elemento) {
                if (d == 0 && q == 0) continue;
                righe.emplace_back(distanza + d, quota + q, codice);
                righe.emplace(righe.begin(), -distanza - d, quota + q, codice);
            }
        }
        return pezzo("P", {{2, disponi(righe, daDestra, dallAsse)},
                           {7, disponi(cassonetto, daDestra, dallAsse)},
                           {8, disponi(base, daDestra, dallAsse)}});
    };
    const std::vector<PezzoSezione> lato = {pezzo("A3", {{2, cunetta}}), pezzo("A1", {{2, scarpata}})};
    const struct {
        const char* Modo;
        PezziSezione Pezzi;
    } modi[] = {{"elements", {piattaforma({}, false, false), lato, lato, {}}},
                {"gutters as rows", {piattaforma({&cunetta}, false, false), {lato[1]}, {lato[1]}, {}}},
                {"all as rows", {piattaforma({&cunetta, &scarpata}, false, false), {}, {}, {}}},
                {"from the right", {piattaforma({&cunetta}, true, false), {lato[1]}, {lato[1]}, {}}},
                {"from the axis", {piattaforma({&cunetta}, false, true), {lato[1]}, {lato[1]}, {}}}};
    for (const double pendenza : {0.0, 0.01, 0.05, -0.05, -0.07}) {
        ElementoPercorso testa;
        testa.PendC = pendenza, testa.Senso = pendenza < 0 ? 'O' : 'A', testa.Tac = 'D';
        testa.AllargC1 = pendenza * 10, testa.AllargC2 = 0.2;
        std::vector<double> attese;
        for (const auto& [modo, pezzi] : modi) {
            SCOPED_TRACE(testing::Message() << modo << ' ' << pendenza);
            RSez sezione = Sezione(97, 96);
            const PuntiSezione progetto = CostruisciSezioneProgetto(pezzi, 100, strati, &testa).Punti;
            sezione.Punti.insert(sezione.Punti.end(), progetto.begin(), progetto.end());
            std::vector<double> aree;
            for (const auto& coppia : CalcolaAree({sezione}, strati, {{1, 2}, {7, 2}, {8, 2}}, {}, true))
                aree.push_back(coppia[0].Totale.Riporto);
            if (attese.empty()) attese = aree;
            for (size_t i = 0; i < aree.size(); ++i) EXPECT_NEAR(aree[i], attese[i], 0.002) << i;
            // The base is as thick as typed, and wider with the road.
            EXPECT_NEAR(aree[2], 0.9 * 1.75 * 3.7 / 3.5, 0.002);
        }
    }
}

TEST(DesignSection, ASlopeHangsAtTheTopOfAKerbHoweverThisLeans) {
    const auto riempito = [](double pende) {
        const PezzoSezione strada = Pezzo(
            "P", QString("%1§0.15§§§§-4§0§§§§0§0§§§§4§0§§§§%2§0.15§§§§").arg(-4 - pende).arg(4 + pende));
        return Riempito(Sezione(97, 97), {strada, {Riporto}, {Riporto}, {}}, 100);
    };
    for (const double pende : {-0.03, -0.001, 0.001, 0.03})
        EXPECT_NEAR(riempito(pende), riempito(0), 7 * std::abs(pende)) << pende;
}

TEST(DesignSection, OnlyTheCarriagewayGetsWider) {
    ElementoPercorso testa;
    testa.Tac = 'D', testa.AllargC2 = 0.7;
    const struct {
        const char *Righe, *Larghe;
    } casi[] = {
        {"-5§0§§§§0§0§§§§3.5§0§§§BDX§3.5§0.15§§§§5§0.15§§§§", "-5 0 4.2 4.2 5.7"},
        {"-5§0§§§§0§0§§§§3.5§0§§§BDX§4.5§0.05§§§§", "-5 0 4.2 5.2"},
        {"-5§0§§§§0§0§§§§3.5§0§§§§4§0.15§§§§7.5§0.15§§§§", "-5 0 3.85 4.35 8.2"},
        {"-5§0§§§§0§0§§§§3.5§0§§§§", "-5 0 4.2"},
        {"-5§0§§§§0§0§§§BDX§3.5§0§§§§", "-5 0 4.2"},
        {"-5§0§§§§0§0§§§§3.5§0§§§§7.5§-0.3§§§***§", "-5 0 4.2 8.2"},
        {"1§0§§§§2§0§§§BSX§9§0§§§BDX§", "0 1.07778 2.15556 9.7"},
    };
    for (const auto& [righe, larghe] : casi) {
        QStringList distanze;
        for (const RPSez& p :
             CostruisciSezioneProgetto({Pezzo("P", righe), {}, {}, {}}, 100, Strati, &testa).Punti)
            distanze += QString::number(p.DAsse, 'g', 6);
        EXPECT_EQ(distanze.join(' '), larghe);
    }
}

TEST(DesignSection, TheRoadDoesNotClimbWithEveryBuild) {
    const PezziSezione rialzata{Pezzo("P", "-3§0.2§§§§0§0.3§§§§3§0.2§§§§"), {}, {}, {}};
    RSez sezione = Sezione(100, 100);
    const Percorso senzaLivellette;
    QuoteProgetto quote(senzaLivellette);
    EXPECT_FALSE(quote.In(sezione));
    RPSez asse;
    asse.Strato = 2, asse.Quota = 105;
    sezione.Punti.push_back(asse);
    for (int volta = 0; volta < 3; ++volta) {
        EXPECT_DOUBLE_EQ(*quote.In(sezione), 105);
        sezione.Punti = SenzaProgetto(sezione.Punti);
        std::erase_if(sezione.Punti, [](const RPSez& p) { return p.Strato == 2; });
        const PuntiSezione progetto = CostruisciSezioneProgetto(rialzata, 105, Strati, nullptr).Punti;
        sezione.Punti.insert(sezione.Punti.end(), progetto.begin(), progetto.end());
    }
    EXPECT_EQ(sezione.Punti.size(), 5u);

    // A footway hangs at the axis, left or right of the road. Other programs store no QRel for its kerb.
    const PezzoSezione marciapiede = Pezzo("A6", "0§0§§§§0§0.15§§§§1.5§0.18§§§§");
    for (const bool aDestra : {true, false}) {
        const PezzoSezione strada = Pezzo("P", aDestra ? "0§0§§§§7§-0.175§§§§" : "-7§-0.175§§§§0§0§§§§");
        const PezziSezione pezzi{strada, {marciapiede}, {marciapiede}, {}};
        QuoteProgetto conPiattaforma(senzaLivellette, [&](const auto&) { return strada.Punti; });
        sezione.Punti = CostruisciSezioneProgetto(pezzi, 105, Strati, nullptr).Punti;
        EXPECT_DOUBLE_EQ(*quote.In(sezione), 105);
        for (RPSez& p : sezione.Punti) p.QRel = 0;
        EXPECT_DOUBLE_EQ(*conPiattaforma.In(sezione), 105) << aDestra;
        // Below the road a wall may go on, with a point that was computed on the axis.
        sezione.Punti.insert(sezione.Punti.begin(),
                             {.Strato = 2, .Origin = CalcolatoFraStrati, .Quota = 104});
        EXPECT_DOUBLE_EQ(*conPiattaforma.In(sezione), 105) << aDestra;
    }
}

TEST(Walls, TheDesignLineGoesOverOrBelowThem) {
    const auto linea = [](const char* interno, const char* esterno, const char* sagoma) {
        OperaDArte muro;
        muro.Strato = 5, muro.RifInterno = interno, muro.RifEsterno = esterno, muro.Sagoma = sagoma;
        QStringList punti;
        for (const RPSez& p : PuntiMuro(muro))
            if (p.Strato == 2) punti += QString("%1 %2").arg(p.DAsse, 0, 'g', 6).arg(*p.Quota, 0, 'g', 6);
        return punti.join(", ");
    };
    EXPECT_EQ(linea("A", "C", "U"), "0 0, 0 2.3, 0.6 2.3, 0.6 0");
    EXPECT_EQ(linea("A", "C", "D"), "0 0, 0 -0.7, -0.7 -0.7, -0.7 -1.5, 1.3 -1.5, 1.3 -0.7, 0.6 -0.7, 0.6 0");
    EXPECT_EQ(linea("1", "2", "D"), "0 0, 2 0");
    EXPECT_EQ(linea("B", "B", "D"), "0 0, 0 0");
    EXPECT_EQ(linea("A", "C", "N"), "");
}

TEST(Walls, HoldTheRoadOrTheSlopeOnBothSides) {
    const auto pezzi = [](const char* interno, const char* esterno) {
        OperaDArte muro;
        muro.RifInterno = interno, muro.RifEsterno = esterno, muro.Sagoma = "U", muro.Strato = 5;
        const PezzoSezione pezzo{"B1", "muro", PuntiMuro(muro)};
        return PezziSezione{Piattaforma, {pezzo}, {pezzo}, {}};
    };
    // The platform is 10 m wide and on average 0.0625 m below the axis; the walls are 0.6 m thick and stand
    // 2.3 m over the ground.
    for (const double salita : {0.0, 1.0, -1.0}) {
        EXPECT_NEAR(Terra(Sezione(98 - salita, 98 + salita), pezzi("6", "C"), 102).Riporto,
                    10 * (4 - 0.0625) + 2 * 0.6 * (4 - 0.125), 1e-6);
        EXPECT_NEAR(Terra(Sezione(103 - salita, 103 + salita), pezzi("A", "5"), 100).Scavo,
                    -10 * (3 + 0.0625) - 2 * 0.6 * (3 + 0.125 - 2.3), 1e-6);
    }
}

TEST(Walls, GroundIsTakenAwayForTheirFoot) {
    const PezzoSezione scavo = Pezzo("A1", "0§0§§§§1§1§§§***§");
    // 10 m of road, on average 0.0625 m below the axis. Behind the wall a slope goes on to the ground, which
    // rises by 1 % to the right: dislivello is from the wall to the ground, seen on the level.
    const auto scarpate = [](double dislivello, double pendenza) {
        double area = 0;
        for (const double lato : {-0.01, 0.01}) {
            const double altezza = dislivello + 5.6 * lato;
            area += altezza * altezza / (pendenza - lato) / 2;
        }
        return area;
    };
    const struct {
        const char *Interno, *Esterno, *Sagoma;
        double Asse;
        const PezzoSezione& Scarpata;
        double Scavo, Riporto;
    } casi[] = {
        // The road on the wall: its foot lies 0.125 m below the ground.
        {"6", "C", "D", 101, Riporto, 2 * (2 * 0.8 + 0.6 * 0.125), 10 * 2.9375 + scarpate(0.575, 2.0 / 3)},
        {"6", "C", "U", 101, Riporto, 0, 10 * 2.9375 + 2 * 0.6 * 2.875 + scarpate(0.575, 2.0 / 3)},
        // The slope meets the ground above the foot.
        {"6", "C", "D", 100.7, Riporto, 2 * (2 * 0.8 + 0.6 * 0.425), 10 * 2.6375 + scarpate(0.275, 2.0 / 3)},
        // The wall beside the road holds the hill.
        {"A", "5", "D", 95, scavo, 10 * 3.0625 + 2 * (1.4 * 0.8 + 0.6 * 4.625) + scarpate(0.825, 1), 0},
        {"A", "5", "U", 95, scavo, 10 * 3.0625 + 2 * 0.6 * 0.825 + scarpate(0.825, 1), 0},
    };
    for (const auto& c : casi) {
        OperaDArte muro;
        muro.RifInterno = c.Interno, muro.RifEsterno = c.Esterno, muro.Sagoma = c.Sagoma, muro.Strato = 5;
        const PezzoSezione pezzo{"B1", "muro", PuntiMuro(muro)};
        for (const double salita : {0.5, -0.5}) {
            SCOPED_TRACE(testing::Message() << c.Interno << c.Sagoma << salita);
            RSez sezione = Sezione(98 - salita, 98 + salita);
            const PuntiSezione progetto =
                CostruisciSezioneProgetto({Piattaforma, {pezzo, c.Scarpata}, {pezzo, c.Scarpata}, {}}, c.Asse,
                                          Strati, nullptr)
                    .Punti;
            sezione.Punti.insert(sezione.Punti.end(), progetto.begin(), progetto.end());
            // Also when it was stored after processing, and when a point was typed that belongs further in.
            for (int volta = 0; volta < 3; ++volta) {
                const ScavoRiporto terra = CalcolaAree({sezione}, Strati, {{1, 2}}, {}, true)[0][0].Totale;
                EXPECT_NEAR(terra.Scavo, -c.Scavo, 1e-6);
                EXPECT_NEAR(terra.Riporto, c.Riporto, 1e-6);
                ElaboraSezione(sezione.Punti, Strati, {});
                RPSez scritto;
                scritto.Strato = 2, scritto.DAsse = 2, scritto.Quota = c.Asse - 0.05;
                if (volta == 1) sezione.Punti.push_back(scritto);
            }
        }
    }
}

TEST(Walls, EndAtTheCornerWhereTheNextElementHangs) {
    OperaDArte muro;
    muro.RifInterno = "B", muro.RifEsterno = "5";
    const PuntiSezione punti = PuntiMuro(muro);
    EXPECT_EQ(punti.back().Strato, 2);
    EXPECT_NEAR(punti.back().DAsse, 0.3, 1e-9);
    EXPECT_NEAR(*punti.back().Quota, 2.3, 1e-9);
}

TEST(Walls, OfOlderTemplatesLeadStraightToTheirOuterAnchor) {
    // The stem in the middle of its foot, and nearer to the road.
    for (const auto& [misure, da, a] : {std::tuple("2§0.8§0.6§3§0.7§1.5§B - Centro§2 - Base est.", -1.0, 1.0),
                                        {"2§0.8§0.6§3§0.5§1.5§B - Centro§2 - Base est.", -0.8, 1.2}}) {
        OperaDArte muro = LeggiMisure(misure);
        muro.Sagoma.clear(), muro.Strato = 5;
        const PuntiSezione punti = PuntiMuro(muro);
        const double contorno[][2] = {{da, -1.5},  {a, -1.5},    {a, -0.7},  {0.3, -0.7}, {0.3, 2.3},
                                      {-0.3, 2.3}, {-0.3, -0.7}, {da, -0.7}, {da, -1.5},  {a, -1.5}};
        ASSERT_EQ(punti.size(), std::size(contorno));
        for (size_t i = 0; i < punti.size(); ++i) {
            EXPECT_NEAR(punti[i].DAsse, contorno[i][0], 1e-9) << misure << ' ' << i;
            EXPECT_NEAR(*punti[i].Quota, contorno[i][1], 1e-9) << misure << ' ' << i;
        }
        EXPECT_EQ(punti.back().Strato, 2);
    }
}

TEST(Assignments, SurviveTheirFile) {
    Progetto progetto;
    Assegnazione& a = progetto[12];
    a.Gruppo = "A", a.Piattaforma = "Tipo IV";
    a.Bonifiche = {{"C2", 3, 0.3, 0.5, 0.5, 1, false}, {"C5", 3, 0.2, 0, 0, 1, true}};
    a.Sinistra = {{1, "A1", "Riporto h ≤ 2 m - č", {2, {0, 999999.999}}, {1, {{}, 12.5}}}};
    progetto[13];
    const QByteArray testo = ScriviProgetto(progetto, "LAV01");
    EXPECT_EQ(LeggiProgetto(testo), progetto);
    EXPECT_TRUE(
        testo.startsWith("LAV01\r\n\t12\r\n\t\tA\r\n\t\tTipo IV\r\n\t\t2\r\n\t\t\tC2\xa7"
                         "3\xa7"
                         "0.3"));
    for (const QByteArray& guasto :
         {QByteArray(), QByteArray("LAV01\r\n\t\tA\r\n"), QByteArray("LAV01\r\n\tA\r\n"),
          QByteArray("anything\r\nelse\r\n"),
          QByteArray("LAV01\r\n\t1\r\n\t\t\r\n\t\t\r\n\t\t-2147483648\r\n\t\t\tC2\r\n"),
          testo.first(testo.lastIndexOf("\r\n\t\t"))})
        EXPECT_FALSE(LeggiProgetto(guasto)) << guasto.constData();

    // Other programs count alternatives as one, and leave blanks before a name.
    a.Sinistra.push_back({1, "A1", "Scavo 1su1"});
    QByteArray altrui = ScriviProgetto(progetto, "LAV01");
    altrui.replace("\t\t2\r\n\t\t\t1", "\t\t1\r\n\t\t\t1").replace("\t\tTipo IV", "\t\t Tipo IV");
    EXPECT_FALSE(LeggiProgetto(altrui));
    EXPECT_EQ(LeggiProgetto(altrui, false), progetto);

    // What a section was offered in vain stands before it, for other programs as one more section.
    const QByteArray senza = ScriviProgetto(progetto, "LAV01");
    progetto[13].OffertiDestra = {{0, CategoriaMuro, "Muro", {4, {1, {}}}}};
    const QByteArray conOfferta = ScriviProgetto(progetto, "LAV01");
    EXPECT_EQ(LeggiProgetto(conOfferta), progetto);
    EXPECT_EQ(LeggiProgetto(QByteArray(conOfferta).replace("\t-13\r", "\t-14\r"))->size(), 3u);
    EXPECT_EQ(conOfferta.size() - senza.size(), conOfferta.indexOf("\t13\r") - conOfferta.indexOf("\t-13\r"));
    const QByteArray minimo = QByteArray(conOfferta).replace("\t-13\r", "\t-2147483648\r");
    EXPECT_EQ(LeggiProgetto(minimo)->size(), 3u) << "a code without an opposite";
}

}  // namespace
