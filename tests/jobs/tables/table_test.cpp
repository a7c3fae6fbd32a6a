#include "jobs/tables/table.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>
#include <QtCore/QThread>
#include <numeric>

#include "jobs/tables/record.h"
#include "jobs/tables/table_edits.h"
#include "jobs/tables/table_file.h"
#include "jobs/tables/table_order.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "support/full_disk.h"

namespace {

struct Stazione {
    QString Nome;
    double Est = 0;
    std::optional<double> Quota;
    int Ordine = 0;

    static const std::vector<CampoDi<Stazione>>& Campi() {
        static const std::vector<CampoDi<Stazione>> campi = {{"NUM", &Stazione::Nome},
                                                             {"EST", &Stazione::Est},
                                                             {"QUOTA1", &Stazione::Quota},
                                                             {"ORDINE", &Stazione::Ordine}};
        return campi;
    }
};

Tabella Punti(int righe) {
    Tabella tabella({{"NUM", 'C', 20}, {"EST", 'N', 17, 3}, {"QUOTA1", 'N', 17, 3}, {"ORDINE", 'N', 10, 0}});
    for (int i = 0; i < righe; ++i) {
        tabella.Aggiungi();
        tabella.Scrivi(i, 0, "P" + QString::number(i));
        tabella.Scrivi(i, 1, 1'650'000 + i / 1000.0);
    }
    return tabella;
}

std::vector<int> Numeri(const Tabella& tabella) {
    std::vector<int> numeri;
    for (int i = 0; i < tabella.Righe(); ++i) numeri.push_back(tabella.Testo(i, 0).mid(1).toInt());
    return numeri;
}

QByteArray Contenuto(const QString& percorso) {
    QFile file(percorso);
    EXPECT_TRUE(file.open(QIODevice::ReadOnly));
    return file.readAll();
}

class Tabelle : public testing::Test {
 protected:
    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, Cartella.path());
        Percorso = Cartella.path() + "/Lavori è 1.0/A B.QEW";
        QDir().mkpath(QFileInfo(Percorso).path());
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    QTemporaryDir Cartella;
    QString Percorso;
    InterlocutoreMuto Voce;
};

}  // namespace

// Tables of other programs lack fields that the program asks for.
TEST_F(Tabelle, HoldNothingInAFieldThatTheyLack) {
    Tabella tabella = Punti(2);
    const Tabella prima = tabella;
    const int manca = tabella.Campo(u"ALTRO");
    EXPECT_TRUE(tabella.Scrivi(1, manca, "x") && tabella.Scrivi(1, manca, 3.5));
    EXPECT_TRUE(tabella.StessiDati(prima));
    EXPECT_EQ(tabella.Testo(1, manca), "");
    EXPECT_FALSE(tabella.Numero(1, manca));
    EXPECT_EQ(tabella.Intero(1, manca), 0);
    EXPECT_EQ(tabella.Byte(1, manca), " ");
}

// Many rows stand in many groups: every change is compared with the same one on a plain list.
TEST_F(Tabelle, ChangesRowsAnywhereAsAPlainListDoes) {
    Tabella tabella = Punti(3000);
    std::vector<int> attesi(3000);
    std::iota(attesi.begin(), attesi.end(), 0);
    const Tabella prima = tabella;

    for (const int posto : {0, 1, 599, 600, 2999, 3004, 1500, 1500}) {
        tabella.Inserisci(posto);
        tabella.Scrivi(posto, 0, "P7000");
        attesi.insert(attesi.begin() + posto, 7000);
    }
    EXPECT_EQ(Numeri(tabella), attesi);

    tabella.Inserisci(100, 5000);
    attesi.insert(attesi.begin() + 100, 5000, 0);
    EXPECT_EQ(Numeri(tabella), attesi);

    std::vector<int> via;
    for (int i = 0; i < tabella.Righe(); i += i < 6000 ? 1 : 7) via.push_back(i);
    tabella.Elimina(via);
    for (auto i = via.rbegin(); i != via.rend(); ++i) attesi.erase(attesi.begin() + *i);
    EXPECT_EQ(Numeri(tabella), attesi);

    std::vector<int> rovescio(attesi.size());
    std::iota(rovescio.rbegin(), rovescio.rend(), 0);
    tabella.Riordina(rovescio);
    std::reverse(attesi.begin(), attesi.end());
    EXPECT_EQ(Numeri(tabella), attesi);

    EXPECT_EQ(Numeri(prima).size(), 3000u) << "a copy made before doesn't change";
    EXPECT_EQ(prima.Testo(2999, 0), "P2999");
}

// A step of a window that moves a few rows must not cost a whole table.
TEST_F(Tabelle, ShareWithTheirCopiesWhatDoesntMove) {
    const Tabella prima = Punti(30'000);
    std::vector<int> attesi(30'000);
    std::iota(attesi.begin(), attesi.end(), 0);
    std::rotate(attesi.begin() + 12'000, attesi.begin() + 12'010, attesi.end());
    attesi[50] = 51, attesi[51] = 50;
    Tabella tabella = prima;
    tabella.Riordina(attesi);
    EXPECT_EQ(Numeri(tabella), attesi);
    int copiate = 0;
    for (int i = 0; i < tabella.Righe(); ++i)
        copiate += tabella.Byte(i, 0).data() != prima.Byte(attesi[i], 0).data();
    EXPECT_LT(copiate, 2'000);
}

TEST_F(Tabelle, KeepValuesExactlyOrSayThatTheyDontFit) {
    Tabella t({{"NOME", 'C', 5}, {"VAL", 'N', 8, 3}, {"GIORNO", 'D', 8}, {"INTERO", 'I', 4}});
    t.Aggiungi();
    const struct {
        int campo;
        QString scritto, letto;
        bool entra;
    } casi[] = {
        {0, "città", "città", true},
        {0, " P1", " P1", true},
        {0, "troppo", "tropp", false},
        {0, "α", "?", false},
        {0, "a\nb\r\n", "a b", true},  // pasted
        {1, "12.5", "12.500", true},
        {1, "-1234.5678", "-1234.57", true},
        {1, "1e9", "-1234.57", false},
        {1, "abc", "-1234.57", false},
        {1, "", "", true},
        {2, "3-2-2026", "03-02-2026", true},
        {2, "31-2-2026", "03-02-2026", false},
        {3, "-70000", "-70000", true},
    };
    for (const auto& caso : casi) {
        EXPECT_EQ(t.Scrivi(0, caso.campo, caso.scritto), caso.entra) << caso.scritto.toStdString();
        EXPECT_EQ(t.Testo(0, caso.campo), caso.letto) << caso.scritto.toStdString();
    }
    const Tabella prima = t;
    t.Scrivi(0, 3, -70000);
    EXPECT_TRUE(t.StessiDati(prima)) << "writing what is there is no change";
}

TEST_F(Tabelle, ReadARecordAsATypeAndLeaveWhatItDoesntKnow) {
    Tabella tabella({{"QUOTA1", 'N', 17, 3}, {"ALTRO", 'C', 4}, {"NUM", 'C', 20}, {"EST", 'N', 17, 3}});
    AggiungiRecord<Stazione>(tabella, {{"A", 10.5, {}, 3}, {"B", 11, 99.25}});
    tabella.Scrivi(0, 1, QString("xy"));
    EXPECT_EQ(tabella.Testo(0, 0), "999999.999");

    std::vector<Stazione> stazioni = LeggiRecord<Stazione>(tabella);
    ASSERT_EQ(stazioni.size(), 2u);
    EXPECT_FALSE(stazioni[0].Quota);
    EXPECT_EQ(stazioni[1].Quota, 99.25);
    EXPECT_EQ(stazioni[0].Ordine, 0) << "the table has no such field";

    stazioni[0].Quota = 1;
    Legame<Stazione>(tabella).Scrivi(tabella, 0, stazioni[0]);
    EXPECT_EQ(tabella.Testo(0, 0), "1.000");
    EXPECT_EQ(tabella.Testo(0, 1), "xy");
}

TEST_F(Tabelle, ComeBackFromTheDiskByteForByte) {
    ASSERT_TRUE(ScriviTabella(Punti(1000), Percorso));
    const QByteArray scritto = Contenuto(Percorso);
    EXPECT_EQ(scritto.size(), 32 + 4 * 32 + 1 + 1000 * (1 + 20 + 17 + 17 + 10) + 1);

    QString errore;
    const std::optional<Tabella> letta = LeggiTabella(Percorso, &errore);
    ASSERT_TRUE(letta) << errore.toStdString();
    EXPECT_EQ(letta->Testo(999, 0), "P999");
    ASSERT_TRUE(ScriviTabella(*letta, Percorso));
    EXPECT_EQ(Contenuto(Percorso), scritto);
}

TEST_F(Tabelle, RefuseDamagedFilesAndSurviveAFullDisk) {
    ASSERT_TRUE(ScriviTabella(Punti(1000), Percorso));
    const QByteArray intero = Contenuto(Percorso);

    {
        const DiscoPieno pieno(20'000);
        EXPECT_FALSE(SalvaTabella(Punti(2000), Percorso, Voce));
        EXPECT_EQ(Voce.Messaggi.size(), 1u);
    }
    EXPECT_EQ(Contenuto(Percorso), intero);

    QByteArray corta = intero.left(intero.size() / 2), senzaCampi = intero, storta = intero,
               interoStretto = intero;
    senzaCampi[32] = 0x0D;
    storta[10] = 7;
    interoStretto[32 + 11] = 'I';
    for (const QByteArray& guasto :
         {corta, senzaCampi, storta, interoStretto, intero.left(31), intero.left(60),
          QByteArray("testo qualunque, più lungo di una testata di tabella")}) {
        ASSERT_TRUE(ScriviFile(Percorso, guasto));
        QString errore;
        EXPECT_FALSE(LeggiTabella(Percorso, &errore));
        EXPECT_FALSE(errore.isEmpty());
    }

    ASSERT_TRUE(ScriviFile(Percorso, corta));
    Voce.Risposte = {RispostaSi};
    const std::optional<Tabella> resto = ApriTabella(Percorso, Voce);
    ASSERT_TRUE(resto);
    EXPECT_GT(resto->Righe(), 480);
    EXPECT_EQ(resto->Testo(400, 0), "P400");
    EXPECT_EQ(Contenuto(Percorso + ".OLD"), corta);
}

TEST_F(Tabelle, AreMadeFromTheCatalogue) {
    for (const char* struttura :
         {"PUNTI", "POLIGONALE", "PROFILO", "SEZIONE", "GENERALE", "PROFPUNTIMAN", "STRATIAV", "CIGLI"}) {
        QString errore;
        EXPECT_TRUE(NuovaTabella(struttura, "x", &errore)) << errore.toStdString();
    }
    ScriviFile(Cartella.path() + "/struct.inf",
               "[VUOTA]\r\n[QUATTRO]\r\nLenght=4\r\nC1=A, n, 5, 0\r\nC2=B,C,3,0\r\nC3=\r\nC4=D,L,1,0\r\n"
               "[TRE]\r\nLenght=1\r\nC1=A,N,5\r\n[NOME]\r\nLenght=1\r\nC1=1A,N,5,0\r\n");
    const std::optional<Tabella> quattro = NuovaTabella("QUATTRO", "x");
    ASSERT_TRUE(quattro);
    EXPECT_EQ(quattro->Campi().size(), 3u);
    EXPECT_EQ(quattro->Campi()[0].Tipo, 'N');

    QStringList errori;
    for (const char* struttura : {"VUOTA", "TRE", "NOME", "NESSUNA"})
        EXPECT_FALSE(NuovaTabella(struttura, Percorso, &errori.emplaceBack()));
    EXPECT_EQ(errori[0], "Mancano le informazioni sulla creazione del file " + Percorso);
    EXPECT_TRUE(errori[1].contains("alla posizione 1 (A, N, 5, )"));
}

TEST_F(Tabelle, SortWithoutChangingTheOrderOfEqualRows) {
    Tabella tabella({{"TRATTO", 'N', 6, 0}, {"NUM", 'C', 5}});
    const std::pair<int, const char*> righe[] = {{2, "b"}, {1, "B"}, {10, "a"}, {2, "a"}, {1, "c"}};
    for (const auto& [tratto, nome] : righe) {
        const int riga = tabella.Aggiungi();
        tabella.Scrivi(riga, 0, tratto);
        tabella.Scrivi(riga, 1, QString(nome));
    }
    EXPECT_EQ(RigheOrdinate(tabella, 0), (std::vector{1, 4, 0, 3, 2}));
    EXPECT_EQ(RigheOrdinate(tabella, 0, true), (std::vector{2, 0, 3, 1, 4}));
    EXPECT_EQ(RigheOrdinate(tabella, 1), (std::vector{2, 3, 0, 1, 4}));
    EXPECT_EQ(RigheOrdinate(tabella, 0, false, [](int riga) { return riga > 1; }), (std::vector{4, 3, 2}));

    const IndiceNomi nomi(tabella, 1);
    EXPECT_EQ(nomi.Trova(" C "), 4);
    EXPECT_EQ(nomi.Trova("B"), 0);
    EXPECT_EQ(nomi.Trova("x"), -1);
}

TEST_F(Tabelle, UndoEditsStepByStepAndSaveAllTablesOrNone) {
    const QString altra = Cartella.path() + "/altra.QES";
    ASSERT_TRUE(ScriviTabella(Punti(3), Percorso));
    ASSERT_TRUE(ScriviTabella(Punti(2), altra));
    TabelleInModifica modifiche;
    ASSERT_TRUE(modifiche.Apri({Percorso, altra}, "prova", Voce));
    EXPECT_FALSE(modifiche.SiPuoAnnullare());
    modifiche.Passo();
    modifiche.Modifica(0).Scrivi(0, 0, QString("uno"));
    modifiche.Passo();
    modifiche.Modifica(0).Scrivi(1, 0, QString("due"));
    modifiche.Modifica(1).Svuota();
    EXPECT_TRUE(modifiche.Annulla());
    EXPECT_EQ(modifiche[1].Righe(), 2);
    EXPECT_EQ(modifiche[0].Testo(0, 0), "uno");
    EXPECT_EQ(modifiche[0].Testo(1, 0), "P1");
    EXPECT_TRUE(modifiche.Annulla());
    EXPECT_FALSE(modifiche.Annulla());
    EXPECT_FALSE(modifiche.Modificate());

    modifiche.Passo();
    modifiche.Modifica(0).Scrivi(0, 0, QString("uno"));
    modifiche.Modifica(1).Inserisci(0, 1000);
    {
        const DiscoPieno pieno(10'000);
        EXPECT_FALSE(modifiche.Salva(Voce));
    }
    EXPECT_EQ(LeggiTabella(Percorso)->Testo(0, 0), "P0");
    EXPECT_TRUE(modifiche.Salva(Voce));
    EXPECT_EQ(LeggiTabella(Percorso)->Testo(0, 0), "uno");
}

TEST_F(Tabelle, OfferWhatAKilledProgramLeftUnfinished) {
    const QString altra = Cartella.path() + "/altra.QES";
    ASSERT_TRUE(ScriviTabella(Punti(3), Percorso));
    ASSERT_TRUE(ScriviTabella(Punti(3), altra));
    const QDir temporanea(CartellaTemporanea());
    QByteArray copia;
    {
        TabelleInModifica modifiche;
        ASSERT_TRUE(modifiche.Apri({Percorso, altra}, "prova", Voce));
        modifiche.Passo();
        for (const size_t n : {0, 1}) modifiche.Modifica(n).Scrivi(0, 0, QString("uno"));
        modifiche.MettiAlSicuro();
        for (int i = 0; i < 1000 && temporanea.entryList({"*.sav"}).isEmpty(); ++i) QThread::msleep(10);
        QFile file(temporanea.filePath(temporanea.entryList({"*.sav"}).value(0)));
        ASSERT_TRUE(file.open(QIODevice::ReadOnly));
        copia = file.readAll();
        // While that program runs nobody else is asked.
        CopiaSicurezza sua({Percorso, altra}, "prova");
        EXPECT_FALSE(sua.Riprendi(Voce, [](const auto&) { return true; }));
    }
    EXPECT_TRUE(temporanea.entryList({"*.sav"}).isEmpty());
    const auto uccisa = [&] {
        QByteArray morta = copia;
        const qsizetype processo = morta.indexOf("corso 1") + 7;
        morta.replace(processo, 8, QByteArray(8, 0x11));
        const QString nome = CopiaSicurezza::Nome({Percorso, altra}, "prova") + "altro.sav";
        ASSERT_TRUE(ScriviFile(temporanea.filePath(nome), morta));
    };

    // A table that somebody has stored since may be older by his clock.
    for (const bool salvata : {false, true}) {
        uccisa();
        QFile file(altra);
        ASSERT_TRUE(file.open(QIODevice::ReadWrite));
        if (salvata) file.setFileTime(QDateTime::currentDateTime().addDays(-1), QFile::FileModificationTime);
        EXPECT_TRUE(TabelleInModifica().Apri({Percorso, altra}, "prova", Voce));
        EXPECT_EQ(Voce.Messaggi.back().contains("si perde quel salvataggio"), salvata);
    }

    // Both tables or none, with one question.
    for (const Risposta risposta : {RispostaNo, RispostaSi}) {
        uccisa();
        Voce.Messaggi.clear();
        Voce.Risposte = {risposta};
        TabelleInModifica nuova;
        ASSERT_TRUE(nuova.Apri({Percorso, altra}, "prova", Voce));
        ASSERT_EQ(Voce.Messaggi.size(), 1u);
        EXPECT_TRUE(Voce.Messaggi[0].endsWith("NO le elimina.")) << Voce.Messaggi[0].toStdString();
        for (const size_t n : {0, 1}) EXPECT_EQ(nuova[n].Testo(0, 0), risposta == RispostaSi ? "uno" : "P0");
        EXPECT_EQ(nuova.Modificate(), risposta == RispostaSi);
        EXPECT_TRUE(nuova.Salva(Voce));
    }
    // What was stored after all needs no question.
    uccisa();
    Voce.Messaggi.clear();
    EXPECT_TRUE(TabelleInModifica().Apri({Percorso, altra}, "prova", Voce));
    EXPECT_TRUE(Voce.Messaggi.empty());
}

TEST_F(Tabelle, AreNotReplacedUnaskedWhenSomebodyElseHasChangedThem) {
    ASSERT_TRUE(ScriviTabella(Punti(3), Percorso));
    TabelleInModifica prima, seconda;
    ASSERT_TRUE(prima.Apri({Percorso}, "prova", Voce));
    EXPECT_FALSE(seconda.Apri({Percorso}, "altra", Voce)) << "another window of this program";
    EXPECT_TRUE(Voce.Messaggi.back().contains("un'altra finestra del programma"));

    Tabella altrove = *LeggiTabella(Percorso);
    altrove.Scrivi(1, 0, QString("altri"));
    ASSERT_TRUE(ScriviTabella(altrove, Percorso));
    prima.Passo();
    prima.Modifica(0).Scrivi(0, 0, QString("uno"));
    Voce.Risposte = {RispostaNo, RispostaSi};
    EXPECT_FALSE(prima.Salva(Voce));
    EXPECT_EQ(LeggiTabella(Percorso)->Testo(1, 0), "altri");
    EXPECT_TRUE(prima.Salva(Voce));
    EXPECT_EQ(LeggiTabella(Percorso)->Testo(0, 0), "uno");
}
