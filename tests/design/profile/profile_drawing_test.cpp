#include "design/profile/profile_drawing.h"

#include <gtest/gtest.h>

#include <QtCore/QRegularExpression>
#include <QtCore/QTemporaryDir>

#include "design/curves/corners.h"
#include "design/curves/parabola_kinds.h"
#include "design/profile/element_changes.h"
#include "design/profile/profile_listings.h"
#include "design/route/route_edits.h"
#include "design/route/stakes.h"
#include "jobs/tables/table_file.h"
#include "platform/paths.h"
#include "support/test_drawing.h"

namespace {

ElementoPercorso Sezione(double progressiva, std::optional<double> terreno, std::optional<double> progetto) {
    ElementoPercorso e;
    e.Tratto = 1, e.Tipo = Elemento::Sezione, e.Progres = e.ProgTot = progressiva;
    e.VC.Quota = terreno, e.QProg = progetto;
    e.NomeSez = 'S' + QString::number(progressiva);
    return e;
}

struct ProfiloDelPercorso : ConDisegno {
    DatiProfiloPercorso dati;
    void SetUp() override {
        ConDisegno::SetUp();
        dati.ScalaDistanze = 1000, dati.ScalaAltezze = 100, dati.QuoteRiferimento = {{1, 100}, {2, 100}};
        dati.DecimaliQuote = dati.DecimaliDistanze = 2;
    }
};

}  // namespace

TEST_F(ProfiloDelPercorso, WritesWhatTheRecordsSay) {
    Percorso percorso = {Sezione(0, 101, 102), Sezione(40, {}, 102.5), Sezione(100, 104, {})};
    percorso[0].Nota = "Ponte";
    ElementoPercorso vertice = Sezione(40, 50, {});  // a corner beside the axis
    vertice.Tipo = Elemento::Vertice, vertice.Sottotipo = "R";
    percorso.insert(percorso.begin() + 1, vertice);
    DisegnaProfiloPercorso(Penna(disegno), percorso, dati);

    EXPECT_EQ(Testi("Q_TERRENO"), QStringList({"101.00", "104.00"}));
    EXPECT_EQ(Testi("Q_PROGETTO"), QStringList({"102.00", "102.50"}));
    EXPECT_EQ(Testi("Q_ROSSE"), QStringList("1.00")) << "only where both are known";
    EXPECT_EQ(Testi("PARZIALI"), QStringList({"40.00", "60.00"}));
    EXPECT_EQ(Testi("SEZIONI"), QStringList({"S0", "S40", "S100"}));
    EXPECT_EQ(Testi("ANNOTAZIONI"), QStringList("Ponte"));
    ASSERT_EQ(Su("PROGETTO").size(), 1u);
    EXPECT_EQ(Punto(Su("PROGETTO")[0]->Vertici()[1]), (Punto{40, 125}));
    EXPECT_LT(disegno.EstremiDisegno().MaxNord, 200);
}

TEST_F(ProfiloDelPercorso, ShowsCornersOnlyWhereTheAxisPasses) {
    Percorso percorso;
    for (const double est : {0, 50, 100}) {
        percorso.push_back(Sezione(est, 101, {}));
        percorso.back().Tipo = Elemento::Vertice, percorso.back().VC = Punto3(est, est == 50 ? 3 : 0, 101);
    }
    ElementoPercorso rettifilo;
    rettifilo.Tratto = 1, rettifilo.Tipo = Elemento::Rettifilo, rettifilo.VF = Punto3(100, 0);
    percorso.push_back(rettifilo);
    DisegnaProfiloPercorso(Penna(disegno), percorso, dati);
    EXPECT_EQ(Testi("PROGRESSIVE"), QStringList({"0.00", "100.00"}));
}

// A transition says at which end of a curve it is. A parabola between two straights is the whole curve.
TEST_F(ProfiloDelPercorso, NamesTheEndsOfTransitionsOnly) {
    const Angolo angolo{1, {{500, 0}, 0}, {0, 0}, {1000, 300}};
    for (const auto& [curva, attese] :
         {std::pair{ArcoDiParabola(angolo, 300, 150), QStringList{"Ac", "T"}},
          {CurvaParabolica(angolo, 900, 100), {"Aci", "Ti", "Ac", "T", "Acu", "Tu"}}}) {
        ASSERT_TRUE(curva) << curva.Motivo.toStdString();
        Percorso percorso = {ElementoDaGeometria(ElementoPiano::Rettifilo(angolo.Prima, angolo.Vertice), 1),
                             ElementoDaGeometria(ElementoPiano::Rettifilo(angolo.Vertice, angolo.Dopo), 1)};
        ASSERT_TRUE(InserisciPezzi(percorso, {}, Registra(curva, 1)));
        for (const double progressiva : {0, 900}) percorso.push_back(Sezione(progressiva, 101, 102));
        disegno = {};
        SetUp();
        DisegnaProfiloPercorso(Penna(disegno), percorso, dati);
        QStringList nomi;
        for (const QString& testo : Testi("RETCUR"))
            for (const QString& parte : testo.split("  "))
                if (parte.startsWith("Ac") || parte.startsWith('T')) nomi += parte.section('=', 0, 0);
        EXPECT_EQ(nomi, attese) << nomi.join(' ').toStdString();
    }
}

TEST_F(ProfiloDelPercorso, FollowsTheVerticalCurves) {
    Percorso percorso = {Sezione(0, 100, 100), Sezione(100, 100, 110), Sezione(200, 100, 100)};
    for (ElementoPercorso& e : percorso) e.Liv = 1;
    ElementoPercorso curva;
    curva.Tratto = 1, curva.Tipo = Elemento::Curva, curva.Altim = 'A';
    curva.Raggio = 200, curva.Tangente = 20, curva.Progres = 80;
    percorso.insert(percorso.begin() + 1, curva);
    DisegnaProfiloPercorso(Penna(disegno), percorso, dati);
    EXPECT_EQ(Testi("Q_PROGETTO"), QStringList({"100.00", "109.00", "100.00"})) << "T² / 2R below the vertex";
    EXPECT_EQ(Testi("Q_ROSSE"), QStringList({"0.00", "9.00", "0.00"}));
    EXPECT_GT(Su("PROGETTO")[0]->Vertici().size(), 20u);
}

// A known line is broken where the other one is, however far apart their points lie.
TEST_F(ProfiloDelPercorso, BreaksBothLinesWhereTheGroundRises) {
    dati.Interruzione = 10;
    DisegnaProfiloPercorso(Penna(disegno),
                           {Sezione(0, 101, 103), Sezione(50, 113, {}), Sezione(100, 113, 119)}, dati);
    ASSERT_EQ(Su("TERRENO").size(), 2u);
    ASSERT_EQ(Su("PROGETTO").size(), 2u);
    EXPECT_EQ(Punto(Su("PROGETTO")[0]->Vertici()[1]), (Punto{50, 210}));
    EXPECT_EQ(Punto(Su("PROGETTO")[1]->Vertici()[0]), (Punto{50, 110}));
}

TEST_F(ProfiloDelPercorso, KeepsItsTextsApart) {
    Percorso percorso;
    for (int i = 0; i < 120; ++i) {
        const double progressiva = i * 9 + 8.9 * std::sin(i);  // some stand close together
        percorso.push_back(Sezione(progressiva, 110 + 6 * std::sin(i / 9.0), 111 + i % 30 * 0.1));
        if (i % 15 == 0) percorso.back().Liv = 1;
        if (i % 4 == 0) percorso.back().Nota = "Tombino";
    }
    for (const int tratto : {1, 2}) {
        ElementoPercorso rettifilo;
        rettifilo.Tratto = tratto, rettifilo.Tipo = Elemento::Rettifilo;
        rettifilo.VF = Punto3{1080, 0, 0};
        percorso.push_back(rettifilo);
        percorso.push_back(percorso[70]);
        percorso.back().Tratto = tratto;
    }
    for (const Sovrapposizioni modo : {Sovrapposizioni::Elimina, Sovrapposizioni::Sposta}) {
        disegno = {};
        SetUp();
        dati.Sovrapposte = int(modo);
        DisegnaProfiloPercorso(Penna(disegno), percorso, dati);
        std::vector<int> testi;
        for (int i = 0; i < disegno.NumeroOggetti(); ++i)
            if (disegno.ListaEntita()[i].Tipo == 'T') testi.push_back(i);
        for (size_t i = 0; i < testi.size(); ++i)
            for (size_t j = 0; j < i; ++j)
                EXPECT_FALSE(disegno.Riquadri()[testi[i]].Tocca(disegno.Riquadri()[testi[j]]))
                    << disegno.ListaEntita()[testi[i]].Testo().toStdString() << " and "
                    << disegno.ListaEntita()[testi[j]].Testo().toStdString();
    }
}

TEST_F(ProfiloDelPercorso, LeavesOutCrowdedPointsWithTheirLines) {
    const Percorso percorso = {Sezione(0, 101, 102), Sezione(40, 104, 105), Sezione(41, 104, 105),
                               Sezione(42.5, 104, 105), Sezione(100, 103, 104)};
    const auto richiami = [&](Sovrapposizioni modo) {
        disegno = {};
        SetUp();
        dati.Sovrapposte = int(modo);
        DisegnaProfiloPercorso(Penna(disegno), percorso, dati);
        std::set<double> posti;
        for (const InfoEntita* e : Su("PROIEZ", 'L')) posti.insert(e->Punto1.Est);
        return posti;
    };
    EXPECT_EQ(richiami(Sovrapposizioni::Nessuna), (std::set<double>{0, 40, 41, 42.5, 100}));
    EXPECT_EQ(richiami(Sovrapposizioni::Elimina), (std::set<double>{0, 40, 42.5, 100}));
    EXPECT_FALSE(Testi("SEZIONI").contains("S41"));
    EXPECT_EQ(Testi("PROGRESSIVE").size(), 4);
}

TEST_F(ProfiloDelPercorso, ShowsHowCurvesBankTheRoad) {
    const Percorso percorso = {Sezione(0, 101, 102), Sezione(200, 101, 102)};
    dati.Righe[13].Attiva = true;
    for (const auto& [tipo, progressiva, pendenza] :
         {std::tuple{"IR", 50., 0.}, {"IE", 70., -0.05}, {"FE", 150., -0.05}, {"FR", 170., 0.}})
        dati.Cigli.push_back({1, 'P', tipo, progressiva, -pendenza * 5, pendenza * 5, pendenza});
    dati.Cigli[0].Piana = 55;  // until then only one half turns
    dati.ProgIniz = 0, dati.ProgFin = 200;
    DisegnaProfiloPercorso(Penna(disegno), percorso, dati);
    std::set<double> posti;
    for (const InfoEntita* e : Su("CIGLI", 'L')) posti.insert(e->Punto1.Est);
    EXPECT_EQ(posti, (std::set<double>{0, 55, 70, 150, 170, 200}));
    const QStringList testi = Testi("CIGLI");
    EXPECT_EQ(testi.filter("Sx +").size(), 1) << testi.join(", ").toStdString();
    EXPECT_EQ(testi.filter("+0.25 m").size(), 1) << "a curve to the right lifts the left edge";
    EXPECT_EQ(testi.filter("-0.25 m").size(), 1);
}

// Two sheets that meet show the road without a gap, and whatever their edge cuts with its full data.
TEST_F(ProfiloDelPercorso, DrawsAPartUpToItsEdges) {
    Percorso percorso = {Sezione(0, 101, 100), Sezione(40, 103, {}), Sezione(100, 106, 110),
                         Sezione(200, 101, 100)};
    for (const int i : {0, 2, 3}) percorso[i].Liv = 1;
    ElementoPercorso curva;
    curva.Tratto = 1, curva.Tipo = Elemento::Curva, curva.Altim = 'A';
    curva.Raggio = 200, curva.Tangente = 20, curva.Progres = 80;
    percorso.push_back(curva);
    for (ElementoPercorso& e : percorso) e.ProgTot = e.Progres + 1000;  // where the stretch begins
    dati.ProgIniz = 1030, dati.ProgFin = 1100;
    EXPECT_TRUE(DisegnaProfiloPercorso(Penna(disegno), percorso, dati));
    EXPECT_EQ(Testi("SEZIONI"), QStringList({"S40", "S100"}));
    EXPECT_EQ(Testi("PROGRESSIVE"), QStringList({"1030.00", "1040.00", "1100.00"}));
    EXPECT_EQ(Testi("Q_TERRENO"), QStringList({"102.50", "103.00", "106.00"}));
    EXPECT_EQ(Testi("Q_PROGETTO"), QStringList({"103.00", "104.00", "109.00"}));
    EXPECT_EQ(Punto(Su("TERRENO")[0]->Vertici()[0]), (Punto{30, 125}));
    EXPECT_EQ(Testi("LIV").filter("L=100.00").size(), 1) << Testi("LIV").join('|').toStdString();
    EXPECT_EQ(Testi("TAVOLA").filter("R=200.00").size(), 1);
    for (const char* layer : {"LIV", "TERRENO", "PROGETTO", "POLIG"})
        for (const InfoEntita* e : Su(layer)) {
            if (e->Tipo == 'K') continue;
            EXPECT_GE(RiquadroDi(e).MinEst, 30 - 1e-6) << layer;
            EXPECT_LE(RiquadroDi(e).MaxEst, 100 + 1e-6) << layer;
        }
    disegno = {};
    SetUp();
    dati.ProgIniz = 1210;
    EXPECT_FALSE(DisegnaProfiloPercorso(Penna(disegno), percorso, dati));
}

// However the road runs, its lines stay above the table and the sheet stays low.
TEST_F(ProfiloDelPercorso, GivesEachStretchAndPartItsOwnReferenceElevation) {
    Percorso percorso;
    for (const auto& [tratto, quota] : {std::pair{1, 400.}, {2, 50.}, {3, 1200.}})
        for (int i = 0; i <= 20; ++i) {
            percorso.push_back(Sezione(i * 20, quota + 3 * i, quota + 3 * i + std::sin(i)));
            percorso.back().Tratto = tratto;
        }
    dati.QuoteRiferimento = {{2, 40}};
    for (const auto& [da, a, altezza] : {std::tuple{0., 0., 800.}, {310., 390., 350.}}) {
        disegno = {};
        Pulisci();
        dati.ProgIniz = da, dati.ProgFin = a;
        DisegnaProfiloPercorso(Penna(disegno), percorso, dati);
        QStringList quote = Testi("QRIF").filter(QRegularExpression("[0-9]\\.00$"));
        ASSERT_EQ(quote.size(), 3);
        EXPECT_TRUE(quote[1].endsWith(" 40.00")) << "the typed one";
        EXPECT_TRUE(quote[0].endsWith(da == 0 ? " 399.00" : " 446.00")) << quote[0].toStdString();
        for (const int i : {0, 2}) EXPECT_LT(RiquadroDi(Su("TERRENO")[i]).Altezza(), altezza);
    }
}

TEST_F(ProfiloDelPercorso, BreaksBeforeALineRunsThroughTheTable) {
    for (const double passo : {10., 20.}) {
        disegno = {};
        SetUp();
        dati.QuoteRiferimento = {{1, 790}}, dati.Interruzione = passo;
        Percorso percorso;
        double quota = 800;
        for (int i = 0; i < 40; ++i, quota += i % 20 < 11 ? 6 : -6.5)
            percorso.push_back(Sezione(i * 20, quota, quota - 4 * std::sin(i * 2)));
        DisegnaProfiloPercorso(Penna(disegno), percorso, dati);
        for (const char* layer : {"TERRENO", "PROGETTO"}) {
            ASSERT_GT(Su(layer).size(), 3u);
            for (const InfoEntita* e : Su(layer)) {
                EXPECT_GE(RiquadroDi(e).MinNord, 790) << layer << passo;
                EXPECT_LE(RiquadroDi(e).MaxNord, 790 + (2 * passo + 14) * 10) << layer << passo;
            }
        }
    }
}

TEST(FincatureProfilo, KeepsSetsAndWhatTheDialogDoesNotShow) {
    QTemporaryDir cartella;
    ImpostaCartelle(cartella.path() + '/', {});
    const ArchivioFincature archivio = FincatureProfilo();
    std::vector<RigaFincatura> righe = archivio.Insieme({});
    ASSERT_EQ(righe.size(), 19u);
    EXPECT_EQ(righe[4].Titolo, "Quote terreno");
    EXPECT_EQ(righe[4].Campo, "VC_QUOTA");
    righe[4].Titolo = "Terreno", righe[4].Altezza = 7.5, righe[5].Attiva = false;
    ASSERT_TRUE(archivio.SalvaInsieme("LARGA", righe));
    EXPECT_EQ(archivio.Insiemi(), QStringList("LARGA"));
    const std::vector<RigaFincatura> lette = archivio.Insieme("LARGA");
    EXPECT_EQ(lette[4].Titolo, "Terreno");
    EXPECT_EQ(lette[4].Altezza, 7.5);
    EXPECT_EQ(lette[4].Modo, ModoFascia::Verticale);
    EXPECT_EQ(lette[4].Campo, "VC_QUOTA");
    EXPECT_FALSE(lette[5].Attiva);
    EXPECT_EQ(archivio.Insieme({})[4].Titolo, "Quote terreno");
    ImpostaCartelle({}, {});
}

// A sewer's manhole with a drop, and a wall in the ground further on.
TEST_F(ProfiloDelPercorso, ShowsBothElevationsWhereOneJumps) {
    Percorso percorso = {Sezione(0, 104, 101),    Sezione(50, 104, 102), Sezione(50, {}, 101.5),
                         Sezione(50, 104, {}),    Sezione(80, 104, {}),  Sezione(80, 106, {}),
                         Sezione(100, 106, 102.5)};
    for (const size_t i : {0, 1, 2, 6}) percorso[i].Liv = 1;
    for (const size_t i : {2, 4, 5}) percorso[i].Tipo = Elemento::Punto;
    for (const Sovrapposizioni modo : {Sovrapposizioni::Elimina, Sovrapposizioni::Sposta}) {
        disegno = {};
        SetUp();
        dati.Sovrapposte = int(modo);
        DisegnaProfiloPercorso(Penna(disegno), percorso, dati);
        EXPECT_EQ(Testi("PROGRESSIVE"), QStringList({"0.00", "50.00", "50.00", "80.00", "80.00", "100.00"}));
        EXPECT_EQ(Testi("Q_PROGETTO"),
                  QStringList({"101.00", "102.00", "101.50", "102.10", "102.10", "102.50"}));
        EXPECT_EQ(Testi("Q_TERRENO"),
                  QStringList({"104.00", "104.00", "104.00", "104.00", "106.00", "106.00"}));
        EXPECT_EQ(Testi("PARZIALI"), QStringList({"50.00", "30.00", "20.00"}));
        const std::vector<Vertice> progetto = Su("PROGETTO")[0]->Vertici();
        EXPECT_EQ(Punto(progetto[1]), (Punto{50, 120}));
        EXPECT_EQ(Punto(progetto[2]), (Punto{50, 115})) << "straight down";
    }
}

// Sections are typed to the millimetre, at corners, ends and walls that lie between two.
TEST_F(ProfiloDelPercorso, ASectionSharesTheColumnOfTheCornerWhereItWasTyped) {
    Percorso percorso = {Sezione(0, 101, {}),       Sezione(39.9996, 101, {}), Sezione(40, 101, {}),
                         Sezione(60, 101, {}),      Sezione(60.001, 101, {}),  Sezione(80, 101, {}),
                         Sezione(80, 103, {}),      Sezione(80.0004, 103, {}), Sezione(90, 103, {}),
                         Sezione(90.0004, 102, {}), Sezione(100, {}, {}),      Sezione(100.0006, 102, {})};
    for (const size_t i : {1, 7, 9, 11}) percorso[i].Tipo = Elemento::Vertice, percorso[i].NomeSez.clear();
    dati.DecimaliDistanze = 4;
    DisegnaProfiloPercorso(Penna(disegno), percorso, dati);
    EXPECT_EQ(Testi("PROGRESSIVE"), QStringList({"0.0000", "39.9996", "60.0000", "60.0010", "80.0000",
                                                 "80.0000", "80.0004", "90.0000", "90.0004", "100.0006"}));
    EXPECT_EQ(Testi("SEZIONI"), QStringList({"S0", "S40", "S60", "S60.001", "S80", "S80", "S90", "S100"}));
    EXPECT_EQ(Testi("Q_TERRENO").last(), "102.00");
}

TEST_F(ProfiloDelPercorso, DrawsTheWholeGroundWhereTheTableHasOnlySections) {
    Percorso percorso = {Sezione(0, 101, 101), Sezione(30, 109, 105), Sezione(100, 101, 101)};
    for (ElementoPercorso& e : percorso) e.Liv = 1;
    percorso[1].Tipo = Elemento::Punto;
    dati.SoloSezioni = true;
    DisegnaProfiloPercorso(Penna(disegno), percorso, dati);
    EXPECT_EQ(Testi("PROGRESSIVE"), QStringList({"0.00", "100.00"}));
    EXPECT_EQ(Testi("PARZIALI"), QStringList("100.00"));
    EXPECT_EQ(Punto(Su("TERRENO")[0]->Vertici()[1]), (Punto{30, 190}));
    EXPECT_EQ(Punto(Su("PROGETTO")[0]->Vertici()[1]), (Punto{30, 150}));
}

namespace {

// The ground at a corner, as the sheet, the listing of the profile and the stakes have it.
struct TerrenoNegliElaborati : ProfiloDelPercorso {
    Percorso percorso = LeggiRecord<ElementoPercorso>(*LeggiTabella(TRELVO_DATA "/Dati/ESEMPIO.QER"));

    ElementoPercorso& Angolo(double progressiva) {
        return *std::ranges::find_if(percorso, [=](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Vertice && std::abs(e.Progres - progressiva) < 0.001;
        });
    }
    std::vector<double> In(const ElementoPercorso& angolo) {
        Pulisci();
        dati.DecimaliQuote = dati.DecimaliDistanze = 3, dati.ScalaDistanze = 10;  // room for all
        DisegnaProfiloPercorso(Penna(disegno), percorso, dati);
        const QString progressiva = TestoReale(angolo.Progres, 3);
        const qsizetype colonna = Testi("PROGRESSIVE").indexOf(progressiva);
        std::vector<double> quote = {Testi("Q_TERRENO").value(colonna).toDouble()};
        const Listato elenco = ListatoProfilo(percorso, "", 3);
        for (int riga = 0; riga < elenco.Righe(); ++riga)
            if (elenco.EDati(riga) && elenco.Stampato(riga, elenco.Colonne[3]) == progressiva &&
                elenco.Stampato(riga, elenco.Colonne[2]) == "Vertice")
                quote.push_back(elenco.Stampato(riga, elenco.Colonne[4]).toDouble());
        quote.push_back(
            *PosizioneAProgressiva(CalcolaPicchetti(percorso, 1, 50), angolo.Progres)->QuotaTerreno);
        return quote;
    }
};

}  // namespace

TEST_F(TerrenoNegliElaborati, IsThatOfTheAxis) {
    const auto tutti = [&](const ElementoPercorso& angolo, double quota) {
        const std::vector<double> quote = In(angolo);
        EXPECT_EQ(quote.size(), 3u);
        for (const double q : quote) EXPECT_NEAR(q, quota, 0.001) << angolo.Progres;
    };
    ElementoPercorso& livelletta = Angolo(508.970);
    livelletta.Liv = 1;
    tutti(livelletta, 137.035);  // beside the curve it is 136.167

    // Without a curve the corner stands on the road, and its own ground counts until it moves.
    const int riga = int(&Angolo(284.277) - percorso.data());
    percorso = SenzaCurva(percorso, riga)->Senza;
    const auto angolo = std::ranges::find(percorso, 133.461, [](const auto& e) {
        return e.Tipo == Elemento::Vertice ? e.VC.Quota.value_or(0) : 0;
    });
    ASSERT_NE(angolo, percorso.end());
    tutti(*angolo, 133.461);
    const EsitoRicalcolo esito =
        SpostaVertice(percorso, int(angolo - percorso.begin()), Punto(angolo->VC) + Punto{0, 20}, {});
    ASSERT_TRUE(esito.AltroAsse);
    const ElementoPercorso &spostato = percorso[size_t(esito.Riga)],
                           &prima = percorso[size_t(esito.Riga) - 1];
    EXPECT_FALSE(spostato.VC.Quota);
    tutti(spostato, In(spostato).front());
    EXPECT_LT(std::abs(In(spostato).front() - *prima.VC.Quota), 1);
}

// They come back with the axis; meanwhile the grade line is drawn as far as this goes.
TEST_F(ProfiloDelPercorso, EndsWhereTheAxisEnds) {
    Percorso percorso = {Sezione(-20, 99, {}), Sezione(0, 100, 100), Sezione(60, 101, {}),
                         Sezione(90, 101, {}), Sezione(160, 105, 116)};
    for (ElementoPercorso& e : percorso) e.Liv = e.QProg.has_value(), e.VC.Est = e.Progres;
    ElementoPercorso rettifilo;
    rettifilo.Tratto = 1, rettifilo.Tipo = Elemento::Rettifilo, rettifilo.VF = Punto3(80, 0);
    percorso.insert(percorso.begin() + 1, rettifilo);
    DisegnaProfiloPercorso(Penna(disegno), percorso, dati);
    EXPECT_EQ(Testi("PROGRESSIVE"), QStringList({"0.00", "60.00", "80.00"}));
    EXPECT_EQ(Testi("Q_PROGETTO"), QStringList({"100.00", "106.00", "108.00"}));
    EXPECT_EQ(Testi("Q_TERRENO"), QStringList({"100.00", "101.00"}));
    EXPECT_EQ(Testi("SEZIONI"), QStringList({"S0", "S60"}));
    const QString livelletta = Testi("LIV").join(' ');
    EXPECT_TRUE(livelletta.contains("L=80.00") && livelletta.contains("D=8.00")) << livelletta.toStdString();

    const APicchetti picchetti = CalcolaPicchetti(percorso, 1, 50);
    EXPECT_EQ(picchetti.front().Progressiva, 0);
    EXPECT_EQ(picchetti.back().Progressiva, 80);
    EXPECT_NEAR(*picchetti.back().QuotaProgetto, 108, 1e-9);
    const Listato elenco = ListatoProfilo(percorso, "", 2);
    int righe = 0;
    for (int riga = 0; riga < elenco.Righe(); ++riga) righe += elenco.EDati(riga);
    EXPECT_EQ(righe, 3);
}
