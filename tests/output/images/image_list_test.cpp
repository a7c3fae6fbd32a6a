#include "output/images/image_list.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>

#include "cad/editor/editor.h"
#include "cad/editor/view_commands.h"

namespace {

TEST(ImageList, LiesUnderTheDrawingAndIsShownWhole) {
    QTemporaryDir cartella;
    const QString file = cartella.filePath("mappa.png");
    QImage rossa(200, 100, QImage::Format_RGB32);
    rossa.fill(Qt::red);
    rossa.save(file);
    InterlocutoreMuto voce;
    Editor editor(voce);
    InfoImmagini mappa;
    mappa.NomeFile = file, mappa.Origine = {1000, 4900000}, mappa.Immagine = CaricaImmagine(file, voce);
    ASSERT_TRUE(mappa.Immagine);
    InfoImmagini congelata = mappa;
    congelata.Origine = {5000, 4900000}, congelata.Congelata = true;
    CambiaImmagini(editor, {mappa, congelata});
    EXPECT_EQ(ImmaginiDi(editor).size(), 2u);

    ZoomEstensione(editor);
    EXPECT_LT(editor.vista.UnitaPerPixel, 0.3) << "without the frozen one";
    const auto colore = [&](double est) {
        return editor.quadro.Immagine(editor.disegno, editor.impostazioni)
            .pixel(editor.vista.XSchermo(est), editor.vista.YSchermo(4900050));
    };
    EXPECT_EQ(colore(1100), qRgb(255, 0, 0));
    EseguiZoomTutto(editor);
    EXPECT_GT(editor.vista.UnitaPerPixel, 4);
    EXPECT_NE(colore(5100), qRgb(255, 0, 0));
}

}  // namespace
