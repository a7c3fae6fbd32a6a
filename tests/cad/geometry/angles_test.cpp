#include "cad/geometry/angles.h"

#include <gtest/gtest.h>

namespace {

constexpr double Gon = PiGreco / 200, Grado = PiGreco / 180;

TEST(Angles, DirectionAndBearing) {
    const struct {
        Punto Verso;
        double Direzione, Azimut;
    } casi[] = {
        {{0, 0}, 0, 0},
        {{0, 5}, PiGreco / 2, 0},
        {{0, -5}, 3 * PiGreco / 2, PiGreco},
        {{-1, 0}, PiGreco, 3 * PiGreco / 2},
        {{1, -1}, 7 * PiGreco / 4, 3 * PiGreco / 4},
        {{-3, 4}, PiGreco - std::atan(4.0 / 3), 2 * PiGreco - std::atan(0.75)},
        {{1, 1e-12}, 1e-12, std::atan(1e12)},
        {{1, -1e-300}, 0, PiGreco / 2},  // never a whole turn
    };
    for (const auto& c : casi) {
        EXPECT_NEAR(AngoloDirezione({}, c.Verso), c.Direzione, 1e-15) << c.Verso.Est << ' ' << c.Verso.Nord;
        EXPECT_NEAR(AzimutNord({}, c.Verso), c.Azimut, 1e-15) << c.Verso.Est << ' ' << c.Verso.Nord;
    }
    EXPECT_EQ(AngoloDirezione({}, {5e-8, 1}), PiGreco / 2);  // below the tolerance: vertical
    EXPECT_EQ(AzimutNord({}, {5e-8, 1}), std::atan(5e-8));
}

TEST(Angles, DistancesHoldAtSurveyCoordinates) {
    for (const Punto o : {Punto{}, Punto{1650000, 4870000}}) {
        const auto p = [&](double est, double nord) { return o + Punto{est, nord}; };
        EXPECT_NEAR(DistanzaPuntoRetta(p(5, 3), {p(0, 0), p(4, 0)}), 3, 1e-9);
        EXPECT_NEAR(DistanzaPuntoRetta(p(3, 4), {o, o}), 5, 1e-9);
        EXPECT_NEAR(DistanzaPuntoCerchio(o, {o, 7}), 7, 1e-9);
    }
    EXPECT_DOUBLE_EQ(Distanza3D({1, 2, 3}, {3, 5, 9}), 7);
}

TEST(Angles, UserUnits) {
    const struct {
        int Verso;
        double Angolo;
        UnitaAngoli Unita;
        double Atteso;
    } casi[] = {
        {0, 100, {Gon, 1, 1}, 0},
        {1, 0, {Gon, 1, 1}, 100},
        {1, 3 * PiGreco / 2, {Gon, 1, 1}, 200},
        {0, 90, {Grado, 0, 0}, PiGreco / 2},
        {0, 400, {Gon, 0, 0}, 0},
        {0, -90, {Grado, 2, 0}, PiGreco / 2},
        {1, 5e-8, {Gon, 0, 0}, 0},
        {1, 5e-8, {1, 0, 1}, 0},
        {2, 123.456, {Gon, 1, 1}, 123.456},
    };
    for (const auto& c : casi)
        EXPECT_NEAR(ConvertiAngolo(c.Verso, c.Angolo, c.Unita), c.Atteso, 1e-13)
            << c.Verso << ' ' << c.Angolo;
}

TEST(Angles, AcrossTheSeam) {
    EXPECT_EQ(NormalizzaAngolo(2 * PiGreco), 2 * PiGreco);
    EXPECT_EQ(NormalizzaAngolo(4 * PiGreco), 2 * PiGreco);
    EXPECT_EQ(NormalizzaAngolo(-2 * PiGreco), 0);
    EXPECT_DOUBLE_EQ(NormalizzaAngolo(-PiGreco / 2), 3 * PiGreco / 2);
    EXPECT_DOUBLE_EQ(NormalizzaAngolo(13), 13 - 4 * PiGreco);

    EXPECT_TRUE(AngoloMaggioreRad(0.1, 6.2));
    EXPECT_FALSE(AngoloMaggioreRad(6.2, 0.1));
    EXPECT_FALSE(AngoloMaggioreRad(1, 1));
    EXPECT_TRUE(AngoloMaggioreRad(PiGreco, 0));

    EXPECT_TRUE(AngoloCompreso(0.2, 6.0, 0.5));
    EXPECT_TRUE(AngoloCompreso(6.0, 6.0, 0.5 + 2 * PiGreco));
    EXPECT_FALSE(AngoloCompreso(3, 6.0, 0.5));
    EXPECT_TRUE(AngoloCompreso(3, 1, 1 + 2 * PiGreco));
}

}  // namespace
