#include "output/images/calibration.h"

#include <gtest/gtest.h>

namespace {

// Where a place of the plan is seen in the picture.
Punto NellImmagine(const CollocazioneImmagine& posto, Punto reale) {
    const Punto da = reale - posto.Origine;
    return {Scalare(da, Direzione(posto.Rotazione - PiGreco / 2)) / posto.MoltX,
            Scalare(da, Direzione(posto.Rotazione)) / posto.MoltY};
}

void Uguali(const CollocazioneImmagine& trovato, const CollocazioneImmagine& vero) {
    EXPECT_LT(Lunghezza(trovato.Origine - vero.Origine), 1e-5);
    EXPECT_NEAR(trovato.MoltX, vero.MoltX, 1e-9);
    EXPECT_NEAR(trovato.MoltY, vero.MoltY, 1e-9);
    EXPECT_LT(Lunghezza(Direzione(trovato.Rotazione) - Direzione(vero.Rotazione)), 1e-9);
}

constexpr Punto Nazionale{1'687'123.456, 4'927'654.321};
constexpr double Gradi = PiGreco / 180;

TEST(Calibration, PutsScansOfAnyDirectionOnTheirCoordinates) {
    const std::vector<Punto> reali = {{0, 0}, {800, 0}, {790, 610}, {5, 600}};
    for (const double rotazione : {90., 97.3, 0., 180., 270., 30.}) {
        SCOPED_TRACE(rotazione);
        const CollocazioneImmagine vero{Nazionale, 0.0846666667, 0.0846666667, rotazione * Gradi};
        std::vector<PuntoCalibrazione> punti;
        for (const Punto p : reali)
            punti.push_back({"P", NellImmagine(vero, Nazionale + p), Nazionale + p, 1});
        punti.push_back({"only in the picture", Punto{5, 5}, {}, 1});
        QString motivo;
        const auto trovato = CalcolaRototraslazione(punti, true, false, motivo);
        ASSERT_TRUE(trovato) << motivo.toStdString();
        Uguali(trovato->Posto, vero);

        // Rigid: the scale is seen, not applied, and the points spread around their centre.
        const auto rigida = CalcolaRototraslazione(punti, false, false, motivo);
        ASSERT_TRUE(rigida);
        EXPECT_EQ(rigida->Posto.MoltX, 1);
        EXPECT_NEAR(rigida->Scala, vero.MoltX, 1e-9);
        EXPECT_NEAR(rigida->Posto.Rotazione, trovato->Posto.Rotazione, 1e-9);
    }
}

TEST(Calibration, PointsCountAsTheirWeightsSay) {
    // The third one is wrong by 10 m.
    std::vector<PuntoCalibrazione> punti = {{"A", Punto{0, 0}, Punto{1000, 2000}, 1},
                                            {"B", Punto{100, 0}, Punto{1050, 2000}, 1},
                                            {"C", Punto{0, 100}, Punto{1000, 2060}, 0}};
    QString motivo;
    Uguali(CalcolaRototraslazione(punti, true, true, motivo)->Posto, {{1000, 2000}, 0.5, 0.5, PiGreco / 2});
    EXPECT_GT(CalcolaRototraslazione(punti, true, false, motivo)->Scala, 0.51);
    punti[2].Peso = 1'000'000;  // now it stays where it is
    EXPECT_LT(Lunghezza(CalcolaRototraslazione(punti, true, true, motivo)->Posto.NelDisegno({0, 100}) -
                        Punto{1000, 2060}),
              1e-3);

    for (const double peso : {0., 1.5, -1.}) {
        punti[1].Peso = punti[2].Peso = peso;
        EXPECT_FALSE(CalcolaRototraslazione(punti, true, true, motivo));
        EXPECT_TRUE(motivo.contains("insufficiente"));
    }
    for (PuntoCalibrazione& p : punti) p.Reale = Nazionale;
    EXPECT_FALSE(CalcolaRototraslazione(punti, true, false, motivo));
    EXPECT_TRUE(motivo.contains("coincid"));
}

TEST(Calibration, ThreeCornersGiveEachSideItsScale) {
    for (const double rotazione : {90., 97.3, 45., 0., 180., 270.}) {
        SCOPED_TRACE(rotazione);
        const CollocazioneImmagine vero{Nazionale, 0.5, 0.8, rotazione * Gradi};
        const Punto p1 = Nazionale + Punto{15, 32}, p3 = p1 + Punto{300, 300};
        std::array<PuntoCalibrazione, 3> punti = {{{"P1", NellImmagine(vero, p1), p1, 1},
                                                   {"P2", NellImmagine(vero, {p3.Est, p1.Nord}), {}, 1},
                                                   {"P3", NellImmagine(vero, p3), p3, 1}}};
        QString motivo;
        const auto trovato = CalcolaCalibrazioneParametri(punti, motivo);
        ASSERT_TRUE(trovato) << motivo.toStdString();
        Uguali(*trovato, vero);

        const auto rifiuta = [&](const char* perche) {
            EXPECT_FALSE(CalcolaCalibrazioneParametri(punti, motivo));
            EXPECT_TRUE(motivo.contains(perche)) << motivo.toStdString();
        };
        std::swap(punti[0].Immagine, punti[2].Immagine);
        rifiuta("antiorario");
        punti[2].Reale->Est = p1.Est;
        rifiuta("Est di P3");
        punti[2].Reale->Nord = p1.Nord;
        rifiuta("Nord di P3");
        punti[0].Reale = punti[2].Reale = Punto();
        rifiuta("uguali a 0");
    }
}

}  // namespace
