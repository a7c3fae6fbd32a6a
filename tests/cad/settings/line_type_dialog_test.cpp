#include <QtWidgets/QTableWidget>

#include "cad/settings/settings_dialogs.h"
#include "settings_fixture.h"

namespace {

struct TipiLineaDiProva : ImpostazioniDiProva {
    // Every way in which a drawing refers to a line type, and one type that nothing uses before them.
    void SetUp() override {
        ImpostazioniDiProva::SetUp();
        TipoLinea("AVANZO");
        disegno.Aggiungi(Linea(0, TipoLinea("DI LINEA")));
        InfoEntita polilinea;
        polilinea.Tipo = 'O';
        polilinea.ModificaParti().Vertici.resize(2);
        polilinea.ModificaParti().Vertici[1].TipoLinea = TipoLinea("DI VERTICE");
        disegno.Aggiungi(polilinea);
        InfoBlocco blocco;
        blocco.Entita.push_back(Linea(0, TipoLinea("DI BLOCCO")));
        disegno.ModificaBlocchi().push_back(blocco);
        Layer("A", TipoLinea("DI LAYER") + PrimoTipoLinea);
        valori.TipoLineaCorrente = TipoLinea("CORRENTE");
    }

    QStringList Usati() const {
        const auto nome = [this](int codice) {
            return disegno.Tab().ListaTipiLinea[IndiceDaTipoLinea(codice, disegno.Tab())].Nome;
        };
        return {nome(disegno.ListaEntita()[0].TipoLinea),
                nome(disegno.ListaEntita()[1].Vertici()[1].TipoLinea),
                nome(disegno.ListaBlocchi()[0].Entita[0].TipoLinea),
                disegno.Tab().ListaTipiLinea[disegno.Tab().ListaLayer[1].TipoLinea].Nome,
                nome(valori.TipoLineaCorrente)};
    }
    const QStringList Attesi{"DI LINEA", "DI VERTICE", "DI BLOCCO", "DI LAYER", "CORRENTE"};
};

}  // namespace

TEST_F(TipiLineaDiProva, DeletesOnlyWhatIsUnusedAndEverythingKeepsItsType) {
    const size_t prima = disegno.Tab().ListaTipiLinea.size();
    Apri(ApriFinTipoLinea, [](QDialog& f) {
        f.findChild<QTableWidget*>()->selectAll();
        Premi(f, "Elimina");
        QTest::keyClick(&f, Qt::Key_Return);
    });
    ASSERT_EQ(voce.Messaggi.size(), 1u);
    EXPECT_TRUE(voce.Messaggi[0].startsWith("8 dei 9 tipi di linea selezionati non sono stati eliminati."));
    EXPECT_EQ(disegno.Tab().ListaTipiLinea.size(), prima - 1);
    EXPECT_LT(CercaNome(u"AVANZO", disegno.Tab().ListaTipiLinea), 0);
    EXPECT_EQ(Usati(), Attesi);

    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(disegno.Tab().ListaTipiLinea.size(), prima);
    EXPECT_EQ(Usati(), Attesi);
}

TEST_F(TipiLineaDiProva, LoadsRenamesScalesAndChoosesInOneStep) {
    ASSERT_TRUE(QFile::copy(TRELVO_DATA "/Tipi/LINEE.LIN", cartella.filePath("linee.lin")));
    const auto passi = [this](QDialog& f) {
        auto* elenco = f.findChild<QTableWidget*>();
        const int righe = elenco->rowCount();
        RispondiFile(cartella.filePath("linee.lin"));
        Premi(f, "Carica...");
        EXPECT_GT(elenco->rowCount(), righe);
        elenco->selectRow(righe);
        Premi(f, "Corrente");
        elenco->selectRow(4);
        EXPECT_EQ(Campo<QLineEdit>(f, "Nome:")->text(), "DI LINEA");
        Campo<QLineEdit>(f, "Nome:")->clear();
        QTest::keyClicks(Campo(f, "Nome:"), "AVANZO");
        QTest::keyClick(&f, Qt::Key_Return);
        EXPECT_EQ(MessaggioVisibile(f), "Il nome del tipo di linea deve essere univoco");
        QTest::keyClicks(Campo(f, "Nome:"), "NUOVO");
        Campo<QLineEdit>(f, "Scala:")->setText("0");
        QTest::keyClick(&f, Qt::Key_Return);
        EXPECT_EQ(MessaggioVisibile(f), "Il fattore di ingrandimento non può essere negativo");
        Campo<QLineEdit>(f, "Scala:")->setText("2.5");
    };
    Apri(ApriFinTipoLinea, passi);
    EXPECT_EQ(Usati(), Attesi);
    EXPECT_FALSE(disegno.UltimaOperazione());
    EXPECT_EQ(valori.ScalaTipoLinea, 1);

    Apri(ApriFinTipoLinea, [&](QDialog& f) {
        passi(f);
        QTest::keyClick(&f, Qt::Key_Return);
    });
    EXPECT_EQ(Usati()[0], "NUOVO") << "lines follow a renamed type";
    EXPECT_EQ(Usati()[4], "TRATTEGGIATA_500");
    EXPECT_EQ(valori.ScalaTipoLinea, 2.5);
    EXPECT_EQ(Ini("TIPOLINEA", "Scala"), "2.5");
    EXPECT_EQ(Ini("TIPOLINEA", "Nome"), cartella.filePath("linee.lin"));
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(Usati(), Attesi);
    EXPECT_EQ(valori.ScalaTipoLinea, 1);
}
