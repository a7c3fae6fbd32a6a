#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>
#include <QtWidgets/QAbstractButton>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>

#include "cad/editor/editor.h"
#include "cad/settings/settings_dialogs.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "support/dialogs.h"

namespace {

struct StilePuntoDiProva : testing::Test {
    QTemporaryDir cartella;
    InterlocutoreMuto voce;
    Editor editor{voce};
    ValoriCorrenti& valori = editor.disegno.Valori;

    void SetUp() override { ImpostaCartelle(cartella.path(), cartella.path()); }
    void TearDown() override { ImpostaCartelle({}, {}); }
    void Apri(const std::function<void(QDialog&)>& passi) {
        NellaFinestra([&] { ApriFinStilePunto(editor, nullptr); }, passi);
    }
};

}  // namespace

TEST_F(StilePuntoDiProva, OkAppliesSavesAndCanBeUndone) {
    valori.StilePuntoCorrente = 2, valori.DimensionePunto = 5;
    Apri([](QDialog& finestra) {
        EXPECT_EQ(Campo<QLineEdit>(finestra, "Dimensione:")->text(), "5");
        QTest::mouseClick(Campo(finestra, "Stile 34"), Qt::LeftButton);
        QTest::keyClicks(Campo(finestra, "Dimensione:"), "1.7");
        QTest::keyClick(&finestra, Qt::Key_Return);
    });
    EXPECT_EQ(valori.StilePuntoCorrente, 34);
    EXPECT_EQ(valori.DimensionePunto, 51) << "pixels are whole";
    const FileIni ini = IniCad();
    EXPECT_EQ(ini.Testo("PUNTO", "Scala"), "51");
    EXPECT_EQ(ini.Intero("PUNTO", "Tipo"), 34);

    EXPECT_EQ(editor.impostazioni.ValoriIniziali.StilePuntoCorrente, 34);

    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(valori.StilePuntoCorrente, 2);
    EXPECT_EQ(ini.Intero("PUNTO", "Tipo"), ValoriDisegno().StilePuntoCorrente)
        << "new drawings begin as before";
    EXPECT_EQ(editor.impostazioni.ValoriIniziali.StilePuntoCorrente, ValoriDisegno().StilePuntoCorrente);
}

TEST_F(StilePuntoDiProva, RefusesABadSizeAtItsFieldAndAnnullaLeavesNoTrace) {
    valori.DimensionePunto = -0.123456789;
    Apri([](QDialog& finestra) {
        auto* dimensione = Campo<QLineEdit>(finestra, "Dimensione:");
        EXPECT_EQ(dimensione->text(), "0.1235");
        for (const char* testo : {"0", "-1", "1,5,2", ""}) {
            dimensione->setText(testo);
            QTest::keyClick(&finestra, Qt::Key_Return);
            EXPECT_TRUE(finestra.isVisible());
            EXPECT_EQ(MessaggioVisibile(finestra), "La dimensione in metri deve essere maggiore di zero")
                << testo;
        }
        QTest::keyClick(&finestra, Qt::Key_Escape);
        EXPECT_FALSE(finestra.isVisible());
    });
    EXPECT_EQ(valori.DimensionePunto, -0.123456789);
    EXPECT_FALSE(editor.disegno.UltimaOperazione());

    Apri([](QDialog& finestra) { QTest::keyClick(&finestra, Qt::Key_Return); });
    EXPECT_EQ(valori.DimensionePunto, -0.123456789) << "a field that nobody touched keeps its exact value";
    EXPECT_FALSE(editor.disegno.UltimaOperazione()) << "nor is Ok a change then";
}
