#include "jobs/archives/points.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>

#include "jobs/tables/table_file.h"
#include "platform/messages.h"

namespace {

Tabella Archivio(std::initializer_list<PuntoRilievo> punti) {
    Tabella tabella({{"NUM", 'C', 20},
                     {"DESCRIZION", 'C', 60},
                     {"EST", 'N', 17, 3},
                     {"NORD", 'N', 17, 3},
                     {"QUOTA1", 'N', 17, 3},
                     {"QUOTA2", 'N', 17, 3},
                     {"TMP", 'C', 1}});
    for (const PuntoRilievo& punto : punti) AccodaPuntoArchivio(tabella, punto);
    return tabella;
}

std::string Segni(const Tabella& tabella) {
    std::string segni;
    for (int riga = 0; riga < tabella.Righe(); ++riga) segni += tabella.Byte(riga, tabella.Campo(u"TMP"))[0];
    return segni;
}

}  // namespace

TEST(ArchivioPunti, IsAskedByNameAndByPlace) {
    const Tabella t = Archivio(
        {{"12\"", "chiodo", 1650000.0004, 4870000.5}, {"p1", "", 10, 20, 5.5}, {" ", "", 10, 20, 7}});
    EXPECT_EQ(CercaPuntoPerNome(t, "12\"")->Descrizione, "chiodo");
    EXPECT_EQ(CercaPuntoPerNome(t, " P1 ")->Quota, 5.5);
    EXPECT_FALSE(CercaPuntoPerNome(t, "P"));
    EXPECT_EQ(CercaPuntoPerCoordinate(t, 1650000.0001, 4870000.4999)->Nome, "12\"");
    EXPECT_EQ(CercaPuntoPerCoordinate(t, 10, 20)->Nome, "p1");
    EXPECT_EQ(CercaPuntoPerCoordinate(t, 10, 20, 7.0)->Nome, "X3");
    EXPECT_EQ(CercaPuntoPerCoordinate(t, 10, 20, 8.0)->Nome, "p1");
    EXPECT_FALSE(CercaPuntoPerCoordinate(t, 10, 21));
    EXPECT_EQ(t.Testo(1, 5), "999999.999") << "no elevation in the other columns";
    EXPECT_EQ(EstensionePunti(t), (Riquadro{10, 20, 1650000, 4870000.5}));
}

TEST(ArchivioPunti, NamesWhatLinesHaveWithAnotherElevation) {
    Tabella uno({{"NUM", 'C', 20}, {"EST", 'N', 17, 3}, {"NORD", 'N', 17, 3}, {"QUOTA1", 'N', 17, 3}});
    const std::vector<PuntoRilievo> punti = {{"A", "", 0, 0, 100},
                                             {"piede", "", 5, 0, 100.034},
                                             {"testa", "", 5, 0, 103.271},
                                             {"in pianta", "", 9, 0, 0},
                                             {"ignoto", "", 9, 1}};
    AccodaPunti(uno, punti);
    const struct {
        std::vector<Punto3> Vertici;
        const char* Nominati;
    } casi[] = {{{{0, 0, 100.01}, {5, 0, 100.03}, {5, 0, 103.27}, {3, 3, 1}}, ""},
                {{{0, 0, 0}, {0, 0, SenzaQuota}, {9, 0, 50}, {9, 1, 50}}, ""},
                {{{0, 0, 106}, {0, 0, 100}}, ""},  // a wall that begins there
                {{{0, 0, 101.5}, {5, 0, 100.03}, {5, 0, 102.8}}, "A, testa"}};
    for (const auto& caso : casi)
        EXPECT_EQ(AltraQuota(uno, caso.Vertici).join('\n').section(": ", 1), caso.Nominati);
    EXPECT_EQ(AltraQuota(Archivio({punti[0]}), {{0, 0, 101.5}}), QStringList()) << "that of another surface";
}

TEST(ArchivioPunti, IsCheckedForDoublesAndEmptyNames) {
    InterlocutoreMuto voce;
    Tabella t = Archivio({{"p1", "", 1, 1}, {"P1 ", "", 2, 2}, {"x", "", 3, 3}});
    t.Scrivi(2, 0, QString());
    EsitoPunti esito = ControllaPunti(t, voce);
    EXPECT_EQ(esito.Trovati, EsitoPunti::NomiVuoti | EsitoPunti::NomiDoppi);
    EXPECT_EQ(Segni(t), "221");
    EXPECT_EQ(esito.Relazione[4], "Punto con nome doppio alla linea 2");
    EXPECT_EQ(esito.Relazione[5], "Punto con nome doppio alla linea 1");
    const Tabella prima = t;
    ControllaPunti(t, voce);
    EXPECT_TRUE(t.StessiDati(prima)) << "checked again, nothing is new";

    t = Archivio({{"a", "", 1, 1, 100}, {"b", "", 1, 1, 100}, {"c", "", 1, 1}, {"d", "", 1, 2, 100}});
    esito = ControllaPunti(t, voce);
    EXPECT_EQ(esito.Trovati, EsitoPunti::CoordinateUguali | EsitoPunti::CoordinateDoppie);
    EXPECT_EQ(Segni(t), "443 ");

    t = Archivio({});
    EXPECT_EQ(ControllaPunti(t, voce).Relazione.size(), 0);
    for (int i = 0; i < 600; ++i) AccodaPuntoArchivio(t, {"A1", "", double(i), 0});
    esito = ControllaPunti(t, voce);
    EXPECT_TRUE(esito.Relazione.back().startsWith("Sono stati rilevati più di 500 errori!"));
    EXPECT_EQ(Segni(t), std::string(600, '2'));
    AccodaPuntoArchivio(t, {"B1", "", 0, 0});
    EXPECT_EQ(ControllaPunti(t, voce).Trovati, EsitoPunti::NomiDoppi | EsitoPunti::CoordinateDoppie)
        << "names that repeat in each section hide no other fault";
}

TEST(ArchivioPunti, GivesNoNameTwice) {
    Tabella t = Archivio({{"X2", "", 1, 1}, {"x3", "", 2, 2}});
    t.Elimina({0});
    for (int i = 0; i < 3; ++i) AccodaPuntoArchivio(t, {"", "", 5.0 + i, 5});
    QStringList nomi;
    for (int riga = 0; riga < t.Righe(); ++riga) nomi += t.Testo(riga, t.Campo(u"NUM"));
    EXPECT_EQ(nomi.join(' ').toStdString(), "x3 X2 X4 X5");
}

TEST(ArchivioPunti, NamesItsElevationsAsOtherProgramsDescribeThem) {
    const QTemporaryDir cartella;
    const QString file = cartella.filePath("prova.QEW");
    const Tabella punti = Archivio({});
    EXPECT_EQ(ElencoDescrizioniQuote(punti, file), (QStringList{"QUOTA1", "QUOTA2"}));
    Tabella descrizioni({{"NOME", 'C', 8}, {"QUOTA1", 'C', 20}, {"QUOTA2", 'C', 20}});
    descrizioni.Aggiungi();
    descrizioni.Scrivi(0, 0, QString("PROVA"));
    descrizioni.Scrivi(0, 2, QString("Progetto"));
    ASSERT_TRUE(ScriviTabella(descrizioni, cartella.filePath("prova.dis")));
    EXPECT_EQ(ElencoDescrizioniQuote(punti, file), (QStringList{"QUOTA1", "Progetto"}));
}
