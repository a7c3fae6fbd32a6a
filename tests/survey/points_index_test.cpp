#include "survey/points_index.h"

#include <gtest/gtest.h>

#include "jobs/archives/points.h"

namespace {

std::string Nomi(const Tabella& punti) {
    QStringList nomi;
    for (const PuntoRilievo& punto : LeggiRecord<PuntoRilievo>(punti)) nomi += punto.Nome;
    return nomi.join(' ').toStdString();
}

}  // namespace

TEST(IndicePunti, ComesBackToTheOrderOfTheSurveyor) {
    Tabella punti({{"NUM", 'C', 4}, {"EST", 'N', 10, 3}, {"QUOTA1", 'N', 10, 3}, {"ORDINE", 'N', 10}});
    AccodaPunti(punti, {{"2", "", 5}, {"10", "", 7, 0, 1}, {"b", "", 5}, {"A", "", -1}});
    IndicizzaPunti(punti, 0);
    EXPECT_EQ(Nomi(punti), "10 2 A b");
    IndicizzaPunti(punti, 1);
    EXPECT_EQ(Nomi(punti), "A 2 b 10");
    AccodaPunti(punti, {{"n", "", 6}});
    IndicizzaPunti(punti, 2);
    EXPECT_EQ(Nomi(punti), "10 A 2 b n") << "without elevation at the end, as they stood";
    IndicizzaPunti(punti, -1);
    EXPECT_EQ(Nomi(punti), "2 10 b A n");

    EXPECT_TRUE(RinumeraPunti(punti, " P "));
    EXPECT_EQ(Nomi(punti), "P1 P2 P3 P4 P5");
    EXPECT_FALSE(RinumeraPunti(punti, "Pti_"));
    EXPECT_EQ(Nomi(punti), "P1 P2 P3 P4 P5");
}
