#include "design/templates/assignment_edits.h"

#include <gtest/gtest.h>

#include <QtCore/QStringList>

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
