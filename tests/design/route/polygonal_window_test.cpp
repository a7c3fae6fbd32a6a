#include <gtest/gtest.h>

#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>

#include "cad/entities/pen.h"
#include "design/route/polygonal_edits.h"
#include "design/route/polygonal_listing.h"
#include "design/route/route_dialogs.h"
#include "jobs/tables/table_window.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

class FinestrePoligonale : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        editor.disegno.ModificaTabelle().ListaLayer = {{"0"}};
        Scrivi(
            {{2, "1", {100, 0, 10}}, {2, "2", {200, 0, 12}}, {1, "1", {0, 0, 10}}, {1, "2", {100, 0, 10}}});
    }

    void Scrivi(const Poligonale& vertici) {
        Tabella tabella = *ApriTabella(Prova.File(ArchivioPoligonale), Voce);
        tabella.Svuota();
        AggiungiRecord(tabella, vertici);
        tabella.Scrivi(0, tabella.Campo(u"NOTA"), QString("strada vecchia"));
        ASSERT_TRUE(SalvaTabella(tabella, Prova.File(ArchivioPoligonale), Voce));
    }
    Tabella Archivio() { return *ApriTabella(Prova.File(ArchivioPoligonale), Voce); }
    std::string Tronchi() {
        std::string tronchi;
        for (const VerticePoligonale& v : LeggiRecord<VerticePoligonale>(Archivio()))
            tronchi += std::to_string(v.Tratto);
        return tronchi;
    }
    static void Rispondi(QDialog& finestra, const char* nome, const char* valore) {
        NellaFinestra([&] { Premi(finestra, nome); },
                      [&](QDialog& domanda) {
                          domanda.findChild<QLineEdit*>()->setText(valore);
                          QTest::keyClick(&domanda, Qt::Key_Return);
                      });
    }
    void Edita(const std::function<void(QDialog&)>& passi) {
        NellaFinestra([&] { EditaPoligonale(editor, Prova, nullptr); }, passi);
    }
};

}  // namespace

TEST_F(FinestrePoligonale, EditStretchesAndLoseNothing) {
    Edita([&](QDialog& finestra) {
        auto* griglia = finestra.findChild<GrigliaTabella*>();
        griglia->VaiARiga(0);
        Rispondi(finestra, "Somma tronchi", "9");
        EXPECT_EQ(Voce.Messaggi.back(), "Attenzione! Non esiste un tratto col nome 9");
        Premi(finestra, "Ordina tronchi");
        griglia->VaiARiga(0);
        Rispondi(finestra, "Rinomina tronco", "3");
        Premi(finestra, "Nuovo tronco");
        griglia->model()->setData(griglia->model()->index(4, Archivio().Campo(u"V_EST")), "300");
        Premi(finestra, "Calcola");
        EXPECT_TRUE(Campo(finestra, "200.000 m. in 3 tronchi"));
        Premi(finestra, "Ok");
    });
    EXPECT_EQ(Tronchi(), "33221");
    const Tabella archivio = Archivio();
    EXPECT_EQ(archivio.Testo(2, archivio.Campo(u"NOTA")), "strada vecchia");
    EXPECT_EQ(archivio.Numero(2, archivio.Campo(u"PENDENZA")), 2);
    EXPECT_EQ(ListatoPoligonale(archivio, "PROVA", StampaPolig::Quote, {}).Colonne.size(), 5u);

    Voce.Risposte = {RispostaSi, RispostaSi};
    Edita([&](QDialog& finestra) {
        Premi(finestra, "Elimina tutto");
        EXPECT_EQ(finestra.findChild<GrigliaTabella*>()->model()->rowCount(), 0);
        Premi(finestra, "Annulla");
    });
    EXPECT_EQ(Tronchi(), "33221");
}

// The route has its stretches to itself until the next import.
TEST_F(FinestrePoligonale, TellWhoJoinsStretchesThatTheProfileStillHasAsTwo) {
    const auto somma = [&] {
        Voce.Messaggi.clear();
        Edita([&](QDialog& finestra) {
            finestra.findChild<GrigliaTabella*>()->VaiARiga(0);
            Rispondi(finestra, "Somma tronchi", "1");
            Voce.Risposte = {RispostaSi};
            Premi(finestra, "Annulla");
        });
        return Voce.Messaggi.empty() ? QString() : Voce.Messaggi[0];
    };
    ElementoPercorso uno, due;
    uno.Tratto = 1, due.Tratto = 2;
    Archivia<ElementoPercorso>(ArchivioPercorso, {uno});
    EXPECT_FALSE(somma().contains("IMPORTA DA TRACCIATO"));
    Archivia<ElementoPercorso>(ArchivioPercorso, {uno, due});
    EXPECT_TRUE(somma().contains("IMPORTA DA TRACCIATO"));
}

TEST_F(FinestrePoligonale, KnowTheirLengthsAfterEveryChange) {
    Edita([&](QDialog& finestra) {
        auto* griglia = finestra.findChild<GrigliaTabella*>();
        QAbstractItemModel& modello = *griglia->model();
        const int est = Archivio().Campo(u"V_EST"), progressiva = Archivio().Campo(u"PROGRES");
        modello.setData(modello.index(1, est), "250");
        EXPECT_EQ(modello.index(1, progressiva).data().toDouble(), 150);
        griglia->VaiARiga(2);
        Premi(finestra, "Ok");
    });
    const Tabella archivio = Archivio();
    EXPECT_EQ(archivio.Numero(0, archivio.Campo(u"PARZIALE")), 150);
    EXPECT_EQ(archivio.Numero(2, archivio.Campo(u"PARZIALE")), 100) << "the other stretch had none";
}

TEST_F(FinestrePoligonale, LeaveTheRowsInPlaceWhileAStretchIsSplit) {
    Poligonale strada;
    for (int i = 1; i <= 6; ++i) strada.emplace_back(1, QString::number(i), Punto3(100 * i, 0, 0));
    Scrivi(strada);
    Edita([&](QDialog& finestra) {
        QAbstractItemModel& modello = *finestra.findChild<GrigliaTabella*>()->model();
        const int tratto = Archivio().Campo(u"TRATTO"), progressiva = Archivio().Campo(u"PROGRES");
        for (const int riga : {3, 4, 5}) modello.setData(modello.index(riga, tratto), "2");
        EXPECT_EQ(modello.index(5, progressiva).data().toDouble(), 200);
        // Apart from the others until the window closes.
        modello.setData(modello.index(0, tratto), "2");
        Premi(finestra, "Ok");
    });
    QString numeri;
    for (const VerticePoligonale& v : LeggiRecord<VerticePoligonale>(Archivio())) numeri += v.Numero;
    EXPECT_EQ(numeri, "145623");
    EXPECT_EQ(Tronchi(), "222211");
}

TEST_F(FinestrePoligonale, TakeVerticesFromTheDrawing) {
    QWidget principale;
    const auto apri = [&] {
        DefinisciPoligonale(editor, Prova, &principale);
        return principale.findChild<QDialog*>();
    };
    QDialog* finestra = apri();
    ASSERT_TRUE(finestra);
    Premi(*finestra, "Definisci nuovo tronco");
    editor.Invio("0,50");
    editor.Invio("10,50");
    Premi(*finestra, "Continua l'ultimo tronco");
    editor.Invio("20,50");
    Premi(*finestra, "Ok");
    EXPECT_FALSE(editor.ComandoCorrente()) << "it would add to a window that is gone";
    EXPECT_EQ(Tronchi(), "2211333");
    EXPECT_EQ(
        LeggiRecord<VerticePoligonale>(*ApriTabella(Prova.File(ArchivioPoligonale), Voce)).back().Progres,
        20);
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(editor.disegno.NumeroOggetti(), 1);
}

TEST_F(FinestrePoligonale, ImportPolylinesOrLeaveWhatIsThere) {
    const auto importa = [&](const std::function<void(QDialog&)>& dopo, bool elimina = true) {
        NellaFinestra([&] { ImportaPoligonaleDaGrafica(editor, Prova, nullptr); },
                      [&](QDialog& finestra) {
                          Campo<QComboBox>(finestra, "Nuovi dati")->setCurrentIndex(elimina);
                          Campo<QAbstractButton>(finestra, "Visualizza i dati al termine")->setChecked(false);
                          Premi(finestra, "Ok");
                          dopo(finestra);
                      });
    };
    importa([](QDialog& finestra) {
        EXPECT_EQ(MessaggioVisibile(finestra), "Nessuna polilinea trovata: la poligonale resta com'era");
    });
    EXPECT_EQ(Tronchi(), "2211");
    const auto resta = [](QDialog& finestra) { EXPECT_TRUE(finestra.isVisible()); };
    const auto fatto = [](QDialog& finestra) { EXPECT_FALSE(finestra.isVisible()); };
    Penna(editor.disegno).Polilinea({{{0, 0, 0}}, {{10, 0, 0}}, {{10, 5, 0}}});
    importa(resta);
    EXPECT_EQ(Voce.Messaggi.back(),
              "La poligonale esistente verrà cancellata: vertici 4, tronchi 2.\n\nContinuare?");
    EXPECT_EQ(Tronchi(), "2211");
    Voce.Risposte = {RispostaSi};
    importa(fatto);
    EXPECT_EQ(Tronchi(), "111");
    // And once more, beside what is there.
    importa(fatto, false);
    EXPECT_EQ(Voce.Messaggi.back(), "Polilinee che la poligonale ha già, non ripetute: 1");
    Penna(editor.disegno).Polilinea({{{0, 0, 0}}, {{10, 0, 0}}, {{12, 5, 0}}});
    importa(resta, false);
    EXPECT_TRUE(Voce.Messaggi.back().startsWith("Il tronco 1 resta, e 2 dei suoi 3 vertici tornano"));
    EXPECT_EQ(Tronchi(), "111");
    Voce.Risposte = {RispostaSi};
    importa(fatto, false);
    EXPECT_EQ(Tronchi(), "111222");
}

TEST_F(FinestrePoligonale, AnswerWhereAPointLies) {
    Tabella percorso = *ApriTabella(Prova.File(ArchivioPercorso), Voce);
    Percorso asse = PercorsoDaPoligonale({{1, "1", {0, 0, 10}}, {1, "2", {100, 0, 20}}}, {});
    for (ElementoPercorso& e : asse) e.Sottotipo = "A";  // its vertices tell the terrain
    AggiungiRecord(percorso, asse);
    ASSERT_TRUE(SalvaTabella(percorso, Prova.File(ArchivioPercorso), Voce));
    NellaFinestra([&] { CalcoloProgressivaDaCoordinate(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      QTest::mouseClick(Campo(finestra, "Seleziona da grafica"), Qt::LeftButton);
                      editor.Invio("40,2");
                      ASSERT_TRUE(QTest::qWaitFor([&] { return finestra.isVisible(); }));
                      Premi(finestra, "Calcola");
                      EXPECT_EQ(Voce.Messaggi.back(), "Attenzione: Soluzione non trovata");
                      Campo<QLineEdit>(finestra, "Precisione")->setText("5");
                      NellaFinestra([&] { Premi(finestra, "Calcola"); }, [](QDialog&) {});
                      EXPECT_TRUE(finestra.isVisible()) << "for the next question";
                  });
    ASSERT_EQ(editor.disegno.NumeroOggetti(), 1);
    EXPECT_EQ(editor.disegno.ListaEntita()[0].Punto1, Punto3(40, 0, 14));
}

TEST_F(FinestrePoligonale, KeepAVertexWhosePlaceOrStretchWasEmptied) {
    Edita([&](QDialog& finestra) {
        auto* griglia = finestra.findChild<GrigliaTabella*>();
        const Tabella archivio = Archivio();
        for (const QStringView campo : {u"TRATTO", u"V_EST", u"V_NORD"}) {
            const QModelIndex cella = griglia->model()->index(1, archivio.Campo(campo));
            const QVariant era = cella.data();
            EXPECT_FALSE(griglia->model()->setData(cella, ""));
            EXPECT_EQ(cella.data(), era);
        }
        EXPECT_TRUE(griglia->model()->setData(griglia->model()->index(1, archivio.Campo(u"V_QUOTA")), ""));
        Premi(finestra, "Nuovo tronco");
        EXPECT_EQ(griglia->model()->rowCount(), 5);
        Premi(finestra, "Ok");
    });
    EXPECT_EQ(Tronchi(), "2211") << "a row that was left empty is no corner";
}

TEST_F(FinestrePoligonale, TellWhenTheRoadStillHasTheFormerCorners) {
    using Linea = std::vector<Punto>;
    const auto poligonale = [](const std::map<int, Linea>& tronchi) {
        Poligonale p;
        for (const auto& [tratto, linea] : tronchi)
            for (const Punto v : linea) p.emplace_back(tratto, "", Punto3(v, SenzaQuota));
        return p;
    };
    const Punto a{0, 0}, b{100, 0}, c{200, 50}, d{300, 0}, errore{100, 90}, lontano{500, 500}, x{700, 500};
    Archivia(ArchivioPercorso, PercorsoDaPoligonale(poligonale({{1, {a, b, c}}, {2, {c, d}}}), {}));
    const struct {
        const char* Che;
        std::map<int, Linea> Prima, Dopo;
        bool Ferma;
    } casi[] = {
        {"moved", {{1, {a, b, c}}}, {{1, {a, errore, c}}}, true},
        {"moved again", {{1, {a, errore, c}}}, {{1, {a, lontano, c}}}, true},
        {"the last one left", {{2, {c, errore}}}, {{2, {c, lontano}}}, true},
        {"shortened", {{1, {a, b, c}}}, {{1, {a, b}}}, true},
        {"one more", {{1, {a, b, c}}}, {{1, {a, b, errore, c}}}, true},
        {"in a polygon that has both stretches as one", {{1, {a, b, c, d}}}, {{1, {a, b, c, x}}}, true},
        {"in one that has a stretch more", {{1, {a, b}}, {3, {b, c}}}, {{1, {a, b}}, {3, {b, x}}}, true},
        {"first drawn beside it", {{1, {a, b, c}}, {2, {a, x, c}}}, {{1, {a, x, c}}}, true},
        {"taken back", {{1, {a, errore, c}}}, {{1, {a, b, c}}}, false},
        {"all deleted", {{1, {a, b, c}}, {2, {c, d}}}, {}, false},
        {"one deleted", {{1, {a, b, c}}, {2, {c, d}}}, {{1, {a, b, c}}}, false},
        {"numbers changed", {{1, {a, b, c}}, {2, {c, d}}}, {{2, {a, b, c}}, {7, {c, d}}}, false},
        {"a trial line elsewhere", {{1, {lontano, x}}}, {{1, {lontano, errore}}}, false},
        {"a trial line that leaves the road", {{3, {b, x}}}, {{3, {b, errore}}}, false},
        {"one that comes back to it", {{3, {a, x, c}}}, {{3, {a, errore, c}}}, false},
        {"a corner twice", {{1, {a, b, c}}}, {{1, {a, b, b, c}}}, false},
    };
    for (const auto& caso : casi)
        EXPECT_EQ(!AvvisoStradaFerma(Prova, poligonale(caso.Prima), poligonale(caso.Dopo)).isEmpty(),
                  caso.Ferma)
            << caso.Che;

    Scrivi(poligonale({{1, {a, b, c}}, {2, {c, d}}}));
    Edita([](QDialog& finestra) { Premi(finestra, "Ok"); });
    EXPECT_TRUE(Voce.Messaggi.empty());
    Edita([&](QDialog& finestra) {
        QAbstractItemModel& modello = *finestra.findChild<GrigliaTabella*>()->model();
        modello.setData(modello.index(1, Archivio().Campo(u"V_NORD")), "90");
        Premi(finestra, "Ok");
    });
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].contains("l'asse di prima"));
}
