#include "design/route/sections_on_axis.h"

#include <gtest/gtest.h>

#include "cad/geometry/angles.h"
#include "design/profile/element_changes.h"
#include "design/profile/grade_lines.h"
#include "design/route/axis.h"
#include "design/route/road_losses.h"
#include "design/route/route_edits.h"
#include "design/sections/distances.h"
#include "jobs/tables/table_file.h"

static ElementoPercorso RettifiloA(double nord) {
    ElementoPercorso e;
    e.Tratto = 1, e.Tipo = Elemento::Rettifilo;
    e.VI = Punto3(0, nord, SenzaQuota), e.VF = Punto3(100, nord, SenzaQuota);
    return e;
}

// The radius of a curve of the shipped job changes, and then changes back.
TEST(PortaSezioniSullAsse, TheGroundStaysAndAllElseFollows) {
    const Percorso originale = LeggiRecord<ElementoPercorso>(*LeggiTabella(TRELVO_DATA "/Dati/ESEMPIO.QER"));
    PuntiSezione originali = LeggiRecord<RPSez>(*LeggiTabella(TRELVO_DATA "/Dati/ESEMPIO.QES"));
    ListaSezioni conCoordinate = CaricaSezioni(originale, originali);
    for (RSez& s : conCoordinate) CalcolaCoordinateSezione(s.Punti);
    MettiPuntiSezioni(originali, conCoordinate);
    const auto cambia = [](Percorso& percorso, PuntiSezione& punti, double raggio) {
        const auto curva = std::ranges::find_if(
            percorso, [](const ElementoPercorso& e) { return e.DelPiano() && e.Tipo == Elemento::Curva; });
        const Percorso prima = percorso;
        const double vecchio = std::exchange(curva->Raggio, raggio);
        const auto esito = RicalcolaElemento(percorso, int(curva - percorso.begin()), "RAG", {});
        EXPECT_TRUE(esito.AltroAsse) << esito.Motivo.toStdString();
        PortaSezioniSullAsse(prima, percorso, {}, punti, {});
        return vecchio;
    };
    Percorso percorso = originale;
    PuntiSezione punti = originali;
    const double vecchio = cambia(percorso, punti, 100);

    int spostate = 0;
    const Asse asse(percorso, 1);
    const ListaSezioni prima = CaricaSezioni(originale, originali);
    for (const RSez& s : CaricaSezioni(percorso, punti)) {
        const auto era =
            std::ranges::find_if(prima, [&](const RSez& p) { return p.Testa.CodSez == s.Testa.CodSez; });
        const Punto centro = s.Testa.VC, trasversale = Punto(s.Testa.VF) - Punto(s.Testa.VI);
        const auto posto = asse.In(s.Testa.Progres);
        ASSERT_TRUE(posto);
        EXPECT_LT(Lunghezza(posto->Punto - centro), 0.003);
        EXPECT_NEAR(Scalare(trasversale, Direzione(posto->Direzione)), 0, 0.05);
        EXPECT_NEAR(Lunghezza(trasversale), 50, 1e-5);
        if (Lunghezza(Punto(era->Testa.VC) - centro) < 0.001) {
            // It may turn with the axis, by less than can be seen.
            ASSERT_EQ(s.Punti.size(), era->Punti.size());
            for (size_t i = 0; i < s.Punti.size(); ++i) {
                EXPECT_EQ(s.Punti[i].Quota, era->Punti[i].Quota);
                EXPECT_LT(Lunghezza(s.Punti[i].InPianta() - era->Punti[i].InPianta()),
                          s.Punti[i].Strato == 1 ? 1e-9 : 0.01);
            }
            continue;
        }
        ++spostate;
        EXPECT_EQ(s.Punti.size(), era->Punti.size() + 1);
        for (const RPSez& p : s.Punti)
            EXPECT_NEAR(Lunghezza(Punto{p.Est, p.Nord} - centro), std::abs(p.DAsse), 1e-5);
        for (const RPSez& p : era->Punti) {
            const bool resta = std::ranges::any_of(s.Punti, [&](const RPSez& q) {
                return q.Strato == p.Strato && q.Est == p.Est && q.Nord == p.Nord && q.Quota == p.Quota;
            });
            EXPECT_EQ(resta, p.Strato == 1);
        }
        EXPECT_TRUE(std::ranges::is_sorted(s.Punti.begin(), std::ranges::find(s.Punti, 2, &RPSez::Strato), {},
                                           &RPSez::DAsse));
        EXPECT_NEAR(*s.Testa.VC.Quota, *era->Testa.VC.Quota, 3);
    }
    Percorso calcolato = percorso;
    EXPECT_EQ(CalcolaLivellette(calcolato, 1, {}, {}), "");
    for (size_t i = 0; i < percorso.size(); ++i)
        if (percorso[i].Puntuale()) {
            EXPECT_NEAR(percorso[i].QProg.value_or(0), *calcolato[i].QProg, 0.001) << percorso[i].Progres;
        }
    EXPECT_GT(spostate, 2);

    // Another radius, and then the first one again.
    cambia(percorso, punti, 150);
    cambia(percorso, punti, vecchio);
    const ListaSezioni tornate = CaricaSezioni(percorso, punti);
    ASSERT_EQ(tornate.size(), prima.size());
    for (size_t i = 0; i < prima.size(); ++i) {
        const RSez &era = prima[i], &ora = tornate[i];
        EXPECT_LT(Lunghezza(Punto(ora.Testa.VC) - Punto(era.Testa.VC)), 0.003) << i;
        ASSERT_EQ(ora.Punti.size(), era.Punti.size()) << i;
        for (size_t p = 0; p < era.Punti.size(); ++p) {
            EXPECT_EQ(ora.Punti[p].Punto, era.Punti[p].Punto);
            EXPECT_NEAR(ora.Punti[p].DAsse, era.Punti[p].DAsse, 0.003);
            EXPECT_EQ(ora.Punti[p].Quota, era.Punti[p].Quota);
        }
    }
}

// What is known by its chainage alone has no place, also when the axis passes through 0, 0.
TEST(PortaSezioniSullAsse, LeavesAFieldBook) {
    ElementoPercorso retta, scritta;
    retta.Tratto = scritta.Tratto = 1, retta.Tipo = Elemento::Rettifilo, scritta.Tipo = Elemento::Sezione;
    retta.VI.Est = -50, retta.VF.Est = 50, scritta.Progres = scritta.ProgTot = 20;
    const Percorso prima = {retta, scritta};
    Percorso dopo = prima;
    dopo[0].VI.Nord = 5;
    PuntiSezione punti;
    PortaSezioniSullAsse(prima, dopo, {}, punti);
    EXPECT_EQ(dopo[1], scritta);
    EXPECT_EQ(SenzaAsse({.Percorso = prima}, {.Percorso = dopo}, {}).toStdString(), "");
}

// A month's survey does what the ground of its section does.
TEST(PortaSezioniSullAsse, MonthsStayWithTheirGround) {
    ElementoPercorso testa;
    testa.Tratto = 1, testa.Tipo = Elemento::Sezione, testa.CodSez = 1;
    testa.VC = Punto3(40, 0, 10), testa.VI = Punto3(40, 5, 0), testa.VF = Punto3(40, -5, 0);
    const ListaStrati strati = {
        {"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}, {"Mese", 3, 11, 2}, {"Muretto", 4, 2, 2}};
    for (const bool rilevato : {true, false}) {
        const Percorso prima = {RettifiloA(0), testa};
        Percorso dopo = {RettifiloA(3), testa};
        PuntiSezione punti = {{.Strato = 1, .Est = 40, .Nord = 5, .DAsse = -5, .Quota = 10},
                              {.Strato = 1, .Est = 40, .Nord = -5, .DAsse = 5, .Quota = 10},
                              {.Strato = 3, .Est = 40, .Nord = -4, .DAsse = 4, .Quota = 9},
                              {.Strato = 3, .DAsse = 4.5, .Quota = 9},
                              {.Strato = 3, .Nota = "Bonifica", .Origin = "AA", .DAsse = 2, .Quota = 9.7},
                              {.Strato = 4, .Est = 40, .Nord = -2, .DAsse = 2, .Quota = 9}};
        for (RPSez& p : punti) {
            p.Tratto = p.Sezione = 1;
            if (!rilevato && p.Strato == 1) p.Est = p.Nord = 0;
        }
        PortaSezioniSullAsse(prima, dopo, {}, punti, strati);
        std::map<int, std::vector<std::pair<double, double>>> posti;
        for (const RPSez& p : punti) posti[p.Strato].push_back({p.DAsse, p.Nord});
        EXPECT_NEAR(posti[3][0].first, rilevato ? 7 : 4, 1e-9);
        EXPECT_NEAR(posti[3][0].second, rilevato ? -4 : -1, 1e-9);
        EXPECT_NEAR(posti[3][1].first, rilevato ? 7.5 : 4.5, 1e-9) << "typed by its distance";
        EXPECT_NEAR(posti[3][2].first, rilevato ? 5 : 2, 1e-9) << "taken away below the ground";
        EXPECT_EQ(posti[4][0], (std::pair{2.0, 1.0})) << "a part of the road";
    }
}

// However the ground was typed, it goes on from the top of a wall beside the axis, and not from its foot.
TEST(PortaSezioniSullAsse, TheAxisMovesBesideAWall) {
    const std::vector<Punto> terreni[] = {
        {{-10, 100}, {-2, 100}, {-2, 101}, {-2, 103}, {0, 103}, {10, 103}},
        {{-10, 100}, {-2, 100}, {-2.01, 103}, {0, 103}, {10, 103}},          // as measured
        {{0, 103}, {-2, 103}, {-2, 101}, {-2, 100}, {-10, 100}, {10, 103}},  // outwards
        {{0, 103}, {-2, 103}, {-2, 100}, {10, 103}}};                        // to the wall's foot
    for (std::vector<Punto> terreno : terreni)
        for (const bool rovescio : {false, true}) {
            if (rovescio) std::ranges::reverse(terreno);
            for (const int lato : {1, -1}) {
                ElementoPercorso testa;
                testa.Tratto = 1, testa.Tipo = Elemento::Sezione, testa.CodSez = 1;
                testa.VC = Punto3(40, 0, 103), testa.VI = Punto3(40, 10, 0), testa.VF = Punto3(40, -10, 0);
                PuntiSezione punti;
                for (const Punto p : terreno)
                    punti.push_back({.Tratto = 1,
                                     .Sezione = 1,
                                     .Strato = StratoTerreno,
                                     .Est = 40,
                                     .Nord = -p.Est * lato,
                                     .DAsse = p.Est * lato,
                                     .Quota = p.Nord});
                Percorso dopo = {RettifiloA(0.5 * lato), testa};
                PortaSezioniSullAsse({RettifiloA(0), testa}, dopo, {}, punti);
                EXPECT_EQ(std::ranges::find_if(punti, &RPSez::SullAsse)->Quota, 103)
                    << terreno.size() << rovescio << lato;
            }
        }
}

TEST(PortaSezioniSullAsse, WhatWasTypedByDistanceKeepsIt) {
    ElementoPercorso testa;
    testa.Tratto = 1, testa.Tipo = Elemento::Sezione, testa.CodSez = 1;
    testa.VC = Punto3(40, 0, 10), testa.VI = Punto3(40, 5, 0), testa.VF = Punto3(40, -5, 0);
    // A vertex of the grade line, with its vertical curve.
    ElementoPercorso punto, raccordo;
    punto.Tratto = raccordo.Tratto = 1, punto.VC = raccordo.VC = Punto3(60, 0, 12), punto.Progres = 60;
    punto.Tipo = Elemento::Punto, punto.Liv = 1, raccordo.Tipo = Elemento::Curva;
    raccordo.Altim = 'A', raccordo.Tangente = 10, raccordo.Progres = 50;
    ElementoPercorso proiettato = punto, livelletta = punto, angolo;
    proiettato.Progres = 70, proiettato.VC = Punto3(70, 0, 12), proiettato.Gener = DaProiezione;
    livelletta.Progres = 80, livelletta.VC = Punto3(80, 0, 12);
    livelletta.Tipo = Elemento::Vertice, livelletta.Liv = 1;
    angolo = livelletta, angolo.Liv = 0;
    Percorso dopo = {RettifiloA(3), testa, raccordo, punto, proiettato, livelletta, angolo};
    PuntiSezione ora = {{.Sezione = 1, .Strato = 1, .Est = 40, .Quota = 10},
                        {.Sezione = 1, .Strato = 1, .DAsse = 4, .Quota = 11}};
    Percorso prima = dopo;
    prima[0] = RettifiloA(0);
    PortaSezioniSullAsse(prima, dopo, {}, ora, {});
    ASSERT_EQ(ora.size(), 2);
    EXPECT_NEAR(ora[0].Nord, 3, 1e-6);
    EXPECT_EQ(ora[1].DAsse, 4);
    EXPECT_NEAR(dopo[1].VI.Nord, 8, 1e-9);
    EXPECT_EQ(dopo[1].VC.Quota, 10);
    for (const auto& [riga, progressiva] : {std::pair(2, 50), {3, 60}}) {
        EXPECT_NEAR(dopo[riga].Progres, progressiva, 1e-9);
        EXPECT_NEAR(dopo[riga].VC.Nord, 3, 1e-9);
        EXPECT_EQ(dopo[riga].VC.Quota, 12) << "as it was measured";
    }
    EXPECT_NEAR(dopo[4].VC.Nord, 3, 1e-9);
    EXPECT_EQ(dopo[4].VC.Quota, std::nullopt) << "the terrain there is another one";
    EXPECT_NEAR(dopo[5].VC.Nord, 3, 1e-9);
    EXPECT_EQ(dopo[6].VC.Nord, 0) << "curves are built there";
}

// The start of the shipped road moves aside, and by that also along the road: the first section has no axis
// and waits, the corner goes along.
TEST(PortaSezioniSullAsse, WhoStandsBeyondAnEndWaitsForIt) {
    const Percorso originale = LeggiRecord<ElementoPercorso>(*LeggiTabella(TRELVO_DATA "/Dati/ESEMPIO.QER"));
    PuntiSezione punti = LeggiRecord<RPSez>(*LeggiTabella(TRELVO_DATA "/Dati/ESEMPIO.QES"));
    Percorso percorso = originale;
    const auto primo = [&](char tipo) { return *std::ranges::find(percorso, tipo, &ElementoPercorso::Tipo); };
    const Punto era = primo(Elemento::Sezione).VC;
    for (const double nord : {10.0, -10.0}) {
        const Percorso prima = percorso;
        std::ranges::find(percorso, Elemento::Rettifilo, &ElementoPercorso::Tipo)->VI.Nord += nord;
        AggiornaProgressive(percorso, {});
        PortaSezioniSullAsse(prima, percorso, {}, punti, {});
        const Punto inizio = Asse(percorso).Pezzi().front().Piano.Inizio();
        EXPECT_EQ(primo(Elemento::Vertice).Progres, 0);
        EXPECT_LT(Lunghezza(Punto(primo(Elemento::Vertice).VC) - inizio), 1e-6);
        EXPECT_EQ(Punto(primo(Elemento::Sezione).VC), era);
        EXPECT_NEAR(primo(Elemento::Sezione).Progres, nord > 0 ? -3.11 : 0, 0.01);
    }
}

TEST(PortaSezioniSullAsse, ASectionAtASlantKeepsItsDirection) {
    const auto rettifilo = [](double est, double nord) {
        ElementoPercorso e;
        e.Tratto = 1, e.Tipo = Elemento::Rettifilo;
        e.VI = Punto3(est, nord, SenzaQuota), e.VF = Punto3(est + 200, nord, SenzaQuota);
        return e;
    };
    const Punto obliqua = Direzione(-PiGreco / 4);
    ElementoPercorso testa;
    testa.Tratto = 1, testa.Tipo = Elemento::Sezione, testa.CodSez = 1, testa.Progres = 100;
    testa.VC = Punto3(100, 0, 104);
    testa.VI = Punto3(Punto{100, 0} - obliqua * 40, 0), testa.VF = Punto3(Punto{100, 0} + obliqua * 40, 0);
    PuntiSezione originali;
    for (const double distanza : {-40.0, 0.0, 40.0}) {
        const Punto p = Punto{100, 0} + obliqua * distanza;
        originali.push_back({.Tratto = 1,
                             .Sezione = 1,
                             .Strato = 1,
                             .Est = p.Est,
                             .Nord = p.Nord,
                             .DAsse = distanza,
                             .Quota = 104 + distanza / 10});
    }
    const Percorso prima = {rettifilo(0, 0), testa};
    Percorso dopo = {rettifilo(0, -10), testa};
    PuntiSezione punti = originali;
    PortaSezioniSullAsse(prima, dopo, {}, punti);
    std::vector<double> distanze;
    for (const RPSez& p : punti) distanze.push_back(std::round(p.DAsse * 10) / 10);
    EXPECT_EQ(distanze, std::vector({-54.1, -14.1, 0.0, 25.9}));
    EXPECT_NEAR(*dopo[1].VC.Quota, 105.414, 0.001);
    EXPECT_NEAR(dopo[1].Progres, 110, 1e-6);
    EXPECT_NEAR(Vettoriale(Punto(dopo[1].VF) - Punto(dopo[1].VI), obliqua), 0, 1e-6);

    Percorso tornata = dopo;
    tornata[0] = rettifilo(0, 0);
    PortaSezioniSullAsse(dopo, tornata, {}, punti);
    ASSERT_EQ(punti.size(), originali.size());
    for (size_t i = 0; i < punti.size(); ++i) EXPECT_NEAR(punti[i].DAsse, originali[i].DAsse, 1e-6);
    EXPECT_NEAR(tornata[1].Progres, 100, 1e-6);

    // Beyond the new start it stays, however its line runs.
    Percorso lontano = {rettifilo(500, 0), testa};
    PortaSezioniSullAsse(prima, lontano, {}, punti);
    EXPECT_EQ(lontano[0].VC, testa.VC);
    EXPECT_NEAR(lontano[0].Progres, -400, 1e-6);
}

// A corner without a curve moves by millimetres. Its section was square to the first side, or to the second.
TEST(PortaSezioniSullAsse, ASectionOnACornerKeepsItsSide) {
    const auto lati = [](Punto angolo, const ElementoPercorso& testa) {
        Percorso p = {{}, {}, testa};
        for (ElementoPercorso& e : p) e.Tratto = 1;
        p[0].Tipo = p[1].Tipo = Elemento::Rettifilo;
        p[0].VI = Punto3(0, 0, SenzaQuota), p[0].VF = p[1].VI = Punto3(angolo, SenzaQuota);
        p[1].VF = Punto3(60, 100, SenzaQuota);
        AggiornaProgressive(p, {});
        return p;
    };
    const Punto angolo{100, 0};
    for (const Punto lato : {angolo, Punto{60, 100} - angolo})
        for (const Punto passo : {Punto{0.005, 0}, Punto{-0.005, 0}, Punto{0, 0.005}, Punto{0, -0.005}}) {
            const Punto destra = Direzione(AngoloVettore(lato) - PiGreco / 2) * 20;
            ElementoPercorso testa;
            testa.Tipo = Elemento::Sezione, testa.CodSez = 1, testa.Progres = 100;
            testa.VC = Punto3(angolo, 0);
            testa.VI = Punto3(angolo - destra, 0), testa.VF = Punto3(angolo + destra, 0);
            const Percorso prima = lati(angolo, testa);
            Percorso dopo = lati(angolo + passo, testa);
            PuntiSezione punti;
            PortaSezioniSullAsse(prima, dopo, {}, punti);
            const auto ora = std::ranges::find(dopo, Elemento::Sezione, &ElementoPercorso::Tipo);
            EXPECT_LT(Lunghezza(Punto(ora->VC) - angolo), 0.006);
            EXPECT_LT(Lunghezza(Punto(ora->VF) - Punto(testa.VF)), 0.01) << passo.Est << ' ' << passo.Nord;
        }
}
