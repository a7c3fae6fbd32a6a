#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>
#include <QtWidgets/QAbstractButton>
#include <QtWidgets/QAbstractItemView>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QLineEdit>

#include "cad/editor/editor.h"
#include "jobs/job.h"
#include "jobs/tables/table_file.h"
#include "platform/paths.h"
#include "support/dialogs.h"
#include "survey/point_dialogs.h"
#include "survey/points_archive_fixture.h"
#include "survey/points_index_window.h"

namespace {

struct CambiPunti : testing::Test {
    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, cartella.path());
        ASSERT_TRUE(ScriviTabella(ArchivioDiProva({{"a", "", 1, 2, 10.0}, {"b", "", 5, 6, 20.0}}),
                                  lavoro.File(ArchivioPunti)));
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    static void Premi(QDialog& finestra, const char* nome) {
        Campo<QAbstractButton>(finestra, nome)->click();
    }
    // Ticks a part of the panel and fills its first field.
    static void Scegli(QDialog& finestra, const char* gruppo, const char* valore) {
        for (QGroupBox* g : finestra.findChildren<QGroupBox*>()) {
            if (g->title() != gruppo) continue;
            g->setChecked(true);
            g->findChild<QLineEdit*>()->setText(valore);
        }
    }
    std::vector<PuntoRilievo> Archivio() const {
        return LeggiRecord<PuntoRilievo>(*LeggiTabella(lavoro.File(ArchivioPunti)));
    }

    QTemporaryDir cartella;
    const Lavoro lavoro{cartella.path() + '/', "PROVA"};
    InterlocutoreMuto voce;
    Editor editor{voce};
};

}  // namespace

TEST_F(CambiPunti, AreKeptByOk) {
    NellaFinestra([&] { AmplificaQuotePunti(editor, lavoro, nullptr); },
                  [&](QDialog& finestra) {
                      Premi(finestra, "Applica");
                      EXPECT_TRUE(voce.Messaggi.back().contains("almeno una operazione"));
                      Scegli(finestra, "Eleva quote", "due");
                      Premi(finestra, "Applica");
                      EXPECT_EQ(voce.Messaggi.back(),
                                "Attenzione: la quota da aggiungere alla base non è corretta");
                      Scegli(finestra, "Eleva quote", "2.5");
                      Premi(finestra, "Applica");
                      Premi(finestra, "Applica");
                      Premi(finestra, "Ok");
                  });
    EXPECT_EQ(Archivio()[0].Quota, 15);

    NellaFinestra([&] { SpostaPunti(editor, lavoro, nullptr); },
                  [&](QDialog& finestra) {
                      Scegli(finestra, "Sposta rilievo in Est e Nord", "100");
                      Premi(finestra, "Applica");
                      Premi(finestra, "Ok");
                  });
    EXPECT_EQ(Archivio()[1], (PuntoRilievo{"b", "", 105, 6, 25.0}));
}

// What was typed and not applied is asked about, and what was applied is never applied twice.
TEST_F(CambiPunti, AreNotForgottenByOk) {
    const auto batti = [](QDialog& finestra, const char* gruppo, const char* valore, int campo = 0) {
        for (QGroupBox* g : finestra.findChildren<QGroupBox*>()) {
            if (g->title() != gruppo) continue;
            g->setChecked(true);
            auto* numero = g->findChildren<QLineEdit*>()[campo];
            numero->selectAll();
            QTest::keyClicks(numero, valore);
        }
    };
    const auto ok = [&](QDialog& finestra, std::vector<Risposta> risposte) {
        voce.Messaggi.clear(), voce.Risposte = std::move(risposte);
        Premi(finestra, "Ok");
        return voce.Messaggi.size();
    };
    NellaFinestra([&] { AmplificaQuotePunti(editor, lavoro, nullptr); },
                  [&](QDialog& finestra) {
                      batti(finestra, "Eleva quote", "100");
                      EXPECT_EQ(ok(finestra, {RispostaAnnulla}), 1u);
                      EXPECT_EQ(ok(finestra, {RispostaSi}), 1u);
                      batti(finestra, "Amplifica quote", "2");
                      EXPECT_EQ(ok(finestra, {RispostaSi}), 1u);
                      EXPECT_TRUE(finestra.isVisible()) << "to look at the points";
                      EXPECT_EQ(ok(finestra, {}), 0u);
                  });
    EXPECT_EQ(Archivio()[0].Quota, 220);

    NellaFinestra([&] { SpostaPunti(editor, lavoro, nullptr); },
                  [&](QDialog& finestra) {
                      batti(finestra, "Sposta rilievo in Est e Nord", "10");
                      Premi(finestra, "Applica");
                      batti(finestra, "Sposta rilievo in Est e Nord", "5", 1);
                      EXPECT_EQ(ok(finestra, {RispostaSi}), 1u);
                      batti(finestra, "Stira valori in Est e Nord", "0");
                      EXPECT_EQ(ok(finestra, {RispostaNo}), 1u);
                  });
    EXPECT_EQ(Archivio()[0], (PuntoRilievo{"a", "", 11, 7, 220.0}));

    NellaFinestra([&] { CancellaPunti(editor, lavoro, nullptr); },
                  [&](QDialog& finestra) {
                      batti(finestra, "Coordinata Est", "5");
                      EXPECT_EQ(ok(finestra, {}), 0u);
                  });

    NellaFinestra([&] { IndicizzaRinumeraPunti(editor, lavoro, nullptr); },
                  [&](QDialog& finestra) {
                      QTest::keyClicks(finestra.findChild<QLineEdit*>(), "P");
                      EXPECT_EQ(ok(finestra, {RispostaSi}), 1u);
                      EXPECT_EQ(ok(finestra, {}), 0u);
                  });
    EXPECT_EQ(Archivio()[1].Nome, "P2");
}

TEST_F(CambiPunti, AreTakenBackByAnnulla) {
    NellaFinestra([&] { CancellaPunti(editor, lavoro, nullptr); },
                  [&](QDialog& finestra) {
                      Scegli(finestra, "Coordinata Est", "0");
                      Premi(finestra, "Cancella");
                      EXPECT_EQ(voce.Messaggi.back(), "Punti trovati: 0 su 2");
                      for (auto* campo : finestra.findChildren<QLineEdit*>()) campo->setText("5");
                      voce.Risposte = {RispostaSi, RispostaSi};  // delete, and then leave the changes
                      Premi(finestra, "Cancella");
                      EXPECT_EQ(finestra.findChild<QAbstractItemView*>()->model()->rowCount(), 1);
                      Premi(finestra, "Annulla");
                  });
    EXPECT_EQ(Archivio().size(), 2u);
}
