#include "forms/color_dialog.h"

#include <gtest/gtest.h>

#include <QtWidgets/QLineEdit>
#include <QtWidgets/QTabWidget>

#include "forms/color_palette_widget.h"
#include "support/dialogs.h"

namespace {

std::optional<Colore> Scegli(Colore attuale, std::optional<Colore> delLayer,
                             const std::function<void(QDialog&)>& passi) {
    std::optional<Colore> scelto;
    NellaFinestra([&] { scelto = ScegliColore(nullptr, attuale, delLayer); }, passi);
    return scelto;
}

void Conferma(QDialog& finestra) {
    QTest::keyClick(&finestra, Qt::Key_Return);
}

}  // namespace

TEST(FinestraColore, ChoosesByClickByKeyAndByName) {
    EXPECT_EQ(Scegli(Bianco, {},
                     [](QDialog& f) {
                         // The first cell of the third hue, then the one below it.
                         QTest::mouseClick(Campo(f, "Tavolozza"), Qt::LeftButton, {}, {40, 4});
                         EXPECT_EQ(Campo<QLineEdit>(f, "Colore:")->text(), "38");
                         QTest::keyClick(Campo(f, "Tavolozza"), Qt::Key_Down);
                         EXPECT_EQ(Campo<QLineEdit>(f, "Colore:")->text(), "36");
                         Conferma(f);
                     }),
              ColoreRgb(0x68, 0x34, 0));
    EXPECT_EQ(Scegli(ColoreRgb(1, 2, 3), {},
                     [](QDialog& f) {
                         auto* spettro = f.findChild<QTabWidget*>()->currentWidget();
                         EXPECT_TRUE(dynamic_cast<SpettroColori*>(spettro)) << "no indexed colour";
                         EXPECT_EQ(Campo<QLineEdit>(f, "Colore:")->text(), "1,2,3");
                         QTest::mouseClick(spettro, Qt::LeftButton, {}, {4, spettro->height() - 2});
                         EXPECT_EQ(Campo<QLineEdit>(f, "Colore:")->text(), "0,0,0");
                         Conferma(f);
                     }),
              Nero);
    EXPECT_EQ(Scegli(Nero, Bianco,
                     [](QDialog& f) {
                         QTest::mouseClick(Campo(f, "DaBlocco"), Qt::LeftButton);
                         Conferma(f);
                     }),
              ColoreDaBlocco);
}

TEST(FinestraColore, RefusesWhatIsNoColourAndAnnullaChoosesNothing) {
    EXPECT_EQ(Scegli(ColoreDaLayer, {},
                     [](QDialog& f) {
                         auto* campo = Campo<QLineEdit>(f, "Colore:");
                         for (const char* testo : {"DaLayer", "0", "256", "1,2", "verdino", ""}) {
                             campo->setText(testo);
                             Conferma(f);
                             EXPECT_TRUE(f.isVisible()) << testo;
                             EXPECT_EQ(MessaggioVisibile(f),
                                       "Attenzione! Nome o valore del colore non valido.");
                         }
                         campo->setText("Verde");
                         QTest::keyClick(&f, Qt::Key_Escape);
                     }),
              std::nullopt);
}
