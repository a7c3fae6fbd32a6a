#include "design/sections/earthworks_listings.h"

#include <gmock/gmock.h>

#include "section_cases.h"

namespace {

std::string Stampato(const Listato& elenco) {
    QStringList righe;
    for (int riga = 0; riga < elenco.Righe(); ++riga) {
        QStringList valori;
        if (elenco.EDati(riga))
            for (const Listato::DatiColonna& colonna : elenco.Colonne)
                valori += elenco.Stampato(riga, colonna);
        const QString testo = elenco.EDati(riga) ? valori.join('|') : elenco.TestoRiga(riga).toString();
        if (!testo.isEmpty()) righe += testo;
    }
    return righe.join('\n').toStdString();
}

// Three sections of a stretch that starts at km 1, and one alone in another.
Computo Esempio(std::vector<RCoppiaStrati> coppie) {
    Computo c{"Strada", StratiDiProva,     {{1, "Asse", {}, 1000}, {2, "Ramo", {}, 0}},
              {},       std::move(coppie), {}};
    for (const double quota : {98.0, 101.0, 101.0005, 100.0}) {
        RSez& sezione = c.Sezioni.emplace_back();
        const int numero = int(c.Sezioni.size());
        sezione.Testa.Tratto = numero < 4 ? 1 : 2;
        sezione.Testa.Progres = 30 * (numero - 1);
        sezione.Testa.ProgTot = sezione.Testa.Progres + (numero < 4 ? 1000 : 0);
        sezione.Testa.NomeSez = "s" + QString::number(numero), sezione.Testa.CodSez = numero;
        sezione.Testa.Tipo = Elemento::Sezione;
        AggiungiStrato(sezione.Punti, 1, {{-9, 100}, {9, 100}});
        AggiungiStrato(sezione.Punti, 2, {{-3, 100}, {-3, quota}, {0, quota}, {1, quota}, {1, 100}});
        AggiungiStrato(sezione.Punti, 4, {{1, 100}, {2, 100}, {2, 103}, {1, 103}, {1, 100}});
    }
    c.Aree = CalcolaAree(c.Sezioni, c.Strati, c.Coppie, {}, true);
    return c;
}

TEST(EarthworksListings, VolumesCanBeCheckedByHand) {
    const Computo c = Esempio({{1, 2}});
    EXPECT_EQ(Stampato(ListatoVolumi(c, FormulaVolumi::Ragguagliate)),
              R"(CALCOLO DEI VOLUMI LAVORO Strada
Sezioni ragguagliate
Calcolo fra gli strati: Terreno e Progetto (scavo dove Progetto è sotto Terreno)
Tronco Asse
s1|1000.000|-8.000|0.000||||
||||30.000|-80.000|20.000|Sezioni non omogenee
s2|1030.000|0.000|4.000||||
||||30.000|0.000|120.045|Sezioni omogenee
s3|1060.000|0.000|4.003||||
||||TOTALE mc.|-80.000|140.045|
Tronco Ramo
||||TOTALE mc.|0.000|0.000|)");
    EXPECT_THAT(Stampato(ListatoVolumi(c, FormulaVolumi::Classica)),
                testing::HasSubstr("TOTALE mc.|-120.000|180.045|"));
}

TEST(EarthworksListings, VolumesNameTheSectionsWhoseDesignIsMissingOrEndsInTheAir) {
    Computo c = Esempio({{1, 2}, {4, 4}, {1, StratoProgettoMassima}});
    for (const int coppia : {0, 1}) c.Aree[size_t(coppia)][1] = {};
    for (AreaTraStrati& area : c.Aree[0]) area.Sospesa = true;
    c.Aree[0][2].OltreRilievo = c.Aree[1][0].OrdineIncerto = c.Aree[2][1].PiuStretto = true;
    c.Tronchi.clear();
    const std::string testo = Stampato(ListatoVolumi(c, FormulaVolumi::Classica));
    EXPECT_THAT(testo, testing::HasSubstr("Tronco 1\n")) << "that only the route knows";
    EXPECT_THAT(testo, testing::HasSubstr("calcolate con area 0:\n  s2\n  fra s1 e s2 e fra s2 e s3 "
                                          "il volume va a zero: 180 m³\n||||TOTALE mc."))
        << "above the total";
    EXPECT_THAT(testo, testing::HasSubstr("fin dove arriva:\n  1: da s1 a s3; 2: s4\n"));
    EXPECT_THAT(testo, testing::HasSubstr("ipotizzato:\n  1: s3\nCalcolo volume strato: Muri"));
    EXPECT_THAT(testo, testing::HasSubstr("|90.000|\nATTENZIONE! Sezioni in cui l'ordine"))
        << "walls need not be everywhere";
    EXPECT_THAT(testo, testing::HasSubstr("EDITA SEZIONE:\n  1: s1\nCalcolo fra"));
    EXPECT_THAT(testo, testing::EndsWith(std::string("non è calcolato:\n  1: s2")));
}

TEST(EarthworksListings, VolumesOfSeveralStretchesHaveATotal) {
    Computo c = Esempio({{1, StratoProgettoMinima}});
    c.Sezioni[2].Testa.Tratto = 2, c.Sezioni[3].Testa.ProgTot = 1090;
    c.Oblique = {1};
    const std::string testo = Stampato(ListatoVolumi(c, FormulaVolumi::Classica));
    EXPECT_THAT(testo, testing::HasSubstr("\n*Quota progetto minima*: Progetto\n"));
    EXPECT_THAT(testo, testing::HasSubstr("\n||||SOMMA mc.|-120.000|120.045|"));
    EXPECT_THAT(testo, testing::HasSubstr("troppo grandi:\n  Asse: s1"));
}

TEST(EarthworksListings, VolumesBetweenTwoStretchesAreNamed) {
    Computo c = Esempio({{1, 2}, {4, 4}});
    c.Confini = {{1, 3, 2, 4, 12.5}};
    const std::string classica = Stampato(ListatoVolumi(c, FormulaVolumi::Classica));
    EXPECT_THAT(classica, testing::HasSubstr("|0.000|0.000|\nFra s3 (Asse) e s4 (Ramo), m 12.500, il volume "
                                             "non è in nessun totale: scavo 0.000, riporto 25.019. Lo "
                                             "calcola una sezione sul confine in ognuno dei due tronchi."));
    EXPECT_THAT(classica, testing::HasSubstr("scavo 0.000, riporto 37.500.")) << "the wall";
    c.Sezioni[3].Punti = c.Sezioni[0].Punti;
    c.Aree = CalcolaAree(c.Sezioni, c.Strati, c.Coppie, {}, true);
    EXPECT_THAT(Stampato(ListatoVolumi(c, FormulaVolumi::Ragguagliate)),
                testing::HasSubstr("scavo -33.325, riporto 8.344."));
    c.Confini[0].Sezione2 = 9;  // of a stretch that isn't in this bill
    EXPECT_THAT(Stampato(ListatoVolumi(c, FormulaVolumi::Classica)),
                Not(testing::HasSubstr("nessun totale")));
}

TEST(EarthworksListings, VolumesOfAWallListOnlyWhereItIs) {
    Computo c = Esempio({{4, 4}});
    c.Aree[0][0] = {};
    for (RSez& s : c.Sezioni) s.Testa.Tratto = 1;
    for (int i = 0; i < 3; ++i) c.Sezioni.push_back(c.Sezioni.back()), c.Aree[0].emplace_back();
    const std::string testo = Stampato(ListatoVolumi(c, FormulaVolumi::Classica));
    EXPECT_THAT(testo, testing::HasSubstr("\ns1|1000.000|0.000|0.000|"));
    EXPECT_EQ(std::ranges::count(testo, '\n'), 3 + 2 * 4 + 1 + 2) << testo;
    EXPECT_THAT(testo, testing::HasSubstr("\n  fra s1 e s2 il volume va a zero: 45 m³\n||||TOTALE"));
    c.Sezioni[1].Testa.ProgTot = 1000.01;
    EXPECT_THAT(Stampato(ListatoVolumi(c, FormulaVolumi::Classica)), Not(testing::HasSubstr("va a zero")))
        << "it ends 1 cm beside a section";
}

TEST(EarthworksListings, EachStretchHasATotalOfItsOwn) {
    Computo c = Esempio({{1, 2}});
    RSez& ultima = c.Sezioni.emplace_back(c.Sezioni[1]);
    ultima.Testa.Tratto = 2, ultima.Testa.NomeSez = "s5", ultima.Testa.CodSez = 5;
    ultima.Testa.Progres = ultima.Testa.ProgTot = 110;
    c.Aree = CalcolaAree(c.Sezioni, c.Strati, c.Coppie, {}, true);
    const std::string testo = Stampato(ListatoVolumi(c, FormulaVolumi::Ragguagliate));
    EXPECT_THAT(testo, testing::HasSubstr("s3|1060.000|0.000|4.003||||\n||||TOTALE mc.|-80.000|140.045|\n"));
    EXPECT_THAT(testo, testing::HasSubstr("s5|110.000|0.000|4.000||||\n||||TOTALE mc.|0.000|40.000|"));
}

TEST(EarthworksListings, AreasTellTheirStrips) {
    Computo c = Esempio({{1, 2}, {4, 4}, {1, 3}});
    c.Sezioni.resize(1);
    c.Aree[1][0].OrdineIncerto = true;
    EXPECT_EQ(Stampato(ListatoAree(c)), R"(CALCOLO AREA SEZIONE S1 DEL LAVORO STRADA
Calcolo fra gli strati: Terreno e Progetto (scavo dove Progetto è sotto Terreno)
A1=|[(-2.000 + -2.000)/2]*3.000|-6.000|0.000|-6.000
A2=|[(-2.000 + -2.000)/2]*1.000|-2.000|0.000|-2.000
|TOTALE:|-8.000|0.000|-8.000
CALCOLO AREA SEZIONE S1 DEL LAVORO STRADA
Calcolo dello strato Muri
  Elemento 1
    larghezza    : m. 1.000
    altezza      : m. 3.000
    distanza asse: m. 1.000
    AREA TOTALE ELEMENTO 1 = mq. 3.000
  ATTENZIONE! L'ordine dei punti a un gradino o di un contorno non è certo, da controllare in EDITA SEZIONE
CALCOLO AREA SEZIONE S1 DEL LAVORO STRADA
Calcolo fra gli strati: Terreno e Sottofondo (scavo dove Sottofondo è sotto Terreno)
  NUMERO DI PUNTI INSUFFICIENTI PER IL CALCOLO TRA I DUE STRATI)");
}

}  // namespace
