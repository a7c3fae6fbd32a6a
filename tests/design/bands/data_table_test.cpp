#include "design/bands/data_table.h"

#include <gtest/gtest.h>

namespace {

struct Scritta {
    QString Testo;
    Riquadro Posto;
};

struct Tavola : testing::Test {
    Disegno disegno;
    void SetUp() override {
        Tabelle& tabelle = disegno.ModificaTabelle();
        tabelle.ListaLayer = {{"0"}};
        tabelle.ListaStiliTesto = {{"STANDARD"}};
    }

    std::vector<Scritta> Scritte(const QString& layer) const {
        std::vector<Scritta> scritte;
        for (size_t i = 0; i < disegno.ListaEntita().size(); ++i) {
            const InfoEntita& e = disegno.ListaEntita()[i];
            if (e.Tipo == 'T' && disegno.Tab().ListaLayer[e.Layer].Nome == layer)
                scritte.push_back({e.Testo(), disegno.Riquadri()[i]});
        }
        return scritte;
    }
};

int Sovrapposte(const std::vector<Scritta>& scritte) {
    int coppie = 0;
    for (size_t i = 0; i < scritte.size(); ++i)
        for (size_t j = 0; j < i; ++j)
            coppie += scritte[i].Posto.ConMargine(-1e-6).Tocca(scritte[j].Posto.ConMargine(-1e-6));
    return coppie;
}

RigaFincatura Riga(const char* layer, ModoFascia modo, int posizione) {
    return {layer, layer, QString("Titolo di ") + layer, modo, true, posizione, 12};
}

}  // namespace

TEST_F(Tavola, TreatsTextsThatLieOverEachOtherInThreeWays) {
    // Close together, far apart, and two at one place.
    const std::vector<double> punti = {0, 1, 2, 2, 14, 15.5, 40, 46, 52, 52.5, 53, 90};
    const std::vector<RigaFincatura> righe = {
        Riga("ADATTA", ModoFascia::Adatta, 1), Riga("VERTICALE", ModoFascia::Verticale, 2),
        Riga("FRA", ModoFascia::FraPunti, 3), Riga("ORIZZONTALE", ModoFascia::Orizzontale, 4)};
    for (const auto modo : {Sovrapposizioni::Nessuna, Sovrapposizioni::Elimina, Sovrapposizioni::Sposta}) {
        SCOPED_TRACE(int(modo));
        disegno = {};
        SetUp();
        Fincatura tavola(Penna(disegno), righe, 1000, modo);
        const std::vector<double> posti = tavola.Posti(punti);
        tavola.Colloca(0, 100, 0, 50);
        std::vector<Fincatura::Valore> valori;
        for (const double posto : posti) valori.push_back({posto, "123.45"});
        for (size_t riga = 0; riga < righe.size(); ++riga) tavola.Valori(int(riga), valori);
        for (const RigaFincatura& riga : righe) {
            const std::vector<Scritta> scritte = Scritte(riga.Layer);
            const size_t tutte = punti.size() - (riga.Modo == ModoFascia::FraPunti);
            const int sovrapposte = Sovrapposte(scritte);
            if (modo == Sovrapposizioni::Elimina) {
                EXPECT_EQ(sovrapposte, 0) << qPrintable(riga.Nome);
                EXPECT_LT(scritte.size(), tutte);
                EXPECT_GT(scritte.size(), 4u) << "what has room stays";
            } else if (modo == Sovrapposizioni::Sposta) {
                EXPECT_EQ(sovrapposte, 0) << qPrintable(riga.Nome);
                EXPECT_EQ(scritte.size(), tutte) << qPrintable(riga.Nome);
            } else if (riga.Modo != ModoFascia::FraPunti) {
                EXPECT_GT(sovrapposte, 0);
                EXPECT_EQ(scritte.size(), tutte);
            }
        }
    }
}

TEST_F(Tavola, StacksItsBandsAboveAndBelowTheDrawing) {
    std::vector<RigaFincatura> righe = {
        Riga("SECONDA", ModoFascia::Vuota, 2), Riga("PRIMA", ModoFascia::Vuota, 0),
        Riga("SOPRA", ModoFascia::Vuota, -3), Riga("SPENTA", ModoFascia::Vuota, 1),
        Riga("SEGNO", ModoFascia::Fuori, 1)};
    righe[3].Attiva = false;
    Fincatura tavola(Penna(disegno), righe, 500, Sovrapposizioni::Sposta);
    tavola.Colloca(0, 100, 200, 30);
    EXPECT_EQ(tavola.FasciaDi(1).Alto, 200);
    EXPECT_EQ(tavola.FasciaDi(0).Alto, 194) << "12 mm at 1:500";
    EXPECT_EQ(tavola.FasciaDi(0).Basso, 200 - tavola.AltezzaSotto());
    EXPECT_EQ(tavola.FasciaDi(2).Alto, 230 + tavola.AltezzaSopra());
    EXPECT_GT(tavola.FasciaDi(2).Basso, 230);
    tavola.Cornice(0);
    const std::vector<Scritta> titoli = Scritte("TAVOLA");
    ASSERT_EQ(titoli.size(), 3u);
    for (const Scritta& titolo : titoli) EXPECT_LT(titolo.Posto.MaxEst, 0) << "left of the values";
}

TEST_F(Tavola, MarksTheHectometresOfTheTotalChainage) {
    const struct {
        double Da, A;
        const char* Numeri;
    } casi[] = {{0, 250, "0 1 2 "}, {250, 480, "3 4 "}, {0, 200.5, "0 1 "}, {200, 300, "2 "}};
    for (const auto& caso : casi) {
        disegno = {};
        SetUp();
        Fincatura tavola(Penna(disegno), {Riga("DETT", ModoFascia::Vuota, 1)}, 1000, Sovrapposizioni::Sposta);
        tavola.Colloca(10, 500, 0, 0);
        tavola.Ettometriche(0, caso.Da, caso.A);
        QString numeri;
        for (const Scritta& s : Scritte("ETTOMETRIC")) {
            numeri += s.Testo + ' ';
            EXPECT_NEAR(s.Posto.Centro().Est, 10 + s.Testo.toInt() * 100 - caso.Da, 1e-9);
        }
        EXPECT_EQ(numeri, caso.Numeri);
    }
}

TEST_F(Tavola, KeepsFiguresOffTheLinesOfTheirCells) {
    RigaFincatura riga = Riga("FRA", ModoFascia::FraPunti, 1);
    for (const double alta : {5., 12.}) {
        riga.Altezza = alta;
        // Cells into which it doesn't fit, just fits, and fits well.
        for (double larga = 2.5; larga < 12; larga += 0.25) {
            disegno = {};
            SetUp();
            Fincatura tavola(Penna(disegno), {riga}, 1000, Sovrapposizioni::Sposta);
            tavola.Colloca(0, 100, 0, 0);
            tavola.Valori(0, {{0, {}}, {larga, "4.221"}, {2 * larga, "4.221"}});
            const std::vector<Scritta> scritte = Scritte("FRA");
            ASSERT_EQ(scritte.size(), 2u);
            for (const Scritta& s : scritte) {
                const double minore = std::min(s.Posto.Larghezza(), s.Posto.Altezza());
                const double da = &s == &scritte[0] ? 0 : larga;
                // Digits don't reach the top of their box, which is on the left of an upright text.
                const double vuoto = s.Posto.Altezza() > s.Posto.Larghezza() ? 0.28 * minore : 0;
                const double libero = std::min(s.Posto.MinEst + vuoto - da, da + larga - s.Posto.MaxEst);
                EXPECT_GT(libero, 0.05 * minore) << larga << ' ' << alta;
                EXPECT_GE(s.Posto.MinNord, -alta);
                EXPECT_LE(s.Posto.MaxNord, 0.3 * minore) << "letters don't fill their box";
                EXPECT_GT(minore, riga.AltezzaScritta * 0.4) << "can be read";
            }
        }
    }
}

// Other programs write as large as a height says, where here it is that of the letters' box.
TEST_F(Tavola, HasRoomForItsTitlesInOtherProgramsToo) {
    RigaFincatura riga = Riga("UNA", ModoFascia::Vuota, 1);
    riga.Titolo = "Distanze progressive";
    Fincatura tavola(Penna(disegno), {riga}, 1000, Sovrapposizioni::Sposta);
    tavola.Colloca(0, 100, 0, 10);
    tavola.Cornice(0);
    const Riquadro titolo = Scritte("TAVOLA").at(0).Posto;
    EXPECT_LT(titolo.MinEst + titolo.Larghezza() / 0.72, 0);

    bool chiusa = false;  // on the right
    for (const InfoEntita& e : disegno.ListaEntita())
        chiusa |= e.Tipo == 'L' && e.Punto1.Est == 100 && e.Punto2.Est == 100;
    EXPECT_TRUE(chiusa);
}

TEST(Interruzioni, KeepAProfileWithinItsHeight) {
    const struct {
        std::vector<double> Quote;
        double Riferimento, Passo;
        std::vector<double> Attesi;
    } casi[] = {{{101, 108, 115, 120, 126}, 100, 10, {0, 0, -10, -10, -20}},
                {{101, 108, 115, 120, 126}, 100, 0, {0, 0, 0, 0, 0}},
                {{126, 115, 101}, 100, 10, {-10, 0, 0}},
                {{101, 136, 137}, 100, 10, {0, -30, -30}},
                {{135, 131}, 100, 10, {-30, -30}},
                {{95, 97}, 100, 10, {10, 10}}};
    for (const auto& caso : casi) {
        std::vector<std::optional<double>> quote(caso.Quote.begin(), caso.Quote.end());
        std::vector<double> minime = caso.Quote;
        for (size_t i = 0; i + 1 < minime.size(); ++i) minime[i] = std::min(caso.Quote[i], caso.Quote[i + 1]);
        EXPECT_EQ(Interruzioni(quote, minime, caso.Riferimento, caso.Passo), caso.Attesi);
    }
}
