#include "cad/entities/pen.h"

#include <gtest/gtest.h>

#include "cad/entities/text_layout.h"

namespace {

constexpr Colore Rosso = ColoreRgb(255, 0, 0), Verde = ColoreRgb(0, 255, 0);

struct Foglio : testing::Test {
    Disegno disegno;
    void SetUp() override {
        Tabelle& tabelle = disegno.ModificaTabelle();
        tabelle.ListaLayer = {{"0"}, {"Terreno", Verde}};
        tabelle.ListaStiliTesto = {{"STANDARD"}, {"LARGO", -1, 0, 2}};
        disegno.ModificaBlocchi() = {{"PICCHETTO"}};
        disegno.SegnaModificato(false);
    }
};

// Something of everything that a drawing program asks for.
void Disegna(Penna penna) {
    penna.Layer("TERRENO", Rosso);
    penna.Polilinea({{{0, 0, 5}}, {{10, 0, 5}, 1}, {{10, 10, 6}}}, true);
    penna.Layer("QUOTE", Rosso);
    penna.Testo("12.50", {100, 200, 7}, 2, PiGreco / 2, {1, 0.5});
    penna.Testo("  ", {}, 2);
    penna.Testo("x", {}, 0);
    penna.Layer("TERRENO", Rosso);
    penna.Colore = Verde;
    EXPECT_TRUE(penna.Blocco({"picchetto"}, {1, 2}));
    EXPECT_FALSE(penna.Blocco({"MANCA"}, {1, 2}));
}

}  // namespace

TEST_F(Foglio, DrawsAlikeIntoAStepOfUndoAndIntoANewDrawing) {
    const auto controlla = [&] {
        const auto& entita = disegno.ListaEntita();
        ASSERT_EQ(entita.size(), 3u);
        EXPECT_EQ(disegno.Tab().ListaLayer.size(), 3u);
        EXPECT_EQ(disegno.Tab().ListaLayer[1].Colore, Verde) << "a layer that exists keeps its colour";
        EXPECT_EQ(disegno.Tab().ListaLayer[2].Colore, Rosso);
        EXPECT_EQ(entita[0].Vertici().size(), 4u);
        EXPECT_EQ(entita[0].Vertici()[2].Layer, 1);
        EXPECT_EQ(entita[1].Layer, 2);
        EXPECT_EQ(entita[1].Colore, ColoreDaLayer);
        EXPECT_EQ(entita[2].Layer, 1);
        EXPECT_EQ(entita[2].Colore, Verde);
        for (const InfoEntita& e : entita) EXPECT_EQ(e.Provenienza, '*') << e.Tipo;
    };
    {
        Operazione op(disegno, 900);
        Disegna(Penna(op));
        op.Conferma();
    }
    controlla();
    disegno.AnnullaUltima();
    EXPECT_EQ(disegno.NumeroOggetti(), 0);
    EXPECT_EQ(disegno.Tab().ListaLayer.size(), 2u);

    Disegna(Penna(disegno));
    controlla();
    EXPECT_FALSE(disegno.UltimaOperazione());
}

TEST_F(Foglio, TextsLieAsTheyWereAskedToInTheirMeasuredWidth) {
    Penna penna(disegno);
    penna.StileTesto = 1;
    const double larghezza = penna.LarghezzaTesto("12.50", 2);
    ASSERT_GT(larghezza, 5);
    const struct {
        Ancora Dove;
        double Rotazione;
        Riquadro Atteso;
    } casi[] = {{ASinistra, 0, {100, 200, 100 + larghezza, 202}},
                {AlCentro, 0, {100 - larghezza / 2, 200, 100 + larghezza / 2, 202}},
                {{1, 0.5}, 0, {100 - larghezza, 199, 100, 201}},
                {{1, 0.5}, PiGreco / 2, {99, 200 - larghezza, 101, 200}}};
    for (const auto& caso : casi) {
        penna.Testo("12.50", {100, 200}, 2, caso.Rotazione, caso.Dove);
        const Riquadro r = disegno.Riquadri().back();
        EXPECT_NEAR(r.MinEst, caso.Atteso.MinEst, 1e-9);
        EXPECT_NEAR(r.MinNord, caso.Atteso.MinNord, 1e-9);
        EXPECT_NEAR(r.MaxEst, caso.Atteso.MaxEst, 1e-9);
        EXPECT_NEAR(r.MaxNord, caso.Atteso.MaxNord, 1e-9);
    }
}
