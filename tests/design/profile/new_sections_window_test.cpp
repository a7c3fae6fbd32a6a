#include "design/profile/new_sections_window.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>
#include <QtWidgets/QAbstractButton>
#include <QtWidgets/QLineEdit>

#include "cad/editor/editor.h"
#include "design/route/axis.h"
#include "jobs/archives/sections.h"
#include "jobs/job.h"
#include "jobs/stretches.h"
#include "jobs/tables/table_file.h"
#include "jobs/tables/table_grid_widget.h"
#include "platform/paths.h"
#include "support/dialogs.h"

namespace {

// A straight of 100 m whose chainages start at 1000.
class FinestraSezioni : public testing::Test {
 protected:
    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, Cartella.path());
        ASSERT_TRUE(CreaLavoro(Prova, Voce));
        SalvaTronchi(Prova, {{1, "Asse", "", 1000}});
        Tabella percorso = *LeggiTabella(Prova.File(ArchivioPercorso));
        ElementoPercorso retta = ElementoDaGeometria(ElementoPiano::Rettifilo({500, 0}, {600, 0}), 1);
        retta.ProgTot = 1000;
        AggiungiRecord<ElementoPercorso>(percorso, {retta});
        ASSERT_TRUE(ScriviTabella(percorso, Prova.File(ArchivioPercorso)));
        // The drawing of the plan is offered when the window closes.
        DopoChiusura.callOnTimeout([] {
            auto* finestra = qobject_cast<QDialog*>(QApplication::activeModalWidget());
            if (finestra && finestra->windowTitle() == "Disegno planimetria del profilo") finestra->reject();
        });
        DopoChiusura.start(10);
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    static void Premi(QDialog& finestra, const char* nome) {
        auto* pulsante = Campo<QAbstractButton>(finestra, nome);
        ASSERT_TRUE(pulsante && pulsante->isEnabled()) << nome;
        pulsante->click();
    }
    static void Scrivi(QDialog& finestra, const char* nome, const char* valore) {
        Campo<QLineEdit>(finestra, nome)->setText(valore);
    }
    template <class R>
    std::vector<R> Archivio(const char* nome) const {
        return LeggiRecord<R>(*LeggiTabella(Prova.File(nome)));
    }

    QTemporaryDir Cartella;
    const Lavoro Prova{Cartella.path() + '/', "PROVA"};
    InterlocutoreMuto Voce;
    Editor editor{Voce};
    QTimer DopoChiusura;
};

}  // namespace

TEST_F(FinestraSezioni, InsertARowAndDuplicateOne) {
    NellaFinestra([&] { InserimentoSezioni(editor, Prova, nullptr, Inserimento::ConPasso); },
                  [&](QDialog& finestra) {
                      Scrivi(finestra, "Larghezza:", "10");
                      Scrivi(finestra, "Passo:", "0");
                      Premi(finestra, "Esegui");
                      EXPECT_EQ(Voce.Messaggi.back(), "Il valore del passo non è corretto!");
                      Scrivi(finestra, "Passo:", "0.1");
                      Scrivi(finestra, "Progressiva finale:", "1001");
                      Premi(finestra, "Esegui");
                      EXPECT_EQ(Archivio<ElementoPercorso>(ArchivioPercorso).size(), 12u) << "stored at once";
                  });
    EXPECT_EQ(Archivio<RPSez>(ArchivioSezioni).size(), 22u);

    NellaFinestra([&] { InserimentoSezioni(editor, Prova, nullptr, Inserimento::Duplica); },
                  [&](QDialog& finestra) {
                      EXPECT_FALSE(Campo<QAbstractButton>(finestra, "Esegui")->isEnabled());
                      finestra.findChild<GrigliaTabella*>()->VaiARiga(0);
                      Premi(finestra, "--->");
                      Scrivi(finestra, "Progressiva:", "1050");
                      Premi(finestra, "Esegui");
                      Scrivi(finestra, "Progressiva:", "50");
                      Premi(finestra, "Esegui");
                      EXPECT_EQ(Voce.Messaggi.back(), "Problemi nella creazione della sezione");
                  });
    const Percorso percorso = Archivio<ElementoPercorso>(ArchivioPercorso);
    ASSERT_EQ(percorso.size(), 13u);
    EXPECT_EQ(percorso.back().NomeSez, "1-bis");
    EXPECT_EQ(percorso.back().Progres, 50);
    EXPECT_EQ(percorso.back().VI.Nord, 5);
    EXPECT_EQ(Archivio<RPSez>(ArchivioSezioni).back().Est, 550);
}

TEST_F(FinestraSezioni, APointTakesOnlyAnElevation) {
    NellaFinestra([&] { InserimentoSezioni(editor, Prova, nullptr, Inserimento::Punto); },
                  [&](QDialog& finestra) {
                      for (const char* quota : {"abc", "", "12.5"}) {
                          Scrivi(finestra, "Quota punto:", quota);
                          Premi(finestra, "Esegui");
                      }
                  });
    EXPECT_EQ(Voce.Messaggi.size(), 1u);
    const Percorso percorso = Archivio<ElementoPercorso>(ArchivioPercorso);
    ASSERT_EQ(percorso.size(), 3u);
    EXPECT_EQ(percorso[0].VC.Quota, 12.5);
    EXPECT_FALSE(percorso[1].VC.Quota);
}
