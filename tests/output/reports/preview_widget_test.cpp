#include "output/reports/preview_widget.h"

#include <gtest/gtest.h>

#include <QtGui/QWheelEvent>
#include <QtWidgets/QApplication>
#include <QtWidgets/QScrollBar>

#include "output/reports/pages.h"

namespace {

struct UnFoglio : PagineStampa {
    int Numero() const override { return 1; }
    QSizeF Formato() const override { return {210, 297}; }
    void Disegna(QPainter&, int) const override {}
};

// A touchpad sends many small turns for a notch, and swipes are never quite straight.
TEST(AnteprimaPagine, GrowsByNotchesOfTheWheel) {
    const UnFoglio foglio;
    AnteprimaPagine anteprima(nullptr);
    anteprima.resize(400, 300);
    anteprima.show();
    anteprima.Mostra(&foglio);
    anteprima.Ingrandisci(8);
    const auto altezza = [&] { return anteprima.verticalScrollBar()->maximum(); };
    const auto gira = [&](QPoint giro, int volte = 1) {
        for (int i = 0; i < volte; ++i) {
            QWheelEvent evento({5, 5}, {5, 5}, {}, giro, Qt::NoButton, Qt::ControlModifier, Qt::NoScrollPhase,
                               false);
            QApplication::sendEvent(anteprima.viewport(), &evento);
        }
    };
    const int prima = altezza();
    anteprima.Ingrandisci(1);
    const int dopo = altezza();
    ASSERT_GT(dopo, prima);
    gira({0, -120});
    EXPECT_EQ(altezza(), prima);
    gira({-30, 0}, 10);
    EXPECT_EQ(altezza(), prima) << "sideways";
    gira({0, 3}, 39);
    EXPECT_EQ(altezza(), prima);
    gira({-9, 0}), gira({0, 3});
    EXPECT_EQ(altezza(), dopo);
    gira({0, 60}), gira({0, -120});
    EXPECT_EQ(altezza(), prima) << "half a notch before doesn't swallow one back";
}

}  // namespace
