#include "draw_fixture.h"

namespace {

struct ComandoTesto : DisegnoDaRiga {
    QStringList proposte;
    void SetUp() override {
        DisegnoDaRiga::SetUp();
        editor.disegno.ModificaTabelle().ListaStiliTesto = {{"STANDARD"}, {"FISSO", 0, 2}};
        editor.disegno.Valori.Angoli = {PiGreco / 200, 0, 0};
        editor.ProponiValore = [this](const QString& valore) { proposte += valore; };
    }
};

}  // namespace

TEST_F(ComandoTesto, TextsOfSeveralLinesOneAfterTheOther) {
    AvviaTesto(editor);
    Digita({"10,20,3", "due", "1.5", "100", "  Via Roma", "n. 5", ""});
    ASSERT_EQ(Entita().size(), 1u);
    const InfoEntita& e = Entita()[0];
    EXPECT_EQ(e.Punto1, Punto3(10, 20, 3));
    EXPECT_EQ(e.Misura, 1.5);
    EXPECT_NEAR(e.Angolo1, PiGreco / 2, 1e-7);
    EXPECT_EQ(e.Testo(), "  Via Roma\nn. 5");

    proposte.clear();
    Clic({0, 0});
    Clic({0, 0});
    EXPECT_EQ(UltimaRiga(), "Altezza non valida - Reinserirla");
    Clic({0, 7});   // the height
    Clic({-5, 5});  // the direction
    Clic({3, 3});   // says nothing while the text is typed
    Digita({"B", "", "0,0", "1", "0", ""});
    EXPECT_EQ(proposte.mid(0, 2), QStringList({"1.5000", "100.000"})) << "what the last text had";
    ASSERT_EQ(Entita().size(), 2u) << "a text without a line is none";
    EXPECT_NEAR(Entita()[1].Misura, 7, 0.2);
    EXPECT_NEAR(Entita()[1].Angolo1, PiGreco * 3 / 4, 0.05);

    Digita({"0,0", "1", "0", "C"});
    ClicDestro();
    EXPECT_FALSE(editor.ComandoCorrente());
    ASSERT_EQ(Entita().size(), 3u) << "what was typed isn't lost";
    EXPECT_EQ(Entita()[2].Testo(), "C");
    editor.AnnullaUltimaOperazione();
    EXPECT_TRUE(Entita().empty());
}

TEST_F(ComandoTesto, AStyleOfFixedHeightAsksNone) {
    editor.disegno.Valori.StileTestoCorrente = 1;
    editor.impostazioni.ModoUcs = true;
    editor.impostazioni.ParametriUcs.Rotazione = PiGreco / 4;
    AvviaTesto(editor);
    Digita({"0,0", "0", "A", ""});
    ASSERT_EQ(Entita().size(), 1u);
    EXPECT_EQ(Entita()[0].Misura, 2);
    EXPECT_EQ(Entita()[0].Parti().StileTesto, 1);
    EXPECT_NEAR(Entita()[0].Angolo1, PiGreco / 4, 1e-7) << "along the user's axis";
}

TEST_F(ComandoTesto, AnAttributeDefinitionOpensInItsProperties) {
    int selezionate = 0;
    editor.AvviaComando = [&](int codice) {
        EXPECT_EQ(codice, 121);
        EXPECT_FALSE(editor.ComandoCorrente());
        selezionate = editor.disegno.NumeroSelezionati();
    };
    AvviaDefinizioneAttributo(editor);
    Digita({"0,0", "1", "0", ""});
    ASSERT_EQ(Entita().size(), 1u);
    EXPECT_EQ(Entita()[0].SottoTipo, SottoTipoTesto::DefinizioneAttributo);
    EXPECT_EQ(selezionate, 1);
    EXPECT_EQ(editor.disegno.NumeroSelezionati(), 0);
}

TEST_F(ComandoTesto, WhatIsOfferedAndAcceptedKeepsItsExactValue) {
    QString proposto;
    editor.ProponiValore = [&](const QString& valore) { proposto = valore; };
    editor.disegno.Valori.DecimaliAngoli = 0;
    editor.disegno.Valori.RotazioneTesto = 0.4567;
    editor.impostazioni.DecimaliCoordinate = 1;
    AvviaTesto(editor);
    Digita({"0,0", "1.25", "0.4567", "A", "", "5,5"});
    EXPECT_EQ(proposto, "1.3");
    editor.Invio(proposto);
    EXPECT_EQ(proposto, "0");
    editor.Invio(proposto);
    Digita({"B", ""});
    ASSERT_EQ(Entita().size(), 2u);
    EXPECT_EQ(Entita()[1].Misura, 1.25);
    EXPECT_EQ(Entita()[1].Angolo1, Entita()[0].Angolo1);
}
