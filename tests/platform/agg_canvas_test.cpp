#include "platform/agg_canvas.h"

#include <gtest/gtest.h>

#include <QtGui/QImage>

namespace {

struct AggDiProva : testing::Test {
    QImage immagine{60, 40, QImage::Format_ARGB32_Premultiplied};
    TelaAgg agg;
    void SetUp() override {
        immagine.fill(Qt::white);
        agg.Attacca(immagine.bits(), immagine.width(), immagine.height(), int(immagine.bytesPerLine()));
    }
};

}  // namespace

TEST_F(AggDiProva, BlendsARectangleOverWhatIsThere) {
    agg.ColoreRiempimento(qRgba(255, 0, 0, 102));
    agg.ColoreLinea(qRgb(0, 0, 255));
    agg.SpessoreLinea(2);
    agg.Rettangolo(10, 10, 50, 30);
    const QRgb dentro = immagine.pixel(30, 20);
    EXPECT_EQ(qRed(dentro), 255);
    EXPECT_NEAR(qGreen(dentro), 153, 1) << "two fifths red over white";
    EXPECT_EQ(immagine.pixel(10, 20), qRgb(0, 0, 255));
    EXPECT_EQ(immagine.pixel(9, 20), qRgb(0, 0, 255));
    EXPECT_EQ(immagine.pixel(5, 20), qRgb(255, 255, 255));
}

TEST_F(AggDiProva, WritesWithAnotherFontWhereOneIsMissing) {
    immagine.fill(0);
    agg.ColoreLinea(qRgb(0, 255, 0));
    agg.Font("no such font.ttf", 14);
    agg.Testo(5, 20, "H");
    int sopra = 0, sotto = 0;
    for (int y = 0; y < 40; ++y)
        for (int x = 0; x < 60; ++x) (y < 20 ? sopra : sotto) += immagine.pixel(x, y) != 0;
    EXPECT_GT(sopra, 10);
    EXPECT_EQ(sotto, 0) << "the letter stands on its baseline";
}
