#include "cad/editor/view_commands.h"

#include <gtest/gtest.h>

#include "cad/editor/editor.h"
#include "platform/paths.h"

namespace {

class VistaDiProva : public testing::Test {
 protected:
    InterlocutoreMuto voce;
    Editor editor{voce};

    void SetUp() override {
        editor.disegno.ModificaTabelle().ListaLayer = {{"0"}, {"SPENTO", Bianco, PrimoTipoLinea, true}};
        editor.vista.LarghezzaPixel = 1000, editor.vista.AltezzaPixel = 400;
    }
    void Linea(Punto p1, Punto p2, int layer = 0) {
        InfoEntita linea = NuovaEntita(editor.disegno, 'L');
        linea.Punto1 = {p1, 0}, linea.Punto2 = {p2, 0}, linea.Layer = layer;
        editor.disegno.Aggiungi(linea);
    }
    InfoVista Vista() const { return editor.vista; }
};

}  // namespace

TEST_F(VistaDiProva, ShowsTheWholeDrawingInTheMiddle) {
    EseguiZoomTutto(editor);
    EXPECT_EQ(voce.Righe.front(), "Nessuna entità nel disegno. Valori di default per lo Zoom tutto");
    EXPECT_NEAR(editor.vista.OrigineNord, 500 - 520, 1e-9);

    Linea({0, 0}, {100, 50});
    Linea({0, 0}, {1000, 50}, 1);
    ZoomEstensione(editor);
    EXPECT_NEAR(editor.vista.UnitaPerPixel, 0.13, 1e-12);
    EXPECT_NEAR(editor.vista.OrigineEst, -15, 1e-9);
    EseguiZoomTutto(editor);
    EXPECT_NEAR(editor.vista.UnitaPerPixel, 1.04, 1e-12) << "with frozen layers";
}

// Read wrongly, all points of a survey may have the same coordinates.
TEST_F(VistaDiProva, DoesNotFillTheWindowWithTextsThatLieAtOnePlace) {
    const auto testo = [&] {
        InfoEntita nuovo = NuovaEntita(editor.disegno, 'T');
        nuovo.Misura = 1, nuovo.ModificaParti().Testo = "100.00";
        editor.disegno.Aggiungi(nuovo);
    };
    testo();
    EseguiZoomTutto(editor);
    const double una = editor.vista.UnitaPerPixel;
    EXPECT_LT(una, 0.02) << "a small drawing fills it";
    for (int i = 0; i < 2000; ++i) testo();
    EseguiZoomTutto(editor);
    EXPECT_GT(editor.vista.UnitaPerPixel, 5 * una);
}

TEST_F(VistaDiProva, KeepsAPossibleScaleWhateverTheDrawingIs) {
    Linea({7, 7}, {7, 7}, 1);
    const InfoVista prima = Vista();
    ZoomEstensione(editor);
    EXPECT_EQ(voce.Righe.back(), "Il disegno non ha estensione");
    EXPECT_EQ(Vista(), prima);
    EseguiZoomTutto(editor);
    EXPECT_EQ(editor.vista.UnitaPerPixel, prima.UnitaPerPixel);
    EXPECT_NEAR(editor.vista.Finestra().Centro().Est, 7, 1e-9);

    Linea({-1e15, 0}, {1e15, 0});
    EseguiZoomTutto(editor);
    EXPECT_EQ(editor.vista.UnitaPerPixel, Vista::UnitaMassime);
    EXPECT_EQ(voce.Messaggi.size(), 1u);
    ZoomOut(editor);
    EXPECT_EQ(voce.Messaggi.back(), "Impossibile effettuare lo zoom");
    EXPECT_EQ(editor.vista.UnitaPerPixel, Vista::UnitaMassime);
    EXPECT_FALSE(ZoomSuFinestra(editor, {5, 5}, {5, 5}));
}

TEST_F(VistaDiProva, PreviousAndUndoLeadBackStepByStep) {
    std::vector<InfoVista> viste{Vista()};
    const auto passo = [&](auto comando) { comando(), viste.push_back(Vista()); };
    passo([&] { ZoomIn(editor); });
    passo([&] {
        AvviaPan(editor);
        EXPECT_EQ(voce.Righe.back(), "PAN: Inserire il primo punto (e,n)");
        editor.Invio("0,0");
        editor.Invio("10,5");
    });
    EXPECT_NEAR(viste[2].OrigineEst, viste[1].OrigineEst - 10, 1e-9);
    EXPECT_NEAR(viste[2].OrigineNord, viste[1].OrigineNord - 5, 1e-9);
    passo([&] {
        AvviaZoomFinestra(editor);
        editor.Invio("30,40");
        editor.Invio("10,20");
    });
    EXPECT_EQ(viste[3].OrigineEst, 10);
    EXPECT_EQ(viste[3].UnitaPerPixel, 20.0 / 400);

    editor.disegno.Valori.ModiOsnap = 2;
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(editor.disegno.Valori.ModiOsnap, 2) << "chosen after the zoom";
    EXPECT_EQ(Vista(), viste[2]);
    for (const size_t i : {1, 0}) {
        ZoomPrecedente(editor);
        EXPECT_EQ(Vista(), viste[i]);
    }
    ZoomPrecedente(editor);
    EXPECT_EQ(voce.Righe.back(), "Nessuna vista memorizzata");
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(Vista(), viste[1]) << "also a way back can be taken back";
}

TEST_F(VistaDiProva, TheUndoItemNamesWhatItTakesBack) {
    ImpostaCartelle(TRELVO_DATA, TRELVO_DATA);
    EXPECT_EQ(editor.TestoAnnulla(), "Annulla");
    ZoomIn(editor);
    EXPECT_EQ(editor.TestoAnnulla(), "Annulla (Zoom)");
    editor.disegno.RegistraVista(-99);
    EXPECT_EQ(editor.TestoAnnulla(), "Annulla (Sconosciuto)");
    ImpostaCartelle({}, {});
}
