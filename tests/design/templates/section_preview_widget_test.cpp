#include "design/templates/section_preview_widget.h"

#include <gtest/gtest.h>

#include <QtTest/QTest>

namespace {

const ListaStrati Strati = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1, 0, 255}};

// A road 8 m wide at this elevation, with a slope on its right.
SezioneProgetto Strada(double quota) {
    SezioneProgetto sezione;
    for (const auto& [distanza, dislivello] : {std::pair(-4.0, -0.1), {0.0, 0.0}, {4.0, -0.1}, {5.5, -1.1}}) {
        RPSez p;
        p.Strato = 2, p.DAsse = distanza, p.Quota = quota + dislivello;
        sezione.Punti.push_back(p);
    }
    sezione.Regioni = {
        {RRegione::Piattaforma, 0, {-4, quota - 0.1, 4, quota}, {-4, quota - 0.1}, {4, quota - 0.1}},
        {RRegione::Destra, 0, {4, quota - 1.1, 5.5, quota - 0.1}, {4, quota - 0.1}, {5.5, quota - 1.1}}};
    return sezione;
}

TEST(SectionPreview, ZoomedOnTheRoadItStaysThereInTheNextSection) {
    AnteprimaSezione anteprima;
    anteprima.resize(600, 400);
    anteprima.Mostra(Strada(100), Strati);
    const QPointF asse = anteprima.SezioneASchermo({0, 100});
    EXPECT_TRUE(QRectF(anteprima.rect()).contains(anteprima.SezioneASchermo({5.5, 98.9})));

    const double metro = anteprima.SezioneASchermo({1, 100}).x() - asse.x();
    anteprima.Ingrandisci(2), anteprima.Ingrandisci(2);
    const QPointF ingrandito = anteprima.SezioneASchermo({0, 100});
    EXPECT_NEAR(ingrandito.x(), asse.x(), 1e-6);
    EXPECT_NEAR(anteprima.SezioneASchermo({1, 100}).x() - ingrandito.x(), 4 * metro, 1e-6);

    anteprima.Mostra(Strada(350), Strati);
    EXPECT_NEAR(anteprima.SezioneASchermo({0, 350}).y(), ingrandito.y(), 1e-6);
    const Punto posto = anteprima.SchermoASezione(anteprima.SezioneASchermo({3, 349}));
    EXPECT_NEAR(posto.Est, 3, 1e-9);
    EXPECT_NEAR(posto.Nord, 349, 1e-9);
}

TEST(SectionPreview, AClickTellsTheElementAndDraggingIsNone) {
    AnteprimaSezione anteprima;
    anteprima.resize(600, 400);
    anteprima.Mostra(Strada(100), Strati);
    std::vector<std::pair<int, int>> premuti;
    anteprima.Premuto = [&](const PostoAnteprima& p) { premuti.emplace_back(p.Regione, p.Parte); };
    const auto schermo = [&](Punto p) { return anteprima.SezioneASchermo(p).toPoint(); };
    for (const Punto p : {Punto{0, 100}, {-4, 99.9}, {5, 99.4}, {5.5, 98.9}, {0, 98.9}})
        QTest::mouseClick(&anteprima, Qt::LeftButton, {}, schermo(p));
    EXPECT_EQ(premuti, (std::vector<std::pair<int, int>>{{0, PostoAnteprima::Elemento},
                                                         {0, PostoAnteprima::AttaccoIniziale},
                                                         {1, PostoAnteprima::Elemento},
                                                         {1, PostoAnteprima::AttaccoFinale},
                                                         {-1, PostoAnteprima::Elemento}}));
    const QPointF prima = anteprima.SezioneASchermo({});
    QTest::mousePress(&anteprima, Qt::LeftButton, {}, {300, 200});
    QTest::mouseMove(&anteprima, {340, 180});
    QTest::mouseRelease(&anteprima, Qt::LeftButton, {}, {340, 180});
    EXPECT_EQ(premuti.size(), 5u);
    EXPECT_NEAR(anteprima.SezioneASchermo({}).x() - prima.x(), 40, 1e-6);
}

}  // namespace
