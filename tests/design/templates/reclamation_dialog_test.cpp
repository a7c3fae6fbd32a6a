#include <QtWidgets/QComboBox>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QTabBar>

#include "design/templates/template_dialogs.h"
#include "jobs/layers.h"
#include "platform/ini_file.h"
#include "platform/program_folders.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

class ReclamationDialog : public ConLavoro {
 protected:
    // Works in the dialog on these entries; gives what it is called then.
    QString Apri(const std::function<void(QDialog&)>& passi) {
        QString titolo;
        NellaFinestra([&] { ImpostaBonifica(nullptr, Prova, Voci, Voce); },
                      [&](QDialog& finestra) {
                          titolo = finestra.windowTitle();
                          passi(finestra);
                      });
        return titolo;
    }
    static void Scrivi(const QDialog& finestra, const char* campo, const char* valore) {
        Campo<QComboBox>(finestra, campo)->setEditText(valore);
    }

    std::vector<VoceBonifica> Voci;
};

TEST_F(ReclamationDialog, GivesANewJobALayerForIt) {
    Apri([](QDialog& finestra) {
        Premi(finestra, "Nuovo/duplica");
        Scrivi(finestra, "Franco: m.", "0.3");
        Premi(finestra, "Annulla");
    });
    EXPECT_TRUE(Voci.empty());
    EXPECT_EQ(CaricaStrati(Prova).size(), 2u);
    Apri([](QDialog& finestra) {
        Premi(finestra, "Nuovo/duplica");
        Scrivi(finestra, "Franco: m.", "0.3");
        Premi(finestra, "Chiudi");
    });
    EXPECT_EQ(Voci, (std::vector<VoceBonifica>{{"C1", 3, 0.3}}));
    const ListaStrati strati = CaricaStrati(Prova);
    ASSERT_EQ(strati.size(), 3u);
    EXPECT_EQ(std::pair(strati[2].Codice, strati[2].StratoRif), std::pair(3, int(StratoTerreno)));
}

TEST_F(ReclamationDialog, LeavesThePavementAlone) {
    ListaStrati strati = CaricaStrati(Prova);
    strati.push_back({"Pavimentazione", 3, TipoFondazione, StratoProgetto});
    SalvaStrati(Prova, strati);
    const auto nuova = [](QDialog& finestra) {
        Premi(finestra, "Nuovo/duplica");
        Premi(finestra, "Chiudi");
        EXPECT_TRUE(finestra.isVisible()) << "without a depth it takes nothing away";
        Scrivi(finestra, "Franco: m.", "0.2");
        Premi(finestra, "Chiudi");
    };
    Apri(nuova);
    EXPECT_EQ(Voci, (std::vector<VoceBonifica>{{"C1", 4, 0.2}}));
    Voci.clear();
    Apri(nuova);
    EXPECT_EQ(Voci, (std::vector<VoceBonifica>{{"C1", 4, 0.2}})) << "in the layer that there is now";
    EXPECT_EQ(CaricaStrati(Prova).size(), 4u);
}

// A platform of another job has its pavement on layer 3.
TEST_F(ReclamationDialog, LeavesThePavementThatIsStillToComeAlone) {
    FileIni elementi(CartellaProgramma() + "Section.Ini");
    ASSERT_TRUE(elementi.Scrivi({{"P_Larga", "NAME", "Larga"}, {"P_Larga", "S3", "-5§-1§§§§5§-1§§§§"}}));
    Apri([](QDialog& finestra) {
        Premi(finestra, "Nuovo/duplica");
        Scrivi(finestra, "Franco: m.", "0.2");
        Premi(finestra, "Chiudi");
    });
    EXPECT_EQ(Voci, (std::vector<VoceBonifica>{{"C1", 4, 0.2}}));
    ASSERT_TRUE(elementi.Scrivi({}, {"P_Larga"}));
}

TEST_F(ReclamationDialog, LeavesWhatWasMeasuredAlone) {
    ListaStrati strati = CaricaStrati(Prova);
    strati.push_back({"Mese 1", 3, TipoDaOrdinare, StratoTerreno});
    SalvaStrati(Prova, strati);
    Archivia(ArchivioSezioni, PuntiSezione{{.Sezione = 1, .Strato = 3, .Quota = 100}});
    Apri([](QDialog& finestra) {
        Premi(finestra, "Nuovo/duplica");
        Scrivi(finestra, "Franco: m.", "0.2");
        auto* strato = Campo<QComboBox>(finestra, "Strato della bonifica");
        strato->setCurrentText("Mese 1");
        Premi(finestra, "Chiudi");
        EXPECT_TRUE(MessaggioVisibile(finestra).startsWith("Lo strato Mese 1 ha punti misurati"));
        strato->setCurrentIndex(strato->count() - 1);
        Premi(finestra, "Chiudi");
    });
    EXPECT_EQ(Voci, (std::vector<VoceBonifica>{{"C1", 4, 0.2}}));
}

TEST_F(ReclamationDialog, KeepsEachEntryAsItWasEntered) {
    Voci = {{"C1", 3, 0.2}, {"C3", 3, 0.3, 0.5, 1, 6, true}, {"C5", 3, 0.25, 0, 0, 0.85}};
    const std::vector<VoceBonifica> prima = Voci;
    EXPECT_EQ(Apri([](QDialog& finestra) {
                  auto* linguette = finestra.findChild<QTabBar*>();
                  linguette->setCurrentIndex(1);
                  EXPECT_EQ(Campo<QComboBox>(finestra, "Numero di gradoni:")->currentText(), "6");
                  linguette->setCurrentIndex(0);
                  Premi(finestra, "Chiudi");
              }),
              "Bonifica 3/3");
    EXPECT_EQ(Voci, prima);
    Apri([](QDialog& finestra) {
        Premi(finestra, "Nuovo/duplica");
        Scrivi(finestra, "Franco min.: m.", "0.4");
        finestra.findChild<QTabBar*>()->setCurrentIndex(0);
        Premi(finestra, "Elimina");
        Premi(finestra, "Chiudi");
    });
    EXPECT_EQ(Voci, (std::vector<VoceBonifica>{prima[1], prima[2], {"C5", 3, 0.4, 0, 0, 0.85}}));
}

TEST_F(ReclamationDialog, RefusesStepsWithoutHeight) {
    Voci = {{"C5", 3, 0.5, 0, 0, 0.5}, {"C1", 3, 0.2}};
    Apri([](QDialog& finestra) {
        Premi(finestra, "Chiudi");
        EXPECT_EQ(MessaggioVisibile(finestra), "Il franco massimo deve essere maggiore del franco minimo");
        EXPECT_EQ(finestra.windowTitle(), "Bonifica 1/2");
        Scrivi(finestra, "Franco max.: m.", "1");
        Premi(finestra, "Chiudi");
        EXPECT_FALSE(finestra.isVisible());
    });
    EXPECT_EQ(Voci[0].Gradoni, 1);
}

}  // namespace
