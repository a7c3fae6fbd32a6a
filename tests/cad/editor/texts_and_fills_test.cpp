#include <gtest/gtest.h>

#include "cad/editor/picture.h"
#include "cad/entities/drawing.h"
#include "cad/entities/text_layout.h"
#include "cad/tables/settings.h"

namespace {

struct TestiERiempimenti : testing::TestWithParam<Punto> {
    const Punto O = GetParam();
    Disegno disegno;
    Impostazioni impostazioni;

    void SetUp() override {
        impostazioni.DisegnaPuntoTesti = false;
        disegno.ModificaTabelle().ListaLayer = {{"0"}};
        disegno.Vista.LarghezzaPixel = 400, disegno.Vista.AltezzaPixel = 300;
    }
    QImage Immagine(double unitaPerPixel, Punto origine) {
        EXPECT_TRUE(disegno.Vista.ImpostaVista(unitaPerPixel, O + origine));
        return Quadro().Immagine(disegno, impostazioni).copy();
    }
    // The box of all that was drawn, in metres from O.
    Riquadro Inchiostro(const QImage& immagine) const {
        Riquadro r;
        for (int y = 0; y < immagine.height(); ++y)
            for (int x = 0; x < immagine.width(); ++x)
                if (qGray(immagine.pixel(x, y)) > 60) r.Allarga(disegno.Vista.DaSchermo(x, y) - O);
        return r;
    }
    static std::vector<Lato> Quadrato(Punto centro, double meta) {
        const Punto3 a{centro + Punto{-meta, -meta}, 0}, b{centro + Punto{meta, -meta}, 0},
            c{centro + Punto{meta, meta}, 0}, d{centro + Punto{-meta, meta}, 0};
        return {{a, b}, {b, c}, {c, d}, {d, a}};
    }
};

}  // namespace

TEST_P(TestiERiempimenti, ATextKeepsItsPlaceAndWidthAtEveryZoom) {
    for (const double rotazione : {0., PiGreco / 2, 0.7}) {
        disegno = Disegno();
        SetUp();
        InfoEntita e = NuovaEntita(disegno, 'T');
        e.Punto1 = {O, 0};
        e.Misura = 2, e.Angolo1 = rotazione;
        e.ModificaParti().Testo = "HAMMMMH";
        disegno.Aggiungi(e);
        const Riquadro riquadro = disegno.Riquadri()[0];
        // As a line, from kept pictures of its characters, and by the painter.
        for (const double unita : {1., 0.2, 0.1, 0.045}) {
            const double larghezza = unita * 400, altezza = unita * 300;
            const Punto centro = riquadro.Centro() - O;
            const Riquadro visto =
                Inchiostro(Immagine(unita, {centro.Est - larghezza / 2, centro.Nord - altezza / 2}));
            const double margine = 2 * unita + 0.6;  // what a character leaves free around it
            EXPECT_NEAR(visto.MinEst, riquadro.MinEst - O.Est, margine) << unita << ' ' << rotazione;
            EXPECT_NEAR(visto.MaxEst, riquadro.MaxEst - O.Est, margine) << unita << ' ' << rotazione;
            EXPECT_NEAR(visto.MinNord, riquadro.MinNord - O.Nord, margine) << unita << ' ' << rotazione;
        }
    }
}

TEST_P(TestiERiempimenti, ASolidFillWithAHoleIsExactFromAfarAndFromNear) {
    InfoEntita area = NuovaEntita(disegno, 'R');
    PartiEntita& parti = area.ModificaParti();
    parti.Lati = Quadrato(O, 10000);
    parti.BordiInterni = {{Quadrato(O, 10)}};
    parti.Tratteggio = TratteggioPieno;
    parti.ColoreRiempimento = ColoreRgb(0, 200, 0);
    area.Colore = ColoreRgb(0, 200, 0);
    disegno.Aggiungi(area);
    for (const double unita : {0.1, 0.001, 1e-5}) {  // the corner of the hole lies in the middle
        const QImage immagine = Immagine(unita, {10 - 200 * unita, 10 - 150 * unita});
        EXPECT_EQ(immagine.pixelColor(100, 250), QColor(0, 0, 0)) << unita;
        for (const QPoint p : {QPoint(300, 250), QPoint(100, 50), QPoint(300, 50), QPoint(205, 250)})
            EXPECT_EQ(immagine.pixelColor(p), QColor(0, 200, 0)) << unita << ' ' << p.x() << ' ' << p.y();
    }
}

TEST_P(TestiERiempimenti, AFillInTheColourOfTheBackgroundIsSeen) {
    for (const auto& [sfondo, visto] : {std::pair(Bianco, Qt::black), {Nero, Qt::white}}) {
        disegno = Disegno();
        SetUp();
        InfoEntita campo = NuovaEntita(disegno, 'H');
        campo.ModificaParti().Lati = Quadrato(O, 5);
        campo.ModificaParti().Tratteggio = TratteggioPieno;
        campo.Colore = impostazioni.ColoreSfondo = sfondo;
        disegno.Aggiungi(campo);
        EXPECT_EQ(Immagine(0.1, {-20, -15}).pixelColor(200, 150), visto);
    }
}

TEST_P(TestiERiempimenti, FillsInsideBlocksShowLikeAnyOther) {
    InfoEntita campo = NuovaEntita(disegno, 'H'), inserimento = NuovaEntita(disegno, 'K');
    campo.ModificaParti().Lati = Quadrato({1, 1}, 1);
    campo.ModificaParti().Tratteggio = TratteggioPieno;
    campo.Colore = ColoreRgb(0, 200, 0);
    disegno.ModificaBlocchi() = {{"SIMBOLO", {}, {}, 0, 0, {campo}}};
    inserimento.ModificaParti().Testo = "SIMBOLO";
    inserimento.Colore = ColoreDaBlocco;
    for (const double scala : {2., -2.}) {
        inserimento.Punto1 = {O, 0}, inserimento.Punto2 = {scala, 2, 1};
        disegno.Aggiungi(inserimento);
    }
    const QImage immagine = Immagine(0.05, {-10, -5});
    EXPECT_EQ(immagine.pixelColor(200 + 40, 200 - 40), QColor(0, 200, 0));
    EXPECT_EQ(immagine.pixelColor(200 - 40, 200 - 40), QColor(0, 200, 0));
    const Riquadro visto = Inchiostro(immagine);
    EXPECT_NEAR(visto.MinEst, -4, 0.1);
    EXPECT_NEAR(visto.MaxEst, 4, 0.1);
    EXPECT_NEAR(visto.MaxNord, 4, 0.1);
}

INSTANTIATE_TEST_SUITE_P(Places, TestiERiempimenti, testing::Values(Punto{0, 0}, Punto{1650000, 4870000}));
