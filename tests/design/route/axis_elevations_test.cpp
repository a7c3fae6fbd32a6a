#include "design/route/axis_elevations.h"

#include <gtest/gtest.h>

TEST(TrattaPuntiDoppi, NamesTwoElevationsThatDoNotRiseTogether) {
    ElementoPercorso testa;
    testa.Tratto = testa.CodSez = 1, testa.Tipo = Elemento::Sezione;
    for (const char* origine : {"", "AA"}) {
        PuntiSezione punti = {{.Sezione = 1, .Strato = 2, .Origin = origine, .Quota = 102},
                              {.Sezione = 1, .Strato = 2, .Origin = origine, .Quota = 102.15}};
        EXPECT_EQ(TrattaPuntiDoppi({testa}, 1, punti, PuntiDoppi::Avvisa).size(), *origine ? 0 : 1)
            << "a kerb on the axis of a road that was built";
    }
}
