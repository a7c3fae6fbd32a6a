#include "output/images/raster_image.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>

namespace {

Punto Arrotondato(Punto p) {
    return {std::round(p.Est * 1e6) / 1e6, std::round(p.Nord * 1e6) / 1e6};
}
Riquadro Arrotondata(const Riquadro& r) {
    const Punto min = Arrotondato({r.MinEst, r.MinNord}), max = Arrotondato({r.MaxEst, r.MaxNord});
    return {min.Est, min.Nord, max.Est, max.Nord};
}

TEST(RasterImage, LiesWhereItsOriginItsScalesAndItsDirectionSay) {
    QTemporaryDir cartella;
    const QString file = cartella.filePath("mappa.png");
    QImage(1000, 500, QImage::Format_RGB32).save(file);
    InfoImmagini mappa;
    mappa.NomeFile = file, mappa.Immagine = FonteImmagine::Apri(file, 0, nullptr);
    ASSERT_TRUE(mappa.Immagine);
    EXPECT_EQ(Arrotondata(mappa.Estensione()), (Riquadro{0, 0, 1000, 500}));
    mappa.Origine = {10, 20}, mappa.MoltX = 0.5, mappa.MoltY = 2;
    EXPECT_EQ(Arrotondata(mappa.Estensione()), (Riquadro{10, 20, 510, 1020}));
    EXPECT_EQ(Arrotondato(mappa.Angoli(1)[0]), Punto(9, 19));
    mappa.Rotazione = 0;  // its top points East
    EXPECT_EQ(Arrotondato(mappa.Angoli()[1]), Punto(1010, 20));
    EXPECT_EQ(Arrotondata(mappa.Estensione()), (Riquadro{10, -480, 1010, 20}));

    QString motivo;
    EXPECT_FALSE(FonteImmagine::Apri(cartella.filePath("manca.png"), 0, &motivo));
    EXPECT_FALSE(motivo.isEmpty());
}

}  // namespace
