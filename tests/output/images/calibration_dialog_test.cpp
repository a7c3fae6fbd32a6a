#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QTableWidget>

#include "cad/editor/editor.h"
#include "output/images/image_dialogs.h"
#include "output/images/picture_view_widget.h"
#include "output/images/raster_image.h"
#include "platform/numbers.h"
#include "support/dialogs.h"

namespace {

struct CalibrationDialog : testing::Test {
    CalibrationDialog() {
        immagine.NomeFile = cartella.filePath("mappa.png");
        QImage foglio(600, 400, QImage::Format_RGB32);
        foglio.fill(Qt::white);
        foglio.save(immagine.NomeFile);
        immagine.Immagine = FonteImmagine::Apri(immagine.NomeFile, 0, nullptr);
    }

    // Shows the part of the picture around a pixel in the magnifier, and takes the pixel there.
    static void Prendi(double est, double nord) {
        auto* vista = QApplication::activeModalWidget()->findChild<VistaImmagine*>();
        QDialog* lente = nullptr;
        for (auto* finestra : QApplication::activeModalWidget()->findChildren<QDialog*>()) lente = finestra;
        ASSERT_TRUE(vista && lente && QTest::qWaitFor([&] { return lente->isVisible(); }));
        const QPointF pixel(est, 400 - nord);
        QTest::mouseClick(vista->viewport(), Qt::LeftButton, {}, vista->NellaVista(pixel).toPoint());
        auto* grande = lente->findChild<VistaImmagine*>();
        QTest::mouseClick(grande->viewport(), Qt::LeftButton, {}, grande->NellaVista(pixel).toPoint());
    }

    QTemporaryDir cartella;
    InterlocutoreMuto voce;
    Editor editor{voce};
    InfoImmagini immagine;
};

TEST_F(CalibrationDialog, PointsFromThePictureAndTheDrawingPlaceTheImage) {
    const CollocazioneImmagine vero{{5000, 7000}, 0.25, 0.25, 2};
    const Punto pixel[] = {{0.5, 0.5}, {599.5, 0.5}, {589.5, 380.5}, {9.5, 399.5}};  // their middles
    NellaFinestra([&] { CalibraNPunti(editor, immagine, nullptr); },
                  [&](QDialog& finestra) {
                      NellaFinestra([&] { Premi(finestra, "Da mappa raster"); },
                                    [&](QDialog&) {
                                        for (const Punto p : pixel) Prendi(p.Est, p.Nord);
                                    });
                      // Given up, and then in earnest.
                      Premi(finestra, "Da grafica del rilievo");
                      EXPECT_FALSE(finestra.isVisible());
                      editor.Esc();
                      EXPECT_TRUE(QTest::qWaitFor([&] { return finestra.isVisible(); }));
                      for (const Punto p : pixel) {
                          Premi(finestra, "Da grafica del rilievo");
                          const Punto reale = vero.NelDisegno(p);
                          editor.Invio(TestoReale(reale.Est, 6) + ',' + TestoReale(reale.Nord, 6));
                          EXPECT_TRUE(QTest::qWaitFor([&] { return finestra.isVisible(); }));
                      }
                      Premi(finestra, "Rototraslazione ponderata");
                      voce.Risposte = {RispostaSi};
                      Premi(finestra, "Calcola");
                      const auto& griglia = *finestra.findChild<QTableWidget*>();
                      EXPECT_EQ(griglia.rowCount(), 4);
                      EXPECT_EQ(griglia.item(3, 0)->text(), "P4");
                      EXPECT_EQ(griglia.item(3, 8)->text(), "0.000") << "what is left of the distance";
                      EXPECT_TRUE(Campo(finestra, "Chiudi"));
                  });
    ASSERT_EQ(immagine.PuntiCalibrazione.size(), 4u);
    EXPECT_EQ(immagine.PuntiCalibrazione[0].Immagine, pixel[0]);
    for (const PuntoCalibrazione& p : immagine.PuntiCalibrazione)
        EXPECT_LT(Lunghezza(immagine.NelDisegno(*p.Immagine) - *p.Reale), 1e-4);
    EXPECT_LT(Lunghezza(immagine.Origine - vero.Origine), 1e-4);
}

TEST_F(CalibrationDialog, TypedCoordinatesMayHaveACommaOrAPoint) {
    NellaFinestra([&] { CalibraNPunti(editor, immagine, nullptr); },
                  [&](QDialog& finestra) {
                      auto& griglia = *finestra.findChild<QTableWidget*>();
                      const char* const riga[] = {"10,5", "20", "4870000.25", "1685250,125", "1,5"};
                      for (int i = 0; i < 5; ++i) {
                          griglia.setCurrentCell(0, i + 1);
                          griglia.editItem(griglia.currentItem());
                          Batti(finestra, riga[i] + QString('\n'));
                          QCoreApplication::processEvents();
                      }
                  });
    ASSERT_EQ(immagine.PuntiCalibrazione.size(), 1u);
    const PuntoCalibrazione& p = immagine.PuntiCalibrazione[0];
    EXPECT_EQ(p.Immagine, Punto({20, 10.5}));
    EXPECT_EQ(p.Reale, Punto({1685250.125, 4870000.25}));
    EXPECT_EQ(p.Peso, 1.5);
}

TEST_F(CalibrationDialog, ThreeCornersArePickedOneAfterTheOther) {
    NellaFinestra(
        [&] { CalibraTrePunti(editor, immagine, nullptr); },
        [&](QDialog& finestra) {
            NellaFinestra(
                [&] { Premi(finestra, "Selezione da immagine"); },
                [&](QDialog& vista) {
                    for (const Punto p : {Punto{99.5, 50.5}, Punto{499.5, 50.5}, Punto{499.5, 350.5}}) {
                        EXPECT_TRUE(vista.isVisible());
                        Prendi(p.Est, p.Nord);
                    }
                    EXPECT_FALSE(vista.isVisible());
                });
            Premi(finestra, "Selezione da grafica");
            editor.Invio("1000,2000");
            EXPECT_FALSE(finestra.isVisible());
            editor.Invio("1200,2240");
            EXPECT_TRUE(QTest::qWaitFor([&] { return finestra.isVisible(); }));
            Campo<QLineEdit>(finestra, "Est di P3:")->setText("12OO");
            Premi(finestra, "Calcola");
            EXPECT_EQ(MessaggioVisibile(finestra), "Attenzione: coordinata Est di P3 errata");
            Campo<QLineEdit>(finestra, "Est di P3:")->setText("1200");
            voce.Risposte = {RispostaSi};
            Premi(finestra, "Calcola");
        });
    EXPECT_NEAR(immagine.MoltX, 0.5, 1e-9);
    EXPECT_NEAR(immagine.MoltY, 0.8, 1e-9);
    EXPECT_LT(Lunghezza(immagine.Origine - Punto{950.25, 1959.6}), 1e-6);
}

}  // namespace
