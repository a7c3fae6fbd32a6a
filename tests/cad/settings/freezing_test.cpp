#include "cad/settings/freezing.h"

#include <gtest/gtest.h>

#include "cad/aids/aid_commands.h"
#include "cad/aids/point_aids.h"
#include "cad/edit/selected_entities.h"
#include "cad/editor/editor.h"
#include "cad/entities/pieces.h"
#include "cad/tables/names.h"
#include "cad/tables/new_drawing.h"

namespace {

struct CongelareDiProva : testing::Test {
    InterlocutoreMuto voce;
    Editor editor{voce};
    Disegno& disegno = editor.disegno;

    void SetUp() override {
        InstallaAiuti(editor);
        Tabelle& tab = disegno.ModificaTabelle() = TabelleIniziali();
        for (const char* nome : {"A", "B"}) AggiungiLayer(tab, nome);
        tab.ListaLayer[2].Colore = ColoreRgb(255, 0, 0);
        for (int i = 0; i < 3; ++i) {  // horizontal lines at North 10, 20, 30 on the three layers
            InfoEntita linea;
            linea.Tipo = 'L', linea.Layer = i;
            linea.Punto1 = {0, 10. * (i + 1), 0}, linea.Punto2 = {50, 10. * (i + 1), 0};
            disegno.Aggiungi(linea);
        }
    }
    bool Congelata(int i) const { return disegno.Congelata(disegno.ListaEntita()[i]); }
    void Clicca(double est, double nord) {
        editor.MouseDown(editor.vista.XEsatta(est), editor.vista.YEsatta(nord), 0);
    }
};

}  // namespace

TEST_F(CongelareDiProva, ByKindAndAllBack) {
    InfoEntita polilinea;
    polilinea.Tipo = 'O';
    polilinea.ModificaParti().Vertici.resize(3);
    disegno.Aggiungi(polilinea);
    polilinea.Chiusa = true;
    disegno.Aggiungi(polilinea);
    disegno.Seleziona(3);

    CongelaPerTipo(editor, {GeneriEntita[2]}, true);
    EXPECT_TRUE(Congelata(3)) << "open";
    EXPECT_FALSE(Congelata(4)) << "closed";
    EXPECT_EQ(disegno.NumeroSelezionati(), 0) << "what isn't seen isn't selected";
    disegno.ModificaTabelle().ListaLayer[1].Congelato = true;
    ScongelaTutto(editor);
    EXPECT_FALSE(Congelata(3) || Congelata(1));
    editor.AnnullaUltimaOperazione();
    EXPECT_TRUE(Congelata(3) && Congelata(1));
}

TEST_F(CongelareDiProva, LayersOfTheSelectionExceptTheCurrentOne) {
    disegno.Seleziona(0);
    disegno.Seleziona(1);
    AvviaCongelaLayer(editor);
    EXPECT_FALSE(Congelata(0));
    EXPECT_TRUE(Congelata(1));
    EXPECT_EQ(disegno.NumeroSelezionati(), 0);
    editor.AnnullaUltimaOperazione();
    EXPECT_FALSE(Congelata(1));
}

TEST_F(CongelareDiProva, LayerAndColourOfAPickedEntity) {
    AvviaCambiaLayer(editor);
    Clicca(25, 10);
    editor.Invio("");
    Clicca(25, 25);
    EXPECT_EQ(voce.Righe.back(), "Entità non trovata - Selezionarne un'altra");
    Clicca(25, 30);
    EXPECT_EQ(disegno.ListaEntita()[0].Layer, 2);
    EXPECT_FALSE(editor.ComandoCorrente());

    disegno.Seleziona(1);
    AvviaCambiaColore(editor);
    Clicca(25, 30);
    EXPECT_EQ(disegno.Tab().ListaLayer[1].Colore, ColoreRgb(255, 0, 0)) << "by layer: that of the layer";
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(disegno.Tab().ListaLayer[1].Colore, Bianco);
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(disegno.ListaEntita()[0].Layer, 0);
}

TEST_F(CongelareDiProva, NothingFrozenIsEverSelected) {
    EXPECT_FALSE(InvertiCongelato(editor, 0)) << "the current layer stays thawed";
    ASSERT_TRUE(InvertiCongelato(editor, 1));
    SelezionaTutto(editor);
    EXPECT_EQ(voce.Righe.back(), "trovati 2");
    ASSERT_TRUE(InvertiCongelato(editor, 2));
    EXPECT_EQ(disegno.NumeroSelezionati(), 1) << "frozen with its layer";
    Operazione op(disegno, Comandi::CambiaLayer);
    op.Modifica(0, [](InfoEntita& e) { e.Layer = 1; });
    op.Conferma();
    EXPECT_EQ(disegno.NumeroSelezionati(), 0) << "moved to a frozen layer";

    editor.AnnullaUltimaOperazione();
    editor.AnnullaUltimaOperazione();
    editor.AnnullaUltimaOperazione();
    disegno.Seleziona(1);
    InvertiCongelato(editor, 1);
    InvertiCongelato(editor, 1);
    disegno.Seleziona(1);
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(disegno.NumeroSelezionati(), 0) << "frozen again by undo";
}

TEST_F(CongelareDiProva, WhatABlockHasOnLayerZeroFollowsItsInsert) {
    std::vector<InfoLayer>& layer = disegno.ModificaTabelle().ListaLayer;
    const auto parte = [](char tipo, int su) {
        InfoEntita e;
        e.Tipo = tipo, e.Layer = su, e.Misura = 1, e.Punto2 = {1, 1, 0};
        if (tipo == 'T') e.SottoTipo = SottoTipoTesto::Attributo, e.ModificaParti().Testo = "7";
        return e;
    };
    disegno.ModificaBlocchi() = {{"ALBERO", {}, {}, 0, 0, {parte('L', 0), parte('L', 2)}},
                                 {"PALO", {}, {}, 0, 0, {parte('L', 2)}}};
    const auto inserisci = [&](const char* nome, int su) {
        InfoEntita e = parte('K', su);
        e.Punto2 = {1, 1, 1};
        e.ModificaParti().Testo = nome;
        if (*nome == 'A') e.ModificaParti().Attributi = {parte('T', 0)};
        disegno.Aggiungi(e);
        return disegno.NumeroOggetti() - 1;
    };
    const int albero = inserisci("ALBERO", 1), altro = inserisci("ALBERO", 2), palo = inserisci("PALO", 1);
    struct Contatore : RicevitorePezzi {
        int Linee = 0, Testi = 0;
        void SuSegmento(const Punto3&, const Punto3&, const Aspetto&) override { ++Linee; }
        void SuArco(const PezzoArco&, const Aspetto&) override {}
        void SuEllisse(const PezzoEllisse&, const Aspetto&) override {}
        void SuTesto(const PezzoTesto&, const Aspetto&) override { ++Testi; }
    };
    const auto visti = [&](int i) {
        Contatore c;
        VisitaPezzi(disegno.ListaEntita()[size_t(i)], disegno, c);
        return std::pair(c.Linee, c.Testi);
    };
    layer[0].Congelato = true;
    EXPECT_EQ(visti(albero), std::pair(2, 1));
    layer[0].Congelato = false, layer[2].Congelato = true;
    EXPECT_EQ(visti(albero), std::pair(1, 1));
    disegno.Seleziona(palo);
    EXPECT_EQ(disegno.NumeroSelezionati(), 0) << "all of it is hidden: nobody could see what Canc takes";

    // Freezing the layer of one tree leaves the others.
    layer[2].Congelato = false, disegno.Valori.IndiceLayerCorrente = 2;
    disegno.Seleziona(albero);
    AvviaCongelaLayer(editor);
    EXPECT_FALSE(layer[0].Congelato);
    EXPECT_TRUE(Congelata(albero));
    EXPECT_EQ(visti(altro), std::pair(2, 1));

    layer[1].Congelato = false;
    disegno.DeselezionaTutto();
    disegno.Seleziona(albero);
    const int prima = disegno.NumeroOggetti() - 1;
    EsplodiEntita(disegno, voce);
    std::vector<int> su;
    for (int i = prima; i < disegno.NumeroOggetti(); ++i)
        su.push_back(disegno.ListaEntita()[size_t(i)].Layer);
    EXPECT_EQ(su, (std::vector{1, 2, 1}));
}
