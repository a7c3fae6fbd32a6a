#include "cad/aids/object_snap.h"

#include <gtest/gtest.h>

#include "cad/aids/point_aids.h"

namespace {

constexpr double E0 = 1650000, N0 = 4870000;

struct ComandoDiProva : ComandoInterattivo {
    std::optional<Punto3>&Ricevuto, Ultimo;
    ComandoDiProva(std::optional<Punto3>& ricevuto, std::optional<Punto3> ultimo)
        : Ricevuto(ricevuto), Ultimo(ultimo) {}
    int Codice() const override { return Comandi::Linea; }
    void Punto(Editor&, const Punto3& p) override { Ricevuto = p; }
    std::optional<Punto3> UltimoPunto() const override { return Ultimo; }
};

// Places are metres from E0, N0; a pixel is 5 cm, so the search area reaches 30 cm.
struct OsnapDiProva : testing::Test {
    InterlocutoreMuto voce;
    Editor editor{voce};
    ValoriCorrenti& valori = editor.disegno.Valori;

    void SetUp() override {
        InstallaAiuti(editor);
        editor.disegno.ModificaTabelle().ListaLayer = {{"0"}, {"SPENTO", Bianco, PrimoTipoLinea, true}};
        valori.StilePuntoCorrente = 0;
    }
    Handle Disegna(
        char tipo, Punto3 p1, Punto3 p2, double misura = 0, double angolo1 = 0, double angolo2 = 0,
        const std::function<void(InfoEntita&)>& altro = [](InfoEntita&) {}) {
        InfoEntita e;
        e.Tipo = tipo;
        e.Punto1 = {E0 + p1.Est, N0 + p1.Nord, p1.Quota};
        e.Punto2 = tipo == 'L' || tipo == 'C' ? Punto3(E0 + p2.Est, N0 + p2.Nord, p2.Quota) : p2;
        e.Misura = misura, e.Angolo1 = angolo1, e.Angolo2 = angolo2;
        altro(e);
        return editor.disegno.Aggiungi(std::move(e));
    }
    void DisegnaLinea(Punto3 p1, Punto3 p2) { Disegna('L', p1, p2); }

    // Where a click there ends up, and what the marker promised.
    Punto3 Clicca(int modi, Punto luogo, std::optional<Punto> ultimo = std::nullopt) {
        valori.ModiOsnap = modi;
        editor.vista.ImpostaVista(0.05, Punto{E0, N0} + luogo - Punto{20, 15});
        std::optional<Punto3> ricevuto, ultimoPunto;
        if (ultimo) ultimoPunto = Punto3(*ultimo + Punto{E0, N0}, 0);
        editor.Avvia(std::make_unique<ComandoDiProva>(ricevuto, ultimoPunto));
        const double x = editor.vista.XEsatta(E0 + luogo.Est), y = editor.vista.YEsatta(N0 + luogo.Nord);
        editor.MouseMove(x, y);
        Promesso.reset();
        if (const auto* aggancio = editor.aiuti->AgganciaOra()) {
            Promesso = aggancio->Punto;
            Tipo = aggancio->Tipo;
        }
        editor.MouseDown(x, y, 0);
        return {ricevuto->Est - E0, ricevuto->Nord - N0, ricevuto->Quota};
    }

    std::optional<Punto3> Promesso;
    QString Tipo;
};

void ExpectPoint(const Punto3& p, Punto atteso, const std::string& caso) {
    EXPECT_NEAR(p.Est, atteso.Est, 1e-4) << caso;
    EXPECT_NEAR(p.Nord, atteso.Nord, 1e-4) << caso;
}

}  // namespace

TEST_F(OsnapDiProva, EveryModeIsExactOnEveryCurveAlsoInsideInserts) {
    DisegnaLinea({0, 0}, {40, 30});
    DisegnaLinea({28, 0}, {28, 40});
    // A half circle below its chord, around (110, 0), then a straight side.
    Disegna('O', {}, {}, 0, 0, 0, [](InfoEntita& e) {
        for (const auto& [est, curvatura] : {std::pair(100., 1.), {120., 0.}, {140., 0.}})
            e.ModificaParti().Vertici.push_back({{E0 + est, N0}, curvatura});
    });
    DisegnaLinea({116, -20}, {116, 20});
    Disegna('E', {200, 0}, {20, 0}, 0.5, 0, 2 * PiGreco);
    DisegnaLinea({212, -20}, {212, 20});
    Disegna('E', {200, 100}, {0, 20}, 0.5, 0, PiGreco);  // its left half
    // Twice as long as drawn, then turned by a right angle: (x, y) comes to lie at (300 - y, 2x).
    InfoBlocco blocco;
    blocco.Nome = "PROVA";
    const auto membro = [&](char tipo, Punto3 p1, Punto3 p2, double misura) {
        InfoEntita& e = blocco.Entita.emplace_back();
        e.Tipo = tipo, e.Punto1 = p1, e.Punto2 = p2, e.Misura = misura;
    };
    membro('L', {0, 0}, {10, 0}, 0);
    membro('L', {5, -5}, {5, 5}, 0);
    membro('C', {30, 0}, {32, 0}, 2);
    editor.disegno.ModificaBlocchi() = {blocco};
    Disegna('K', {300, 0}, {2, 1, 1}, 0, PiGreco / 2, 0,
            [](InfoEntita& e) { e.ModificaParti().Testo = "prova"; });

    const struct {
        const char* Nome;
        int Modo;
        Punto Luogo, Atteso;
        std::optional<Punto> Ultimo = std::nullopt;
    } casi[] = {
        {"end of a line", OsnapFine, {36.1, 27}, {40, 30}},
        {"end of a polyline's arc", OsnapFine, {100.1, -1.2}, {100, 0}},
        {"end of an elliptical arc", OsnapFine, {199.8, 120.1}, {200, 120}},
        {"end inside an insert", OsnapFine, {300.1, 19}, {300, 20}},
        {"middle of a line", OsnapMedio, {10, 7.6}, {20, 15}},
        {"middle of a polyline's arc", OsnapMedio, {117, -7.1}, {110, -10}},
        {"middle of an elliptical arc", OsnapMedio, {190.1, 101}, {190, 100}},
        {"middle inside an insert", OsnapMedio, {300.2, 1}, {300, 10}},
        {"centre of a polyline's arc", OsnapCentro, {110, -10.1}, {110, 0}},
        {"centre of an ellipse", OsnapCentro, {200, 10.1}, {200, 0}},
        {"centre inside an insert", OsnapCentro, {302.1, 60}, {300, 60}},
        {"crossing of lines", OsnapIntersezione, {28.1, 21.2}, {28, 21}},
        {"crossing with a polyline's arc", OsnapIntersezione, {116.1, -8.1}, {116, -8}},
        {"crossing with an ellipse", OsnapIntersezione, {212, 8.2}, {212, 8}},
        {"crossing inside an insert", OsnapIntersezione, {300.1, 10.1}, {300, 10}},
        {"perpendicular to a line", OsnapPerpendicolare, {15, 11.2}, {16, 12}, Punto{25, 0}},
        {"perpendicular beyond the end", OsnapPerpendicolare, {39, 29.2}, {48, 36}, Punto{60, 20}},
        {"perpendicular to a polyline's arc", OsnapPerpendicolare, {111, -10}, {110, -10}, Punto{110, -30}},
        {"perpendicular to an ellipse", OsnapPerpendicolare, {201, 10}, {200, 10}, Punto{200, 30}},
        {"perpendicular inside an insert", OsnapPerpendicolare, {300.1, 5}, {300, 4}, Punto{310, 4}},
        {"nearest on a line", OsnapVicino, {16 - 0.06, 12 + 0.08}, {16, 12}},
        {"nearest on a polyline's arc", OsnapVicino, {110 - 6.06, -8.08}, {104, -8}},
        {"nearest from inside an ellipse", OsnapVicino, {200, 9.8}, {200, 10}},
        {"nearest inside an insert", OsnapVicino, {300, 64.1}, {300, 64}},
        {"insertion point", OsnapNodo, {300.1, 19}, {300, 0}},
    };
    for (const auto& caso : casi) {
        const Punto3 p = Clicca(caso.Modo, caso.Luogo, caso.Ultimo);
        ExpectPoint(p, caso.Atteso, caso.Nome);
        ASSERT_TRUE(Promesso) << caso.Nome;
        EXPECT_EQ(Punto3(Promesso->Est - E0, Promesso->Nord - N0, Promesso->Quota), p)
            << caso.Nome << ": the marker";
    }
    ExpectPoint(Clicca(1023, {50, -5}), {50, -5}, "nothing there");
    EXPECT_FALSE(Promesso);
}

// Roads join straights and arcs without a bend: rounded coordinates then know no exact crossing.
TEST_F(OsnapDiProva, ArcsMeetTheirTangentsWhereTheyJoin) {
    DisegnaLinea({0, 0}, {0.1234, 50.4321});
    const Punto p1{E0 + 0.1234, N0 + 50.4321};
    const double direzione = std::atan2(50.4321, 0.1234);
    Disegna('O', {}, {}, 0, 0, 0, [&](InfoEntita& e) {
        const Punto centro = p1 + Direzione(direzione - PiGreco / 2) * 800;
        const Punto p2 = centro + Direzione(direzione + PiGreco / 2 - 0.2) * 800;
        const auto decimi = [](Punto p) {
            return Punto3(std::round(p.Est * 1e4) / 1e4, std::round(p.Nord * 1e4) / 1e4);
        };
        e.ModificaParti().Vertici = {{decimi(p1), -std::tan(0.2 / 4)}, {decimi(p2)}};
    });
    ExpectPoint(Clicca(OsnapIntersezione, {0.2, 50.5}), {0.1234, 50.4321}, "");
}

TEST_F(OsnapDiProva, TheNearestPointWinsAndElevationsFollow) {
    DisegnaLinea({0, 0, 10}, {10, 0, 20});
    DisegnaLinea({5, -5, 0}, {5, 5, 0});
    Disegna('P', {10, 0, 7}, {});

    EXPECT_EQ(Clicca(OsnapFine | OsnapMedio, {4, 0}).Quota, 15);
    EXPECT_EQ(Tipo, "Medio");
    EXPECT_EQ(Clicca(OsnapFine | OsnapMedio, {1, 0}).Quota, 10);
    EXPECT_EQ(Tipo, "Fine");
    EXPECT_EQ(Clicca(1023, {10.1, 0}).Quota, 7);
    EXPECT_EQ(Tipo, "Nodo") << "among points at one place the first mode wins";
    Clicca(1023, {10 - 0.25, 0.02});
    EXPECT_EQ(Tipo, "Nodo") << "the nearest point of a line leaves the other points alone";
    EXPECT_NEAR(Clicca(1023, {8, 0.1}).Quota, 18, 1e-9);
    EXPECT_EQ(Tipo, "Vicino");
    EXPECT_NEAR(Clicca(OsnapIntersezione, {5.1, 0}).Quota, 15, 1e-9);

    // A side of a polyline that climbs around a half circle.
    Disegna('O', {}, {}, 0, 0, 0, [](InfoEntita& e) {
        e.ModificaParti().Vertici = {{{E0 + 100, N0, 10}, 1}, {{E0 + 120, N0, 20}}};
    });
    EXPECT_NEAR(Clicca(OsnapFine, {100, -0.1}).Quota, 10, 1e-6);
    EXPECT_NEAR(Clicca(OsnapFine, {120, -0.1}).Quota, 20, 1e-6);
    EXPECT_NEAR(Clicca(OsnapMedio, {100, -0.1}).Quota, 15, 1e-6);
    EXPECT_EQ(Clicca(OsnapCentro, {120, -0.1}).Quota, 10);

    editor.impostazioni.QuotaDefault = 3;
    valori.OsnapQuotaReale = false;
    EXPECT_EQ(Clicca(OsnapFine, {1, 0}).Quota, 3);
    editor.impostazioni.ModoUcs = true;
    editor.impostazioni.ParametriUcs.zOrigine = 2;
    EXPECT_EQ(Clicca(OsnapFine, {1, 3}).Quota, 5) << "nothing near";
}

// A plan of survey points has their texts close beside them, at their elevations.
TEST_F(OsnapDiProva, ATextCountsOnlyWhereNothingElseIs) {
    Disegna('P', {0, 0, 7}, {});
    DisegnaLinea({20, 0, 10}, {30, 0, 10});
    for (const Punto3 p : {Punto3{0.2, 0, 1}, {20.2, 0.1, 1}, {25, 0.1, 1}, {29, 0.1, 1}, {40, 0, 1}})
        Disegna('T', p, {}, 1, 0, 0, [](InfoEntita& e) { e.ModificaParti().Testo = "107.00"; });
    EXPECT_EQ(Clicca(OsnapNodo | OsnapTesto, {0.19, 0}).Quota, 7);
    EXPECT_EQ(Clicca(OsnapFine | OsnapTesto, {20.2, 0.1}).Quota, 10);
    EXPECT_EQ(Clicca(OsnapVicino | OsnapTesto, {25, 0.1}).Quota, 10);
    EXPECT_EQ(Clicca(OsnapFine | OsnapTesto, {28.9, 0.1}).Quota, 1) << "the end is a metre away";
    EXPECT_EQ(Clicca(1023, {40.1, 0}).Quota, 1);
}

TEST_F(OsnapDiProva, PassesOverWhatCannotBeMeant) {
    Disegna('L', {0, 0}, {10, 0}, 0, 0, 0, [](InfoEntita& e) { e.Layer = 1; });
    ExpectPoint(Clicca(1023, {1, 0}), {1, 0}, "a frozen layer");
    Disegna('O', {}, {}, 0, 0, 0, [](InfoEntita& e) {
        for (const Punto p : {Punto{20, 0}, {30, 0.001}, {40, 0}})
            e.ModificaParti().Vertici.push_back({{p + Punto{E0, N0}, 0}});
    });
    ExpectPoint(Clicca(OsnapIntersezione, {30.1, 0}), {30.1, 0}, "joined sides of one polyline don't cross");
    DisegnaLinea({50, 0}, {60, 0});
    ExpectPoint(Clicca(OsnapPerpendicolare, {51, 0}), {51, 0}, "no point yet to be perpendicular from");
    EXPECT_TRUE(std::none_of(voce.Righe.begin(), voce.Righe.end(),
                             [](const QString& riga) { return riga.startsWith("Impossibile"); }));

    Disegna('A', {100, 0}, {}, 10, 0, 1);
    const Punto sopra = Direzione(0.5) * 10 + Punto{100, 0};
    voce.Righe.clear();
    ExpectPoint(Clicca(OsnapPerpendicolare, sopra, Punto{100, 30}), sopra, "the foot lies off the arc");
    EXPECT_EQ(std::count(voce.Righe.begin(), voce.Righe.end(), "Impossibile condurre la perpendicolare"), 1)
        << "said once, by the click";
}
