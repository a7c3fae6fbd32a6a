#include "output/reports/workbook.h"

#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtCore/QProcess>
#include <QtCore/QTemporaryDir>

namespace {

// The only sheet, as the file holds it.
QString Foglio(const QString& file) {
    QProcess python;
    python.start("python3",
                 {"-c",
                  "import sys, zipfile\n"
                  "sys.stdout.buffer.write(zipfile.ZipFile(sys.argv[1]).read('xl/worksheets/sheet1.xml'))",
                  file});
    EXPECT_TRUE(python.waitForFinished()) << python.errorString().toStdString();
    return QString::fromUtf8(python.readAllStandardOutput());
}

TEST(Cartella, numbers_are_numbers_and_texts_texts) {
    Listato elenco;
    elenco.Colonna("Nota;breve", 12);
    elenco.Colonna("Quota", 4, Decimali(3));
    elenco.Colonna("Codice", 4).Visibile = false;
    elenco.Titolo("Elenco, di prova");
    elenco.Riga({"12.5", -34.3125, "a\x01z"});
    elenco.Riga({"città", "6.663"});
    const QTemporaryDir cartella;
    QString errore;
    ASSERT_TRUE(ScriviCartella(elenco, cartella.filePath("a.xlsx"), {}, &errore)) << errore.toStdString();
    const QString foglio = Foglio(cartella.filePath("a.xlsx"));
    for (const char* parte :
         {"<t>Elenco, di prova</t>", "<t>Nota\nbreve</t>", "<t>12.5</t>", "<v>-34.3125</v>", "<t>az</t>",
          "<t>città</t>", "<v>6.663</v>", "<col min=\"3\" max=\"3\" width=\"10.7109375\" hidden=\"1\""})
        EXPECT_TRUE(foglio.contains(parte)) << parte << " is not in\n" << foglio.toStdString();

    ASSERT_TRUE(ScriviCartella(elenco, cartella.filePath("a.xlsx"), {false, false}, &errore));
    EXPECT_EQ(Foglio(cartella.filePath("a.xlsx")).count("<row "), 2);
}

TEST(Cartella, what_has_no_room_leaves_the_older_file) {
    const QTemporaryDir cartella;
    const QString file = cartella.filePath("a.xlsx");
    QString errore;
    ASSERT_TRUE(ScriviCartella(Listato(QStringList{"uno"}), file, {}, &errore));
    Listato lungo;
    for (int i = 0; i < 1'048'577; ++i) lungo.Testo("x");
    EXPECT_FALSE(ScriviCartella(lungo, file, {}, &errore));
    EXPECT_FALSE(errore.isEmpty());
    EXPECT_TRUE(Foglio(file).contains("<t>uno</t>"));
}

}  // namespace
