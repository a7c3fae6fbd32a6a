#include "survey/sister_jobs.h"

#include <gtest/gtest.h>

namespace {

// Rows of values, apart by blanks; "-" leaves a field empty.
Tabella Lavoro(const std::vector<CampoTabella>& campi, std::initializer_list<const char*> righe) {
    Tabella tabella(campi);
    for (const char* testo : righe) {
        const int riga = tabella.Aggiungi();
        const QStringList valori = QString(testo).split(' ');
        for (int campo = 0; campo < valori.size(); ++campo)
            if (valori[campo] != "-") tabella.Scrivi(riga, campo, valori[campo]);
    }
    return tabella;
}

Tabella Libretto(std::initializer_list<const char*> righe) {
    std::vector<CampoTabella> campi = {
        {"RIGA", 'N', 1}, {"NUM", 'N', 6}, {"NOTA", 'C', 20}, {"SI", 'C', 1}, {"SA", 'C', 1}};
    for (const char* nome : {"EST_LOC", "NORD_LOC", "EST_ASS", "NORD_ASS", "QUOTA_ASS"})
        campi.push_back({nome, 'N', 12, 3});
    return Lavoro(campi, righe);
}

}  // namespace

TEST(LavoriAffini, GiveThePointsOfAFieldBook) {
    const Tabella libretto = Libretto({"1 100 staz - - 0 0 1000 2000 50", "2 101 muro - - 1 2 1001 2002 51",
                                       "2 102 - * - 3 4 1003 2004 52", "2 103 - - * 3 4 1003 2004 52",
                                       "3 104 - - - 3 4 1003 2004 52", "2 105 - - - - - - - -"});
    EXPECT_EQ(TipiCoordinateLibretto(libretto), CoordinateLibretto::Entrambe);
    PuntiImportati letti = LeggiLibretto(libretto, {.Assolute = true});
    EXPECT_EQ(letti.Punti,
              (std::vector<PuntoRilievo>{{"100", "staz", 1000, 2000, 50}, {"101", "muro", 1001, 2002, 51}}));
    EXPECT_TRUE(letti.Avviso.contains("105")) << "never computed";
    letti = LeggiLibretto(libretto, {.Stazioni = false});
    EXPECT_EQ(letti.Punti, (std::vector<PuntoRilievo>{{"101", "muro", 1, 2, 51}}));

    EXPECT_EQ(TipiCoordinateLibretto(Libretto({"1 1 - - - 0 0 5 5 0"})), CoordinateLibretto::Assolute);
    EXPECT_EQ(TipiCoordinateLibretto(Libretto({"1 1 - - - 5 5 0 0 0"})), CoordinateLibretto::Locali);
    EXPECT_EQ(TipiCoordinateLibretto(Libretto({"1 1 - - - 0 0 0 0 0"})), CoordinateLibretto::Nessuna);
    EXPECT_FALSE(TipiCoordinateLibretto(Tabella({{"NUM", 'C', 5}})));
}

TEST(LavoriAffini, GiveOneSurfaceOfAnEarthworksJob) {
    const Tabella lavoro = Lavoro({{"NUM", 'C', 5},
                                   {"DESCRIZION", 'C', 9},
                                   {"EST", 'N', 9, 2},
                                   {"NORD", 'N', 9, 2},
                                   {"QUOTA1", 'N', 10, 3},
                                   {"QUOTA2", 'N', 10, 3}},
                                  {"P1 ciglio 1 2 3 4", "P2 - 5 6 7 999999.999"});
    EXPECT_EQ(LeggiMovimentiTerra(lavoro, lavoro.Campo(u"QUOTA2")).Punti,
              (std::vector<PuntoRilievo>{{"P1", "ciglio", 1, 2, 4}, {"P2", "", 5, 6}}));
}
