#include "forms/icons_widget.h"

#include <QtCore/QDir>
#include <QtSvg/QSvgRenderer>
#include <map>

#include "app/command_table.h"
#include "platform/paths.h"

namespace {

class IconeTest : public testing::Test {
 protected:
    void SetUp() override { ImpostaCartelle(TRELVO_DATA, cartella); }
    void TearDown() override { ImpostaCartelle({}, {}); }

    QString cartella = QDir::tempPath();
};

TEST_F(IconeTest, every_command_has_a_picture_of_its_own) {
    std::map<QByteArray, int> viste;
    for (const InfoOper& comando : TabellaComandi) {
        const char* nome = comando.Icona;
        const QImage immagine = Icona(nome).pixmap(16).toImage().convertToFormat(QImage::Format_ARGB32);
        ASSERT_EQ(immagine.size(), QSize(16, 16)) << nome;
        const QByteArray pixel(reinterpret_cast<const char*>(immagine.constBits()), immagine.sizeInBytes());
        const auto [uguale, nuova] = viste.emplace(pixel, comando.Codice);
        EXPECT_TRUE(nuova) << nome << " looks like the icon of command " << uguale->second;
    }
    EXPECT_TRUE(Icona("").isNull());
    EXPECT_TRUE(Icona("manca").isNull());
}

TEST_F(IconeTest, every_file_loads_and_lies_on_the_common_grid) {
    const QDir icone(TRELVO_DATA "/icone");
    const QStringList nomi = icone.entryList({"*.svg"});
    EXPECT_FALSE(nomi.isEmpty());
    for (const QString& nome : nomi) {
        QSvgRenderer lettore(icone.filePath(nome));
        EXPECT_TRUE(lettore.isValid()) << nome.toStdString();
        EXPECT_EQ(lettore.viewBoxF(), QRectF(0, 0, 24, 24)) << nome.toStdString();
    }
}

TEST_F(IconeTest, is_drawn_for_the_scale_of_the_screen_and_loses_its_colour_when_disabled) {
    const QIcon icona = Icona("line");
    EXPECT_EQ(icona.pixmap(QSize(24, 24), 1.5).size(), QSize(36, 36));
    const auto coloreAlCentro = [&](QIcon::Mode modo) {
        return icona.pixmap(QSize(16, 16), 2, modo).toImage().pixelColor(16, 15);
    };
    EXPECT_GT(coloreAlCentro(QIcon::Normal).hsvSaturation(), 150);
    EXPECT_LT(coloreAlCentro(QIcon::Disabled).hsvSaturation(), 100);
    EXPECT_GT(coloreAlCentro(QIcon::Disabled).alpha(), 0);
}

}  // namespace
