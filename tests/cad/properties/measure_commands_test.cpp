#include <gtest/gtest.h>

#include "cad/aids/point_aids.h"
#include "cad/editor/editor.h"
#include "cad/properties/property_commands.h"

namespace {

struct Misure : testing::Test {
    InterlocutoreMuto voce;
    Editor editor{voce};

    void SetUp() override {
        InstallaAiuti(editor);
        editor.disegno.Valori.Angoli.FattoreAngoli = PiGreco / 180;
        editor.impostazioni.DecimaliCoordinate = 3;
    }
    // What the command says after the last point was taken.
    std::vector<QString> Risposta(void (*avvia)(Editor&), std::initializer_list<const char*> punti,
                                  bool termina = false) {
        avvia(editor);
        for (const char* punto : punti) {
            voce.Righe.clear();
            editor.Invio(punto);
        }
        if (termina) {
            voce.Righe.clear();
            editor.MouseDown(5, 5, 1);
        } else {
            voce.Righe.erase(voce.Righe.begin());  // the echo
        }
        EXPECT_FALSE(editor.ComandoCorrente());
        return voce.Righe;
    }
};

using Righe = std::vector<QString>;

}  // namespace

TEST_F(Misure, CoordinatesOfAnyNumberOfPoints) {
    editor.impostazioni.ModoUcs = true;
    editor.impostazioni.ParametriUcs.xOrigine = 1650000;
    editor.impostazioni.OrdineCoordinate = 1;
    editor.vista.ImpostaVista(1, {1650000, 0});
    AvviaInterrogaCoordinate(editor);
    editor.Invio("20,10,3");
    EXPECT_EQ(voce.Righe.back(), "Coordinate (n,e,q)= (20.000,10.000,3.000)");
    editor.MouseDown(editor.vista.XEsatta(1650007), editor.vista.YEsatta(8), 0);
    EXPECT_EQ(voce.Righe.back(), "Coordinate (n,e,q)= (8.000,7.000,0.000)");
    editor.Esc();
    EXPECT_EQ(voce.Righe.back(), "- Annullato -");
}

TEST_F(Misure, DistanceWithBearingAndZenithInGon) {
    EXPECT_EQ(
        Risposta(AvviaInterrogaDistanza, {"1650000,4870000,10", "1650003,4870000,14"}),
        Righe({"", "Coordinate (e,n,q)   (1650000.000,4870000.000,10.000) - (1650003.000,4870000.000,14.000)",
               "Delta Est= 3.000   Delta Nord= 0.000   Delta Quota= 4.000",
               "Direzione E/N (azimut)= 100.000 gon  Inclinazione (zenith)= 40.967 gon",
               "Distanza piana= 3.000  Distanza inclinata= 5.000"}));
    const struct {
        const char *A, *Zenith, *Inclinata;
    } casi[] = {{"0,0,0", "0.000 gon", "0.000"},
                {"0,0,10", "0.000 gon", "10.000"},
                {"0,5,0", "100.000 gon", "5.000"},
                {"0,0,-2", "200.000 gon", "2.000"},
                {"0,5,999999.999", "-", "-"}};
    for (const auto& caso : casi) {
        const Righe righe = Risposta(AvviaInterrogaDistanza, {"0,0,0", caso.A});
        EXPECT_TRUE(righe[3].endsWith(QString("(zenith)= ") + caso.Zenith)) << caso.A;
        EXPECT_TRUE(righe[4].endsWith(QString("inclinata= ") + caso.Inclinata)) << caso.A;
    }
}

TEST_F(Misure, AreaOfAnOpenAndAClosedChain) {
    EXPECT_EQ(Risposta(AvviaInterrogaArea, {"0,0", "10,0", "0,10"}, true),
              Righe({"Spezzata aperta a quota costante con 3 vertici.",
                     "Perimetro piano= m. 24.142  Perimetro in quota= m. 24.142", "Area= mq. 50.000"}));
    EXPECT_EQ(Risposta(AvviaInterrogaArea, {"0,0", "10,0", "0,10,5", "0,0"}, true),
              Righe({"Poligono a quota variabile con 3 vertici.",
                     "Perimetro piano= m. 34.142  Perimetro in quota= m. 36.180", "Area= mq. 50.000"}));
    EXPECT_EQ(Risposta(AvviaInterrogaArea, {"0,0"}, true), Righe({"- Annullato -"}));
}

TEST_F(Misure, AngleFromTheFirstSideToTheSecondAsTheUserTurns) {
    const auto angolo = [&] { return Risposta(AvviaInterrogaAngolo, {"5,0", "0,0", "0,0", "0,7"}).back(); };
    EXPECT_EQ(angolo(), "Angolo al vertice= 90.000°  Angolo esplementare= 270.000°");
    editor.disegno.Valori.Angoli = {PiGreco / 200, 1, 1};
    EXPECT_EQ(angolo(), "Angolo al vertice= 300.000 gon  Angolo esplementare= 100.000 gon");
}
