#include "draw_fixture.h"

using ComandoLinea = DisegnoDaRiga;

TEST_F(ComandoLinea, ChainsLinesFromTypedAndClickedPoints) {
    editor.vista.ImpostaVista(0.5, {1650000, 4870000});
    AvviaLinea(editor);
    EXPECT_EQ(UltimaRiga(), "LINEA: Inserire il primo punto (e,n,q)");
    editor.Invio("1650010.25, 4870020.5, 7");
    EXPECT_EQ(UltimaRiga(), "(1650010.2500,4870020.5000,7.0000) - Inserire il secondo punto (e,n,q)");
    Clic({1650050, 4870000});
    editor.Invio("1650000,4870000");

    ASSERT_EQ(Entita().size(), 2u);
    EXPECT_EQ(Entita()[0].Punto1, Punto3(1650010.25, 4870020.5, 7));
    EXPECT_EQ(Entita()[0].Punto2, Punto3(1650050, 4870000));
    EXPECT_EQ(Entita()[1].Punto1, Entita()[0].Punto2);

    ClicDestro();
    EXPECT_EQ(UltimaRiga(), "- Terminato -") << "the lines stay";
    EXPECT_FALSE(editor.ComandoCorrente());
    AvviaLinea(editor);
    Digita({"1650000,4870000"});
    ClicDestro();
    EXPECT_EQ(UltimaRiga(), "- Annullato -");
    editor.AnnullaUltimaOperazione();
    EXPECT_TRUE(Entita().empty()) << "one step takes back the whole chain";
}

TEST_F(ComandoLinea, RefusesWhatIsNoPointAndGoesOn) {
    AvviaLinea(editor);
    for (const char* testo : {"A", "1", "1,due", "1,2,3,4", "1;2"}) {
        editor.Invio(testo);
        EXPECT_EQ(UltimaRiga(), "Punto non valido - Reinserirlo") << testo;
    }
    Digita({"0,0", "0,0", "1,1", "1,1"});  // as a double click does
    EXPECT_EQ(Entita().size(), 1u);
}

TEST_F(ComandoLinea, AskedBeforeAnnullaTakesBackALongRun) {
    AvviaLinea(editor);
    for (int i = 0; i <= 11; ++i) editor.Invio(QString("%1,%2").arg(i).arg(i % 2));
    ClicDestro();
    voce.Risposte = {RispostaNo, RispostaSi};
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(Entita().size(), 11u);
    ASSERT_EQ(voce.Messaggi.size(), 1u);
    EXPECT_TRUE(voce.Messaggi[0].contains("11"));
    editor.AnnullaUltimaOperazione();
    EXPECT_TRUE(Entita().empty());
}
