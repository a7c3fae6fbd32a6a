#include "app/window_messages.h"

#include <gtest/gtest.h>

#include <QtWidgets/QMessageBox>
#include <QtWidgets/QProgressDialog>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QScrollBar>

#include "support/dialogs.h"

TEST(VoceFinestra, MessagesBelongToTheWindowWhereTheUserWorks) {
    QWidget finestra;
    VoceFinestra voce(finestra);
    QWidget* sopra = nullptr;
    const auto messaggio = [&] {
        NellaFinestra([&] { voce.Messaggio("File non trovato", IconaAvviso, {}); },
                      [&](QDialog& box) { sopra = box.parentWidget(); });
    };
    messaggio();
    EXPECT_EQ(sopra, &finestra);

    QDialog blocchi(&finestra);  // not modal
    blocchi.show();
    blocchi.activateWindow();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&blocchi));
    messaggio();
    EXPECT_EQ(sopra, &blocchi) << "else the window behind it gets the keyboard";
}

TEST(VoceFinestra, EveryMessageCanBeReadToItsEnd) {
    QWidget finestra;
    VoceFinestra voce(finestra);
    voce.Messaggi->setFixedSize(300, 60);
    finestra.show();
    const auto larga = [&] {
        voce.ScriviMessaggio("Breve");
        return voce.Messaggi->horizontalScrollBar()->maximum() + voce.Messaggi->viewport()->width();
    };
    const auto lunga = [&](int lettere) {
        return voce.Messaggi->fontMetrics().horizontalAdvance(QString(lettere, 'm'));
    };
    EXPECT_LE(larga(), 300);
    voce.ScriviMessaggio(QString(60, 'm'));
    EXPECT_GE(larga(), lunga(60));
    voce.AccodaMessaggio(QString(90, 'm'));
    EXPECT_GE(larga(), lunga(90));
}

TEST(VoceFinestra, LongWorkCanBeGivenUpOnlyWhereItAsks) {
    QWidget finestra;
    VoceFinestra voce(finestra);
    const auto premiAnnulla = [] {
        for (QWidget* w : QApplication::topLevelWidgets())
            if (auto* attesa = qobject_cast<QProgressDialog*>(w))
                if (auto* annulla = attesa->findChild<QPushButton*>()) annulla->click();
    };
    int passi = 0;
    while (voce.Prosegui(++passi, 100) && passi < 100) QTest::qSleep(10), premiAnnulla();
    EXPECT_LT(passi, 100);
    EXPECT_FALSE(voce.Occupata()) << "or the program could not be closed any more";

    for (passi = 0; passi < 40; ++passi) voce.Avanzamento(passi, 100), QTest::qSleep(10), premiAnnulla();
    EXPECT_FALSE(voce.Barra->isHidden());
    voce.Avanzamento(-1, 0);
    EXPECT_TRUE(voce.Barra->isHidden());
}
