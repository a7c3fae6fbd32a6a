#include "design/route/route_place.h"

#include <gtest/gtest.h>

namespace {

ElementoPercorso Retta(int tratto, Punto da, Punto a) {
    ElementoPercorso e;
    e.Tratto = tratto, e.Tipo = Elemento::Rettifilo, e.VI = Punto3(da, 10), e.VF = Punto3(a, 20);
    return e;
}

}  // namespace

TEST(PostoPercorso, AgreesBothWays) {
    ElementoPercorso curva;  // a quarter turn, whose chords lie up to 7 mm inside
    curva.Tratto = 1, curva.Tipo = Elemento::Curva, curva.Raggio = 200, curva.Progres = 100;
    curva.CC = Punto3(100, 200), curva.ViAng = 200, curva.VfAng = 100;
    const Percorso percorso = {Retta(1, {0, 0}, {100, 0}), curva, Retta(2, {500, 0}, {500, 1000})};

    const auto posto = PostoDaProgressiva(percorso, 1, 100 + 50 * PiGreco);
    ASSERT_TRUE(posto);
    EXPECT_NEAR(posto->Est, 100 + 200 * std::sqrt(0.5), 1e-9);
    EXPECT_EQ(posto->Tipo, Elemento::Curva);
    const auto ritorno = PostoDaCoordinate(percorso, Asse::Tutti, *posto + Punto{0.7, -0.7}, 1);
    ASSERT_TRUE(ritorno);
    EXPECT_NEAR(ritorno->Progressiva, posto->Progressiva, 1e-6);
    EXPECT_NEAR(ritorno->Scarto, 0.7 * std::sqrt(2), 1e-6);
    EXPECT_FALSE(PostoDaCoordinate(percorso, Asse::Tutti, {50, -2}, 1));

    EXPECT_EQ(PostoDaProgressiva(percorso, Asse::Tutti, 700)->Tratto, 2) << "the first that reaches so far";
    EXPECT_FALSE(PostoDaProgressiva(percorso, 1, 700));
    const auto fine = PostoDaProgressiva(percorso, 1, 414.160);  // as a window shows it, rounded up
    ASSERT_TRUE(fine);
    EXPECT_NEAR(fine->Est, 300, 1e-6);
    const QStringList relazione = RelazioneDaProgressiva(*PostoDaProgressiva(percorso, 2, 250), "PROVA");
    EXPECT_TRUE(relazione.contains("Si trova sul tratto di un rettifilo."));
    EXPECT_TRUE(relazione.contains("Coordinate calcolate (E,N) : 500.000 , 250.000"));
}
