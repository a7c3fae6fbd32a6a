#include <gtest/gtest.h>

#include "cad/editor/editor.h"
#include "cad/tables/names.h"
#include "survey/points_archive_fixture.h"
#include "survey/points_listing.h"
#include "survey/points_plan.h"

namespace {

const Punto Origine{1650000, 4870000};

struct PlanimetriaPunti : testing::Test {
    // Layer, text and elevation of all that is drawn.
    std::vector<std::string> Disegna(const Tabella& punti, bool senzaQuota = false) {
        editor.disegno = Disegno();
        const Penna penna(editor.disegno);
        EtichettePianta etichette(penna, categorie, 500, editor);
        EXPECT_TRUE(DisegnaPunti(penna, etichette, punti, senzaQuota, voce));
        std::vector<std::string> entita;
        for (const InfoEntita& e : Lista())
            entita.push_back((editor.disegno.Tab().ListaLayer[e.Layer].Nome + ' ' + e.Testo() + ' ' +
                              TestoReale(e.Punto1.Quota))
                                 .toStdString());
        return entita;
    }
    const std::vector<InfoEntita>& Lista() const { return editor.disegno.ListaEntita(); }

    InterlocutoreMuto voce;
    Editor editor{voce};
    std::vector<CategoriaEtichette> categorie = EtichettePunti();
};

}  // namespace

TEST_F(PlanimetriaPunti, HasThePointsWithTheTextsThatWereChosen) {
    using Entita = std::vector<std::string>;
    editor.impostazioni.DecimaliCoordinate = 2;
    categorie[1].Attiva = false;
    categorie[2].SpostEst = 2, categorie[2].SpostNord = 0;
    Tabella punti = ArchivioDiProva(
        {{"A1", "chiodo", Origine.Est, Origine.Nord, 100.125}, {"A2", "", Origine.Est + 5, Origine.Nord}});
    EXPECT_EQ(Disegna(punti), (Entita{"Punti  100.125", "Nomi A1 0",
                                      "Coordinate 1650000.0000 , 4870000.0000 0", "Quote 100.13 0"}));
    EXPECT_EQ(voce.Righe, std::vector<QString>{"Punti con quota sconosciuta, tralasciati: 1"});
    EXPECT_NEAR(Lista().back().Misura, 0.9, 1e-9);
    EXPECT_EQ(Punto(Lista().back().Punto1), (Origine + Punto{1, 0}));
    EXPECT_LT(CercaLayer(u"Note", editor.disegno.Tab()), 0) << "no layer for what isn't written";

    punti.Scrivi(0, punti.Campo(u"QUOTA2"), 90.);
    categorie[2].SpostNord = categorie[3].SpostNord + 2.7;
    Disegna(punti);
    const double quota2 = Lista().back().Punto1.Nord, coordinate = Lista()[2].Punto1.Nord;
    EXPECT_GT(quota2 - coordinate, 1) << "the second elevation is not drawn over them";
    categorie[2].SpostNord = 0;
    categorie[3].Attiva = false;
    EXPECT_EQ(Disegna(punti),
              (Entita{"Punti  100.125", "Nomi A1 0", "Quote 100.13 0", "Punti  90", "Quote 90.00 0"}));
    EXPECT_NEAR(Lista()[2].Punto1.Nord - Lista()[4].Punto1.Nord, 1.35, 1e-6) << "one below the other";
    voce.Righe.clear();
    const Entita tutti = Disegna(punti, true);
    EXPECT_EQ(tutti.size(), 5u + 3u) << "two points without elevation and a name";
    EXPECT_EQ(tutti.back(), "Punti  999999.999") << "0 would be ground";
    punti.Scrivi(1, punti.Campo(u"QUOTA2"), 90.);
    Disegna(punti);
    EXPECT_TRUE(voce.Righe.empty()) << "nobody was left out";
}

TEST(ListatoPunti, LeavesOutUnknownElevationsUnlessAsked) {
    const Tabella punti =
        ArchivioDiProva({{"A1", "chiodo", Origine.Est, Origine.Nord, 100.125}, {"A2", "", 1, 2}});
    DatiStampaPunti dati{.DecimaliCoordinate = 1, .DecimaliQuote = 2};
    const auto righe = [&] {
        const Listato elenco = ListatoPunti(punti, "PROVA", dati);
        EXPECT_EQ(elenco.Colonne.back().Titolo, "Nota;Quota");
        EXPECT_EQ(elenco.TestoRiga(elenco.Righe() - 1) == u"Punti con quota sconosciuta, tralasciati: 1",
                  !dati.SenzaQuota);
        QStringList righe;
        for (int riga = 0; riga < elenco.Righe(); ++riga) {
            if (!elenco.EDati(riga)) continue;
            QStringList valori;
            for (const auto& colonna : elenco.Colonne) valori += elenco.Stampato(riga, colonna);
            righe += valori.join('|');
        }
        return righe;
    };
    EXPECT_EQ(righe(), QStringList{"A1|chiodo|1650000.0|4870000.0|100.13|"});
    dati.SenzaQuota = true;
    EXPECT_EQ(righe().value(1), "A2||1.0|2.0|999999.999|");
}
