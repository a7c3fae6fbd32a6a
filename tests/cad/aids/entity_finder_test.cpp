#include "cad/aids/entity_finder.h"

#include <gtest/gtest.h>

#include "cad/aids/object_snap.h"

namespace {

constexpr double E0 = 1650000, N0 = 4870000;

// One entity of each kind in a row, 100 m apart, each about 10 m large; a pixel is 10 cm.
struct RicercaDiProva : testing::Test {
    InterlocutoreMuto voce;
    Editor editor{voce};
    Disegno& disegno = editor.disegno;
    enum { Linea, Arco, Cerchio, Polilinea, Testo, Tratteggio, Area, Inserimento, Punto_, Congelata };

    void SetUp() override {
        disegno.ModificaTabelle().ListaLayer = {{"0"}, {"SPENTO", Bianco, PrimoTipoLinea, true}};
        disegno.ModificaTabelle().ListaStiliTesto = {{"STANDARD"}};
        disegno.Valori.StilePuntoCorrente = 2, disegno.Valori.DimensionePunto = -1;
        editor.vista.ImpostaVista(0.1, {E0, N0});
        InfoBlocco blocco;
        blocco.Nome = "DUE";
        for (double nord : {0., 8.}) {
            InfoEntita& e = blocco.Entita.emplace_back();
            e.Tipo = 'L', e.Punto1 = {0, nord}, e.Punto2 = {10, nord};
        }
        disegno.ModificaBlocchi() = {blocco};

        const std::vector<::Lato> quadrato = {
            {In(0, 0), In(10, 0)}, {In(10, 0), In(10, 10)}, {In(10, 10), In(0, 10)}, {In(0, 10), In(0, 0)}};
        const auto sposta = [&](double est) {
            std::vector<::Lato> lati = quadrato;
            for (::Lato& lato : lati) lato.P1.Est += est, lato.P2.Est += est;
            return lati;
        };
        Aggiungi('L', {0, 0}, [](InfoEntita& e) { e.Punto2 = In(10, 10); });
        Aggiungi('A', {100, 0}, [](InfoEntita& e) { e.Misura = 10, e.Angolo2 = PiGreco / 2; });
        Aggiungi('C', {205, 5}, [](InfoEntita& e) { e.Misura = 5, e.Punto2 = In(210, 5); });
        Aggiungi('O', {}, [](InfoEntita& e) {  // a half circle below its chord
            e.ModificaParti().Vertici = {{In(300, 5), 1}, {In(310, 5)}};
        });
        Aggiungi('T', {400, 0}, [](InfoEntita& e) { e.Misura = 2, e.ModificaParti().Testo = "MMMMM"; });
        Aggiungi('H', {}, [&](InfoEntita& e) { e.ModificaParti().Lati = sposta(500); });
        Aggiungi('R', {}, [&](InfoEntita& e) { e.ModificaParti().Lati = sposta(600); });
        Aggiungi('K', {700, 0}, [](InfoEntita& e) {
            e.Punto2 = {1, 1, 1};
            e.ModificaParti().Testo = "DUE";
        });
        Aggiungi('P', {800, 0}, [](InfoEntita&) {});
        Aggiungi('L', {900, 0}, [](InfoEntita& e) { e.Punto2 = In(910, 0), e.Layer = 1; });
    }
    static Punto3 In(double est, double nord) { return {E0 + est, N0 + nord}; }
    template <class F>
    void Aggiungi(char tipo, Punto p, F altro) {
        InfoEntita e;
        e.Tipo = tipo, e.Punto1 = In(p.Est, p.Nord);
        altro(e);
        disegno.Aggiungi(std::move(e));
    }
    int Clicca(double est, double nord) { return CercaEntita(editor, In(est, nord)); }
    std::vector<int> Finestra(Punto da, Punto a) {
        return CercaEntita(editor, FinestraSelezione{In(da.Est, da.Nord), In(a.Est, a.Nord)});
    }
};

}  // namespace

TEST_F(RicercaDiProva, AClickFindsWhatIsDrawnThere) {
    const struct {
        double Est, Nord;
        int Trovata;
        int Modi = 0;
    } casi[] = {
        {5, 5.3, Linea},
        {5, 6, -1},
        {10.2, 10.2, Linea},
        {107.1, 7.1, Arco},
        {92.9, 7.1, -1},
        {205, 0.3, Cerchio},
        {205, 5, -1},
        {305, 0.1, Polilinea},
        {305, 9.9, -1},
        {400.3, 0, Testo},
        {404, 1, -1},
        {404, 1, Testo, OsnapTesto},
        {505, 5, -1},
        {505, 5, Tratteggio, OsnapTratteggio},
        {605, 0.3, Area},
        {605, 5, -1},
        {605, 5, Area, OsnapTratteggio},
        {705, 8.2, Inserimento},
        {705, 4, -1},
        {800, 0.9, Punto_},
        {905, 0, -1},
    };
    for (const auto& caso : casi) {
        disegno.Valori.ModiOsnap = caso.Modi;
        EXPECT_EQ(Clicca(caso.Est, caso.Nord), caso.Trovata) << caso.Est << ", " << caso.Nord;
    }
    EXPECT_EQ(CercaEntita(editor, In(5, 5), "OC"), -1) << "another kind is wanted";
}

TEST_F(RicercaDiProva, AWindowTakesWhatLiesInItACrossingAlsoWhatItTouches) {
    for (int i = 0; i < Congelata; ++i) {
        const double est = 100. * i;
        EXPECT_EQ(Finestra({est - 2, -2}, {est + 12, 12}), std::vector{i}) << "all of it";
        EXPECT_EQ(Finestra({est + 12, -2}, {est - 2, 12}), std::vector{i}) << "all of it, from the right";
    }
    EXPECT_TRUE(Finestra({899, -2}, {912, 12}).empty()) << "a frozen layer";

    const struct {
        Punto Da, A;  // the lower left and the upper right corner
        int Toccata;
    } parti[] = {
        {{2, 2}, {4, 4}, Linea},           {{106, 6}, {108, 8}, Arco},         {{204, -1}, {206, 1}, Cerchio},
        {{304, -1}, {306, 1}, Polilinea},  {{502, -1}, {504, 11}, Tratteggio}, {{602, -1}, {604, 11}, Area},
        {{699, 7}, {711, 9}, Inserimento},
    };
    for (const auto& parte : parti) {
        EXPECT_TRUE(Finestra(parte.Da, parte.A).empty()) << parte.Toccata;
        EXPECT_EQ(Finestra({parte.A.Est, parte.Da.Nord}, {parte.Da.Est, parte.A.Nord}),
                  std::vector<int>{parte.Toccata});
    }
    EXPECT_TRUE(Finestra({206, 4}, {204, 6}).empty()) << "inside a circle, touching nothing";
    EXPECT_TRUE(Finestra({1, 8}, {0, 10}).empty()) << "in the box of the line only";
    EXPECT_TRUE(Finestra({299, 4}, {311, 12}).empty()) << "the arc leaves the window between its ends";
}

TEST_F(RicercaDiProva, PassesOverWhatIsTakenAlready) {
    Aggiungi('L', {0, 10}, [](InfoEntita& e) { e.Punto2 = In(10, 0); });
    const int seconda = disegno.NumeroOggetti() - 1;
    EXPECT_EQ(Clicca(5, 5), Linea);
    EXPECT_EQ(CercaEntita(editor, In(5, 5), "L", {disegno.ListaEntita()[Linea].Handle}), seconda);
    disegno.Seleziona(Linea);
    EXPECT_EQ(Clicca(5, 5), seconda);
    EXPECT_EQ(Finestra({-1, -1}, {11, 11}), std::vector{seconda});
    disegno.Seleziona(seconda);
    EXPECT_EQ(Clicca(5, 5), -1);
}

TEST_F(RicercaDiProva, TheNearestComesFirst) {
    disegno.Valori.ModiOsnap = OsnapTratteggio;
    const auto linea = [&](double nord) {
        Aggiungi('L', {0, nord}, [&](InfoEntita& e) { e.Punto2 = In(50, nord); });
        return disegno.NumeroOggetti() - 1;
    };
    // The two lines of a wall, 3 pixels apart, over a field that fills all around them.
    Aggiungi('H', {}, [](InfoEntita& e) {
        e.ModificaParti().Lati = {
            {In(0, -110), In(50, -110)}, {In(50, -110), In(50, -90)}, {In(50, -90), In(0, -110)}};
    });
    const int campo = disegno.NumeroOggetti() - 1, sotto = linea(-100), sopra = linea(-99.7),
              doppia = linea(-99.7);
    EXPECT_EQ(Clicca(40, -99.95), sotto);
    EXPECT_EQ(Clicca(40, -99.8), sopra);
    disegno.Seleziona(sopra);
    EXPECT_EQ(Clicca(40, -99.8), doppia) << "the one that lies on it";
    disegno.Seleziona(doppia);
    EXPECT_EQ(Clicca(40, -99.8), sotto);
    disegno.Seleziona(sotto);
    EXPECT_EQ(Clicca(40, -99.8), campo);

    // What stands on a line can be picked there.
    linea(-50);
    double est = 0;
    for (const char tipo : {'P', 'T', 'K'}) {
        est += 10;
        Aggiungi(tipo, {est, -50}, [](InfoEntita& e) {
            e.Misura = 1, e.Punto2 = {1, 1, 1};
            e.ModificaParti().Testo = "DUE";
        });
        EXPECT_EQ(Clicca(est - 0.2, -50.1), disegno.NumeroOggetti() - 1) << tipo;
    }
}

TEST_F(RicercaDiProva, AClickMayBeAsInexactOnAScreenWithSmallPixels) {
    disegno.Valori.ModiOsnap = OsnapFine;
    for (const int scala : {1, 2}) {
        editor.ScalaSchermo = scala;
        EXPECT_EQ(Clicca(5.5, 4.5), scala == 2 ? Linea : -1) << "seven pixels beside it";
        EXPECT_EQ(CercaPuntoOsnap(editor, In(10.7, 10)).Trovato.has_value(), scala == 2);
    }
}
