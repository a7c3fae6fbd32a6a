#include "cad/files/new_drawing.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>

#include "cad/aids/object_snap.h"
#include "cad/editor/editor.h"
#include "cad/tables/names.h"
#include "platform/ini_file.h"
#include "platform/paths.h"
#include "platform/safe_file.h"

namespace {

struct PrototipiDiProva : testing::Test {
    QTemporaryDir cartella;
    InterlocutoreMuto voce;
    Editor editor{voce};

    // The files as they are shipped.
    void SetUp() override { ImpostaCartelle(TRELVO_DATA, cartella.path()); }
    void TearDown() override { ImpostaCartelle({}, {}); }
};

}  // namespace

TEST_F(PrototipiDiProva, TheShippedOnesBringLayersAndLeaveTheUsersSettings) {
    struct Caso {
        Prototipo Quale;
        const char* Layer;
        size_t Blocchi;
    };
    const Caso casi[] = {{Prototipo::Planimetria, "Sezioni", 0},
                         {Prototipo::Profilo, "LIV", 2},
                         {Prototipo::Sezioni, "AREE", 0}};
    ValoriCorrenti& iniziali = editor.impostazioni.ValoriIniziali;
    iniziali.Angoli = {PiGreco / 200, 1, 1};
    iniziali.ScalaTipoLinea = 3;
    const QString font = DisegnoVuoto(editor).Tab().ListaStiliTesto[0].Famiglia;
    for (const Caso& caso : casi) {
        editor.FileDisegno = "vecchio.dxf";
        editor.disegno.Valori.ModiOsnap = OsnapFine;
        IniziaDisegno(editor, FilePrototipo(caso.Quale));
        EXPECT_EQ(voce.Righe.back(), "Prototipo caricato correttamente");
        const Disegno& disegno = editor.disegno;
        EXPECT_GT(CercaLayer(QString(caso.Layer), disegno.Tab()), 0) << caso.Layer;
        EXPECT_EQ(disegno.ListaBlocchi().size(), caso.Blocchi);
        EXPECT_EQ(disegno.Tab().ListaStiliTesto.size(), 2u);
        EXPECT_EQ(disegno.Tab().ListaStiliTesto[0].Famiglia, font);
        EXPECT_EQ(disegno.Valori.Angoli.FattoreAngoli, PiGreco / 200);
        EXPECT_EQ(disegno.Valori.ScalaTipoLinea, 3);
        EXPECT_EQ(disegno.Valori.ModiOsnap, OsnapFine);
        EXPECT_EQ(disegno.Vista.UnitaPerPixel, InfoVista().UnitaPerPixel);
        EXPECT_FALSE(disegno.DisegnoModificato());
        EXPECT_TRUE(editor.FileDisegno.isEmpty()) << "saving must not overwrite the prototype";
    }
}

TEST_F(PrototipiDiProva, WithoutAUsableOneTheDrawingIsEmpty) {
    const QString rotto = cartella.filePath("rotto.rif");
    ASSERT_TRUE(ScriviFile(rotto, "0\nSECTION\n2\nENTITIES\n0\nLINE\n8\n0\n10\n1"));
    for (const QString& file : {QString(), cartella.filePath("manca.rif"), rotto}) {
        editor.disegno.Aggiungi(NuovaEntita(editor.disegno, 'P'));
        voce.Righe.clear();
        IniziaDisegno(editor, file);
        EXPECT_EQ(editor.disegno.NumeroOggetti(), 0);
        EXPECT_EQ(editor.disegno.Tab().ListaLayer.size(), 1u);
    }
    EXPECT_TRUE(voce.Righe.back().startsWith("Errore durante il caricamento: prototipo scartato"));
}
