#include <gtest/gtest.h>
#include <tiffio.h>

#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>
#include <QtCore/QThreadPool>
#include <QtTest/QTest>

#include "output/images/picture_memory.h"
#include "output/images/stored_pictures.h"

namespace {

constexpr int Larga = 600, Alta = 700;

// Flat fields of colours, wider than what compression smears, and a white frame that shows a shifted picture.
QImage Mappa() {
    QImage mappa(Larga, Alta, QImage::Format_RGB32);
    for (int y = 0; y < Alta; ++y)
        for (int x = 0; x < Larga; ++x) {
            const int campo = x / 50 + y / 50;
            const bool bordo = x < 10 || y < 10;
            mappa.setPixel(x, y,
                           bordo ? qRgb(255, 255, 255) : qRgb(campo * 9 % 256, x / 50 * 20, y / 50 * 17));
        }
    return mappa;
}

int Distanza(const QImage& a, const QImage& b) {
    if (a.size() != b.size()) return 1000;
    int massima = 0;
    for (int y = 25; y < a.height(); y += 50)
        for (int x = 25; x < a.width(); x += 50) {
            const QRgb p = a.pixel(x, y), q = b.pixel(x, y);
            massima = std::max({massima, std::abs(qRed(p) - qRed(q)), std::abs(qGreen(p) - qGreen(q)),
                                std::abs(qBlue(p) - qBlue(q))});
        }
    return massima;
}

// Whole, in parts and reduced.
void Confronta(const QString& file, const QImage& attesa, int tolleranza = 0) {
    QString errore;
    const auto fonte = FonteImmagine::Apri(file, 0, &errore);
    ASSERT_TRUE(fonte) << errore.toStdString();
    ASSERT_EQ(fonte->Dimensioni(), attesa.size());
    const QRect parte(100, 300, 350, 400);
    EXPECT_LE(Distanza(fonte->Parte(parte, parte.size()), attesa.copy(parte)), tolleranza);
    const QImage ridotta = fonte->Parte(attesa.rect(), attesa.size() / 10);
    ASSERT_EQ(ridotta.size(), attesa.size() / 10);
    for (const QPoint p : {QPoint(0, 0), {12, 12}, {57, 2}, {2, 67}, {57, 67}}) {
        int rosso = 0, blu = 0;
        for (int i = 0; i < 100; ++i) {
            const QRgb c = attesa.pixel(p * 10 + QPoint(i % 10, i / 10));
            rosso += qRed(c), blu += qBlue(c);
        }
        EXPECT_NEAR(qRed(ridotta.pixel(p)), rosso / 100, tolleranza + 1) << p.x() << ' ' << p.y();
        EXPECT_NEAR(qBlue(ridotta.pixel(p)), blu / 100, tolleranza + 1) << p.x() << ' ' << p.y();
    }
}

struct Genere {
    const char* Nome;
    int Compressione = COMPRESSION_NONE, RighePerStriscia = 16, Quadro = 0, Piani = PLANARCONFIG_CONTIG;
    QImage::Format Formato = QImage::Format_RGB888;
    int Tolleranza = 0;
};

void ScriviTiff(TIFF* tiff, const Genere& genere, const QImage& immagine) {
    const bool rgb = genere.Formato == QImage::Format_RGB888;
    const int campioni = rgb ? 3 : 1, bit = genere.Formato == QImage::Format_Mono ? 1 : 8;
    const bool biancoPrimo = bit == 1 && immagine.color(0) == qRgb(255, 255, 255);
    const bool ycc = genere.Compressione == COMPRESSION_JPEG;
    TIFFSetField(tiff, TIFFTAG_IMAGEWIDTH, immagine.width());
    TIFFSetField(tiff, TIFFTAG_IMAGELENGTH, immagine.height());
    TIFFSetField(tiff, TIFFTAG_BITSPERSAMPLE, bit);
    TIFFSetField(tiff, TIFFTAG_SAMPLESPERPIXEL, campioni);
    TIFFSetField(tiff, TIFFTAG_PLANARCONFIG, genere.Piani);
    TIFFSetField(tiff, TIFFTAG_COMPRESSION, genere.Compressione);
    TIFFSetField(tiff, TIFFTAG_PHOTOMETRIC,
                 ycc           ? PHOTOMETRIC_YCBCR
                 : rgb         ? PHOTOMETRIC_RGB
                 : biancoPrimo ? PHOTOMETRIC_MINISWHITE
                               : PHOTOMETRIC_MINISBLACK);
    if (ycc) TIFFSetField(tiff, TIFFTAG_JPEGCOLORMODE, JPEGCOLORMODE_RGB);
    if (genere.Quadro) {
        TIFFSetField(tiff, TIFFTAG_TILEWIDTH, genere.Quadro);
        TIFFSetField(tiff, TIFFTAG_TILELENGTH, genere.Quadro);
        std::vector<uchar> quadro(size_t(TIFFTileSize(tiff)));
        for (int y = 0; y < immagine.height(); y += genere.Quadro)
            for (int x = 0; x < immagine.width(); x += genere.Quadro) {
                const QImage parte = immagine.copy(x, y, genere.Quadro, genere.Quadro);
                for (int riga = 0; riga < genere.Quadro; ++riga)
                    std::copy_n(parte.constScanLine(riga), genere.Quadro * campioni,
                                quadro.data() + riga * genere.Quadro * campioni);
                TIFFWriteTile(tiff, quadro.data(), uint32_t(x), uint32_t(y), 0, 0);
            }
    } else {
        TIFFSetField(tiff, TIFFTAG_ROWSPERSTRIP, genere.RighePerStriscia);
        const bool separati = genere.Piani == PLANARCONFIG_SEPARATE;
        for (int piano = 0; piano < (separati ? campioni : 1); ++piano)
            for (int y = 0; y < immagine.height(); ++y) {
                QByteArray riga(reinterpret_cast<const char*>(immagine.constScanLine(y)),
                                immagine.bytesPerLine());
                for (int x = 0; separati && x < immagine.width(); ++x) riga[x] = riga[x * campioni + piano];
                TIFFWriteScanline(tiff, riga.data(), uint32_t(y), uint16_t(piano));
            }
    }
    TIFFWriteDirectory(tiff);
}

class LeggeTiff : public testing::TestWithParam<Genere> {};

TEST_P(LeggeTiff, WholeInPartsAndReduced) {
    QTemporaryDir cartella;
    const QString file = cartella.filePath("mappa.tif");
    const QImage immagine = Mappa().convertToFormat(GetParam().Formato);
    TIFF* tiff = TIFFOpen(file.toLocal8Bit().constData(), "w");
    ScriviTiff(tiff, GetParam(), immagine);
    TIFFClose(tiff);
    Confronta(file, immagine.convertToFormat(QImage::Format_RGB32), GetParam().Tolleranza);
}

INSTANTIATE_TEST_SUITE_P(Generi, LeggeTiff,
                         testing::Values(Genere{"Strips"}, Genere{"OneStrip", COMPRESSION_LZW, Alta},
                                         Genere{"Tiles", COMPRESSION_ADOBE_DEFLATE, 0, 256},
                                         Genere{"Planes", COMPRESSION_NONE, 16, 0, PLANARCONFIG_SEPARATE},
                                         Genere{"Photograph", COMPRESSION_JPEG, 16, 0, PLANARCONFIG_CONTIG,
                                                QImage::Format_RGB888, 12},
                                         Genere{"Grey", COMPRESSION_PACKBITS, 7, 0, PLANARCONFIG_CONTIG,
                                                QImage::Format_Grayscale8},
                                         Genere{"Bilevel", COMPRESSION_CCITTFAX4, Alta, 0,
                                                PLANARCONFIG_CONTIG, QImage::Format_Mono}),
                         [](const auto& caso) { return caso.param.Nome; });

TEST(StoredPictures, PagesOfATiffAreCountedWithoutReducedCopies) {
    QTemporaryDir cartella;
    const QString file = cartella.filePath("pagine.tif");
    const QImage mappa = Mappa().convertToFormat(QImage::Format_RGB888);
    TIFF* tiff = TIFFOpen(file.toLocal8Bit().constData(), "w");
    ScriviTiff(tiff, {}, mappa);
    TIFFSetField(tiff, TIFFTAG_SUBFILETYPE, FILETYPE_REDUCEDIMAGE);
    ScriviTiff(tiff, {}, mappa.scaled(60, 70));
    ScriviTiff(tiff, {}, mappa.copy(0, 0, 200, 100));
    TIFFClose(tiff);
    const auto seconda = FonteImmagine::Apri(file, 1, nullptr);
    ASSERT_TRUE(seconda);
    EXPECT_EQ(seconda->Pagine(), 2);
    EXPECT_EQ(seconda->Dimensioni(), QSize(200, 100));

    QString errore;
    QFile rotto(cartella.filePath("rotto.tif"));
    ASSERT_TRUE(rotto.open(QIODevice::WriteOnly));
    rotto.write("II*\0 and then nothing of use");
    rotto.close();
    EXPECT_FALSE(FonteImmagine::Apri(rotto.fileName(), 0, &errore));
    EXPECT_FALSE(errore.isEmpty());
}

// Each of them is read by a thread that wants the others' help.
TEST(StoredPictures, MoreThanThereAreThreadsComeAllAtOnce) {
    QTemporaryDir cartella;
    const QImage mappa = Mappa();
    std::vector<MemoriaImmagini::Veduta> vedute;
    for (int i = 0; i < 2 * LettoriImmagini().maxThreadCount() + 2; ++i) {
        const QString file = cartella.filePath(QString::number(i) + ".bmp");
        ASSERT_TRUE(mappa.save(file));
        vedute.push_back({FonteImmagine::Apri(file, 0, nullptr), mappa.rect(), 1});
    }
    MemoriaImmagini memoria([] {});
    memoria.Pezzi(vedute);
    EXPECT_EQ(Distanza(vedute[0].Fonte->Parte(mappa.rect(), mappa.size()), mappa), 0) << "on paper, too";
    EXPECT_TRUE(QTest::qWaitFor([&] {
        const auto pezzi = memoria.Pezzi(vedute);
        return std::all_of(pezzi.begin(), pezzi.end(),
                           [&](const auto& suoi) { return !suoi.empty() && suoi[0].Copre(mappa.rect(), 1); });
    }));
}

// As when a stick is pulled out. A picture that is only damaged shows what can be read.
TEST(StoredPictures, AFileThatIsGoneIsNoWhitePicture) {
    QTemporaryDir cartella;
    const QString bmp = cartella.filePath("mappa.bmp"), tif = cartella.filePath("mappa.tif");
    ASSERT_TRUE(Mappa().save(bmp));
    TIFF* tiff = TIFFOpen(tif.toLocal8Bit().constData(), "w");
    ScriviTiff(tiff, {}, Mappa().convertToFormat(QImage::Format_RGB888));
    TIFFClose(tiff);
    for (const QString& file : {bmp, tif}) {
        const auto fonte = FonteImmagine::Apri(file, 0, nullptr);
        ASSERT_TRUE(fonte && QFile::remove(file));
        EXPECT_TRUE(fonte->Parte({0, 0, Larga, Alta}, {Larga, Alta}).isNull());
        EXPECT_TRUE(fonte->Sguardo({10, 10}).isNull());
    }
}

TEST(StoredPictures, ReadsTheRowsOfABmp) {
    QTemporaryDir cartella;
    const QString file = cartella.filePath("mappa.bmp");
    for (const QImage::Format formato :
         {QImage::Format_RGB32, QImage::Format_Indexed8, QImage::Format_Mono}) {
        const QImage immagine = Mappa().convertToFormat(formato);
        ASSERT_TRUE(immagine.save(file));
        Confronta(file, immagine.convertToFormat(QImage::Format_RGB32));
    }
}

// Runs of equal bytes, as the format wants them.
QByteArray Pcx(const QImage& immagine, int bit, int piani,
               const std::function<uchar(int x, int y, int piano)>& byte) {
    const int perPiano = (immagine.width() * bit + 15) / 16 * 2;
    QByteArray pcx(128, 0);
    const auto numero = [&](int posto, int v) { pcx[posto] = char(v), pcx[posto + 1] = char(v >> 8); };
    pcx[0] = 10, pcx[1] = 5, pcx[2] = 1, pcx[3] = char(bit), pcx[65] = char(piani);
    numero(8, immagine.width() - 1), numero(10, immagine.height() - 1), numero(66, perPiano);
    for (int y = 0; y < immagine.height(); ++y)
        for (int piano = 0; piano < piani; ++piano)
            for (int x = 0; x < perPiano;) {
                const uchar valore = byte(x, y, piano);
                int quanti = 1;
                while (quanti < 63 && x + quanti < perPiano && byte(x + quanti, y, piano) == valore) ++quanti;
                if (quanti > 1 || valore >= 0xC0) pcx += char(0xC0 | quanti);
                pcx += char(valore);
                x += quanti;
            }
    return pcx;
}

TEST(StoredPictures, ReadsPcx) {
    QTemporaryDir cartella;
    const QImage mappa = Mappa(), indici = mappa.convertToFormat(QImage::Format_Indexed8);
    QByteArray conTavolozza = Pcx(
        indici, 8, 1, [&](int x, int y, int) { return uchar(indici.pixelIndex(std::min(x, Larga - 1), y)); });
    conTavolozza += '\x0C';
    for (int i = 0; i < 256; ++i) {
        const QRgb c = indici.colorTable().value(i);
        conTavolozza += char(qRed(c)), conTavolozza += char(qGreen(c)), conTavolozza += char(qBlue(c));
    }
    const QByteArray colori = Pcx(mappa, 8, 3, [&](int x, int y, int piano) {
        return uchar(mappa.pixel(std::min(x, Larga - 1), y) >> (16 - 8 * piano));
    });
    for (const auto& [byte, attesa] :
         {std::pair(conTavolozza, indici.convertToFormat(QImage::Format_RGB32)), {colori, mappa}}) {
        QFile file(cartella.filePath("mappa.pcx"));
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(byte);
        file.close();
        Confronta(file.fileName(), attesa);
    }
}

}  // namespace
