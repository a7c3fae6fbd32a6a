#include "platform/setting_rows.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>

#include "platform/messages.h"

namespace {

struct Dati {
    bool Blocchi = true;
    int Scala = 500, Modo = 1;
    double Passo = 0.5, Altezza = 2;
    QString Titolo = "Profilo";
};

QList<Impostazione> Voci(Dati& d) {
    return {{d.Blocchi, "DISPROF", "UsaBlk", "Blocchi"},
            {d.Scala, "PROFILO", "Scala", "Scala:", Limiti{1, 10000}, Proposte{"500", "1000"}},
            {d.Modo, "DISPROF", "ScrSov", "Scritte:", Scelte{"Nessuna", "Elimina", "Sposta"}},
            {d.Passo, "PROFILO", "Passo", "Passo:", SopraDi{0}},
            {d.Altezza, "PROFILO", "Altezza", "Altezza:", Limiti{1, 5}, Avvisi{"Nessun numero", "Oltre"}},
            {d.Titolo, "PROFILO", "Titolo"}};
}

struct RigheImpostazioni : testing::Test {
    QTemporaryDir cartella;
    FileIni ini{cartella.filePath("STRADA.das")};
    InterlocutoreMuto voce;
};

TEST_F(RigheImpostazioni, WhatIsWrittenIsReadAndTheRestOfTheFileStays) {
    ini.Scrivi("TRONCHI", "T1", "1§");
    Dati scritti{false, 250, 2, 0.125, 3, ""}, letti;
    ScriviVoci(ini, Voci(scritti), voce);
    LeggiVoci(ini, Voci(letti), voce);
    EXPECT_FALSE(letti.Blocchi);
    EXPECT_EQ(letti.Scala, 250);
    EXPECT_EQ(letti.Modo, 2);
    EXPECT_EQ(letti.Passo, 0.125);
    EXPECT_EQ(letti.Altezza, 3);
    EXPECT_EQ(letti.Titolo, "");
    EXPECT_EQ(ini.Testo("TRONCHI", "T1"), "1§");
    EXPECT_TRUE(voce.Righe.empty() && voce.Messaggi.empty());
}

TEST_F(RigheImpostazioni, MissingWrongAndExcessiveValues) {
    ini.Scrivi({{"PROFILO", "Scala", "1,5"},
                {"PROFILO", "Passo", 0},
                {"PROFILO", "Altezza", 99},
                {"DISPROF", "ScrSov", 7},
                {"DISPROF", "UsaBlk", ""}});
    Dati d;
    LeggiVoci(ini, Voci(d), voce);
    EXPECT_EQ(d.Scala, 500);
    EXPECT_EQ(d.Passo, 0.5) << "not above the limit: as good as missing";
    EXPECT_EQ(d.Altezza, 5);
    EXPECT_EQ(d.Modo, 2);
    EXPECT_TRUE(d.Blocchi);
    EXPECT_EQ(d.Titolo, "Profilo");
    ASSERT_EQ(voce.Righe.size(), 1u);
    EXPECT_TRUE(voce.Righe[0].startsWith("STRADA.das, ") && voce.Righe[0].endsWith(": [PROFILO] Scala"))
        << voce.Righe[0].toStdString();
}

TEST_F(RigheImpostazioni, WhyTheUserCannotEnterAValue) {
    Dati d;
    const QList<Impostazione> righe = Voci(d);
    const struct {
        int Riga;
        std::optional<double> Valore;
        const char* Motivo;
    } casi[] = {{1, 1, ""},
                {1, 0, "Il valore deve essere compreso tra 1 e 10000"},
                {1, 2.5, "Il valore deve essere intero"},
                {1, {}, "Valore non valido"},
                {3, 0, "Il valore deve essere maggiore di 0"},
                {3, 1e-9, ""},
                {4, {}, "Nessun numero"},
                {4, 5.1, "Oltre"}};
    for (const auto& c : casi) EXPECT_EQ(righe[c.Riga].Rifiuto(c.Valore), c.Motivo) << c.Riga;
}

TEST_F(RigheImpostazioni, AFileThatCannotBeWrittenIsTold) {
    Dati d;
    ScriviVoci(FileIni(cartella.filePath("manca/CAD.INI")), Voci(d), voce);
    ASSERT_EQ(voce.Messaggi.size(), 1u);
    EXPECT_EQ(voce.Messaggi[0], "Impossibile scrivere il file CAD.INI");
}

}  // namespace
