#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QPushButton>

#include "design/route/axis.h"
#include "design/sections/section_dialogs.h"
#include "jobs/layers.h"
#include "jobs/stretches.h"
#include "support/dialogs.h"
#include "support/test_job.h"

using SezioneDaDxf = ConLavoro;

TEST_F(SezioneDaDxf, ReplacesOrJoinsThePointsAtItsChainage) {
    ArchiviaTronchi({{1, "Asse", "", 500}});
    ElementoPercorso retta = ElementoDaGeometria(ElementoPiano::Rettifilo({500, 0}, {600, 0}), 1);
    retta.ProgTot = 500;
    Archivia<ElementoPercorso>(ArchivioPercorso, {retta});
    QFile dxf(Cartella.path() + "/sezione.dxf");
    ASSERT_TRUE(dxf.open(QFile::WriteOnly));
    dxf.write(
        "0\nSECTION\n2\nENTITIES\n0\nLWPOLYLINE\n8\nTERRENO\n90\n2\n70\n0\n"
        "10\n-10\n20\n2\n10\n5\n20\n4\n0\nENDSEC\n0\nEOF\n");
    dxf.close();

    const auto importa = [&](const char* progressiva, int modo) {
        NellaFinestra([&] { ImportaSezioniDaDxf(editor, Prova, nullptr); },
                      [&](QDialog& finestra) {
                          Campo(finestra, "Nome file:")->findChild<QLineEdit*>()->setText(dxf.fileName());
                          Campo<QLineEdit>(finestra, "Rapporto distanze/altezze:")->setText("2");
                          Campo<QLineEdit>(finestra, "Quota di riferimento:")->setText("100");
                          Campo<QPushButton>(finestra, "->")->click();
                          EXPECT_EQ(Campo<QLineEdit>(finestra, "Progressiva di inserimento:")->text(), "500");
                          Campo<QLineEdit>(finestra, "Progressiva di inserimento:")->setText(progressiva);
                          Campo<QComboBox>(finestra, "Aggiungi alla sezione:")->setCurrentIndex(modo);
                          finestra.accept();
                      });
        return Letti<RPSez>(ArchivioSezioni);
    };
    EXPECT_TRUE(importa("20", 0).empty()) << "before the stretch begins";
    // The line has no vertex on the axis: there it gets one.
    EXPECT_EQ(importa("600", 0).size(), 3u) << "the very end";
    EXPECT_EQ(importa("600", 0).size(), 3u);
    const PuntiSezione punti = importa("600", 1);
    ASSERT_EQ(punti.size(), 5u);
    EXPECT_EQ(punti[4].Quota, 102);
    EXPECT_EQ(punti[4].Est, 600);
    EXPECT_EQ(punti[4].Nord, -5);
    EXPECT_EQ(Letti<ElementoPercorso>(ArchivioPercorso).size(), 2u);

    const auto incerto = [&] {
        return std::ranges::any_of(Voce.Righe, [](const QString& r) { return r.contains("non è certo"); });
    };
    EXPECT_FALSE(incerto());
    ASSERT_TRUE(dxf.open(QFile::WriteOnly));
    dxf.write(  // either end of the spike may be the first
        "0\nSECTION\n2\nENTITIES\n0\nLWPOLYLINE\n8\nTERRENO\n90\n4\n70\n0\n"
        "10\n-10\n20\n2\n10\n-2\n20\n0\n10\n6\n20\n2\n10\n-2\n20\n4\n0\nENDSEC\n0\nEOF\n");
    dxf.close();
    importa("600", 0);
    EXPECT_TRUE(incerto());

    // A closed shape has no order from left to right. Of a pavement its bottom counts.
    ASSERT_TRUE(dxf.open(QFile::WriteOnly));
    dxf.write(
        "0\nSECTION\n2\nENTITIES\n0\nLWPOLYLINE\n8\nBASE\n90\n4\n70\n1\n"
        "10\n-3\n20\n1\n10\n3\n20\n1\n10\n3\n20\n0\n10\n-3\n20\n0\n0\nENDSEC\n0\nEOF\n");
    dxf.close();
    for (const int tipo : {15, int(TipoDaNonOrdinare), int(TipoFondazione), int(TipoStruttura)}) {
        SalvaStrati(Prova, {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}, {"Base", 3, tipo, 2}});
        Voce.Righe.clear();
        importa("600", 0);
        EXPECT_EQ(incerto(), tipo > TipoStruttura) << tipo;
    }
}
