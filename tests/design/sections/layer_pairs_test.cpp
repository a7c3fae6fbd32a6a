#include "design/sections/layer_pairs.h"

#include <gtest/gtest.h>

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
