#include "design/route/plan_element.h"

#include <gtest/gtest.h>

#include "cad/geometry/bearings.h"

namespace {

constexpr Punto Lontano{1650000, 4870000};

#define EXPECT_PUNTO(a, b, tolleranza)               \
    do {                                             \
        const Punto uno = a, due = b;                \
        EXPECT_NEAR(uno.Est, due.Est, tolleranza);   \
        EXPECT_NEAR(uno.Nord, due.Nord, tolleranza); \
    } while (false)

// The same curve walked in short chords.
Punto Cammina(const ElementoPiano& e, double s) {
    constexpr int Passi = 200'000;
    Punto p;
    for (int i = 0; i < Passi; ++i) p = p + Direzione(e.DirezioneIn(s * (i + 0.5) / Passi)) * (s / Passi);
    return e.Inizio() + p;
}

}  // namespace

TEST(ElementoPiano, GivesPlacesAlongArcsAndClothoids) {
    const ElementoPiano quarto = ElementoPiano::Arco(Lontano, 0, 100 * PiGreco / 2, 1 / 100.0);
    EXPECT_PUNTO(quarto.Fine(), Lontano + Punto(100, 100), 1e-8);
    EXPECT_NEAR(quarto.DirezioneIn(quarto.Lunghezza()), PiGreco / 2, 1e-12);

    // R 60, A 60: the coordinates of a unit clothoid, times 60, by its series.
    const ElementoPiano unitaria = ElementoPiano::Clotoide({0, 0}, 0, 60, 0, 1 / 60.0);
    EXPECT_PUNTO(unitaria.Fine(), Punto(60 * 0.9752876882, 60 * 0.1637139), 1e-5);

    const ElementoPiano casi[] = {
        ElementoPiano::Clotoide(Lontano, 1, 1100, 1 / 4000.0, -1 / 900.0),  // inflected
        ElementoPiano::Clotoide(Lontano, 4, 400, 1 / 300.0, 1 / 22.0),      // turns more than once
        ElementoPiano::Arco(Lontano, 2, 500, 1e-9),
    };
    for (const ElementoPiano& e : casi) {
        for (const double s : {0.0, e.Lunghezza() / 3, e.Lunghezza()})
            EXPECT_PUNTO(e.In(s), Cammina(e, s), 1e-6);
        const ElementoPiano rovescio = e.Rovescio();
        EXPECT_PUNTO(rovescio.In(100), e.In(e.Lunghezza() - 100), 1e-6);
        EXPECT_NEAR(rovescio.CurvaturaInizio(), -e.CurvaturaFine(), 1e-15);
    }
}

TEST(ElementoPiano, ParabolaRunsThroughBothItsEnds) {
    const ElementoPiano p = ElementoPiano::Parabola(Lontano, 0, 60, -2);
    EXPECT_PUNTO(p.Fine(), Lontano + Punto(60, -2), 1e-9);
    EXPECT_NEAR(p.Lunghezza(), 60 * (1 + 0.1 * 0.1 / 10), 1e-3);  // the drawn line, not its tangent
    EXPECT_PUNTO(p.In(30), Lontano + Punto(30, -0.25), 0.01);
    const ElementoPiano uscita = p.Rovescio();
    EXPECT_PUNTO(uscita.Inizio(), Lontano + Punto(60, -2), 1e-9);
    EXPECT_PUNTO(uscita.Fine(), Lontano, 1e-9);
    EXPECT_NEAR(std::cos(uscita.DirezioneIn(uscita.Lunghezza())), -1, 1e-12);
    EXPECT_NEAR(uscita.Proietta(Lontano + Punto(30, 1))->Lunghezza, 30.05, 0.1);
}

TEST(ElementoPiano, FindsTheFootOfAPoint) {
    const ElementoPiano retta = ElementoPiano::Rettifilo(Lontano, Lontano + Punto(100, 0));
    EXPECT_NEAR(retta.Proietta(Lontano + Punto(40, 2))->Lunghezza, 40, 1e-9);
    EXPECT_NEAR(retta.Proietta(Lontano + Punto(40, -2))->Scarto, -2, 1e-9);
    EXPECT_TRUE(retta.Proietta(Lontano + Punto(100, 5)));
    EXPECT_FALSE(retta.Proietta(Lontano + Punto(100.001, 5)));

    const ElementoPiano curve[] = {ElementoPiano::Arco(Lontano, 1, 300, -1 / 60.0),
                                   ElementoPiano::Clotoide(Lontano, 1, 200, 1 / 500.0, -1 / 80.0),
                                   ElementoPiano::Clotoide(Lontano, 1, 200, 0, 1 / 25.0)};
    for (const ElementoPiano& e : curve) {
        for (double s = 0; s <= e.Lunghezza(); s += e.Lunghezza() / 16) {
            for (const double scarto : {-7.5, 0.0, 7.5}) {
                const Punto p = e.In(s) + Direzione(e.DirezioneIn(s) + PiGreco / 2) * scarto;
                const auto piede = e.Proietta(p);
                ASSERT_TRUE(piede) << s << ' ' << scarto;
                EXPECT_NEAR(piede->Lunghezza, s, 1e-6);
                EXPECT_NEAR(piede->Scarto, scarto, 1e-6);
                EXPECT_TRUE(e.Riquadro().Contiene(e.In(s)));
            }
        }
    }
    EXPECT_FALSE(curve[1].Proietta(Lontano - Direzione(1) * 5));
}

TEST(Azimut, TurnClockwiseFromNorth) {
    EXPECT_DOUBLE_EQ(NormalizzaGradi(-10), 390);
    EXPECT_DOUBLE_EQ(NormalizzaGradi(400), 400);
    EXPECT_DOUBLE_EQ(RadiantiAAzimut(0), 100);
    EXPECT_DOUBLE_EQ(AzimutARadianti(300), PiGreco);
    EXPECT_NEAR(Azimut(Lontano, Lontano + Punto(0, 5)), 0, 1e-12);
    EXPECT_PUNTO(DirezioneAzimut(200), Punto(0, -1), 1e-15);
    EXPECT_TRUE(AngoloMaggiore(390, 10));
    EXPECT_FALSE(AngoloMaggiore(10, 390));
    EXPECT_FALSE(AngoloMaggiore(100, 100));
}

// A wrong number in the archive: a parameter of 1,650,000 in a clothoid that leaves a curve of 180 m.
TEST(PlanElement, TurnsEndlesslyInNoTime) {
    const double lunghezza = 1650000.0 * 1650000 / 180;
    const auto spirale = ElementoPiano::Clotoide(Lontano, 0, lunghezza, 0, 1.0 / 180);
    for (int i = 0; i < 1000; ++i) EXPECT_FALSE(spirale.Proietta(Lontano + Punto{10.0 * i, 5}));
}
