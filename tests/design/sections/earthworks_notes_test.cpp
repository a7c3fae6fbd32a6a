#include "design/sections/earthworks_notes.h"

#include <gmock/gmock.h>

#include "jobs/measured_layers.h"
#include "section_cases.h"
#include "support/test_job.h"

namespace {

ElementoPercorso Record(char tipo, double progressiva, int tratto = 1) {
    ElementoPercorso e;
    e.Tratto = tratto, e.Tipo = tipo, e.Progres = e.ProgTot = progressiva;
    return e;
}
ElementoPercorso Sezione(int codice, double progressiva, int tratto = 1) {
    ElementoPercorso e = Record(Elemento::Sezione, progressiva, tratto);
    e.CodSez = codice, e.NomeSez = "s" + QString::number(codice);
    return e;
}
ElementoPercorso Rettifilo(double lunghezza, int tratto = 1) {
    ElementoPercorso e = Record(Elemento::Rettifilo, 0, tratto);
    e.VF = Punto3(lunghezza, 0, SenzaQuota);
    return e;
}

using NoteDelComputo = ConLavoro;

TEST_F(NoteDelComputo, TellWhereTheRoadAndItsSectionsDontMeet) {
    const auto note = [this](const Percorso& percorso) {
        Computo c{"Strada", StratiDiProva, {{1, "Asse", {}, 0}, {2, "Ramo", {}, 0}}, {}, {}, {}};
        for (const ElementoPercorso& e : percorso)
            if (e.Tipo == Elemento::Sezione) c.Sezioni.push_back({e, {}});
        LasciaChiAspetta(c, percorso);
        return NoteComputo(Prova, c, percorso).join('\n').toStdString();
    };
    const auto con = [](double lunghezza, std::initializer_list<double> sezioni) {
        Percorso percorso = {Rettifilo(lunghezza)};
        for (const double progressiva : sezioni)
            percorso.push_back(Sezione(int(percorso.size()), progressiva));
        return percorso;
    };
    EXPECT_EQ(note(con(100, {20, 40, 60, 80})), "") << "no more than between two sections";
    EXPECT_EQ(note(con(120, {40, 60, 80, 110})), "Senza sezioni: da 0.000 a 40.000");
    EXPECT_EQ(note(con(70, {-30, 10, 30, 50, 70.005, 90})),
              "ATTENZIONE! Sezioni senza più l'asse, tralasciate:\n  s1, s6");
    EXPECT_THAT(note(con(70, {80, 90})), testing::EndsWith("Senza sezioni: da 0.000 a 70.000"));
    Percorso due = con(100, {0, 20});
    due.push_back(Sezione(9, 500, 2));  // without an axis
    EXPECT_EQ(note(due), "Senza sezioni: Asse da 20.000 a 100.000");
    due.push_back(Rettifilo(900, 2));
    EXPECT_EQ(note(due),
              "Senza sezioni: Asse da 20.000 a 100.000, Ramo da 0.000 a 500.000, Ramo da 500.000 a 900.000");
}

// Sections every 20 m, a side road from the middle, and one that goes on at the end.
TEST_F(NoteDelComputo, NameTheLastMetresThatCostSomething) {
    const auto rettifilo = [](int tratto, Punto da, Punto a) {
        ElementoPercorso e = Record(Elemento::Rettifilo, 0, tratto);
        e.VI = Punto3(da, SenzaQuota), e.VF = Punto3(a, SenzaQuota);
        return e;
    };
    const auto note = [&](double lunghezza, double area, const Percorso& altre = {}) {
        Percorso percorso = {rettifilo(1, {0, 0}, {lunghezza, 0})};
        for (int i = 0; i < 6; ++i) percorso.push_back(Sezione(i + 1, 20 * i));
        percorso.insert(percorso.end(), altre.begin(), altre.end());
        Computo c{"Strada", StratiDiProva, {}, {}, {{1, 2}}, {{}}};
        for (const ElementoPercorso& e : percorso)
            if (e.Tipo == Elemento::Sezione) {
                c.Sezioni.push_back({e, {}});
                c.Aree[0].emplace_back().Totale = {-area / 2, area / 2};
            }
        return NoteComputo(Prova, c, percorso).join('\n').toStdString();
    };
    EXPECT_EQ(note(114, 20), "Senza sezioni: da 100.000 a 114.000");
    EXPECT_EQ(note(104, 3), "Senza sezioni: da 100.000 a 104.000");
    EXPECT_EQ(note(104, 2), "") << "8 m³";
    EXPECT_EQ(note(100.9, 20), "");
    for (const double bordo : {0.0, 4.0})
        EXPECT_EQ(note(100, 20, {rettifilo(2, {50, bordo}, {50, 60}), Sezione(7, 15, 2), Sezione(8, 35, 2)}),
                  "Senza sezioni: 2 da 35.000 a " + std::to_string(60 - int(bordo)) + ".000")
            << "where a side road begins the other one is billed";
    EXPECT_EQ(note(114, 20, {rettifilo(2, {114, 0}, {200, 0})}),
              "Senza sezioni: da 100.000 a 114.000\nTronchi che non sono in questo computo: 2");
}

// A road in lots: what lies at their boundary belongs to neither bill.
TEST_F(NoteDelComputo, NameThePartOfAStretchAtItsBoundary) {
    const auto tronco = [](int tratto, Punto da, Punto a) {
        ElementoPercorso e = Record(Elemento::Rettifilo, 0, tratto);
        e.VI = Punto3(da, SenzaQuota), e.VF = Punto3(a, SenzaQuota);
        return e;
    };
    const Percorso strada = {tronco(1, {0, 0}, {100, 0}),
                             Sezione(1, 0),
                             Sezione(2, 50),
                             Sezione(3, 98),
                             tronco(2, {100, 0}, {100, 40}),
                             tronco(3, {100, 40}, {300, 40}),
                             Sezione(4, 30, 3),
                             Sezione(5, 200, 3)};
    const auto note = [this](const Percorso& percorso, std::set<int> tratti, double area = 1) {
        Computo c{"Strada", StratiDiProva, {}, {}, {{1, 2}}, {{}}};
        for (const ElementoPercorso& e : percorso)
            if (e.Tipo == Elemento::Sezione && tratti.contains(e.Tratto)) c.Sezioni.push_back({e, {}});
        LasciaChiAspetta(c, percorso);
        c.Aree[0].assign(c.Sezioni.size(), {.Totale = {0, area}});
        c.Confini = ConfiniFraTronchi(percorso);
        return NoteComputo(Prova, c, percorso).join('\n').toStdString();
    };
    const auto confini = ConfiniFraTronchi(strada);
    ASSERT_EQ(confini.size(), 1u) << "whatever lies between them without sections";
    EXPECT_EQ(confini[0].Sezione1, 3);
    EXPECT_EQ(confini[0].Sezione2, 4);
    EXPECT_NEAR(confini[0].Distanza, 2 + 40 + 30, 1e-9);
    // Nor does it matter where they stand, or who waits beyond an end.
    Percorso altrimenti = strada;
    altrimenti.push_back(Sezione(9, 130));
    std::ranges::reverse(altrimenti);
    ASSERT_EQ(ConfiniFraTronchi(altrimenti).size(), 1u);
    EXPECT_EQ(ConfiniFraTronchi(altrimenti)[0].Sezione1, 3);
    EXPECT_EQ(ConfiniFraTronchi(altrimenti)[0].Sezione2, 4);
    for (const ElementoPercorso& sola : {strada[3], strada[6]})
        EXPECT_TRUE(CalcolaVolumi(confini, {{sola, {}}}, {{}}, FormulaVolumi::Classica).empty());
    EXPECT_EQ(note(strada, {1}),
              "Senza sezioni: da 98.000 a 100.000\nTronchi che non sono in questo computo: 2, 3");
    EXPECT_EQ(note(strada, {3}),
              "Senza sezioni: da 0.000 a 30.000\nTronchi che non sono in questo computo: 1, 2");
    EXPECT_EQ(note(strada, {1, 3}), "") << "its volume is named";
    EXPECT_EQ(note(strada, {1, 3}, 0), "Tronchi che non sono in questo computo: 2");

    // A damaged job: one that waits has the code of the only one of another stretch.
    const Percorso doppia = {strada[0],         Sezione(1, 50),     strada[5],
                             Sezione(2, 30, 3), Sezione(1, 900, 3), strada[4]};
    EXPECT_THAT(note(doppia, {1, 3}), testing::EndsWith("Tronchi che non sono in questo computo: 2"));

    Percorso bivio = strada;
    bivio.push_back(tronco(4, {100, 0}, {200, -90}));
    EXPECT_TRUE(ConfiniFraTronchi(bivio).empty()) << "nobody knows where the road goes on";
    bivio.push_back(tronco(5, {100, 0}, {150, 0})), bivio.push_back(Sezione(6, 20, 5));
    ASSERT_EQ(ConfiniFraTronchi(bivio).size(), 1u) << "straight on";
    EXPECT_EQ(ConfiniFraTronchi(bivio)[0].Sezione2, 6);
    // Their ends lie 8 mm apart, so that only two of them meet.
    const Percorso anello = {tronco(1, {0, 0}, {100, 0}), Sezione(1, 50), tronco(2, {100, 0.008}, {100, 40}),
                             tronco(3, {100, 40}, {100, 0.016})};
    EXPECT_TRUE(ConfiniFraTronchi(anello).empty()) << "a ring without sections leads nowhere";
    const Percorso giro = {tronco(1, {0, 0}, {100, 0}), Sezione(1, 50), tronco(2, {100, 0}, {100, 40}),
                           tronco(3, {100, 40}, {0, 0})};
    EXPECT_TRUE(ConfiniFraTronchi(giro).empty()) << "nor one that comes back to them";
    Percorso sulConfine = strada;
    sulConfine[3].Progres = 99.9995, sulConfine[6].Tratto = 2, sulConfine[6].Progres = 0;
    for (const RConfine& c : ConfiniFraTronchi(sulConfine)) EXPECT_EQ(c.Sezione1, 4) << "nothing is missing";
    EXPECT_EQ(note(sulConfine, {1, 2, 3}), "");
}

// The program's own ground on the axis, and what was measured beside it or there.
TEST_F(NoteDelComputo, KnowTwoElevationsFromOne) {
    Percorso percorso = {Rettifilo(10), Sezione(1, 0), Sezione(2, 10)};
    for (const double mezzo : {100.0, 100.0015, 100.002}) {
        Computo c{"Strada", StratiDiProva, {}, {{percorso[1], {}}, {percorso[2], {}}}, {}, {}};
        AggiungiStrato(c.Sezioni[0].Punti, 1, {{-5, 99}, {0, 100}, {0.001, mezzo}, {5, 99}});
        AggiungiStrato(c.Sezioni[1].Punti, 1, {{-5, mezzo}, {0, 100}, {5, mezzo}});
        for (RSez& s : c.Sezioni) s.Punti[1].Origin = DellaLivelletta;
        EXPECT_EQ(NoteComputo(Prova, c, percorso).size(), mezzo == 100.002) << mezzo;
    }
}

// Ground that is taken away below a cutting: 4 m² of it are dug for both.
TEST(ScavoInPiuTotali, IsSaidOnce) {
    ListaStrati strati = StratiDiProva;
    strati.push_back({"Bonifica", 5, TipoDaOrdinare, 1});
    Computo c{"Strada", strati, {}, {}, {{1, 2}, {5, 1}}, {}};
    const char* origine = "";
    double pavimento = 0;
    const auto nota = [&](double progetto, double fondo) {
        c.Sezioni.clear();
        for (const double progressiva : {0.0, 30.0}) {
            PuntiSezione& punti = c.Sezioni.emplace_back(Sezione(int(progressiva) + 1, progressiva)).Punti;
            AggiungiStrato(punti, 1, {{-9, 100}, {9, 100}});
            AggiungiStrato(punti, 2, {{-4, 100}, {-4, progetto}, {4, progetto}, {4, 100}});
            AggiungiStrato(punti, 5, {{-2, 100}, {-2, fondo}, {2, fondo}, {2, 100}});
            if (pavimento > 0)
                AggiungiStrato(punti, 6, {{-4, progetto - pavimento}, {4, progetto - pavimento}});
            for (RPSez& p : punti)
                if (p.Strato == 5) p.Nota = NotaBonifica.toString(), p.Origin = origine;
        }
        c.Aree = CalcolaAree(c.Sezioni, c.Strati, c.Coppie, {}, true);
        const bool finoAlFondo = !FinoAlFondo(c, FormulaVolumi::Classica, {}).isEmpty();
        return ScavoInPiuTotali(c, FormulaVolumi::Classica, {}, finoAlFondo).join('\n').toStdString();
    };
    EXPECT_EQ(nota(99, 98),
              "Scavato una volta sola, ma in più di un totale (Progetto, Bonifica): 120.000 m³");
    EXPECT_EQ(nota(98, 99),
              "Scavato una volta sola, ma in più di un totale (Progetto, Bonifica): 120.000 m³");
    EXPECT_EQ(nota(102, 99), "") << "below a bank it is dug for one only";
    origine = CopiatoComeFatto;
    EXPECT_EQ(nota(99, 98), "") << "a month that is closed isn't dug again";
    origine = "";
    c.Coppie = {{1, 2}, {2, 5}};
    EXPECT_EQ(nota(99, 98), "") << "from the design down";

    // A pavement of 50 cm lies in the same earth, and has a total below the others.
    const std::string progetto =
                          "Scavato una volta sola, ma in più di un totale (Progetto, Bonifica): 60.000 m³",
                      fondo =
                          "Scavato una volta sola, ma in più di un totale (*Quota progetto minima*, "
                          "Bonifica): 120.000 m³";
    c.Strati.push_back({"Fondazione", 6, TipoFondazione, 2});
    pavimento = 0.5;
    c.Coppie = {{1, 2}, {1, 5}};
    EXPECT_EQ(nota(99.5, 99), progetto + '\n' + fondo);
    EXPECT_EQ(nota(100, 99),
              "Scavato una volta sola, ma in più di un totale (*Quota progetto minima*, "
              "Bonifica): 60.000 m³");
    c.Coppie = {{1, 2}, {1, 5}, {1, StratoProgettoMinima}};
    EXPECT_EQ(nota(99.5, 99), progetto + '\n' + fondo) << "whoever asks for that total himself";
    c.Coppie = {{1, 5}, {1, StratoProgettoMinima}};
    EXPECT_EQ(nota(99.5, 99), fondo);
    c.Coppie = {{1, 5}};
    EXPECT_EQ(nota(99.5, 99), "") << "there is one total";
}

// A bank 1 m high, with what lies below it on layer 5.
TEST(FinoAlFondo, IsSaidOfPavements) {
    const struct {
        const char* Nome;
        int Tipo, Riferito;
        double Quota, Dopo;  // in the two sections
        bool Detto;
        const char* Nota = "";
        double Bordo = 3;
        const char* Totali = "scavo 0.000, riporto 150.000";
    } casi[] = {{"a pavement", TipoStrada, 2, 100.5, 100.5, true},
                {"a foundation", TipoFondazione, 2, 100.5, 100.5, true},
                {"a deep one", TipoFondazione, 2, 99, 99, true, "", 3, "scavo -180.000, riporto 60.000"},
                {"a bridge", 25, 2, 100.5, 100.5, false},
                {"ground that is taken away", TipoFondazione, 2, 100.5, 100.5, false, "Bonifica"},
                {"a pavement above the road", TipoStrada, 2, 101.1, 101.1, false},
                {"another design", TipoStrada, 1, 100.5, 100.5, false},
                {"a variant that comes down", TipoStrada, 2, 101, 100.5, false},
                {"a lower one", TipoStrada, 2, 99, 99, false},
                {"a path beside the road", TipoStrada, 2, 100.5, 100.5, false, "", 12}};
    for (const auto& caso : casi) {
        ListaStrati strati = StratiDiProva;
        strati.push_back({"Fondo", 5, caso.Tipo, caso.Riferito});
        Computo c{"Strada", strati, {}, {}, {{1, 2}}, {}};
        for (const double progressiva : {0.0, 30.0}) {
            PuntiSezione& punti = c.Sezioni.emplace_back(Sezione(int(progressiva) + 1, progressiva)).Punti;
            const double quota = progressiva == 0 ? caso.Quota : caso.Dopo;
            AggiungiStrato(punti, 1, {{-9, 100}, {9, 100}});
            AggiungiStrato(punti, 2, {{-4, 100}, {-4, 101}, {4, 101}, {4, 100}});
            AggiungiStrato(punti, 5, {{caso.Bordo - 6, quota}, {caso.Bordo, quota}});
            for (RPSez& p : punti)
                if (p.Strato == 5) p.Nota = caso.Nota;
        }
        EXPECT_EQ(FinoAlFondo(c, FormulaVolumi::Classica, {}).join('\n').toStdString(),
                  caso.Detto
                      ? "I totali fra Terreno e Progetto arrivano alla superficie finita. Fino al fondo "
                        "di Fondo: " +
                            std::string(caso.Totali) + " (coppia Terreno e *Quota progetto minima*)."
                      : "")
            << caso.Nome;
    }
}

// One metre lower from 50 m on, in the grade line or in the ground.
TEST(SezioniSuSalti, AreThoseThatCountOneElevationOfTwo) {
    const struct {
        std::vector<double> Sezioni;
        std::set<int> Trovate;
    } casi[] = {{{20, 50, 80}, {2}},           {{20, 49, 80}, {}},
                {{20, 50, 50.01, 80}, {}},     {{20, 50.001, 80}, {2}},
                {{20, 49.98, 50, 80}, {2, 3}}, {{20, 80}, {}}};
    for (const bool terreno : {false, true})
        for (const double largo : {0.0, 0.001}) {
            Percorso profilo = {Rettifilo(100)};
            for (const auto& [progressiva, quota] :
                 {std::pair(0.0, 100.0), {50, 100}, {50 + largo, 99}, {100, 99}}) {
                ElementoPercorso& e = profilo.emplace_back(Record(Elemento::Punto, progressiva));
                if (terreno)
                    e.VC.Quota = quota;
                else
                    e.Liv = 1, e.QProg = quota;
            }
            for (const auto& [sezioni, trovate] : casi) {
                ListaSezioni lista;
                for (const double progressiva : sezioni) {
                    lista.push_back({Sezione(int(lista.size()) + 1, progressiva), {}});
                    if (terreno) lista.back().Testa.VC.Quota = progressiva > 50 + largo ? 99 : 100;
                }
                EXPECT_EQ(SezioniSuSalti(profilo, lista), trovate)
                    << terreno << ' ' << largo << ' ' << &trovate - &casi[0].Trovate;
            }
        }

    // The corner of a curve has its ground beside the road.
    ElementoPercorso sezione = Sezione(1, 50), angolo = Record(Elemento::Vertice, 50);
    sezione.VC = Punto3(50, 0, 100);
    angolo.Sottotipo = "R", angolo.Liv = 1, angolo.QProg = 101, angolo.VC = Punto3(50, 20, 107);
    EXPECT_EQ(SezioniSuSalti({Rettifilo(100), sezione, angolo}, {{sezione, {}}}), std::set<int>());
}

}  // namespace
