#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QTemporaryDir>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>

#include "jobs/folder_dialogs.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "support/dialogs.h"

namespace {

class ImpostazioniProgramma : public testing::Test {
 protected:
    void SetUp() override {
        ImpostaCartelle(Cartella.path(), Cartella.path());
        for (const char* nome : {"Dati", "Support", "Drv", "Lavori di città v1.2"})
            QDir(Cartella.path()).mkdir(nome);
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    QTemporaryDir Cartella;
    FileIni Ini() const { return FileIni(FileIniPrincipale()); }
    InterlocutoreMuto Voce;
};

}  // namespace

TEST_F(ImpostazioniProgramma, TakeOnlyFoldersThatExist) {
    Ini().Scrivi("Dir", "DirTmp", "Dati\\");
    const QString nuova = Cartella.filePath("Lavori di città v1.2");
    NellaFinestra([&] { ImpostaDirectory(nullptr, Voce); },
                  [&](QDialog& finestra) {
                      auto* lavori = Campo(finestra, "Directory dei lavori:")->findChild<QLineEdit*>();
                      EXPECT_EQ(lavori->text(), Cartella.filePath("Dati/"));
                      lavori->setText(Cartella.filePath("Nessuna"));
                      finestra.accept();
                      EXPECT_TRUE(MessaggioVisibile(finestra).startsWith("La directory dei lavori ("));
                      EXPECT_EQ(finestra.focusWidget(), lavori);
                      lavori->setText(nuova);
                      finestra.accept();
                      EXPECT_FALSE(finestra.isVisible());
                  });
    EXPECT_EQ(CartellaLavori(), nuova + '/');
    EXPECT_EQ(Ini().Testo("Dir", "DirTmp"), "Dati\\");
}

TEST_F(ImpostazioniProgramma, KeepWhatAllJobsShare) {
    NellaFinestra([&] { ImpostaParametri(nullptr, Voce); },
                  [&](QDialog& finestra) {
                      auto* distanza =
                          Campo<QComboBox>(finestra, "Distanza fincature-quota minima in disegno (m.) :");
                      distanza->setCurrentText("1,5 m");
                      finestra.accept();
                      EXPECT_EQ(MessaggioVisibile(finestra), "Valore non valido");
                      distanza->setCurrentText("1,5");
                      Campo<QComboBox>(finestra, "Unità di misura delle pendenze :")->setCurrentIndex(2);
                      finestra.accept();
                  });
    EXPECT_EQ(Ini().Reale("ParametriVari", "DistFQM"), 1.5);
    EXPECT_EQ(Ini().Intero("ParametriVari", "UnitPendenze"), 2);
    EXPECT_EQ(Ini().Intero("ParametriVari", "PrecisCurve"), 50);  // what nobody touched is written too
    EXPECT_TRUE(Ini().Booleano("Varie", "Aggdis"));

    // The factor itself, as older settings have it.
    Ini().Scrivi("ParametriVari", "UnitPendenze", 100);
    NellaFinestra([&] { ImpostaParametri(nullptr, Voce); }, [](QDialog& finestra) { finestra.accept(); });
    EXPECT_EQ(Ini().Intero("ParametriVari", "UnitPendenze"), 2);
}
