#include "design/sections/areas.h"

#include <gtest/gtest.h>

#include <cmath>
#include <random>
#include <set>

#include "section_cases.h"

namespace {

// Upright strips between all points of both lines, where the terrain goes on level to the ends of the design.
ScavoRiporto AreaDaStrisce(const std::vector<Punto>& terreno, const std::vector<Punto>& progetto) {
    std::set<double> confini;
    for (const auto* linea : {&terreno, &progetto})
        for (const Punto p : *linea)
            confini.insert(std::clamp(p.Est, progetto.front().Est, progetto.back().Est));
    ScavoRiporto area;
    for (auto da = confini.begin(), a = std::next(da); a != confini.end(); ++da, ++a) {
        const auto quota = [mezzo = (*da + *a) / 2](const std::vector<Punto>& linea, double est) {
            const auto dopo = std::ranges::upper_bound(linea, mezzo, {}, &Punto::Est);
            if (dopo == linea.begin()) return dopo->Nord;
            const Punto prima = *std::prev(dopo);
            if (dopo == linea.end()) return prima.Nord;
            return std::lerp(prima.Nord, dopo->Nord, (est - prima.Est) / (dopo->Est - prima.Est));
        };
        const double sinistra = quota(progetto, *da) - quota(terreno, *da),
                     destra = quota(progetto, *a) - quota(terreno, *a);
        const auto sopra = [largo = *a - *da](double h1, double h2) {  // up to where the lines cross
            if (h1 * h2 >= 0) return std::max(0.0, (h1 + h2) / 2 * largo);
            return std::pow(std::max(h1, h2), 2) / std::abs(h1 - h2) / 2 * largo;
        };
        area.Riporto += sopra(sinistra, destra);
        area.Scavo -= sopra(-sinistra, -destra);
    }
    return area;
}

class Caso {
 public:
    explicit Caso(unsigned seme) : Generatore(seme) {}
    double Numero(double min, double max) { return std::uniform_real_distribution(min, max)(Generatore); }

    // As it is measured: to the millimetre, with points next to each other and steps upright or nearly so.
    std::vector<Punto> Linea(double da, double a, double passo, double scarto) {
        const auto millimetri = [](double v) { return std::round(v * 1000) / 1000; };
        std::vector<Punto> linea = {{millimetri(da), millimetri(Numero(-scarto, scarto))}};
        for (bool gradino = false; linea.back().Est < a;) {
            const double tipo = Numero(0, 1);
            gradino = tipo < 0.1 && !gradino;
            const double avanti = gradino ? 0 : tipo < 0.2 ? 0.003 : Numero(0.01, 2 * passo);
            linea.push_back({millimetri(linea.back().Est + avanti), millimetri(Numero(-scarto, scarto))});
        }
        return linea;
    }

 private:
    std::mt19937 Generatore;
};

TEST(SectionAreas, AgreeWithUprightStrips) {
    ListaSezioni sezioni;
    std::vector<ScavoRiporto> attese;
    for (unsigned seme = 0; seme < 3000; ++seme) {
        Caso caso(seme);
        const std::vector<Punto> terreno = caso.Linea(-10, 10, 0.8, 1);
        std::vector<Punto> progetto = caso.Linea(caso.Numero(-12, -3), caso.Numero(3, 11), 2, 1.5);
        if (seme % 3 == 0) {  // on the left they are one
            std::erase_if(progetto, [](Punto p) { return p.Est < 0; });
            progetto.insert(progetto.begin(), terreno.begin(),
                            std::find_if(terreno.begin(), terreno.end(), [](Punto p) { return p.Est >= 0; }));
        }
        RSez& sezione = sezioni.emplace_back();
        AggiungiStrato(sezione.Punti, 1, terreno);
        AggiungiStrato(sezione.Punti, 2, progetto);
        attese.push_back(AreaDaStrisce(terreno, progetto));
    }
    const auto aree = CalcolaAree(sezioni, StratiDiProva, {{1, 2}, {2, 1}}, {}, true);
    for (size_t i = 0; i < sezioni.size(); ++i) {
        SCOPED_TRACE(i);
        const ScavoRiporto& totale = aree[0][i].Totale;
        ASSERT_NEAR(totale.Scavo, attese[i].Scavo, 1e-5);
        ASSERT_NEAR(totale.Riporto, attese[i].Riporto, 1e-5);
        ASSERT_NEAR(aree[1][i].Totale.Riporto, -totale.Scavo, 1e-9);
        for (const RTrapezio& t : aree[0][i].Trapezi)  // each strip is one or the other
            ASSERT_GT(t.AltezzaSx() * t.AltezzaDx(), -1e-6);
    }
}

// The ground was surveyed from -5 to 5 m.
TEST(SectionAreas, TellWhereTheyAreDoubtful) {
    const struct {
        std::vector<Punto> Progetto;
        bool Chiede;  // its last point, to be carried on to the ground
        bool Sospesa, OltreRilievo;
    } casi[] = {
        {{{-5, 103}, {0, 99}, {2, 99}}, false, true, false},  // away from the ground on the right
        {{{-5, 103}, {0, 99}, {1, 99.4}}, false, false, false},
        {{{-5, 103}, {0, 99}, {1, 99.35}}, false, false, false},
        {{{-5, 103}, {0, 99}, {1, 99.1}}, false, true, false},
        {{{-5, 103}, {2, 103}, {2, 98.9}, {2, 97}}, false, false, false},  // a wall down into the ground
        {{{-5, 103}, {2, 97}, {2, 98}, {2, 103}}, false, false, false},    // and one up through it
        {{{-5, 103}, {2, 103}, {2, 99}}, false, true, false},              // too low a wall
        {{{-5, 103}, {0, 103}, {1, 102}}, true, true, false},              // falls no faster than the ground
        {{{-5, 103}, {0, 103}, {1, 101}}, true, false, false},
        {{{-5, 103}, {0, 103}, {8, 97}}, false, false, true},
        {{{-5, 103}, {0, 103}, {5, 97}, {8, 97}}, false, false, false},  // nothing beyond
        {{{0, 105}}, false, false, false},
        {{{-5, 103}, {0, 103}, {9, 96}}, true, false, true},
    };
    ListaSezioni sezioni;
    for (const auto& c : casi) {
        PuntiSezione& punti = sezioni.emplace_back().Punti;
        AggiungiStrato(punti, 1, {{-5, 103}, {0, 100}, {5, 97}});
        AggiungiStrato(punti, 2, c.Progetto);
        punti.back().Proiezione = c.Chiede;
        AggiungiStrato(punti, 3, {{-9, 110}, {9, 110}});
    }
    for (int volta = 0; volta < 2; ++volta) {
        const auto aree = CalcolaAree(sezioni, StratiDiProva, {{1, 2}, {2, 1}, {2, 3}}, {}, true);
        for (size_t i = 0; i < sezioni.size(); ++i) {
            SCOPED_TRACE(i);
            for (const size_t coppia : {0, 1}) {
                EXPECT_EQ(aree[coppia][i].Sospesa, casi[i].Sospesa);
                EXPECT_EQ(aree[coppia][i].OltreRilievo, casi[i].OltreRilievo);
            }
            EXPECT_EQ(aree[2][i].Sospesa, casi[i].Sospesa && casi[i].Chiede) << "above another layer";
            EXPECT_FALSE(aree[2][i].OltreRilievo);
        }
        ElaboraSezioni(sezioni, StratiDiProva, {.PerSalvare = true});  // no survey of the user's
    }
}

// Level ground, a layer above it on the right, and a road that comes from the left.
TEST(SectionAreas, AreOpenWhereWhatAsksDoesntArrive) {
    const struct {
        std::vector<Punto> Bordo;
        int Chiede;  // the first of these points
        RCoppiaStrati Coppia;
        bool Sospesa;
    } casi[] = {
        {{{5, 100}, {6, 101.5}}, StratoTerreno, {1, 2}, false},  // beyond it hangs the bank of a ditch
        {{{5, 101}, {6, 100}}, StratoTerreno, {1, 2}, true},
        {{{5, 102.5}}, -1, {1, 2}, false},  // the other layer will do
        {{{5, 102}}, StratoTerreno, {1, 2}, true},
        {{{5, 102.5}}, 0, {2, 3}, false},
        {{{5, 100.5}, {6, 102}}, 3, {2, 3}, true},
        {{{5, 101}}, -1, {1, 2}, true},          // between both
        {{{5, 99}, {5, 101}}, 3, {1, 2}, true},  // a wall through the ground, which it didn't ask for
    };
    for (const auto& c : casi) {
        RSez sezione;
        AggiungiStrato(sezione.Punti, StratoTerreno, {{-20, 100}, {20, 100}});
        AggiungiStrato(sezione.Punti, 3, {{3, 102}, {20, 102}});
        AggiungiStrato(sezione.Punti, StratoProgetto, {{-9, 100}, {0, 101}, {4, 101}});
        AggiungiStrato(sezione.Punti, StratoProgetto, c.Bordo);
        sezione.Punti[sezione.Punti.size() - c.Bordo.size()].Proiezione = c.Chiede;
        EXPECT_EQ(CalcolaAree({sezione}, StratiDiProva, {c.Coppia}, {}, true)[0][0].Sospesa, c.Sospesa)
            << &c - casi;
    }
}

// A road 8 m wide at 100, with slopes of 1 on 1 in a cutting and 2 on 3 on an embankment. Below it lies layer
// 3, and below that layer 4, whose ends ask for it.
TEST(SectionAreas, OfPavementsBelowEachOther) {
    constexpr double Monte = 103, Valle = 97;
    const struct {
        const char* Perche;
        double Sinistra, Destra;          // the ground
        std::vector<Punto> Sopra, Sotto;  // from the axis to the right, and the same to the left
        double Area;
        bool Sospesa;
        double Pendenza = 0;
        int Chiede = 3;
    } casi[] = {
        {"misses it on the slope", Valle, Valle, {{3.5, 99.9}}, {{3.5, 99.5}}, 0.4 * 7, true},
        {"no slope to meet", Monte, Monte, {{3.5, 99.9}}, {{3.5, 99.5}}, 0.4 * 7, false},
        {"one side of each", Monte, Valle, {{3.5, 99.9}}, {{3.5, 99.5}}, 0.4 * 7, true},
        {"asks for the road", Monte, Valle, {{3.5, 99.9}}, {{3.5, 99.5}}, 0.4 * 7.65, false, 0, 2},
        {"asks for the road", Valle, Valle, {{3.5, 99.9}}, {{4.9, 99.5}}, 0.4 * 8.3, false, 0, 2},
        {"in the bank of a curve", Monte, Monte, {{3.5, 99.9}}, {{3.5, 99.5}}, 0.4 * 7, false, 0.07},
        {"asks for the road", Monte, Monte, {{3.5, 99.9}}, {{3.5, 99.5}}, 0.4 * 7, false, 0, 2},
        {"its edges go down", Monte, Monte, {{3.5, 99.9}}, {{3, 99.5}, {3.5, 99}}, 0.4 * 7 + 0.25, false},
        {"its sides lean up", Valle, Valle, {{3.5, 99.9}}, {{3.3, 99.5}, {3.5, 99.7}}, 0.4 * 7, false},
        {"a trench", Valle, Valle, {{3.5, 99.9}}, {{0.5, 98.5}, {1, 99}}, 1.4 * 2.4, false},
        {"a trench with upright sides", Valle, Valle, {{3.5, 99.9}}, {{0.4, 98.5}}, 1.4 * 0.8, true},
        {"a trench with upright sides", Monte, Monte, {{3.5, 99.9}}, {{0.4, 98.5}}, 1.4 * 0.8, false},
        {"a trench beside it", Monte, Monte, {{3, 99.9}}, {{3.2, 98}, {3.6, 98.6}}, 1.9 * 6, true},
        {"a trench that misses it", Monte, Monte, {{3.5, 99.9}}, {{3, 98}, {3.4, 98.6}}, 12.68, true},
        {"wider", Monte, Monte, {{3, 99.9}}, {{3.5, 99.5}}, 0.4 * 6, true},
        {"wider", Valle, Valle, {{3, 99.9}, {3.1, 100}}, {{3.5, 99.5}}, 0.4 * 6.2 + 0.01, true},
        {"wider, and thin", Monte, Monte, {{3, 99.95}}, {{3.5, 99.92}}, 0.03 * 6, true},
        {"wider than the slope", Valle, Valle, {{3.5, 99.9}}, {{5.2, 99.5}}, 0.4 * 8.3, true},
        {"above it", Monte, Monte, {{3.5, 99.9}}, {{3, 100.3}}, 0, true},
        {"asks for the ground", Monte, Monte, {{3.5, 99.9}}, {{3.5, 99.5}}, 0.4 * 7, true, 0, 1},
        {"asks for the ground", Valle, Valle, {{3.5, 99.9}}, {{3.5, 99.5}}, 0.4 * 7, true, 0, 1},
        {"above what will be dug", Monte, Monte, {{3.5, 101}}, {{3, 100.5}}, 0.5 * 6, false},
        {"in the air", Valle, Valle, {{3.5, 99.9}}, {{3, 99}, {4.5, 98}}, 0.9 * 8.3 + 2.645 / 3, true, 0, 2},
    };
    for (const auto& c : casi)
        for (const int tipo : {TipoAttuale, TipoStrada, TipoFondazione, TipoDaOrdinare, TipoDaNonOrdinare})
            for (const int lato : {1, -1}) {
                SCOPED_TRACE(testing::Message()
                             << c.Perche << ' ' << &c - casi << ' ' << tipo << ' ' << lato);
                ListaStrati strati = {
                    StratiDiProva[0], StratiDiProva[1], {"Binder", 3, tipo, 2}, {"Base", 4, tipo, 3}};
                if (lato < 0 && c.Sotto.size() == 1) std::swap(strati[2], strati[3]);  // made in either order
                PuntiSezione punti;
                const auto aggiungi = [&](int strato, std::vector<Punto> linea, int chiede) {
                    AggiungiStrato(punti, strato, linea);
                    punti.back().Proiezione = punti[punti.size() - linea.size()].Proiezione = chiede;
                };
                const auto simmetrica = [](const std::vector<Punto>& destra, bool asse) {
                    std::vector<Punto> linea(asse, Punto{0, destra[0].Nord});
                    for (const Punto p : destra)
                        linea.insert(linea.begin(), {-p.Est, p.Nord}), linea.push_back(p);
                    return linea;
                };
                const auto scarpata = [](double terreno) {
                    return terreno == Monte ? Punto{5, 101} : Punto{5.5, 99};
                };
                const Punto sinistra = scarpata(c.Sinistra);
                aggiungi(1, {{-20, c.Sinistra}, {0, c.Sinistra}, {0, c.Destra}, {20, c.Destra}}, 0);
                aggiungi(2, {{-sinistra.Est, sinistra.Nord}, {-4, 100}, {4, 100}, scarpata(c.Destra)}, 1);
                aggiungi(3, simmetrica(c.Sopra, true), 2);
                aggiungi(4, simmetrica(c.Sotto, lato > 0), c.Chiede);
                for (RPSez& p : punti) {
                    if (p.Strato != 1) *p.Quota += c.Pendenza * p.DAsse;
                    p.DAsse *= lato;
                }
                const AreaTraStrati area = CalcolaAree({RSez{{}, punti}}, strati, {{4, 3}}, {}, true)[0][0];
                EXPECT_NEAR(area.Totale.Riporto, c.Area, 1e-6);
                EXPECT_EQ(area.Sospesa, c.Sospesa);
            }
}

// Neither a strip that rises behind the slope nor a hill that meets the road's edge hides that the lower one
// ends before the slope.
TEST(SectionAreas, OfPavementsBeforeASlopeThatBeginsOrEndsOnTheGround) {
    const struct {
        std::vector<Punto> Terreno, Progetto;  // on the right
    } casi[] = {{{{0, 99.3}, {5.05, 99.3}, {7.05, 100.3}}, {{4, 100}, {5.05, 99.3}, {7.05, 100.3}}},
                {{{0, 101.4}, {20, 93.4}}, {{3.5, 100}, {4.5, 100}, {6, 99}}}};
    const ListaStrati strati = {
        StratiDiProva[0], StratiDiProva[1], {"Binder", 3, TipoStrada, 2}, {"Base", 4, TipoStrada, 3}};
    for (const auto& c : casi)
        for (const double lato : {1, -1}) {
            RSez sezione;
            AggiungiStrato(sezione.Punti, 1, {{-20, 103}, {0, 103}});
            AggiungiStrato(sezione.Punti, 1, c.Terreno);
            AggiungiStrato(sezione.Punti, 2, {{-7, 103}, {-4, 100}});
            AggiungiStrato(sezione.Punti, 2, c.Progetto);
            for (const int strato : {3, 4}) {
                const double quota = strato == 3 ? 99.9 : 99.5;
                AggiungiStrato(sezione.Punti, strato, {{-3.5, quota}, {0, quota}, {3.5, quota}});
                sezione.Punti.back().Proiezione = sezione.Punti.end()[-3].Proiezione = strato - 1;
            }
            for (RPSez& p : sezione.Punti) p.DAsse *= lato;
            EXPECT_TRUE(CalcolaAree({sezione}, strati, {{4, 3}}, {}, true)[0][0].Sospesa)
                << &c - casi << ' ' << lato;
        }
}

TEST(ProgettoSospeso, TellsOnWhichSide) {
    const struct {
        std::vector<Punto> Terreno, Progetto;
        std::set<double> Chiedono;  // at these distances
        std::array<bool, 2> Sospeso;
    } casi[] = {
        {{{-20, 100}, {20, 100}}, {{-5, 103}, {0, 103}, {3, 103}, {5, 101}}, {5}, {true, false}},
        // of several the outermost counts
        {{{-20, 100}, {20, 100}},
         {{-5, 100}, {0, 103}, {3, 103}, {4, 104}, {5, 101}},
         {4, 5},
         {false, false}},
        {{{-20, 100}, {20, 100}}, {}, {}, {false, false}},
        {{}, {{-5, 103}, {5, 103}}, {}, {false, false}},
    };
    for (const auto& c : casi)
        for (const int lato : {1, -1}) {
            PuntiSezione punti;
            AggiungiStrato(punti, StratoTerreno, c.Terreno);
            AggiungiStrato(punti, StratoProgetto, c.Progetto);
            for (RPSez& p : punti) p.Proiezione = c.Chiedono.contains(p.DAsse), p.DAsse *= lato;
            std::array<bool, 2> sospeso = ProgettoSospeso(punti, StratiDiProva, {});
            if (lato < 0) std::ranges::reverse(sospeso);
            EXPECT_EQ(sospeso, c.Sospeso) << &c - casi << ' ' << lato;
        }
}

// A row whose elevation was not typed yet.
TEST(SectionAreas, DontCountAPointWithoutAnElevation) {
    ListaSezioni sezioni(1);
    AggiungiStrato(sezioni[0].Punti, 1, {{-9, 100}, {4.5, 100}});
    AggiungiStrato(sezioni[0].Punti, 2, {{-5, 100}, {-4, 101}, {4, 101}, {5, 100}, {9, 99}});
    sezioni[0].Punti.back().Quota.reset();
    AggiungiStrato(sezioni[0].Punti, 1, {{12, 0}});
    sezioni[0].Punti.back().Quota.reset();
    for (const bool togli : {true, false}) {
        const OpzioniSezioni opzioni{.TogliEstremi = togli};
        const AreaTraStrati area = CalcolaAree(sezioni, StratiDiProva, {{1, 2}}, opzioni, true)[0][0];
        EXPECT_NEAR(area.Totale.Riporto, 9, 1e-9);
        EXPECT_FALSE(area.Sospesa);
        EXPECT_TRUE(area.OltreRilievo);
    }
}

// On the axis the program's own point may be all that is known.
TEST(SectionAreas, CountGroundThatWasComputedOnTheAxis) {
    ListaSezioni sezioni(1);
    AggiungiStrato(sezioni[0].Punti, 1, {{-5, 100}, {0, 102}, {5, 100}});
    sezioni[0].Punti[1].Origin = CalcolatoFraStrati;
    AggiungiStrato(sezioni[0].Punti, 2, {{-5, 100}, {5, 100}});
    EXPECT_NEAR(CalcolaAree(sezioni, StratiDiProva, {{1, 2}}, {}, true)[0][0].Totale.Scavo, -10, 1e-9);
}

// CALCOLA may merge them where it stores; a kerb counts all the same.
TEST(SectionAreas, CountPointsThatLieNearEachOther) {
    ListaSezioni sezioni(1);
    AggiungiStrato(sezioni[0].Punti, 1, {{-5, 100}, {5, 100}});
    AggiungiStrato(sezioni[0].Punti, 2, {{-5, 101}, {0, 101}, {0, 101.2}, {0.4, 101.2}, {5, 101.2}});
    const OpzioniSezioni opzioni{.DistanzaVicini = 0.5, .DislivelloVicini = 0.5};
    EXPECT_NEAR(CalcolaAree(sezioni, StratiDiProva, {{1, 2}}, opzioni, true)[0][0].Totale.Riporto, 11, 1e-9);
}

TEST(SectionAreas, OfOneSection) {
    PuntiSezione punti;
    AggiungiStrato(punti, 1, {{-6, 100}, {6, 100}});
    AggiungiStrato(punti, 2, {{-5, 98}, {0, 98}, {0, 101}, {5, 101}});
    AggiungiStrato(punti, 3, {{-5, 97}, {5, 102}});
    // Two walls; the second leans over its foot, and is left open there.
    AggiungiStrato(punti, 4, {{2, 102}, {2, 105}, {1, 105}, {1, 102}, {2, 102}});
    AggiungiStrato(punti, 4, {{4, 102}, {5, 104}, {3, 104}, {3, 102}});
    const struct {
        RCoppiaStrati Coppia;
        double Scavo, Riporto;
        size_t Strisce;
    } casi[] = {
        {{1, 2}, -10, 5, 2},
        {{2, 1}, -5, 10, 2},
        {{1, 1}, 0, 0, 1},
        {{4, 4}, 0, 6, 0},
        {{2, 4}, 0, 1 + 1 + 1 + 1, 3},       // from the design up to the foot of the walls
        {{4, 2}, -4 - 6, 0, 3},              // from their top down to it
        {{1, StratoQuotaMassima}, 0, 6, 7},  // the third layer rises above the design at 3 m
        {{1, StratoProgettoMinima}, -11.25, 3, 5},
        {{1, StratoProgettoMassima}, -7.75, 6, 5},
        {{1, 7}, 0, 0, 0},
    };
    for (const auto& c : casi) {
        SCOPED_TRACE(&c - casi);
        const AreaTraStrati area = CalcolaAreaTraStrati(punti, StratiDiProva, c.Coppia);
        EXPECT_NEAR(area.Totale.Scavo, c.Scavo, 1e-9);
        EXPECT_NEAR(area.Totale.Riporto, c.Riporto, 1e-9);
        EXPECT_EQ(area.Trapezi.size(), c.Strisce);
    }
}

// The highest and the lowest design.
TEST(StratiDelProgetto, FollowPavementsFromLayerToLayer) {
    const ListaStrati strati = {{"Terreno", 1, 1, 2},
                                {"Progetto", 2, 2, 1},
                                {"Fondazione", 3, TipoFondazione, 4},
                                {"Base", 4, TipoStrada, 5},
                                {"Usura", 5, TipoStrada, 2},
                                {"Trincea", 6, TipoDaOrdinare, 3},
                                {"Muro", 7, TipoStruttura, 2},
                                {"Ponte", 8, 25, 2},
                                {"Sotto il ponte", 9, TipoFondazione, 8},
                                {"Variante", 10, TipoStrada, 1},
                                {"Sua base", 11, TipoStrada, 10},
                                {"Anello", 12, TipoStrada, 13},
                                {"Anello", 13, TipoStrada, 12}};
    PuntiSezione punti;
    for (const RStrato& s : strati) AggiungiStrato(punti, s.Codice, {{-1, 100}, {1, 100}});
    for (RPSez& p : punti) p.Origin = DelProgetto;
    EXPECT_EQ(StratiDelProgetto({{{}, punti}}, strati), (std::set{2, 3, 4, 5, 8}));
}

// Months of a quarry on layers 3 to 5 beside the ground and a design.
class Cava : public testing::Test {
 protected:
    ListaStrati Strati = {{"Terreno", 1, 1, 2},
                          {"Progetto", 2, 2, 1},
                          {"Mese 1", 3, TipoDaOrdinare, StratoProgetto},
                          {"Mese 2", 4, TipoDaOrdinare, StratoTerreno},
                          {"Parete", 5, TipoDaNonOrdinare, StratoTerreno},
                          {"Fondazione", 6, TipoFondazione, StratoProgetto}};
    AreaTraStrati Fra(const PuntiSezione& punti, RCoppiaStrati coppia) const {
        return CalcolaAree({{{}, punti}}, Strati, {coppia}, {}, false)[0][0];
    }
};

TEST_F(Cava, TellsWhereOneMonthIsNarrowerThanTheOther) {
    // On the left stands a wall, on the right a hill.
    const std::vector<Punto> terreno = {{-30, 102}, {-25, 102}, {-25, 100}, {-10, 100}, {0, 100},
                                        {8, 100},   {10, 103},  {12, 100},  {20, 100}},
                             sei = {{-3, 100}, {-3, 98}, {3, 98}, {3, 100}},
                             nove = {{-4.5, 100}, {-4.5, 98}, {4.5, 98}, {4.5, 100}};
    const struct {
        const char* Nome;
        std::vector<Punto> Mese1, Mese2;
        RCoppiaStrati Coppia;
        bool PiuStretto;
        double Scavo;
    } casi[] = {
        {"a pit to its edges", sei, nove, {1, 3}, false, -12},
        {"a pit that grew", sei, nove, {3, 4}, true, 0},
        {"the other way round", sei, nove, {4, 3}, true, 0},
        {"the ground was measured again beside the pit",
         {{-20, 100}, {-3, 100}, {-3, 98}, {3, 98}, {3, 100}, {7, 100}},
         nove,
         {3, 4},
         false,
         -6},
        {"the same in two halves",
         {{0, 98}, {3, 98}, {3, 100}, {7, 100}, {-3, 98}, {-3, 100}, {-20, 100}},
         nove,
         {3, 4},
         false,
         -6},
        {"a second pit beyond the end",
         sei,
         {{-3, 100}, {-3, 98}, {3, 98}, {3, 100}, {9, 100}, {10, 95}, {11, 100}},
         {3, 4},
         true,
         0},
        {"wider, but as the ground",
         sei,
         {{-9, 100}, {-3, 100}, {-3, 98}, {3, 98}, {3, 100}, {7, 100}},
         {3, 4},
         false,
         0},
        {"the same at the wall, and where the ground was not measured",
         sei,
         {{-35, 102}, {-24.95, 102}, {-24.95, 100}, {-3, 100}, {-3, 98}, {3, 98}, {3, 100}, {7, 100}},
         {3, 4},
         false,
         0},
        {"over the place where two halves of the ground begin",
         {{-2, 100}, {2, 98}, {6, 100}},
         {{0, 100}, {8, 100}, {10, 103}, {-4, 100}, {-20, 100}},
         {3, 4},
         false,
         0},
        {"the hill is gone", sei, {{-3, 100}, {-3, 98}, {3, 98}, {3, 100}, {14, 100}}, {3, 4}, true, 0},
        {"the survey ends in the pit", {{-3, 100}, {-3, 98}, {3, 98}}, {}, {1, 3}, true, -12},
        {"of a design nothing is said", sei, nove, {2, 4}, false, 0},
    };
    for (const auto& c : casi) {
        PuntiSezione punti;
        AggiungiStrato(punti, 1, terreno);
        AggiungiStrato(punti, 2, {{-1, 98}, {0, 98}, {1, 98}});
        AggiungiStrato(punti, 3, c.Mese1);
        AggiungiStrato(punti, 4, c.Mese2);
        const AreaTraStrati area = Fra(punti, c.Coppia);
        EXPECT_EQ(area.PiuStretto, c.PiuStretto) << c.Nome;
        EXPECT_NEAR(area.Totale.Scavo, c.Scavo, 1e-9) << c.Nome;
    }
    PuntiSezione senzaTerreno;
    AggiungiStrato(senzaTerreno, 3, sei);
    AggiungiStrato(senzaTerreno, 4, {{-3, 100}, {-3, 97}, {3, 97}, {3, 100}, {9, 100}});
    EXPECT_FALSE(Fra(senzaTerreno, {3, 4}).PiuStretto) << "no ground was measured";
}

// Undercut by 1.5 m. Whichever way it was surveyed, and whether it ends at its edges or not.
TEST_F(Cava, CountsAFaceThatLeansOverAsItRuns) {
    std::vector<Punto> parete = {{0, 100}, {0, 90}, {11.5, 90}, {10, 100}};
    for (const bool oltre : {false, true}) {
        if (oltre) parete.push_back({15, 100});
        for (int verso = 0; verso < 2; ++verso, std::ranges::reverse(parete)) {
            PuntiSezione punti;
            AggiungiStrato(punti, 1, {{-20, 100}, {20, 100}});
            AggiungiStrato(punti, 5, parete);
            const AreaTraStrati area = Fra(punti, {1, 5});
            EXPECT_NEAR(area.Totale.Scavo, -107.5, 1e-9) << oltre << verso;
            for (const RTrapezio& t : area.Trapezi) EXPECT_EQ(t.Area() != 0, t.DistSx < 11.5);
        }
    }
}

// What lies below any of its pieces is ground.
TEST_F(Cava, CountsALineThatCrossesItselfOnce) {
    PuntiSezione punti;
    AggiungiStrato(punti, 1, {{-20, 102}, {20, 102}});
    AggiungiStrato(punti, 5, {{-2, 98}, {2, 98}, {0, 96}, {3, 102}});
    EXPECT_NEAR(Fra(punti, {1, 5}).Totale.Scavo, -16, 1e-9);
}

// Whatever the layer is.
TEST_F(Cava, TellsWhereTheGroundIsNarrower) {
    for (const double progetto : {3.0, 11.999, 12.0}) {  // to there the ground goes on level
        PuntiSezione punti;
        AggiungiStrato(punti, 1, {{-10, 100}, {10, 100}});
        AggiungiStrato(punti, 2, {{-progetto, 101}, {0, 101}, {progetto, 101}});
        AggiungiStrato(punti, 6, {{-12, 98}, {12, 98}});
        const AreaTraStrati area = Fra(punti, {1, 6});
        EXPECT_EQ(area.PiuStretto, progetto < 10);
        EXPECT_NEAR(area.Totale.Scavo, progetto < 10 ? -40 : -48, 0.01);
        EXPECT_FALSE(Fra(punti, {1, 2}).PiuStretto || Fra(punti, {2, 6}).PiuStretto);
    }
}

// Its top is the road. Not everybody ends where he began.
TEST_F(Cava, CountsTheBottomOfAPavementThatWasDrawnAllRound) {
    PuntiSezione punti;
    AggiungiStrato(punti, 1, {{-9, 90}, {9, 90}});
    AggiungiStrato(punti, 2, {{-5, 99}, {-3, 100}, {0, 100}, {3, 100}, {5, 99}});
    const auto togli = [&] { std::erase_if(punti, [](const RPSez& p) { return p.Strato == 6; }); };
    for (const std::vector<Punto>& fine : {std::vector<Punto>{{-3, 100}}, {{-3, 100.03}}, {}}) {
        AggiungiStrato(punti, 6, {{-3, 100}, {0, 100}, {3, 100}, {3, 99.7}, {-3, 99.7}});
        AggiungiStrato(punti, 6, fine);
        for (const RCoppiaStrati coppia : {RCoppiaStrati{6, 2}, {2, 6}})
            EXPECT_NEAR(std::abs(Fra(punti, coppia).Totale.Netto()), 1.8, 1e-9);
        togli();
    }
    AggiungiStrato(punti, 6, {{-3, 99.5}, {3, 99.5}, {5, 98.5}, {-5, 98.5}});
    EXPECT_NEAR(std::abs(Fra(punti, {6, 2}).Totale.Netto()), 6, 1e-9) << "its left end was typed last";
}

TEST_F(Cava, IsNoFoundationOfTheRoad) {
    PuntiSezione punti;
    AggiungiStrato(punti, 1, {{-9, 100}, {9, 100}});
    AggiungiStrato(punti, 2, {{-5, 99}, {0, 99}, {5, 99}});
    AggiungiStrato(punti, 3, {{-9, 90}, {9, 90}});
    AggiungiStrato(punti, 6, {{-5, 98}, {5, 98}, {0, 98}});  // keeps the user's order
    EXPECT_NEAR(Fra(punti, {1, StratoProgettoMinima}).Totale.Scavo, -20, 1e-9);
    EXPECT_NEAR(Fra(punti, {2, 6}).Totale.Scavo, -10, 1e-9);
    EXPECT_EQ(StratiDelProgetto({{{}, punti}}, Strati), (std::set{2, 6}));
}

}  // namespace
