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
