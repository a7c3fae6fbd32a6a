#include "design/templates/typical_sections.h"

#include "support/test_job.h"

namespace {

const ListaStrati Strati = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}, {"Muri", 5, TipoStruttura, 0}};

RSez Sezione(const std::vector<Punto>& terreno, double progressiva = 0) {
    RSez sezione;
    sezione.Testa.NomeSez = "7", sezione.Testa.ProgTot = progressiva;
    for (const Punto& dove : terreno) {
        RPSez& p = sezione.Punti.emplace_back();
        p.Strato = StratoTerreno, p.DAsse = dove.Est, p.Quota = dove.Nord;
    }
    return sezione;
}

QString Linea(const PuntiSezione& punti, int strato = StratoProgetto) {
    QStringList testi;
    for (const RPSez& p : punti)
        if (p.Strato == strato) testi += TestoReale(p.DAsse, 2) + ' ' + TestoReale(*p.Quota, 2);
    return testi.join(", ");
}

class Tipi : public ConLavoro {};

}  // namespace

TEST_F(Tipi, AreKeptInTheSettingsOfTheJob) {
    SezioniTipo tipi{"Tipo IV", {{.Dislivello = {-1, 2}}, {.Sinistra = false, .Posizione = {{}, 5}}}};
    RCond& c = tipi.Condizioni[0];
    c.CiglioIniz = "I1", c.CiglioFine = "F1";
    c.ParteVariabile = TipoVariabile::Pendenza, c.Pendenza = -0.5;
    ASSERT_TRUE(ScriviSezioniTipo(Prova.Dati(), tipi));
    EXPECT_EQ(Prova.Dati().Testo("PROGCOND", "C0"), "1§1§-1§2§§§§§§");
    EXPECT_EQ(Prova.Dati().Testo("PROGCOND", "CX0"), "I1§F1§3§-0.5§");
    EXPECT_EQ(LeggiSezioniTipo(Prova.Dati()), tipi);

    tipi.Condizioni.pop_back();
    ASSERT_TRUE(ScriviSezioniTipo(Prova.Dati(), tipi));
    EXPECT_EQ(LeggiSezioniTipo(Prova.Dati()), tipi);
    // Only 1 switches a side on; what is missing is empty.
    Prova.Dati().Scrivi({{"PROGCOND", "C0", "2§1"}}, {"PROGCOND"});
    EXPECT_EQ(LeggiSezioniTipo(Prova.Dati()).Condizioni, std::vector{RCond{.Sinistra = false}});
}

TEST_F(Tipi, ConditionsAreDescribedInALine) {
    EXPECT_EQ(DescriviCondizione({}), "(<>) ");
    EXPECT_EQ(DescriviCondizione({.Sinistra = false,
                                  .Dislivello = {-1, 2.5},
                                  .Estensione = {{}, 3},
                                  .Progressiva = {100, {}},
                                  .Posizione = {2, 5}}),
              "( >) -1<DQ<2.5 Dim<3 DProg>100 2<Sez<5 ");
}

TEST_F(Tipi, TheFirstConditionThatHoldsServesEachSide) {
    // The edges lie at 10, 2 m above the terrain on the left and 1 m below it on the right.
    const RSez sezione = Sezione({{-20, 8}, {-1, 8}, {1, 11}, {20, 11}}, 150);
    const RRegione piattaforma{RRegione::Piattaforma, 0, {}, {-5, 10}, {5, 10}};
    const auto scelte = [&](const std::vector<RCond>& condizioni) {
        const CondizioniScelte s = CercaCondizioni(condizioni, sezione, 3, piattaforma);
        const auto indice = [&](const RCond* c) { return c ? int(c - condizioni.data()) : -1; };
        return std::pair(indice(s.Sinistra), indice(s.Destra));
    };
    const RCond sempre, riporto{.Dislivello = {0, {}}}, scavo{.Dislivello = {{}, 0}};
    EXPECT_EQ(scelte({}), std::pair(-1, -1));
    EXPECT_EQ(scelte({riporto, scavo, sempre}), std::pair(0, 1));
    EXPECT_EQ(scelte({{.Sinistra = false}, {.Destra = false}}), std::pair(1, 0));
    EXPECT_EQ(scelte({{.Dislivello = {2, {}}}, sempre}), std::pair(1, 1));  // strictly between
    EXPECT_EQ(scelte({{.Progressiva = {100, 140}}, {.Progressiva = {100, 200}}}), std::pair(1, 1));
    EXPECT_EQ(scelte({{.Posizione = {3, 5}}, {.Posizione = {2, 5}}}), std::pair(1, 1));

    // 1 to 2 downwards meets the terrain 4 m from the left edge, and never on the right.
    RCond corta{.Estensione = {{}, 2.5}, .ParteVariabile = TipoVariabile::Pendenza, .Pendenza = -0.5};
    EXPECT_EQ(scelte({corta, sempre}), std::pair(1, 0));
    corta.Estensione.Massimo = 3.5;
    EXPECT_EQ(scelte({corta, sempre}), std::pair(0, 0));
}

TEST_F(Tipi, AModelHasWhatItsConditionHangsAtTheEdges) {
    const SezioniTipo tipi{"Tipo B", {}};
    const ArchivioElementi archivio(Prova);
    CostruttoreTipo costruttore(tipi, archivio, Strati);
    const QString piattaforma = "-3.50 -0.09, 0.00 0.00, 3.50 -0.09";
    EXPECT_EQ(Linea(costruttore.Modello({})), piattaforma);
    EXPECT_EQ(Linea(costruttore.Modello({.Sinistra = false})), "0.00 0.00, 3.50 -0.09");

    RCond c{.Dislivello = {-2, {}}, .CiglioIniz = "Banchina", .ParteVariabile = TipoVariabile::Scarpa};
    EXPECT_EQ(Linea(costruttore.Modello(c)), "-4.50 -2.13, -4.50 -0.13, -3.50 -0.09, " + piattaforma +
                                                 ", 3.50 -0.09, 4.50 -0.13, 4.50 -2.13");
    c = {.Sinistra = false, .ParteVariabile = TipoVariabile::Opera, .Opera = "Muro h3"};
    const PuntiSezione muro = costruttore.Modello(c);
    EXPECT_EQ(Linea(muro), "0.00 0.00, 3.50 -0.09, 4.50 -1.59");
    EXPECT_EQ(Linea(muro, 5),
              "2.50 -1.59, 4.50 -1.59, 4.50 -0.79, 3.80 -0.79, 3.80 2.21, 3.20 2.21, 3.20 -0.79, 2.50 -0.79, "
              "2.50 -1.59");
}

TEST_F(Tipi, SectionsGetTheNewDesignInPlaceOfTheFormerOne) {
    const SezioniTipo tipi{
        "Tipo B",
        {{.Dislivello = {0, {}}, .ParteVariabile = TipoVariabile::Pendenza, .Pendenza = -0.5},
         {.Destra = false, .ParteVariabile = TipoVariabile::Pendenza, .Pendenza = 1}}};
    const ArchivioElementi archivio(Prova);
    CostruttoreTipo costruttore(tipi, archivio, Strati);
    RSez sezione = Sezione({{-20, 102}, {-1, 102}, {1, 98}, {20, 98}});
    for (int volta = 0; volta < 2; ++volta) {
        SezioniAvvisi avvisi;
        costruttore.SommaProgetto(sezione, 100, 0, avvisi);
        EXPECT_EQ(Linea(sezione.Punti), "-4.50 100.91, -3.50 99.91, 0.00 100.00, 3.50 99.91, 4.50 99.41");
        EXPECT_EQ(Linea(sezione.Punti, StratoTerreno).count(','), 3);
        EXPECT_TRUE(avvisi.empty());
    }
    sezione = Sezione({{-20, 102}, {20, 102}});
    SezioniAvvisi avvisi;
    costruttore.SommaProgetto(sezione, 100, 0, avvisi);
    EXPECT_EQ(
        avvisi,
        (SezioniAvvisi{{"Calcolo non effettuato sulla parte positiva. Sezioni:", {sezione.Testa.CodSez}}}));
}
