#include "design/sections/section_input.h"

#include <gtest/gtest.h>

#include "section_cases.h"

namespace {

constexpr int Sezione = 7;

Tabella TabellaPunti(const PuntiSezione& punti) {
    std::vector<CampoTabella> campi;
    for (const auto& campo : RPSez::Campi()) {
        const bool testo = std::holds_alternative<QString RPSez::*>(campo.Membro);
        const bool intero = std::holds_alternative<int RPSez::*>(campo.Membro);
        campi.push_back({campo.Nome, testo ? 'C' : 'N', 20, testo || intero ? 0 : 9});
    }
    Tabella tabella(campi);
    AggiungiRecord(tabella, punti);
    return tabella;
}

struct Scritto {
    Immissione Come;
    int Riga;
    const char *Campo, *Testo;
    std::vector<double> Distanze;  // afterwards
};

void Scrivi(Tabella& tabella, Immissione come, int riga, const char* campo, const char* testo,
            const ElementoPercorso& testa = {}, const Tabella* archivio = nullptr) {
    const PuntiSezione mostrati = PuntiMostrati(tabella, Sezione, come);
    ASSERT_TRUE(tabella.Scrivi(riga, tabella.Campo(QString(campo)), QString(testo)));
    PuntoScritto(tabella, riga, tabella.Campo(QString(campo)), come, mostrati, testa, archivio);
}

std::vector<double> Distanze(const Tabella& tabella) {
    std::vector<double> distanze;
    for (const RPSez& p : PuntiDellaSezione(tabella, Sezione))
        distanze.push_back(std::round(p.DAsse * 1e6) / 1e6 + 0.0);
    return distanze;
}

// The terrain with its axis in row 2, then a layer that doesn't reach the axis. Surveyed along the East; what
// was measured by tape is a little off from what the coordinates say.
PuntiSezione Punti(bool rilevati) {
    PuntiSezione punti;
    AggiungiStrato(punti, 1, {{-8, 100}, {-2, 100}, {0, 100}, {7, 100}});
    AggiungiStrato(punti, 2, {{3, 100}, {4, 100}});
    for (RPSez& p : punti) {
        p.Sezione = Sezione;
        if (rilevati) p.Est = 1000.004 + p.DAsse * 1.001, p.Nord = 2000;
    }
    punti[2].Nota = "asse", punti[3].Nota = "*albero";
    return punti;
}

TEST(SectionInput, OnlyWhatWasTypedMovesPoints) {
    using I = Immissione;
    const std::vector<double> prima = {-8, -2, 0, 7, 3, 4};
    const Scritto casi[] = {
        {I::Parziali, 0, "QUOTA", "99", prima},
        {I::Coordinate, 1, "QUOTA", "99", prima},
        {I::Coordinate, 3, "NOTA", "*albero alto", prima},
        {I::Coordinate, 2, "NOTA", "*asse nuovo", prima},
        {I::Coordinate, 2, "NOTA", "asse", prima},
        {I::Punti, 2, "PICCH", "ignoto", prima},
        {I::Parziali, 0, "D_PARZ", "5", {-7, -2, 0, 7, 3, 4}},
        {I::Parziali, 2, "D_PARZ", "6.5", {-8, -2, 0, 6.5, 3, 4}},
        {I::Parziali, 3, "D_PARZ", "9", prima},                  // for a point that will follow
        {I::Parziali, 4, "D_PARZ", "2", {-8, -2, 0, 7, 3, 5}},   // without an axis the first one stays
        {I::Parziali, 1, "NOTA", "*asse", {-6, 0, 2, 9, 3, 4}},  // the axis is moved to it
        {I::Coordinate, 0, "EST", "990.004", {-10, -2, 0, 7, 3, 4}},
        {I::Coordinate, 4, "EST", "1005.004", {-8, -2, 0, 7, 5, 4}},  // from the axis of the terrain
        {I::Coordinate, 2, "EST", "999.004", {-7.008, -1.002, 0, 8.007, 3, 4}},
    };
    const Tabella archivio({{"NUM", 'C', 10}, {"EST", 'N', 12, 3}, {"NORD", 'N', 12, 3}});
    for (const Scritto& c : casi) {
        Tabella tabella = TabellaPunti(Punti(true));
        Scrivi(tabella, c.Come, c.Riga, c.Campo, c.Testo, {}, &archivio);
        EXPECT_EQ(Distanze(tabella), c.Distanze) << c.Riga << c.Campo << c.Testo;
        for (const RPSez& p : PuntiDellaSezione(tabella, Sezione))
            EXPECT_TRUE(!p.Nota.startsWith('*') || p.Nota.startsWith("*albero")) << c.Testo;
    }
}

TEST(SectionInput, APointAtANewDistanceLeavesItsOldPlace) {
    const struct {
        Immissione Come;
        int Riga;
        const char *Campo, *Testo;
        std::vector<int> SenzaPosto;
    } casi[] = {{Immissione::Distanze, 3, "D_ASSE", "6", {3}},
                {Immissione::Distanze, 3, "QUOTA", "99", {}},
                {Immissione::Parziali, 0, "D_PARZ", "5", {0}},
                {Immissione::Parziali, 1, "NOTA", "*", {}},
                {Immissione::Coordinate, 3, "EST", "1005", {}}};
    for (const auto& c : casi) {
        Tabella tabella = TabellaPunti(Punti(true));
        Scrivi(tabella, c.Come, c.Riga, c.Campo, c.Testo);
        std::vector<int> senza;
        for (const RPSez& p : PuntiDellaSezione(tabella, Sezione))
            if (!p.Rilevato()) senza.push_back(p.Origine.Riga);
        EXPECT_EQ(senza, c.SenzaPosto) << c.Campo << c.Testo;
    }
}

TEST(SectionInput, WithoutDistanceAndElevationAPointIsNone) {
    for (const auto& [come, campo] :
         {std::pair(Immissione::Distanze, "D_ASSE"), {Immissione::Parziali, "D_PARZ"}}) {
        Tabella tabella = TabellaPunti(Punti(true));
        for (const char* vuoto : {"QUOTA", campo}) Scrivi(tabella, come, 1, vuoto, "");
        EXPECT_EQ(RigheSenzaPunto(tabella), std::vector{1}) << campo;
        tabella.Elimina({1});
        EXPECT_EQ(Distanze(tabella), (std::vector<double>{-8, 0, 7, 3, 4})) << campo;
    }
}

TEST(SectionInput, WhatWasTypedIsNobodyElses) {
    PuntiSezione punti = Punti(false);
    for (const auto& [campo, chi, resta] : {std::tuple("QUOTA", "PX", ""),
                                            {"D_ASSE", "IX", ""},
                                            {"QUOTA", DelProgetto, DelProgetto},
                                            {"NOTA", "PX", "PX"}}) {
        punti[1].Origin = chi;
        Tabella tabella = TabellaPunti(punti);
        Scrivi(tabella, Immissione::Distanze, 1, campo, "99");
        EXPECT_EQ(tabella.Testo(1, tabella.Campo(u"ORIGIN")), resta) << campo << ' ' << chi;
    }
}

TEST(SectionInput, PointsEnteredByDistanceHaveNoPlaceToBeMeasuredFrom) {
    PuntiSezione punti = Punti(false);
    punti[2].Est = 1650000, punti[2].Nord = 4870000;
    Tabella tabella = TabellaPunti(punti);
    Scrivi(tabella, Immissione::Coordinate, 2, "EST", "1650010");
    EXPECT_EQ(Distanze(tabella), (std::vector<double>{-8, -2, 0, 7, 3, 4}));
    // Half a place is none yet, and one that is taken away leaves the distance.
    Scrivi(tabella, Immissione::Coordinate, 3, "EST", "1650017");
    EXPECT_EQ(Distanze(tabella), (std::vector<double>{-8, -2, 0, 7, 3, 4}));
    EXPECT_EQ(PuntiMostrati(tabella, Sezione, Immissione::Coordinate)[0].Est, 0);
    tabella = TabellaPunti(Punti(true));
    for (const char* campo : {"EST", "NORD"}) Scrivi(tabella, Immissione::Coordinate, 3, campo, "0");
    EXPECT_EQ(Distanze(tabella), (std::vector<double>{-8, -2, 0, 7, 3, 4}));
}

TEST(SectionInput, ANewPointGetsItsDistanceFromWhatIsTyped) {
    const auto nuova = [](Tabella& tabella, int riga) {
        tabella.Inserisci(riga);
        tabella.Scrivi(riga, tabella.Campo(u"SEZIONE"), Sezione);
        tabella.Scrivi(riga, tabella.Campo(u"STRATO"), 1);
    };
    ElementoPercorso testa;  // runs from West to East
    testa.VI = Punto3(990, 2000, 0), testa.VF = Punto3(1010, 2000, 0);

    // Below the axis, and yet on its left.
    Tabella tabella = TabellaPunti(Punti(true));
    nuova(tabella, 4);
    EXPECT_EQ(RigheSenzaPunto(tabella), std::vector{4});
    Scrivi(tabella, Immissione::Coordinate, 4, "EST", "992.004", testa);
    Scrivi(tabella, Immissione::Coordinate, 4, "NORD", "2000", testa);
    EXPECT_EQ(Distanze(tabella), (std::vector<double>{-8, -2, 0, 7, -8, 3, 4}));
    EXPECT_TRUE(RigheSenzaPunto(tabella).empty());

    // In a local system, on its axis.
    PuntiSezione locali = Punti(true);
    for (RPSez& p : locali) p.Est = p.DAsse - 5, p.Nord = 0;
    tabella = TabellaPunti(locali);
    nuova(tabella, 4);
    Scrivi(tabella, Immissione::Coordinate, 4, "EST", "-4");
    EXPECT_EQ(PuntiMostrati(tabella, Sezione, Immissione::Coordinate).size(), 6u);  // not yet among them
    Scrivi(tabella, Immissione::Coordinate, 4, "NORD", "0");
    EXPECT_EQ(Distanze(tabella), (std::vector<double>{-8, -2, 0, 7, 1, 3, 4}));

    // Named as a survey point.
    Tabella archivio({{"NUM", 'C', 10}, {"EST", 'N', 12, 3}, {"NORD", 'N', 12, 3}, {"QUOTA1", 'N', 12, 3}});
    archivio.Aggiungi();
    for (const auto& [campo, testo] : {std::pair(0, "P1"), {1, "1003.004"}, {2, "2000"}, {3, "55.5"}})
        archivio.Scrivi(0, campo, QString(testo));
    tabella = TabellaPunti(Punti(true));
    nuova(tabella, 4);
    Scrivi(tabella, Immissione::Punti, 4, "PICCH", "p1", testa, &archivio);
    EXPECT_EQ(Distanze(tabella), (std::vector<double>{-8, -2, 0, 7, 3, 3, 4}));
    EXPECT_EQ(PuntiDellaSezione(tabella, Sezione)[4].Quota, 55.5);

    // From point to point: at the end, then between two others, which make room.
    tabella = TabellaPunti(Punti(false));
    Scrivi(tabella, Immissione::Parziali, 3, "D_PARZ", "1.5");
    nuova(tabella, 4);
    Scrivi(tabella, Immissione::Parziali, 4, "QUOTA", "100");
    EXPECT_EQ(Distanze(tabella), (std::vector<double>{-8, -2, 0, 7, 8.5, 3, 4}));
    nuova(tabella, 1);
    Scrivi(tabella, Immissione::Parziali, 1, "D_PARZ", "1");
    EXPECT_EQ(Distanze(tabella), (std::vector<double>{-9, -3, -2, 0, 7, 8.5, 3, 4}));
}

// On the page with all cells, too, in whichever order they are typed, and where one of them is 0.
TEST(SectionInput, CoordinatesSayTheSameOnEachPage) {
    enum { Rilevata, SenzaCoordinate, Locale };
    for (const int quale : {Rilevata, SenzaCoordinate, Locale})
        for (const int riga : {0, 1, 2, 3, 4, 5, 6}) {
            std::vector<std::pair<const char*, const char*>> celle = {
                {"EST", quale == Locale ? "-9" : "996.004"},
                {"NORD", quale == Locale ? "0" : "2000"},
                {"QUOTA", "99"}};
            std::ranges::sort(celle);
            do {
                std::vector<double> distanze[2];
                for (const bool tutte : {false, true}) {
                    PuntiSezione punti = Punti(quale != SenzaCoordinate);
                    if (quale == Locale)
                        for (RPSez& p : punti) p.Est = p.DAsse - 5, p.Nord = 0;
                    Tabella tabella = TabellaPunti(punti);
                    if (riga == 6) {  // a new one, in the layer that doesn't reach the axis
                        tabella.Aggiungi();
                        tabella.Scrivi(riga, tabella.Campo(u"SEZIONE"), Sezione);
                        tabella.Scrivi(riga, tabella.Campo(u"STRATO"), 2);
                    }
                    for (const auto& [campo, testo] : celle)
                        Scrivi(tabella, tutte ? Immissione::Distanze : Immissione::Coordinate, riga, campo,
                               testo);
                    distanze[tutte] = Distanze(tabella);
                }
                EXPECT_EQ(distanze[1], distanze[0]) << quale << riga << celle[0].first << celle[1].first;
            } while (std::ranges::next_permutation(celle).found);
        }
}

TEST(SectionInput, ANewRowGoesOnWithTheLayerAboveIt) {
    PuntiSezione punti;  // as a section is made
    AggiungiStrato(punti, 1, {{0, 100}});
    AggiungiStrato(punti, 2, {{0, 101}});
    const auto strato = [&](int riga) {
        for (RPSez& p : punti) p.Sezione = Sezione;
        return StratoNuovoPunto(TabellaPunti(punti), riga, Sezione);
    };
    EXPECT_EQ(strato(2), 1);
    punti.insert(punti.begin(), punti[0]);
    punti[0].DAsse = -5;
    EXPECT_EQ(strato(3), 2) << "the terrain is there";
    AggiungiStrato(punti, 4, {{5, 100}});
    EXPECT_EQ(strato(4), 4);
    punti.erase(punti.begin() + 1, punti.begin() + 3);
    EXPECT_EQ(strato(0), 4) << "from below";

    // Its distance tells more.
    punti.clear();
    AggiungiStrato(punti, 1, {{-30, 100}, {30, 100}, {-8, 100}});
    AggiungiStrato(punti, 2, {{-7, 101}, {7, 101}});
    EXPECT_EQ(strato(2), 2);
    punti[2].DAsse = 35;
    EXPECT_EQ(strato(2), 1);
    punti[3].DAsse = punti[2].DAsse = -8;
    EXPECT_EQ(strato(2), 2) << "the upper end of an upright face";
    punti[3].DAsse = -7;
    punti[0].DAsse = 40, punti[2].DAsse = -8;
    EXPECT_EQ(strato(2), 1) << "the ground is typed leftwards";
}

}  // namespace
