#include "design/route/element_drawing.h"

#include <gtest/gtest.h>

#include "cad/editor/piece_painter.h"
#include "cad/tables/settings.h"
#include "design/curves/curve_kinds.h"
#include "design/curves/linked_curves.h"
#include "design/route/axis.h"
#include "platform/image_canvas.h"

namespace {

struct PiantaElementi : testing::Test {
    Disegno disegno;
    void SetUp() override {
        Tabelle& tabelle = disegno.ModificaTabelle();
        tabelle.ListaLayer = {{"0"}};
        tabelle.ListaStiliTesto = {{"STANDARD"}};
    }

    // The rows of the frame; its size; how many lines construct the piece.
    QStringList Testi;
    Riquadro Cornice, Asse;
    int Linee = 0;
    void Disegna(const ElementoPercorso& e, double altezzaTesto, bool conAsse = true) {
        disegno = {};
        SetUp();
        Testi.clear(), Cornice = Asse = {}, Linee = 0;
        Penna penna(disegno);
        penna.Layer("ASSE");
        DisegnaElemento(penna, e,
                        {.ConAsse = conAsse,
                         .LayerCostruzione = "COSTRUZIONE",
                         .LayerDati = "DATI",
                         .AltezzaTesto = altezzaTesto});
        for (size_t i = 0; i < disegno.ListaEntita().size(); ++i) {
            const InfoEntita& entita = disegno.ListaEntita()[i];
            const QString layer = disegno.Tab().ListaLayer[entita.Layer].Nome;
            if (entita.Tipo == 'T') Testi += entita.Testo();
            if (layer == "DATI" && entita.Tipo == 'O') Cornice = disegno.Riquadri()[i];
            if (layer == "COSTRUZIONE") ++Linee;
            if (layer == "ASSE") Asse.Allarga(disegno.Riquadri()[i]);
        }
    }
};

constexpr Punto Origine{1650000, 4870000};

}  // namespace

TEST_F(PiantaElementi, ShowsWhatAnArcIsMadeOf) {
    // A quarter turn, then the same circle the long way round.
    const ElementoPiano quarto = ElementoPiano::Arco(Origine, 0, 50 * PiGreco, 0.01);
    Disegna(ElementoDaGeometria(quarto, 1), 0.9);
    EXPECT_EQ(Testi, QStringList({"Alfa=100.0000", "Raggio=100.00", "Tangente=100.00", "Sviluppo=157.08"}));
    EXPECT_EQ(Linee, 5);
    EXPECT_NEAR(Cornice.Altezza(), 9 * 0.9, 1e-6);
    EXPECT_GE(Cornice.Larghezza(), 9 - 1e-6);
    EXPECT_NEAR(Asse.MaxEst, Origine.Est + 100, 1e-6);

    Disegna(ElementoDaGeometria(ElementoPiano::Arco(Origine, 0, 150 * PiGreco, 0.01), 1), 0.9);
    EXPECT_EQ(Testi, QStringList({"Alfa=300.0000", "Raggio=100.00", "Sviluppo=471.24"}));
    EXPECT_EQ(Linee, 2);
    EXPECT_NEAR(Cornice.Altezza(), 7 * 0.9, 1e-6);

    Disegna(ElementoDaGeometria(quarto, 1), 0, false);
    EXPECT_TRUE(Testi.isEmpty() && Cornice.Vuoto() && Asse.Vuoto());
    EXPECT_EQ(Linee, 5);
}

TEST_F(PiantaElementi, KeepsTheDataOfTransitionsOffTheRoad) {
    const Angolo angolo{1, {1650200, 4870000, 10}, Origine, {1650350, 4870150}};
    const Raccordo curva = CurvaClotoidi(angolo, 120, 60, 60);
    ASSERT_TRUE(curva);
    std::vector<Riquadro> cornici;
    for (const ElementoPercorso& e : Registra(curva, 1)) {
        Disegna(e, 0.9);
        if (e.Tipo != Elemento::Clotoide) continue;
        EXPECT_EQ(Testi.value(0), "Gamma=7.9577") << "L / 2R";
        EXPECT_EQ(Testi.value(3), "Sviluppo=30.00") << "A² / R";
        EXPECT_EQ(Linee, 5);
        cornici.push_back(Cornice);
        const ElementoPiano piano = *GeometriaElemento(e);
        for (int i = 0; i <= 100; ++i)
            EXPECT_FALSE(Cornice.ConMargine(-1e-6).Contiene(piano.In(piano.Lunghezza() * i / 100)));
    }
    ASSERT_EQ(cornici.size(), 2u);
    EXPECT_FALSE(cornici[0].Tocca(cornici[1]));
}

TEST_F(PiantaElementi, ShowsTheWholeClothoidOfAPieceBetweenTwoRadii) {
    const ElementoPiano piano = ElementoPiano::Clotoide(Origine, 0.3, 60, 1 / 300.0, 1 / 100.0);
    Disegna(ElementoDaGeometria(piano, 1), 0.9);
    EXPECT_EQ(Linee, 3) << "the tangent at its origin, a mark there, the branch up to the piece";
    EXPECT_EQ(Testi.size(), 3);
    EXPECT_EQ(Testi.value(0), "Cost. a=94.87") << "√(60 / (1/100 − 1/300))";
    Disegna(ElementoDaGeometria(piano.Rovescio(), 1), 0.9);
    EXPECT_EQ(Linee, 3);
}

TEST_F(PiantaElementi, ShowsAPieceThatIsNotDrawnYet) {
    QImage immagine(200, 200, QImage::Format_RGB32);
    immagine.fill(Qt::black);
    TelaImmagine tela(immagine);
    Vista vista;
    vista.LarghezzaPixel = vista.AltezzaPixel = 200;
    ASSERT_TRUE(vista.ImpostaVista(1, Origine - Punto{20, 20}));
    const Impostazioni impostazioni;
    PittorePezzi pittore(tela, vista, disegno, impostazioni);
    AnteprimaElemento(pittore, ElementoDaGeometria(ElementoPiano::Arco(Origine, 0, 50 * PiGreco, 0.01), 1));
    const auto bianco = [&](Punto p) {
        return immagine.pixel(vista.XSchermo(Origine.Est + p.Est), vista.YSchermo(Origine.Nord + p.Nord)) ==
               qRgb(255, 255, 255);
    };
    EXPECT_TRUE(bianco({100, 100}) && bianco({0, 0})) << "the arc";
    int punti = 0;  // of the dotted radius
    for (int i = 10; i < 90; ++i) punti += bianco({0, double(i)});
    EXPECT_GT(punti, 10);
    EXPECT_LT(punti, 70);
}

TEST_F(PiantaElementi, LeavesOutWhatHasNoLength) {
    ElementoPercorso e;
    e.Tipo = Elemento::Curva;  // radius 0
    Disegna(e, 0.9);
    e.Tipo = Elemento::Clotoide;
    Disegna(e, 0.9);
    EXPECT_EQ(disegno.NumeroOggetti(), 0);
}
