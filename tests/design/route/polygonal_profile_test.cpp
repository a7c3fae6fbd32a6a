#include "design/route/polygonal_profile.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>

#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "support/test_drawing.h"

namespace {

VerticePoligonale VerticeA(int tratto, double progressiva, std::optional<double> quota) {
    VerticePoligonale v;
    v.Tratto = tratto, v.Numero = "7", v.Progres = v.ProgTot = progressiva, v.Quota = quota;
    return v;
}

struct ProfiloDellaPoligonale : ConDisegno {
    DatiProfiloPoligonale dati;
};

}  // namespace

TEST_F(ProfiloDellaPoligonale, DrawsHeightsInTheirOwnScaleAndSkipsUnknownOnes) {
    dati.ScalaAltezze = 100, dati.QuoteRiferimento = {{1, 100}};
    DisegnaProfiloPoligonale(Penna(disegno),
                             {VerticeA(1, 0, 101), VerticeA(1, 40, {}), VerticeA(1, 100, 103)}, dati);
    const auto terreno = Su("TERRENO");
    ASSERT_EQ(terreno.size(), 1u);
    ASSERT_EQ(terreno[0]->Vertici().size(), 2u);
    EXPECT_EQ(Punto(terreno[0]->Vertici()[0]), (Punto{0, 110}));
    EXPECT_EQ(Punto(terreno[0]->Vertici()[1]), (Punto{100, 130}));
    EXPECT_EQ(Su("QTER").size(), 2u);
    EXPECT_TRUE(Su("PEND").empty()) << "both sides end where the elevation is unknown";
    EXPECT_LT(disegno.EstremiDisegno().MaxNord, 200);
}

TEST(TitoloPendenze, HasTheUnitOfTodayUnlessItWasTyped) {
    QTemporaryDir cartella;
    ImpostaCartelle(TRELVO_DATA, cartella.path());
    InterlocutoreMuto voce;
    for (const auto& [unita, scritto, atteso] : {std::tuple(2, "Pendenza ‰", "Pendenza %"),
                                                 {3, "Pendenza %", "Pendenza ‰"},
                                                 {3, "Pendenza", "Pendenza ‰"},
                                                 {0, "Pendenza %", "Pendenza"},
                                                 {3, "Salita %", "Salita %"}}) {
        FileIni ini(FileIniPrincipale());
        ini.Scrivi("ParametriVari", "UnitPendenze", unita);
        ini.Scrivi("DISEGNAPOLPROF", "PENDTitolo", QString(scritto));
        DatiProfiloPoligonale dati;
        LeggiVoci(ini, Voci(dati), voce);
        dati.AggiornaUnita();
        EXPECT_EQ(std::ranges::find(dati.Righe, "PEND", &RigaFincatura::Layer)->Titolo, atteso);
    }
    ImpostaCartelle({}, {});
}

TEST_F(ProfiloDellaPoligonale, ArrangesStretchesInColumnsWithoutTouching) {
    Poligonale poligonale;
    for (int tratto = 1; tratto <= 5; ++tratto)
        for (int i = 0; i < 4; ++i)
            poligonale.push_back(VerticeA(tratto, i * 30 * tratto, 100 + i * 7 * (tratto % 3)));
    dati.TronchiPerColonna = 3;
    std::vector<Riquadro> posti;
    int fatte = 0;
    for (int tratto = 1; tratto <= 5; ++tratto) {
        // Only as many as so far: what is new belongs to the last one.
        disegno = {};
        SetUp();
        Poligonale fino = poligonale;
        std::erase_if(fino, [=](const VerticePoligonale& v) { return v.Tratto > tratto; });
        DisegnaProfiloPoligonale(Penna(disegno), fino, dati);
        Riquadro suo;
        for (int i = fatte; i < disegno.NumeroOggetti(); ++i) suo.Allarga(disegno.Riquadri()[i]);
        fatte = disegno.NumeroOggetti();
        for (const Riquadro& altro : posti) EXPECT_FALSE(suo.Tocca(altro)) << tratto;
        posti.push_back(suo);
    }
    EXPECT_LT(posti[1].MaxNord, posti[0].MinNord);
    EXPECT_LT(posti[2].MaxNord, posti[1].MinNord);
    EXPECT_GT(posti[3].MinEst, posti[2].MaxEst);
}

TEST(QuotaRiferimentoProposta, LiesBelowTheLowestPoint) {
    const auto proposta = [](const LineaQuote& linea, double sotto) {
        DatiProfilo dati;
        dati.SottoIlPunto = sotto;
        return QuotaRiferimentoProposta(dati, QuotaMinima({{"TERRENO", Bianco, linea}}));
    };
    EXPECT_EQ(proposta({{0, 123.7}, {10, {}}}, 0), 123);
    EXPECT_EQ(proposta({{0, -5.3}, {10, 8}}, 0), -6);
    EXPECT_EQ(proposta({{0, {}}}, 2), 0);
}
