#include <gtest/gtest.h>

#include "cad/editor/piece_painter.h"
#include "cad/entities/drawing.h"
#include "cad/entities/pieces.h"
#include "cad/entities/rounded_polyline.h"
#include "cad/geometry/angles.h"
#include "cad/tables/settings.h"
#include "platform/canvas.h"

namespace {

struct TelaMuta : Tela {
    std::vector<QLineF> Linee;

    QSize Misura() const override { return {4000, 4000}; }
    void ImpostaPenna(const PennaTela&) override {}
    void Linea(QPointF da, QPointF a) override { Linee.emplace_back(da, a); }
    void Pixel(QPointF) override {}
    void Poligono(const std::vector<QPolygonF>&, const QBrush&) override {}
    void Testo(QPointF, const QString&, const Carattere&) override {}
    void Immagine(QPointF, const QImage&) override {}
};

struct TipiLinea : testing::Test {
    Disegno disegno;
    Impostazioni impostazioni;

    void SetUp() override {
        Tabelle& tabelle = disegno.ModificaTabelle();
        tabelle.ListaLayer = {{"0"}};
        tabelle.ListaTipiLinea = {{"DaLayer"}, {"DaBlocco"}, {"CONTINUA"}};
        disegno.Vista.LarghezzaPixel = disegno.Vista.AltezzaPixel = 4000;
        disegno.Vista.ImpostaVista(0.05, {-50, -50});
    }
    std::vector<QLineF> Dipingi(InfoEntita e, const std::vector<ElementoTipoLinea>& elementi) {
        Tabelle& tabelle = disegno.ModificaTabelle();
        tabelle.ListaTipiLinea.resize(3);
        tabelle.ListaTipiLinea.push_back({"PROVA", "", elementi});
        e.TipoLinea = 1;
        for (Vertice& v : e.ModificaParti().Vertici) v.TipoLinea = 1;
        TelaMuta tela;
        PittorePezzi pittore(tela, disegno.Vista, disegno, impostazioni);
        VisitaPezzi(e, disegno, pittore);
        return tela.Linee;
    }
};

}  // namespace

// Wherever the chords of a curve end, each mark is one pair of arms that cross.
TEST_F(TipiLinea, EveryCrossOfACurveIsDrawnOnce) {
    InfoEntita cerchio, arrotondata;
    cerchio.Tipo = 'C', cerchio.Misura = 20;
    arrotondata.Tipo = 'O', arrotondata.Arrotondata = true;
    arrotondata.ModificaParti().Vertici = {{{0, 0}}, {{60, 0}}, {{60, 60}}, {{0, 60}}};
    double curva = 0;
    const std::vector<Punto3> punti = PuntiPolilineaArrotondata(arrotondata.Vertici(), 0.5, 4);
    for (size_t i = 0; i + 1 < punti.size(); ++i) curva += Distanza2D(punti[i], punti[i + 1]);
    for (const auto& [e, lunghezza] : {std::pair{cerchio, 40 * PiGreco}, {arrotondata, curva}}) {
        int croci = 0;
        const std::vector<QLineF> linee = Dipingi(e, {{Tratto::Linea, 3}, {Tratto::Croce, 0.4}});
        for (size_t i = 0; i + 1 < linee.size(); ++i)
            croci += std::abs(linee[i].length() - 16) < 1e-6 && std::abs(linee[i + 1].length() - 16) < 1e-6 &&
                     (linee[i].center() - linee[i + 1].center()).manhattanLength() < 1e-6;
        EXPECT_NEAR(croci, lunghezza / 3.8, 1) << e.Tipo;
    }
}

TEST_F(TipiLinea, AfterTheLimitTheRestIsSolid) {
    impostazioni.LimiteTipoLinea = 3;
    InfoEntita linea;
    linea.Tipo = 'L', linea.Punto2 = {20, 0, 0};
    const std::vector<QLineF> linee = Dipingi(linea, {{Tratto::Linea, 2}, {Tratto::Spazio, 2}});
    ASSERT_EQ(linee.size(), 3u);  // dash, gap, dash, gap, and the rest
    EXPECT_NEAR(linee[2].length(), 12 / 0.05, 1e-6);
}
