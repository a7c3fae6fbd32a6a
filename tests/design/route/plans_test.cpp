#include "design/route/plans.h"

#include <gtest/gtest.h>

#include "design/route/axis.h"
#include "design/route/route_edits.h"
#include "jobs/stretches.h"
#include "support/test_drawing.h"

namespace {

constexpr Punto Origine{1650000, 4870000};

using Piante = ConDisegno;

// A straight to the East, a quarter turn to the left, a vertex and two sections across the straight, one from
// each side. The second stretch has an elevation of the design at both ends.
Percorso Strada() {
    Percorso percorso;
    const ElementoPiano retta = ElementoPiano::Rettifilo(Origine, Origine + Punto{100, 0});
    percorso.push_back(ElementoDaGeometria(retta, 1));
    percorso.push_back(ElementoDaGeometria(ElementoPiano::Arco(retta.Fine(), 0, 25 * PiGreco, 0.02), 1));
    const auto punto = [&](char tipo, int tratto, Punto dove, Punto verso) {
        ElementoPercorso e;
        e.Tipo = tipo, e.Tratto = tratto, e.VC = Punto3(dove, SenzaQuota), e.VC.Polig = "3";
        e.VI = Punto3(dove - verso, SenzaQuota), e.VF = Punto3(dove + verso, SenzaQuota);
        e.NomeSez = "12";
        percorso.push_back(e);
    };
    punto(Elemento::Vertice, 1, Origine, {});
    punto(Elemento::Sezione, 1, Origine + Punto{20, 0}, {0, 10});
    punto(Elemento::Sezione, 1, Origine + Punto{60, 0}, {-1, -10});
    const ElementoPiano altra = ElementoPiano::Rettifilo(Origine + Punto{0, 300}, Origine + Punto{100, 300});
    percorso.push_back(ElementoDaGeometria(altra, 2));
    punto(Elemento::Punto, 2, altra.Inizio(), {});
    percorso.back().QProg = 10;
    punto(Elemento::Punto, 2, altra.Fine(), {});
    percorso.back().QProg = 12;
    AggiornaProgressive(percorso, {}, true);
    return percorso;
}

}  // namespace

TEST_F(Piante, ShowThePolygonalWithTheLabelsThatAreOn) {
    std::vector<CategoriaEtichette> categorie = EtichettePoligonale();
    categorie[EtichettaPoligonale::Coordinate].Attiva = false;
    EtichettePianta etichette(Penna(disegno), categorie, 500, editor);
    Poligonale poligonale;
    for (const int tratto : {1, 1, 2, 2, 1, 1}) {
        VerticePoligonale v;
        v.Tratto = tratto, v.Numero = QString::number(poligonale.size());
        v.Est = double(poligonale.size()) * 50;
        if (tratto == 1) v.Quota = 118;
        poligonale.push_back(v);
    }
    DisegnaPoligonale(Penna(disegno), etichette, poligonale);
    EXPECT_EQ(Su("TRONCO1").size(), 2u) << "a line for each run";
    EXPECT_EQ(Su("TRONCO2").size(), 1u);
    EXPECT_EQ(Su("Punti").size(), 6u);
    ASSERT_EQ(Su("Vertice").size(), 6u);
    EXPECT_DOUBLE_EQ(Su("Vertice")[0]->Misura, 0.9) << "1.8 mm at 1:500";
    EXPECT_EQ(Su("Vertice")[0]->Colore, ColoreTronco(1));
    EXPECT_EQ(Su("Quota").size(), 4u);
    EXPECT_TRUE(Su("Coord").empty());
    EXPECT_EQ(disegno.EstremiDisegno().MaxQuota, 118);
}

TEST_F(Piante, ShowTheRouteWholeOrInItsElements) {
    const std::vector<CategoriaEtichette> categorie = EtichettePercorso();
    EtichettePianta etichette(Penna(disegno), categorie, 500, editor);
    DisegnaPercorso(Penna(disegno), etichette, Strada(), {});
    ASSERT_EQ(Su("TRONCO1").size(), 1u);
    EXPECT_EQ(Su("TRONCO1")[0]->Vertici().size(), 52u) << "two ends of the straight, 50 chords";
    EXPECT_TRUE(Su("TRONCOP1").empty()) << "without a design there is no line of it";
    EXPECT_EQ(Su("TRONCOP2").size(), 1u);
    EXPECT_EQ(Su("LINEEC").size(), 5u);

    const auto sezioni = Su("Sezioni");
    ASSERT_EQ(sezioni.size(), 4u);
    for (int i = 0; i < 4; i += 2) {
        const InfoEntita &linea = *sezioni[i], &nome = *sezioni[i + 1];
        EXPECT_EQ(nome.Testo(), "Sezione 12");
        EXPECT_GE(std::cos(nome.Angolo1), -1e-9) << "never upside down";
        const Riquadro testo = RiquadroDi(&nome), sezione = RiquadroDi(&linea);
        EXPECT_FALSE(testo.Tocca(sezione));
        EXPECT_TRUE(testo.ConMargine(1).Contiene(Punto(linea.Punto1)))
            << "it ends at the start of the section";
    }

    Pulisci();
    EtichettePianta altre(Penna(disegno), categorie, 500, editor);
    DisegnaPercorso(Penna(disegno), altre, Strada(), {.Dividi = true});
    EXPECT_EQ(Su("TRONCO1").size(), 2u);
    EXPECT_TRUE(Su("TRONCOP2").empty());
}

// Sections of a road to the East, so close that the labels of one need the room of the next, and a corner.
TEST_F(Piante, KeepLabelsApartFromEachOtherAndFromSections) {
    for (const double passo : {25., 10., 4.}) {
        Pulisci();
        Percorso percorso = {
            ElementoDaGeometria(ElementoPiano::Rettifilo(Origine, Origine + Punto{10 * passo, 0}), 1)};
        for (int i = 0; i <= 10; ++i) {
            ElementoPercorso& e = percorso.emplace_back();
            const Punto dove = Origine + Punto{i * passo, 0};
            e.Tipo = Elemento::Sezione, e.Tratto = 1, e.NomeSez = "12";
            e.VC = Punto3(dove, 100), e.VI = Punto3(dove + Punto{0, 20}, 0),
            e.VF = Punto3(dove - Punto{0, 20}, 0);
        }
        percorso.push_back(percorso.back());
        percorso.back().Tipo = Elemento::Vertice, percorso.back().VC.Polig = "3";
        const std::vector<CategoriaEtichette> categorie = EtichettePercorso();
        EtichettePianta etichette(Penna(disegno), categorie, 1000, editor);
        DisegnaPercorso(Penna(disegno), etichette, percorso, {});
        std::vector<Riquadro> testi, linee;
        for (const InfoEntita& e : disegno.ListaEntita()) {
            if (e.Tipo == 'T') testi.push_back(RiquadroDi(&e));
            if (e.Tipo == 'L') linee.push_back(RiquadroDi(&e));
        }
        ASSERT_EQ(testi.size(), 11u * 4 + 1) << "at the corner only its name is new";
        ASSERT_EQ(linee.size(), 11u);
        for (size_t i = 0; i < testi.size(); ++i) {
            for (const Riquadro& linea : linee) EXPECT_FALSE(testi[i].Tocca(linea)) << passo << ' ' << i;
            for (size_t j = 0; j < i; ++j)
                EXPECT_FALSE(testi[i].Tocca(testi[j])) << passo << ' ' << i << ' ' << j;
        }
    }
}
