#include "design/route/chainage.h"

#include <gtest/gtest.h>

#include "design/route/route_edits.h"
#include "design/route/route_place.h"
#include "support/sample_route.h"

// The second stretch goes on from the first, whatever start it has of its own; the third begins at 5000.
TEST(ProgressiveStrada, CountTheRoadFromWhereItBegins) {
    StradaDiProva s;
    s.Pezzo(100).Pezzo(200);
    s.Tratto = 2, s.Progressiva = 0;
    ElementoPercorso vertice;
    vertice.Tratto = 2, vertice.Tipo = Elemento::Vertice, vertice.Origin = 1, vertice.VC = Punto3(s.Posto, 0);
    s.Righe.push_back(vertice);
    s.Pezzo(400);
    s.Tratto = 3, s.Progressiva = 0;
    s.Pezzo(50);
    const ListaTronchi tronchi = {{1, "", "", 1250}, {2, "", "", 77}, {3, "", "", 5000}};
    Percorso& p = s.Righe;
    AggiornaProgressive(p, tronchi);
    for (const ProgressiveStrada& progressive : {ProgressiveStrada(p), ProgressiveStrada(p, tronchi)}) {
        for (const auto& [tratto, inizio] : {std::pair(1, 1250), {2, 1550}, {3, 5000}, {4, 0}}) {
            EXPECT_NEAR(progressive.SullaStrada(tratto, 10), inizio + 10, 1e-6) << tratto;
            EXPECT_NEAR(progressive.NelTronco(tratto, inizio + 10), 10, 1e-6) << tratto;
        }
    }
    // A hole in the origin keeps its place: the road behind it is counted as before.
    std::erase_if(p, [](const ElementoPercorso& e) { return e.Tratto == 1 && e.Progres == 0; });
    EXPECT_NEAR(ProgressiveStrada(p, tronchi).SullaStrada(2, 0), 1550, 1e-6);

    for (const auto& [progressiva, tratto] : {std::pair(1600.0, 2), {1400.0, 1}, {5020.0, 3}}) {
        const auto posto = PostoDaProgressiva(p, Asse::Tutti, progressiva);
        ASSERT_TRUE(posto) << progressiva;
        EXPECT_EQ(posto->Tratto, tratto);
        const auto ritorno = PostoDaCoordinate(p, tratto, *posto, 0.1);
        ASSERT_TRUE(ritorno);
        EXPECT_NEAR(ritorno->Progressiva, progressiva, 1e-6);
    }
    EXPECT_FALSE(PostoDaProgressiva(p, Asse::Tutti, 100)) << "before the road begins";
    EXPECT_NEAR(Estensione(p, 2).Da, 1550, 1e-6);
    EXPECT_NEAR(Estensione(p, Asse::Tutti).A, 5050, 1e-6);
}
