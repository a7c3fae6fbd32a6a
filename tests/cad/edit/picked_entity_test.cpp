#include "cad/edit/picked_entity.h"

#include <random>

#include "cad/edit/chain.h"
#include "cad/geometry/polygon.h"

#include "edit_fixture.h"

namespace {

// Cutting entities are selected; the core gets what was picked.
struct Tagli : Modifica {
    Handle Di(int indice) const { return Entita()[size_t(indice)].Handle; }
    bool Taglia(int indice, Punto p) { return TagliaEntita(disegno, Di(indice), Origine + p); }
    bool Estendi(int indice, Punto p) { return EstendiEntita(disegno, Di(indice), Origine + p); }
    bool Spezza(int indice, Punto p) { return SpezzaEntita(disegno, Di(indice), Origine + p); }
    void Verticali(std::initializer_list<double> est) {
        for (double e : est) Seleziona({Linea({e, -100}, {e, 100})});
    }
    void Estremi(int indice, Punto3 a, Punto3 b) {
        Vicini(Qui(a.Est, a.Nord, a.Quota), Entita()[size_t(indice)].Punto1);
        Vicini(Qui(b.Est, b.Nord, b.Quota), Entita()[size_t(indice)].Punto2);
    }
    void Vertici(int indice, std::vector<Punto3> attesi) {
        const std::vector<Vertice>& vertici = Entita()[size_t(indice)].Vertici();
        ASSERT_EQ(vertici.size(), attesi.size());
        for (size_t i = 0; i < attesi.size(); ++i)
            Vicini(Qui(attesi[i].Est, attesi[i].Nord, attesi[i].Quota), vertici[i]);
    }
    void Angoli(int indice, double a, double b) {
        const InfoEntita& e = Entita()[size_t(indice)];
        EXPECT_NEAR(std::remainder(e.Angolo1 - a, 2 * PiGreco), 0, 1e-8);
        EXPECT_NEAR(e.Angolo2 - e.Angolo1, b - a, 1e-8);
    }
};

// Where the entity runs, apart from how it is written.
double Deviazione(const InfoEntita& parte, const InfoEntita& intera) {
    const Catena a(parte), b(intera);
    double massima = 0;
    for (const Tratta& tratta : a.Tratte())
        for (double t : {0., 0.3, 0.5, 0.8, 1.}) {
            const Punto p = tratta.In(t);
            double minima = 1e9;
            for (const Tratta& altra : b.Tratte())
                minima = std::min(minima, Distanza2D(p, PuntoVicino(p, altra.Curva)));
            massima = std::max(massima, minima);
        }
    return massima;
}

double LunghezzaTotale(const InfoEntita& e) {
    double somma = 0;
    const Catena catena(e);
    for (const Tratta& tratta : catena.Tratte()) somma += tratta.Lunghezza();
    return somma;
}

}  // namespace

TEST_F(Tagli, LinesLoseThePartAroundTheClick) {
    const int linea = Linea({0, 0, 10}, {100, 0, 20});
    Verticali({20, 60});
    ASSERT_TRUE(Taglia(linea, {40, 0}));
    Estremi(linea, {0, 0, 10}, {20, 0, 12});
    Estremi(3, {60, 0, 16}, {100, 0, 20});
    editor.AnnullaUltimaOperazione();
    Estremi(linea, {0, 0, 10}, {100, 0, 20});

    ASSERT_TRUE(Taglia(linea, {101, 0})) << "a click just beyond the end";
    Estremi(linea, {0, 0, 10}, {60, 0, 16});
    ASSERT_TRUE(Taglia(linea, {1, 0}));
    Estremi(linea, {20, 0, 12}, {60, 0, 16});
    EXPECT_FALSE(Taglia(linea, {30, 0})) << "edges through its ends cut nothing";

    const int quotaSola = Linea({0, 5, SenzaQuota}, {100, 5, 20});
    ASSERT_TRUE(Taglia(quotaSola, {1, 5}));
    Estremi(quotaSola, {20, 5, SenzaQuota}, {100, 5, 20});
}

// Corners in millimetres lie a little beside the lines on which they stand.
TEST_F(Tagli, ALineIsCutUpToItsEndOnAnEdge) {
    const int linea = Linea({0, 0}, {60.0006, 0});
    Verticali({20, 60});
    ASSERT_TRUE(Taglia(linea, {40, 0}));
    Estremi(linea, {0, 0}, {20, 0});
    EXPECT_EQ(disegno.NumeroOggetti(), 3) << "no line without length is left at the end";
}

TEST_F(Tagli, CirclesArcsAndEllipsesAreTrimmedAlongTheirCurve) {
    const int cerchio = Arco({0, 0}, 10), arco = Arco({0, 0}, 8, 1.5 * PiGreco, 2.5 * PiGreco, 7);
    const int ellisse = Ellisse({0, 0}, {0, 9}, 0.5);
    Verticali({100});
    EXPECT_FALSE(Taglia(cerchio, {10, 0}));
    Seleziona({Linea({-50, 0}, {50, 0})});
    ASSERT_TRUE(Taglia(cerchio, {0, 10}));
    EXPECT_EQ(Entita()[0].Tipo, 'A');
    Angoli(cerchio, PiGreco, 2 * PiGreco);
    ASSERT_TRUE(Taglia(arco, {0, -8}));
    Angoli(arco, 0, PiGreco / 2);
    ASSERT_TRUE(Taglia(ellisse, {-4, -3}));
    Vicini(Qui(0, 9), {Entita()[size_t(ellisse)].ComeEllisse().In(2 * PiGreco), 0});
    EXPECT_NEAR(Entita()[size_t(ellisse)].ComeEllisse().Ampiezza(), PiGreco, 1e-8);
}

// Two road edges and the circle between them, which a rounded file has moved off by 0.1 mm, or by more.
TEST_F(Tagli, ACircleBesideTheEdgesItShouldTouchRoundsTheirJunction) {
    for (const double manca : {-0.0001, 0., 0.0001, 0.0019, 0.003}) {
        disegno.DeselezionaTutto();
        const int primo = Linea({-40, 0, 5}, {60, 0, 5}),
                  secondo = Polilinea({{{0, -30}}, {{0, 20}}, {{0, 70}}});
        const int cerchio = Arco({8 + manca, 8 + manca}, 8);
        Seleziona({primo, secondo});
        if (manca > StessoPosto) {
            EXPECT_FALSE(Taglia(cerchio, {14, 14}));
            continue;
        }
        ASSERT_TRUE(Taglia(cerchio, {14, 14})) << manca;
        EXPECT_NEAR(Entita()[size_t(cerchio)].ComeArco().Ampiezza(), PiGreco / 2, 0.02) << manca;
        disegno.DeselezionaTutto();
        Seleziona({cerchio});
        ASSERT_TRUE(Taglia(primo, {-20, 0})) << manca;
        EXPECT_NEAR(Entita()[size_t(primo)].Punto1.Est, Origine.Est + 8, 0.05) << manca;
        ASSERT_TRUE(Taglia(secondo, {0, -20})) << manca;
        EXPECT_NEAR(Entita()[size_t(secondo)].Vertici().front().Nord, Origine.Nord + 8, 0.05) << manca;
    }
}

TEST_F(Tagli, CurvedPolylinesKeepTheirCourse) {
    const std::vector<Vertice> vertici = {{{0, 0, 0}, 0.8}, {{20, 0, 20}, -0.4}, {{40, 0, 0}}, {{60, 0, 0}}};
    for (bool rovescia : {false, true}) {
        const int p = Polilinea(vertici);
        const InfoEntita intera = Entita()[size_t(p)];
        Verticali({rovescia ? 15. : 5., 33});
        ASSERT_TRUE(Taglia(p, {25, 2}));
        const InfoEntita &prima = Entita()[size_t(p)], &dopo = Entita().back();
        EXPECT_LT(Deviazione(prima, intera), 1e-6);
        EXPECT_LT(Deviazione(dopo, intera), 1e-6);
        EXPECT_NEAR(prima.Vertici().back().Est, Origine.Est + (rovescia ? 15 : 5), 1e-6);
        EXPECT_NEAR(dopo.Vertici().front().Est, Origine.Est + 33, 1e-6);
        EXPECT_EQ(dopo.Vertici().size(), 3u);
        disegno.DeselezionaTutto();
    }
}

TEST_F(Tagli, ClosedPolylinesHaveNoEndsToCutAt) {
    const std::vector<Vertice> quadrato = {{{0, 0}}, {{10, 0}, 1}, {{10, 10}}, {{0, 10}}, {{0, 0}}};
    Seleziona({Linea({-5, 5}, {50, 5})});
    const int sotto = Polilinea(quadrato, true);
    const InfoEntita intera = Entita()[size_t(sotto)];
    ASSERT_TRUE(Taglia(sotto, {5, 10}));
    Vertici(sotto, {{0, 5}, {0, 0}, {10, 0}, {15, 5}});
    EXPECT_LT(Deviazione(Entita()[size_t(sotto)], intera), 1e-6);
    const int sopra = Polilinea(quadrato, true);
    ASSERT_TRUE(Taglia(sopra, {5, 0}));
    Vertici(sopra, {{15, 5}, {10, 10}, {0, 10}, {0, 5}});
    EXPECT_EQ(Entita().size(), 3u);

    disegno.DeselezionaTutto();
    Verticali({0});
    EXPECT_FALSE(Taglia(Polilinea({{{-5, 0}}, {{0, 0}}, {{-5, 5}}, {{-5, 0}}}, true), {-5, 1}))
        << "one cut leaves it whole";
}

TEST_F(Tagli, PickedAreasGetHolesAndNothingElseVanishes) {
    const auto area = [&](double da, double a) {
        InfoEntita e = NuovaEntita(disegno, 'R');
        e.ModificaParti().Lati = {
            {Qui(da, da), Qui(a, da)}, {Qui(a, da), Qui(da, a)}, {Qui(da, a), Qui(da, da)}};
        return Aggiungi(std::move(e));
    };
    const int grande = area(0, 100);
    Verticali({5});
    EXPECT_FALSE(Taglia(grande, {0, 0}));
    EXPECT_EQ(Entita().size(), 2u);
    Seleziona({area(10, 20), area(30, 40)});
    EXPECT_TRUE(Taglia(grande, {0, 0}));
    EXPECT_EQ(Entita().size(), 2u);
    EXPECT_EQ(Entita()[0].Parti().BordiInterni.size(), 2u);
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(Entita().size(), 4u);
}

// Holes of a square of 100 m: whole, over its edge, over each other, around an old one, and outside.
TEST_F(Tagli, OfHolesOnlyThePartInsideCounts) {
    const auto area = [&](double est, double nord, double lato, double quota) {
        InfoEntita e = NuovaEntita(disegno, 'R');
        const Punto3 a = Qui(est, nord, quota), b = Qui(est + lato, nord, quota),
                     c = Qui(est + lato, nord + lato, quota), d = Qui(est, nord + lato, quota);
        e.ModificaParti().Lati = {{a, b}, {b, c}, {c, d}, {d, a}};
        return Aggiungi(std::move(e));
    };
    const int grande = area(0, 0, 100, 5);
    const auto fori = [&] {
        double somma = 0;
        for (const BordoInterno& bordo : Entita()[size_t(grande)].Parti().BordiInterni) {
            Anello anello;
            for (const Lato& lato : bordo.Lati) anello.push_back(lato.P1);
            somma += std::abs(AreaAnello(anello));
        }
        return somma;
    };
    Seleziona({area(-20, 10, 30, 7)});
    EXPECT_TRUE(Taglia(grande, {50, 50}));
    EXPECT_NEAR(fori(), 300, 1e-3);
    for (const Lato& lato : Entita()[size_t(grande)].Parti().BordiInterni[0].Lati)
        EXPECT_NEAR(lato.P1.Quota, 7, 1e-6);

    Seleziona({area(5, 30, 20, 0), area(60, 60, 10, 0)});
    EXPECT_TRUE(Taglia(grande, {50, 50}));
    EXPECT_NEAR(fori(), 300 + 400 - 50 + 100, 1e-3);
    Seleziona({area(55, 55, 20, 0)});
    EXPECT_TRUE(Taglia(grande, {50, 50}));
    EXPECT_NEAR(fori(), 300 + 400 - 50 + 400, 1e-3);
    EXPECT_EQ(Entita().size(), 1u);

    Seleziona({area(200, 0, 10, 0), area(100, 0, 10, 0), area(-10, -10, 150, 0)});
    AvviaTaglia(editor);
    ClicQui(50, 0);
    EXPECT_EQ(voce.Righe[voce.Righe.size() - 3], "Impossibile tagliare l'entità selezionata");
    EXPECT_EQ(voce.Righe[voce.Righe.size() - 2], "Aree fuori da quella scelta: 3");
    EXPECT_EQ(Entita().size(), 4u);
}

TEST_F(Tagli, LinesGrowToTheNextBoundaryAhead) {
    const int linea = Linea({0, 0, 10}, {100, 0, 20});
    Verticali({-20, -10, 50, 110, 300});
    ASSERT_TRUE(Estendi(linea, {60, 0}));
    Estremi(linea, {0, 0, 10}, {110, 0, 21});
    ASSERT_TRUE(Estendi(linea, {60, 0})) << "the boundary at its end doesn't stop it";
    Estremi(linea, {0, 0, 10}, {300, 0, 40});
    ASSERT_TRUE(Estendi(linea, {1, 0}));
    Estremi(linea, {-10, 0, 9}, {300, 0, 40});
    EXPECT_FALSE(Estendi(linea, {299, 0}));

    // A few millimetres, and an end without elevation.
    const int corta = Linea({0, 5, 3}, {49.997, 5, SenzaQuota});
    ASSERT_TRUE(Estendi(corta, {49, 5}));
    Estremi(corta, {0, 5, 3}, {50, 5, SenzaQuota});
    ASSERT_TRUE(Spezza(corta, {20, 5}));
    Estremi(corta, {0, 5, 3}, {20, 5, SenzaQuota});
}

TEST_F(Tagli, CurvesGrowRoundTheirCentre) {
    const int arco = Arco({0, 0}, 10, 0.2, 1), ellisse = Ellisse({0, 0}, {20, 0}, 0.5, 0.2, 1);
    // A closed polyline whose last side is a quarter of a circle.
    const int polilinea = Polilinea({{{0, 30}}, {{10, 30}, std::tan(PiGreco / 8)}, {{20, 40}}}, true);
    Seleziona({Linea({0, 0}, {50, 0}), Linea({0, 0}, {0, 60})});
    ASSERT_TRUE(Estendi(arco, {10, 1}));
    Angoli(arco, 0, 1);
    ASSERT_TRUE(Estendi(arco, {5, 8}));
    Angoli(arco, 0, PiGreco / 2);
    EXPECT_FALSE(Estendi(Arco({0, 0}, 5), {5, 0}));
    ASSERT_TRUE(Estendi(ellisse, {20, 1}));
    Angoli(ellisse, 0, 1);

    const InfoEntita prima = Entita()[size_t(polilinea)];
    Seleziona({Linea({0, 45}, {50, 45})});
    ASSERT_TRUE(Estendi(polilinea, {20, 39}));
    const InfoEntita& dopo = Entita()[size_t(polilinea)];
    EXPECT_FALSE(dopo.Chiusa);
    EXPECT_GT(dopo.Vertici().back().Nord, Origine.Nord + 44.99);
    EXPECT_NEAR(Distanza2D(dopo.Vertici().back(), Origine + Punto{10, 40}), 10, 1e-6);
    EXPECT_LT(Deviazione(prima, dopo), 1e-6);
}

TEST_F(Tagli, BreakingLosesNothing) {
    struct {
        int Indice;
        Punto Dove;
        size_t Pezzi;
    } const casi[] = {{Linea({0, 0, 0}, {10, 0, 10}), {4, 3}, 2},
                      {Arco({0, 0}, 10, 5, 8), {10, 0}, 2},
                      {Arco({0, 0}, 20), {0, 21}, 1},
                      {Ellisse({0, 0}, {5, 5}, 0.3, 1, 4), {0, 0}, 2},
                      {Polilinea({{{0, 0}, 1}, {{10, 0, 2}, -0.5}, {{20, 5}}, {{0, 0}}}, true), {4, -5}, 2},
                      {Polilinea({{{0, 0}}, {{10, 0, 2}, -0.5}, {{20, 5}}}), {10, 0}, 2}};
    for (const auto& caso : casi) {
        const InfoEntita intera = Entita()[size_t(caso.Indice)];
        const size_t prima = Entita().size();
        ASSERT_TRUE(Spezza(caso.Indice, caso.Dove)) << caso.Indice;
        const InfoEntita& resto = Entita()[size_t(caso.Indice)];
        EXPECT_EQ(Entita().size() - prima + 1, caso.Pezzi);
        const InfoEntita& nuova = caso.Pezzi == 2 ? Entita().back() : resto;
        EXPECT_LT(std::max(Deviazione(resto, intera), Deviazione(nuova, intera)), 1e-6);
        EXPECT_NEAR(LunghezzaTotale(intera),
                    LunghezzaTotale(resto) + (caso.Pezzi == 2 ? LunghezzaTotale(nuova) : 0), 1e-6);
        EXPECT_FALSE(resto.Chiusa || nuova.Chiusa);
        if (HasFailure()) FAIL() << caso.Indice;
        editor.AnnullaUltimaOperazione();
    }
    EXPECT_FALSE(Spezza(0, {12, 0})) << "beyond the end";
    EXPECT_FALSE(Spezza(5, {0, 0})) << "at the first vertex";
    EXPECT_FALSE(Spezza(Testo({0, 0}), {0, 0}));
}

TEST_F(Tagli, DividesIntoEqualParts) {
    struct {
        int Indice, Parti;
        std::vector<Punto3> Punti;
    } const casi[] = {
        {Linea({0, 0, 4}, {10, 0, 0}), 4, {{2.5, 0, 3}, {5, 0, 2}, {7.5, 0, 1}}},
        {Arco({0, 0}, 10), 4, {{10, 0}, {0, 10}, {-10, 0}, {0, -10}}},
        {Arco({0, 0}, 10, 0, PiGreco / 2, 3), 2, {{std::sqrt(50), std::sqrt(50), 3}}},
        {Ellisse({0, 0}, {10, 0}, 0.5), 2, {{10, 0}, {-10, 0}}},
        {Polilinea({{{0, 0}}, {{10, 0}}, {{10, 10}}}), 4, {{5, 0}, {10, 0}, {10, 5}}},
        {Polilinea({{{0, 0}, -1}, {{10, 0}, 1}, {{20, 0}}}, true), 4, {{0, 0}, {5, 5}, {10, 0}, {15, -5}}}};
    for (const auto& caso : casi) {
        const size_t prima = Entita().size();
        EXPECT_TRUE(DividiEntita(disegno, Di(caso.Indice), caso.Parti));
        ASSERT_EQ(Entita().size() - prima, caso.Punti.size()) << caso.Indice;
        for (size_t i = 0; i < caso.Punti.size(); ++i)
            Vicini(Qui(caso.Punti[i].Est, caso.Punti[i].Nord, caso.Punti[i].Quota),
                   Entita()[prima + i].Punto1);
        editor.AnnullaUltimaOperazione();
    }
    EXPECT_FALSE(DividiEntita(disegno, Di(Testo({0, 0})), 2));
}

TEST_F(Tagli, JoinsWhatMeets) {
    Linea({10, 0}, {20, 0});
    Linea({10, 0.0005}, {0, 0});
    Arco({20, 5}, 5, 1.5 * PiGreco, 2 * PiGreco);
    Linea({25, 5}, {25, 9, 0.1});
    const int cerchio = Arco({50, 0}, 5, 0, 2 * PiGreco - 1e-12), testo = Testo({0, 0});
    Polilinea({{{25, 9, 1}}, {{25, 12, 1}}});
    for (int i = 0; i < disegno.NumeroOggetti(); ++i) disegno.Seleziona(i);
    disegno.ModificaTabelle();
    const Handle restano[] = {Di(cerchio), Di(testo)};
    AvviaUnisci(editor);
    EXPECT_EQ(UltimaRiga(),
              "UNISCI: 4 entità unite - alcune si toccano in pianta, ma a quote diverse - 2 entità ignorate "
              "(Arco, Testo)");
    ASSERT_EQ(Entita().size(), 4u);
    for (Handle h : restano) EXPECT_TRUE(disegno.Trova(h));
    Vertici(2, {{0, 0}, {10, 0}, {20, 0}, {25, 5}, {25, 9, 0.1}});
    EXPECT_NEAR(Entita()[2].Vertici()[2].Curvatura, std::tan(PiGreco / 8), 1e-9);
    Vertici(3, {{25, 12, 1}, {25, 9, 1}});

    Seleziona({1});
    AvviaUnisci(editor);
    EXPECT_EQ(UltimaRiga(), "Impossibile unire le entità selezionate! (Testo)");
    Seleziona({2, 3});
    AvviaUnisci(editor);
    EXPECT_EQ(UltimaRiga(), "UNISCI: si toccano in pianta, ma a quote diverse");
    Seleziona({Linea({0, 50}, {10, 50}), Linea({0, 60, 1}, {10, 60})});
    AvviaUnisci(editor);
    EXPECT_EQ(UltimaRiga(), "UNISCI: nessun estremo ne tocca un altro");
}

TEST_F(Tagli, AParcelIsOnePolylineWhereverItsCornersLie) {
    std::mt19937 caso(3);
    const auto mm = [&](int a) { return std::uniform_int_distribution(0, a)(caso) / 1000.; };
    for (int parcella = 0; parcella < 300; ++parcella) {
        std::vector<Punto3> angoli;
        for (int i = 0; i < 5; ++i) angoli.push_back({mm(99999), mm(99999), mm(30000)});
        for (size_t i = 0; i < angoli.size(); ++i)
            disegno.Seleziona(Linea(angoli[i], angoli[(i + 1) % angoli.size()]));
        const int prima = disegno.NumeroOggetti() - 5;
        AvviaUnisci(editor);
        ASSERT_EQ(disegno.NumeroOggetti() - prima, 1) << parcella;
    }
}

TEST_F(Tagli, AClosedHouseHasNoEndToJoin) {
    for (const bool segnata : {true, false}) {
        const int casa = Polilinea({{{0, 0}}, {{10, 0}}, {{10, 8}}, {{0, 8}}, {{0, 0}}}, segnata);
        const Handle sua = Di(casa);
        Seleziona({casa, Linea({0, 0}, {-4, 0}), Linea({-4, 0}, {-4, 8}), Linea({-4, 8}, {0, 8})});
        AvviaUnisci(editor);
        EXPECT_EQ(UltimaRiga(), "UNISCI: 3 entità unite - 1 entità ignorate (Polilinea)");
        ASSERT_TRUE(disegno.Trova(sua));
        EXPECT_EQ(disegno.Trova(sua)->Chiusa, segnata);
        EXPECT_EQ(Entita().back().Vertici().size(), 4u);
    }
}

// What neighbours have drawn is given as polylines; how many vertices each one has that comes out.
TEST_F(Tagli, NothingIsJoinedWithWhatLiesOnIt) {
    const std::vector<Vertice> lotto{{{0, 0}}, {{45, 5}}, {{50, 20}}, {{35, 35}}, {{-5, 40}}, {{0, 0}}},
        recinto{{{10, 0}}, {{0, 10}}, {{30, 20}}, {{60, 10}}};
    const struct {
        const char* Nome;
        std::vector<std::vector<Vertice>> Disegnate;
        std::vector<size_t> Vertici;
    } casi[] = {{"a lot with a neighbour", {lotto, {{{50, 20}}, {{35, 35}}}}, {6, 2}},
                {"two neighbours behind one side", {lotto, {{{50, 20}}, {{41, 29}}, {{35, 35}}}}, {6, 3}},
                {"a lot drawn twice", {lotto, lotto}, {6, 6}},
                {"a fence drawn twice", {recinto, recinto}, {4, 4}},
                {"a leaning wall above its foot", {{{{0, 0}}, {{10, 0}}}, {{{10, 0}}, {{0, 0, 3}}}}, {3}},
                {"an arc and its chord", {{{{0, 0}, 1}, {{10, 0}}}, {{{10, 0}}, {{0, 0}}}}, {3}},
                {"a centimetre back", {{{{0, 0}}, {{10, 0}}}, {{{10, 0}}, {{9.99, 0}}, {{9.99, 5}}}}, {4}},
                {"a polyline that goes too far and back", {{{{0, 0}}, {{10, 0}}, {{8, 0}}, {{8, 5}}}}, {4}},
                {"a ring whose last corner stands twice",
                 {{{{0, 0}}, {{10, 0}}, {{10, 10}}, {{0, 0}}, {{0, 0}}}},
                 {5}},
                {"a fence in parts whose last corners stand twice",
                 {{{{40, 0}}, {{60, 8}}, {{60, 8}}},
                  {{{40, 0}}, {{20, 5}}, {{0, 0}}, {{0, 0}}},
                  {{{60, 8}}, {{80, 3}}, {{80, 3}}}},
                 {5}},
                {"land between a curve and its tangents",
                 {{{{0, 0}}, {{50, 0}}, {{50, 50}}}, {{{0, 0}}, {{1, 0.001}}, {{49.999, 49}}, {{50, 50}}}},
                 {6}},
                {"land between two banks that run together at both ends",
                 {{{{0, 0}}, {{10, 5}}, {{30, 30}}, {{10, 85}}, {{0, 90}}},
                  {{{0, 0}}, {{10, 5}}, {{20, 30}}, {{10, 85}}, {{0, 90}}}},
                 {9}},
                {"a lot, and a wall drawn twice that leads to its corner",
                 {{{{0, 0}}, {{30, 0}}, {{30, 20}}, {{0, 20}}, {{0, 0}}},
                  {{{30, 20}}, {{50, 30}}},
                  {{{50, 30}}, {{30, 20}}}},
                 {5, 2, 2}}};
    for (const auto& caso : casi) {
        const size_t prima = Entita().size();
        disegno.DeselezionaTutto();
        for (const std::vector<Vertice>& disegnata : caso.Disegnate) disegno.Seleziona(Polilinea(disegnata));
        AvviaUnisci(editor);
        std::vector<size_t> vertici;
        for (size_t i = prima; i < Entita().size(); ++i) vertici.push_back(Entita()[i].Vertici().size());
        std::ranges::sort(vertici, std::greater());
        EXPECT_EQ(vertici, caso.Vertici) << caso.Nome;
    }
}

// Its corners aren't seen: whatever is done to it follows the curve.
TEST_F(Tagli, ARoundedPolylineIsWhatIsSeenOfIt) {
    const auto arrotondata = [&] {
        const int indice = Polilinea({{{0, 0}}, {{20, 0}}, {{20, 20}}});
        Seleziona({indice});
        ArrotondaPolilinee(disegno);
        return indice;
    };
    const auto lungo = [&](const InfoEntita& e) {
        EXPECT_FALSE(e.Arrotondata);
        for (const Vertice& v : e.Vertici()) EXPECT_GT(Distanza2D(v, Origine + Punto{20, 0}), 3.5);
    };
    const int spezzata = arrotondata();
    ASSERT_TRUE(Spezza(spezzata, {17.5, 2.5}));
    lungo(Entita()[size_t(spezzata)]), lungo(Entita().back());
    Vicini(Qui(17.5, 2.5), Entita().back().Vertici().front());
    const int unita = arrotondata();
    ASSERT_TRUE(DividiEntita(disegno, Di(unita), 2));
    Vicini(Qui(17.5, 2.5), Entita().back().Punto1);
    Seleziona({unita, Linea({20, 20}, {20, 30})});
    EXPECT_EQ(UnisciEntita(disegno, voce).Fatte, 2);
    lungo(Entita().back());
}

TEST_F(Tagli, PickingGoesOnUntilTheUserEndsIt) {
    Linea({0, 0}, {50, 0});
    Testo({20, 20});
    const int cerchio = Arco({30, -30}, 5);
    Verticali({20});
    AvviaTaglia(editor);
    EXPECT_EQ(UltimaRiga(), "TAGLIA: Selezionare l'entità da tagliare");
    const auto detto = [&] { return voce.Righe[voce.Righe.size() - 2]; };
    ClicQui(40, 0);
    EXPECT_EQ(detto(), "Entità tagliata");
    ClicQui(40, 0);
    EXPECT_EQ(detto(), "Entità non trovata o non valida");
    ClicQui(20, -50);
    EXPECT_EQ(detto(), "Entità non trovata o non valida") << "the edge is selected";
    ClicQui(20, 20);
    EXPECT_EQ(detto(), "Impossibile tagliare l'entità selezionata (Testo)");
    DigitaQui(35, -30);
    EXPECT_EQ(detto(), "Impossibile tagliare l'entità selezionata");
    EXPECT_EQ(editor.CodiceComando(), Comandi::Taglia);
    ClicDestro();
    EXPECT_FALSE(editor.ComandoCorrente());
    EXPECT_EQ(disegno.NumeroSelezionati(), 0) << "the next Canc must not take the edges";

    AvviaDividi(editor);
    DigitaQui(35, -30);
    for (const char* testo : {"due", "1"}) editor.Invio(testo);
    EXPECT_EQ(UltimaRiga(), "Il numero di tratti deve essere maggiore di 1");
    editor.Invio("999999999");
    EXPECT_EQ(UltimaRiga(), "Il numero di tratti non può superare 100000");
    editor.Invio("3");
    EXPECT_EQ(UltimaRiga(), "Entità divisa");
    EXPECT_EQ(Entita().size(), 7u);
    EXPECT_EQ(Entita()[size_t(cerchio)].Tipo, 'C');
}
