#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>
#include <QtWidgets/QAbstractButton>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>

#include "cad/aids/aid_commands.h"
#include "cad/aids/point_aids.h"
#include "cad/editor/editor.h"
#include "cad/settings/settings_dialogs.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "support/dialogs.h"

namespace {

constexpr const char* Campo_ = "Rotazione Asse X sul piano XY";

struct FinUcsDiProva : testing::Test {
    QTemporaryDir cartella;
    InterlocutoreMuto voce;
    Editor editor{voce};
    QWidget principale;
    double& rotazione = editor.impostazioni.ParametriUcs.Rotazione;

    void SetUp() override {
        ImpostaCartelle(cartella.path(), cartella.path());
        InstallaAiuti(editor);
        editor.disegno.ModificaTabelle().ListaLayer = {{"0"}};
        editor.disegno.Valori.Angoli.FattoreAngoli = PiGreco / 180;
    }
    void TearDown() override { ImpostaCartelle({}, {}); }
    void Apri(const std::function<void(QDialog&)>& passi) {
        NellaFinestra([&] { ApriFinUcs(editor, &principale); }, passi);
    }
};

}  // namespace

TEST_F(FinUcsDiProva, ChecksAndSavesTheRotationOnly) {
    rotazione = 0.123456789;
    editor.impostazioni.ParametriUcs.xScala = 0.0001;
    Apri([](QDialog& finestra) {
        EXPECT_EQ(Campo<QLineEdit>(finestra, Campo_)->text(), "7.074");
        QTest::keyClick(&finestra, Qt::Key_Return);
    });
    EXPECT_EQ(rotazione, 0.123456789);
    EXPECT_EQ(editor.impostazioni.ParametriUcs.xScala, 0.0001);

    Apri([](QDialog& finestra) {
        auto* campo = Campo<QLineEdit>(finestra, Campo_);
        for (const auto& [testo, messaggio] : {std::pair("dieci", "Valore non valido"),
                                               {"400.5", "Inserire un valore compreso tra 0 e 400"}}) {
            campo->setText(testo);
            QTest::keyClick(&finestra, Qt::Key_Return);
            EXPECT_EQ(MessaggioVisibile(finestra), messaggio);
        }
        campo->setText("400");
        QTest::keyClick(&finestra, Qt::Key_Return);
        EXPECT_FALSE(finestra.isVisible());
    });
    EXPECT_EQ(rotazione, 0);
    EXPECT_EQ(IniCad().Testo("UCS", "Rotazione"), "0");
}

TEST_F(FinUcsDiProva, TakesTheRotationFromASideOfAPolyline) {
    InfoEntita e = NuovaEntita(editor.disegno, 'O');
    e.ModificaParti().Vertici = {{{0, 0}}, {{100, 0}}, {{100, 100}}};
    editor.disegno.Aggiungi(std::move(e));
    editor.vista.ImpostaVista(1, {-100, -100});
    const auto clicca = [&](double est, double nord) {
        editor.MouseDown(editor.vista.XEsatta(est), editor.vista.YEsatta(nord), 0);
    };

    Apri([&](QDialog& finestra) {
        auto* campo = Campo<QLineEdit>(finestra, Campo_);
        const auto daGrafica = [&] {
            QTest::mouseClick(Campo(finestra, "Seleziona da grafica"), Qt::LeftButton);
            EXPECT_FALSE(QApplication::activeModalWidget()) << "the drawing can be clicked";
            EXPECT_TRUE(editor.FinestraInAttesa());
        };
        campo->setText("12");
        daGrafica();
        editor.Esc();
        EXPECT_TRUE(QTest::qWaitFor([&] { return finestra.isVisible(); }));
        EXPECT_EQ(campo->text(), "12") << "given up: the fields are as they were";

        daGrafica();
        clicca(50, 50);
        EXPECT_EQ(editor.CodiceComando(), Comandi::RotazioneUcs) << "nothing there: it goes on asking";
        clicca(101, 50);
        EXPECT_FALSE(editor.FinestraInAttesa());
        EXPECT_TRUE(QTest::qWaitFor([&] { return QApplication::activeModalWidget() == &finestra; }));
        EXPECT_EQ(campo->text(), "90.000");
        QTest::keyClick(&finestra, Qt::Key_Return);
    });
    EXPECT_NEAR(rotazione, PiGreco / 2, 1e-12);
    EXPECT_EQ(editor.disegno.NumeroSelezionati(), 0);
}

// Its file has the rotation in the user's unit, not in that of the drawing at hand.
TEST_F(FinUcsDiProva, AnotherAngleUnitTurnsNoAxes) {
    editor.impostazioni.ValoriIniziali.Angoli = {PiGreco / 200, 1, 1};
    Apri([](QDialog& finestra) {
        Campo<QLineEdit>(finestra, Campo_)->setText("30");
        QTest::keyClick(&finestra, Qt::Key_Return);
    });
    EXPECT_NEAR(rotazione, PiGreco / 6, 1e-12);
    EXPECT_NEAR(LeggiImpostazioni(IniCad(), {}, voce).ParametriUcs.Rotazione, PiGreco / 6, 1e-12);
    NellaFinestra([&] { ImpostaUnita(editor, &principale); },
                  [](QDialog& finestra) {
                      Campo<QComboBox>(finestra, "Formato angoli:")->setCurrentIndex(1);
                      QTest::keyClick(&finestra, Qt::Key_Return);
                  });
    EXPECT_EQ(editor.impostazioni.ValoriIniziali.Angoli, UnitaAngoli({1, 1, 1}))
        << "the drawing's direction and sense are not the user's";
    EXPECT_NEAR(LeggiImpostazioni(IniCad(), {}, voce).ParametriUcs.Rotazione, PiGreco / 6, 1e-12);
}
