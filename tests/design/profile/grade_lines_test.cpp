#include "design/profile/grade_lines.h"

#include <gtest/gtest.h>

#include "design/profile/profile_listings.h"
#include "design/profile/vertical_curves.h"
#include "design/route/axis_change.h"
#include "design/route/axis_elevations.h"
#include "design/route/route_edits.h"
#include "design/route/stakes.h"
#include "jobs/archives/sections.h"

namespace {

using Quota = std::optional<double>;

ElementoPercorso Segnato(int tratto, double progressiva, Quota terreno, Quota progetto, int liv = 0) {
    ElementoPercorso e;
    e.Tratto = tratto, e.Tipo = Elemento::Punto, e.Progres = e.ProgTot = progressiva, e.Liv = liv;
    e.VC.Quota = terreno, e.QProg = progetto;
    return e;
}

// Design, grade in per mille, and height over the terrain.
std::string Risultato(const Percorso& percorso) {
    QStringList punti;
    for (const ElementoPercorso& e : percorso)
        punti += QString("%1/%2/%3").arg(e.QProg.value_or(-1)).arg(e.Pendenza * 1000).arg(e.Disliv);
    return punti.join(' ').toStdString();
}

QString Calcola(Percorso& percorso, int tratto = 1) {
    return CalcolaLivellette(percorso, tratto, "Terreno", "Progetto");
}

}  // namespace

TEST(Livellette, RunStraightFromVertexToVertexOfTheirStretch) {
    Percorso percorso = {Segnato(1, 0, 10, 12, 1), Segnato(1, 50, {}, 99),     Segnato(1, 100, {}, 14, 1),
                         Segnato(1, 100, 16, {}),  Segnato(1, 200, 16, 13, 1), Segnato(2, 0, 50, 40, 1),
                         Segnato(2, 80, {}, {}),   Segnato(2, 100, 50, 60, 1)};
    EXPECT_EQ(Calcola(percorso), "");
    EXPECT_EQ(Risultato({percorso.begin(), percorso.begin() + 5}),
              "12/20/2 13/20/0 14/-10/-2 14/-10/-2 13/0/-3");
    EXPECT_EQ(percorso[1].VC.Quota, 13);
    EXPECT_EQ(percorso[1].Parziale, 50);
    EXPECT_FALSE(percorso[6].QProg) << "another stretch";
    EXPECT_EQ(Calcola(percorso, 2), "");
    EXPECT_EQ(percorso[6].QProg, 56);

    // Without vertices what is known stays.
    Percorso liberi = {Segnato(1, 0, 10, 10), Segnato(1, 20, 10, {}), Segnato(1, 40, 10, 14),
                       Segnato(1, 50, 10, 13)};
    EXPECT_EQ(Calcola(liberi), "");
    EXPECT_EQ(Risultato(liberi), "10/100/0 12/100/2 14/-100/4 13/0/3");
}

TEST(Livellette, BeginAndEndAtAVertexThatSharesItsPlace) {
    Percorso percorso = {Segnato(1, 0, 10, {}), Segnato(1, 0, {}, 10, 1), Segnato(1, 100, {}, 20, 1),
                         Segnato(1, 100, 10, {})};
    EXPECT_EQ(Calcola(percorso), "");
    EXPECT_EQ(Risultato(percorso), "10/100/0 10/100/0 20/0/10 20/100/10");
    EXPECT_NEAR(Riassumi(percorso, {1}).AreaRiporto, 500, 1e-9);

    // The last measured section a little before the end, the first vertex a little behind the start.
    Percorso accanto = {Segnato(1, 0, 10, {}), Segnato(1, 0.05, {}, 10, 1), Segnato(1, 99.997, 10, {}),
                        Segnato(1, 100, {}, 20, 1)};
    EXPECT_EQ(Calcola(accanto), "");
    EXPECT_EQ(accanto[3].VC.Quota, 10);
    EXPECT_NEAR(*accanto[0].QProg, 10, 0.01);
    EXPECT_NEAR(*accanto[2].QProg, 20, 0.01);
    accanto[2].Progres = 99.8;
    EXPECT_EQ(Calcola(accanto), "") << "it knows its ground by now";
    accanto[3].VC.Quota.reset();
    EXPECT_EQ(Calcola(accanto), "Attenzione! Manca la quota di Terreno finale");
}

// Who waits beyond the end of the axis doesn't keep the line from its own end; the corner of a curve has its
// ground beside the road.
TEST(Livellette, KnowTheGroundOfTheAxisOnly) {
    ElementoPercorso rettifilo;
    rettifilo.Tratto = 1, rettifilo.Tipo = Elemento::Rettifilo, rettifilo.VF = Punto3(100, 0);
    Percorso percorso = {rettifilo,
                         Segnato(1, 0, 10, 10, 1),
                         Segnato(1, 40, 50, {}),
                         Segnato(1, 50, {}, {}),
                         Segnato(1, 100, 20, 20, 1),
                         Segnato(1, 130, {}, {})};
    for (ElementoPercorso& e : percorso) e.VC.Est = e.Progres;
    percorso[2].Tipo = Elemento::Vertice, percorso[2].VC.Nord = 30;
    EXPECT_EQ(Calcola(percorso), "");
    EXPECT_EQ(percorso[2].VC.Quota, 50);
    EXPECT_EQ(percorso[3].VC.Quota, 15);
    EXPECT_FALSE(percorso[5].VC.Quota);
}

TEST(Livellette, ChangeNothingWhileSomethingIsMissing) {
    const struct {
        Percorso Punti;
        const char* Manca;
    } casi[] = {
        {{Segnato(1, 0, 1, 1)}, "Numero di punti"},
        {{Segnato(1, 0, {}, {}), Segnato(1, 9, 1, 1)}, "Progetto iniziale"},
        {{Segnato(1, 0, 1, 1), Segnato(1, 9, {}, 1)}, "Terreno finale"},
        {{Segnato(1, 0, 1, 1, 1), Segnato(1, 5, {}, 1), Segnato(1, 9, 1, 1)}, "sul punto finale"},
        {{Segnato(1, 0, 1, 1, 1), Segnato(1, 5, 1, {}, 1), Segnato(1, 9, 1, 1, 1)},
         "su una livelletta, alla progressiva 5.000"},
    };
    for (const auto& caso : casi) {
        Percorso percorso = caso.Punti;
        EXPECT_TRUE(Calcola(percorso).contains(caso.Manca)) << caso.Manca;
        EXPECT_EQ(percorso, caso.Punti);
    }
}

TEST(Livellette, TellCutAndFillApart) {
    // 3 m above, 1 m below, and again above: the terrain is met after 30 and 15 m.
    Percorso percorso = {Segnato(1, 0, 10, 13), Segnato(1, 40, 10, 9), Segnato(1, 60, 10, 13)};
    ASSERT_EQ(Calcola(percorso), "");
    const RiassuntoLivellette r = Riassumi(percorso, {1});
    EXPECT_NEAR(r.AreaRiporto, 3 * 30 / 2.0 + 3 * 15 / 2.0, 1e-9);
    EXPECT_NEAR(r.AreaScavo, 10 / 2.0 + 5 / 2.0, 1e-9);
    EXPECT_EQ(r.DislivMassimo, 3);
    EXPECT_EQ(r.DislivMinimo, -1);
    EXPECT_NEAR(r.PendenzaMassima, 0.2, 1e-12);
    EXPECT_NEAR(r.PendenzaMinima, -0.1, 1e-12);
}

TEST(Livellette, CarryTheirVerticalCurvesAlong) {
    Percorso percorso = {Segnato(1, 0, 10, 10, 1), Segnato(1, 100, 10, 12, 1), Segnato(1, 200, 10, 10, 1)};
    const EsitoCurvaAltimetrica curva =
        CalcolaCurvaAltimetrica(percorso, 1, CurvaAltimetrica::DatoRaggio, 1000);
    ASSERT_TRUE(curva);
    InserisciCurvaAltimetrica(percorso, {}, curva.Elemento);
    percorso.back().QProg = 14;  // the grade goes on: 2 %
    percorso.front().QProg = 6;  // from 6 %
    EXPECT_TRUE(AvvisiCurveAltimetriche(percorso).empty());
    RiportaSullaLivelletta(percorso);
    EXPECT_NEAR(percorso[1].Tangente, 20, 1e-9);
    EXPECT_NEAR(percorso[1].Progres, 80, 1e-9);
    EXPECT_NEAR(percorso[1].DirPrec, 0.06, 1e-12);
    percorso.front().QProg = -10.01;  // 22.01 %: too long by 5 cm, as rounded elevations make it
    EXPECT_TRUE(AvvisiCurveAltimetriche(percorso).empty());
    percorso.front().QProg = -10.04;
    EXPECT_TRUE(AvvisiCurveAltimetriche(percorso).join("").startsWith("La curva")) << "by 20 cm";
    percorso.front().QProg = -20;  // 32 %: the tangent of 150 m doesn't fit
    EXPECT_EQ(AvvisiCurveAltimetriche(percorso).size(), 1);
}

// Where the grade goes on there is nothing to round, and the next vertex has a curve of its own.
TEST(Livellette, KeepAVerticalCurveBetweenEqualGrades) {
    Percorso percorso = {Segnato(1, 0, 10, 10, 1), Segnato(1, 400, 10, 14, 1), Segnato(1, 800, 10, 14, 1),
                         Segnato(1, 1200, 10, 10, 1)};
    for (const auto& [vertice, raggio] : {std::pair(400, 10000), {800, 2000}}) {
        const auto riga = std::ranges::find(percorso, vertice, &ElementoPercorso::Progres);
        const EsitoCurvaAltimetrica curva = CalcolaCurvaAltimetrica(percorso, int(riga - percorso.begin()),
                                                                    CurvaAltimetrica::DatoRaggio, raggio);
        ASSERT_TRUE(curva);
        InserisciCurvaAltimetrica(percorso, {}, curva.Elemento);
    }
    for (const double quota : {12.0, 12.0, 14.0}) {
        std::ranges::find(percorso, 400, &ElementoPercorso::Progres)->QProg = quota;
        RiportaSullaLivelletta(percorso);
        CorreggiOrdineElementi(percorso);
        const Livelletta linea(percorso, 1);
        ASSERT_EQ(linea.Raccordi().size(), 2u);
        for (const RaccordoVerticale& r : linea.Raccordi())
            EXPECT_EQ(percorso[size_t(r.Riga)].Raggio, r.Progressiva == 400 ? 10000 : 2000) << quota;
        EXPECT_EQ(ListatoProfilo(percorso, {}, 3).Righe() - ListatoProfilo({}, {}, 3).Righe(),
                  percorso.size() - (quota == 12));
    }
    // It goes with its vertex.
    std::ranges::find(percorso, 400, &ElementoPercorso::Progres)->QProg = 12;
    RiportaSullaLivelletta(percorso);
    std::ranges::find(percorso, 400, &ElementoPercorso::Progres)->Liv = 0;
    const Percorso tolte = TogliCurveSenzaVertice(percorso, {1});
    ASSERT_EQ(tolte.size(), 1u);
    EXPECT_EQ(tolte[0].Raggio, 10000);
}

// The second curve grows until it begins before the first.
TEST(Livellette, AreStoredAsTheyAreBuiltWhereVerticalCurvesOverlap) {
    Percorso percorso = {Segnato(1, 0, 10, 10, 1), Segnato(1, 90, 10, 10, 0), Segnato(1, 100, 10, 12, 1),
                         Segnato(1, 200, 10, 10, 1), Segnato(1, 300, 10, 12, 1)};
    for (const int vertice : {100, 200}) {
        const auto riga = std::ranges::find(percorso, vertice, &ElementoPercorso::Progres);
        const EsitoCurvaAltimetrica curva = CalcolaCurvaAltimetrica(percorso, int(riga - percorso.begin()),
                                                                    CurvaAltimetrica::DataTangente, 30);
        ASSERT_TRUE(curva);
        InserisciCurvaAltimetrica(percorso, {}, curva.Elemento);
    }
    percorso.back().QProg = 30;
    RiportaSullaLivelletta(percorso);
    const auto punto = std::ranges::find(percorso, 90, &ElementoPercorso::Progres);
    const Livelletta linea(percorso, 1);
    EXPECT_NEAR(*punto->QProg, *linea.QuotaIn(90), 1e-9);
    const APicchetti picchetti = CalcolaPicchetti(percorso, 1, 7);
    EXPECT_NEAR(*std::ranges::find(picchetti, 90, &RPicchetto::Progressiva)->QuotaProgetto, *punto->QProg,
                1e-9);
}

// What the window, the listings and the sheet say of one place is one elevation.
TEST(Livellette, CountWithTheirVerticalCurves) {
    Percorso percorso = {Segnato(1, 0, 10, 10, 1), Segnato(1, 90, 10, {}), Segnato(1, 100, 10, 12, 1),
                         Segnato(1, 200, 10, 10, 1)};
    const EsitoCurvaAltimetrica curva =
        CalcolaCurvaAltimetrica(percorso, 2, CurvaAltimetrica::DatoRaggio, 1000);
    ASSERT_TRUE(curva);
    InserisciCurvaAltimetrica(percorso, {}, curva.Elemento);
    ASSERT_EQ(Calcola(percorso), "");
    const Livelletta linea(percorso, 1);
    for (const ElementoPercorso& e : percorso) {
        if (!e.Puntuale()) continue;
        EXPECT_NEAR(e.Disliv, *linea.QuotaIn(e.Progres) - 10, 1e-9);
        if (e.Liv == 0) {
            EXPECT_NEAR(*e.QProg, *linea.QuotaIn(e.Progres), 1e-9);
            EXPECT_LT(*e.QProg, 11.8 - 0.01);
        }
        if (e.Progres == 100) {
            EXPECT_EQ(e.QProg, 12) << "the vertex itself";
        }
    }
    EXPECT_NEAR(Riassumi(percorso, {1}).DislivMassimo, 1.8, 1e-9) << "20² / 2000 below the vertex";
}

TEST(Livellette, TellExtremesOfTheAxisOnly) {
    ElementoPercorso rettifilo;
    rettifilo.Tratto = 1, rettifilo.Tipo = Elemento::Rettifilo, rettifilo.VF = Punto3(100, 0);
    Percorso percorso = {rettifilo, Segnato(1, 0, 10, 11, 1), Segnato(1, 50, 99, {}),
                         Segnato(1, 100, 12, 14, 1)};
    percorso[2].Tipo = Elemento::Vertice, percorso[2].VC.Nord = 6;  // a corner beside the road
    percorso[3].VC.Est = 100;
    for (const int livelletta : {0, 1}) {  // it may rest on the corner
        percorso[2].Liv = livelletta, percorso[2].QProg = 12.5;
        ASSERT_EQ(Calcola(percorso), "");
        const RiassuntoLivellette r = Riassumi(percorso, {1});
        EXPECT_EQ(r.DislivMinimo, 0) << "there is no cut";
        EXPECT_EQ(r.PendenzaMinima, 0) << "it only climbs";
        EXPECT_NEAR(r.AreaRiporto, 150, 1e-9);
        EXPECT_EQ(r.AreaScavo, 0);
    }
}

// Beside a bare corner its place on the line is none. It keeps its elevation and its vertical curve for when
// the hairpin is built again.
TEST(Livellette, PassByAVertexThatWaitsForItsHairpin) {
    Percorso percorso = {Segnato(1, 0, 10, 10, 1), Segnato(1, 50, 10, 16, 1), Segnato(1, 50.1, 10, {}),
                         Segnato(1, 100, 10, 20, 1)};
    percorso[1].Tipo = Elemento::Sezione, percorso[1].Ancorag = InAttesaDellaCurva;
    percorso[1].VC.Nord = 40;
    ElementoPercorso raccordo = percorso[1];
    raccordo.Tipo = Elemento::Curva, raccordo.Altim = 'A', raccordo.Progres = 40, raccordo.Tangente = 10;
    percorso.insert(percorso.begin() + 1, raccordo);
    EXPECT_EQ(Calcola(percorso), "");
    EXPECT_EQ(percorso[2].QProg, 16);
    EXPECT_NEAR(*percorso[3].QProg, 15.01, 1e-9);
    EXPECT_TRUE(TogliCurveSenzaVertice(percorso, {1}).empty());
}
