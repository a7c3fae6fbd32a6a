#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QPlainTextEdit>

#include "cad/entities/pen.h"
#include "cad/files/dxf_reader.h"
#include "cad/files/new_drawing.h"
#include "design/profile/import_dialogs.h"
#include "design/route/axis.h"
#include "design/templates/stored_project.h"
#include "jobs/archives/route.h"
#include "jobs/archives/sections.h"
#include "jobs/layers.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

QLineEdit* NomeFile(const QDialog& finestra) {
    for (auto* campo : finestra.findChildren<QLineEdit*>())
        if (campo->accessibleName() == "Nome file:") return campo;
    return nullptr;
}

struct LineaDxf {
    const char* Layer;
    Punto3 Da, A;
};

// The road and the terrain of a job come from files; its section has points already.
class DisegniPerIlProfilo : public ConLavoro {
 protected:
    QString Dxf(const std::vector<LineaDxf>& linee) {
        const QString nome = Cartella.path() + "/linee.dxf";
        QFile file(nome);
        EXPECT_TRUE(file.open(QFile::WriteOnly));
        QString testo = "0\nSECTION\n2\nENTITIES\n";
        for (const LineaDxf& l : linee) {
            testo += QString("0\nLINE\n8\n%1\n").arg(l.Layer);
            for (const auto& [p, codice] : {std::pair(l.Da, 10), {l.A, 11}})
                testo += QString("%1\n%2\n%3\n%4\n%5\n%6\n")
                             .arg(codice)
                             .arg(p.Est)
                             .arg(codice + 10)
                             .arg(p.Nord)
                             .arg(codice + 20)
                             .arg(p.Quota);
        }
        file.write((testo + "0\nENDSEC\n0\nEOF\n").toLatin1());
        return nome;
    }
    // Fills in the dialog; what follows it is closed.
    void Esegui(void (*comando)(Editor&, const Lavoro&, QWidget*), const QString& file,
                std::vector<Risposta> risposte) {
        Voce.Risposte = std::move(risposte);
        Voce.Messaggi.clear();
        QTimer altre;
        QObject::connect(&altre, &QTimer::timeout, [] {
            auto* aperta = qobject_cast<QDialog*>(QApplication::activeModalWidget());
            if (aperta && !NomeFile(*aperta)) aperta->reject();
        });
        altre.start(5);
        NellaFinestra([&] { comando(editor, Prova, nullptr); },
                      [&](QDialog& f) {
                          NomeFile(f)->clear();
                          f.accept();
                          EXPECT_TRUE(MessaggioVisibile(f).contains("nome del dxf"));
                          NomeFile(f)->setText(file);
                          f.accept();
                      });
    }
};

}  // namespace

TEST_F(DisegniPerIlProfilo, NameSectionsWhoseTracesCrossTheRoadTwice) {
    Esegui(ImportaProfiloDaDxf,
           Dxf({{"PROFILO", {0, 0}, {100, 0}},
                {"PROFILO", {100, 0}, {100, 50}},
                {"PROFILO", {100, 50}, {0, 50}},
                {"SEZIONI", {30, 10}, {30, -10}},
                {"SEZIONI", {60, 70}, {60, -10}}}),
           {});
    ASSERT_FALSE(Voce.Messaggi.empty());
    EXPECT_TRUE(Voce.Messaggi.back().endsWith("più vicino alla sua metà: sezione 2"))
        << Voce.Messaggi.back().toStdString();
}

TEST_F(DisegniPerIlProfilo, ReplaceTheRouteAndItsSectionsOnlyWhenAllIsRight) {
    const LineaDxf asse{"PROFILO", {0, 0}, {100, 0}}, sezione{"SEZIONI", {50, 10}, {50, -10}};
    Esegui(ImportaProfiloDaDxf, Dxf({asse, sezione}), {});
    EXPECT_EQ(Letti<ElementoPercorso>(ArchivioPercorso).size(), 4u) << "with two vertices";

    const LineaDxf terreno[] = {{"RETE", {-5, 5, 10}, {105, 5, 10}}, {"RETE", {-5, -5, 20}, {105, -5, 20}}};
    Archivia<RPSez>(ArchivioSezioni, {RPSez{.Tratto = 1, .Sezione = 1, .Strato = StratoProgetto}});
    Esegui(ProiettaProfiloSuDtm, Dxf({terreno[0], terreno[1]}), {});
    EXPECT_TRUE(Voce.Messaggi.empty()) << "nothing to lose, nothing to ask";
    EXPECT_EQ(Letti<RPSez>(ArchivioSezioni).size(), 5u);
    for (const ElementoPercorso& e : Letti<ElementoPercorso>(ArchivioPercorso)) {
        if (e.Tipo == Elemento::Sezione) {
            EXPECT_EQ(e.VC.Quota, 15);
        }
    }

    const auto intatto = [&] {
        return Letti<ElementoPercorso>(ArchivioPercorso).size() == 4 &&
               Letti<RPSez>(ArchivioSezioni).size() == 5;
    };
    Esegui(ProiettaProfiloSuDtm, Dxf({{"RETE", {500, 5, 10}, {600, 5, 10}}}), {});
    EXPECT_TRUE(intatto()) << "the terrain lies elsewhere";
    Esegui(ImportaProfiloDaDxf, Dxf({{"ALTRO", {0, 0}, {100, 0}}}), {});
    EXPECT_TRUE(intatto()) << "no road in the file";
    Esegui(ImportaProfiloDaDxf, Cartella.path() + "/manca.dxf", {});
    EXPECT_TRUE(intatto());
    ScriviFile(Prova.File(ArchivioAssegnazioni), ScriviProgetto({{1, {"", "Tipo IV"}}}, Prova.Nome));
    Esegui(ImportaProfiloDaDxf, Dxf({asse, sezione}), {RispostaNo});
    EXPECT_TRUE(intatto() && CaricaProgetto(Prova)->contains(1));
    EXPECT_TRUE(Voce.Messaggi.front().contains("sezioni 1, punti 5")) << Voce.Messaggi.front().toStdString();
    Esegui(ImportaProfiloDaDxf, Dxf({asse, sezione}), {RispostaSi});
    EXPECT_TRUE(Letti<RPSez>(ArchivioSezioni).empty()) << "they were of the old section";
    EXPECT_TRUE(CaricaProgetto(Prova)->empty()) << "the new section has its code";
}

// Two flights in the open drawing: the ground is the one that the user sees, saved or not.
TEST_F(DisegniPerIlProfilo, ProjectTheGroundThatIsSeen) {
    Esegui(ImportaProfiloDaDxf, Dxf({{"PROFILO", {0, 0}, {100, 0}}, {"SEZIONI", {50, 10}, {50, -10}}}), {});
    const auto quota = [&] {
        for (const ElementoPercorso& e : Letti<ElementoPercorso>(ArchivioPercorso))
            if (e.Tipo == Elemento::Sezione) return e.VC.Quota.value_or(0);
        return -1.0;
    };
    const QString file = Dxf({{"VOLO1", {-5, 5, 10}, {105, 5, 10}},
                              {"VOLO1", {-5, -5, 10}, {105, -5, 10}},
                              {"VOLO2", {-5, 5, 30}, {105, 5, 30}},
                              {"VOLO2", {-5, -5, 30}, {105, -5, 30}},
                              {"TRONCO1", {0, 0, 7}, {100, 0, 7}}});
    editor.disegno = LeggiDxf(file, DisegnoVuoto(editor), Voce).disegno;
    editor.FileDisegno = file;
    const auto congela = [&](const QString& nome) {
        for (InfoLayer& l : editor.disegno.ModificaTabelle().ListaLayer)
            if (l.Nome.startsWith(nome)) l.Congelato = true;
        editor.disegno.SegnaModificato(true);
    };
    congela("VOLO1");
    Esegui(ProiettaProfiloSuDtm, file, {});
    EXPECT_EQ(quota(), 30);
    EXPECT_EQ(Voce.Righe.back(),
              "Terreno preso da " + QFileInfo(file).fileName() +
                  ", layer: VOLO2. Linee lasciate fuori per il nome del loro layer: TRONCO1"
                  ". Linee congelate, lasciate fuori, sui layer: VOLO1");
    congela("VOLO");
    Esegui(ProiettaProfiloSuDtm, file, {});
    EXPECT_TRUE(Voce.Messaggi.back().endsWith(
        "non contano.\nLinee lasciate fuori per il nome del loro layer: TRONCO1\n"
        "Linee congelate, lasciate fuori, sui layer: VOLO1, VOLO2"))
        << Voce.Messaggi.back().toStdString();
    EXPECT_EQ(quota(), 30);
    Penna(editor.disegno).Linea({-5, 5, 0}, {105, 5, 0});
    Esegui(ProiettaProfiloSuDtm, file, {RispostaNo});
    EXPECT_TRUE(
        Voce.Messaggi.back().contains("piatto.\nLinee lasciate fuori per il nome del loro layer: TRONCO1\n"
                                      "Linee congelate, lasciate fuori, sui layer: VOLO1, VOLO2\n"))
        << Voce.Messaggi.back().toStdString();

    editor.FileDisegno.clear();
    const LineaDxf piatte[] = {{"MAPPA", {-5, 5}, {105, 5}}, {"MAPPA", {-5, -5}, {105, -5}}};
    Esegui(ProiettaProfiloSuDtm, Dxf({piatte[0], piatte[1]}), {RispostaNo});
    EXPECT_TRUE(Voce.Messaggi.back().contains("risulterebbe piatto"));
    EXPECT_EQ(quota(), 30);
    Esegui(ProiettaProfiloSuDtm, Dxf({piatte[0], piatte[1]}), {RispostaSi});
    EXPECT_EQ(quota(), 0);
}

// A road without its corners beside the one that comes in doesn't get any.
TEST_F(DisegniPerIlProfilo, LeaveTheOtherRoadsAsTheyAre) {
    const LineaDxf asse{"PROFILO", {0, 0}, {100, 0}};
    Esegui(ImportaProfiloDaDxf, Dxf({asse}), {});
    auto percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    std::erase_if(percorso, [](const ElementoPercorso& e) { return e.Tipo == Elemento::Vertice; });
    Archivia(ArchivioPercorso, percorso);
    ScriviVoci(Prova.Dati(), {{"PROFDADXF", "AggiungiSez", 1}}, Voce);
    Esegui(ImportaProfiloDaDxf, Dxf({asse}), {});
    std::map<int, int> righe;
    for (const ElementoPercorso& e : Letti<ElementoPercorso>(ArchivioPercorso)) ++righe[e.Tratto];
    EXPECT_EQ(righe, (std::map<int, int>{{1, 1}, {2, 3}}));
}

// The ground may be put together from several surveys, stretch by stretch. Another job begins anew.
TEST_F(DisegniPerIlProfilo, AreProjectedAsLastTimeInTheSameJob) {
    Archivia(ArchivioPercorso,
             Percorso{ElementoDaGeometria(ElementoPiano::Rettifilo({0, 0}, {100, 0}), 1),
                      ElementoDaGeometria(ElementoPiano::Rettifilo({0, 50}, {100, 50}), 2)});
    const Lavoro altro{Prova.Cartella, "ALTRO"};
    ASSERT_TRUE(CreaLavoro(altro, Voce));
    ASSERT_TRUE(ScriviTabella(*LeggiTabella(Prova.File(ArchivioPercorso)), altro.File(ArchivioPercorso)));
    const QString terreno = Dxf({{"RETE", {50, -5, 10}, {50, 55, 10}}});
    const auto scelte = [](const QDialog& f) {
        return std::pair(Campo<QComboBox>(f, "Calcola:"), Campo<QComboBox>(f, "Tronco da proiettare :"));
    };
    const auto proposte = [&](const Lavoro& lavoro) {
        std::pair<int, int> trovate;
        NellaFinestra([&] { ProiettaProfiloSuDtm(editor, lavoro, nullptr); },
                      [&](QDialog& f) {
                          const auto [modo, tronco] = scelte(f);
                          trovate = {modo->currentIndex(), tronco->currentIndex()};
                      });
        return trovate;
    };
    EXPECT_EQ(proposte(Prova), std::pair(0, 0));
    NelleFinestre([&] { ProiettaProfiloSuDtm(editor, Prova, nullptr); },
                  {[&](QDialog& f) {
                       const auto [modo, tronco] = scelte(f);
                       modo->setCurrentIndex(2), tronco->setCurrentIndex(2);
                       NomeFile(f)->setText(terreno);
                       f.accept();
                   },
                   [](QDialog& f) {
                       const auto* testo = f.findChild<QPlainTextEdit*>();
                       ASSERT_TRUE(testo);
                       EXPECT_EQ(testo->toPlainText(), "Tronchi non proiettati, rimasti come erano: 1");
                   },
                   [](QDialog&) {}});
    EXPECT_EQ(proposte(Prova), std::pair(2, 2));
    EXPECT_EQ(proposte(altro), std::pair(0, 0));
}

// An axis that was corrected would come to lie beside its former self.
TEST_F(DisegniPerIlProfilo, ReplaceTheRoadUnlessTheSameJobHasChosenToAdd) {
    const Lavoro altro{Prova.Cartella, "ALTRO"};
    ASSERT_TRUE(CreaLavoro(altro, Voce));
    for (const auto comando : {ImportaProfiloDaDxf, CreaProfiloDaDtm}) {
        const auto scelta = [&](const Lavoro& lavoro, bool aggiungi = false) {
            int proposta = -1;
            NellaFinestra([&] { comando(editor, lavoro, nullptr); },
                          [&](QDialog& f) {
                              auto* scelte = Campo<QComboBox>(f, "Aggiungi al profilo");
                              proposta = scelte->currentIndex();
                              if (!aggiungi) return;
                              scelte->setCurrentIndex(1);
                              NomeFile(f)->setText("manca.dxf");
                              f.accept();
                          });
            return proposta;
        };
        EXPECT_EQ(scelta(Prova, true), 0);
        EXPECT_EQ(scelta(Prova), 1);
        EXPECT_EQ(scelta(altro), 0);
    }
}

TEST_F(DisegniPerIlProfilo, MakeAProfileFromContourLines) {
    const LineaDxf curve[] = {{"curvez", {10, -5, 20}, {10, 5, 20}}, {"CURVEZ", {60, -5, 25}, {60, 5, 25}}};
    Esegui(CreaProfiloDaDtm, Dxf({curve[0], curve[1]}), {});
    EXPECT_TRUE(Letti<ElementoPercorso>(ArchivioPercorso).empty()) << "no axis";
    Esegui(CreaProfiloDaDtm, Dxf({curve[0], curve[1], {"TRACCIATO", {0, 0}, {100, 0}}}), {});
    const auto percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    ASSERT_EQ(percorso.size(), 5u);
    EXPECT_NEAR(percorso.front().VC.Quota.value_or(0), 19, 1e-3);
    EXPECT_NEAR(percorso.back().VC.Quota.value_or(0), 29, 1e-3);
}
