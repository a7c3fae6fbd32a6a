#include "design/sections/section_listings.h"

#include <gtest/gtest.h>

#include "section_cases.h"

namespace {

std::string Stampate(const Listato& elenco) {
    QStringList righe;
    for (int riga = 0; riga < elenco.Righe(); ++riga) {
        QStringList valori;
        if (!elenco.EDati(riga)) continue;
        for (const Listato::DatiColonna& colonna : elenco.Colonne) valori += elenco.Stampato(riga, colonna);
        righe += valori.join('|');
    }
    return righe.join('\n').toStdString();
}

}  // namespace

TEST(SectionListings, TellThePointsInTheirOrder) {
    RSez sezione;
    AggiungiStrato(sezione.Punti, 2, {{3, 101}, {-3, 101.5}});
    AggiungiStrato(sezione.Punti, 1, {{0, 99}});
    sezione.Punti[0].Proiezione = 1, sezione.Punti[0].Picchetto = "12", sezione.Punti[0].Nota = "ciglio";
    sezione.Punti[1].Proiezione = -1, sezione.Punti[1].Quota = {};
    sezione.Punti[2].Est = 1650000.123, sezione.Punti[2].Nord = 4850000.456;
    EXPECT_EQ(Stampate(ListatoSezione(sezione, StratiDiProva, "STRADA", true, false, 3)),
              R"(1|Progetto|3.000|101.000|||Terreno|12|ciglio
2|Progetto|-3.000||||Tutti||
3|Terreno|0.000|99.000|1650000.123|4850000.456|Nessuno||)");
    EXPECT_EQ(ListatoSezione(sezione, StratiDiProva, "STRADA", false, true, 3).Colonne.size(), 6);
}

// The second section begins with another layer; the step in the first has two elevations at one distance, and
// two elements meet behind it. The top of a face that leans over stays with its foot.
TEST(SectionListings, CompactListingKeepsEachLayerInItsColumn) {
    ListaSezioni sezioni(2);
    AggiungiStrato(sezioni[0].Punti, 1,
                   {{-2, 99}, {0, 100}, {0, 103}, {4, 103}, {4.001, 103}, {6, 104}, {5.9, 107}});
    AggiungiStrato(sezioni[0].Punti, 2, {{0, 101}});
    AggiungiStrato(sezioni[1].Punti, 3, {{-1, 90}});
    AggiungiStrato(sezioni[1].Punti, 2, {{1, 102}, {-1, 101}});
    EXPECT_EQ(Stampate(ListatoCompattoSezioni(sezioni, StratiDiProva, "STRADA", 1)),
              R"(1|-2.0|||99.0||
2|0.0|||100.0|101.0|
|0.0|||103.0||
3|4.0|||103.0||
4|6.0|||104.0||
|5.9|||107.0||
1|-1.0||||101.0|90.0
2|1.0||||102.0|)");
}
