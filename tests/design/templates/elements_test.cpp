#include "design/templates/elements.h"

#include <gtest/gtest.h>

TEST(ElementRows, WhatIsMissingFollowsFromTheNeighbours) {
    const std::pair<const char*, const char*> casi[] = {
        {"-3§§-0.02§§§0§0§-0.02§§§3§§§§§", "-3§0.06§-0.02§§§0§0§-0.02§§§3§-0.06§§§§"},
        {"0§0§§§§1§-0.5§§§§1.5§§1§§§2§0§9§§§", "0§0§-0.5§§§1§-0.5§§§§1.5§-0.5§1§§§2§0§§§§"},
        {"0§0§§§§0§0.15§0.02§§§1.5§§§§§", "0§0§0§§§0§0.15§0.02§§§1.5§0.18§§§§"},
        {"0§§§§§2§§§§§", "0§§§§§2§§§§§"},
        {"0§1§5§§§", "0§1§§§§"},
        {"", ""},
    };
    for (const auto& [scritte, attese] : casi) {
        RigheElemento righe = LeggiRighe(scritte);
        CompletaRighe(righe);
        EXPECT_EQ(ScriviRighe(righe), attese) << scritte;
    }
}
