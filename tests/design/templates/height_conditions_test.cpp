#include "design/templates/height_conditions.h"

#include <gtest/gtest.h>

TEST(HeightConditions, CompareThePlatformsEdgesWithTheTerrain) {
    const ListaStrati strati = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}};
    PuntiSezione terreno;
    for (const auto& [distanza, quota] : {std::pair(-4.0, 103.0), {0.0, 101.0}, {20.0, 91.0}})
        terreno.push_back({.Strato = StratoTerreno, .DAsse = distanza, .Quota = quota});
    PezziSezione pezzi;
    pezzi.Piattaforma.emplace();
    for (const auto& [distanza, quota] : {std::pair(-5.0, -0.5), {0.0, 0.0}, {6.0, -0.2}})
        pezzi.Piattaforma->Punti.push_back({.Strato = StratoProgetto, .DAsse = distanza, .Quota = quota});
    const auto dislivelli = Dislivelli(pezzi, 102, {}, terreno, strati);
    EXPECT_NEAR(*dislivelli[0], 101.5 - 103, 1e-9);  // level beyond its end
    EXPECT_NEAR(*dislivelli[1], 101.8 - 98, 1e-9);
    EXPECT_FALSE(Dislivelli(pezzi, 102, {}, {}, strati)[0]);
}
