#include "design/profile/vertex_tools.h"

#include <gtest/gtest.h>

#include "design/route/axis.h"

namespace {

constexpr Punto Origine{1650000, 4870000};

// Pieces one after the other, each beginning where the last one ends, in its direction.
class Strada {
 public:
    void Dritto(double lunghezza) {
        Aggiungi(ElementoPiano::Rettifilo(Qui, Qui + Direzione(Dove) * lunghezza));
    }
    void Arco(double raggio, double gon) {  // to the left, of a negative radius to the right
        Aggiungi(ElementoPiano::Arco(Qui, Dove, std::abs(raggio) * gon * PiGreco / 200, 1 / raggio));
    }
    std::vector<ElementoPercorso> Percorso;

 private:
    void Aggiungi(const ElementoPiano& piano) {
        Percorso.push_back(ElementoDaGeometria(piano, 1));
        Percorso.back().Progres = Progressiva;
        Progressiva += piano.Lunghezza();
        Qui = piano.Fine(), Dove = piano.DirezioneIn(piano.Lunghezza());
    }
    Punto Qui = Origine;
    double Dove = 0, Progressiva = 0;
};

std::vector<ElementoPercorso> Vertici_(const Percorso& percorso) {
    std::vector<ElementoPercorso> vertici;
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Vertice) vertici.push_back(e);
    return vertici;
}

}  // namespace

TEST(EstrapolaVertici, FindsEndsAndCornersOnce) {
    Strada strada;
    strada.Dritto(100), strada.Arco(50, 100), strada.Dritto(80), strada.Arco(-50, 100), strada.Dritto(60);
    Percorso p = strada.Percorso;
    EXPECT_EQ(EstrapolaVertici(p, {}, Vertici::SoloMancanti), 4);
    const auto vertici = Vertici_(p);
    const Punto attesi[] = {{0, 0}, {150, 0}, {150, 180}, {260, 180}};
    for (int i = 0; i < 4; ++i) {
        EXPECT_NEAR(vertici[i].VC.Est, Origine.Est + attesi[i].Est, 1e-6) << i;
        EXPECT_NEAR(vertici[i].VC.Nord, Origine.Nord + attesi[i].Nord, 1e-6) << i;
        EXPECT_EQ(vertici[i].VC.Punto, 'V' + QString::number(i + 1));
        EXPECT_FALSE(vertici[i].VC.Quota);
    }
    EXPECT_EQ(EstrapolaVertici(p, {}, Vertici::SoloMancanti), 0);
    EXPECT_EQ(EstrapolaVertici(p, {}, Vertici::TuttiDaCapo), 0) << "they were there before";
    EXPECT_EQ(Vertici_(p).size(), 4u);
}

TEST(EstrapolaVertici, KeepsTheGradeLineAndWhatIsKnownOfCorners) {
    Strada strada;
    strada.Dritto(100), strada.Arco(50, 100), strada.Dritto(80);
    Percorso p = strada.Percorso;
    EstrapolaVertici(p, {}, Vertici::SoloMancanti);
    const auto angolo = std::ranges::find(p, "V2", [](const ElementoPercorso& e) { return e.VC.Punto; });
    angolo->Nota = "pozzo", angolo->VC.Quota = 12;
    ElementoPercorso livelletta;  // half way along the first straight
    livelletta.Tratto = 1, livelletta.Tipo = Elemento::Vertice, livelletta.Liv = 1, livelletta.QProg = 14;
    livelletta.Progres = 50, livelletta.VC = Punto3(Origine + Punto(50, 0), SenzaQuota);
    p.insert(p.begin() + 2, livelletta);

    const Percorso prima = p;
    EstrapolaVertici(p, {}, Vertici::TuttiDaCapo);
    EXPECT_EQ(p, prima);
    std::erase_if(p, [](const ElementoPercorso& e) { return e.Nota == "pozzo"; });
    EXPECT_EQ(EstrapolaVertici(p, {}, Vertici::SoloMancanti), 1) << "it stands for no corner";
}

TEST(EstrapolaVertici, LeavesOutHairpinsButNotWhatFollowsThem) {
    Strada strada;
    strada.Dritto(100), strada.Arco(20, 230), strada.Dritto(100), strada.Arco(-50, 50), strada.Dritto(50);
    EXPECT_EQ(EstrapolaVertici(strada.Percorso, {}, Vertici::SoloMancanti), 3);

    // A straight in two parts, their ends rounded to the millimetre, has no corner far away.
    Strada diritta;
    diritta.Dritto(100), diritta.Dritto(100);
    diritta.Percorso[1].VF.Nord += 0.001;
    EstrapolaVertici(diritta.Percorso, {}, Vertici::SoloMancanti);
    for (const ElementoPercorso& v : Vertici_(diritta.Percorso))
        EXPECT_NEAR(v.VC.Est - Origine.Est, v.Progres, 1e-3);
}

TEST(FondiCurveConsecutive, JoinsArcsOfOneCircle) {
    for (const auto& [primo, secondo, pezzi] : {std::tuple(60.0, 50.0, 1),
                                                {150, 100, 1},  // more than half a turn
                                                {100, 100, 2}}) {
        Strada strada;
        strada.Arco(100, primo), strada.Arco(100, secondo);
        const double lunghezza = Asse(strada.Percorso).Pezzi().back().Fine();
        EXPECT_EQ(FondiCurveConsecutive(strada.Percorso), 2 - pezzi) << primo;
        const Asse asse(strada.Percorso);
        ASSERT_EQ(int(asse.Pezzi().size()), pezzi);
        EXPECT_NEAR(asse.Pezzi().back().Fine(), lunghezza, 1e-6);
        if (pezzi == 2) continue;
        const ElementoPercorso& curva = strada.Percorso[0];
        EXPECT_NEAR(curva.Alfa, primo + secondo, 1e-9);
        EXPECT_EQ(curva.Sottotipo, primo + secondo > 200 ? "E" : "");
    }
    Strada diversa;
    diversa.Arco(100, 30), diversa.Arco(100.1, 30), diversa.Arco(-100.1, 30);
    EXPECT_EQ(FondiCurveConsecutive(diversa.Percorso), 0);
}

TEST(EliminaPuntiDoppi, KeepsTheFirstAndWhatIsNoPoint) {
    Percorso p;
    for (const auto& [tipo, progressiva, lato] : {std::tuple('P', 10.0, 0.0),
                                                  {'S', 10, 0},
                                                  {'P', 10.005, 0.005},
                                                  {'P', 10.005, 0.5},
                                                  {'P', 10.02, 0}}) {
        ElementoPercorso e;
        e.Tratto = 1, e.Tipo = tipo, e.Progres = progressiva, e.VC = Punto3(progressiva, lato);
        p.push_back(e);
    }
    EliminaPuntiDoppi(p);
    ASSERT_EQ(p.size(), 4u);
    EXPECT_EQ(p[2].VC.Nord, 0.5);

    // A vertex of the grade line is worth more than a point, whichever comes first.
    for (const int livelletta : {0, 1}) {
        Percorso due(2, p[0]);
        due[livelletta].Liv = 1;
        EliminaPuntiDoppi(due);
        ASSERT_EQ(due.size(), 1u);
        EXPECT_EQ(due[0].Liv, 1);
    }
}

// The ground before it leads to one of the two; a section there has either.
TEST(EliminaPuntiDoppi, KeepsFootAndTopOfAWall) {
    for (const auto& [prima, sezione] : {std::pair(100.2, 103.0), {102.8, 100}}) {
        Percorso p;
        for (const auto& [tipo, progressiva, quota] : {std::tuple('P', 0.0, prima),
                                                       {'S', 10, sezione},
                                                       {'P', 10, 100},
                                                       {'P', 10, 103},
                                                       {'P', 10.0001, 103.001}}) {
            ElementoPercorso e;
            e.Tratto = 1, e.Tipo = tipo, e.Progres = progressiva, e.VC = Punto3(progressiva, 0, quota);
            p.push_back(e);
        }
        EliminaPuntiDoppi(p);
        ASSERT_EQ(p.size(), 4u);
        const bool sale = prima < 101;
        EXPECT_NEAR(*p[2].VC.Quota, sale ? 100 : 103, 0.002);
        EXPECT_NEAR(*p[3].VC.Quota, sale ? 103 : 100, 0.002);
        // With the wall as the first ground of the road, the ground behind tells.
        Percorso primo(p.begin() + 2, p.end());
        primo.push_back(primo.back());
        primo.back().Progres = 20, primo.back().VC = Punto3(20, 0, prima);
        EliminaPuntiDoppi(primo);
        EXPECT_NEAR(*primo[0].VC.Quota, sale ? 103 : 100, 0.002);
        EXPECT_NEAR(*primo[1].VC.Quota, sale ? 100 : 103, 0.002);
    }
}
