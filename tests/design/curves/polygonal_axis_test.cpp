#include "design/curves/polygonal_axis.h"

#include <gtest/gtest.h>

#include "cad/entities/command_codes.h"
#include "design/curves/constructions.h"
#include "design/curves/linked_curves.h"
#include "design/profile/vertical_curves.h"
#include "design/route/axis.h"
#include "design/route/grade_line.h"
#include "design/route/new_sections.h"
#include "design/route/road.h"
#include "jobs/archives/polygonal.h"
#include "platform/messages.h"
#include "support/test_job.h"

namespace {

class AsseDallaPoligonale : public ConLavoro {
 protected:
    void Vertici(const std::vector<Punto3>& vertici) {
        Poligonale poligonale;
        for (const Punto3& v : vertici) {
            poligonale.emplace_back(1, QString::number(poligonale.size() + 1), v);
        }
        Archivia(ArchivioPoligonale, poligonale);
    }
    void Curva(int genere, Punto dove, GenereCurva::Valori valori) {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "curva", Voce));
        const auto posto = ScegliPosto(GenereCurva::Vertice, strada.Ora.Percorso, dove, 1);
        ASSERT_TRUE(posto);
        const EsitoCurva esito = GenereDiCurva(genere).Costruisci(
            {strada.Ora.Percorso, strada.Ora.Tronchi, dove, posto->Riga, {}, valori});
        ASSERT_TRUE(esito) << esito.Motivo.toStdString();
        strada.Ora.Percorso = esito.Dopo;
        ASSERT_TRUE(strada.Salva(Voce));
    }
    // Kinds, chainages and radii.
    std::vector<std::string> Elementi() const {
        std::vector<std::string> elementi;
        for (const ElementoPercorso& e : Letti<ElementoPercorso>(ArchivioPercorso))
            elementi.push_back(QString("%1 %2 %3 %4")
                                   .arg(e.Tipo)
                                   .arg(e.Progres, 0, 'f', 3)
                                   .arg(e.Raggio, 0, 'f', 3)
                                   .arg(e.Liv)
                                   .toStdString());
        return elementi;
    }
};

}  // namespace

TEST_F(AsseDallaPoligonale, TakesCurvesAndSectionsAlongWhenACornerMoves) {
    const std::vector<Punto3> vertici = {{0, 0, 0}, {400, 0, 0}, {700, 250, 0}, {1100, 200, 0}};
    Vertici(vertici);
    ImportaProfiloDaPoligonale(Prova, Voce);
    Curva(Comandi::CurvaDatoIlRaggio, {400, 0}, {200});
    Curva(Comandi::CurvaConClotoidi, {700, 250}, {180, 100});
    {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "sezioni", Voce));
        std::vector<RPSez> punti;
        Percorso percorso = strada.Ora.Percorso;
        const TracciaTronco traccia(percorso, 1);
        for (int progressiva = 0; progressiva < 1100; progressiva += 50)
            CreaSezione(percorso, punti, strada.Ora.Tronchi, *traccia.In(progressiva), 30, {}, {});
        MettiSezioni(strada.Ora, percorso, punti);
        strada.Ora.Percorso[0].Liv = 1, strada.Ora.Percorso[0].QProg = 10;
        ASSERT_TRUE(strada.Salva(Voce));
    }
    const std::vector<std::string> prima = Elementi();

    Voce.Risposte = {RispostaSi, RispostaSi};
    Vertici({vertici[0], vertici[1], {700, 290, 0}, vertici[3]});
    ImportaProfiloDaPoligonale(Prova, Voce);
    const std::vector<std::string> spostato = Elementi();
    EXPECT_EQ(spostato.size(), prima.size()) << "no curve and no section is lost";
    EXPECT_NE(spostato, prima);

    Voce.Risposte = {RispostaSi, RispostaSi};
    Vertici(vertici);
    ImportaProfiloDaPoligonale(Prova, Voce);
    EXPECT_EQ(Elementi(), prima);

    // One corner less: its curve goes, which is said.
    Voce.Messaggi.clear();
    Voce.Risposte = {RispostaSi, RispostaAnnulla};
    Vertici({vertici[0], vertici[1], vertici[3]});
    ImportaProfiloDaPoligonale(Prova, Voce);
    ASSERT_EQ(Voce.Messaggi.size(), 2u);
    EXPECT_TRUE(Voce.Messaggi[1].contains("vertice 3: il vertice non c'è più"));
    EXPECT_EQ(Elementi(), prima);
}

// It begins and ends at one place. The names of the corners belong to the route.
TEST_F(AsseDallaPoligonale, HasTheNumbersOfItsVertices) {
    std::vector<Punto3> vertici = {{0, 0, 0}, {400, 0, 0}, {400, 300, 0}, {0, 0, 0}};
    const auto importa = [&] {
        Voce.Risposte = {RispostaSi, RispostaSi};
        ImportaProfiloDaPoligonale(Prova, Voce);
        std::string spigoli;
        for (const ElementoPercorso& e : Letti<ElementoPercorso>(ArchivioPercorso))
            if (e.Tipo == Elemento::Vertice) spigoli += (e.VC.Polig + e.VC.Punto + ' ').toStdString();
        return spigoli;
    };
    Vertici(vertici);
    importa();
    Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    for (ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Vertice) e.VC.Punto = "-V" + e.VC.Polig;
    Archivia(ArchivioPercorso, percorso);

    vertici.insert(vertici.begin() + 1, {200, 50, 0});
    Vertici(vertici);
    EXPECT_EQ(importa(), "1-V1 2 3-V2 4-V3 5-V4 ");
    Poligonale poligonale = Letti<VerticePoligonale>(ArchivioPoligonale);
    for (VerticePoligonale& v : poligonale) v.Numero.prepend("1");
    Archivia(ArchivioPoligonale, poligonale);
    EXPECT_EQ(importa(), "11-V1 12 13-V2 14-V3 15-V4 ") << "renumbered where they are";
}

TEST_F(AsseDallaPoligonale, CountsOnFromAnOriginThatComesLater) {
    struct Vertice {
        int Tratto, Origine, Est;
    };
    const auto fine = [&](const std::vector<Vertice>& vertici) {
        Poligonale poligonale;
        for (const auto& [tratto, origine, est] : vertici) {
            poligonale.emplace_back(tratto, "", Punto3{double(est), 0, 0});
            poligonale.back().Origin = origine;
        }
        Archivia(ArchivioPoligonale, poligonale);
        Voce.Risposte = {RispostaSi, RispostaNo};  // the axis stays
        ImportaProfiloDaPoligonale(Prova, Voce);
        return Letti<ElementoPercorso>(ArchivioPercorso).back().ProgTot;
    };
    EXPECT_EQ(fine({{1, 0, 0}, {1, 0, 100}, {2, 0, 100}, {2, 0, 250}, {3, 0, 250}, {3, 0, 300}}), 50);
    EXPECT_EQ(fine({{1, 0, 0}, {1, 0, 100}, {2, 1, 100}, {2, 0, 250}, {3, 2, 250}, {3, 0, 300}}), 300);
    EXPECT_EQ(fine({{1, 0, 0}, {1, 0, 250}, {3, 1, 250}, {3, 0, 300}}), 300) << "joined there alone";
    EXPECT_EQ(fine({{3, 3, 250}, {3, 0, 300}}), 300) << "its own code is none";
}

// Two curves that touch between their corners are two: one changes without the other, and nothing is lost.
TEST_F(AsseDallaPoligonale, KnowsCurvesThatTouchAsTwo) {
    const Punto meta = Direzione(PiGreco / 4) * 200;
    std::vector<Punto3> vertici = {
        {0, 0, 0}, {400, 0, 0}, {400 + meta.Est, meta.Nord, 0}, {900, meta.Nord, 0}};
    Vertici(vertici);
    ImportaProfiloDaPoligonale(Prova, Voce);
    const double raggio = 100 / std::tan(PiGreco / 8);
    for (const int vertice : {1, 2}) Curva(Comandi::CurvaDatoIlRaggio, vertici[size_t(vertice)], {raggio});
    const std::vector<std::string> prima = Elementi();
    for (const double nord : {-10.0, 0.0}) {
        vertici[0].Nord = nord;
        Voce.Messaggi.clear(), Voce.Risposte = {RispostaSi, RispostaSi};
        Vertici(vertici);
        ImportaProfiloDaPoligonale(Prova, Voce);
        EXPECT_EQ(Voce.Messaggi.size(), 2u);
        EXPECT_FALSE(Voce.Messaggi.back().contains("rifare")) << Voce.Messaggi.back().toStdString();
    }
    EXPECT_EQ(Elementi(), prima);
}

// One stretch moves; of the other, which has nothing to do with it, only a line tells.
TEST_F(AsseDallaPoligonale, NamesTheOtherStretchesInALine) {
    const auto importa = [this](double nord) {
        Poligonale poligonale;
        for (const int tratto : {1, 2})
            for (const double est : {0.0, 100.0})
                poligonale.emplace_back(tratto, "", Punto3{est, tratto == 2 ? nord : 0, 0});
        Archivia(ArchivioPoligonale, poligonale);
        Voce.Messaggi.clear(), Voce.Righe.clear();
        Voce.Risposte = {RispostaSi, RispostaSi};
        ImportaProfiloDaPoligonale(Prova, Voce);
    };
    importa(50);
    importa(60);
    EXPECT_EQ(Voce.Messaggi.size(), 2u) << "whether to keep the profile, and to move the axis";
    EXPECT_TRUE(Voce.Righe.back().endsWith("resta com'era: 1")) << Voce.Righe.back().toStdString();
    importa(60);
    EXPECT_TRUE(Voce.Messaggi.back().endsWith("resta com'era: 1, 2")) << "nothing was done";
}

// Manholes with a drop: two vertices of the grade line at one place, in the order of the flow.
TEST_F(AsseDallaPoligonale, KeepsDropsUprightWhenAManholeMovesOrComes) {
    const std::vector<Punto3> pozzi = {{0, 0, 0}, {50.123, 7, 0}, {99, 13.37, 0}, {150, 13, 0}, {201, 44, 0}};
    Vertici(pozzi);
    ImportaProfiloDaPoligonale(Prova, Voce);
    {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "salti", Voce));
        Percorso conSalti;
        double quota = 20;
        for (ElementoPercorso& e : strada.Ora.Percorso) {
            if (e.Tipo == Elemento::Vertice) e.Liv = 1, e.QProg = quota -= 0.5;
            conSalti.push_back(e);
            if (e.Tipo != Elemento::Vertice) continue;
            e.Tipo = Elemento::Punto, e.Gener.clear(), e.QProg = quota -= 0.5;
            conSalti.push_back(e);
        }
        strada.Ora.Percorso = conSalti;
        ASSERT_TRUE(strada.Salva(Voce));
    }
    const auto quote = [&] {
        std::vector<std::pair<char, double>> trovate;
        for (const ElementoPercorso& e : Letti<ElementoPercorso>(ArchivioPercorso))
            if (e.Liv == 1) trovate.emplace_back(e.Tipo, *e.QProg);
        return trovate;
    };
    const auto prima = quote();
    ASSERT_EQ(prima.size(), 10u);
    const std::vector<Punto3> spostato = {pozzi[0], {53, 2.2, 0}, pozzi[2], pozzi[3], pozzi[4]},
                              nuovo = {pozzi[0], pozzi[1], pozzi[2], {123, 25, 0}, pozzi[3], pozzi[4]};
    for (const std::vector<Punto3>& altri : {spostato, pozzi, nuovo, pozzi}) {
        Voce.Risposte = {RispostaSi, RispostaSi};
        Vertici(altri);
        ImportaProfiloDaPoligonale(Prova, Voce);
        EXPECT_EQ(quote(), prima) << altri.size();
        const auto percorso = Letti<ElementoPercorso>(ArchivioPercorso);
        for (const ElementoPercorso& e : percorso) {
            if (e.Tipo != Elemento::Punto) continue;
            EXPECT_TRUE(std::ranges::any_of(percorso, [&](const ElementoPercorso& v) {
                return v.Tipo == Elemento::Vertice && v.Progres == e.Progres && v.VC.Est == e.VC.Est;
            })) << e.Progres;
        }
    }
}

// Curves that are joined stay so while their corners keep their places to each other; otherwise they are
// named.
TEST_F(AsseDallaPoligonale, KeepsInflectionClothoids) {
    const std::vector<Punto3> vertici = {{0, 0, 0}, {400, 0, 0}, {700, 250, 0}, {1100, 250, 0}};
    Vertici(vertici);
    ImportaProfiloDaPoligonale(Prova, Voce);
    Curva(Comandi::CurvaDatoIlRaggio, {400, 0}, {300});
    Curva(Comandi::CurvaDatoIlRaggio, {700, 250}, {280});
    {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "flesso", Voce));
        Percorso& percorso = strada.Ora.Percorso;
        int rettifilo = -1;
        for (int riga = 0, n = 0; riga < int(percorso.size()); ++riga)
            if (percorso[riga].Tipo == Elemento::Rettifilo && n++ == 1) rettifilo = riga;
        const Sostituzione flesso = ClotoidiDiFlesso(percorso, rettifilo);
        ASSERT_TRUE(flesso.Curva) << flesso.Curva.Motivo.toStdString();
        Sostituisci(percorso, strada.Ora.Tronchi, flesso);
        // As if it had come from a drawing: nobody knows of a polygonal.
        for (ElementoPercorso& e : percorso)
            if (e.Tipo == Elemento::Vertice) e.Gener = e.Sottotipo = "X";
        ASSERT_TRUE(strada.Salva(Voce));
    }
    const std::vector<std::string> prima = Elementi();
    ASSERT_TRUE(std::ranges::any_of(prima, [](const std::string& e) { return e[0] == Elemento::Clotoide; }));

    std::vector<Punto3> altri = vertici;
    for (Punto3& v : altri) v.Est += 30, v.Nord += 20;
    altri[3].Est += 50;  // along its side
    for (const auto& dove : {altri, vertici}) {
        Voce.Risposte = {RispostaSi, RispostaSi};
        Vertici(dove);
        ImportaProfiloDaPoligonale(Prova, Voce);
        EXPECT_EQ(Elementi().size(), prima.size());
    }
    EXPECT_EQ(Elementi(), prima);

    altri = vertici, altri[0].Nord += 30;
    Voce.Messaggi.clear(), Voce.Risposte = {RispostaSi, RispostaAnnulla};
    Vertici(altri);
    ImportaProfiloDaPoligonale(Prova, Voce);
    ASSERT_EQ(Voce.Messaggi.size(), 2u);
    EXPECT_TRUE(Voce.Messaggi[1].contains("vertici 2 - 3")) << Voce.Messaggi[1].toStdString();
}

// What the user reads when stretches move, stay, or can't follow.
TEST_F(AsseDallaPoligonale, TellsWhatBecomesOfEachStretch) {
    struct Vertice {
        int Tratto;
        const char* Nome;
        Punto Dove;
    };
    const auto importa = [this](const std::vector<Vertice>& vertici) {
        Poligonale poligonale;
        for (const Vertice& v : vertici) poligonale.emplace_back(v.Tratto, v.Nome, Punto3(v.Dove, 0));
        Archivia(ArchivioPoligonale, poligonale);
        Voce.Messaggi.clear(), Voce.Righe.clear();
        Voce.Risposte.assign(5, RispostaSi);
        ImportaProfiloDaPoligonale(Prova, Voce);
    };
    // The second begins on the first, the third lies elsewhere.
    const std::vector<Vertice> strade = {{1, "A", {0, 0}},     {1, "B", {400, 0}},   {1, "C", {700, 250}},
                                         {2, "D", {200, 0}},   {2, "E", {200, 300}}, {3, "F", {0, 900}},
                                         {3, "G", {300, 900}}, {3, "H", {500, 990}}};
    const auto con = [&](std::vector<std::pair<size_t, Punto>> mossi) {
        std::vector<Vertice> altre = strade;
        for (const auto& [quale, dove] : mossi) altre[quale].Dove = dove;
        return altre;
    };
    const auto detto = [this](const char* testo) {
        return std::ranges::any_of(Voce.Messaggi, [=](const QString& m) { return m.contains(testo); });
    };
    importa(
        {strade[0], strade[0], strade[1], strade[2], strade[3], strade[4], strade[5], strade[6], strade[7]});
    EXPECT_EQ(Elementi().size(), 13) << "a corner that was measured twice is one";
    Curva(Comandi::CurvaDatoIlRaggio, {400, 0}, {100});
    const std::vector<std::string> prima = Elementi();

    importa(con({{1, {400, 20}}}));
    EXPECT_TRUE(detto("vertici che si spostano: B di 20.000 m")) << Voce.Messaggi[1].toStdString();
    EXPECT_TRUE(detto("restano dove sono: 2"));
    importa(con({{3, {200, 5}}}));
    EXPECT_FALSE(detto("restano dove sono")) << "both have moved";
    importa(strade);
    EXPECT_EQ(Elementi(), prima);

    // The curve goes with its corner: that is asked once.
    importa({strade[0], strade[2], strade[3], strade[4]});
    EXPECT_EQ(Voce.Messaggi.size(), 2);
    EXPECT_TRUE(detto("vertice B: il vertice non c'è più"));
    EXPECT_TRUE(Voce.Righe.back().endsWith("resta com'era: 2")) << "the third isn't in the polygonal";

    // One that goes on, far back past its beginning, still runs the same way.
    importa(strade);
    std::vector<Vertice> lunga = strade;
    for (const Punto dove : {Punto{600, 1300}, {-500, 1400}, {-1200, 900}}) lunga.push_back({3, "", dove});
    importa(lunga);
    EXPECT_FALSE(detto("verso opposto"));

    // One that runs the other way can't follow, whole or in lots.
    importa(strade);
    importa(con({{0, {0, 9}}, {5, {500, 990}}, {7, {0, 900}}}));
    EXPECT_TRUE(Voce.Messaggi.back().contains("3 (la poligonale corre nel verso opposto"));
    importa({strade[7], strade[6], {3, "X", {100, 900}}, {4, "X", {100, 900}}, {4, "F", {0, 900}}});
    EXPECT_TRUE(Voce.Messaggi.back().contains("3 (la poligonale corre nel verso opposto"));

    importa({});
    EXPECT_EQ(Voce.Messaggi.size(), 1);
    EXPECT_TRUE(detto("La poligonale d'asse è vuota"));
}

// A corner that goes leaves the vertex of the grade line that it carried on the new axis, with its curve.
TEST_F(AsseDallaPoligonale, LeavesAVerticalCurveOfACornerThatGoes) {
    const std::vector<Punto3> vertici = {{0, 0, 0}, {400, 0, 0}, {700, 60, 0}, {1100, 60, 0}};
    Vertici(vertici);
    ImportaProfiloDaPoligonale(Prova, Voce);
    Curva(Comandi::CurvaDatoIlRaggio, vertici[2], {1500});
    {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "livel", Voce));
        Percorso& percorso = strada.Ora.Percorso;
        double quota = 10;
        for (ElementoPercorso& e : percorso)
            if (e.Tipo == Elemento::Vertice && Punto(e.VC) != Punto(vertici[1]))
                e.Liv = 1, e.QProg = quota, quota = 25 - quota;
        const auto riga = std::ranges::find_if(percorso, [&](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Vertice && Punto(e.VC) == Punto(vertici[2]);
        });
        const auto curva =
            CalcolaCurvaAltimetrica(percorso, int(riga - percorso.begin()), CurvaAltimetrica::Parabola, 50);
        ASSERT_TRUE(curva) << curva.Motivo.toStdString();
        InserisciCurvaAltimetrica(percorso, strada.Ora.Tronchi, curva.Elemento);
        ASSERT_TRUE(strada.Salva(Voce));
    }
    Voce.Risposte = {RispostaSi, RispostaSi};
    Vertici({vertici[0], vertici[1], vertici[3]});
    ImportaProfiloDaPoligonale(Prova, Voce);
    const Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    const Asse asse(percorso, 1);
    const Livelletta linea(percorso, 1);
    ASSERT_EQ(linea.Vertici().size(), 3);
    ASSERT_EQ(linea.Raccordi().size(), 1);
    EXPECT_NEAR(linea.Raccordi()[0].Progressiva, linea.Vertici()[1].Progressiva, 0.001);
    for (const ElementoPercorso& e : percorso)
        if (e.Altimetrico() || e.Tipo == Elemento::Punto) {
            EXPECT_TRUE(asse.ProiettaVicina(e.VC, 0.002)) << e.Tipo;
        }
}

// As when somebody has deleted a corner in the profile. What stands on an end that moves stays where it is.
TEST_F(AsseDallaPoligonale, LosesNoCurveUnsaidThatRoundsNoCorner) {
    std::vector<Punto3> vertici = {{0, 0, 0}, {400, 0, 0}, {700, 250, 0}, {1100, 250, 0}};
    Vertici(vertici);
    ImportaProfiloDaPoligonale(Prova, Voce);
    Curva(Comandi::CurvaDatoIlRaggio, vertici[1], {200});
    Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    std::erase_if(percorso, [&](const ElementoPercorso& e) {
        return e.Tipo == Elemento::Vertice && Punto(e.VC) == Punto(vertici[1]);
    });
    const Punto3 capi[] = {{0, 0, 51}, {1100, 250, 55}};
    for (ElementoPercorso punto : {percorso.front(), percorso.back()}) {
        punto.Tipo = Elemento::Punto, punto.Gener.clear(), punto.VC = capi[punto.Progres > 0];
        percorso.push_back(punto);
    }
    OrdinaProfilo(percorso);
    Archivia(ArchivioPercorso, percorso);
    vertici[0].Est -= 50, vertici[3].Est += 50;
    Vertici(vertici);
    Voce.Messaggi.clear(), Voce.Risposte = {RispostaSi, RispostaSi, RispostaNo};
    ImportaProfiloDaPoligonale(Prova, Voce);
    ASSERT_EQ(Voce.Messaggi.size(), 3);
    EXPECT_TRUE(Voce.Messaggi[2].contains("curve: 1"));
    EXPECT_EQ(Letti<ElementoPercorso>(ArchivioPercorso), percorso);

    Voce.Risposte = {RispostaSi, RispostaSi, RispostaSi};
    ImportaProfiloDaPoligonale(Prova, Voce);
    std::vector<Punto3> punti;
    for (const ElementoPercorso& e : Letti<ElementoPercorso>(ArchivioPercorso))
        if (e.Tipo == Elemento::Punto) punti.push_back(e.VC);
    EXPECT_TRUE(std::ranges::equal(punti, capi));
}

TEST_F(AsseDallaPoligonale, KeepsASideRoadWhoseRoadIsCutThere) {
    const auto importa = [this](bool divisa) {
        Poligonale poligonale = {{2, "B", {200, 0, 0}}, {2, "D", {200, 90, 0}}, {2, "E", {300, 200, 0}}};
        poligonale.push_back({1, "A", {0, 0, 0}});
        if (divisa) poligonale.insert(poligonale.end(), {{1, "B", {200, 0, 0}}, {3, "B", {200, 0, 0}}});
        poligonale.push_back({divisa ? 3 : 1, "C", {400, 0, 0}});
        Archivia(ArchivioPoligonale, poligonale);
        Voce.Risposte = {RispostaSi, RispostaSi};
        ImportaProfiloDaPoligonale(Prova, Voce);
        return Asse(Letti<ElementoPercorso>(ArchivioPercorso), 2).Pezzi();
    };
    for (const bool divisa : {false, true, false}) {
        const std::vector<Asse::Pezzo> laterale = importa(divisa);
        ASSERT_EQ(laterale.size(), 2) << divisa;
        EXPECT_EQ(laterale[0].Piano.Inizio(), (Punto{200, 0}));
    }
}
