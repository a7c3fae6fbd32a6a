#include "design/profile/element_changes.h"

#include <gtest/gtest.h>

#include "cad/entities/command_codes.h"
#include "design/curves/constructions.h"

#include "cad/geometry/angles.h"
#include "design/profile/profile_edits.h"
#include "design/route/axis.h"
#include "design/route/road_losses.h"
#include "design/route/route_edits.h"
#include "jobs/tables/table_file.h"
#include "support/sample_route.h"

namespace {

void SenzaSalti(const Percorso& percorso) {
    const Asse asse(percorso);
    for (size_t i = 1; i < asse.Pezzi().size(); ++i) {
        const Asse::Pezzo &a = asse.Pezzi()[i - 1], &b = asse.Pezzi()[i];
        EXPECT_NEAR(Distanza2D(a.Piano.Fine(), b.Piano.Inizio()), 0, 1e-3) << i;
        EXPECT_NEAR(a.Fine(), b.Progressiva, 1e-3) << i;
    }
}

ElementoPercorso CurvaSola() {
    ElementoPercorso e;
    e.Tratto = 1, e.Tipo = Elemento::Curva;
    return e;
}

}  // namespace

TEST(RicalcolaElemento, ARadiusIsBuiltAnewBetweenItsStraights) {
    Percorso p = AsseDiEsempio();
    const int riga = 3;
    ASSERT_EQ(p[riga].Tipo, 'C');
    p[riga].Raggio = 150, p[riga].Nota = "stretta", p[riga].PendC = 0.05;
    const EsitoRicalcolo esito = RicalcolaElemento(p, riga, "RAG", {});
    ASSERT_EQ(esito.Come, EsitoRicalcolo::Fatta) << esito.Motivo.toStdString();
    EXPECT_EQ(p.size(), AsseDiEsempio().size()) << "the clothoids stay";
    const ElementoPercorso& curva = p[esito.Riga];
    EXPECT_NEAR(curva.Raggio, 150, 1e-6);
    EXPECT_EQ(curva.Nota, "stretta");
    EXPECT_EQ(curva.PendC, 0.05);
    SenzaSalti(p);

    for (const char* codice : {"RAG", "EPC"}) {
        p = AsseDiEsempio();
        p[riga].Raggio = 2000;
        const Percorso prima = p;
        const EsitoRicalcolo no = RicalcolaElemento(p, riga, codice, {});
        EXPECT_EQ(no.Come, EsitoRicalcolo::Rifiutata) << codice;
        EXPECT_FALSE(no.Motivo.isEmpty());
        EXPECT_EQ(p, prima);
    }
}

TEST(RicalcolaElemento, ACrossSlopeTypedInPerCentIsRefused) {
    for (const double scritta : {0.04, -0.07, 4.0, -7.0}) {
        Percorso p = AsseDiEsempio();
        p[3].PendC = scritta;
        const EsitoRicalcolo esito = RicalcolaElemento(p, 3, "PDC", {});
        EXPECT_EQ(esito.Come == EsitoRicalcolo::Rifiutata, std::abs(scritta) > 1) << scritta;
    }
}

TEST(RicalcolaElemento, ANewCurveFindsItsCornerAndItsStraights) {
    const auto retta = [](Punto da, Punto a) {
        ElementoPercorso e;
        e.Tratto = 1, e.Tipo = Elemento::Rettifilo, e.VI = Punto3(da, 0), e.VF = Punto3(a, 0);
        return e;
    };
    const auto vertice = [](Punto p) {
        ElementoPercorso e;
        e.Tratto = 1, e.Tipo = Elemento::Vertice, e.VC = Punto3(p, 0);
        return e;
    };
    Percorso p = {vertice({0, 0}), retta({0, 0}, {100, 0}), vertice({100, 0}), retta({100, 0}, {100, 80}),
                  vertice({100, 80})};
    AggiornaProgressive(p, {});
    const int riga = InserisciCurva(p, {}, 1, Posto::Qui).Riga;
    for (const double raggio : {30, 60}) {
        p[riga].Raggio = raggio;
        ASSERT_EQ(RicalcolaElemento(p, riga, "RAG", {}).Come, EsitoRicalcolo::Fatta);
        SenzaSalti(p);
        EXPECT_NEAR(Asse(p).Pezzi().back().Fine(), 180 - 2 * raggio + raggio * PiGreco / 2, 1e-6);
        const auto spigolo = std::find_if(p.begin(), p.end(), [](const ElementoPercorso& e) {
            return Punto(e.VC) == Punto{100, 0};
        });
        EXPECT_NEAR(spigolo->Progres, 100 - raggio + raggio * PiGreco / 4, 1e-6);
    }
    p[riga].Tangente = 20;
    ASSERT_EQ(RicalcolaElemento(p, riga, "TAN", {}).Come, EsitoRicalcolo::Fatta);
    EXPECT_NEAR(p[riga].Raggio, 20, 1e-6);
}

TEST(RicalcolaElemento, ACurveAloneFollowsFromWhatIsHeldFast) {
    // The quarter turn from the North towards the East round (10, 10), with its vertex at the origin.
    ElementoPercorso vertice = CurvaSola(), centro = vertice, entrambi = vertice;
    vertice.DirPrec = 0, vertice.DirSucc = 100, vertice.Raggio = 10;
    centro.Ancorag = "C", centro.CC = Punto3(10, 10), centro.ViAng = 300, centro.VfAng = 200,
    centro.Raggio = 10;
    entrambi.Ancorag = "P", entrambi.CC = Punto3(10, 10), entrambi.ViAng = 300, entrambi.VfAng = 200,
    entrambi.Raggio = 10;
    for (const ElementoPercorso& e : {vertice, centro, entrambi}) {
        Percorso p = {e};
        ASSERT_EQ(RicalcolaElemento(p, 0, "RAG", {}).Come, EsitoRicalcolo::Fatta) << qPrintable(e.Ancorag);
        EXPECT_NEAR(Distanza2D(p[0].CC, Punto{10, 10}), 0, 1e-6) << qPrintable(e.Ancorag);
        EXPECT_NEAR(Distanza2D(p[0].VC, Punto{0, 0}), 0, 1e-6) << qPrintable(e.Ancorag);
        EXPECT_NEAR(Distanza2D(p[0].VI, Punto{0, 10}), 0, 1e-6) << qPrintable(e.Ancorag);
        EXPECT_NEAR(LunghezzaElemento(p[0]), 5 * PiGreco, 1e-6);
        EXPECT_NEAR(p[0].Alfa, 100, 1e-6);
    }
    Percorso p = {CurvaSola()};
    EXPECT_EQ(RicalcolaElemento(p, 0, "RAG", {}).Come, EsitoRicalcolo::Incompleta);
}

TEST(RicalcolaElemento, AStraightKeepsTheEndThatIsFast) {
    const struct {
        const char *Fisso, *Codice;
        Punto Inizio, Fine;
        double Lunghezza;
    } casi[] = {{"", "LUN", {0, 0}, {20, 0}, 20},    {"1", "LUN", {0, 0}, {20, 0}, 20},
                {"2", "LUN", {-10, 0}, {10, 0}, 20}, {"", "ORI", {0, 0}, {0, 10}, 10},
                {"V", "LUN", {0, 0}, {10, 0}, 10},   {"", "EPF", {0, 0}, {10, 0}, 10}};
    for (const auto& caso : casi) {
        ElementoPercorso e;
        e.Tipo = Elemento::Rettifilo, e.VF = Punto3(10, 0), e.Ancorag = caso.Fisso;
        e.Orient = 0, e.Parziale = 20;
        Percorso p = {e};
        ASSERT_EQ(RicalcolaElemento(p, 0, caso.Codice, {}).Come, EsitoRicalcolo::Fatta);
        EXPECT_NEAR(Distanza2D(p[0].VI, caso.Inizio), 0, 1e-9) << caso.Fisso;
        EXPECT_NEAR(Distanza2D(p[0].VF, caso.Fine), 0, 1e-9) << caso.Fisso;
        EXPECT_NEAR(p[0].Parziale, caso.Lunghezza, 1e-9) << caso.Fisso;
    }
}

TEST(SpostaVertice, ANewOneOnTheAxisGoesAlone) {
    const Percorso strada = LeggiRecord<ElementoPercorso>(*LeggiTabella(TRELVO_DATA "/Dati/ESEMPIO.QER"));
    for (int riga = 0; riga < int(strada.size()); ++riga) {
        if (!strada[riga].DelPiano()) continue;
        Percorso p = strada;
        const int nuovo = InserisciPuntuale(p, {}, riga, Elemento::Vertice, Posto::Qui, {}).Riga;
        // With its vertical curve, if the grade line has a vertex there.
        const Punto qui = p[nuovo].VC, dove = qui + Punto{10, 10};
        const int liv = p[nuovo].Liv = riga % 2;
        ElementoPercorso curva = p[nuovo], misurato = curva;
        curva.Tipo = Elemento::Parabola, curva.Altim = 'A', curva.Tangente = 5, curva.Progres -= 5;
        misurato.Tipo = Elemento::Punto, misurato.Liv = 0;
        p.insert(p.end(), {misurato, curva});
        EXPECT_FALSE(SpostaVertice(p, nuovo, dove, {}).AltroAsse) << riga;
        EXPECT_EQ(Punto(p.back().VC), liv == 1 ? dove : qui) << riga;
        EXPECT_EQ(Punto(p.end()[-2].VC), qui) << riga;
        EXPECT_EQ(Asse(p).Pezzi().back().Fine(), Asse(strada).Pezzi().back().Fine());
    }
}

TEST(SpostaVertice, TakesItsStraightsAndCurvesAlong) {
    const Percorso strada = LeggiRecord<ElementoPercorso>(*LeggiTabella(TRELVO_DATA "/Dati/ESEMPIO.QER"));
    std::vector<Punto> angoli;
    for (const ElementoPercorso& e : strada)
        if (e.Tipo == Elemento::Vertice) angoli.push_back(e.VC);
    for (const Punto angolo : angoli) {
        Percorso p = strada;
        const auto sposta = [&](Punto da, Punto a) {
            const auto vertice = std::ranges::find_if(p, [&](const ElementoPercorso& e) {
                return e.Tipo == Elemento::Vertice && Distanza2D(e.VC, da) < Tolleranza;
            });
            const EsitoRicalcolo esito = SpostaVertice(p, int(vertice - p.begin()), a, {});
            ASSERT_TRUE(esito.AltroAsse) << esito.Motivo.toStdString();
            EXPECT_EQ(Punto(p[esito.Riga].VC), a);
            SenzaSalti(p);
        };
        sposta(angolo, angolo + Punto{4, -3});
        const auto arco = [](const Percorso& q) {
            return *std::ranges::find(q, Elemento::Curva, &ElementoPercorso::Tipo);
        };
        EXPECT_EQ(arco(p).Raggio, arco(strada).Raggio);
        EXPECT_EQ(arco(p).PendC, arco(strada).PendC);
        sposta(angolo + Punto{4, -3}, angolo);
        const Asse prima(strada), dopo(p);
        ASSERT_EQ(prima.Pezzi().size(), dopo.Pezzi().size());
        for (size_t i = 0; i < prima.Pezzi().size(); ++i)
            EXPECT_LT(Distanza2D(prima.Pezzi()[i].Piano.Fine(), dopo.Pezzi()[i].Piano.Fine()), 1e-3) << i;
    }
}

// Its curve touches those of both neighbours. Where a vertex of the grade line stands between them it can't
// be built again, and the corner would take the design along without the axis.
TEST(SpostaVertice, TakesACurveBetweenOthersAlong) {
    Percorso p;
    Punto qui;
    for (const auto& [lungo, verso] : {std::pair(400, -1), {200, 1}, {200, -1}, {400, 1}, {0, 1}}) {
        ElementoPercorso e;
        e.Tratto = 1, e.Tipo = Elemento::Vertice, e.VC = Punto3(qui, SenzaQuota), e.Gener = DaPoligonale;
        p.push_back(e);
        if (lungo == 0) break;
        e.Tipo = Elemento::Rettifilo, e.VI = e.VC;
        e.VF = Punto3(qui = qui + Direzione(verso * PiGreco / 9) * lungo, SenzaQuota);
        p.push_back(e);
    }
    AggiornaProgressive(p, {});
    std::vector<Punto> angoli;
    for (const ElementoPercorso& e : p)
        if (e.Tipo == Elemento::Vertice) angoli.push_back(e.VC);
    const auto riga = [&](Punto dove) {
        const auto vertice = std::ranges::find_if(p, [&](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Vertice && Distanza2D(e.VC, dove) < Tolleranza;
        });
        return int(vertice - p.begin());
    };
    for (const int i : {1, 2, 3}) {
        const EsitoCurva curva =
            GenereDiCurva(Comandi::CurvaDatoIlRaggio)
                .Costruisci({p, {}, angoli[i], riga(angoli[i]), {}, {100 / std::tan(PiGreco / 9)}});
        ASSERT_TRUE(curva) << curva.Motivo.toStdString();
        p = curva.Dopo;
    }
    const Percorso strada = p;
    const auto pezzi = [&] { return Asse(p).Pezzi().size(); };
    ASSERT_EQ(pezzi(), 5u);
    const Punto spostato = angoli[2] - Punto{0, 5};
    ASSERT_TRUE(SpostaVertice(p, riga(angoli[2]), spostato, {}).AltroAsse);
    SenzaSalti(p);
    EXPECT_EQ(pezzi(), 7u) << "there is room for straights";
    const Percorso spaziosa = p;
    Percorso conTutte = strada, senzaUna = SenzaCurva(p, riga(angoli[3]))->Senza;
    for (Percorso* q : {&conTutte, &senzaUna})
        std::erase_if(*q,
                      [&](const ElementoPercorso& e) { return Punto(e.VC) == angoli[3] && !e.DelPiano(); });
    EXPECT_EQ(Perdite({.Percorso = conTutte}, {.Percorso = senzaUna}), "curve: 1") << "its corner is unknown";
    ASSERT_TRUE(SpostaVertice(p, riga(spostato), angoli[2], {}).AltroAsse);
    EXPECT_NEAR(Asse(p).Pezzi().back().Fine(), Asse(strada).Pezzi().back().Fine(), 1e-3);
    EXPECT_EQ(Perdite({.Percorso = spaziosa}, {.Percorso = p}), "") << "its curves touch again";

    p = strada;
    std::erase_if(p, [&](const ElementoPercorso& e) { return e.DelPiano() && Punto(e.VC) == angoli[2]; });
    ASSERT_TRUE(SpostaVertice(p, 0, angoli[0] - Punto{0, 5}, {}).AltroAsse);
    EXPECT_NEAR(Asse(p).Pezzi().back().Fine(), Asse(strada).Pezzi().back().Fine(), 5) << "beyond a gap";

    p = strada;
    ElementoPercorso livelletta = p[riga(angoli[2])];
    livelletta.Gener.clear(), livelletta.Liv = 1, livelletta.Progres -= 47;
    livelletta.VC = Punto3(angoli[2] + (angoli[1] - angoli[2]) * 0.25, SenzaQuota);
    InserisciPunto(p, {}, livelletta);
    const Percorso comEra = p;
    EXPECT_EQ(SpostaVertice(p, riga(angoli[2]), spostato, {}).Come, EsitoRicalcolo::Rifiutata);
    EXPECT_EQ(p, comEra);
}

TEST(SpostaVertice, TakesAManholeOfAStraightRunWithItsDrop) {
    Percorso p;
    const auto aggiungi = [&](char tipo, double progressiva, double fine = 0) {
        ElementoPercorso e;
        e.Tratto = 1, e.Tipo = tipo, e.Progres = progressiva;
        e.VC = e.VI = Punto3(progressiva, 0), e.VF = Punto3(fine, 0);
        p.push_back(e);
    };
    for (const double dove : {0, 50, 100}) {
        aggiungi(Elemento::Vertice, dove);
        if (dove == 100) aggiungi(Elemento::Punto, dove);
        aggiungi(Elemento::Rettifilo, dove, dove + 50);
    }
    aggiungi(Elemento::Vertice, 150);
    for (const Punto dove : {Punto{96, 9}, Punto{100, 0}}) {
        const auto vertice = std::ranges::find_if(
            p, [](const ElementoPercorso& e) { return e.Tipo == Elemento::Vertice && e.Progres > 80; });
        const EsitoRicalcolo esito = SpostaVertice(p, int(vertice - p.begin()), dove, {});
        ASSERT_TRUE(esito.AltroAsse) << esito.Motivo.toStdString();
        const ElementoPercorso &qui = p[esito.Riga], &salto = p[esito.Riga + 1];
        EXPECT_EQ(salto.Tipo, Elemento::Punto);
        EXPECT_EQ(Punto(salto.VC), dove);
        EXPECT_EQ(salto.Progres, qui.Progres);
    }
}

TEST(SpostaVertice, RebuildsCurvesOfOtherPieces) {
    const struct {
        int Genere;
        GenereCurva::Valori Valori;
        const char* Pezzi;
        Punto Ultimo = {560, 150};
    } casi[] = {{Comandi::CurvaConClotoidiSimmetriche, {200}, "RLLR"},
                {Comandi::CurvaConParabole, {150, 40}, "RACAR"},
                {Comandi::CurvaAdArcoDiParabola, {60, 30}, "RAR"},
                {Comandi::CurvaADueCentri, {60, 70, 200}, "RCCR"},
                {Comandi::CurvaEsterna, {20, 140, 130, 15, 30, 25}, "RCRCRCR", {90, 153}},
                // Its outer arcs are equal, and longer than the one between them.
                {Comandi::CurvaEsterna, {20, 110, 110, 1, 60, 60}, "RCRCRCR", {90, 153}}};
    for (const auto& caso : casi) {
        Percorso p;
        const Punto angoli[] = {{0, 0}, {300, 0}, caso.Ultimo};
        for (int i = 0; i < 3; ++i) {
            ElementoPercorso e;
            e.Tratto = 1, e.Tipo = Elemento::Vertice, e.VC = Punto3(angoli[i], SenzaQuota);
            p.push_back(e);
            if (i == 2) break;
            e.Tipo = Elemento::Rettifilo, e.VI = e.VC, e.VF = Punto3(angoli[i + 1], SenzaQuota);
            p.push_back(e);
        }
        AggiornaProgressive(p, {});
        const EsitoCurva curva =
            GenereDiCurva(caso.Genere).Costruisci({p, {}, angoli[1], 2, {}, caso.Valori});
        ASSERT_TRUE(curva) << curva.Motivo.toStdString();
        p = curva.Dopo;
        for (const Punto dove : {Punto{300, 12}, angoli[1], Punto{300, -12}, angoli[1]}) {
            const auto vertice = std::ranges::find_if(
                p, [&](const ElementoPercorso& e) { return e.Tipo == Elemento::Vertice && e.VC.Est == 300; });
            const EsitoRicalcolo esito = SpostaVertice(p, int(vertice - p.begin()), dove, {});
            ASSERT_TRUE(esito.AltroAsse) << esito.Motivo.toStdString();
            std::string pezzi;
            for (const ElementoPercorso& e : p)
                if (e.DelPiano()) pezzi += e.Tipo;
            EXPECT_EQ(pezzi, caso.Pezzi);
            SenzaSalti(p);
        }
        const Asse prima(curva.Dopo), dopo(p);
        for (size_t i = 0; i < prima.Pezzi().size(); ++i)
            EXPECT_LT(Distanza2D(prima.Pezzi()[i].Piano.Fine(), dopo.Pezzi()[i].Piano.Fine()), 1e-3) << i;
    }
}
