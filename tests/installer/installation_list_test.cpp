#include "installer/installation_list.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <QtCore/QTemporaryDir>

#include "platform/safe_file.h"
#include "support/full_disk.h"
#include "support/test_folder.h"

namespace {

class Installazione : public ConCartella {
 protected:
    void SetUp() override {
        for (const char* nome : {"programma", "utente", "archivio", "nuovo", "dati"})
            Scrivi("medium/" + QString(nome), "nuovo");
        QFile::setPermissions(In("medium/programma"), QFile::ReadOwner | QFile::ExeOwner);
        Scrivi("medium/List.lst",
               "[GENERAL]\nBuilt=34\nDir#=3\nDir1=P,,%1\\,programma,,\nDir2=D,,%2\\,dati,,\nDir3=P,,%1\\LT\\,"
               ",S,\n"
               "[P]\nMax#=7\nFile1=programma,Trelvo,0,,,\nFile2=utente,CAD.INI,1,,,\n"
               "File3=archivio,Section.Ini,2,T:StrArchivi|0,,\nFile4=nuovo,a\\nuovo,0,,,H\n"
               "File5=manca,manca,0,,,\nFile6=manca,facoltativo,10,,,\nFile7=,vecchio,-1,,,\n"
               "[D]\nMax#=1\nFile1=dati,QNDWORK.DBW,1,,,\n");
    }

    ListaInstallazione Lista() const { return *LeggiLista({In("medium/"), In("prog"), In("lavori")}, 'H'); }
};

TEST_F(Installazione, ANewOneGetsEverything) {
    const ListaInstallazione lista = Lista();
    EXPECT_EQ(lista.Built, "34");
    EXPECT_EQ(lista.Mancanti, QStringList(In("medium/manca")));
    EXPECT_EQ(lista.Cartelle, QStringList({In("prog/"), In("lavori/")}));
    EXPECT_TRUE(Copia(lista).Falliti.isEmpty());
    for (const char* nome :
         {"prog/Trelvo", "prog/CAD.INI", "prog/Section.Ini", "prog/a/nuovo", "lavori/QNDWORK.DBW"})
        EXPECT_EQ(Contenuto(nome), "nuovo") << nome;
    EXPECT_TRUE(QFileInfo(In("prog/Trelvo")).isExecutable());
    EXPECT_FALSE(LeggiLista({In("altrove/"), In("prog"), In("lavori")}, 'H'));
}

TEST_F(Installazione, NothingOutsideItsFoldersIsTouched) {
    Scrivi("casa/lettera", "cara");
    for (const char* riga :
         {"Dir1=P,,%1\\..\\casa\\,,", "Dir1=P,,/casa\\,,", "Dir1=Q,,%1\\,,", "Dir1=R,,%2\\,,"}) {
        Scrivi("medium/List.lst", "[GENERAL]\nDir#=2000000000\n" + QByteArray(riga) +
                                      "\nDir2=S,,%1\\,,\n[P]\nMax#=2000000000\nFile1=lettera,lettera,-1,,,\n"
                                      "[Q]\nMax#=1\nFile1=lettera,..\\casa\\lettera,-1,,,\n"
                                      "[R]\nMax#=1\nFile1=dati,../casa/lettera,0,,,\n"
                                      "[S]\nMax#=1\nFile1=dati,dati,0,,,\n");
        const ListaInstallazione lista = Lista();
        EXPECT_EQ(lista.Fuori.size(), 1) << riga;
        EXPECT_TRUE(Copia(lista).Annullata);
        EXPECT_EQ(Contenuto("casa/lettera"), "cara") << riga;
        EXPECT_EQ(Contenuto("prog/dati"), "-") << riga;
    }
}

TEST_F(Installazione, AnUpdateKeepsWhatIsTheUsers) {
    for (const char* nome : {"prog/Trelvo", "prog/CAD.INI", "prog/Section.Ini", "lavori/QNDWORK.DBW"})
        Scrivi(nome, "vecchio");
    ListaInstallazione lista = Lista();
    ASSERT_EQ(Domande(lista).size(), 1u);
    EXPECT_EQ(Domande(lista)[0]->Domanda, "T:StrArchivi");
    EXPECT_TRUE(Copia(lista).Salvati.isEmpty());
    EXPECT_EQ(Contenuto("prog/Trelvo"), "nuovo");
    for (const char* nome : {"prog/CAD.INI", "prog/Section.Ini", "lavori/QNDWORK.DBW"})
        EXPECT_EQ(Contenuto(nome), "vecchio") << nome;

    Domande(lista)[0]->Scelta = true;
    EXPECT_EQ(Copia(lista).Salvati, QStringList(In("prog/Section.Ini.OLD")));
    EXPECT_EQ(Contenuto("prog/Section.Ini.OLD"), "vecchio");
    EXPECT_EQ(Contenuto("prog/Section.Ini"), "nuovo");
    Copia(lista);
    EXPECT_EQ(Contenuto("prog/Section.Ini.OLD.OLD"), "nuovo");
}

TEST_F(Installazione, AFullDiskLeavesAllFilesAsTheyWere) {
    Scrivi("prog/Trelvo", "vecchio");
    Scrivi("medium/archivio", QByteArray(100'000, 'n'));
    Scrivi("prog/Section.Ini", QByteArray(50'000, 'v'));
    ListaInstallazione lista = Lista();
    Domande(lista)[0]->Scelta = true;
    EsitoCopia esito;
    {
        const DiscoPieno pieno(60'000);
        esito = Copia(lista);
    }
    ASSERT_EQ(esito.Falliti.size(), 1);
    EXPECT_TRUE(esito.Falliti[0].startsWith(In("prog/Section.Ini")));
    EXPECT_TRUE(esito.Annullata);
    EXPECT_EQ(Contenuto("prog/Section.Ini"), QByteArray(50'000, 'v'));
    EXPECT_EQ(Contenuto("prog/Trelvo"), "vecchio");
    EXPECT_EQ(QDir(In("prog")).entryList(QDir::Files), QStringList({"Section.Ini", "Trelvo"}));
}

}  // namespace
