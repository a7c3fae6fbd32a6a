#include "design/sections/processing.h"

#include <gmock/gmock.h>

#include "jobs/measured_layers.h"
#include "section_cases.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// A layer as text: "-5:100 0:101.5", "?" without an elevation.
std::string Linea(const PuntiSezione& punti, int strato) {
    QStringList testi;
    for (const RPSez& p : punti)
        if (p.Strato == strato)
            testi +=
                QString::number(p.DAsse, 'g', 6) + ':' + (p.Quota ? QString::number(*p.Quota, 'g', 6) : "?");
    return testi.join(' ').toStdString();
}

// The design may refer to another survey, on layer 5, and its slopes end there.
const ListaStrati StratiConRilievo = {{"Terreno", 1, 1, 2},
                                      {"Progetto", 2, 2, 5},
                                      {"Sottofondo", 3, 15, 2},
                                      {"Stato attuale", 5, TipoAttuale, StratoTerreno}};
PuntiSezione SuRilievo(PuntiSezione sezione) {
    for (RPSez& p : sezione)
        for (int* strato : {&p.Strato, &p.Proiezione})
            if (*strato == StratoTerreno) *strato = 5;
    AggiungiStrato(sezione, 1, {{-30, 90}, {30, 90}});
    return sezione;
}

TEST(SectionProcessing, LayersAreDefinedWhereOthersNeedThem) {
    OpzioniSezioni costante, prolungata, nulla, tutti;
    prolungata.EstendiTerreno = OpzioniSezioni::Prolungamento;
    nulla.EstendiTerreno = OpzioniSezioni::No;
    nulla.Intersezioni = nulla.Proiezioni = OpzioniSezioni::Mai;
    tutti.Intersezioni = tutti.Proiezioni = OpzioniSezioni::Tutti;
    tutti.TogliEstremi = false;
    const struct {
        const OpzioniSezioni& Opzioni;
        std::vector<Punto> Terreno, Progetto, Sottofondo;
        const char *TerrenoAtteso, *ProgettoAtteso, *SottofondoAtteso;
    } casi[] = {
        // widened on both sides, with a point for each of the other layer
        {costante,
         {{-4, 100}, {4, 104}},
         {{-6, 90}, {0, 90}, {5, 90}},
         {},
         "-6:100 -4:100 0:102 4:104 5:104",
         "-6:90 -4:90 0:90 4:90 5:90",
         ""},
        {prolungata,
         {{-4, 100}, {4, 104}},
         {{-6, 90}, {5, 90}},
         {},
         "-6:99 -4:100 4:104 5:104.5",
         "-6:90 -4:90 4:90 5:90",
         ""},
        // an upright end leads nowhere
        {prolungata,
         {{-4, 100}, {4, 100}, {4, 103}},
         {{-4, 90}, {6, 90}},
         {},
         "-4:100 4:100 4:103 6:103",
         "-4:90 4:90 6:90",
         ""},
        // nor do two points next to each other
        {prolungata,
         {{-4, 100}, {4, 100}, {4.03, 100.02}},
         {{-4, 90}, {6, 90}},
         {},
         "-4:100 4:100 4.03:100.02 6:100.025",
         "-4:90 4:90 4.03:90 6:90",
         ""},
        // the foot of a wall lies furthest out
        {costante,
         {{-4, 100}, {4, 100}},
         {{-4, 90}, {6, 90}, {5, 93}},
         {},
         "-4:100 4:100 5:100 6:100",
         "-4:90 4:90 6:90 5:93",
         ""},
        {nulla, {{4, 104}, {-4, 100}}, {{-6, 90}, {5, 90}}, {}, "-4:100 4:104", "-6:90 5:90", ""},
        // they cross
        {costante,
         {{-4, 100}, {4, 100}},
         {{-4, 98}, {4, 102}},
         {},
         "-4:100 0:100 4:100",
         "-4:98 0:100 4:102",
         ""},
        // the third layer refers to the design only, which passes its points on just when all take part
        {costante,
         {{-4, 100}, {4, 100}},
         {{-4, 98}, {4, 98}},
         {{-3, 97}, {3, 97}},
         "-4:100 4:100",
         "-4:98 -3:98 3:98 4:98",
         "-3:97 3:97"},
        {tutti,
         {{-4, 100}, {4, 100}},
         {{-4, 98}, {4, 98}},
         {{-3, 97}, {3, 97}},
         "-4:100 -3:100 3:100 4:100",
         "-4:98 -3:98 3:98 4:98",
         "-3:97 3:97"},
    };
    for (const auto& c : casi) {
        SCOPED_TRACE(&c - casi);
        PuntiSezione punti;
        AggiungiStrato(punti, 3, c.Sottofondo);
        AggiungiStrato(punti, 2, c.Progetto);
        AggiungiStrato(punti, 1, c.Terreno);
        ElaboraSezione(punti, StratiDiProva, c.Opzioni);
        EXPECT_EQ(Linea(punti, 1), c.TerrenoAtteso);
        EXPECT_EQ(Linea(punti, 2), c.ProgettoAtteso);
        EXPECT_EQ(Linea(punti, 3), c.SottofondoAtteso);
    }
}

TEST(SectionProcessing, MissingElevations) {
    for (const bool togli : {true, false}) {
        PuntiSezione punti;
        AggiungiStrato(punti, 1, {{-9, 0}, {-7, 0}, {-5, 100}, {-1, 0}, {5, 110}, {8, 0}});
        for (const int i : {0, 1, 3, 5}) punti[i].Quota.reset();
        AggiungiStrato(punti, 2, {{-6, 90}, {5, 90}});
        AggiungiStrato(punti, 3, {{-5, 98}, {5, 120}});
        punti[8].Proiezione = punti[9].Proiezione = StratoTerreno;  // from where?
        AggiungiStrato(punti, 4, {{1, 100}, {1, 100}, {1, 0}, {1, 100}});
        for (const int i : {9, 11, 12}) punti[i].Quota.reset();
        OpzioniSezioni opzioni;
        opzioni.EstendiTerreno = OpzioniSezioni::Prolungamento;
        opzioni.TogliEstremi = togli;
        const QStringList relazione = ElaboraSezione(punti, StratiDiProva, opzioni);
        const std::string dentro = "-7:? -6:99 -5:100 -1:104 5:110";
        EXPECT_EQ(Linea(punti, 1), togli ? dentro : "-9:? " + dentro + " 8:?");
        EXPECT_EQ(Linea(punti, 3), "-5:98 5:?");
        EXPECT_EQ(Linea(punti, 4), "1:100 1:? 1:?") << "only points with one are near each other";
        for (const char* dove :
             {"-7.00 m. dall'asse sullo strato Terreno", "5.00 m. dall'asse sullo strato Sottofondo"})
            EXPECT_TRUE(
                relazione.contains(QString("  ATTENZIONE! Impossibile interpolare il punto a ") + dove));
    }
}

TEST(SectionProcessing, OfNearPointsTheMeasuredOneStays) {
    PuntiSezione punti;
    AggiungiStrato(punti, 1, {{-5, 100}, {0.004, 100.001}, {5, 100}, {5.004, 101}, {5.004, 101.002}});
    punti[1].Punto = "12";
    punti[3].CColleg = "c", punti[4].CColleg = "d", punti[4].Origin = "DX";
    AggiungiStrato(punti, 2, {{-5, 90}, {0, 90}, {5, 90}});
    OpzioniSezioni opzioni;
    opzioni.DistanzaVicini = 0.005, opzioni.DislivelloVicini = 0.01;
    ElaboraSezione(punti, StratiDiProva, opzioni);
    EXPECT_EQ(Linea(punti, 1), "-5:100 0.004:100.001 5:100 5.004:101");
    EXPECT_EQ(punti[1].Punto, "12");
    EXPECT_EQ(punti[1].Nota, "Proiezione");
    EXPECT_EQ(punti[3].CColleg + punti[3].Origin, "cDX") << "it takes over what it lacks";
    EXPECT_EQ(punti[1].Origin, "");
}

// Of each field what the first says counts, else what the other one says.
TEST(SectionProcessing, NearPointsKeepWhatEitherSays) {
    const RPSez nudo{.Strato = 3, .DAsse = 5, .Quota = 100};
    RPSez costruito = nudo, altro = nudo, calcolato = nudo;
    costruito.Proiezione = 1, costruito.Origin = DelProgetto, costruito.CColleg = "***";
    costruito.Nota = "Ciglio", costruito.Blocco = "B";
    altro.Proiezione = 1, altro.Origin = "DX", altro.CColleg = altro.Nota = altro.Blocco = "x";
    calcolato.Origin = CalcolatoFraStrati;
    const struct {
        PuntiSezione Scritti;
        size_t Salvati;  // when they are stored: what hangs at a slope stays apart from its end
    } casi[] = {{{costruito, altro}, 1},
                {{costruito, nudo}, 2},
                {{nudo, costruito}, 2},
                {{costruito, calcolato}, 1},
                {{calcolato, costruito, calcolato}, 1}};
    for (const auto& c : casi) {
        SCOPED_TRACE(&c - casi);
        PuntiSezione punti = c.Scritti, salvati = c.Scritti;
        ElaboraSezione(punti, StratiDiProva, {});
        EXPECT_EQ(punti, PuntiSezione{costruito});
        ElaboraSezione(salvati, StratiDiProva, {.PerSalvare = true});
        EXPECT_EQ(salvati.size(), c.Salvati);
    }
}

TEST(SectionProcessing, ComputedPointsAreMadeAnewButForTheEndsOfADesign) {
    PuntiSezione punti;
    AggiungiStrato(punti, 1, {{-4, 100}, {0, 102}, {4, 104}});
    AggiungiStrato(punti, 2, {{-6, 90}, {2, 90}, {6, 93}, {9, 0}});
    punti[5].Origin = CalcolatoFraStrati;  // by another program, in the place of a slope's end
    punti[6].Quota.reset();
    ElaboraSezione(punti, StratiDiProva, {});
    EXPECT_EQ(Linea(punti, 1), "-6:100 -4:100 0:102 2:103 4:104 6:104");
    std::ranges::find(punti, -4, &RPSez::DAsse)->Quota = 106;
    std::ranges::find(punti, 4, &RPSez::DAsse)->Quota = 110;
    std::ranges::find(punti, -6, [](const RPSez& p) { return p.Strato == 2 ? p.DAsse : 0; })->Quota = 98;
    ElaboraSezione(punti, StratiDiProva, {});
    EXPECT_EQ(Linea(punti, 1), "-6:106 -4:106 0:102 2:106 4:110 6:110");
    EXPECT_EQ(Linea(punti, 2), "-6:98 -4:96 0:92 2:90 4:91.5 6:93 9:?");
    std::erase_if(punti, [](const RPSez& p) { return p.Strato == 1 && p.Origin != CalcolatoFraStrati; });
    ElaboraSezione(punti, StratiDiProva, {});
    EXPECT_EQ(Linea(punti, 1), "-6:106 2:106 4:108 6:110") << "nothing else is known of it";
    std::erase_if(punti, [](const RPSez& p) { return p.Strato == 1; });
    EXPECT_EQ(ElaboraSezione(punti, StratiDiProva, {}).size(), 1) << "the ground is missing";
}

TEST(SectionProcessing, PointsAreCarriedOnToAnotherLayer) {
    OpzioniSezioni opzioni;
    opzioni.Intersezioni = opzioni.Proiezioni = OpzioniSezioni::Mai;
    const struct {
        double Bordo;  // elevation of the design's outer point, which asks for it
        int Proiezione;
        int Estendi;
        const char *Terreno, *Progetto;
    } casi[] = {
        // a slope down from 104 at 3 m; the ground lies at 100
        {102, 1, OpzioniSezioni::QuotaCostante, "-9:100 7:100 9:100", "0:104 3:104 7:100"},
        {99, 1, OpzioniSezioni::QuotaCostante, "-9:100 4.6:100 9:100", "0:104 3:104 4.6:100"},
        // the layer below the design is nearer than the ground
        {102, -1, OpzioniSezioni::QuotaCostante, "-9:100 9:100", "0:104 3:104 6:101"},
        // upwards it never meets the ground
        {105, 1, OpzioniSezioni::QuotaCostante, "-9:100 9:100", "0:104 3:104 5:105"},
        // beyond the end of the terrain only when that is carried on itself
        {103.5, 1, OpzioniSezioni::QuotaCostante, "-9:100 9:100", "0:104 3:104 5:103.5"},
        {103.5, 1, OpzioniSezioni::Prolungamento, "-9:100 9:100 19:100", "0:104 3:104 19:100"},
    };
    for (const auto& c : casi) {
        SCOPED_TRACE(&c - casi);
        PuntiSezione punti;
        AggiungiStrato(punti, 1, {{-9, 100}, {9, 100}});
        AggiungiStrato(punti, 2, {{0, 104}, {3, 104}, {5, c.Bordo}});
        AggiungiStrato(punti, 3, {{0, 101}, {8, 101}});
        punti[4].Proiezione = c.Proiezione, punti[4].CColleg = "c", punti[4].Origin = DelProgetto;
        opzioni.EstendiTerreno = c.Estendi;
        PuntiSezione fermi = punti;  // the user may want to see them so
        ElaboraSezione(fermi, StratiDiProva, {.Intersezioni = 0, .Proiezioni = 0, .Prolunga = false});
        EXPECT_EQ(*fermi[4].Quota, c.Bordo);
        const QStringList relazione = ElaboraSezione(punti, StratiDiProva, opzioni);
        EXPECT_EQ(Linea(punti, 1), c.Terreno);
        EXPECT_EQ(Linea(punti, 2), c.Progetto);
        const bool riuscito = !QString(c.Progetto).contains(" 5:");
        EXPECT_EQ(relazione[0].contains("non è stato possibile calcolare 1 punti"), !riuscito);
        const auto estremo = std::ranges::find(punti, "c", &RPSez::CColleg);
        EXPECT_EQ(estremo->Proiezione, c.Proiezione) << "it will be carried on again";
        EXPECT_EQ(estremo->Origin, DelProgetto);
    }
}

TEST(SectionProcessing, UprightWallsMeetTheGround) {
    for (const double altezza : {1.0, 2.5}) {  // too low, and too high
        PuntiSezione punti;
        AggiungiStrato(punti, 1, {{-9, 100}, {-0.4, 101.5}, {9, 101.5}});
        AggiungiStrato(punti, 2, {{-0.4, 100 + altezza}, {-0.4, 100}, {0.4, 100}, {0.4, 100 + altezza}});
        punti[3].Proiezione = punti[6].Proiezione = 1;
        EXPECT_FALSE(ElaboraSezione(punti, StratiDiProva, {}).join('\n').contains("prolungamento"));
        EXPECT_EQ(Linea(punti, 2), "-0.4:101.5 -0.4:100 0.4:100 0.4:101.5");
    }
}

TEST(SectionProcessing, SlopesThatBeginOnTheGroundEndThere) {
    const struct {
        const char* Che;
        int Chiesto;  // the layer that is asked for; the next one asks
        double Sale;  // it, from 100 on the axis to the right
        std::vector<Punto> Linea;
        std::set<size_t> Chiedono;
        std::string Resta;
    } casi[] = {
        {"a slope of two rows", 1, 0, {{0, 100}, {3, 100}, {4, 101}, {5, 103}}, {2, 3}, "0:100 3:100"},
        {"a slope across the axis", 1, 0, {{-5, 100}, {-1, 100}, {1, 101}}, {2}, "-5:100 -1:100"},
        {"the edges of a pavement", 2, 1, {{-4, 95}, {4, 95}}, {0, 1}, "-5:95 4:95"},
        {"one of them is there", 2, 1, {{-5, 95}, {4, 95}}, {1}, "-5:95 4:95"},
    };
    for (const auto& c : casi) {
        PuntiSezione punti;
        AggiungiStrato(punti, 1, {{-9, 100 - 9 * c.Sale}, {9, 100 + 9 * c.Sale}});
        if (c.Chiesto == 2) AggiungiStrato(punti, 2, LineaStrato(punti, 1));
        const size_t da = punti.size();
        AggiungiStrato(punti, c.Chiesto + 1, c.Linea);
        for (const size_t i : c.Chiedono) punti[da + i].Proiezione = c.Chiesto;
        ElaboraSezione(punti, StratiDiProva, {.Intersezioni = 0, .Proiezioni = 0});
        EXPECT_EQ(Linea(punti, c.Chiesto + 1), c.Resta) << c.Che;
    }
}

// What hangs at a slope, and slopes that shrink to nothing, are the same after any number of runs.
TEST(SectionProcessing, StoredPointsGiveTheSameAgain) {
    PuntiSezione originali;
    AggiungiStrato(originali, 1, {{-20, 100}, {20, 104}});
    // A ditch above the cutting on the right; on the left the edge lies on the ground already.
    AggiungiStrato(
        originali, 2,
        {{-4, 101}, {-2.5, 101.75}, {0, 102}, {5, 102}, {5.5, 102.5}, {5.5, 102.5}, {6, 102}, {7, 103}});
    originali[2].Proiezione = originali[6].Proiezione = 1;
    PuntiSezione punti = originali;
    ElaboraSezione(punti, StratiDiProva, {.PerSalvare = true});
    const std::string unaVolta = Linea(punti, 2);
    EXPECT_THAT(unaVolta, testing::StartsWith("-4:101 ")) << "its slope would be forgotten";
    EXPECT_THAT(unaVolta, HasSubstr(" 5:102 5.55556:102.556 ")) << "on the ground";
    for (RPSez& p : punti) p.Est = 1000;  // surveyed
    ElaboraSezione(punti, StratiDiProva, {.PerSalvare = true});
    EXPECT_EQ(Linea(punti, 2), unaVolta);
    for (const RPSez& p : punti) EXPECT_TRUE(p.Est == 1000 || p.Origin == "CC") << "nothing has moved";
    std::erase_if(punti, [](const RPSez& p) { return p.Origin == "CC"; });
    EXPECT_EQ(punti.size(), originali.size());

    ElaboraSezione(originali, StratiDiProva, {});
    ElaboraSezione(punti, StratiDiProva, {});
    EXPECT_EQ(Linea(punti, 2), Linea(originali, 2));
}

// For who stakes out the points: each is written, also where several stand at one place.
TEST(SectionProcessing, EachPointBeyondASlopeFollowsIt) {
    struct {
        double Terreno;
        const char* Progetto;
    } casi[] = {
        {103,
         "-9:102 -8:102 -8:102 -7.5:102.5 -7:103 -7:103 -5:101 0:? 5:101 7:103 7:103 7.5:102.5 8:102 8:102 "
         "9:102"},
        {101,
         "-7:100 -6:100 -6:100 -5.5:100.5 -5:101 -5:101 -5:101 0:? 5:101 5:101 5:101 5.5:100.5 6:100 6:100 "
         "7:100"},
    };
    for (const auto& c : casi) {
        PuntiSezione punti;
        AggiungiStrato(punti, 1, {{-20, c.Terreno}, {20, c.Terreno}});
        AggiungiStrato(punti, 2,
                       {{-8, 101},
                        {-7, 101},
                        {-7, 101},
                        {-6.5, 101.5},
                        {-6, 102},
                        {-6, 102},
                        {-5, 101},
                        {0, 0},
                        {5, 101},
                        {6, 102},
                        {6, 102},
                        {6.5, 101.5},
                        {7, 101},
                        {7, 101},
                        {8, 101}});
        punti[9].Quota.reset();
        punti[7].Proiezione = punti[11].Proiezione = 1;
        CollocaScarpate(punti, StratiDiProva, {});
        EXPECT_EQ(Linea(punti, 2), c.Progetto);
    }
}

TEST(SectionProcessing, WingsKeepTheirShapeAndMoveWithTheDesign) {
    // Above the cutting runs a ditch, drawn for a slope that ends at 5 m; the ground is met at 6 m. Below it
    // lies a third layer.
    OpzioniSezioni opzioni;
    opzioni.Proiezioni = OpzioniSezioni::Mai;
    PuntiSezione punti;
    AggiungiStrato(punti, 1, {{-20, 104}, {20, 104}});
    AggiungiStrato(punti, 2,
                   {{-7, 103},
                    {-6, 102},
                    {-5, 103},
                    {-5, 103},
                    {-2, 100},
                    {0, 100},
                    {2, 100},
                    {5, 103},
                    {5, 103},
                    {6, 102},
                    {7, 103}});
    punti[5].Proiezione = punti[9].Proiezione = 1;
    AggiungiStrato(punti, 3, {{-6, 101}, {0, 99}, {6, 101}});
    const PuntiSezione prima = punti;
    ElaboraSezione(punti, StratiDiProva, opzioni);
    EXPECT_EQ(Linea(punti, 1), "-20:104 -8:104 -6:104 6:104 8:104 20:104");
    EXPECT_EQ(Linea(punti, 2), "-8:104 -7:103 -6:104 -2:100 0:100 2:100 6:104 7:103 8:104");
    EXPECT_EQ(Linea(punti, 3), "-7:102 0:99 7:102");

    // Two such points in a row: it is said, and nothing is lost.
    for (const auto& [quale, dove] : {std::pair(4, "negativa"), {10, "positiva"}}) {
        punti = prima;
        punti[quale].Proiezione = 1;
        EXPECT_THAT(ElaboraSezione(punti, StratiDiProva, opzioni)[0].toStdString(),
                    HasSubstr(std::string("proiezioni consecutive nella parte ") + dove));
        EXPECT_THAT(Linea(punti, 2), HasSubstr("7:103"));
    }
}

TEST(SectionProcessing, WhatHangsAtASlopeGoesAlongAsItWasTyped) {
    const struct {
        const char* Che;
        double Terreno;
        std::vector<Punto> Progetto, Sottofondo;
        std::vector<size_t> Chiedono;  // the ground, of both layers together
        const char *ProgettoAtteso, *SottofondoAtteso = "";
        size_t Incontra = 0;  // meets the layer below on its way
    } casi[] = {
        {"a step before the ditch",
         104,
         {{0, 100}, {2, 100}, {5, 103}, {6, 103}, {7, 102}},
         {},
         {2},
         "0:100 2:100 6:104 7:104 8:103"},
        {"a ditch at the second of two slopes",
         100,
         {{0, 103}, {2, 103}, {3, 104}, {3, 104}, {6, 101}, {7, 100}, {8, 101}},
         {},
         {2, 4},
         "0:103 2:103 3:104 7:100 8:99 9:100"},
        {"a slope of no known height lies between its neighbours",
         104,
         {{0, 100}, {2, 100}, {5, 0}, {6, 102}, {7, 103}},
         {},
         {2},
         "0:100 2:100 10:104 11:104.5 12:105.5"},
        {"on a road that lies on the ground nothing is left of the slope",
         100,
         {{0, 100}, {2, 100}, {5, 103}, {6, 102}, {7, 103}},
         {},
         {2},
         "0:100 2:100 3:99 4:100"},
        {"a step on the axis is no slope, whatever it asks",
         104,
         {{-2, 100}, {0, 100}, {0, 101}, {2, 101}, {3, 102}, {4, 102}},
         {},
         {2, 4},
         "-2:100 0:100 0:101 2:101 5:104 6:104"},
        {"the other layer goes on from where it comes to",
         104,
         {{0, 100}, {2, 100}, {5, 103}, {6, 102}, {7, 103}},
         {{0, 99}, {6, 102}},
         {2, 6},
         "0:100 2:100 6:104 7:103 8:104",
         "0:99 8.75:104"},
        {"what moves inwards comes before what stays",
         101,
         {{0, 100}, {2, 100}, {5, 103}, {6, 103}},
         {{0, 98}, {4.5, 99}, {5.5, 101}},
         {2, 6},
         "0:100 2:100 3:101 4:101",
         "0:98 4.5:99 10.5:101"},
        {"a slope gets steeper in the rock, and doesn't end there",
         105,
         {{0, 100}, {2, 100}, {4, 102}, {5, 104}, {6, 104}},
         {{0, 101.5}, {4.5, 101.5}},
         {3},
         "0:100 2:100 3.5:101.5 5.6:105 6.6:105",
         "0:101.5 3.5:101.5 4.5:101.5",
         2},
        {"topsoil, as wide as the ground, stays in it",
         104,
         {{0, 100}, {2, 100}, {5, 103}, {6, 102}, {7, 103}},
         {{0, 103.8}, {20, 103.8}},
         {2},
         "0:100 2:100 6:104 7:103 8:104",
         "0:103.8 20:103.8"},
    };
    for (const auto& c : casi) {
        PuntiSezione punti;
        AggiungiStrato(punti, 2, c.Progetto);
        AggiungiStrato(punti, 3, c.Sottofondo);
        for (const size_t i : c.Chiedono) punti[i].Proiezione = StratoTerreno;
        if (c.Incontra > 0) punti[c.Incontra].Proiezione = 3;
        for (RPSez& p : punti)
            if (*p.Quota == 0) p.Quota.reset();
        AggiungiStrato(punti, 1, {{-20, c.Terreno}, {20, c.Terreno}});
        PuntiSezione altrove = SuRilievo(punti), comePrima = punti, originali = punti;
        QStringList relazione = ElaboraSezione(punti, StratiDiProva, {.Intersezioni = 0, .Proiezioni = 0});
        EXPECT_EQ(relazione.removeDuplicates(), 0) << c.Che;
        EXPECT_EQ(Linea(punti, 2), c.ProgettoAtteso) << c.Che;
        EXPECT_EQ(Linea(punti, 3), c.SottofondoAtteso) << c.Che;
        ListaStrati alSottofondo = StratiDiProva;
        alSottofondo[1].StratoRif = 3;
        ElaboraSezione(comePrima, alSottofondo, {.Intersezioni = 0, .Proiezioni = 0});
        EXPECT_EQ(Linea(comePrima, 2), c.ProgettoAtteso) << c.Che << ", the design refers to its foundation";
        ElaboraSezione(altrove, StratiConRilievo, {.Intersezioni = 0, .Proiezioni = 0});
        EXPECT_EQ(Linea(altrove, 2), c.ProgettoAtteso) << c.Che << ", on another survey";
        EXPECT_EQ(Linea(altrove, 3), c.SottofondoAtteso) << c.Che << ", on another survey";
        // A copy on a layer that refers to the ground lies as the design would, so much lower; what was typed
        // beyond either changes nothing.
        constexpr int Copia = 9;
        if (!std::ranges::all_of(originali, [](const RPSez& p) { return p.Quota.has_value(); })) continue;
        for (const int lato : {1, -1}) {
            ListaStrati strati = StratiDiProva;
            strati.push_back({"Copia", Copia, TipoDaOrdinare, StratoTerreno});
            if (lato < 0) strati.push_back(strati.back());  // a job from elsewhere may name it twice
            PuntiSezione conCopia = originali, bassi = originali;
            for (RPSez& p : bassi) {
                if (p.Strato != StratoProgetto) continue;
                *p.Quota -= 0.3;
                conCopia.push_back(p), conCopia.back().Strato = Copia;
            }
            AggiungiStrato(conCopia, Copia, {{15, 99}});
            AggiungiStrato(conCopia, StratoProgetto, {{14, 98}, {14.5, 99}});
            for (PuntiSezione* sezione : {&bassi, &conCopia}) {
                for (RPSez& p : *sezione) p.DAsse *= lato;
                ElaboraSezione(*sezione, strati, {.Intersezioni = 0, .Proiezioni = 0});
            }
            const std::string attesa = Linea(bassi, 2);
            EXPECT_EQ(Linea(conCopia, Copia), lato < 0 ? "-15:99 " + attesa : attesa + " 15:99") << c.Che;
        }
    }
}

// On a layer that refers to the design a copy is as thick there as on the axis, whatever was done since.
TEST(SectionProcessing, ACopyKeepsItsDitchBelowTheDesigns) {
    constexpr int Copia = 9;
    ListaStrati strati = StratiDiProva;
    strati.push_back({"Copia", Copia, TipoDaOrdinare, StratoProgetto});
    const auto costruisci = [](PuntiSezione& punti,
                               const std::vector<Punto>& fosso) {  // 3 m above the ground
        std::erase_if(punti, [](const RPSez& p) { return p.Strato == StratoProgetto; });
        const size_t da = punti.size();
        AggiungiStrato(punti, StratoProgetto, {{0, 103}, {2, 103}, {3, 102}});
        AggiungiStrato(punti, StratoProgetto, fosso);
        for (size_t i = da; i < punti.size(); ++i) punti[i].Origin = DelProgetto;
        punti[da + 2].Proiezione = StratoTerreno;
    };
    const auto copia = [&](PuntiSezione punti) {
        ElaboraSezione(punti, strati, {.Intersezioni = 0, .Proiezioni = 0});
        return Linea(punti, Copia);
    };
    PuntiSezione punti;
    AggiungiStrato(punti, StratoTerreno, {{-20, 100}, {20, 100}});
    costruisci(punti, {{3, 102}, {3.5, 101.5}, {4, 101.5}, {4.5, 102}});
    for (RPSez p : PuntiSezione(punti))
        if (p.Strato == StratoProgetto)
            p.Strato = Copia, p.Origin = CopiatoDalProgetto, *p.Quota -= 0.3, punti.push_back(p);
    const std::string attesa = "0:102.7 2:102.7 4.7:100 5:99.7 5.5:99.2 6:99.2 6.5:99.7";
    EXPECT_EQ(copia(punti), attesa);

    PuntiSezione scritti = punti, corretti = punti;
    AggiungiStrato(scritti, Copia, {{15, 99}});
    EXPECT_EQ(copia(scritti), attesa + " 15:99");
    for (size_t i = corretti.size() - 4; i < corretti.size(); ++i) *corretti[i].Quota += 0.2;
    EXPECT_EQ(copia(corretti), "0:102.7 2:102.7 4.7:100 5:99.9 5.5:99.4 6:99.4 6.5:99.9");

    costruisci(punti, {{3, 102}, {3.4, 101.4}, {3.8, 102}});
    EXPECT_EQ(copia(punti), attesa) << "the design has another ditch now";
    ElaboraSezione(punti, strati, {.PerSalvare = true});
    costruisci(punti, {{3, 102}, {3.4, 101.4}, {3.8, 102}});
    EXPECT_EQ(copia(punti), attesa) << "stored, and built again";
}

TEST(SectionProcessing, WhatIsTypedBeyondASlopeStaysThere) {
    // A cutting 2 m wide on each side of the axis, with slopes of 1:1 that were drawn 3 m long.
    struct Caso {
        const char* Che;
        double Terreno;
        std::vector<Punto> Scritti;
        std::string Resta, Alzata;  // the right side as typed, and when the road is 1 m higher
        int Proietta = -1;          // the typed one that is carried on
        bool ConFosso = false;      // a ditch was built there, too
    };
    const Caso casi[] = {
        {"a ditch on the ground",
         104,
         {{8, 104}, {8.5, 103.5}, {9, 104}},
         "2:100 6:104 8:104 8.5:103.5 9:104",
         "2:101 5:104 7:104 7.5:103.5 8:104"},
        {"one where a short slope ends",
         102,
         {{4, 102}, {4.5, 101.5}, {5, 102}},
         "2:100 4:102 4.5:101.5 5:102",
         "2:101 3:102 3.5:101.5 4:102"},
        {"bottom and outer edge of one below a slope that was drawn too long",
         101,
         {{3.5, 100.5}, {4, 101}},
         "2:100 3:101 3.5:100.5 4:101",
         "2:101 2.5:100.5 3:101"},
        {"a wide one, beyond that slope, too",
         101,
         {{4, 100.5}, {6, 101}},
         "2:100 3:101 4:100.5 6:101",
         "2:101 3:100.5 5:101"},
        {"a bank that goes on from the end of that slope",
         102,
         {{7, 103}, {8, 102}},
         "2:100 5:103 7:103 8:102",
         "2:101 5:104 7:104 8:103"},
        {"a bank beyond a slope that was drawn too long",
         102,
         {{4.5, 102.5}, {5.5, 102.5}, {6, 102}},
         "2:100 4:102 4.5:102.5 5.5:102.5 6:102",
         "2:101 3:102 3.5:102.5 4.5:102.5 5:102"},
        {"a ditch beside a road that lies on the ground",
         100,
         {{4, 100}, {4.5, 99.5}, {5, 100}},
         "2:100 4:100 4.5:99.5 5:100",
         "2:101 4:101 4.5:100.5 5:101"},
        {"a berm, and its slope",
         106,
         {{6, 103}, {7, 104}},
         "2:100 5:103 6:103 9:106",
         "2:101 5:104 6:104 8:106",
         1},
        {"a wide berm near the top",
         103.5,
         {{8, 103}, {8.5, 103.5}},
         "2:100 5:103 8:103 8.5:103.5",
         "2:101 5:104 8:104 8.5:104.5"},
        {"a berm, its slope and a ditch",
         106,
         {{6, 103}, {7, 104}, {10, 106}, {11, 105}},
         "2:100 5:103 6:103 9:106 10:106 11:105",
         "2:101 5:104 6:104 8:106 9:106 10:105",
         1},
        {"a channel with upright sides",
         104,
         {{7, 104}, {7, 103.5}, {8, 103.5}, {8, 104}},
         "2:100 6:104 7:104 7:103.5 8:103.5 8:104",
         "2:101 5:104 6:104 6:103.5 7:103.5 7:104"},
        {"a strip on the ground", 104, {{8, 104}}, "2:100 6:104 8:104", "2:101 5:104 7:104"},
        {"the end of the slope itself", 104, {{6, 104}}, "2:100 6:104", "2:101 5:104"},
        {"a wall on a berm, a slope above it and a ditch",
         106,
         {{6, 103}, {6, 104}, {7, 105}, {9, 106}, {10, 105}},
         "2:100 5:103 6:103 6:104 8:106 9:106 10:105",
         "2:101 5:104 6:104 6:105 7:106 8:106 9:105",
         2},
        {"a bank beyond a built ditch",
         104,
         {{9, 104}, {10, 105}},
         "2:100 6:104 7:103 8:104 9:104 10:105",
         "2:101 5:104 6:103 7:104 8:104 9:105",
         -1,
         true},
    };
    const OpzioniSezioni opzioni{.Intersezioni = OpzioniSezioni::Mai, .Proiezioni = OpzioniSezioni::Mai};
    for (const Caso& c : casi)
        for (const int lato : {1, -1}) {
            PuntiSezione prima;
            AggiungiStrato(prima, 1, {{-20, c.Terreno}, {20, c.Terreno}});
            if (c.ConFosso) AggiungiStrato(prima, 2, {{-7, 103}, {-6, 102}});
            AggiungiStrato(prima, 2, {{-5, 103}, {-2, 100}, {0, 100}, {2, 100}, {5, 103}});
            if (c.ConFosso) AggiungiStrato(prima, 2, {{6, 102}, {7, 103}});
            for (RPSez& p : prima) {
                if (p.Strato == 2) p.Origin = DelProgetto, p.Origine.Riga = 0;
                if (std::abs(p.DAsse) == 5) p.Proiezione = 1, p.CColleg = "***";
            }
            PuntiSezione punti = prima;
            punti[0].DAsse = -25, punti[1].DAsse = 25;  // the ground was typed over, too
            for (const Punto p : c.Scritti) AggiungiStrato(punti, 2, {{p.Est * lato, p.Nord}});
            if (c.Proietta >= 0) punti[prima.size() + c.Proietta].Proiezione = 1;
            const auto destra = [&](PuntiSezione sezione, double sale) {
                for (RPSez& p : sezione) {
                    p.DAsse *= lato;
                    if (p.Strato == 2 && p.Origin == DelProgetto) *p.Quota += sale;
                }
                OrdinaPuntiSezione(sezione, StratiDiProva);
                ElaboraSezione(sezione, StratiDiProva, opzioni);
                const auto doppi = std::ranges::unique(sezione, StessoPuntoInSezione);
                sezione.erase(doppi.begin(), doppi.end());
                const std::string linea = Linea(sezione, 2);
                return linea.substr(linea.find(' ', linea.find(" 0:") + 1) + 1);
            };
            PuntiSezione aMano = punti, primaAMano = prima;  // where nothing was built
            for (PuntiSezione* p : {&aMano, &primaAMano})
                for (RPSez& q : *p) q.Origin.clear();
            const PuntiSezione scritti = aMano;
            TerminaScarpate(aMano, primaAMano, StratiDiProva, opzioni);
            EXPECT_TRUE(aMano == scritti) << c.Che << lato;

            // Half a road, beside its axis.
            const auto meta = [lato](PuntiSezione sezione) {
                std::erase_if(sezione, [lato](auto& p) { return p.Strato == 2 && p.DAsse * lato <= 0; });
                return sezione;
            };
            PuntiSezione mezza = meta(punti), intera = punti;
            TerminaScarpate(mezza, meta(prima), StratiDiProva, opzioni);
            TerminaScarpate(intera, prima, StratiDiProva, opzioni);
            if (!c.ConFosso) {
                EXPECT_EQ(Linea(mezza, 2), Linea(meta(intera), 2)) << c.Che << lato;
            }

            const auto suRilievo = [lato](PuntiSezione sezione) {  // the other side ends on the terrain
                sezione = SuRilievo(std::move(sezione));
                for (RPSez& p : sezione)
                    if (p.Proiezione && p.DAsse * lato < 0) p.Proiezione = StratoTerreno;
                return sezione;
            };
            PuntiSezione altrove = suRilievo(punti);
            TerminaScarpate(altrove, suRilievo(prima), StratiConRilievo, opzioni);
            EXPECT_TRUE(altrove == suRilievo(intera)) << c.Che << lato;

            PuntiSezione inOrdine = punti;
            OrdinaPerDistanza(inOrdine, StratiDiProva);
            TerminaScarpate(inOrdine, prima, StratiDiProva, opzioni);
            EXPECT_EQ(destra(inOrdine, 1), c.Alzata) << c.Che << lato;
            TerminaScarpate(punti, prima, StratiDiProva, opzioni);
            EXPECT_EQ(destra(punti, 0), c.Resta) << c.Che << lato;
            EXPECT_EQ(destra(punti, 1), c.Alzata) << c.Che << lato;

            // Stored after each row.
            PuntiSezione unoAllaVolta = prima;
            for (size_t i = 0; i < c.Scritti.size(); ++i) {
                const PuntiSezione salvati = unoAllaVolta;
                AggiungiStrato(unoAllaVolta, 2, {{c.Scritti[i].Est * lato, c.Scritti[i].Nord}});
                if (c.Proietta == int(i)) unoAllaVolta.back().Proiezione = 1;
                TerminaScarpate(unoAllaVolta, salvati, StratiDiProva, opzioni);
                unoAllaVolta.back().Origine.Riga = 0;
            }
            EXPECT_EQ(destra(unoAllaVolta, 0), c.Resta) << c.Che << lato;
            EXPECT_EQ(destra(unoAllaVolta, 1), c.Alzata) << c.Che << lato;

            // Typed again once the road is higher, at the same place or further out.
            for (const double via : {0, 1}) {
                if (c.Scritti.back().Nord != c.Terreno) continue;
                PuntiSezione alzati = punti, scritti;
                for (RPSez& p : alzati) {
                    p.Origine.Riga = 0;
                    if (p.Strato == 2) *p.Quota += 1;
                }
                PuntiSezione ancora = alzati;
                for (size_t i = 0; i < c.Scritti.size(); ++i) {
                    const Punto p = c.Scritti[i] + Punto{via, 0};
                    AggiungiStrato(scritti, 2, {p});
                    ancora[prima.size() + i].DAsse = p.Est * lato, ancora[prima.size() + i].Quota = p.Nord;
                }
                TerminaScarpate(ancora, alzati, StratiDiProva, opzioni);
                EXPECT_THAT(destra(ancora, 0), testing::EndsWith(Linea(scritti, 2))) << c.Che << lato;
            }

            // Taken away again.
            PuntiSezione senza = punti;
            senza.resize(prima.size());
            TerminaScarpate(senza, punti, StratiDiProva, opzioni);
            EXPECT_EQ(destra(senza, 0), destra(prima, 0)) << c.Che << lato;
        }
}

TEST(SectionProcessing, SlopesGoOnOnceMoreWhereOnlyWhatWasTypedHadStoppedThem) {
    // The same cutting; the changes of each time that it is opened.
    using Modifica = std::function<void(PuntiSezione&)>;
    const auto scrive = [](std::vector<Punto> punti) -> Modifica {
        return [=](PuntiSezione& sezione) { AggiungiStrato(sezione, 2, punti); };
    };
    const auto toglie = [](size_t righe) -> Modifica {
        return [=](PuntiSezione& sezione) { sezione.resize(sezione.size() - righe); };
    };
    const auto ferma = [](PuntiSezione& sezione) {
        sezione[6].DAsse = 4, sezione[6].Quota = 102, sezione[6].Proiezione = 0;
    };
    const struct {
        const char* Che;
        std::vector<Modifica> Volte;
        std::string Resta;
        double Terreno = 104;
    } casi[] = {
        {"the user stops it", {ferma}, "2:100 4:102"},
        {"a berm, which goes again", {scrive({{6, 103}, {7, 104}}), toglie(2)}, "2:100 6:104"},
        {"and the user stops it then",
         {scrive({{6, 103}, {7, 104}}), [&](auto& s) { toglie(2)(s), ferma(s); }},
         "2:100 4:102"},
        {"the first row of a ditch was stored alone",
         {scrive({{8, 104}}), scrive({{8.5, 103.5}, {9, 104}})},
         "2:100 6:104 8:104 8.5:103.5 9:104"},
        {"the user lets it go on flatter",
         {[&](auto& s) {
             s[6].Proiezione = 0, scrive({{8, 104}})(s);
         }},
         "2:100 5:103 8:104"},
        {"the left side is corrected later", {ferma, scrive({{-8, 104}})}, "2:100 4:102"},
        {"a wall at its end, then what lies behind it",
         {scrive({{5, 104}}), scrive({{6, 104}}), scrive({{7, 105}})},
         "2:100 5:103 5:104 6:104 7:105"},
        {"a berm beyond the place where the slope came out of the ground",
         {[](auto& s) {
             s[6].DAsse = 7;
             s.insert(s.begin() + 6,
                      {{.Strato = 2, .DAsse = 3, .Quota = 101}, {.Strato = 2, .DAsse = 5, .Quota = 101}});
         }},
         "2:100 3:101 5:101 6:102",
         102},
        {"a wall at the road, and a ditch before the end that was drawn",
         {[&](auto& s) {
             s[6].DAsse = 3, s[6].Quota = 104.5;
             s.insert(s.begin() + 6, {.Strato = 2, .DAsse = 2, .Quota = 103.5});
             scrive({{2.8, 104}, {3.3, 103.5}, {3.8, 104}})(s);
         }},
         "2:100 2:103.5 2.5:104 2.8:104 3.3:103.5 3.8:104"},
        {"a ditch that begins a hair before the ground",
         {[&](auto& s) {
             s[6].DAsse = 3, s[6].Quota = 101;
             scrive({{2.496, 100.5}, {3, 100}, {3.5, 100.5}})(s);
         }},
         "2:100 2.496:100.5 3:100 3.5:100.5",
         100.5},
    };
    for (const auto& c : casi) {
        PuntiSezione punti;
        AggiungiStrato(punti, 1, {{-20, c.Terreno}, {20, c.Terreno}});
        AggiungiStrato(punti, 2, {{-5, 103}, {-2, 100}, {0, 100}, {2, 100}, {5, 103}});
        for (RPSez& p : punti)
            if (p.Strato == 2) p.Origin = DelProgetto;
        for (const int i : {2, 6}) punti[i].Proiezione = 1, punti[i].CColleg = "***";
        for (const Modifica& modifica : c.Volte) {
            const PuntiSezione prima = punti;
            modifica(punti);
            for (RPSez& p : punti) p.Origine.Riga = 0;
            TerminaScarpate(punti, prima, StratiDiProva, {});
        }
        ElaboraSezione(punti, StratiDiProva, {.Intersezioni = 0, .Proiezioni = 0});
        const auto doppi = std::ranges::unique(punti, StessoPuntoInSezione);
        punti.erase(doppi.begin(), doppi.end());
        EXPECT_THAT(Linea(punti, 2), testing::EndsWith(" 0:100 " + c.Resta)) << c.Che;
    }
}

TEST(SectionProcessing, SlopesOfOtherLayersNeedNoDesign) {
    PuntiSezione punti;  // a pit below level ground
    AggiungiStrato(punti, 1, {{-20, 100}, {20, 100}});
    AggiungiStrato(punti, 3, {{-4, 98}, {-3, 97}, {3, 97}, {4, 98}});
    punti[2].Proiezione = punti[5].Proiezione = StratoTerreno;
    EXPECT_FALSE(ElaboraSezione(punti, StratiDiProva, {}).isEmpty()) << "the design is missing";
    EXPECT_THAT(Linea(punti, 3), testing::StartsWith("-6:100"));
    EXPECT_THAT(Linea(punti, 3), testing::EndsWith("6:100"));

    // A slope that goes on above what was typed beyond it.
    punti.clear();
    AggiungiStrato(punti, 1, {{-20, 100}, {20, 100}});
    AggiungiStrato(punti, 3, {{0, 96}, {3, 97}, {4, 98}, {5, 98}});
    punti[4].Proiezione = StratoTerreno;
    ElaboraSezione(punti, StratiDiProva, {.Proiezioni = OpzioniSezioni::Mai});
    EXPECT_EQ(Linea(punti, 3), "0:96 3:97 5:98 6:100");

    const ListaStrati senzaProgetto = {StratiDiProva[0], StratiDiProva[2]};
    EXPECT_EQ(ElaboraSezione(punti, senzaProgetto, {}).size(), 1);
    punti.resize(1), punti[0].Quota.reset();
    EXPECT_EQ(ElaboraSezione(punti, senzaProgetto, {}).size(), 1) << "the ground has no elevation yet";

    // One that rises ends nowhere, though the ground lies as high as its foot further on.
    punti.clear();
    AggiungiStrato(punti, 1, {{-20, 95}, {4, 95}, {5, 100}, {20, 100}});
    AggiungiStrato(punti, 3, {{0, 100}, {2, 100}, {3, 101}});
    punti.back().Proiezione = StratoTerreno;
    ElaboraSezione(punti, StratiDiProva, {.Proiezioni = OpzioniSezioni::Mai});
    EXPECT_EQ(Linea(punti, 3), "0:100 2:100 3:101");
}

TEST(SectionProcessing, TellsWhatItDidAndWhatIsMissing) {
    ListaSezioni sezioni(4);
    for (int i = 0; i < 4; ++i) sezioni[i].Testa.NomeSez = QString::number(i + 1);
    AggiungiStrato(sezioni[0].Punti, 1, {{0, 100}, {-4, 100}, {4, 100}});
    sezioni[1].Punti = sezioni[2].Punti = sezioni[0].Punti;
    AggiungiStrato(sezioni[1].Punti, 2, {{-5, 98}, {4, 102}});
    sezioni[2].Punti = sezioni[1].Punti;
    for (const int i : {1, 2}) sezioni[2].Punti[i].Est = 1000 + i, sezioni[2].Punti[i].Nord = 2000;
    OpzioniSezioni opzioni;
    opzioni.Dettagli = true;
    const QStringList relazione = ElaboraSezioni(sezioni, StratiDiProva, opzioni);
    const QStringList fatto = {"  Alcuni punti sono stati ordinati",
                               "  Controllo estremi: aggiunto punto inizio sezione sullo strato Terreno",
                               "  Intersezione semplice: calcolati 1 nuovi punti",
                               "  Proiezione fra strati: aggiunti 2 nuovi punti"};
    const QStringList attesa =
        QStringList{"Sezione 1: ", fatto[0], "  ATTENZIONE! Dati non trovati sullo strato Progetto",
                    "Sezione 2: "} +
        fatto +
        QStringList{"  ATTENZIONE! Calcolo coordinate: non esiste nessun punto con coordinate note",
                    "Sezione 3: "} +
        fatto + QStringList{"Sezione 4: numero di punti insufficiente per l'elaborazione"};
    EXPECT_EQ(relazione.join('\n').toStdString(), attesa.join('\n').toStdString());
    EXPECT_NEAR(sezioni[2].Punti[0].Est, 1000.875, 1e-9);  // the coordinates of the new ones lie between
}

}  // namespace
