#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QTableView>

#include "design/templates/element_archive.h"
#include "design/templates/template_dialogs.h"
#include "platform/messages.h"
#include "platform/program_folders.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

class FinestraElemento : public ConLavoro {
 protected:
    using Funzione = decltype(EditaElementoProgetto);
    std::optional<QString> Edita(Funzione edita, const char* categoria, const char* nome,
                                 const std::function<void(QDialog&)>& passi) {
        std::optional<QString> esito;
        NellaFinestra([&] { esito = edita(nullptr, Prova, categoria, nome, Voce); },
                      [&](QDialog& finestra) {
                          ASSERT_TRUE(QTest::qWaitForWindowActive(&finestra));
                          passi(finestra);
                          Voce.Risposte = {RispostaSi};  // what is still open is given up
                      });
        return esito;
    }
    static void Nome(const QDialog& finestra, const char* nome) {
        QWidget* scelta = Campo(finestra, "Nome");
        auto* campo = qobject_cast<QLineEdit*>(scelta);
        if (!campo) campo = scelta->findChild<QLineEdit*>();
        campo->setFocus();
        campo->clear();
        QTest::keyClicks(campo, nome);
        QTest::keyClick(campo, Qt::Key_Return);
    }
    static QByteArray Byte(const QString& nome) {
        QFile file(nome);
        return file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
    }
    // On the design layer; delLavoro: in the job's own copy.
    QString Righe(const char* sezione, bool delLavoro = true) const {
        return (delLavoro ? Prova.Dati() : FileIni(CartellaProgramma() + "Section.Ini")).Testo(sezione, "S2");
    }
};

TEST_F(FinestraElemento, TypedPointsAreCompletedAndStored) {
    const auto nome = Edita(EditaElementoProgetto, "P", "Nuova", [](QDialog& finestra) {
        Batti(finestra, "-5,25\n\n0.025\n0\n0\n-0.025\n5.25\n\n\n");
        finestra.accept();
    });
    EXPECT_EQ(nome, "Nuova");
    for (const bool delLavoro : {true, false})
        EXPECT_EQ(Righe("P_Nuova", delLavoro), "-5.25§-0.13125§0.025§§§0§0§-0.025§§§5.25§-0.13125§§§§");
}

TEST_F(FinestraElemento, ASlopeFollowsItsEnds) {
    Edita(EditaElementoProgetto, "P", "Tipo IV", [](QDialog& finestra) {
        Batti(finestra, "-6\n");
        const QAbstractItemModel* griglia = finestra.findChild<QTableView*>()->model();
        EXPECT_EQ(griglia->index(0, 2).data().toString(), "0.021875");
    });
}

// What is shown is built: the far end follows, and kerbs and slopes beyond it go along.
TEST_F(FinestraElemento, TheEndsFollowATypedSlope) {
    FileIni(CartellaProgramma() + "Section.Ini")
        .Scrivi("P_Cordolo", "S2",
                "-4§0.05§0§§§-4§-0.1§0.025§§§0§0§-0.025§§§4§-0.1§0§§§4§0.05§-0.04§§§5§0.01§§§§");
    FileIni(CartellaProgramma() + "Section.Ini").Scrivi("P_Cordolo", "NAME", "Cordolo");
    Edita(EditaElementoProgetto, "P", "Cordolo", [](QDialog& finestra) {
        QAbstractItemModel& griglia = *finestra.findChild<QTableView*>()->model();
        const auto scrivi = [&](int riga, const char* pendenza) {
            griglia.setData(griglia.index(riga, 2), pendenza, Qt::EditRole);
        };
        const auto quote = [&] {
            QStringList testi;
            for (int riga = 0; riga < griglia.rowCount(); ++riga)
                testi += griglia.index(riga, 1).data().toString();
            return testi.join(' ');
        };
        scrivi(1, "0.05"), scrivi(2, "-0.05");
        EXPECT_EQ(quote(), "-0.05 -0.2 0 -0.2 -0.05 -0.09");
        scrivi(3, "0.3");
        EXPECT_EQ(quote(), "-0.05 -0.2 0 -0.2 -0.05 -0.09") << "a kerb stays upright";
        // The slope beside a point that moves is there to compute with.
        griglia.setData(griglia.index(5, 0), "6", Qt::EditRole);
        Premi(finestra, "Calcola");
        finestra.accept();
    });
    EXPECT_TRUE(Righe("P_Cordolo").endsWith("4§-0.05§-0.02§§§6§-0.09§§§§"))
        << Righe("P_Cordolo").toStdString();
}

TEST_F(FinestraElemento, ASlopeLeadsToTheNextPointOfItsLayer) {
    FileIni(CartellaProgramma() + "Section.Ini")
        .Scrivi({{"A4_Due", "NAME", "Due"}, {"A4_Due", "S2", "0§0§-0.5§§§1§-0.5§-0.5§§§2§-1§-2§§§3§-3§§§§"}});
    Edita(EditaElementoProgetto, "A4", "Due", [&](QDialog& finestra) {
        auto* griglia = finestra.findChild<QTableView*>();
        const auto scrivi = [&](int riga, int colonna, const char* testo) {
            griglia->setCurrentIndex(griglia->model()->index(riga, colonna));
            griglia->model()->setData(griglia->currentIndex(), testo, Qt::EditRole);
        };
        scrivi(1, 3, "Terreno");
        scrivi(0, 2, "-0.25");
        EXPECT_EQ(griglia->model()->index(2, 1).data().toString(), "-0.5");
        scrivi(2, 5, "via");
        Voce.Risposte = {RispostaSi, RispostaSi};
        Premi(finestra, "Cancella riga");
        Premi(finestra, "Tutti gli strati");
        for (QAction* voce : griglia->actions())
            if (voce->text() == "Ricalcola quote") voce->trigger();
        finestra.accept();
    });
    EXPECT_EQ(Righe("A4_Due"), "0§0§-0.833333333333333§§§3§-2.5§§§§");
    EXPECT_EQ(Prova.Dati().Testo("A4_Due", "S1"), "1§-0.5§§§§") << "what isn't shown stays";
}

TEST_F(FinestraElemento, APlatformMayBeTypedFromTheRight) {
    FileIni(CartellaProgramma() + "Section.Ini")
        .Scrivi({{"P_Da destra", "NAME", "Da destra"},
                 {"P_Da destra", "S2", "4§0.05§0§§§4§-0.1§-0.025§§§0§0§0.025§§§-4§-0.1§§§§"}});
    Edita(EditaElementoProgetto, "P", "Da destra", [](QDialog& finestra) {
        QAbstractItemModel& griglia = *finestra.findChild<QTableView*>()->model();
        for (const auto& [riga, pendenza] : {std::pair(1, "-0.05"), {2, "0.05"}})
            griglia.setData(griglia.index(riga, 2), pendenza, Qt::EditRole);
        finestra.accept();
    });
    EXPECT_EQ(Righe("P_Da destra"), "4§-0.05§0§§§4§-0.2§-0.05§§§0§0§0.05§§§-4§-0.2§§§§");
}

TEST_F(FinestraElemento, NothingIsWrittenBeforeOk) {
    const QByteArray prima = Byte(Prova.File(".das"));
    const auto guarda = [](QDialog& finestra) {
        Nome(finestra, "Riporto 3su2");
        Batti(finestra, "7\n");
        Premi(finestra, "Calcola");
    };
    EXPECT_FALSE(Edita(EditaElementoProgetto, "A1", "Scavo 1su1", guarda));
    EXPECT_EQ(Byte(Prova.File(".das")), prima);
    EXPECT_EQ(Edita(EditaElementoProgetto, "A1", "Scavo 1su1", [](QDialog& f) { f.accept(); }), "Scavo 1su1");
    EXPECT_EQ(Byte(Prova.File(".das")), prima) << "who only looks changes nothing";
}

TEST_F(FinestraElemento, ChangesReachOtherJobsAsTheSettingsSay) {
    const QString comEra = Righe("A2_Banchina 1m", false);
    struct {
        int Cancellazioni;
        Risposta Dice;
        bool Comune;
    } const casi[] = {
        {0, RispostaSi, false}, {2, RispostaNo, false}, {2, RispostaSi, true}, {1, RispostaNo, true}};
    int metri = 1;
    for (const auto& caso : casi) {
        FileIni(FileIniPrincipale()).Scrivi("ParametriVari", "Cancellazioni", caso.Cancellazioni);
        ++metri;
        const QString atteso = QString("0§0§%2§§§%1§-0.04§§§§").arg(metri).arg(TestoReale(-0.04 / metri));
        Edita(EditaElementoProgetto, "A2", "Banchina 1m", [&](QDialog& finestra) {
            Batti(finestra, "v" + QString::number(metri) + "\n");
            Voce.Risposte = {caso.Dice};
            finestra.accept();
        });
        EXPECT_EQ(Righe("A2_Banchina 1m"), atteso);
        EXPECT_EQ(Righe("A2_Banchina 1m", false), caso.Comune ? atteso : comEra) << metri;
    }
    // Deleting asks, once.
    FileIni(FileIniPrincipale()).Scrivi("ParametriVari", "Cancellazioni", 0);
    for (const Risposta risposta : {RispostaNo, RispostaSi}) {
        Edita(EditaElementoProgetto, "A2", "Banchina 1m", [&](QDialog& finestra) {
            Voce.Messaggi.clear();
            Voce.Risposte = {risposta};
            Premi(finestra, "Cancella");
            EXPECT_EQ(Voce.Messaggi.size(), risposta == RispostaSi ? 2u : 1u) << "the shared one stays";
        });
        EXPECT_EQ(Righe("A2_Banchina 1m").isEmpty(), risposta == RispostaSi);
    }
    EXPECT_FALSE(Righe("A2_Banchina 1m", false).isEmpty());
}

TEST_F(FinestraElemento, ACopyNeedsNothingButItsName) {
    const auto nome = Edita(EditaElementoProgetto, "P", "Tipo IV", [](QDialog& finestra) {
        Nome(finestra, "Tipo I");
        finestra.accept();
    });
    EXPECT_EQ(nome, "Tipo I") << "as it was typed";
    EXPECT_EQ(Righe("P_Tipo I"), Righe("P_Tipo IV", false));
    EXPECT_EQ(Prova.Dati().Testo("P_Tipo I", "NOTE"), "") << "it is another one";
}

TEST_F(FinestraElemento, ANewNameKeepsThePoints) {
    const auto nome = Edita(EditaElementoProgetto, "A3", "Cunetta alla francese", [&](QDialog& finestra) {
        auto* griglia = finestra.findChild<QTableView*>();
        Nome(finestra, "Mia");
        EXPECT_EQ(griglia->model()->rowCount(), 3);
        for (const char* vietato : {"", "a=b", "a[1]"}) {
            Nome(finestra, vietato);
            finestra.accept();
            EXPECT_TRUE(finestra.isVisible()) << vietato;
        }
        Nome(finestra, "Larga - 2 m");
        // What would part the fields of the file.
        griglia->model()->setData(griglia->model()->index(1, 4), "orlo § fine");
        finestra.accept();
    });
    EXPECT_EQ(nome, "Larga - 2 m");
    EXPECT_TRUE(Righe("A3_Larga - 2 m").contains("orlo & fine"));
}

TEST_F(FinestraElemento, OlderElementsAreCopiedOrRenamed) {
    const QString righe = Righe("F_Fosso", false);
    const auto chiama = [&](const char* prima, const char* poi, Risposta duplica) {
        return Edita(EditaElementoSezione, "F", prima, [&](QDialog& finestra) {
            Nome(finestra, poi);
            Voce.Risposte = {duplica};
            finestra.accept();
        });
    };
    EXPECT_EQ(chiama("Fosso", "Copia", RispostaSi), "Copia");
    EXPECT_FALSE(chiama("Copia", "fosso", RispostaSi)) << "another one has this name";
    EXPECT_EQ(chiama("Copia", "Canale", RispostaNo), "Canale");
    EXPECT_EQ(Righe("F_Fosso", false), righe);
    EXPECT_EQ(Righe("F_Canale", false), righe);
    EXPECT_EQ(Righe("F_Copia", false), "");
}

}  // namespace
