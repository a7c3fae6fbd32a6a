#include <gtest/gtest.h>

#include <QtGui/QScreen>
#include <QtTest/QTest>
#include <QtWidgets/QLineEdit>

#include "forms/form_dialog.h"

namespace {

struct Lunga : FinestraDati {
    Lunga() : FinestraDati(nullptr, "Lunga") {
        for (int i = 0; i < 100; ++i) Riga(QString::number(i), Ultimo = new QLineEdit(this));
    }
    bool Applica() override { return true; }
    QRect Pulsante() const {
        const auto pulsanti = findChildren<QPushButton*>();
        return {pulsanti.last()->mapTo(this, QPoint()), pulsanti.last()->size()};
    }
    QLineEdit* Ultimo;
};

}  // namespace

TEST(ScreenFit, AWindowWithTooManyFieldsScrollsAndKeepsItsButtonsInSight) {
    Lunga finestra;
    finestra.show();
    QTest::qWait(1);
    EXPECT_LE(finestra.height(), finestra.screen()->availableSize().height());
    EXPECT_TRUE(finestra.rect().contains(finestra.Pulsante()));
    finestra.activateWindow();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&finestra));
    finestra.Ultimo->setFocus();
    QTest::qWait(1);
    EXPECT_FALSE(finestra.Ultimo->visibleRegion().isEmpty()) << "the keyboard leads to what is out of sight";
}

TEST(ScreenFit, AMaximisedWindowKeepsItsSizeWhenItsPartsChange) {
    Lunga finestra;
    finestra.resize(5000, 5000);
    finestra.setWindowState(Qt::WindowMaximized);
    finestra.show();
    QTest::qWait(1);
    const QSize intera = finestra.size();
    finestra.findChild<QPushButton*>()->setText("Un altro testo");
    QTest::qWait(1);
    EXPECT_EQ(finestra.size(), intera);
    finestra.showNormal();
    EXPECT_LE(finestra.height(), finestra.screen()->availableSize().height());
}
