#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <QtCore/QTemporaryDir>

#include "platform/code_page.h"
#include "platform/paths.h"
#include "platform/safe_file.h"
#include "support/full_disk.h"

namespace {

QByteArray leggi(const QString& percorso) {
    QFile file(percorso);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

TEST(CodePage, every_byte_comes_back_and_foreign_characters_show) {
    QByteArray tutti;
    for (int b = 0; b < 256; b++) tutti.append(char(b));
    EXPECT_EQ(InWindows1252(DaWindows1252(tutti)), tutti);
    EXPECT_EQ(InWindows1252(QString::fromUtf8("perché 5 € § “x” Ω 😀.")),
              "perch\xE9 5 \x80 \xA7 \x93x\x94 ? ?.");
}

TEST(SafeFile, a_full_disk_leaves_the_old_file) {
    QTemporaryDir cartella;
    const QString nome = cartella.filePath("disegno.dxf");
    ASSERT_TRUE(ScriviFile(nome, "vecchio"));
    for (const int lunghezza : {5000, 3000000}) {
        QString errore;
        const DiscoPieno pieno(4096);
        EXPECT_FALSE(ScriviFile(nome, QByteArray(lunghezza, 'x'), &errore));
        EXPECT_FALSE(errore.isEmpty());
    }
    { FileSicuro(nome).Scrivi("mai confermato"); }
    EXPECT_EQ(leggi(nome), "vecchio");
    EXPECT_EQ(QDir(cartella.path()).entryList(QDir::Files | QDir::Hidden).size(), 1);

    const QByteArray nuovo = QByteArray("0123456789").repeated(100000);
    FileSicuro file(nome);
    for (int i = 0; i < nuovo.size(); i += 1000) file.Scrivi(QByteArrayView(nuovo).sliced(i, 1000));
    EXPECT_EQ(leggi(nome), "vecchio");
    EXPECT_TRUE(file.Conferma());
    EXPECT_EQ(leggi(nome), nuovo);
}

TEST(Paths, names_are_found_without_regard_to_case) {
    QTemporaryDir cartella;
    const QString base = cartella.path() + '/';
    QDir().mkpath(base + "Dati/Lavori");
    ASSERT_TRUE(ScriviFile(base + "Dati/Lavori/Strada.dxf", "x"));
    ASSERT_TRUE(ScriviFile(base + "Dati/Lavori/STRADA.DXF", "y"));
    EXPECT_TRUE(EsisteFile(base + "DATI\\lavori\\strada.DXF"));
    EXPECT_EQ(QDir(base + "Dati/Lavori").entryList(QDir::Files).size(), 1);
    EXPECT_EQ(PercorsoReale(base + "dati\\LAVORI\\"), base + "Dati/Lavori/");
    EXPECT_EQ(PercorsoReale(base + "dati\\Nuova\\Nuovo.txt"), base + "Dati/Nuova/Nuovo.txt");
    EXPECT_FALSE(EsisteFile(base + "dati"));
    EXPECT_EQ(ConBarraFinale(" C:\\Dati "), "C:\\Dati/");
    EXPECT_EQ(ConBarraFinale("C:\\Dati\\"), "C:\\Dati\\");
}

TEST(Paths, read_only_program_folder_is_written_in_the_users) {
    QTemporaryDir programma, utente;
    ASSERT_TRUE(ScriviFile(programma.filePath("CAD.INI"), "spedito"));
    ImpostaCartelle(programma.path(), utente.filePath("Trelvo"));
    const QString nome = CartellaProgramma() + "cad.ini";
    EXPECT_EQ(leggi(PercorsoReale(nome)), "spedito");
    ASSERT_TRUE(ScriviFile(nome, "mio"));
    EXPECT_EQ(leggi(PercorsoReale(nome)), "mio");
    ASSERT_TRUE(ScriviFile(CartellaProgramma() + "Dati\\A.SAV", "auto"));
    EXPECT_TRUE(EsisteFile(CartellaProgramma() + "dati/a.sav"));
    ImpostaCartelle({}, {});
    EXPECT_EQ(leggi(programma.filePath("CAD.INI")), "spedito");
    EXPECT_TRUE(QFileInfo(CartellaProgramma()).isDir());
}

}  // namespace
