#include "draw_fixture.h"

// Circles, arcs and ellipses, typed at survey coordinates.

namespace {

constexpr Punto Qui{1650000, 4870000};
constexpr double Grado = PiGreco / 180;

struct CasoCurva {
    const char* Nome;
    void (*Avvia)(Editor&);
    std::vector<const char*> Righe;  // points relative to Qui
    char Tipo;
    Punto Centro;
    double Misura, Angolo1 = 0, Angolo2 = 0;  // degrees
    Punto Punto2 = {};
    int SensoAngoli = 0;
};

struct CurvaDigitata : DisegnoDaRiga, testing::WithParamInterface<CasoCurva> {
    void Punto_(const char* riga) {
        const std::optional<Punto3> p = editor.LeggiPunto(riga);
        const auto testo = [](double v) { return QString::number(v, 'f', 4); };
        editor.Invio(p ? testo(Qui.Est + p->Est) + ',' + testo(Qui.Nord + p->Nord) : QString(riga));
    }
};

}  // namespace

TEST_P(CurvaDigitata, IsWhatWasTyped) {
    const CasoCurva& caso = GetParam();
    editor.disegno.Valori.Angoli.FattoreAngoli = Grado;
    editor.disegno.Valori.Angoli.SensoAngoli = caso.SensoAngoli;
    caso.Avvia(editor);
    for (const char* riga : caso.Righe) Punto_(riga);

    ASSERT_EQ(Entita().size(), 1u) << UltimaRiga().toStdString();
    const InfoEntita& e = Entita()[0];
    EXPECT_EQ(e.Tipo, caso.Tipo);
    const Punto centro = e.Punto1 - Qui;
    EXPECT_NEAR(centro.Est, caso.Centro.Est, 1e-8);
    EXPECT_NEAR(centro.Nord, caso.Centro.Nord, 1e-8);
    EXPECT_NEAR(e.Misura, caso.Misura, 1e-8);
    EXPECT_NEAR(e.Angolo1, caso.Angolo1 * Grado, 2e-8);
    EXPECT_NEAR(e.Angolo2, caso.Angolo2 * Grado, 2e-8);
    const Punto secondo = caso.Tipo == 'C' ? e.Punto2 - Qui : Punto(e.Punto2);
    EXPECT_NEAR(secondo.Est, caso.Punto2.Est, 1e-8);
    EXPECT_NEAR(secondo.Nord, caso.Punto2.Nord, 1e-8);
    EXPECT_TRUE(UltimaRiga().contains("- Inserire il ")) << "the command goes on with the next one";
    editor.Esc();
    editor.AnnullaUltimaOperazione();
    EXPECT_TRUE(Entita().empty());
}

// These commands start in world coordinates; the user's can be switched on on the way.
TEST_F(DisegnoDaRiga, ATypedRadiusCountsInTheUsersUnits) {
    editor.disegno.Valori.Angoli.FattoreAngoli = Grado;
    editor.impostazioni.ParametriUcs.xScala = editor.impostazioni.ParametriUcs.yScala = 2;
    editor.impostazioni.ParametriUcs.Rotazione = 30 * Grado;
    for (const auto avvia : {AvviaCerchioCentroRaggio, AvviaArcoCentroRaggio}) {
        editor.impostazioni.ModoUcs = false;
        avvia(editor);
        editor.Invio("1650000,4870000");
        editor.impostazioni.ModoUcs = true;
        editor.Invio("10");
        EXPECT_TRUE(UltimaRiga().startsWith("10.0000")) << UltimaRiga().toStdString();
    }
    editor.Invio("0"), editor.Invio("90");
    ASSERT_EQ(Entita().size(), 2u);
    for (const InfoEntita& e : Entita()) EXPECT_NEAR(e.Misura, 20, 1e-8);
    EXPECT_NEAR(Entita()[1].Angolo1, 30 * Grado, 1e-8);
}

INSTANTIATE_TEST_SUITE_P(
    Commands, CurvaDigitata,
    testing::Values(
        CasoCurva{"Radius", AvviaCerchioCentroRaggio, {"1,2", "x", "0", "-5"}, 'C', {1, 2}, 5, 0, 0, {-4, 2}},
        CasoCurva{"Point", AvviaCerchioCentroPunto, {"1,2", "1,2", "4,6"}, 'C', {1, 2}, 5, 0, 0, {4, 6}},
        // Two of the points share an East, two a North; those on one line and the repeated one are refused.
        CasoCurva{"ThreePoints",
                  AvviaCerchio3Punti,
                  {"0,0", "0,0", "10,0", "20,0", "0,10"},
                  'C',
                  {5, 5},
                  std::sqrt(50),
                  0,
                  0,
                  {10, 0}},
        CasoCurva{"ArcRadius",
                  AvviaArcoCentroRaggio,
                  {"1,2", "0", "10", "x", "350", "80"},
                  'A',
                  {1, 2},
                  10,
                  350,
                  440},
        CasoCurva{"ArcFullTurn", AvviaArcoCentroRaggio, {"1,2", "10", "0", "360"}, 'A', {1, 2}, 10, 0, 360},
        CasoCurva{
            "ArcPoint", AvviaArcoCentroPunto, {"0,0", "0,0", "3,4", "90", "180"}, 'A', {0, 0}, 5, 90, 180},
        CasoCurva{
            "ArcClockwise", AvviaArcoCentroPunto, {"0,0", "3,4", "0", "90"}, 'A', {0, 0}, 5, 270, 360, {}, 1},
        CasoCurva{"ArcThreePoints", AvviaArco3Punti, {"10,0", "0,0", "0,3"}, 'A', {0, 0}, 10, 0, 90},
        CasoCurva{"EllipseRatio",
                  AvviaEllisseCentroAsse,
                  {"1,2", "1,2", "11,2", "0", "0.5"},
                  'E',
                  {1, 2},
                  0.5,
                  0,
                  360,
                  {10, 0}},
        CasoCurva{"EllipsePoint",
                  AvviaEllisseCentroAsse,
                  {"0,0", "0,10", "0,5", "-4,7"},
                  'E',
                  {0, 0},
                  0.4,
                  0,
                  360,
                  {0, 10}},
        CasoCurva{"EllipseLongerSecondAxis",
                  AvviaEllisseCentroAsse,
                  {"0,0", "10,0", "2"},
                  'E',
                  {0, 0},
                  0.5,
                  0,
                  360,
                  {0, 20}}),
    [](const auto& caso) { return caso.param.Nome; });

TEST_F(DisegnoDaRiga, ClickedRadiiAndAnglesAreToldAsSuch) {
    editor.vista.ImpostaVista(0.5, {0, 0});
    editor.disegno.Valori.Angoli = {PiGreco / 200, 1, 1};  // gon clockwise from North
    AvviaArcoCentroRaggio(editor);
    Clic({50, 50});
    Clic({80, 90});
    EXPECT_EQ(UltimaRiga(), "50.0000 - Inserire l'angolo di partenza (gon orario)");
    Clic({70, 50});
    EXPECT_EQ(UltimaRiga(), "100.000 - Inserire l'angolo finale (gon orario)");
    Clic({50, 10});
    ASSERT_EQ(Entita().size(), 1u);
    EXPECT_NEAR(Entita()[0].Angolo1, 1.5 * PiGreco, 1e-12) << "stored counter-clockwise";
    EXPECT_NEAR(Entita()[0].Angolo2, 2 * PiGreco, 1e-12);
}

TEST_F(DisegnoDaRiga, PointsAreDrawnAloneAndOnTheVerticesOfSelectedPolylines) {
    AvviaPunto(editor);
    Digita({"1,2", "3,4,5"});
    EXPECT_EQ(UltimaRiga(), "Inserire il punto (e,n,q)");
    AvviaPolilinea(editor);
    Digita({"0,0,1", "10,0,2", "CH"});
    editor.Esc();
    ASSERT_EQ(Entita().size(), 3u);
    EXPECT_EQ(Entita()[1].Punto1, Punto3(3, 4, 5));

    editor.disegno.Seleziona(1);
    editor.disegno.Seleziona(2);
    AvviaPuntiSuVertici(editor);
    EXPECT_EQ(UltimaRiga(), "PUNTI SU POLILINEA: 3 punti aggiunti");
    ASSERT_EQ(Entita().size(), 6u);
    EXPECT_EQ(Entita()[4].Punto1, Punto3(10, 0, 2));
    EXPECT_EQ(editor.disegno.NumeroSelezionati(), 0);
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(Entita().size(), 3u);
}
