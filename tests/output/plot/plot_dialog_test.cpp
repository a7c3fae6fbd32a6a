#include "output/plot/plot_dialog.h"

#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>
#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>

#include "output/reports/pages.h"
#include "output/reports/printers_dialog.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "support/dialogs.h"
#include "support/test_drawing.h"

namespace {

struct FinestraStampaDisegno : ConDisegno {
    FinestraStampaDisegno() { ImpostaCartelle(Cartella.path(), Cartella.path()); }
    ~FinestraStampaDisegno() override { ImpostaCartelle({}, {}); }
    void SetUp() override {
        Pulisci();
        InfoEntita e = NuovaEntita(disegno, 'L');
        e.Punto1 = {0, 0, 0}, e.Punto2 = {800, 110, 0};
        disegno.Aggiungi(std::move(e));
    }

    // Presses a button that asks for a file, and gives it this one.
    void ConFile(QDialog& finestra, const char* pulsante, const QString& file) {
        NellaFinestra([&] { Premi(finestra, pulsante); }, [&](QDialog& scelta) { Scegli(scelta, file); });
    }
    void Scegli(QWidget& finestra, const QString& file) {
        finestra.findChild<QLineEdit*>("fileNameEdit")->setText(Cartella.filePath(file));
        static_cast<QDialog&>(finestra).accept();
    }
    void Scrivi(QDialog& finestra, const char* campo, const char* testo) {
        auto* dove = Campo<QComboBox>(finestra, campo);
        dove->lineEdit()->setText(testo);
        Q_EMIT dove->lineEdit()->editingFinished();
    }

    const QTemporaryDir Cartella;
};

TEST_F(FinestraStampaDisegno, plots_a_drawing_at_its_own_scale_on_a_sheet_that_holds_it) {
    disegno.Valori.Scala = 500;
    NellaFinestra([&] { StampaDisegno(editor, nullptr); },
                  [&](QDialog& finestra) {
                      EXPECT_EQ(Campo<QComboBox>(finestra, "Foglio:")->currentText(), "A3")
                          << "A4 is too low";
                      ConFile(finestra, "Stampa su file", "a.rpt");
                      EXPECT_FALSE(finestra.isVisible());
                  });
    QString errore;
    const auto pagine = LeggiPagine(Cartella.filePath("a.rpt"), &errore);
    ASSERT_TRUE(pagine) << errore.toStdString();
    EXPECT_EQ(pagine->Formato(), QSizeF(1610, 297)) << "800 m at 1:500, and the margins";
    EXPECT_EQ(IniCad().Testo("STAMPA", "Scala"), "500");

    // The stored pages can be printed, whatever the drawing is now.
    Pulisci();
    NellaFinestra([&] { StampaDisegno(editor, nullptr); },
                  [&](QDialog& finestra) {
                      NelleFinestre([&] { Premi(finestra, "Stampa da file"); },
                                    {[&](QDialog& scelta) { Scegli(scelta, "a.rpt"); },
                                     [&](QDialog& scelta) { Scegli(scelta, "a.pdf"); }});
                  });
    EXPECT_TRUE(QFile::exists(Cartella.filePath("a.pdf")));
}

TEST_F(FinestraStampaDisegno, offers_the_sheet_that_a_drawing_needs_whatever_the_last_one_was) {
    const struct {
        const char* Ultimo;
        double Scala;
        const char* Proposto;
        bool Orizzontale;
    } casi[] = {{"A4", 500, "A3", true},
                {"A0", 500, "A3", true},
                {"A4", 100, "A0", false},  // higher than the largest one lying
                {"A4", 10, "A0", false}};  // and than any
    for (const auto& caso : casi) {
        disegno.Valori.Scala = caso.Scala;
        IniCad().Scrivi({{"STAMPA", "Paper", caso.Ultimo}});
        NellaFinestra([&] { StampaDisegno(editor, nullptr); },
                      [&](QDialog& finestra) {
                          EXPECT_EQ(Campo<QComboBox>(finestra, "Foglio:")->currentText(), caso.Proposto);
                          EXPECT_EQ(Campo<QCheckBox>(finestra, "Orizzontale")->isChecked(), caso.Orizzontale);
                          finestra.reject();
                      });
    }
}

TEST_F(FinestraStampaDisegno, offers_usual_sheets_first_however_a_printer_lists_them) {
    const QPageSize rotolo({1682, 1189}, QPageSize::Millimeter, "2A"),
        foto({279, 356}, QPageSize::Millimeter);
    QList<QPageSize::PageSizeId> trovati;
    for (const QPageSize& foglio :
         FogliInOrdine({rotolo, QPageSize(QPageSize::A0), foto, QPageSize(QPageSize::A4),
                        QPageSize(QPageSize::A2), QPageSize(QPageSize::A3), QPageSize(QPageSize::A1)}))
        trovati += foglio.id();
    EXPECT_EQ(trovati, QList({QPageSize::A4, QPageSize::A3, QPageSize::A2, QPageSize::A1, QPageSize::A0,
                              QPageSize::Custom, QPageSize::Custom}));
}

TEST_F(FinestraStampaDisegno, refuses_wrong_numbers_at_their_field) {
    NellaFinestra([&] { StampaDisegno(editor, nullptr); },
                  [&](QDialog& finestra) {
                      EXPECT_TRUE(Campo<QCheckBox>(finestra, "Adatta dimensione")->isChecked());
                      Campo<QCheckBox>(finestra, "Adatta dimensione")->setChecked(false);
                      Scrivi(finestra, "Scala 1 :", "0");
                      EXPECT_EQ(MessaggioVisibile(finestra), "La scala deve essere maggiore di zero");
                      Scrivi(finestra, "Scala 1 :", "750");
                      Premi(finestra, "Annulla");
                  });
    EXPECT_FALSE(IniCad().Contiene("STAMPA", "Scala")) << "nothing was printed";
}

TEST_F(FinestraStampaDisegno, takes_its_window_from_the_drawing_and_comes_back) {
    NellaFinestra([&] { StampaDisegno(editor, nullptr); },
                  [&](QDialog& finestra) {
                      Premi(finestra, "Selez.");
                      EXPECT_FALSE(finestra.isVisible());
                      editor.Invio("300,400");
                      editor.Invio("100,200");
                      QTest::qWait(1);
                      EXPECT_TRUE(finestra.isVisible());
                      EXPECT_EQ(Campo<QComboBox>(finestra, "Zona:")->currentText(), "Finestra");
                      EXPECT_EQ(Campo<QLineEdit>(finestra, "Da x:")->text().toDouble(), 100);
                      Premi(finestra, "Selez.");
                      editor.Esc();
                      QTest::qWait(1);
                      EXPECT_TRUE(finestra.isVisible());
                      EXPECT_EQ(Campo<QLineEdit>(finestra, "A x:")->text().toDouble(), 300);
                  });
}

}  // namespace
