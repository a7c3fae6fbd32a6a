#include "design/sections/volumes.h"

#include <gtest/gtest.h>

#include "section_cases.h"

namespace {

// Strips of one height each, from end to end.
AreaTraStrati Area(const std::vector<std::array<double, 3>>& strisce) {
    AreaTraStrati area;
    for (const auto& [da, a, altezza] : strisce) {
        area.Trapezi.push_back({da, 100, 100 + altezza, a, 100, 100 + altezza});
        (altezza > 0 ? area.Totale.Riporto : area.Totale.Scavo) += altezza * (a - da);
    }
    return area;
}

TEST(SectionVolumes, BetweenTwoSections) {
    const struct {
        AreaTraStrati A, B;
        double Distanza;
        ScavoRiporto Classica, Ragguagliate;
        const char* Descrizione;
    } casi[] = {
        {Area({{-5, 5, 1}}), Area({{-7, 7, 1}}), 20, {0, 240}, {0, 240}, "Sezioni omogenee"},
        // of the chainage what is printed
        {Area({{-5, 5, 1}}), Area({{-7, 7, 1}}), 25.0004, {0, 300}, {0, 300}, "Sezioni omogenee"},
        {Area({{-3, 3, -2}}), Area({{-4, 4, 1}}), 20, {-120, 80}, {-72, 32}, "Sezioni non omogenee"},
        // left cut of 6 and 4, right cut of 8 and fill of 4; a strip may pass over the axis
        {Area({{-3, 0, -2}, {0, 4, -2}}),
         Area({{-3, 0, -4 / 3.0}, {0, 4, 1}}),
         30,
         {-270, 60},
         {-230, 20},
         "Sezioni miste"},
        {Area({{-3, 4, -2}}),
         Area({{-3, 0, -4 / 3.0}, {0, 4, 1}}),
         30,
         {-270, 60},
         {-230, 20},
         "Sezioni miste"},
        // the fill is half as wide: what lies beyond it runs out
        {Area({{-3, 4, -2}}),
         Area({{-3, 0, -4 / 3.0}, {0, 2, 2}}),
         30,
         {-270, 60},
         {-240, 30},
         "Sezioni miste"},
        // both wholly on the right of the axis
        {Area({{1, 3, -2}, {3, 4, 4}}), Area({{1, 3, -2}}), 30, {-120, 60}, {-120, 60}, "Sezioni miste"},
        // a sliver changes nothing
        {Area({{-3, 2.9, 1}, {2.9, 3, -0.02}}),
         Area({{-3, 3, -2}}),
         20,
         {-120.02, 59},
         {-80.447, 19.447},
         "Sezioni non omogenee"},
        // 0.02 m² are none
        {Area({{-3, 2.5, 1}, {2.5, 3, -0.04}}),
         Area({{-3, 3, -2}}),
         20,
         {-120.2, 55},
         {-83.533, 18.333},
         "Sezioni miste"},
        {Area({}), Area({{1, 3, -2}}), 30, {-60, 0}, {-60, 0}, "Sezioni omogenee"},
    };
    for (const auto& c : casi) {
        SCOPED_TRACE(&c - casi);
        ListaSezioni sezioni(2);
        sezioni[1].Testa.ProgTot = c.Distanza;
        for (const bool indietro : {false, true}) {
            const std::vector<AreaTraStrati> aree = {indietro ? c.B : c.A, indietro ? c.A : c.B};
            const RVolume classica = CalcolaVolumi(sezioni, aree, FormulaVolumi::Classica).at(0),
                          ragguagliate = CalcolaVolumi(sezioni, aree, FormulaVolumi::Ragguagliate).at(0);
            EXPECT_EQ(classica.Volume.Scavo, c.Classica.Scavo);
            EXPECT_EQ(classica.Volume.Riporto, c.Classica.Riporto);
            EXPECT_EQ(ragguagliate.Volume.Scavo, c.Ragguagliate.Scavo);
            EXPECT_EQ(ragguagliate.Volume.Riporto, c.Ragguagliate.Riporto);
            EXPECT_STREQ(ragguagliate.Descrizione, c.Descrizione);
        }
    }
}

// Where the design of a section comes down to the ground a piece ends, whether it touches it or not.
TEST(SectionVolumes, AMillimetreOfAirChangesAMillimetre) {
    const auto scavo = [](double aria) {
        AreaTraStrati toccato = Area({{0, 4, -1}}), scavato;
        toccato.Trapezi.insert(toccato.Trapezi.begin(),
                               {{-4, 100, 102, -2, 100, 100 + aria}, {-2, 100, 100 + aria, 0, 100, 102}});
        toccato.Totale.Riporto += 4;
        scavato.Trapezi = {{-4, 100, 97, 0, 100, 100}}, scavato.Totale.Scavo = -6;
        return VolumeTraSezioni(toccato, scavato, 20).Volume.Scavo;
    };
    EXPECT_NEAR(scavo(0.001), scavo(0), 0.1);
    EXPECT_NEAR(scavo(-0.001), scavo(0), 0.1);
}

TEST(SectionVolumes, OfAPrismInTwoStretches) {
    // An embankment of 12 m² all along; the last sections that were inserted stand at the end.
    ListaSezioni sezioni;
    for (const auto& [tratto, progressiva] :
         {std::pair(2, 0.0), {2, 33.3}, {1, 10.0}, {1, 110.0}, {2, 17.77}, {1, 40.1}}) {
        RSez& sezione = sezioni.emplace_back();
        sezione.Testa.Tratto = tratto, sezione.Testa.Progres = sezione.Testa.ProgTot = progressiva;
        AggiungiStrato(sezione.Punti, 1, {{-9, 100}, {9, 100}});
        AggiungiStrato(sezione.Punti, 2, {{-4, 100}, {-2, 102}, {2, 102}, {4, 100}});
    }
    const auto aree = CalcolaAree(sezioni, StratiDiProva, {{1, 2}}, {}, true);
    for (const FormulaVolumi formula : {FormulaVolumi::Classica, FormulaVolumi::Ragguagliate}) {
        std::map<int, ScavoRiporto> totali;
        for (const RVolume& v : CalcolaVolumi(sezioni, aree[0], formula))
            totali[sezioni[v.Sezione1].Testa.Tratto] += v.Volume;
        EXPECT_DOUBLE_EQ(totali[1].Riporto, 1200);
        EXPECT_DOUBLE_EQ(totali[2].Riporto, 399.6);
        EXPECT_EQ(totali[1].Scavo + totali[2].Scavo, 0);
    }
    const std::vector<RVolume> righe = CalcolaVolumi(sezioni, aree[0], FormulaVolumi::Classica);
    ASSERT_EQ(righe.size(), 4u);
    EXPECT_EQ(righe[1].Sezione1, 4);
    EXPECT_EQ(righe[2].Sezione2, 5);
}

// Below the place where the layers touch, on either side of the axis, and not where a strip ends for nothing.
TEST(SectionVolumes, APieceEndsWhereTheLayersTouch) {
    AreaTraStrati a = Area({{-1, 0, -1}, {0, 2, 1}, {2, 4, 1}}),
                  b = Area({{-1, 0, 1}, {0, 2, -1}, {2, 3, -2}, {3, 4, -4}});
    a.Trapezi[1].Quota2Dx = 100;
    for (int lato = 0; lato < 2; ++lato) {
        const ScavoRiporto volume = VolumeTraSezioni(a, b, 20).Volume;
        EXPECT_NEAR(volume.Scavo, -5 - 40 / 3.0 - 45, 1e-9);
        EXPECT_NEAR(volume.Riporto, 5 + 10 / 3.0 + 5, 1e-9);
        for (AreaTraStrati* area : {&a, &b}) {
            std::ranges::reverse(area->Trapezi);
            for (RTrapezio& t : area->Trapezi)
                t = {-t.DistDx, t.Quota1Dx, t.Quota2Dx, -t.DistSx, t.Quota1Sx, t.Quota2Sx};
        }
    }
}

TEST(SectionVolumes, SectionsAtASlantAreFound) {
    // To the east, from 100 m on to the north-east, and from 200 m on to the east again.
    Percorso percorso(3);
    for (ElementoPercorso& e : percorso) e.Tratto = 1, e.Tipo = Elemento::Rettifilo;
    percorso[0].VI = Punto3(0, 0, SenzaQuota), percorso[0].VF = Punto3(100, 0, SenzaQuota);
    percorso[1].VI = percorso[0].VF, percorso[1].VF = Punto3(170.71, 70.71, SenzaQuota);
    percorso[2].VI = percorso[1].VF, percorso[2].VF = Punto3(300, 70.71, SenzaQuota);
    percorso[1].Progres = 100, percorso[2].Progres = 200;
    const struct {
        double Progressiva, Gradi;  // from square, anticlockwise
        bool Obliqua;
    } casi[] = {{50, 0, false},     {50, 10, false},  {50, 20, true},   {50, -45, true},  {50, 180, false},
                {100, 22.5, false}, {100, 45, false}, {100, -20, true}, {150, 45, false}, {200, 0, false},
                {200, 45, false},   {200, 70, true},  {200, -20, true}};
    ListaSezioni sezioni;
    std::set<int> attese;
    for (const auto& c : casi)
        for (const double misurata : {0.0, 0.1, 1.0}) {  // the ground: not at all, within a metre, wholly
            RSez& s = sezioni.emplace_back();
            s.Testa.Tratto = 1, s.Testa.CodSez = int(sezioni.size()), s.Testa.Progres = c.Progressiva;
            const Punto centro{500, 500}, verso = Direzione((c.Gradi - 90) * PiGreco / 180),
                                          altrove{-0.96, 0.28};
            s.Testa.VC = Punto3(centro, SenzaQuota);
            s.Testa.VF = Punto3(centro + (misurata == 1 ? altrove : verso) * 9, SenzaQuota);
            if (misurata > 0) {
                AggiungiStrato(s.Punti, StratoTerreno, {{0, 0}, {-4, 0}, {4, 0}, {1, 0}});
                for (RPSez& p : s.Punti) {
                    Punto posto = centro + (misurata == 1 ? verso : altrove) * (p.DAsse * misurata);
                    if (std::abs(p.DAsse) < 4) posto = posto + Punto{7, 7};  // beside the section
                    p.Est = posto.Est, p.Nord = posto.Nord;
                }
                AggiungiStrato(s.Punti, StratoTerreno, {{-9, 0}, {9, 0}});  // computed
                AggiungiStrato(s.Punti, StratoProgetto, {{-5, 0}, {5, 0}});
                s.Punti.back().Est = s.Punti.back().Nord = 600;
            }
            if (c.Obliqua) attese.insert(s.Testa.CodSez);
        }
    EXPECT_EQ(SezioniOblique(percorso, sezioni), attese);
    EXPECT_TRUE(SezioniOblique({}, sezioni).empty()) << "no axis passes";
}

}  // namespace
