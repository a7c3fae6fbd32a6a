#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QDoubleSpinBox>
#include <QtWidgets/QLineEdit>

#include "design/sections/section_dialogs.h"
#include "platform/program_folders.h"
#include "section_cases.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

class DisegnoDelleSezioni : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ListaSezioni sezioni;
        for (const char* nome : {"1", "..\\12/A", "3"}) {
            RSez& s = sezioni.emplace_back();
            s.Testa.Tratto = 1, s.Testa.NomeSez = nome;
            AggiungiStrato(s.Punti, 1, {{-5, 100}, {0, 101}, {5, 102}});
        }
        ArchiviaSezioni(sezioni);
    }
    int Polilinee() const {
        int numero = 0;
        for (const InfoEntita& e : editor.disegno.ListaEntita()) numero += e.Tipo == 'O';
        return numero;
    }
};

}  // namespace

TEST_F(DisegnoDelleSezioni, NamesTheFileAfterTheSection) {
    Prova.Dati().Scrivi({{"VARIE", "SezioneCorr", 2}, {"SEZIONE", "ScalaAlt", 0}});
    NellaFinestra([&] { DisegnoSingolaSezione(editor, Prova, nullptr); },
                  [](QDialog& f) {
                      auto* riferimento = Campo<QComboBox>(f, "Quota di riferimento iniziale : m.");
                      riferimento->setEditText("sotto");
                      f.accept();
                      EXPECT_TRUE(f.isVisible());
                      riferimento->setEditText("r-2");
                      f.accept();
                  });
    EXPECT_TRUE(QFile::exists(CartellaDisegni() + "S_.._12_A_PROVA.dxf"));
    EXPECT_EQ(Polilinee(), 1);
}

TEST_F(DisegnoDelleSezioni, DrawsThoseOfAStretch) {
    FileIni(FileIniPrincipale()).Scrivi("DISSEZ", "DisponiRig", 0);
    NellaFinestra([&] { DisegnoPiuSezioni(editor, Prova, nullptr); }, [](QDialog& f) { f.accept(); });
    EXPECT_TRUE(QFile::exists(CartellaDisegni() + "S_PROVA.dxf"));
    EXPECT_EQ(Polilinee(), 3);
    EXPECT_EQ(Prova.Dati().Testo("DISSEZ", "SB2").section(u'§', 4, 4), "DISTANZE PROGETTO");
}

// A sheet whose second set is arranged again, and saved under the name that it has.
TEST_F(DisegnoDelleSezioni, ATypedNameKeepsTheRowsThatAreShown) {
    const auto altezza = [](QDialog& f) { return Campo<QDoubleSpinBox>(f, "Altezza fincatura :"); };
    for (const double voluta : {12, 33})
        NellaFinestra([&] { DisegnoPiuSezioni(editor, Prova, nullptr); },
                      [&](QDialog& f) {
                          altezza(f)->setValue(voluta);
                          auto* insieme = Campo<QComboBox>(f, "Insieme :");
                          insieme->setEditText("DUE");
                          Q_EMIT insieme->lineEdit()->editingFinished();  // it is left
                          EXPECT_EQ(altezza(f)->value(), voluta);
                          Premi(f, "Salva");
                          insieme->setCurrentIndex(0);
                          Q_EMIT insieme->activated(0);  // chosen in the list
                          EXPECT_EQ(altezza(f)->value(), voluta);
                      });
}
