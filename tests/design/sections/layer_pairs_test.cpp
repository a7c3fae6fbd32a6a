#include "design/sections/layer_pairs.h"

#include <gmock/gmock.h>

#include "section_cases.h"

namespace {

std::string Coppie(const CoppieScelte& scelte) {
    std::string testo;
    for (const auto [a, b] : scelte.Coppie) testo += std::to_string(a) + '-' + std::to_string(b) + ' ';
    return testo;
}

Tabella Elenco(const std::vector<std::pair<const char*, const char*>>& nomi) {
    Tabella elenco({{"NSTRATO1", 'C', 40}, {"NSTRATO2", 'C', 40}, {"STRATO1", 'N', 6}, {"STRATO2", 'N', 6}});
    for (const auto& [a, b] : nomi) {
        const int riga = elenco.Aggiungi();
        elenco.Scrivi(riga, 0, QString(a));
        elenco.Scrivi(riga, 1, QString(b));
    }
    return elenco;
}

TEST(LayerPairs, FromTheLayers) {
    Tabella vuoto = Elenco({});
    EXPECT_EQ(Coppie(CoppieDaCalcolare(ScelteCoppie::Riferiti, vuoto, StratiDiProva)), "1-2 3-2 ");
    EXPECT_EQ(Coppie(CoppieDaCalcolare(ScelteCoppie::Tutti, vuoto, StratiDiProva)),
              "1-2 1-3 1-4 2-3 2-4 3-4 ");
    for (const ScelteCoppie quali : {ScelteCoppie::Riferiti, ScelteCoppie::DaElenco, ScelteCoppie::Tutti})
        EXPECT_EQ(CoppieDaCalcolare(quali, vuoto, {{"Terreno", 1, 1, 2}}).Errore,
                  "Attenzione! Numero di strati insufficienti per l'elaborazione");
}

TEST(LayerPairs, ANewLayerWithoutPointsAddsNothingToABill) {
    ListaSezioni sezioni(2);
    sezioni[1].Punti = {{.Strato = 4, .DAsse = 1, .Quota = 100}};
    const std::vector<RCoppiaStrati> restano = CoppieConPunti({{1, 2}, {1, 3}, {4, 2}, {3, 3}}, sezioni);
    EXPECT_EQ(Coppie({restano, {}, -1}), "1-2 4-2 ");
}

// What lies below the ground is cut, whichever of the layers refers to the other.
TEST(LayerPairs, TheGroundComesFirst) {
    Tabella vuoto = Elenco({});
    const struct {
        ListaStrati Strati;
        const char *Riferiti, *Tutti;
    } casi[] = {
        {{{"Terreno", 1, 1, 0}, {"Progetto", 2, 2, 1}}, "1-2 ", "1-2 "},
        {{{"Progetto", 2, 2, 1}, {"Terreno", 1, 1, 2}}, "1-2 ", "1-2 "},
        {{{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}, {"Scavato 2025", 3, 11, 1}},
         "1-2 1-3 ",
         "1-2 1-3 2-3 "},
        {{{"Terreno", 1, 1, 0}, {"Usura", 3, 11, 4}, {"Binder", 4, 11, 3}}, "3-4 ", "1-3 1-4 3-4 "},
    };
    for (const auto& c : casi) {
        EXPECT_EQ(Coppie(CoppieDaCalcolare(ScelteCoppie::Riferiti, vuoto, c.Strati)), c.Riferiti);
        EXPECT_EQ(Coppie(CoppieDaCalcolare(ScelteCoppie::Tutti, vuoto, c.Strati)), c.Tutti);
        for (const RStrato& s : c.Strati) {  // drawings ask for one layer
            const auto coppia = CoppiaRiferita(c.Strati, s);
            if (!coppia) continue;
            EXPECT_THAT(std::string(c.Riferiti), testing::HasSubstr(Coppie({{*coppia}, {}, -1})));
        }
    }
}

// A list made in another language, or before a layer got another name.
TEST(LayerPairs, OfTheListAreKnownByTheirCodes) {
    Tabella elenco = Elenco({{"Ground", "*Highest elevation*"}});
    elenco.Scrivi(0, 2, 1), elenco.Scrivi(0, 3, int(StratoQuotaMassima));
    EXPECT_EQ(NomeInElenco(elenco, 0, 1, StratiDiProva), "*Quota massima*");
    EXPECT_EQ(Coppie(CoppieDaCalcolare(ScelteCoppie::DaElenco, elenco, StratiDiProva)), "1--1001 ");
    EXPECT_EQ(elenco.Testo(0, 0), "Terreno");
    elenco.Scrivi(0, 1, QString("Progetto"));
    NomeScritto(elenco, 0, 1, StratiDiProva);
    EXPECT_EQ(Coppie(CoppieDaCalcolare(ScelteCoppie::DaElenco, elenco, StratiDiProva)), "1-2 ");
}

TEST(LayerPairs, FromTheUsersList) {
    Tabella elenco = Elenco({{"Progetto", " terreno"},
                             {"Muri", "Muri"},
                             {"Terreno", "Progetto"},
                             {"Terreno", ""},
                             {"Terreno", "*Quota progetto massima*"}});
    EXPECT_EQ(Coppie(CoppieDaCalcolare(ScelteCoppie::DaElenco, elenco, StratiDiProva)), "2-1 4-4 1--1003 ");
    EXPECT_EQ(elenco.Intero(0, 2), 2);
    EXPECT_EQ(elenco.Intero(4, 3), StratoProgettoMassima);

    const struct {
        const char *Nome1, *Nome2, *Errore;
    } casi[] = {
        {"Terreno", "Ponte", "Attenzione! Strato Ponte non trovato. Strato 2 in posizione 2"},
        {"Tutti", "Terreno", "Attenzione! Strato Tutti non trovato. Strato 1 in posizione 2"},
        {"Terreno", "TERRENO",
         "Attenzione! Calcolo fra strati uguali non ammesso.\nStrato Terreno in posizione 2"},
    };
    for (const auto& c : casi) {
        elenco = Elenco({{"Terreno", "Progetto"}, {c.Nome1, c.Nome2}});
        const CoppieScelte scelte = CoppieDaCalcolare(ScelteCoppie::DaElenco, elenco, StratiDiProva);
        EXPECT_EQ(scelte.Errore, c.Errore);
        EXPECT_EQ(scelte.Riga, 1);
    }
}

}  // namespace
