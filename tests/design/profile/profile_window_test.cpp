#include "design/profile/profile_window.h"

#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtWidgets/QAbstractButton>
#include <QtWidgets/QTabBar>
#include <QtWidgets/QTableWidget>
#include <QtWidgets/QTreeWidget>

#include "design/route/axis.h"
#include "jobs/archives/points.h"
#include "jobs/archives/polygonal.h"
#include "jobs/archives/route.h"
#include "jobs/archives/sections.h"
#include "jobs/tables/table_grid_widget.h"
#include "platform/messages.h"
#include "support/dialogs.h"
#include "support/sample_route.h"
#include "support/test_job.h"

namespace {

// The shipped road with a section of two points.
class FinestraProfilo : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        const Lavoro esempio{QString(TRELVO_DATA) + "/Dati/", "ESEMPIO"};
        ASSERT_TRUE(CopiaFileLavoro(esempio, Prova));
        Percorso percorso = AsseDiEsempio();
        ElementoPercorso sezione;
        sezione.Tratto = 1, sezione.Tipo = Elemento::Sezione, sezione.CodSez = 3, sezione.NomeSez = "A";
        sezione.Progres = 1300;
        percorso.push_back(sezione);
        Archivia(ArchivioPercorso, percorso);
        Archivia<RPSez>(ArchivioSezioni, {{.Tratto = 1, .Sezione = 3}, {.Tratto = 1, .Sezione = 4}});
    }

    // The element of this row of the archive.
    static void Scegli(QDialog& finestra, int riga) {
        auto* albero = finestra.findChild<QTreeWidget*>();
        for (QTreeWidgetItemIterator voce(albero); *voce; ++voce)
            if ((*voce)->childCount() == 0 && (*voce)->data(0, Qt::UserRole) == riga)
                albero->setCurrentItem(*voce);
    }
    static void Scrivi(QDialog& finestra, const char* nome, const char* valore) {
        auto* proprieta = finestra.findChild<QTableWidget*>();
        for (int r = 0; r < proprieta->rowCount(); ++r)
            if (proprieta->item(r, 0)->text() == nome) proprieta->item(r, 1)->setText(valore);
        QCoreApplication::processEvents();
    }
    // No route yet.
    void SoloTrePunti(const std::vector<PuntoRilievo>& prima = {}) {
        Archivia<ElementoPercorso>(ArchivioPercorso, {});
        Tabella punti = *LeggiTabella(Prova.File(ArchivioPunti));
        punti.Svuota();
        AccodaPunti(punti, prima);
        AccodaPunti(punti, {{"A", "", 0, 0, 5}, {"B", "", 30, 40, 6}, {"C", "", 30, 100, {}}});
        ASSERT_TRUE(ScriviTabella(punti, Prova.File(ArchivioPunti)));
    }
    QByteArray Byte(const char* archivio) const {
        QFile file(Prova.File(archivio));
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    }
    Percorso Archivio() const { return Letti<ElementoPercorso>(ArchivioPercorso); }
};

constexpr int Curva = 3, Sezione = 23;

}  // namespace

TEST_F(FinestraProfilo, OkStoresRouteAndSectionsAnnullaNeither) {
    const QByteArray percorso = Byte(ArchivioPercorso), sezioni = Byte(ArchivioSezioni);
    for (const char* chiude : {"Annulla", "Ok"}) {
        Voce.Risposte = {RispostaSi, RispostaSi};
        NellaFinestra([&] { EditaProfilo(editor, Prova, nullptr); },
                      [&](QDialog& finestra) {
                          Scegli(finestra, Curva);
                          Scrivi(finestra, "Raggio", "150");
                          finestra.findChild<QTabBar*>()->setCurrentIndex(3);
                          finestra.findChild<GrigliaTabella*>()->VaiARiga(Sezione);
                          Premi(finestra, "Cancella riga");
                          Premi(finestra, chiude);
                      });
        if (chiude == QString("Annulla")) {
            EXPECT_EQ(Byte(ArchivioPercorso), percorso);
            EXPECT_EQ(Byte(ArchivioSezioni), sezioni);
        }
    }
    EXPECT_EQ(Archivio().size(), 23u);
    EXPECT_EQ(Archivio()[Curva].Raggio, 150);
    const auto punti = LeggiRecord<RPSez>(*LeggiTabella(Prova.File(ArchivioSezioni)));
    ASSERT_EQ(punti.size(), 1u);
    EXPECT_EQ(punti[0].Sezione, 4);
}

TEST_F(FinestraProfilo, SendsToThePolygonalWhoJoinsStretchesThatAreStillTwoThere) {
    Percorso percorso = Archivio();
    percorso.back().Tratto = 2;
    Archivia(ArchivioPercorso, percorso);
    for (const bool ancheLa : {false, true}) {
        if (ancheLa)
            Archivia<VerticePoligonale>(ArchivioPoligonale, {{1, "1", {0, 0, 0}}, {2, "1", {9, 0, 0}}});
        Voce.Messaggi.clear();
        Voce.Risposte = {RispostaOk, RispostaSi};
        NellaFinestra([&] { EditaProfilo(editor, Prova, nullptr); },
                      [&](QDialog& finestra) {
                          Scegli(finestra, Curva);
                          NellaFinestra([&] { Premi(finestra, "Somma tronchi"); },
                                        [](QDialog& domanda) { domanda.accept(); });
                          Premi(finestra, "Annulla");
                      });
        EXPECT_EQ(Voce.Messaggi.at(0).contains("EDITA POLIGONALE D'ASSE"), ancheLa);
    }
}

TEST_F(FinestraProfilo, ANewSectionTakesNoCodeThatTheJobKnows) {
    Percorso percorso = Archivio();
    percorso[Sezione].CodSez = 1;
    Archivia(ArchivioPercorso, percorso);
    Archivia<RPSez>(ArchivioSezioni, {{.Tratto = 1, .Sezione = 1}, {.Tratto = 1, .Sezione = 2}});
    Voce.Risposte = {RispostaSi};
    NellaFinestra([&] { EditaProfilo(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      finestra.findChild<QTabBar*>()->setCurrentIndex(3);
                      finestra.findChild<GrigliaTabella*>()->VaiARiga(Sezione);
                      Premi(finestra, "Cancella riga");
                      Premi(finestra, "Appende una riga alla fine");
                      Premi(finestra, "Ok");
                  });
    percorso = Archivio();
    EXPECT_EQ(std::ranges::max(percorso, {}, &ElementoPercorso::CodSez).CodSez, 3);
    EXPECT_EQ(Letti<RPSez>(ArchivioSezioni).size(), 1u);
}

TEST_F(FinestraProfilo, ATypedWideningLeavesTheOtherSideAsWide) {
    Percorso percorso = Archivio();
    // Of the rules: metres times the radius.
    percorso[Curva].AllargC1 = percorso[Curva].AllargC2 = 45, percorso[Curva].Allum = 'R';
    Archivia(ArchivioPercorso, percorso);
    NellaFinestra([&] { EditaProfilo(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      Scegli(finestra, Curva);
                      Scrivi(finestra, "Allargamento interno", "0,8");
                      Premi(finestra, "Ok");
                  });
    const ElementoPercorso curva = Archivio()[Curva];
    EXPECT_EQ(curva.AllargC1, 0.8);
    EXPECT_NEAR(curva.AllargC2, 45 / curva.Raggio, 0.01);
}

TEST_F(FinestraProfilo, ACornerTypedInATableTakesTheAxisAlong) {
    ASSERT_TRUE(CopiaFileLavoro({QString(TRELVO_DATA) + "/Dati/", "ESEMPIO"}, Prova));
    const Percorso prima = Archivio();
    const auto angolo = std::ranges::find_if(
        prima, [](const ElementoPercorso& e) { return e.Tipo == Elemento::Vertice && e.Progres > 200; });
    NellaFinestra([&] { EditaProfilo(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      finestra.findChild<QTabBar*>()->setCurrentIndex(1);
                      auto* griglia = finestra.findChild<GrigliaTabella*>();
                      griglia->VaiARiga(int(angolo - prima.begin()));
                      const int est = LeggiTabella(Prova.File(ArchivioPercorso))->Campo(u"VC_EST");
                      griglia->model()->setData(griglia->currentIndex().siblingAtColumn(est),
                                                QString::number(angolo->VC.Est + 5, 'f', 3));
                      Premi(finestra, "Ok");
                  });
    const Percorso dopo = Archivio();
    EXPECT_EQ(dopo[angolo - prima.begin()].VC.Est, angolo->VC.Est + 5);
    EXPECT_NE(Asse(dopo).Pezzi().back().Fine(), Asse(prima).Pezzi().back().Fine());
    EXPECT_TRUE(Voce.Messaggi.empty());
}

TEST_F(FinestraProfilo, AValueThatCannotBeLeavesTheRouteAlone) {
    const QByteArray prima = Byte(ArchivioPercorso);
    NellaFinestra([&] { EditaProfilo(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      Scegli(finestra, Curva);
                      Scrivi(finestra, "Raggio", "molto");
                      Scrivi(finestra, "Raggio", "5000");
                      Scrivi(finestra, "Raggio", "180.000");
                      EXPECT_EQ(Voce.Messaggi.size(), 2u);
                      Premi(finestra, "Ok");
                  });
    EXPECT_EQ(Byte(ArchivioPercorso), prima);
}

TEST_F(FinestraProfilo, TablesShowWhatTheFiltersLeave) {
    NellaFinestra([&] { EditaProfilo(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      finestra.findChild<QTabBar*>()->setCurrentIndex(1);
                      auto* griglia = finestra.findChild<GrigliaTabella*>();
                      EXPECT_EQ(griglia->model()->rowCount(), 24);
                      Premi(finestra, "Filtra elementi");
                      EXPECT_EQ(griglia->model()->rowCount(), 6);
                      Premi(finestra, "Sposta alla fine");
                      EXPECT_EQ(griglia->RigaCorrente(), 22);
                      Premi(finestra, "Inserisce riga");
                      EXPECT_EQ(griglia->model()->rowCount(), 7);
                      EXPECT_EQ(griglia->RigaCorrente(), 22);
                      const int tipo = 1, tratto = 0;
                      QAbstractItemModel& righe = *griglia->model();
                      EXPECT_TRUE(righe.setData(righe.index(0, tratto), "2 - Variante (a m. 0.000)"));
                      EXPECT_TRUE(righe.setData(righe.index(1, tipo), "C-Curva altim."));
                      Premi(finestra, "Ok");
                  });
    const Percorso percorso = Archivio();
    EXPECT_EQ(percorso.size(), 25u);
    EXPECT_EQ(percorso.back().Tratto, 2) << "stretches follow each other";
    EXPECT_EQ(std::ranges::count(percorso, 'A', &ElementoPercorso::Altim), 1);
}

TEST_F(FinestraProfilo, TypingGoesToTheNameOfANewPoint) {
    NellaFinestra([&] { InserisciPuntiProfilo(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      Premi(finestra, "Appende una riga alla fine");
                      auto* griglia = finestra.findChild<GrigliaTabella*>();
                      QAbstractItemModel& righe = *griglia->model();
                      const QModelIndex nome = griglia->currentIndex(), tipo = nome.siblingAtColumn(1);
                      EXPECT_EQ(righe.headerData(nome.column(), Qt::Horizontal), "Punto");
                      righe.setData(tipo, "7");
                      EXPECT_EQ(tipo.data(), "V") << "there is no such kind";
                      righe.setData(tipo, "p");
                      EXPECT_EQ(tipo.data(), "P");
                      Voce.Risposte = {RispostaSi};
                      Premi(finestra, "Annulla");
                  });
}

TEST_F(FinestraProfilo, TypedPointsBecomeARouteWhenAllAreKnown) {
    SoloTrePunti();
    NellaFinestra([&] { InserisciPuntiProfilo(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      auto* griglia = finestra.findChild<GrigliaTabella*>();
                      const auto scrivi = [&](const char* nome) {
                          griglia->model()->setData(griglia->currentIndex(), nome);
                      };
                      for (const char* nome : {"A", "Z", "C"}) {
                          Premi(finestra, "Appende una riga alla fine");
                          scrivi(nome);
                      }
                      Premi(finestra, "Appende una riga alla fine");  // and nothing typed
                      Premi(finestra, "Ok");
                      Voce.Risposte = {RispostaSi};  // should it not close in the end
                      EXPECT_TRUE(finestra.isVisible());
                      EXPECT_EQ(Voce.Messaggi, std::vector<QString>{"ATTENZIONE! Punto Z non trovato"});
                      EXPECT_EQ(griglia->currentIndex().data(), "Z");
                      scrivi("B");
                      Premi(finestra, "Ok");
                  });
    const Percorso asse = Archivio();
    std::string tipi;
    for (const ElementoPercorso& e : asse) tipi += e.Tipo;
    EXPECT_EQ(tipi, "VRVRV");
    EXPECT_EQ(asse.back().Progres, 110);

    // It is mended, with another mistake on the way: B comes behind C.
    NellaFinestra([&] { InserisciPuntiProfilo(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      auto* griglia = finestra.findChild<GrigliaTabella*>();
                      griglia->VaiARiga(2);
                      Voce.Risposte = std::vector(3, RispostaSi);
                      Premi(finestra, "Cancella riga");
                      for (const char* nome : {"Z", "B"}) {
                          if (*nome == 'Z') Premi(finestra, "Appende una riga alla fine");
                          griglia->model()->setData(griglia->currentIndex(), nome);
                          Premi(finestra, "Ok");
                      }
                  });
    const std::vector<Asse::Pezzo> pezzi = Asse(Archivio()).Pezzi();
    ASSERT_EQ(pezzi.size(), 2u);
    EXPECT_LT(Lunghezza(pezzi[0].Piano.Fine() - Punto(30, 100)), 1e-6);
    EXPECT_LT(Lunghezza(pezzi[1].Piano.Fine() - Punto(30, 40)), 1e-6);
}

TEST_F(FinestraProfilo, ClickedPointsBecomeARoute) {
    SoloTrePunti({{"A", "", 500, 0, 5}, {"b", "", 530, 40, 6}, {"C", "", 530, 100, {}}});  // another survey

    QWidget principale;
    InserisciPuntiProfiloDaGrafica(editor, Prova, &principale);
    auto* finestra = principale.findChild<QDialog*>();
    ASSERT_TRUE(finestra);
    Premi(*finestra, "Seleziona da grafica");
    for (const char* punto : {"30,100", "0,0"}) editor.Invio(punto);
    editor.AnnullaComando();
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(editor.disegno.NumeroOggetti(), 0);
    EXPECT_EQ(finestra->findChild<GrigliaTabella*>()->model()->rowCount(), 0) << "points go with their lines";

    Premi(*finestra, "Seleziona da grafica");
    for (const char* punto : {"0,0", "30,41", "30,40", "30,100"}) editor.Invio(punto);
    EXPECT_EQ(editor.disegno.NumeroOggetti(), 2);
    Premi(*finestra, "Ok");
    EXPECT_FALSE(editor.ComandoCorrente()) << "it would add to a window that is gone";
    const Percorso asse = Archivio();
    ASSERT_EQ(asse.size(), 5u);  // with the straights between the vertices
    EXPECT_EQ(asse[4].VC.Polig, "C");
    EXPECT_EQ(asse[4].Progres, 110);
    EXPECT_EQ(asse[1].Tipo, Elemento::Rettifilo);
}

// The first coordinate makes sections wait before the corner, and the second is typed into the corner all the
// same.
TEST_F(FinestraProfilo, ACornerStaysChosenWhenItMoves) {
    ASSERT_TRUE(CopiaFileLavoro({TRELVO_DATA "/Dati/", "ESEMPIO"}, Prova));
    const auto riga = [this](char tipo, int quale) {
        const Percorso percorso = Archivio();
        for (int i = 0; i < int(percorso.size()); ++i)
            if (percorso[size_t(i)].Tipo == tipo && quale-- == 0) return i;
        return -1;
    };
    Voce.Risposte = std::vector(5, RispostaSi);
    NellaFinestra([&] { EditaProfilo(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      Scegli(finestra, riga(Elemento::Vertice, 0));
                      Scrivi(finestra, "Est", "1650214.331");
                      Scrivi(finestra, "Nord", "4870113.191");
                      Premi(finestra, "Ok");
                  });
    ASSERT_EQ(Voce.Messaggi.size(), 1);
    EXPECT_TRUE(Voce.Messaggi[0].contains("l'asse sotto le sezioni: da 1 a 4"));
    const ElementoPercorso prima = Archivio()[size_t(riga(Elemento::Sezione, 0))];
    EXPECT_NEAR(prima.Progres, -100, 0.001);
    EXPECT_EQ(prima.VC.Est, 1650120);
    EXPECT_EQ(Archivio()[size_t(riga(Elemento::Vertice, 0))].VC.Nord, 4870113.191);

    // The grade line leads the design of sections.
    Voce.Messaggi.clear();
    NellaFinestra([&] { EditaProfilo(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      Scegli(finestra, riga(Elemento::Sezione, 9));
                      Scrivi(finestra, "Quota progetto", "150");
                      Premi(finestra, "Ok");
                  });
    ASSERT_EQ(Voce.Messaggi.size(), 1);
    EXPECT_TRUE(Voce.Messaggi[0].startsWith("Questi punti seguono la livelletta"))
        << Voce.Messaggi[0].toStdString();
    EXPECT_TRUE(Voce.Messaggi[0].endsWith(", non 150.000"));

    // A vertex on a straight is none of its corners.
    Percorso percorso = Archivio();
    ElementoPercorso sulRettifilo;
    sulRettifilo.Tratto = 1, sulRettifilo.Tipo = Elemento::Vertice, sulRettifilo.Progres = 30;
    sulRettifilo.VC = Punto3(Asse(percorso).In(30)->Punto, SenzaQuota);
    percorso.insert(percorso.begin() + riga(Elemento::Rettifilo, 0) + 1, sulRettifilo);
    Archivia(ArchivioPercorso, percorso);
    Voce.Messaggi.clear();
    NellaFinestra([&] { EditaProfilo(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      Scegli(finestra, riga(Elemento::Vertice, 1));
                      Scrivi(finestra, "Est", "1650240");
                      Scrivi(finestra, "Nord", "4870130");
                      Premi(finestra, "Ok");
                  });
    ASSERT_EQ(Voce.Messaggi.size(), 1);
    EXPECT_TRUE(Voce.Messaggi[0].contains("l'asse resta dov'è")) << Voce.Messaggi[0].toStdString();
}

TEST_F(FinestraProfilo, WarnsOnceOfVerticalCurvesThatTouch) {
    ASSERT_TRUE(CopiaFileLavoro({TRELVO_DATA "/Dati/", "ESEMPIO"}, Prova));
    Percorso percorso = Archivio();
    for (ElementoPercorso& e : percorso)
        if (e.Altimetrico()) e.Tipo = Elemento::Curva, e.Raggio = 2000;
    Archivia(ArchivioPercorso, percorso);
    for (const char* quota : {"200", "201"}) {
        Voce.Messaggi.clear();
        NellaFinestra([&] { EditaProfilo(editor, Prova, nullptr); },
                      [&](QDialog& finestra) {
                          const auto suo = [](const ElementoPercorso& e) {
                              return e.Liv == 1 && e.Progres == 800;
                          };
                          const Percorso ora = Archivio();
                          Scegli(finestra, int(std::ranges::find_if(ora, suo) - ora.begin()));
                          Scrivi(finestra, "Quota progetto", quota);
                          Premi(finestra, "Ok");
                      });
        const auto tocca = [](const QString& m) { return m.contains("tocca quella vicina"); };
        EXPECT_EQ(std::ranges::count_if(Voce.Messaggi, tocca), quota == QString("200"));
    }
}

TEST_F(FinestraProfilo, AnEmptiedEastOrNorthIsRefusedInEachView) {
    const QByteArray prima = Byte(ArchivioPercorso);
    NellaFinestra([&] { EditaProfilo(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      Scegli(finestra, 1);
                      for (const char* nome : {"Est iniziale", "Nord finale"}) {
                          Voce.Messaggi.clear();
                          Scrivi(finestra, nome, "");
                          EXPECT_EQ(Voce.Messaggi.size(), 1u) << nome;
                      }
                      QAbstractItemModel& celle = *finestra.findChild<GrigliaTabella*>()->model();
                      const Tabella percorso = *LeggiTabella(Prova.File(ArchivioPercorso));
                      for (const QStringView campo : {u"VC_EST", u"VC_NORD", u"VI_EST", u"VF_NORD"})
                          EXPECT_FALSE(celle.setData(celle.index(2, percorso.Campo(campo)), ""));
                      Premi(finestra, "Ok");
                  });
    EXPECT_EQ(Byte(ArchivioPercorso), prima);
}
