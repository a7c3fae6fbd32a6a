#include "survey/bulk_changes.h"

#include <gtest/gtest.h>

#include "survey/points_archive_fixture.h"

namespace {

std::vector<double> Valori(const Tabella& punti, QStringView campo) {
    std::vector<double> valori;
    for (int riga = 0; riga < punti.Righe(); ++riga)
        valori.push_back(punti.Numero(riga, punti.Campo(campo)).value_or(-1));
    return valori;
}

}  // namespace

TEST(CambiaQuote, TellsTheOldElevationsApart) {
    const Tabella prima = ArchivioDiProva({{"a", "", 0, 0, 10.0}, {"b", "", 0, 0, 20.0}, {"c", "", 0, 0}});
    const struct {
        CambioQuote Cambio;
        std::vector<double> Attese;
    } casi[] = {
        {{.Fattore = 2}, {20, 40, SenzaQuota}},
        {{.Fattore = 2, .Aggiunta = 5}, {25, 45, SenzaQuota}},
        {{.Fattore = 2, .Aggiunta = 5, .DoveFattore = Intervallo{10, 15}, .DoveAggiunta = Intervallo{20, 30}},
         {20, 25, SenzaQuota}},
        {{.Fattore = 0}, {0, 0, SenzaQuota}},
    };
    for (const auto& caso : casi) {
        Tabella punti = prima;
        EXPECT_TRUE(CambiaQuote(punti, caso.Cambio));
        EXPECT_EQ(Valori(punti, u"QUOTA1"), caso.Attese);
        EXPECT_EQ(Valori(punti, u"QUOTA2"), std::vector(3, SenzaQuota));
    }
    Tabella punti = prima;
    EXPECT_FALSE(CambiaQuote(punti, {.Aggiunta = 1e6})) << "it would read as unknown";
    // Other programs leave unknown ones empty.
    punti = prima;
    punti.Scrivi(0, punti.Campo(u"QUOTA1"), std::optional<double>());
    EXPECT_TRUE(CambiaQuote(punti, {.Aggiunta = 5}));
    EXPECT_FALSE(punti.Numero(0, punti.Campo(u"QUOTA1")));
}

TEST(CambiaPosti, MovesAndThenFillsTheBox) {
    const Tabella prima =
        ArchivioDiProva({{"a", "", 1650000, 50}, {"b", "", 1650010, 50}, {"c", "", 1650020, 50}});
    Tabella punti = prima;
    EXPECT_TRUE(CambiaPosti(punti, {.Spostamento = Punto{5, -3}}));
    EXPECT_EQ(Valori(punti, u"EST"), (std::vector<double>{1650005, 1650015, 1650025}));
    EXPECT_EQ(Valori(punti, u"NORD"), std::vector<double>(3, 47));

    punti = prima;
    EXPECT_TRUE(CambiaPosti(punti, {.Spostamento = Punto{1, 0}, .Riempie = Riquadro{0, 10, 40, 30}}));
    EXPECT_EQ(Valori(punti, u"EST"), (std::vector<double>{2, 22, 42}));
    EXPECT_EQ(Valori(punti, u"NORD"), std::vector<double>(3, 20)) << "points in a row only move";
}

TEST(TrovaPunti, WantsEverythingToHold) {
    Tabella punti = ArchivioDiProva({{"a", "", 1, 1, 10.0}, {"b", "", 2, 1, 20.0}, {"c", "", 3, 1}});
    for (int riga = 0; riga < 2; ++riga) punti.Scrivi(riga, punti.Campo(u"QUOTA2"), 15.);
    using Righe = std::vector<int>;
    EXPECT_EQ(TrovaPunti(punti, {.Est = Intervallo{2, 3}}), (Righe{1, 2}));
    EXPECT_EQ(TrovaPunti(punti, {.Est = Intervallo{1, 3}, .Nord = Intervallo{2, 3}}), Righe());
    EXPECT_EQ(TrovaPunti(punti, {.Quota = Intervallo{0, 15}}), Righe{0}) << "in both columns";
    EXPECT_EQ(TrovaPunti(punti, {.Quota = Intervallo{0, 1e6}}), (Righe{0, 1, 2})) << "the unknown included";
}
