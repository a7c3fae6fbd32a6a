#include "design/templates/assignment_edits.h"

#include <gtest/gtest.h>

#include <QtCore/QStringList>

#include "platform/paths.h"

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

TEST(AssignmentEdits, OneKindOfElementGoesWhateverStandsBesideIt) {
    const ElementoCatena banchina{1, "A2", "Banchina"}, riporto{2, "A1", "Riporto"}, scavo{2, "A1", "Scavo"};
    Catena catene[] = {{banchina, riporto}, {riporto}, {banchina, scavo}, {}};
    const std::vector<const Catena*> tutte = {&catene[0], &catene[1], &catene[2], &catene[3]};
    EXPECT_EQ(GeneriPresenti(tutte),
              (std::map<GenereElementi, int>{
                  {{"A1", ""}, 3}, {{"A1", "Riporto"}, 2}, {{"A1", "Scavo"}, 1}, {{"A2", "Banchina"}, 2}}));
    for (Catena& catena : catene) Togli(catena, {"A1", "Riporto"});
    EXPECT_EQ(catene[0], Catena{banchina});
    EXPECT_EQ(catene[1], Catena());
    EXPECT_EQ(catene[2], (Catena{banchina, scavo}));
    for (Catena& catena : catene) Togli(catena, {"A1", {}});
    EXPECT_EQ(catene[2], Catena{banchina});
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

// The road lies at 102: 2 m over the ground in sections 10 and 11, 2 m below it in 12, and nobody knows where
// in 13.
TEST(AssignmentEdits, ElementsGoWhereTheRoadWantsThem) {
    ImpostaCartelle(TRELVO_DATA, {});
    const ListaStrati strati = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}};
    const Percorso strada;
    const std::vector<std::optional<double>> quote = {102, 102, 102, {}};
    ListaSezioni sezioni(4);
    Progetto progetto;
    for (int i = 0; i < 4; ++i) {
        sezioni[i].Testa.Tratto = 1, sezioni[i].Testa.CodSez = 10 + i;
        for (const double distanza : {-30.0, 30.0})
            sezioni[i].Punti.push_back({.Strato = 1, .DAsse = distanza, .Quota = i < 2 ? 100 : 104});
        progetto[10 + i].Piattaforma = "Tipo IV";
    }
    SezioniAssegnate strade{strada, sezioni, quote, ArchivioElementi({}), strati, Specifiche({}), progetto};
    using Righe = std::set<int>;
    const std::vector<int> tutte = {0, 1, 2, 3};
    const ElementoCatena riporto{0, "A1", "Riporto 3su2", {2, {0, {}}}}, scavo{0, "A1", "Scavo 1su1"};

    const auto aggiunte = strade.AggiungiAgliEstremi(tutte, riporto, true, false, true);
    EXPECT_EQ(aggiunte.Righe[0], (Righe{0, 1}));
    EXPECT_EQ(aggiunte.Righe[1], Righe());
    EXPECT_EQ(aggiunte.Ignote, Righe{13});
    EXPECT_EQ(strade.AggiungiAgliEstremi(tutte, riporto, false, true, false).Righe[1], (Righe{0, 1, 2, 3}))
        << "conditions are only kept";
    EXPECT_EQ(strade.Sospese({Righe{0, 1}, Righe{0, 1, 2, 3}}, {}), (std::array{Righe(), Righe{12}}));

    // Only where it is the same; a condition that doesn't hold there goes with the old element.
    progetto[11].Destra[0].Elemento = "Riporto 2su1";
    ElementoCatena nuovo = scavo;
    nuovo.Numero = 1, nuovo.Dislivello = riporto.Dislivello;
    EXPECT_EQ(strade.Cambia(tutte, false, 0, nuovo), (Righe{0, 2, 3}));
    EXPECT_EQ(progetto[10].Destra, Catena{nuovo});
    EXPECT_EQ(progetto[11].Destra[0].Elemento, "Riporto 2su1");
    nuovo.Dislivello = {};
    EXPECT_EQ(progetto[12].Destra, Catena{nuovo});
    EXPECT_EQ(strade.Cambia({0, 1}, true, 0, {}), (Righe{0, 1}));
    EXPECT_TRUE(progetto[10].Sinistra.empty() && progetto[11].Sinistra.empty());

    // Who was offered an element in vain remembers it until it comes anew; so does who had it at another
    // height.
    const auto offerti = [&progetto](const ElementoCatena& quale) {
        Righe sezioni;
        for (const auto& [codice, a] : progetto) {
            EXPECT_LE(a.OffertiSinistra.size(), 1u);
            if (!a.OffertiSinistra.empty() && a.OffertiSinistra[0].Dislivello == quale.Dislivello)
                sezioni.insert(codice);
        }
        return sezioni;
    };
    EXPECT_EQ(offerti(riporto), (Righe{12, 13})) << "not where it was right and was taken away";
    ElementoCatena alto = riporto;
    alto.Dislivello.Limiti.Minimo = 5;
    strade.AggiungiAgliEstremi(tutte, alto, true, false, true);
    EXPECT_EQ(offerti(alto), (Righe{10, 11, 12, 13}));
    strade.AggiungiAgliEstremi({0, 2}, alto, true, false, false);
    EXPECT_EQ(offerti(alto), (Righe{11, 13}));
    strade.AggiungiAgliEstremi({0}, alto, true, false, true);
    EXPECT_EQ(offerti(alto), (Righe{11, 13})) << "it has one";
    EXPECT_EQ(strade.Cambia({0}, true, 0, {}), Righe{0});
    EXPECT_EQ(offerti(alto), (Righe{10, 11, 13}));
    ImpostaCartelle({}, {});
}
