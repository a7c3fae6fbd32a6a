#include "cad/entities/hatch_lines.h"

#include <gtest/gtest.h>

#include <random>

#include "cad/entities/kinds.h"
#include "cad/geometry/angles.h"

namespace {

constexpr double Passo = 0.25;

std::vector<Lato> Lati(const Anello& anello) {
    std::vector<Lato> lati;
    for (size_t i = 0; i < anello.size(); ++i)
        lati.push_back({{anello[i], 0}, {anello[(i + 1) % anello.size()], 0}});
    return lati;
}

struct Riempimento : testing::TestWithParam<Punto> {
    const Punto O = GetParam();
    Tabelle tabelle;
    PartiEntita parti;
    AmbitoTratteggio ambito;

    void SetUp() override {
        tabelle.ListaStiliTratteggio = {{"LINEE", {{0, 0, 0, Passo, 0.3}}}};
        parti.Tratteggio = 0;
        ambito.LimiteRighe = 100000;
    }
    Anello In(Anello anello) const {
        for (Punto& p : anello) p = O + p;
        return anello;
    }
    std::vector<Segmento> Righe() const {
        std::vector<Segmento> righe;
        RigheTratteggio(parti, tabelle, ambito, [&](Punto da, Punto a) { righe.push_back({da, a}); });
        return righe;
    }
    static double Lunga(const std::vector<Segmento>& righe) {
        double somma = 0;
        for (const Segmento& s : righe) somma += Lunghezza(s.P2 - s.P1);
        return somma;
    }
};

}  // namespace

// Stars with a hole, their sides in any order and direction.
TEST_P(Riempimento, PatternLinesCoverTheInsideAndNothingElse) {
    std::mt19937 caso(7);
    const auto fra = [&](double a, double b) { return std::uniform_real_distribution(a, b)(caso); };
    for (int prova = 0; prova < 50; ++prova) {
        CPolig figura;
        Anello buco;
        const int punte = 10 + prova % 20;
        for (int i = 0; i < punte; ++i) {
            const Punto verso = Direzione(2 * PiGreco * (i + fra(0, 0.8)) / punte);
            figura.Vertici.push_back(O + verso * fra(6, 20));
            buco.push_back(O + verso * 2);
        }
        figura.Interni = {buco};
        parti.Lati = Lati(figura.Vertici);
        std::shuffle(parti.Lati.begin(), parti.Lati.end(), caso);
        for (Lato& lato : parti.Lati)
            if (fra(0, 1) < 0.5) std::swap(lato.P1, lato.P2);
        parti.BordiInterni = {{Lati(buco)}};
        parti.AngoloTratteggio = fra(0, 7);

        const std::vector<Segmento> righe = Righe();
        EXPECT_NEAR(Lunga(righe) * Passo, figura.CalcolaArea(), 0.02 * figura.CalcolaArea() + 1) << prova;
        for (const Segmento& s : righe) {
            EXPECT_EQ(figura.ClassificaPunto(s.P1 + (s.P2 - s.P1) * 0.5), PosizionePunto::Dentro) << prova;
            for (const Punto fuori : {s.P1 - (s.P2 - s.P1) * (1e-3 / Lunghezza(s.P2 - s.P1)),
                                      s.P2 + (s.P2 - s.P1) * (1e-3 / Lunghezza(s.P2 - s.P1))})
                EXPECT_NE(figura.ClassificaPunto(fuori), PosizionePunto::Dentro) << prova;
        }
    }
}

// Lines that run exactly through corners and along sides.
TEST_P(Riempimento, CornersOnPatternLinesNeitherLeakNorLoseALine) {
    tabelle.ListaStiliTratteggio[0].Linee[0] = {0, 0, 0, 1, 0};
    parti.OrigineTratteggio = O;
    const struct {
        Anello Contorno;
        double Lunghezza;  // of all lines; of two opposite sides on a line only one is drawn
    } casi[] = {
        {{{0, 0}, {4, 0}, {4, 3}, {0, 3}}, 4 + 4 + 4},
        {{{0, 0}, {2, 2}, {4, 0}, {2, 4}}, 1 + 2 + 1},
        {{{0, 1}, {2, -1}, {4, 1}, {2, 3}}, 2 + 4 + 2},
    };
    for (const auto& caso : casi) {
        parti.Lati = Lati(In(caso.Contorno));
        EXPECT_NEAR(Lunga(Righe()), caso.Lunghezza, 1e-6) << caso.Contorno[1].Est;
    }
}

TEST_P(Riempimento, DashesRunOnFromOneFillToTheNextAndIntoAnyWindow) {
    tabelle.ListaStiliTratteggio[0].Linee[0].Tratti = {
        {Tratto::Linea, 0.7}, {Tratto::Spazio, 0.2}, {Tratto::Punto, 0}, {Tratto::Spazio, 0.4}};
    parti.Lati = Lati(In({{0, 0}, {30, 0}, {30, 10}, {0, 10}}));
    const double intera = Lunga(Righe());
    EXPECT_NEAR(intera, 300 / Passo * 0.7 / 1.3, 5);

    double aPezzi = 0;
    for (const double da : {0., 13.37}) {
        const double a = da == 0 ? 13.37 : 30;
        parti.Lati = Lati(In({{da, 0}, {a, 0}, {a, 10}, {da, 10}}));
        aPezzi += Lunga(Righe());
    }
    EXPECT_NEAR(aPezzi, intera, 1e-4);

    parti.Lati = Lati(In({{0, 0}, {30, 0}, {30, 10}, {0, 10}}));
    const Riquadro finestra{O.Est + 4, O.Nord + 3, O.Est + 6, O.Nord + 4};
    const auto dentro = [&](const std::vector<Segmento>& righe) {
        int numero = 0;
        for (const Segmento& s : righe) numero += finestra.Contiene(s.P1) && finestra.Contiene(s.P2);
        return numero;
    };
    const int attesi = dentro(Righe());
    ambito.Finestra = finestra;
    EXPECT_EQ(dentro(Righe()), attesi);
    EXPECT_GT(attesi, 5);
    EXPECT_LT(Righe().size(), 60u) << "only what can be seen is laid";
}

// Slopes, dashes and their shifts: all of it is the mirror image.
TEST_P(Riempimento, AMirroredFillHasMirroredLines) {
    tabelle.ListaStiliTratteggio[0].Linee = {{0.1, 0.2, 0.3, 0.9, 0.3}, {0, 0.1, 0, 0.7, 1.2}};
    tabelle.ListaStiliTratteggio[0].Linee[0].Tratti = {{Tratto::Linea, 0.7}, {Tratto::Spazio, 0.2}};
    InfoEntita campo;
    campo.Tipo = 'H';
    PartiEntita& sue = campo.ModificaParti();
    sue.Lati = Lati(In({{0, 0}, {12, 0}, {9, 7}, {0, 3}}));
    sue.Tratteggio = 0, sue.OrigineTratteggio = O, sue.AngoloTratteggio = 0.4;
    const auto righe = [&] {
        std::vector<Segmento> lette;
        RigheTratteggio(campo.Parti(), tabelle, ambito, [&](Punto da, Punto a) { lette.push_back({da, a}); });
        return lette;
    };
    const std::vector<Segmento> prima = righe();
    Trasformazione t;
    t.Base = {O, 0};
    t.ScalaX = -1, t.Rotazione = 0.5;
    TrasformaConTratteggio(campo, t);
    const std::vector<Segmento> dopo = righe();
    ASSERT_EQ(dopo.size(), prima.size());
    for (const Segmento& s : prima) {
        const Punto meta = t(Punto3{s.P1 + (s.P2 - s.P1) * 0.5, 0});
        EXPECT_TRUE(std::ranges::any_of(dopo, [&](const Segmento& d) {
            return Distanza2D(meta, d.P1 + (d.P2 - d.P1) * 0.5) < 1e-5 &&
                   std::abs(Distanza2D(d.P1, d.P2) - Distanza2D(s.P1, s.P2)) < 1e-5;
        }));
    }
}

TEST_P(Riempimento, AVeryFinePatternIsThinnedOutEvenly) {
    parti.ScalaTratteggio = 0.001;
    parti.Lati = Lati(In({{0, 0}, {50, 0}, {50, 50}, {0, 50}}));
    ambito.LimiteRighe = 1000;
    const std::vector<Segmento> righe = Righe();
    EXPECT_GT(righe.size(), 400u);
    EXPECT_LE(righe.size(), 1001u);
    Riquadro coperto;
    for (const Segmento& s : righe) coperto.Allarga(s.P1), coperto.Allarga(s.P2);
    EXPECT_NEAR(coperto.Altezza(), 50, 0.5);
}

// Damaged files have such numbers. Whatever is drawn then, it ends soon and in little memory.
TEST_P(Riempimento, EndsAlsoWithPointsOutOfThisWorld) {
    tabelle.ListaStiliTratteggio[0].Linee[0].Tratti = {{Tratto::Linea, 0.7}, {Tratto::Spazio, 0.2}};
    ambito = {};
    for (const double lontano : {1e9, 1e17, 1e30, 1e200, 1e308, HUGE_VAL}) {
        parti.OrigineTratteggio = {lontano, -lontano};
        parti.Lati = Lati(In({{0, 0}, {50, 0}, {50, 50}, {0, 50}}));
        EXPECT_LT(Righe().size(), 20000u) << lontano;
        parti.OrigineTratteggio = {};
        parti.Lati = Lati({{0, 0}, {lontano, 0}, {lontano, 50}, {0, lontano}});
        EXPECT_LT(Righe().size(), 2100000u) << lontano;
    }
}

INSTANTIATE_TEST_SUITE_P(Places, Riempimento, testing::Values(Punto{0, 0}, Punto{1650000, 4870000}));
