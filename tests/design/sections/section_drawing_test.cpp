#include "design/sections/section_drawing.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>

#include "platform/paths.h"
#include "section_cases.h"
#include "support/english.h"
#include "support/test_drawing.h"

namespace {

struct SezioniDisegnate : ConDisegno {
    DatiDisegnoSezioni dati;
    RSez sezione;

    void SetUp() override {
        ConDisegno::SetUp();
        dati.DecimaliQuote = dati.DecimaliDistanze = dati.DecimaliPendenze = 2;
        sezione.Testa.NomeSez = "12/A", sezione.Testa.CodSez = 7;
        sezione.Testa.Progres = 120, sezione.Testa.ProgTot = 1120;  // of a stretch that begins at km 1
    }
    RigaFincatura& Riga(const QString& codice, int disposizione, int strato = 0) {
        RigaFincatura& riga = dati.Righe.emplace_back();
        riga.Codice = codice, riga.Disposizione = disposizione, riga.Modo = ModoDi(disposizione);
        riga.Strato = strato, riga.Posizione = int(dati.Righe.size()), riga.Altezza = 12;
        riga.Layer = riga.Titolo = codice + QString::number(disposizione) + '-' + QString::number(strato);
        if (riga.Libera()) riga.Altezza = 0, riga.AltezzaTitolo = 4;
        return riga;
    }
    QStringList Disegna(const ListaSezioni& sezioni) {
        Pulisci();
        return *DisegnaSezioni(Penna(disegno), sezioni, StratiDiProva, dati,
                               AreePerDisegno(sezioni, StratiDiProva, dati.Righe, {}), Voce);
    }
};

}  // namespace

TEST_F(SezioniDisegnate, WritesWhatThePointsSay) {
    AggiungiStrato(sezione.Punti, 1, {{-4, 101}, {0, 102}, {4, 101}});
    AggiungiStrato(sezione.Punti, 2, {{-4, 100.5}, {2, 100.5}, {2, 100.7}, {4, 101}});
    sezione.Punti[1].Quota.reset();
    sezione.Punti[2].Nota = "Fosso";
    sezione.Punti[4].Origin = "CC";
    dati.PuntiCalcolati = false;
    dati.PrimeProgressive = {{0, 1020}};
    const struct {
        const char* Codice;
        int Disposizione, Strato;
        QStringList Attesi;
    } casi[] = {{"NPUN", 6, 0, {"1", "2", "3", "4"}},
                {"DPAR", 10, 0, {"4.00", "2.00", "2.00"}},
                {"DPRO", 1, 0, {"0.00", "4.00", "6.00", "8.00"}},
                {"DASS", 1, 2, {"-4.00", "2.00", "4.00"}},
                {"QUOT", 1, 1, {"101.00", "101.00"}},
                {"QUOT", 20, 1, {"101.00", "101.00"}},
                {"QUOT", 5, 2, {"100.50", "100.70", "101.00"}},
                {"DISL", 1, 2, {"-0.50", "0.00"}},
                {"PEND", 10, 2, {"0.03", "0.15"}},
                {"PEND", 5, 2, {"0.03", "0.06"}},  // from the first point on
                {"NOTA", 1, 0, {"Fosso"}}};
    for (const auto& caso : casi) {
        dati.Righe.clear();
        const QString layer = Riga(caso.Codice, caso.Disposizione, caso.Strato).Layer;
        EXPECT_EQ(Disegna({sezione}), QStringList());
        EXPECT_EQ(Testi(layer), caso.Attesi) << caso.Codice << ' ' << caso.Disposizione;
    }
    dati.Righe.clear();
    Riga("NSEZ", 52).Titolo = "&sn &SC#&PR &PA";
    Disegna({sezione});
    EXPECT_EQ(Testi("NSEZ52-0"), QStringList({"12/A 7", "1120.00 100.00"}));
}

// A widening ends on a point that was measured there; CALCOLA puts one more on each line.
TEST_F(SezioniDisegnate, HaveOneColumnForAPlace) {
    AggiungiStrato(sezione.Punti, 1, {{-8, 101}, {-3.5, 100}, {-3.5, 100}, {4, 100}});
    AggiungiStrato(sezione.Punti, 2, {{-3.5006, 100}, {3, 100}, {3, 100.15}, {4.0012, 100.1}});
    sezione.Punti[1].Origin = "CC", sezione.Punti[2].Nota = "Ciglio";
    const auto colonne = [this] {
        Disegna({sezione});
        return std::vector{Testi("NPUN6-0"), Testi("DPAR10-0"), Testi("QUOT1-1"), Testi("DISL1-2")};
    };
    Riga("NPUN", 6), Riga("DPAR", 10), Riga("QUOT", 1, 1), Riga("DISL", 1, 2), Riga("NOTA", 1, 1);
    EXPECT_EQ(colonne(), std::vector({QStringList{"1", "2", "3", "4"},
                                      {"4.50", "6.50", "1.00"},
                                      {"101.00", "100.00", "100.00"},
                                      {"0.00", "0.10"}}));
    EXPECT_EQ(Testi("NOTA1-1"), QStringList("Ciglio"));
    const auto richiami = [this] { return Su("PROIEZ").size() / 2; };  // each has a bend
    EXPECT_EQ(richiami(), 5u) << "two at the kerb";

    // Whose rows are switched off is drawn, but has no columns.
    dati.Righe[3].Attiva = false;
    EXPECT_EQ(
        colonne(),
        std::vector({QStringList{"1", "2", "3"}, {"4.50", "7.50"}, {"101.00", "100.00", "100.00"}, {}}));
    EXPECT_EQ(richiami(), 3u);
    EXPECT_EQ(Su("Progetto").at(0)->Vertici().size(), 4u);
    dati.Righe[2].Attiva = dati.Righe[4].Attiva = false;
    EXPECT_EQ(colonne()[0], QStringList({"1", "2", "3", "4"})) << "a table of distances alone has them all";
}

// A month of a quarry that refers to the terrain and crosses it.
TEST_F(SezioniDisegnate, HaveNoColumnsOfLayersWithoutRows) {
    ListaStrati strati = StratiDiProva;
    strati.push_back({"Mese", 6, TipoDaOrdinare, StratoTerreno});
    AggiungiStrato(sezione.Punti, 1, {{-8, 101}, {8, 101}});
    AggiungiStrato(sezione.Punti, 2, {{-4, 101}, {4, 103}});
    Riga("DASS", 1, 1), Riga("QUOT", 1, 2);
    const auto colonne = [&](int quali) {
        RSez elaborata = sezione;
        ElaboraSezione(elaborata.Punti, strati,
                       {.Intersezioni = quali,
                        .Proiezioni = quali,
                        .SenzaTracce = StratiSenzaRighe(strati, dati.Righe)});
        Disegna({elaborata});
        return Testi("DASS1-1");
    };
    const QStringList senzaMese = colonne(OpzioniSezioni::Riferiti);
    EXPECT_EQ(senzaMese, QStringList({"-8.00", "-4.00", "4.00", "8.00"}));
    AggiungiStrato(sezione.Punti, 6, {{-6, 100}, {2, 102}, {6, 100}});
    Riga("AREA", 50, 6), Riga("QUOT", 1, 6).Attiva = false;
    for (const int quali : {OpzioniSezioni::Riferiti, OpzioniSezioni::Tutti})
        EXPECT_EQ(colonne(quali), senzaMese) << quali;
    dati.Righe.back().Attiva = true;
    EXPECT_GT(colonne(OpzioniSezioni::Riferiti).size(), 4);
}

TEST_F(SezioniDisegnate, TellOfTheGroundBesideAFaceThatLeansOver) {
    AggiungiStrato(sezione.Punti, 1, {{-4, 98}, {-2, 98}, {-2.02, 100}, {4, 100}});
    const QString layer = Riga("PEND", 10, 1).Layer;
    Disegna({sezione});
    EXPECT_EQ(Testi(layer), QStringList({"0.00", "0.00"}));
}

TEST_F(SezioniDisegnate, AreTitledInTheLanguageOfTheUser) {
    const InInglese inglese;
    AggiungiStrato(sezione.Punti, 1, {{-4, 101}, {4, 101}});
    const struct {
        const char *Titolo, *Strato, *Atteso;
    } casi[] = {{"Quote terreno", "Terreno", "Elevations terreno"},
                {"Quote scavo e muri", "Scavo e muri", "Elevations scavo e muri"},
                {"Quote terreno", "Suolo", "Ground elevations"},  // renamed since
                {"Distanze della gara", "Terreno", "Distanze della gara"}};
    for (const auto& caso : casi) {
        dati.Righe.clear();
        RigaFincatura& riga = Riga("QUOT", 1, 1);
        riga.Titolo = caso.Titolo, riga.NomeStrato = caso.Strato;
        Disegna({sezione});
        EXPECT_EQ(Testi("TAVOLA"), QStringList(caso.Atteso));
    }
    dati.Righe.clear();
    Riga("NSEZ", 52).Titolo = "Sezione &SN (Progressiva &PR m.)";
    Disegna({sezione});
    EXPECT_EQ(Testi("NSEZ52-0"), QStringList("Section 12/A (Chainage 1120.00 m)"));
}

TEST_F(SezioniDisegnate, StandOnTheirReferenceElevation) {
    const struct {
        const char* Riferimento;
        double PiuBassa, Attesa;
    } casi[] = {
        {"R-1", 101.3, 100}, {"r", 101.3, 101}, {"R0", -1.4, -2}, {"R-1", -0.4, -2}, {"95.5", 101.3, 95.5}};
    Riga("QRIF", 0).Titolo = "Q";
    dati.ScalaDistanze = 200, dati.ScalaAltezze = 100;
    for (const auto& caso : casi) {
        sezione.Punti.clear();
        AggiungiStrato(sezione.Punti, 1, {{-3, caso.PiuBassa}, {5, caso.PiuBassa + 2}});
        dati.QuotaRiferimento = caso.Riferimento;
        Disegna({sezione});
        EXPECT_EQ(Testi("QRIF"), QStringList("Q " + TestoReale(caso.Attesa, 2)));
        const double base = dati.QuotaRiferimento == "95.5" ? 95.5 : 0;
        const std::vector<Vertice>& linea = Su("Terreno").at(0)->Vertici();
        EXPECT_NEAR(linea[0].Est, -3, 1e-9);
        EXPECT_NEAR(linea[0].Nord, base + 2 * (caso.PiuBassa - caso.Attesa), 1e-9) << "twice as high";
        EXPECT_NEAR(linea[1].Nord - linea[0].Nord, 4, 1e-9);
    }
    EXPECT_FALSE(LeggiRiferimento("R-x"));
    EXPECT_FALSE(LeggiRiferimento(""));
}

TEST_F(SezioniDisegnate, LieInCellsOfOneSize) {
    ListaSezioni sezioni;
    for (int i = 0; i < 7; ++i) {
        sezione.Punti.clear();
        AggiungiStrato(sezione.Punti, 1, {{-5.0 - i, 100}, {5, 100.0 + i}});
        sezioni.push_back(sezione);
    }
    Riga("QUOT", 1, 1);
    dati.SezioniPerColonna = 3, dati.Distanza = 4;
    Disegna(sezioni);
    const auto linee = Su("Terreno");
    ASSERT_EQ(linee.size(), 7u);
    const auto asse = [&](int i) {  // the axis on the base line
        const std::vector<Vertice>& linea = linee[i]->Vertici();
        return Punto{linea[0].Est + 5 + i, linea[0].Nord - 1};
    };
    const Punto passo{asse(3).Est, asse(0).Nord - asse(1).Nord};
    for (int i = 0; i < 7; ++i) {
        EXPECT_NEAR(asse(i).Est, i / 3 * passo.Est, 1e-9);
        EXPECT_NEAR(asse(i).Nord, -(i % 3) * passo.Nord, 1e-9);
    }
    EXPECT_GT(passo.Est, 16 + 4) << "room for the widest and its titles";
    EXPECT_NEAR(passo.Nord, 7 + 4 + 2.4, 1e-9);
}

TEST_F(SezioniDisegnate, KeepTheirTextsApartInEveryPlace) {
    std::vector<Punto> terreno, progetto;
    for (int i = 0; i < 25; ++i) terreno.push_back({-10 + i * 0.8 + 0.35 * std::sin(i * 5), 100 + 0.1 * i});
    for (int i = 0; i < 12; ++i) progetto.push_back({-6 + i * 1.1, i % 3 == 0 ? 101.0 : 100.4});
    terreno.push_back({0, 101.23});
    AggiungiStrato(sezione.Punti, 1, terreno);
    AggiungiStrato(sezione.Punti, 2, progetto);
    for (const int disposizione : {1, 5, 6, 10, 20, 25, 26, 30, 31})
        for (const int strato : {1, 2}) Riga("QUOT", disposizione, strato);
    Riga("PEND", 40, 1);
    for (const int disposizione : {50, 51, 52, 53}) Riga("NSEZ", disposizione);
    Riga("AREA", 50, 1);
    Riga("QRIF", 0), Riga("SCAL", 0);
    for (const Sovrapposizioni modo :
         {Sovrapposizioni::Nessuna, Sovrapposizioni::Elimina, Sovrapposizioni::Sposta}) {
        dati.Sovrapposte = int(modo);
        Disegna({sezione, sezione});
        std::vector<std::pair<QString, Riquadro>> testi;
        QStringList sovrapposti;
        for (int i = 0; i < disegno.NumeroOggetti(); ++i) {
            if (disegno.ListaEntita()[i].Tipo != 'T') continue;
            const Riquadro questo = disegno.Riquadri()[i].ConMargine(-1e-6);
            for (const auto& [testo, altro] : testi)
                if (questo.Tocca(altro)) sovrapposti << disegno.ListaEntita()[i].Testo() + '|' + testo;
            testi.emplace_back(disegno.ListaEntita()[i].Testo(), questo);
        }
        if (modo == Sovrapposizioni::Nessuna) {
            EXPECT_FALSE(sovrapposti.empty());
        } else {
            EXPECT_EQ(sovrapposti, QStringList()) << int(modo);
        }
        EXPECT_TRUE(Testi("QUOT1-1").contains("101.23")) << "what stands at the axis always stays";
        if (modo == Sovrapposizioni::Sposta) {
            EXPECT_EQ(Testi("QUOT25-1").size(), 52);
        }
    }
}

TEST_F(SezioniDisegnate, NumberTheirAreas) {
    AggiungiStrato(sezione.Punti, 1, {{-4, 101}, {4, 101}});
    AggiungiStrato(sezione.Punti, 2, {{-2, 101}, {0, 103}, {3, 100}});
    Riga("AREA", 50, 2), Riga("AREA", 50, 1), Riga("QUOT", 20, 2);  // both layers ask for the same
    dati.QuotaRiferimento = "R0";
    Disegna({sezione});
    EXPECT_EQ(Testi("AREE"), QStringList({"A1", "A2", "A3"}));
    const Punto prima = RiquadroDi(Su("AREE")[1]).Centro();  // after the upright
    EXPECT_NEAR(prima.Est, -1, 1e-6);
    EXPECT_EQ(Testi("AREA50-2"),
              QStringList({"Calcolo fra gli strati: Terreno e Progetto (scavo dove Progetto è sotto Terreno)",
                           "A1=[(0.000 + 2.000)/2]*2.000=2.000", "A2=[(2.000 + 0.000)/2]*2.000=2.000",
                           "A3=[(0.000 + -1.000)/2]*1.000=-0.500", "Scavo mq. -0.500   Riporto mq. 4.000"}));
    EXPECT_EQ(Testi("QUOT20-2").size(), 3);
}

TEST_F(SezioniDisegnate, AreDrawnWithoutElevations) {
    AggiungiStrato(sezione.Punti, 1, {{-3, 0}, {5, 0}});
    for (RPSez& p : sezione.Punti) p.Quota.reset();
    for (const int disposizione : {1, 20, 30, 40}) Riga("QUOT", disposizione, 1);
    EXPECT_EQ(Disegna({sezione, {}}), QStringList({"12/A", ""}));
    EXPECT_LT(disegno.EstremiDisegno().Altezza(), 50);
    EXPECT_EQ(Testi("TAVOLA").size(), 2);
}

TEST_F(SezioniDisegnate, ShowStructuresAsTheirOutlines) {
    AggiungiStrato(sezione.Punti, 4, {{0, 1}, {1, 1}, {1, 2}, {0, 1}, {3, 1}, {4, 1}, {4, 2}, {3, 1}});
    Disegna({sezione});
    EXPECT_EQ(Su("Muri").size(), 2u);
    AggiungiStrato(sezione.Punti, 4, {{5, 1}, {6, 1}});
    Disegna({sezione});
    EXPECT_EQ(Su("Muri").size(), 3u) << "two points that are no outline yet";
}

TEST(FincatureSezioni, GiveEveryLayerItsRows) {
    QTemporaryDir cartella;
    ImpostaCartelle(cartella.path() + '/', {});
    const ArchivioFincature archivio = FincatureSezioni(StratiDiProva);
    std::vector<RigaFincatura> righe = archivio.Insieme({});
    ASSERT_EQ(righe.size(), 5u + 4 * 5);
    const auto trova = [&](const char* chiave) {
        return std::find_if(righe.begin(), righe.end(),
                            [&](const RigaFincatura& r) { return r.Chiave == chiave; });
    };
    auto riga = trova("SB2");
    EXPECT_EQ(riga->Nome, "DISTANZE PROGETTO");
    EXPECT_EQ(riga->Titolo, "Distanze asse progetto");
    EXPECT_EQ(riga->Posizione, 8 + 10 + 1);
    EXPECT_EQ(riga->Strato, 2);
    riga->Titolo = "Distanze", riga->Disposizione = 20;
    trova("SC2")->Titolo = trova("SC2")->Nome;  // as the list proposes it
    trova("SD2")->Titolo = "Dislivelli PROGETTO";
    ASSERT_TRUE(archivio.SalvaInsieme("STRADA", righe));
    righe = archivio.Insieme("STRADA");
    riga = trova("SB2");
    EXPECT_EQ(riga->Nome, "DISTANZE PROGETTO") << "once";
    EXPECT_EQ(riga->Titolo, "Distanze");
    EXPECT_EQ(riga->Modo, ModoFascia::Fuori);
    EXPECT_EQ(riga->Posizione, 19);
    ListaStrati rinominati = StratiDiProva;
    for (const char* nome : {"Febbraio", "Marzo"}) {
        rinominati[size_t(IndiceStrato(rinominati, 2))].Nome = nome;
        righe = FincatureSezioni(rinominati).Insieme("STRADA");
        EXPECT_EQ(trova("SA2")->Titolo, QString("Quote ") + QString(nome).toLower());
        EXPECT_EQ(trova("SA2")->Layer, QString("QUOTE ") + QString(nome).toUpper());
        EXPECT_EQ(trova("SB2")->Titolo, "Distanze") << "what was typed stays";
        EXPECT_EQ(trova("SD2")->Titolo, "Dislivelli PROGETTO") << "also the same in capitals";
        EXPECT_EQ(trova("SC2")->Titolo, QString("PENDENZE ") + QString(nome).toUpper());
        ASSERT_TRUE(FincatureSezioni(rinominati).SalvaInsieme("STRADA", righe));
    }
    ImpostaCartelle({}, {});
}
