#include <gtest/gtest.h>

#include <QtGui/QPainter>

#include "cad/editor/editor.h"
#include "cad/editor/selection_rectangle.h"
#include "platform/painter_canvas.h"

namespace {

constexpr Punto Origine{1650000, 4870000};

// One unit is a pixel; the picture is 200 by 101 pixels.
class PitturaDiProva : public testing::Test {
 protected:
    InterlocutoreMuto voce;
    Editor editor{voce};
    QImage schermo{200, 101, QImage::Format_RGB32};

    void SetUp() override {
        editor.disegno.ModificaTabelle().ListaLayer = {{"0", ColoreRgb(255, 0, 0)}};
        editor.vista.LarghezzaPixel = 200, editor.vista.AltezzaPixel = 101;
        ASSERT_TRUE(editor.vista.ImpostaVista(1, Origine));
    }
    void Linea(double e1, double n1, double e2, double n2) {
        InfoEntita linea = NuovaEntita(editor.disegno, 'L');
        linea.Punto1 = {Origine + Punto{e1, n1}, 0}, linea.Punto2 = {Origine + Punto{e2, n2}, 0};
        editor.disegno.Aggiungi(linea);
    }
    QColor In(int est, int nord) {
        schermo.fill(Qt::green);
        QPainter pittore(&schermo);
        editor.Dipingi(pittore);
        return schermo.pixelColor(est, 100 - nord);
    }
};

class Finestra : public ComandoInterattivo {
 public:
    int Codice() const override { return 111; }
    void Punto(Editor&, const Punto3&) override {}
    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const override {
        DisegnaFinestraSelezione(pittore, Origine + ::Punto{100, 20}, cursore);
    }
};

}  // namespace

TEST_F(PitturaDiProva, ShowsWhatIsAddedAndMovesWithTheMouse) {
    Linea(10, 50, 40, 50);
    EXPECT_EQ(In(20, 50), Qt::red);
    Linea(10, 60, 40, 60);
    EXPECT_EQ(In(20, 60), Qt::red);
    EXPECT_EQ(In(20, 50), Qt::red);

    editor.MouseDown(100, 50, 2);
    editor.MouseMove(150, 40);
    EXPECT_EQ(In(70, 60), Qt::red);
    EXPECT_EQ(In(20, 50), Qt::black) << "what comes into sight is empty until the end";
    editor.MouseUp(2);
    EXPECT_EQ(In(70, 60), Qt::red);
}

TEST_F(PitturaDiProva, CrosshairFollowsTheUsersAxes) {
    struct Ruotato : AiutiPunto {
        Punto3 DaUtente(const Punto3& p) const override { return {p.Est - p.Nord, p.Est + p.Nord, 0}; }
    };
    editor.impostazioni.CursoreACAD = true;
    editor.MouseMove(60, 50);
    EXPECT_EQ(In(190, 50), Qt::white);
    EXPECT_EQ(In(60, 2), Qt::white);
    editor.aiuti = std::make_unique<Ruotato>();
    EXPECT_EQ(In(90, 80), Qt::white);
    EXPECT_EQ(In(30, 80), Qt::white);
    EXPECT_EQ(In(190, 50), Qt::black);
}

TEST_F(PitturaDiProva, TheSelectionWindowTintsWhatLiesBelow) {
    Linea(0, 40, 199, 40);
    editor.Avvia(std::make_unique<Finestra>());
    editor.MouseMove(180, 100 - 80);
    const QColor finestra = In(140, 30);
    EXPECT_GT(finestra.blue(), finestra.red()) << finestra.name().toStdString();
    EXPECT_GT(In(140, 40).red(), 150) << "the line shows through";
    EXPECT_EQ(In(60, 30), Qt::black);
    EXPECT_EQ(In(100, 30), Qt::white) << "outline";

    editor.MouseMove(20, 100 - 80);
    EXPECT_GT(In(60, 30).green(), In(60, 30).blue());
    EXPECT_EQ(In(140, 30), Qt::black);

    editor.impostazioni.SelezioneTraslucida = false;
    EXPECT_EQ(In(60, 30), Qt::black);
    int bianchi = 0;
    for (int est = 20; est < 100; ++est) bianchi += In(est, 20) == Qt::white;
    EXPECT_GT(bianchi, 20);
    EXPECT_LT(bianchi, 60) << "a crossing is dotted";
}
