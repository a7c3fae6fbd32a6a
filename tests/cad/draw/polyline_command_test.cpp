#include "draw_fixture.h"

using ComandoPolilinea = DisegnoDaRiga;

TEST_F(ComandoPolilinea, JoinsLinesAndTangentArcsAndClosesThem) {
    AvviaPolilinea(editor);
    editor.Invio("0,0");
    EXPECT_TRUE(Entita().empty());
    editor.Invio("10,0");
    ASSERT_EQ(Entita().size(), 1u) << "it stands in the drawing while it is drawn";
    Digita({"a", "20,10", "L", "20,30", "CH"});

    ASSERT_EQ(Entita().size(), 1u);
    const InfoEntita& e = Entita()[0];
    EXPECT_TRUE(e.Chiusa);
    const std::vector<std::pair<Punto3, double>> attesi = {
        {{0, 0}, 0}, {{10, 0}, std::tan(PiGreco / 8)}, {{20, 10}, 0}, {{20, 30}, 0}, {{0, 0}, 0}};
    ASSERT_EQ(e.Vertici().size(), attesi.size());
    for (size_t i = 0; i < attesi.size(); ++i) {
        EXPECT_EQ(Punto3(e.Vertici()[i]), attesi[i].first) << i;
        EXPECT_NEAR(e.Vertici()[i].Curvatura, attesi[i].second, 1e-9) << i;
    }
    EXPECT_TRUE(UltimaRiga().endsWith("- Inserire il primo punto (e,n,q)"));

    Digita({"100,0", "110,0"});
    editor.Esc();
    ASSERT_EQ(Entita().size(), 2u);
    EXPECT_FALSE(Entita()[1].Chiusa);
    editor.AnnullaUltimaOperazione();
    EXPECT_TRUE(Entita().empty());
}

TEST_F(ComandoPolilinea, AClickGivesTheDirectionOfTheNextArc) {
    editor.vista.ImpostaVista(0.1, {0, 0});
    AvviaPolilinea(editor);
    Digita({"10,10", "AD"});
    Clic({10, 20});
    EXPECT_EQ(UltimaRiga(), "Direzione inserita");
    EXPECT_TRUE(Entita().empty());
    editor.Invio("20,20");
    ASSERT_EQ(Entita()[0].Vertici().size(), 2u);
    EXPECT_NEAR(Entita()[0].Vertici()[0].Curvatura, -std::tan(PiGreco / 8), 1e-9)
        << "North, then to the right";
    EXPECT_EQ(Entita()[0].Vertici()[1].Curvatura, 0);
}

TEST_F(ComandoPolilinea, RefusesWordsBeforeTheirTime) {
    AvviaPolilinea(editor);
    const auto rifiuta = [&](const char* testo) {
        editor.Invio(testo);
        EXPECT_EQ(UltimaRiga(), "Punto non valido - Reinserirlo") << testo;
    };
    for (const char* parola : {"A", "AD", "L", "CH"}) rifiuta(parola);
    editor.Invio("5,5");
    rifiuta("CH");
    rifiuta("5,5");
    ClicDestro();
    EXPECT_TRUE(Entita().empty());
    EXPECT_FALSE(editor.disegno.UltimaOperazione()) << "nothing was drawn";
}

TEST_F(ComandoPolilinea, AnotherCommandKeepsWhatWasDrawnAndClosesWhatEndsWhereItBegan) {
    AvviaPolilinea(editor);
    Digita({"0,0", "10,0", "10,10", "0,0"});
    AvviaPunto(editor);
    ASSERT_EQ(Entita().size(), 1u);
    EXPECT_TRUE(Entita()[0].Chiusa);
    EXPECT_EQ(Entita()[0].Vertici().size(), 4u);
}
