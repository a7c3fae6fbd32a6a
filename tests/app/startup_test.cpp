#include "app/startup.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QTemporaryDir>

#include "app/autosave.h"
#include "app/recent_files.h"
#include "cad/editor/editor.h"
#include "cad/files/drawing_files.h"
#include "platform/ini_file.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"

namespace {

struct CartellaDiProva : testing::Test {
    QTemporaryDir temporanea;
    QString cartella;

    void SetUp() override {
        ImpostaCartelle(temporanea.path(), temporanea.path());
        cartella = CartellaProgramma();
    }
    void TearDown() override { ImpostaCartelle({}, {}); }
    void Principale(const char* sezione, const char* chiave, const ValoreIni& valore) {
        FileIni(FileIniPrincipale()).Scrivi(sezione, chiave, valore);
    }
};

struct AvvioDiProva : CartellaDiProva {};
struct CopieDiProva : CartellaDiProva {
    InterlocutoreMuto voce;
    Editor editor{voce};
    AutoSalvataggio copie;

    void Disegna() { editor.disegno.Aggiungi(NuovaEntita(editor.disegno, 'L')); }
    qsizetype Byte(const char* nome) { return QFileInfo(cartella + nome).size(); }
    // The copies that are offered after this run, and all that run now, were killed.
    QStringList DopoUnaFine() {
        const FileIni ini = IniCad();
        std::vector<FileIni::Voce> uccisi, comErano;
        QStringList nomi;
        for (const QString& nome : ini.Sezioni())
            if (nome.startsWith(PrefissoCopie)) {
                uccisi.push_back({nome, "Inizio", "1"});
                comErano.push_back({nome, "Inizio", ini.Testo(nome, "Inizio")});
            }
        IniCad().Scrivi(uccisi);
        for (const AutoSalvataggio::Copia& copia : AutoSalvataggio::Rimaste()) nomi += copia.Nome;
        IniCad().Scrivi(comErano);
        return nomi;
    }
};

}  // namespace

TEST_F(AvvioDiProva, TheDrawingOfTheCommandLineComesBeforeThatOfTheJob) {
    const auto scelto = [](const QStringList& argomenti) { return ScegliDisegnoAvvio(argomenti).File; };
    EXPECT_EQ(scelto({"Trelvo"}), "");
    Principale("General", "Lavoro", "STRADA");
    QDir().mkpath(CartellaLavori());
    ScriviFile(CartellaLavori() + "STRADA.QEW", "");
    EXPECT_EQ(scelto({"Trelvo"}), "") << "a job without a drawing";
    ScriviFile(cartella + "strada.DXF", "0");
    EXPECT_EQ(scelto({"Trelvo"}), cartella + "strada.DXF");
    EXPECT_FALSE(ScegliDisegnoAvvio({"Trelvo"}).Richiesto);

    EXPECT_EQ(scelto({"Trelvo", "/tmp/a.dxf"}), "/tmp/a.dxf") << "a path is no option";
    EXPECT_EQ(scelto({"Trelvo", "/tmp/a.dxf", "/tmp/b.dxf", "/showver"}), "/tmp/b.dxf");
    EXPECT_TRUE(ChiedeVersione({"Trelvo", "/showver"}));
    EXPECT_EQ(scelto({"Trelvo", "/SHOWVER"}), cartella + "strada.DXF");

    Principale("Varie", "Aggdis", false);
    EXPECT_EQ(scelto({"Trelvo"}), "");
}

TEST_F(AvvioDiProva, TheLanguageOfTheMainSettingsServesUntilThePreferencesNameOne) {
    Principale("General", "Lingua", 1);
    EXPECT_EQ(LinguaInterfaccia(), 1);
    FileIni(cartella + "CAD.INI").Scrivi("INTERNAZIONALE", "Lingua", 0);
    EXPECT_EQ(LinguaInterfaccia(), 0);
}

TEST_F(AvvioDiProva, SnapModesComeBackUnlessTheSettingsSayOtherwise) {
    EXPECT_EQ(LeggiUltimiOsnap(), 799) << "as delivered";
    SalvaUltimiOsnap(1 + 4);
    FileIni ini(cartella + "CAD.INI");
    EXPECT_EQ(ini.Testo("OSNAP", "LastOsnap"), "1,0,1,0,0,0,0,0,0,0,0,");
    EXPECT_EQ(LeggiUltimiOsnap(), 1 + 4);
    ini.Scrivi("OSNAP", "DefaultOsnap", true);
    EXPECT_EQ(LeggiUltimiOsnap(), 0);
}

TEST_F(AvvioDiProva, NineRecentDrawingsTheLatestFirst) {
    DisegniRecenti recenti;
    for (int i = 1; i <= 10; ++i) recenti.AggiungiFileRecente(QString("/strada %1.dxf").arg(i));
    recenti.AggiungiFileRecente("");
    const QStringList prima = recenti.Elenco();
    EXPECT_EQ(prima.size(), 9);
    EXPECT_EQ(prima.front(), "/strada 10.dxf");
    recenti.AggiungiFileRecente("/strada 5.dxf");
    EXPECT_EQ(recenti.Elenco(), prima) << "one that is known keeps its place";
    EXPECT_EQ(DisegniRecenti().Elenco(), prima);
}

TEST_F(CopieDiProva, ACopyIsWrittenOnlyOfUnsavedWorkThatChanged) {
    copie.Salva(editor);
    EXPECT_FALSE(QFile::exists(cartella + "CAD~AUTO.SAV")) << "nothing to lose";
    Disegna();
    copie.Salva(editor);
    ASSERT_GT(Byte("CAD~AUTO.SAV"), 0);
    EXPECT_TRUE(editor.disegno.DisegnoModificato()) << "a copy is no save";
    QFile::remove(cartella + "CAD~AUTO.SAV");
    copie.Salva(editor);
    EXPECT_FALSE(QFile::exists(cartella + "CAD~AUTO.SAV")) << "nothing new";
    Disegna();
    copie.Salva(editor);
    EXPECT_GT(Byte("CAD~AUTO.SAV"), 0);
}

TEST_F(CopieDiProva, ACopyIsLeftBehindOnlyByARunWithoutAnEnd) {
    Disegna();
    copie.Salva(editor);
    EXPECT_TRUE(AutoSalvataggio::Rimaste().empty()) << "it is still at work";
    EXPECT_EQ(DopoUnaFine(), QStringList("CAD~AUTO.SAV"));
    copie.Dimentica(editor.disegno);
    copie.Segui(editor);
    EXPECT_EQ(DopoUnaFine(), QStringList());
    EXPECT_GT(Byte("CAD~AUTO.SAV"), 0);

    // Its drawing is nobody's file: the next copies would take its place.
    ASSERT_TRUE(CaricaDisegno(editor, cartella + "CAD~AUTO.SAV"));
    EXPECT_TRUE(editor.FileDisegno.isEmpty());
    EXPECT_TRUE(editor.disegno.DisegnoModificato());
}

TEST_F(CopieDiProva, AWholeCopyGoesOnAsTheDrawingThatItWas) {
    const QString file = cartella + "più, §1.dxf";
    ASSERT_TRUE(SalvaConNome(editor, file, {}));
    editor.FileLetto.NonCaricate = "IMAGE (1)";
    Disegna();
    copie.Salva(editor);
    IniCad().Scrivi("CAD~AUTO.SAV", "Inizio", 1);  // of a run that was killed
    const AutoSalvataggio::Copia copia = AutoSalvataggio::Rimaste().at(0);

    ASSERT_TRUE(copie.Riapri(editor, copia));
    EXPECT_EQ(editor.FileDisegno, file);
    EXPECT_TRUE(editor.disegno.DisegnoModificato());
    EXPECT_EQ(PerditaSulFile(editor), "IMAGE (1)");
    ScriviFile(file, "a colleague's");
    EXPECT_EQ(PerditaSulFile(editor).count('\n'), 1);

    ASSERT_TRUE(copie.Riapri(editor, {copia.Nome, copia.File, copia.Disegno}));
    EXPECT_EQ(editor.FileDisegno, "") << "nothing is known of its file";
    ASSERT_TRUE(copie.Riapri(editor, {copia.Nome, copia.File, copia.Disegno, {{}, 0, "another drawing"}}));
    EXPECT_EQ(PerditaSulFile(editor), "another drawing");
    ScriviFile(copia.File, ByteDi(copia.File).chopped(20));
    voce.Risposte = {RispostaSi};
    ASSERT_TRUE(copie.Riapri(editor, copia));
    EXPECT_EQ(editor.FileDisegno, "") << "it breaks off";
}

TEST_F(CopieDiProva, WhatIsSavedNeedsNoCopyUntilItIsUnsavedAgain) {
    editor.Aggiorna = [&] { copie.Segui(editor); };
    editor.FileDisegno = cartella + "piano.dxf";
    Disegna();
    copie.Salva(editor);
    ASSERT_TRUE(SalvaSulFile(editor));
    EXPECT_EQ(DopoUnaFine(), QStringList());
    ModoSalvataggio altrui;
    altrui.Opzioni.Area = 2;
    ASSERT_TRUE(SalvaConNome(editor, editor.FileDisegno, altrui));
    EXPECT_EQ(DopoUnaFine(), QStringList("CAD~AUTO.SAV")) << "the file holds less than the drawing";

    ASSERT_TRUE(SalvaSulFile(editor));
    Disegna();
    copie.Segui(editor);
    EXPECT_EQ(DopoUnaFine(), QStringList()) << "the copy is older than the file";
    copie.Salva(editor);
    EXPECT_EQ(DopoUnaFine(), QStringList("CAD~AUTO.SAV"));
}

TEST_F(CopieDiProva, EachRunHasCopiesOfItsOwn) {
    Disegna();
    for (const char* chiave : {"Processo", "Inizio"}) IniCad().Scrivi("CAD~AUTO.SAV", chiave, 1);
    ScriviFile(cartella + "CAD~AUTO.SAV", "a colleague's");
    copie.Salva(editor);
    EXPECT_EQ(Byte("CAD~AUTO.SAV"), 13);
    EXPECT_EQ(DopoUnaFine(), QStringList("CAD~1.SAV")) << "his machine isn't this one";
    copie.Dimentica(editor.disegno);
    EXPECT_TRUE(IniCad().Sezioni().contains("CAD~AUTO.SAV"));
}

TEST_F(CopieDiProva, AnotherWindowTakesNoCopyAway) {
    editor.Aggiorna = [&] { copie.Segui(editor); };
    editor.FileDisegno = cartella + "piano.dxf";
    Disegna();
    copie.Salva(editor);
    AutoSalvataggio::Rifiuta({"CAD~AUTO.SAV"});
    EXPECT_EQ(DopoUnaFine(), QStringList("CAD~AUTO.SAV")) << "it was offered there, too";

    ASSERT_TRUE(SalvaSulFile(editor));
    ScriviFile(cartella + "CAD~AUTO.SAV", "a colleague's");
    for (const char* chiave : {"Processo", "Inizio"}) IniCad().Scrivi("CAD~AUTO.SAV", chiave, 1);
    ModoSalvataggio altrui;
    altrui.Opzioni.Area = 2;
    ASSERT_TRUE(SalvaConNome(editor, editor.FileDisegno, altrui));
    EXPECT_EQ(IniCad().Intero("CAD~AUTO.SAV", "Processo"), 1);
    editor.FileDisegno.clear();
    copie.Salva(editor);
    EXPECT_EQ(DopoUnaFine(), QStringList("CAD~1.SAV"));
    Disegna();
    editor.FileDisegno = "variante.dxf";
    copie.Salva(editor);
    EXPECT_EQ(IniCad().Testo("CAD~1.SAV", "Disegno"), "variante.dxf");
    IniCad().Scrivi("CAD~AUTO.SAV", "Macchina", IniCad().Testo("CAD~1.SAV", "Macchina"));
    EXPECT_EQ(DopoUnaFine(), (QStringList{"CAD~1.SAV", "CAD~AUTO.SAV"})) << "the latest comes first";
}

TEST_F(CopieDiProva, ACopyStaysUntilTheNextOneIsWhole) {
    struct : InterlocutoreMuto {
        QString Copia;
        void ScriviMessaggio(const QString&) override { EXPECT_TRUE(QFile::exists(Copia)); }
    } scrive;
    scrive.Copia = cartella + "CAD~AUTO.SAV";
    ScriviFile(scrive.Copia, "lost work");
    Editor suo(scrive);
    suo.disegno.Aggiungi(NuovaEntita(suo.disegno, 'L'));
    copie.Salva(suo);
    EXPECT_GT(Byte("CAD~AUTO.SAV"), 9);
}

TEST_F(CopieDiProva, TheFirstCopyOfARunKeepsThatOfTheLastOne) {
    ScriviFile(cartella + "CAD~AUTO.SAV", "lost work");
    for (int i = 0; i < 2; ++i) {
        Disegna();
        copie.Salva(editor);
    }
    EXPECT_EQ(Byte("CAD~AUTO.BAK"), 9);
    EXPECT_GT(Byte("CAD~AUTO.SAV"), 9);

    editor.impostazioni.AutoSalvataggio.Progressivo = true;
    ScriviFile(cartella + "CAD~3.SAV", "lost work");
    for (int i = 0; i < 2; ++i) {
        Disegna();
        copie.Salva(editor);
    }
    EXPECT_GT(Byte("CAD~3.SAV"), 9);
    EXPECT_EQ(Byte("CAD~3.BAK"), 9);
}
