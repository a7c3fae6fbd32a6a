#include "cad/geometry/ellipses.h"

#include <gtest/gtest.h>

#include <random>

#include "cad/geometry/angles.h"

namespace {

constexpr double Giro = 2 * PiGreco;
constexpr Punto Origini[] = {{0, 0}, {1650000, 4870000}};

Ellisse Sposta(Ellisse e, Punto o) {
    e.Centro = e.Centro + o;
    return e;
}

testing::AssertionResult Coincide(const auto& trovati, const std::vector<Punto>& attesi, Punto o) {
    auto esito = testing::AssertionFailure() << "found";
    for (Punto p : trovati) esito << " (" << p.Est - o.Est << ", " << p.Nord - o.Nord << ")";
    if (size_t(trovati.end() - trovati.begin()) != attesi.size()) return esito;
    for (size_t i = 0; i < attesi.size(); ++i)
        if (Distanza2D(trovati.begin()[i], attesi[i] + o) > 1e-8) return esito;
    return testing::AssertionSuccess();
}

TEST(Ellipses, ParameterDirectionAndNormalisation) {
    EXPECT_NEAR(AngoloDaParametroEllisse(PiGreco / 4, 0.5), std::atan(0.5), 1e-15);
    EXPECT_NEAR(ParametroDaAngoloEllisse(AngoloDaParametroEllisse(4, 0.3), 0.3), 4, 1e-15);

    const Ellisse prima{{5, 5}, {3, 1}, 2, 0.5, 2.5};
    Ellisse dopo = prima;
    EXPECT_TRUE(NormalizzaEllisse(dopo));
    EXPECT_DOUBLE_EQ(dopo.Rapporto, 0.5);
    for (double parte : {0.0, 0.3, 1.0})
        EXPECT_LT(Distanza2D(prima.In(0.5 + 2 * parte), dopo.In(dopo.Inizio + dopo.Ampiezza() * parte)),
                  1e-14);
    EXPECT_FALSE(NormalizzaEllisse(dopo));
    Ellisse intera{{5, 5}, {3, 1}, 2};
    EXPECT_TRUE(NormalizzaEllisse(intera));
    EXPECT_EQ(intera.Inizio, 0);
    EXPECT_EQ(intera.Fine, Giro);
}

TEST(Ellipses, NearestPointAgreesWithSampling) {
    std::mt19937 caso(2);
    const auto numero = [&](double min, double max) {
        return std::uniform_real_distribution(min, max)(caso);
    };
    for (int i = 0; i < 300; ++i) {
        const double inizio = numero(0, Giro);
        const Ellisse e{{1, 2},
                        Direzione(numero(0, Giro)) * 10,
                        i % 3 ? numero(0.01, 1) : 1,
                        inizio,
                        inizio + (i % 2 ? Giro : numero(0.1, 6))};
        const Punto p = i % 10 ? Punto{numero(-12, 12), numero(-12, 12)} : e.Centro;
        double attesa = 1e9;
        for (int k = 0; k <= 20000; ++k)
            attesa = std::min(attesa, Distanza2D(p, e.In(e.Inizio + e.Ampiezza() * k / 20000)));
        for (Punto o : Origini) {
            // Between two samples the curve can only be nearer.
            EXPECT_LE(DistanzaDaEllisse(p + o, Sposta(e, o)), attesa + 1e-8) << i;
            EXPECT_GE(DistanzaDaEllisse(p + o, Sposta(e, o)), attesa - 2e-3) << i;
        }
    }
    // A point on the missing part measures to the nearer end.
    const Ellisse meta{{0, 0}, {10, 0}, 0.5, 0, PiGreco};
    EXPECT_FALSE(PuntoSuEllisse({0, -5}, meta, 0.1));
    EXPECT_DOUBLE_EQ(DistanzaDaEllisse(meta.In(-0.1), meta), Distanza2D(meta.In(-0.1), {10, 0}));
}

TEST(Ellipses, Lines) {
    const Ellisse intera{{0, 0}, {10, 0}, 0.5}, alta{{0, 0}, {10, 0}, 0.5, 0, PiGreco},
        ritta{{0, 0}, {0, 10}, 0.5};
    const struct {
        Ellisse E;
        Segmento Linea;
        std::vector<Punto> SullaRetta, SulSegmento;
    } casi[] = {
        {intera, {{-20, 0}, {20, 0}}, {{10, 0}, {-10, 0}}, {{10, 0}, {-10, 0}}},
        {intera, {{0, -20}, {0, 1}}, {{0, 5}, {0, -5}}, {{0, -5}}},
        {intera, {{-1, 0}, {1, 0}}, {{10, 0}, {-10, 0}}, {}},
        {intera, {{10, -1}, {10, 1}}, {{10, 0}}, {{10, 0}}},  // touching
        {intera, {{10.1, -1}, {10.1, 1}}, {}, {}},
        {alta, {{6, -20}, {6, 20}}, {{6, 4}}, {{6, 4}}},
        {alta, {{-20, 0}, {20, 0}}, {{10, 0}, {-10, 0}}, {{10, 0}, {-10, 0}}},  // its ends
        {ritta, {{-20, 6}, {20, 6}}, {{-4, 6}, {4, 6}}, {{-4, 6}, {4, 6}}},
    };
    for (const auto& c : casi)
        for (Punto o : Origini) {
            SCOPED_TRACE(testing::Message() << "case " << &c - casi << " at " << o.Est);
            const Segmento linea{c.Linea.P1 + o, c.Linea.P2 + o};
            EXPECT_TRUE(Coincide(IntersezioneLineaEllisse(linea, Sposta(c.E, o), false), c.SullaRetta, o));
            EXPECT_TRUE(Coincide(IntersezioneLineaEllisse(linea, Sposta(c.E, o), true), c.SulSegmento, o));
        }
}

TEST(Ellipses, KnownCrossings) {
    const Ellisse base{{0, 0}, {10, 0}, 0.5};
    const double e = 10 * std::sqrt(0.91);
    const struct {
        Ellisse B;
        std::vector<Punto> Attesi;
    } casi[] = {
        {{{0, 3}, {10, 0}, 0.5}, {{-e, 1.5}, {e, 1.5}}},
        {{{0, 3}, {10, 0}, 0.5, -1, 1}, {{e, 1.5}}},
        {{{20, 0}, {10, 0}, 0.5}, {{10, 0}}},      // touching from outside
        {{{0, 0}, {5, 0}, 1}, {{0, 5}, {0, -5}}},  // a circle touching from inside
        {{{0, 0}, {10, 0}, 0.5}, {}},              // the same
        {{{0, 0}, {9, 0}, 0.5}, {}},
    };
    for (const auto& c : casi)
        for (Punto o : Origini) {
            SCOPED_TRACE(testing::Message() << "case " << &c - casi << " at " << o.Est);
            auto trovati = IntersezioneEllissi(Sposta(base, o), Sposta(c.B, o));
            std::sort(trovati.begin(), trovati.end(),
                      [](Punto a, Punto b) { return a.Est - a.Nord < b.Est - b.Nord; });
            EXPECT_TRUE(Coincide(trovati, c.Attesi, o));
        }
}

TEST(Ellipses, RandomCrossingsAreCompleteAndExact) {
    std::mt19937 caso(3);
    const auto numero = [&](double min, double max) {
        return std::uniform_real_distribution(min, max)(caso);
    };
    const auto ellisse = [&] {
        // Coordinates that are exact at both places.
        const Punto centro{std::round(numero(-80, 80)) / 16, std::round(numero(-80, 80)) / 16};
        return Ellisse{centro, Direzione(numero(0, Giro)) * numero(3, 12), numero(0.05, 1)};
    };
    int quattro = 0;
    for (int i = 0; i < 2000; ++i) {
        const Ellisse a = ellisse(), b = ellisse();
        // Passages of a through b, counted along a.
        const auto dentro = [&](Punto p) {
            const Punto v = p - b.Centro;
            const double x = Scalare(v, b.AsseMaggiore), y = Scalare(v, b.AsseMinore()) / b.Rapporto;
            return x * x + y * y / (b.Rapporto * b.Rapporto) <
                   std::pow(Scalare(b.AsseMaggiore, b.AsseMaggiore), 2);
        };
        size_t passaggi = 0;
        for (int k = 0; k < 5000; ++k)
            passaggi += dentro(a.In(Giro * k / 5000)) != dentro(a.In(Giro * (k + 1) / 5000));
        for (Punto o : Origini) {
            const auto punti = IntersezioneEllissi(Sposta(a, o), Sposta(b, o));
            EXPECT_EQ(punti.size(), passaggi) << i;
            for (Punto p : punti) {
                EXPECT_LT(DistanzaDaEllisse(p, Sposta(a, o)), 1e-8) << i;
                EXPECT_LT(DistanzaDaEllisse(p, Sposta(b, o)), 1e-8) << i;
            }
        }
        quattro += passaggi == 4;
    }
    EXPECT_GT(quattro, 100);
}

TEST(Ellipses, LengthAndPointsAlongTheArc) {
    EXPECT_NEAR(LunghezzaEllisse({{0, 0}, {0, 10}, 1, 1, 3}), 20, 1e-12);
    const Ellisse e{Origini[1], {8, 6}, 0.2, 1, 6};
    double somma = 0;
    for (int k = 0; k < 100000; ++k) {
        const auto in = [&](int i) { return e.In(1 + 5.0 * i / 100000) - e.Centro; };
        if (k == 40000) {
            EXPECT_LT(Distanza2D(PuntoADistanza(e, somma), e.In(3)), 1e-4);
        }
        somma += Distanza2D(in(k), in(k + 1));
    }
    EXPECT_NEAR(LunghezzaEllisse(e), somma, 1e-4);
    EXPECT_EQ(PuntoADistanza(e, -1), e.In(1));
    EXPECT_EQ(PuntoADistanza(e, 1000), e.In(6));
}

}  // namespace
