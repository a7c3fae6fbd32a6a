#include "design/profile/new_sections_window.h"

#include <gtest/gtest.h>

#include <QtWidgets/QAbstractButton>
#include <QtWidgets/QLineEdit>

#include "design/route/axis.h"
#include "design/route/route_edits.h"
#include "design/sections/project_plan.h"
#include "design/sections/section_marks.h"
#include "jobs/layers.h"
#include "jobs/stretches.h"
#include "jobs/tables/table_grid_widget.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

// A straight of 100 m whose chainages start at 1000.
class FinestraSezioni : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ArchiviaTronchi({{1, "Asse", "", 1000}});
        ElementoPercorso retta = ElementoDaGeometria(ElementoPiano::Rettifilo({500, 0}, {600, 0}), 1);
        retta.ProgTot = 1000;
        Archivia<ElementoPercorso>(ArchivioPercorso, {retta});
        // The drawing of the plan is offered when the window closes.
        DopoChiusura.callOnTimeout([this] {
            auto* finestra = qobject_cast<QDialog*>(QApplication::activeModalWidget());
            if (!finestra || finestra->windowTitle() != "Disegno planimetria del profilo") return;
            ++Offerta;
            finestra->reject();
        });
        DopoChiusura.start(10);
    }

    static void Scrivi(QDialog& finestra, const char* nome, const char* valore) {
        Campo<QLineEdit>(finestra, nome)->setText(valore);
    }

    QTimer DopoChiusura;
    int Offerta = 0;
};

}  // namespace

TEST_F(FinestraSezioni, InsertARowAndDuplicateOne) {
    NellaFinestra([&] { InserimentoSezioni(editor, Prova, nullptr, Inserimento::ConPasso); },
                  [&](QDialog& finestra) {
                      Premi(finestra, "Esegui");
                      EXPECT_EQ(Voce.Messaggi.back(), "Il valore della lunghezza non è corretto!");
                      Scrivi(finestra, "Larghezza:", "10");
                      Scrivi(finestra, "Passo:", "0");
                      Premi(finestra, "Esegui");
                      EXPECT_EQ(Voce.Messaggi.back(), "Il valore del passo non è corretto!");
                      Scrivi(finestra, "Passo:", "0.1");
                      Scrivi(finestra, "Progressiva finale:", "1001");
                      Premi(finestra, "Esegui");
                      EXPECT_EQ(Letti<ElementoPercorso>(ArchivioPercorso).size(), 12u) << "stored at once";
                      Premi(finestra, "Esegui");
                      EXPECT_EQ(Voce.Messaggi.back(), "Sezioni che c'erano già, non ripetute: 11");
                      finestra.reject();
                  });
    EXPECT_EQ(Offerta, 1) << "what was inserted is drawn, however the window is closed";
    EXPECT_EQ(Letti<RPSez>(ArchivioSezioni).size(), 22u);

    NellaFinestra([&] { InserimentoSezioni(editor, Prova, nullptr, Inserimento::Duplica); },
                  [&](QDialog& finestra) {
                      EXPECT_FALSE(Campo<QAbstractButton>(finestra, "Esegui")->isEnabled());
                      finestra.findChild<GrigliaTabella*>()->VaiARiga(0);
                      Premi(finestra, "--->");
                      Scrivi(finestra, "Progressiva:", "1050");
                      Premi(finestra, "Esegui");
                      Scrivi(finestra, "Progressiva:", "1040");
                      Premi(finestra, "Esegui");
                      finestra.findChild<GrigliaTabella*>()->VaiARiga(0);
                      Premi(finestra, "--->");
                      EXPECT_EQ(Campo<QLineEdit>(finestra, "Nome:")->text(), "1-bis3");
                      Scrivi(finestra, "Progressiva:", "50");
                      Premi(finestra, "Esegui");
                      EXPECT_EQ(Voce.Messaggi.back(), "Problemi nella creazione della sezione");
                  });
    const Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    ASSERT_EQ(percorso.size(), 14u);
    EXPECT_EQ(percorso[12].NomeSez, "1-bis2");
    EXPECT_EQ(percorso.back().NomeSez, "1-bis");
    EXPECT_EQ(percorso.back().Progres, 50);
    EXPECT_EQ(percorso.back().VI.Nord, 5);
    EXPECT_EQ(Letti<RPSez>(ArchivioSezioni).back().Est, 540);
}

// At a step of the road two sections stand at one place, and a copy of the first belongs before the second.
// Its chainage is computed back from the one along the road.
TEST_F(FinestraSezioni, ACopyStandsDirectlyBehindItsOriginal) {
    NellaFinestra([&] { InserimentoSezioni(editor, Prova, nullptr, Inserimento::PartiUguali); },
                  [&](QDialog& finestra) {
                      Scrivi(finestra, "Larghezza:", "10");
                      Scrivi(finestra, "Numero sezioni:", "14");
                      Premi(finestra, "Esegui");
                  });
    NellaFinestra([&] { InserimentoSezioni(editor, Prova, nullptr, Inserimento::Duplica); },
                  [&](QDialog& finestra) {
                      for (int codice = 1; codice <= 14; ++codice)
                          for (const char* nome : {"prima", "seconda"}) {
                              const auto dove = [&](const Percorso& percorso) {
                                  return std::ranges::find(percorso, codice, &ElementoPercorso::CodSez) -
                                         percorso.begin();
                              };
                              finestra.findChild<GrigliaTabella*>()->VaiARiga(
                                  int(dove(Letti<ElementoPercorso>(ArchivioPercorso))));
                              Premi(finestra, "--->");
                              Scrivi(finestra, "Nome:", nome);
                              Premi(finestra, "Esegui");
                              const Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
                              EXPECT_EQ(percorso[size_t(dove(percorso)) + 1].NomeSez, nome) << codice;
                          }
                  });
}

TEST_F(FinestraSezioni, ACopyKeepsWhatWasMeasuredAndLiftsTheDesign) {
    ASSERT_TRUE(CopiaFileLavoro({TRELVO_DATA "/Dati/", "ESEMPIO"}, Prova));
    ListaStrati strati = CaricaStrati(Prova);
    strati.push_back({"Mese 1", 3, TipoDaOrdinare, StratoProgetto});
    ASSERT_TRUE(SalvaStrati(Prova, strati));
    const Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    const auto sezione = std::ranges::find(percorso, Elemento::Sezione, &ElementoPercorso::Tipo);
    PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
    punti.push_back({.Tratto = 1, .Sezione = sezione->CodSez, .Strato = 3, .DAsse = 7, .Quota = 100});
    Archivia(ArchivioSezioni, punti);
    // The copy gets the code of a section that was corrected by hand, and is gone.
    const int libero = std::ranges::max(percorso, {}, &ElementoPercorso::CodSez).CodSez + 1;
    Prova.Dati().Scrivi({VoceCorrette({{libero, 1}})});
    const auto quote = [this](int codice, int strato) {
        std::vector<double> sue;
        for (const RPSez& p : Letti<RPSez>(ArchivioSezioni))
            if (p.Sezione == codice && p.Strato == strato && p.Quota) sue.push_back(*p.Quota);
        return sue;
    };
    NellaFinestra([&] { InserimentoSezioni(editor, Prova, nullptr, Inserimento::Duplica); },
                  [&](QDialog& finestra) {
                      finestra.findChild<GrigliaTabella*>()->VaiARiga(int(sezione - percorso.begin()));
                      Premi(finestra, "--->");
                      Scrivi(finestra, "Progressiva:", "310");
                      Premi(finestra, "Esegui");
                      ASSERT_EQ(Voce.Messaggi.size(), 1u);
                      EXPECT_TRUE(Voce.Messaggi[0].endsWith("nessuno ha misurato: Mese 1"));
                      // A work that is closed right here was measured here.
                      Scrivi(finestra, "Progressiva:", "0.01");
                      Premi(finestra, "Esegui");
                      EXPECT_EQ(Voce.Messaggi.size(), 1u);
                  });
    int copia = 0;
    for (const ElementoPercorso& e : Letti<ElementoPercorso>(ArchivioPercorso))
        if (e.Tipo == Elemento::Sezione && std::abs(e.Progres - 310) < 0.001) copia = e.CodSez;
    ASSERT_EQ(copia, libero);
    EXPECT_TRUE(SezioniCorrette(Prova, Letti<RPSez>(ArchivioSezioni)).empty());
    EXPECT_EQ(quote(copia, 3), std::vector{100.0});
    EXPECT_GT(quote(copia, 2).front(), quote(sezione->CodSez, 2).front() + 1);
}

TEST_F(FinestraSezioni, ShowsTheNewSectionAndIsReadyForTheNext) {
    NellaFinestra([&] { InserimentoSezioni(editor, Prova, nullptr, Inserimento::Sezione); },
                  [&](QDialog& finestra) {
                      Scrivi(finestra, "Larghezza:", "10");
                      Scrivi(finestra, "Progressiva:", "1050");
                      Scrivi(finestra, "Nome:", "PONTE");
                      Premi(finestra, "Esegui");
                      EXPECT_EQ(finestra.findChild<GrigliaTabella*>()->RigaCorrente(), 1);
                      Scrivi(finestra, "Progressiva:", "1060");
                      Premi(finestra, "Esegui");
                  });
    EXPECT_EQ(Letti<ElementoPercorso>(ArchivioPercorso).back().NomeSez, "2") << "names are not repeated";
}

// Typed by chainage and distance before there was an axis: a straight to the east, and one to the north that
// is another stretch.
TEST_F(FinestraSezioni, AFieldBookComesToTheAxisThatItGetsLater) {
    const struct {
        Punto Inizio;
        bool ConLinea;  // its ends are known already
        std::vector<const char*> Larghezze;
    } casi[] = {
        {{500, 300}, false, {"0", "0", "12"}}, {{0, 0}, false, {"0", "12"}}, {{500, 300}, true, {"12", "0"}}};
    for (const auto& [inizio, conLinea, larghezze] : casi) {
        const Punto angolo = inizio + Punto{100, 0};
        ElementoPercorso sezione, posata;
        sezione.Tipo = posata.Tipo = Elemento::Sezione, sezione.Tratto = 1, sezione.Progres = 40;
        sezione.CodSez = 1, sezione.VC.Quota = 7;
        ElementoPercorso altra = sezione;
        if (conLinea) Sposta(sezione.VI, inizio + Punto{40, 6}), Sposta(sezione.VF, inizio + Punto{40, -6});
        altra.Tratto = 2, altra.CodSez = 2, altra.Progres = 30;
        posata.Tratto = 1, posata.CodSez = 3, posata.Progres = 60;  // at a slant
        Sposta(posata.VC, inizio + Punto{60, 0});
        Sposta(posata.VI, inizio + Punto{57, 4}), Sposta(posata.VF, inizio + Punto{63, -4});
        Archivia<ElementoPercorso>(
            ArchivioPercorso,
            {ElementoDaGeometria(ElementoPiano::Rettifilo(inizio, angolo), 1), sezione, posata,
             ElementoDaGeometria(ElementoPiano::Rettifilo(angolo, angolo + Punto{0, 100}), 2), altra});
        ArchiviaTronchi({{1, "A"}, {2, "B"}});
        PuntiSezione punti;
        for (const int codice : {1, 2, 3})
            for (const double distanza : {-5, 0, 5})
                punti.push_back({.Tratto = codice == 2 ? 2 : 1,
                                 .Sezione = codice,
                                 .Strato = StratoTerreno,
                                 .DAsse = distanza,
                                 .Quota = 7});
        Archivia(ArchivioSezioni, punti);
        for (const char* larghezza : larghezze) {
            SCOPED_TRACE(larghezza);
            NellaFinestra([&] { InserimentoSezioni(editor, Prova, nullptr, Inserimento::AllargaSezione); },
                          [&](QDialog& finestra) {
                              auto* griglia = finestra.findChild<GrigliaTabella*>();
                              griglia->selectAll();
                              griglia->selectionModel()->setCurrentIndex(griglia->model()->index(1, 0),
                                                                         QItemSelectionModel::NoUpdate);
                              Premi(finestra, "--->");
                              Scrivi(finestra, "Larghezza:", larghezza);
                              Premi(finestra, "Esegui");
                          });
            std::vector<Punto> posti;
            for (RSez& s :
                 CaricaSezioni(Letti<ElementoPercorso>(ArchivioPercorso), Letti<RPSez>(ArchivioSezioni))) {
                EXPECT_EQ(s.Testa.VC.Quota, 7);
                CollocaPunti(s, {});
                for (const RPSez& p : s.Punti) posti.push_back(p.InPianta() - inizio);
            }
            const std::vector<Punto> attesi = {{40, 5},  {40, 0},  {40, -5},  {57, 4},  {60, 0},
                                               {63, -4}, {95, 30}, {100, 30}, {105, 30}};
            ASSERT_EQ(posti.size(), attesi.size());
            for (size_t i = 0; i < posti.size(); ++i) EXPECT_LT(Lunghezza(posti[i] - attesi[i]), 0.001) << i;
        }
    }
    EXPECT_TRUE(Voce.Messaggi.empty());
}

TEST_F(FinestraSezioni, AtNotablePointsLeavesOutPlacesThatHaveOne) {
    ElementoPercorso presente;
    presente.Tratto = 1, presente.Tipo = Elemento::Sezione, presente.CodSez = 7, presente.NomeSez = "1";
    Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    percorso.push_back(presente);
    Archivia(ArchivioPercorso, percorso);
    for (const int atteso : {2, 2}) {  // at the start and before the end, however often it is asked for
        NellaFinestra([&] { SezioniSuPuntiNotevoli(editor, Prova, nullptr); },
                      [](QDialog& finestra) {
                          finestra.findChild<QLineEdit*>()->setText("10");
                          finestra.accept();
                      });
        QStringList nomi;
        for (const ElementoPercorso& e : Letti<ElementoPercorso>(ArchivioPercorso))
            if (e.Tipo == Elemento::Sezione) nomi += e.NomeSez;
        EXPECT_EQ(nomi.size(), atteso);
        EXPECT_EQ(nomi.removeDuplicates(), 0);
    }
}

TEST_F(FinestraSezioni, APointTakesOnlyAnElevation) {
    NellaFinestra([&] { InserimentoSezioni(editor, Prova, nullptr, Inserimento::Punto); },
                  [&](QDialog& finestra) {
                      for (const char* quota : {"abc", "", "12.5"}) {
                          Scrivi(finestra, "Quota punto:", quota);
                          Premi(finestra, "Esegui");
                      }
                  });
    EXPECT_EQ(Voce.Messaggi.size(), 1u);
    const Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    ASSERT_EQ(percorso.size(), 3u);
    EXPECT_EQ(percorso[0].VC.Quota, 12.5);
    EXPECT_FALSE(percorso[1].VC.Quota);
}
