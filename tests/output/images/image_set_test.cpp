#include "output/images/image_set.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QTemporaryDir>

#include "platform/ini_file.h"
#include "platform/messages.h"

namespace {

class ImageSet : public ::testing::Test {
 protected:
    // A picture of one colour, in a folder of its own.
    InfoImmagini Immagine(const QString& nome, QColor colore) {
        QDir(Cartella.path()).mkpath(QFileInfo(nome).path());
        QImage immagine(40, 20, QImage::Format_RGB32);
        immagine.fill(colore);
        immagine.save(Cartella.filePath(nome));
        InfoImmagini nuova;
        nuova.NomeFile = Cartella.filePath(nome);
        nuova.Immagine = FonteImmagine::Apri(nuova.NomeFile, 0, nullptr);
        return nuova;
    }
    static QColor Colore(const InfoImmagini& i) {
        return i.Immagine->Parte(QRect(0, 0, 40, 20), {40, 20}).pixelColor(5, 5);
    }

    QTemporaryDir Cartella;
    InterlocutoreMuto Voce;
    const QString File = Cartella.filePath("set/mappe.Mos");
};

TEST_F(ImageSet, BringsBackEveryImageAsItWas) {
    QDir(Cartella.path()).mkdir("set");
    InfoImmagini mappa = Immagine("mappa.png", Qt::red);
    mappa.Origine = {500000.1234, 4900000.5};
    mappa.MoltX = 0.0846666666667, mappa.MoltY = 0.00001234;
    mappa.Rotazione = 0.3;
    mappa.Sovrapposizione = 22, mappa.Bordo = 2, mappa.Sfondo = 12, mappa.Trasparenza = 100;
    mappa.Congelata = true;
    mappa.PuntiCalibrazione = {{"A", Punto{120.5, 300}, Punto{1000, 2000}, 1}, {"", {}, Punto{3, 4}, 0}};
    mappa.TrePunti[1] = {"P2", Punto{7, 8}, {}, 1};
    ASSERT_TRUE(SalvaFileMosaico(File, {mappa, Immagine("altra.png", Qt::blue)}, Voce));
    EXPECT_EQ(FileIni(File).Testo("IMG1", "PNTCALNP0"), "A§120.5000§300.0000§1000.0000§2000.0000§1.0000§");

    const ListaImmaginiRaster lette = CaricaFileMosaico(File, Voce);
    ASSERT_EQ(lette.size(), 2);
    const InfoImmagini& letta = lette[0];
    EXPECT_EQ(letta.NomeFile, Cartella.filePath("set/mappa.png"));
    EXPECT_EQ(letta.Origine, mappa.Origine);
    EXPECT_DOUBLE_EQ(letta.MoltX, mappa.MoltX);
    EXPECT_DOUBLE_EQ(letta.MoltY, mappa.MoltY);
    EXPECT_NEAR(letta.Rotazione, 0.3, 1e-11);
    EXPECT_EQ(letta.Sovrapposizione, 22);
    EXPECT_EQ(letta.Bordo, 2);
    EXPECT_EQ(letta.Sfondo, 12);
    EXPECT_EQ(letta.Trasparenza, 100);
    EXPECT_TRUE(letta.Congelata);
    EXPECT_EQ(letta.PuntiCalibrazione, mappa.PuntiCalibrazione);
    EXPECT_EQ(letta.TrePunti, mappa.TrePunti);
    EXPECT_TRUE(Voce.Messaggi.empty());
}

TEST_F(ImageSet, OverwritesNoOtherPicture) {
    const InfoImmagini prima = Immagine("nord/mappa.png", Qt::red),
                       seconda = Immagine("sud/mappa.png", Qt::blue);
    const InfoImmagini estranea = Immagine("set/mappa.png", Qt::green);
    for (int volta = 0; volta < 2; ++volta) {  // the second time they are there already
        ASSERT_TRUE(SalvaFileMosaico(File, {prima, seconda, estranea}, Voce));
        const ListaImmaginiRaster lette = CaricaFileMosaico(File, Voce);
        ASSERT_EQ(lette.size(), 3);
        EXPECT_EQ(Colore(lette[0]), QColor(Qt::red));
        EXPECT_EQ(Colore(lette[1]), QColor(Qt::blue));
        EXPECT_EQ(lette[2].NomeFile, estranea.NomeFile);
        EXPECT_EQ(Colore(lette[2]), QColor(Qt::green));
        EXPECT_EQ(QDir(Cartella.filePath("set")).entryList(QDir::Files).size(), 4);
    }
}

TEST_F(ImageSet, GoesOnWithoutPicturesThatAreMissing) {
    Immagine("segreta.png", Qt::red);
    Immagine("set/buona.png", Qt::blue);
    FileIni ini(File);
    ASSERT_TRUE(ini.Scrivi({{"HEADER", "ImageCount", 2'000'000'000},
                            {"IMG1", "ImgName", "manca.png"},
                            {"IMG1", "OriginE", 77},
                            {"IMG2", "ImgName", "buona.png"},
                            {"IMG2", "ScaleE", "0.0000"},
                            {"IMG2", "Transparence", 999},
                            {"IMG2", "PNTCALNP1", "B§1§"},
                            {"IMG3", "ImgName", "..\\segreta.png"}}));
    const ListaImmaginiRaster lette = CaricaFileMosaico(File, Voce);
    ASSERT_EQ(lette.size(), 3);
    EXPECT_EQ(lette[1].Origine, Punto());
    EXPECT_EQ(lette[1].MoltX, 1) << "a width of 0 could not be seen";
    EXPECT_EQ(lette[1].Rotazione, 0);
    EXPECT_EQ(lette[1].Trasparenza, 255);
    EXPECT_TRUE(lette[1].PuntiCalibrazione.empty()) << "they count from 0";
    ASSERT_EQ(Voce.Messaggi.size(), 1);
    EXPECT_TRUE(Voce.Messaggi[0].contains("manca.png\nsegreta.png")) << Voce.Messaggi[0].toStdString();

    const InfoImmagini omonima = Immagine("nord/manca.png", Qt::red);
    ASSERT_TRUE(SalvaFileMosaico(File, {omonima, lette[0], omonima}, Voce));
    EXPECT_FALSE(CaricaFileMosaico(File, Voce)[1].Immagine) << "another map in its place";

    ASSERT_TRUE(SalvaFileMosaico(File, lette, Voce));
    Immagine("set/manca.png", Qt::green);
    const ListaImmaginiRaster tornate = CaricaFileMosaico(File, Voce);
    EXPECT_EQ(Colore(tornate[0]), QColor(Qt::green));
    EXPECT_EQ(tornate[0].Origine.Est, 77);
}

TEST_F(ImageSet, TellsWhichPicturesWereNotCopied) {
    const InfoImmagini mappa = Immagine("set/mappa.png", Qt::red);
    QFile::remove(mappa.NomeFile);
    EXPECT_TRUE(SalvaFileMosaico(File, {mappa}, Voce));
    ASSERT_EQ(Voce.Messaggi.size(), 1);
    EXPECT_TRUE(Voce.Messaggi[0].contains(mappa.NomeFile));
    EXPECT_FALSE(SalvaFileMosaico(Cartella.filePath("manca/mappe.Mos"), {}, Voce));
    EXPECT_EQ(Voce.Messaggi.size(), 2);
}

}  // namespace
