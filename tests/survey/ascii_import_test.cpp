#include "survey/ascii_import.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>

#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "survey/ascii_export.h"

namespace {

using enum FormatoAscii;

PuntiImportati Leggi(FormatoAscii formato, const QByteArray& testo, const ImpostazioniAscii& imposta = {}) {
    InterlocutoreMuto voce;
    return *LeggiPuntiAscii(testo, formato, imposta, voce);
}

// "name E N elevation note", points apart by '|'.
std::string Punti(const PuntiImportati& letti) {
    QStringList punti;
    for (const PuntoRilievo& p : letti.Punti)
        punti += QStringList{p.Nome, TestoReale(p.Est), TestoReale(p.Nord),
                             p.Quota ? TestoReale(*p.Quota) : "-", p.Descrizione}
                     .join(' ');
    return punti.join('|').toStdString();
}

}  // namespace

TEST(ImportAscii, ReadsEveryKindOfLine) {
    const struct {
        FormatoAscii Formato;
        const char *Testo, *Punti;
    } casi[] = {
        {EstNord, "1.5,2,3,muro, basso\r\n\r\n4,5,,x", "1 1.5 2 3 muro, basso|3 4 5 - x"},
        {NordEst, "1,2,3,a", "1 2 1 3 a"},
        {NumEstNord, "\"A,1\",1,2,999999.999,\"detto \"\"il\"\" muro\"\n12\",3,4,5,\x1Aresto",
         "A,1 1 2 - detto \"il\" muro|12\" 3 4 5 "},
        {NumNordEst, "P1, 1, 2, 3, a@b.it", "P1 2 1 3 a@b.it"},
        {EstNordXNum, "1,2,3,q,P1,a", "P1 1 2 3 a"},
        {NordEstXNum, "1,2,3,q,P1,a", "P1 2 1 3 a"},
        {XNumEstNord, "q,P1,1,2,3,q,a", "P1 1 2 3 a"},
        {XNumNordEst, "q,P1,1,2,3,q,a", "P1 2 1 3 a"},
        {ColonneEstNord, "P1             1.5          2.5          3.5       una nota",
         "P1 1.5 2.5 3.5 una nota"},
        {ColonneNordEst, "P1             1.5          2.5", "P1 2.5 1.5 - "},
        {Colonne, "P1\t       1.5          2.5          3.5       una nota", "P1 1.5 2.5 3.5 una nota"},
        {Separatori, "12,100.5,200.25,10", "12 100.5 200.25 10 "},
        {Wild,
         "410001+00000007 42....+00000001\n"
         "110002+00STAZ03 21.322+34969400 22.322+10012340 87..10+00001500 81..00+00002500 82..00-00001000 \n"
         "*110004+0000000000000102 81..06+0000000000025000 82..00+0000000000002000 83..00+0000000000003000",
         "STAZ03 2.5 -1 - |102 2.5 2 3 "},
        {Geodimeter, "50=lavoro\n5=S1\n37=200\n38=100\n39=10\n37=207\n38=109\n\n5=P2\n4=muro\n38=1\n37=2",
         "S1 100 200 10 |P2 1 2 - muro"},
        // A station ends the point before it, and what it says of itself belongs to none.
        {Geodimeter, "2=1000\n37=5\n38=5\n39=5\n5=P1\n37=1\n38=2\n2=2000\n37=7\n38=8\n39=9\n5=P3\n38=3\n37=4",
         "P1 2 1 - |P3 3 4 - "},
    };
    for (const auto& caso : casi) {
        const PuntiImportati letti = Leggi(caso.Formato, caso.Testo);
        EXPECT_EQ(Punti(letti), caso.Punti) << NomeFormato(caso.Formato);
        EXPECT_EQ(letti.Avviso, "") << NomeFormato(caso.Formato);
    }
    EXPECT_EQ(Leggi(EstNord, "1,2,3,citt\xE0").Punti[0].Descrizione, "città");
    EXPECT_EQ(Leggi(EstNord, "1,2,3,citt\xC3\xA0").Punti[0].Descrizione, "città");
}

TEST(ImportAscii, ReadsFilesAsOtherProgramsWriteThem) {
    ImpostazioniAscii spazi, puntoEVirgola;
    spazi.Separatori = {"@"}, puntoEVirgola.Separatori = {";"};
    const struct {
        const char* Caso;
        FormatoAscii Formato;
        const char *Testo, *Punti;
        ImpostazioniAscii Imposta = {};
    } casi[] = {
        {"decimal commas", Separatori, "101;1650000,500;5030000,250;210,50;spigolo",
         "101 1650000.5 5030000.25 210.5 spigolo", puntoEVirgola},
        {"decimal commas in columns", ColonneEstNord, "P1             1,5          2,5          3,5",
         "P1 1.5 2.5 3.5 "},
        {"decimal commas between quotes", NumEstNord, "\"7\",\"1650000,5\",\"2.5\",\"3\",x",
         "7 1650000.5 2.5 3 x"},
        {"several blanks", Separatori, "  101   1650000.5  5030000   210.50   spigolo di casa\nP2 1 2",
         "101 1650000.5 5030000 210.5 spigolo di casa|P2 1 2 - ", spazi},
        {"empty values between tabs",
         Separatori,
         "P1\t1\t2\t\tmuro",
         "P1 1 2 - muro",
         {.Separatori = {"C0009", "@"}}},
        {"lines that end in CR", NumEstNord, "P1,1,2,3,a\rP2,1,2,3,b\rP3,1,2,3,c\r",
         "P1 1 2 3 a|P2 1 2 3 b|P3 1 2 3 c"},
        {"empty rows of a spreadsheet", Separatori, "P1;1;2;3;\n;;;;\n\"\"; ;;;\nP2;4;5;6;",
         "P1 1 2 3 |P2 4 5 6 ", puntoEVirgola},
        {"empty rows between commas", NumEstNord, "P1,1,2,3,\n,,,,\nP2,4,5,6,", "P1 1 2 3 |P2 4 5 6 "},
        {"separators between quotes", Separatori,
         "\"A;1\";1;2;3;\"muro; \"\"alto\"\"\"\n12\";4;5;6;\"x\" y;z",
         "A;1 1 2 3 muro; \"alto\"|12\" 4 5 6 \"x\" y", puntoEVirgola},
        {"quotes that are to go",
         Separatori,
         "\"A;1\";1;2;3;5\"",
         "A;1 1 2 3 5",
         {.Separatori = {";"}, .Elimina = {"\""}}},
        {"decimal commas where commas separate, too",
         Separatori,
         "\"A,1\";1000,123;2000,456;100,5;muro, alto\nP2;1000,5;2000;;x\nP3,1000.5,2000.5,3,y",
         "A,1 1000.123 2000.456 100.5 muro, alto|P2 1000.5 2000 - x|P3 1000.5 2000.5 3 y",
         {.Separatori = {",", ";"}}},
        {"blanks beside commas",
         Separatori,
         "P1 1000,5 2000,5 3 a,,\n2,1000.5,2000.5,3,palo 60 60\nP3, 1000, 2000, 3, x\nP4 ,1000 ,2000 ,3 "
         ",y\nP5 1000,2000\nP6 1000.5 2000.5 3,x",
         "P1 1000.5 2000.5 3 a|2 1000.5 2000.5 3 palo 60 60|P3 1000 2000 3 x|P4 1000 2000 3 y|P5 1000 2000 "
         "- |P6 1000.5 2000.5 3 x",
         {.Separatori = {",", "@"}}},
        {"empty columns at the end", NumEstNord, "P1,1,2,3,a,,,\nP2,1,2,3,\"muro, alto\",, \nP3,1,2,,,",
         "P1 1 2 3 a|P2 1 2 3 muro, alto|P3 1 2 - "},
        {"an empty elevation", Separatori, "P1,1,2,3\nP2,1,2,\nP3,1,2,3", "P1 1 2 3 |P2 1 2 - |P3 1 2 3 "},
    };
    for (const auto& caso : casi) {
        const PuntiImportati letti = Leggi(caso.Formato, caso.Testo, caso.Imposta);
        EXPECT_EQ(Punti(letti), caso.Punti) << caso.Caso;
        EXPECT_EQ(letti.Avviso, "") << caso.Caso;
        EXPECT_TRUE(letti.Completi) << caso.Caso;
    }
}

TEST(ImportAscii, NamesTheLinesThatAreNoPoints) {
    const PuntiImportati letti = Leggi(NumEstNord, "Num,Est,Nord\nP1,1,2,3\nP2,1,abc,3\n");
    EXPECT_EQ(Punti(letti), "P1 1 2 3 ");
    EXPECT_TRUE(letti.Avviso.endsWith(": 1, 3")) << letti.Avviso.toStdString();

    // Where the user says how a line is made, one that isn't so ends the import.
    const PuntiImportati fermati = Leggi(Separatori, "P1,1,2,3\nP2,1,,3\n,,,\nP3,1,2,3");
    EXPECT_EQ(Punti(fermati), "P1 1 2 3 ");
    EXPECT_FALSE(fermati.Completi);
    EXPECT_TRUE(letti.Completi) << "read to its end";
    EXPECT_TRUE(fermati.Avviso.contains("riga 2"));
    EXPECT_TRUE(fermati.Avviso.contains("letti: 1. Righe non lette: 2.")) << fermati.Avviso.toStdString();
    EXPECT_EQ(Punti(Leggi(Separatori, "P1;1000,123;;100", {.Separatori = {",", ";"}})), "") << "no North";
    EXPECT_TRUE(Leggi(ColonneEstNord, "P1 1.5 2.5 3").Avviso.contains("PROGRAMMABILE")) << "no columns";
    EXPECT_TRUE(Leggi(NumEstNord, "101;1650000,500;5030000,250;210,50;x").Avviso.contains("PROGRAMMABILE"));
    EXPECT_TRUE(Leggi(Geodimeter, "5=A\n38=1\n37=x").Avviso.contains("riga 3"));
    EXPECT_TRUE(Leggi(Geodimeter, "5=A\n17=3\n5=B\n38=1\n37=2\n5=C").Avviso.endsWith(": A, C"));
    EXPECT_TRUE(Leggi(Wild, "110003+00000101 21.322+34969400 22.322+10012340").Avviso.endsWith(": 101"));

    // No place on earth: a field that was cut, or commas that are decimal signs where they separate values.
    const PuntiImportati smisurati =
        Leggi(NumEstNord, "9,16500005030000123456,5,5,x\n8,1650000,5,5030000,25,210,5\n7,1,2,3");
    EXPECT_EQ(Punti(smisurati), "7 1 2 3 ");
    EXPECT_TRUE(smisurati.Avviso.contains(": 1, 2")) << smisurati.Avviso.toStdString();

    // Cut at the column's width: by a decimal sign in the note's column, and by a digit in nobody's.
    ImpostazioniAscii colonne;
    colonne.Larghezze = {3, 3, 3, 3, 9};
    colonne.PosizioniColonne = {1, 4, 8, 12, 16}, colonne.LarghezzeColonne = {3, 3, 3, 3, 9};
    for (const auto& [formato, testo] : {std::pair(ColonneEstNord, "P1   1  2  3\nP2   1  2121.5"),
                                         std::pair(Colonne, "P1   1   2   3\nP2 1234  2   3")}) {
        const PuntiImportati tagliati = Leggi(formato, testo, colonne);
        EXPECT_EQ(Punti(tagliati), "P1 1 2 3 ");
        EXPECT_FALSE(tagliati.Completi);
        EXPECT_TRUE(tagliati.Avviso.contains("riga 2")) << tagliati.Avviso.toStdString();
    }
}

TEST(ImportAscii, RefusesColumnsOfOtherWidths) {
    const struct {
        const char *Riga, *Punto;  // nothing: refused
    } casi[] = {
        {"  1   1226.87      2320.40   99.67", ""},                     // in the name
        {"  1 500386.54 5030428.72     94.21", ""},                     //
        {"    1   1650292.583  4870074.930    96.324", ""},             // and goes on behind it
        {"            1      500763.75     5030378.89  97.04", ""},     // behind the decimal point
        {"           1       1331.60        2612.60      100.61", ""},  //
        {"           1       1572.18         2716.02  98.70", ""},      // with the elevation
        {"S1 bis 22      1650000.500014870000.25000  100.1234muro 5",
         "S1 bis 22 1650000.50001 4870000.25 100.1234 muro 5"},
        {"CASA ROSSI 12341650000.500  4870000.250     100.123",
         "CASA ROSSI 1234 1650000.5 4870000.25 100.123 "},
        {"P   1          1650000.500  4870000.250  100.123", "P   1 1650000.5 4870000.25 100.123 "},
    };
    for (const auto& caso : casi) {
        const PuntiImportati letti = Leggi(ColonneEstNord, caso.Riga);
        EXPECT_EQ(Punti(letti), caso.Punto) << caso.Riga;
        EXPECT_EQ(letti.Completi, *caso.Punto != 0) << caso.Riga;
    }

    const PuntiImportati conUnita = Leggi(NumEstNord, "1,10,20,101.2 m,a\n2,10,20,,b\n3,10,20,5,c");
    EXPECT_EQ(Punti(conUnita), "1 10 20 - a|2 10 20 - b|3 10 20 5 c");
    EXPECT_TRUE(conUnita.Avviso.endsWith(": 1")) << conUnita.Avviso.toStdString();
}

TEST(ImportAscii, FollowsTheSettings) {
    ImpostazioniAscii s;
    s.Separatori = {"@", ";", "C0009"};
    s.Elimina = {"\"", "m."};
    s.Fattori = {1000, 1, 0.5};
    s.NotaRipetuta = "=";
    s.RigheSaltate = 1;
    s.Righe = ImpostazioniAscii::TranneQuelle;
    s.Tranne = {"", "//", ""};
    EXPECT_EQ(Punti(Leggi(Separatori, "titolo\nA 1;2\t3M. muro\n// nota\n\"B\";1;2;999999.999;=", s)),
              "A 1000 2 1.5 muro|B 1000 2 - muro");
    s.Righe = ImpostazioniAscii::SoloQuelle;
    EXPECT_EQ(Punti(Leggi(Separatori, "\nA 1 2 3", s)), "") << "no beginning is given";
    s.Solo = {"A"};
    EXPECT_EQ(Punti(Leggi(Separatori, "\nA 1 2 3\na 1 2 3", s)), "A 1000 2 1.5 ");

    s = {};
    s.Larghezze = {3, 2, 2, 2, 9};
    EXPECT_EQ(Punti(Leggi(ColonneNordEst, "P1 10203040", s)), "P1 20 10 30 40");
    s.PosizioniCodici.fill(2);
    InterlocutoreMuto voce;
    EXPECT_FALSE(LeggiPuntiAscii("5=A\n38=1\n37=2", Geodimeter, s, voce));
    EXPECT_EQ(voce.Messaggi.back(), SenzaPrimo);
}

// The number of lines to skip was set for another file. What is no point there refuses nothing.
TEST(ImportAscii, NamesPointsAmongTheLinesThatAreSkipped) {
    const struct {
        FormatoAscii Formato;
        int Larghezza;  // of all columns
        const char *Testa, *Righe;
    } casi[] = {
        {Separatori, 5, "1 10 20 30\n2;10.5;20.5;;12/05/2024\n3 0 0 0\n", "1, 2, 3"},
        {Separatori, 5, "Nome Est Nord\nRilievo 12 05 2024 10.30\n2024 05 12\n", ""},
        {Separatori, 5, "12 5 2024\n\n1 10 20 30 del 12 5 2024\n", "3"},
        {Colonne, 5, "123456789012345678901234567890\nP1   1234.5678\nP2   10.5 20.5 30.5\n", "3"},
        {Colonne, 10, "         1         2         3\nP1        10.5      20.5\nNome\n", "2"},
    };
    for (const auto& caso : casi) {
        ImpostazioniAscii s;
        s.RigheSaltate = 3;
        s.Separatori = {"@", ";"};
        QByteArray punto;
        for (int i = 0; i < DatiAscii; ++i) {
            s.PosizioniColonne[i] = 1 + i * caso.Larghezza, s.LarghezzeColonne[i] = caso.Larghezza;
            punto += QByteArray::number(i).leftJustified(caso.Larghezza);
        }
        const PuntiImportati letti = Leggi(caso.Formato, caso.Testa + punto, s);
        EXPECT_EQ(Punti(letti), "0 1 2 3 4") << caso.Testa;
        EXPECT_EQ(letti.Avviso.section(": ", 1), caso.Righe) << caso.Testa;
    }
}

TEST(ImportAscii, KeepsTheSettingsOfEachFormatApart) {
    const QTemporaryDir cartella;
    ImpostaCartelle(TRELVO_DATA, cartella.path());
    InterlocutoreMuto voce;
    ImpostazioniAscii separatori;
    separatori.Posizioni = {4, 1, 2, 3, 5};
    ScriviVoci(FileIni(FileIniPrincipale()), separatori.Voci(Separatori), voce);
    const QByteArray punti = "5=P1\n37=1\n38=2\n39=3\n5=P2\n37=4\n38=5\n39=6";
    EXPECT_EQ(Punti(Leggi(Geodimeter, punti, LeggiImpostazioniAscii(Geodimeter, voce))),
              "P1 2 1 3 |P2 5 4 6 ");
    EXPECT_EQ(LeggiImpostazioniAscii(Separatori, voce).Posizioni, separatori.Posizioni);
    ImpostaCartelle({}, {});
}

TEST(ImportAscii, EndsWhenTheUserGivesUp) {
    struct : InterlocutoreMuto {
        bool Prosegui(qint64, qint64) override { return false; }
    } voce;
    EXPECT_FALSE(LeggiPuntiAscii("1,2,3\n1,2,3", EstNord, {}, voce));
}

TEST(ExportAscii, WritesWhatComesBackTheSame) {
    Tabella punti({{"NUM", 'C', 20},
                   {"DESCRIZION", 'C', 60},
                   {"EST", 'N', 17, 3},
                   {"NORD", 'N', 17, 3},
                   {"QUOTA1", 'N', 17, 3},
                   {"QUOTA2", 'N', 17, 3}});
    AccodaPunti(punti, {{"P1", "pozzetto", 1000.5, 2000, 12.25},
                        {"A,1", "muro, è alto", 1650000.123, 4870000.001, {}},
                        {"12\"", "\"x\" e \"y\"", -0.5, 0, 0},
                        {"4", "muro,", 1, 2, 3}});
    InterlocutoreMuto voce;
    EXPECT_TRUE(ScriviPuntiAscii(punti, NumNordEst, voce)->startsWith("P1,2000,1000.5,12.25,pozzetto\r\n"));
    EXPECT_TRUE(
        ScriviPuntiAscii(punti, EstNord, voce)->contains("4870000.001,999999.999,muro, \xE8 alto\r\n"));
    for (const FormatoAscii formato : {NumEstNord, NumNordEst})
        EXPECT_EQ(Leggi(formato, *ScriviPuntiAscii(punti, formato, voce)).Punti,
                  LeggiRecord<PuntoRilievo>(punti));
}
