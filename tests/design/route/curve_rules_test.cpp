#include "design/route/curve_rules.h"

#include <gtest/gtest.h>

#include "support/sample_route.h"

namespace {

// Between straights a wide curve to the right, a very wide one to the left, and a hairpin to the left between
// two clothoids. On another stretch a clothoid ends at the chainage at which the first curve begins.
Percorso Tracciato() {
    StradaDiProva s;
    s.Pezzo(100).Pezzo(60, -1 / 300., -1 / 300.).Pezzo(100).Pezzo(80, 1 / 2000., 1 / 2000.).Pezzo(100);
    s.Pezzo(20, 0, 1 / 25.).Pezzo(50, 1 / 25., 1 / 25.).Pezzo(20, 1 / 25., 0);
    s.Tratto = 0, s.Progressiva = 60;
    s.Pezzo(40, 0, 1 / 300.);
    std::rotate(s.Righe.begin(), s.Righe.end() - 1, s.Righe.end());
    return s.Righe;
}
constexpr size_t Destra = 2, Larga = 4, Tornante = 7;

TestiSpecifiche Norme() {
    TestiSpecifiche t;
    t.Norme = "Normativa italiana (C.N.R.) - I", t.Velocita = "80 Km/h", t.LargCar = "7.5", t.Corsie = "2";
    t.PercTI = "Medio(t.i.>15% e t.i. <30%)";
    return t;
}

bool Dice(const QStringList& relazione, const QString& testo) {
    return relazione.join('\n').contains(testo);
}

}  // namespace

TEST(CurveRules, TurnClockwiseOrNot) {
    Percorso percorso = Tracciato();
    const QStringList relazione = CalcolaSensoCurve(percorso);
    EXPECT_EQ(percorso[Destra].Senso, 'O');
    EXPECT_EQ(percorso[Larga].Senso, 'A');
    EXPECT_EQ(percorso[Tornante].Senso, 'A');
    EXPECT_EQ(relazione.filter("Senso della curva: Orario").size(), 1);

    percorso[Destra].Sottotipo = "E";  // the same circle the other way round
    EXPECT_TRUE(Dice(CalcolaSensoCurve(percorso), "Curva circolare (Tornante)"));
    EXPECT_EQ(percorso[Destra].Senso, 'A');
}

TEST(CurveRules, BankCurvesForTheSpeed) {
    Percorso percorso = Tracciato();
    TestiSpecifiche t = Norme();
    t.MaxPendTrasv = "7%";
    const QStringList relazione = CalcolaPendenzeCurve(percorso, Specifiche(t));
    EXPECT_NEAR(percorso[Destra].PendC, -0.037979, 1e-6);  // 80² / (127 · 300) - 0.13
    EXPECT_EQ(percorso[Destra].Soprap, 0.5);
    EXPECT_EQ(percorso[Larga].PendC, 0) << "friction alone holds the car";
    EXPECT_EQ(percorso[Tornante].PendC, 0.07);
    // (3.79790 + 2.5) / 0.5 long, half of it before the curve at 100.
    EXPECT_TRUE(Dice(relazione, "piattaforma (+/-)2.5%): m. 12.59580"));
    EXPECT_TRUE(Dice(relazione, "Inizio raccordo (stima) alla distanza progressiva: m. 93.702"));
    EXPECT_TRUE(Dice(relazione, "antiorario e raccordi clotoidici"));
    EXPECT_TRUE(Dice(relazione, "Lunghezza raccordo iniziale: m. 20.000 inizio alla progressiva m. 440.000"));
    EXPECT_TRUE(Dice(relazione, "Lunghezza raccordo finale: m. 20.000 fine alla progressiva m. 530.000"));
    EXPECT_EQ(relazione.filter("clotoidici").size(), 2) << "that of the other stretch joins nothing";
}

TEST(CurveRules, BankAsTheJobOrTheCurveSays) {
    const struct {
        const char *Regola, *Minima, *Massima;
        char Tpc;
        double Destra, Larga, Tornante;
    } casi[] = {
        {"Da normativa - S", "0", "3%", ' ', -0.03, 0, 0.03},
        {"Da normativa - S", "2.5% (C.N.R.)", "Da normativa - S", 'G', -0.037979, 0.025, 0.07},
        {"Da normativa - S", "Da normativa - S", "Non attivato - N", ' ', -0.037979, 0.025, 1.885748},
        {"", "0", "0", ' ', -0.037979, 0, 1.885748},
        {"6%", "0", "3%", ' ', -0.06, 0.06, 0.06},
        {"No - N", "2%", "0", ' ', 0, 0, 0},
        {"6%", "0", "0", 'N', 0, 0.06, 0.06},
        {"6%", "0", "0", 'M', -0.04, 0.06, 0.06},
    };
    for (const auto& c : casi) {
        Percorso percorso = Tracciato();
        percorso[Destra].Tpc = c.Tpc, percorso[Destra].PendC = 0.04, percorso[Destra].Soprap = 0.3;
        TestiSpecifiche t = Norme();
        t.PendCurv = c.Regola, t.MinPendTrasv = c.Minima, t.MaxPendTrasv = c.Massima;
        CalcolaPendenzeCurve(percorso, Specifiche(t));
        SCOPED_TRACE(QString("%1 %2 %3 %4").arg(c.Regola, c.Minima, c.Massima).arg(c.Tpc).toStdString());
        EXPECT_NEAR(percorso[Destra].PendC, c.Destra, 1e-6);
        EXPECT_NEAR(percorso[Larga].PendC, c.Larga, 1e-6);
        EXPECT_NEAR(percorso[Tornante].PendC, c.Tornante, 1e-6);
        EXPECT_EQ(percorso[Destra].Soprap, c.Tpc == 'M' ? 0.3 : 0.5);
    }
    Percorso percorso = Tracciato();
    EXPECT_TRUE(Dice(CalcolaPendenzeCurve(percorso, Specifiche({})), "a causa di mancanza delle norme"));
    EXPECT_EQ(percorso[Destra].PendC, 0);
}

TEST(CurveRules, FrictionDependsOnTheSpeed) {
    for (const auto& [velocita, attrito] : {std::pair{40, 0.24}, {45, 0.20}, {110, 0.10}, {150, 0.09}})
        EXPECT_NEAR(PendenzaTrasversale(velocita, 1e12, Normative.front()), -attrito, 1e-6) << velocita;
}

TEST(CurveRules, WidenCurves) {
    Percorso percorso = Tracciato();
    const QStringList relazione = CalcolaAllargamentiCurve(percorso, Specifiche(Norme()));
    const auto vale = [&](size_t riga, char metodo, double interno, double esterno, char lato) {
        const ElementoPercorso& e = percorso[riga];
        EXPECT_EQ(e.Allum, metodo);
        EXPECT_EQ(e.AllargC1, interno);
        EXPECT_EQ(e.AllargC2, esterno);
        EXPECT_EQ(e.Alldir, lato);
    };
    vale(Destra, 'R', 40, 40, 'C');
    vale(Tornante, 'R', 40, 40, 'O');
    // In the middle of each lane, as the sections get it: 40 / (300 - 1.875) and 40 / (300 + 1.875)
    EXPECT_TRUE(Dice(relazione, "interno curva (stima 2 corsie): m. 0.13\n"));
    EXPECT_TRUE(Dice(relazione, "esterno curva (stima 2 corsie): m. 0.13\n"));
    // 40 / 2000 of each lane
    EXPECT_TRUE(Dice(relazione, "interno curva (stima 2 corsie): m. 0.02 non supera il limite minimo"));
    // 40 / 23.125 + 40 / 26.875
    EXPECT_TRUE(Dice(relazione, "esterno curva (stima 2 corsie): m. 3.22\n"));

    TestiSpecifiche t = Norme();
    t.AllFormula = "0.1", t.AllTipo = "Interno (Curve raggio >30m) - I", t.LargCar = "7 - Tipo B";
    percorso[Larga].Tac = 'N';
    percorso[Tornante].Tac = 'D', percorso[Tornante].AllargC1 = 0.5, percorso[Tornante].AllargC2 = 1.5;
    const QStringList fissa = CalcolaAllargamentiCurve(percorso, Specifiche(t));
    vale(Destra, 'P', 0.1, 0.1, 'I');
    vale(Larga, ' ', 0, 0, 'I');
    vale(Tornante, 'T', 0.5, 1.5, 'O');
    EXPECT_TRUE(Dice(fissa, "interno curva: m. 0.700\n        Allargamento totale esterno curva: m. 0.000"));

    t.AllFormula = "45/Raggio (C.N.R., tipo C)", percorso[Destra].Tac = 'G';
    CalcolaAllargamentiCurve(percorso, Specifiche(t));
    vale(Destra, 'R', 45, 45, 'I');
    t.AllFormula = "Allargamento da normativa - S", t.LargCar = "6";
    CalcolaAllargamentiCurve(percorso, Specifiche(t));
    vale(Destra, 'R', 45, 45, 'I');
}
