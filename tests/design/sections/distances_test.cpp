#include "design/sections/distances.h"

#include <gtest/gtest.h>

#include "jobs/archives/points.h"
#include "section_cases.h"

namespace {

std::vector<double> Distanze(const PuntiSezione& punti) {
    std::vector<double> distanze;
    for (const RPSez& p : punti) distanze.push_back(p.DAsse);
    return distanze;
}

TEST(SectionPoints, OrderKeepsStepsAndOutlines) {
    PuntiSezione punti;
    AggiungiStrato(punti, 4, {{3, 1}, {1, 1}, {3, 1}});
    AggiungiStrato(punti, 9, {{5, 0}});  // unknown to the job
    AggiungiStrato(punti, 1, {{5, 9}, {2, 1}, {2 - 1e-9, 4}, {-3, 0}});
    for (int volta = 0; volta < 2; ++volta) OrdinaPuntiSezione(punti, StratiDiProva);
    std::vector<std::pair<int, double>> ordine;
    for (const RPSez& p : punti) ordine.push_back({p.Strato, *p.Quota});
    EXPECT_EQ(ordine, (std::vector<std::pair<int, double>>{
                          {9, 0}, {1, 0}, {1, 4}, {1, 1}, {1, 9}, {4, 1}, {4, 1}, {4, 1}}));
}

TEST(SectionPoints, OneListByDistanceKeepsWallsWhole) {
    PuntiSezione punti;
    AggiungiStrato(punti, 2, {{7, 0}, {4, 1}, {3, 2}, {5, 3}});
    punti[1].Blocco = punti[2].Blocco = punti[3].Blocco = BloccoMuro.toString();
    AggiungiStrato(punti, 4, {{6, 4}, {3.5, 5}, {6, 4}, {1, 6}, {9, 7}, {1, 6}});
    AggiungiStrato(punti, 1, {{4.5, 8}, {-3, 9}});
    for (int volta = 0; volta < 2; ++volta) {
        OrdinaPerDistanza(punti, StratiDiProva);
        std::vector<double> ordine;
        for (const RPSez& p : punti) ordine.push_back(*p.Quota);
        EXPECT_EQ(ordine, (std::vector<double>{9, 6, 7, 6, 1, 2, 3, 8, 4, 5, 4, 0}));
    }
}

TEST(SectionPoints, ElevationAtADistance) {
    PuntiSezione punti;
    AggiungiStrato(punti, 1, {{-4, 100}, {-2, 102}, {-2, 103}, {0, 103}, {4, 101}, {4, 105}, {6, 106}});
    punti[3].Quota.reset();
    const struct {
        double Distanza, Attesa;
    } casi[] = {{-3, 101}, {-5, 99}, {-2, 102}, {4, 105}, {1, 102}, {8, 107}};
    for (const auto& c : casi)
        EXPECT_NEAR(QuotaStratoADistanza(punti, 1, c.Distanza).value(), c.Attesa, 1e-9) << c.Distanza;
    EXPECT_FALSE(QuotaStratoADistanza(punti, 2, 0));
    AggiungiStrato(punti, 2, {{3, 7}});
    EXPECT_EQ(QuotaStratoADistanza(punti, 2, -9), 7);
}

TEST(SectionPoints, WallsAreRingsOneAfterTheOther) {
    // The first has its foot level, the second is not closed by the user, and comes last.
    const std::vector<Punto> muri = {{0, 0}, {1, 0}, {1, 3}, {0, 3}, {0, 0}, {5, 0}, {6, 0},
                                     {6, 2}, {5, 0}, {8, 1}, {9, 1}, {9, 2}, {8, 2}};
    const std::vector<Anello> contorni = Contorni(muri);
    ASSERT_EQ(contorni.size(), 3u);
    EXPECT_EQ(AreaAnello(contorni[0]), 3);
    EXPECT_EQ(AreaAnello(contorni[1]), 1);
    EXPECT_EQ(AreaAnello(contorni[2]), 1);
}

TEST(SectionDistances, LookingAtThemChangesNothing) {
    PuntiSezione punti;
    AggiungiStrato(punti, 1, {{-8, 100}, {-2.5, 100}, {0, 100}, {7, 100}});
    AggiungiStrato(punti, 2, {{0, 100}, {0, 101}, {3, 101}});
    punti[0].Nota = "*albero", punti[2].Nota = "asse";
    const PuntiSezione prima = punti;
    const auto uguali = [&] {
        EXPECT_EQ(Distanze(punti), Distanze(prima));
        for (size_t i = 0; i < punti.size(); ++i) EXPECT_EQ(punti[i].Nota, prima[i].Nota);
    };

    SegnaAsse(punti);
    EXPECT_EQ(punti[2].Nota, "*asse");
    CalcolaDistanzeParziali(punti);
    EXPECT_EQ(punti[0].DParz, 5.5);
    EXPECT_TRUE(DistanzeDaParziali(punti, StratiDiProva).isEmpty());
    uguali();

    // Entered by distance, nothing but the axis has coordinates.
    punti[2].Est = 1650000, punti[2].Nord = 4870000;
    EXPECT_EQ(CalcolaCoordinateSezione(punti), EsitoCoordinate::UnSoloPunto);
    SegnaAsse(punti);
    EXPECT_TRUE(DistanzeDaCoordinate(punti, StratiDiProva, {}).isEmpty());
    uguali();
}

TEST(SectionDistances, FromPointToPoint) {
    PuntiSezione punti;
    AggiungiStrato(punti, 1, {{-8, 100}, {-2, 100}, {0, 100}, {7, 100}});
    AggiungiStrato(punti, 2, {{1, 100}, {2, 100}});
    SegnaAsse(punti);
    CalcolaDistanzeParziali(punti);
    punti[1].DParz = 3;
    EXPECT_EQ(DistanzeDaParziali(punti, StratiDiProva),
              QStringList{"ATTENZIONE! Asse non trovato sullo strato Progetto"});
    EXPECT_EQ(Distanze(punti), (std::vector<double>{-9, -3, 0, 7, 1, 2}));
}

TEST(SectionDistances, FromCoordinates) {
    // The road runs to the North: the section begins in the West.
    PuntiSezione punti;
    AggiungiStrato(punti, 1, {{0, 100}, {-8, 100}, {5, 100}, {0, 100}});
    SegnaAsse(punti);
    punti[3].Nota.clear();  // a new point
    const double est[] = {1000, 991, 0, 1004};
    for (int i = 0; i < 4; ++i) punti[i].Est = est[i], punti[i].Nord = est[i] > 0 ? 2000 : 0;
    PuntiSezione altri = punti;
    DistanzeDaCoordinate(punti, StratiDiProva, {});
    EXPECT_EQ(Distanze(punti), (std::vector<double>{0, -9, 5, 4}));

    ElementoPercorso testa;
    testa.VI = Punto3(990, 2000, 0), testa.VF = Punto3(1010, 2000, 0);
    altri[1].DAsse = 8;
    DistanzeDaCoordinate(altri, StratiDiProva, testa);
    EXPECT_EQ(Distanze(altri), (std::vector<double>{0, -9, 5, 4}));
    EXPECT_EQ(CalcolaCoordinateSezione(altri), EsitoCoordinate::Calcolate);
    EXPECT_NEAR(altri[2].Est, 1005, 1e-9);
}

TEST(SectionDistances, FromSurveyPoints) {
    Tabella archivio({{"NUM", 'C', 10}, {"EST", 'N', 12, 3}, {"NORD", 'N', 12, 3}, {"QUOTA1", 'N', 12, 3}});
    PuntoRilievo rilievo;
    rilievo.Nome = "p\"1", rilievo.Est = 10, rilievo.Nord = 20;
    AggiungiRecord<PuntoRilievo>(archivio, {rilievo});
    PuntiSezione punti;
    AggiungiStrato(punti, 1, {{0, 100}, {1, 100}});
    punti[0].Picchetto = " P\"1 ", punti[1].Picchetto = "altro";
    CoordinateDaArchivioPunti(punti, archivio);
    EXPECT_EQ(punti[0].Est, 10);
    EXPECT_EQ(punti[0].Quota, 100);  // the survey point has none
    EXPECT_EQ(punti[1].Est, 0);
}

}  // namespace
