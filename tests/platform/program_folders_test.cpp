#include "platform/program_folders.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QTemporaryDir>

#include "platform/ini_file.h"
#include "platform/paths.h"

TEST(ProgramFolders, come_from_the_settings_and_are_made_when_first_needed) {
    QTemporaryDir temporanea;
    ImpostaCartelle(temporanea.path(), temporanea.path());
    const QString programma = CartellaProgramma();
    EXPECT_EQ(CartellaDisegni(), programma);
    EXPECT_EQ(CartellaTipi(), programma + "Tipi/");

    FileIni(FileIniPrincipale())
        .Scrivi(
            {{"Dir", "DirDisegni", "Disegni\\"}, {"Dir", "DirSupport", ".\\"}, {"Dir", "DirTmp", "/tmp"}});
    EXPECT_EQ(CartellaDisegni(), programma + "Disegni/");
    EXPECT_TRUE(QDir(programma + "Disegni").exists());
    EXPECT_EQ(CartellaSupporto(), programma);
    EXPECT_EQ(CartellaTemporanea(), "/tmp/");
    ImpostaCartelle({}, {});
}

// In a program folder that only the administrator writes to, a shipped job stays whole when one of its tables
// changes, and a shipped font is found beside the user's own.
TEST(ProgramFolders, keep_together_what_belongs_together) {
    QTemporaryDir programma, utente;
    const auto scrivi = [](const QString& nome) {
        QDir().mkpath(QFileInfo(nome).path());
        QFile file(nome);
        ASSERT_TRUE(file.open(QFile::WriteOnly) && file.write("x") == 1);
    };
    for (const char* nome : {"/Dati/A.QER", "/Dati/A.QEW", "/Tipi/TXT.FNT"}) scrivi(programma.path() + nome);
    ImpostaCartelle(programma.path(), utente.path());
    EXPECT_EQ(CartellaLavori(), utente.path() + "/Dati/");
    EXPECT_TRUE(EsisteFile(CartellaLavori() + "A.QER") && EsisteFile(CartellaLavori() + "A.QEW"));
    scrivi(PercorsoScrivibile(CartellaTipi() + "LINEE.LIN"));
    EXPECT_TRUE(EsisteFile(CartellaTipi() + "LINEE.LIN") && EsisteFile(CartellaTipi() + "TXT.FNT"));
    EXPECT_FALSE(QFileInfo::exists(programma.path() + "/Tipi/LINEE.LIN"));
    ImpostaCartelle({}, {});
}
