#include "output/images/image_drawing.h"

#include <gtest/gtest.h>

#include <QtCore/QBuffer>
#include <QtCore/QTemporaryDir>
#include <QtGui/QPainter>
#include <QtGui/QPdfWriter>

#include "cad/geometry/view.h"
#include "cad/tables/settings.h"
#include "output/images/picture_memory.h"

namespace {

// 200 by 100 pixels: green above, red below, and blue at the upper left corner.
class DisegnaMappe : public testing::Test {
 protected:
    DisegnaMappe() {
        QImage colori(200, 100, QImage::Format_RGB32);
        colori.fill(qRgb(200, 0, 0));
        QPainter pittore(&colori);
        pittore.fillRect(0, 0, 200, 50, qRgb(0, 200, 0));
        pittore.fillRect(0, 0, 20, 20, qRgb(0, 0, 200));
        pittore.end();
        const QString file = Cartella.filePath("mappa.bmp");
        colori.save(file);
        Mappa.NomeFile = file, Mappa.Immagine = FonteImmagine::Apri(file, 0, nullptr);
        Mappa.Origine = Angolo;
        Vista_.LarghezzaPixel = 400, Vista_.AltezzaPixel = 300;
        Vista_.ImpostaVista(1, Angolo - Punto{100, 100});
    }

    void Disegna(const ListaImmaginiRaster& lista) {
        Foglio = QImage(400, 300, QImage::Format_RGB32);
        Foglio.fill(qRgb(10, 20, 30));
        MemoriaImmagini memoria([] {});
        DisegnaImmagini(lista, memoria, Foglio, Foglio.rect(), Vista_, {});
    }
    // Seen at a place in metres from the lower left corner of the map.
    QRgb In(double est, double nord) const {
        const Punto p = Angolo + Punto{est, nord};
        return Foglio.pixel(Vista_.XSchermo(p.Est), Vista_.YSchermo(p.Nord));
    }

    const Punto Angolo{1600000, 4900000};
    QTemporaryDir Cartella;
    InfoImmagini Mappa;
    Vista Vista_;
    QImage Foglio;
};

constexpr QRgb Fondo = qRgb(10, 20, 30), RossoMappa = qRgb(200, 0, 0), VerdeMappa = qRgb(0, 200, 0),
               BluMappa = qRgb(0, 0, 200);

TEST_F(DisegnaMappe, AtTheirPlaceTurnedAndStretched) {
    Disegna({Mappa});
    EXPECT_EQ(In(5, 95), BluMappa);
    EXPECT_EQ(In(100, 75), VerdeMappa);
    EXPECT_EQ(In(195, 5), RossoMappa);
    EXPECT_EQ(In(100, 105), Fondo);
    EXPECT_EQ(In(-5, 50), Fondo);

    Mappa.Rotazione = PiGreco;  // its top points West
    Mappa.MoltX = 0.5;
    Disegna({Mappa});
    EXPECT_EQ(In(-95, 5), BluMappa);
    EXPECT_EQ(In(-75, 50), VerdeMappa);
    EXPECT_EQ(In(-10, 95), RossoMappa);
    EXPECT_EQ(In(-50, 105), Fondo);
    EXPECT_EQ(In(10, 50), Fondo);

    Vista_.ImpostaVista(1e-5,
                        Angolo + Punto{-0.002, 0.001});  // a tiny part of one pixel, far from the origin
    Disegna({Mappa});
    EXPECT_EQ(Foglio.pixel(5, 5), RossoMappa);
    EXPECT_EQ(Foglio.pixel(300, 5), Fondo);
}

TEST_F(DisegnaMappe, MixedAndTransparent) {
    Mappa.Trasparenza = 255;
    Disegna({Mappa});
    EXPECT_EQ(In(100, 75), Fondo);

    Mappa.Trasparenza = 0, Mappa.Sfondo = 3;  // grey behind it
    for (const auto& [modo, atteso] : {std::pair("Alpha (Standard)", VerdeMappa),
                                       {"Sub", qRgb(128, 0, 128)},
                                       {"Add", qRgb(128, 255, 128)},
                                       {"Difference", qRgb(128, 72, 128)},
                                       {"Lighten", qRgb(128, 200, 128)},
                                       {"Darken", qRgb(0, 128, 0)},
                                       {"Contrast", qRgb(127, 128, 127)},
                                       {"Dst", qRgb(128, 128, 128)},
                                       {"Clear", qRgb(0, 0, 0)}}) {
        const auto trovato = std::find_if(ModiSovrapposizione.begin(), ModiSovrapposizione.end(),
                                          [&](const auto& m) { return m.Nome == std::string_view(modo); });
        ASSERT_NE(trovato, ModiSovrapposizione.end());
        Mappa.Sovrapposizione = int(trovato - ModiSovrapposizione.begin());
        Disegna({Mappa});
        const QRgb visto = In(100, 75);
        EXPECT_NEAR(qRed(visto), qRed(atteso), 1) << modo;
        EXPECT_NEAR(qGreen(visto), qGreen(atteso), 1) << modo;
        EXPECT_NEAR(qBlue(visto), qBlue(atteso), 1) << modo;
    }
}

TEST_F(DisegnaMappe, OnPaperNothingLiesAroundThem) {
    Mappa.Rotazione -= PiGreco / 4;
    Foglio = QImage(800, 600, QImage::Format_RGB32);
    Foglio.fill(Fondo);
    QPainter pittore(&Foglio);
    pittore.scale(2, 2);
    StampaImmagine({Mappa, {}}, pittore, Vista_, false);
    const auto visto = [&](double colonna, double riga) {
        const Punto p = Mappa.NelDisegno({colonna, riga});
        return Foglio.pixel(int(2 * Vista_.XEsatta(p.Est)), int(2 * Vista_.YEsatta(p.Nord)));
    };
    EXPECT_EQ(visto(10, 90), BluMappa);
    EXPECT_EQ(visto(100, 75), VerdeMappa);
    EXPECT_EQ(visto(60, 3), RossoMappa);
    EXPECT_EQ(visto(60, -4), Fondo);
    EXPECT_EQ(visto(-4, 60), Fondo);

    QBuffer pdf;
    pdf.open(QIODevice::ReadWrite);
    {
        QPdfWriter scrittore(&pdf);
        QPainter sulPdf(&scrittore);
        StampaImmagine({Mappa, {}}, sulPdf, Vista_, false);
    }
    EXPECT_EQ(pdf.data().count("/Subtype /Image"), 1) << "a mask would show as a grey line around it";

    // A preview doesn't wait for the file.
    const PezzoImmagine intera = PezzoImmagine::Letto(*Mappa.Immagine, {0, 0, 200, 100}, 1);
    QFile::remove(Mappa.NomeFile);
    pittore.fillRect(0, 0, 400, 300, QColor(Fondo));
    StampaImmagine({Mappa, intera}, pittore, Vista_, false);
    EXPECT_EQ(visto(100, 75), VerdeMappa);

    // What is in memory stands in for a file that is gone, coarse as it is.
    PezzoImmagine sgranata = intera;
    sgranata.Livelli.erase(sgranata.Livelli.begin()), sgranata.Riduzione = 2;
    pittore.fillRect(0, 0, 400, 300, QColor(Fondo));
    StampaImmagine({Mappa, sgranata}, pittore, Vista_, false);
    EXPECT_EQ(visto(100, 75), VerdeMappa);
    EXPECT_EQ(visto(60, 20), RossoMappa);
}

}  // namespace
