#include "cad/tables/aci_colors.h"

TEST(AciColors, IndexAndColour) {
    const struct {
        int Indice;
        ::Colore Colore;
    } casi[] = {{1, 0x0000FF},   {10, 0x0000FF},  {5, 0xFF0000}, {7, Bianco}, {255, Bianco}, {30, 0x007FFF},
                {147, 0x685F45}, {249, 0x3B354F}, {0, Nero},     {256, Nero}, {-1, Nero}};
    for (const auto& c : casi) EXPECT_EQ(ColoreDaIndiceAci(c.Indice), c.Colore) << c.Indice;

    for (int i = 1; i < 256; ++i) {  // the first of those with the same colour
        const int trovato = IndiceAciDaColore(ColoreDaIndiceAci(i));
        EXPECT_LE(trovato, i);
        EXPECT_EQ(ColoreDaIndiceAci(trovato), ColoreDaIndiceAci(i));
    }
    EXPECT_EQ(IndiceAciDaColore(ColoreRgb(189, 0, 0)), 12);
    for (const Colore assente : {Nero, ColoreDaLayer, ColoreDaBlocco, ColoreRgb(1, 2, 3)})
        EXPECT_EQ(IndiceAciDaColore(assente), -1) << assente;
}

TEST(AciColors, NearestIndex) {
    const struct {
        int Rosso, Verde, Blu, Indice;
    } casi[] = {
        {255, 0, 0, 1},     {0, 0, 0, 250},     {191, 191, 191, 9}, {16, 16, 16, 24},  // known, then a grey
        {189, 0, 0, 14},    {100, 0, 20, 10},   {255, 0, 63, 240},                     // strength, wrap
        {250, 29, 0, 10},   {250, 32, 0, 20},   {200, 250, 0, 60},  {30, 250, 0, 80},   {0, 250, 100, 110},
        {0, 100, 250, 150}, {120, 0, 250, 190}, {250, 0, 150, 230}, {250, 0, 245, 210},
    };
    for (const auto& c : casi)
        EXPECT_EQ(IndiceAciVicino(ColoreRgb(c.Rosso, c.Verde, c.Blu)), c.Indice)
            << c.Rosso << ',' << c.Verde << ',' << c.Blu;
    EXPECT_EQ(IndiceAciVicino(ColoreDaLayer), 256);
}
