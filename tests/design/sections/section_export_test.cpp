#include "design/sections/section_export.h"

#include <gtest/gtest.h>

#include "jobs/layers.h"

TEST(SezioniAscii, WriteALineForEachPoint) {
    RPSez punto;
    punto.Strato = StratoTerreno, punto.Picchetto = "P12", punto.Nota = "ciglio, è alto";
    punto.Est = 512.5, punto.Nord = 301.25, punto.Quota = 98.4;
    RPSez lontano = punto;
    lontano.Strato = StratoProgetto, lontano.Est = 1650111.70234, lontano.Nord = 4870103.58281;
    lontano.Quota.reset();
    RSez sezione;
    sezione.Testa.NomeSez = "3 bis";
    sezione.Punti = {punto, lontano};

    const struct {
        int Strato;
        AsciiSezioni Come;
        QByteArray Testo;
    } casi[] = {
        {StratoTerreno, {}, "512.5000,301.2500,98.4000,3 bis\r\n"},
        {StratoProgetto, {}, "1650111.7023,4870103.5828,,3 bis\r\n"},
        {StratoTerreno, {.Formato = 4, .Separatore = "; "}, "P12; 301.2500; 512.5000; 98.4000; 3 bis\r\n"},
        {StratoTerreno, {.Separatore = " "}, "512.5000 301.2500 98.4000 3_bis\r\n"},
        {StratoTerreno,
         {.Formato = 2, .Separatore = ""},
         "P12512.5000301.250098.40003 bisciglio, \xE8 alto\r\n"},
        {StratoTerreno, {.Formato = 1, .Larghezza = 8}, "     P12512.5000301.2500 98.4000   3 bis\r\n"},
        {StratoTerreno,
         {.Formato = 5, .Larghezza = 8},
         "     P12301.2500512.5000 98.4000   3 bis ciglio, \xE8 alto\r\n"},
        {TuttiGliStrati, {.Formato = 3, .Decimali = 0}, "301,513,98,3 bis\r\n4870104,1650112,,3 bis\r\n"},
        {7, {}, ""},
    };
    for (const auto& caso : casi)
        EXPECT_EQ(ScriviSezioniAscii({sezione}, caso.Strato, caso.Come), caso.Testo);
    EXPECT_FALSE(ScriviSezioniAscii({sezione}, TuttiGliStrati, {.Larghezza = 8})) << "no number is cut";
}

TEST(SezioniAscii, AreNamedAsOnPaperWithTheStretchWhereThatIsNeeded) {
    ListaSezioni sezioni(4);
    const std::pair<int, const char*> teste[] = {{1, "1"}, {1, "Sezione 12"}, {2, "1"}, {2, "7"}};
    for (size_t i = 0; i < 4; ++i) {
        sezioni[i].Testa.Tratto = teste[i].first, sezioni[i].Testa.NomeSez = teste[i].second;
        sezioni[i].Testa.CodSez = int(90 + i), sezioni[i].Punti = {RPSez{.Quota = 5}};
    }
    EXPECT_EQ(ScriviSezioniAscii(sezioni, TuttiGliStrati, {.Decimali = 0}),
              "0,0,5,1-1\r\n0,0,5,Sezione 12\r\n0,0,5,2-1\r\n0,0,5,7\r\n");
    EXPECT_EQ(ScriviSezioniAscii({sezioni[1], sezioni[2]}, TuttiGliStrati, {.Larghezza = 4, .Decimali = 0}),
              "   0   0   5Sezi\r\n   0   0   5   1\r\n");
}

TEST(SezioniAscii, HaveTheEndingOfTheirFormat) {
    EXPECT_EQ(NomeFileAsciiSezioni("/a/strada", 2), "/a/strada.a3");
    EXPECT_EQ(NomeFileAsciiSezioni("/a/strada.a3", 0), "/a/strada.a3");
    EXPECT_EQ(NomeFileAsciiSezioni("/a/strada.txt", 0), "/a/strada.txt.a1");
}
