#include "survey/ascii_import.h"

#include <gtest/gtest.h>

#include "platform/messages.h"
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
         "110003+00000101 21.322+34969400 22.322+10012340\n"
         "*110004+0000000000000102 81..06+0000000000025000 82..00+0000000000002000 83..00+0000000000003000",
         "STAZ03 2.5 -1 - |102 2.5 2 3 "},
        {Geodimeter,
         "50=lavoro\n5=S1\n37=200\n38=100\n39=10\n37=207\n38=109\n\n5=V\n17=3.5\n5=P2\n4=muro\n38=1\n37=2",
         "S1 100 200 10 |P2 1 2 - muro"},
    };
    for (const auto& caso : casi) {
        const PuntiImportati letti = Leggi(caso.Formato, caso.Testo);
        EXPECT_EQ(Punti(letti), caso.Punti) << NomeFormato(caso.Formato);
        EXPECT_EQ(letti.Avviso, "") << NomeFormato(caso.Formato);
    }
    EXPECT_EQ(Leggi(EstNord, "1,2,3,citt\xE0").Punti[0].Descrizione, "città");
    EXPECT_EQ(Leggi(EstNord, "1,2,3,citt\xC3\xA0").Punti[0].Descrizione, "città");
}

TEST(ImportAscii, NamesTheLinesThatAreNoPoints) {
    const PuntiImportati letti = Leggi(NumEstNord, "Num,Est,Nord\nP1,1,2,3\nP2,1,abc,3\n");
    EXPECT_EQ(Punti(letti), "P1 1 2 3 ");
    EXPECT_TRUE(letti.Avviso.endsWith(": 1, 3")) << letti.Avviso.toStdString();

    // Where the user says how a line is made, one that isn't so ends the import.
    const PuntiImportati fermati = Leggi(Separatori, "P1,1,2,3\nP2,1,2,\nP3,1,2,3");
    EXPECT_EQ(Punti(fermati), "P1 1 2 3 ");
    EXPECT_TRUE(fermati.Avviso.contains("linea 2"));
    EXPECT_TRUE(Leggi(ColonneEstNord, "P1 1.5 2.5 3").Avviso.contains("PROGRAMMABILE")) << "no columns";
    EXPECT_TRUE(Leggi(Geodimeter, "5=A\n38=1\n37=x").Avviso.contains("linea 3"));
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
    s.Posizioni.fill(2);
    InterlocutoreMuto voce;
    EXPECT_FALSE(LeggiPuntiAscii("5=A\n38=1\n37=2", Geodimeter, s, voce));
    EXPECT_EQ(voce.Messaggi.back(), SenzaPrimo);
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
                        {"12\"", "\"x\" e \"y\"", -0.5, 0, 0}});
    InterlocutoreMuto voce;
    EXPECT_TRUE(ScriviPuntiAscii(punti, NumNordEst, voce)->startsWith("P1,2000,1000.5,12.25,pozzetto\r\n"));
    EXPECT_TRUE(
        ScriviPuntiAscii(punti, EstNord, voce)->contains("4870000.001,999999.999,muro, \xE8 alto\r\n"));
    for (const FormatoAscii formato : {NumEstNord, NumNordEst})
        EXPECT_EQ(Leggi(formato, *ScriviPuntiAscii(punti, formato, voce)).Punti,
                  LeggiRecord<PuntoRilievo>(punti));
}
