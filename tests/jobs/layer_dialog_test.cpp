#include "jobs/layer_dialog.h"

#include <gtest/gtest.h>

#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QPushButton>

#include "platform/messages.h"
#include "support/dialogs.h"
#include "support/test_job.h"

using FinestraStrati = ConLavoro;

TEST_F(FinestraStrati, AddsChangesAndRemovesAllButTheFirstTwo) {
    std::optional<int> scelto;
    NellaFinestra([&] { scelto = ScegliStrato(nullptr, Prova, {.Modificabili = true, .Attuale = 2}); },
                  [&](QDialog& finestra) {
                      auto* elenco = Campo<QListWidget>(finestra, "Strato");
                      EXPECT_EQ(elenco->currentRow(), 1);
                      Premi(finestra, "Elimina");
                      EXPECT_EQ(MessaggioVisibile(finestra),
                                "Attenzione! I primi due strati sono sempre necessari");
                      Premi(finestra, "Aggiungi");
                      auto* nome = Campo<QComboBox>(finestra, "Nome strato:");
                      nome->setEditText("Sco§tico");
                      finestra.accept();
                      EXPECT_EQ(MessaggioVisibile(finestra), "Attenzione! Carattere non ammesso: §");
                      nome->setEditText("Scotico");
                      auto* tipo = Campo<QComboBox>(finestra, "Tipo di strato:");
                      tipo->setCurrentIndex(2);
                      Q_EMIT tipo->activated(2);
                      finestra.accept();
                  });
    EXPECT_EQ(scelto, 3);
    EXPECT_EQ(CaricaStrati(Prova).back(), (RStrato{"Scotico", 3, 3, 2, 0, ColoreRgb(0, 128, 0)}));
}

TEST_F(FinestraStrati, LeavesWhatWasNotConfirmed) {
    const ListaStrati prima = CaricaStrati(Prova);
    std::optional<int> scelto;
    NellaFinestra([&] { scelto = ScegliStrato(nullptr, Prova); },
                  [&](QDialog& finestra) {
                      EXPECT_FALSE(Campo<QPushButton>(finestra, "Aggiungi")->isEnabled());
                      EXPECT_FALSE(Campo<QPushButton>(finestra, "Tutti"));
                      auto* riferito = Campo<QComboBox>(finestra, "Strato riferito:");
                      auto* tipo = Campo<QComboBox>(finestra, "Tipo di strato:");
                      tipo->setCurrentIndex(tipo->findData(StratoStruttura));
                      Q_EMIT tipo->activated(tipo->currentIndex());
                      EXPECT_EQ(riferito->currentText(), prima[0].Nome) << "a structure is measured itself";
                      riferito->setCurrentIndex(0);
                      Q_EMIT riferito->activated(0);
                  });
    EXPECT_FALSE(scelto);
    EXPECT_EQ(CaricaStrati(Prova), prima);

    NellaFinestra([&] { scelto = ScegliStrato(nullptr, Prova, {.TuttiONessuno = true}); },
                  [&](QDialog& finestra) { Premi(finestra, "Nessuno"); });
    EXPECT_EQ(scelto, NessunoStrato);
}
