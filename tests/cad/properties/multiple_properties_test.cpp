#include "cad/properties/multiple_properties.h"

#include <gtest/gtest.h>

#include "cad/properties/polyline_measures.h"

namespace {

constexpr char Tipi[] = "PLCAEOTHRFK";

// One selected entity of each kind and, last, an insert with an attribute.
struct ProprietaDiProva : testing::Test {
    Disegno disegno;

    void SetUp() override {
        disegno.ModificaTabelle().ListaLayer = {{"0"}, {"STRADA"}};
        disegno.ModificaTabelle().ListaStiliTesto = {{"STANDARD"}, {"CORSIVO"}};
        for (const char tipo : std::string(Tipi) + 'K') {
            InfoEntita e;
            e.Tipo = tipo, e.Misura = 1;
            PartiEntita& parti = e.ModificaParti();
            if (tipo == 'O') parti.Vertici = {{{0, 0}}, {{1, 0}}};
            if (strchr("HRF", tipo)) parti.Lati = {{{0, 0}, {1, 0}}, {{1, 0}, {0, 1}}, {{0, 1}, {0, 0}}};
            if (strchr("HRF", tipo)) parti.Tratteggio = 0;
            if (tipo == 'K') parti.Testo = "POZZO";
            if (disegno.NumeroOggetti() == int(strlen(Tipi))) {
                InfoEntita attributo;
                attributo.Tipo = 'T', attributo.SottoTipo = SottoTipoTesto::Attributo, attributo.Misura = 1;
                parti.Attributi = {attributo};
            }
            disegno.Aggiungi(e);
        }
        for (int i = 0; i < disegno.NumeroOggetti(); ++i) disegno.Seleziona(i);
    }
    // The kinds for which it holds now.
    std::string Con(const std::function<bool(const InfoEntita&)>& vale) const {
        std::string tipi;
        for (const InfoEntita& e : disegno.ListaEntita())
            if (vale(e)) tipi += e.Tipo;
        return tipi;
    }
};

}  // namespace

TEST_F(ProprietaDiProva, EachKindTakesWhatItHas) {
    ProprietaMultiple p;
    p.Layer = 1, p.TipoLinea = 0, p.Colore = 255, p.ColoreTratteggio = 77;
    p.AltezzaTesto = 2.5, p.StileTesto = 1, p.Tratteggio = TratteggioNessuno, p.Congelata = true;
    p.Blocco = "TOMBINO";
    EXPECT_EQ(ApplicaProprieta(disegno, p), 1) << "an insert with attributes keeps its block";

    EXPECT_EQ(Con([](auto& e) { return e.Layer == 1 && e.Congelata; }), "PLCAEOTHRFKK");
    EXPECT_EQ(Con([](auto& e) { return e.TipoLinea == 0; }), "LCAEORF");
    EXPECT_EQ(Con([](auto& e) { return e.Colore == 255; }), "PLCAEOTRFKK");
    EXPECT_EQ(Con([](auto& e) { return e.Colore == 77 || e.Parti().ColoreRiempimento == 77; }), "HRF");
    EXPECT_EQ(Con([](auto& e) { return e.Parti().Tratteggio == 0; }), "H") << "it would vanish";
    EXPECT_EQ(Con([](auto& e) { return e.Misura == 2.5 && e.Parti().StileTesto == 1; }), "T");
    EXPECT_EQ(Con([](auto& e) { return e.Testo() == "TOMBINO"; }), "K");
    EXPECT_EQ(disegno.ListaEntita()[5].Vertici()[1].Layer, 1);
    const InfoEntita& attributo = disegno.ListaEntita().back().Parti().Attributi[0];
    EXPECT_EQ(attributo.Misura, 2.5);
    EXPECT_EQ(attributo.Layer, 0) << "attributes keep their own";

    disegno.AnnullaUltima();
    EXPECT_EQ(Con([](auto& e) { return e.Layer == 0 && !e.Congelata; }), "PLCAEOTHRFKK");
}

TEST_F(ProprietaDiProva, OnlyInsertsTakeTheColourOfTheBlock) {
    ProprietaMultiple p;
    p.Colore = ColoreDaBlocco;
    ApplicaProprieta(disegno, p);
    EXPECT_EQ(Con([](auto& e) { return e.Colore == ColoreDaBlocco; }), "KK");
}

TEST(MisuraPolilinea, FollowsCurvedSides) {
    const auto misura = [](std::vector<Vertice> vertici) { return MisuraPolilinea(vertici); };
    const MisurePolilinea triangolo = misura({{{3, 0, 0}}, {{0, 0, 0}}, {{0, 4, 3}}});
    EXPECT_DOUBLE_EQ(triangolo.Area, 6);
    EXPECT_DOUBLE_EQ(triangolo.Lunghezza2D, 7);
    EXPECT_DOUBLE_EQ(triangolo.Lunghezza3D, 8);

    // A square of 2 whose last side is a half circle, bulging outwards or inwards, in either sense.
    const double x = 1650000, y = 4870000;
    for (const double verso : {1., -1.}) {
        for (const double fuori : {1., -1.}) {
            const MisurePolilinea m = misura({{{x, y}},
                                              {{x + 2, y}},
                                              {{x + 2, y + 2 * verso}},
                                              {{x, y + 2 * verso}, verso * fuori},
                                              {{x, y}}});
            EXPECT_NEAR(m.Area, 4 + fuori * PiGreco / 2, 1e-7);
            EXPECT_NEAR(m.Lunghezza2D, 6 + PiGreco, 1e-7);
        }
    }
}
