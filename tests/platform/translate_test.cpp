#include "platform/translate.h"

#include <QtCore/QCoreApplication>
#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QLibraryInfo>
#include <QtCore/QProcess>
#include <QtCore/QTemporaryDir>

#include "platform/paths.h"
#include "platform/safe_file.h"
#include "support/english.h"

namespace {

TEST(Translate, a_name_is_known_in_all_languages) {
    const InInglese inglese;
    ImpostaLingua(0);
    EXPECT_EQ(InOgniLingua("Muro di sostegno"), QStringList({"Muro di sostegno", "Retaining wall"}));
}

TEST(Translate, the_italian_text_is_the_key) {
    QTemporaryDir programma;
    const QString lingue = programma.filePath("lingue/");
    QDir().mkpath(lingue);
    ASSERT_TRUE(ScriviFile(
        lingue + "en.ts",
        "<TS version='2.1' language='en'><context><name>Trelvo</name>"
        "<message><source>Perché \"%s\"?\nCittà</source><translation>Why \"%s\"?\nTown</translation>"
        "</message><message><source>Taglia</source><translation>Trim</translation></message>"
        "<message><source>Taglia¦clipboard</source><translation>Cut</translation>"
        "</message></context></TS>"));
    ASSERT_EQ(QProcess::execute(QLibraryInfo::path(QLibraryInfo::BinariesPath) + "/lrelease",
                                {"-silent", lingue + "en.ts", "-qm", lingue + "en.qm"}),
              0);
    const QString testiQt = QLibraryInfo::path(QLibraryInfo::TranslationsPath) + "/qtbase_it.qm";
    ASSERT_TRUE(QFile::copy(testiQt, lingue + "qtbase_it.qm"));
    ImpostaCartelle(programma.path(), {});
    const auto si = [] { return QCoreApplication::translate("QPlatformTheme", "&Yes"); };

    const QString testo = "Perché \"%s\"?\nCittà";
    EXPECT_TRUE(ImpostaLingua(1));
    EXPECT_EQ(Traduci("Perché \"%s\"?\nCittà"), "Why \"%s\"?\nTown");
    EXPECT_EQ(Traduci(testo), "Why \"%s\"?\nTown");
    EXPECT_EQ(Traduci("Non c'è"), QString("Non c'è"));
    EXPECT_EQ(Traduci("Taglia"), "Trim");
    EXPECT_EQ(Traduci("Taglia", "clipboard"), "Cut");
    EXPECT_EQ(Traduci(TESTO("Taglia", "clipboard")), "Cut");
    EXPECT_EQ(Traduci(TESTO("Taglia", "elsewhere")), "Trim");
    EXPECT_EQ(si(), "&Yes");

    QFile dizionario(lingue + "en.qm");
    ASSERT_TRUE(dizionario.open(QIODevice::ReadOnly));
    const QByteArray intero = dizionario.readAll();
    dizionario.close();
    for (qsizetype i = 0; i < intero.size(); ++i) {
        QByteArray guasto = intero;
        guasto[i] = char(0xFF);
        for (const QByteArray& byte : {guasto, intero.first(i)}) {
            ASSERT_TRUE(dizionario.open(QIODevice::WriteOnly | QIODevice::Truncate));
            dizionario.write(byte);
            dizionario.close();
            ImpostaLingua(1);
            Traduci(testo);  // a damaged dictionary may say nonsense, but never ends the program
        }
    }

    EXPECT_FALSE(ImpostaLingua(2));
    EXPECT_EQ(Traduci(testo), testo);
    EXPECT_EQ(Traduci(QString(TESTO("Taglia", "clipboard"))), "Taglia");
    EXPECT_EQ(si(), "&Sì");
    EXPECT_TRUE(ImpostaLingua(0));
    ImpostaCartelle({}, {});
}

}  // namespace
