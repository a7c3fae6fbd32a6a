#include "design/profile/vertical_curves.h"

#include <gtest/gtest.h>

#include "design/route/axis_elevations.h"
#include "design/route/route_edits.h"
#include "jobs/tables/record.h"

namespace {

constexpr Punto Origine{1650000, 4870000};

// A road to the East, with its grade line: 2 % up, 1 % down, 3 % up.
Percorso Strada() {
    Percorso percorso(1);
    percorso[0].Tratto = 1, percorso[0].Tipo = Elemento::Rettifilo;
    percorso[0].VI = Punto3(Origine, SenzaQuota), percorso[0].VF = Punto3(Origine + Punto(900, 0), 0);
    for (const auto& [progressiva, quota] : {std::pair(0.0, 100.0), {300, 106}, {600, 103}, {900, 112}}) {
        ElementoPercorso v;
        v.Tratto = 1, v.Tipo = Elemento::Vertice, v.Liv = 1, v.Progres = progressiva, v.QProg = quota;
        v.VC = Punto3(Origine + Punto(progressiva, 0), 99);
        percorso.push_back(v);
    }
    return percorso;
}

int RigaDi(const Percorso& percorso, double progressiva) {
    for (int riga = 1; riga < int(percorso.size()); ++riga)
        if (percorso[riga].Progres == progressiva && percorso[riga].Liv == 1) return riga;
    return -1;
}

EsitoCurvaAltimetrica Inserisci(Percorso& percorso, double vertice, CurvaAltimetrica tipo, double valore1,
                                double valore2 = 0) {
    const EsitoCurvaAltimetrica esito =
        CalcolaCurvaAltimetrica(percorso, RigaDi(percorso, vertice), tipo, valore1, valore2);
    if (esito) InserisciCurvaAltimetrica(percorso, {}, esito.Elemento);
    return esito;
}

}  // namespace

TEST(CurvaAltimetrica, FollowsTheClosedFormulas) {
    using enum CurvaAltimetrica;
    struct Caso {
        CurvaAltimetrica Tipo;
        double Valore1, Valore2;
        QStringList Detto;
        double Progressiva, Quota;
    };
    for (const Caso& c :
         {Caso{DatoRaggio,
               5000,
               0,
               {"Tangente altimetrica m. : 75.000", "2.000 %", "-1.000 %"},
               300,
               105.4375},
          Caso{DataTangente,
               75,
               0,
               {"Raggio altimetrico m. : 5000.000", "sul vertice) m. : 0.563"},
               240,
               104.7775},
          Caso{Parabola,
               50,
               0,
               {"(r) m. : -0.0003000", "alto alla progressiva m. : 316.667", "punto più alto m. : 105.667"},
               316.6666667,
               105.6666667},
          // Midpoints of the tangents at 280 (105.6) and 330 (105.7): 0.2 % between them.
          Caso{ParabolaDiversa,
               40,
               60,
               {"intermedia : 0.00200", "Quota sul vertice m. : 105.640"},
               300,
               105.64}}) {
        Percorso percorso = Strada();
        const EsitoCurvaAltimetrica esito = Inserisci(percorso, 300, c.Tipo, c.Valore1, c.Valore2);
        ASSERT_TRUE(esito) << esito.Motivo.toStdString();
        for (const QString& detto : c.Detto)
            EXPECT_TRUE(esito.Relazione.join('\n').contains(detto))
                << esito.Relazione.join('\n').toStdString();
        EXPECT_NEAR(*Livelletta(percorso, 1).QuotaIn(c.Progressiva), c.Quota, 1e-4) << int(c.Tipo);
    }
}

TEST(CurvaAltimetrica, HasRoomUpToItsNeighbours) {
    using enum CurvaAltimetrica;
    struct Caso {
        double Vertice;
        CurvaAltimetrica Tipo;
        double Valore1, Valore2;
        const char* Motivo;
    };
    Percorso percorso = Strada();
    ASSERT_TRUE(Inserisci(percorso, 600, ParabolaDiversa, 100, 300));
    for (const Caso& c : {Caso{300, Parabola, 201, 0, "al massimo m. 200.000"},
                          {300, DatoRaggio, 14000, 0, "Raggio al massimo m. 13333.333"},
                          {300, ParabolaDiversa, 290, 201, "al massimo m. 200.000"},
                          {300, DatoRaggio, -100, 0, "maggiore di 0"},
                          {300, ParabolaDiversa, 100, 0, "maggiore di 0"},
                          {0, Parabola, 10, 0, "che precede"},
                          {900, Parabola, 10, 0, "che segue"}}) {
        const EsitoCurvaAltimetrica esito =
            CalcolaCurvaAltimetrica(percorso, RigaDi(percorso, c.Vertice), c.Tipo, c.Valore1, c.Valore2);
        EXPECT_TRUE(esito.Motivo.contains(c.Motivo)) << c.Motivo << ": " << esito.Motivo.toStdString();
    }
    EXPECT_TRUE(Inserisci(percorso, 300, ParabolaDiversa, 300, 200));
}

TEST(CurvaAltimetrica, StaysWithItsVertex) {
    Percorso percorso = Strada();
    ASSERT_TRUE(Inserisci(percorso, 300, CurvaAltimetrica::Parabola, 50));
    EXPECT_TRUE(HaCurvaAltimetrica(percorso, RigaDi(percorso, 300)));
    EXPECT_FALSE(HaCurvaAltimetrica(percorso, RigaDi(percorso, 600)));
    ASSERT_TRUE(Inserisci(percorso, 300, CurvaAltimetrica::Parabola, 80));
    ASSERT_EQ(Livelletta(percorso, 1).Raccordi().size(), 1u) << "the old one went";

    // A vertex that comes to stand between the start of the curve and its own vertex.
    ElementoPercorso nuovo = percorso[RigaDi(percorso, 300)];
    nuovo.Progres = 250, nuovo.QProg = 105;
    percorso.insert(percorso.begin() + RigaDi(percorso, 300), nuovo);
    ASSERT_EQ(Livelletta(percorso, 1).Raccordi().size(), 1u);
    EXPECT_EQ(Livelletta(percorso, 1).Raccordi()[0].Progressiva, 300);
    percorso[RigaDi(percorso, 300)].Liv = 0;
    EXPECT_TRUE(Livelletta(percorso, 1).Raccordi().empty());
    EXPECT_EQ(Livelletta(percorso, 1).Errori().size(), 1);
}

// Who types by chainage alone has none.
TEST(CurvaAltimetrica, NeedsNoCoordinates) {
    Percorso percorso = Strada();
    for (ElementoPercorso& e : percorso)
        if (e.Puntuale()) e.VC = {};
    for (const double vertice : {600.0, 300.0})
        ASSERT_TRUE(Inserisci(percorso, vertice, CurvaAltimetrica::Parabola, 50));
    AggiornaProgressive(percorso, {});
    const Livelletta linea(percorso, 1);
    ASSERT_EQ(linea.Raccordi().size(), 2u);
    EXPECT_EQ(linea.Raccordi()[0].Progressiva, 300);
    EXPECT_EQ(linea.Raccordi()[1].Progressiva, 600);
}

TEST(CurvaAltimetrica, NamesAHighestPointOnlyWhereTheRoadHasOne) {
    Percorso percorso;
    for (const auto& [progressiva, quota] :
         {std::pair(0.0, 100.0), {478.451, 108}, {855.397, 110}, {1303.893, 120}}) {
        ElementoPercorso v;
        v.Tratto = 1, v.Tipo = Elemento::Vertice, v.Liv = 1, v.Progres = progressiva, v.QProg = quota;
        percorso.push_back(v);
    }
    const auto relazione = [&percorso](double tangente) {
        return CalcolaCurvaAltimetrica(percorso, 1, CurvaAltimetrica::Parabola, tangente).Relazione.join(' ');
    };
    EXPECT_FALSE(relazione(50).contains("Punto più alto"));
    *percorso[2].QProg = 104;  // now it falls behind the vertex
    EXPECT_TRUE(relazione(50).contains("Punto più alto"));
}
