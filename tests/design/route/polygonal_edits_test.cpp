#include "design/route/polygonal_edits.h"

#include <gtest/gtest.h>

#include "cad/entities/pen.h"
#include "design/route/axis.h"

namespace {

VerticePoligonale Angolo(int tratto, double est, double nord, std::optional<double> quota, int origine = 0) {
    VerticePoligonale v;
    v.Tratto = tratto, v.Est = est, v.Nord = nord, v.Quota = quota, v.Origin = origine;
    return v;
}

}  // namespace

TEST(Poligonale, IsMeasuredStretchByStretch) {
    Poligonale p = {Angolo(1, 0, 0, 10),   Angolo(1, 50, 0, 11),     Angolo(1, 50, 0, 12),
                    Angolo(1, 50, 30, {}), Angolo(2, 50, 30, {}, 1), Angolo(2, 150, 30, 20),
                    Angolo(3, 0, 0, 0)};
    // Start chainages go with the code of the stretch, whatever the order of the list.
    const EsitoPoligonale esito =
        CalcolaProgressivePoligonale(p, {{3, "", "", 300}, {1, "", "", 1000}, {2, "", "", 7}}, 100);
    EXPECT_EQ(esito.Tronchi, 3);
    EXPECT_EQ(esito.Lunghezza, 180);
    EXPECT_TRUE(esito.Avvisi.isEmpty());
    EXPECT_EQ(p[0].Pendenza, 2);
    EXPECT_EQ(p[1].Pendenza, 0) << "no length";
    EXPECT_FALSE(p[2].Disliv || p[2].Pendenza) << "one elevation is missing";
    EXPECT_EQ(p[3].ProgTot, 1080);
    EXPECT_EQ(p[5].ProgTot, 1180) << "goes on from the end of stretch 1";
    EXPECT_EQ(p[6].ProgTot, 300);

    p[4].Est = 51, p[5].Origin = 1;
    EXPECT_EQ(CalcolaProgressivePoligonale(p, {}, 1).Avvisi.size(), 2);
}

TEST(Poligonale, BecomesARoute) {
    const Poligonale p = {Angolo(1, 0, 0, 10), Angolo(1, 100, 0, 11), Angolo(1, 100, 50, 12),
                          Angolo(2, 0, 0, {}), Angolo(2, 0, 9, {})};
    const Percorso percorso = PercorsoDaPoligonale(p, {{1, "", "", 500}});
    std::string tipi;
    for (const ElementoPercorso& e : percorso) tipi += e.Tipo;
    EXPECT_EQ(tipi, "VRVRVVRV");
    EXPECT_EQ(percorso[4].Progres, 150);
    EXPECT_EQ(percorso[4].ProgTot, 650);
    EXPECT_EQ(Asse(percorso, 2).Pezzi().back().Fine(), 9);

    // A vertex at 0 was clicked in the plan, also beside others that have an elevation.
    const Percorso quote =
        PercorsoDaPoligonale({Angolo(1, 0, 0, 0), Angolo(1, 0, 0.003, 0), Angolo(1, 9, 0, 2)}, {});
    EXPECT_EQ(quote.size(), 3u) << "a vertex that was clicked twice is one";
    EXPECT_FALSE(quote[0].VC.Quota || quote[1].VI.Quota);
    EXPECT_EQ(quote[2].VC.Quota, 2);
}

TEST(Poligonale, NumbersItsVerticesInEachStretchOrThroughAll) {
    Poligonale p = {Angolo(1, 0, 0, {}), Angolo(1, 1, 0, {}), Angolo(2, 1, 0, {}, 1), Angolo(2, 2, 0, {}),
                    Angolo(3, 0, 0, {}, 9)};
    const auto numeri = [&p] {
        QStringList elenco;
        for (const VerticePoligonale& v : p) elenco << v.Numero;
        return elenco.join(',');
    };
    EXPECT_TRUE(RinumeraVertici(p, true).isEmpty());
    EXPECT_EQ(numeri(), "1,2,1,2,1");
    EXPECT_EQ(RinumeraVertici(p, false).size(), 1) << "stretch 3 leaves nowhere";
    EXPECT_EQ(numeri(), "1,2,2,3,");

    RinominaTronco(p, 1, 7);
    EXPECT_EQ(p[2].Origin, 7) << "branches follow";
    RinominaTronco(p, 2, 7);
    EXPECT_EQ(p[2].Origin, 0) << "one stretch now";
}

// A vertex that was appended at the end of the table, and a branch that stands before the stretch it leaves.
TEST(Poligonale, HoldsWhereverItsRowsStand) {
    Poligonale p;
    for (const auto& [tratto, est] :
         {std::pair{2, 200.0}, {2, 250.0}, {1, 0.0}, {1, 100.0}, {3, 0.0}, {1, 200.0}}) {
        VerticePoligonale v;
        v.Tratto = tratto, v.Est = 1650000 + est, v.Nord = 4870000;
        p.push_back(v);
    }
    p[0].Origin = 1;
    const Percorso percorso = PercorsoDaPoligonale(p, {});
    EXPECT_EQ(std::ranges::count(percorso, Elemento::Rettifilo, &ElementoPercorso::Tipo), 3);
    const EsitoPoligonale esito = CalcolaProgressivePoligonale(p, {}, 100);
    EXPECT_EQ(esito.Tronchi, 3);
    EXPECT_DOUBLE_EQ(esito.Lunghezza, 250);
    EXPECT_EQ(p[4].Tratto, 1);
    EXPECT_DOUBLE_EQ(p[4].Progres, 200);
    EXPECT_TRUE(RinumeraVertici(p, false).isEmpty());
    EXPECT_EQ(p[0].Numero, p[4].Numero);
}

TEST(Poligonale, TakesPolylinesAsNewStretches) {
    Disegno disegno;
    disegno.ModificaTabelle().ListaLayer = {{"0"}};
    Penna penna(disegno);
    penna.Layer("ASSE");
    penna.Polilinea({{{0, 0, 5}}, {{10, 0, SenzaQuota}}});
    penna.Polilinea({{{10, 0, 0}}, {{0, 0, 0}}});  // the first one again
    penna.Layer("ALTRO");
    penna.Polilinea({{{0, 0, 0}}, {{9, 0, 0}}, {{9, 9, 0}}}, true);
    penna.Linea({0, 0}, {1, 1});
    PolilineeCambiate cambiate;
    const Poligonale tutte =
        PoligonaleDaPolilinee(disegno, -1, {Angolo(1, 50, 50, {}), Angolo(3, 60, 50, {})}, &cambiate);
    EXPECT_EQ(cambiate.Doppie, 1);
    ASSERT_EQ(tutte.size(), 5u) << "the closing vertex isn't repeated";
    EXPECT_EQ(tutte[0].Tratto, 2);
    EXPECT_EQ(tutte[0].Quota, 5);
    EXPECT_EQ(tutte[1].Quota, std::nullopt);
    EXPECT_EQ(tutte[4].Tratto, 4);
    EXPECT_EQ(tutte[4].Numero, "3");
    disegno.ModificaTabelle().ListaLayer[1].Congelato = true;
    EXPECT_EQ(PoligonaleDaPolilinee(disegno, -1, {}).size(), 3u) << "what is seen";
    EXPECT_EQ(PoligonaleDaPolilinee(disegno, 1, {}).size(), 2u) << "the user has named it";
}

TEST(Poligonale, KnowsARoadThatComesAgain) {
    const Poligonale strada = {Angolo(1, 0, 0, {}),    Angolo(1, 100, 0, {}),  Angolo(1, 200, 50, {}),
                               Angolo(1, 300, 50, {}), Angolo(1, 400, 0, {}),  Angolo(2, 0, 900, {}),
                               Angolo(2, 0, 800, {}),  Angolo(2, 50, 700, {}), Angolo(2, 0, 600, {})};
    using Linea = std::vector<Vertice>;
    const struct {
        const char* Come;
        std::vector<Linea> Disegnate;
        int Presenti;
        std::map<int, int> Ripetuti;
    } casi[] = {
        {"from its other end, a millimetre beside",
         {{{{400, 0.001}}, {{300, 50}}, {{200, 50}}, {{100, 0}}, {{0, 0}}}},
         1,
         {}},
        {"with a corner moved", {{{{0, 0}}, {{100, 0}}, {{200, 60}}, {{300, 50}}, {{400, 0}}}}, 0, {{1, 4}}},
        {"through its corners in another order",
         {{{{0, 900}}, {{50, 700}}, {{0, 800}}, {{0, 600}}}},
         0,
         {{2, 4}}},
        {"in two lots",
         {{{{0, 0}}, {{100, 0}}, {{200, 50}}}, {{{200, 50}}, {{300, 50}}, {{400, 0}}}},
         0,
         {{1, 5}}},
        {"branches", {{{{0, 0}}, {{0, -90}}}, {{{100, 0}}, {{90, -90}}}, {{{200, 50}}, {{200, 90}}}}, 0, {}},
        {"a bypass", {{{{100, 0}}, {{150, -90}}, {{300, 50}}}, {{{0, 800}}, {{90, 700}}, {{0, 600}}}}, 0, {}},
    };
    for (const auto& caso : casi) {
        Disegno disegno;
        disegno.ModificaTabelle().ListaLayer = {{"0"}};
        for (const Linea& linea : caso.Disegnate) Penna(disegno).Polilinea(linea);
        PolilineeCambiate cambiate;
        const Poligonale nuovi = PoligonaleDaPolilinee(disegno, -1, strada, &cambiate);
        EXPECT_EQ(cambiate.Presenti, caso.Presenti) << caso.Come;
        EXPECT_EQ(cambiate.Ripetuti, caso.Ripetuti) << caso.Come;
        EXPECT_EQ(nuovi.empty(), caso.Presenti > 0) << caso.Come;
    }
}

TEST(Poligonale, AJoinedStretchKeepsTheNumberOfTheFirst) {
    for (const auto& [uno, altro] : {std::pair(1, 2), {2, 1}}) {
        Poligonale p = {
            {1, "a", {100, 0, 0}}, {1, "b", {200, 0, 0}}, {2, "c", {0, 0, 0}}, {2, "d", {100, 0, 0}}};
        SommaTronchi(p, uno, altro);
        QString vertici;
        for (const VerticePoligonale& v : p) vertici += QString::number(v.Tratto) + v.Numero;
        EXPECT_EQ(vertici, "2c2d2b");
    }
}
