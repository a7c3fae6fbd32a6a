#include "installer/installer_window.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>
#include <QtWidgets/QMessageBox>
#include <QtWidgets/QPlainTextEdit>

#include "platform/safe_file.h"
#include "platform/translate.h"
#include "support/dialogs.h"
#include "support/test_folder.h"

namespace {

class FinestraInstallatore : public ConCartella {
 protected:
    void SetUp() override {
        qputenv("HOME", Cartella.path().toUtf8());
        for (const char* file : {"medium/PRAVEL/Trelvo", "medium/PRAVEL/Section.Ini"}) Scrivi(file, "nuovo");
        Scrivi("medium/PRAVEL/List.lst",
               "[GENERAL]\nDir#=1\nDir1=P,,%1\\,Programma,,\n[P]\nMax#=2\nFile1=Trelvo,Trelvo,0,,,\n"
               "File2=Section.Ini,Section.Ini,2,T:StrSection|0,,\n");
        ASSERT_TRUE(CopiaFile("data/installer/Inst.lan", In("medium/Inst.lan")));
    }
    void TearDown() override {
        qputenv("HOME", Casa);
        ImpostaLingua(0);
    }

    // To the page where the folders are chosen.
    void Apri(TFinMain& finestra) const {
        finestra.Scelta.Collegamenti = false;
        finestra.show();
        Premi(finestra, "Installa applicazione");
        EXPECT_FALSE(finestra.button(QWizard::NextButton)->isEnabled());
        Premi(finestra, "Accetto il contratto di licenza");
        Premi(finestra, "Avanti");
        ASSERT_EQ(finestra.currentId(), PaginaDestinazione);
    }
    // Presses the last "Avanti"; the report.
    QString Installa(TFinMain& finestra) const {
        Premi(finestra, "Avanti");
        EXPECT_EQ(finestra.currentId(), PaginaCopia);
        finestra.reject();
        EXPECT_TRUE(finestra.isVisible()) << "closed while it works";
        EXPECT_TRUE(QTest::qWaitFor([&] { return finestra.currentPage()->isComplete(); }));
        return finestra.currentPage()->findChild<QPlainTextEdit*>()->toPlainText();
    }

    const QByteArray Casa = qgetenv("HOME");
};

TEST_F(FinestraInstallatore, InstallsThenUpdatesWhatTheUserAgreesTo) {
    {
        TFinMain finestra(In("medium/"));
        Apri(finestra);
        EXPECT_EQ(Installa(finestra), "");
        EXPECT_TRUE(Campo(finestra, "INSTALLAZIONE COMPLETATA!"));
    }
    EXPECT_EQ(Contenuto("Vardo/Pravel/Trelvo"), "nuovo");

    for (const char* risposta : {"Seleziona default (consigliata)", "Seleziona tutto"}) {
        SCOPED_TRACE(risposta);
        Scrivi("Vardo/Pravel/Trelvo", "vecchio");
        Scrivi("Vardo/Pravel/Section.Ini", "mio");
        TFinMain finestra(In("medium/"));
        Apri(finestra);
        Premi(finestra, "Avanti");
        ASSERT_EQ(finestra.currentId(), PaginaDomande);
        Premi(finestra, risposta);
        const bool tutto = risposta == QString("Seleziona tutto");
        EXPECT_EQ(Installa(finestra).contains("Section.Ini.OLD"), tutto);
        EXPECT_EQ(Contenuto("Vardo/Pravel/Trelvo"), "nuovo");
        EXPECT_EQ(Contenuto("Vardo/Pravel/Section.Ini"), tutto ? "nuovo" : "mio");
    }
}

// The online update says where it was started from.
TEST_F(FinestraInstallatore, UpdatesTheProgramThatAskedForIt) {
    for (const char* programma : {"Vardo/Pravel", "Programmi/Strade"}) {
        Scrivi(QString(programma) + "/Trelvo.INI", "[General]\r\nVersione=8.20\r\n");
        Scrivi(QString(programma) + "/Trelvo", "vecchio");
    }
    TFinMain finestra(In("medium/"));
    finestra.Scelta.Cartelle.Programma = In("Programmi/Strade") + '/';
    Apri(finestra);
    Premi(finestra, "Avanti");
    ASSERT_EQ(finestra.currentId(), PaginaCopia);
    ASSERT_TRUE(QTest::qWaitFor([&] { return finestra.currentPage()->isComplete(); }));
    EXPECT_EQ(Contenuto("Programmi/Strade/Trelvo"), "nuovo");
    EXPECT_EQ(Contenuto("Vardo/Pravel/Trelvo"), "vecchio");
}

TEST_F(FinestraInstallatore, AsksBeforeDataAreMovedAndTellsWhatFailed) {
    Scrivi("Vardo/Pravel/Dati/QNDWORK.DBW", "lavori");
    QFile::remove(In("medium/PRAVEL/Section.Ini"));
    TFinMain finestra(In("medium/"));
    Apri(finestra);
    for (const QMessageBox::StandardButton risposta : {QMessageBox::No, QMessageBox::Yes}) {
        EXPECT_EQ(finestra.currentId(), PaginaDestinazione);
        NellaFinestra(
            [&] { Premi(finestra, "Avanti"); },
            [&](QDialog& domanda) { static_cast<QMessageBox&>(domanda).button(risposta)->click(); });
    }
    ASSERT_TRUE(QTest::qWaitFor([&] { return finestra.currentPage()->isComplete(); }));
    const QString resoconto = finestra.currentPage()->findChild<QPlainTextEdit*>()->toPlainText();
    EXPECT_TRUE(resoconto.contains("Section.Ini") && resoconto.contains("Dati_old1"))
        << resoconto.toStdString();
    EXPECT_TRUE(Campo(finestra, "Installazione non completata"));
    EXPECT_EQ(Contenuto("Vardo/Pravel/Dati_old1/QNDWORK.DBW"), "lavori");
}

}  // namespace
