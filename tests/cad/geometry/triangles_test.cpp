#include "cad/geometry/triangles.h"

#include <gtest/gtest.h>

// Rings that leave a shape with bays, islands in holes, and one that crosses itself.
TEST(Triangola, CoversTheInsideOnce) {
    const Punto lontano{1650000, 4870000};
    const auto rettangolo = [&](double est, double nord, double lato) {
        Anello anello{{est, nord}, {est + lato, nord}, {est + lato, nord + lato}, {est, nord + lato}};
        for (Punto& p : anello) p = p + lontano;
        return anello;
    };
    struct Caso {
        std::vector<Anello> Anelli;
        double Area;
    };
    const Caso casi[] = {
        {{rettangolo(0, 0, 10), rettangolo(2, 2, 6), rettangolo(4, 4, 2), rettangolo(20, 1, 3)}, 77},
        {{{{0, 0}, {9, 0}, {9, 9}, {6, 9}, {6, 3}, {3, 3}, {3, 9}, {0, 9}}}, 63},
        {{{{0, 0}, {4, 4}, {4, 0}, {0, 4}}}, 8},
        {{{{0, 0}, {4, 0}}}, 0},
    };
    for (const Caso& caso : casi) {
        double area = 0;
        Triangola(caso.Anelli, [&](Punto a, Punto b, Punto c) { area += std::abs(AreaAnello({a, b, c})); });
        EXPECT_NEAR(area, caso.Area, 1e-6);
    }
}
