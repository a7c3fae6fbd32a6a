#include "jobs/browse_window.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>
#include <QtWidgets/QLabel>
#include <QtWidgets/QTableView>

#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "support/dialogs.h"

namespace {

class Sfoglia : public testing::Test {
 protected:
    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, Cartella.path());
        Tabella tabella({{"NUM", 'C', 4}, {"QUOTA1", 'N', 10, 3}});
        for (const char* nome : {"b", "c", "a"}) tabella.Scrivi(tabella.Aggiungi(), 0, QString(nome));
        ASSERT_TRUE(ScriviTabella(tabella, File));
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    QTemporaryDir Cartella;
    const QString File = Cartella.filePath("punti.dbf");
    InterlocutoreMuto Voce;
};

QString PrimaCella(const QTableView& griglia) {
    return griglia.model()->index(0, 0).data().toString();
}

}  // namespace

TEST_F(Sfoglia, ADoubleClickGoesThroughTheOrdersOfTheFirstField) {
    NellaFinestra([&] { SfogliaTabella(nullptr, Voce, File, "PUNTI.DBF"); },
                  [&](QDialog& finestra) {
                      QCoreApplication::sendPostedEvents();
                      auto* griglia = finestra.findChild<QTableView*>();
                      const auto* stato = finestra.findChild<QLabel*>();
                      QStringList visti;
                      for (int volta = 0; volta < 3; ++volta) {
                          Q_EMIT griglia->doubleClicked(griglia->currentIndex());
                          visti << PrimaCella(*griglia) + stato->text();
                      }
                      EXPECT_EQ(visti.join('|'),
                                "aLinea n. 1/3 - Ordine crescente sulla colonna NUM|"
                                "cLinea n. 1/3 - Ordine calante sulla colonna NUM|bLinea n. 1/3");
                  });
}

TEST_F(Sfoglia, AClickOpensACellAndWhatIsTypedSoonerIsWhole) {
    NellaFinestra([&] { SfogliaTabella(nullptr, Voce, File, "PUNTI.DBF"); },
                  [&](QDialog& finestra) {
                      ASSERT_TRUE(QTest::qWaitForWindowActive(&finestra));
                      auto* griglia = finestra.findChild<QTableView*>();
                      const auto clic = [&](int riga) {
                          const QModelIndex cella = griglia->model()->index(riga, 1);
                          griglia->setCurrentIndex(cella);
                          QTest::mouseClick(griglia->viewport(), Qt::LeftButton, {},
                                            griglia->visualRect(cella).center());
                          return cella;
                      };
                      const QModelIndex prima = clic(0);
                      Batti(finestra, "312.345\n");
                      EXPECT_EQ(prima.data().toString(), "312.345");
                      const QModelIndex altra = clic(2);
                      EXPECT_TRUE(QTest::qWaitFor([&] { return griglia->indexWidget(altra); }));
                      Premi(finestra, "Ok");
                  });
}

TEST_F(Sfoglia, GivesTheRowThatWasPicked) {
    std::optional<int> riga;
    NellaFinestra([&] { riga = ScegliRiga(nullptr, Voce, File, "Selezionare il punto da inserire"); },
                  [&](QDialog& finestra) {
                      QCoreApplication::sendPostedEvents();
                      auto* griglia = finestra.findChild<QTableView*>();
                      griglia->setCurrentIndex(griglia->model()->index(2, 0));
                      Q_EMIT griglia->doubleClicked(griglia->currentIndex());
                  });
    EXPECT_EQ(riga, 2);
    NellaFinestra([&] { riga = ScegliRiga(nullptr, Voce, File, "Selezionare il punto da inserire"); },
                  [](QDialog& finestra) { QTest::keyClick(&finestra, Qt::Key_Escape); });
    EXPECT_EQ(riga, std::nullopt);
}

TEST_F(Sfoglia, EscDropsWhatWasChanged) {
    const auto prima = [&] { return LeggiTabella(File)->Testo(0, 0); };
    for (const bool ok : {false, true}) {
        Voce.Risposte = {RispostaSi};
        NellaFinestra([&] { SfogliaTabella(nullptr, Voce, File, "PUNTI.DBF"); },
                      [&](QDialog& finestra) {
                          auto* righe = finestra.findChild<QTableView*>()->model();
                          righe->setData(righe->index(0, 0), "z");
                          ok ? Premi(finestra, "Ok") : QTest::keyClick(&finestra, Qt::Key_Escape);
                      });
        EXPECT_EQ(prima(), ok ? "z" : "b");
    }
}
