#include "jobs/archives/sections.h"

#include <gtest/gtest.h>

#include "jobs/tables/table_file.h"
#include "platform/paths.h"

TEST(PuntiSezione, ComeBackFromTheirTable) {
    ImpostaCartelle(TRELVO_DATA, {});
    Tabella tabella = *NuovaTabella("SEZIONE", "x");
    ImpostaCartelle({}, {});
    for (const auto& campo : RPSez::Campi())
        EXPECT_GE(tabella.Campo(campo.Nome), 0) << campo.Nome.toStdString();
    EXPECT_EQ(tabella.Campi().size(), RPSez::Campi().size());

    RPSez punto{1, 12, 2, -1, "4", "P17", "ciglio", "AA", "b", "c"};
    punto.Est = 1650000.123456, punto.DAsse = -4.123456789, punto.Quota = 101.25;
    const RPSez senzaQuota{1, 12, 2};
    AggiungiRecord<RPSez>(tabella, {punto, senzaQuota});
    EXPECT_EQ(LeggiRecord<RPSez>(tabella), (std::vector{punto, senzaQuota}));
}
