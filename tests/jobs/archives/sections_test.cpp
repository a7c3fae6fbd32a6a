#include "jobs/archives/sections.h"

#include <gtest/gtest.h>

#include "jobs/tables/table_file.h"
#include "platform/paths.h"

namespace {

Tabella TabellaSezioni() {
    ImpostaCartelle(TRELVO_DATA, {});
    Tabella tabella = *NuovaTabella("SEZIONE", "x");
    ImpostaCartelle({}, {});
    return tabella;
}

}  // namespace

TEST(PuntiSezione, ComeBackFromTheirTable) {
    Tabella tabella = TabellaSezioni();
    for (const auto& campo : RPSez::Campi())
        EXPECT_GE(tabella.Campo(campo.Nome), 0) << campo.Nome.toStdString();
    EXPECT_EQ(tabella.Campi().size(), RPSez::Campi().size());

    RPSez punto{1, 12, 2, -1, "4", "P17", "ciglio", "AA", "b", "c"};
    punto.Est = 1650000.123456, punto.DAsse = -4.123456789, punto.Quota = 101.25;
    const RPSez senzaQuota{1, 12, 2};
    AggiungiRecord<RPSez>(tabella, {punto, senzaQuota});
    EXPECT_EQ(LeggiRecord<RPSez>(tabella), (std::vector{punto, senzaQuota}));
}

TEST(PuntiSezione, AreStoredWithTheirSection) {
    Tabella tabella = TabellaSezioni();
    const auto punto = [](int sezione, int strato, double distanza, const char* origine) {
        RPSez p{1, sezione, strato};
        p.DAsse = distanza, p.Origin = origine;
        return p;
    };
    AggiungiRecord<RPSez>(tabella, {punto(7, 1, -5, ""), punto(8, 1, 0, ""), punto(7, 2, 5, "AA"),
                                    punto(8, 2, 0, "AA"), punto(8, 2, 0.0001, "aa"), punto(9, 1, 3, "")});
    Percorso percorso(3);
    percorso[0].Tipo = percorso[2].Tipo = Elemento::Sezione;
    percorso[0].Tratto = 1, percorso[0].CodSez = 8;
    percorso[2].Tratto = 2, percorso[2].CodSez = 7;
    ListaSezioni sezioni = CaricaSezioni(percorso, tabella);
    ASSERT_EQ(sezioni.size(), 2u);
    EXPECT_EQ(sezioni[0].Punti.size(), 3u);
    ASSERT_EQ(sezioni[1].Punti.size(), 2u);
    EXPECT_EQ(sezioni[1].Punti[1].DAsse, 5);

    // A section's points are replaced as a whole, and belong to it whatever they say; the others stay.
    std::swap(sezioni[1].Punti[0], sezioni[1].Punti[1]);
    sezioni[1].Punti.push_back(punto(99, 1, 6, ""));
    PuntiSezione punti = LeggiRecord<RPSez>(tabella);
    MettiPuntiSezioni(punti, {sezioni[1]});
    EXPECT_TRUE(RiscriviRecord(tabella, punti));
    const auto ordine = [&] {
        std::vector<std::pair<int, double>> righe;
        for (const RPSez& p : LeggiRecord<RPSez>(tabella)) righe.push_back({p.Sezione, p.DAsse});
        return righe;
    };
    using Righe = std::vector<std::pair<int, double>>;
    EXPECT_EQ(ordine(), (Righe{{8, 0}, {8, 0}, {8, 0.0001}, {9, 3}, {7, 5}, {7, -5}, {7, 6}}));
    EXPECT_EQ(LeggiRecord<RPSez>(tabella).back().Tratto, 2);
}
