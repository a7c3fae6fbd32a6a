#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>

#include "cad/entities/extents.h"
#include "cad/entities/insert.h"
#include "cad/entities/text_layout.h"
#include "cad/files/dxf_reader.h"
#include "cad/files/every_kind.h"
#include "platform/messages.h"
#include "platform/safe_file.h"

// What other programs have drawn on planes of its own, where a survey lies.

namespace {

const Punto3 Qui{1500000, 5000000, 100};
const char* const Inclinato = "piano di disegno inclinato";

// Turned about the East: seen along (0, -Seno, Coseno).
struct Piano {
    double Seno, Coseno;

    Punto3 Lungo() const { return {Coseno < 0 ? -1. : 1., 0, 0}; }
    Punto3 Su() const { return {0, std::abs(Coseno), Coseno < 0 ? -Seno : Seno}; }
    // A point of the drawing, beginning with its group n, as it counts on the plane.
    QByteArray Posto(const Punto3& p, int n = 0) const {
        const double est = p.Est * Lungo().Est, nord = p.Nord * Su().Nord + p.Quota * Su().Quota,
                     alto = -p.Nord * Seno + p.Quota * Coseno;
        return Coppia(10 + n, est) + Coppia(20 + n, nord) + Coppia(30 + n, alto);
    }
    QByteArray Verso() const { return Coppia(210, 0) + Coppia(220, -Seno) + Coppia(230, Coseno); }
    static QByteArray Coppia(int codice, double valore) {
        return QByteArray::number(codice) + '|' + QByteArray::number(valore, 'g', 17) + '|';
    }
};
const Piano Sotto{0, -1}, DiFronte{1, 0}, InPendenza{0.6, 0.8}, Quasi{1e-6, std::sqrt(1 - 1e-12)};

Punto3 Somma(const Punto3& a, const Punto3& b, double k = 1) {
    return {a.Est + b.Est * k, a.Nord + b.Nord * k, a.Quota + b.Quota * k};
}
void Vicini(const Punto3& a, const Punto3& b, const std::string& dove = {}) {
    EXPECT_NEAR(a.Est, b.Est, 0.005) << dove;
    EXPECT_NEAR(a.Nord, b.Nord, 0.005) << dove;
    EXPECT_NEAR(a.Quota, b.Quota, 0.005) << dove;
}

struct PianiDxf : testing::Test {
    QTemporaryDir Cartella;
    InterlocutoreMuto Voce;

    DisegnoLetto Leggi(const QByteArray& entita, const QByteArray& blocchi = {}) {
        const QByteArray file =
            "0|SECTION|2|BLOCKS|" + blocchi + "0|ENDSEC|0|SECTION|2|ENTITIES|" + entita + "0|ENDSEC|0|EOF|";
        EXPECT_TRUE(ScriviFile(Cartella.filePath("a.dxf"), QByteArray(file).replace('|', '\n')));
        return LeggiDxf(Cartella.filePath("a.dxf"), DisegnoIniziale(), Voce);
    }
};

}  // namespace

TEST_F(PianiDxf, CurvesLieWhereTheyWereDrawn) {
    const QByteArray raggio = "40|40|";
    const struct {
        Piano Su;
        bool Diritto;
    } casi[] = {{Sotto, true}, {Quasi, true}, {DiFronte, false}, {InPendenza, false}};
    for (const auto& [piano, diritto] : casi) {
        const Punto3 lungo = Somma({}, piano.Lungo(), 40);
        QByteArray leggera = piano.Posto(Somma(Qui, lungo)) + "42|1|" + piano.Posto(Somma(Qui, lungo, -1));
        leggera.replace("30|", "38|");
        const std::pair<char, QByteArray> entita[] = {
            {'C', "0|CIRCLE|" + piano.Posto(Qui) + raggio},
            {'A', "0|ARC|" + piano.Posto(Qui) + raggio + "50|0|51|180|"},
            {'O', "0|LWPOLYLINE|" + leggera},
            {'E', "0|ELLIPSE|10|1500000|20|5000000|30|100|11|40|21|0|31|0|40|0.9999|41|0|42|3|"}};
        for (const auto& [tipo, record] : entita) {
            const std::string dove = record.toStdString();
            const DisegnoLetto letto = Leggi(record + piano.Verso());
            ASSERT_EQ(letto.disegno.NumeroOggetti(), 1);
            EXPECT_EQ(letto.Tralasciate,
                      diritto ? (std::map<QString, int>{}) : (std::map<QString, int>{{Inclinato, 1}}))
                << dove;
            const InfoEntita& e = letto.disegno.ListaEntita()[0];
            EXPECT_EQ(e.Tipo, diritto ? tipo : 'O') << dove;
            if (diritto && tipo != 'O') Vicini(e.Punto1, Qui, dove);
            if (diritto) continue;
            EXPECT_GT(e.Vertici().size(), 30u) << dove;
            for (const Vertice& v : e.Vertici()) {
                const Punto3 d = Somma(v, Qui, -1);
                EXPECT_NEAR(std::hypot(d.Est, d.Nord, d.Quota), 40, 0.01) << dove;
                EXPECT_NEAR(d.Quota * piano.Coseno, d.Nord * piano.Seno, 1e-4) << dove;
            }
        }
    }
}

// As a coordinate system set by three points leaves them behind.
TEST_F(PianiDxf, ContoursStayLevel) {
    QByteArray curva = "0|LWPOLYLINE|" + Quasi.Verso();
    for (int i = 0; i < 20; ++i)
        curva += Quasi.Posto(Somma(Qui, {i * 50., i % 3 * 400., 0})).replace("30|", "38|");
    const DisegnoLetto letto = Leggi(curva);
    EXPECT_TRUE(letto.Tralasciate.empty());
    const std::vector<Vertice>& vertici = letto.disegno.ListaEntita()[0].Vertici();
    ASSERT_EQ(vertici.size(), 20u);
    for (const Vertice& v : vertici) {
        EXPECT_EQ(v.Quota, vertici[0].Quota);
        EXPECT_NEAR(v.Quota, 100, 0.001);
    }
}

TEST_F(PianiDxf, TextsRunWhereTheirLineIsSeen) {
    const double giro = PiGreco / 6;
    for (const Piano& piano : {Sotto, Quasi, DiFronte, InPendenza})
        for (const QByteArray tipo : {"0|TEXT|", "0|MTEXT|71|7|"}) {
            const QByteArray posto = tipo == "0|TEXT|" ? piano.Posto(Qui) : Piano{0, 1}.Posto(Qui);
            const InfoEntita e =
                Leggi(tipo + posto + "1|QUOTA|40|2|50|30|" + piano.Verso()).disegno.ListaEntita()[0];
            const Punto lungo{piano.Lungo().Est * std::cos(giro), piano.Su().Nord * std::sin(giro)};
            EXPECT_NEAR(Vettoriale(lungo, Direzione(e.Angolo1)), 0, 1e-6) << tipo.toStdString() << piano.Seno;
            const double larghezza = DisponiTesto(PezzoDi(e), DisegnoIniziale().Tab())[0].Larghezza;
            const Punto prima = piano.Coseno < 0 ? e.Punto1 + Direzione(e.Angolo1) * larghezza : e.Punto1;
            Vicini({prima, e.Punto1.Quota}, Qui, tipo.toStdString());
            EXPECT_EQ(e.Misura, 2);
        }
}

// Their place and their direction are the drawing's own.
TEST_F(PianiDxf, ParagraphsWithoutADirectionRunEast) {
    for (const QByteArray verso : {"230|1|", "230|-1|", "210|0.02|230|1|", "210|-0.02|230|-1|"}) {
        const DisegnoLetto letto = Leggi("0|MTEXT|71|4|10|1500000|20|5000000|1|QUOTA|40|2|" + verso);
        const Riquadro r = RiquadroTesto(PezzoDi(letto.disegno.ListaEntita()[0]), letto.disegno.Tab());
        EXPECT_NEAR(r.MinEst, Qui.Est, 0.01) << verso.toStdString();
        EXPECT_NEAR(r.Centro().Nord, Qui.Nord, 0.01) << verso.toStdString();
    }
}

TEST_F(PianiDxf, DimensionsHaveTheirPictureOnTheirPlane) {
    for (const Piano& piano : {Piano{0, 1}, Sotto, Quasi, DiFronte, InPendenza}) {
        // The height of the plane stands with the text alone, and lines count on the plane, too.
        const QByteArray linea = "0|LINE|" + piano.Posto(Qui).replace("30|", "38|") +
                                 piano.Posto(Somma(Qui, {7, 0, 0}), 1).replace("31|", "38|"),
                         quotatura = "0|DIMENSION|2|*D1|" + piano.Posto(Qui, 1) + piano.Verso();
        const DisegnoLetto letto =
            Leggi(quotatura + "0|INSERT|2|PIANTA|" + quotatura + Piano::Coppia(12, 9 * piano.Lungo().Est),
                  "0|BLOCK|2|*D1|" + linea + "0|ENDBLK|0|BLOCK|2|PIANTA|" + quotatura + "0|ENDBLK|");
        ASSERT_EQ(letto.disegno.NumeroOggetti(), 3);
        for (const InfoEntita& e : letto.disegno.ListaEntita()) {
            const Riquadro r = RiquadroEntita(e, letto.disegno);
            const double copia = &e == &letto.disegno.ListaEntita()[2] ? 9 : 0;
            EXPECT_NEAR(r.MinEst, Qui.Est + copia, 0.001) << piano.Seno;
            EXPECT_NEAR(r.MaxEst, Qui.Est + copia + 7, 0.001) << piano.Seno;
            EXPECT_NEAR(r.MinNord, Qui.Nord, 0.001) << piano.Seno;
        }
        const double quota = letto.disegno.CercaBlocco("PIANTA")->Entita[0].Punto1.Quota;
        EXPECT_NEAR(quota, piano.Seno == 0 ? 0 : Qui.Quota, 0.001) << piano.Seno;
    }
}

TEST_F(PianiDxf, InsertsTakeTheirMembersAlong) {
    // The outer block comes first, and turns what it holds up again.
    const QByteArray membri = "0|LINE|11|10|21|5|31|0|0|CIRCLE|40|3|",
                     blocchi =
                         "0|BLOCK|2|FUORI|0|INSERT|2|DENTRO|10|7|20|0|30|0|210|0|220|-1|230|0|0|ENDBLK|"
                         "0|BLOCK|2|DENTRO|" +
                         membri + "0|ENDBLK|";
    const auto fine = [](const DisegnoLetto& letto, size_t quale) {
        const InfoEntita& e = letto.disegno.ListaEntita()[quale];
        return TrasformazioneBlocco(e)(letto.disegno.CercaBlocco(e.Testo())->Entita[0].Punto2);
    };
    const DisegnoLetto fronte =
        Leggi("0|INSERT|2|DENTRO|70|2|71|2|44|20|45|30|" + DiFronte.Posto(Qui) + DiFronte.Verso(), blocchi);
    ASSERT_EQ(fronte.disegno.NumeroOggetti(), 4) << "two columns, two rows";
    EXPECT_EQ(fronte.Tralasciate, (std::map<QString, int>{{Inclinato, 5}})) << "and the one within a block";
    EXPECT_EQ(fronte.disegno.ListaBlocchi().size(), 3u) << "one new for all four";
    Vicini(fine(fronte, 0), Somma(Qui, {10, 0, 5}));
    Vicini(fine(fronte, 3), Somma(Qui, {30, 0, 35}));

    const QByteArray posto = "0|INSERT|2|DENTRO|" + DiFronte.Posto(Qui) + DiFronte.Verso();
    const DisegnoLetto girato = Leggi(posto + posto + "50|90|", blocchi);
    Vicini(fine(girato, 0), Somma(Qui, {10, 0, 5}));
    Vicini(fine(girato, 1), Somma(Qui, {-5, 0, 10}));

    const DisegnoLetto diritto =
        Leggi("0|INSERT|2|FUORI|10|1500000|20|5000000|30|100|41|2|42|2|43|2|", blocchi);
    Vicini(fine(diritto, 0), Somma(Qui, {34, 0, 10}));
}

TEST_F(PianiDxf, TooManyTiltedMembersStayUpright) {
    const auto blocco = [](const QByteArray& nome, const QByteArray& membro, int quanti) {
        return "0|BLOCK|2|" + nome + '|' + membro.repeated(quanti) + "0|ENDBLK|";
    };
    QByteArray inserimenti;
    for (int i = 0; i < 12; ++i)  // the last one is turned as the first
        inserimenti += "0|INSERT|2|TANTI|210|1|230|" + QByteArray::number(i % 11) + '|';
    const DisegnoLetto letto = Leggi(inserimenti, blocco("PUNTI", "0|POINT|10|0|0|POINT|10|1|", 100) +
                                                      blocco("MOLTI", "0|INSERT|2|PUNTI|", 100) +
                                                      blocco("TANTI", "0|INSERT|2|MOLTI|", 10));
    EXPECT_EQ(letto.Tralasciate,
              (std::map<QString, int>{{Inclinato, 11}, {"troppi blocchi inclinati, rimasti diritti", 1}}));
    EXPECT_EQ(letto.disegno.ListaEntita()[10].Testo(), "TANTI");
    EXPECT_EQ(letto.disegno.ListaEntita()[11].Testo(), letto.disegno.ListaEntita()[0].Testo());
}

// The members lie far away from the point of the insert: what hardly turns them moves them much.
TEST_F(PianiDxf, AWholePlanAsABlockStaysOne) {
    const DisegnoLetto letto = Leggi("0|INSERT|2|PIANTA|" + Quasi.Verso(),
                                     "0|BLOCK|2|PIANTA|0|CIRCLE|10|1500000|20|5000000|30|100|40|9|0|ENDBLK|");
    const InfoEntita& e = letto.disegno.ListaEntita()[0];
    EXPECT_EQ(e.Testo(), "PIANTA");
    EXPECT_TRUE(letto.Tralasciate.empty());
    Vicini(TrasformazioneBlocco(e)(Qui), {1500000, 5000000, 105});
}

TEST_F(PianiDxf, EachAttributeHasItsOwn) {
    const auto attributo = [](const Piano& piano) {
        return "0|ATTRIB|2|N|1|12|40|2|" + piano.Posto(Qui) + piano.Verso();
    };
    for (const Piano& piano : {Piano{0, 1}, Sotto, DiFronte}) {
        const DisegnoLetto letto = Leggi("0|INSERT|2|A|66|1|" + piano.Posto(Qui) + piano.Verso() +
                                             attributo(Sotto) + attributo(Piano{0, 1}) + "0|SEQEND|",
                                         "0|BLOCK|2|A|0|LINE|11|1|0|ENDBLK|");
        const InfoEntita& e = letto.disegno.ListaEntita()[0];
        Vicini(e.Punto1, Qui);
        ASSERT_EQ(e.Parti().Attributi.size(), 2u);
        for (const InfoEntita& a : e.Parti().Attributi) {
            EXPECT_NEAR(a.Punto1.Est, Qui.Est, 10);
            EXPECT_EQ(a.Punto1.Quota, 100);
        }
    }
}

TEST_F(PianiDxf, TextsMirroredByTheirFlagKeepTheirRoom) {
    // From its point a text runs to the left (2), hangs below its line (4), or both. Without a first point it
    // is measured from where it hangs.
    const QByteArray testo = "0|TEXT|1|QUOTA|40|2|10|100|20|50|", appeso = testo + "72|2|11|100|21|50|";
    const struct {
        QByteArray Record;
        double Da, Sotto;  // in widths and heights of the text
    } casi[] = {{testo, 0, 0},
                {testo + "71|2|", -1, 0},
                {testo + "71|4|", 0, -1},
                {testo + "71|6|", -1, -1},
                {appeso, -1, 0},
                {appeso + "71|2|", 0, 0},
                {testo + "72|5|11|104|21|50|71|2|", 0, 0}};
    for (const auto& [record, da, sotto] : casi) {
        const InfoEntita e = Leggi(record).disegno.ListaEntita()[0];
        const double larghezza = DisponiTesto(PezzoDi(e), DisegnoIniziale().Tab())[0].Larghezza;
        const Riquadro r = RiquadroTesto(PezzoDi(e), DisegnoIniziale().Tab());
        EXPECT_NEAR(r.MinEst, 100 + da * larghezza, 1e-6) << record.toStdString();
        EXPECT_NEAR(r.Centro().Nord, 50 + 2 * sotto + 1, 1e-6) << record.toStdString();
    }
}
