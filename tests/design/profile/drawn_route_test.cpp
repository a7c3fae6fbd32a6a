#include "design/profile/drawn_route.h"

#include <gtest/gtest.h>

#include <array>

#include "cad/entities/drawing.h"
#include "design/route/axis.h"

namespace {

constexpr Punto Origine{1650000, 4870000};

class PercorsoDaDisegno : public testing::Test {
 protected:
    int Layer(const QString& nome) {
        auto& lista = disegno.ModificaTabelle().ListaLayer;
        for (size_t i = 0; i < lista.size(); ++i)
            if (lista[i].Nome == nome) return int(i);
        InfoLayer nuovo;
        nuovo.Nome = nome;
        lista.push_back(nuovo);
        return int(lista.size()) - 1;
    }
    InfoEntita Entita(char tipo, const QString& layer) {
        InfoEntita e;
        e.Tipo = tipo, e.Layer = Layer(layer);
        return e;
    }
    void Linea(Punto da, Punto a, const QString& layer = "profilo") {
        InfoEntita e = Entita('L', layer);
        e.Punto1 = Punto3(Origine + da, 0), e.Punto2 = Punto3(Origine + a, 0);
        disegno.Aggiungi(e);
    }
    void Arco(Punto centro, double raggio, double inizio, double fine) {
        InfoEntita e = Entita('A', "PROFILO");
        e.Punto1 = Punto3(Origine + centro, 0), e.Misura = raggio;
        e.Angolo1 = inizio * PiGreco / 180, e.Angolo2 = fine * PiGreco / 180;
        disegno.Aggiungi(e);
    }
    // The axis of the stretch; its pieces meet.
    Asse Costruisci(double distanza = 0.01) {
        const PercorsoDisegnato letto = LeggiPercorso(disegno);
        const std::vector<ElementoPiano> pezzi = Concatena(letto, distanza, &Doppi);
        Usati = int(pezzi.size());
        percorso.clear();
        Aggiunte = AggiungiTratto(percorso, {{3, "", "", 1000}}, 3, pezzi, letto.Sezioni, {1});
        Asse asse(percorso);
        for (size_t i = 1; i < asse.Pezzi().size(); ++i) {
            EXPECT_NEAR(Lunghezza(asse.Pezzi()[i].Piano.Inizio() - asse.Pezzi()[i - 1].Piano.Fine()), 0,
                        distanza);
            EXPECT_NEAR(asse.Pezzi()[i].Progressiva, asse.Pezzi()[i - 1].Fine(), 1e-6);
        }
        return asse;
    }

    Disegno disegno;
    Percorso percorso;
    int Usati = 0, Doppi = 0;
    SezioniAggiunte Aggiunte;
};

}  // namespace

TEST_F(PercorsoDaDisegno, ChainsWhatWasDrawnInAnyOrder) {
    Linea({150, 50}, {150, 150});
    Arco({100, 50}, 50, 270, 360);
    Linea({100, 0}, {0, 0});
    Linea({500, 0}, {600, 0});
    InfoEntita inizio = Entita('P', "PROFILO");
    inizio.Punto1 = Punto3(Origine, 0);
    disegno.Aggiungi(inizio);
    const Asse asse = Costruisci();
    EXPECT_EQ(Usati, 3) << "one lies apart";
    EXPECT_NEAR(asse.Pezzi().back().Fine(), 200 + 25 * PiGreco, 1e-6);
    EXPECT_NEAR(Lunghezza(asse.In(100 + 12.5 * PiGreco)->Punto - Origine -
                          Punto(100 + 50 * std::sqrt(0.5), 50 - 50 * std::sqrt(0.5))),
                0, 1e-6);
    EXPECT_NEAR(percorso.back().ProgTot, 1100 + 25 * PiGreco, 1e-6);
    EXPECT_TRUE(Concatena(LeggiPercorso(disegno), 0).empty());
    for (InfoLayer& l : disegno.ModificaTabelle().ListaLayer) l.Congelato = true;
    EXPECT_TRUE(LeggiPercorso(disegno).Pezzi.empty()) << "nobody sees it";
}

// Whichever of them was drawn first.
TEST_F(PercorsoDaDisegno, BeginsAtTheEndOfAllThatHangsTogether) {
    const Punto vertici[] = {{0, 0}, {100, 0}, {150, 30}, {250, 30}, {250, 90}};
    for (const std::array<int, 4>& ordine : {std::array{0, 1, 2, 3}, {2, 0, 3, 1}, {3, 2, 1, 0}}) {
        disegno = Disegno();
        for (const int i : ordine)
            if (i == 1) {  // the others don't know their direction
                Linea(vertici[2], vertici[1]);
            } else {
                Linea(vertici[i], vertici[i + 1]);
            }
        const Asse asse = Costruisci();
        EXPECT_EQ(Usati, 4) << ordine[0];
        EXPECT_EQ(asse.Pezzi().front().Piano.Inizio(), Origine + vertici[0]) << ordine[0];
    }
}

TEST_F(PercorsoDaDisegno, RunsOnceWhereItWasDrawnTwice) {
    const auto strada = [this] {
        Linea({0, 0}, {100, 0});
        Arco({100, 50}, 50, 270, 360);
        Linea({150, 150}, {150, 50});
    };
    const double lunghezza = 200 + 25 * PiGreco;
    strada(), strada();
    EXPECT_NEAR(Costruisci().Pezzi().back().Fine(), lunghezza, 1e-6);
    EXPECT_EQ(Doppi, 3);

    // Parts of it, and something beside it where it could turn off.
    disegno = Disegno();
    Linea({0, 0}, {60, 0}), strada(), Linea({150, 70}, {150, 150});
    Linea({100, 0}, {100, 20});
    EXPECT_NEAR(Costruisci().Pezzi().back().Fine(), lunghezza, 1e-6);
    EXPECT_EQ(Usati, 3);
    EXPECT_EQ(Doppi, 2);

    // A closed one, and one that crosses itself.
    disegno = Disegno();
    for (int volta = 0; volta < 2; ++volta) {
        Linea({0, 0}, {100, 0}), Linea({100, 0}, {100, 100}), Linea({100, 100}, {0, 0});
    }
    Costruisci();
    EXPECT_EQ(Usati, 3);
    disegno = Disegno();
    Linea({0, 0}, {100, 0}), Linea({100, 0}, {50, 50}), Linea({50, 50}, {50, -50});
    Costruisci();
    EXPECT_EQ(Usati, 3);
    EXPECT_EQ(Doppi, 0);
}

TEST_F(PercorsoDaDisegno, KeepsTheSideAndLengthOfEveryArc) {
    // Across East; half a turn, which a single record could not tell; more than half.
    for (const auto& [inizio, fine] : {std::pair(350, 370), {0, 180}, {10, 280}}) {
        disegno = Disegno();
        Arco({0, 0}, 80, inizio, fine);
        const Asse asse = Costruisci();
        const double lunghezza = 80 * (fine - inizio) * PiGreco / 180;
        EXPECT_NEAR(asse.Pezzi().back().Fine(), lunghezza, 1e-6) << inizio;
        const Punto mezzo = Direzione((inizio + fine) * PiGreco / 360) * 80;
        EXPECT_NEAR(Lunghezza(asse.In(lunghezza / 2)->Punto - Origine - mezzo), 0, 1e-6) << inizio;
        EXPECT_EQ(percorso.front().Sottotipo, fine - inizio > 180 ? "E" : "X");
    }
}

TEST_F(PercorsoDaDisegno, KeepsTheArcsOfPolylines) {
    for (const double verso : {1.0, -1.0}) {
        disegno = Disegno();
        InfoEntita e = Entita('O', "PROFILO");
        for (const Punto p : {Punto(0, 0), {100, 0}, {150, 50 * verso}, {150, 150 * verso}})
            e.ModificaParti().Vertici.push_back({Punto3(Origine + p, 0)});
        e.ModificaParti().Vertici[1].Curvatura = verso * std::tan(PiGreco / 8);
        disegno.Aggiungi(e);
        const Asse asse = Costruisci();
        EXPECT_NEAR(asse.Pezzi().back().Fine(), 200 + 25 * PiGreco, 1e-6);
        EXPECT_NEAR(asse.Pezzi()[1].Piano.CurvaturaInizio(), verso / 50, 1e-9);
        EXPECT_NEAR(std::cos(asse.Pezzi()[1].Piano.DirezioneIn(0)), 1, 1e-9);
    }
}

TEST_F(PercorsoDaDisegno, TakesSectionsFromLeftToRightWithFreeCodes) {
    InfoEntita e = Entita('O', "PROFILO");
    for (const Punto p : {Punto(0, 0), {100, 0}, {100, 50}, {20, 50}})
        e.ModificaParti().Vertici.push_back({Punto3(Origine + p, 0)});
    disegno.Aggiungi(e);
    Linea({60, -10}, {60, 70}, "Sezioni");         // crosses twice, the second time nearer to its middle
    InfoEntita spezzata = Entita('O', "SEZIONI");  // with a vertex on the axis, which is one place
    for (const Punto p : {Punto(30, 10), {30, 0}, {30, -10}})
        spezzata.ModificaParti().Vertici.push_back({Punto3(Origine + p, 0)});
    disegno.Aggiungi(spezzata);
    Linea({30, 10}, {40, 10}, "SEZIONI");
    Costruisci();
    EXPECT_EQ(Aggiunte.Numero, 2);
    EXPECT_EQ(Aggiunte.Incerte, std::set<int>{3}) << "the other one crosses the road once";
    std::vector<ElementoPercorso> teste;
    for (const ElementoPercorso& s : percorso)
        if (s.Tipo == Elemento::Sezione) teste.push_back(s);
    ASSERT_EQ(teste.size(), 2u);
    EXPECT_NEAR(teste[0].Progres, 30, 1e-6);
    EXPECT_NEAR(teste[1].Progres, 190, 1e-6);
    EXPECT_EQ(teste[0].CodSez, 2);
    EXPECT_EQ(teste[1].NomeSez, "3");
    EXPECT_NEAR(teste[0].VI.Nord - teste[0].VF.Nord, 20, 1e-6) << "the whole trace, the left end first";
    EXPECT_LT(teste[1].VI.Nord, teste[1].VF.Nord) << "the road comes back";
}
