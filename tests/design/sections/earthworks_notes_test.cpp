#include "design/sections/earthworks_notes.h"

#include <gmock/gmock.h>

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
