#include <QtWidgets/QScrollBar>
#include <QtWidgets/QTableWidget>

#include "cad/settings/settings_dialogs.h"
#include "settings_fixture.h"

namespace {

enum { Nome, Congela, ColoreDelLayer, TipoDiLinea };

struct LayerDiProva : ImpostazioniDiProva {
    void SetUp() override {
        ImpostazioniDiProva::SetUp();
        for (const char* nome : {"VUOTO", "CASE", "STRADE"}) Layer(nome);
        disegno.Aggiungi(Linea(2));
        valori.IndiceLayerCorrente = 3;
    }
    QStringList Nomi() const {
        QStringList nomi;
        for (const InfoLayer& layer : disegno.Tab().ListaLayer) nomi += layer.Nome;
        return nomi;
    }
    const QString& Corrente() const { return disegno.Tab().ListaLayer[valori.IndiceLayerCorrente].Nome; }
    const QString& DellaLinea() const {
        return disegno.Tab().ListaLayer[disegno.ListaEntita()[0].Layer].Nome;
    }
};

}  // namespace

TEST_F(LayerDiProva, DeletedLayersTakeNothingAlong) {
    Apri(ApriFinImpostaLayer, [](QDialog& f) {
        f.findChild<QTableWidget*>()->selectAll();
        Premi(f, "Elimina layer");
        Premi(f, "Applica");
        EXPECT_EQ(f.findChild<QTableWidget*>()->rowCount(), 3);
        QTest::keyClick(&f, Qt::Key_Escape);
    });
    ASSERT_EQ(voce.Messaggi.size(), 1u);
    EXPECT_TRUE(voce.Messaggi[0].startsWith("3 layer non possono essere eliminati"));
    EXPECT_EQ(Nomi(), QStringList({"0", "CASE", "STRADE"})) << "what was applied stays";
    EXPECT_EQ(Corrente(), "STRADE");
    EXPECT_EQ(DellaLinea(), "CASE");
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(Nomi().size(), 4);
    EXPECT_EQ(Corrente(), "STRADE");
    EXPECT_EQ(DellaLinea(), "CASE");
}

TEST_F(LayerDiProva, NewLayerIsNamedColouredAndMadeCurrentByKeyboard) {
    Apri(ApriFinImpostaLayer, [](QDialog& f) {
        auto* elenco = f.findChild<QTableWidget*>();
        const auto scrivi = [&](const char* nome) {
            auto* campo = elenco->viewport()->findChildren<QLineEdit*>().last();
            campo->setText(nome);
            QTest::keyClick(campo, Qt::Key_Return);
            QCoreApplication::processEvents();
        };
        Premi(f, "Nuovo layer");
        scrivi("case ");
        QTest::keyClick(&f, Qt::Key_Return);
        EXPECT_EQ(MessaggioVisibile(f), "Il nome del layer deve essere univoco");
        elenco->editItem(elenco->item(4, Nome));
        scrivi("ALBERI");

        elenco->setCurrentCell(4, ColoreDelLayer);
        NellaFinestra([&] { QTest::keyClick(elenco, Qt::Key_Space); },
                      [](QDialog& colore) {
                          Campo<QLineEdit>(colore, "Colore:")->setText("Verde");
                          QTest::keyClick(&colore, Qt::Key_Return);
                      });
        elenco->setCurrentCell(4, TipoDiLinea);
        NellaFinestra([&] { QTest::keyClick(elenco, Qt::Key_Space); },
                      [](QDialog& tipi) { EXPECT_EQ(tipi.findChild<QTableWidget*>()->rowCount(), 1); });
        Premi(f, "Imposta come corrente");
        elenco->item(4, Congela)->setCheckState(Qt::Checked);
        EXPECT_EQ(MessaggioVisibile(f), "Impossibile congelare il layer corrente");
        EXPECT_EQ(elenco->item(4, Congela)->checkState(), Qt::Unchecked);
        elenco->item(2, Congela)->setCheckState(Qt::Checked);
        QTest::keyClick(&f, Qt::Key_Return);
    });
    EXPECT_EQ(Corrente(), "ALBERI");
    EXPECT_EQ(disegno.Tab().ListaLayer[4].Colore, ColoreRgb(0, 255, 0));
    EXPECT_TRUE(disegno.Congelata(disegno.ListaEntita()[0]));
}

// Others write such files; here nobody could give it one.
TEST_F(LayerDiProva, ALineTypeWithoutANameIsNoneOfTheirBusiness) {
    TipoLinea("");
    Apri(ApriFinImpostaLayer, [](QDialog& f) {
        auto* elenco = f.findChild<QTableWidget*>();
        elenco->setCurrentCell(1, TipoDiLinea);
        NellaFinestra([&] { QTest::keyClick(elenco, Qt::Key_Space); },
                      [](QDialog& tipi) {
                          tipi.findChild<QTableWidget*>()->selectRow(1);
                          Premi(tipi, "Corrente");
                          QTest::keyClick(&tipi, Qt::Key_Return);
                          EXPECT_FALSE(tipi.isVisible());
                      });
        QTest::keyClick(&f, Qt::Key_Return);
    });
    EXPECT_EQ(disegno.Tab().ListaLayer[1].TipoLinea, PrimoTipoLinea + 1);
}

TEST_F(LayerDiProva, AnnullaLeavesNoTrace) {
    Apri(ApriFinImpostaLayer, [](QDialog& f) {
        auto* elenco = f.findChild<QTableWidget*>();
        elenco->item(1, Nome)->setText("ALTRO");
        elenco->item(1, Congela)->setCheckState(Qt::Checked);
        QTest::keyClick(&f, Qt::Key_Escape);
    });
    EXPECT_EQ(Nomi()[1], "VUOTO");
    EXPECT_FALSE(disegno.UltimaOperazione());
}

TEST_F(LayerDiProva, TheWindowHasRoomForTheLongestNameAsFarAsTheScreenGoes) {
    const auto apri = [this](const QString& nome, bool entra) {
        Layer(nome.toLatin1());
        Apri(ApriFinImpostaLayer, [&](QDialog& f) {
            const auto* elenco = f.findChild<QTableWidget*>();
            const int serve = f.fontMetrics().horizontalAdvance(nome);
            EXPECT_EQ(elenco->columnWidth(Nome) > serve, entra);
            EXPECT_LE(f.width(), f.screen()->availableSize().width());
            EXPECT_EQ(elenco->horizontalScrollBar()->maximum(), 0);
        });
    };
    apri("CONFINI_CATASTALI_FOGLIO_12_PARTICELLE", true);
    apri(QString(200, 'W'), false);
}
