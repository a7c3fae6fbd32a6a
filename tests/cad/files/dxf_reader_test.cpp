#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>

#include "cad/entities/hatch_lines.h"
#include "cad/entities/insert.h"
#include "cad/entities/text_layout.h"
#include "cad/files/dxf_reader.h"
#include "cad/files/every_kind.h"
#include "cad/geometry/intersections.h"
#include "platform/messages.h"
#include "platform/safe_file.h"

namespace {

struct LetturaDxf : testing::Test {
    QTemporaryDir Cartella;
    InterlocutoreMuto Voce;

    // Pairs separated by '|' in place of line ends.
    DisegnoLetto Leggi(QByteArray pairs, const ModoLettura& modo = {}) {
        const QString file = Cartella.filePath("a.dxf");
        EXPECT_TRUE(ScriviFile(file, pairs.replace('|', '\n')));
        return LeggiDxf(file, DisegnoIniziale(), Voce, modo);
    }
    DisegnoLetto LeggiEntita(const QByteArray& entita, const ModoLettura& modo = {}) {
        return Leggi("0|SECTION|2|ENTITIES|" + entita + "0|ENDSEC|0|EOF|", modo);
    }
    InfoEntita LeggiUna(const QByteArray& entita) {
        const DisegnoLetto letto = LeggiEntita(entita);
        EXPECT_EQ(letto.Errore, "") << entita.toStdString();
        EXPECT_EQ(letto.disegno.NumeroOggetti(), 1) << entita.toStdString();
        return letto.disegno.NumeroOggetti() ? letto.disegno.ListaEntita()[0] : InfoEntita();
    }
};

}  // namespace

TEST_F(LetturaDxf, UnderstandsColoursAsOtherProgramsWriteThem) {
    const struct {
        const char* Gruppi;
        Colore Atteso;
    } casi[] = {{"", ColoreDaLayer},        {"62|0|", ColoreDaBlocco},
                {"62|256|", ColoreDaLayer}, {"62|1|", ColoreRgb(255, 0, 0)},
                {"62|255|", Bianco},        {"62|1|420|16711935|", ColoreRgb(255, 0, 255)},
                {"62|300|", 300},           {"420|255|", ColoreRgb(0, 0, 255)}};
    for (const auto& [gruppi, atteso] : casi)
        for (const QByteArray tipo : {"LINE", "CIRCLE"})
            EXPECT_EQ(LeggiUna("0|" + tipo + "|8|0|" + gruppi + "10|1|20|2|11|3|21|4|40|5|").Colore, atteso)
                << gruppi;
}

TEST_F(LetturaDxf, TakesTextsFromEveryCodePage) {
    const struct {
        const char *Header, *Valore;
        const char16_t* Atteso;
    } casi[] = {
        {"", "Citt\xE0 \x80", u"Città €"},
        {"9|$ACADVER|1|AC1021|", "Citt\xC3\xA0", u"Città"},
        {"9|$ACADVER|1|AC1015|9|$DWGCODEPAGE|3|ANSI_1251|", "\xC0", u"А"},
        {"9|$ACADVER|1|AC1009|9|$DWGCODEPAGE|3|dos850|", "Citt\x85", u"Città"},
        {"", "\\U+0416 %%c12 45%%d %%p3 %%utitolo%%u 5%%%", u"Ж Ø12 45° ±3 titolo 5%"},
        {"", "50% c:\\dati %%", u"50% c:\\dati %%"},
        {"", "5 m^ 2, 3 m^2, a^Ib, R^T", u"5 m^2, 3 m^2, a b, R\x14"},
    };
    for (const auto& [header, valore, atteso] : casi) {
        const DisegnoLetto letto =
            Leggi("0|SECTION|2|HEADER|" + QByteArray(header) + "0|ENDSEC|0|SECTION|2|ENTITIES|0|TEXT|1|" +
                  valore + "|0|ENDSEC|0|EOF|");
        ASSERT_EQ(letto.disegno.NumeroOggetti(), 1);
        EXPECT_EQ(letto.disegno.ListaEntita()[0].Testo(), QString::fromUtf16(atteso));
    }
}

TEST_F(LetturaDxf, LongLayerNamesStayApart) {
    const DisegnoLetto letto = LeggiEntita(
        "0|LINE|8|Particelle catastali A|0|LINE|8|Particelle catastali B|0|LINE|8|PARTICELLE CATASTALI a|");
    const auto& entita = letto.disegno.ListaEntita();
    EXPECT_NE(entita[0].Layer, entita[1].Layer);
    EXPECT_EQ(entita[0].Layer, entita[2].Layer);
    EXPECT_EQ(letto.disegno.Tab().ListaLayer[entita[0].Layer].Nome, "Particelle catastali A");
    EXPECT_TRUE(Voce.Righe.empty()) << "nothing was renamed";
}

TEST_F(LetturaDxf, TheCurrentLayerIsSeenAndPrinted) {
    const auto corrente = [&](const QByteArray& altri) {
        const DisegnoLetto letto = Leggi(
            "0|SECTION|2|TABLES|0|TABLE|2|LAYER|0|LAYER|2|0|70|1|"
            "0|LAYER|2|DEFPOINTS|70|0|" +
            altri + "0|ENDTAB|0|ENDSEC|0|SECTION|2|ENTITIES|0|ENDSEC|0|EOF|");
        const InfoLayer& layer = letto.disegno.Tab().ListaLayer[letto.disegno.Valori.IndiceLayerCorrente];
        EXPECT_FALSE(layer.Congelato);
        return layer.Nome;
    };
    EXPECT_EQ(corrente("0|LAYER|2|MURI|70|0|"), "MURI");
    EXPECT_EQ(corrente("0|LAYER|2|MURI|70|1|"), "0") << "others never print the one that is left";
}

TEST_F(LetturaDxf, NamesCountOnlyWhereTheyAreNames) {
    const DisegnoLetto letto = Leggi(
        "0|SECTION|2|CLASSES|0|CLASS|1|ENTITIES|0|ENDSEC|"
        "0|SECTION|2|ENTITIES|0|MLINE|8|LINE|0|IMAGE|8|ENDSEC|0|IMAGE|8|0|0|POINT|10|1|20|2|0|ENDSEC|0|EOF|");
    EXPECT_EQ(letto.disegno.NumeroOggetti(), 1);
    EXPECT_EQ(letto.Tralasciate, (std::map<QString, int>{{"IMAGE", 2}, {"MLINE", 1}}));
}

TEST_F(LetturaDxf, TellsWhatItLeavesOutButNotWhatNobodyDrew) {
    const DisegnoLetto letto = LeggiEntita(
        "0|VIEWPORT|67|1|69|1|0|VIEWPORT|67|1|69|2|0|TEXT|67|1|1|Scala|0|HATCH|2|SOLID|70|1|91|0|"
        "0|AREA|0|SEQEND|0|POINT|60|1|10|1|20|2|");
    ASSERT_EQ(letto.disegno.NumeroOggetti(), 1);
    EXPECT_TRUE(letto.disegno.ListaEntita()[0].Congelata) << "hidden there, hidden here";
    EXPECT_EQ(letto.Tralasciate, (std::map<QString, int>{{"AREA", 1}, {"HATCH", 1}, {"spazio carta", 2}}));
}

TEST_F(LetturaDxf, TurnsForeignEntitiesIntoOurs) {
    // An arc drawn on the underside of the plane: East is turned round.
    const InfoEntita arco = LeggiUna("0|ARC|10|10|20|0|40|5|50|0|51|90|230|-1.0|");
    EXPECT_EQ(arco.Tipo, 'A');
    EXPECT_EQ(arco.Punto1.Est, -10);
    EXPECT_NEAR(arco.Angolo1, PiGreco / 2, 1e-9);
    EXPECT_NEAR(arco.Angolo2, PiGreco, 1e-9);

    // Seen from below an ellipse runs clockwise.
    const InfoEntita ellisse = LeggiUna("0|ELLIPSE|10|0|20|0|11|5|21|0|40|0.5|41|0|42|1|230|-1|");
    EXPECT_NEAR(ellisse.Angolo1, 2 * PiGreco - 1, 1e-9);
    EXPECT_NEAR(ellisse.Angolo2, 2 * PiGreco, 1e-9);

    const InfoEntita leggera =
        LeggiUna("0|LWPOLYLINE|90|3|70|1|38|12.5|10|0|20|0|42|1|10|4|20|0|40|0.1|10|4|20|3|");
    ASSERT_EQ(leggera.Vertici().size(), 4u);
    EXPECT_EQ(leggera.Vertici()[0].Curvatura, 1);
    EXPECT_EQ(leggera.Vertici()[3].Quota, 12.5);

    // A quarter circle, exact as a rational curve.
    const InfoEntita spline = LeggiUna(
        "0|SPLINE|71|2|40|0|40|0|40|0|40|1|40|1|40|1|10|1|20|0|30|7|41|1|10|1|20|1|30|7|41|0.70710678118|"
        "10|0|20|1|30|7|41|1|");
    ASSERT_GT(spline.Vertici().size(), 10u);
    for (const Vertice& v : spline.Vertici()) {
        EXPECT_NEAR(Lunghezza(v), 1, 1e-9);
        EXPECT_NEAR(v.Quota, 7, 1e-9);
    }

    // A square with a round hole.
    const InfoEntita campitura = LeggiUna(
        "0|HATCH|2|SOLID|70|1|91|2|92|3|72|0|73|1|93|4|10|0|20|0|10|9|20|0|10|9|20|9|10|0|20|9|97|0|"
        "92|0|93|1|72|2|10|5|20|5|40|1|50|0|51|360|73|1|97|0|75|0|");
    EXPECT_EQ(campitura.Parti().Tratteggio, TratteggioPieno);
    EXPECT_GT(campitura.Lati().size(), 20u);
    EXPECT_NEAR(Lunghezza(campitura.Lati()[10].P1 - Punto{5, 5}), 1, 1e-9);

    // Two columns and three rows, turned by 90 degrees.
    const DisegnoLetto schiera = LeggiEntita("0|INSERT|2|X|10|100|20|0|50|90|70|2|71|3|44|10|45|1|");
    ASSERT_EQ(schiera.disegno.NumeroOggetti(), 6);
    EXPECT_NEAR(schiera.disegno.ListaEntita()[5].Punto1.Est, 98, 1e-9);
    EXPECT_NEAR(schiera.disegno.ListaEntita()[5].Punto1.Nord, 10, 1e-9);

    // Only a face of our own says how it is filled.
    const QByteArray faccia = "0|3DFACE|10|0|20|0|11|4|21|0|12|4|22|4|13|4|23|4|";
    EXPECT_EQ(LeggiUna(faccia).Parti().Tratteggio, TratteggioNessuno);
    EXPECT_EQ(LeggiUna(faccia + "7|-2|").Parti().Tratteggio, TratteggioPieno);

    const InfoEntita solido = LeggiUna("0|SOLID|10|0|20|0|11|4|21|0|12|0|22|4|13|4|23|4|");
    ASSERT_EQ(solido.Lati().size(), 4u);
    EXPECT_EQ(solido.Lati()[2].P1, Punto3(4, 4, 0));
}

TEST_F(LetturaDxf, HatchSidesMayStandInAnyOrder) {
    // A square: below, above, right, left.
    const InfoEntita campitura = LeggiUna(
        "0|HATCH|2|SOLID|70|1|91|1|92|1|93|4|72|1|10|0|20|0|11|9|21|0|72|1|10|9|20|9|11|0|21|9|"
        "72|1|10|9|20|0|11|9|21|9|72|1|10|0|20|9|11|0|21|0|97|0|75|0|");
    const std::vector<Anello> anelli = ContorniRiempimento(campitura.Parti());
    ASSERT_EQ(anelli.size(), 1u);
    EXPECT_EQ(std::abs(AreaAnello(anelli[0])), 81);
}

TEST_F(LetturaDxf, AGradientBecomesItsFirstColourAndIsNamed) {
    const DisegnoLetto letto = LeggiEntita(
        "0|HATCH|62|7|2|SOLID|70|1|91|1|92|2|72|0|73|1|93|3|10|0|20|0|10|9|20|0|10|9|20|9|97|0|75|0|"
        "450|1|451|0|453|2|463|0|63|30|421|16744448|463|1|63|5|421|255|470|LINEAR|");
    ASSERT_EQ(letto.disegno.NumeroOggetti(), 1);
    EXPECT_EQ(letto.disegno.ListaEntita()[0].Colore, ColoreRgb(255, 128, 0));
    EXPECT_EQ(letto.Tralasciate, (std::map<QString, int>{{"sfumature", 1}}));
}

TEST_F(LetturaDxf, SmoothCurvesRunThroughTheirPoints) {
    // Points of a sine, with its slope at the beginning: the curve stays near it between them too.
    QByteArray spline = "0|SPLINE|71|3|74|7|12|1|22|1|32|0|";
    for (int i = 0; i <= 6; ++i)
        spline += "11|" + QByteArray::number(1650000 + i * PiGreco / 6, 'f', 9) + "|21|" +
                  QByteArray::number(std::sin(i * PiGreco / 6), 'f', 9) + "|31|3|";
    const InfoEntita curva = LeggiUna(spline);
    const std::vector<Vertice>& vertici = curva.Vertici();
    EXPECT_LT(vertici.size(), 60u) << "no more than it needs";
    for (size_t i = 1; i < vertici.size(); ++i) {
        for (const Punto& p : {Punto(vertici[i]), (Punto(vertici[i - 1]) + vertici[i]) * 0.5})
            EXPECT_NEAR(p.Nord, std::sin(p.Est - 1650000), 0.002);
        EXPECT_NEAR(vertici[i].Quota, 3, 1e-9);
    }
}

TEST_F(LetturaDxf, TextsBetweenTwoPointsFillTheWay) {
    const auto lungo = [](const InfoEntita& e) {
        const PartiEntita& parti = e.Parti();
        return DisponiTesto({parti.Testo, {}, e.Misura, 0, parti.FattoreLarghezza},
                            DisegnoIniziale().Tab())[0]
            .Larghezza;
    };
    const QByteArray posto = "0|TEXT|1|strada|40|2|10|100|20|200|11|106|21|208|";
    const InfoEntita allineato = LeggiUna(posto + "72|3|"), adattato = LeggiUna(posto + "72|5|"),
                     pronto = LeggiUna(posto + "72|5|41|0.5|50|53.13|");
    for (const InfoEntita& e : {allineato, adattato, pronto}) {
        EXPECT_NEAR(e.Angolo1, std::atan2(8, 6), 1e-9);
        EXPECT_EQ(e.Punto1, Punto3(100, 200, 0));
    }
    EXPECT_NEAR(lungo(allineato), 10, 1e-9);
    EXPECT_EQ(allineato.Parti().FattoreLarghezza, 1);
    EXPECT_NEAR(lungo(adattato), 10, 1e-9);
    EXPECT_EQ(adattato.Misura, 2);
    EXPECT_EQ(pronto.Parti().FattoreLarghezza, 0.5) << "fitted by whoever wrote it, in its own font";
}

TEST_F(LetturaDxf, ParagraphsKeepAllTheirText) {
    const char* const casi[][2] = {{"\\H2.5Quota", "Quota"},
                                   {"{\\H0.7x;piccolo} \\H1.5xgrande", "piccolo grande"},
                                   {"\\C1rosso \\c255;blu", "rosso blu"},
                                   {"\\A1;\\W0.8;\\T1.1Via", "Via"},
                                   {"\\fArial,b0,i0;Via; Roma", "Via; Roma"},
                                   {"\\pi1,l2;a \\S1#2; b", "a 1/2 b"}};
    for (const auto& [valore, atteso] : casi)
        EXPECT_EQ(LeggiUna(QByteArray("0|MTEXT|40|1|1|") + valore + '|').Testo(), atteso) << valore;
}

TEST_F(LetturaDxf, PlacesParagraphsWhereTheyHang) {
    // Hung from their upper middle, with the usual spacing of 5/3 of the height.
    const DisegnoLetto letto = LeggiEntita("0|MTEXT|10|100|20|50|40|3|71|2|41|0|1|{\\fArial;oo}\\PooOO|");
    ASSERT_EQ(letto.disegno.NumeroOggetti(), 2);
    const InfoEntita &prima = letto.disegno.ListaEntita()[0], &seconda = letto.disegno.ListaEntita()[1];
    EXPECT_EQ(prima.Testo(), "oo");
    EXPECT_NEAR(prima.Punto1.Nord, 47, 1e-9);
    EXPECT_NEAR(seconda.Punto1.Nord, 42, 1e-9);
    EXPECT_LT(seconda.Punto1.Est, prima.Punto1.Est);
    EXPECT_LT(prima.Punto1.Est, 100);
}

TEST_F(LetturaDxf, BlocksAreRelativeToTheirBaseAndHoldNoInserts) {
    const DisegnoLetto letto = Leggi(
        "0|SECTION|2|BLOCKS|"
        "0|BLOCK|8|0|2|esterno|10|10|20|10|0|INSERT|2|INTERNO|8|PIANTE|10|12|20|10|50|90|0|INSERT|2|ESTERNO|"
        "0|ENDBLK|"
        "0|BLOCK|8|0|2|Interno|10|5|20|5|0|LINE|8|0|10|5|20|5|11|6|21|5|0|MTEXT|10|5|20|5|1|a|0|ENDBLK|"
        "0|ENDSEC|0|SECTION|2|ENTITIES|0|INSERT|2|Esterno|0|ENDSEC|0|EOF|");
    const InfoBlocco* blocco = letto.disegno.CercaBlocco("ESTERNO");
    ASSERT_TRUE(blocco);
    EXPECT_EQ(blocco->Base, Punto3());
    ASSERT_EQ(blocco->Entita.size(), 2u);
    EXPECT_EQ(blocco->Entita[0].Punto1, Punto3(2, 0, 0));
    EXPECT_NEAR(blocco->Entita[0].Punto2.Nord, 1, 1e-12);
    EXPECT_EQ(letto.disegno.Tab().ListaLayer[blocco->Entita[0].Layer].Nome, "PIANTE")
        << "layer 0 is the insert's";
    EXPECT_EQ(letto.Tralasciate, (std::map<QString, int>{{"INSERT", 1}})) << "a block cannot hold itself";
}

TEST_F(LetturaDxf, OfABlockDefinedTwiceTheFirstHolds) {
    const DisegnoLetto letto = Leggi(
        "0|SECTION|2|BLOCKS|0|BLOCK|2|ALBERO|0|LINE|11|1|0|ENDBLK|"
        "0|BLOCK|2|albero|0|LINE|11|2|0|LINE|11|3|0|ENDBLK|0|ENDSEC|0|EOF|");
    ASSERT_EQ(letto.disegno.ListaBlocchi().size(), 1u);
    EXPECT_EQ(letto.disegno.ListaBlocchi()[0].Entita.size(), 1u);
    EXPECT_EQ(letto.Tralasciate, (std::map<QString, int>{{"altre definizioni del blocco ALBERO", 1}}));
}

TEST_F(LetturaDxf, AClosedPolylineRepeatsItsFirstVertexOnce) {
    const char* vertici = "10|0|20|0|10|5|20|0|10|5|20|5|";
    for (const QString ripetuto : {"", "10|0|20|0|"}) {
        const DisegnoLetto letto = LeggiEntita((QString("0|LWPOLYLINE|70|1|") + vertici + ripetuto).toUtf8());
        EXPECT_EQ(letto.disegno.ListaEntita()[0].Vertici().size(), 4u) << ripetuto.size();
    }
}

TEST_F(LetturaDxf, ForeignInsertsColourOnlyMembersThatWaitForIt) {
    const DisegnoLetto letto = Leggi(
        "0|SECTION|2|BLOCKS|0|BLOCK|2|ALBERO|0|LINE|62|6|11|1|0|LINE|8|0|11|2|0|ENDBLK|"
        "0|BLOCK|2|FRECCIA|0|LINE|62|0|11|1|0|ENDBLK|0|ENDSEC|"
        "0|SECTION|2|ENTITIES|0|INSERT|2|Albero|62|2|0|INSERT|2|Freccia|62|2|0|ENDSEC|0|EOF|");
    const std::vector<InfoEntita>& lista = letto.disegno.ListaEntita();
    ASSERT_EQ(lista.size(), 2u);
    EXPECT_EQ(lista[0].Colore, ColoreDaBlocco);
    EXPECT_EQ(lista[1].Colore, 0x00FFFF);
}

TEST_F(LetturaDxf, InsertsKeepTheirOwnAttributes) {
    const DisegnoLetto letto = LeggiEntita(
        "0|INSERT|2|X|10|0|20|0|66|1|70|2|44|10|0|ATTRIB|2|N|1|12|10|1|20|0|0|ATTRIB|2|Q|1|7|10|2|20|0|"
        "0|SEQEND|0|INSERT|2|X|10|50|20|0|0|ATTRIB|2|N|1|sciolto|10|5|20|0|");
    const std::vector<InfoEntita>& lista = letto.disegno.ListaEntita();
    ASSERT_EQ(lista.size(), 4u);
    for (const int i : {0, 1}) {
        ASSERT_EQ(lista[i].Parti().Attributi.size(), 2u) << "in every column";
        EXPECT_EQ(lista[i].Parti().Attributi[1].Punto1.Est, 2 + 10 * i);
    }
    EXPECT_TRUE(lista[2].Parti().Attributi.empty());
    EXPECT_EQ(lista[3].Testo(), "sciolto");
}

TEST_F(LetturaDxf, TextsSeenFromBelowCanBeReadInTheirPlace) {
    const QByteArray testo = "|10|10|20|5|40|2|50|30|1|QUOTA|230|-1|";
    const DisegnoLetto letto =
        LeggiEntita("0|TEXT" + testo + "0|INSERT|2|X|66|1|230|-1|0|ATTRIB|70|1" + testo);
    ASSERT_EQ(letto.disegno.NumeroOggetti(), 2);
    ASSERT_EQ(letto.disegno.ListaEntita()[1].Parti().Attributi.size(), 1u);
    for (const InfoEntita& e :
         {letto.disegno.ListaEntita()[0], letto.disegno.ListaEntita()[1].Parti().Attributi[0]}) {
        const Tabelle& tab = letto.disegno.Tab();
        const double larghezza = DisponiTesto(PezzoDi(e), tab)[0].Larghezza;
        const Punto fine = e.Punto1 + Direzione(e.Angolo1) * larghezza;
        EXPECT_LT(Lunghezza(fine - Punto{-10, 5}), 1e-9) << "where it began";
        EXPECT_NEAR(std::remainder(e.Angolo1 + PiGreco / 6, 2 * PiGreco), 0, 1e-9);
        EXPECT_EQ(e.Testo(), "QUOTA");
    }
}

TEST_F(LetturaDxf, DimensionsShowTheirPictureOrAreNamed) {
    const DisegnoLetto letto = Leggi(
        "0|SECTION|2|BLOCKS|0|BLOCK|8|0|2|*D1|0|POINT|8|Defpoints|0|LINE|8|0|11|5|0|ENDBLK|0|ENDSEC|"
        "0|SECTION|2|ENTITIES|0|DIMENSION|2|*D1|0|DIMENSION|2|*D2|0|ENDSEC|0|EOF|");
    EXPECT_EQ(letto.disegno.NumeroOggetti(), 1);
    EXPECT_EQ(letto.Tralasciate,
              (std::map<QString, int>{{"DIMENSION", 1}, {"quotature, che diventano blocchi", 1}}));
    const std::vector<InfoEntita>& membri = letto.disegno.ListaBlocchi()[0].Entita;
    ASSERT_EQ(membri.size(), 2u);
    EXPECT_TRUE(membri[0].Congelata) << "measured from here";
    EXPECT_FALSE(membri[1].Congelata);
}

// For parts that are by block; others have their own.
TEST_F(LetturaDxf, DimensionsKeepTheirColour) {
    const DisegnoLetto letto = Leggi(
        "0|SECTION|2|BLOCKS|0|BLOCK|2|*D1|0|LINE|62|0|11|5|0|ENDBLK|0|BLOCK|2|*D2|0|LINE|62|3|11|5|0|ENDBLK|"
        "0|ENDSEC|0|SECTION|2|ENTITIES|0|DIMENSION|2|*D1|62|1|0|DIMENSION|2|*D2|62|1|0|DIMENSION|2|*D1|"
        "0|ENDSEC|0|EOF|");
    std::vector<Colore> colori;
    for (const InfoEntita& e : letto.disegno.ListaEntita()) colori.push_back(e.Colore);
    EXPECT_EQ(colori, (std::vector<Colore>{ColoreRgb(255, 0, 0), ColoreDaBlocco, ColoreDaBlocco}));
}

TEST_F(LetturaDxf, NamesThePropertiesThatItDoesNotKeep) {
    const struct {
        const char *Entita, *Nome;
    } casi[] = {{"0|LWPOLYLINE|43|0.5|10|0|20|0|10|1|20|0|", "larghezza delle polilinee"},
                {"0|POLYLINE|0|VERTEX|40|1|0|VERTEX|10|1|0|SEQEND|", "larghezza delle polilinee"},
                {"0|LINE|48|2|", "scala propria del tipo linea"},
                {"0|LINE|370|50|", "spessore di penna"},
                {"0|LINE|1001|CATASTO|1000|foglio 12|", "dati aggiunti da altri programmi"},
                {"0|LINE|440|33554559|", "trasparenza"},
                {"0|POLYLINE|70|16|71|2|72|2|0|VERTEX|0|VERTEX|0|VERTEX|0|VERTEX|0|SEQEND|",
                 "reti di facce, che diventano facce 3D"},
                {"0|TEXT|1|a|51|15|", "testi inclinati o specchiati"},
                {"0|TEXT|1|a|71|2|", "testi inclinati o specchiati"},
                {"0|MTEXT|1|{\\C1;a}|", "formati dentro i paragrafi"}};
    for (const auto& [entita, nome] : casi)
        EXPECT_EQ(LeggiEntita(entita).Tralasciate, (std::map<QString, int>{{nome, 1}})) << entita;
    EXPECT_TRUE(
        LeggiEntita("0|LINE|48|1|39|0|370|-1|440|0|210|0|220|0|230|1|1001|ACAD|").Tralasciate.empty());
    EXPECT_TRUE(LeggiEntita("0|ATTRIB|2|N|1|12|71|1|").Tralasciate.empty()) << "an attribute of one line";
}

TEST_F(LetturaDxf, MeshesBecomeFaces) {
    const auto punti = [](const char* genere, int da, int a) {
        QByteArray testo;
        for (; da <= a; ++da)
            testo += QByteArray("0|VERTEX|30|100|70|") + genere + "|10|" + QByteArray::number(da) + '|';
        return testo;
    };
    const QByteArray sei = punti("64", 1, 6);
    const struct {
        QByteArray Rete;
        QStringList Facce;  // by the places of their corners
    } casi[] = {{"64|" + punti("192", 1, 5) + "0|VERTEX|70|128|71|1|72|-2|73|5|74|4|" +
                     "0|VERTEX|70|128|71|-2|72|3|73|5|0|VERTEX|70|128|71|2|72|3|73|9|",
                 {"1254", "235"}},
                {"16|71|3|72|2|" + sei, {"1243", "3465"}},
                {"17|71|3|72|2|" + sei, {"1243", "3465", "5621"}},
                {"48|71|2|72|3|" + sei, {"1254", "2365", "3146"}},
                {"16|71|-2147483648|72|3|" + sei, {}},
                {"20|71|2|72|2|73|2|74|3|" + punti("80", 7, 10) + punti("72", 1, 6), {"1254", "2365"}}};
    for (const auto& [rete, attese] : casi) {
        const QByteArray entita = "0|POLYLINE|70|" + rete + "0|SEQEND|";
        const DisegnoLetto letto = LeggiEntita(entita);
        QStringList facce;
        for (const InfoEntita& e : letto.disegno.ListaEntita()) {
            EXPECT_EQ(e.Tipo, 'F');
            QString& angoli = facce.emplace_back();
            for (const Lato& l : e.Lati()) angoli += QString::number(l.P1.Est);
        }
        facce.sort();
        EXPECT_EQ(facce, attese) << rete.toStdString();
        const DisegnoLetto senzaFacce = LeggiEntita(entita, {.Tipi = "PLO"});
        ASSERT_EQ(senzaFacce.disegno.NumeroOggetti(), 1) << "who reads no faces takes its points";
        EXPECT_GE(senzaFacce.disegno.ListaEntita()[0].Vertici().size(), 5u);
    }
}

TEST_F(LetturaDxf, AFlatPolylineLiesAsHighAsItsHeadSays) {
    const QByteArray qui = "0|VERTEX|10|1|20|2|", la = "0|VERTEX|10|5|20|6|", fine = "0|SEQEND|";
    const struct {
        QByteArray Entita;
        std::vector<double> Quote;
    } casi[] = {{"0|POLYLINE|30|125|" + qui + "30|0|" + la + "30|0.0|", {125, 125}},
                {"0|POLYLINE|30|125|" + qui + la, {125, 125}},
                {"0|POLYLINE|30|125|" + qui + "30|125|" + la + "30|130|", {125, 130}},
                {"0|POLYLINE|70|8|30|125|" + qui + "30|0|" + la + "30|0|", {0, 0}},
                // Seen from below all turns round, but for what has its coordinates in space.
                {"0|POLYLINE|230|-1|30|-125|" + qui + "30|0|" + la + "30|0|", {125, 125}},
                {"0|POLYLINE|230|-1|70|8|" + qui + "30|125|" + la + "30|130|", {125, 130}},
                {"0|LWPOLYLINE|230|-1|38|-125|10|1|20|2|10|5|20|6|", {125, 125}}};
    for (const auto& caso : casi) {
        const InfoEntita e = LeggiUna(caso.Entita + fine);
        std::vector<double> quote;
        for (const Vertice& v : e.Vertici()) quote.push_back(v.Quota);
        EXPECT_EQ(quote, caso.Quote) << caso.Entita.toStdString();
    }
}

TEST_F(LetturaDxf, WhatIsSeenFromBelowLiesAsHighAsItWasDrawn) {
    const QByteArray sotto = "10|5|20|6|30|-100|40|2|230|-1|";
    for (const char* altro : {"0|CIRCLE|", "0|ARC|50|0|51|90|", "0|TEXT|1|a|"}) {
        const InfoEntita e = LeggiUna(altro + sotto);
        EXPECT_EQ(e.Punto1.Quota, 100) << altro;
        EXPECT_NEAR(e.Punto1.Est, -5, 2) << altro;
    }
    const QByteArray angoli = "11|9|21|6|31|-100|12|9|22|9|32|-100|";
    EXPECT_EQ(LeggiUna("0|SOLID|" + sotto + angoli).Lati()[1].P2, Punto3(-9, 9, 100));
    EXPECT_EQ(LeggiUna("0|HATCH|30|-100|230|-1|2|SOLID|70|1|91|1|92|2|72|0|73|1|93|3|10|0|20|0|10|9|20|0|"
                       "10|9|20|9|97|0|75|0|")
                  .Lati()[0]
                  .P1.Quota,
              100);
    // An insert takes its members along.
    const DisegnoLetto letto = Leggi(
        "0|SECTION|2|BLOCKS|0|BLOCK|2|A|0|LINE|10|1|20|1|30|3|11|2|21|1|31|3|0|ENDBLK|0|ENDSEC|"
        "0|SECTION|2|ENTITIES|0|INSERT|2|A|230|-1|10|10|20|0|30|-100|0|ENDSEC|0|EOF|");
    const Trasformazione posto = TrasformazioneBlocco(letto.disegno.ListaEntita()[0]);
    EXPECT_EQ(posto(letto.disegno.ListaBlocchi()[0].Entita[0].Punto1), Punto3(-11, 1, 97));
}

// The finished curve and the corners behind it stand in the file beside each other.
TEST_F(LetturaDxf, SplinedPolylinesLieWhereOthersSeeThem) {
    const QByteArray curva = "0|VERTEX|70|8|10|0|20|0|0|VERTEX|70|8|10|4|20|3|0|VERTEX|70|8|10|8|20|0|",
                     angoli = "0|VERTEX|70|16|10|0|20|0|0|VERTEX|70|16|10|4|20|7|0|VERTEX|70|16|10|8|20|0|";
    for (const char* appid : {"CATASTO", "TRELVO"}) {  // also in a drawing of ours that somebody has changed
        const DisegnoLetto letto = Leggi("0|SECTION|2|TABLES|0|TABLE|2|APPID|0|APPID|2|" + QByteArray(appid) +
                                         "|0|ENDTAB|0|ENDSEC|0|SECTION|2|ENTITIES|0|POLYLINE|70|4|75|6|" +
                                         curva + angoli + "0|SEQEND|0|ENDSEC|0|EOF|");
        ASSERT_EQ(letto.disegno.NumeroOggetti(), 1);
        const InfoEntita& e = letto.disegno.ListaEntita()[0];
        EXPECT_FALSE(e.Arrotondata) << appid;
        ASSERT_EQ(e.Vertici().size(), 3u) << appid;
        EXPECT_EQ(e.Vertici()[1].Nord, 3) << appid;
        EXPECT_EQ(letto.Tralasciate, (std::map<QString, int>{{"spline, che diventano polilinee", 1}}));
    }
}

TEST_F(LetturaDxf, LongSplinesStayNearTheirCurve) {
    QByteArray spline = "0|SPLINE|71|3|";
    constexpr int Punti = 260;
    for (int i = 0; i < Punti; ++i)
        spline += "11|" + QByteArray::number(50 * i) + "|21|" + QByteArray::number(i % 2 * 20) + "|31|3|";
    const InfoEntita e = LeggiUna(spline);
    // Among equal hills the curve is a row of cubics that lie level on top: 20·(3t² - 2t³).
    for (size_t i = 1; i < e.Vertici().size(); ++i) {
        const Punto mezzo = (Punto(e.Vertici()[i - 1]) + Punto(e.Vertici()[i])) * 0.5;
        if (mezzo.Est < 1000 || mezzo.Est > 50 * (Punti - 20)) continue;
        const double t = std::fmod(mezzo.Est, 100) / 50, su = t > 1 ? 2 - t : t;
        ASSERT_NEAR(mezzo.Nord, 20 * su * su * (3 - 2 * su), 0.008) << mezzo.Est;
    }
}

// It runs out and back along one of its first chords.
TEST_F(LetturaDxf, NarrowBendsOfSplinesAreFollowed) {
    const Punto c[] = {{38, 40}, {4, 2}, {28, 29}, {33, 34}};
    QByteArray spline = "0|SPLINE|71|3|40|0|40|0|40|0|40|0|40|1|40|1|40|1|40|1|";
    for (const Punto p : c)
        spline += "10|" + QByteArray::number(p.Est) + "|20|" + QByteArray::number(p.Nord) + '|';
    const InfoEntita e = LeggiUna(spline);
    for (double t = 0; t < 1; t += 1e-3) {
        const double u = 1 - t;
        const Punto p =
            c[0] * (u * u * u) + c[1] * (3 * u * u * t) + c[2] * (3 * u * t * t) + c[3] * (t * t * t);
        double vicino = 1;
        for (size_t i = 1; i < e.Vertici().size(); ++i)
            vicino = std::min(vicino, DistanzaPuntoSegmento(p, {e.Vertici()[i - 1], e.Vertici()[i]}));
        EXPECT_LT(vicino, 0.005) << t;
    }
}

TEST_F(LetturaDxf, HatchBordersFollowTheirArcs) {
    const struct {
        const char* Bordo;
        double Area, Est;  // and the middle of the ring
    } casi[] = {
        // The right half of a disc, over 0 degrees.
        {"93|2|72|2|10|0|20|0|40|10|50|270|51|90|73|1|72|1|10|0|20|10|11|0|21|-10|", PiGreco * 50, 4.24},
        // Clockwise its angles are counted the other way round.
        {"93|2|72|1|10|0|20|-10|11|0|21|10|72|2|10|0|20|0|40|10|50|270|51|90|73|0|", PiGreco * 50, 4.24},
        {"93|2|72|2|10|0|20|0|40|10|50|270|51|90|73|1|72|2|10|0|20|0|40|10|50|90|51|270|73|1|", PiGreco * 100,
         0},
        // An eighth turn as seen from the centre, of an ellipse half as high as wide.
        {"93|3|72|3|10|0|20|0|11|10|21|0|40|0.5|50|0|51|45|73|1|72|1|10|4.472136|20|4.472136|11|0|21|0|"
         "72|1|10|0|20|0|11|10|21|0|",
         std::atan(2) * 25, 5.386}};
    for (const auto& caso : casi) {
        const InfoEntita e =
            LeggiUna(QByteArray("0|HATCH|2|SOLID|70|1|91|1|92|1|") + caso.Bordo + "97|0|75|0|");
        double area = 0, est = 0;
        for (const Anello& anello : ContorniRiempimento(e.Parti())) {
            area += std::abs(AreaAnello(anello));
            for (size_t i = 0; i < anello.size(); ++i) {
                const Punto p = anello[i], q = anello[(i + 1) % anello.size()];
                est += (p.Est + q.Est) * Vettoriale(p, q) / 6;
            }
        }
        EXPECT_NEAR(area / caso.Area, 1, 1e-3) << caso.Bordo;
        EXPECT_NEAR(std::abs(est) / area, caso.Est, 0.02) << caso.Bordo;
    }
}

TEST_F(LetturaDxf, LineTypesOfOneNameMayLookDifferent) {
    const auto tipo = [](const QByteArray& nome, const QByteArray& linea) {
        return "0|LTYPE|2|" + nome + "|49|" + linea + "|49|-1|";
    };
    const QByteArray file =
        "0|SECTION|2|HEADER|9|$LTSCALE|40|2|0|ENDSEC|0|SECTION|2|TABLES|0|TABLE|2|LTYPE|" +
        tipo("RECINTO", "3") + tipo("SIEPE", "1") + tipo("CONFINE", "1") +
        tipo("CONFINE DI PROPRIETA PRIVATA A", "4") + tipo("CONFINE DI PROPRIETA PRIVATA B", "5") +
        "0|ENDTAB|0|ENDSEC|0|SECTION|2|ENTITIES|0|LINE|6|Recinto|0|LINE|6|Siepe|"
        "0|LINE|6|Confine di proprieta privata A|0|LINE|6|Confine di proprieta privata B|"
        "0|ENDSEC|0|EOF|";
    const QString nomeFile = Cartella.filePath("b.dxf");
    ASSERT_TRUE(ScriviFile(nomeFile, QByteArray(file).replace('|', '\n')));
    Tabelle nostre = DisegnoIniziale().Tab();
    nostre.ListaTipiLinea.push_back({"RECINTO", {}, {{Tratto::Linea, 1}, {Tratto::Spazio, 1}}});
    nostre.ListaTipiLinea.push_back(
        {"SIEPE", {}, {{Tratto::Linea, 2}, {Tratto::Spazio, 2}}});  // as long, at its scale
    const auto leggi = [&](const Tabelle& tabelle, bool importa) {
        Disegno disegno;
        disegno.ModificaTabelle() = tabelle;
        return LeggiDxf(nomeFile, std::move(disegno), Voce, {.Importa = importa});
    };
    const auto lunghezze = [](const DisegnoLetto& letto) {
        std::vector<double> prime;
        for (const InfoEntita& e : letto.disegno.ListaEntita())
            prime.push_back(letto.disegno.TipoLineaEffettivo(e.TipoLinea, 0).Elementi[0].Lunghezza);
        return prime;
    };
    const DisegnoLetto letto = leggi(nostre, true);
    EXPECT_EQ(lunghezze(letto), (std::vector<double>{6, 2, 8, 10}));
    const std::vector<InfoTipoLinea> dopo = letto.disegno.Tab().ListaTipiLinea;
    EXPECT_EQ(dopo[nostre.ListaTipiLinea.size() - 2].Elementi[0].Lunghezza, 1) << "ours stays as it is";
    const DisegnoLetto ancora = leggi(letto.disegno.Tab(), true);
    EXPECT_EQ(ancora.disegno.Tab().ListaTipiLinea.size(), dopo.size()) << "nothing is new by now";
    EXPECT_EQ(lunghezze(ancora), lunghezze(letto));
    EXPECT_EQ(lunghezze(leggi(nostre, false)), (std::vector<double>{3, 1, 4, 5})) << "opened";
}

TEST_F(LetturaDxf, PrivateReadingKeepsOnlyWhatIsAskedFor) {
    const DisegnoLetto letto =
        LeggiEntita("0|LINE|8|A|0|POINT|8|B|10|1|20|2|0|TEXT|8|C|1|x|30|5|", {SenzaQuota, "PT"});
    ASSERT_EQ(letto.disegno.NumeroOggetti(), 2);
    EXPECT_FALSE(HaQuota(letto.disegno.ListaEntita()[0].Punto1.Quota));
    EXPECT_EQ(letto.disegno.ListaEntita()[1].Punto1.Quota, 5);

    const QByteArray lungo = "Rilievo del piano quotato",
                     entita = "0|LEADER|10|1|20|2|10|3|20|4|0|LINE|8|" + lungo + '|';
    const DisegnoLetto calcoli = LeggiEntita(entita, {.PerCalcoli = true});
    ASSERT_EQ(calcoli.disegno.NumeroOggetti(), 1);
    EXPECT_EQ(calcoli.disegno.Tab().ListaLayer[calcoli.disegno.ListaEntita()[0].Layer].Nome, lungo);
}

TEST_F(LetturaDxf, TellsWhyAFileIsNoDrawing) {
    EXPECT_TRUE(Leggi("0|SECTION|2|ENTITIES|0|LINE|10|1,5|0|ENDSEC|0|EOF|").Errore.contains("riga 8"));
    EXPECT_TRUE(Leggi("0|SECTION|due|ENTITIES|").Errore.contains("riga 3"));
    for (const char* altro : {"AC1015\1\2", "AutoCAD Binary DXF\r\n", "ciao|mondo|", "0|EOF|"})
        EXPECT_FALSE(Leggi(altro).Errore.isEmpty()) << altro;
    EXPECT_FALSE(LeggiDxf(Cartella.filePath("manca.dxf"), {}, Voce).Errore.isEmpty());
}

TEST_F(LetturaDxf, FindsEntitiesWhoseHandlesDoNotRise) {
    const auto linea = [](const QByteArray& gestore) { return "0|LINE|" + gestore + "10|1|20|2|11|3|21|4|"; };
    const DisegnoLetto letto =
        LeggiEntita(linea("5|3C|") + linea("5|1A|") + linea("") + linea("5|2B|") + linea("5|1A|"));
    const std::vector<InfoEntita>& lista = letto.disegno.ListaEntita();
    ASSERT_EQ(lista.size(), 5u);
    EXPECT_EQ(lista[1].Handle, 0x1A);
    for (int i = 0; i < 5; ++i) EXPECT_EQ(letto.disegno.Indice(lista[size_t(i)].Handle), i);
}
