#include "jobs/job_files.h"

#include <gtest/gtest.h>

#include <QtCore/QDateTime>
#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>
#include <functional>

#include "jobs/archives/points.h"
#include "jobs/designers.h"
#include "jobs/job_index.h"
#include "jobs/tables/safety_copy.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "support/full_disk.h"

namespace {

class FileDeiLavori : public testing::Test {
 protected:
    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, Temporanea.path());
        for (const Lavoro& lavoro : {Prova, Altrove}) QDir().mkpath(lavoro.Cartella);
        ASSERT_TRUE(CreaLavoro(Prova, Voce));
        ASSERT_TRUE(ScriviDatiGenerali(Prova, {.Codice = "S.P. 12", .Descrizione = "Variante è"}, Voce));
        Tabella punti = *LeggiTabella(Prova.File(ArchivioPunti));
        AccodaPuntoArchivio(punti, {"P1", "spigolo", 10.5, 20.25, 3.0});
        ASSERT_TRUE(ScriviTabella(punti, Prova.File(ArchivioPunti)));
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    static QByteArray Byte(const QString& nome) {
        QFile file(PercorsoReale(nome));
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    }
    QStringList Nomi(const QString& cartella) {
        QStringList nomi;
        const auto lavori = ElencoLavori(cartella, Voce);
        if (lavori)
            for (const DatiGenerali& lavoro : *lavori) nomi += lavoro.Nome;
        return nomi;
    }
    QString Ultimo() const { return Voce.Messaggi.empty() ? QString() : Voce.Messaggi.back(); }

    QTemporaryDir Temporanea;
    const Lavoro Prova{Temporanea.path() + "/Lavori v1.0 è qui/", "PROVA"};
    const Lavoro Altrove{Temporanea.path() + "/chiavetta/", "PROVA"};
    InterlocutoreMuto Voce;
};

}  // namespace

TEST_F(FileDeiLavori, AreDuplicatedWholeOrNotAtAll) {
    const Lavoro copia{Prova.Cartella, "COPIA"};
    ScriviFile(copia.File(".SSP"), "of an older job");
    for (const char* file : {ArchivioCoppie, ArchivioCigli, ArchivioPuntiProfilo})
        ScriviFile(Prova.File(file), file);  // made when they are first wanted
    ASSERT_TRUE(DuplicaLavoro(Prova, copia, Voce)) << Ultimo().toStdString();
    for (const char* file : FileLavoro) EXPECT_EQ(Byte(copia.File(file)), Byte(Prova.File(file))) << file;
    EXPECT_EQ(LeggiDatiGenerali(copia, Voce)->Descrizione, "Variante è");
    EXPECT_EQ(LeggiDatiGenerali(copia, Voce)->Nome, "COPIA");

    const QStringList prima = QDir(Prova.Cartella).entryList(QDir::Files);
    QFile::remove(Prova.File(ArchivioSezioni));
    EXPECT_FALSE(DuplicaLavoro(Prova, {Prova.Cartella, "MONCO"}, Voce));
    EXPECT_EQ(Ultimo(), "Errore durante la creazione dei file del nuovo lavoro");
    EXPECT_EQ(QDir(Prova.Cartella).entryList(QDir::Files).size(), prima.size() - 1);
    EXPECT_EQ(Nomi(Prova.Cartella), QStringList({"PROVA", "COPIA"}));
}

TEST_F(FileDeiLavori, TravelThroughAnotherFolder) {
    EXPECT_FALSE(EsportaLavoro(Prova, Temporanea.path() + "/chiavetta/../Lavori v1.0 è qui", Voce));
    EXPECT_GT(Byte(Prova.File(ArchivioPunti)).size(), 0) << "no file is copied onto itself";
    ASSERT_TRUE(EsportaLavoro(Prova, Temporanea.path() + "/chiavetta", Voce)) << Ultimo().toStdString();

    const QString esportato = Altrove.File(".iqe");
    EXPECT_FALSE(ImportaLavoro(esportato, Prova.Cartella, Voce));
    EXPECT_EQ(Ultimo(), "Attenzione il lavoro PROVA esiste già! Eliminarlo con l'apposita funzione");

    Tabella percorso = *LeggiTabella(Prova.File(ArchivioPercorso));
    percorso.Inserisci(0, 2);
    ASSERT_TRUE(ScriviTabella(percorso, Prova.File(ArchivioPercorso)));
    Voce.Risposte = {RispostaNo, RispostaSi};
    EXPECT_FALSE(EliminaLavoro(Prova, {}, Voce));
    EXPECT_TRUE(EliminaLavoro(Prova, {}, Voce));
    EXPECT_TRUE(
        Ultimo().endsWith("PROVA: punti rilevati 1, elementi del profilo 2. Non si potranno recuperare."))
        << Ultimo().toStdString();
    EXPECT_EQ(QDir(Prova.Cartella).entryList(QDir::Files), QStringList(FileIndiceLavori));

    ASSERT_TRUE(ImportaLavoro(esportato, Prova.Cartella, Voce)) << Ultimo().toStdString();
    EXPECT_EQ(LeggiDatiGenerali(Prova, Voce)->Codice, "S.P. 12");
    EXPECT_EQ(Byte(Prova.File(ArchivioPunti)), Byte(Altrove.File(ArchivioPunti)));

    EXPECT_FALSE(EliminaLavoro(Prova, Prova, Voce)) << "the current one";
    EXPECT_EQ(Nomi(Prova.Cartella), QStringList("PROVA"));
}

TEST_F(FileDeiLavori, TakeTheirUnfinishedWorkWithThem) {
    const auto copia = [](const Lavoro& lavoro) {
        return CartellaTemporanea() + CopiaSicurezza::Nome({lavoro.File(ArchivioPunti)}, "punti") + "1.sav";
    };
    const QString sua = copia(Prova), diAltri = copia({Prova.Cartella, "PROVA_2"}), altrove = copia(Altrove);
    for (const QString& file : {sua, diAltri, altrove}) ASSERT_TRUE(ScriviFile(file, "rows"));
    EXPECT_FALSE(EliminaLavoro(Prova, {}, Voce));
    const Lavoro simile{Prova.Cartella, "PROV[A]"};
    ASSERT_TRUE(DuplicaLavoro(Prova, simile, Voce) && ScriviFile(copia(simile), "rows"));
    Voce.Risposte = {RispostaSi};
    EXPECT_TRUE(EliminaLavoro(simile, {}, Voce));
    EXPECT_TRUE(EsisteFile(sua) && !EsisteFile(copia(simile)));
    Voce.Risposte = {RispostaSi};
    EXPECT_TRUE(EliminaLavoro(Prova, {}, Voce));
    EXPECT_FALSE(EsisteFile(sua));
    EXPECT_TRUE(EsisteFile(diAltri) && EsisteFile(altrove));
}

TEST_F(FileDeiLavori, TellWhichCopyIsNewerAndWhereTheDrawingStays) {
    ASSERT_TRUE(EsportaLavoro(Prova, Altrove.Cartella, Voce));
    EXPECT_TRUE(Voce.Messaggi.empty()) << "there is no drawing";
    ScriviFile(Prova.Disegno(), "a drawing");

    const auto passa = [](const QString& nome, int secondi) {
        QFile file(PercorsoReale(nome));
        ASSERT_TRUE(file.open(QIODevice::ReadWrite));
        file.setFileTime(QDateTime::currentDateTime().addSecs(secondi), QFileDevice::FileModificationTime);
    };
    const QString testi[] = {"ha la stessa data: ", "è più recente: ", "è più vecchio: "};
    for (const QString& testo : testi) {
        if (testo == testi[1]) passa(Altrove.File(ArchivioSezioni), 3600);
        if (testo == testi[2]) passa(Prova.File(ArchivioPunti), 7200);
        passa(Prova.File(".das"), 9999);  // a mere look
        EXPECT_FALSE(EsportaLavoro(Prova, Altrove.Cartella, Voce)) << "not without a yes";
        EXPECT_TRUE(Ultimo().contains("Il lavoro che viene sostituito " + testo)) << Ultimo().toStdString();
    }
    Voce.Risposte = {RispostaSi};
    EXPECT_TRUE(EsportaLavoro(Prova, Altrove.Cartella, Voce));
    EXPECT_TRUE(Ultimo().endsWith("Resta in " + Prova.Disegno())) << Ultimo().toStdString();

    Voce.Risposte = {RispostaSi};
    ASSERT_TRUE(EliminaLavoro(Prova, {}, Voce));
    ASSERT_TRUE(ImportaLavoro(Altrove.File(FileEsportati), Prova.Cartella, Voce));
    EXPECT_FALSE(EsportaLavoro(Prova, Altrove.Cartella, Voce));
    EXPECT_TRUE(Ultimo().contains(testi[0])) << "nothing was done since";
}

// A drawing of that name may also be a colleague's.
TEST_F(FileDeiLavori, KnowTheirDrawingAgainByItsDateAndSize) {
    const auto torna = [&] {
        Voce.Risposte = {RispostaSi};
        return EliminaLavoro(Prova, {}, Voce) &&
               ImportaLavoro(Altrove.File(FileEsportati), Prova.Cartella, Voce);
    };
    ASSERT_TRUE(ScriviFile(Prova.Disegno(), "mine"));
    ASSERT_TRUE(EsportaLavoro(Prova, Altrove.Cartella, Voce));
    ASSERT_TRUE(torna());
    EXPECT_FALSE(Prova.DisegnoAltrui());

    ASSERT_TRUE(ScriviFile(Prova.Disegno(), "a colleague's"));
    ASSERT_TRUE(torna());
    EXPECT_TRUE(Prova.DisegnoAltrui());
    Voce.Risposte = {RispostaSi};  // over the first copy
    ASSERT_TRUE(EsportaLavoro(Prova, Altrove.Cartella, Voce));
    ASSERT_TRUE(torna());
    EXPECT_TRUE(Prova.DisegnoAltrui()) << "nobody has taken it over";
}

TEST_F(FileDeiLavori, ComeInOnlyUnderANameOfTheirOwn) {
    for (const char* nome : {"PROVA", "LAVORONE12", "A-B", "NUOVO"})
        CopiaFileLavoro(Prova, {Altrove.Cartella, nome});
    const struct {
        const char *file, *motivo;
    } casi[] = {
        {"LAVORONE12.QEW", "Il nome del lavoro deve essere lungo massimo 8 caratteri"},
        {"A-B.QEW", "Carattere del nome lavoro non previsto: - in A-B.QEW"},
        {"NUOVO.das", "Estensione del file non valida"},
        {"manca.IQE", "File %1manca.QEW non trovato !"},
    };
    for (const auto& caso : casi) {
        EXPECT_FALSE(ImportaLavoro(Altrove.Cartella + caso.file, Prova.Cartella, Voce)) << caso.file;
        EXPECT_EQ(Ultimo(), QString(caso.motivo).replace("%1", Altrove.Cartella));
    }
    // Files that are there without a line in the list are only overwritten after a question.
    ScriviFile(Prova.Cartella + "NUOVO.QEW", "x");
    EXPECT_FALSE(ImportaLavoro(Altrove.Cartella + "nuovo.qew", Prova.Cartella, Voce));
    EXPECT_EQ(Byte(Prova.Cartella + "NUOVO.QEW"), "x");
    Voce.Risposte = {RispostaSi};
    EXPECT_TRUE(ImportaLavoro(Altrove.Cartella + "nuovo.qew", Prova.Cartella, Voce));
    EXPECT_EQ(Nomi(Prova.Cartella), QStringList({"PROVA", "NUOVO"}));
}

TEST_F(FileDeiLavori, AreBroughtToTheLayoutsOfTodayWithoutLosingARecord) {
    QStringList relazione;
    const QByteArray intatti = Byte(Prova.File(ArchivioPunti));
    EXPECT_TRUE(AggiornaVersioneLavoro(Prova, relazione, Voce));
    EXPECT_EQ(relazione, QStringList("Lavoro PROVA in " + Prova.Cartella + ": versione 9.00"));
    EXPECT_EQ(Byte(Prova.File(ArchivioPunti)), intatti);

    // An older layout, with a column that is gone; one damaged table, one missing, no settings.
    Tabella vecchia({{"NUM", 'C', 8}, {"EST", 'N', 12, 2}, {"ALTRO", 'N', 10, 3}});
    for (int i = 0; i < 3; ++i) {
        vecchia.Aggiungi();
        vecchia.Scrivi(i, 0, 'P' + QString::number(i));
        vecchia.Scrivi(i, 1, 100.25 * i);
        vecchia.Scrivi(i, 2, 7.5);
    }
    ScriviTabella(vecchia, Prova.File(ArchivioPunti));
    const QByteArray meta = Byte(Prova.File(ArchivioSezioni)).chopped(100);
    ScriviFile(Prova.File(ArchivioSezioni), meta);
    QFile::remove(Prova.File(ArchivioPercorso));
    QFile::remove(Prova.File(".das"));

    relazione.clear();
    EXPECT_FALSE(AggiornaVersioneLavoro(Prova, relazione, Voce));
    const Tabella punti = *LeggiTabella(Prova.File(ArchivioPunti));
    ASSERT_EQ(punti.Righe(), 3);
    EXPECT_EQ(punti.Testo(2, punti.Campo(u"NUM")), "P2");
    EXPECT_EQ(punti.Numero(2, punti.Campo(u"EST")), 200.5);
    EXPECT_GE(punti.Campo(u"QUOTA1"), 0);
    EXPECT_EQ(LeggiTabella(Prova.File(".QEW.OLD"))->Numero(2, 2), 7.5);
    EXPECT_EQ(Byte(Prova.File(ArchivioSezioni)), meta) << "kept as it was";
    EXPECT_EQ(LeggiTabella(Prova.File(ArchivioPercorso))->Righe(), 0);
    EXPECT_TRUE(Prova.Dati().Contiene("VARIE", "DataCreazione"));
    const QString testo = relazione.join('\n');
    for (const char* parte :
         {"ALTRO", "PROVA.QES non aggiornato", "PROVA.QER non trovato", "PROVA.DAS non trovato"})
        EXPECT_TRUE(testo.contains(parte)) << parte << "\n" << testo.toStdString();

    ScriviTabella(vecchia, Prova.File(ArchivioPunti));
    const QByteArray prima = Byte(Prova.File(ArchivioPunti));
    const DiscoPieno pieno(100);
    EXPECT_FALSE(AggiornaVersioneLavoro(Prova, relazione, Voce));
    EXPECT_EQ(Byte(Prova.File(ArchivioPunti)), prima);
}

TEST_F(FileDeiLavori, KeepTheElevationsOfEverySurface) {
    Tabella vecchia({{"NUM", 'C', 20},
                     {"DESCRIZION", 'C', 60},
                     {"EST", 'N', 17, 3},
                     {"NORD", 'N', 17, 3},
                     {"QUOTA1", 'N', 17, 3},
                     {"NOTA1", 'C', 10},
                     {"QUOTA2", 'N', 17, 3},
                     {"NOTA2", 'C', 10},
                     {"VECCHIO", 'C', 10}});
    vecchia.Aggiungi();
    for (int campo = 0; campo < 9; ++campo) vecchia.Scrivi(0, campo, QString::number(campo));
    ScriviTabella(vecchia, Prova.File(ArchivioPunti));
    QStringList relazione;
    EXPECT_TRUE(AggiornaVersioneLavoro(Prova, relazione, Voce));
    const Tabella punti = *LeggiTabella(Prova.File(ArchivioPunti));
    for (int campo = 0; campo < 8; ++campo)
        EXPECT_EQ(punti.Testo(0, punti.Campo(vecchia.Campi()[campo].Nome)).left(1), QString::number(campo));
    EXPECT_GE(punti.Campo(u"TMP"), 0);
    EXPECT_EQ(punti.Campo(u"VECCHIO"), -1);
    EXPECT_TRUE(relazione.last().contains("I campi VECCHIO non sono più previsti"))
        << relazione.last().toStdString();
}

// What the program does by itself only adds.
TEST_F(FileDeiLavori, GetTheFieldsThatTheyLack) {
    Tabella vecchia({{"EST", 'N', 19, 4}, {"NUM", 'C', 30}, {"MIO", 'C', 5}});
    vecchia.Aggiungi();
    vecchia.Scrivi(0, 0, 1650000.1234), vecchia.Scrivi(0, 1, "un nome di trenta caratteri..."),
        vecchia.Scrivi(0, 2, "mio");
    ScriviTabella(vecchia, Prova.File(ArchivioPunti));
    QFile::remove(Prova.File(ArchivioSezioni));
    const QByteArray prima = Byte(Prova.File(ArchivioPunti)), percorso = Byte(Prova.File(ArchivioPercorso));
    const QDateTime modificato = QFileInfo(Prova.File(ArchivioPunti)).lastModified();

    ScriviFile(Temporanea.path() + "/struct.inf", "[PUNTI]\r\nLenght=8\r\nC1=NUM,C,20,0\r\nC2=TMP,C,1,0\r\n");
    CompletaLavoro(Prova, Voce);
    EXPECT_EQ(Byte(Prova.File(ArchivioPunti)), prima) << "the layouts were cut off";
    QFile::remove(Temporanea.path() + "/struct.inf");

    CompletaLavoro(Prova, Voce);
    const Tabella punti = *LeggiTabella(Prova.File(ArchivioPunti));
    for (const char* campo : {"DESCRIZION", "NORD", "QUOTA1", "TMP"})
        EXPECT_GE(punti.Campo(QString(campo)), 0) << campo;
    for (const CampoTabella& campo : vecchia.Campi()) {
        EXPECT_EQ(punti.Campi()[punti.Campo(campo.Nome)], campo);
        EXPECT_EQ(punti.Testo(0, punti.Campo(campo.Nome)), vecchia.Testo(0, vecchia.Campo(campo.Nome)));
    }
    EXPECT_EQ(Byte(Prova.File(".QEW.OLD")), prima);
    EXPECT_EQ(Byte(Prova.File(ArchivioPercorso)), percorso);
    EXPECT_FALSE(EsisteFile(Prova.File(ArchivioSezioni)));

    EXPECT_EQ(QFileInfo(Prova.File(ArchivioPunti)).lastModified(), modificato) << "nobody has worked on it";

    const QByteArray completi = Byte(Prova.File(ArchivioPunti));
    CompletaLavoro(Prova, Voce);
    EXPECT_EQ(Byte(Prova.File(ArchivioPunti)), completi);
    EXPECT_EQ(Byte(Prova.File(".QEW.OLD")), prima);
}

// Pavements and the start of the chainage are gone, whoever is the first to notice.
TEST_F(FileDeiLavori, SayOnceThatTheirSettingsStayedBehind) {
    const auto detti = [&] {
        const auto mancano = [](const QString& m) { return m.endsWith("informazioni di default"); };
        return std::ranges::count_if(std::exchange(Voce.Messaggi, {}), mancano);
    };
    QStringList relazione;
    const std::function<void()> passi[] = {
        [&] { EXPECT_TRUE(ImportaLavoro(Altrove.File(ArchivioPunti), Prova.Cartella, Voce)); },
        [&] { AggiornaVersioneLavoro(Prova, relazione, Voce); }, [&] { CompletaLavoro(Prova, Voce); }};
    ASSERT_TRUE(CopiaFileLavoro(Prova, Altrove));
    QFile::remove(Altrove.File(".das"));
    ScriviFile(Prova.Disegno(), "of an older job, which the new one notes in its settings");
    for (const int primo : {0, 1, 2}) {
        Voce.Risposte = {RispostaSi};
        EliminaLavoro(Prova, {}, Voce);
        if (primo > 0) CopiaFileLavoro(Altrove, Prova);
        detti();
        for (int passo = primo; passo < 3; ++passo) {
            passi[passo]();
            EXPECT_EQ(detti(), passo == primo) << primo << passo;
        }
    }
}

// Volumes would be none, and every point on the axis.
TEST_F(FileDeiLavori, GetTheDistancesFromTheAxisBack) {
    ASSERT_TRUE(CopiaFileLavoro({TRELVO_DATA "/Dati/", "ESEMPIO"}, Prova));
    const Tabella intera = *LeggiTabella(Prova.File(ArchivioSezioni));
    const int distanza = intera.Campo(u"D_ASSE");
    std::vector<CampoTabella> campi = intera.Campi();
    campi.erase(campi.begin() + distanza);
    Tabella vecchia(campi);
    vecchia.Accoda(intera);
    ASSERT_TRUE(ScriviTabella(vecchia, Prova.File(ArchivioSezioni)));
    CompletaLavoro(Prova, Voce);
    const Tabella adesso = *LeggiTabella(Prova.File(ArchivioSezioni));
    ASSERT_EQ(adesso.Righe(), intera.Righe());
    for (int riga = 0; riga < intera.Righe(); ++riga) {
        if (intera.Numero(riga, intera.Campo(u"EST")) == 0) continue;  // the design has no places
        EXPECT_NEAR(*adesso.Numero(riga, adesso.Campo(u"D_ASSE")), *intera.Numero(riga, distanza), 1e-5)
            << riga;
    }
}

// A job is whole when all of its tables are there.
TEST_F(FileDeiLavori, AreListedWhenTheyAreWholeAndMakeRoomWhenTheyAreNot) {
    const Lavoro copia{Prova.Cartella, "COPIA"}, monco{Prova.Cartella, "MONCO"};
    CopiaFileLavoro(Prova, copia);
    CopiaFileLavoro(Prova, monco);
    QFile::remove(monco.File(ArchivioSezioni));
    EXPECT_EQ(Nomi(Prova.Cartella), QStringList({"PROVA", "COPIA"}));
    ASSERT_TRUE(LeggiDatiGenerali(copia, Voce)) << "so it can be copied, handed over and deleted";

    FileIni(FileIniPrincipale()).Scrivi("Dir", "DirLavori", Prova.Cartella);
    Voce.Risposte = {RispostaNo, RispostaSi};
    EXPECT_EQ(ControllaNomeLavoro("MONCO", Voce), "");
    EXPECT_EQ(ControllaNomeLavoro("MONCO", Voce), "MONCO");
    EXPECT_EQ(ControllaNomeLavoro("COPIA", Voce), "");
    EXPECT_TRUE(Ultimo().startsWith("Esiste già un lavoro"));
    EXPECT_TRUE(CreaLavoro(monco, Voce));
    EXPECT_EQ(LeggiTabella(monco.File(ArchivioPunti))->Righe(), 0);
}

TEST_F(FileDeiLavori, NeverLieOutsideTheirFolder) {
    const Lavoro fuori{Prova.Cartella, "../VIT"};
    CopiaFileLavoro(Prova, fuori);
    ASSERT_TRUE(ScriviDatiGenerali(fuori, {}, Voce));
    EXPECT_EQ(Nomi(Prova.Cartella), QStringList("PROVA"));
}

TEST_F(FileDeiLavori, AreNotMadeUpForALostJob) {
    const Lavoro perso{Prova.Cartella, "PERSO"};
    ASSERT_TRUE(ScriviDatiGenerali(perso, {}, Voce));
    QStringList relazione;
    EXPECT_FALSE(AggiornaVersioneLavoro(perso, relazione, Voce));
    EXPECT_FALSE(EsisteFile(perso.File(ArchivioPunti)));
    EXPECT_TRUE(relazione.join('\n').contains("PERSO")) << relazione.join('\n').toStdString();
}

TEST_F(FileDeiLavori, AreListedAgainWhenTheListIsLostOrDamaged) {
    const QString file = Prova.Cartella + FileIndiceLavori;
    QFile::rename(Prova.File(ArchivioPunti), Prova.Cartella + "prova.qew");  // as other systems write it
    QFile::remove(file);
    EXPECT_EQ(Nomi(Prova.Cartella), QStringList("PROVA"));

    ASSERT_TRUE(ScriviDatiGenerali(Prova, {.Codice = "S.P. 12"}, Voce));
    const QByteArray guasto = Byte(file).chopped(20);
    ScriviFile(file, guasto);
    QStringList relazione;
    EXPECT_FALSE(VerificaIndiceLavori(Prova.Cartella, relazione));
    EXPECT_FALSE(ElencoLavori(Prova.Cartella, Voce)) << "not without the user's word";
    EXPECT_EQ(Byte(file), guasto);
    Voce.Risposte = {RispostaSi};
    EXPECT_TRUE(ElencoLavori(Prova.Cartella, Voce));
    EXPECT_EQ(Byte(Prova.Cartella + "QNDWORK.OLD"), guasto);
    EXPECT_TRUE(VerificaIndiceLavori(Prova.Cartella, relazione));
}

TEST_F(FileDeiLavori, ShareDesigners) {
    EXPECT_TRUE(CaricaTecnici().empty());
    DatiGenerali rossi{.NominativoTecnico = "Rossi, Mario", .QualificaTecnico = "Ingegnere"};
    const DatiGenerali bianchi{.NominativoTecnico = "Bianchi", .ProvAlboTecnico = "Torino"};
    EXPECT_TRUE(SalvaTecnico(rossi) && SalvaTecnico(bianchi));
    rossi.NominativoTecnico = "ROSSI, Mario";
    rossi.ComuneTecnico = "Asti";
    EXPECT_TRUE(SalvaTecnico(rossi));
    EXPECT_EQ(CaricaTecnici(), (std::vector{rossi, bianchi}));
}
