#include "forms/file_dialog.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QTemporaryDir>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QListView>
#include <QtWidgets/QMessageBox>
#include <QtWidgets/QToolButton>

#include "support/dialogs.h"

TEST(FinestraDeiFile, CanNeitherDeleteNorRename) {
    QTemporaryDir cartella;
    const QString lavoro = cartella.filePath("LAVORO");
    const auto premi = [&](QDialog& finestra) {
        auto* elenco = finestra.findChild<QListView*>("listView");
        ASSERT_TRUE(QTest::qWaitFor([&] { return elenco->model()->rowCount(elenco->rootIndex()) == 1; }));
        const QModelIndex riga = elenco->model()->index(0, 0, elenco->rootIndex());
        elenco->setCurrentIndex(riga);
        EXPECT_FALSE(riga.flags() & Qt::ItemIsEditable);
        QTimer risposta;  // as long as the key is at work
        QObject::connect(&risposta, &QTimer::timeout, [] {
            if (auto* domanda = qobject_cast<QMessageBox*>(QApplication::activeModalWidget()))
                domanda->button(QMessageBox::Yes)->click();
        });
        risposta.start(1);
        QTest::keyClick(elenco, Qt::Key_Delete);
        EXPECT_TRUE(QDir(lavoro).exists());
    };
    for (const auto scegli :
         {+[](const QString& dove) { ScegliFileDaAprire(nullptr, "Apri", "*", dove); },
          +[](const QString& dove) { ScegliFileDaSalvare(nullptr, "Salva", "*", dove); }}) {
        QDir().mkpath(lavoro);
        NellaFinestra([&] { scegli(cartella.path()); }, premi);
    }
}

TEST(FinestraDeiFile, MakesAFolderWhenSaving) {
    QTemporaryDir cartella;
    QString scelto;
    NellaFinestra([&] { scelto = ScegliFileDaSalvare(nullptr, "Salva", "*", cartella.filePath("a.dxf")); },
                  [&](QDialog& finestra) {
                      NellaFinestra([&] { finestra.findChild<QToolButton*>("newFolderButton")->click(); },
                                    [](QDialog& domanda) {
                                        domanda.findChild<QLineEdit*>()->setText("strade");
                                        domanda.accept();
                                    });
                      finestra.accept();
                  });
    EXPECT_EQ(scelto, cartella.filePath("strade/a.dxf"));
}
