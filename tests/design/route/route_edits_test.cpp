#include "design/route/route_edits.h"

#include <gtest/gtest.h>

#include "design/route/axis_change.h"

namespace {

constexpr Punto Origine{1650000, 4870000};

ElementoPercorso Retta(Punto da, Punto a, int tratto = 1) {
    ElementoPercorso e;
    e.Tratto = tratto, e.Tipo = Elemento::Rettifilo;
    e.VI = Punto3(Origine + da, SenzaQuota), e.VF = Punto3(Origine + a, SenzaQuota);
    return e;
}

ElementoPercorso Posto(char tipo, Punto dove, int tratto = 1) {
    ElementoPercorso e;
    e.Tratto = tratto, e.Tipo = tipo;
    e.VC = Punto3(Origine + dove, SenzaQuota);
    return e;
}

// The quarter turn that rounds the corner at (100, 0).
ElementoPercorso Raccordo(double raggio) {
    ElementoPercorso e;
    e.Tratto = 1, e.Tipo = Elemento::Curva, e.Raggio = raggio;
    e.CC = Punto3(Origine + Punto(100 - raggio, raggio), SenzaQuota);
    e.ViAng = 200, e.VfAng = 100;
    return e;
}

void SenzaSalti(const Percorso& percorso) {
    const Asse asse(percorso);
    for (size_t i = 1; i < asse.Pezzi().size(); ++i) {
        const Asse::Pezzo &a = asse.Pezzi()[i - 1], &b = asse.Pezzi()[i];
        if (a.Tratto != b.Tratto) continue;
        EXPECT_NEAR(Lunghezza(a.Piano.Fine() - b.Piano.Inizio()), 0, 1e-4) << i;
        EXPECT_NEAR(a.Fine(), b.Progressiva, 1e-9) << i;
    }
}

}  // namespace

TEST(AggiornaProgressive, FollowsLengthsAndFeetInEachStretch) {
    Percorso p = {Retta({0, 0}, {100, 0}), Posto('S', {130, 0.05}),   Retta({100, 0}, {200, 0}),
                  Posto('P', {50, 5}),     Retta({0, 0}, {0, 50}, 2), Posto('V', {0, 20}, 2)};
    p[3].Progres = 77;
    ElementoPercorso verticale = Posto('C', {160, 0});
    verticale.Altim = 'A', verticale.Tangente = 30;
    p.push_back(verticale);
    OrdinaProfilo(p);
    const ListaTronchi tronchi = {{9, "", "", 1}, {2, "", "", 1000}};
    EXPECT_EQ(AggiornaProgressive(p, tronchi), 1);
    const auto di = [&](char tipo, int tratto) {
        return *std::find_if(p.begin(), p.end(),
                             [=](const auto& e) { return e.Tipo == tipo && e.Tratto == tratto; });
    };
    EXPECT_NEAR(di('S', 1).Progres, 130, 1e-9);
    EXPECT_NEAR(di('C', 1).Progres, 130, 1e-9);
    EXPECT_EQ(di('P', 1).Progres, 77) << "too far from the axis";
    EXPECT_NEAR(di('V', 2).Progres, 20, 1e-9);
    EXPECT_NEAR(di('V', 2).ProgTot, 1020, 1e-9);
    EXPECT_EQ(AggiornaProgressive(p, tronchi, true), 0);
    EXPECT_NEAR(di('P', 1).Progres, 50, 1e-9);
}

// An axis may begin at 0, 0, which is also what a section from a field book has for its place, and a point
// that was typed before there was an axis.
TEST(AggiornaProgressive, KeepsWhatIsKnownByItsChainageAlone) {
    const Punto zero = Punto() - Origine;
    const ElementoPercorso scritta = Posto('S', zero);
    ElementoPercorso tracciata = scritta, inserita = scritta, picchettata = scritta;
    tracciata.VI = Punto3(0, 8, SenzaQuota), tracciata.VF = Punto3(0, -8, SenzaQuota);
    inserita.VI = inserita.VF = Punto3(90, 0, SenzaQuota);  // as a new row has the end of the axis
    picchettata.VC.Polig = "100";
    ElementoPercorso punto = scritta, sullAsse = scritta;
    punto.Tipo = sullAsse.Tipo = Elemento::Punto, sullAsse.Gener = "M";
    for (const auto& [chi, ora] : {std::pair(scritta, 40),
                                   {tracciata, 10},
                                   {inserita, 10},
                                   {picchettata, 10},
                                   {punto, 40},
                                   {sullAsse, 10},
                                   {PuntoDelProfilo(scritta), 40}}) {
        ElementoPercorso curva = Posto(Elemento::Parabola, zero);
        curva.Altim = 'A', curva.Tangente = 15, curva.Progres = 25;
        Percorso p = {Retta(zero - Punto(10, 0), zero + Punto(90, 0)), curva, chi};
        p[2].Progres = 40, p[2].Liv = 1;
        EXPECT_EQ(AggiornaProgressive(p, {}, true), 0);
        for (const ElementoPercorso& e : p) EXPECT_NEAR(e.Progres + e.Tangente, e.DelPiano() ? 0 : ora, 1e-9);
    }
}

TEST(AggiornaProgressive, LeavesWhoWaitsForACurve) {
    Percorso p = {Retta({0, 0}, {100, 0}), Posto('S', {60, 40})};
    p[1].Ancorag = InAttesaDellaCurva, p[1].Progres = 100;
    EXPECT_EQ(AggiornaProgressive(p, {}, true), 0);
    EXPECT_TRUE(AspettaLaCurva(p[1]));
    EXPECT_EQ(p[1].Progres, 100);
}

// Coordinates have six decimals: they neither move a section nor keep it from where it was before.
TEST(AggiornaProgressive, ForgetsTheRoundingOfCoordinates) {
    const Punto meta = Punto(2, 1) * (1 / std::sqrt(5.0));
    const auto arrotonda = [](Punto p) {
        return Punto(std::round(p.Est * 1e6) / 1e6, std::round(p.Nord * 1e6) / 1e6);
    };
    for (const auto& [era, dove, ora] :
         {std::array{20.0, 20.0, 20.0}, {20.2, 20.0, 20.0}, {33.3333333, 33.3333333, 33.3333333}}) {
        Percorso p = {Retta({0, 0}, arrotonda(meta * 100)), Posto('S', arrotonda(meta * dove))};
        p[1].Progres = era;
        AggiornaProgressive(p, {});
        const auto sezione = std::ranges::find(p, Elemento::Sezione, &ElementoPercorso::Tipo);
        EXPECT_DOUBLE_EQ(sezione->Progres, ora);
    }
}

// A corner follows its curve; one that the axis doesn't reach yet stays behind it.
TEST(AggiornaProgressive, TakesCornersAlongWithTheirCurves) {
    Percorso p = {Retta({0, 0}, {70, 0}), Raccordo(30), Retta({100, 30}, {100, 100}), Posto('V', {100, 0}),
                  Posto('V', {50, 200})};
    p[3].Progres = 250, p[4].Progres = 300;
    p[3].Sottotipo = p[4].Sottotipo = "R";
    EXPECT_EQ(AggiornaProgressive(p, {}), 1);
    EXPECT_NEAR(p[2].Progres, 70 + 30 * PiGreco / 4, 1e-6);
    EXPECT_EQ(p[4].Progres, 300);

    // Vertices of the grade line that stood on its legs don't keep it from that.
    p[2].Gener = DaPoligonale, p[2].Progres = 250;
    for (const Punto dove : {Punto{90, 0}, {100, 10}}) p.push_back(Posto('V', dove));
    AggiornaProgressive(p, {});
    EXPECT_NEAR(VerticiIn(p, 1, Origine + Punto{100, 0}).at(0)->Progres, 70 + 30 * PiGreco / 4, 1e-6);

    // So it does where two curves touch, though a corner or the road comes back to its first line.
    const auto arco = [](Punto centro, double da, double a, double raggio = 30) {
        ElementoPercorso e = Raccordo(raggio);
        e.CC = Punto3(Origine + centro, SenzaQuota), e.ViAng = da, e.VfAng = a;
        return e;
    };
    for (const double piega : {PiGreco / 2, PiGreco / 4}) {
        const double quarto = 30 * PiGreco / 2, raggio = 30 / std::tan(piega / 2), curva = raggio * piega;
        const Punto angolo{230, 0}, verso = Direzione(piega - PiGreco / 2);
        p = {Retta({0, 0}, {70, 0}),
             arco({70, 30}, 200, 100),
             arco({130, 30}, 300, 0),
             Retta({130, 60}, {200, 60}),
             arco({200, 30}, 0, 100),
             arco({230 + raggio, 30}, 300, 300 - piega * 200 / PiGreco, raggio),
             Retta(angolo + verso * 30, angolo + verso * 100)};
        const std::pair<Punto, double> angoli[] = {{{100, 0}, 70 + quarto * 0.5},
                                                   {{100, 60}, 70 + quarto * 1.5},
                                                   {{230, 60}, 140 + quarto * 2.5},
                                                   {angolo, 140 + quarto * 3 + curva / 2},
                                                   {angolo + verso * 100, 210 + quarto * 3 + curva}};
        p.back().Progres = 140 + quarto * 3 + curva + 1e-6;  // rounded
        for (const auto& [dove, ora] : angoli) p.push_back(Posto('V', dove));
        AggiornaProgressive(p, {});
        for (const auto& [dove, ora] : angoli)
            EXPECT_NEAR(VerticiIn(p, 1, Origine + dove).at(0)->Progres, ora, 2e-6) << piega;
    }

    // Where three touch, no straight leads to the one between them. Who stands beside a straight, or where
    // one was deleted, stays.
    const Punto cancellato{50, 0};
    p = {Retta({0, 0}, cancellato), Retta(cancellato, {70, 0}), arco({70, 30}, 200, 100),
         arco({130, 30}, 300, 0),   arco({130, 90}, 200, 100),  Retta({160, 90}, {160, 200})};
    const auto angolo = [&](Punto dove, double era) {
        p.push_back(Posto('V', dove));
        p.back().Gener = DaPoligonale, p.back().Progres = era;
    };
    const auto ora = [&](Punto dove) { return VerticiIn(p, 1, Origine + dove).at(0)->Progres; };
    angolo({0, 0}, 0), angolo({40, -5}, 45), angolo(cancellato, 50), angolo({100, 0}, 110),
        angolo({100, 60}, 150), angolo({160, 60}, 200);
    // So do vertices of the grade line beside it, but for one that has only a chainage.
    p.push_back(Posto('V', {100, 45})), p.back().Progres = 130;
    p.push_back(Posto('V', Punto() - Origine)), p.back().Progres = 140;
    OrdinaProfilo(p);
    AggiornaProgressive(p, {});
    EXPECT_NEAR(ora({100, 60}), 70 + 30 * PiGreco * 0.75, 1e-6);
    EXPECT_NEAR(ora({100, 45}), 70 + 30 * (PiGreco / 2 + std::atan(0.5)), 1e-6);
    EXPECT_EQ(ora(Punto() - Origine), 140);
    EXPECT_EQ(ora({40, -5}), 45);
    std::erase_if(
        p, [&](const ElementoPercorso& e) { return e.DelPiano() && Punto(e.VI) == Origine + cancellato; });
    angolo({75, -5}, 60);
    OrdinaProfilo(p);
    AggiornaProgressive(p, {});
    EXPECT_EQ(ora({75, -5}), 60);
}

TEST(InserisciPezzi, TrimsStraightsOfItsOwnStretchOnly) {
    const Percorso angolo = {Posto('V', {0, 0}), Retta({0, 0}, {100, 0}), Posto('V', {100, 0}),
                             Retta({100, 0}, {100, 100}), Retta({0, 0}, {100, 0}, 2)};
    Percorso p = angolo;
    ASSERT_TRUE(InserisciPezzi(p, {}, {Raccordo(30)}));
    SenzaSalti(p);
    EXPECT_NEAR(Asse(p, 1).Pezzi().back().Fine(), 70 + 30 * PiGreco / 2 + 70, 1e-9);
    EXPECT_NEAR(Asse(p, 2).Pezzi().back().Fine(), 100, 1e-9);

    p = angolo;  // exactly between the ends: no straight is left
    ASSERT_TRUE(InserisciPezzi(p, {}, {Raccordo(100)}));
    EXPECT_EQ(Asse(p, 1).Pezzi().size(), 1u);

    p = angolo;
    EXPECT_FALSE(InserisciPezzi(p, {}, {Raccordo(120)}));
    EXPECT_EQ(p, angolo);
}

// Straights fill what is empty: they take nothing away and don't run back.
TEST(UnisciVertici, TakesNothingAway) {
    const Percorso angolo = {Posto('V', {0, 0}),          Retta({0, 0}, {100, 0}), Posto('V', {100, 0}),
                             Retta({100, 0}, {100, 100}), Posto('V', {100, 100}),  Posto('V', {200, 100})};
    Percorso curva = angolo;
    ASSERT_TRUE(InserisciPezzi(curva, {}, {Raccordo(30)}));
    const struct {
        Percorso Strada;
        Punto Da, A;
        bool Entra, Cambia;
    } casi[] = {{angolo, {0, 0}, {100, 100}, false, false},
                {curva, {0, 0}, {100, 100}, false, false},
                {angolo, {100, 100}, {100, 0}, false, false},
                {angolo, {100, 0}, {0, 0}, false, false},
                {angolo, {0, 0}, {100, 0}, true, false},
                {angolo, {100, 100}, {200, 100}, true, true},
                {{}, {0, 0}, {100, 0}, true, true}};
    for (const auto& caso : casi) {
        Percorso p = caso.Strada;
        const std::string dove = std::to_string(&caso - casi);
        ElementoPercorso rettifilo = Retta(caso.Da, caso.A);
        EXPECT_EQ(UnisciVertici(p, {}, rettifilo).isEmpty(), caso.Entra) << dove;
        EXPECT_EQ(p != caso.Strada, caso.Cambia) << dove;
    }
}

// A straight that was deleted leaves its sections where they were, and comes back between the curves beside
// it.
TEST(UnisciVertici, LaysADeletedStraightAgain) {
    Percorso strada = {Posto('V', {0, 0}),          Retta({0, 0}, {100, 0}), Posto('V', {100, 0}),
                       Retta({100, 0}, {100, 100}), Posto('V', {100, 100}),  Retta({100, 100}, {200, 100}),
                       Posto('V', {200, 100}),      Posto('S', {20, 0}),     Posto('S', {50, 0}),
                       Posto('S', {100, 50}),       Posto('S', {180, 100})};
    AggiornaProgressive(strada, {});
    ASSERT_TRUE(InserisciPezzi(strada, {}, {Raccordo(30)}));
    ElementoPercorso secondo = Raccordo(30);  // of the other corner
    secondo.CC = Punto3(Origine + Punto(130, 70), SenzaQuota), secondo.ViAng = 300, secondo.VfAng = 0;
    ASSERT_TRUE(InserisciPezzi(strada, {}, {secondo}));
    SenzaSalti(strada);
    const std::pair<Punto, Punto> lati[] = {
        {{0, 0}, {100, 0}}, {{100, 0}, {100, 100}}, {{100, 100}, {200, 100}}};
    int lato = 0;
    for (size_t riga = 0; riga < strada.size(); ++riga) {
        if (strada[riga].Tipo != Elemento::Rettifilo) continue;
        SCOPED_TRACE(lato);
        Percorso senza = strada;
        senza.erase(senza.begin() + qsizetype(riga));
        const Percorso tolto = senza;
        AggiornaProgressive(senza, {});
        for (size_t i = 0; i < tolto.size(); ++i)
            EXPECT_NEAR(senza[i].Tipo == Elemento::Sezione ? senza[i].Progres : 0,
                        tolto[i].Tipo == Elemento::Sezione ? tolto[i].Progres : 0, 1e-6)
                << "a section leaves its place";
        ElementoPercorso rettifilo = Retta(lati[lato].first, lati[lato].second);
        EXPECT_EQ(UnisciVertici(senza, {}, rettifilo).toStdString(), "");
        SenzaSalti(senza);
        ASSERT_EQ(senza.size(), strada.size());
        for (size_t i = 0; i < strada.size(); ++i)
            EXPECT_NEAR(senza[i].Progres, strada[i].Progres, 1e-6) << i;
        ++lato;
    }
    EXPECT_EQ(lato, 3);
}

// The start of a ring is also its end; a road may cross its own corner.
TEST(AggiornaProgressive, KnowsWhereAnAxisMeetsItself) {
    const struct {
        std::vector<Punto> Angoli;
        std::vector<double> Progressive;
    } casi[] = {
        {{{0, 0}, {100, 0}, {100, 100}, {0, 100}, {0, 0}}, {0, 100, 200, 300, 400}},
        {{{0, 0}, {200, 0}, {200, 100}, {100, 100}, {100, 0}, {100, -100}}, {0, 200, 300, 400, 500, 600}}};
    for (const auto& caso : casi) {
        Percorso p;
        for (size_t i = 0; i < caso.Angoli.size(); ++i) {
            if (i > 0) p.push_back(Retta(caso.Angoli[i - 1], caso.Angoli[i]));
            p.push_back(Posto('V', caso.Angoli[i]));
        }
        for (int volta = 0; volta < 2; ++volta) {
            AggiornaProgressive(p, {});
            std::vector<double> progressive;
            for (const ElementoPercorso& e : p)
                if (e.Tipo == Elemento::Vertice) progressive.push_back(std::round(e.Progres));
            EXPECT_EQ(progressive, caso.Progressive) << volta;
        }
    }
}

// A branch of a branch begins where its origin ends, whatever the order of their codes.
TEST(AggiornaProgressive, CountsOnFromTheOrigin) {
    Percorso p = {Posto('V', {200, 100}, 1), Retta({200, 100}, {300, 100}, 1),
                  Posto('V', {200, 0}, 2),   Retta({200, 0}, {200, 100}, 2),
                  Posto('V', {0, 0}, 3),     Retta({0, 0}, {200, 0}, 3)};
    p[0].Origin = 2, p[2].Origin = 3;
    AggiornaProgressive(p, {{3, "", "", 1000}, {1, "", "", 7}});
    EXPECT_EQ(p[0].ProgTot, 1300);
    EXPECT_EQ(p[2].ProgTot, 1200);
    EXPECT_EQ(p[4].ProgTot, 1000);
    p[4].Origin = 1;  // in a ring nobody begins
    AggiornaProgressive(p, {});
}

// A section that goes leaves its vertex of the grade line as a point, with the vertical curve there.
TEST(TogliElementi, AGradeVertexTakesItsVerticalCurveAlong) {
    for (const char tipo : {Elemento::Vertice, Elemento::Sezione}) {
        Percorso percorso;
        for (const double progressiva : {0.0, 100.0, 200.0}) {
            ElementoPercorso& e = percorso.emplace_back(Posto(tipo, {progressiva, 0}));
            e.Progres = progressiva, e.Liv = 1, e.QProg = progressiva == 100 ? 12 : 10;
        }
        ElementoPercorso& curva = percorso.emplace_back();
        curva.Tratto = 1, curva.Altim = 'A', curva.Tipo = Elemento::Curva;
        curva.Progres = 80, curva.Tangente = 20, curva.Raggio = 1000;
        TogliElementi(percorso, {1});
        EXPECT_EQ(std::ranges::count_if(percorso, &ElementoPercorso::Altimetrico), tipo == Elemento::Sezione);
    }
}

TEST(InserisciPunto, KeepsTheOrderOfStretches) {
    Percorso p = {Retta({0, 0}, {100, 0}), Retta({0, 0}, {100, 0}, 2)};
    ElementoPercorso punto = Posto('P', {200, 0});
    punto.Progres = 200;  // beyond the end of its stretch
    EXPECT_EQ(InserisciPunto(p, {}, punto), 1);

    // A point a hair behind the start of a piece comes before it; the start of another stretch is left alone.
    Percorso q = {Retta({0, 0}, {100, 0}), Posto('S', {0.001, 0}), Posto('V', {0, 0}, 2)};
    q[1].Progres = 0.001;
    CorreggiOrdineElementi(q);
    EXPECT_EQ(q[0].Tipo, 'S');
    EXPECT_EQ(q[0].Progres, 0);
    EXPECT_EQ(q[2].Tratto, 2);
}
