#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>
#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QRadioButton>
#include <QtWidgets/QSpinBox>

#include "cad/editor/editor.h"
#include "cad/files/drawing_files.h"
#include "cad/files/every_kind.h"
#include "cad/files/file_dialogs.h"
#include "platform/ini_file.h"
#include "platform/paths.h"
#include "support/dialogs.h"

namespace {

struct FinestreFile : testing::Test {
    QTemporaryDir Cartella;
    InterlocutoreMuto voce;
    Editor editor{voce};
    const QString Nome = Cartella.filePath("piano.dxf");

    void SetUp() override {
        ImpostaCartelle(Cartella.path(), Cartella.path());
        QFile::copy(TRELVO_DATA "/CAD.INI", Cartella.filePath("CAD.INI"));
        editor.disegno = DisegnoCompleto();
    }
    void TearDown() override { ImpostaCartelle({}, {}); }
    FileIni Ini() const { return FileIni(Cartella.filePath("CAD.INI")); }
};

void Premi(QDialog& finestra, const char* pulsante) {
    QTest::mouseClick(Campo<QPushButton>(finestra, pulsante), Qt::LeftButton);
}

}  // namespace

TEST_F(FinestreFile, SavesUnderANameOnlyWithConsentOverAnOldFile) {
    QFile(Nome).open(QIODevice::WriteOnly);
    voce.Risposte = {RispostaNo, RispostaSi};
    bool salvato = false;
    NellaFinestra([&] { salvato = SalvaDisegno(editor, nullptr); },
                  [&](QDialog& finestra) {
                      EXPECT_FALSE(Campo<QPushButton>(finestra, "Salva")->isEnabled());
                      EXPECT_TRUE(Campo<QRadioButton>(finestra, "Tutto")->isChecked());
                      QTest::keyClicks(Campo(finestra, "Nome Del File:"), "piano");
                      Premi(finestra, "Salva");
                      EXPECT_TRUE(finestra.isVisible());
                      EXPECT_EQ(QFile(Nome).size(), 0);
                      Premi(finestra, "Salva");
                  });
    EXPECT_TRUE(salvato);
    EXPECT_EQ(editor.FileDisegno, Nome);
    EXPECT_GT(QFile(Nome).size(), 0);
    EXPECT_FALSE(editor.disegno.DisegnoModificato());
}

// Whatever is selected, and whatever program the last copy was for.
TEST_F(FinestreFile, AFirstSaveWritesEverything) {
    Ini().Scrivi("COMPATIBILITA", "UltimaConf", 6);
    editor.disegno.Seleziona(0), editor.disegno.Seleziona(1);
    voce.Risposte = {RispostaSi};
    NellaFinestra([&] { EXPECT_TRUE(PuoiLasciareDisegno(editor, nullptr)); },
                  [&](QDialog& finestra) {
                      EXPECT_FALSE(Campo<QRadioButton>(finestra, "Tutto")->isVisible());
                      QTest::keyClicks(Campo(finestra, "Nome Del File:"), "Rev. 2");
                      Premi(finestra, "Salva");
                  });
    EXPECT_EQ(editor.FileDisegno, Cartella.filePath("Rev. 2.dxf"));
    EXPECT_FALSE(editor.disegno.DisegnoModificato());
    const int oggetti = editor.disegno.NumeroOggetti();
    ASSERT_TRUE(ApriDisegno(editor, nullptr, editor.FileDisegno));
    EXPECT_EQ(editor.disegno.NumeroOggetti(), oggetti);

    editor.FileDisegno.clear();
    editor.disegno.Seleziona(0), editor.disegno.Seleziona(1);
    NellaFinestra([&] { SalvaDisegnoConNome(editor, nullptr); },
                  [&](QDialog& finestra) {
                      EXPECT_TRUE(Campo<QRadioButton>(finestra, "Tutto")->isChecked());
                      EXPECT_EQ(Campo<QComboBox>(finestra, "Compatibilità:")->currentText(), "Trelvo");
                  });
}

TEST_F(FinestreFile, AReducedCopyIsNotOfferedUnderTheNameOfTheDrawing) {
    editor.FileDisegno = Nome;
    ASSERT_TRUE(SalvaSulFile(editor));
    editor.disegno.Seleziona(0), editor.disegno.Seleziona(1);
    NellaFinestra([&] { SalvaDisegnoConNome(editor, nullptr); },
                  [&](QDialog& finestra) {
                      auto* nome = Campo<QLineEdit>(finestra, "Nome Del File:");
                      EXPECT_EQ(nome->text(), Cartella.filePath("piano-1.dxf"));
                      Campo<QRadioButton>(finestra, "Tutto")->click();
                      EXPECT_EQ(nome->text(), Nome);
                      Campo<QComboBox>(finestra, "Formato area:")->setCurrentIndex(2);
                      EXPECT_EQ(nome->text(), Cartella.filePath("piano-1.dxf"));
                      Campo<QComboBox>(finestra, "Formato area:")->setCurrentIndex(0);
                      Campo<QRadioButton>(finestra, "Solo entità selezionate")->click();
                      nome->setText(Nome);
                      Premi(finestra, "Salva");  // the answer is no
                      EXPECT_TRUE(finestra.isVisible());
                  });
    const int oggetti = editor.disegno.NumeroOggetti();
    EXPECT_TRUE(voce.Messaggi.back().contains(QString("%1 entità su %2").arg(oggetti - 2).arg(oggetti)));
}

TEST_F(FinestreFile, AsksBeforeItOverwritesWhatSomebodyElseSaved) {
    editor.FileDisegno = Nome;
    ASSERT_TRUE(SalvaSulFile(editor));
    ASSERT_TRUE(SalvaDisegno(editor, nullptr));
    EXPECT_TRUE(voce.Messaggi.empty());
    const auto cambia = [&] {
        QFile file(Nome);
        EXPECT_TRUE(file.open(QIODevice::Append) && file.write("999\r\naltri\r\n") > 0);
        return file.pos();
    };
    const qint64 altrui = cambia();
    voce.Risposte = {RispostaAnnulla, RispostaSi, RispostaNo};
    EXPECT_FALSE(SalvaDisegno(editor, nullptr));
    NellaFinestra([&] { SalvaDisegno(editor, nullptr); },
                  [&](QDialog& finestra) {
                      EXPECT_EQ(Campo<QLineEdit>(finestra, "Nome Del File:")->text(),
                                Cartella.filePath("piano-1.dxf"));
                  });
    EXPECT_EQ(QFile(Nome).size(), altrui);
    EXPECT_TRUE(SalvaDisegno(editor, nullptr));
    EXPECT_LT(QFile(Nome).size(), altrui);
}

TEST_F(FinestreFile, KeepsProfilesUnderTheirNames) {
    editor.FileDisegno = Nome;
    const auto registra = [&](const char* nome, const char* opzione, int scelta) {
        NellaFinestra([&] { SalvaDisegnoConNome(editor, nullptr); },
                      [&](QDialog& finestra) {
                          auto* elenco = Campo<QComboBox>(finestra, "Compatibilità:");
                          elenco->setEditText(nome);
                          Campo<QComboBox>(finestra, opzione)->setCurrentIndex(scelta);
                          Premi(finestra, "Registra");
                          EXPECT_EQ(elenco->currentText(), nome);
                      });
    };
    registra("Catasto", "Versione CAD:", 5);
    EXPECT_EQ(Ini().Testo("COMPATIBILITA", "Num"), "9");
    EXPECT_EQ(Ini().Testo("COMPATIBILITA", "UltimaConf"), "9");
    EXPECT_EQ(Ini().Testo("COMPATIBILITA", "C9"), "Catasto§0§1§0§0§0§0§0§2§1§5§0§1§1§1");
    registra("CATASTO", "Formato area:", 3);
    EXPECT_EQ(Ini().Testo("COMPATIBILITA", "Num"), "9");
    EXPECT_EQ(Ini().Testo("COMPATIBILITA", "C9"), "CATASTO§0§1§0§0§0§3§0§2§1§5§0§1§1§1");
    NellaFinestra([&] { SalvaDisegnoConNome(editor, nullptr); },
                  [&](QDialog& finestra) {
                      EXPECT_EQ(Campo<QComboBox>(finestra, "Compatibilità:")->currentText(), "CATASTO");
                      EXPECT_EQ(Campo<QComboBox>(finestra, "Versione CAD:")->currentIndex(), 5);
                  });
}

TEST_F(FinestreFile, NothingIsOpenedBeforeTheWorkIsSafe) {
    editor.FileDisegno = Nome;
    ASSERT_TRUE(SalvaSulFile(editor));
    const QString altro = Cartella.filePath("altro.dxf");
    ASSERT_TRUE(AutoSalva(editor, altro));
    const auto modifica = [&] { editor.disegno.Aggiungi(InfoEntita(editor.disegno.ListaEntita()[0])); };
    const int oggetti = editor.disegno.NumeroOggetti();

    modifica();
    voce.Risposte = {RispostaAnnulla};
    EXPECT_FALSE(ApriDisegno(editor, nullptr, altro));
    // Yes, but the save fails.
    editor.FileDisegno = Cartella.filePath("manca/piano.dxf");
    voce.Risposte = {RispostaSi};
    EXPECT_FALSE(ApriDisegno(editor, nullptr, altro));
    EXPECT_EQ(editor.disegno.NumeroOggetti(), oggetti + 1);

    editor.FileDisegno = Nome;
    voce.Risposte = {RispostaSi};
    EXPECT_TRUE(ApriDisegno(editor, nullptr, altro));
    EXPECT_EQ(editor.FileDisegno, altro);
    EXPECT_EQ(editor.disegno.NumeroOggetti(), oggetti);
    EXPECT_TRUE(ApriDisegno(editor, nullptr, Nome)) << "unchanged: no question";
    EXPECT_EQ(editor.disegno.NumeroOggetti(), oggetti + 1);
}

TEST_F(FinestreFile, DwgFilesComeThroughTheConverterOfTheSettings) {
    editor.disegno.SegnaModificato(false);
    const QString disegno = Cartella.filePath("vecchio piano.dwg"),
                  dxf = Cartella.filePath("vecchio piano.dxf");
    ASSERT_TRUE(AutoSalva(editor, disegno));  // the converter only copies
    EXPECT_FALSE(ApriDisegno(editor, nullptr, disegno));
    EXPECT_TRUE(voce.Messaggi.back().contains("CAD.INI")) << "tells which setting to fill";

    const auto conComando = [&](const char* comando) {
        Ini().Scrivi("DWG", "Comando", comando);
        return ApriDisegno(editor, nullptr, disegno);
    };
    EXPECT_FALSE(conComando("true {dwg} {dxf}")) << "nothing was written";
    EXPECT_FALSE(QFile::exists(dxf));
    EXPECT_TRUE(conComando("cp {dwg} {dxf}"));
    EXPECT_EQ(editor.FileDisegno, dxf);

    editor.disegno.Aggiungi(InfoEntita(editor.disegno.ListaEntita()[0]));
    ASSERT_TRUE(SalvaSulFile(editor));
    const int oggetti = editor.disegno.NumeroOggetti();
    voce.Risposte = {RispostaAnnulla, RispostaSi, RispostaNo};
    EXPECT_FALSE(conComando("cp {dwg} {dxf}"));
    EXPECT_TRUE(conComando("cp {dwg} {dxf}"));
    EXPECT_EQ(editor.disegno.NumeroOggetti(), oggetti) << "the work done since";
    EXPECT_TRUE(conComando("cp {dwg} {dxf}"));
    EXPECT_EQ(editor.disegno.NumeroOggetti(), oggetti - 1) << "converted again";
}

TEST_F(FinestreFile, WhatIsSentIsWhatTheUserSeesOrSaved) {
    const auto modifica = [&] { editor.disegno.Aggiungi(InfoEntita(editor.disegno.ListaEntita()[0])); };
    const auto byte = [&] {
        QFile file(Nome);
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    };
    editor.FileDisegno = Nome;
    ASSERT_TRUE(SalvaSulFile(editor));
    EXPECT_TRUE(PuoiInviareDisegno(editor, nullptr));
    EXPECT_TRUE(voce.Messaggi.empty());
    modifica();
    const QByteArray prima = byte();
    voce.Risposte = {RispostaAnnulla, RispostaNo};
    EXPECT_FALSE(PuoiInviareDisegno(editor, nullptr));
    EXPECT_TRUE(PuoiInviareDisegno(editor, nullptr));
    EXPECT_EQ(byte(), prima);
    voce.Risposte = {RispostaSi};
    EXPECT_TRUE(PuoiInviareDisegno(editor, nullptr));
    EXPECT_GT(byte().size(), prima.size());
    EXPECT_EQ(voce.Messaggi.size(), 3u);

    ModoSalvataggio altrui;
    altrui.Opzioni.Area = 2;
    ASSERT_TRUE(SalvaConNome(editor, Nome, altrui));
    const QByteArray perAltri = byte();
    EXPECT_TRUE(PuoiInviareDisegno(editor, nullptr));
    EXPECT_EQ(voce.Messaggi.size(), 3u) << "nothing was drawn since";
    modifica();
    voce.Risposte = {RispostaSi, RispostaAnnulla};
    EXPECT_FALSE(PuoiInviareDisegno(editor, nullptr));
    EXPECT_EQ(byte(), perAltri) << "asked before it is replaced";
}

TEST_F(FinestreFile, PurgesTheChosenLayersAndChecksTheDrawing) {
    editor.disegno.ModificaTabelle().ListaLayer.push_back({"VUOTO"});
    NellaFinestra([&] { EliminaLayerVuoti(editor, nullptr); },
                  [&](QDialog& finestra) {
                      EXPECT_EQ(finestra.findChild<QListWidget*>()->count(), 1);
                      Premi(finestra, "Seleziona tutto");
                      Premi(finestra, "Elimina");
                  });
    EXPECT_EQ(editor.disegno.Tab().ListaLayer.size(), 3u);

    InfoEntita nulla;
    nulla.Tipo = 'L';
    editor.disegno.Aggiungi(nulla);
    const int oggetti = editor.disegno.NumeroOggetti();
    NellaFinestra([&] { ControllaDisegno(editor, nullptr); },
                  [&](QDialog& finestra) { QTest::keyClick(&finestra, Qt::Key_Return); });
    EXPECT_EQ(editor.disegno.NumeroOggetti(), oggetti - 1);
    EXPECT_TRUE(voce.Messaggi.back().contains("Totale entità eliminate: 1"));
}
