#include "cad/geometry/intersections.h"

#include <gtest/gtest.h>

#include <random>

#include "cad/geometry/angles.h"

namespace {

constexpr Punto Origini[] = {{0, 0}, {1650000, 4870000}};

Segmento Sposta(const Segmento& s, Punto o) {
    return {s.P1 + o, s.P2 + o};
}
Cerchio Sposta(const Cerchio& c, Punto o) {
    return {c.Centro + o, c.Raggio};
}
Arco Sposta(const Arco& a, Punto o) {
    return {a.Centro + o, a.Raggio, a.Inizio, a.Fine};
}

testing::AssertionResult Coincide(const Intersezioni& trovati, std::vector<Punto> attesi, Punto o) {
    auto esito = testing::AssertionFailure() << trovati.Numero << " points:";
    for (Punto p : trovati) esito << " (" << p.Est - o.Est << ", " << p.Nord - o.Nord << ")";
    if (trovati.Numero != int(attesi.size())) return esito;
    for (int i = 0; i < trovati.Numero; ++i)
        if (Distanza2D(trovati.Punti[i], attesi[i] + o) > 5e-9) return esito;
    return testing::AssertionSuccess();
}

TEST(Intersections, Lines) {
    const struct {
        Segmento A, B;
        std::optional<Punto> Rette;
        bool Segmenti;
    } casi[] = {
        {{{0, 0}, {2, 2}}, {{0, 2}, {2, 0}}, Punto{1, 1}, true},
        {{{0, 0}, {2, 2}}, {{2, 2}, {5, 0}}, Punto{2, 2}, true},                 // a common end
        {{{0, 0}, {1, 0}}, {{1 + 5e-8, -1}, {1 + 5e-8, 1}}, Punto{1, 0}, true},  // just beyond the end
        {{{0, 0}, {1, 0}}, {{1.001, -1}, {1.001, 1}}, Punto{1.001, 0}, false},
        {{{0, 0}, {2, 1}}, {{1, 0.5}, {4, 2}}, std::nullopt, false},  // on one line
        {{{0, 0}, {0, 2}}, {{0, 1}, {0, 3}}, std::nullopt, false},
        {{{0, 0}, {0, 2}}, {{1, 1}, {1, 3}}, std::nullopt, false},
        {{{0, 0}, {60, 0}}, {{0, 1}, {60, 1 + 5e-6}}, std::nullopt, false},  // slopes within the tolerance
        {{{0, -30}, {0.01, 30}}, {{-5, 0}, {5, 0}}, Punto{0.005, 0}, true},  // a wall nearly in plumb
        {{{1, 1}, {1, 1}}, {{0, 0}, {2, 2}}, Punto{1, 1}, true},             // a segment without length
    };
    for (const auto& c : casi)
        for (Punto o : Origini) {
            SCOPED_TRACE(testing::Message() << "case " << &c - casi << " at " << o.Est);
            const auto p = IntersezioneRette(Sposta(c.A, o), Sposta(c.B, o));
            ASSERT_EQ(p.has_value(), c.Rette.has_value());
            EXPECT_LT(p ? Distanza2D(*p, *c.Rette + o) : 0, 6e-8);
            EXPECT_EQ(SegmentiSiIntersecano(Sposta(c.A, o), Sposta(c.B, o)), c.Segmenti);
        }
    // Steep, but apart by more than the tolerance.
    EXPECT_TRUE(IntersezioneRette({{0, 0}, {1, 1e6}}, {{0, 0}, {1, 1e6 + 1}}));

    const Punto o = Origini[1];
    const auto p = IntersezioneRetteAngolo(o, PiGreco / 4, o + Punto{10, 0}, PiGreco / 2);
    ASSERT_TRUE(p);
    EXPECT_LT(Distanza2D(*p, o + Punto{10, 10}), 2e-9);
    EXPECT_FALSE(IntersezioneRetteAngolo(o, 1, o + Punto{10, 0}, 1 + PiGreco));
}

TEST(Intersections, SegmentsOnOneLineGiveTheEndsOfWhatTheyShare) {
    const struct {
        Segmento A, B;
        std::vector<Punto> Attesi;
    } casi[] = {
        {{{0, 0}, {8, 4}}, {{10, 5}, {5, 2.5}}, {{5, 2.5}, {8, 4}}},
        {{{0, 0}, {0, 9}}, {{0, 7}, {0, 2}}, {{0, 2}, {0, 7}}},
        {{{0, 0}, {5, 0}}, {{5, 0}, {9, 0}}, {{5, 0}}},
        {{{0, 0}, {5, 0}}, {{6, 0}, {9, 0}}, {}},
        {{{0, 0}, {5, 0}}, {{0, 1}, {5, 1}}, {}},
        {{{0, 0}, {4, 4}}, {{0, 4}, {4, 0}}, {{2, 2}}},
        {{{0, 0}, {0.01, 100}}, {{-50, 60}, {50, 60}}, {{0.006, 60}}},  // nearly due North
    };
    for (const auto& c : casi)
        for (Punto o : Origini)
            EXPECT_TRUE(Coincide(IntersezioneSegmenti(Sposta(c.A, o), Sposta(c.B, o)), c.Attesi, o))
                << "case " << &c - casi << " at " << o.Est;
}

TEST(Intersections, LineAndCircleGiveTheirPointsInOrder) {
    const double r = std::sqrt(0.75);
    const struct {
        Segmento Linea;
        std::vector<Punto> SullaRetta, SulSegmento;
    } casi[] = {
        {{{0, -5}, {0, 5}}, {{0, 1}, {0, -1}}, {{0, 1}, {0, -1}}},
        {{{0, 5}, {0, -5}}, {{0, 1}, {0, -1}}, {{0, 1}, {0, -1}}},
        {{{5, 0}, {-5, 0}}, {{1, 0}, {-1, 0}}, {{1, 0}, {-1, 0}}},
        {{{0, 0}, {5, 0}}, {{1, 0}, {-1, 0}}, {{1, 0}}},
        {{{-5, 0}, {0, 0}}, {{1, 0}, {-1, 0}}, {{-1, 0}}},
        {{{-5, 1}, {5, 1}}, {{0, 1}, {0, 1}}, {{0, 1}, {0, 1}}},  // touching: the point twice
        {{{-5, 2}, {5, 2}}, {}, {}},
        {{{2, 0.5}, {5, 0.5}}, {{r, 0.5}, {-r, 0.5}}, {}},
    };
    for (const auto& c : casi)
        for (Punto o : Origini) {
            SCOPED_TRACE(testing::Message() << "case " << &c - casi << " at " << o.Est);
            const Cerchio cerchio{o, 1};
            EXPECT_TRUE(Coincide(IntersezioneRettaCerchio(cerchio, Sposta(c.Linea, o)), c.SullaRetta, o));
            EXPECT_TRUE(Coincide(IntersezioneSegmentoCerchio(cerchio, Sposta(c.Linea, o)), c.SulSegmento, o));
        }
}

TEST(Intersections, ArcsTakeOnlyTheirSweep) {
    const double r = std::sqrt(0.75);
    const Arco quarto{{0, 0}, 1, 0, PiGreco / 2}, est{{0, 0}, 1, 6.0, 0.5 + 2 * PiGreco};
    for (Punto o : Origini) {
        SCOPED_TRACE(o.Est);
        const Segmento linea = Sposta(Segmento{{-5, 0.5}, {0.5, 0.5}}, o);
        EXPECT_TRUE(Coincide(IntersezioneRettaArco(Sposta(quarto, o), linea), {{r, 0.5}}, o));
        EXPECT_EQ(IntersezioneSegmentoArco(Sposta(quarto, o), linea).Numero, 0);
        // Ends belong to the arc, on both sides of the seam.
        const Segmento asse = Sposta(Segmento{{-5, 0}, {5, 0}}, o),
                       verticale = Sposta(Segmento{{0, -5}, {0, 5}}, o);
        EXPECT_TRUE(Coincide(IntersezioneSegmentoArco(Sposta(quarto, o), asse), {{1, 0}}, o));
        EXPECT_TRUE(Coincide(IntersezioneSegmentoArco(Sposta(quarto, o), verticale), {{0, 1}}, o));
        EXPECT_TRUE(Coincide(IntersezioneSegmentoArco(Sposta(est, o), asse), {{1, 0}}, o));
        EXPECT_EQ(IntersezioneSegmentoArco(Sposta(est, o), verticale).Numero, 0);
    }
}

TEST(Intersections, Circles) {
    const double r = std::sqrt(0.75);
    const struct {
        Cerchio A, B;
        std::vector<Punto> Attesi;
    } casi[] = {
        {{{0, 0}, 1}, {{1, 0}, 1}, {{0.5, r}, {0.5, -r}}},
        {{{0, 0}, 1}, {{0, 1}, 1}, {{r, 0.5}, {-r, 0.5}}},
        {{{0, 0}, 1}, {{0, 0}, 1}, {}},
        {{{0, 0}, 1}, {{2, 0}, 1}, {{1, 0}, {1, 0}}},  // touching from outside
        {{{0, 0}, 3}, {{2, 0}, 1}, {{3, 0}, {3, 0}}},  // from inside
        {{{2, 0}, 1}, {{0, 0}, 3}, {{3, 0}, {3, 0}}},
        {{{0, 0}, 1}, {{2.1, 0}, 1}, {}},
        {{{0, 0}, 3}, {{1, 0}, 1}, {}},
    };
    for (const auto& c : casi)
        for (Punto o : Origini) {
            SCOPED_TRACE(testing::Message() << "case " << &c - casi << " at " << o.Est);
            EXPECT_TRUE(Coincide(IntersezioneCerchi(Sposta(c.A, o), Sposta(c.B, o)), c.Attesi, o));
        }
}

static bool SullArco(Punto p, const Arco& arco) {
    constexpr double Scarto = 5e-9;
    const double angolo = AngoloVettore(p - arco.Centro);
    return DistanzaPuntoCerchio(p, {arco.Centro, arco.Raggio}) < Scarto &&
           (AngoloCompreso(angolo, arco.Inizio, arco.Fine) || Lunghezza(p - arco.In(arco.Inizio)) < Scarto ||
            Lunghezza(p - arco.In(arco.Fine)) < Scarto);
}

// What is found lies on both figures, and the same is found near the origin and at survey coordinates.
TEST(Intersections, RandomFiguresMeetOnBoth) {
    std::mt19937 caso(1);
    const auto numero = [&](double min, double max) {
        return std::uniform_real_distribution(min, max)(caso);
    };
    const auto arco = [&] {
        const double inizio = numero(0, 2 * PiGreco);
        return Arco{
            {std::round(numero(-60, 60)), std::round(numero(-60, 60))}, 50, inizio, inizio + numero(1, 6)};
    };
    int incroci = 0;
    for (int i = 0; i < 5000; ++i) {
        const Arco a = arco(), b = arco();
        // From steep to flat lines; coordinates that are exact at both places.
        const auto punto = [&] {
            return Punto{std::round(numero(-64, 64)) / 64, std::round(numero(-60, 60))};
        };
        const Segmento s{punto(), punto()};
        for (Punto o : Origini) {
            const Arco ao = Sposta(a, o), bo = Sposta(b, o);
            const Segmento so = Sposta(s, o);
            const Intersezioni archi = IntersezioneArchi(ao, bo), linea = IntersezioneSegmentoArco(ao, so);
            EXPECT_EQ(archi.Numero, IntersezioneArchi(a, b).Numero) << i;
            EXPECT_EQ(linea.Numero, IntersezioneSegmentoArco(a, s).Numero) << i;
            for (Punto p : archi) {
                EXPECT_TRUE(SullArco(p, ao)) << i;
                EXPECT_TRUE(SullArco(p, bo)) << i;
            }
            for (Punto p : linea) {
                EXPECT_TRUE(SullArco(p, ao)) << i;
                EXPECT_LT(DistanzaPuntoSegmento(p, so), 5e-9) << i;
            }
            incroci += archi.Numero + linea.Numero;
        }
    }
    EXPECT_GT(incroci, 5000);
}

TEST(Intersections, PerpendicularFeet) {
    for (Punto o : Origini) {
        const Segmento s = Sposta(Segmento{{0, 0}, {4, 0}}, o);
        EXPECT_EQ(PiedePerpendicolare(o + Punto{5, 3}, s), o + Punto(5, 0));
        EXPECT_EQ(PiedePerpendicolare(o + Punto{5, 3}, {o, o}), o + Punto(5, 0));
        EXPECT_DOUBLE_EQ(DistanzaPuntoSegmento(o + Punto{5, 3}, s), std::sqrt(10));
        EXPECT_DOUBLE_EQ(DistanzaPuntoSegmento(o + Punto{2, 3}, s), 3);
        EXPECT_DOUBLE_EQ(DistanzaPuntoSegmento(o + Punto{3, 4}, {o, o}), 5);
    }
}

}  // namespace
