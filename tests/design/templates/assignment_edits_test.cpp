#include "design/templates/assignment_edits.h"

#include <gtest/gtest.h>

namespace {

Catena Di(std::initializer_list<int> numeri) {
    Catena catena;
    for (const int numero : numeri) catena.push_back({numero, "A1", "vecchio"});
    return catena;
}

QString Testo(const Catena& catena) {
    QStringList testi;
    for (const ElementoCatena& e : catena)
        testi += QString::number(e.Numero) + (e.Elemento == "nuovo" ? "*" : "");
    return testi.join(' ');
}

}  // namespace

TEST(AssignmentEdits, ANewElementTakesAPlaceOfItsOwn) {
    const struct {
        std::initializer_list<int> Prima;
        size_t Dove;
        const char *Dopo, *Conteggio;
    } casi[] = {
        {{}, 0, "1*", "1"},
        {{1, 2, 3}, 0, "1* 2 3 4", "4"},
        {{1, 2, 3}, 2, "1 2 3* 4", "4"},
        {{1, 2, 2, 3}, 4, "1 2 2 3 4*", "4(5)"},
        {{1, 2, 2, 3}, 2, "1 2 3* 4 5", "5"},  // between two alternatives
        {{1, 3}, 2, "1 3 4*", "3"},            // one was deleted before
    };
    for (const auto& caso : casi) {
        Catena catena = Di(caso.Prima);
        Inserisci(catena, caso.Dove, {0, "A1", "nuovo"});
        EXPECT_EQ(Testo(catena), caso.Dopo);
        EXPECT_EQ(Conteggio(catena), caso.Conteggio);
    }
    EXPECT_EQ(Conteggio({}), "");
}

TEST(AssignmentEdits, SelectedSectionsAgreeOrDont) {
    const Assegnazione vuota, a{.Piattaforma = "A", .Destra = Di({1, 2})},
        b{.Piattaforma = "B", .Destra = Di({1})};
    const auto piattaforma = [](const std::vector<const Assegnazione*>& scelte) {
        return Confronta(scelte, &Assegnazione::Piattaforma).Quanto;
    };
    EXPECT_EQ(piattaforma({}), Accordo::Vuoto);
    EXPECT_EQ(piattaforma({&vuota, &vuota}), Accordo::Vuoto);
    EXPECT_EQ(piattaforma({&vuota, &a, &a}), Accordo::InParte);
    EXPECT_EQ(piattaforma({&a, &a}), Accordo::Uguale);
    EXPECT_EQ(piattaforma({&a, &vuota, &b}), Accordo::Diverso);
    const auto destra = Confronta({&vuota, &a, &b}, &Assegnazione::Destra);
    EXPECT_EQ(destra.Quanto, Accordo::Diverso);
    EXPECT_EQ(destra.Primo, a.Destra);
}

TEST(AssignmentEdits, HeightsAreThoseOfThePlatformsEdgesOverTheTerrain) {
    const ListaStrati strati = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}};
    PuntiSezione terreno;
    for (const auto& [distanza, quota] : {std::pair(-4.0, 103.0), {0.0, 101.0}, {20.0, 91.0}})
        terreno.push_back({.Strato = StratoTerreno, .DAsse = distanza, .Quota = quota});
    PezziSezione pezzi;
    pezzi.Piattaforma.emplace();
    for (const auto& [distanza, quota] : {std::pair(-5.0, -0.5), {0.0, 0.0}, {6.0, -0.2}})
        pezzi.Piattaforma->Punti.push_back({.Strato = StratoProgetto, .DAsse = distanza, .Quota = quota});
    const auto dislivelli = Dislivelli(pezzi, 102, terreno, strati);
    EXPECT_NEAR(*dislivelli[0], 101.5 - 103, 1e-9);  // level beyond its end
    EXPECT_NEAR(*dislivelli[1], 101.8 - 98, 1e-9);
    EXPECT_FALSE(Dislivelli(pezzi, 102, {}, strati)[0]);
}
