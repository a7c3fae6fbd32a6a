#include "installer/installation.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <QtCore/QTemporaryDir>

#include "platform/ini_file.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "support/full_disk.h"
#include "support/test_folder.h"

namespace {

class InstallazioneTest : public ConCartella {
 protected:
    void SetUp() override {
        for (const char* nome : {"Trelvo", "Dati/QNDWORK.DBW", "Dati/ESEMPIO.QEW", "Disegni/ESEMPIO.dxf",
                                 "Tipi/LINEE.LIN", "toolsB_H.ini"})
            Scrivi("medium/" + QString(nome), "nuovo");
        Scrivi("medium/Trelvo.INI", "[Dir]\r\nDirLavori=Dati\\\r\nDirTipi=Tipi\\\r\n");
        Scrivi("medium/CAD.INI",
               "[Compatibilita]\r\nC2=AutoC a\xa7"
               "2\xa7"
               "0\xa7"
               "1\r\nC3=AutoC b\xa7"
               "2\r\nC5=AutoC c\xa7"
               "0\xa7"
               "2\r\n");
        Scrivi("medium/List.lst",
               "[GENERAL]\nBuilt=34\nDir#=4\nDir1=P,,%1\\,programma,,\nDir2=T,Tipi\\,%1\\Tipi\\,tipi,,\n"
               "Dir3=D,Dati\\,%2\\,dati,,\nDir4=E,Disegni\\,%1\\Disegni,disegni,,\n"
               "[P]\nMax#=3\nFile1=Trelvo,Trelvo,0,,,\nFile2=Trelvo.INI,Trelvo.INI,1,,,\n"
               "File3=CAD.INI,CAD.INI,1,,,\n[T]\nMax#=1\nFile1=LINEE.LIN,LINEE.LIN,0,,,\n"
               "[D]\nMax#=2\nFile1=QNDWORK.DBW,QNDWORK.DBW,1,,,\nFile2=ESEMPIO.QEW,ESEMPIO.QEW,1,,,\n"
               "[E]\nMax#=1\nFile1=ESEMPIO.dxf,ESEMPIO.dxf,1,,,\n");
        Nuova.Cartelle = {In("medium/"), In("Vardo/Più/Pravel"), In("lavori")};
        Nuova.Lingua = 1, Nuova.Collegamenti = false;
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    static EsitoInstallazione Esegui(const Installazione& i) {
        return Installa(i, *LeggiLista(i.Cartelle, i.Edizione));
    }

    Installazione Nuova;
};

TEST_F(InstallazioneTest, TheInstalledProgramFindsItsFoldersAndLanguage) {
    for (const QString& dati : {In("lavori"), DatiPredefiniti(Nuova.Cartelle.Programma)}) {
        Nuova.Cartelle.Dati = dati;
        const EsitoInstallazione esito = Esegui(Nuova);
        ASSERT_TRUE(esito.Completa()) << esito.Falliti.join('\n').toStdString();
        const QString programma = Nuova.Cartelle.Programma + '/';
        ImpostaCartelle(programma, {});
        EXPECT_EQ(CartellaLavori(), dati + '/');
        EXPECT_EQ(CartellaTipi(), programma + "Tipi/");
        EXPECT_EQ(CartellaSupporto(), programma + "Support/");
        EXPECT_EQ(FileIni(FileIniPrincipale()).Testo("General", "Versione"), "10.00");
        EXPECT_EQ(IniCad().Intero("INTERNAZIONALE", "Lingua"), 1);
        EXPECT_EQ(IniCad().Testo("TIPOLINEA", "Nome"), programma + "Tipi/LINEE.LIN");
        EXPECT_TRUE(EsisteFile(programma + "TOOLSBAR.INI"));
        const auto trovate = InstallazioniIn(In("Vardo/Più"));
        ASSERT_EQ(trovate.size(), 1u);
        EXPECT_EQ(trovate[0].Dati, dati);
        EXPECT_EQ(trovate[0].Versione, "ver. 10.00 (34)");
        EXPECT_EQ(CartellaNuova(trovate[0].Programma), trovate[0].Programma + '2');
        ImpostaCartelle({}, {});
        QDir(In("Vardo")).removeRecursively();
    }
}

TEST_F(InstallazioneTest, AnUpdateKeepsSettingsAndData) {
    ASSERT_TRUE(Esegui(Nuova).Completa());
    EXPECT_EQ(Contenuto("lavori/ESEMPIO.QEW") + Contenuto("Vardo/Più/Pravel/Disegni/ESEMPIO.dxf"),
              "nuovonuovo");
    const QString programma = Nuova.Cartelle.Programma + '/';
    FileIni ini(programma + "Trelvo.INI"), cad(programma + "CAD.INI");
    ini.Scrivi("Dir", "DirDisegni", "/disegni miei/");
    cad.Scrivi("INTERNAZIONALE", "Lingua", 0);
    Scrivi("lavori/QNDWORK.DBW", "miei");
    Scrivi("medium/Trelvo", "ancora più nuovo");
    QFile::remove(In("lavori/ESEMPIO.QEW"));
    QFile::remove(In("Vardo/Più/Pravel/Disegni/ESEMPIO.dxf"));
    Nuova.Aggiornamento = true;
    ASSERT_TRUE(Esegui(Nuova).Completa());
    EXPECT_EQ(Contenuto("lavori/QNDWORK.DBW"), "miei");
    EXPECT_FALSE(EsisteFile(In("lavori/ESEMPIO.QEW"))) << "the user has deleted the sample";
    EXPECT_FALSE(EsisteFile(In("Vardo/Più/Pravel/Disegni/ESEMPIO.dxf")));
    EXPECT_EQ(Contenuto("Vardo/Più/Pravel/Trelvo"), "ancora più nuovo");
    EXPECT_EQ(ini.Testo("Dir", "DirDisegni"), "/disegni miei/");
    EXPECT_EQ(cad.Intero("INTERNAZIONALE", "Lingua", -1), 0);
}

TEST_F(InstallazioneTest, ExportProfilesChangeInTheirOwnFieldOnly) {
    ASSERT_TRUE(Esegui(Nuova).Completa());
    const FileIni cad(Nuova.Cartelle.Programma + "/CAD.INI");
    EXPECT_EQ(cad.Testo("Compatibilita", "C2"), "AutoC a§2§1§1");
    EXPECT_EQ(cad.Testo("Compatibilita", "C3"), "AutoC b§2");
    EXPECT_EQ(cad.Testo("Compatibilita", "C5"), "AutoC c§0§1");
}

TEST_F(InstallazioneTest, SomebodysDocumentsAreNeitherFilledNorRenamed) {
    Scrivi("lavori/lettera", "cara");
    Nuova.SpostaArchivio = true;
    for (const bool aggiornamento : {false, true}) {
        Nuova.Aggiornamento = aggiornamento;
        EXPECT_EQ(Esegui(Nuova).Impedimento, Ostacolo::DocumentiAltrui);
    }
    EXPECT_EQ(QDir(In("lavori")).entryList(QDir::Files), QStringList("lettera"));
    EXPECT_FALSE(QFileInfo::exists(Nuova.Cartelle.Programma));
}

TEST_F(InstallazioneTest, AFolderOfTheUsersGetsOnlyOneNewFolder) {
    QDir().mkpath(In("vuota"));
    Scrivi("documenti/lettera", "cara");
    EXPECT_EQ(CartellaDentro(In("vuota"), "Pravel"), In("vuota"));
    EXPECT_EQ(CartellaDentro(In("manca"), "Pravel"), In("manca"));
    EXPECT_EQ(CartellaDentro(In("documenti"), "Pravel"), In("documenti/Pravel"));
    Scrivi("documenti/Pravel/altro", "mio");
    EXPECT_EQ(CartellaDentro(In("documenti"), "Pravel"), In("documenti/Pravel2"));
}

TEST_F(InstallazioneTest, AFileThatANewInstallationFindsIsKept) {
    Scrivi("Vardo/Più/Pravel/Trelvo", "appunti");
    const EsitoInstallazione esito = Esegui(Nuova);
    EXPECT_TRUE(esito.Completa());
    EXPECT_EQ(esito.Salvati, QStringList(In("Vardo/Più/Pravel/Trelvo.OLD")));
    EXPECT_EQ(Contenuto("Vardo/Più/Pravel/Trelvo.OLD"), "appunti");
}

TEST_F(InstallazioneTest, OtherDataAreMovedAsideOnlyByLeave) {
    Scrivi("lavori/QNDWORK.DBW", "miei");
    QDir().mkpath(In("lavori_old1"));
    EXPECT_EQ(Esegui(Nuova).Impedimento, Ostacolo::ArchivioPresente);
    EXPECT_EQ(Contenuto("lavori/QNDWORK.DBW"), "miei");
    Nuova.SpostaArchivio = true;
    EXPECT_EQ(Esegui(Nuova).ArchivioSpostato, In("lavori_old2"));
    EXPECT_EQ(Contenuto("lavori_old2/QNDWORK.DBW"), "miei");
    EXPECT_EQ(Contenuto("lavori/QNDWORK.DBW"), "nuovo");
}

TEST_F(InstallazioneTest, AFullDiskLeavesEverythingAsItWas) {
    Scrivi("medium/Tipi/LINEE.LIN", QByteArray(100'000, 'n'));
    Scrivi("lavori/QNDWORK.DBW", "miei");
    Nuova.SpostaArchivio = true;
    const auto fallisce = [&] {
        const DiscoPieno pieno(60'000);
        const EsitoInstallazione esito = Esegui(Nuova);
        EXPECT_FALSE(esito.Completa());
        EXPECT_EQ(esito.Falliti.size(), 1);
        EXPECT_TRUE(esito.ArchivioSpostato.isEmpty());
    };
    fallisce();
    EXPECT_EQ(Contenuto("lavori/QNDWORK.DBW"), "miei");
    EXPECT_FALSE(QFileInfo::exists(In("Vardo")));

    // Files of the user's that have the names of ours.
    for (const char* nome : {"Trelvo", "CAD.INI"}) Scrivi("Vardo/Più/Pravel/" + QString(nome), "appunti");
    fallisce();
    const QDir programma(Nuova.Cartelle.Programma);
    EXPECT_EQ(programma.entryList(QDir::AllEntries | QDir::NoDotAndDotDot),
              QStringList({"CAD.INI", "Trelvo"}));
    EXPECT_EQ(Contenuto("Vardo/Più/Pravel/Trelvo") + Contenuto("Vardo/Più/Pravel/CAD.INI"), "appuntiappunti");
    EXPECT_TRUE(Esegui(Nuova).Completa());
}

TEST_F(InstallazioneTest, FoldersThatCannotServeAreRefused) {
    const struct {
        QString Programma, Dati;
        Ostacolo Atteso;
    } Casi[] = {{"", In("lavori"), Ostacolo::CartellaMancante},
                {"/", In("lavori"), Ostacolo::CartellaMancante},
                {In("p"), "lavori", Ostacolo::CartellaMancante},
                {In("p"), In("Łódź"), Ostacolo::NomeNonAmmesso},
                {In("Łódź"), In("Łódź/Dati"), Ostacolo::Nessuno}};
    for (const auto& [programma, dati, atteso] : Casi) {
        Nuova.Cartelle.Programma = programma, Nuova.Cartelle.Dati = dati;
        EXPECT_EQ(Controlla(Nuova), atteso) << programma.toStdString() << ' ' << dati.toStdString();
    }
}

TEST_F(InstallazioneTest, ShortcutsStartTheProgramWhateverItsFolder) {
    const QByteArray casa = qgetenv("HOME"), dati = qgetenv("XDG_DATA_HOME"),
                     conf = qgetenv("XDG_CONFIG_HOME");
    qputenv("HOME", In("casa").toUtf8());
    qunsetenv("XDG_DATA_HOME"), qunsetenv("XDG_CONFIG_HOME");
    // Shortcuts of a version that had another name: its own goes, that of another program stays.
    Scrivi("casa/Desktop/Trelvo.desktop", "[Desktop Entry]\nPath=" + In("100% $mio/Pravel").toUtf8() + "\n");
    Scrivi("casa/.local/share/applications/Trelvo.desktop", "[Desktop Entry]\nPath=/altrove\n");
    Nuova.Cartelle.Programma = In("100% $mio/Pravel");
    Nuova.Collegamenti = true;
    EXPECT_TRUE(Esegui(Nuova).Completa());
    Nuova.Cartelle.Programma = In("altro"), Nuova.Cartelle.Dati = In("altro/Dati");
    EXPECT_TRUE(Esegui(Nuova).Completa());
    qputenv("HOME", casa);
    if (!dati.isNull()) qputenv("XDG_DATA_HOME", dati);
    if (!conf.isNull()) qputenv("XDG_CONFIG_HOME", conf);
    const QByteArray menu = Contenuto("casa/.local/share/applications/Vardo Quendo.desktop");
    EXPECT_TRUE(menu.contains("\nExec=env \"" + In("100%% \\\\$mio/Pravel/Trelvo").toUtf8() + "\"\n"))
        << menu.data();
    EXPECT_EQ(Contenuto("casa/Desktop/Vardo Quendo.desktop"), menu);
    EXPECT_EQ(Contenuto("casa/Desktop/Trelvo.desktop"), "-");
    EXPECT_NE(Contenuto("casa/.local/share/applications/Trelvo.desktop"), "-");
    EXPECT_TRUE(Contenuto("casa/Desktop/Vardo Quendo 2.desktop").contains("\nName=Vardo Quendo 2\n"));
}

}  // namespace
