#include "design/route/new_sections.h"

#include <gtest/gtest.h>

#include "cad/geometry/angles.h"
#include "design/route/route_edits.h"

namespace {

// A straight, a quarter turn to the left and a straight: 100 m, 60 m and 90 m.
Percorso StradaDiProva(const ListaTronchi& tronchi) {
    const auto retta = ElementoPiano::Rettifilo({1000, 1000}, {1100, 1000});
    const auto arco = ElementoPiano::Arco(retta.Fine(), 0, 60, PiGreco / 2 / 60);
    const auto uscita = ElementoPiano::Rettifilo(arco.Fine(), arco.Fine() + Punto{0, 90});
    Percorso percorso;
    for (const ElementoPiano& piano : {retta, arco, uscita})
        percorso.push_back(ElementoDaGeometria(piano, 1));
    AggiornaProgressive(percorso, tronchi);
    return percorso;
}

const ListaTronchi Tronchi = {{1, "", "", 1000}};

}  // namespace

TEST(NewSections, StandWhereTheAxisChanges) {
    const std::vector<double> attesi = {0, 100, 130, 160, 249.99};
    const std::vector<double> notevoli = TracciaTronco(StradaDiProva(Tronchi), 1).PuntiNotevoli();
    ASSERT_EQ(notevoli.size(), attesi.size());
    for (size_t i = 0; i < attesi.size(); ++i) EXPECT_NEAR(notevoli[i], attesi[i], 1e-6);
}

TEST(NewSections, AreSquareToTheAxisUpToItsEnd) {
    Percorso percorso = StradaDiProva(Tronchi);
    const TracciaTronco traccia(percorso, 1);
    EXPECT_FALSE(traccia.In(250.1));
    const auto fine = traccia.In(250.0004);  // as a field shows it
    ASSERT_TRUE(fine);
    std::vector<RPSez> punti;
    const int codice = CreaSezione(percorso, punti, Tronchi, *fine, 20, "", {});
    const ElementoPercorso& sezione = percorso.back();
    EXPECT_EQ(sezione.NomeSez, QString::number(codice));
    EXPECT_NEAR(sezione.ProgTot, 1250, 1e-6);
    EXPECT_NEAR(Distanza2D(sezione.VI, fine->Asse + Punto{-10, 0}), 0, 1e-6) << "left of a road to the north";
    EXPECT_NEAR(Distanza2D(sezione.VF, fine->Asse + Punto{10, 0}), 0, 1e-6);
    ASSERT_EQ(punti.size(), 2u);

    // A copy elsewhere: points keep their distance, and those without a place have none.
    const auto inizio = traccia.In(0);
    const std::vector<RPSez> copia = SpostaPunti(
        {{.Sezione = codice, .Strato = 2, .Est = 5, .Nord = 5, .DAsse = -3}, {.DAsse = 4}}, 9, *inizio);
    EXPECT_EQ(copia[0].Sezione, 9);
    EXPECT_NEAR(Distanza2D(Punto{copia[0].Est, copia[0].Nord}, {1000, 1003}), 0, 1e-6);
    EXPECT_EQ(copia[1].Est, 0);
}

// Nobody has measured far beyond a survey that covers only a part of the road.
TEST(NewSections, HaveGroundWhereItIsKnown) {
    Percorso percorso = StradaDiProva(Tronchi);
    const TracciaTronco senza(percorso, 1);
    for (const auto& [progressiva, quota] : {std::pair(40, 100), {60, 102}, {90, 102}})
        CreaPunto(percorso, Tronchi, *senza.In(progressiva), quota);
    const TracciaTronco traccia(percorso, 1);
    const std::optional<double> manca;
    const std::pair<double, std::optional<double>> casi[] = {
        {0, manca}, {19, manca}, {21, 98.1}, {50, 101}, {80, 102}, {109, 102}, {111, manca}, {250, manca}};
    for (const auto& [progressiva, quota] : casi) {
        const std::optional<double> suo = traccia.In(progressiva)->Terreno;
        EXPECT_EQ(suo.has_value(), quota.has_value()) << progressiva;
        EXPECT_NEAR(suo.value_or(0), quota.value_or(0), 1e-9) << progressiva;
    }
}

TEST(NewSections, GetTheNumbersThatAreFreeAndStandInOrder) {
    Percorso percorso = StradaDiProva(Tronchi);
    const TracciaTronco traccia(percorso, 1);
    PuntiSezione punti;
    for (const char* nome : {"5", " 9", "008", "12"})
        CreaSezione(percorso, punti, Tronchi, *traccia.In(50), 20, nome, {});

    // All at once or one after the other.
    Percorso singole = percorso;
    NuoveSezioni insieme(percorso, Tronchi, {6, 7});
    const double progressive[] = {240, 10, 50, 50, 110, 0};
    for (const double p : progressive) {
        insieme.Aggiungi(TestaSezione(*traccia.In(p), 20));
        InserisciSezione(singole, Tronchi, TestaSezione(*traccia.In(p), 20), {6, 7});
    }
    insieme.Inserisci();
    EXPECT_EQ(percorso, singole);
    QStringList nomi;
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Sezione) nomi += QString::number(e.CodSez) + '=' + e.NomeSez;
    EXPECT_EQ(nomi.join(' ').toStdString(), "12=18 8=14 10=16 9=15 4=12 3=008 2= 9 1=5 11=17 5=13");

    EXPECT_TRUE(insieme.Presente(1, 10.0009));
    EXPECT_TRUE(insieme.Presente(1, 9.9991));
    EXPECT_FALSE(insieme.Presente(1, 10.0011));
    EXPECT_FALSE(insieme.Presente(2, 10));
}
