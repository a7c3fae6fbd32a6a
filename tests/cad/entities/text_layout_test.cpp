#include "cad/entities/text_layout.h"

#include <gtest/gtest.h>

#include "platform/fonts.h"

namespace {

// A font 10 high: 'A' is an upright stroke and 5 wide, a line feed leads 15 down.
Tabelle ConFonteTratti() {
    Tabelle tabelle;
    tabelle.ListaStiliTesto = {{"STANDARD", 1}};
    InfoFonte& fonte = tabelle.ListaFonti.emplace_back();
    fonte.Altezza = 10;
    fonte.Glifi['A'] = {{true, 0, 10}, {false, 5, 0}};
    fonte.Glifi[0x80] = {{true, 8, 0}};  // the euro sign
    fonte.Glifi['\n'] = {{false, 0, -15}};
    return tabelle;
}

std::vector<Segmento> Tratti(const PezzoTesto& testo, const Tabelle& tabelle) {
    std::vector<Segmento> tratti;
    VisitaTratti(testo, tabelle.ListaFonti[0], tabelle, [&](Punto da, Punto a) {
        tratti.push_back({da, a});
    });
    return tratti;
}

}  // namespace

TEST(TextLayout, StrokesFollowScaleRotationAndLineFeeds) {
    Tabelle tabelle = ConFonteTratti();
    tabelle.ListaStiliTesto[0].Larghezza = 2;
    const Punto O{1650000, 4870000};
    // Height 4, turned by a quarter: along is North, up is West.
    const PezzoTesto testo{"AÿA\n\n€A", {O, 0}, 4, PiGreco / 2, 0.5, 1, 7};
    const Segmento attesi[] = {
        {{0, 0}, {-4, 0}}, {{0, 2}, {-4, 2}}, {{12, 0}, {12, 3.2}}, {{12, 3.2}, {8, 3.2}}};
    const std::vector<Segmento> tratti = Tratti(testo, tabelle);
    ASSERT_EQ(tratti.size(), std::size(attesi)) << "a character that the font lacks leaves no gap";
    for (size_t i = 0; i < tratti.size(); ++i) {
        EXPECT_LT(Lunghezza(tratti[i].P1 - O - attesi[i].P1), 1e-6) << i;
        EXPECT_LT(Lunghezza(tratti[i].P2 - O - attesi[i].P2), 1e-6) << i;
    }
    const Riquadro r = RiquadroTesto(testo, tabelle);
    EXPECT_NEAR(r.MinEst - O.Est, -4, 1e-6);
    EXPECT_NEAR(r.MaxEst - O.Est, 12, 1e-6);
    EXPECT_NEAR(r.MaxNord - O.Nord, 5.2, 1e-6);
}

TEST(TextLayout, TrueTypeStylesUseTheirOwnFont) {
    const QStringList& nomi = CaricaFontTrueType().ElencoFontTrueType;
    const QString larga = "DEJAVU SANS", stretta = "LIBERATION SANS NARROW";
    if (!nomi.contains(larga) || !nomi.contains(stretta)) GTEST_SKIP() << "these fonts are not installed";
    Tabelle tabelle;
    tabelle.ListaStiliTesto = {{"LARGO", 0, 0, 1, larga}, {"STRETTO", 0, 0, 1, stretta}};
    const auto larghezza = [&](int stile, double altezza) {
        return DisponiTesto({"Strada provinciale 12", {}, altezza, 0, 1, 1, stile}, tabelle)[0].Larghezza;
    };
    EXPECT_GT(larghezza(0, 1), 1.3 * larghezza(1, 1));
    EXPECT_DOUBLE_EQ(larghezza(0, 0.001) * 1000, larghezza(0, 1)) << "widths follow the height alone";
}
