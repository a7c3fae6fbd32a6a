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

// A kerb on both sides, a box and what keeps the order in which it was typed.
TEST(ElementRows, OfAPlatformStandFromLeftToRight) {
    const char *strada = "-4 0.1, -4 -0.1, 0 0, 4 -0.1, 4 0.1", *senzaAsse = "-4 0.1, -4 -0.1, 4 -0.1, 4 0.1",
               *anello = "1 -1, 1 -2, -1 -2, -1 -1, 1 -1", *aperto = "4 -1, -4 -1, -4 -2, 4 -2",
               *cassonetto = "-4 -1, 0 -1, 4 -1";
    const struct {
        int Tipo;
        const char *Scritti, *Costruiti;
    } casi[] = {
        {TipoStrada, strada, strada},
        {TipoStrada, "4 0.1, 4 -0.1, 0 0, -4 -0.1, -4 0.1", strada},
        {TipoStrada, "0 0, 4 -0.1, 4 0.1, -4 -0.1, -4 0.1", strada},
        {TipoStrada, "4 -0.1 BDX, 4 0.1, -4 -0.1 BSX, -4 0.1", senzaAsse},
        {TipoStrada, "-4 -0.1 BSX, -4 0.1, 4 -0.1 BDX, 4 0.1", senzaAsse},
        {TipoStrada, "4 -0.1 BDX, 4 0.1, -2 0, -4 -0.1 BSX, -4 0.1", "-4 0.1, -4 -0.1, -2 0, 4 -0.1, 4 0.1"},
        {TipoStrada, "4 0.1, 4 -0.1 BDX, -4 -0.1 BSX, -4 0.1", senzaAsse},
        // Kerbs appended below the road, in either order, also with what stands beyond them.
        {TipoStrada, "-4 -0.1, 0 0, 4 -0.1, -4 0.1, 4 0.1", strada},
        {TipoStrada, "-4 -0.1, 0 0, 4 -0.1, 4 0.1, -4 0.1", strada},
        {TipoStrada, "-4 -0.1, 0 0, 4 -0.1, -4.2 -0.1, -4.2 0.1, -4 0.1, 4 0.1, 4.2 0.1, 4.2 -0.1",
         "-4.2 -0.1, -4.2 0.1, -4 0.1, -4 -0.1, 0 0, 4 -0.1, 4 0.1, 4.2 0.1, 4.2 -0.1"},
        // The marked edge tells where the half doesn't: typed from the kerbs inwards.
        {TipoStrada, "0 0, -4 0.1, -4 -0.1 BSX, 4 0.1, 4 -0.1 BDX", strada},
        {TipoStrada, "1 0 BSX, 9 0 BDX, 1 0.1, 9 0.1", "1 0.1, 1 0, 9 0, 9 0.1"},
        // A wall at the edge leans under the road.
        {TipoStrada, "4.8 -3, 5 0, 0 0, -5 0, -4.8 -3", "-4.8 -3, -5 0, 0 0, 5 0, 4.8 -3"},
        {TipoFondazione, "4 -1, 0 -1, -4 -1", cassonetto},
        {TipoFondazione, "0 -1, 4 -1, -4 -1", cassonetto},
        {TipoFondazione, anello, anello},
        {TipoFondazione, aperto, aperto},
        {TipoDaOrdinare, anello, anello},
        {TipoStruttura, "4 -1, 0 -1, -4 -1", "4 -1, 0 -1, -4 -1"},
        {TipoDaNonOrdinare, "4 -1, 0 -1, -4 -1", "4 -1, 0 -1, -4 -1"},
    };
    for (const auto& [tipo, scritti, costruiti] : casi) {
        ElementoProgetto piattaforma{CategoriaPiattaforma, "prova", "", {}};
        for (const QString& punto : QString(scritti).split(", "))
            piattaforma.Strati[7].push_back({punto.section(' ', 0, 0).toDouble(),
                                             punto.section(' ', 1, 1).toDouble(),
                                             {},
                                             "",
                                             punto.section(' ', 2)});
        QStringList ora;
        for (const RPSez& p : PuntiElemento(piattaforma, {{"Prova", 7, tipo, 2}}))
            ora += QString("%1 %2").arg(p.DAsse).arg(*p.Quota);
        EXPECT_EQ(ora.join(", "), costruiti) << tipo;
    }
}
