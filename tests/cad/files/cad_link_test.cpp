#include "cad/files/cad_link.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QElapsedTimer>
#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>
#include <QtCore/QThread>

#include "cad/editor/editor.h"
#include "platform/ini_file.h"
#include "platform/paths.h"

namespace {

QByteArray Contenuto(const QString& nome) {
    QFile file(nome);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray("(manca)");
}

void Scrivi(const QString& nome, const QByteArray& testo) {
    QFile file(nome);
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    file.write(testo);
}

struct CollegamentoCAD : testing::Test {
    QTemporaryDir cartella;
    InterlocutoreMuto voce;
    Editor editor{voce};

    void SetUp() override {
        ImpostaCartelle(cartella.path(), cartella.path());
        FileIni(CartellaProgramma() + "Trelvo.INI").Scrivi("Dir", "DirTmp", "tmp\\");
        editor.FileDisegno = cartella.filePath("strada nuova.dxf");
        Scrivi(editor.FileDisegno, "originale");
        editor.disegno.ModificaTabelle().ListaLayer = {{"0"}};
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    // A program that notes its arguments.
    QString Programma() {
        const QString nome = cartella.filePath("cad.sh");
        Scrivi(nome, "#!/bin/sh\nfor a in \"$@\"; do echo \"[$a]\"; done > '" +
                         cartella.filePath("detto").toUtf8() + ".tmp'\nmv '" +
                         cartella.filePath("detto").toUtf8() + ".tmp' '" +
                         cartella.filePath("detto").toUtf8() + "'\n");
        QFile::setPermissions(nome, QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
        return nome;
    }
    QByteArray Detto() {
        QElapsedTimer tempo;
        tempo.start();
        while (!QFile::exists(cartella.filePath("detto")) && tempo.elapsed() < 10000) QThread::msleep(10);
        return Contenuto(cartella.filePath("detto"));
    }
};

}  // namespace

TEST_F(CollegamentoCAD, GivesACopyToTheOtherProgramAndKeepsTheDrawingAndItsDwg) {
    Scrivi(cartella.filePath("strada nuova.DWG"), "dwg dell'utente");
    const ApplicazioneCAD cad{"ACAD2004", "CAD", Programma()};
    voce.Risposte = {RispostaAnnulla};
    EXPECT_FALSE(CollegaCAD(editor, cad, true));
    EXPECT_EQ(Contenuto(cartella.filePath("strada nuova.DWG")), "dwg dell'utente");

    ASSERT_TRUE(CollegaCAD(editor, cad, true));
    const QByteArray tmp = cartella.filePath("tmp/Collega/").toUtf8();
    EXPECT_EQ(Detto(), "[/b]\n[" + tmp + "AGGANCIO.SCR]\n[/nologo]\n");
    const QByteArray base = '"' + cartella.filePath("strada nuova").toUtf8() + '"';
    EXPECT_EQ(Contenuto(tmp + "AGGANCIO.SCR"), "_new " + base + "\r\n_dxfin \"" + tmp +
                                                   "strada nuova.DXF\"\r\n_zoom e\r\n_saveas 2000 " + base +
                                                   "\r\n");
    EXPECT_TRUE(Contenuto(tmp + "strada nuova.DXF").contains("ENTITIES"));
    EXPECT_EQ(Contenuto(editor.FileDisegno), "originale");
    EXPECT_EQ(Contenuto(cartella.filePath("strada nuova.DWG.bak")), "dwg dell'utente");
}

// In a script a quote ends the name, and the rest of it would be a command.
TEST_F(CollegamentoCAD, NoFileNameBringsCommandsIntoTheScript) {
    for (const char* nome : {"a\" _quit \".dxf", "a\n_quit\n.dxf", "a\r_quit.dxf"}) {
        editor.FileDisegno = cartella.filePath(nome);
        EXPECT_FALSE(CollegaCAD(editor, {"ACAD2004", "CAD", Programma()}, true)) << nome;
        EXPECT_FALSE(QFile::exists(cartella.filePath("tmp/Collega/AGGANCIO.SCR"))) << nome;
    }
    EXPECT_EQ(voce.Messaggi.size(), 3u);
}

TEST_F(CollegamentoCAD, OtherProgramsGetTheirParametersAsArguments) {
    ApplicazioneCAD cad{"ALTRO", "Altro", Programma(), 0, false, "-i %N \"--nome=%n x\" $(touch y)"};
    ASSERT_TRUE(CollegaCAD(editor, cad, true));
    const QByteArray file = cartella.filePath("tmp/Collega/strada nuova").toUtf8();
    EXPECT_EQ(Detto(), "[-i]\n[" + file + ".DXF]\n[--nome=" + file + " x]\n[$(touch]\n[y)]\n");

    cad.Comando = cartella.filePath("non-esiste");
    EXPECT_FALSE(CollegaCAD(editor, cad, true));
    EXPECT_FALSE(voce.Messaggi.empty());
}

TEST_F(CollegamentoCAD, KeepsItsProgramsInTheSettings) {
    ApplicazioniCAD archivio;
    const ApplicazioneCAD cad{"ACLT2012", "Città", "/opt/un cad/avvia", 3, true, "a.dwg", true};
    ASSERT_TRUE(archivio.Salva({cad}, "ACLT2012"));
    const ApplicazioniCAD riletto;
    const ApplicazioneCAD* letta = riletto.Cerca(riletto.Ultima);
    ASSERT_TRUE(letta);
    EXPECT_EQ(letta->Nome, "Città");
    EXPECT_EQ(letta->Comando, cad.Comando);
    EXPECT_EQ(std::tuple(letta->Formato, letta->UsaPrototipo, letta->AttivaRibbon),
              std::tuple(3, true, true));
    EXPECT_TRUE(archivio.Salva({}, {}));
    EXPECT_TRUE(ApplicazioniCAD().Elenco.empty());
}
