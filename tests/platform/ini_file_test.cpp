#include "platform/ini_file.h"

#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>

#include "platform/paths.h"
#include "platform/safe_file.h"

namespace {

class FileIniTest : public testing::Test {
 protected:
    QTemporaryDir cartella;
    QString nome = cartella.filePath("prova.ini");

    void scrivi(const QByteArray& byte) {
        QFile file(nome);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(byte);
    }
    QByteArray leggi(const QString& percorso) {
        QFile file(percorso);
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    }
};

TEST_F(FileIniTest, reads_values_raw_and_by_name_without_case) {
    scrivi(
        "; A=9\r\nsciolta=1\r\n[Uno]\r\nA = x\xA7\"y\"\\z = 100%, ; fine "
        "\r\nVuota=\nn=12a\r\nd=1,5\r\nr=-2.5e1\r\n"
        "[due]\r\na=2\r\n[UNO]\r\nA=seconda\r\nb=0\r\n");
    const FileIni ini(nome);
    EXPECT_EQ(ini.Testo("UNO", "a"), QString::fromUtf8("x§\"y\"\\z = 100%, ; fine"));
    EXPECT_EQ(ini.Testo("", "Sciolta"), "1");
    EXPECT_EQ(ini.Intero("Due", "A"), 2);
    EXPECT_EQ(ini.Intero("uno", "n", 7), 7);
    EXPECT_EQ(ini.Reale("uno", "d", 7), 7);
    EXPECT_EQ(ini.Reale("uno", "r"), -25);
    EXPECT_FALSE(ini.Booleano("uno", "b", true));
    EXPECT_TRUE(ini.Booleano("uno", "manca", true));
    EXPECT_EQ(ini.Testo("uno", "vuota", "x"), "");
    EXPECT_TRUE(ini.Contiene("uno", "vuota"));
    EXPECT_EQ(ini.Testo("uno", "manca", "x"), "x");
    EXPECT_FALSE(ini.Contiene("uno", "manca"));
    EXPECT_EQ(ini.Chiavi("uno"), QStringList({"A", "Vuota", "n", "d", "r", "b"}));
}

TEST_F(FileIniTest, writing_changes_only_the_line_in_question) {
    scrivi("; nota\nstrana riga\n[Uno]\nA=1\n\n[Due]\nB=2");
    FileIni ini(nome);
    EXPECT_TRUE(ini.Scrivi({{"uno", "a", 1650000.125}, {"UNO", "nuova", true}, {"Tre", "C", "a\nb=§"}}));
    EXPECT_TRUE(ini.Scrivi("due", "D", QString()));
    EXPECT_EQ(leggi(nome),
              "; nota\r\nstrana riga\r\n[Uno]\r\nA=1650000.125\r\nnuova=1\r\n\r\n[Due]\r\nB=2\r\nD=\r\n"
              "[Tre]\r\nC=a b=\xA7\r\n");
    EXPECT_EQ(FileIni(nome).Reale("Uno", "A"), 1650000.125);
    EXPECT_TRUE(ini.Scrivi({{"Quattro", "E", 4}}, {"DUE", "tre"}));
    EXPECT_EQ(ini.Sezioni(), QStringList({"Uno", "Quattro"}));
    EXPECT_EQ(leggi(nome).count("\r\n"), 8);
    EXPECT_FALSE(ini.Scrivi("Uno", "a=b", 1));
    EXPECT_FALSE(FileIni("/proc/niente/prova.ini").Scrivi("Uno", "a", 1));
}

TEST_F(FileIniTest, keeps_characters_that_the_code_page_lacks) {
    scrivi("[a]\r\nb=C:\\U+0041\r\n");
    const QString file = QString::fromUtf8("/disegni/Łódź €.dxf");
    ASSERT_TRUE(FileIni(nome).Scrivi("FILE", "R1", file));
    EXPECT_EQ(FileIni(nome).Testo("FILE", "R1"), file);
    EXPECT_EQ(leggi(nome),
              "[a]\r\nb=C:\\U+0041\r\n[FILE]\r\nR1=/disegni/\\U+0141\xF3"
              "d\\U+017A \x80.dxf\r\n");
}

TEST_F(FileIniTest, names_that_could_not_be_read_back_are_refused) {
    scrivi("[A]\r\nk=1\r\n");
    FileIni ini(nome);
    EXPECT_FALSE(ini.Scrivi("A]b", "k", 2));
    EXPECT_FALSE(ini.Scrivi("A", "k=x", 2));
    EXPECT_FALSE(ini.Scrivi("A\n[B", "k", 2));
    EXPECT_EQ(leggi(nome), "[A]\r\nk=1\r\n");
}

TEST_F(FileIniTest, a_missing_or_empty_file_of_the_program_is_as_delivered) {
    ImpostaCartelle(cartella.path(), cartella.path());
    nome = cartella.filePath("CAD.INI");
    FileIni ini(nome);
    EXPECT_EQ(ini.Intero("UNITAMISURA", "FormatoAngoli"), 2);
    EXPECT_TRUE(FileIni(cartella.filePath("TOOLSBAR.INI")).Booleano("TOOLSBAR1", "Visible"));
    scrivi("\r\n");
    EXPECT_TRUE(ini.Scrivi("ZOOM", "Incremento", 3));
    EXPECT_EQ(ini.Intero("UNITAMISURA", "FormatoAngoli"), 2) << "the first change keeps the rest";
    ImpostaCartelle({}, {});
}

TEST_F(FileIniTest, sees_what_another_program_has_just_written) {
    const FileIni ini(nome);
    for (int i = 0; i < 200; i++) {
        scrivi("[A]\nn=" + QByteArray::number(100 + i));
        ASSERT_EQ(ini.Intero("A", "n"), 100 + i);
    }
}

TEST_F(FileIniTest, what_cannot_be_read_now_is_no_empty_file) {
    QDir().mkpath(nome);
    EXPECT_THROW(FileIni(nome, true).Testo("A", "x"), FileIlleggibile);
    const FileIni ini(nome);
    EXPECT_EQ(ini.Intero("A", "x", 7), 7);
    EXPECT_FALSE(ini.Con({{"A", "y", 2}})) << "it would be written over";
    QDir().rmdir(nome);
    EXPECT_EQ(FileIni(nome, true).Testo("A", "x"), "") << "a missing one is empty";
    scrivi("[A]\nx=1");
    EXPECT_EQ(ini.Con({{"A", "y", 2}}), "[A]\r\nx=1\r\ny=2\r\n");
}

TEST_F(FileIniTest, program_folder_that_cannot_be_written) {
    scrivi("[A]\nx=1\ny=2");
    ImpostaCartelle(cartella.path(), cartella.filePath("utente"));
    FileIni ini(CartellaProgramma() + "PROVA.INI");
    EXPECT_TRUE(ini.Scrivi("A", "y", 3));
    EXPECT_EQ(ini.Intero("A", "x"), 1);
    EXPECT_EQ(ini.Intero("A", "y"), 3);
    EXPECT_EQ(leggi(nome), "[A]\nx=1\ny=2");
    ImpostaCartelle({}, {});
}

}  // namespace
