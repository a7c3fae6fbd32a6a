#include "cad/aids/point_aids.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>

#include "cad/aids/aid_commands.h"
#include "cad/aids/grid.h"
#include "cad/draw/draw_commands.h"
#include "cad/edit/edit_commands.h"
#include "cad/editor/editor.h"
#include "platform/paths.h"
#include "platform/program_folders.h"

namespace {

struct AiutiDiProva : testing::Test {
    InterlocutoreMuto voce;
    Editor editor{voce};
    Impostazioni& impostazioni = editor.impostazioni;

    void SetUp() override {
        InstallaAiuti(editor);
        editor.disegno.ModificaTabelle().ListaLayer = {{"0"}};
        editor.disegno.Valori.Angoli.FattoreAngoli = PiGreco / 180;
        editor.vista.ImpostaVista(0.3, {-150, -100});
    }
    Punto3 Cliccato(double est, double nord) {
        return editor.aiuti->PuntoCliccato(editor, editor.vista.XEsatta(est), editor.vista.YEsatta(nord));
    }
};

void ExpectNear(const Punto3& p, const Punto3& atteso) {
    EXPECT_NEAR(p.Est, atteso.Est, 1e-7);
    EXPECT_NEAR(p.Nord, atteso.Nord, 1e-7);
    EXPECT_NEAR(p.Quota, atteso.Quota, 1e-7);
}

}  // namespace

TEST_F(AiutiDiProva, OrthoPullsPointsOntoTheNearerAxis) {
    impostazioni.ModoOrto = true;
    ExpectNear(Cliccato(10, 3), {10, 3});  // no command
    AvviaLinea(editor);
    ExpectNear(Cliccato(10, 3), {10, 3});  // the first point
    editor.Invio("0,0");
    for (const auto& [da, a] : {std::pair(Punto{10, 3}, Punto{10, 0}),
                                {{3, 10}, {0, 10}},
                                {{-10, 3}, {-10, 0}},
                                {{3, -10}, {0, -10}}})
        ExpectNear(Cliccato(da.Est, da.Nord), {a, 0});
    impostazioni.ParametriUcs.Rotazione = PiGreco / 6;
    const Punto asse = Direzione(PiGreco / 6);
    ExpectNear(Cliccato(10, 0), {asse * (10 * asse.Est), 0});
    editor.Invio("10,3");
    EXPECT_EQ(editor.disegno.ListaEntita().back().Punto2, Punto3(10, 3)) << "typed points stay as they are";
}

TEST_F(AiutiDiProva, OrthoLeavesCornersAndDistances) {
    impostazioni.ModoOrto = true;
    for (void (*avvia)(Editor&) : {AvviaArea, AvviaFaccia3D, AvviaOffset}) {
        avvia(editor);
        editor.Invio("0,0");
        ExpectNear(Cliccato(10, 3), {10, 3});
    }
}

TEST_F(AiutiDiProva, GridSnapsToItsNodes) {
    impostazioni.ModoSnap = true;
    impostazioni.ParametriGriglia = {97, 97, 0, 0, 10};
    for (const auto& [da, a] : {std::pair(Punto{94, 3}, Punto{90, 0}),
                                {{96, 96}, {100, 100}},
                                {{95, 95}, {90, 90}},
                                {{98, 3}, {98, 3}}})
        ExpectNear(Cliccato(da.Est, da.Nord), {a, 0});
    editor.vista.ImpostaVista(5, {-500, -500});
    ExpectNear(Cliccato(94, 3), {94, 3});  // a step of two pixels
}

TEST_F(AiutiDiProva, OnlyVisibleNodesOfALargeGridAreDrawn) {
    impostazioni.ModoGriglia = true;
    impostazioni.ParametriGriglia = {0, 0, 1e7, 1e7, 1};
    editor.vista.LarghezzaPixel = 100, editor.vista.AltezzaPixel = 100;
    editor.vista.ImpostaVista(0.1, {5e6, 5e6});
    const QImage& quadro = editor.quadro.Immagine(editor.disegno, impostazioni);
    int nodi = 0;
    for (int y = 0; y < 100; ++y)
        for (int x = 0; x < 100; ++x) nodi += quadro.pixel(x, y) == qRgb(255, 255, 255);
    EXPECT_EQ(nodi, 100);
    EXPECT_EQ(quadro.pixel(50, 49), qRgb(255, 255, 255));

    // The last row of a turned grid far from the origin.
    impostazioni.ModoUcs = true;
    impostazioni.ParametriUcs.Rotazione = PiGreco / 2;
    impostazioni.ParametriGriglia = {1650000, 4870000, 1650006, 4870006, 2};
    editor.vista.ImpostaVista(0.1, {1649999, 4869999});
    EXPECT_EQ(editor.quadro.Immagine(editor.disegno, impostazioni).pixel(70, 29), qRgb(255, 255, 255));
}

TEST_F(AiutiDiProva, GridCommandAsksForCornersAndStep) {
    QTemporaryDir cartella;
    ImpostaCartelle(cartella.path(), cartella.path());
    AvviaGriglia(editor);
    EXPECT_EQ(voce.Righe.back(), "IMPOSTA GRIGLIA: Specificare angolo inferiore sinistro");
    editor.Invio("10,20");
    editor.Invio("10,20");
    EXPECT_EQ(voce.Righe.back(), "Punto non valido - Reinserirlo") << "such a grid would never show";
    editor.Invio("110,220");
    EXPECT_EQ(voce.Righe.back(), "IMPOSTA GRIGLIA: Specificare passo");
    for (const char* passo : {"due", "0", "-2"}) {
        editor.Invio(passo);
        EXPECT_EQ(voce.Righe.back(), "Valore non valido - Reinserirlo");
    }
    EXPECT_EQ(impostazioni.ParametriGriglia.Passo, 0) << "nothing is changed before the end";
    editor.Invio("2.5");
    EXPECT_FALSE(editor.ComandoCorrente());
    EXPECT_EQ(impostazioni.ParametriGriglia.yMax, 220);
    EXPECT_EQ(IniCad().Testo("GRIGLIA", "Passo"), "2.5");
    ImpostaCartelle({}, {});
}

TEST_F(AiutiDiProva, UserCoordinatesConvertBothWays) {
    using enum SistemaUcs::Verso;
    impostazioni.ParametriUcs = {0, 100, 200, 5, 2, 1, 1};
    ExpectNear(editor.aiuti->AUtente({110, 200, 5}), {110, 200, 5});  // switched off
    impostazioni.ModoUcs = true;
    ExpectNear(editor.aiuti->AUtente({110, 200, 5}), {5, 0, 0});
    impostazioni.ParametriUcs = {PiGreco / 2, 100, 200, 5, 1, 1, 2};
    ExpectNear(editor.aiuti->AUtente({100, 210, 9}), {10, 0, 2});
    EXPECT_EQ(editor.aiuti->AUtente({0, 0, SenzaQuota}).Quota, SenzaQuota);
    ExpectNear(editor.aiuti->AUtente({1650000, 4870000, 5}), {4869800, -1649900, 0});

    impostazioni.ParametriUcs = {33 * PiGreco / 180, 1650000, 4870000, 5, 3, 0.5, 2};
    const Punto3 mondo{1650123.4567, 4870765.4321, 12.5};
    ExpectNear(editor.aiuti->DaUtente(editor.aiuti->AUtente(mondo)), mondo);
    const SistemaUcs ucs(impostazioni);
    EXPECT_NEAR(ucs.ConvertiAngoloUcs(AUtente, 0), 2 * PiGreco - 33 * PiGreco / 180, 1e-7);
    EXPECT_EQ(ucs.ConvertiLunghezzaEstUcs(AUtente, 6), 2);
}
