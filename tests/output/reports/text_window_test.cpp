#include "output/reports/text_window.h"

#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QPushButton>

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

TEST(FinestraDiTesto, AnEmptyTextIsAnEmptyFile) {
    const QTemporaryDir cartella;
    const QString nome = cartella.filePath("vuoto.txt");
    NellaFinestra([] { MostraTesto(nullptr, "Elenco", {}); },
                  [&](QDialog& finestra) {
                      NellaFinestra([&] { Campo<QPushButton>(finestra, "Salva...")->click(); },
                                    [&](QDialog& scelta) {
                                        scelta.findChild<QLineEdit*>("fileNameEdit")->setText(nome);
                                        scelta.accept();
                                    });
                      finestra.close();
                  });
    QFile file(nome);
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    EXPECT_EQ(file.size(), 0);
}
