#include <gtest/gtest.h>

#include "jobs/archives/route.h"
#include "jobs/archives/sections.h"
#include "jobs/layers.h"
#include "jobs/stretches.h"
#include "platform/messages.h"
#include "support/test_job.h"

using DatiLavoro = ConLavoro;

TEST_F(DatiLavoro, HoldStretchesOfSettingsAndTables) {
    EXPECT_EQ(CaricaTronchi(Prova), (ListaTronchi{{1}}));
    ArchiviaTronchi({{1, "Asse"}});
    EXPECT_EQ(Prova.Dati().Testo("TRONCHI", "T0"), "1§Asse§0.000§§");

    Prova.Dati().Scrivi({{"TRONCHI", "T0", "1§Asse§0.000§§"},
                         {"TRONCHI", "x", "0§Test§§§"},
                         {"TRONCHI", "y", "2§Prima§§§"},
                         {"TRONCHI", "z", "2§Rampa§1250.5§a destra§"}});
    const ListaTronchi tronchi = CaricaTronchi(Prova);
    EXPECT_EQ(tronchi, (ListaTronchi{{1, "Asse"}, {2, "Rampa", "a destra", 1250.5}}));
    EXPECT_EQ(NomeTroncoDaCodice(tronchi, TuttiITronchi), "Tutti");
    EXPECT_EQ(NomeTroncoDaCodice(tronchi, 3), "Tronco non trovato");
    EXPECT_EQ(PrimoCodiceTroncoLibero(tronchi), 3);

    Tabella percorso = *ApriTabella(Prova.File(ArchivioPercorso), Voce);
    for (const int tratto : {1, 1, 5, 0, 1})
        percorso.Scrivi(percorso.Aggiungi(), percorso.Campo(u"TRATTO"), tratto);
    ASSERT_TRUE(SalvaTabella(percorso, Prova.File(ArchivioPercorso), Voce));
    EXPECT_EQ(ElencoTronchiTabella(percorso), (std::vector{1, 5, 0, 1}));
    EXPECT_EQ(PrimoTroncoLibero(percorso), 2);
    ListaTronchi tutti = tronchi;
    CompletaTronchi(tutti, percorso);
    EXPECT_EQ(tutti.back(), (RTronco{5, "Tratto5"}));
    QStringList testi;
    for (const VoceTronco& voce : ElencoTronchi(percorso, tronchi, true)) testi << voce.Testo;
    EXPECT_EQ(testi.join('|'), "Tutti|1 - Asse (a m. 0.000)|5|2 - Rampa (a m. 1250.500)");

    // Nothing stands for what nobody has given.
    Prova.Dati().Scrivi(
        {{"TRONCHI", "T0", "1§"}, {"TRONCHI", "T1", "2§§300§§"}, {"TRONCHI", "T2", "3§Rampa§§§"}},
        {"TRONCHI"});
    const ListaTronchi muti = TronchiDaTabella(TabellaTronchi(CaricaTronchi(Prova)));
    testi.clear();
    for (const VoceTronco& voce : ElencoTronchi(percorso, muti, false)) testi << voce.Testo;
    EXPECT_EQ(testi.join('|'), "1|5|2 (a m. 300.000)|3 - Rampa");
}

TEST_F(DatiLavoro, HoldLayersAndKnowThoseOfChoices) {
    ListaStrati strati = CaricaStrati(Prova);
    EXPECT_EQ(strati, (ListaStrati{{"Terreno", 1, 1, 2, 0, ColoreRgb(0, 255, 0)},
                                   {"Progetto", 2, 2, 1, 0, ColoreRgb(255, 0, 0)}}));
    EXPECT_EQ(CodiceStrato(strati, "progetto "), StratoProgetto);
    EXPECT_EQ(NomeStrato(strati, StratoQuotaMinima), "*Quota minima*");
    EXPECT_EQ(CodiceStrato(strati, "Tutti"), TuttiGliStrati);
    EXPECT_EQ(CaricaStratiConPseudostrati(Prova).size(), 6u);

    strati.push_back({"Scotico", 4, 11, 2, 1.25, 32768});
    EXPECT_EQ(PrimoCodiceStratoLibero(Prova, strati), 3);
    ASSERT_TRUE(SalvaStrati(Prova, strati));
    EXPECT_EQ(Prova.Dati().Testo("STRATI", "3"), "Scotico§4§11§2§1.25§32768");
    EXPECT_EQ(CaricaStrati(Prova), strati);

    // Entries are read by number, up to their count; fewer than two are replaced.
    Prova.Dati().Scrivi({{"STRATI", "1", "A§1"}, {"STRATI", "2", "B§2"}, {"STRATI", "4", "C§4"}}, {"STRATI"});
    EXPECT_EQ(CaricaStrati(Prova).size(), 2u);
    Prova.Dati().Scrivi({{"STRATI", "1", "Solo§7"}}, {"STRATI"});
    EXPECT_EQ(CaricaStrati(Prova).front().Nome, "Terreno");
}

TEST_F(DatiLavoro, RaiseALayerAndTheHeadsOfItsSections) {
    PuntiSezione punti;
    Percorso percorso(2);
    percorso[0].CodSez = 3, percorso[1].CodSez = 7;
    percorso[0].Tipo = percorso[1].Tipo = Elemento::Sezione;
    const auto punto = [](int sezione, int strato, double asse, std::optional<double> quota) {
        RPSez p;
        p.Sezione = sezione, p.Strato = strato, p.DAsse = asse, p.Quota = quota;
        return p;
    };
    punti = {punto(3, 1, 0, 100), punto(3, 1, 5, {}), punto(3, 2, 0, 100), punto(7, 1, 0, 200),
             punto(8, 1, 0, 300)};
    const auto quote = [&] {
        std::vector<double> q;
        for (const RPSez& p : punti) q.push_back(p.Quota.value_or(-1));
        for (const ElementoPercorso& e : percorso) q.push_back(e.VC.Quota.value_or(-1));
        return q;
    };

    ScalaQuoteStrato(punti, percorso, StratoTerreno, {3, 7}, {1, 0.5});
    EXPECT_EQ(quote(), (std::vector<double>{100.5, -1, 100, 200.5, 300, 100.5, 200.5}));
    ScalaQuoteStrato(punti, percorso, StratoTerreno, {7}, {1, SenzaQuota});
    EXPECT_EQ(quote(), (std::vector<double>{100.5, -1, 100, -1, 300, 100.5, -1}));
    // What doesn't fit the table is refused when it is stored.
    Tabella tabella = *ApriTabella(Prova.File(ArchivioSezioni), Voce);
    EXPECT_TRUE(RiscriviRecord(tabella, punti));
    ScalaQuoteStrato(punti, percorso, StratoTerreno, {3}, {-1e18, 0});
    EXPECT_FALSE(RiscriviRecord(tabella, punti));
}

// What lies on the axis follows when the sections around it change.
TEST_F(DatiLavoro, RaiseTheAxisBetweenTheSections) {
    PuntiSezione punti;
    Percorso percorso;
    for (const auto& [tipo, progressiva] : {std::pair(Elemento::Vertice, 0),
                                            {Elemento::Sezione, 10},
                                            {Elemento::Vertice, 20},
                                            {Elemento::Sezione, 30},
                                            {Elemento::Punto, 40},
                                            {Elemento::Sezione, 50},
                                            {Elemento::Vertice, 60}}) {
        ElementoPercorso& e = percorso.emplace_back();
        e.Tratto = 1, e.Tipo = tipo, e.Progres = progressiva, e.VC.Quota = 100, e.QProg = 90;
        if (tipo == Elemento::Sezione) e.CodSez = progressiva;
    }
    for (const int sezione : {10, 30, 50})
        for (const int strato : {1, 2})
            punti.push_back({.Sezione = sezione, .Strato = strato, .Quota = strato == 1 ? 100 : 90});
    percorso[3].Liv = 1, percorso[3].QProg = 91;  // its curve passes below it
    const auto quote = [&](std::optional<double> ElementoPercorso::*quale) {
        std::vector<double> q;
        for (const ElementoPercorso& e : percorso) q.push_back((e.*quale).value_or(0));
        return q;
    };
    ScalaQuoteStrato(punti, percorso, StratoProgetto, {10, 30}, {1, 5});
    EXPECT_EQ(quote(&ElementoPercorso::QProg), (std::vector<double>{95, 95, 95, 96, 90, 90, 90}));
    ScalaQuoteStrato(punti, percorso, StratoProgetto, {10, 30, 50}, {1, -2, StratoTerreno});
    EXPECT_EQ(quote(&ElementoPercorso::QProg)[2], 98) << "a copy of the ground";
}
