#include "cad/geometry/polygon.h"

#include <gtest/gtest.h>

// Without its own grid, which is coarser than ours, the library is exact for these figures.
#define BOOST_GEOMETRY_NO_ROBUSTNESS
#define BOOST_ALLOW_DEPRECATED_HEADERS
#include <boost/geometry/algorithms/area.hpp>
#include <boost/geometry/algorithms/correct.hpp>
#include <boost/geometry/algorithms/difference.hpp>
#include <boost/geometry/algorithms/intersection.hpp>
#include <boost/geometry/algorithms/union.hpp>
#include <boost/geometry/algorithms/within.hpp>
#include <boost/geometry/geometries/multi_polygon.hpp>
#include <boost/geometry/geometries/point_xy.hpp>
#include <boost/geometry/geometries/polygon.hpp>
#include <random>

namespace {

constexpr Punto Lontano{1650000, 4870000};

Anello Sposta(Anello anello, Punto o) {
    for (Punto& p : anello) p = p + o;
    return anello;
}

CPolig Sposta(CPolig p, Punto o) {
    p.Vertici = Sposta(p.Vertici, o);
    for (Anello& interno : p.Interni) interno = Sposta(interno, o);
    return p;
}

Anello Quadrato(Punto angolo, double lato) {
    return {angolo, angolo + Punto{lato, 0}, angolo + Punto{lato, lato}, angolo + Punto{0, lato}};
}

double Area(const std::vector<CPolig>& pezzi) {
    double area = 0;
    for (const CPolig& p : pezzi) area += p.CalcolaArea();
    return area;
}

TEST(Polygon, AreaAndPoints) {
    const CPolig forato = Sposta(CPolig{Quadrato({0, 0}, 1), {Quadrato({0.25, 0.25}, 0.5)}}, Lontano);
    EXPECT_DOUBLE_EQ(forato.CalcolaArea(), 0.75);
    EXPECT_DOUBLE_EQ(forato.CalcolaArea(false), 1);
    EXPECT_EQ(CPolig().CalcolaArea(), 0);

    using enum PosizionePunto;
    // Level with its vertices, where a ray could count one twice.
    const CPolig rombo = Sposta(CPolig{{{0, -2}, {2, 0}, {3, -1}, {4, 0}, {0, 4}, {-2, 0}}, {}}, Lontano);
    const struct {
        const CPolig& Poligono;
        Punto P;
        PosizionePunto Atteso;
    } casi[] = {
        {forato, {0.1, 0.25}, Dentro}, {forato, {0.5, 0.5}, Fuori}, {forato, {0.25, 0.5}, Dentro},
        {forato, {1, 0.5}, SulBordo},  {forato, {1, 1}, SulBordo},  {forato, {1.001, 0.5}, Fuori},
        {rombo, {0, 0}, Dentro},       {rombo, {-2.5, 0}, Fuori},   {rombo, {-1, -1}, SulBordo},
        {rombo, {-1.5, -1}, Fuori},    {rombo, {2, 0}, SulBordo},   {rombo, {-0.5, 2}, Dentro},
    };
    for (const auto& c : casi)
        EXPECT_EQ(c.Poligono.ClassificaPunto(c.P + Lontano), c.Atteso) << "case " << &c - casi;
    EXPECT_EQ(forato.ClassificaPunto(Lontano + Punto{0.5, 0.5}, false), Dentro);
}

TEST(Polygon, CombinationsOfSquares) {
    const CPolig forato{Quadrato({0, 0}, 10), {Quadrato({4, 4}, 2)}};
    const struct {
        CPolig Altro;
        double Intersezione, Unione, Differenza;
        size_t PezziIntersezione, PezziDifferenza;
    } casi[] = {
        {{Quadrato({8, 8}, 5), {}}, 4, 117, 92, 1, 1},                    // one corner
        {{Quadrato({20, 20}, 5), {}}, 0, 121, 96, 0, 1},                  // apart
        {{Quadrato({10, 0}, 10), {}}, 0, 196, 96, 0, 1},                  // side by side
        {{Quadrato({-5, -5}, 20), {}}, 96, 400, 0, 1, 0},                 // all of it, with its hole
        {{Quadrato({1, 1}, 1), {}}, 1, 96, 95, 1, 1},                     // within it
        {{Quadrato({4.5, 4.5}, 1), {}}, 0, 97, 96, 0, 1},                 // within the hole
        {{{{-1, 3}, {11, 3}, {11, 7}, {-1, 7}}, {}}, 36, 108, 60, 1, 2},  // cut across the hole
        {{Quadrato({0, 0}, 10), {Quadrato({1, 1}, 1)}}, 95, 100, 1, 1, 1},
    };
    for (const auto& c : casi) {
        SCOPED_TRACE(&c - casi);
        const CPolig a = Sposta(forato, Lontano), b = Sposta(c.Altro, Lontano);
        EXPECT_NEAR(Area(a.CalcolaIntersezione(b)), c.Intersezione, 1e-7);
        EXPECT_NEAR(Area(a.CalcolaUnione(b)), c.Unione, 1e-7);
        EXPECT_NEAR(Area(a.CalcolaDifferenza(b)), c.Differenza, 1e-7);
        EXPECT_EQ(a.CalcolaIntersezione(b).size(), c.PezziIntersezione);
        EXPECT_EQ(a.CalcolaDifferenza(b).size(), c.PezziDifferenza);
    }
    // What is untouched stays where it was to the last digit.
    const Anello terreno{{1650000.123, 4870000.456}, {1650100.789, 4870010.012}, {1650050.345, 4870099.678}};
    const auto stesso =
        CPolig{terreno, {}}.CalcolaIntersezione({Quadrato(Lontano + Punto{-500, -500}, 1000), {}});
    ASSERT_EQ(stesso.size(), 1u);
    EXPECT_TRUE(std::is_permutation(terreno.begin(), terreno.end(), stesso[0].Vertici.begin()));
}

// A ring around a centre: its vertices turn with the angle, so that it never crosses itself. Coordinates are
// exact near the origin and far from it.
class Caso {
 public:
    double Numero(double min, double max) { return std::uniform_real_distribution(min, max)(Generatore); }

    Anello Stella(Punto centro, double min, double max) {
        const int n = std::uniform_int_distribution(3, 40)(Generatore);
        Anello anello;
        for (int i = 0; i < n; ++i) {
            const Punto p = centro + Direzione(2 * PiGreco * (i + Numero(0, 0.9)) / n) * Numero(min, max);
            anello.push_back({std::round(p.Est * 1024) / 1024, std::round(p.Nord * 1024) / 1024});
        }
        return anello;
    }

    CPolig Poligono() {
        const Punto centro{Numero(-60, 60), Numero(-60, 60)};
        // With five or more vertices further out than 40, no side comes as near as 12 to the centre.
        Anello esterno = Stella(centro, 40, 100);
        while (esterno.size() < 5) esterno = Stella(centro, 40, 100);
        CPolig p{esterno, {}};
        if (Numero(0, 1) < 0.7) p.Interni.push_back(Stella(centro, 2, 5));
        if (Numero(0, 1) < 0.5) std::reverse(p.Vertici.begin(), p.Vertici.end());
        return p;
    }

 private:
    std::mt19937 Generatore{4};
};

namespace bg = boost::geometry;
using PuntoBg = bg::model::d2::point_xy<double>;
using PoligonoBg = bg::model::polygon<PuntoBg>;

PoligonoBg PerBoost(const CPolig& p) {
    PoligonoBg esito;
    for (Punto v : p.Vertici) bg::append(esito.outer(), PuntoBg(v.Est, v.Nord));
    for (const Anello& interno : p.Interni) {
        esito.inners().emplace_back();
        for (Punto v : interno) bg::append(esito.inners().back(), PuntoBg(v.Est, v.Nord));
    }
    bg::correct(esito);
    return esito;
}

TEST(Polygon, AgreesWithAnIndependentLibrary) {
    Caso caso;
    for (int i = 0; i < 3000; ++i) {
        const CPolig a = caso.Poligono(), b = caso.Poligono();
        const PoligonoBg ga = PerBoost(a), gb = PerBoost(b);
        const CPolig al = Sposta(a, Lontano), bl = Sposta(b, Lontano);
        EXPECT_NEAR(al.CalcolaArea(), bg::area(ga), 1e-6) << i;

        bg::model::multi_polygon<PoligonoBg> comune, insieme, resto;
        bg::intersection(ga, gb, comune);
        bg::union_(ga, gb, insieme);
        bg::difference(ga, gb, resto);
        const auto intersezione = al.CalcolaIntersezione(bl);
        EXPECT_NEAR(Area(intersezione), bg::area(comune), 1e-6) << i;
        EXPECT_NEAR(Area(al.CalcolaUnione(bl)), bg::area(insieme), 1e-6) << i;
        EXPECT_NEAR(Area(al.CalcolaDifferenza(bl)), bg::area(resto), 1e-6) << i;

        for (const CPolig& pezzo : intersezione) {
            // Splicing the holes in changes neither the area nor what is inside.
            const Anello unito = pezzo.UnisciInterni();
            EXPECT_NEAR(AreaAnello(unito), pezzo.CalcolaArea(), 1e-6) << i;
        }
        for (int k = 0; k < 10; ++k) {
            const Punto p{caso.Numero(-100, 100), caso.Numero(-100, 100)};
            const bool dentro = al.ClassificaPunto(p + Lontano) == PosizionePunto::Dentro;
            EXPECT_EQ(dentro, bg::within(PuntoBg(p.Est, p.Nord), ga)) << i;
        }
    }
}

// Rings on a coarse grid cross themselves, share vertices and run along each other.
TEST(Polygon, TangledRingsCombinePointByPoint) {
    Caso caso;
    const auto groviglio = [&] {
        const int n = int(caso.Numero(3, 12));
        CPolig p;
        for (int i = 0; i < n; ++i)
            p.Vertici.push_back(Lontano +
                                Punto{std::round(caso.Numero(0, 6)), std::round(caso.Numero(0, 6))});
        return p;
    };
    const auto dentro = [](const std::vector<CPolig>& pezzi, Punto q) {
        return std::count_if(pezzi.begin(), pezzi.end(),
                             [&](const CPolig& p) { return p.ClassificaPunto(q) == PosizionePunto::Dentro; });
    };
    for (int i = 0; i < 3000; ++i) {
        const CPolig a = groviglio(), b = groviglio();
        const auto comune = a.CalcolaIntersezione(b), insieme = a.CalcolaUnione(b),
                   resto = a.CalcolaDifferenza(b);
        for (int k = 0; k < 20; ++k) {
            const Punto q = Lontano + Punto{caso.Numero(0, 6), caso.Numero(0, 6)};
            const bool inA = dentro({a}, q), inB = dentro({b}, q);
            EXPECT_EQ(dentro(comune, q), inA && inB) << i;
            EXPECT_EQ(dentro(insieme, q), inA || inB) << i;
            EXPECT_EQ(dentro(resto, q), inA && !inB) << i;
        }
    }
}

TEST(Polygon, HolesBecomePartOfTheRing) {
    // A chain of holes, one behind the other as seen from the border.
    CPolig p{Quadrato({0, 0}, 20), {}};
    for (int i = 0; i < 9; ++i) p.Interni.push_back(Quadrato({1 + 2.0 * i, 5 + i * 0.5}, 1));
    const Anello unito = Sposta(p, Lontano).UnisciInterni();
    EXPECT_NEAR(AreaAnello(unito), 391, 1e-7);
    const CPolig anello{unito, {}};
    for (double est = 0.25; est < 20; est += 0.5)
        for (double nord = 0.3; nord < 20; nord += 0.5) {
            const Punto q{est, nord};
            EXPECT_EQ(anello.ClassificaPunto(q + Lontano), p.ClassificaPunto(q)) << est << ' ' << nord;
        }
}

}  // namespace
