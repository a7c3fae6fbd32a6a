#include "design/route/polygonal_edits.h"

#include <gtest/gtest.h>

#include "design/route/axis.h"

namespace {

VerticePoligonale Vertice(int tratto, double est, double nord, std::optional<double> quota, int origine = 0) {
    VerticePoligonale v;
    v.Tratto = tratto, v.Est = est, v.Nord = nord, v.Quota = quota, v.Origin = origine;
    return v;
}

}  // namespace

TEST(Poligonale, IsMeasuredStretchByStretch) {
    Poligonale p = {Vertice(1, 0, 0, 10),   Vertice(1, 50, 0, 11),     Vertice(1, 50, 0, 12),
                    Vertice(1, 50, 30, {}), Vertice(2, 50, 30, {}, 1), Vertice(2, 150, 30, 20),
                    Vertice(3, 0, 0, 0)};
    // Start chainages go with the code of the stretch, whatever the order of the list.
    const EsitoPoligonale esito =
        CalcolaProgressivePoligonale(p, {{3, "", "", 300}, {1, "", "", 1000}, {2, "", "", 7}}, 100);
    EXPECT_EQ(esito.Tronchi, 3);
    EXPECT_EQ(esito.Lunghezza, 180);
    EXPECT_TRUE(esito.Avvisi.isEmpty());
    EXPECT_EQ(p[0].Pendenza, 2);
    EXPECT_EQ(p[1].Pendenza, 0) << "no length";
    EXPECT_EQ(p[2].Disliv, 0) << "one elevation is missing";
    EXPECT_EQ(p[3].ProgTot, 1080);
    EXPECT_EQ(p[5].ProgTot, 1180) << "goes on from the end of stretch 1";
    EXPECT_EQ(p[6].ProgTot, 300);

    p[4].Est = 51, p[5].Origin = 1;
    EXPECT_EQ(CalcolaProgressivePoligonale(p, {}, 1).Avvisi.size(), 2);
}

TEST(Poligonale, BecomesARoute) {
    const Poligonale p = {Vertice(1, 0, 0, 10), Vertice(1, 100, 0, 11), Vertice(1, 100, 50, 12),
                          Vertice(2, 0, 0, {}), Vertice(2, 0, 9, {})};
    const Percorso percorso = PercorsoDaPoligonale(p, {{1, "", "", 500}});
    std::string tipi;
    for (const ElementoPercorso& e : percorso) tipi += e.Tipo;
    EXPECT_EQ(tipi, "VRVRVVRV");
    EXPECT_EQ(percorso[4].Progres, 150);
    EXPECT_EQ(percorso[4].ProgTot, 650);
    EXPECT_EQ(Asse(percorso, 2).Pezzi().back().Fine(), 9);
}
