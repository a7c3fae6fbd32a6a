#include "design/profile/profile_edits.h"

#include <gtest/gtest.h>

#include <functional>
#include <map>

#include "design/route/axis.h"
#include "design/route/axis_change.h"
#include "design/route/joined_stretches.h"
#include "design/route/route_edits.h"
#include "jobs/archives/points.h"
#include "jobs/archives/sections.h"
#include "jobs/tables/table_file.h"
#include "platform/paths.h"

namespace {

constexpr Punto Origine{1650000, 4870000};

ElementoPercorso Retta(Punto da, Punto a, int tratto = 1) {
    ElementoPercorso e;
    e.Tratto = tratto, e.Tipo = Elemento::Rettifilo;
    e.VI = Punto3(Origine + da, 10), e.VF = Punto3(Origine + a, 20);
    return e;
}

ElementoPercorso Puntuale(char tipo, Punto dove, int tratto = 1) {
    ElementoPercorso e;
    e.Tratto = tratto, e.Tipo = tipo;
    e.VC = Punto3(Origine + dove, SenzaQuota);
    return e;
}

ElementoPercorso A(ElementoPercorso e, double progressiva) {
    e.Progres = e.ProgTot = progressiva;
    return e;
}

// A corner at (100, 0) in stretch 1, and a straight of another stretch.
Percorso Angolo() {
    return {Puntuale('V', {0, 0}),
            Retta({0, 0}, {100, 0}),
            A(Puntuale('V', {100, 0}), 100),
            A(Retta({100, 0}, {100, 50}), 100),
            A(Puntuale('V', {100, 50}), 150),
            Retta({0, 0}, {30, 0}, 2)};
}

Tabella Vuota(const char* struttura) {
    ImpostaCartelle(TRELVO_DATA, {});
    const Tabella tabella = *NuovaTabella(struttura, "prova");
    ImpostaCartelle({}, {});
    return tabella;
}

}  // namespace

TEST(ProfileEdits, NewElementsStandWhereTheAxisIs) {
    const ListaTronchi tronchi = {{1, "", "", 1000}};
    const struct {
        const char* Caso;
        Inserito (*Fai)(Percorso&, const ListaTronchi&);
        int Riga;
        Punto Dove;
        double Progres;
    } casi[] = {
        {"a straight before another",
         [](Percorso& p, const ListaTronchi& t) { return InserisciRettifilo(p, t, 3, Posto::Qui); },
         3,
         {100, 0},
         100},
        {"a straight at the end, although a vertex is the last record",
         [](Percorso& p, const ListaTronchi& t) { return InserisciRettifilo(p, t, 0, Posto::FineTronco); },
         5,
         {100, 50},
         150},
        {"a curve after a straight",
         [](Percorso& p, const ListaTronchi& t) { return InserisciCurva(p, t, 1, Posto::Qui); },
         2,
         {100, 0},
         100},
        {"a section where an element begins",
         [](Percorso& p, const ListaTronchi& t) {
             return InserisciPuntuale(p, t, 3, Elemento::Sezione, Posto::Qui, {});
         },
         3,
         {100, 0},
         100},
        {"a section at the end",
         [](Percorso& p, const ListaTronchi& t) {
             return InserisciPuntuale(p, t, 0, Elemento::Sezione, Posto::FineTronco, {});
         },
         5,
         {100, 50},
         150},
    };
    for (const auto& caso : casi) {
        Percorso p = Angolo();
        const Inserito fatto = caso.Fai(p, tronchi);
        ASSERT_EQ(fatto.Riga, caso.Riga) << caso.Caso;
        const ElementoPercorso& e = p[fatto.Riga];
        EXPECT_EQ(e.Tratto, 1) << caso.Caso;
        EXPECT_EQ(Punto(e.VI), Origine + caso.Dove) << caso.Caso;
        EXPECT_NEAR(e.Progres, caso.Progres, 1e-9) << caso.Caso;
        EXPECT_NEAR(e.ProgTot, caso.Progres + 1000, 1e-9) << caso.Caso;
        EXPECT_TRUE(fatto.Avviso.isEmpty()) << caso.Caso;
    }

    Percorso p = Angolo();
    const ElementoPercorso curva = p[InserisciCurva(p, tronchi, 1, Posto::Qui).Riga];
    EXPECT_NEAR(curva.DirPrec, 300, 1e-9);
    EXPECT_NEAR(std::fmod(curva.DirSucc, 400), 0, 1e-9);
    EXPECT_EQ(InserisciCurva(p, tronchi, 0, Posto::Qui).Riga, -1) << "a vertex has no direction";

    Percorso vuoto;
    EXPECT_FALSE(InserisciRettifilo(vuoto, tronchi, -1, Posto::Qui).Avviso.isEmpty());
    EXPECT_EQ(vuoto.size(), 1u);
}

TEST(ProfileEdits, JoinedStretchesGoOnFromEachOther) {
    Percorso p = Angolo();
    p.push_back(Retta({0, 0}, {5, 0}, 3));
    EXPECT_FALSE(SommaTronchi(p, {}, 1, 9));
    EXPECT_EQ(p[0].Tratto, 1);
    p[5].VI = Punto3(Origine + Punto{100, 50}, 0), p[5].VF = Punto3(Origine + Punto{130, 50}, 0);
    // In whatever order they are named and numbered: number and start are those of the first on the road.
    for (const bool contrari : {false, true}) {
        Percorso q = p;
        if (contrari)
            for (ElementoPercorso& e : q) e.Tratto = e.Tratto == 1 ? 2 : e.Tratto == 2 ? 1 : e.Tratto;
        const int primo = contrari ? 2 : 1;
        ASSERT_TRUE(SommaTronchi(q, {{primo, "", "", 500}, {3 - primo, "", "", 90}}, 2, 1));
        EXPECT_EQ(q[5].Tratto, primo);
        EXPECT_NEAR(q[5].Progres, 150, 1e-9);
        EXPECT_NEAR(q[5].ProgTot, 650, 1e-9);
        EXPECT_EQ(q[6].Progres, 0);
    }
    // Who waits beyond the joint goes on waiting beside it.
    p.push_back(A(Puntuale(Elemento::Sezione, {100, 60}), 160)), p.back().CodSez = 7;
    p.push_back(A(Puntuale(Elemento::Sezione, {90, 50}, 2), -10)), p.back().CodSez = 8;
    ASSERT_TRUE(SommaTronchi(p, {}, 1, 2));
    EXPECT_EQ(SezioniInAttesa(p), (std::set{7, 8}));
}

TEST(ProfileEdits, PointsGoWithTheirSection) {
    Tabella sezioni = Vuota("SEZIONE");
    AggiungiRecord<RPSez>(sezioni, {{.Tratto = 1, .Sezione = 7}, {.Tratto = 1, .Sezione = 8}});
    TogliPuntiSezioni(sezioni, {7});
    ASSERT_EQ(sezioni.Righe(), 1);
    EXPECT_EQ(LeggiRecord<RPSez>(sezioni)[0].Sezione, 8);
}

TEST(ProfileEdits, NumbersAndTotalChainages) {
    Percorso p = Angolo();
    p.push_back(Puntuale('V', {0, 0}, 2));
    const auto nomi = [&p] {
        QString nomi;
        for (const ElementoPercorso& e : p) nomi += e.VC.Punto;
        return nomi;
    };
    RinumeraPunti(p, true);
    EXPECT_EQ(nomi(), "V1V2V3V1");
    RinumeraPunti(p, false);
    EXPECT_EQ(nomi(), "V1V2V3V4");

    p[4].Progres = 90;
    const QStringList relazione = CalcolaProgressiveTotali(p, {{1, "Asse", "", 1000}, {4, "Vuoto"}}, "prova");
    EXPECT_EQ(p[3].ProgTot, 1100);
    EXPECT_EQ(p[5].ProgTot, 0) << "of a stretch that isn't known";
    EXPECT_EQ(relazione.filter("posizione 5 del tratto con codice 1").size(), 1);
    EXPECT_EQ(relazione.filter("finale: m. 1090.000").size(), 1);
    EXPECT_EQ(relazione.last(), "   Distanza progressiva finale: m. 0.000");
}

TEST(ProfileEdits, AChainOfSurveyPointsBecomesARoute) {
    Tabella punti = Vuota("PUNTI");
    AccodaPuntoArchivio(punti, {"a1", "", 1000, 0, 5});
    AccodaPuntoArchivio(punti, {"a2", "", 1030, 40});
    AccodaPuntoArchivio(punti, {"a3", "", 1030, 50, 7});
    const auto nome = [](const char* n, int tratto) {
        ElementoPercorso e;
        e.Altim = ' ', e.Tratto = tratto, e.VC.Polig = n;
        return e;
    };
    Percorso p = {nome("A1 ", 1), nome("x", 0), nome("a2", 0), nome("a3", 1), nome("a1", 2), nome("a3", 2)};
    QStringList mancanti;
    ASSERT_TRUE(CalcoloPerPunti(p, punti, {{2, "", "", 100}}, mancanti));
    AggiungiRettifiliMancanti(p, {});
    EXPECT_EQ(mancanti, QStringList("X"));
    EXPECT_NEAR(Asse(p, 1).Pezzi().back().Fine(), 60, 1e-9);
    ASSERT_EQ(Asse(p, 2).Pezzi().size(), 1u) << "no straight leads from one stretch to the next";
    EXPECT_NEAR(p.back().ProgTot, 100 + std::hypot(30, 50), 1e-9);

    // One more is typed after the survey got new numbers.
    Tabella rinumerati = Vuota("PUNTI");
    AccodaPuntoArchivio(rinumerati, {"a3", "", 1000, 0, 5});
    AccodaPuntoArchivio(rinumerati, {"a1", "", 1030, 50, 7});
    Percorso altra = p;
    altra.push_back(nome("a1", 2));
    mancanti.clear();
    ASSERT_TRUE(CalcoloPerPunti(altra, rinumerati, {{2, "", "", 100}}, mancanti, p));
    for (size_t i = 0; i < p.size(); ++i) EXPECT_EQ(Punto(altra[i].VC), Punto(p[i].VC)) << i;
    EXPECT_EQ(Punto(altra.back().VC), Punto(1030, 50));

    // Another survey has points of these names, too.
    AccodaPuntoArchivio(punti, {"a1", "", 2000, 0, 5});
    AccodaPuntoArchivio(punti, {"a2", "", 0, 0, 5});
    for (const auto& [scelto, scritto, dove] : {std::tuple(3, "", Punto{2000, 0}),  // row of the point, name
                                                {4, "", {0, 0}},
                                                {4, "a1", {1000, 0}},
                                                {0, "a1", {1000, 0}}}) {
        Tabella tabella = Vuota("PROFILO");
        AggiungiRecord(tabella, p);
        NominaPunto(tabella, 0, Legame<PuntoRilievo>(punti).Leggi(punti, scelto));
        if (*scritto) tabella.Scrivi(0, tabella.Campo(u"VC_POLIG"), QString(scritto));
        Percorso cambiato = LeggiRecord<ElementoPercorso>(tabella);
        ASSERT_TRUE(CalcoloPerPunti(cambiato, punti, {}, mancanti, p));
        EXPECT_EQ(Punto(cambiato[0].VC), dove) << scelto << scritto;
    }

    ElementoPercorso sulRettifilo = p[0];  // of the grade line
    sulRettifilo.VC = Punto3(1015, 20, 5), sulRettifilo.Progres = 25;
    InserisciPunto(p, {}, sulRettifilo);
    const size_t prima = p.size();
    AggiungiRettifiliMancanti(p, {});
    EXPECT_EQ(p.size(), prima);

    p[0].Tipo = Elemento::Curva, p[0].Altim = 'P';
    const Percorso conCurva = p;
    EXPECT_FALSE(CalcoloPerPunti(p, punti, {}, mancanti));
    EXPECT_EQ(p, conCurva);
}

TEST(ProfileEdits, ARoadOfTypedPointsIsMended) {
    Tabella punti = Vuota("PUNTI");
    const std::map<QString, Punto> posti = {{"A", {1000, 0}}, {"B", {1060, 80}}, {"C", {1200, 40}},
                                            {"D", {1300, 0}}, {"E", {1000, 90}}, {"F", {1100, 90}},
                                            {"G", {1180, 40}}};
    for (const auto& [nome, p] : posti) AccodaPuntoArchivio(punti, {nome, "", p.Est, p.Nord, 5});
    const auto vertice = [](const char* nome, int tratto = 1) {
        ElementoPercorso e;
        e.Tipo = Elemento::Vertice, e.Tratto = tratto, e.VC.Polig = nome;
        return e;
    };
    const auto calcola = [&](Percorso& p, const Percorso& prima) {
        QStringList mancanti;
        EXPECT_TRUE(CalcoloPerPunti(p, punti, {}, mancanti, prima));
        AggiungiRettifiliMancanti(p, {}, {prima, prima});
    };
    Percorso strada = {vertice("A"), vertice("B"), vertice("D"), vertice("E", 2), vertice("F", 2)};
    calcola(strada, {});
    strada[2].Liv = 1;  // B, with its vertical curve
    ElementoPercorso curva = A(Puntuale(Elemento::Curva, posti.at("B") - Origine), 70);
    curva.Altim = 'A', curva.Tangente = 30;
    strada.insert(strada.begin() + 2, curva);

    const auto nomina = [](Percorso& p, const char* era, const char* ora) {
        std::ranges::find(p, era, [](const auto& e) { return e.VC.Polig; })->VC.Polig = ora;
    };
    const struct {
        const char* Strada;
        std::function<void(Percorso&)> Cambia;
    } casi[] = {
        {"ABCD", [&](Percorso& p) { p.insert(p.begin() + 5, vertice("C")); }},
        {"ABDC", [&](Percorso& p) { p.push_back(vertice("C")); }},  // clicked, behind the other stretch
        {"ACD", [&](Percorso& p) { nomina(p, "B", "C"); }},
        {"ADB", [&](Percorso& p) { nomina(p, "D", "x"), nomina(p, "B", "D"), nomina(p, "x", "B"); }},
        {"AD", [&](Percorso& p) { p.erase(p.begin() + 3); }},
        {"BD", [&](Percorso& p) { p.erase(p.begin()); }},
        {"ABD", [&](Percorso& p) { p.push_back(vertice("G")); }},  // along the road
        {"ABDA", [&](Percorso& p) { p.push_back(Retta(posti.at("D") - Origine, posti.at("A") - Origine)); }},
    };
    for (const auto& caso : casi) {
        SCOPED_TRACE(caso.Strada);
        Percorso p = strada;
        caso.Cambia(p);
        calcola(p, strada);
        const Asse asse(p, 1);
        const QString nomi = caso.Strada;
        ASSERT_EQ(asse.Pezzi().size(), size_t(nomi.size() - 1));
        for (size_t i = 0; i < asse.Pezzi().size(); ++i) {
            const ElementoPiano& piano = asse.Pezzi()[i].Piano;
            EXPECT_LT(Lunghezza(piano.Inizio() - posti.at(nomi[qsizetype(i)])), 1e-6) << i;
            EXPECT_LT(Lunghezza(piano.Fine() - posti.at(nomi[qsizetype(i) + 1])), 1e-6) << i;
        }
        EXPECT_EQ(Asse(p, 2).Pezzi().size(), 1u);
        const auto guida = std::ranges::find(p, 1, &ElementoPercorso::Liv);
        if (guida == p.end()) continue;
        const auto sua = std::ranges::find_if(p, &ElementoPercorso::Altimetrico);
        EXPECT_EQ(Punto(sua->VC), Punto(guida->VC));
        EXPECT_NEAR(sua->Progres, guida->Progres - 30, 1e-9);
    }
}

// A section stands at the end, beside the corner with which the grade line ends.
TEST(ProfileEdits, AnElevationTypedAtAnEndIsThatOfTheGradeLine) {
    Percorso percorso = Angolo();
    percorso[2].Liv = percorso[4].Liv = 1, percorso[2].QProg = percorso[4].QProg = 12;
    percorso.insert(percorso.begin() + 4, A(Puntuale('S', {100, 49.99}), 149.99));
    percorso[4].QProg = 12;
    Tabella tabella = Vuota("PROFILO");
    AggiungiRecord(tabella, percorso);
    const auto scrivi = [&](int riga, QStringView campo, double valore) {
        tabella.Scrivi(riga, tabella.Campo(campo), valore);
        CellaScritta(tabella, {}, riga, tabella.Campo(campo));
        percorso = LeggiRecord<ElementoPercorso>(tabella);
    };
    scrivi(4, u"QPROG", 13);
    EXPECT_EQ(percorso[5].QProg, 13);
    scrivi(4, u"LIV", 1);
    EXPECT_EQ(percorso[5].Liv, 0) << "one vertex is enough";
    for (const int scelto : {1, 0}) {
        scrivi(5, u"LIV", scelto);
        EXPECT_EQ(percorso[4].Liv, 1 - scelto) << "the section gets back what the corner had from it";
    }
    scrivi(2, u"QPROG", 11);
    EXPECT_EQ(percorso[4].QProg, 13) << "that one stands far from the end";
}

// A point that was typed on an axis stands there, also at 0, 0; so does projected ground that is corrected.
TEST(ProfileEdits, WhoIsTypedOnAnAxisHasAPlace) {
    ElementoPercorso retta;
    retta.Tratto = 1, retta.Tipo = Elemento::Rettifilo, retta.VF.Est = 100;
    Percorso percorso = {retta};
    const int riga = InserisciPuntuale(percorso, {}, 0, Elemento::Punto, Posto::Qui, {}).Riga;
    EXPECT_FALSE(SoloProgressiva(percorso[size_t(riga)]));

    percorso[size_t(riga)].Gener = DaProiezione;
    Tabella tabella = Vuota("PROFILO");
    AggiungiRecord(tabella, percorso);
    CellaScritta(tabella, {}, riga, tabella.Campo(u"VC_QUOTA"));
    const ElementoPercorso corretto = LeggiRecord<ElementoPercorso>(tabella)[size_t(riga)];
    EXPECT_NE(corretto.Gener, DaProiezione);
    EXPECT_FALSE(SoloProgressiva(corretto));
}
