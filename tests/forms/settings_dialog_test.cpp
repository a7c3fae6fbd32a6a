#include "forms/settings_dialog.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>
#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QSpinBox>

#include "platform/messages.h"
#include "support/dialogs.h"

namespace {

struct Dati {
    bool Blocchi = true;
    int Righe = 3, Modo = 1, Scala = 500;
    double Passo = 1 / 3.;
    QString Titolo = "Profilo", Nascosto = "resta";
};

QList<Impostazione> Voci(Dati& d) {
    return {{d.Blocchi, "DISPROF", "UsaBlk", "Blocchi"},
            {d.Righe, "DISPROF", "DisponiRig", "Righe:", Limiti{1, 9}},
            {d.Modo, "DISPROF", "ScrSov", "Scritte:", Scelte{"Nessuna", "Elimina", "Sposta"}},
            {d.Scala, "PROFILO", "Scala", "Scala:", SopraDi{0}, Proposte{"500", "1000"}},
            {d.Passo, "PROFILO", "Passo", "Passo:", SopraDi{0}},
            {d.Titolo, "PROFILO", "Titolo", "Titolo:", Proposte{"Profilo", "Pianta"}},
            {d.Nascosto, "PROFILO", "Nascosto"}};
}

TEST(FinestraImpostazioni, EveryFieldComesFromItsRow) {
    QTemporaryDir cartella;
    const FileIni ini(cartella.filePath("STRADA.das"));
    InterlocutoreMuto voce;
    Dati d;
    const auto apri = [&] { EXPECT_TRUE(ModificaImpostazioni(nullptr, "Profilo", ini, Voci(d), voce)); };
    NellaFinestra(apri, [&](QDialog& f) {
        Campo<QCheckBox>(f, "Blocchi")->setChecked(false);
        Campo<QSpinBox>(f, "Righe:")->setValue(99);
        Campo<QComboBox>(f, "Scritte:")->setCurrentIndex(2);
        Campo<QComboBox>(f, "Titolo:")->setEditText("Altro");
        auto* scala = Campo<QComboBox>(f, "Scala:");
        EXPECT_EQ(scala->currentText(), "500");
        scala->setEditText("-1");
        QTest::keyClick(&f, Qt::Key_Return);
        EXPECT_EQ(MessaggioVisibile(f), "Il valore deve essere maggiore di 0");
        EXPECT_TRUE(d.Blocchi) << "nothing changes before all is right";
        scala->setEditText("");
        QTest::keyClicks(scala, "1");
        QTest::keyClick(&f, Qt::Key_Return);
    });
    EXPECT_FALSE(d.Blocchi);
    EXPECT_EQ(d.Righe, 9);
    EXPECT_EQ(d.Modo, 2);
    EXPECT_EQ(d.Scala, 1) << "a proposal doesn't complete what is typed";
    EXPECT_EQ(d.Passo, 1 / 3.) << "an untouched value stays exact";
    EXPECT_EQ(d.Titolo, "Altro");
    EXPECT_EQ(ini.Intero("PROFILO", "Scala"), 1);
    EXPECT_EQ(ini.Testo("PROFILO", "Nascosto"), "resta");
}

}  // namespace
