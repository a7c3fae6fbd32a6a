#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QTreeWidget>

#include "cad/entities/command_codes.h"
#include "design/curves/curve_command.h"
#include "design/profile/profile_dialogs.h"
#include "design/profile/profile_edits.h"
#include "design/route/axis.h"
#include "design/route/axis_elevations.h"
#include "design/route/joined_stretches.h"
#include "design/route/road.h"
#include "design/sections/volumes.h"
#include "design/templates/stored_project.h"
#include "jobs/job_files.h"
#include "jobs/job_index.h"
#include "jobs/layers.h"
#include "jobs/tables/table_grid_widget.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

// The shipped road goes on along a second stretch with one section.
class StradaDiEsempio : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ASSERT_TRUE(CopiaFileLavoro({TRELVO_DATA "/Dati/", "ESEMPIO"}, Prova));
        ASSERT_TRUE(ScriviDatiGenerali(Prova, {.Nome = Prova.Nome}, Voce));
        Percorso percorso = Route();
        const Asse::Pezzo fine = Asse(percorso).Pezzi().back();
        const double verso = fine.Piano.DirezioneIn(fine.Piano.Lunghezza());
        const auto posto = [&](double progressiva) {
            return fine.Piano.Fine() + Direzione(verso) * progressiva;
        };
        ElementoPercorso rettifilo = ElementoDaGeometria(ElementoPiano::Rettifilo(posto(0), posto(60)), 2);
        percorso.push_back(rettifilo);
        for (const double progressiva : {0.0, 30.0, 60.0}) {
            ElementoPercorso e;
            e.Tratto = 2, e.Progres = progressiva, e.VC = Punto3(posto(progressiva), 140), e.QProg = 141;
            e.Tipo = progressiva == 30 ? Elemento::Sezione : Elemento::Vertice, e.Liv = 1;
            if (progressiva == 30) e.CodSez = Aggiunta, e.NomeSez = "X";
            percorso.push_back(e);
        }
        Archivia(ArchivioPercorso, percorso);

        auto punti = Letti<RPSez>(ArchivioSezioni);
        for (const double distanza : {-10.0, 0.0, 10.0})
            punti.push_back(
                {.Tratto = 2, .Sezione = Aggiunta, .Strato = StratoTerreno, .DAsse = distanza, .Quota = 140});
        // Beside a surveyed point the same one, typed.
        const auto rilevato = std::ranges::find_if(punti, [](const RPSez& p) {
            return p.Sezione == InCurva && p.Strato == StratoTerreno && p.DAsse > 8 && p.Rilevato();
        });
        ASSERT_NE(rilevato, punti.end());
        RPSez scritto = *rilevato;
        scritto.Est = scritto.Nord = 0, scritto.Nota = "scritto";
        punti.insert(rilevato + 1, scritto);
        Archivia(ArchivioSezioni, punti);
    }

    Percorso Route() const { return Letti<ElementoPercorso>(ArchivioPercorso); }
    static int Riga(const Percorso& percorso, int tratto, double progressiva) {
        return int(std::ranges::find_if(percorso,
                                        [&](const ElementoPercorso& e) {
                                            return e.Puntuale() && e.Tratto == tratto &&
                                                   std::abs(e.Progres - progressiva) < 0.01;
                                        }) -
                   percorso.begin());
    }
    std::vector<double> DistanzeGemelle() const {
        std::vector<double> distanze;
        const auto punti = Letti<RPSez>(ArchivioSezioni);
        for (size_t i = 1; i < punti.size(); ++i)
            if (punti[i].Nota == "scritto") distanze = {punti[i - 1].DAsse, punti[i].DAsse};
        return distanze;
    }
    ScavoRiporto Computo(const Lavoro& lavoro) {
        const ListaSezioni sezioni =
            CaricaSezioni(LeggiRecord<ElementoPercorso>(*LeggiTabella(lavoro.File(ArchivioPercorso))),
                          *LeggiTabella(lavoro.File(ArchivioSezioni)));
        ScavoRiporto totale;
        for (const RVolume& v :
             CalcolaVolumi(sezioni,
                           CalcolaAree(sezioni, CaricaStrati(lavoro), {{StratoTerreno, StratoProgetto}},
                                       LeggiOpzioni(lavoro, Voce), true)[0],
                           FormulaVolumi::Classica))
            totale += v.Volume;
        return totale;
    }
    void SezioniSullAsse() const {
        const Percorso percorso = Route();
        const QuoteAsse quote(percorso, 1);
        for (const RSez& s : CaricaSezioni(percorso, *LeggiTabella(Prova.File(ArchivioSezioni)))) {
            const auto posto = Asse(percorso, s.Testa.Tratto).In(s.Testa.Progres);
            ASSERT_TRUE(posto) << s.Testa.NomeSez.toStdString();
            EXPECT_LT(Distanza2D(posto->Punto, s.Testa.VC), 0.005) << s.Testa.NomeSez.toStdString();
            if (s.Testa.Tratto != 1) continue;
            for (const RPSez& p : s.Punti) {
                if (p.Strato != StratoProgetto || !p.SullAsse()) continue;
                EXPECT_NEAR(p.Quota.value_or(0), quote.Progetto(s.Testa.Progres).value_or(0), 0.002)
                    << s.Testa.NomeSez.toStdString();
            }
        }
    }

    static constexpr int InCurva = 21, Aggiunta = 900;
};

}  // namespace

// Along the whole way of a road: what one command leaves, the next one finds.
TEST_F(StradaDiEsempio, PassesWholeFromCommandToCommand) {
    const ScavoRiporto primo = Computo(Prova);

    // Another curve: the sections come with it, and so does their ground, surveyed or typed.
    const std::vector<double> prima = DistanzeGemelle();
    const Punto vertice{1650610, 4870110};
    editor.vista.ImpostaVista(1, vertice - Punto{100, 100});
    std::shared_ptr<CurvaInCorso> curva;
    AvviaCurva(editor, Prova, Comandi::CurvaConClotoidi, [&](auto scelta) { curva = scelta; });
    editor.MouseDown(editor.vista.XEsatta(vertice.Est), editor.vista.YEsatta(vertice.Nord), 0);
    ASSERT_TRUE(curva);
    const EsitoCurva esito = curva->Prova({100, 60});
    ASSERT_TRUE(curva->Salva(esito)) << esito.Motivo.toStdString();
    curva.reset();
    SezioniSullAsse();
    const std::vector<double> gemelle = DistanzeGemelle();
    ASSERT_EQ(gemelle.size(), 2u);
    EXPECT_GT(std::abs(gemelle[0] - prima[0]), 0.5) << "the axis has moved";
    EXPECT_NEAR(gemelle[0], gemelle[1], 0.05);

    // The grade line: the second stretch loses its elevations, the first one gets another.
    const double alzato = *Route()[Riga(Route(), 1, 0)].QProg + 0.5;
    NellaFinestra([&] { EditaLivellette(editor, Prova, nullptr); },
                  [&](QDialog& f) {
                      auto* modello = f.findChild<GrigliaTabella*>()->model();
                      const Tabella tabella = *LeggiTabella(Prova.File(ArchivioPercorso));
                      auto* tronco = Campo<QComboBox>(f, "Tronco :");
                      tronco->setCurrentIndex(2);
                      ASSERT_EQ(modello->rowCount(), 3);
                      Voce.Risposte = {RispostaSi};
                      Premi(f, "Togli quote Progetto");
                      EXPECT_TRUE(modello->setData(modello->index(2, tabella.Campo(u"VC_QUOTA")), QString()));
                      tronco->setCurrentIndex(1);
                      EXPECT_TRUE(modello->setData(modello->index(0, tabella.Campo(u"QPROG")), alzato));
                      Premi(f, "Chiudi");
                  });
    Percorso percorso = Route();
    EXPECT_EQ(percorso[Riga(percorso, 1, 0)].QProg, alzato);
    EXPECT_FALSE(percorso[Riga(percorso, 2, 0)].QProg);
    EXPECT_FALSE(percorso[Riga(percorso, 2, 60)].VC.Quota) << "an empty elevation is none";
    SezioniSullAsse();

    // A vertical curve where the grade line has a vertex.
    QTimer relazione;  // follows the dialog
    QObject::connect(&relazione, &QTimer::timeout, [] {
        auto* aperta = qobject_cast<QDialog*>(QApplication::activeModalWidget());
        if (aperta && aperta->windowTitle().startsWith("Calcolo")) aperta->accept();
    });
    relazione.start(5);
    const auto quotaIn = [&](double progressiva) { return *QuoteAsse(Route(), 1).Progetto(progressiva); };
    const double spigolo = quotaIn(400);
    NellaFinestra([&] { InserimentoCurvaAltimetrica(editor, Prova, nullptr); },
                  [&](QDialog& f) {
                      auto* vertici = f.findChild<QTreeWidget*>();
                      vertici->setCurrentItem(vertici->topLevelItem(1));
                      Campo<QLineEdit>(f, "Tangente della parabola: m.")->setText("90");
                      Voce.Risposte = {RispostaSi};
                      f.accept();
                  });
    relazione.stop();
    EXPECT_GT(std::abs(quotaIn(400) - spigolo), 0.05);
    SezioniSullAsse();

    // The second stretch becomes a part of the first.
    {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "somma", Voce));
        ASSERT_TRUE(SommaTronchi(strada.Ora.Percorso, strada.Ora.Tronchi, 2, 1));
        ASSERT_TRUE(strada.Salva(Voce));
    }
    for (const RPSez& p : Letti<RPSez>(ArchivioSezioni)) ASSERT_EQ(p.Tratto, 1) << p.Sezione;

    // The design follows all that, a copy has it too, and both have one bill.
    Voce.Risposte = {RispostaSi};
    AggiornaProgetto(Prova, Voce);
    SezioniSullAsse();
    const Lavoro copia{Prova.Cartella, "COPIA"};
    ASSERT_TRUE(DuplicaLavoro(Prova, copia, Voce));
    EXPECT_FALSE(CaricaProgetto(copia)->empty());
    EXPECT_EQ(CaricaProgetto(copia), CaricaProgetto(Prova));
    Voce.Messaggi.clear();
    AggiornaProgetto(copia, Voce);
    EXPECT_TRUE(Voce.Messaggi.empty()) << Voce.Messaggi[0].toStdString();
    const ScavoRiporto ora = Computo(Prova), suo = Computo(copia);
    EXPECT_GT(ora.Riporto, primo.Riporto);
    EXPECT_EQ(suo.Scavo, ora.Scavo);
    EXPECT_EQ(suo.Riporto, ora.Riporto);
}
