#include "design/profile/contour_profile.h"

#include <gtest/gtest.h>

#include "platform/messages.h"

// A slope that falls by a metre every ten to the East, as contour lines.
static ModelloTerreno Pendio() {
    ModelloTerreno curve;
    curve.Layer = {"CURVEZ"};
    for (int est = 5; est < 100; est += 10)
        curve.Lati.push_back({{est + 0.0, -50, 100 - est / 10.0}, {est + 0.0, 150, 100 - est / 10.0}, 0});
    return curve;
}

static Poligonale Linea(std::initializer_list<Punto> vertici) {
    Poligonale poligonale;
    for (const Punto p : vertici) {
        VerticePoligonale v;
        v.Tratto = 1, v.Est = p.Est, v.Nord = p.Nord, v.Quota = 7;
        poligonale.push_back(v);
    }
    return poligonale;
}

TEST(ProfiloDaCurve, HasAPointAtEveryContourLineAndElevationsEverywhere) {
    ElementoPercorso vecchio;
    vecchio.Tratto = 1, vecchio.Tipo = Elemento::Vertice, vecchio.VC.Punto = "MIO";
    Percorso percorso = {vecchio};
    InterlocutoreMuto voce;
    // The last vertex lies on a contour line.
    ASSERT_TRUE(
        AggiungiProfiloDaCurve(percorso, Linea({{0, 0}, {50, 0}, {85, 35}}), {}, Pendio(), 0.01, voce));
    int vertici = 0, punti = 0, rettifili = 0;
    for (size_t i = 1; i < percorso.size(); ++i) {
        const ElementoPercorso& e = percorso[i];
        EXPECT_EQ(e.Tratto, 2) << "the route has a first stretch";
        vertici += e.Tipo == Elemento::Vertice, punti += e.Tipo == Elemento::Punto,
            rettifili += e.Tipo == Elemento::Rettifilo;
        if (!e.Puntuale()) continue;
        ASSERT_TRUE(e.VC.Quota);
        // Between two contour lines the profile is straight, also where the road bends.
        EXPECT_NEAR(*e.VC.Quota, 100 - e.VC.Est / 10, e.Tipo == Elemento::Vertice ? 0.1 : 1e-6);
        EXPECT_EQ(e.VC.Punto, QChar(e.Tipo) + QString::number(i + 1));
    }
    EXPECT_EQ(vertici, 3);
    EXPECT_EQ(punti, 8);
    EXPECT_EQ(rettifili, 2);
    EXPECT_EQ(percorso[0].VC.Punto, "MIO");
}
