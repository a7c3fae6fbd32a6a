#include "jobs/measured_layers.h"

#include <gtest/gtest.h>

TEST(MeasuredLayers, AreTheGroundAndWhatNobodyBuilt) {
    const ListaStrati strati = {
        {"Terreno", 1, 12, 2}, {"Progetto", 2, 1, 1}, {"Mese", 3, 11, 2}, {"Usura", 4, 2, 2}};
    const struct {
        const char* Nome;
        RPSez Punto;
        bool Misurato;
    } casi[] = {
        {"the ground", {.Strato = 1, .Origin = "AA"}, true},
        {"the design, whatever its type", {.Strato = 2}, false},
        {"a month", {.Strato = 3}, true},
        {"imported", {.Strato = 3, .Origin = "DX"}, true},
        {"built", {.Strato = 3, .Origin = "AA"}, false},
        {"a copy of the design, with the end of its slope", {.Strato = 3, .Proiezione = 1}, false},
        {"a copy that goes with the design", {.Strato = 3, .Origin = "CP"}, false},
        {"a copy of what was done", {.Strato = 3, .Proiezione = 1, .Origin = "CF"}, true},
        {"the same on a pavement", {.Strato = 4, .Origin = "CF"}, false},
        {"a pavement", {.Strato = 4}, false},
        {"a layer that the job doesn't know", {.Strato = 9}, false},
    };
    for (const auto& c : casi) {
        PuntiSezione punti = {{.Strato = c.Punto.Strato}, c.Punto};
        // What happens in another section says nothing about this one.
        punti.push_back({.Sezione = 7, .Strato = 3, .Proiezione = 1});
        EXPECT_EQ(PuntiMisurati(punti, strati)(punti[0]), c.Misurato) << c.Nome;
        punti.pop_back();
        EXPECT_EQ(StratiMisurati(punti, strati).contains(c.Punto.Strato), c.Misurato) << c.Nome;
    }

    // What is taken away below the design may lie among measured points. It goes with the design.
    const PuntiSezione misti = {{.Strato = 3}, {.Strato = 3, .Nota = "Bonifica", .Origin = "AA"}};
    const PuntiMisurati misurato(misti, strati);
    EXPECT_TRUE(misurato(misti[0]));
    EXPECT_FALSE(misurato(misti[1]));
    EXPECT_FALSE(StratiMisurati({misti[1]}, strati).contains(3));
}
