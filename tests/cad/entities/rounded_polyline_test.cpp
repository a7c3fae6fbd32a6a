#include "cad/entities/rounded_polyline.h"

#include <gtest/gtest.h>

#include "cad/editor/picture.h"
#include "cad/entities/drawing.h"
#include "cad/tables/settings.h"

TEST(RoundedPolyline, ReplacesEachCornerByACurve) {
    const auto aperta = PuntiPolilineaArrotondata({{{0, 0, 1}}, {{10, 0, 3}}, {{10, 10, 9}}}, 0.5, 4);
    ASSERT_EQ(aperta.size(), 19u);
    EXPECT_EQ(aperta[1], Punto3(5, 0, 1));
    EXPECT_EQ(aperta[9], Punto3(8.75, 1.25, 2.5));
    EXPECT_EQ(aperta[17], Punto3(10, 5, 3));
    EXPECT_EQ(aperta[18], Punto3(10, 10, 9));

    const auto chiusa =
        PuntiPolilineaArrotondata({{{0, 0}}, {{10, 0, SenzaQuota}}, {{10, 10}}, {{0, 10}}, {{0, 0}}}, 0.5, 4);
    ASSERT_EQ(chiusa.size(), 65u);
    EXPECT_EQ(Punto(chiusa.front()), Punto(5, 0));
    EXPECT_EQ(Punto(chiusa.back()), Punto(5, 0));
    EXPECT_EQ(Punto(chiusa[56]), Punto(1.25, 1.25)) << "the closing corner is round too";
    for (const Punto3& p : chiusa) EXPECT_TRUE(p.Quota == 0 || p.Quota == SenzaQuota);

    const auto stretta = PuntiPolilineaArrotondata({{{0, 0}}, {{9, 0}}, {{0, 9}}, {{0, 0}}}, 0.75, 4);
    EXPECT_EQ(stretta.back(), stretta.front()) << "closed, wherever its curves begin";

    const auto largo = PuntiPolilineaArrotondata({{{0, 0}}, {{10, 0}}, {{10, 10}}}, 0.7, 1);
    EXPECT_EQ(largo.size(), 5u);
    EXPECT_EQ(largo[1], Punto3(7, 0));
    EXPECT_EQ(PuntiPolilineaArrotondata({{{0, 0}}, {{10, 0}}}, 0.5, 4).size(), 3u);
}

TEST(RoundedPolyline, DashesRunOnAlongTheCurve) {
    Disegno disegno;
    Tabelle& tabelle = disegno.ModificaTabelle();
    tabelle.ListaLayer = {{"0"}};
    tabelle.ListaTipiLinea = {{"DaLayer"},
                              {"DaBlocco"},
                              {"CONTINUA"},
                              {"TRATTI", {}, {{Tratto::Linea, 10, {}}, {Tratto::Spazio, 10, {}}}}};
    disegno.Vista.LarghezzaPixel = disegno.Vista.AltezzaPixel = 220;
    disegno.Vista.ImpostaVista(0.5, {0, 0});
    InfoEntita e;
    e.Tipo = 'O', e.Arrotondata = true, e.TipoLinea = 1, e.Colore = Bianco;
    e.ModificaParti().Vertici = {{{5, 5}}, {{100, 5}}, {{100, 100}}};
    disegno.Aggiungi(e);

    Quadro quadro;
    const QImage& immagine = quadro.Immagine(disegno, {});
    int accesi = 0;
    for (int y = 0; y < 220; ++y)
        for (int x = 0; x < 220; ++x) accesi += (immagine.pixel(x, y) & 0xFFFFFF) != 0;
    // 156 metres, half of them drawn, each 1.4 to 2 pixels; chords are shorter than a dash.
    EXPECT_GT(accesi, 110);
    EXPECT_LT(accesi, 190);
}
