#include "jobs/archives/route.h"

#include <gtest/gtest.h>

#include "jobs/tables/table_file.h"
#include "platform/paths.h"

// Every field of the type is in the layout that is shipped, and comes back from it.
TEST(Percorso, ComesBackFromItsTable) {
    ImpostaCartelle(TRELVO_DATA, {});
    Tabella tabella = *NuovaTabella("PROFILO", "x");
    ImpostaCartelle({}, {});
    for (const auto& campo : ElementoPercorso::Campi())
        EXPECT_GE(tabella.Campo(campo.Nome), 0) << campo.Nome.toStdString();
    EXPECT_EQ(tabella.Campi().size(), ElementoPercorso::Campi().size());

    ElementoPercorso curva;
    curva.Tratto = 2, curva.Tipo = Elemento::Curva, curva.Sottotipo = "E", curva.Progres = 1234.567891;
    curva.VI = Punto3(1650000.123456, 4870000.654321, 12.5);
    curva.CC = Punto3(1650010, 4870000, SenzaQuota);
    curva.CC.Polig = "7";
    curva.Val1 = 187.1234567891, curva.ViAng = 399.9999999999;
    AggiungiRecord<ElementoPercorso>(tabella, {curva});
    EXPECT_EQ(LeggiRecord<ElementoPercorso>(tabella).front(), curva);
}

// Other programs may have fields of their own: they go where their record goes.
TEST(Percorso, TakesUnknownFieldsAlong) {
    Tabella tabella({{"TIPO", 'C', 1}, {"PROGRES", 'N', 10, 2}, {"ALTRO", 'C', 5}});
    for (const char* altro : {"a", "b", "c"}) tabella.Scrivi(tabella.Aggiungi(), 2, QString(altro));
    Percorso percorso = LeggiRecord<ElementoPercorso>(tabella);
    percorso = {percorso[2], {}, percorso[0], percorso[0]};
    percorso[0].Progres = 7;
    EXPECT_TRUE(RiscriviRecord(tabella, percorso));
    QString altri;
    for (int riga = 0; riga < tabella.Righe(); ++riga) altri += tabella.Testo(riga, 2) + '|';
    EXPECT_EQ(altri, "c||a|a|");
    EXPECT_EQ(tabella.Numero(0, 1), 7);
    EXPECT_FALSE(tabella.Numero(2, 1)) << "what nobody changed stays empty";
}

TEST(Percorso, IsKeptByStretchAndChainage) {
    Percorso percorso;
    for (const auto& [tratto, progressiva, codice] :
         {std::tuple{2, 5.0, 1}, {1, 9.0, 2}, {2, 0.0, 4}, {1, 9.0, 0}}) {
        ElementoPercorso e;
        e.Tratto = tratto, e.Progres = progressiva, e.CodSez = codice;
        percorso.push_back(e);
    }
    OrdinaProfilo(percorso);
    std::vector<int> codici;
    for (const ElementoPercorso& e : percorso) codici.push_back(e.CodSez);
    EXPECT_EQ(codici, (std::vector{2, 0, 4, 1}));
    EXPECT_EQ(NuovoCodiceSezione(percorso, {}), 3);
    EXPECT_EQ(NuovoCodiceSezione(percorso, {3, 5, 900}), 6);
}
