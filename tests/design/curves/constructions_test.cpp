#include "design/curves/constructions.h"

#include <gtest/gtest.h>

#include "design/route/axis_change.h"
#include "design/route/polygonal_edits.h"
#include "design/route/route_edits.h"

namespace {

// Corners to the left and to the right, far from the origin.
Percorso Strada() {
    Poligonale p;
    for (const auto& [est, nord] :
         {std::pair{0.0, 0.0}, {400.0, 0.0}, {700.0, 250.0}, {1100.0, 200.0}, {1300.0, 500.0}}) {
        VerticePoligonale v;
        v.Tratto = 1, v.Est = 1650000 + est, v.Nord = 4870000 + nord;
        p.push_back(v);
    }
    return PercorsoDaPoligonale(p, {});
}

void ExpectSenzaSalti(const Percorso& percorso, const char* titolo) {
    const Asse asse(percorso);
    for (size_t i = 1; i < asse.Pezzi().size(); ++i) {
        const Asse::Pezzo &a = asse.Pezzi()[i - 1], &b = asse.Pezzi()[i];
        EXPECT_NEAR(Lunghezza(a.Piano.Fine() - b.Piano.Inizio()), 0, 1e-4) << titolo << ' ' << i;
        EXPECT_NEAR(a.Fine(), b.Progressiva, 1e-6) << titolo << ' ' << i;
    }
}

EsitoCurva Costruisci(int codice, const Percorso& p, Punto dove, GenereCurva::Valori numeri,
                      Punto passaggio = {}) {
    const GenereCurva& genere = GenereDiCurva(codice);
    const std::optional<PostoCurva> posto = ScegliPosto(genere.Cosa, p, dove, 0.01);
    return genere.Costruisci({p, {}, posto.value().Posto, posto->Riga, passaggio, numeri});
}

}  // namespace

// Every construction that starts at a vertex, at a corner to either side, beside one that has its curve
// already.
TEST(Costruzioni, LeaveARouteWithoutGaps) {
    const Percorso strada = Strada();
    const struct {
        int Codice;
        GenereCurva::Valori Numeri;
    } casi[] = {{2031, {10}},
                {2032, {120}},
                {2033, {60}},
                {2040, {60, 80, 100}},
                {2050, {60, 2}},
                {2070, {80, 40}},
                {2071, {150, 40}},
                {2081, {120, 50}},
                {2082, {120, 50, 60}},
                {2085, {90}},
                {2060, {60, 60, 60, 40, 50, 50}}};
    for (const auto& caso : casi) {
        for (const int vertice : {2, 4}) {  // rows of the inner corners: V R V R V
            const Punto dove = strada[vertice].VC;
            const EsitoCurva esito = Costruisci(caso.Codice, strada, dove, caso.Numeri);
            ASSERT_TRUE(esito) << caso.Codice << ' ' << vertice << ' ' << esito.Motivo.toStdString();
            ExpectSenzaSalti(esito.Dopo, GenereDiCurva(caso.Codice).Titolo);
            const EsitoCurva seconda = Costruisci(2032, esito.Dopo, strada[6].VC, {60});
            if (caso.Codice != 2050) {
                ASSERT_TRUE(seconda) << caso.Codice << ' ' << seconda.Motivo.toStdString();
                ExpectSenzaSalti(seconda.Dopo, "second");
            }
            // A curve takes the place of the one that its corner has.
            const EsitoCurva altra = Costruisci(2032, esito.Dopo, dove, {50});
            ASSERT_TRUE(altra) << caso.Codice << ' ' << altra.Motivo.toStdString();
            ExpectSenzaSalti(altra.Dopo, "again");
        }
        EXPECT_FALSE(Costruisci(caso.Codice, strada, strada[2].VC, {})) << "nothing but zeros";
    }
    const EsitoCurva passaggio =
        Costruisci(2034, strada, strada[2].VC, {}, Punto(strada[2].VC) + Punto(-3, 9));
    ASSERT_TRUE(passaggio) << passaggio.Motivo.toStdString();
    EXPECT_NEAR(std::abs(Asse(passaggio.Dopo).ProiettaVicina(Punto(strada[2].VC) + Punto(-3, 9))->Scarto), 0,
                1e-6);
    EXPECT_FALSE(AngoloAlVertice(strada, 0));
}

// The current stretch is meant, or the one that is still bare.
TEST(Costruzioni, KnowWhoseCornerIsMeantWhereStretchesShareOne) {
    Percorso strade = Strada();
    for (ElementoPercorso e : Strada()) {  // the second crosses the first at its corner
        e.Tratto = 2;
        const Punto angolo = Strada()[2].VC;
        for (const auto capo : {&ElementoPercorso::VI, &ElementoPercorso::VF, &ElementoPercorso::VC})
            if ((e.*capo).Est != 0) (e.*capo).Nord = 2 * angolo.Nord - (e.*capo).Nord;
        strade.push_back(e);
    }
    const int primo = 2, secondo = 2 + int(Strada().size());
    EXPECT_EQ(AngoliIntesi(strade, primo, 2), std::vector{secondo});
    EXPECT_EQ(AngoliIntesi(strade, secondo, 1), std::vector{primo});
    EXPECT_EQ(AngoliIntesi(strade, primo, TuttiITronchi), (std::vector{primo, secondo}));
    const EsitoCurva curva = GenereDiCurva(2032).Costruisci({strade, {}, strade[primo].VC, primo, {}, {100}});
    ASSERT_TRUE(curva);
    const std::vector<int> nudi = AngoliIntesi(curva.Dopo, primo, TuttiITronchi);
    ASSERT_EQ(nudi.size(), 1u);
    EXPECT_EQ(curva.Dopo[nudi[0]].Tratto, 2);
}

// Of a chain with one vertex too many the arcs before it stay.
TEST(Costruzioni, EndAChainOfArcsWhereTheVerticesEnd) {
    const EsitoCurva due = Costruisci(2050, Strada(), Strada()[4].VC, {60, 2}),
                     troppi = Costruisci(2050, Strada(), Strada()[4].VC, {60, 9});
    ASSERT_TRUE(due && troppi) << troppi.Motivo.toStdString();
    EXPECT_EQ(troppi.Dopo, due.Dopo);
    EXPECT_GT(troppi.Relazione.size(), due.Relazione.size()) << "it says why";
}

// One lies on the straight, one on the curve of the next corner.
TEST(Costruzioni, PassOverTheVerticesOfTheGradeLine) {
    const Percorso strada = Costruisci(2032, Strada(), Strada()[4].VC, {120}).Dopo;
    Percorso conLivellette = strada;
    const Asse asse(strada, 1);
    for (const double progressiva : {500.0, asse.Pezzi()[2].Progressiva + 20}) {
        ElementoPercorso vertice;
        vertice.Tratto = 1, vertice.Tipo = Elemento::Vertice, vertice.Liv = 1;
        vertice.Progres = progressiva, vertice.VC = Punto3(asse.In(progressiva)->Punto, 0);
        InserisciPunto(conLivellette, {}, vertice);
    }
    const Punto angolo = Strada()[2].VC;
    const EsitoCurva senza = Costruisci(2032, strada, angolo, {300}),
                     con = Costruisci(2032, conLivellette, angolo, {300});
    ASSERT_TRUE(senza && con) << con.Motivo.toStdString();
    EXPECT_EQ(con.Nuovi, senza.Nuovi);
    const EsitoCurva altra = Costruisci(2032, conLivellette, Strada()[4].VC, {60});
    EXPECT_TRUE(altra) << "one stands on the curve that goes: " << altra.Motivo.toStdString();
}

// Curves shorten the road: a corner that has its curve must not end up behind the next one.
TEST(Costruzioni, KeepTheOrderOfCorners) {
    Poligonale p;
    for (const auto& [est, nord] :
         {std::pair{0.0, 0.0}, {200.0, 0.0}, {150.0, 200.0}, {350.0, 200.0}, {300.0, 400.0}, {420.0, 400.0}})
        p.emplace_back(1, QString(), Punto3(est, nord));
    const Percorso angoli = PercorsoDaPoligonale(p, {});
    Percorso strada = angoli;
    for (const int vertice : {8, 6, 4, 2}) {
        const EsitoCurva esito = Costruisci(2033, strada, angoli[vertice].VC, {95});
        ASSERT_TRUE(esito) << vertice << ' ' << esito.Motivo.toStdString();
        strada = esito.Dopo;
    }
    const int ultimo = ScegliPosto(GenereCurva::Vertice, strada, angoli[8].VC, 0.01)->Riga;
    const std::optional<Angolo> angolo = AngoloAlVertice(strada, ultimo);
    ASSERT_TRUE(angolo);
    EXPECT_EQ(angolo->Prima, Punto(angoli[6].VC));
    EXPECT_EQ(angolo->Dopo, Punto(angoli[10].VC));
}

// What is left of the straight between them is less than a hair. Each can still be changed.
TEST(Costruzioni, LetTwoCurvesMeet) {
    const Percorso strada = Strada();
    const Punto primo = strada[2].VC, secondo = strada[4].VC;
    const double tangente = Lunghezza(secondo - primo) / 2;
    const EsitoCurva una = Costruisci(2033, strada, primo, {tangente - 1e-5});
    const EsitoCurva due = Costruisci(2033, una.Dopo, secondo, {tangente});
    ASSERT_TRUE(una && due) << due.Motivo.toStdString();
    const auto pezzi = [](const Percorso& p) {
        return std::count_if(p.begin(), p.end(), [](const ElementoPercorso& e) { return e.DelPiano(); });
    };
    EXPECT_EQ(pezzi(due.Dopo), 5);
    for (const Punto angolo : {primo, secondo}) {
        const EsitoCurva altra = Costruisci(2081, due.Dopo, angolo, {60, 30});
        ASSERT_TRUE(altra) << altra.Motivo.toStdString();
        ExpectSenzaSalti(altra.Dopo, "changed");
        EXPECT_EQ(pezzi(altra.Dopo), 8);
    }
}

// The clothoids and the arc of a known curve, typed with the decimals of its listing, give that curve again.
TEST(Costruzioni, PutACurveTogetherFromItsPieces) {
    const Percorso strada = Strada();
    for (const int vertice : {2, 4}) {
        const Punto dove = strada[vertice].VC;
        const EsitoCurva nota = Costruisci(2082, strada, dove, {120, 50, 60});
        ASSERT_TRUE(nota);
        GenereCurva::Dati dati{strada, {}, dove, vertice, {}, {}};
        const auto tondo = [](Punto p) {
            return Punto{std::round(p.Est * 1000) / 1000, std::round(p.Nord * 1000) / 1000};
        };
        const double raggi[][2] = {{0, 120}, {}, {120, 0}}, parametri[] = {50, 120, 60};
        for (int i = 0; i < 3; ++i) {
            const ElementoPiano piano = *GeometriaElemento(nota.Nuovi[i]);
            dati.Pezzi.push_back({i != 1, piano.CurvaturaInizio() + piano.CurvaturaFine() < 0, parametri[i],
                                  tondo(piano.Inizio()), tondo(piano.Fine()), raggi[i][0], raggi[i][1]});
        }
        const GenereCurva& genere = GenereDiCurva(2086);
        const EsitoCurva esito = genere.Costruisci(dati);
        ASSERT_TRUE(esito) << esito.Motivo.toStdString();
        for (int i = 0; i < 3; ++i)
            EXPECT_NEAR(Lunghezza(Punto(esito.Nuovi[i].VF) - Punto(nota.Nuovi[i].VF)), 0, 1e-6) << i;
        ExpectSenzaSalti(esito.Dopo, genere.Titolo);
        // The ends follow from the data; an arc is told by its length, or takes what is left.
        const std::vector<PezzoComposto> scritti = dati.Pezzi;
        for (PezzoComposto& p : dati.Pezzi) {
            p.Inizio = p.Fine = {}, p.RaggioInizio = p.RaggioFine = {};
            EXPECT_EQ(PezzoDaTesto(TestoPezzo(p)), p);
        }
        for (const std::optional<double> lunghezza :
             {std::optional<double>(), {LunghezzaElemento(nota.Nuovi[1])}}) {
            dati.Pezzi[1].Lunghezza = lunghezza;
            const EsitoCurva senza = genere.Costruisci(dati);
            ASSERT_TRUE(senza) << senza.Motivo.toStdString();
            EXPECT_NEAR(Lunghezza(Punto(senza.Nuovi[2].VI) - Punto(nota.Nuovi[2].VI)), 0, 1e-6);
        }
        *dati.Pezzi[1].Lunghezza += 1;
        EXPECT_FALSE(genere.Costruisci(dati));
        dati.Pezzi = scritti;
        dati.Pezzi[1].Fine->Est += 1;
        EXPECT_FALSE(genere.Costruisci(dati));
        dati.Pezzi.clear();
        EXPECT_FALSE(genere.Costruisci(dati));
    }
}

// It begins on the first straight; its last radius is the one with which it reaches the second.
TEST(Costruzioni, OfferAClothoidAlone) {
    const Percorso strada = Strada();
    for (const int vertice : {2, 4}) {
        const Angolo angolo = *AngoloAlVertice(strada, vertice);
        GenereCurva::Dati dati{strada, {}, strada[vertice].VC, vertice, {}, {}};
        dati.Pezzi = {{.Clotoide = true, .Orario = angolo.Verso() < 0, .Parametro = 50}};
        const EsitoCurva libera = GenereDiCurva(2086).Costruisci(dati);
        ASSERT_TRUE(libera) << libera.Motivo.toStdString();
        ASSERT_EQ(libera.Nuovi.size(), 1u);
        ExpectSenzaSalti(libera.Dopo, "alone");
        const double raggio = 50 / std::sqrt(2 * angolo.Alfa());
        EXPECT_NEAR(1 / std::abs(GeometriaElemento(libera.Nuovi[0])->CurvaturaFine()), raggio, 1e-6);
        EXPECT_TRUE(libera.Relazione.filter("ATTENZIONE").isEmpty());
        const EsitoCurva altra = Costruisci(2033, libera.Dopo, strada[vertice].VC, {60});
        ASSERT_TRUE(altra) << altra.Motivo.toStdString();
        ExpectSenzaSalti(altra.Dopo, "replaced");
        EXPECT_EQ(altra.Dopo.size(), libera.Dopo.size()) << "an arc in place of the clothoid";
        // Typed, it is as the user wants it; what it leaves of the corner is told.
        dati.Pezzi[0].RaggioFine = 2 * raggio;
        const EsitoCurva scritta = GenereDiCurva(2086).Costruisci(dati);
        EXPECT_TRUE(scritta);
        EXPECT_EQ(scritta.Relazione.filter("ATTENZIONE").size(), 1);
    }
}

// A motorway as it was published, with gaps of half a millimetre: two clothoids that meet without an arc,
// then one between two radii.
TEST(Costruzioni, BuildLongClothoids) {
    Poligonale p;
    for (const Punto v : {Punto{488761.497434, 4217495.779147},
                          {490221.406251, 4218281.346418},
                          {493134.814308, 4217109.029983},
                          {493092.284618, 4219283.620881}})
        p.emplace_back(1, QString(), Punto3(v, SenzaQuota));
    Percorso strada = PercorsoDaPoligonale(p, {});
    const EsitoCurva prima = Costruisci(2082, strada, strada[2].VC, {1103.684807, 959.854, 1101.525});
    ASSERT_TRUE(prima) << prima.Motivo.toStdString();
    strada = prima.Dopo;
    const double r1 = 972.836752, r2 = 1387.185105;
    const PostoCurva posto = *ScegliPosto(GenereCurva::Vertice, strada, p[2], 0.01);
    const EsitoCurva curva = GenereDiCurva(2086).Costruisci(
        {strada,
         {},
         posto.Posto,
         posto.Riga,
         {},
         {},
         false,
         {{true, false, 950.571939, Punto{491203.487, 4217886.170}, Punto{492100.012, 4217682.161}, 0, r1},
          {false, false, r1, Punto{492100.012, 4217682.161}, Punto{492474.072, 4217796.751}},
          {true, false, 1451.238311, Punto{492474.072, 4217796.751}, Punto{492919.035, 4218254.046}, r1, r2},
          {false, false, r2, Punto{492919.035, 4218254.046}, Punto{493077.718, 4218723.137}},
          {true, false, 800.000027, Punto{493077.718, 4218723.137}, Punto{493094.240, 4219183.640}, r2, 0}}});
    ASSERT_TRUE(curva) << curva.Motivo.toStdString();
    const Asse asse(curva.Dopo);
    const struct {
        double Progressiva;
        Punto Posto;
    } pubblicati[] = {{1500, Punto{490118.74335, 4218117.25760}}, {2600, Punto{491182.63644, 4217894.55857}},
                      {3500, Punto{492048.84761, 4217678.62812}}, {4300, Punto{492750.41243, 4218016.63712}},
                      {5100, Punto{493079.18409, 4218733.31493}}, {5600, Punto{493093.28349, 4219232.54765}}};
    for (const auto& [progressiva, dove] : pubblicati)
        EXPECT_LT(Lunghezza(asse.In(progressiva)->Punto - dove), 0.0015) << progressiva;
}

TEST(Costruzioni, FindWhatWasClicked) {
    const Percorso strada = Strada();
    const Punto angolo = strada[2].VC;
    const auto riga = [&](GenereCurva::Scelta cosa, Punto scarto) {
        return ScegliPosto(cosa, strada, angolo + scarto, 5).value_or(PostoCurva()).Riga;
    };
    EXPECT_EQ(riga(GenereCurva::Vertice, {3, -3}), 2);
    EXPECT_EQ(riga(GenereCurva::Vertice, {4, -4}), -1);
    EXPECT_EQ(riga(GenereCurva::Rettifilo, {-5, 0.2}), 1);
    EXPECT_EQ(riga(GenereCurva::Rettifilo, {5, 3.8}), 3);
    EXPECT_EQ(riga(GenereCurva::Giunzione, {}), -1);
}

// Inflection clothoids, whose radii may be very unlike: afterwards each corner can still be changed, and the
// other one has its arc again.
TEST(Costruzioni, GiveTheNextCornerItsArcBack) {
    Poligonale p;
    for (const auto& [est, nord] : {std::pair{1651200.0, 4855300.0},
                                    {1651600.0, 4855600.0},
                                    {1651960.0, 4855330.0},
                                    {1652260.0, 4855730.0}})
        p.emplace_back(1, QString(), Punto3(est, nord));
    const Percorso angoli = PercorsoDaPoligonale(p, {});
    for (const auto& [r1, r2] : {std::pair{200.0, 240.0}, {300.0, 98.0}, {400.0, 100.0}}) {
        const Percorso archi = Costruisci(2032, Costruisci(2032, angoli, p[1], {r1}).Dopo, p[2], {r2}).Dopo;
        const Punto mezzo = (Punto(p[1]) + Punto(p[2])) * 0.5;
        const GenereCurva& flesso = GenereDiCurva(2083);
        const int riga =
            int(std::ranges::find_if(archi,
                                     [&](const ElementoPercorso& e) {
                                         return e.Tipo == Elemento::Rettifilo && Punto(e.VI) != Punto(p[0]);
                                     }) -
                archi.begin());
        const EsitoCurva legati = flesso.Costruisci({archi, {}, mezzo, riga, {}, {}});
        ASSERT_TRUE(legati) << r1 << ' ' << legati.Motivo.toStdString();
        ExpectSenzaSalti(legati.Dopo, "linked");
        for (const auto& [dove, raggio] : {std::pair{p[1], r1}, {p[2], r2}}) {
            EXPECT_NEAR(VerticiIn(legati.Dopo, 1, dove).at(0)->Progres,
                        VerticiIn(archi, 1, dove).at(0)->Progres, 2)
                << "the grade line rests on it";
            const EsitoCurva ancora = Costruisci(2032, legati.Dopo, dove, {raggio});
            ASSERT_TRUE(ancora) << ancora.Motivo.toStdString();
            const Asse prima(archi), dopo(ancora.Dopo);
            ASSERT_EQ(prima.Pezzi().size(), dopo.Pezzi().size());
            for (size_t i = 0; i < prima.Pezzi().size(); ++i)
                EXPECT_LT(Lunghezza(prima.Pezzi()[i].Piano.Fine() - dopo.Pezzi()[i].Piano.Fine()), 1e-5) << i;
        }
    }
}

// One stretch ends where another turns: the corner is that of the second, whatever their numbers.
TEST(Costruzioni, FindTheCornerWhereStretchesMeet) {
    for (const int primo : {1, 2}) {
        Poligonale p;
        const int altro = 3 - primo;
        for (const Punto v : {Punto(0, 0), {400, 0}, {700, 250}})
            p.emplace_back(primo, QString(), Punto3(v, 0));
        for (const Punto v : {Punto(400, 0), {400, 300}}) p.emplace_back(altro, QString(), Punto3(v, 0));
        const EsitoCurva curva = Costruisci(2032, PercorsoDaPoligonale(p, {}), {400, 0}, {100});
        ASSERT_TRUE(curva) << curva.Motivo.toStdString();
        EXPECT_EQ(curva.Nuovi[0].Tratto, primo);
    }
}

TEST(Costruzioni, KeepWhatWasTypedForTheCurveBefore) {
    Percorso strada = Costruisci(2032, Strada(), Strada()[2].VC, {120}).Dopo;
    ElementoPercorso& curva = *std::ranges::find(strada, Elemento::Curva, &ElementoPercorso::Tipo);
    curva.Tpc = 'M', curva.PendC = 0.04, curva.Tac = 'D', curva.AllargC1 = 0.8, curva.Nota = "muro";
    const EsitoCurva altra = Costruisci(2081, strada, Strada()[2].VC, {150, 60});
    ASSERT_TRUE(altra);
    const ElementoPercorso& nuova = *std::ranges::find(altra.Dopo, Elemento::Curva, &ElementoPercorso::Tipo);
    EXPECT_TRUE(nuova.Tpc == 'M' && nuova.PendC == 0.04 && nuova.Tac == 'D' && nuova.AllargC1 == 0.8);
    EXPECT_EQ(nuova.Nota, "muro");
    // Also by way of a parabola.
    const Percorso parabola = Costruisci(2070, strada, Strada()[2].VC, {60, 30}).Dopo;
    const Percorso ancora = Costruisci(2032, parabola, Strada()[2].VC, {120}).Dopo;
    EXPECT_EQ(std::ranges::find(ancora, Elemento::Curva, &ElementoPercorso::Tipo)->PendC, 0.04);
}

// Shortened at one end, then at the other, then another curve: no vertex of its own stays behind.
TEST(Costruzioni, TakeTheVerticesOfAShortenedArcAlong) {
    Percorso strada = Costruisci(2032, Strada(), Strada()[2].VC, {300}).Dopo;
    const size_t una = strada.size();
    const ElementoPercorso arco = *std::ranges::find(strada, Elemento::Curva, &ElementoPercorso::Tipo);
    for (const Punto capo : {Punto(arco.VI), Punto(arco.VF)}) {
        const EsitoCurva esito = Costruisci(2075, strada, capo, {20});
        ASSERT_TRUE(esito && esito.Vertice) << esito.Motivo.toStdString();
        strada = esito.Dopo;
        InserisciPunto(strada, {}, *esito.Vertice);
    }
    EXPECT_EQ(std::ranges::count(strada, "X", &ElementoPercorso::Gener), 1);
    EXPECT_EQ(Costruisci(2032, strada, Strada()[2].VC, {300}).Dopo.size(), una);
}
