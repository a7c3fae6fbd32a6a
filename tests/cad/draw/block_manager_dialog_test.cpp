#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QPlainTextEdit>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QTableWidget>

#include "cad/draw/draw_commands.h"
#include "cad/editor/editor.h"
#include "cad/files/dxf_writer.h"
#include "support/dialogs.h"

namespace {

struct GestioneBlocchi : testing::Test {
    QTemporaryDir cartella;
    InterlocutoreMuto voce;
    Editor editor{voce};
    QWidget genitore;
    QDialog* finestra = nullptr;

    void SetUp() override {
        Tabelle& tabelle = editor.disegno.ModificaTabelle();
        tabelle.ListaLayer = {{"0"}};
        tabelle.ListaTipiLinea = {{"DaLayer"}, {"DaBlocco"}, {"CONTINUA"}};
        tabelle.ListaStiliTesto = {{"STANDARD"}};
        editor.disegno.Valori.Angoli = {PiGreco / 200, 0, 0};
        InfoEntita linea, etichetta;
        linea.Tipo = 'L', linea.Punto2 = {3, 0};
        etichetta.Tipo = 'T', etichetta.SottoTipo = SottoTipoTesto::DefinizioneAttributo;
        etichetta.Punto1 = {1, 0}, etichetta.Misura = 2;
        etichetta.ModificaParti().Testo = "?";
        etichetta.ModificaParti().Richiesta = "Numero del pozzetto";
        editor.disegno.ModificaBlocchi() = {{"ALBERO", {}, {}, 0, 0, {linea}},
                                            {"POZZETTO", {}, {}, 0, 0, {linea, etichetta}}};
        editor.disegno.AggiornaRiquadri();
        ApriFBlocchiInserisci(editor, &genitore);
        finestra = genitore.findChild<QDialog*>();
        ASSERT_TRUE(finestra);
    }
    void Scegli(int riga) { Campo<QListWidget>(*finestra, "Blocchi")->setCurrentRow(riga); }
    void Premi(const char* pulsante) { Campo<QPushButton>(*finestra, pulsante)->click(); }
    void Scrivi(const char* campo, const QString& testo) {
        QWidget* dove = Campo(*finestra, campo);
        if (auto* elenco = qobject_cast<QComboBox*>(dove)) return elenco->setCurrentText(testo);
        qobject_cast<QLineEdit*>(dove)->setText(testo);
    }
    QStringList Nomi() const {
        QStringList nomi;
        for (const InfoBlocco& b : editor.disegno.ListaBlocchi()) nomi += b.Nome;
        return nomi;
    }
};

}  // namespace

TEST_F(GestioneBlocchi, InsertsWithScaleRotationAndAttributes) {
    Scegli(1);
    Scrivi("Coordinata est blocco:", "10");
    Scrivi("Fattore scala X (est):", "2");
    Scrivi("Fattore scala Y (nord):", "due");
    Premi("Inserisci manualmente");
    EXPECT_EQ(voce.Messaggi.size(), 1u);
    EXPECT_EQ(editor.disegno.NumeroOggetti(), 0);

    Scrivi("Fattore scala Y (nord):", "2");
    Scrivi("Angolo di rotazione: ", "100");
    Campo<QTableWidget>(*finestra, "Attributi")->item(0, 1)->setText("P12");
    Premi("Inserisci manualmente");
    ASSERT_EQ(editor.disegno.NumeroOggetti(), 1);
    const InfoEntita e = editor.disegno.ListaEntita()[0];
    EXPECT_EQ(e.Testo(), "POZZETTO");
    EXPECT_EQ(e.Colore, ColoreDaBlocco);
    EXPECT_NEAR(e.Angolo1, PiGreco / 2, 1e-7);
    ASSERT_EQ(e.Parti().Attributi.size(), 1u);
    const InfoEntita& attributo = e.Parti().Attributi[0];
    EXPECT_EQ(attributo.Testo(), "P12");
    EXPECT_EQ(attributo.SottoTipo, SottoTipoTesto::Attributo);
    EXPECT_LT(Lunghezza(attributo.Punto1 - Punto{10, 2}), 1e-6) << "it turns and grows with the block";
    EXPECT_EQ(attributo.Misura, 4);

    Scegli(0);
    Premi("Inserisci graficamente");
    EXPECT_FALSE(finestra->isVisible());
    editor.Invio("1,2");
    editor.Invio("5,6");
    editor.Invio("");
    EXPECT_EQ(editor.disegno.NumeroOggetti(), 3);
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(editor.disegno.NumeroOggetti(), 1);
}

TEST_F(GestioneBlocchi, ADeletedOrRenamedBlockComesBackWithTheInsertsThatNeedIt) {
    Scegli(0);
    Premi("Inserisci manualmente");
    Premi("Elimina");
    EXPECT_EQ(voce.Messaggi.size(), 1u) << "it is in use";
    Scrivi("Nome blocco:", " pozzetto ");
    Premi("Aggiorna");
    EXPECT_EQ(voce.Messaggi.size(), 2u) << "that name is taken";
    Scrivi("Nome blocco:", "Pino");
    Premi("Aggiorna");
    EXPECT_EQ(Nomi(), QStringList({"PINO", "POZZETTO"}));
    EXPECT_EQ(editor.disegno.ListaEntita()[0].Testo(), "PINO");
    EXPECT_EQ(editor.disegno.Riquadri()[0].Larghezza(), 3);

    {
        Operazione op(editor.disegno, Comandi::Cancella);
        op.Elimina(std::vector{0});
        op.Conferma();
    }
    Premi("Elimina tutto");
    EXPECT_TRUE(Nomi().isEmpty());
    editor.AnnullaUltimaOperazione();
    editor.AnnullaUltimaOperazione();
    ASSERT_EQ(editor.disegno.NumeroOggetti(), 1);
    EXPECT_EQ(editor.disegno.Riquadri()[0].Larghezza(), 3);
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(editor.disegno.ListaEntita()[0].Testo(), "ALBERO");
    EXPECT_TRUE(editor.disegno.CercaBlocco("ALBERO"));
}

TEST_F(GestioneBlocchi, LoadsADrawingAsABlockOrChangesNothing) {
    const QString file = cartella.filePath("recinto.dxf"), guasto = cartella.filePath("guasto.dxf");
    {
        Disegno disegno;
        disegno.ModificaTabelle() = editor.disegno.Tab();
        disegno.ModificaTabelle().ListaLayer.push_back({"RECINTI"});
        disegno.ModificaBlocchi() = editor.disegno.ListaBlocchi();
        InfoEntita linea = NuovaEntita(disegno, 'L'), albero = NuovaEntita(disegno, 'K');
        linea.Layer = 1, linea.Punto2 = {7, 0};
        albero.Punto1 = {20, 0}, albero.Punto2 = {1, 1, 1};
        albero.ModificaParti().Testo = "ALBERO";
        disegno.Aggiungi(linea);
        disegno.Aggiungi(albero);
        ASSERT_EQ(SalvaDxf(file, disegno, voce), QString());
        ASSERT_TRUE(QFile::copy(file, guasto));
        QFile(guasto).resize(40);
    }
    Scrivi("Assegnare un nome al nuovo blocco da caricare:", "albero");
    Scrivi("File DXF da trasformare in blocco:", file);
    Premi("Carica");
    Scrivi("Assegnare un nome al nuovo blocco da caricare:", "recinto");
    Scrivi("File DXF da trasformare in blocco:", cartella.filePath("manca.dxf"));
    Premi("Carica");
    Scrivi("File DXF da trasformare in blocco:", guasto);
    Premi("Carica");
    EXPECT_EQ(voce.Messaggi.size(), 3u);
    EXPECT_EQ(Nomi().size(), 2);
    EXPECT_FALSE(editor.disegno.UltimaOperazione());

    Scrivi("File DXF da trasformare in blocco:", file);
    Premi("Carica");
    ASSERT_EQ(Nomi(), QStringList({"ALBERO", "POZZETTO", "RECINTO"}));
    const std::vector<InfoEntita>& membri = editor.disegno.ListaBlocchi()[2].Entita;
    ASSERT_EQ(membri.size(), 2u) << "an insert in it becomes what it shows";
    EXPECT_EQ(editor.disegno.Tab().ListaLayer[size_t(membri[0].Layer)].Nome, "RECINTI");
    EXPECT_NEAR(membri[1].Punto2.Est, 23, 1e-6);
    EXPECT_EQ(editor.disegno.NumeroOggetti(), 0);
}

TEST_F(GestioneBlocchi, ListsWhatTheBlocksHold) {
    NellaFinestra([&] { Premi("Edit blocchi"); },
                  [](QDialog& editor) {
                      const QString testo = editor.findChild<QPlainTextEdit*>()->toPlainText();
                      EXPECT_EQ(testo.count('\n'), 5) << testo.toStdString();
                      EXPECT_TRUE(testo.contains("POZZETTO"));
                  });
}

TEST_F(GestioneBlocchi, TakesNumbersAsTheyAreTypedAndForOneBlock) {
    auto* angolo = qobject_cast<QComboBox*>(Campo(*finestra, "Angolo di rotazione: "));
    ASSERT_TRUE(angolo);
    angolo->lineEdit()->selectAll();
    QTest::keyClicks(angolo->lineEdit(), "30");
    EXPECT_EQ(angolo->currentText(), "30") << "not completed to 300";
    Scrivi("Fattore scala X (est):", "2");
    finestra->close();
    ApriFBlocchiInserisci(editor, &genitore);
    EXPECT_EQ(angolo->currentText(), "30");
    Scrivi("Nome blocco:", "Pino");
    Premi("Aggiorna");
    EXPECT_EQ(angolo->currentText(), "30") << "it is the same block";
    Scegli(1);
    EXPECT_EQ(angolo->currentText(), "0");
    EXPECT_EQ(qobject_cast<QComboBox*>(Campo(*finestra, "Fattore scala X (est):"))->currentText(), "1");
}
