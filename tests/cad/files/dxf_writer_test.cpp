#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>

#include "cad/files/dxf_reader.h"
#include "cad/files/dxf_writer.h"
#include "cad/files/every_kind.h"
#include "cad/geometry/polygon.h"
#include "cad/tables/aci_colors.h"
#include "platform/messages.h"

namespace {

struct ScritturaDxf : testing::Test {
    QTemporaryDir Cartella;
    InterlocutoreMuto Voce;
    Disegno disegno = DisegnoIniziale();
    ModoSalvataggio Modo;

    // What the file holds from the ENTITIES section on, with '|' for line ends.
    std::string Entita() {
        const QString nome = Cartella.filePath("a.dxf");
        EXPECT_EQ(SalvaDxf(nome, disegno, Voce, Modo), "");
        QFile file(nome);
        EXPECT_TRUE(file.open(QIODevice::ReadOnly));
        const QByteArray tutto = file.readAll().replace("\r\n", "|");
        const qsizetype inizio = tutto.indexOf("|2|ENTITIES|") + 12;
        return tutto.sliced(inizio, tutto.indexOf("0|ENDSEC|", inizio) - inizio).toStdString();
    }
    InfoEntita& Nuova(char tipo) {
        Unica = {};
        Unica.Tipo = tipo;
        return Unica;
    }
    std::string Unico() {
        disegno.Aggiungi(Unica);
        return Entita();
    }
    InfoEntita Unica;
};

}  // namespace

TEST_F(ScritturaDxf, PointsBecomeCrossesWithHandlesOfTheirOwn) {
    Nuova('P').Punto1 = {100, 200, 5};
    disegno.Valori.DimensionePunto = -0.5;
    Modo.Decimali = 1;
    Modo.Opzioni.Punti = 1;
    Modo.Opzioni.Tipolinea = 2;
    const Handle prossimo = disegno.ProssimoHandle();
    EXPECT_EQ(Unico(),
              "0|LINE|5|2|8|0|10|100.0|20|199.5|30|5.0|11|100.0|21|200.5|31|5.0|"
              "0|LINE|5|3|8|0|10|99.5|20|200.0|30|5.0|11|100.5|21|200.0|31|5.0|");
    EXPECT_EQ(disegno.ProssimoHandle(), prossimo + 1) << "saving takes none from the drawing";
}

// Others show nothing of one whose two angles are equal, or more than a turn apart.
TEST_F(ScritturaDxf, WhatGoesAllAroundIsWhole) {
    Nuova('A').Misura = 5;
    Unica.Angolo1 = 1, Unica.Angolo2 = 1 + 2 * PiGreco;
    EXPECT_EQ(Unico().substr(0, 9), "0|CIRCLE|");
    disegno = DisegnoIniziale();
    Nuova('E').Punto2 = {5, 0};
    Unica.Misura = 0.5;
    Unica.Angolo1 = 1, Unica.Angolo2 = 1 + 2 * PiGreco;
    const QString record = QString::fromStdString(Unico());
    EXPECT_EQ(record.section("|41|", 1).section('|', 0, 0).toDouble(), 0);
    EXPECT_EQ(record.section("|42|", 1).section('|', 0, 0).toDouble(), 2 * PiGreco);
}

TEST_F(ScritturaDxf, OtherProgramsGetNoMarkForAMissingElevation) {
    Nuova('L').Punto1 = {1, 2, SenzaQuota};
    Unica.Punto2 = {3, 4, 5};
    Modo.Decimali = 0;
    Modo.Opzioni.Gestori = 0;
    Modo.Opzioni.AcadVer = 2;
    const std::string file = Unico();
    EXPECT_NE(file.find("|10|1|20|2|11|3|21|4|31|5|"), std::string::npos) << file;
}

TEST_F(ScritturaDxf, SolidFillsForOtherProgramsAreTriangles) {
    // A frame of 10 by 10 with a hole of 4 by 4, its sides in no order.
    const auto quadrato = [](double da, double a) {
        return std::vector<Lato>{
            {{da, da}, {a, da}}, {{a, a}, {da, a}}, {{da, a}, {da, da}}, {{a, da}, {a, a}}};
    };
    InfoEntita& e = Nuova('R');
    e.ModificaParti().Lati = quadrato(0, 10);
    e.ModificaParti().BordiInterni = {{quadrato(3, 7)}};
    e.ModificaParti().Tratteggio = TratteggioPieno;
    e.ModificaParti().ColoreRiempimento = 9;
    Modo.Opzioni.Tratteggi = Modo.Opzioni.Area = 2;
    disegno.Aggiungi(e);
    Entita();
    EXPECT_TRUE(Voce.Messaggi.empty());
    const DisegnoLetto letto = LeggiDxf(Cartella.filePath("a.dxf"), DisegnoIniziale(), Voce);
    double area = 0;
    int contorni = 0;
    for (const InfoEntita& parte : letto.disegno.ListaEntita()) {
        contorni += parte.Tipo == 'O';
        if (parte.Tipo != 'F') continue;
        Anello triangolo;
        for (const Lato& lato : parte.Lati()) triangolo.push_back(lato.P1);
        area += std::abs(AreaAnello(triangolo));
        EXPECT_EQ(parte.Parti().Tratteggio, TratteggioPieno);
    }
    EXPECT_NEAR(area, 84, 1e-3);
    EXPECT_EQ(contorni, 2);

    Modo.Opzioni.Tratteggi = 1;
    Entita();
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].contains("riempimenti 1"));
}

TEST_F(ScritturaDxf, KeepsAnglesAndScalesWhateverTheDecimals) {
    InfoEntita& e = Nuova('K');
    e.Punto2 = {0.001, 1, 1};
    e.Angolo1 = PiGreco / 2;
    e.ModificaParti().Testo = "X";
    Modo.Decimali = 2;
    const std::string file = Unico();
    EXPECT_NE(file.find("|41|0.001|42|1.00|43|1.00|50|90.00|"), std::string::npos) << file;
}

TEST_F(ScritturaDxf, ClosedPolylinesDropOnlyARepeatedVertex) {
    InfoEntita& e = Nuova('O');
    e.Chiusa = true;
    e.ModificaParti().Vertici = {{{0, 0, 0}}, {{1, 0, 0}}, {{1, 1, 0}}, {{0, 0, 0}}};
    const auto vertici = [](const std::string& file) {
        int numero = 0;
        for (size_t i = file.find("|VERTEX|"); i != std::string::npos; i = file.find("|VERTEX|", i + 1))
            ++numero;
        return numero;
    };
    std::string file = Unico();
    EXPECT_EQ(vertici(file), 3);
    EXPECT_NE(file.find("|70|1|75|0|"), std::string::npos);

    // An edit moved the last vertex off the first one.
    disegno = DisegnoIniziale();
    Unica.ModificaParti().Vertici[3].Est = 0.5;
    file = Unico();
    EXPECT_EQ(vertici(file), 4);
    EXPECT_NE(file.find("|70|0|75|0|"), std::string::npos);
}

TEST_F(ScritturaDxf, NamesForOtherProgramsAreValidAndStayApart) {
    Tabelle& tab = disegno.ModificaTabelle();
    tab.ListaLayer = {{"Strada 1/à"}, {"Strada_1__"}, {"  "}};
    for (int layer = 0; layer < 3; ++layer) {
        Nuova('P').Layer = layer;
        disegno.Aggiungi(Unica);
    }
    Modo.Opzioni.Layer = 2;
    const std::string file = Entita();
    for (const char* nome : {"|8|Strada_1__|", "|8|Strada_1___1|", "|8|_|"})
        EXPECT_NE(file.find(nome), std::string::npos) << nome << " in " << file;
}

// Other programs refuse a file in which a length is no number.
TEST_F(ScritturaDxf, CrossesInLineTypesAreDashesForOthers) {
    disegno.ModificaTabelle().ListaTipiLinea.push_back(
        {"CROCI", "", {{Tratto::Linea, 3}, {Tratto::Croce, 1}}});
    Entita();
    QFile file(Cartella.filePath("a.dxf"));
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    EXPECT_TRUE(file.readAll()
                    .replace("\r\n", "|")
                    .contains("|CROCI|70|0|3||72|65|73|2|40|4.0000|49|3.0000|74|0|49|1.0000|"));
}

TEST_F(ScritturaDxf, FilledFacesStayFilledInOtherPrograms) {
    InfoEntita& e = Nuova('F');
    e.ModificaParti().Lati = {{{0, 0}, {4, 0}}, {{4, 0}, {4, 3}}, {{4, 3}, {0, 3}}, {{0, 3}, {0, 0}}};
    e.ModificaParti().Tratteggio = TratteggioPieno;
    Modo.Opzioni.Faccia3D = 1;
    Modo.Decimali = 0;
    EXPECT_TRUE(Unico().ends_with("|10|0|20|0|30|0|11|4|21|0|31|0|12|0|22|3|32|0|13|4|23|3|33|0|"));
    EXPECT_TRUE(Entita().starts_with("0|SOLID|"));
    Unica.ModificaParti().Lati[2].P1.Quota = 1;
    disegno = DisegnoIniziale();
    EXPECT_TRUE(Unico().starts_with("0|3DFACE|")) << "a solid lies flat";
}

TEST_F(ScritturaDxf, TheFilterLeavesBlocksWhole) {
    disegno = DisegnoCompleto();
    disegno.Seleziona(0);
    Modo.Filtro = FiltroEntita::Selezionate;
    Modo.Opzioni.SoloEntita = true;
    const std::string file = Entita();
    EXPECT_EQ(file.find("|LINE|"), file.rfind("|LINE|"));
    QFile intero(Cartella.filePath("a.dxf"));
    ASSERT_TRUE(intero.open(QIODevice::ReadOnly));
    const QByteArray tutto = intero.readAll();
    EXPECT_TRUE(tutto.startsWith("0\r\nSECTION\r\n2\r\nBLOCKS\r\n"));
    EXPECT_TRUE(tutto.contains("\r\nAREA\r\n"));
}

TEST_F(ScritturaDxf, OtherProgramsGetThePalettesColoursAndAccents) {
    for (int indice = 1; indice < 256; ++indice) {
        Nuova('P').Colore = ColoreDaIndiceAci(indice);
        disegno.Aggiungi(Unica);
    }
    Nuova('T').ModificaParti().Testo = "Località";
    disegno.Aggiungi(Unica);
    Modo.Opzioni.Colori = 1;
    Modo.Opzioni.AcadVer = 10;
    for (const bool soloEntita : {false, true}) {
        Modo.Opzioni.SoloEntita = soloEntita;
        Entita();
        const DisegnoLetto letto = LeggiDxf(Cartella.filePath("a.dxf"), DisegnoIniziale(), Voce);
        ASSERT_EQ(letto.disegno.NumeroOggetti(), 256);
        for (int i = 0; i < 255; ++i)
            EXPECT_EQ(letto.disegno.ListaEntita()[i].Colore, disegno.ListaEntita()[i].Colore) << i + 1;
        EXPECT_EQ(letto.disegno.ListaEntita()[255].Testo(), "Località") << soloEntita;
    }
}
