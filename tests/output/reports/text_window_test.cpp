#include "output/reports/text_window.h"

#include <gtest/gtest.h>

#include "support/dialogs.h"

TEST(FinestraDiTesto, EnterClosesIt) {
    NellaFinestra(
        [] {
            MostraTesto(nullptr, "Elenco", {"uno", "due"});
        },
        [](QDialog& finestra) {
            QTest::keyClick(&finestra, Qt::Key_Return);
            EXPECT_FALSE(finestra.isVisible());
        });
}
