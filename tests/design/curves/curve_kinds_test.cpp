#include "design/curves/curve_kinds.h"

#include <gtest/gtest.h>

#include "cad/geometry/bearings.h"
#include "design/curves/parabola_kinds.h"

namespace {

// Corners that turn both ways, sharply and softly, far from the origin.
std::vector<Angolo> Angoli() {
    std::vector<Angolo> angoli;
    const Punto vertice{1650000.123, 4870000.456};
    for (const double verso : {1.0, -1.0})
        for (const double alfa : {0.15, 1.0, 2.0})
            for (const double direzione : {0.1, 2.0, 4.5})
                angoli.push_back({1,
                                  {vertice, 0},
                                  vertice - Direzione(direzione) * 400,
                                  vertice + Direzione(direzione + verso * alfa) * 500});
    return angoli;
}

double ValoreDi(const Raccordo& r, const QString& testo) {
    for (const Raccordo::Riga& riga : r.Relazione)
        if (riga.Testo == testo) return riga.Valore.value_or(-1);
    return -1;
}

}  // namespace

// The checks of every curve are its own: pieces that meet without a jump, ends on the straights. Here the
// whole turn.
TEST(Curve, LeadFromOneStraightToTheOther) {
    for (const Angolo& a : Angoli()) {
        const double alfa = a.Alfa();
        const double r = 60, massimo = ParametroMassimo(a, r);
        const double t = r * std::tan(alfa / 2);
        std::vector<Raccordo> curve = {CurvaCircolare(a, r), CurvaClotoidi(a, r, massimo, massimo),
                                       CurvaClotoidi(a, r, massimo / 2, massimo / 3),
                                       CurvaClotoidi(a, r, 0, massimo / 2),
                                       CurvaBicentrica(a, t * 1.1, t * 1.4, r)};
        for (Raccordo& curva : curve) {
            ASSERT_TRUE(curva) << curva.Motivo.toStdString() << " alfa " << alfa << " n. "
                               << &curva - &curve[0];
            const ElementoPiano &prima = curva.Pezzi.front(), &dopo = curva.Pezzi.back();
            EXPECT_NEAR(
                std::remainder(dopo.DirezioneIn(dopo.Lunghezza()) - prima.DirezioneIn(0) - a.Verso() * alfa,
                               2 * PiGreco),
                0, 1e-6);
        }
        EXPECT_EQ(curve[1].Pezzi.size(), 2u) << "two clothoids that meet without an arc";
        EXPECT_FALSE(CurvaClotoidi(a, r, massimo * 1.01, massimo * 1.01));
        const double corta = massimo / 2, lunga = ParametroMassimo(a, r, corta, false);
        EXPECT_EQ(CurvaClotoidi(a, r, corta, lunga).Pezzi.size(), 2u);
        EXPECT_TRUE(CurvaClotoidi(a, r, lunga * 1.01, corta).Motivo.endsWith(TestoLimite(lunga, 3)));
    }
}

TEST(Curve, TakeTheirRadiusFromOtherData) {
    const Angolo a{1, {0, 0, 0}, {0, 100}, {100, 0}};  // previous vertex due North, next due East
    EXPECT_NEAR(RaggioDaTangente(a, 10), 10, 1e-9);
    EXPECT_NEAR(RaggioDaBisettrice(a, 10 * (std::sqrt(2) - 1)), 10, 1e-9);
    EXPECT_NEAR(RaggioPerPunto(a, {5, 15}), 32.247, 5e-4);
    const Raccordo r = CurvaCircolare(a, 10);
    EXPECT_NEAR(ValoreDi(r, "Distanza vertice-centro="), 14.142, 5e-4);
    EXPECT_NEAR(ValoreDi(r, "Direzione vertice-centro="), 50, 1e-9);
    const Raccordo grande = CurvaCircolare(a, 101);
    EXPECT_EQ(grande.Motivo, "R al massimo 100.00");
    EXPECT_FALSE(grande.Pezzi.empty() || grande.Relazione.empty()) << "seen all the same";
    EXPECT_EQ(TestoLimite(899.607, 2), "899.60") << "it must fit when it is typed";
    EXPECT_FALSE(CurvaCircolare(a, 0));
    EXPECT_FALSE(CurvaCircolare({1, {0, 0, 0}, {0, 100}, {0, -100}}, 10));
}

// Whoever types the limit that he was told gets his curve.
TEST(Curve, TakeTheLimitThatTheyTell) {
    const auto spigolo = [](double svolta, double prima, double dopo) {
        return Angolo{1, {0, 0, 0}, {-prima, 0}, Direzione(svolta * RadiantiPerGon) * dopo};
    };
    struct Caso {
        const char* Nome;
        Angolo Dove;
        Raccordo (*Curva)(const Angolo&, double);
        double Troppo;
        const char* Limite;
    };
    const Caso casi[] = {
        {"symmetric", spigolo(30, 300, 200), [](const Angolo& a, double r) { return CurvaSimmetrica(a, r); },
         600, "R al massimo 4"},
        {"unlike", spigolo(30, 300, 200),
         [](const Angolo& a, double r) { return CurvaClotoidi(a, r, 300, 200); }, 900, "R al massimo "},
        {"parabolas", spigolo(20, 300, 200),
         [](const Angolo& a, double x) { return CurvaParabolica(a, 100, x); }, 35,
         "Le parabole non stanno nell'angolo: XMax al massimo 31.1"},
    };
    for (const Caso& c : casi) {
        const QString motivo = c.Curva(c.Dove, c.Troppo).Motivo;
        EXPECT_TRUE(motivo.startsWith(c.Limite)) << c.Nome << ' ' << motivo.toStdString();
        const Raccordo limite = c.Curva(c.Dove, motivo.section(' ', -1).toDouble());
        EXPECT_TRUE(limite) << c.Nome << ' ' << motivo.toStdString() << ' ' << limite.Motivo.toStdString();
    }
}

TEST(Curve, WithClothoidsReportTheConstructionCircle) {
    const Angolo a{1, {0, 0, 0}, {0, 400}, {400, 0}};
    const Raccordo r = CurvaClotoidi(a, 100, 60, 60);  // 36 m long: a shift of 0.54 m
    EXPECT_NEAR(ValoreDi(r, "Tangente="), 100, 1e-9);
    EXPECT_NEAR(ValoreDi(r, "Coordinata est vertice="), 0.539, 5e-4);
    EXPECT_NEAR(ValoreDi(r, "Coordinata nord vertice="), 0.539, 5e-4);
    EXPECT_NEAR(ValoreDi(r, "Spostamento dal centro di costruzione m="), 0.762, 1e-3);
}

TEST(Curve, WithTwoCentresShareTheTurn) {
    const Raccordo r = CurvaBicentrica({1, {0, 0, 0}, {0, 400}, {400, 0}}, 80, 150, 50);
    ASSERT_TRUE(r);
    EXPECT_NEAR(ValoreDi(r, "Raggio curva 2 ="), 231.667, 5e-4);
    EXPECT_NEAR(ValoreDi(r, "Angolo al centro curva 1="), 62.8906, 5e-5);
    EXPECT_NEAR(ValoreDi(r, "Coordinata est raccordo curve="), 22.477, 5e-4);
    EXPECT_FALSE(CurvaBicentrica({1, {0, 0, 0}, {0, 400}, {400, 0}}, 50, 150, 50));
}

TEST(Curve, OfAHairpinGoRoundTheOutside) {
    const auto lontano = [](double azimut) { return DirezioneAzimut(azimut) * 300; };
    for (const bool specchio : {false, true}) {
        const Angolo a{1, {0, 0, 0}, lontano(specchio ? 380 : 20), lontano(specchio ? 20 : 380)};
        const Raccordo r = CurvaTornante(a, {30, 150, 150, 40, 30, 30});
        ASSERT_TRUE(r) << r.Motivo.toStdString();
        ASSERT_EQ(r.Pezzi.size(), 5u);
        EXPECT_NEAR(r.Pezzi[2].Lunghezza(), 40 * 300 * RadiantiPerGon, 1e-9);
        EXPECT_NEAR(std::abs(r.Pezzi[0].Inizio().Est), 12.197, 5e-4);
        EXPECT_NEAR(r.Pezzi[0].Inizio().Nord, 37.537, 5e-4);
        EXPECT_NEAR(std::abs(r.Pezzi[4].Fine().Est), 12.197, 5e-4);
    }
    EXPECT_FALSE(CurvaTornante({1, {0, 0, 0}, lontano(20), lontano(380)}, {30, 10, 10, 40, 30, 30}));
}
