#include "design/sections/project_plan.h"

#include <gtest/gtest.h>

#include "support/test_drawing.h"

namespace {

constexpr Punto3 Origine{1650000, 4870000, 100};

// Across a road to the North: the left is in the West. Its points were typed by their distance.
RSez Sezione(int tratto, double nord, PuntiSezione punti) {
    RSez sezione;
    sezione.Testa.Tratto = tratto;
    sezione.Testa.VC = Punto3{Origine.Est, Origine.Nord + nord, Origine.Quota};
    sezione.Testa.VI = Punto3{Origine.Est - 20, Origine.Nord + nord, SenzaQuota};
    sezione.Testa.VF = Punto3{Origine.Est + 20, Origine.Nord + nord, SenzaQuota};
    sezione.Punti = std::move(punti);
    return sezione;
}
RPSez A(double distanza, const char* codice = "") {
    RPSez p;
    p.Strato = StratoProgetto, p.DAsse = distanza, p.Quota = 101, p.CColleg = codice;
    return p;
}

using PiantaProgetto = ConDisegno;

}  // namespace

TEST_F(PiantaProgetto, PlacesPointsThatHaveOnlyADistance) {
    ListaSezioni sezioni = {Sezione(1, 0, {A(-5), A(0), A(7)}), Sezione(1, 20, {A(-5)}),
                            Sezione(1, 40, {A(0), A(5)}), Sezione(1, 60, {A(0), A(5)})};
    sezioni[1].Testa.VF = {};
    sezioni[2].Testa.VI = sezioni[2].Testa.VF = {};
    sezioni[3].Testa.VC = {};
    EXPECT_EQ(CollocaInPianta(sezioni, {}), 3) << "without a direction, and without a place";
    const double est[] = {-5, 0, 7};
    for (int i = 0; i < 3; ++i) {
        EXPECT_NEAR(sezioni[0].Punti[i].Est, Origine.Est + est[i], 1e-6);
        EXPECT_NEAR(sezioni[0].Punti[i].Nord, Origine.Nord, 1e-6);
    }
    EXPECT_NEAR(sezioni[1].Punti[0].Est, Origine.Est - 5, 1e-6) << "from its other end";
    EXPECT_EQ(sezioni[2].Punti.size(), 1u) << "the point on the axis";
    EXPECT_TRUE(sezioni[3].Punti.empty());
}

// The axis has turned since the ground was surveyed: a month's survey stays on that ground, the design is
// square to the road.
TEST_F(PiantaProgetto, PlacesMeasuredMonthsAlongTheirGround) {
    constexpr int Maggio = 5;
    const auto punto = [](int strato, double distanza) {
        return RPSez{.Strato = strato, .DAsse = distanza, .Quota = 100};
    };
    RPSez a = punto(StratoTerreno, -10), b = punto(StratoTerreno, 10);
    a.Est = Origine.Est - 8, a.Nord = Origine.Nord - 6, b.Est = Origine.Est + 8, b.Nord = Origine.Nord + 6;
    ListaSezioni sezioni = {Sezione(1, 0, {a, b, punto(Maggio, 5), punto(StratoProgetto, 5)})};
    CollocaInPianta(sezioni, {{"Terreno", StratoTerreno},
                              {"Progetto", StratoProgetto},
                              {.Nome = "Maggio", .Codice = Maggio, .Tipo = TipoDaOrdinare}});
    EXPECT_NEAR(Lunghezza(sezioni[0].Punti[2].InPianta() - Punto(Origine) - Punto(4, 3)), 0, 1e-6);
    EXPECT_NEAR(Lunghezza(sezioni[0].Punti[3].InPianta() - Punto(Origine) - Punto(5, 0)), 0, 1e-6);
}

TEST_F(PiantaProgetto, ConnectsEqualCodesOnOneSideOfAStretch) {
    ListaSezioni sezioni = {Sezione(1, 0, {A(-5, "CIGLIO"), A(0, "ASSE"), A(5, "CIGLIO"), A(9, "PIEDE")}),
                            Sezione(1, 20, {A(-5, "CIGLIO"), A(0, "ASSE"), A(5, "CIGLIO"), A(-9, "PIEDE")}),
                            Sezione(2, 40, {A(-5, "CIGLIO"), A(0, "ASSE"), A(-9, "PIEDE"), A(3)})};
    RPSez copia = A(6, "CIGLIO");  // of a month, before the road was moved
    copia.Strato = 5;
    sezioni[1].Punti.push_back(copia);
    CollocaInPianta(sezioni, {});
    DisegnaCollegamenti(Penna(disegno), sezioni);
    EXPECT_EQ(Su("CIGLIO", 'L').size(), 2u);
    EXPECT_EQ(Su("ASSE", 'L').size(), 1u);
    EXPECT_EQ(disegno.NumeroOggetti(), 3);
    EXPECT_GT(disegno.EstremiDisegno().MinEst, 1649000) << "nothing runs to the origin";
}

TEST_F(PiantaProgetto, KeepsTheLabelsOfASectionApart) {
    RPSez terreno = A(0);
    terreno.Strato = StratoTerreno;
    ListaSezioni sezioni = {Sezione(1, 0, {A(-5), A(-4), A(0), A(4), A(5), terreno})};
    CollocaInPianta(sezioni, {});
    DisegnaStrati(Penna(disegno), EtichetteProgetto(), 1000, editor, sezioni,
                  {{"Terreno", StratoTerreno}, {"Progetto", StratoProgetto}});
    std::vector<Riquadro> testi;
    for (const InfoEntita& e : disegno.ListaEntita()) {
        if (e.Tipo != 'T') continue;
        const double larghezza = Penna(disegno).LarghezzaTesto(e.Testo(), e.Misura);
        testi.push_back({e.Punto1.Est, e.Punto1.Nord, e.Punto1.Est + larghezza, e.Punto1.Nord + e.Misura});
        for (size_t i = 0; i + 1 < testi.size(); ++i) EXPECT_FALSE(testi[i].Tocca(testi.back()));
    }
    EXPECT_EQ(testi.size(), 6u);
}

TEST_F(PiantaProgetto, LabelsWhatWasMeasuredOrDesigned) {
    ListaSezioni sezioni = {Sezione(1, 0, {A(-5), A(-2), A(0), A(5), A(8)})};
    sezioni[0].Punti[1].Origin = "CC";
    sezioni[0].Punti[4].Quota.reset();
    CollocaInPianta(sezioni, {});
    DisegnaStrati(Penna(disegno), EtichetteProgetto(), 200, editor, sezioni,
                  {{"Terreno", StratoTerreno}, {"Progetto", StratoProgetto}});
    EXPECT_EQ(Su("Progetto", 'O').size(), 1u);
    EXPECT_EQ(Su("Progetto", 'P').size(), 4u);
    EXPECT_EQ(Su("Progetto_Qt", 'T').size(), 3u);
    EXPECT_EQ(disegno.NumeroOggetti(), 8) << "no coordinates, no empty names, no terrain";
}
