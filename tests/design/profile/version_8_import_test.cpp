#include "design/profile/version_8_import.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QTemporaryDir>

#include "design/route/axis.h"
#include "design/route/road.h"
#include "design/route/route_edits.h"
#include "jobs/archives/points.h"
#include "jobs/archives/sections.h"
#include "jobs/job_index.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "support/full_disk.h"

namespace {

// An old job 007: a straight, a quarter of a circle to the left, and two sections on the straight.
class Versione8 : public testing::Test {
 protected:
    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, Cartella.path());
        Prova = {CartellaLavori(), "PROVA"};  // where the program also keeps what is temporary
        ASSERT_TRUE(CreaLavoro(Prova, Voce));
        Tabella vecchi = *ApriTabella(Prova.File(ArchivioPunti), Voce);
        AccodaPunti(vecchi, {{"prima", "", 1, 1, 1}});
        ASSERT_TRUE(SalvaTabella(vecchi, Prova.File(ArchivioPunti), Voce));
        ASSERT_TRUE(ScriviFile(Prova.File(ArchivioAssegnazioni), Assegnate));
        ASSERT_TRUE(Prova.Dati().Scrivi("PROGETTO", "Sezioni", 1));

        QDir().mkpath(Vecchio);
        Scrivi("PR007.INF", {"CODICE:C10", "COG_CLI:C20", "NOM_CLI:C20"}, {{"A1", "Rossi", "Mario"}});
        Scrivi("QE007.95", {"NUM:C10", "EST", "NORD", "QUOTA_NERA", "QUOTA_ROSS"},
               {{"11", "5", "6", "9999.999", "9999.999"}, {"12", "5", "6", "100.5", "101.5"}});
        Scrivi("GP007.DBF", {"TIPO:C1", "XI", "YI", "XF", "YF", "XC", "YC", "RAGGIO", "ANG_CEN", "D_PROG"},
               {{"r", "0", "0", "100", "0", "0", "0", "0", "0", "100"},
                {"C", "100", "0", "150", "50", "100", "50", "50", "100", "178.5398"}});
        Scrivi("PR007.DBF", {"PROGRESS", "SEZIONE:C20", "NUMERO:C8", "X", "Y", "Q_NERA", "Q_ROSSA"},
               {{"20", "SM007.001", "A", "20", "0", "10", "11"},
                {"40", "../fuori", "B", "40", "0", "10", "9999.999"}});
        Scrivi(
            "SM007.001",
            {"EST_TOT", "NORD_TOT", "QN_TOT", "QR_TOT", "DIST_ASS", "PNT", "PUNTO:C5", "CODLN:C5"},
            {{"20", "5", "12", "9999.999", "-5", "0", "1", ""}, {"20", "-5", "9", "9.5", "5", "7", "2", ""}});
        Scrivi("../fuori", {"EST_TOT", "QN_TOT"}, {{"1", "1"}});
        Voce.Risposte = {RispostaSi, RispostaSi};  // the job has data
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    // Fields are numbers, but "NAME:C" and a width is a text.
    void Scrivi(const QString& nome, const QStringList& campi, const QList<QStringList>& righe) {
        std::vector<CampoTabella> struttura;
        for (const QString& campo : campi) {
            const bool testo = campo.contains(":C");
            struttura.push_back({campo.section(':', 0, 0), testo ? 'C' : 'N',
                                 testo ? campo.section(":C", 1).toInt() : 14, testo ? 0 : 4});
        }
        Tabella tabella(struttura);
        for (const QStringList& riga : righe) {
            const int r = tabella.Aggiungi();
            for (int campo = 0; campo < riga.size(); ++campo) tabella.Scrivi(r, campo, riga[campo]);
        }
        ASSERT_TRUE(ScriviTabella(tabella, Vecchio + nome));
    }
    template <class R>
    std::vector<R> Letti(const char* archivio) {
        return LeggiRecord<R>(*ApriTabella(Prova.File(archivio), Voce));
    }

    QByteArray Assegnazioni() {
        QFile file(Prova.File(ArchivioAssegnazioni));
        return file.open(QIODevice::ReadOnly) ? file.readAll() : "-";
    }

    const QByteArray Assegnate = "[1]\r\nPiattaforma=Strada\r\n";  // to a section that was there before
    QTemporaryDir Cartella;
    const QString Vecchio = Cartella.path() + "/v8/";
    Lavoro Prova;
    InterlocutoreMuto Voce;
};

}  // namespace

TEST_F(Versione8, AJobComesOverWhole) {
    const QStringList relazione = ImportaDaVersione8(Prova, Vecchio + "pr007.inf", {}, Voce);
    ASSERT_FALSE(relazione.isEmpty());
    EXPECT_EQ(relazione.last(), "CONVERSIONE DEL LAVORO CONCLUSA CON 1 ERRORI!")
        << "a file outside the folder";
    EXPECT_EQ(LeggiDatiGenerali(Prova, Voce)->NominativoCliente, "Rossi Mario");

    EXPECT_EQ(Assegnazioni().trimmed(), "") << "they were for other sections";
    EXPECT_TRUE(CaricaProgetto(Prova)) << "nothing says that they were cut off";

    const auto punti = Letti<PuntoRilievo>(ArchivioPunti);
    ASSERT_EQ(punti.size(), 2);
    EXPECT_EQ(punti[0], (PuntoRilievo{"12", "", 5, 6, 100.5}));
    EXPECT_EQ(punti[1], (PuntoRilievo{"12P_", "", 5, 6, 101.5}));

    const Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    const Asse asse(percorso, 1);
    ASSERT_EQ(asse.Pezzi().size(), 2);
    EXPECT_NEAR(Lunghezza(asse.In(178.5398)->Punto - Punto{150, 50}), 0, 1e-3);
    const ListaSezioni sezioni = CaricaSezioni(percorso, *ApriTabella(Prova.File(ArchivioSezioni), Voce));
    ASSERT_EQ(sezioni.size(), 2);
    EXPECT_EQ(sezioni[0].Testa.NomeSez, "A");
    EXPECT_EQ(sezioni[0].Testa.VI.Nord, 5);
    EXPECT_EQ(sezioni[0].Testa.QProg, 11);
    ASSERT_EQ(sezioni[0].Punti.size(), 3);
    EXPECT_EQ(sezioni[0].Punti[2].Picchetto, "7P_");
    EXPECT_EQ(sezioni[0].Punti[2].Strato, 2);
    EXPECT_EQ(sezioni[0].Punti[2].Autore(), AutorePunto::Progetto) << "it rises with the grade line";
    EXPECT_EQ(sezioni[1].Punti.size(), 0);
    EXPECT_EQ(sezioni[1].Testa.QProg, std::nullopt);
}

// From the ends of a hairpin of 200 gon nobody could tell its side; the straights beside it do.
TEST_F(Versione8, HairpinsBendAsTheRoadGoesOn) {
    for (const double lato : {1.0, -1.0}) {
        const auto n = [lato](double nord) { return QString::number(nord * lato, 'f', 4); };
        // The road begins with one, and two follow each other.
        Scrivi("GP007.DBF", {"TIPO:C1", "XI", "YI", "XF", "YF", "XC", "YC", "RAGGIO", "ANG_CEN", "D_PROG"},
               {{"C", "100", n(-20), "100", "0", "100", n(-10), "10", "200", "31.4159"},
                {"R", "100", "0", "0", "0", "0", "0", "0", "0", "131.4159"},
                {"C", "0", "0", "0", n(20), "0", n(10), "10", "200", "162.8319"},
                {"C", "0", n(20), "0.0004", n(40), "0", n(30), "10", "200", "194.2478"}});
        ImportaDaVersione8(Prova, Vecchio + "PR007.INF", {}, Voce);
        const Asse asse(Letti<ElementoPercorso>(ArchivioPercorso), 1);
        ASSERT_EQ(asse.Pezzi().size(), 4);
        for (const auto& [progressiva, est] : {std::pair(15.708, 110.0), {147.124, -10}, {178.54, 10}})
            EXPECT_NEAR(asse.In(progressiva)->Punto.Est, est, 0.01) << progressiva << ' ' << lato;
    }
}

// Wherever it begins, with a first piece that isn't read, and with rounded places.
TEST_F(Versione8, ARoadKeepsItsChainages) {
    for (const auto& [tipo, inizio] : {std::pair("R", 1000), {"X", 1000}, {"X", 0}, {"R", 0}}) {
        const auto posto = [inizio](int progressiva) { return QString::number(inizio + progressiva); };
        Scrivi("GP007.DBF", {"TIPO:C1", "XI", "YI", "XF", "YF", "D_PROG"},
               {{tipo, "0", "0", "100", "0", posto(100)}, {"R", "100", "0", "100", "50", posto(150)}});
        Scrivi("PR007.DBF", {"PROGRESS", "X", "Y"}, {{posto(20), "20.004", "0"}, {posto(130), "100", "30"}});
        Voce.Risposte = {RispostaSi};
        ImportaDaVersione8(Prova, Vecchio + "PR007.INF", {}, Voce);
        Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
        for (const char* quando : {"now", "after the next change"}) {
            std::vector<double> progressive;
            for (const ElementoPercorso& e : percorso)
                if (e.Tipo == Elemento::Sezione) progressive.push_back(e.ProgTot - inizio);
            EXPECT_EQ(progressive, (std::vector<double>{20, 130})) << tipo << inizio << ' ' << quando;
            AggiornaProgressive(percorso, CaricaTronchi(Prova));
        }
    }
}

TEST_F(Versione8, WithoutThePlanOnlySectionsComeOver) {
    ImportaDaVersione8(Prova, Vecchio + "PR007.INF", {.Pianta = false, .NomiOriginali = false}, Voce);
    const Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    ASSERT_EQ(percorso.size(), 2);
    EXPECT_EQ(percorso[0].NomeSez, "SM007.001");
    EXPECT_EQ(Punto(percorso[0].VC), Punto());
    EXPECT_EQ(Letti<RPSez>(ArchivioSezioni)[0].Est, 0);
}

TEST_F(Versione8, NothingIsLostWhenItFails) {
    const auto comeEra = [this] {
        const auto punti = Letti<PuntoRilievo>(ArchivioPunti);
        return punti.size() == 1 && punti[0].Nome == "prima" &&
               Letti<ElementoPercorso>(ArchivioPercorso).empty() && Assegnazioni() == Assegnate;
    };
    EXPECT_TRUE(ImportaDaVersione8(Prova, Vecchio + "PR008.INF", {}, Voce).isEmpty());
    EXPECT_TRUE(comeEra()) << "no such job";
    {
        const DiscoPieno disco(2600);  // room for the points, not for the route
        Voce.Risposte = {RispostaSi};
        EXPECT_TRUE(ImportaDaVersione8(Prova, Vecchio + "PR007.INF", {}, Voce).isEmpty());
    }
    EXPECT_TRUE(comeEra());
    EXPECT_TRUE(Voce.Messaggi.back().startsWith("Importazione non riuscita"));

    EXPECT_TRUE(ImportaDaVersione8(Prova, Vecchio + "PR007.INF", {}, Voce).isEmpty());
    EXPECT_TRUE(comeEra()) << "not without a yes";
    EXPECT_TRUE(Voce.Messaggi.back().endsWith("PROVA: punti rilevati 1. Non si potranno recuperare."));
    ASSERT_TRUE(NuovoLavoroFile(Prova, Voce));
    EXPECT_FALSE(ImportaDaVersione8(Prova, Vecchio + "PR007.INF", {}, Voce).isEmpty())
        << "nothing to ask about";
}
