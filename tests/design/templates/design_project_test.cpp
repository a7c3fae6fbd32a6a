#include "design/templates/design_project.h"

#include <gtest/gtest.h>

#include "design/route/axis.h"
#include "design/sections/processing.h"
#include "design/sections/volumes.h"
#include "design/templates/cross_slope.h"
#include "platform/paths.h"

// From assigned elements to volumes, compared with what is computed by hand.

namespace {

const ListaStrati Strati = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}};

// A straight road of 100 m with a section every 20 m, over level ground at 100.
class StradaDiritta : public testing::Test {
 protected:
    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, {});
        for (const double progressiva : {0, 100}) {
            ElementoPercorso vertice;
            vertice.Tratto = 1, vertice.Tipo = Elemento::Vertice, vertice.Liv = 1;
            vertice.Progres = vertice.ProgTot = progressiva, vertice.QProg = 102;
            Strada.push_back(vertice);
        }
        for (int codice = 1; codice <= 6; ++codice) {
            RSez& sezione = Sezioni.emplace_back();
            sezione.Testa.Tratto = 1, sezione.Testa.CodSez = codice,
            sezione.Testa.Progres = sezione.Testa.ProgTot = 20 * (codice - 1);
            for (const double distanza : {-30, 30}) {
                RPSez& p = sezione.Punti.emplace_back();
                p.Strato = StratoTerreno, p.DAsse = distanza, p.Quota = 100;
            }
            const Catena lato = {{1, "A2", "Banchina 1m"}, {2, "A1", "Riporto 3su2"}};
            Assegnate[codice] = {"", "Tipo IV", {}, lato, lato};
        }
    }

    // The design is built over the one that is there.
    std::vector<AreaTraStrati> Aree() {
        const EsitoProgetto esito =
            CostruisciProgetto(Sezioni, Strada, Assegnate, ArchivioElementi({}), Strati);
        EXPECT_TRUE(esito.SenzaQuota.empty() && esito.Mancanti.isEmpty());
        return CalcolaAree(Sezioni, Strati, {{1, 2}}, {}, true)[0];
    }
    double Riempito() {
        double volume = 0;
        for (const RVolume& v : CalcolaVolumi(Sezioni, Aree(), FormulaVolumi::Classica)) {
            EXPECT_EQ(v.Volume.Scavo, 0);
            volume += v.Volume.Riporto;
        }
        return volume;
    }
    // One side of the road, as high as this on the axis: the carriageway falls by 2.5 % where there is no
    // curve, a verge of 1 m by 4 %, and the slope 2 m on 3.
    static double Lato(double altezza, double larghezza, double pendenza = -0.025) {
        const double bordo = altezza + pendenza * larghezza, ciglio = bordo - 0.04;
        return larghezza * (altezza + bordo) / 2 + (bordo + ciglio) / 2 + 1.5 * ciglio * ciglio / 2;
    }

    Percorso Strada;
    ListaSezioni Sezioni;
    Progetto Assegnate;
};

}  // namespace

TEST_F(StradaDiritta, VolumesFollowTheGradeLineAndThePlatform) {
    constexpr double Stampa = 0.3;  // of every section eight strips, each to three decimals, over 100 m
    EXPECT_NEAR(Riempito(), 100 * 2 * Lato(2, 5.25), Stampa);
    for (ElementoPercorso& vertice : Strada) *vertice.QProg += 0.75;
    EXPECT_NEAR(Riempito(), 100 * 2 * Lato(2.75, 5.25), Stampa);
    for (auto& [codice, a] : Assegnate) a.Piattaforma = "Tipo B";
    EXPECT_NEAR(Riempito(), 100 * 2 * Lato(2.75, 3.5), Stampa);

    Strada[1].QProg = 101.75;  // falls by 1 %
    double aMano = 0;
    for (int i = 0; i < 5; ++i) aMano += 20 * (Lato(2.75 - 0.2 * i, 3.5) + Lato(2.55 - 0.2 * i, 3.5));
    EXPECT_NEAR(Riempito(), aMano, Stampa);
    EXPECT_EQ(Sezioni[0].Punti.size(), 2u + 3 + 2 * 4) << "nothing is left of earlier designs";
}

TEST_F(StradaDiritta, ACurveBanksAndWidensItsSections) {
    // The road turns to the left all the way, banked by 5 % and half a metre wider inside.
    ElementoPercorso curva = ElementoDaGeometria(ElementoPiano::Arco({0, 0}, 0, 100, 0.01), 1);
    curva.Tpc = 'M', curva.PendC = 0.05, curva.Tac = 'D', curva.AllargC1 = 0.5, curva.Alldir = 'I';
    Strada.push_back(curva);
    for (RSez& sezione : Sezioni) {
        sezione.Testa.Tipo = Elemento::Sezione;
        Strada.push_back(sezione.Testa);
    }
    CalcolaCurveProgetto(Strada, Sezioni, Specifiche({}), Assegnate, ArchivioElementi({}), Strati);
    EXPECT_NEAR(Aree()[3].Totale.Riporto, Lato(2, 5.25 + 0.5, -0.05) + Lato(2, 5.25, 0.05), 0.003);
}

TEST_F(StradaDiritta, WhatTheRouteGaveToTheAxisBeforeFollowsIt) {
    RPSez asse;
    asse.Strato = StratoProgetto, asse.Quota = 101, asse.Origin = "IV";
    Sezioni[2].Punti.push_back(asse);
    EXPECT_NEAR(Aree()[2].Totale.Riporto, 2 * Lato(2, 5.25), 1e-6);
    asse.Origin.clear(), asse.DAsse = 0;
    Sezioni[3].Punti = {Sezioni[3].Punti[0], Sezioni[3].Punti[1], asse};
    EXPECT_NEAR(Aree()[3].Totale.Riporto, 2 * Lato(1, 5.25), 1e-6) << "the user's own counts first";
}

TEST_F(StradaDiritta, AWallAtTheFootOfASlopeStandsWhereThatMeetsTheGround) {
    const ListaStrati strati = {Strati[0], Strati[1], {"Muri", 5, TipoStruttura, 5}};
    Assegnate[1].Destra.push_back({3, CategoriaMuro, "Muro di controripa h3"});
    EXPECT_EQ(CostruisciProgetto(Sezioni, Strada, Assegnate, ArchivioElementi({}), Strati).SenzaStrato,
              QStringList("Muro di sostegno Muro di controripa h3 (strato Muro di sostegno)"));
    EXPECT_TRUE(
        CostruisciProgetto(Sezioni, Strada, Assegnate, ArchivioElementi({}), strati).SenzaStrato.isEmpty());
    ElaboraSezione(Sezioni[0].Punti, strati, {});
    double interno = 1000;
    for (const RPSez& p : Sezioni[0].Punti)
        if (p.Strato == 5) interno = std::min(interno, p.DAsse);
    const double piede = 6.25 + 1.5 * (2 - 0.13125 - 0.04), sporgenza = 0.7;
    EXPECT_NEAR(interno, piede - sporgenza, 1e-6);
}

TEST_F(StradaDiritta, TellsWhereElementsWereChosenForAnotherHeight) {
    for (auto& [codice, a] : Assegnate) a.Destra[1].Dislivello = {2, 0, 999999.999};
    Strada[1].QProg = 99;  // falls below the ground in the last two sections
    const auto inadatte = [this] {
        return CostruisciProgetto(Sezioni, Strada, Assegnate, ArchivioElementi({}), Strati).Inadatte;
    };
    EXPECT_EQ(inadatte(), std::set({5, 6}));

    // A wall where the edge is higher than 1.5 m: so far only in the first section. Two others were offered
    // it, and lack it when the road rises.
    const ElementoCatena muro{3, CategoriaMuro, "Muro di controripa h3", {4, {1.5, {}}}};
    Assegnate[1].Destra.push_back(muro);
    Assegnate[3].OffertiDestra = Assegnate[6].OffertiDestra = {muro};
    EXPECT_EQ(inadatte(), std::set({5, 6}));
    Strada[1].QProg = 102;
    EXPECT_EQ(inadatte(), std::set({3, 6}));
}

TEST_F(StradaDiritta, OneSectionMayCutAndFill) {
    // On the axis the ground drops from 104 to 100.
    RSez& sezione = Sezioni[0];
    const RPSez sinistra = sezione.Punti[0], destra = sezione.Punti[1];
    sezione.Punti = {sinistra, sinistra, destra, destra};
    sezione.Punti[0].Quota = sezione.Punti[1].Quota = 104;
    sezione.Punti[1].DAsse = sezione.Punti[2].DAsse = 0;
    Assegnate[1].Sinistra[1].Elemento = "Scavo 1su1";
    const ScavoRiporto area = Aree()[0].Totale;
    const double bordo = 2 + 0.13125, ciglio = bordo + 0.04;
    EXPECT_NEAR(area.Riporto, Lato(2, 5.25), 1e-6);
    EXPECT_NEAR(area.Scavo, -(5.25 * (2 + bordo) / 2 + (bordo + ciglio) / 2 + ciglio * ciglio / 2), 1e-6);
}

TEST_F(StradaDiritta, WhatFollowsASlopeMovesToWhereItEnds) {
    // A cutting of 2 m with a ditch above it: 0.5 m deep, 1.5 m wide at the top and 0.5 m at the bottom.
    for (ElementoPercorso& vertice : Strada) vertice.QProg = 98;
    Catena lato = {{1, "A2", "Banchina 1m"}, {2, "A1", "Scavo 1su1"}};
    Assegnate[1].Sinistra = lato;
    lato.push_back({3, "A5", "Fosso 0.50"});
    Assegnate[1].Destra = lato;
    const double bordo = 2 + 0.13125, ciglio = bordo + 0.04;
    const double scavo = 5.25 * (2 + bordo) / 2 + (bordo + ciglio) / 2 + ciglio * ciglio / 2;
    EXPECT_NEAR(Aree()[0].Totale.Scavo, -(2 * scavo + 0.5), 1e-6);
}

TEST_F(StradaDiritta, SlopesEndOnTheGroundAsItIs) {
    struct Caso {
        const char *Perche, *Elemento;  // on the right
        std::vector<Punto> Terreno;     // beyond the axis
        double Scavo, Riporto;          // beyond the edge of the verge at 6.25, which lies at 0
        bool Sospesa = false;
    };
    const Caso casi[] = {
        {"a step",
         "Riporto 3su2",
         {{6.25, -1}, {7, -1}, {7, -2}, {30, -2}},
         0,
         (1 + 0.5) / 2 * 0.75 + 1.5 / 2 * 2.25},
        {"a wall, nearly upright",
         "Scavo 1su1",
         {{6.25, 0.5}, {6.5, 0.5}, {6.501, 3}, {30, 3}},
         -(0.5 + 0.25) / 2 * 0.25 - 2.75 / 2 * 2.75,
         0},
        {"begins on the ground", "Riporto 3su2", {{6.25, 0}, {30, 0}}, 0, 0},
        {"begins a millimetre below it", "Riporto 3su2", {{6.25, 0.001}, {30, 0.001}}, 0, 0},
        {"begins on a step", "Scavo 1su1", {{6.25, -1}, {6.25, 1}, {30, 1}}, -0.5, 0},
        {"never meets it", "Scavo 1su1", {{6.25, -1}, {30, -1}}, 0, 1 * (1 + 2) / 2.0, true},
    };
    const double ciglio = 102 - 0.13125 - 0.04;
    for (const Caso& caso : casi) {
        RSez& sezione = Sezioni[0];
        sezione.Punti.clear();
        std::vector<Punto> terreno = {{-30, 0}, {0, 0}};
        terreno.insert(terreno.end(), caso.Terreno.begin(), caso.Terreno.end());
        for (const Punto p : terreno) {
            RPSez& punto = sezione.Punti.emplace_back();
            punto.Strato = StratoTerreno, punto.DAsse = p.Est, punto.Quota = ciglio + p.Nord;
        }
        Assegnate[1].Destra[1].Elemento = caso.Elemento;
        const AreaTraStrati area = Aree()[0];
        ScavoRiporto fuori;
        for (const RTrapezio& t : area.Trapezi)
            if (t.DistSx > 6.25 - 1e-6) (t.Area() > 0 ? fuori.Riporto : fuori.Scavo) += t.Area();
        EXPECT_NEAR(fuori.Scavo, caso.Scavo, 0.003) << caso.Perche;
        EXPECT_NEAR(fuori.Riporto, caso.Riporto, 0.003) << caso.Perche;
        EXPECT_EQ(area.Sospesa, caso.Sospesa) << caso.Perche;
    }
}

TEST_F(StradaDiritta, ASectionWhoseElementIsMissingKeepsItsDesign) {
    const double prima = Riempito();
    Assegnate[3].Destra[1].Elemento = "Sparita";
    const EsitoProgetto esito = CostruisciProgetto(Sezioni, Strada, Assegnate, ArchivioElementi({}), Strati);
    EXPECT_EQ(esito.Tenute.size(), 1);
    EXPECT_EQ(esito.Mancanti.size(), 1);
    double volume = 0;
    for (const RVolume& v :
         CalcolaVolumi(Sezioni, CalcolaAree(Sezioni, Strati, {{1, 2}}, {}, true)[0], FormulaVolumi::Classica))
        volume += v.Volume.Riporto;
    EXPECT_NEAR(volume, prima, 1e-6);
}

TEST(PendenzeSezione, EveryLayerOfAPlatformTiltsWithIt) {
    const ListaStrati strati = {
        {"Progetto", 2, 2, 1}, {"Cassonetto", 7, 11, 2}, {"Muro", 5, TipoStruttura, 5}};
    PuntiSezione punti;
    for (const auto& [strato, distanza, quota] : {std::tuple(2, -3.5, 0.0),
                                                  {2, 0, 0},
                                                  {2, 3.5, 0},
                                                  {7, -3.5, -0.5},
                                                  {7, 3.5, -0.5},
                                                  {5, -3.5, -1},
                                                  {5, 3.5, -1}})
        punti.push_back({.Strato = strato, .DAsse = distanza, .Quota = quota});
    ElementoPercorso testa;
    testa.Tpc = 'C', testa.PendC = -0.05, testa.Senso = 'O', testa.Tac = 'C', testa.AllargC2 = 0.1;
    ApplicaPendenzeAllargamenti(punti, strati, testa);
    ASSERT_EQ(punti.size(), 7u) << "no point stays on an axis that had none";
    const auto bordo = [&](int strato, int lato) {
        return *std::ranges::find_if(
            punti, [=](const RPSez& p) { return p.Strato == strato && p.DAsse * lato > 0; });
    };
    for (const int lato : {-1, 1}) {
        EXPECT_NEAR(*bordo(2, lato).Quota - *bordo(7, lato).Quota, 0.5, 1e-9) << lato;
        EXPECT_EQ(bordo(7, lato).DAsse, bordo(2, lato).DAsse);
        EXPECT_EQ(bordo(5, lato).Quota, -1) << "a structure stays";
    }
    EXPECT_NEAR(*bordo(2, 1).Quota, -0.05 * 3.85, 1e-9);
}

TEST(PendenzeSezione, AnOutlineBelowTheRoadStaysClosedAndAsThick) {
    const ListaStrati strati = {{"Progetto", 2, 2, 1}, {"Cassonetto", 7, TipoFondazione, 2}};
    PuntiSezione punti;
    for (const auto& [strato, distanza, quota] : {std::tuple(2, -4.0, -0.1),
                                                  {2, 0, 0},
                                                  {2, 4, -0.1},
                                                  {7, -4, -0.1},
                                                  {7, 0, 0},
                                                  {7, 4, -0.1},
                                                  {7, 3, -0.575},
                                                  {7, 0, -0.5},
                                                  {7, -3, -0.575},
                                                  {7, -4, -0.1}})
        punti.push_back({.Strato = strato, .DAsse = distanza, .Quota = quota});
    ElementoPercorso testa;
    testa.PendC = 0.05, testa.Senso = 'A';
    ApplicaPendenzeAllargamenti(punti, strati, testa);
    const double quote[] = {-0.2, 0, 0.2, -0.2, 0, 0.2, -0.35, -0.5, -0.65, -0.2};
    for (size_t i = 0; i < punti.size(); ++i) EXPECT_NEAR(*punti[i].Quota, quote[i], 1e-9) << i;
}
