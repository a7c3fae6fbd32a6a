#include "cad/geometry/curves.h"

#include <gtest/gtest.h>

#include "cad/geometry/angles.h"

namespace {

constexpr Punto Lontano{1650000, 4870000};

TEST(Curves, ArcOfACurvedSide) {
    const Punto p1 = Lontano, p2 = Lontano + Punto{6, 8};
    for (double curvatura : {-30.0, -1.0, -0.3, 1e-6, 0.3, 1.0, 1.0001, 30.0}) {
        SCOPED_TRACE(curvatura);
        const Arco arco = ArcoDaCurvatura(p1, p2, curvatura);
        EXPECT_LT(arco.Inizio, arco.Fine);
        const bool orario = curvatura < 0;
        EXPECT_LT(Distanza2D(arco.In(arco.Inizio), orario ? p2 : p1), 2e-9);
        EXPECT_LT(Distanza2D(arco.In(arco.Fine), orario ? p1 : p2), 2e-9);
        // The top of the arc lies a curvature times half the chord to the right of the side.
        const Punto cima = Lontano + Punto{3, 4} + Punto{0.8, -0.6} * (5 * curvatura);
        EXPECT_LT(Distanza2D(arco.In((arco.Inizio + arco.Fine) / 2), cima), 2e-9);
        EXPECT_NEAR(LunghezzaArcoCurvatura(p1, p2, curvatura), arco.Raggio * arco.Ampiezza(), 1e-9);
        const double antiorario = CurvaturaArco(arco.Centro, arco.In(arco.Inizio), arco.In(arco.Fine));
        EXPECT_NEAR(antiorario, std::abs(curvatura), 1e-6 * std::abs(curvatura));
    }
    EXPECT_NEAR(LunghezzaArcoCurvatura(p1, p2, 0), 10, 1e-9);
}

TEST(Curves, TangentArc) {
    const struct {
        double Direzione;
        Punto Arrivo;
        double Curvatura, Raggio, Uscita;
    } casi[] = {
        {0, {5, 5}, std::tan(PiGreco / 8), 5, PiGreco / 2},
        {0, {5, -5}, -std::tan(PiGreco / 8), 5, 3 * PiGreco / 2},
        {0, {0, 10}, 1 + 1e-7, 5, PiGreco},  // a counter-clockwise half circle keeps off 1
        {0, {0, -10}, -1, 5, PiGreco},
        {0, {-5, 5}, std::tan(3 * PiGreco / 8), 5, 3 * PiGreco / 2},  // three quarters of a turn
        {0, {10, 0}, 0, 0, 0},                                        // straight ahead: no arc
        {0, {-10, 0}, 1 + 1e-7, 5, 0},                                // straight behind: a half circle
    };
    for (const auto& c : casi) {
        SCOPED_TRACE(testing::Message() << c.Arrivo.Est << ' ' << c.Arrivo.Nord);
        const LatoTangente lato = ArcoTangente(c.Direzione, Lontano, Lontano + c.Arrivo);
        EXPECT_NEAR(lato.Curvatura, c.Curvatura, 1e-9);
        EXPECT_NEAR(lato.Raggio, c.Raggio, 1e-6);
        EXPECT_NEAR(std::remainder(lato.DirezioneUscita - c.Uscita, 2 * PiGreco), 0, 1e-9);
    }
}

TEST(Curves, CircleThroughThreePoints) {
    for (const Punto o : {Punto{}, Lontano}) {
        // Two points share their North.
        const auto cerchio = CerchioTrePunti(o, o + Punto{10, 0}, o + Punto{5, 5});
        ASSERT_TRUE(cerchio);
        EXPECT_LT(Distanza2D(cerchio->Centro, o + Punto{5, 0}), 1e-9);
        EXPECT_NEAR(cerchio->Raggio, 5, 1e-9);
        EXPECT_FALSE(CerchioTrePunti(o, o + Punto{10, 30}, o + Punto{0.1, 0.3}));
        EXPECT_FALSE(CerchioTrePunti(o, o + Punto{1, 0}, o));
    }
}

TEST(Curves, BoxesAndChordsAreExact) {
    // Every curve against its own dense sampling; the chords keep within their sagitta.
    const Ellisse casi[] = {
        {{0, 0}, {10, 0}, 1, 10 * PiGreco / 180, 100 * PiGreco / 180},
        {{0, 0}, {10, 0}, 1, 0, 2 * PiGreco},
        {{3, 4}, {10, 0}, 1, 5, 7},
        {{3, 4}, {6, 5}, 0.4, 0, 2 * PiGreco},
        {{3, 4}, {-6, 5}, 0.1, 1, 3},
    };
    for (const Ellisse& e : casi) {
        Riquadro campioni;
        constexpr int Passi = 100000;
        for (int i = 0; i <= Passi; ++i) campioni.Allarga(e.In(e.Inizio + (e.Fine - e.Inizio) * i / Passi));
        Riquadro box = RiquadroEllisse(e);
        const double raggio = Lunghezza(e.AsseMaggiore);
        const auto confronta = [&] {
            EXPECT_NEAR(box.MinEst, campioni.MinEst, 1e-7);
            EXPECT_NEAR(box.MaxEst, campioni.MaxEst, 1e-7);
            EXPECT_NEAR(box.MinNord, campioni.MinNord, 1e-7);
            EXPECT_NEAR(box.MaxNord, campioni.MaxNord, 1e-7);
        };
        confronta();
        if (e.Rapporto == 1) {
            box = RiquadroArco({e.Centro, raggio, e.Inizio, e.Fine});
            confronta();
        }
        const int corde = NumeroCorde(raggio, e.Fine - e.Inizio, 0.01);
        const auto freccia = [&](int n) { return raggio * (1 - std::cos((e.Fine - e.Inizio) / n / 2)); };
        EXPECT_LE(freccia(corde), 0.01 * (1 + 1e-6));
        EXPECT_GT(freccia(corde - 1), 0.01);
    }
    EXPECT_EQ(NumeroCorde(0, 2 * PiGreco, 1), 4);
}

}  // namespace
