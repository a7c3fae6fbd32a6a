#include "design/templates/superelevation.h"

#include <gtest/gtest.h>

#include "design/templates/cross_slope.h"
#include "design/templates/design_section.h"
#include "support/sample_route.h"

namespace {

const ListaStrati Strati = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}};

// 4 m wide on the left and 5 m on the right, which fall by 2.5 %.
PuntiSezione Piattaforma(bool specchio = false) {
    const char* righe = specchio ? "-5§-0.125§§§§0§0§§§§4§-0.1§§§§" : "-4§-0.1§§§§0§0§§§§5§-0.125§§§§";
    return PuntiElemento({"P", "prova", "", {{2, LeggiRighe(righe)}}}, Strati);
}
PuntiSezione Tipo(const ElementoPercorso&) {
    return Piattaforma();
}

TestiSpecifiche Testi() {
    TestiSpecifiche t;
    t.LargCar = "9", t.Corsie = "2", t.PendCurv = "5%", t.AllFormula = "45/Raggio (C.N.R., tipo C)";
    t.AllTipo = "Centrale - C";
    return t;
}

}  // namespace

TEST(SlopesAndWidening, FollowTheTransitions) {
    StradaDiProva s;
    s.Pezzo(100).Pezzo(50, 0, 0.01).Pezzo(60, 0.01, 0.01).Pezzo(40, 0.01, 0).Pezzo(100).Sezioni(10);
    const std::vector<RCiglio> cigli = CalcolaPendenzeAllargamenti(s.Righe, Specifiche(Testi()), Tipo);
    ASSERT_EQ(cigli.size(), 4u);
    const std::tuple<const char*, double, double> attesi[] = {
        {"IR", 100, 0}, {"IE", 150, 0.225}, {"FE", 210, 0.225}, {"FR", 250, 0}};
    for (int i = 0; i < 4; ++i) {
        const auto& [tipo, progressiva, destra] = attesi[i];
        EXPECT_EQ(cigli[i].Tipo, tipo);
        EXPECT_NEAR(cigli[i].Prog, progressiva, 1e-6);
        EXPECT_NEAR(cigli[i].DisDx, destra, 1e-9);
        EXPECT_NEAR(cigli[i].DisSx, -destra, 1e-9);
    }
    // It turns from -2.5 % to 5 %, and is level after a third of that.
    EXPECT_NEAR(cigli[0].Piana.value_or(0), 100 + 50 / 3., 1e-6);
    EXPECT_NEAR(cigli[3].Piana.value_or(0), 250 - 40 / 3., 1e-6);
    // From the right half's own fall of 2.5 % to 5 % the other way.
    for (const auto& [dove, pendenza] :
         {std::pair{90., 0.}, {100, -0.025}, {120, 0.005}, {150, 0.05}, {200, 0.05}, {230, 0.0125}, {260, 0}})
        EXPECT_NEAR(s.In(dove).PendC, pendenza, 1e-9) << dove;
    // 45 / (100 - 2) inside, which is on the left, and 45 / (100 + 2.5) outside.
    EXPECT_NEAR(s.In(180).AllargC1, 45 / 98. / 4, 1e-9);
    EXPECT_NEAR(s.In(180).AllargC2, 45 / 102.5 / 5, 1e-9);
    EXPECT_NEAR(s.In(120).AllargC1, 0.24 * 45 / 98. / 4, 1e-9) << "at 4 tenths of the clothoid";
    EXPECT_EQ(s.In(90).AllargC1, 0);
}

TEST(SlopesAndWidening, LieOnTheStraightOrHalfInTheCurve) {
    TestiSpecifiche t = Testi();
    const auto posti = [&t](double prima) {
        StradaDiProva s;
        s.Pezzo(prima).Pezzo(60, 0.01, 0.01).Pezzo(200).Sezioni(10);
        QString testo;
        for (const RCiglio& c : CalcolaPendenzeAllargamenti(s.Righe, Specifiche(t), Tipo))
            testo += QString(" %1 %2").arg(c.Tipo).arg(c.Prog, 0, 'f', 1);
        return testo;
    };
    // (5 + 2.5) / 0.5 = 15 m
    EXPECT_EQ(posti(100), " IR 92.5 IE 107.5 FE 152.5 FR 167.5");
    t.PendInizRacc = "Tutto sul rettifilo - R";
    EXPECT_EQ(posti(100), " IR 85.0 IE 100.0 FE 160.0 FR 175.0");
    t.PendInizRacc = "Meta' sul rettifilo (centrato) - C", t.SopraPendRC = "0.1";
    EXPECT_EQ(posti(100), " IR 62.5 IE 130.0 FE 130.0 FR 197.5") << "the curve is too short for both";
    t.PendCurv = t.AllFormula = "No - N";
    EXPECT_EQ(posti(100), "");
}

// Whatever the unit and the side: the same road to the other side is its own mirror image.
TEST(SlopesAndWidening, MirroredCurvesGiveMirroredSections) {
    for (const char metodo : {'R', 'P', 'T'})
        for (const char* lato :
             {"Centrale - C", "Esterno (tornanti) - O", "Interno (Curve raggio >30m) - I"}) {
            SCOPED_TRACE(metodo + std::string(lato));
            TestiSpecifiche t = Testi();
            t.AllTipo = lato;
            if (metodo == 'P') t.AllFormula = "0.1";
            const auto sezioni = [&](int verso) {
                StradaDiProva s;
                const double k = verso / 40.;
                s.Pezzo(50).Pezzo(30, 0, k).Pezzo(40, k, k).Pezzo(50).Sezioni(5);
                for (ElementoPercorso& e : s.Righe)
                    if (metodo == 'T' && e.Tipo == Elemento::Curva)
                        e.Tac = 'D', e.AllargC1 = 0.8, e.AllargC2 = 0.3,
                        e.Alldir = QString(lato).back().toLatin1();
                const bool specchio = verso < 0;
                CalcolaPendenzeAllargamenti(s.Righe, Specifiche(t),
                                            [=](const ElementoPercorso&) { return Piattaforma(specchio); });
                std::vector<PuntiSezione> tutte;
                for (const ElementoPercorso& e : s.Righe)
                    if (e.Tipo == Elemento::Sezione)
                        tutte.push_back(CostruisciSezioneProgetto(
                                            {PezzoSezione{"P", "prova", Piattaforma(specchio)}, {}, {}, {}},
                                            100, Strati, &e)
                                            .Punti);
                return tutte;
            };
            const auto sinistra = sezioni(1), destra = sezioni(-1);
            double larghezza = 0, interno = 0;
            for (size_t i = 0; i < sinistra.size(); ++i) {
                ASSERT_EQ(sinistra[i].size(), 3u);
                for (int p = 0; p < 3; ++p) {
                    EXPECT_NEAR(sinistra[i][p].DAsse, -destra[i][2 - p].DAsse, 1e-9) << i;
                    EXPECT_NEAR(*sinistra[i][p].Quota, *destra[i][2 - p].Quota, 1e-9) << i;
                }
                larghezza = std::max(larghezza, sinistra[i][2].DAsse - sinistra[i][0].DAsse);
                interno = std::max(interno, -sinistra[i][0].DAsse);
            }
            EXPECT_GT(larghezza, 9.5);
            EXPECT_EQ(interno > 4, *lato != 'E') << "the inside of a curve to the left is on the left";
        }
}

// The road before a curve is what the nearest section says, whether one lies in the arc or not, and whatever
// stands beside the carriageway.
TEST(SlopesAndWidening, TurnTheCarriagewayFromItsOwnSlope) {
    const auto pendenze = [](double ogni, const char* accanto, double senzaPiattaforma) {
        StradaDiProva s;
        s.Pezzo(105).Pezzo(8, 0.01, 0.01).Pezzo(100).Sezioni(ogni);
        CalcolaPendenzeAllargamenti(s.Righe, Specifiche(Testi()), [&](const ElementoPercorso& e) {
            if (e.Progres == senzaPiattaforma) return PuntiSezione();
            const QString righe = QString("-4§-0.1§§§§0§0§§§§5§-0.125§§§§") + accanto;
            return PuntiElemento({"P", "prova", "", {{2, LeggiRighe(righe)}}}, Strati);
        });
        return std::pair(s.In(100).PendC, s.In(120).PendC);
    };
    // Half of the 15 m lie in the curve, but it has room for 4 m.
    const double prima = -0.025 + 0.075 * 2.5 / 11.5;
    for (const auto& [ogni, accanto, senza] : {std::tuple(20., "", -1.),
                                               {10., "", -1.},
                                               {10., "", 110.},
                                               {20., "5§0.05§§§§", -1.},
                                               {20., "5.03§0.05§§§§", -1.},
                                               {20., "6§-0.3§§§§6.2§-0.1§§§§", -1.},
                                               {20., "6.5§-1.125§§§***§", -1.}}) {
        EXPECT_NEAR(pendenze(ogni, accanto, senza).first, prima, 1e-9) << ogni << accanto;
        EXPECT_NEAR(pendenze(ogni, accanto, senza).second, -0.025 + 0.075 * 0.5 / 11.5, 1e-9);
    }
}

TEST(SlopesAndWidening, StayInTheirStretchAndLeaveWhatTheUserGave) {
    StradaDiProva s;
    s.Pezzo(100).Pezzo(60, 0.01, 0.01).Pezzo(100).Sezioni(10);
    StradaDiProva altra;
    altra.Tratto = 2;
    altra.Pezzo(260).Sezioni(10);
    s.Righe.insert(s.Righe.end(), altra.Righe.begin(), altra.Righe.end());
    for (ElementoPercorso& e : s.Righe) {
        if (e.Tipo != Elemento::Sezione) continue;
        e.PendC = 0.01, e.AllargC1 = 0.3;
        if (e.Progres == 120) e.Tpc = 'M';
        if (e.Progres == 130) e.Tac = 'D';
    }
    CalcolaPendenzeAllargamenti(s.Righe, Specifiche(Testi()), Tipo);
    for (const ElementoPercorso& e : s.Righe) {
        if (e.Tipo != Elemento::Sezione) continue;
        const bool inCurva = e.Tratto == 1 && e.Progres >= 110 && e.Progres <= 150;
        const bool lontana = e.Tratto == 2;
        if (e.Tpc == 'M' || inCurva || lontana) {
            EXPECT_NEAR(e.PendC,
                        e.Tpc == 'M' ? 0.01
                        : inCurva    ? 0.05
                                     : 0,
                        1e-9)
                << e.Tratto << ' ' << e.Progres;
        }
        if (e.Tac == 'D' || lontana) {
            EXPECT_EQ(e.AllargC1, e.Tac == 'D' ? 0.3 : 0) << e.Tratto << ' ' << e.Progres;
        }
    }
}

// A road is the same however it is cut into stretches, and whatever their numbers.
TEST(SlopesAndWidening, GoOnInTheNextStretch) {
    const auto strada = [] {
        StradaDiProva s;
        s.Pezzo(100).Pezzo(60, 0.01, 0.01).Pezzo(30).Pezzo(40, -0.02, -0.02).Pezzo(60);
        // From 290 on a curve with transitions, a tighter one, and an S.
        s.Pezzo(50, 0, 0.01).Pezzo(40, 0.01, 0.01).Pezzo(30, 0.01, 0.02).Pezzo(30, 0.02, 0.02);
        s.Pezzo(40, 0.02, 0).Pezzo(20, 0, -0.01).Pezzo(30, -0.01, -0.01).Pezzo(50, -0.01, 0).Pezzo(60);
        return s.Sezioni(5).Righe;
    };
    const std::vector<double> tagliDi[] = {{3},   {97},  {103}, {130}, {158}, {175}, {210},      {303},
                                           {340}, {395}, {462}, {480}, {490}, {577}, {120, 140}, {300, 320}};
    for (const std::vector<double>& tagli : tagliDi)
        for (const bool avanti : {true, false}) {
            SCOPED_TRACE(testing::PrintToString(tagli));
            const auto inizio = [&](int tratto) {
                const int quale = avanti ? tratto - 1 : int(tagli.size()) + 1 - tratto;
                return quale == 0 ? 0 : tagli[size_t(quale) - 1];
            };
            Percorso intera = strada(), tagliata;
            for (const ElementoPercorso& e : strada()) {
                const auto metti = [&](ElementoPercorso pezzo, double da) {
                    const int prima = int(std::ranges::count_if(tagli, [=](double t) { return t <= da; }));
                    pezzo.Tratto = avanti ? prima + 1 : int(tagli.size()) + 1 - prima;
                    pezzo.Progres = pezzo.ProgTot = da - inizio(pezzo.Tratto);
                    tagliata.push_back(pezzo);
                };
                const std::optional<ElementoPiano> piano = GeometriaElemento(e);
                double da = 0;
                for (const double taglio : tagli) {
                    const double qui = taglio - e.Progres;
                    if (!piano || qui < 1e-6 || qui > piano->Lunghezza() - 1e-6) continue;
                    metti(ElementoDaGeometria(piano->Parte(da, qui), 1), e.Progres + da);
                    da = qui;
                }
                metti(da > 0 ? ElementoDaGeometria(piano->Parte(da, piano->Lunghezza()), 1) : e,
                      e.Progres + da);
            }
            OrdinaProfilo(tagliata);
            const std::vector<RCiglio> attesi =
                                           CalcolaPendenzeAllargamenti(intera, Specifiche(Testi()), Tipo),
                                       cigli =
                                           CalcolaPendenzeAllargamenti(tagliata, Specifiche(Testi()), Tipo);
            for (const ElementoPercorso& e : tagliata) {
                if (e.Tipo != Elemento::Sezione) continue;
                const auto sua = std::ranges::find_if(intera, [&](const ElementoPercorso& i) {
                    return i.Tipo == Elemento::Sezione && i.CodSez == e.CodSez;
                });
                EXPECT_NEAR(e.PendC, sua->PendC, 1e-6) << e.NomeSez.toStdString();
                EXPECT_NEAR(e.AllargC1, sua->AllargC1, 1e-6) << e.NomeSez.toStdString();
                EXPECT_NEAR(e.AllargC2, sua->AllargC2, 1e-6) << e.NomeSez.toStdString();
            }
            for (const RCiglio& c : attesi)
                EXPECT_TRUE(std::ranges::any_of(cigli, [&](const RCiglio& q) {
                    return q.Tipo == c.Tipo && std::abs(q.Pendenza - c.Pendenza) < 1e-9 &&
                           std::abs(q.Prog + inizio(q.Tratto) - c.Prog) < 1e-6;
                })) << c.Prog;
        }

    // A road that only ends in a curve is banked to its end.
    StradaDiProva sola;
    sola.Pezzo(100).Pezzo(60, 0.01, 0.01).Sezioni(10);
    CalcolaPendenzeAllargamenti(sola.Righe, Specifiche(Testi()), Tipo);
    EXPECT_NEAR(sola.In(160).PendC, 0.05, 1e-9);
    // And one that begins in it, from its start.
    StradaDiProva altra;
    altra.Pezzo(60, 0.01, 0.01).Pezzo(100).Sezioni(10);
    CalcolaPendenzeAllargamenti(altra.Righe, Specifiche(Testi()), Tipo);
    EXPECT_NEAR(altra.In(0).PendC, 0.05, 1e-9);
}

// Between two curves to the same side the road never falls back to its slope on a straight.
TEST(SlopesAndWidening, GoOverFromCurveToCurve) {
    StradaDiProva s;
    s.Pezzo(50).Pezzo(60, 0.005, 0.005).Pezzo(40, 0.005, 0.02).Pezzo(60, 0.02, 0.02).Pezzo(50).Sezioni(10);
    for (ElementoPercorso& e : s.Righe)
        if (e.Tipo == Elemento::Curva) e.Tpc = 'M', e.PendC = e.Raggio > 100 ? 0.03 : 0.07;
    const std::vector<RCiglio> cigli = CalcolaPendenzeAllargamenti(s.Righe, Specifiche(Testi()), Tipo);
    for (const auto& [dove, pendenza] :
         {std::pair{100, 0.03}, {110, 0.03}, {120, 0.04}, {130, 0.05}, {150, 0.07}, {160, 0.07}})
        EXPECT_NEAR(s.In(dove).PendC, pendenza, 1e-6) << dove;
    for (const RCiglio& c : cigli)
        EXPECT_TRUE(c.Prog < 60 || c.Prog > 200 || c.DisDx > 0.03 * 4.5 - 1e-6) << c.Prog;
}

TEST(SlopesAndWidening, ASlopeTypedOnASectionFallsToItsSide) {
    StradaDiProva s;
    s.Pezzo(100).Sezioni(50);
    for (const double scritta : {0.04, -0.04}) {
        for (ElementoPercorso& e : s.Righe)
            if (e.Tipo == Elemento::Sezione) e.Tpc = 'M', e.PendC = scritta;
        CalcolaPendenzeAllargamenti(s.Righe, Specifiche(Testi()), Tipo);
        PuntiSezione punti = Piattaforma();
        ApplicaPendenzeAllargamenti(punti, Strati, s.In(50));
        EXPECT_NEAR(*punti.front().Quota, -4 * scritta, 1e-9);
        EXPECT_NEAR(*punti.back().Quota, 5 * scritta, 1e-9);
    }
}

TEST(SlopesAndWidening, LeaveTheRoadAsItIsWhereACurveNeedsNoBank) {
    StradaDiProva s;
    s.Pezzo(100).Pezzo(50, 0, 0.01).Pezzo(60, 0.01, 0.01).Pezzo(100).Sezioni(10);
    TestiSpecifiche t = Testi();
    t.PendCurv = "No - N";
    CalcolaPendenzeAllargamenti(s.Righe, Specifiche(t), Tipo);
    for (const double dove : {120, 180, 210}) EXPECT_EQ(s.In(dove).PendC, 0) << dove;
    EXPECT_GT(s.In(180).AllargC1, 0);
    t.AllMinDim = "0.9";  // it would be 0.898 m
    CalcolaPendenzeAllargamenti(s.Righe, Specifiche(t), Tipo);
    EXPECT_EQ(s.In(180).AllargC1, 0);
}

TEST(SlopesAndWidening, TellWhatEverySectionGets) {
    StradaDiProva s;
    s.Pezzo(100).Pezzo(50, 0, -0.01).Pezzo(60, -0.01, -0.01).Pezzo(100).Sezioni(20);
    CalcolaPendenzeAllargamenti(s.Righe, Specifiche(Testi()), Tipo);
    const auto relazione = [&](RelazioneSezioni quale) {
        return RelazionePendenzeAllargamenti(s.Righe, Specifiche(Testi()), Piattaforma(), quale, "PROVA")
            .join('\n');
    };
    const QString pendenze = relazione(RelazioneSezioni::Pendenze);
    EXPECT_TRUE(pendenze.contains("Sopraelevazione sulla sezione -0.050")) << pendenze.toStdString();
    EXPECT_TRUE(pendenze.contains("raccordo clotoidale in entrata a 20.000 m. dall'inizio raccordo"));
    const QString allargamenti = relazione(RelazioneSezioni::Allargamenti);
    // The inside lies on the right: 45 / (100 - 2.5).
    EXPECT_TRUE(allargamenti.contains("Allargamento parte positiva m. 0.462 distanza asse m. 5.462"))
        << allargamenti.toStdString();
}
