#include "installer/phrases.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>

#include "platform/safe_file.h"

namespace {

TEST(Phrases, AreReadInTheirLanguages) {
    const QTemporaryDir cartella;
    const QString file = cartella.filePath("Inst.lan");
    ASSERT_TRUE(
        ScriviFile(file,
                   "<record>\r\n\t<code>StrNext</code>\r\n\t<origin>Pi\xF9 avanti</origin>\r\n"
                   "\t<translate_ENG>Next</translate_ENG>\r\n<translate_GER>  </translate_GER>\r\n"
                   "</record>\r\n<record>\r\n<code>strnext</code>\r\n<origin>mai</origin>\r\n</record>"));
    Frasi frasi(file);
    EXPECT_EQ(frasi.Traduci("strNEXT"), "Più avanti");
    frasi.Lingua = 1;
    EXPECT_EQ(frasi.Traduci("StrNext"), "Next");
    EXPECT_EQ(frasi.TestoLista("T:StrNext"), "Next");
    EXPECT_EQ(frasi.TestoLista("Sostituire?"), "Sostituire?");
    EXPECT_EQ(frasi.Traduci("StrBack"), "");
    frasi.Lingua = 2;
    EXPECT_EQ(frasi.Traduci("StrNext"), "Più avanti");
    EXPECT_TRUE(Frasi(cartella.filePath("manca")).Vuote());
}

TEST(Phrases, ShippedOnesSpeakEnglish) {
    Frasi frasi("data/installer/Inst.lan");
    EXPECT_EQ(frasi.Traduci("StrProgramInstallationPath"), "Percorso di installazione del programma");
    frasi.Lingua = 1;
    EXPECT_EQ(frasi.Traduci("StrPrint"), "Print");
}

}  // namespace
