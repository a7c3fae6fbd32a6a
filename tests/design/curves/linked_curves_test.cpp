#include "design/curves/linked_curves.h"

#include <gtest/gtest.h>

#include "design/route/route_edits.h"
#include "support/sample_route.h"

namespace {

constexpr Punto Origine{1650000, 4870000};

void ExpectSenzaSalti(const Percorso& percorso) {
    const Asse asse(percorso);
    for (size_t i = 1; i < asse.Pezzi().size(); ++i) {
        const ElementoPiano &a = asse.Pezzi()[i - 1].Piano, &b = asse.Pezzi()[i].Piano;
        EXPECT_NEAR(Lunghezza(a.Fine() - b.Inizio()), 0, 1e-4) << i;
        EXPECT_NEAR(std::remainder(a.DirezioneIn(a.Lunghezza()) - b.DirezioneIn(0), 2 * PiGreco), 0, 1e-6)
            << i;
    }
}

}  // namespace

TEST(ClotoidiDiFlesso, TakeThePlaceOfAStraightBetweenOppositeCurves) {
    for (const double verso : {1.0, -1.0}) {
        for (const double direzione : {0.3, 3.0, 5.5}) {
            Percorso p = StradaDiProva{.Verso = direzione}
                             .Pezzo(100)
                             .Pezzo(120, verso / 200, verso / 200)
                             .Pezzo(31)
                             .Pezzo(150, -verso / 150, -verso / 150)
                             .Pezzo(80)
                             .Righe;
            AggiornaProgressive(p, {});
            const Punto inizio = Asse(p).Pezzi().front().Piano.Inizio(),
                        fine = Asse(p).Pezzi().back().Piano.Fine();
            const Sostituzione s = ClotoidiDiFlesso(p, 2);
            ASSERT_TRUE(s.Curva) << s.Curva.Motivo.toStdString();
            Sostituisci(p, {}, s);
            EXPECT_EQ(p.size(), 6u);
            ExpectSenzaSalti(p);
            EXPECT_NEAR(Lunghezza(Asse(p).Pezzi().front().Piano.Inizio() - inizio), 0, 1e-6);
            EXPECT_NEAR(Lunghezza(Asse(p).Pezzi().back().Piano.Fine() - fine), 0, 1e-4);
        }
    }
    const Percorso stessa = StradaDiProva{.Verso = 1}
                                .Pezzo(120, 1 / 200.0, 1 / 200.0)
                                .Pezzo(31)
                                .Pezzo(150, 1 / 150.0, 1 / 150.0)
                                .Righe;
    EXPECT_FALSE(ClotoidiDiFlesso(stessa, 1).Curva);
    EXPECT_FALSE(ClotoidiDiFlesso(stessa, 0).Curva);
}

TEST(ClotoideDiContinuita, JoinsTwoCirclesOfOneTurn) {
    for (const double verso : {1.0, -1.0}) {
        for (const auto& [r1, r2] : {std::pair{200.0, 100.0}, {100.0, 200.0}}) {
            // Two circles that a clothoid joins, and the straights that touch them.
            const ElementoPiano arco1 = ElementoPiano::Arco(Origine, 0.7, 60, verso / r1);
            const ElementoPiano clotoide =
                ElementoPiano::Clotoide(arco1.Fine(), arco1.DirezioneIn(60), 50, verso / r1, verso / r2);
            const ElementoPiano arco2 =
                ElementoPiano::Arco(clotoide.Fine(), clotoide.DirezioneIn(50), 70, verso / r2);
            const double fine = arco2.DirezioneIn(70), t1 = 40, t2 = 45;
            const Punto b = Origine + Direzione(0.7) * t1, c = arco2.Fine() - Direzione(fine) * t2;
            Percorso p = {
                ElementoDaGeometria(ElementoPiano::Rettifilo(Origine - Direzione(0.7) * 100, b), 1),
                ElementoDaGeometria(ElementoPiano::Rettifilo(b, c), 1),
                ElementoDaGeometria(ElementoPiano::Rettifilo(c, arco2.Fine() + Direzione(fine) * 100), 1)};
            const Sostituzione s = ClotoideDiContinuita(p, 1, {r1, t1, r2, t2});
            ASSERT_TRUE(s.Curva) << s.Curva.Motivo.toStdString();
            EXPECT_NEAR(s.Curva.Pezzi[2].Lunghezza(), 50, 1e-4);
            EXPECT_NEAR(s.Curva.Pezzi[1].Lunghezza(), 60, 1e-4);
            const Sostituzione fuori = ClotoideDiContinuita(p, 1, {r1, t1 + 60, r2, t2 + 60});
            EXPECT_FALSE(fuori.Curva);
            EXPECT_FALSE(fuori.Curva.Pezzi.empty()) << "what to change can be seen";
            Sostituisci(p, {}, s);
            ExpectSenzaSalti(p);
            EXPECT_FALSE(ClotoideDiContinuita(p, 1, {r1, t1, r1, t2}).Curva);
        }
    }
}
