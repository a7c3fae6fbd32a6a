#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QTabBar>

#include "design/route/new_sections.h"
#include "design/route/road.h"
#include "design/sections/areas.h"
#include "design/sections/section_dialogs.h"
#include "jobs/tables/table_grid_widget.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

// A road to the north with one section, made as the program makes new ones, and ground at 102 along its
// profile that nobody measured.
class SezioneScritta : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        Prova.Dati().Scrivi("VARIE", "SezioneCorr", 1);
        Ricomincia();
    }
    void Ricomincia() {
        Percorso percorso = {ElementoDaGeometria(ElementoPiano::Rettifilo({500, 0}, {500, 100}), 1)};
        PostoTronco posto = *TracciaTronco(percorso, 1).In(50);
        posto.Terreno = 102;
        PuntiSezione punti;
        CreaSezione(percorso, punti, {}, posto, 20, "1", {});
        Archivia(ArchivioPercorso, percorso);
        Archivia(ArchivioSezioni, punti);
    }

    // As it comes, from where the cursor stands. asse: the row that is marked then.
    void Scrivi(int vista, const QString& testo, int asse = -1) {
        NellaFinestra([&] { EditaSezione(editor, Prova, nullptr); },
                      [&](QDialog& f) {
                          ASSERT_TRUE(QTest::qWaitForWindowActive(&f));
                          f.findChild<QTabBar*>()->setCurrentIndex(vista);
                          Batti(f, testo);
                          auto& griglia = *f.findChild<GrigliaTabella*>();
                          const int nota = CampoDi("NOTA");
                          if (asse >= 0) griglia.model()->setData(griglia.model()->index(asse, nota), "*");
                          Premi(f, "Ok");
                      });
    }
    int CampoDi(const char* campo) const {
        return LeggiTabella(Prova.File(ArchivioSezioni))->Campo(QString(campo));
    }

    void Importa(const std::vector<Punto>& linea) {
        QByteArray testo = "0\nSECTION\n2\nENTITIES\n0\nLWPOLYLINE\n8\nTERRENO\n90\n" +
                           QByteArray::number(int(linea.size())) + "\n70\n0\n";
        for (const Punto p : linea)
            testo += "10\n" + QByteArray::number(p.Est) + "\n20\n" + QByteArray::number(p.Nord) + '\n';
        QFile dxf(Cartella.path() + "/sezione.dxf");
        ASSERT_TRUE(dxf.open(QFile::WriteOnly));
        dxf.write(testo + "0\nENDSEC\n0\nEOF\n");
        dxf.close();
        NellaFinestra([&] { ImportaSezioniDaDxf(editor, Prova, nullptr); },
                      [&](QDialog& f) {
                          Campo(f, "Nome file:")->findChild<QLineEdit*>()->setText(dxf.fileName());
                          Campo<QLineEdit>(f, "Progressiva di inserimento:")->setText("50");
                          f.accept();
                      });
    }

    // Below a design at 101, from -5 to 5.
    double Riporto() {
        PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
        for (const double distanza : {-5.0, 5.0})
            punti.push_back({.Tratto = 1, .Sezione = 1, .Strato = 2, .DAsse = distanza, .Quota = 101});
        const ListaSezioni sezioni = CaricaSezioni(Letti<ElementoPercorso>(ArchivioPercorso), punti);
        return CalcolaAree(sezioni, CaricaStrati(Prova), {{1, 2}}, {}, true)[0][0].TotaleStampato().Riporto;
    }
};

}  // namespace

// 98 on the left of an upright step at -2, 100 on its right.
TEST_F(SezioneScritta, HasTheSameAreaWhicheverWayItIsEntered) {
    const struct {
        int Vista;
        const char* Testo;
        int Asse = -1;
    } modi[] = {{1, "-10\n98\n-2\n98\n-2\n100\n10\n100\n"},
                {1, "10\n100\n-2\n100\n-2\n98\n-10\n98\n"},
                {1, "-2\n100\n-2\n98\n-10\n98\n10\n100\n"},
                {1, "10\n100\n-10\n98\n-2\n98\n-2\n100\n"},
                {2, "8\n98\n0\n98\n2\n100\n10\n100\n0\n100\n", 5},
                {3, "490\n50\n98\n498\n50\n98\n498\n50\n100\n510\n50\n100\n"}};
    for (const auto& [vista, testo, asse] : modi) {
        Ricomincia();
        Scrivi(vista, testo, asse);
        EXPECT_NEAR(Riporto(), 16, 1e-9) << testo;
        EXPECT_NEAR(Letti<ElementoPercorso>(ArchivioPercorso).back().VC.Quota.value_or(0), 100, 1e-9)
            << "the profile has the same ground";
    }
    for (const bool rovescio : {false, true}) {
        Ricomincia();
        std::vector<Punto> linea = {{-10, 98}, {-2, 98}, {-2, 100}, {10, 100}};
        if (rovescio) std::ranges::reverse(linea);
        Importa(linea);
        EXPECT_NEAR(Riporto(), 16, 1e-9) << rovescio;
    }
}

TEST_F(SezioneScritta, KeepsNoGroundThatNobodyMeasured) {
    Scrivi(1, "");
    EXPECT_EQ(Letti<RPSez>(ArchivioSezioni).size(), 2u) << "the row to begin with was left empty";
    EXPECT_TRUE(Voce.Messaggi.empty());
    Scrivi(1, "-10\n98\n0\n99\n10\n97\n");
    const PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
    EXPECT_EQ(std::ranges::count(punti, StratoTerreno, &RPSez::Strato), 3);
    EXPECT_EQ(std::ranges::count(punti, QString("Asse"), &RPSez::CColleg), 1) << "the measured one";

    // Ground that was levelled on the axis stays, here and in the profile.
    Ricomincia();
    Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    CreaPunto(percorso, {}, *TracciaTronco(percorso, 1).In(50), 102);
    Archivia(ArchivioPercorso, percorso);
    Scrivi(1, "-10\n98\n10\n98\n");
    for (const ElementoPercorso& e : Letti<ElementoPercorso>(ArchivioPercorso))
        EXPECT_TRUE((!e.Puntuale() && e.Tipo != Elemento::Sezione) || e.VC.Quota == 102);
}

TEST_F(SezioneScritta, AsksAboutAnOutlineThatDoesNotComeBack) {
    ListaStrati strati = CaricaStrati(Prova);
    strati.push_back({"Muri", 9, TipoStruttura, 0});
    ASSERT_TRUE(SalvaStrati(Prova, strati));
    PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
    punti.push_back({.Tratto = 1, .Sezione = 1, .Strato = 9, .DAsse = 4, .Quota = 1});
    Archivia(ArchivioSezioni, punti);
    NellaFinestra([&] { EditaSezione(editor, Prova, nullptr); },
                  [&](QDialog& f) {
                      ASSERT_TRUE(QTest::qWaitForWindowActive(&f));
                      f.findChild<QTabBar*>()->setCurrentIndex(1);
                      Batti(f, "vvv5\n1\n5\n2\n4\n2\n");
                      Premi(f, "Ok");
                      EXPECT_TRUE(f.isVisible()) << "to go on typing";
                      Batti(f, "4\n1\n");
                      Premi(f, "Ok");
                      EXPECT_FALSE(f.isVisible());
                  });
    EXPECT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_EQ(std::ranges::count(Letti<RPSez>(ArchivioSezioni), 9, &RPSez::Strato), 5);
}
