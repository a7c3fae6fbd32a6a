#include "survey/ascii_settings_dialog.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QSpinBox>

#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "support/dialogs.h"

namespace {

class ImpostazioniImport : public testing::Test {
 protected:
    void SetUp() override { ImpostaCartelle(TRELVO_DATA, Cartella.path()); }
    void TearDown() override { ImpostaCartelle({}, {}); }

    void Apri(FormatoAscii formato, const std::function<void(QDialog&)>& passi) {
        NellaFinestra([&] { ApriImpostazioniAscii(nullptr, formato, Voce); },
                      [&](QDialog& finestra) {
                          passi(finestra);
                          finestra.accept();
                      });
    }
    static QString Scritto(const char* chiave) {
        return FileIni(FileIniPrincipale()).Testo("INPUTASCII", chiave, "-");
    }

    const QTemporaryDir Cartella;
    InterlocutoreMuto Voce;
};

}  // namespace

TEST_F(ImpostazioniImport, KeepEachFormatUnderItsKeys) {
    Apri(FormatoAscii::Colonne, [](QDialog& f) { Campo<QSpinBox>(f, "Dimensione Est:")->setValue(12); });
    EXPECT_EQ(Scritto("DimEstCol"), "12");
    EXPECT_EQ(Scritto("DimEst"), "-");

    Apri(FormatoAscii::Separatori, [](QDialog& f) {
        QList<QLineEdit*> separatori, solo;
        for (auto* campo : f.findChildren<QLineEdit*>()) {
            if (campo->accessibleName() == "Caratteri separatori:") separatori += campo;
            if (campo->accessibleName() == "Importa solo le righe che iniziano con") solo += campo;
        }
        ASSERT_EQ(separatori.size(), 2) << "beside the one with the label";
        separatori[1]->setText(";");
        Campo<QLineEdit>(f, "Caratteri separatori:")->setText(" ");
        EXPECT_FALSE(solo[0]->isEnabled());
        Campo<QComboBox>(f, "Righe da importare:")->setCurrentIndex(ImpostazioniAscii::SoloQuelle);
        EXPECT_TRUE(solo[0]->isEnabled());
    });
    EXPECT_EQ(Scritto("Separ1"), ",");
    EXPECT_EQ(Scritto("Spear3"), ";");
    EXPECT_EQ(LeggiImpostazioniAscii(FormatoAscii::Separatori, Voce).Separatori[2], ";");
}

TEST_F(ImpostazioniImport, RefuseLabelsOfWhichNoneBeginsAPoint) {
    Apri(FormatoAscii::Geodimeter, [](QDialog& f) {
        for (auto* campo : f.findChildren<QSpinBox*>())
            if (campo->value() == 1) campo->setValue(2);
        f.accept();
        EXPECT_EQ(MessaggioVisibile(f), SenzaPrimo);
    });
    EXPECT_EQ(Scritto("PosPunto"), "-");
}
