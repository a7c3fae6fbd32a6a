#include "cad/tables/color_names.h"

#include <gtest/gtest.h>

TEST(NomiColore, ReadAndWrittenAlike) {
    struct Caso {
        const char* Testo;
        std::optional<Colore> Letto;
        const char* Nome;
    };
    constexpr auto Niente = std::nullopt;
    const Caso casi[] = {
        {" rosso ", ColoreRgb(255, 0, 0), "Rosso"},
        {"1", ColoreRgb(255, 0, 0), "Rosso"},
        {"10", ColoreRgb(255, 0, 0), "Rosso"},
        {"12", ColoreRgb(189, 0, 0), "12"},
        {"8", ColoreRgb(65, 65, 65), "8"},
        {"255", Bianco, "Bianco"},
        {"1, 2 ,3", ColoreRgb(1, 2, 3), "1,2,3"},
        {"0,0,0", Nero, "0,0,0"},
        {"dalayer", ColoreDaLayer, "DaLayer"},
        {"DABLOCCO", ColoreDaBlocco, "DaBlocco"},
        {"", Niente, nullptr},
        {"0", Niente, nullptr},
        {"256", Niente, nullptr},
        {"rossa", Niente, nullptr},
        {"1,2", Niente, nullptr},
        {"1,2,3,4", Niente, nullptr},
        {"1,2,256", Niente, nullptr},
        {"-1,2,3", Niente, nullptr},
    };
    for (const Caso& caso : casi) {
        const std::optional<Colore> letto = ColoreDaNome(caso.Testo);
        EXPECT_EQ(letto, caso.Letto) << caso.Testo;
        if (letto) {
            EXPECT_EQ(NomeColore(*letto), caso.Nome);
        }
    }
}
