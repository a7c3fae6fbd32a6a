#include <gtest/gtest.h>

#include "cad/editor/picture.h"
#include "cad/entities/drawing.h"
#include "cad/tables/settings.h"

namespace {

// 200 x 100 pixels of a metre.
struct EvidenzeDiProva : testing::Test {
    Disegno disegno;
    Impostazioni impostazioni;
    Quadro quadro;

    void SetUp() override {
        disegno.ModificaTabelle().ListaLayer = {{"0"}};
        disegno.Vista.LarghezzaPixel = 200, disegno.Vista.AltezzaPixel = 100;
        disegno.Vista.ImpostaVista(1, {0, 0});
    }
    void Seleziona(InfoEntita e) { disegno.Seleziona(disegno.Indice(disegno.Aggiungi(std::move(e)))); }
    QRgb In(double est, double nord) {
        return quadro.Immagine(disegno, impostazioni)
            .pixel(disegno.Vista.XSchermo(est), disegno.Vista.YSchermo(nord));
    }
    // Grips are blue squares, lighter in the middle; the entities are white.
    bool Maniglia(double est, double nord) { return In(est - 3, nord - 3) == qRgb(0, 0, 255); }
};

constexpr QRgb Chiaro = qRgb(255, 255, 255), Sfondo = qRgb(0, 0, 0);

}  // namespace

TEST_F(EvidenzeDiProva, ASelectedEntityIsDashedWithGrips) {
    InfoEntita linea = NuovaEntita(disegno, 'L');
    linea.Punto1 = {20, 20}, linea.Punto2 = {80, 20};
    Seleziona(linea);
    InfoEntita cerchio = NuovaEntita(disegno, 'C');
    cerchio.Punto1 = {140, 50}, cerchio.Punto2 = {140, 80}, cerchio.Misura = 30;
    Seleziona(cerchio);

    for (const Punto p : {Punto{20, 20}, {50, 20}, {80, 20}, {140, 50}, {170, 50}, {110, 50}, {140, 20}})
        EXPECT_TRUE(Maniglia(p.Est, p.Nord)) << p.Est << ", " << p.Nord;
    int chiari = 0;
    for (int est = 30; est < 42; ++est) chiari += In(est, 20) == Chiaro;
    EXPECT_EQ(chiari, 6) << "half of the line shows";

    disegno.DeselezionaTutto();
    EXPECT_FALSE(Maniglia(20, 20));
    EXPECT_EQ(In(20, 20), Chiaro);
    EXPECT_EQ(In(140, 50), Sfondo);
}

TEST_F(EvidenzeDiProva, WhatIsSmallerThanItsGripsTakesTheirColourButCanBeSeen) {
    InfoEntita linea = NuovaEntita(disegno, 'L');
    linea.Punto1 = {50, 50}, linea.Punto2 = {55, 50};
    Seleziona(linea);
    for (int est = 50; est <= 55; ++est) EXPECT_EQ(In(est, 50), qRgb(127, 127, 255));
    EXPECT_EQ(In(52, 52), Sfondo);
}
