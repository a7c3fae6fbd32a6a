#include "survey/drawing_points.h"

#include <gtest/gtest.h>

#include "cad/editor/editor.h"
#include "cad/entities/pen.h"
#include "cad/files/every_kind.h"
#include "cad/tables/names.h"
#include "platform/messages.h"
#include "platform/numbers.h"
#include "survey/points_plan.h"

namespace {

using enum RegolaPunti;

// A plan as a draughtsman leaves it.
class Pianta {
 public:
    Pianta& Layer(const char* nome) {
        return Con([&] { Con_.Layer(nome); });
    }
    Pianta& Punto(const Punto3& p) {
        return Con([&] { Con_.Punto(p); });
    }
    Pianta& Linea(const Punto3& a, const Punto3& b) {
        return Con([&] { Con_.Linea(a, b); });
    }
    Pianta& Polilinea(std::vector<Vertice> v, bool chiusa) {
        return Con([&] { Con_.Polilinea(v, chiusa); });
    }
    Pianta& Testo(const char* testo, double est, double nord) {
        return Con([&] { Con_.Testo(testo, {est, nord}, 1); });
    }
    Pianta& Blocco(const Punto3& posto, std::initializer_list<const char*> attributi = {}) {
        InfoEntita e = NuovaEntita(Disegno_, 'K');
        e.Layer = int(Disegno_.Tab().ListaLayer.size()) - 1;  // the one made last
        e.Punto1 = posto, e.Punto2 = {1, 1, 1};
        for (const char* testo : attributi) {
            InfoEntita& attributo = e.ModificaParti().Attributi.emplace_back(NuovaEntita(Disegno_, 'T'));
            attributo.Layer = e.Layer, attributo.ModificaParti().Testo = testo;
        }
        return Con([&] { Disegno_.Aggiungi(e); });
    }

    // "name E N elevation description", points apart by '|'.
    std::string Cerca(RegolaPunti regola, const RicercaPunti& come = {}) {
        InterlocutoreMuto voce;
        const PuntiImportati letti = *TrovaPunti(Disegno_, Filtro, regola, come, voce);
        Avviso = letti.Avviso, Completi = letti.Completi;
        QStringList punti;
        for (const PuntoRilievo& p : letti.Punti)
            punti += QStringList{p.Nome, TestoReale(p.Est), TestoReale(p.Nord),
                                 p.Quota ? TestoReale(*p.Quota) : "-", p.Descrizione}
                         .join(' ')
                         .trimmed();
        return punti.join('|').toStdString();
    }

    Disegno Disegno_ = DisegnoIniziale();
    FiltroEntita Filtro = FiltroEntita::Tutte;
    QString Avviso;
    bool Completi = false;

 private:
    template <class F>
    Pianta& Con(F f) {
        f();
        return *this;
    }
    Penna Con_{Disegno_};
};

}  // namespace

TEST(PuntiDisegno, AreTheVerticesOfLines) {
    Pianta p;
    p.Layer("Strada").Linea({0, 0, 5}, {10, 0, 7}).Polilinea({{{1, 1, 3}}, {{2, 1, 4}}, {{2, 2, 5}}}, true);
    p.Layer("Punti").Punto({8, 8, SenzaQuota}).Testo("titolo", 0, 0);
    EXPECT_EQ(p.Cerca(Punti), "1 8 8 -");
    EXPECT_EQ(p.Cerca(Linee, {.Presenti = 6}), "7 0 0 5|8 10 0 7");
    EXPECT_EQ(p.Cerca(Polilinee), "1 1 1 3|2 2 1 4|3 2 2 5") << "the first vertex isn't repeated";
    EXPECT_EQ(p.Cerca(PuntiLineePolilinee, {.LayerInDescrizione = true}),
              "1 0 0 5 Strada|2 10 0 7 Strada|3 1 1 3 Strada|4 2 1 4 Strada|5 2 2 5 Strada|6 8 8 - Punti");

    p.Disegno_.Seleziona(2);
    p.Filtro = FiltroEntita::Selezionate;
    EXPECT_EQ(p.Cerca(PuntiLineePolilinee), "1 8 8 -");
    p.Disegno_.ModificaTabelle().ListaLayer[p.Disegno_.ListaEntita()[0].Layer].Congelato = true;
    p.Filtro = FiltroEntita::Scongelate;
    EXPECT_EQ(p.Cerca(PuntiLineePolilinee), "1 8 8 -");
}

TEST(PuntiDisegno, TakeTheirElevationFromTexts) {
    Pianta p;
    p.Testo("105,5", 1, 1).Testo(" 7 ", 2, 2);
    EXPECT_EQ(p.Cerca(TestoQuota), "1 1 1 105.5|2 2 2 7");
    EXPECT_TRUE(p.Completi);
    p.Testo("Tav. 3", 3, 4).Testo("8", 5, 5);
    EXPECT_EQ(p.Cerca(TestoQuota), "1 1 1 105.5|2 2 2 7") << "those before what is no number";
    EXPECT_TRUE(p.Avviso.contains("\"Tav. 3\" a Est 3.000, Nord 4.000")) << p.Avviso.toStdString();
    EXPECT_FALSE(p.Completi);

    Pianta q;
    q.Punto({0.4, 0, 99}).Punto({-0.6, 0}).Testo("12.5", 0, 0);  // one text for two points
    q.Punto({10, 0}).Testo("**", 10, 0).Testo("3", 10, 1);       // too far
    q.Punto({20, 0}).Testo("4", 20.5, 0).Testo("5", 20, 0.5).Testo("6", 20.6, 0);
    EXPECT_EQ(q.Cerca(PuntoTestoQuota), "1 0.4 0 12.5|2 -0.6 0 -|3 10 0 -|4 20 0 4");
    EXPECT_EQ(q.Cerca(PuntoTestoQuota, {.DistanzaTesto = 1.01}), "1 0.4 0 12.5|2 -0.6 0 -|3 10 0 3|4 20 0 4");
    EXPECT_EQ(q.Avviso, "") << "of the open drawing the archive tells more";
    q.Cerca(PuntoTestoQuota, {.DaFile = true});
    EXPECT_EQ(q.Avviso, "Nel disegno il punto 1 è a un'altra quota: vale quella scritta accanto");
}

// Across a kerb and a wall, from both sides in turn, without and with numbers beside the elevations.
TEST(PuntiDisegno, HaveTheirOwnElevationsAlsoCloseTogether) {
    const std::pair<double, const char*> traverso[] = {
        {0, "99.91"}, {0.15, "100.06"}, {1.65, "100.03"}, {1.95, "101.1"}};
    for (const bool numeri : {false, true}) {
        Pianta p;
        QStringList attesi;
        for (int i = 0; i < 32; ++i) {
            const auto& [est, quota] = traverso[i / 4 % 2 ? i % 4 : 3 - i % 4];
            const bool manca = i == 28;  // then any number beside it is taken for one
            const int nord = i / 4 * 20;
            p.Punto({est, double(nord)});
            if (numeri) p.Testo(qPrintable(QString::number(i + 1)), est + 0.5, nord + 0.6);
            if (!manca) p.Testo(quota, est + 0.5, nord + 0.2);
            const char* attesa = !manca ? quota : numeri ? "29" : "-";
            attesi += QString("%1 %2 %3 %4").arg(i + 1).arg(est).arg(nord).arg(attesa);
        }
        EXPECT_EQ(p.Cerca(PuntoTestoQuota), attesi.join('|').toStdString());
    }

    Pianta lontani;
    for (const double est : {0.0, 0.5, 1.7, 2.0}) lontani.Punto({est, 0}).Testo("9", est + 1.2, 0);
    EXPECT_TRUE(lontani.Cerca(PuntoTestoQuota).starts_with("1 0 0 -|")) << "further away than the distance";
}

TEST(PuntiDisegno, AreWhereTwoLinesCross) {
    Pianta p;
    const auto croce = [&](double est, double nord, double quota) {
        p.Linea({est - 1, nord, quota}, {est + 1, nord, quota}).Linea({est, nord - 1, 0}, {est, nord + 1, 0});
    };
    croce(1650000, 4870000, 12);
    p.Linea({1649999, 4869999, 1}, {1650001, 4870001, 1});  // only meets lines that are taken
    p.Linea({0, 0}, {4, 0}).Linea({2, 0}, {6, 0});          // lie on one another
    croce(1650010, 4870000, 13);
    p.Testo("A1", 1650010.5, 4870000.5).Testo(" ", 1650000, 4870000);
    EXPECT_EQ(p.Cerca(Croce), "X1 1650000 4870000 12|X2 1650010 4870000 13");
    EXPECT_EQ(p.Cerca(CroceNumero), "X1 1650000 4870000 12|A1 1650010 4870000 13");
}

TEST(PuntiDisegno, AreBlocksWithTheTextsThatFollow) {
    Pianta p;
    p.Layer("A").Blocco({1, 1, 9}, {"A12", "105.30", "pozzetto"});
    p.Layer("B").Blocco({2, 2, 8}).Blocco({3, 3, 7}, {"B1"}).Layer("Q").Testo("6.5", 50, 50);
    p.Blocco({4, 4, 3}, {" ", " "});
    EXPECT_EQ(p.Cerca(BloccoNumeroQuota), "A12 1 1 105.3|X1 2 2 8|B1 3 3 6.5|X2 4 4 3");
    EXPECT_EQ(p.Cerca(BloccoNumero, {.LayerInDescrizione = true}),
              "A12 1 1 9 A|X1 2 2 8 B|B1 3 3 7 B|X2 4 4 3 Q");
    EXPECT_EQ(p.Cerca(BloccoQuota), "") << "a name is no elevation";
}

TEST(PuntiDisegno, AreDescribedByTextsOnLayersOfTheirOwn) {
    Pianta p;
    p.Layer("RILIEVO").Punto({0, 0, 4}).Punto({0.2, 0, 5});
    p.Layer("numeri").Testo("101", 0.1, 0).Layer("Nomi").Testo("102", 0.3, 0);
    p.Layer("Q_terreno").Testo("12.5", 0, 0.3).Layer("Note").Testo("muro", 0.5, 0);
    p.Layer("NUMERI2").Testo("x", 0, 0);
    EXPECT_EQ(p.Cerca(PuntoNumeroNotaQuota), "101 0 0 12.5 muro|102 0.2 0 5");
    EXPECT_EQ(p.Cerca(PuntoNumeroNotaQuota, {.LayerInDescrizione = true}),
              "101 0 0 12.5 RILIEVO|102 0.2 0 5 RILIEVO");
}

// Its labels stand further from their points than from those beside them.
TEST(PuntiDisegno, ComeBackFromThePlanThatShowsThem) {
    InterlocutoreMuto voce;
    Editor editor(voce);
    editor.disegno.ModificaTabelle() = TabelleIniziali();
    Tabella archivio({{"NUM", 'C', 20},
                      {"DESCRIZION", 'C', 60},
                      {"EST", 'N', 17, 3},
                      {"NORD", 'N', 17, 3},
                      {"QUOTA1", 'N', 17, 3}});
    std::vector<PuntoRilievo> punti;
    for (int i = 0; i < 400; ++i) {
        punti.push_back({"P" + QString::number(i), i % 2 ? "nota " + QString::number(i) : "",
                         1650000 + i % 20 * 8.0, 5030000 + i / 20 * 8.0, 100 + i});
        if (i % 50 == 7) punti.back().Quota.reset();
    }
    AccodaPunti(archivio, punti);
    const std::vector<CategoriaEtichette> categorie = EtichettePunti();
    for (const double scala : {200.0, 500.0, 2000.0}) {
        Pianta p;
        EtichettePianta etichette(Penna(p.Disegno_), categorie, scala, editor);
        ASSERT_TRUE(DisegnaPunti(Penna(p.Disegno_), etichette, archivio, true, voce));
        const PuntiImportati letti =
            *TrovaPunti(p.Disegno_, FiltroEntita::Tutte, PuntoNumeroNotaQuota, {}, voce);
        EXPECT_EQ(letti.Punti, punti) << scala;
        EXPECT_EQ(letti.Avviso, "");
    }
}

// As when a building in the plan is turned, and the rest stays.
TEST(PuntiDisegno, KeepTheirNamesWhenPartsOfThePlanAreTurned) {
    InterlocutoreMuto voce;
    Editor editor(voce);
    Tabella archivio({{"NUM", 'C', 20},
                      {"DESCRIZION", 'C', 60},
                      {"EST", 'N', 17, 3},
                      {"NORD", 'N', 17, 3},
                      {"QUOTA1", 'N', 17, 3}});
    std::vector<PuntoRilievo> punti;
    for (int i = 0; i < 36; ++i)
        punti.push_back({"P" + QString::number(i), i % 3 ? "pilastro " + QString::number(i) : "",
                         1000 + i % 6 * 1.5, 2000 + i / 6 * 1.5, 100 + i});
    AccodaPunti(archivio, punti);
    const std::vector<CategoriaEtichette> categorie = EtichettePunti();
    for (const auto& angoli : {std::array{5.0, 0.0}, {90.0, 0.0}, {5.0, -12.0}}) {
        Pianta p;
        EtichettePianta etichette(Penna(p.Disegno_), categorie, 500, editor);
        ASSERT_TRUE(DisegnaPunti(Penna(p.Disegno_), etichette, archivio, true, voce));
        std::vector<PuntoRilievo> attesi = punti;
        // The first 12 points and the next 12, with the texts that were drawn after each.
        int punto = -1;
        const Punto3 perno{1050, 1950};
        Operazione op(p.Disegno_, 0);
        for (int i = 0; i < p.Disegno_.NumeroOggetti(); ++i) {
            punto += p.Disegno_.ListaEntita()[i].Tipo == 'P';
            if (punto >= 24) break;
            const Punto giro = Direzione(angoli[punto / 12] * PiGreco / 180);
            const auto gira = [&](Punto q) {
                const Punto d = q - perno;
                return perno + Punto{Scalare(d, {giro.Est, -giro.Nord}), Scalare(d, {giro.Nord, giro.Est})};
            };
            op.Modifica(i, [&](InfoEntita& e) { e.Punto1 = {gira(e.Punto1), e.Punto1.Quota}; });
            const Punto qui = gira({punti[punto].Est, punti[punto].Nord});
            attesi[punto].Est = qui.Est, attesi[punto].Nord = qui.Nord;
        }
        op.Conferma();
        const PuntiImportati letti =
            *TrovaPunti(p.Disegno_, FiltroEntita::Tutte, PuntoNumeroNotaQuota, {}, voce);
        ASSERT_EQ(letti.Punti.size(), attesi.size());
        int altri = 0;
        for (size_t i = 0; i < attesi.size(); ++i) altri += letti.Punti[i] != attesi[i];
        EXPECT_EQ(altri, 0) << angoli[0] << ' ' << angoli[1];
    }
}

// What a draughtsman does to the plan of a row of stakes. Only the last point has a note, the third no
// elevation, and the labels show two decimals.
TEST(PuntiDisegno, KeepTheirOwnLabelsWhereverTheseStand) {
    InterlocutoreMuto voce;
    Editor editor(voce);
    editor.impostazioni.DecimaliCoordinate = 2;
    Tabella archivio({{"NUM", 'C', 20},
                      {"DESCRIZION", 'C', 60},
                      {"EST", 'N', 17, 3},
                      {"NORD", 'N', 17, 3},
                      {"QUOTA1", 'N', 17, 3}});
    std::vector<PuntoRilievo> punti;
    for (int i = 0; i < 8; ++i) punti.push_back({QString::number(i + 1), "", i * 5.0, 100, 100.126 + i});
    punti[2].Quota.reset(), punti[7].Descrizione = "pozzo";
    AccodaPunti(archivio, punti);
    const std::vector<CategoriaEtichette> categorie = EtichettePunti();

    using Punti = std::vector<PuntoRilievo>;
    const auto sposta = [](InfoEntita& e) { e.Punto1.Est += 2, e.Punto1.Nord -= 9; };
    const struct {
        const char* Caso;
        std::function<void(Operazione&, const Disegno&)> Cambia;
        std::function<void(Punti&)> Attesi;
        QStringList Alzati = {};  // their labels count, and the user hears of it
    } casi[] = {
        {"nothing", [](auto&, auto&) {}, [](auto&) {}},
        {"the first point deleted", [](auto& op, auto&) { op.Elimina(std::vector{0}); },
         [](auto& p) { p.erase(p.begin()); }},
        {"the first point moved", [&](auto& op, auto&) { op.Modifica(0, sposta); },
         [](auto& p) { p[0].Est += 2, p[0].Nord -= 9; }},
        {"all labels moved, by hand",
         [&](auto& op, auto& disegno) {
             for (int i = 0; i < disegno.NumeroOggetti(); ++i)
                 if (disegno.ListaEntita()[i].Tipo == 'T')
                     op.Modifica(i, [i](InfoEntita& e) { e.Punto1.Est += i % 7, e.Punto1.Nord -= i % 5; });
         },
         [](auto&) {}},
        {"an elevation corrected",
         [](auto& op, auto&) { op.Modifica(3, [](InfoEntita& e) { e.ModificaParti().Testo = "98.5"; }); },
         [](auto& p) { p[0].Quota = 98.5; }},
        {"the first point raised",
         [](auto& op, auto&) { op.Modifica(0, [](InfoEntita& e) { e.Punto1.Quota += 57.3; }); },
         [](auto& p) { p[0].Quota = 100.13; },
         {"1"}},
        {"the first point drawn at 0, as others do",
         [](auto& op, auto&) { op.Modifica(0, [](InfoEntita& e) { e.Punto1.Quota = 0; }); },
         [](auto& p) { p[0].Quota = 100.13; }},
        {"the last one copied with its labels",
         [](auto& op, auto& disegno) {
             for (int i = 5; i-- > 0;) {
                 InfoEntita e = disegno.ListaEntita()[disegno.NumeroOggetti() - 5].ComeNuova();
                 e.Punto1.Nord += 50;
                 op.Aggiungi(e);
             }
         },
         [](auto& p) { p.push_back(p.back()), p.back().Nord += 50; }},
        {"a point drawn again, where its labels are",
         [](auto& op, auto& disegno) {
             op.Aggiungi(disegno.ListaEntita()[4].ComeNuova());
             op.Elimina(std::vector{4});
         },
         [](auto& p) { std::rotate(p.begin() + 1, p.begin() + 2, p.end()); }},
    };
    for (const auto& caso : casi) {
        Pianta p;
        Penna penna(p.Disegno_);
        penna.Gruppo = 1;
        EtichettePianta etichette(penna, categorie, 500, editor);
        ASSERT_TRUE(DisegnaPunti(penna, etichette, archivio, true, voce));
        Operazione op(p.Disegno_, 0);
        caso.Cambia(op, p.Disegno_);
        op.Conferma();
        Punti attesi = punti;
        caso.Attesi(attesi);
        const PuntiImportati letti =
            *TrovaPunti(p.Disegno_, FiltroEntita::Tutte, PuntoNumeroNotaQuota, {}, voce);
        EXPECT_EQ(letti.Punti, attesi) << caso.Caso;
        EXPECT_EQ(letti.Avviso, "") << caso.Caso;
        EXPECT_EQ(ConfrontaPunti(archivio, letti, PuntoNumeroNotaQuota).Alzati, caso.Alzati) << caso.Caso;
    }

    // Saved by others the plan has no marks: the only note still stands in the column of its point's labels.
    {
        Pianta p;
        EtichettePianta etichette(Penna(p.Disegno_), categorie, 500, editor);
        ASSERT_TRUE(DisegnaPunti(Penna(p.Disegno_), etichette, archivio, true, voce));
        EXPECT_EQ(TrovaPunti(p.Disegno_, FiltroEntita::Tutte, PuntoNumeroNotaQuota, {}, voce)->Punti, punti);
    }

    // What the archive loses: a point that was moved or lost its name is there.
    Punti trovati = punti;
    trovati.erase(trovati.begin() + 4);
    trovati[0].Est = 77, trovati[1].Nome = "X1", trovati[1].Quota.reset(), trovati.back().Descrizione = " ";
    trovati[4].Quota = 105.13, trovati[5].Quota = 106.14;
    std::swap(trovati[2].Nome, trovati[3].Nome);
    const PerditePunti perdite = ConfrontaPunti(archivio, {trovati}, PuntoNumeroNotaQuota);
    EXPECT_EQ(perdite.Punti, QStringList("5"));
    EXPECT_EQ(perdite.Note, QStringList("8"));
    EXPECT_EQ(perdite.Quote, QStringList("2"));
    EXPECT_EQ(perdite.AltraQuota, QStringList("7"));
    EXPECT_EQ(perdite.AltroPosto, (QStringList{"3", "4", "2", "1"}));
    EXPECT_EQ(ConfrontaPunti(archivio, {trovati}, RegolaPunti::Punti).Punti, (QStringList{"1", "5"}))
        << "names are only numbers";

    // Measured each month at one place; the first was deleted since.
    const PuntoRilievo gennaio{"1", "", 0, 0, 100}, febbraio{"1", "", 0, 0, 98};
    Tabella ultimo(archivio.Campi());
    AccodaPunti(ultimo, {febbraio});
    EXPECT_EQ(ConfrontaPunti(ultimo, {{gennaio, febbraio}}, PuntoNumeroNotaQuota).AltraQuota, QStringList());

    // Foot and top of a wall, renumbered since the plan was drawn.
    Tabella muro(archivio.Campi());
    AccodaPunti(muro, {{"9", "", 0, 0, 98}, {"10", "", 0, 0, 100}});
    const PerditePunti rinumerati =
        ConfrontaPunti(muro, {{{"A9", "", 0, 0, 98}, {"A10", "", 0, 0, 100}}}, PuntoNumeroNotaQuota);
    EXPECT_EQ(rinumerati.AltraQuota, QStringList());
    EXPECT_EQ(rinumerati.AltroPosto, (QStringList{"9", "10"}));
}

// Frozen for a legible print, or an older survey.
TEST(PuntiDisegno, FindTheirFrozenLabels) {
    const auto congela = [](Pianta& p, std::initializer_list<const char*> layer) {
        for (const char* nome : layer)
            p.Disegno_.ModificaTabelle()
                .ListaLayer[size_t(CercaLayer(QString(nome), p.Disegno_.Tab()))]
                .Congelato = true;
        p.Filtro = FiltroEntita::Scongelate;
    };
    const RicercaPunti daFile{.DaFile = true};
    Pianta p;
    p.Layer("RILIEVO").Punto({0, 0, 14}).Punto({50, 0, 15}).Punto({90, 0, 16});
    p.Layer("Nomi").Testo("A", 0.3, 0).Testo("B", 50.3, 0).Layer("Note").Testo("muro", 0.5, 0);
    p.Layer("Numeri").Testo("B2", 50.5, 0).Layer("Quote").Testo("4", 0.3, 0.3);
    p.Layer("VECCHIO").Punto({90.2, 0, 6}).Layer("Q_VECCHIO").Testo("6", 90.3, 0);
    congela(p, {"Nomi", "Note", "Quote", "VECCHIO", "Q_VECCHIO"});
    EXPECT_EQ(p.Cerca(PuntoNumeroNotaQuota), "A 0 0 14 muro|B2 50 0 15|X1 90 0 16") << "it was raised since";
    EXPECT_EQ(p.Cerca(PuntoNumeroNotaQuota, daFile), "A 0 0 4 muro|B2 50 0 15|X1 90 0 16");
    EXPECT_TRUE(p.Avviso.endsWith(": VECCHIO")) << p.Avviso.toStdString();

    Pianta quote;
    quote.Layer("RILIEVO").Punto({0, 0}).Layer("Quote").Testo("5", 0.3, 0);
    congela(quote, {"Quote"});
    EXPECT_EQ(quote.Cerca(PuntoTestoQuota), "1 0 0 -");
    EXPECT_EQ(quote.Cerca(PuntoTestoQuota, daFile), "1 0 0 5");
    EXPECT_EQ(quote.Cerca(TestoQuota, daFile), "");

    Pianta q;
    q.Layer("SIMBOLI").Blocco({1, 1, 9}).Layer("Nomi").Testo("A", 1, 1).Layer("Quote").Testo("5", 1, 1);
    q.Layer("VECCHI").Blocco({2, 2, 8}, {"V", "8"});
    congela(q, {"Nomi", "Quote", "VECCHI"});
    EXPECT_EQ(q.Cerca(BloccoNumeroQuota), "A 1 1 9");
    EXPECT_EQ(q.Cerca(BloccoNumeroQuota, daFile), "A 1 1 5");

    Pianta nomi;
    nomi.Layer("SIMBOLI").Blocco({1, 1, 9}).Layer("Nomi").Testo("A", 1, 1).Layer("Quote").Testo("5", 1, 1);
    congela(nomi, {"Nomi"});
    EXPECT_EQ(nomi.Cerca(BloccoQuota), "X1 1 1 5") << "a frozen name isn't its elevation";
    EXPECT_EQ(nomi.Cerca(BloccoNumero), "A 1 1 9") << "nor an elevation its name";
}

TEST(PuntiDisegno, AreCountedWhenTheyFindNoName) {
    Pianta p;
    p.Layer("Punti").Punto({0, 0}).Punto({50, 0}).Punto({90, 0}).Layer("Nomi").Testo("A", 0.5, 0);
    EXPECT_EQ(p.Cerca(PuntoNumeroNotaQuota), "A 0 0 0|X1 50 0 0|X2 90 0 0");
    EXPECT_TRUE(p.Avviso.contains("2")) << p.Avviso.toStdString();
    EXPECT_TRUE(p.Completi);
}
