#include "platform/cursor_file.h"

#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>

TEST(CursorFile, the_shipped_cursors_show_on_every_background_and_point_with_their_centre) {
    struct {
        const char* Nome;
        int Raggio;  // half side of the square round the centre, 0 for none
    } casi[] = {{"CROCE", 0},  {"CROCE1", 6},  {"CROCE2", 11}, {"LISTA", 4},
                {"CROCEA", 4}, {"CROCE1A", 6}, {"CROCE2A", 11}};
    for (const auto& [nome, raggio] : casi) {
        SCOPED_TRACE(nome);
        const auto [immagine, punto] = LeggiCursore(QString(TRELVO_DATA "/%1.cur").arg(nome));
        ASSERT_EQ(immagine.size(), QSize(32, 32));
        EXPECT_EQ(punto, QPoint(16, 16));

        int chiari = 0, scuri = 0;
        for (int y = 0; y < 32; y++) {
            for (int x = 0; x < 32; x++) {
                const QColor colore = immagine.pixelColor(x, y);
                if (colore.alpha() > 100) (colore.lightness() > 128 ? chiari : scuri)++;
            }
        }
        EXPECT_GT(chiari, 30);
        EXPECT_GT(scuri, 30);
        // A corner of the square, which no arm of a cross can reach.
        if (raggio > 0) {
            EXPECT_EQ(immagine.pixelColor(punto + QPoint(raggio, -raggio)), QColor(Qt::white));
        }
    }
}

TEST(CursorFile, gives_no_picture_for_what_is_not_a_cursor) {
    QFile croce(TRELVO_DATA "/CROCE.CUR");
    ASSERT_TRUE(croce.open(QIODevice::ReadOnly));
    const QByteArray intero = croce.readAll();
    QByteArray icona = intero;
    icona[2] = 1;

    QTemporaryDir cartella;
    const QString nome = cartella.filePath("prova.cur");
    EXPECT_TRUE(LeggiCursore(nome).Immagine.isNull());
    for (const QByteArray& byte : {QByteArray(), intero.first(13), intero.first(40), icona}) {
        QFile file(nome);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(byte);
        file.close();
        EXPECT_TRUE(LeggiCursore(nome).Immagine.isNull()) << byte.size();
    }
}
