#include "design/profile/element_properties.h"

#include <gtest/gtest.h>

#include "design/route/axis.h"
#include "jobs/tables/table_file.h"
#include "platform/paths.h"

// Typed back as they are shown, the angles of an element are the stored ones, in any unit.
TEST(ElementProperties, AnglesStandInTheUnitOfTheDrawing) {
    ImpostaCartelle(TRELVO_DATA, {});
    const SchemaProprieta schema = CaricaDatiProprieta(FileIni(TRELVO_DATA "/ProfData.Inf"));
    Tabella percorso = *NuovaTabella("PROFILO", "prova");
    ImpostaCartelle({}, {});
    // To the North-East, and then round to the North.
    AggiungiRecord<ElementoPercorso>(
        percorso, {ElementoDaGeometria(ElementoPiano::Rettifilo({0, 0}, {100, 100}), 1),
                   ElementoDaGeometria(ElementoPiano::Arco({100, 100}, PiGreco / 4, 100, 0.005), 1)});
    const struct {
        UnitaAngoli Unita;
        const char *Nome, *Direzione;
    } casi[] = {{{PiGreco / 200, 1, 1}, "gon", "50.0000"},
                {{PiGreco / 180, 0, 0}, "°", "45.0000"},
                {{1, 0, 0}, "rad", "0.7854"}};
    for (const auto& [unita, nome, direzione] : casi) {
        SCOPED_TRACE(nome);
        const std::vector<Proprieta> retta = ProprietaElemento(schema, percorso, 0, unita);
        const auto sua = std::ranges::find(retta, "ORI", &Proprieta::Codice);
        ASSERT_NE(sua, retta.end());
        EXPECT_EQ(sua->Valore, direzione);
        int angoli = 0;
        for (const Proprieta& p : ProprietaElemento(schema, percorso, 1, unita)) {
            if (p.Angolo == Proprieta::Numero) continue;
            EXPECT_EQ(p.Unita, nome);
            if (p.Campo.isEmpty()) continue;
            ++angoli;
            EXPECT_NEAR(*AngoloScritto(p, p.Valore, unita), *percorso.Numero(1, percorso.Campo(p.Campo)),
                        0.01)
                << p.Etichetta.toStdString();
        }
        EXPECT_EQ(angoli, 5);
    }
}
