#include <QtCore/QFile>

#include "design/sections/processing.h"
#include "jobs/job_files.h"
#include "jobs/layers.h"
#include "support/test_job.h"

// What other programs leave in a job.
class VecchioLavoro : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ASSERT_TRUE(CopiaFileLavoro({TRELVO_DATA "/Dati/", "ESEMPIO"}, Prova));
    }
    QByteArray Byte(const char* archivio) const {
        QFile file(Prova.File(archivio));
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    }
};

TEST_F(VecchioLavoro, HasNoRowsThatWereMarkedAsDeleted) {
    constexpr int Cancellata = 3;
    int segnate = 0;
    for (const TabellaLavoro& t : TabelleLavoro) {
        const Tabella intera = *LeggiTabella(Prova.File(t.Estensione));
        if (intera.Righe() <= Cancellata) continue;
        ++segnate;
        Tabella attesa = intera;
        attesa.Elimina({Cancellata});
        QByteArray byte = Byte(t.Estensione);
        const auto intero16 = [&](int posto) { return uchar(byte[posto]) + 256 * uchar(byte[posto + 1]); };
        byte[intero16(8) + Cancellata * intero16(10)] = '*';
        ASSERT_TRUE(ScriviFile(Prova.File(t.Estensione), byte));

        EXPECT_TRUE(LeggiTabella(Prova.File(t.Estensione))->StessiDati(attesa)) << t.Estensione;
        const auto tutte = LeggiTabella(Prova.File(t.Estensione), nullptr, {.AncheEliminate = true});
        ASSERT_EQ(tutte->Righe(), intera.Righe());
        EXPECT_TRUE(tutte->Eliminata(Cancellata));
        EXPECT_EQ(Byte(t.Estensione), byte) << "until something is stored";
    }
    EXPECT_GE(segnate, 3);
    CompletaLavoro(Prova, Voce);
    EXPECT_EQ(int(Voce.Righe.size()), segnate);
    EXPECT_TRUE(Voce.Righe[0].contains("righe segnate come cancellate: 1")) << Voce.Righe[0].toStdString();
}

TEST_F(VecchioLavoro, FindsTerrainAndDesignWhateverItSaysOfThem) {
    const auto riferiti = [this] {
        const ListaStrati strati = CaricaStrati(Prova);
        return std::pair(strati[0].StratoRif, strati[1].StratoRif);
    };
    Prova.Dati().Scrivi(
        {{"STRATI", "1", "Terreno§1§0§0§0.0§16777215"}, {"STRATI", "2", "Progetto§2§0§0§0.0§255"}},
        {"STRATI"});
    EXPECT_EQ(riferiti(), std::pair(2, 1));
    ASSERT_TRUE(QFile::remove(Prova.File(".das")));
    EXPECT_EQ(riferiti(), std::pair(2, 1));
    // Stored by another editor.
    ASSERT_TRUE(ScriviFile(Prova.File(".das"),
                           QString("[STRATI]\r\n1=Già§1§1§2§0§0\r\n2=Più§2§2§1§0§0\r\n").toUtf8()));
    EXPECT_EQ(CaricaStrati(Prova)[0].Nome, "Già");
    EXPECT_EQ(riferiti(), std::pair(2, 1));
}

// Slopes are carried on to the ground for all but the command that has this choice.
TEST_F(VecchioLavoro, CarriesItsSlopesOn) {
    Prova.Dati().Scrivi("PROCESS", "IntExt", 0);
    EXPECT_TRUE(LeggiOpzioni(Prova, Voce).Prolunga);
}

TEST_F(VecchioLavoro, KnowsItsElementsInAnyCaseOfLetters) {
    const Percorso prima = Letti<ElementoPercorso>(ArchivioPercorso);
    Tabella percorso = *LeggiTabella(Prova.File(ArchivioPercorso));
    for (int riga = 0; riga < percorso.Righe(); ++riga)
        for (const auto nome : {u"TIPO", u"ALTIM"})
            percorso.Scrivi(riga, percorso.Campo(nome), percorso.Testo(riga, percorso.Campo(nome)).toLower());
    EXPECT_EQ(LeggiRecord<ElementoPercorso>(percorso), prima);
}
