#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>
#include <QtWidgets/QComboBox>

#include "cad/editor/editor.h"
#include "design/sections/section_dialogs.h"
#include "jobs/tables/table_file.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "section_cases.h"
#include "support/dialogs.h"

namespace {

class DisegnoDelleSezioni : public testing::Test {
 protected:
    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, Cartella.path());
        ASSERT_TRUE(CreaLavoro(lavoro, Voce));
        Tabella percorso = *LeggiTabella(lavoro.File(ArchivioPercorso)),
                punti = *LeggiTabella(lavoro.File(ArchivioSezioni));
        ListaSezioni sezioni;
        for (const char* nome : {"1", "..\\12/A", "3"}) {
            RSez& s = sezioni.emplace_back();
            s.Testa.Tipo = Elemento::Sezione, s.Testa.Tratto = 1, s.Testa.CodSez = int(sezioni.size());
            s.Testa.NomeSez = nome;
            AggiungiStrato(s.Punti, 1, {{-5, 100}, {0, 101}, {5, 102}});
            for (RPSez& p : s.Punti) p.Tratto = 1, p.Sezione = s.Testa.CodSez;
            AggiungiRecord<ElementoPercorso>(percorso, {s.Testa});
        }
        ASSERT_TRUE(SalvaPuntiSezioni(punti, sezioni));
        ASSERT_TRUE(ScriviTabella(percorso, lavoro.File(ArchivioPercorso)));
        ASSERT_TRUE(ScriviTabella(punti, lavoro.File(ArchivioSezioni)));
    }
    void TearDown() override { ImpostaCartelle({}, {}); }
    int Polilinee() const {
        int numero = 0;
        for (const InfoEntita& e : editor.disegno.ListaEntita()) numero += e.Tipo == 'O';
        return numero;
    }

    QTemporaryDir Cartella;
    Lavoro lavoro{Cartella.path() + '/', "STRADA"};
    InterlocutoreMuto Voce;
    Editor editor{Voce};
};

}  // namespace

TEST_F(DisegnoDelleSezioni, NamesTheFileAfterTheSection) {
    lavoro.Dati().Scrivi({{"VARIE", "SezioneCorr", 2}, {"SEZIONE", "ScalaAlt", 0}});
    NellaFinestra([&] { DisegnoSingolaSezione(editor, lavoro, nullptr); },
                  [](QDialog& f) {
                      auto* riferimento = Campo<QComboBox>(f, "Quota di riferimento iniziale : m.");
                      riferimento->setEditText("sotto");
                      f.accept();
                      EXPECT_TRUE(f.isVisible());
                      riferimento->setEditText("r-2");
                      f.accept();
                  });
    EXPECT_TRUE(QFile::exists(CartellaDisegni() + "S_.._12_A_STRADA.dxf"));
    EXPECT_EQ(Polilinee(), 1);
}

TEST_F(DisegnoDelleSezioni, DrawsThoseOfAStretch) {
    FileIni(FileIniPrincipale()).Scrivi("DISSEZ", "DisponiRig", 0);
    NellaFinestra([&] { DisegnoPiuSezioni(editor, lavoro, nullptr); }, [](QDialog& f) { f.accept(); });
    EXPECT_TRUE(QFile::exists(CartellaDisegni() + "S_STRADA.dxf"));
    EXPECT_EQ(Polilinee(), 3);
    EXPECT_EQ(lavoro.Dati().Testo("DISSEZ", "SB2").section(u'§', 4, 4), "DISTANZE PROGETTO");
}
