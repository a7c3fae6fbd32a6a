#include "design/curves/parabola_kinds.h"

#include <gtest/gtest.h>

#include "cad/geometry/bearings.h"
#include "design/route/route_edits.h"

namespace {

Angolo Corner(double verso, double alfaGon, double direzione = 0.4) {
    const Punto vertice{1650000, 4870000};
    return {1,
            {vertice, 0},
            vertice - Direzione(direzione) * 400,
            vertice + Direzione(direzione + verso * alfaGon * RadiantiPerGon) * 400};
}

// Pieces meet in place; how much they bend there, in gon.
double MassimaPiega(const std::vector<ElementoPiano>& pezzi) {
    double massima = 0;
    for (size_t i = 1; i < pezzi.size(); ++i) {
        EXPECT_NEAR(Lunghezza(pezzi[i - 1].Fine() - pezzi[i].Inizio()), 0, 1e-4) << i;
        const double piega = pezzi[i - 1].DirezioneIn(pezzi[i - 1].Lunghezza()) - pezzi[i].DirezioneIn(0);
        massima = std::max(massima, std::abs(std::remainder(piega, 2 * PiGreco)) / RadiantiPerGon);
    }
    return massima;
}

}  // namespace

TEST(CurveParaboliche, RunFromStraightToStraight) {
    for (const double verso : {1.0, -1.0}) {
        const Raccordo progressiva = CurvaParabolica(Corner(verso, 50), 300, 60);
        ASSERT_TRUE(progressiva) << progressiva.Motivo.toStdString();
        ASSERT_EQ(progressiva.Pezzi.size(), 3u);
        EXPECT_LT(MassimaPiega(progressiva.Pezzi), 0.05);
        EXPECT_NEAR(1 / std::abs(progressiva.Pezzi[1].CurvaturaInizio()), 299.5, 1e-9);
        const auto righe = [&](const QString& inizio) {
            std::vector<double> valori;
            for (const Raccordo::Riga& riga : progressiva.Relazione)
                if (riga.Testo.startsWith(inizio)) valori.push_back(riga.Valore.value_or(0));
            return valori;
        };
        // The arc's own vertex lies as far from its ends as they are from it.
        const std::vector<double> beta = righe("Angolo al vertice"), est = righe("Coordinata est vertice="),
                                  nord = righe("Coordinata nord vertice=");
        ASSERT_EQ(beta.size(), 2u);
        ASSERT_EQ(est.size() + nord.size(), 2u);
        EXPECT_NEAR(beta[0], 150, 1e-9);
        EXPECT_NEAR(beta[1], 193.6125, 1e-4);
        const double tangente = righe("Tangente=").at(0);
        EXPECT_NEAR(Lunghezza(progressiva.Pezzi[1].Inizio() - Punto{est[0], nord[0]}), tangente, 1e-6);
        EXPECT_NEAR(Lunghezza(progressiva.Pezzi[1].Fine() - Punto{est[0], nord[0]}), tangente, 1e-6);

        for (const auto& [t1, t2] : {std::pair{80.0, 40.0}, {40.0, 80.0}}) {
            const Raccordo arco = ArcoDiParabola(Corner(verso, 50), t1, t2);
            ASSERT_TRUE(arco) << arco.Motivo.toStdString();
            const Angolo a = Corner(verso, 50);
            EXPECT_NEAR(Lunghezza(arco.Pezzi[0].Inizio() - Punto(a.Vertice)), t1, 1e-6)
                << "it follows the way of the route";
            EXPECT_NEAR(Lunghezza(arco.Pezzi[0].Fine() - Punto(a.Vertice)), t2, 1e-6);
        }
    }
    EXPECT_FALSE(ArcoDiParabola(Corner(1, 100), 40, 20));
    EXPECT_FALSE(CurvaParabolica(Corner(1, 50), 300, 400));
    EXPECT_FALSE(CurvaParabolica(Corner(1, 50), 0, 60));
}

TEST(ParabolaFraCurvaERettifilo, ShortensBoth) {
    for (const double verso : {1.0, -1.0}) {
        for (const bool entrata : {true, false}) {
            const Angolo a = Corner(verso, 60);
            Percorso p = {ElementoDaGeometria(ElementoPiano::Rettifilo(a.Prima, a.Vertice), 1),
                          ElementoDaGeometria(ElementoPiano::Rettifilo(a.Vertice, a.Dopo), 1)};
            const Raccordo cerchio = CurvaCircolare(a, 400);
            ASSERT_TRUE(InserisciPezzi(p, {}, Registra(cerchio, 1)));
            const Punto dove = entrata ? cerchio.Pezzi[0].Inizio() : cerchio.Pezzi[0].Fine();
            const Sostituzione s = ParabolaFraCurvaERettifilo(p, dove, 30);
            ASSERT_TRUE(s.Curva) << s.Curva.Motivo.toStdString();
            Sostituisci(p, {}, s);
            ASSERT_EQ(p.size(), 4u);
            std::vector<ElementoPiano> pezzi;
            for (const Asse::Pezzo& pezzo : Asse(p).Pezzi()) pezzi.push_back(pezzo.Piano);
            EXPECT_LT(MassimaPiega(pezzi), 0.5);
            EXPECT_EQ(p[entrata ? 1 : 2].Tipo, Elemento::Parabola);
            EXPECT_FALSE(ParabolaFraCurvaERettifilo(p, a.Prima, 30).Curva);
        }
    }
}
