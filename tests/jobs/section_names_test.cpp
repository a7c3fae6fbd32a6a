#include "jobs/section_names.h"

#include <gtest/gtest.h>

// In the route a section may stand behind others that it lies before.
TEST(SectionNames, NeighboursAreARange) {
    Percorso percorso;
    for (const auto& [tratto, codice, progressiva] : {std::tuple(1, 1, 0),
                                                      {1, 2, 20},
                                                      {1, 4, 60},
                                                      {1, 5, 80},
                                                      {1, 6, 100},
                                                      {1, 3, 40},
                                                      {2, 7, 0},
                                                      {2, 8, 50}}) {
        ElementoPercorso& e = percorso.emplace_back();
        e.Tipo = Elemento::Sezione, e.Tratto = tratto, e.CodSez = codice, e.Progres = progressiva;
        e.NomeSez = QString::number(codice);
    }
    const struct {
        std::set<int> Codici;
        const char* Testo;
    } casi[] = {{{}, ""},
                {{1, 2, 3, 4, 6}, "1: da 1 a 4, 6"},
                {{1, 2, 6}, "1: 1, 2, 6"},
                {{5, 6, 7, 8}, "1: 5, 6; Ramo: 7, 8"},
                {{6, 7}, "1: sezione 6; Ramo: sezione 7"}};  // a name alone would read as a count
    for (const auto& c : casi) EXPECT_EQ(ElencoSezioni(percorso, c.Codici, {{1}, {2, "Ramo"}}), c.Testo);
    const ListaTronchi omonimi = {{1, "Asse"}, {2, "asse"}};
    EXPECT_EQ(ElencoSezioni(percorso, {1, 7}, omonimi), "1 - Asse: sezione 1; 2 - asse: sezione 7");
    percorso.resize(6);
    EXPECT_EQ(ElencoSezioni(percorso, {2, 3, 4}, {}), "da 2 a 4");
}
