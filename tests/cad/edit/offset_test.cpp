#include <random>

#include "cad/edit/chain.h"
#include "cad/edit/picked_entity.h"
#include "cad/geometry/intersections.h"
#include "cad/geometry/polygon.h"
#include "edit_fixture.h"

namespace {

struct Offset : Modifica {
    // The vertices of the copy, from the drawing's origin, with the curvature of their sides.
    std::vector<Vertice> Copia(int indice, double distanza) {
        const Handle sorgente = Entita()[size_t(indice)].Handle;
        if (!EffettuaOffset(disegno, sorgente, distanza)) return {};
        std::vector<Vertice> vertici = Entita().back().Vertici();
        for (Vertice& v : vertici) v.Est -= Origine.Est, v.Nord -= Origine.Nord;
        return vertici;
    }
    void Confronta(int indice, double distanza, const std::vector<Vertice>& attesi) {
        const std::vector<Vertice> vertici = Copia(indice, distanza);
        ASSERT_EQ(vertici.size(), attesi.size()) << indice << " by " << distanza;
        for (size_t i = 0; i < attesi.size(); ++i) {
            SCOPED_TRACE(testing::Message() << indice << " by " << distanza << ", vertex " << i);
            Vicini(attesi[i], vertici[i]);
            EXPECT_NEAR(attesi[i].Curvatura, vertici[i].Curvatura, 1e-7);
        }
    }
};

const double Quarto = std::tan(PiGreco / 8);  // the curvature of a quarter of a circle

}  // namespace

TEST_F(Offset, PolylinesKeepTheirDistanceAtCornersAndInCurves) {
    const int gomito = Polilinea({{{0, 0, 1}}, {{10, 0, 2}}, {{10, 10, 3}}});
    Confronta(gomito, 1, {{{0, 1, 1}}, {{9, 1, 2}}, {{9, 10, 3}}});
    Confronta(gomito, -1, {{{0, -1, 1}}, {{11, -1, 2}}, {{11, 10, 3}}});

    // Narrower than the distance: the loop goes, and elevations stay with their vertices.
    const int tacca =
        Polilinea({{{0, 0, 1}}, {{10, 0, 2}}, {{10, -1, 3}}, {{11, -1, 4}}, {{11, 0, 5}}, {{21, 0, 6}}});
    Confronta(tacca, 2, {{{0, 2, 1}}, {{9, 2, 5}}, {{21, 2, 6}}});

    const int curva = Polilinea({{{0, 0}}, {{10, 0}, Quarto}, {{20, 10}}, {{20, 20}}});
    Confronta(curva, 2, {{{0, 2}}, {{10, 2}, Quarto}, {{18, 10}}, {{18, 20}}});
    Confronta(curva, -2, {{{0, -2}}, {{10, -2}, Quarto}, {{22, 10}}, {{22, 20}}});
    Confronta(curva, 12, {{{0, 12}}, {{8, 12}}, {{8, 20}}});  // no radius is left
}

TEST_F(Offset, ACornerThatStandsTwiceIsOne) {
    const int gomito = Polilinea({{{0, 0, 1}}, {{10, 0, 2}}, {{10.001, 0.001, 2}}, {{10, 10, 3}}});
    Confronta(gomito, 1, {{{0, 1, 1}}, {{9, 1, 2}}, {{9, 10, 3}}});
    Confronta(gomito, -1, {{{0, -1, 1}}, {{11, -1, 2}}, {{11, 10, 3}}});
    EXPECT_EQ(LatoOffset(Entita()[size_t(gomito)], Origine + Punto{12, -1}), -1);
    const int quadrato =
        Polilinea({{{0, 0}}, {{0.001, 0}}, {{10, 0}}, {{10, 10}}, {{0, 10}}, {{0, 0.001}}, {{0, 0}}}, true);
    Confronta(quadrato, 1, {{{1, 1}}, {{9, 1}}, {{9, 9}}, {{1, 9}}, {{1, 1}}});
    const int gradino = Polilinea({{{0, 0, 1}}, {{10, 0, 1}}, {{10.001, 0, 2}}, {{20, 0, 2}}});
    Confronta(gradino, 1, {{{0, 1, 1}}, {{10, 1, 1}}, {{10.001, 1, 2}}, {{20, 1, 2}}});
}

TEST_F(Offset, WithoutACommonCornerItRunsRoundTheOldOne) {
    const int spillo = Polilinea({{{0, 0}}, {{10, 0}}, {{2, 0}}});
    Confronta(spillo, -1, {{{0, -1}}, {{10, -1}, 1}, {{10, 1}}, {{2, 1}}});
}

TEST_F(Offset, NothingComesNearerThanTheDistance) {
    std::mt19937 caso(1);
    const auto fra = [&](double a, double b) { return std::uniform_real_distribution(a, b)(caso); };
    for (int prova = 0; prova < 500; ++prova) {
        const int lati = 3 + prova % 6;
        std::vector<Vertice> vertici;  // around a centre, so that they don't cross
        for (int i = 0; i < lati; ++i)
            vertici.push_back({{Direzione(2 * PiGreco * (i + fra(-0.2, 0.2)) / lati) * fra(20, 40), 0},
                               i % 2 ? fra(-0.2, 0.4) : 0});
        if (prova % 2) vertici.push_back(vertici.front());
        const InfoEntita sorgente = Entita()[size_t(Polilinea(vertici))];
        const double distanza = fra(-6, 6);
        ASSERT_TRUE(EffettuaOffset(disegno, sorgente.Handle, distanza));
        const Catena prima(sorgente), dopo(Entita().back());
        for (const Tratta& tratta : dopo.Tratte())
            for (double parte = 0; parte <= 1; parte += 0.125)
                for (const Tratta& altra : prima.Tratte()) {
                    const Punto p = tratta.In(parte);
                    ASSERT_GE(Distanza2D(p, PuntoVicino(p, altra.Curva)), std::abs(distanza) - 1e-5) << prova;
                }
    }
}

// Outlines with right corners only: where a place is kept or not is then known from its distance.
TEST_F(Offset, AClosedOutlineKeepsEveryPartThatIsWideEnough) {
    const auto copie = [&](std::vector<Punto> angoli, double distanza) {
        std::vector<Vertice> vertici;
        for (const Punto p : angoli) vertici.push_back({{p, 0}});
        vertici.push_back(vertici.front());
        const Handle sorgente = Entita()[size_t(Polilinea(vertici, true))].Handle;
        const size_t prima = Entita().size();
        std::vector<CPolig> figure;
        if (EffettuaOffset(disegno, sorgente, distanza))
            for (size_t i = prima; i < Entita().size(); ++i) {
                EXPECT_EQ(Punto(Entita()[i].Vertici().front()), Punto(Entita()[i].Vertici().back()));
                for (const Vertice& v : Entita()[i].Vertici())
                    (i < prima + figure.size() ? figure.back() : figure.emplace_back())
                        .Vertici.push_back(v - Origine);
            }
        return figure;
    };
    const std::vector<Punto> stivale{{0, 0}, {30, 0}, {30, 20}, {8, 20}, {8, 60}, {0, 60}};
    const std::vector<CPolig> suola = copie(stivale, 5);
    ASSERT_EQ(suola.size(), 1u);
    EXPECT_NEAR(suola[0].CalcolaArea(), 200, 1e-6);
    EXPECT_EQ(suola[0].Vertici.size(), 5u);
    EXPECT_EQ(copie(stivale, 3).size(), 1u);
    const std::vector<Punto> quadrato{{0, 0}, {10, 0}, {10, 10}, {0, 10}};
    for (const double troppo : {5., 6., 11.}) EXPECT_TRUE(copie(quadrato, troppo).empty()) << troppo;
    // Two rooms and the corridor between them: one step of "Annulla" takes both copies back.
    const size_t prima = Entita().size();
    EXPECT_EQ(copie({{0, 0},
                     {20, 0},
                     {20, 8},
                     {30, 8},
                     {30, 0},
                     {50, 0},
                     {50, 20},
                     {30, 20},
                     {30, 12},
                     {20, 12},
                     {20, 20},
                     {0, 20}},
                    4)
                  .size(),
              2u);
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(Entita().size(), prima + 1);

    std::mt19937 caso(1);
    const auto fra = [&](int a, int b) { return std::uniform_int_distribution(a, b)(caso); };
    for (int prova = 0; prova < 300; ++prova) {
        // Columns side by side, each of which touches the next.
        std::vector<Punto> sotto, sopra;
        int basso = 0, alto = 20, est = 0;
        for (int colonna = 0; colonna < 8; ++colonna) {
            const int nuovoBasso = fra(-20, alto - 1), nuovoAlto = fra(std::max(basso, nuovoBasso) + 1, 40);
            basso = nuovoBasso, alto = nuovoAlto;
            const int fine = est + fra(1, 20);
            for (const int e : {est, fine})
                sotto.push_back({double(e), double(basso)}), sopra.push_back({double(e), double(alto)});
            est = fine;
        }
        std::vector<Punto> angoli = sotto;
        angoli.insert(angoli.end(), sopra.rbegin(), sopra.rend());
        const double distanza = fra(1, 12) * (prova % 2 ? 0.5 : 0.37) * (prova % 3 ? 1 : -1);
        const std::vector<CPolig> figure = copie(angoli, distanza);
        for (int i = 0; i < 300; ++i) {
            const Punto p{fra(-100, 1700) / 10. + 0.013, fra(-400, 600) / 10. + 0.017};
            double vicino = 1e9;
            for (size_t k = 0; k < angoli.size(); ++k)
                vicino =
                    std::min(vicino, DistanzaPuntoSegmento(p, {angoli[k], angoli[(k + 1) % angoli.size()]}));
            const bool dentro = CPolig{angoli, {}}.ClassificaPunto(p) == PosizionePunto::Dentro;
            int giri = 0;
            for (const CPolig& figura : figure) giri += figura.ClassificaPunto(p) == PosizionePunto::Dentro;
            const double d = std::abs(distanza);
            const bool lontano = dentro == (distanza > 0) && vicino > d * std::numbers::sqrt2;
            const bool resta = distanza > 0 ? giri == 1 : giri % 2 == 0;
            const bool certo = lontano || vicino < d || dentro != (distanza > 0);
            ASSERT_TRUE(!certo || resta == lontano) << prova << " by " << distanza;
        }
    }
}

// A comb whose every gap is narrower than the distance: loop after loop goes, on a ring as on an open line.
TEST_F(Offset, EveryNarrowGapIsPassedOver) {
    constexpr int Denti = 50;
    std::vector<Vertice> pettine, attesi = {{{0, 1}}};
    for (int i = 0; i < Denti; ++i) {
        for (const Punto p : {Punto{0, 0}, Punto{9, 0}, Punto{9, -5}, Punto{10, -5}})
            pettine.push_back({{Punto{10. * i, 0} + p, 0}});
        attesi.push_back({{10. * i + 9, 1}});
    }
    pettine.resize(pettine.size() - 2);  // it ends at the last gap
    Confronta(Polilinea(pettine), 1, attesi);
    for (const Punto p : {Punto{499, 100}, Punto{0, 100}, Punto{0, 0}}) pettine.push_back({{p, 0}});
    attesi.front() = {{1, 1}}, attesi.back() = {{498, 1}};
    for (const Punto p : {Punto{498, 99}, Punto{1, 99}, Punto{1, 1}}) attesi.push_back({{p, 0}});
    Confronta(Polilinea(pettine, true), 1, attesi);
}

TEST_F(Offset, ClosedPolylinesStayClosed) {
    const int quadrato = Polilinea({{{0, 0}}, {{10, 0}}, {{10, 10}}, {{0, 10}}, {{0, 0}}}, true);
    Confronta(quadrato, 1, {{{1, 1}}, {{9, 1}}, {{9, 9}}, {{1, 9}}, {{1, 1}}});

    // A half disc: line and arc meet at a corner that moves along both.
    const int disco = Polilinea({{{0, 0}}, {{10, 0}, 1}, {{0, 0}}}, true);
    const double meta = std::sqrt(15), resto = std::tan((PiGreco - 2 * std::asin(0.25)) / 4);
    Confronta(disco, 1, {{{5 - meta, 1}}, {{5 + meta, 1}, resto}, {{5 - meta, 1}}});
}

TEST_F(Offset, OtherCurvesGrowAndShrink) {
    const int cerchio = Arco({0, 0}, 10), arco = Arco({0, 0}, 10, 1, 2),
              ellisse = Ellisse({0, 0}, {0, 10}, 0.5);
    const int linea = Linea({0, 0, 1}, {0, 10, 2});
    struct {
        int Indice;
        Punto Lato;
        double Attesa;
    } const casi[] = {{cerchio, {12, 0}, 13}, {cerchio, {8, 0}, 7}, {arco, {10, 0}, 13},
                      {ellisse, {6, 0}, 13},  {ellisse, {4, 0}, 7}, {linea, {-1, 99}, -3},
                      {linea, {1, 5}, 3},     {linea, {0, -20}, -3}};
    for (const auto& caso : casi) {
        const InfoEntita e = Entita()[size_t(caso.Indice)];
        ASSERT_TRUE(EffettuaOffset(disegno, e.Handle, 3 * LatoOffset(e, Origine + caso.Lato)));
        const InfoEntita& copia = Entita().back();
        const double misura = e.Tipo == 'L'   ? copia.Punto1.Est - Origine.Est
                              : e.Tipo == 'E' ? Lunghezza(copia.Punto2)
                                              : copia.Misura;
        EXPECT_NEAR(misura, caso.Attesa, 1e-9) << caso.Indice;
    }
    EXPECT_FALSE(EffettuaOffset(disegno, Entita()[size_t(cerchio)].Handle, -10));
    EXPECT_FALSE(EffettuaOffset(disegno, Entita()[size_t(ellisse)].Handle, -5));
}

// Beyond a sharp corner a point lies on the wrong side of the first line's prolongation.
TEST_F(Offset, TheSideOfASharpCornerIsTheOneSeen) {
    const int punta = Polilinea({{{0, 0}}, {{10, 0}}, {{0, 1}}});
    for (const Punto fuori : {Punto{14, 0.5}, {14, -0.5}, {5, -3}, {5, 3}})
        EXPECT_EQ(LatoOffset(Entita()[size_t(punta)], Origine + fuori), -1) << fuori.Nord;
    EXPECT_EQ(LatoOffset(Entita()[size_t(punta)], Origine + Punto{2, 0.4}), 1);
}

TEST_F(Offset, TheCommandGoesOnWithTheSameDistance) {
    Linea({0, 0}, {20, 0});
    Testo({0, 20});
    Seleziona({0});
    AvviaOffset(editor);
    EXPECT_EQ(disegno.NumeroSelezionati(), 0);
    for (const char* distanza : {"cinque", "0"}) {
        editor.Invio(distanza);
        EXPECT_EQ(UltimaRiga(), "Distanza non valida - Reinserirla");
    }
    DigitaQui(0, 0);
    DigitaQui(0, 0);
    EXPECT_EQ(UltimaRiga(), "Distanza non valida - Reinserirla");
    DigitaQui(3, 4);
    EXPECT_EQ(UltimaRiga(), "5.0000 - Selezionare l'entità");
    ClicQui(0, 20);
    EXPECT_EQ(voce.Righe[voce.Righe.size() - 2],
              "Impossibile effettuare l'offset dell'entità selezionata (Testo)");
    ClicQui(10, 0);
    editor.Invio("sopra");
    EXPECT_EQ(UltimaRiga(), "Lato non valido - Reinserirlo");
    ClicQui(10, 1);
    ClicQui(10, 5);
    editor.Invio("-1");
    ASSERT_EQ(Entita().size(), 4u);
    Vicini(Qui(0, 5), Entita()[2].Punto1);
    Vicini(Qui(0, 0), Entita()[3].Punto1);
    ClicDestro();
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(Entita().size(), 3u);
}
