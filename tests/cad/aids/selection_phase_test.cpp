#include "cad/aids/selection_phase.h"

#include <gtest/gtest.h>

#include "cad/aids/aid_commands.h"
#include "cad/aids/point_aids.h"

namespace {

// Two lines that cross in the middle of the view, one pixel per metre.
struct SelezioneDiProva : testing::Test {
    InterlocutoreMuto voce;
    Editor editor{voce};
    Disegno& disegno = editor.disegno;
    int Eseguito = 0, Selezionate = 0;

    void SetUp() override {
        InstallaAiuti(editor);
        disegno.ModificaTabelle().ListaLayer = {{"0"}};
        editor.vista.ImpostaVista(1, {0, 0});
        for (double nord : {100., 200.}) {
            InfoEntita e = NuovaEntita(disegno, 'L');
            e.Punto1 = {100, nord}, e.Punto2 = {200, 300 - nord};
            disegno.Aggiungi(std::move(e));
        }
        disegno.SegnaModificato(false);
    }
    void Clicca(double est, double nord, int pulsante = 0) {
        editor.MouseDown(editor.vista.XEsatta(est), editor.vista.YEsatta(nord), pulsante);
    }
    void Avvia() {
        AvviaConSelezione(editor, Comandi::Duplica, "SPOSTA", [&](Editor& e) {
            EXPECT_FALSE(e.ComandoCorrente());
            ++Eseguito;
            Selezionate = e.disegno.NumeroSelezionati();
        });
    }
};

}  // namespace

TEST_F(SelezioneDiProva, TheVerbRunsWhenTheUserHasSelected) {
    const std::function<void()> fini[] = {[&] { Clicca(0, 0, 1); }, [&] { editor.Invio(""); },
                                          [&] { editor.Esc(); }};
    int volte = 0;
    for (const auto& fine : fini) {
        disegno.DeselezionaTutto();
        Avvia();
        EXPECT_EQ(voce.Righe.back(), "SPOSTA: Selezionare le entità");
        Clicca(150, 150);
        EXPECT_EQ(voce.Righe.back(), "Trovato: 1");
        Clicca(150, 150);
        EXPECT_EQ(disegno.NumeroSelezionati(), 2) << "the second click finds the line below";
        fine();
        EXPECT_EQ(Eseguito, ++volte);
        EXPECT_EQ(Selezionate, 2);
        EXPECT_FALSE(editor.ComandoCorrente());
    }
    disegno.Seleziona(0);
    Avvia();
    EXPECT_EQ(Eseguito, ++volte) << "at once on what is selected";

    disegno.DeselezionaTutto();
    Avvia();
    Clicca(0, 0, 1);
    EXPECT_EQ(Eseguito, volte) << "nothing selected";
    EXPECT_EQ(voce.Righe.back(), "- Annullato -");
    EXPECT_FALSE(disegno.DisegnoModificato());
}

TEST_F(SelezioneDiProva, WindowsAddToTheSelectionAndCanBeTakenBack) {
    Avvia();
    Clicca(90, 90);
    EXPECT_EQ(voce.Righe.back(), "Inserire il secondo punto");
    Clicca(0, 0, 1);
    EXPECT_EQ(editor.CodiceComando(), Comandi::Duplica) << "only the window is given up";
    Clicca(150, 90);
    editor.Invio("210,210");
    EXPECT_EQ(voce.Righe.back(), "Trovati: 0");
    editor.Invio("150,90");
    editor.Invio("x,1");
    EXPECT_EQ(voce.Righe.back(), "Punto non valido - Reinserirlo");
    Clicca(110, 210);
    EXPECT_EQ(voce.Righe.back(), "Trovati: 2") << "to the left: a crossing";
}

TEST_F(SelezioneDiProva, EscDeselectsUnlessTheCommandGoesOn) {
    Clicca(110, 110);
    Clicca(10, 10);
    editor.Esc();
    EXPECT_EQ(disegno.NumeroSelezionati(), 1) << "only the window is given up";
    editor.Esc();
    EXPECT_EQ(disegno.NumeroSelezionati(), 0);
    EXPECT_EQ(voce.Righe.back(), "Deselezionati: 1");

    AvviaConSelezione(editor, Comandi::Duplica, "SPOSTA",
                      [](Editor& e) { e.Avvia(std::make_unique<FaseSelezione>(Comandi::Sposta, "SPOSTA")); });
    Clicca(110, 110);
    editor.Esc();
    EXPECT_EQ(editor.CodiceComando(), Comandi::Sposta);
    EXPECT_EQ(disegno.NumeroSelezionati(), 1);
}

TEST_F(SelezioneDiProva, SelectionCommands) {
    SelezionaTutto(editor);
    EXPECT_EQ(voce.Righe.back(), "trovati 2");
    EXPECT_EQ(disegno.NumeroSelezionati(), 2);
    DeselezionaTuttoERigenera(editor);
    EXPECT_EQ(voce.Righe.back(), "Deselezionati: 2");

    AvviaSelezioneFinestra(editor);
    EXPECT_EQ(voce.Righe.back(), "SELEZIONE FINESTRA: Inserire il primo punto (e,n)");
    Clicca(90, 90);
    Clicca(210, 210);
    Clicca(0, 0, 1);
    EXPECT_EQ(voce.Righe.back(), "- Annullato -");
    EXPECT_EQ(disegno.NumeroSelezionati(), 2) << "what was selected stays so";

    DeselezionaTutto(editor, false);
    AvviaSelezioneFinestra(editor);
    editor.Invio("100,100");  // the end of a line: a typed corner picks nothing
    EXPECT_EQ(disegno.NumeroSelezionati(), 0);
    editor.Invio("210,210");
    EXPECT_EQ(voce.Righe.back(), "Trovati: 2");
    editor.Esc();

    int menu = 0;
    editor.ApriMenuRapido = [&] { ++menu; };
    Clicca(0, 0, 1);
    EXPECT_EQ(menu, 1);
}
