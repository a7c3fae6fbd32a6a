#include "survey/constructions.h"

#include <gtest/gtest.h>

#include "cad/entities/command_codes.h"
#include "cad/geometry/angles.h"

namespace {

const Punto Origine{1650000, 4870000};

// As drawn on paper around the origin, then turned and moved to where surveys are.
Punto InSito(Punto p) {
    constexpr double Rotazione = 0.7;
    return Origine + Direzione(Rotazione) * p.Est + Direzione(Rotazione + PiGreco / 2) * p.Nord;
}

DatiCostruzione Dati(std::vector<Punto3> punti, double misura, int numero) {
    DatiCostruzione dati{.Misura = misura, .Numero = numero};
    for (size_t i = 0; i < punti.size(); ++i) dati.Punti[i] = {InSito(punti[i]), punti[i].Quota};
    return dati;
}

}  // namespace

// Each result was worked out by hand.
TEST(Costruzioni, FindTheirPointsAndElevations) {
    const double r2 = std::sqrt(2), r3 = std::sqrt(3);
    const struct {
        int Codice;
        std::vector<Punto3> Punti;
        double Misura;
        int Numero;
        std::vector<Punto3> Attesi;
    } casi[] = {
        {Comandi::PuntoMedio, {{0, 0, 10}, {8, 6, 20}}, 0, 0, {{4, 3, 15}}},
        {Comandi::AllungamentoDaB, {{0, 0, 10}, {10, 0, 20}}, 5, 0, {{15, 0, 25}}},
        {Comandi::AllungamentoDaA, {{0, 0, 10}, {10, 0, 20}}, 5, 0, {{5, 0, 15}}},
        {Comandi::AllungamentoDaA, {{0, 0, 10}, {10, 0, 20}}, -5, 0, {{-5, 0, 5}}},
        {Comandi::IntersezioneAllineamenti,
         {{0, 0, 10}, {10, 0, 20}, {-4, -3, 0}, {-4, 5, 0}},
         0,
         0,
         {{-4, 0, 6}}},
        {Comandi::QuartoPunto, {{0, 10, 1}, {0, 0, 2}, {10, 0, 4}}, 0, 0, {{10, 10, 3}}},
        {Comandi::PerpendicolareDaPunto, {{0, 0, 10}, {10, 0, 20}, {-3, 7, 99}}, 0, 0, {{-3, 0, 7}}},
        {Comandi::SegmentoParallelo, {{0, 0, 1}, {10, 0, 2}}, 2, 0, {{0, 2, 1}, {10, 2, 2}}},
        {Comandi::SegmentoParallelo, {{0, 0, 1}, {10, 0, 2}}, -2, 0, {{0, -2, 1}, {10, -2, 2}}},
        {Comandi::PicchettamentoCurva, {{0, 0, 10}, {10, 0, 20}}, 10, 1, {{5, 10 - 5 * r3, 15}}},
        {Comandi::PicchettamentoCurva,
         {{0, 0, 10}, {10, 0, 20}},
         5,
         3,
         {{5 - 2.5 * r2, 2.5 * r2, 15 - 2.5 * r2}, {5, 5, 15}, {5 + 2.5 * r2, 2.5 * r2, 15 + 2.5 * r2}}},
        {Comandi::DivisioneSegmento, {{0, 0, 0}, {8, 0, 8}}, 0, 4, {{2, 0, 2}, {4, 0, 4}, {6, 0, 6}}},
        {Comandi::CerchioTrePunti,
         {{13, 4, 13}, {14, -3, 14}, {5, 0, 5}},
         0,
         4,
         {{13, 4, 13}, {14, -3, 14}, {7, -4, 7}, {6, 3, 6}}},
        {Comandi::CerchioTrePunti, {{0, 0, 0}, {0, 10, 0}, {5, 5, 0}}, 0, 2, {{0, 0, 0}, {0, 10, 0}}},
        {Comandi::ArcoTrePunti, {{-3, 4, 0}, {0, 5, 0}, {4, -3, 0}}, 0, 1, {{2.5 * r2, 2.5 * r2, 0}}},
        {Comandi::ArcoTrePunti, {{4, -3, 0}, {0, 5, 0}, {-3, 4, 0}}, 0, 1, {{2.5 * r2, 2.5 * r2, 0}}},
        {Comandi::ArcoTrePunti, {{-3, 4, 0}, {-4, -3, 0}, {4, -3, 0}}, 0, 1, {{-2.5 * r2, -2.5 * r2, 0}}},
    };
    for (const auto& caso : casi) {
        SCOPED_TRACE(testing::Message() << caso.Codice << " case " << &caso - casi);
        const GenereCostruzione& genere = GenereDiCostruzione(caso.Codice);
        ASSERT_EQ(genere.Codice, caso.Codice);
        const DatiCostruzione dati = Dati(caso.Punti, caso.Misura, caso.Numero);
        const Costruzione c = genere.Calcola(dati, 3);
        ASSERT_EQ(c.Nuovi.size(), caso.Attesi.size()) << c.Motivo.toStdString();
        for (size_t i = 0; i < c.Nuovi.size(); ++i) {
            EXPECT_LT(Distanza2D(c.Nuovi[i], InSito(caso.Attesi[i])), 1e-5);
            EXPECT_NEAR(QuotaNuovoPunto(genere, ModoQuota::Calcolata, dati, c.Nuovi[i]), caso.Attesi[i].Quota,
                        1e-5);
        }
    }
}

TEST(Costruzioni, StakeACircleFromTheNorth) {
    DatiCostruzione dati{.Numero = 4, .DalPrimo = false};
    dati.Punti = {Punto3(Origine + Punto{13, 4}, 0), Punto3(Origine + Punto{14, -3}, 0),
                  Punto3(Origine + Punto{5, 0}, 0)};
    const Costruzione c = GenereDiCostruzione(Comandi::CerchioTrePunti).Calcola(dati, 3);
    const Punto attesi[] = {{10, 5}, {15, 0}, {10, -5}, {5, 0}};
    ASSERT_EQ(c.Nuovi.size(), 4u);
    for (int i = 0; i < 4; ++i) EXPECT_LT(Distanza2D(c.Nuovi[i], Origine + attesi[i]), 1e-5);
}

TEST(Costruzioni, SayWhyTheyFindNothing) {
    const struct {
        int Codice;
        std::vector<Punto3> Punti;
        double Misura;
        int Numero;
        const char* Motivo;
    } casi[] = {
        {Comandi::IntersezioneAllineamenti,
         {{0, 0}, {10, 0}, {0, 5}, {7, 5}},
         0,
         0,
         "I due segmenti sono paralleli: impossibile trovare l'intersezione"},
        {Comandi::PicchettamentoCurva,
         {{0, 0}, {10, 0}},
         4.999,
         3,
         "Attenzione: Il raggio deve essere maggiore di 5.000"},
        {Comandi::PicchettamentoCurva,
         {{0, 0}, {10, 0}},
         50,
         101,
         "Attenzione: Il numero dei picchetti deve essere minore di 100"},
        {Comandi::DivisioneSegmento,
         {{0, 0}, {10, 0}},
         0,
         100,
         "Attenzione: Il numero di parti deve essere minore di 100"},
        {Comandi::CerchioTrePunti,
         {{0, 0}, {10, 0}, {20, 0}},
         0,
         4,
         "Attenzione: Impossibile costruire un cerchio con i tre punti indicati"},
    };
    for (const auto& caso : casi) {
        const Costruzione c =
            GenereDiCostruzione(caso.Codice).Calcola(Dati(caso.Punti, caso.Misura, caso.Numero), 3);
        EXPECT_TRUE(c.Nuovi.empty());
        EXPECT_EQ(c.Motivo, caso.Motivo);
    }
}

TEST(Costruzioni, TakeElevationsWhereTheUserWants) {
    const GenereCostruzione& genere = GenereDiCostruzione(Comandi::IntersezioneAllineamenti);
    DatiCostruzione dati = Dati({{0, 0, 10}, {10, 0, 20}, {5, -5, 30}, {5, 15, 50}}, 0, 0);
    const Punto nuovo = InSito({5, 0});
    using enum ModoQuota;
    const std::vector<std::pair<ModoQuota, double>> attese = {
        {Calcolata, 15}, {DiA, 10},       {DiB, 20},
        {DiP, 30},       {DiQ, 50},       {SuAB, 15},
        {SuPQ, 35},      {MediaABPQ, 25}, {Sconosciuta, SenzaQuota}};
    const std::vector<ModoQuota> modi = ModiQuota(genere);
    ASSERT_EQ(modi.size(), attese.size());
    for (size_t i = 0; i < modi.size(); ++i) {
        EXPECT_EQ(modi[i], attese[i].first);
        EXPECT_NEAR(QuotaNuovoPunto(genere, modi[i], dati, nuovo), attese[i].second, 1e-6);
        EXPECT_EQ(QuotaMancante(genere, modi[i], dati), -1);
    }
    dati.Punti[3].Quota = SenzaQuota;
    EXPECT_EQ(QuotaMancante(genere, Calcolata, dati), 3);
    EXPECT_EQ(QuotaMancante(genere, SuAB, dati), -1);
    EXPECT_EQ(QuotaNuovoPunto(genere, MediaABPQ, dati, nuovo), SenzaQuota);
}
