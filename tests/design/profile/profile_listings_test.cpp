#include "design/profile/profile_listings.h"

#include <gtest/gtest.h>

#include "jobs/tables/table_file.h"

namespace {

ElementoPercorso Retta(int tratto, double lunghezza, double inizioTronco) {
    ElementoPercorso e;
    e.Tratto = tratto, e.Tipo = Elemento::Rettifilo, e.ProgTot = inizioTronco;
    e.VF = Punto3(Punto(lunghezza, 0), SenzaQuota);
    return e;
}

ElementoPercorso Segnato(int tratto, char tipo, double progressiva, std::optional<double> terreno,
                         std::optional<double> progetto) {
    ElementoPercorso e;
    e.Tratto = tratto, e.Tipo = tipo, e.Progres = e.ProgTot = progressiva, e.VC.Quota = terreno;
    e.QProg = progetto, e.Liv = progetto.has_value(), e.Disliv = 2, e.NomeSez = "A1 ", e.Raggio = 99;
    return e;
}

// Two stretches, each with chainages from 0.
Percorso DueTronchi() {
    ElementoPercorso curva = Segnato(1, Elemento::Parabola, 40, {}, {});
    curva.Altim = 'A', curva.Liv = 0, curva.Tangente = 10, curva.Val1 = 30;
    return {Retta(1, 100, 0),
            Segnato(1, Elemento::Vertice, 0, 10, 12),
            curva,
            Segnato(1, Elemento::Vertice, 50, {}, 12),
            Segnato(1, Elemento::Sezione, 100, 20, 17),
            Retta(2, 50, 1000),
            Segnato(2, Elemento::Punto, 0, 128.015, {}),
            Segnato(2, Elemento::Punto, 50, 80, {})};
}

std::string Stampate(const Listato& elenco) {
    QStringList righe;
    for (int riga = 0; riga < elenco.Righe(); ++riga) {
        if (!elenco.EDati(riga)) continue;
        QStringList valori;
        for (const Listato::DatiColonna& colonna : elenco.Colonne) valori += elenco.Stampato(riga, colonna);
        righe += valori.join('|');
    }
    return righe.join('\n').toStdString();
}

}  // namespace

TEST(ListatiProfilo, TellEveryRecord) {
    EXPECT_EQ(Stampate(ListatoProfilo(DueTronchi(), "STRADA", 2)), R"(1|1|Rettifilo|0.00|||||100.00|
1|2|Vertice|0.00|10.00|12.00|2.00|||
1|3|Parabola altim.|40.00|||||40.00|
1|4|Vertice|50.00||12.38||||
1|5|Sezione|100.00|20.00|17.00|-3.00|A1||
2|1|Rettifilo|1000.00|||||50.00|
2|2|Punto|0.00|128.02|||||
2|3|Punto|50.00|80.00|||||)");
}

// The elevations are those of the own stretch; the design follows the vertical curve.
TEST(ListatiProfilo, TellPiecesWithTheElevationsAtTheirEnds) {
    EXPECT_EQ(Stampate(ListatoRettifiliCurve(DueTronchi(), "STRADA", 2)),
              R"(1|1|Rettifilo|100.00|0.00|10.00|12.00|100.00|20.00|17.00|
1|3|Parabola altim.|40.00|40.00|14.00|12.00|80.00|18.00|15.00|
2|1|Rettifilo|50.00|1000.00|128.02||1050.00|80.00||)");
}

// The corner of a curve stands beside the road, where the ground is another.
TEST(ListatiProfilo, TellTheGroundOfTheAxisAtCorners) {
    const auto percorso = LeggiRecord<ElementoPercorso>(*LeggiTabella(TRELVO_DATA "/Dati/ESEMPIO.QER"));
    const std::string righe = Stampate(ListatoProfilo(percorso, "ESEMPIO", 3));
    EXPECT_NE(righe.find("|Vertice|284.277|132.742|"), std::string::npos) << righe;
}
