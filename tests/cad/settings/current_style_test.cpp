#include "cad/settings/current_style.h"

#include <gtest/gtest.h>

#include "cad/editor/editor.h"
#include "cad/tables/new_drawing.h"

namespace {

// A line, a polyline and a text on layer "0"; there are layers "0", "Strade" and the frozen "Acque".
struct AspettoDiProva : testing::Test {
    InterlocutoreMuto voce;
    Editor editor{voce};
    Disegno& disegno = editor.disegno;

    void SetUp() override {
        disegno.ModificaTabelle() = TabelleIniziali();
        disegno.ModificaTabelle().ListaLayer = {{"0"}, {"Strade"}, {"Acque", Bianco, PrimoTipoLinea, true}};
        disegno.Aggiungi(NuovaEntita(disegno, 'L'));
        InfoEntita polilinea = NuovaEntita(disegno, 'O');
        polilinea.ModificaParti().Vertici.resize(2);
        disegno.Aggiungi(polilinea);
        disegno.Aggiungi(NuovaEntita(disegno, 'T'));
        disegno.SegnaModificato(false);
    }
    const InfoEntita& E(int i) const { return disegno.ListaEntita()[i]; }
    void Seleziona(std::initializer_list<int> indici) {
        for (const int i : indici) disegno.Seleziona(i);
    }
};

}  // namespace

TEST_F(AspettoDiProva, AChoiceChangesTheSelectionAndIsOneStepOfUndo) {
    Seleziona({0, 1, 2});
    const Colore verde = ColoreRgb(0, 255, 0);
    ImpostaColoreCorrente(editor, verde);
    ImpostaTipoLineaCorrente(editor, 0);
    EXPECT_EQ(voce.Righe, (std::vector<QString>{"Cambiate le entità selezionate: 3",
                                                "Cambiate le entità selezionate: 2"}));
    ImpostaLayerCorrente(editor, 1);
    EXPECT_EQ(E(1).Vertici()[1].Colore, verde) << "the sides of a polyline are drawn as its vertices say";
    EXPECT_EQ(E(1).Vertici()[0].TipoLinea, 0);
    EXPECT_EQ(E(1).Vertici()[0].Layer, 1);
    EXPECT_EQ(E(2).TipoLinea, TipoLineaDaLayer) << "texts have no line type";
    EXPECT_EQ(disegno.Valori.IndiceLayerCorrente, 0) << "new entities are as before";
    EXPECT_TRUE(disegno.DisegnoModificato());
    EXPECT_EQ(AspettoDaMostrare(disegno), (AspettoMostrato{1, 0, verde}));

    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(E(0).Layer, 0);
    EXPECT_EQ(E(0).Colore, verde);
    editor.AnnullaUltimaOperazione();
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(E(0).Colore, ColoreDaLayer);
    EXPECT_FALSE(disegno.UltimaOperazione());
}

TEST_F(AspettoDiProva, WithoutASelectionTheCurrentValueChanges) {
    ImpostaTipoLineaCorrente(editor, TipoLineaDaBlocco);
    EXPECT_EQ(disegno.Valori.TipoLineaCorrente, TipoLineaDaBlocco);
    disegno.Valori.ModiOsnap = 2;
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(disegno.Valori.TipoLineaCorrente, TipoLineaDaLayer);
    EXPECT_EQ(disegno.Valori.ModiOsnap, 2) << "how one works is no part of the history";
    ImpostaTipoLineaCorrente(editor, TipoLineaDaLayer);
    EXPECT_FALSE(disegno.UltimaOperazione()) << "chosen again, it is no change";
}

TEST_F(AspettoDiProva, ShowsWhatTheSelectionSharesAndChangesNothingByThat) {
    Operazione cambia(disegno, Comandi::CambiaLayer);
    cambia.Modifica(0, [](InfoEntita& e) { e.Layer = 1; });
    cambia.Conferma();
    Seleziona({0});
    EXPECT_EQ(AspettoDaMostrare(disegno).Layer, 1);
    EXPECT_EQ(disegno.Valori.IndiceLayerCorrente, 0);
    Seleziona({1, 2});
    EXPECT_EQ(AspettoDaMostrare(disegno), (AspettoMostrato{{}, TipoLineaDaLayer, ColoreDaLayer}));
    disegno.DeselezionaTutto();
    EXPECT_EQ(AspettoDaMostrare(disegno).Layer, 0);
}

TEST_F(AspettoDiProva, AFrozenLayerNeverBecomesCurrent) {
    Seleziona({0});
    ImpostaLayerCorrente(editor, 2);
    EXPECT_EQ(E(0).Layer, 2);
    EXPECT_EQ(disegno.Valori.IndiceLayerCorrente, 0);
}
