#include "forms/file_dialog.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QTemporaryDir>
#include <QtWidgets/QFileDialog>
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

TEST(FinestraDeiFile, NamesGetTheEndingOfTheirKind) {
    const struct {
        const char *Filtro, *Nome, *Atteso;
    } casi[] = {{"Files DXF (*.dxf *.DXF)", "Tavola n.5", "Tavola n.5.dxf"},
                {"Files DXF (*.dxf *.DXF)", "tavola.dwg", "tavola.dwg.dxf"},
                {"Files DXF (*.dxf *.DXF)", "piano.RIF", "piano.RIF"},
                {"File PDF (*.pdf)", "Rev. 2", "Rev. 2.pdf"},
                {"File PDF (*.pdf)", "Rev. 2.PDF", "Rev. 2.PDF"},
                {"File ascii (*.asc)", "punti.csv", "punti.csv"},
                {"File ascii (*.asc)", "punti 1.5", "punti 1.5.asc"},
                {"File ascii (*.asc)", "punti n. due", "punti n. due.asc"},
                {"Tutti i file (*)", "Rev. 2", "Rev. 2"}};
    for (const auto& caso : casi) EXPECT_EQ(NomeConFine(caso.Nome, caso.Filtro), caso.Atteso) << caso.Nome;
}

TEST(FinestraDeiFile, AsksAboutTheWholeName) {
    QTemporaryDir cartella;
    QFile(cartella.filePath("Rev. 2.pdf")).open(QIODevice::WriteOnly);
    QString scelto, domanda;
    NellaFinestra([&] { scelto = ScegliFileDaSalvare(nullptr, "Salva", "PDF (*.pdf)", cartella.path()); },
                  [&](QDialog& finestra) {
                      finestra.findChild<QLineEdit*>()->setText("Rev. 2");
                      NellaFinestra([&] { finestra.accept(); },
                                    [&](QDialog& messaggio) {
                                        auto* avviso = qobject_cast<QMessageBox*>(&messaggio);
                                        domanda = avviso->text();
                                        avviso->button(QMessageBox::Yes)->click();
                                    });
                  });
    EXPECT_TRUE(domanda.contains("Rev. 2.pdf")) << domanda.toStdString();
    EXPECT_EQ(scelto, cartella.filePath("Rev. 2.pdf"));
}

TEST(FinestraDeiFile, AsksAboutTheFileThatWouldGoHoweverItIsSpelled) {
    QTemporaryDir cartella;
    const QDir qui(cartella.path());
    qui.mkpath("strade/vecchie");
    for (const char* nome : {"PROVA.ASC", "strade/vecchie/Prova.Asc"})
        QFile(qui.filePath(nome)).open(QIODevice::WriteOnly);
    const struct {
        QString Scritto, Trovato;
    } casi[] = {{"prova", "PROVA.ASC"},
                {"Strade/vecchie/prova.asc", "Prova.Asc"},
                {qui.filePath("prova.asc"), "PROVA.ASC"}};
    for (const auto& caso : casi) {
        QString domanda;
        const auto rispondiNo = [&](QDialog& messaggio) {
            domanda = static_cast<QMessageBox&>(messaggio).text();
            messaggio.reject();
        };
        NellaFinestra([&] { ScegliFileDaSalvare(nullptr, "Salva", "File ascii (*.asc)", cartella.path()); },
                      [&](QDialog& finestra) {
                          auto& scelta = static_cast<QFileDialog&>(finestra);
                          scelta.findChild<QLineEdit*>()->setText(caso.Scritto);
                          NellaFinestra([&] { finestra.accept(); }, rispondiNo);
                          scelta.setDirectory(qui.filePath("strade"));
                          EXPECT_EQ(scelta.selectedFiles().value(0), qui.filePath("strade/" + caso.Trovato));
                      });
        EXPECT_TRUE(domanda.contains(caso.Trovato)) << domanda.toStdString();
    }
}
