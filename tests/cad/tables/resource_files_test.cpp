#include "cad/tables/resource_files.h"

#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>

#include "cad/geometry/point.h"
#include "cad/tables/names.h"
#include "platform/messages.h"

namespace {

class ResourceFiles : public testing::Test {
 protected:
    QTemporaryDir cartella;
    QString nome = cartella.filePath("prova");
    InterlocutoreMuto voce;

    void scrivi(const QByteArray& testo) {
        QFile file(nome);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(testo);
    }
    // Kinds and lengths in one line: "L2 S1 P0".
    template <class T>
    static QString descrivi(const std::vector<T>& tratti) {
        QStringList parti;
        for (const T& t : tratti) parti += QChar("PSLC?X"[int(t.Tipo)]) + QString::number(t.Lunghezza);
        return parti.join(' ');
    }
};

TEST_F(ResourceFiles, LineTypeElements) {
    const struct {
        const char *Definizione, *Elementi;
    } casi[] = {
        {"A,.5,-.25,0,-.25", "L0.5 S0.25 P0 S0.25"},
        {"A, .5, -.25", "L0.5 L0.25"},  // a blank makes a dash of it
        {"A,3,x.4,,7", "L3 C0.4"},
        {"A,1,[\"GAS\",STANDARD,S=.1],-2", "L1 X0 S2"},
        {"A,1,[senza fine,-2", "L1 X0"},
        {"A,0", "L1e+07"},
        {"A,0,-.2", "P0 S0.2"},
        {"", "L1e+07"},
    };
    QByteArray testo;
    for (const auto& c : casi)
        testo += "*T" + QByteArray::number(int(&c - casi)) + ",d\n" + c.Definizione + "\n";
    scrivi(testo);
    std::vector<InfoTipoLinea> lista;
    ASSERT_TRUE(CaricaTipiLinea(nome, lista, voce));
    ASSERT_EQ(lista.size(), std::size(casi));
    for (size_t i = 0; i < lista.size(); ++i) EXPECT_EQ(descrivi(lista[i].Elementi), casi[i].Elementi) << i;
}

TEST_F(ResourceFiles, LineTypeNamesAndFaults) {
    std::vector<InfoTipoLinea> lista{{"CONTINUA", {}, {}}};
    scrivi(
        "; nota\r\n\r\n*tratto,perch\xE9 "
        "no,altro\r\nA,1,-1\r\n*Continua,x\r\nA,1,-1\r\n*TRATTO,x\r\nA,9\r\n\x1A");
    EXPECT_TRUE(CaricaTipiLinea(nome, lista, voce));
    ASSERT_EQ(lista.size(), 2u);
    EXPECT_EQ(lista[1].Nome, "TRATTO");
    EXPECT_EQ(lista[1].Descrizione, QString::fromUtf8("perché no"));
    EXPECT_EQ(lista[1].Elementi.size(), 2u);

    scrivi("*BUONO,\nA,1,-1\n*GUASTO,\nA,1,due\n");
    EXPECT_FALSE(CaricaTipiLinea(nome, lista, voce));
    EXPECT_FALSE(CaricaTipiLinea(nome + "-manca", lista, voce));
    EXPECT_EQ(lista.size(), 2u);
    EXPECT_EQ(voce.Righe, (std::vector<QString>{"Caricamento file tipolinea: " + nome + " ... Ok",
                                                "Caricamento file tipolinea: " + nome +
                                                    " ... Errore (riga 4: \"due\" non è un numero)",
                                                "File non trovato: \"" + nome + "-manca\""}));
}

TEST_F(ResourceFiles, Patterns) {
    scrivi(
        "*uno,d\n360,0,0,0,1\n; "
        "nota\n-90,1,2,3,4,.5,-.25,0\n*VUOTO\n*FISSO\n0,0,0,1,0\n*PUNTI\n0,0,0,0,1,0,0\n"
        "*ultimo\n450,0,0,0,-1");  // no line end: the last line counts too
    std::vector<InfoStileTratteggio> lista;
    EXPECT_TRUE(CaricaTratteggi(nome, lista, voce));
    ASSERT_EQ(lista.size(), 2u);
    ASSERT_EQ(lista[0].Linee.size(), 2u);
    EXPECT_EQ(lista[0].Linee[0].Angolo, 0);
    const LineaTratteggio& linea = lista[0].Linee[1];
    EXPECT_DOUBLE_EQ(linea.Angolo, PiGreco * 1.5);
    EXPECT_EQ(descrivi(linea.Tratti), "L0.5 S0.25 P0");
    EXPECT_EQ(linea.LunghezzaTotale, 0.75);
    EXPECT_EQ(lista[1].Nome, "ULTIMO");
    EXPECT_DOUBLE_EQ(lista[1].Linee.at(0).Angolo, PiGreco / 2);
    EXPECT_EQ(voce.Righe.back(), "Tratteggi senza linee, non caricati: VUOTO, FISSO, PUNTI");

    scrivi("*SANO\n0,0,0,0,1\n*GUASTO\n0,0,0,0\n");
    EXPECT_FALSE(CaricaTratteggi(nome, lista, voce));
    EXPECT_EQ(lista.size(), 3u);
}

TEST_F(ResourceFiles, FontShapes) {
    const struct {
        int Carattere;
        const char* Byte;
        std::vector<TrattoGlifo> Tratti;
    } casi[] = {
        {1,
         "1,024,021,022,0",
         {{true, 0, 2},
          {true, std::sqrt(5) * std::cos(PiGreco / 8), 2 + std::sqrt(5) * std::sin(PiGreco / 8)},
          {true, 2 + std::sqrt(5) * std::cos(PiGreco / 8), 4 + std::sqrt(5) * std::sin(PiGreco / 8)}}},
        {2, "3,2,8,(4,-6),4,2,0", {{true, 2, -3}}},  // the pen is still down
        {3, "2,9,(3,0),(0,-5),\n(0,0),010,0", {{false, 3, 0}, {false, 3, -5}, {false, 4, -5}}},
        {4, "1,024,3,2,10,(3,032),4,2,0", {}},  // an arc; pen and scale as before it
        {5, "14,8,(9,9),020,; nota\n014,0", {{false, 2, 0}, {false, 2, 1}}},
    };
    QByteArray testo = "*0,4,x\n6,2,0,0\n";
    for (const auto& c : casi) testo += "*" + QByteArray::number(c.Carattere) + ",9,nome\n" + c.Byte + "\n";
    scrivi(testo + "*00041,2,uca\n010,0\n*256,2,fine\n010,0\n*66,2,ucb\n010,0");
    std::vector<InfoFonte> lista;
    ASSERT_TRUE(CaricaFonte(nome, lista, voce)) << voce.Righe.back().toStdString();
    EXPECT_EQ(lista[0].Altezza, 6);
    for (const auto& c : casi) {
        const auto& glifo = lista[0].Glifi[c.Carattere];
        ASSERT_EQ(glifo.size(), c.Tratti.size()) << c.Carattere;
        for (size_t i = 0; i < glifo.size(); ++i) {
            EXPECT_EQ(glifo[i].Penna, c.Tratti[i].Penna) << c.Carattere;
            EXPECT_NEAR(glifo[i].X, c.Tratti[i].X, 1e-12) << c.Carattere;
            EXPECT_NEAR(glifo[i].Y, c.Tratti[i].Y, 1e-12) << c.Carattere;
        }
    }
    EXPECT_EQ(lista[0].Glifi['A'].size(), 1u);
    EXPECT_TRUE(lista[0].Glifi['B'].empty());

    for (const char* guasto :
         {"", "*0,4,x\n0,2,0,0\n", "*0,4,x\n6,2\n*65,1\n3,0\n", "*0,4,x\n6,2\n*65,1\n8,(1\n"}) {
        scrivi(guasto);
        EXPECT_FALSE(CaricaFonte(nome, lista, voce)) << guasto;
    }
    EXPECT_EQ(lista.size(), 1u);
}

}  // namespace
