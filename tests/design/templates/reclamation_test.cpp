#include "design/templates/reclamation.h"

#include <gtest/gtest.h>

#include "design/sections/areas.h"
#include "design/sections/section_cases.h"
#include "design/templates/design_section.h"

namespace {

const ListaStrati Strati = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}, {"Bonifica", 3, 11, 1}};

using Linea = std::vector<Punto>;

// What is taken away below a design that lies above the ground from -5 to 5.
struct Scavata {
    Linea Contorno;
    double Area = 0, SopraIlTerreno = 0;
};
Scavata Scava(const Linea& terreno, const std::vector<VoceBonifica>& voci,
              const Linea& progetto = {{-5, 200}, {0, 200}, {5, 200}}) {
    RSez sezione;
    AggiungiStrato(sezione.Punti, 1, terreno);
    AggiungiStrato(sezione.Punti, 2, progetto);
    const PuntiSezione punti = PuntiBonifica(voci, sezione.Punti, {{-3, 200}, {3, 200}}, Strati);
    sezione.Punti.insert(sezione.Punti.end(), punti.begin(), punti.end());
    const ScavoRiporto area = CalcolaAree({sezione}, Strati, {{1, 3}}, {}, true)[0][0].Totale;
    return {LineaStrato(punti, 3), -area.Scavo, area.Riporto};
}

TEST(Reclamation, TakesAwayWhatAComputationByHandSays) {
    const Linea piano{{-20, 100}, {20, 100}}, sale{{-20, 98}, {20, 102}}, scende{{-20, 102}, {20, 98}},
        salto{{-20, 100}, {2, 100}, {2, 103}, {20, 103}};
    const struct {
        const char* Caso;
        Linea Terreno;
        VoceBonifica Voce;
        double Area;
    } casi[] = {
        {"topsoil", piano, {"C1", 3, 0.3}, 10 * 0.3},
        {"topsoil of a slope, wider", sale, {"C1", 3, 0.3, 1, 2}, 13 * 0.3},
        {"platform only", piano, {"C1", 3, 0.3, 0.5, 0, 1, true}, 6.5 * 0.3},
        {"level bottom", sale, {"C2", 3, 0.5}, 10 * (0.5 + 0.5)},
        {"steps where it rises", sale, {"C3", 3, 0.5, 0, 0, 5}, 10 * (0.5 + 0.1)},
        {"steps where it falls", scende, {"C3", 3, 0.5, 0, 0, 5}, 10 * (0.5 + 0.1)},
        {"steps up a jump", salto, {"C3", 3, 0.5, 0, 0, 2}, 10 * 0.5 + 3 * 3},
        // The first step begins in the middle of its height: a half one, then two whole ones.
        {"steps by height where it rises", sale, {"C5", 3, 0.2, 0, 0, 0.6}, 2 * 0.5 + 8 * 0.4},
        {"steps by height where it falls", scende, {"C5", 3, 0.2, 0, 0, 0.6}, 2 * 0.3 + 8 * 0.4},
        {"steps by height up a jump", salto, {"C5", 3, 0.2, 0, 0, 0.6}, 10 * 0.4},
    };
    for (const auto& caso : casi) {
        const Scavata scavata = Scava(caso.Terreno, {caso.Voce});
        EXPECT_NEAR(scavata.Area, caso.Area, 1e-6) << caso.Caso;
        EXPECT_EQ(scavata.SopraIlTerreno, 0) << caso.Caso;
    }
}

TEST(Reclamation, StepsByHeightStayBetweenTheirDepths) {
    const Linea terreno{{-20, 100}, {-4, 101.3}, {-3, 101.3}, {-1, 97}, {-1, 97.5}, {0, 97.4},
                        {1, 99.9},  {1, 96},     {2, 96.05},  {4, 99},  {20, 99.1}};
    const Linea fondo = Scava(terreno, {{"C5", 3, 0.2, 0, 0, 0.7}}).Contorno;
    PuntiSezione punti;
    AggiungiStrato(punti, 1, terreno);
    AggiungiStrato(punti, 3, fondo);
    for (double d = -4.995; d < 5; d += 0.01) {
        const double profondita = *QuotaStratoADistanza(punti, 1, d) - *QuotaStratoADistanza(punti, 3, d);
        EXPECT_GT(profondita, 0.2 - 1e-6) << d;
        EXPECT_LT(profondita, 0.7 + 1e-6) << d;
    }
}

TEST(Reclamation, EndsWhereTheSlopesMeetTheGround) {
    const PezzoSezione piattaforma{
        "P", "", PuntiElemento({"P", "", "", {{2, LeggiRighe("-5§0§§§§0§0§§§§5§0§§§§")}}}, Strati)},
        riporto{"A1", "", PuntiElemento({"A1", "", "", {{2, LeggiRighe("0§0§§§§1.5§-1§§§***§")}}}, Strati)};
    const auto larghezza = [&](double quota, const Linea& terreno) {
        PuntiSezione altri;
        AggiungiStrato(altri, 1, terreno);
        const PuntiSezione punti =
            CostruisciSezioneProgetto({piattaforma, {riporto}, {riporto}, {{"C1", 3, 0.2}}}, quota, Strati,
                                      nullptr, altri)
                .Punti;
        const Linea contorno = LineaStrato(punti, 3);
        return std::pair(contorno.front().Est, contorno.back().Est);
    };
    EXPECT_EQ(larghezza(102, {{-20, 100}, {20, 100}}), std::pair(-8.0, 8.0));
    // The right slope finds no ground below it.
    EXPECT_EQ(larghezza(102, {{-20, 100}, {6, 100}}), std::pair(-8.0, 6.5));
}

TEST(Reclamation, StaysOnTheGroundBelowADitchBeyondTheSlope) {
    const auto pezzo = [](const char* categoria, const char* righe) {
        return PezzoSezione{categoria, "",
                            PuntiElemento({categoria, "", "", {{2, LeggiRighe(righe)}}}, Strati)};
    };
    const PezzoSezione piattaforma = pezzo("P", "-5§0§§§§0§0§§§§5§0§§§§"),
                       scavo = pezzo("A1", "0§0§§§§1§1§§§***§"),
                       fosso = pezzo("A5", "0§0§§§§0.5§-0.5§§§§1.5§0§§§§");
    for (const int riferito : {1, 2}) {
        ListaStrati strati = Strati;
        strati[2].StratoRif = riferito;
        RSez sezione;
        AggiungiStrato(sezione.Punti, 1, {{-30, 100}, {30, 100}});
        const PuntiSezione punti =
            CostruisciSezioneProgetto({piattaforma, {scavo, fosso}, {scavo, fosso}, {{"C1", 3, 0.2}}}, 96,
                                      strati, nullptr, sezione.Punti)
                .Punti;
        sezione.Punti.insert(sezione.Punti.end(), punti.begin(), punti.end());
        // The cutting is 18 m wide at the ground, each ditch 1.5 m.
        EXPECT_NEAR(CalcolaAree({sezione}, strati, {{1, 3}}, {}, true)[0][0].Totale.Scavo, -21 * 0.2, 1e-6);
    }
}

TEST(Reclamation, OnASharedLayerTheDeeperCounts) {
    const Linea piano{{-20, 100}, {20, 100}}, sale{{-20, 98}, {20, 102}};
    const VoceBonifica scotico{"C1", 3, 0.2, 2, 2}, cassonetto{"C2", 3, 0.8, 0, 0, 1, true};
    for (const auto& voci : {std::vector{scotico, cassonetto}, {cassonetto, scotico}}) {
        EXPECT_NEAR(Scava(piano, voci).Area, 14 * 0.2 + 6 * 0.6, 1e-6);
        EXPECT_NEAR(Scava(sale, voci).Area, 8 * 0.2 + 6 * (0.8 + 0.3), 1e-6);
    }
    // The level bottom is 0.2 to 1.2 m deep, the other 0.5: they cross after 3 m.
    EXPECT_NEAR(Scava(sale, {{"C1", 3, 0.5}, {"C2", 3, 0.2}}).Area, 3 * 0.5 + 7 * (0.5 + 1.2) / 2, 1e-6);
}

TEST(Reclamation, SaysWhatCannotBeBuilt) {
    EXPECT_EQ(DifettoBonifica({"C5", 3, 0.2, 0, 0, 1}, Strati), "");
    for (const VoceBonifica& voce : std::vector<VoceBonifica>{{"C5", 3, 0.5, 0, 0, 0.5},
                                                              {"C5", 3, 0.5, 0, 0, 0.2},
                                                              {"C1", 3, -0.1},
                                                              {"C1", 2, 0.1},
                                                              {"C1", 4, 0.1},
                                                              {"C4", 3, 0.1}}) {
        EXPECT_NE(DifettoBonifica(voce, Strati), "");
        EXPECT_TRUE(Scava({{-20, 100}, {20, 100}}, {voce}).Contorno.empty());
    }
}

}  // namespace
