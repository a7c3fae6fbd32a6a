#include "output/reports/text_window.h"

#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QPlainTextEdit>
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

TEST(FinestraDiTesto, OpensWhereItsTotalIs) {
    QStringList righe(200, "riga");
    righe[150] = "TOTALE";
    NellaFinestra([&] { MostraTesto(nullptr, "Elenco", righe, {.Riga = 150}); },
                  [&](QDialog& finestra) {
                      ASSERT_TRUE(QTest::qWaitForWindowActive(&finestra));
                      auto* testo = finestra.findChild<QPlainTextEdit*>();
                      const auto prima = [&] { return testo->cursorForPosition({0, 0}).blockNumber(); };
                      EXPECT_TRUE(QTest::qWaitFor([&] { return prima() == 150; })) << prima();
                      QTest::keyClick(testo, Qt::Key_Home, Qt::ControlModifier);
                      EXPECT_EQ(prima(), 0);
                      QTest::keyClick(testo, Qt::Key_End, Qt::ControlModifier);
                      EXPECT_EQ(prima(), 150);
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
