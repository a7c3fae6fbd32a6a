#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QPlainTextEdit>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QTreeWidget>

#include "design/profile/profile_dialogs.h"
#include "design/profile/vertical_curves.h"
#include "jobs/archives/route.h"
#include "jobs/archives/sections.h"
#include "jobs/tables/table_grid_widget.h"
#include "platform/program_folders.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

// Two stretches: the first with its grade line and a section, the second without a design.
class ProfiloDelLavoro : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        Percorso percorso;
        for (const auto& [tratto, progressiva, progetto] : {std::tuple(1, 0.0, 10.0),
                                                            {1, 100, 12},
                                                            {1, 200, 10},
                                                            {2, 0, SenzaQuota},
                                                            {2, 50, SenzaQuota}}) {
            ElementoPercorso e;
            e.Tratto = tratto, e.Tipo = Elemento::Vertice, e.Progres = progressiva, e.VC.Quota = 9;
            if (HaQuota(progetto)) e.QProg = progetto, e.Liv = 1;
            percorso.push_back(e);
        }
        ElementoPercorso sezione;
        sezione.Tratto = 1, sezione.Tipo = Elemento::Sezione, sezione.CodSez = 7;
        sezione.Progres = sezione.ProgTot = 90;
        percorso.insert(percorso.begin() + 1, sezione);
        Archivia(ArchivioPercorso, percorso);
    }
};

}  // namespace

TEST_F(ProfiloDelLavoro, PassesFromTheGridToTheSections) {
    const auto byte = [this](const char* archivio) {
        QFile file(Prova.File(archivio));
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    };
    const QByteArray percorso = byte(ArchivioPercorso), sezioni = byte(ArchivioSezioni);
    for (const bool cambia : {false, true}) {
        NellaFinestra([&] { EditaLivellette(editor, Prova, nullptr); },
                      [&](QDialog& f) {
                          auto* griglia = f.findChild<GrigliaTabella*>();
                          EXPECT_EQ(griglia->model()->rowCount(), 6);
                          Campo<QComboBox>(f, "Tronco :")->setCurrentIndex(1);
                          EXPECT_EQ(griglia->model()->rowCount(), 4) << "only the first stretch";
                          const int progetto = LeggiTabella(Prova.File(ArchivioPercorso))->Campo(u"QPROG");
                          if (cambia) griglia->model()->setData(griglia->model()->index(3, progetto), "10.5");
                          Campo<QPushButton>(f, "Chiudi")->click();
                          EXPECT_FALSE(f.isVisible());
                      });
        if (cambia) continue;
        EXPECT_EQ(byte(ArchivioPercorso), percorso) << "who only looks changes nothing";
        EXPECT_EQ(byte(ArchivioSezioni), sezioni);
    }
    const auto punti = Letti<RPSez>(ArchivioSezioni);
    ASSERT_EQ(punti.size(), 2u);
    EXPECT_EQ(punti[0].Quota, 9);
    EXPECT_EQ(punti[1].Quota, 11.8);
    EXPECT_FALSE(Letti<ElementoPercorso>(ArchivioPercorso)[5].QProg) << "the other stretch";
    EXPECT_TRUE(Voce.Messaggi.empty());

    QFile::remove(Prova.File(ArchivioSezioni));
    EditaLivellette(editor, Prova, nullptr);
    EXPECT_EQ(Voce.Messaggi.size(), 1u) << "a road without its sections is not changed";
}

// The profile would give 9 everywhere.
TEST_F(ProfiloDelLavoro, GroundOnTheAxisLiesBetweenWhatTheSectionHasMeasured) {
    const Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    const struct {
        const char *Che, *Scritto;  // Scritto: as its own ground
        std::optional<double> ADestra, NelProfilo;
        double Attesa;
        std::optional<double> Era = {};
    } casi[] = {{"both sides", nullptr, 14, {}, 13},
                {"typed, and in line with the neighbours", "9", 14, {}, 9},
                {"one side", nullptr, {}, {}, 9},
                {"a point of the profile stands there", nullptr, 14, 11, 11},
                {"taken away in the window", "999999.999", 14, {}, 9, 13}};
    for (const auto& caso : casi) {
        SCOPED_TRACE(caso.Che);
        Percorso suo = percorso;
        suo[1].VC.Quota = caso.Era;
        if (caso.NelProfilo) {
            suo.insert(suo.begin() + 2, suo[1]);
            suo[2].Tipo = Elemento::Punto, suo[2].CodSez = 0, suo[2].VC.Quota = caso.NelProfilo;
        }
        Archivia(ArchivioPercorso, suo);
        const RPSez asse{.Tratto = 1, .Sezione = 7, .Strato = 1};
        PuntiSezione punti(3, asse);
        punti[1].Quota = caso.Era;
        punti[0].DAsse = -5, punti[0].Quota = 12, punti[2].DAsse = 5, punti[2].Quota = caso.ADestra;
        Archivia(ArchivioSezioni, punti);
        NellaFinestra([&] { EditaLivellette(editor, Prova, nullptr); },
                      [&](QDialog& f) {
                          Campo<QComboBox>(f, "Tronco :")->setCurrentIndex(1);
                          auto* modello = f.findChild<GrigliaTabella*>()->model();
                          const Tabella tabella = *LeggiTabella(Prova.File(ArchivioPercorso));
                          const auto scrivi = [&](int riga, QStringView campo, const char* testo) {
                              modello->setData(modello->index(riga, tabella.Campo(campo)), testo);
                          };
                          scrivi(0, u"VC_QUOTA", "9.001");
                          if (caso.Scritto) scrivi(1, u"VC_QUOTA", caso.Scritto);
                          Campo<QPushButton>(f, "Chiudi")->click();
                      });
        const Percorso ora = Letti<ElementoPercorso>(ArchivioPercorso);
        EXPECT_NEAR(std::ranges::find(ora, 7, &ElementoPercorso::CodSez)->VC.Quota.value_or(0), caso.Attesa,
                    0.002);
        if (caso.ADestra) {
            EXPECT_NEAR(Letti<RPSez>(ArchivioSezioni)[1].Quota.value_or(0), caso.Attesa, 0.002);
        }
    }
}

TEST_F(ProfiloDelLavoro, AVertexTakesItsVerticalCurveWithIt) {
    Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    const EsitoCurvaAltimetrica curva =
        CalcolaCurvaAltimetrica(percorso, 2, CurvaAltimetrica::DataTangente, 20);
    ASSERT_TRUE(curva) << curva.Motivo.toStdString();
    InserisciCurvaAltimetrica(percorso, {}, curva.Elemento);
    Archivia(ArchivioPercorso, percorso);
    Voce.Risposte = {RispostaSi};
    NelleFinestre([&] { EditaLivellette(editor, Prova, nullptr); }, {[&](QDialog& f) {
                      Campo<QComboBox>(f, "Tronco :")->setCurrentIndex(1);
                      auto* modello = f.findChild<GrigliaTabella*>()->model();
                      const int liv = LeggiTabella(Prova.File(ArchivioPercorso))->Campo(u"LIV");
                      ASSERT_EQ(modello->index(2, liv).data().toInt(), 1);
                      modello->setData(modello->index(2, liv), "0");
                      EXPECT_TRUE(Voce.Messaggi.empty());
                      Campo<QPushButton>(f, "Chiudi")->click();
                  }});
    ASSERT_EQ(Voce.Messaggi.size(), 1u) << "one question, no complaint";
    EXPECT_TRUE(Voce.Messaggi[0].contains("curve altimetriche: 1")) << Voce.Messaggi[0].toStdString();
    EXPECT_TRUE(
        std::ranges::none_of(Letti<ElementoPercorso>(ArchivioPercorso), &ElementoPercorso::Altimetrico));
}

TEST_F(ProfiloDelLavoro, NamesTypedElevationsThatTheGradeLineReplaces) {
    const Tabella percorso = *LeggiTabella(Prova.File(ArchivioPercorso));
    const int progetto = percorso.Campo(u"QPROG"), liv = percorso.Campo(u"LIV");
    NelleFinestre([&] { EditaLivellette(editor, Prova, nullptr); }, {[&](QDialog& f) {
                      Campo<QComboBox>(f, "Tronco :")->setCurrentIndex(1);
                      auto* modello = f.findChild<GrigliaTabella*>()->model();
                      const auto scrivi = [&](int campo, const char* testo) {
                          modello->setData(modello->index(1, campo), testo);
                      };
                      const auto detto = [&] {
                          QString righe;
                          NellaFinestra([&] { Premi(f, "Calcola"); },
                                        [&](QDialog& esito) {
                                            righe = esito.findChild<QPlainTextEdit*>()->toPlainText();
                                        });
                          return righe.contains("progressiva 90.000: 11.800, non 14.500");
                      };
                      scrivi(progetto, "14.5");
                      modello->setData(modello->index(0, liv), "0");
                      Premi(f, "Calcola");
                      EXPECT_EQ(Voce.Messaggi.size(), 1u) << "no grade line, nothing replaced";
                      modello->setData(modello->index(0, liv), "1");
                      EXPECT_TRUE(detto());
                      EXPECT_FALSE(detto()) << "what was computed is no news";
                      scrivi(progetto, "14.5"), scrivi(liv, "1");
                      EXPECT_FALSE(detto()) << "a vertex keeps its own";
                      scrivi(liv, "0"), scrivi(progetto, "14.7");
                      Premi(f, "Annulla modifica");
                      EXPECT_FALSE(detto()) << "taken back";
                      modello->setData(modello->index(2, progetto), "13");
                      EXPECT_FALSE(detto());
                      Premi(f, "Annulla modifica"), Premi(f, "Annulla modifica");
                      modello->setData(modello->index(2, progetto), "14");
                      EXPECT_FALSE(detto()) << "what stands there again was computed once";
                      Premi(f, "Annulla modifica"), Premi(f, "Annulla modifica");
                      scrivi(progetto, "14.6");
                      Campo<QComboBox>(f, "Tronco :")->setCurrentIndex(2);
                      Premi(f, "Chiudi");
                  }});
    ASSERT_EQ(Voce.Messaggi.size(), 2u);
    EXPECT_TRUE(Voce.Messaggi[1].endsWith("progressiva 90.000: 11.800, non 14.600"))
        << Voce.Messaggi[1].toStdString();
}

TEST_F(ProfiloDelLavoro, ShowsGradientsInTheUnitOfTheSettings) {
    for (const auto& [unita, testo] : {std::pair(0, "0.02000"), {2, "2.000%"}, {3, "20.00‰"}}) {
        FileIni(FileIniPrincipale()).Scrivi("ParametriVari", "UnitPendenze", unita);
        NelleFinestre(
            [&] { EditaLivellette(editor, Prova, nullptr); }, {[&, testo = QString(testo)](QDialog& f) {
                const QAbstractItemModel& modello = *f.findChild<GrigliaTabella*>()->model();
                Campo<QComboBox>(f, "Tronco :")->setCurrentIndex(1);
                NellaFinestra([&] { Premi(f, "Calcola"); },
                              [&](QDialog& esito) {
                                  const QString righe = esito.findChild<QPlainTextEdit*>()->toPlainText();
                                  EXPECT_TRUE(righe.contains("positiva: " + testo));
                              });
                const Tabella percorso = *LeggiTabella(Prova.File(ArchivioPercorso));
                const QModelIndex pendenza = modello.index(0, percorso.Campo(u"PENDENZA"));
                EXPECT_EQ(pendenza.data().toString(), testo);
                for (const char* segue : {"PENDENZA", "DISLIV"})
                    EXPECT_FALSE(modello.index(0, percorso.Campo(QString(segue))).flags() &
                                 Qt::ItemIsEditable);
                Premi(f, "Chiudi");
            }});
    }
}

TEST_F(ProfiloDelLavoro, ActsOnDoublePointsWhenOnlyThatChoiceChanges) {
    Archivia(ArchivioSezioni, PuntiSezione{{.Tratto = 1, .Sezione = 7, .Strato = 1, .Quota = 9},
                                           {.Tratto = 1, .Sezione = 7, .Strato = 1, .Quota = 8}});
    const auto nellaScelta = [&](const Lavoro& lavoro, const std::function<void(QComboBox&)>& passo) {
        NellaFinestra([&] { EditaLivellette(editor, lavoro, nullptr); },
                      [&](QDialog& f) {
                          for (QComboBox* c : f.findChildren<QComboBox*>())
                              if (c->count() == 3 && c->itemText(2) == "Cancella punti asse doppi") passo(*c);
                          Campo<QPushButton>(f, "Chiudi")->click();
                      });
    };
    const auto chiudi = [&](int scelta) {
        nellaScelta(Prova, [=](QComboBox& c) { c.setCurrentIndex(scelta); });
        return std::ranges::count(Letti<RPSez>(ArchivioSezioni), 1, &RPSez::Strato);
    };
    EXPECT_EQ(chiudi(0), 2);
    Voce.Risposte = {RispostaSi};  // measured ground goes
    EXPECT_EQ(chiudi(2), 1);

    const Lavoro altro{Prova.Cartella, "ALTRO"};
    ASSERT_TRUE(CreaLavoro(altro, Voce));
    nellaScelta(altro, [](QComboBox& c) { EXPECT_EQ(c.currentIndex(), 0) << "not for another job"; });
    nellaScelta(Prova, [](QComboBox& c) { EXPECT_EQ(c.currentIndex(), 2); });
}

TEST_F(ProfiloDelLavoro, EscAsksAndDropsWhatWasChanged) {
    const Percorso prima = Letti<ElementoPercorso>(ArchivioPercorso);
    Voce.Risposte = {RispostaNo, RispostaSi};
    NellaFinestra([&] { EditaLivellette(editor, Prova, nullptr); },
                  [&](QDialog& f) {
                      auto* modello = f.findChild<GrigliaTabella*>()->model();
                      const int progetto = LeggiTabella(Prova.File(ArchivioPercorso))->Campo(u"QPROG");
                      modello->setData(modello->index(3, progetto), "10.5");
                      f.reject();
                      EXPECT_TRUE(f.isVisible());
                      f.reject();
                      EXPECT_FALSE(f.isVisible());
                  });
    EXPECT_EQ(Letti<ElementoPercorso>(ArchivioPercorso), prima);
}

TEST_F(ProfiloDelLavoro, TakesAVerticalCurveAndAsksBeforeReplacingIt) {
    const auto inserisci = [&](const char* tangente, Risposta risposta) {
        QTimer relazione;  // follows the dialog
        QObject::connect(&relazione, &QTimer::timeout, [] {
            auto* aperta = qobject_cast<QDialog*>(QApplication::activeModalWidget());
            if (aperta && aperta->windowTitle().startsWith("Calcolo")) aperta->accept();
        });
        relazione.start(5);
        NellaFinestra([&] { InserimentoCurvaAltimetrica(editor, Prova, nullptr); },
                      [&](QDialog& f) {
                          auto* vertici = f.findChild<QTreeWidget*>();
                          EXPECT_EQ(vertici->topLevelItemCount(), 3);
                          vertici->setCurrentItem(vertici->topLevelItem(0));
                          Campo<QLineEdit>(f, "Tangente della parabola: m.")->setText(tangente);
                          f.accept();
                          EXPECT_TRUE(MessaggioVisibile(f).contains("che precede")) << "the first vertex";
                          vertici->setCurrentItem(vertici->topLevelItem(1));
                          Voce.Risposte = {risposta};
                          f.accept();
                      });
        for (const ElementoPercorso& e : Letti<ElementoPercorso>(ArchivioPercorso))
            if (e.Altimetrico()) return e.Tangente;
        return 0.0;
    };
    EXPECT_EQ(inserisci("20", RispostaNo), 0);
    EXPECT_EQ(inserisci("20", RispostaSi), 20);
    EXPECT_EQ(inserisci("30", RispostaNo), 20);
    EXPECT_TRUE(Voce.Messaggi.back().contains("Sostituirla"));
    EXPECT_EQ(inserisci("30", RispostaSi), 30);
}
