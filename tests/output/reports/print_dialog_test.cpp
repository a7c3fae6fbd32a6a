#include "output/reports/print_dialog.h"

#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QPlainTextEdit>
#include <QtWidgets/QPushButton>

#include "output/reports/export.h"
#include "output/reports/text_window.h"
#include "platform/ini_file.h"
#include "platform/paths.h"
#include "support/dialogs.h"

namespace {

class FinestraDiStampa : public testing::Test {
 protected:
    FinestraDiStampa() { ImpostaCartelle(Cartella.path(), Cartella.path()); }
    ~FinestraDiStampa() override { ImpostaCartelle({}, {}); }

    // Presses a button that asks for a file, and gives it this one.
    void Salva(QDialog& finestra, const char* pulsante, const QString& file) {
        NellaFinestra([&] { Campo<QPushButton>(finestra, pulsante)->click(); },
                      [&](QDialog& scelta) {
                          scelta.findChild<QLineEdit*>("fileNameEdit")->setText(Cartella.filePath(file));
                          scelta.accept();
                      });
    }
    QByteArray Letto(const QString& nome) const {
        QFile file(Cartella.filePath(nome));
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    }

    const QTemporaryDir Cartella;
};

// Plain lines would have the titles of a long table on its first page only.
TEST_F(FinestraDiStampa, gets_the_listing_whose_lines_were_shown) {
    Listato elenco;
    elenco.Colonna("PUNTO", 5);
    elenco.Riga({"A"});
    NellaFinestra([&] { MostraTesto(nullptr, "Punti", IncolonnaListato(elenco), {.Elenco = &elenco}); },
                  [&](QDialog& testo) {
                      NellaFinestra([&] { Campo<QPushButton>(testo, "Stampa...")->click(); },
                                    [](QDialog& stampa) {
                                        const auto* colonne = Campo<QListWidget>(stampa, "Colonne");
                                        ASSERT_TRUE(colonne);
                                        EXPECT_EQ(colonne->item(0)->text(), "PUNTO");
                                    });
                  });
}

TEST_F(FinestraDiStampa, prints_and_exports_what_was_chosen) {
    Listato elenco;
    elenco.Colonna("PUNTO", 5);
    elenco.Colonna("QUOTA", 5, Decimali(2));
    elenco.Titolo("Punti: prova");
    elenco.Riga({"A", 12.5});
    NellaFinestra([&] { StampaListato(nullptr, elenco); },
                  [&](QDialog& finestra) {
                      EXPECT_EQ(Campo<QComboBox>(finestra, "Stampante:")->itemText(0), "File PDF");
                      auto* colonne = Campo<QListWidget>(finestra, "Colonne");
                      colonne->insertItem(0, colonne->takeItem(1));
                      Salva(finestra, "Crea File", "a.txt");
                      auto* fonte = Campo<QPushButton>(finestra, "Courier New 10");
                      NellaFinestra([&] { fonte->click(); }, [](QDialog& scelta) { scelta.accept(); });
                      EXPECT_EQ(fonte->text(), "Courier New 10") << "also where it isn't installed";
                      Campo<QComboBox>(finestra, "Orientamento:")->setCurrentIndex(1);
                      Campo<QComboBox>(finestra, "Stampante:")->setCurrentIndex(0);
                      Salva(finestra, "Stampa", "a.pdf");
                      EXPECT_FALSE(finestra.isVisible());
                  });
    EXPECT_EQ(Letto("a.txt"), "QUOTA;PUNTO;\r\nPunti: prova\r\n12,5;A;\r\n");
    EXPECT_TRUE(Letto("a.pdf").startsWith("%PDF"));
    EXPECT_EQ(FileIni(Cartella.filePath("STAMPA.INI")).Intero("STAMPANTE", "Orizzontale"), 1);
}

TEST_F(FinestraDiStampa, a_text_can_be_changed_before_it_is_printed) {
    NellaFinestra(
        [] {
            StampaListato(nullptr, Listato(QStringList{"uno", "due"}));
        },
        [&](QDialog& finestra) {
            auto* testo = Campo<QPlainTextEdit>(finestra, "Testo");
            ASSERT_TRUE(testo);
            testo->appendPlainText("tre");
            Salva(finestra, "Crea File", "a.txt");
        });
    EXPECT_EQ(Letto("a.txt"), "uno\r\ndue\r\ntre\r\n");
}

}  // namespace
