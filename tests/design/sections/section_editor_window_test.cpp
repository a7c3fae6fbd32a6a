#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QTabBar>
#include <QtWidgets/QToolButton>

#include "design/sections/section_dialogs.h"
#include "jobs/tables/table_grid_widget.h"
#include "platform/program_folders.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

// Two sections. The first was typed by distance, and its point at -8 below that of the axis, the only one
// with coordinates; the second has no point yet.
class SezioniDelLavoro : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ListaSezioni sezioni(2);
        for (RSez& s : sezioni) s.Testa.Tratto = 3;
        sezioni[0].Testa.NomeSez = "A", sezioni[1].Testa.NomeSez = "B";
        PuntiSezione& punti = sezioni[0].Punti;
        for (const double distanza : {0.0, -8.0, 5.123456789})
            punti.push_back({.Strato = 1, .DAsse = distanza, .Quota = 100.123456});
        punti[0].Est = 1650000, punti[0].Nord = 4870000, punti[0].Nota = "asse", punti[1].Nota = "*muro";
        ArchiviaSezioni(sezioni);
        Prova.Dati().Scrivi("VARIE", "SezioneCorr", 1);
    }

    PuntiSezione Punti() const { return Letti<RPSez>(ArchivioSezioni); }
    QByteArray Byte() const {
        QFile file(Prova.File(ArchivioSezioni));
        EXPECT_TRUE(file.open(QIODevice::ReadOnly));
        return file.readAll();
    }

    void Apri(const std::function<void(QDialog&)>& passi) {
        NellaFinestra([&] { EditaSezione(editor, Prova, nullptr); },
                      [&](QDialog& f) {
                          ASSERT_TRUE(QTest::qWaitForWindowActive(&f));
                          passi(f);
                      });
    }
};

}  // namespace

TEST_F(SezioniDelLavoro, OpensWithTheLayersInView) {
    Apri([](QDialog& f) {
        auto* griglia = f.findChild<GrigliaTabella*>();
        QTest::qWait(1);
        EXPECT_EQ(griglia->columnViewportPosition(griglia->ColonneVisibili().front()), 0);
        EXPECT_EQ(griglia->CampoCorrente(), griglia->CampiInvio.front());
    });
}

TEST_F(SezioniDelLavoro, LookingAtThemChangesNothing) {
    const QByteArray prima = Byte();
    for (const char* uscita : {"Ok", "Annulla", ""}) {
        Apri([&](QDialog& f) {
            auto* viste = f.findChild<QTabBar*>();
            for (int giro = 0; giro < 2; ++giro) {
                for (const int vista : {2, 3, 4, 2, 1, 3, 0, 4}) viste->setCurrentIndex(vista);
                Premi(f, "Sezione successiva");
            }
            Batti(f, "\n\n");  // through a row, without a value
            Premi(f, "Ordina strati");
            Premi(f, "Annulla modifica");
            *uscita ? Premi(f, uscita) : (void)f.close();
            EXPECT_FALSE(f.isVisible());
        });
        EXPECT_EQ(Byte(), prima) << uscita;
    }
    EXPECT_TRUE(Voce.Messaggi.empty());
}

TEST_F(SezioniDelLavoro, AnEmptiedDistanceComesBack) {
    const QByteArray prima = Byte();
    Apri([&](QDialog& f) {
        auto* griglia = f.findChild<GrigliaTabella*>();
        for (const int vista : {0, 1, 2}) {
            f.findChild<QTabBar*>()->setCurrentIndex(vista);
            for (const int riga : {0, 1, 2}) {
                griglia->VaiARiga(riga);
                const QString era = griglia->currentIndex().data().toString();
                griglia->model()->setData(griglia->currentIndex(), "");
                EXPECT_EQ(griglia->currentIndex().data().toString(), era) << vista << riga;
            }
        }
        Premi(f, "Ok");
    });
    EXPECT_EQ(Byte(), prima);
}

// Either end of the spike may be the first. A list in order looks as if it had been measured so.
TEST_F(SezioniDelLavoro, OrderingSaysWhatIsNotCertain) {
    ListaSezioni sezioni(1);
    for (const Punto p : {Punto{-10, 99}, {-2, 98}, {6, 99}, {-2, 100}})
        sezioni[0].Punti.push_back({.Strato = StratoTerreno, .DAsse = p.Est, .Quota = p.Nord});
    ArchiviaSezioni(sezioni);
    Apri([&](QDialog& f) {
        Premi(f, "Riunisci strati");
        EXPECT_TRUE(Voce.Messaggi.empty());
        for (int volta = 0; volta < 2; ++volta) Premi(f, "Ordina");
        ASSERT_EQ(Voce.Messaggi.size(), 1u);
        EXPECT_TRUE(Voce.Messaggi[0].contains("non è certo"));
        Premi(f, "Ok");
    });
}

TEST_F(SezioniDelLavoro, KeepsWhatWasTypedInAllOfThem) {
    const PuntiSezione prima = Punti();
    Apri([&](QDialog& f) {
        auto* viste = f.findChild<QTabBar*>();
        viste->setCurrentIndex(1);
        Batti(f, "vvv");  // past the last one
        Batti(f, "-12,5\n101.2\n3\n102\n");
        viste->setCurrentIndex(3);
        Premi(f, "Sezione successiva");
        EXPECT_EQ(f.findChild<GrigliaTabella*>()->model()->rowCount(), 0);
        viste->setCurrentIndex(1);
        Batti(f, "v4\n99");  // the cell is still open
        Campo<QComboBox>(f, "Sezione")->activated(0);
        EXPECT_EQ(f.findChild<GrigliaTabella*>()->model()->rowCount(), 6);
        viste->setCurrentIndex(4);
        Premi(f, "Ok");
    });
    const PuntiSezione punti = Punti();
    ASSERT_EQ(punti.size(), 6u) << "a row that was left empty is no point";
    for (size_t i = 0; i < prima.size(); ++i) EXPECT_EQ(punti[i], prima[i]);
    const struct {
        int Sezione;
        double Distanza, Quota;
    } nuovi[] = {{1, -12.5, 101.2}, {1, 3, 102}, {2, 4, 99}};
    for (int i = 0; i < 3; ++i) {
        const RPSez& p = punti[3 + i];
        EXPECT_EQ(p.Sezione, nuovi[i].Sezione);
        EXPECT_EQ(p.Tratto, 3);
        EXPECT_EQ(p.Strato, 1);
        EXPECT_EQ(p.DAsse, nuovi[i].Distanza);
        EXPECT_EQ(p.Quota, nuovi[i].Quota);
    }
    EXPECT_EQ(Prova.Dati().Intero("VARIE", "SezioneCorr"), 1);
}

TEST_F(SezioniDelLavoro, AnOpenCellBelongsToWhereItWasOpened) {
    Apri([&](QDialog& f) {
        auto* viste = f.findChild<QTabBar*>();
        viste->setCurrentIndex(2);
        Batti(f, "v6");  // from the point at -8 to the next one
        viste->setCurrentIndex(0);
        Batti(f, "7x");
        for (const char* altrove : {"Sezione successiva", "Inserisce riga", "Ok"}) {
            Premi(f, altrove);
            QTest::qWait(1);
            EXPECT_TRUE(f.isVisible() && f.windowTitle().contains("Sezione A")) << altrove;
        }
        viste->setCurrentIndex(3);
        EXPECT_EQ(viste->currentIndex(), 0);
        QTest::qWait(1);
        QTest::keyClick(f.findChild<GrigliaTabella*>()->viewport()->focusWidget(), Qt::Key_Escape);
        Premi(f, "Ok");
        EXPECT_FALSE(f.isVisible());
    });
    const PuntiSezione punti = Punti();
    ASSERT_EQ(punti.size(), 3u);
    EXPECT_EQ(punti[0].DAsse, 0);
    EXPECT_EQ(punti[1].DAsse, -8);
    EXPECT_EQ(punti[2].DAsse, -2);
}

TEST_F(SezioniDelLavoro, AsksBeforeChangesAreGivenUpAndShowsWhatIsTakenBack) {
    const QByteArray prima = Byte();
    Apri([&](QDialog& f) {
        Batti(f, "7");
        Premi(f, "Sezione precedente");
        EXPECT_TRUE(f.windowTitle().contains("Sezione B"));
        Voce.Risposte = {RispostaNo};
        f.close();
        EXPECT_TRUE(f.isVisible());
        Premi(f, "Annulla modifica");
        EXPECT_TRUE(f.windowTitle().contains("Sezione A"));
        EXPECT_EQ(f.findChild<GrigliaTabella*>()->RigaCorrente(), 0);
        Batti(f, "7");  // and leaves with the cell open
        Voce.Risposte = {RispostaSi};
        f.close();
    });
    EXPECT_EQ(Voce.Messaggi.size(), 2u);
    EXPECT_EQ(Byte(), prima);
}

TEST_F(SezioniDelLavoro, CanBeChosenWhicheverStretchIsCurrent) {
    for (const int tronco : {-1, 3, 4}) {  // the last has no sections
        Prova.Dati().Scrivi({{"VARIE", "SezioneCorr", 0}, {"VARIE", "TroncoCorrente", tronco}});
        NellaFinestra([&] { EditaSezione(editor, Prova, nullptr); },
                      [&](QDialog& f) {
                          EXPECT_EQ(f.findChild<QListWidget*>()->count(), 2) << tronco;
                          f.reject();
                      });
    }
}
