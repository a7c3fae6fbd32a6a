#include "design/route/axis.h"

#include <gtest/gtest.h>

#include "cad/geometry/bearings.h"
#include "design/route/axis_crossings.h"
#include "design/route/grade_line.h"
#include "design/route/stakes.h"

namespace {

constexpr Punto Origine{1650000, 4870000};

ElementoPercorso Retta(double progressiva, Punto da, Punto a, int tratto = 1) {
    ElementoPercorso e;
    e.Tratto = tratto, e.Tipo = Elemento::Rettifilo, e.Progres = progressiva;
    e.VI = Punto3(da, 0), e.VF = Punto3(a, 0);
    return e;
}

ElementoPercorso Segnato(char tipo, double progressiva, std::optional<double> terreno,
                         std::optional<double> progetto, int liv = 0) {
    ElementoPercorso e;
    e.Tratto = 1, e.Tipo = tipo, e.Progres = progressiva, e.Liv = liv;
    e.VC.Quota = terreno, e.QProg = progetto;
    return e;
}

ElementoPercorso Curva(double progressiva, Punto centro, double raggio, double da, double a,
                       const char* sottotipo = "") {
    ElementoPercorso e;
    e.Tratto = 1, e.Tipo = Elemento::Curva, e.Progres = progressiva, e.Raggio = raggio,
    e.Sottotipo = sottotipo;
    e.CC = Punto3(centro, 0), e.ViAng = da, e.VfAng = a;
    return e;
}

std::string Quote(const APicchetti& picchetti) {
    std::string testo;
    for (const RPicchetto& p : picchetti) {
        const auto quota = [](std::optional<double> q) {
            return q ? std::to_string(int(std::lround(*q * 100))) : "-";
        };
        testo += std::to_string(int(std::lround(p.Progressiva))) + ':' + quota(p.QuotaTerreno) + '/' +
                 quota(p.QuotaProgetto) + ' ';
    }
    return testo;
}

}  // namespace

TEST(GeometriaElemento, TakesTheShorterArcUnlessToldOtherwise) {
    const ElementoPiano minore = *GeometriaElemento(Curva(0, Origine, 100, 0, 100));
    EXPECT_NEAR(minore.Lunghezza(), 100 * PiGreco / 2, 1e-9);
    EXPECT_LT(minore.CurvaturaInizio(), 0) << "bearings that grow turn clockwise";
    const ElementoPiano maggiore = *GeometriaElemento(Curva(0, Origine, 100, 0, 100, "E"));
    EXPECT_NEAR(maggiore.Lunghezza(), 100 * PiGreco * 1.5, 1e-9);
    EXPECT_GT(maggiore.CurvaturaInizio(), 0);
    EXPECT_NEAR(Lunghezza(maggiore.Fine() - (Origine + Punto(100, 0))), 0, 1e-8);
}

// Transitions know their ends, whichever way they are travelled.
TEST(GeometriaElemento, RunsClothoidsBetweenTheirStoredEnds) {
    for (const double verso : {1.0, -1.0}) {
        const ElementoPiano vera = ElementoPiano::Clotoide(Origine, 0.3, 100, 0, verso / 200);
        ElementoPercorso e;
        e.Tipo = Elemento::Clotoide, e.Val1 = std::sqrt(200 * 100.0), e.Raggio = 200;
        e.VI = Punto3(Origine, 0), e.VF = Punto3(vera.Fine(), 0);
        e.VC = Punto3(Origine + Direzione(0.3) * 80, 0);
        EXPECT_NEAR(Lunghezza(GeometriaElemento(e)->In(60) - vera.In(60)), 0, 1e-6);
        e.Sottotipo = "O";
        EXPECT_NEAR(Lunghezza(GeometriaElemento(e)->In(60) - vera.In(40)), 0, 1e-6);

        // Between two radii: only the part beyond the other radius, from either side.
        e.Sottotipo = "G", e.Val2 = 400, e.Val5 = 0.3, e.CC = Punto3(Origine, 0);
        EXPECT_NEAR(LunghezzaElemento(e), 50, 1e-9);
        EXPECT_NEAR(Lunghezza(GeometriaElemento(e)->Inizio() - vera.In(50)), 0, 1e-6);
        e.Sottotipo = "F";
        EXPECT_NEAR(Lunghezza(GeometriaElemento(e)->Fine() - vera.In(50)), 0, 1e-6);
    }
}

// Whatever a piece of the axis is, its record gives it back.
TEST(GeometriaElemento, ComesBackFromItsRecord) {
    for (const double verso : {1.0, -1.0}) {
        for (const auto& [lunghezza, k0, k1] : {std::tuple{80.0, 0.0, 0.0},
                                                {80.0, 1 / 50.0, 1 / 50.0},
                                                {250.0, 1 / 50.0, 1 / 50.0},
                                                {50 * PiGreco, 1 / 50.0, 1 / 50.0},
                                                {90.0, 0.0, 1 / 60.0},
                                                {90.0, 1 / 60.0, 0.0},
                                                {60.0, 1 / 400.0, 1 / 90.0},
                                                {60.0, 1 / 90.0, 1 / 400.0},
                                                {200.0, 0.0, 1 / 25.0}}) {
            for (double direzione = 0; direzione < 6; direzione += 1.3) {
                const ElementoPiano piano =
                    ElementoPiano::Clotoide(Origine, direzione, lunghezza, verso * k0, verso * k1);
                const ElementoPiano letto = *GeometriaElemento(ElementoDaGeometria(piano, 1));
                ASSERT_NEAR(letto.Lunghezza(), lunghezza, 1e-7);
                for (const double s : {0.0, lunghezza / 3, lunghezza})
                    EXPECT_NEAR(Lunghezza(letto.In(s) - piano.In(s)), 0, 1e-6)
                        << lunghezza << ' ' << k0 << ' ' << k1 << ' ' << verso;
                EXPECT_NEAR(std::remainder(letto.DirezioneIn(0) - direzione, 2 * PiGreco), 0, 1e-9);
            }
        }
    }
}

TEST(Asse, IsAskedForPlacesAndFeet) {
    // East, a quarter turn to the left, North.
    const Punto fine = Origine + Punto(200, 100);
    const Percorso percorso = {Retta(0, Origine, Origine + Punto(100, 0)),
                               Curva(100, Origine + Punto(100, 100), 100, 200, 100),
                               Retta(100 + 50 * PiGreco, fine, fine + Punto(0, 100))};
    const Asse asse(percorso, 1);
    const double quarto = 50 * PiGreco;
    EXPECT_NEAR(Lunghezza(asse.In(100 + quarto)->Punto - fine), 0, 1e-8);
    EXPECT_NEAR(asse.In(150 + quarto)->Direzione, PiGreco / 2, 1e-9);
    EXPECT_FALSE(asse.In(-1));
    EXPECT_FALSE(asse.In(201 + quarto));

    const auto vicino = asse.ProiettaVicina(fine + Punto(-3, 40));
    EXPECT_NEAR(vicino->Progressiva, 140 + quarto, 1e-9);
    EXPECT_NEAR(vicino->Scarto, 3, 1e-9);
    EXPECT_FALSE(asse.Proietta(Origine + Punto(50, 2), 1));
    EXPECT_NEAR(asse.Proietta(Origine + Punto(50, 2), 5)->Progressiva, 50, 1e-9);
    // The first that passes, even when a later one is nearer.
    EXPECT_NEAR(asse.Proietta(fine + Punto(-110, 20), 200)->Progressiva, 90, 1e-9);
    EXPECT_NEAR(asse.ProiettaVicina(fine + Punto(-110, 20))->Progressiva, 120 + quarto, 1e-9);

    const Percorso angolo = {Retta(0, Origine, Origine + Punto(100, 0)),
                             Retta(100, Origine + Punto(100, 0), Origine + Punto(100, 100))};
    EXPECT_NEAR(Asse(angolo).ProiettaVicina(Origine + Punto(103, -4))->Progressiva, 100, 1e-9);
    EXPECT_NEAR(Asse(angolo).ProiettaVicina(Origine + Punto(103, -4))->Scarto, -5, 1e-9);
}

TEST(EstremiAsse, WhoStandsBeyondThemWaits) {
    Percorso percorso = {Retta(0, Origine, Origine + Punto{0, 60}),
                         Retta(60, Origine + Punto{0, 60}, Origine + Punto{0, 100})};
    int codice = 0;
    for (const auto& [tratto, progressiva] :
         std::vector<std::pair<int, double>>{{1, -5}, {1, -0.009}, {1, 100.009}, {1, 100.02}, {2, 400}}) {
        ElementoPercorso sezione = Segnato(Elemento::Sezione, progressiva, {}, {});
        sezione.Tratto = tratto, sezione.CodSez = ++codice;
        percorso.push_back(sezione);
    }
    EXPECT_EQ(SezioniInAttesa(percorso), (std::set{1, 4}));  // the second stretch has no axis
    percorso.push_back(Segnato(Elemento::Punto, 101, {}, {}));
    EXPECT_EQ(SenzaChiAspetta(percorso).size(), percorso.size() - 3);
}

TEST(Picchetti, TakeElevationsFromPointsAndBetweenThem) {
    Percorso percorso = {Retta(0, Origine, Origine + Punto(100, 0))};
    EXPECT_EQ(Quote(CalcolaPicchetti(percorso, 1, 50)), "0:-/- 100:-/- ");
    percorso.push_back(Segnato('P', 40, 10, 12));
    EXPECT_EQ(Quote(CalcolaPicchetti(percorso, 1, 50)), "0:-/- 40:1000/1200 100:-/- ");
    percorso.push_back(Segnato('S', 60, 14, 12));
    percorso.push_back(Segnato('V', 60, {}, {}));
    EXPECT_EQ(Quote(CalcolaPicchetti(percorso, 1, 50)),
              "0:200/1200 40:1000/1200 60:1400/1200 100:2200/1200 ");
    percorso.back().Sottotipo = "R", percorso.back().VC.Quota = 99;  // a vertex of the polygonal only
    EXPECT_EQ(CalcolaPicchetti(percorso, 1, 50).size(), 4u);
    EXPECT_EQ(CalcolaPicchetti(percorso, 1, 50, Picchettazione::SoloPiano).size(), 2u);
    EXPECT_NEAR(PosizioneAProgressiva(CalcolaPicchetti(percorso, 1, 50), 50)->Est, Origine.Est + 50, 1e-9);
    EXPECT_EQ(*PosizioneAProgressiva(CalcolaPicchetti(percorso, 1, 50), 50)->QuotaTerreno, 12);
    EXPECT_FALSE(PosizioneAProgressiva(CalcolaPicchetti(percorso, 1, 50), 101));
}

TEST(Picchetti, StandAtBothElevationsOfADrop) {
    const Percorso percorso = {Retta(0, Origine, Origine + Punto(60, 0)),
                               Retta(60, Origine + Punto(60, 0), Origine + Punto(100, 0)),
                               Segnato('V', 0, 20, 10, 1),
                               Segnato('V', 60, 20, 13, 1),
                               Segnato('P', 60, {}, 12, 1),
                               Segnato('S', 60, 20, 13),
                               Segnato('P', 80, 20, {}),
                               Segnato('P', 80, 22, {}),
                               Segnato('V', 100, 22, 14, 1)};
    EXPECT_EQ(Quote(CalcolaPicchetti(percorso, 1, 50)),
              "0:2000/1000 60:2000/1300 60:2000/1200 80:2000/1300 80:2200/1300 100:2200/1400 ");
}

// A section has one of the two elevations, wherever it stands in the archive.
TEST(Picchetti, PassAWallOnce) {
    for (const double sezione : {10, 13}) {
        const Percorso percorso = {Retta(0, Origine, Origine + Punto(100, 0)),
                                   Segnato('P', 0, 10, 11),
                                   Segnato('S', 50, sezione, 11, 1),
                                   Segnato('P', 50, 10, {}),
                                   Segnato('P', 50, 13, {}),
                                   Segnato('P', 100, 13, 11)};
        EXPECT_EQ(Quote(CalcolaPicchetti(percorso, 1, 50)),
                  "0:1000/1100 50:1000/1100 50:1300/1100 100:1300/1100 ");
    }
}

TEST(Picchetti, FollowVerticalCurves) {
    ElementoPercorso curva = Segnato('C', 80, {}, {});
    curva.Altim = 'A', curva.Raggio = 1000;
    const Percorso percorso = {Retta(0, Origine, Origine + Punto(200, 0)), Segnato('V', 0, {}, 10.0, 1),
                               curva, Segnato('V', 100, {}, 12.0, 1), Segnato('V', 200, {}, 10.0, 1)};
    const Livelletta livelletta(percorso, 1);
    ASSERT_EQ(livelletta.Raccordi().size(), 1u);
    EXPECT_NEAR(livelletta.Raccordi()[0].Tangente1, 20, 1e-9);
    EXPECT_NEAR(*livelletta.QuotaIn(100), 12 - 0.2, 1e-9);
    EXPECT_NEAR(*livelletta.QuotaIn(90), 11.8 - 0.05, 1e-9);
    EXPECT_NEAR(*livelletta.PendenzaIn(90), 0.01, 1e-9);
    EXPECT_NEAR(*livelletta.QuotaIn(50), 11, 1e-9);
    EXPECT_FALSE(livelletta.QuotaIn(201));
    // Its vertices are stored a hair beside the ends of the road, and two at a step beside each other.
    const Livelletta gradino({Segnato('V', 0.001, {}, 10.0, 1), Segnato('V', 0.002, {}, 11.0, 1),
                              Segnato('V', 100, {}, 12.0, 1), Segnato('V', 100.001, {}, 15.0, 1)},
                             1);
    for (const auto& [progressiva, quota] :
         {std::pair(0.0, 10), {0.001, 10}, {0.002, 11}, {100, 12}, {100.0000001, 12}, {100.002, 15}})
        EXPECT_NEAR(*gradino.QuotaIn(progressiva), quota, 1e-3) << progressiva;
    Percorso conPunto = percorso;
    conPunto.push_back(Segnato('P', 85, {}, 11.7));
    for (const RPicchetto& p : CalcolaPicchetti(conPunto, 1, 1))
        EXPECT_NEAR(*p.QuotaProgetto, *livelletta.QuotaIn(p.Progressiva), 1e-9)
            << "however few stakes are asked for";
    const APicchetti picchetti = CalcolaPicchetti(percorso, 1, 4);
    EXPECT_NEAR(*PosizioneAProgressiva(picchetti, 100)->QuotaProgetto, 11.8, 1e-9);
    EXPECT_NEAR(*PosizioneAProgressiva(picchetti, 110)->QuotaProgetto, 11.75, 1e-9);

    QStringList errori;
    CalcolaPicchetti({percorso[0], percorso[2], percorso[3]}, 1, 4, Picchettazione::ConQuote, &errori);
    EXPECT_EQ(errori.size(), 1);
}

TEST(RaccordoVerticale, JoinsUnequalTangentsWithoutAStep) {
    const RaccordoVerticale r{500, 100, 40, 80, 0.04, -0.02};
    EXPECT_NEAR(r.QuotaIn(460), 100 - 1.6, 1e-9);
    EXPECT_NEAR(r.QuotaIn(580), 100 - 1.6, 1e-9);
    EXPECT_NEAR(r.QuotaIn(500 - 1e-9), r.QuotaIn(500), 1e-8);
    EXPECT_NEAR(r.PendenzaIn(500 - 1e-9), r.PendenzaIn(500), 1e-8);
    for (double c = 461; c < 580; c += 7)
        EXPECT_NEAR((r.QuotaIn(c + 0.01) - r.QuotaIn(c - 0.01)) / 0.02, r.PendenzaIn(c), 1e-6);
    EXPECT_EQ(r.Estremi().size(), 1u);
    EXPECT_NEAR(r.PendenzaIn(r.Estremi()[0]), 0, 1e-12);

    const RaccordoVerticale senzaLunghezza{500, 100, 0, 0, 0.04, 0.04}, inPiano{500, 100, 40, 80, 0, 0};
    EXPECT_EQ(senzaLunghezza.QuotaIn(500), 100);
    EXPECT_EQ(senzaLunghezza.PendenzaIn(500), 0.04);
    EXPECT_TRUE(inPiano.Estremi().empty());
}

TEST(IncrociAsse, NoLinePassesBetweenTwoPieces) {
    constexpr double Fessura = 1e-5;
    const IncrociAsse asse{Asse({Retta(0, {0, 0}, {100, 0}), Retta(100, {100 + Fessura, 0}, {200, 0})})};
    const double fra = 100 + Fessura / 2;
    EXPECT_EQ(asse.Trova({Punto{fra, -10}, Punto{fra, 10}}).size(), 1u);
}
