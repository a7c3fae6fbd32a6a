#include "jobs/tables/table_lock.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>

#include "jobs/job_files.h"
#include "jobs/job_index.h"
#include "jobs/tables/table_edits.h"
#include "support/test_job.h"

namespace {

using FileInsieme = ConLavoro;

QByteArray Byte(const QString& percorso) {
    QFile file(percorso);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

}  // namespace

// What came with a job may have been made by anybody.
TEST_F(FileInsieme, OfAJobThatWasReceivedTouchNothingBesideIt) {
    const QString dove = Cartella.filePath("chiavetta/");
    QDir().mkpath(dove);
    ASSERT_TRUE(EsportaLavoro(Prova, dove, Voce));
    const QByteArray percorso = Byte(dove + "PROVA.QER");
    const std::map<QString, QByteArray> accanto = {
        {"tesi.odt", "mia"},   {"foto.jpg", "mia"},         {"foto.jpg~", "altra"},
        {"PROVA.txt", "mio"},  {"PROVA.txt~", "di prima"},  {"QNDWORK.DBW", "elenco"},
        {"PROVA2.QEW", "mio"}, {"PROVA.QEW.vecchi", "mio"}, {"PROVA.QEW.OLDER~", "mio"},
    };
    for (const auto& [nome, byte] : accanto) ASSERT_TRUE(ScriviFile(dove + nome, byte));
    // An export that was interrupted: it is still finished.
    ASSERT_TRUE(QFile::rename(dove + "PROVA.QER", dove + "prova.qer~"));
    ASSERT_TRUE(ScriviFile(dove + "PROVA.QE1", "of an older one"));
    ASSERT_TRUE(ScriviFile(dove + "PROVA.QES~0123abcd", "half"));
    ASSERT_TRUE(ScriviFile(dove + "PROVA.CAMBIO",
                           "-tesi.odt\nfoto.jpg\n-PROVA.txt\nPROVA.txt\n-QNDWORK.DBW\n-PROVA2.QEW\n"
                           "-../chiavetta/tesi.odt\n-PROVA.QEW.vecchi\n\n-\nprova.qer\n-PROVA.QE1\n"));

    Voce.Risposte = {RispostaSi};
    ASSERT_TRUE(EliminaLavoro(Prova, {}, Voce));
    ASSERT_TRUE(ImportaLavoro(dove + "PROVA.QEW", Prova.Cartella, Voce)) << qPrintable(Voce.Messaggi.back());
    for (const auto& [nome, byte] : accanto) EXPECT_EQ(Byte(dove + nome), byte) << qPrintable(nome);
    EXPECT_EQ(Byte(Prova.File(ArchivioPercorso)), percorso);
    for (const char* resto : {"PROVA.CAMBIO", "PROVA.QE1", "PROVA.QES~0123abcd"})
        EXPECT_FALSE(QFile::exists(dove + resto)) << resto;
}

// The new list of jobs waits behind the mark of a job whose name comes after its own.
TEST_F(FileInsieme, AreFinishedBeforeTheListOfJobsIsTidiedUp) {
    const Lavoro ultimo{Prova.Cartella, "ZETA"};
    ASSERT_TRUE(DuplicaLavoro(Prova, ultimo, Voce));
    const std::optional<FileNuovo> senza = IndiceSenza(ultimo, Voce);
    const QString nuovo = senza->Percorso + '~', blocco = Prova.Cartella + "ALTRO.LCK";
    ASSERT_TRUE(ScriviFile(nuovo, senza->Pezzi.join()));
    // Somebody on another machine is about to store.
    ASSERT_TRUE(ScriviFile(blocco, "1\nTrelvo\naltra-macchina\n"));
    EXPECT_EQ(ElencoLavori(Prova.Cartella, Voce)->size(), 2u);
    EXPECT_TRUE(QFile::exists(nuovo));
    QFile::remove(blocco);

    QByteArray segno = "QNDWORK.DBW\n";
    for (const char* nome : FileLavoro) segno += QByteArray("-ZETA") + nome + '\n';
    ASSERT_TRUE(ScriviFile(ultimo.File(".CAMBIO"), segno));
    const auto elenco = ElencoLavori(Prova.Cartella, Voce);
    ASSERT_EQ(elenco->size(), 1u);
    EXPECT_EQ(elenco->front().Nome, "PROVA");
    EXPECT_EQ(QDir(Prova.Cartella).entryList({"ZETA*", "*~*", "*.CAMBIO"}, QDir::Files).join(' '), "");

    ASSERT_TRUE(ScriviFile(nuovo, "half"));
    EXPECT_EQ(ElencoLavori(Prova.Cartella, Voce)->size(), 1u);
    EXPECT_FALSE(QFile::exists(nuovo));
}

TEST_F(FileInsieme, SayThatTheirFolderIsGone) {
    TabelleInModifica tabelle;
    ASSERT_TRUE(tabelle.Apri({Prova.File(ArchivioPunti)}, "prova", Voce));
    tabelle.Passo();
    tabelle.Modifica(0).Aggiungi();
    const QString via = Cartella.path() + "-via";
    ASSERT_TRUE(QDir().rename(Cartella.path(), via));
    EXPECT_FALSE(tabelle.Salva(Voce));
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].contains("Manca la cartella " + Cartella.path()))
        << qPrintable(Voce.Messaggi[0]);
    // What a drive that isn't connected leaves.
    QDir().mkdir(Cartella.path());
    EXPECT_FALSE(tabelle.Salva(Voce));
    EXPECT_TRUE(Voce.Messaggi.back().startsWith("PROVA.QEW non c'è più in "));
    QDir().rmdir(Cartella.path());
    ASSERT_TRUE(QDir().rename(via, Cartella.path()));
    EXPECT_TRUE(tabelle.Salva(Voce));
    EXPECT_EQ(Voce.Messaggi.size(), 2u);
}
