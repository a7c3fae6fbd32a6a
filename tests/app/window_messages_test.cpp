#include "app/window_messages.h"

#include <gtest/gtest.h>

#include <QtWidgets/QMessageBox>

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
