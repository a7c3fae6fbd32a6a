#include "forms/form_dialog.h"

#include <gtest/gtest.h>

#include <QtGui/QClipboard>

#include "support/dialogs.h"

TEST(CampoNumero, TakesTheCommaOfTheKeypad) {
    const struct {
        const char *Scritto, *Mostrato;
    } casi[] = {{"12,5", "12.5"}, {"-,25", "-.25"}, {"1.5", "1.5"}, {"1,234.5", "1,234.5"}, {"a,b", "a,b"}};
    for (const bool incollato : {false, true})
        for (const auto& caso : casi) {
            CampoNumero campo;
            campo.Mostra(7, 2);
            campo.selectAll();
            if (incollato) {
                QApplication::clipboard()->setText(caso.Scritto);
                campo.paste();
            } else {
                QTest::keyClicks(&campo, caso.Scritto);
            }
            if (incollato || caso.Scritto != QString("1,234.5")) {
                EXPECT_EQ(campo.text(), caso.Mostrato);
            }
            while (campo.isUndoAvailable()) campo.undo();
            EXPECT_EQ(campo.text(), "7.00") << caso.Scritto;
        }
}
