#include "cad/editor/picture.h"

#include <gtest/gtest.h>

#include "cad/entities/drawing.h"
#include "cad/tables/settings.h"

namespace {

constexpr Colore Rosso = ColoreRgb(255, 0, 0), Verde = ColoreRgb(0, 255, 0);

class QuadroDiProva : public testing::TestWithParam<Punto> {
 protected:
    void SetUp() override {
        disegno.ModificaTabelle().ListaLayer = {{"0", Rosso}, {"SPENTO", Rosso, PrimoTipoLinea, true}};
        disegno.Vista.LarghezzaPixel = 200, disegno.Vista.AltezzaPixel = 100;
        ASSERT_TRUE(disegno.Vista.ImpostaVista(0.5, GetParam()));
    }
    InfoEntita Entita(char tipo, Punto p1, Punto p2 = {}) {
        InfoEntita e;
        e.Tipo = tipo;
        e.Punto1 = {GetParam() + p1, 0}, e.Punto2 = {GetParam() + p2, 0};
        return e;
    }
    // The colour seen at a place given in metres from the lower-left corner.
    Colore In(double est, double nord) {
        const Punto p = GetParam() + Punto{est, nord};
        const QRgb rgb = quadro.Immagine(disegno, impostazioni)
                             .pixel(disegno.Vista.XSchermo(p.Est), disegno.Vista.YSchermo(p.Nord));
        return ColoreRgb(qRed(rgb), qGreen(rgb), qBlue(rgb));
    }

    Disegno disegno;
    Impostazioni impostazioni;
    Quadro quadro;
};

}  // namespace

TEST_P(QuadroDiProva, ShowsEveryKindOfCurveAtItsPlaceAndFollowsChanges) {
    disegno.Aggiungi(Entita('L', {10, 10}, {40, 10}));
    InfoEntita spenta = Entita('L', {10, 40}, {40, 40});
    spenta.Layer = 1;
    disegno.Aggiungi(spenta);
    InfoEntita cerchio = Entita('C', {70, 25}, {70, 35});
    cerchio.Misura = 10, cerchio.Colore = Verde;
    disegno.Aggiungi(cerchio);

    EXPECT_EQ(In(10, 10), Rosso);
    EXPECT_EQ(In(25, 10), Rosso);
    EXPECT_EQ(In(40, 10), Rosso);
    EXPECT_EQ(In(25, 11), Nero);
    EXPECT_EQ(In(25, 40), Nero) << "a frozen layer";
    for (const Punto p : {Punto{80, 25}, {60, 25}, {70, 35}, {70, 15}}) EXPECT_EQ(In(p.Est, p.Nord), Verde);
    EXPECT_EQ(In(70, 25), Nero);

    InfoEntita polilinea = Entita('O', {});
    for (const auto& [e, n, curvatura] : {std::tuple(10., 20., 0.), {20., 20., 1.}, {20., 30., 0.}})
        polilinea.ModificaParti().Vertici.push_back(
            {{GetParam() + Punto{e, n}, 0}, curvatura, 0, -1, Bianco});
    disegno.Aggiungi(polilinea);
    EXPECT_EQ(In(15, 20), Bianco);
    EXPECT_EQ(In(25, 25), Bianco) << "a half circle bulges to the right of its direction";
    EXPECT_EQ(In(20, 25), Nero);

    ASSERT_TRUE(disegno.Vista.ImpostaVista(0.5, GetParam() + Punto{5, 0}));
    EXPECT_EQ(In(25, 10), Rosso);

    impostazioni.ModoRigen = false;
    quadro.Ridisegna();
    EXPECT_EQ(In(25, 10), Rosso) << "also without the display list";
    EXPECT_EQ(In(25, 40), Nero);
}

TEST_P(QuadroDiProva, NothingIsDrawnInTheColourOfTheBackground) {
    impostazioni.ColoreSfondo = Bianco;
    InfoEntita linea = Entita('L', {10, 10}, {40, 10});
    linea.Colore = Bianco;
    disegno.Aggiungi(linea);
    EXPECT_EQ(In(25, 10), Nero);
    EXPECT_EQ(In(25, 12), Bianco);
}

INSTANTIATE_TEST_SUITE_P(Places, QuadroDiProva, testing::Values(Punto{0, 0}, Punto{1650000, 4870000}));
