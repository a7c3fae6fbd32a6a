#include "design/route/route_dialogs.h"
#include "jobs/stretch_dialog.h"

#include <gtest/gtest.h>

#include <QtWidgets/QListWidget>

#include "forms/form_dialog.h"
#include "jobs/archives/polygonal.h"
#include "platform/messages.h"
#include "support/dialogs.h"
#include "support/full_disk.h"
#include "support/test_job.h"

namespace {

class FinestraTronchi : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ArchiviaTronchi({{1, "Asse"}, {2, "Rampa", "a destra", 100}});
        Tabella percorso = *ApriTabella(Prova.File(ArchivioPercorso), Voce);
        for (const int tratto : {1, 2, 3}) {
            const int riga = percorso.Aggiungi();
            percorso.Scrivi(riga, percorso.Campo(u"TRATTO"), tratto);
            percorso.Scrivi(riga, percorso.Campo(u"PROGRES"), 50);
        }
        ASSERT_TRUE(SalvaTabella(percorso, Prova.File(ArchivioPercorso), Voce));
    }

    static void Scrivi(QDialog& finestra, const char* etichetta, const char* testo) {
        auto* campo = Campo<QLineEdit>(finestra, etichetta);
        campo->setFocus();
        campo->selectAll();
        QTest::keyClicks(campo, testo);
    }
    static void Premi(QDialog& finestra, const char* nome) {
        auto* pulsante = Campo<QPushButton>(finestra, nome);
        pulsante->setFocus();  // the field that is left keeps what was typed
        pulsante->click();
    }
};

}  // namespace

TEST_F(FinestraTronchi, StoresEveryChangeAndLeadsTheChainages) {
    Voce.Risposte = {RispostaSi};
    NellaFinestra([&] { ImpostaTronchi(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      ASSERT_TRUE(QTest::qWaitForWindowActive(&finestra));
                      auto* elenco = Campo<QListWidget>(finestra, "Selezione del tronco");
                      EXPECT_EQ(elenco->count(), 3);
                      EXPECT_EQ(elenco->item(2)->text(), "3 - Tratto3 (a m. 0)");
                      elenco->setCurrentRow(1);
                      Scrivi(finestra, "Distanza progressiva iniziale :", "-5");
                      elenco->setCurrentRow(0);
                      QTest::qWait(1);
                      EXPECT_EQ(elenco->currentRow(), 1);
                      EXPECT_EQ(MessaggioVisibile(finestra),
                                "Attenzione! La progressiva deve essere un numero positivo o nullo");
                      Scrivi(finestra, "Distanza progressiva iniziale :", "1250.5");
                      elenco->setCurrentRow(2);
                      EXPECT_EQ(elenco->item(1)->text(), "2 - Rampa (a m. 1250.5) a destra");

                      // Its rows go with it, and do not fall to the next new one.
                      Premi(finestra, "Elimina");
                      Premi(finestra, "Nuovo");
                      Scrivi(finestra, "Nome del tronco:", "a§b");
                      Premi(finestra, "Ok");
                      EXPECT_EQ(MessaggioVisibile(finestra), "Attenzione! Carattere non ammesso: §");
                      Scrivi(finestra, "Nome del tronco:", "Svincolo");
                      Premi(finestra, "Ok");
                      EXPECT_FALSE(finestra.isVisible());
                  });
    EXPECT_EQ(CaricaTronchi(Prova),
              (ListaTronchi{{1, "Asse"}, {2, "Rampa", "a destra", 1250.5}, {4, "Svincolo"}}));
    const Tabella percorso = *ApriTabella(Prova.File(ArchivioPercorso), Voce);
    EXPECT_EQ(percorso.Righe(), 2);
    EXPECT_EQ(percorso.Numero(1, percorso.Campo(u"PROG_TOT")), 1300.5);
    EXPECT_TRUE(Voce.Messaggi.at(0).contains("elementi del profilo: 1"));
    EXPECT_TRUE(Voce.Messaggi.at(1).contains("manca l'asse di 4 - Svincolo"));
}

// It is no road yet, but somebody has drawn it.
TEST_F(FinestraTronchi, AsksBeforeThePolygonalOfAStretchGoes) {
    Archivia(ArchivioPercorso, Percorso());
    Archivia(ArchivioPoligonale, Poligonale{{1, "1", {0, 0}}, {2, "1", {5, 0}}, {2, "2", {9, 0}}});
    Voce.Risposte = {RispostaNo, RispostaSi};
    NellaFinestra([&] { ImpostaTronchi(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      ASSERT_TRUE(QTest::qWaitForWindowActive(&finestra));
                      auto* elenco = Campo<QListWidget>(finestra, "Selezione del tronco");
                      for (const int restano : {2, 1}) {
                          elenco->setCurrentRow(1);
                          Premi(finestra, "Elimina");
                          EXPECT_EQ(elenco->count(), restano);
                      }
                      Premi(finestra, "Nuovo");
                      Premi(finestra, "Ok");
                  });
    ASSERT_EQ(Voce.Messaggi.size(), 2u) << "there is no road to be divided";
    EXPECT_TRUE(Voce.Messaggi[1].contains("appartiene:\nvertici della poligonale d'asse: 2\n"))
        << Voce.Messaggi[1].toStdString();
    EXPECT_EQ(Letti<VerticePoligonale>(ArchivioPoligonale).size(), 1u);
}

TEST_F(FinestraTronchi, ComesAgainWhenTheDiskIsFull) {
    std::optional<DiscoPieno> pieno;
    NelleFinestre([&] { ImpostaTronchi(editor, Prova, nullptr); },
                  {[&](QDialog& finestra) {
                       ASSERT_TRUE(QTest::qWaitForWindowActive(&finestra));
                       Scrivi(finestra, "Nome del tronco:", "Variante");
                       pieno.emplace(10);
                       Premi(finestra, "Ok");
                   },
                   [&](QDialog& finestra) {
                       pieno.reset();
                       EXPECT_EQ(Campo<QLineEdit>(finestra, "Nome del tronco:")->text(), "Variante");
                       Premi(finestra, "Ok");
                   }});
    EXPECT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_EQ(CaricaTronchi(Prova)[0].Nome, "Variante");
}
