#include "jobs/job.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>

#include "jobs/layers.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "support/english.h"

namespace {

class Lavori : public testing::Test {
 protected:
    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, Cartella.path());
        const QString lavori = Cartella.path() + "/Lavori v1.0 è qui/";
        QDir().mkpath(lavori);
        FileIni(FileIniPrincipale()).Scrivi("Dir", "DirLavori", lavori);
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    QTemporaryDir Cartella;
    InterlocutoreMuto Voce;
};

}  // namespace

TEST_F(Lavori, TakeOnlyNamesThatAllTheirFilesCanHave) {
    ASSERT_TRUE(CreaLavoro({CartellaLavori(), "GIA"}, Voce));
    QFile::remove(CartellaLavori() + "GIA.QEW");  // strays of a job are not overwritten either
    const struct {
        QString scritto, nome, motivo;
    } casi[] = {
        {"prova", "PROVA", {}},
        {" prova.qew ", "PROVA", {}},
        {CartellaLavori() + "Prova", "PROVA", {}},
        {"OTTOCARA", "OTTOCARA", {}},
        {"NOVECARAT", {}, "Il nome del lavoro deve essere lungo massimo 8 caratteri"},
        {"A-B", {}, "Carattere del nome lavoro non previsto: - in A-B"},
        {"a.txt", {}, "Estensione del nome lavoro non valida"},
        {".qew", {}, "Nome di file non valido"},
        {"Łódź", {}, "Nome di file non valido"},
        {Cartella.path() + "/prova", {}, "Il lavoro deve essere creato nella directory dei lavori"},
        {"gia",
         {},
         "Esiste già un lavoro col nome GIA.QEP\nEliminarlo con l'apposita funzione prima di ricrearlo"},
    };
    for (const auto& caso : casi) {
        Voce.Messaggi.clear();
        EXPECT_EQ(ControllaNomeLavoro(caso.scritto, Voce), caso.nome) << caso.scritto.toStdString();
        EXPECT_EQ(Voce.Messaggi.empty() ? QString() : Voce.Messaggi.front(), caso.motivo);
    }
}

TEST_F(Lavori, StartEmptyAndCanBeEmptiedAgain) {
    const Lavoro lavoro{CartellaLavori(), "PROVA"};
    ScriviFile(lavoro.File(ArchivioCoppie), "of a job of this name that was deleted");
    ASSERT_TRUE(CreaLavoro(lavoro, Voce));
    EXPECT_FALSE(EsisteFile(lavoro.File(ArchivioCoppie)));
    EXPECT_FALSE(LavoroCorrente().Impostato());
    ImpostaLavoroCorrente("prova");
    EXPECT_EQ(LavoroCorrente(), lavoro);

    std::optional<Tabella> punti = ApriTabella(lavoro.File(ArchivioPunti), Voce);
    ASSERT_TRUE(punti);
    EXPECT_EQ(punti->Campi().front().Nome, "NUM");
    punti->Aggiungi();
    ASSERT_TRUE(SalvaTabella(*punti, lavoro.File(ArchivioPunti), Voce));
    lavoro.Dati().Scrivi("TRONCHI", "T2", "2§Rampa§0.000§§");
    for (const char* file : {".OTS", ArchivioCoppie}) ScriviFile(lavoro.File(file), "x");

    EXPECT_TRUE(NuovoLavoroFile(lavoro, Voce));
    EXPECT_EQ(ApriTabella(lavoro.File(ArchivioPunti), Voce)->Righe(), 0);
    EXPECT_EQ(lavoro.Dati().Chiavi("TRONCHI"), QStringList("T1"));
    EXPECT_EQ(lavoro.Dati().Testo("STRATI", "2"), "Progetto§2§2§1§0.0§255");
    for (const char* file : {".OTS", ArchivioCoppie}) EXPECT_FALSE(EsisteFile(lavoro.File(file))) << file;
}

TEST_F(Lavori, NameTheirFirstLayersInTheLanguageInWhichTheyAreMade) {
    const Lavoro italiano{CartellaLavori(), "PRIMA"}, inglese{CartellaLavori(), "DOPO"};
    ASSERT_TRUE(CreaLavoro(italiano, Voce));
    const InInglese lingua(Cartella.path());
    ASSERT_TRUE(CreaLavoro(inglese, Voce));
    EXPECT_EQ(CaricaStrati(inglese)[0].Nome + CaricaStrati(inglese)[1].Nome, "GroundDesign");
    EXPECT_EQ(CaricaStrati(italiano)[0].Nome + CaricaStrati(italiano)[1].Nome, "TerrenoProgetto");
}

TEST_F(Lavori, LeaveNothingBehindWhenTheyCannotBeMade) {
    ScriviFile(Cartella.path() + "/struct.inf", "[PUNTI]\r\nLenght=1\r\nC1=NUM,C,20,0\r\n");
    EXPECT_FALSE(CreaLavoro({CartellaLavori(), "PROVA"}, Voce));
    EXPECT_EQ(Voce.Messaggi.back(), "Errore nella creazione del lavoro PROVA");
    EXPECT_TRUE(QDir(CartellaLavori()).isEmpty());
}
