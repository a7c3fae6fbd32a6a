#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <QtCore/QTemporaryDir>

#include "cad/editor/editor.h"
#include "cad/editor/view_commands.h"
#include "cad/files/drawing_files.h"
#include "cad/files/every_kind.h"
#include "platform/safe_file.h"
#include "support/full_disk.h"

namespace {

struct FileDelDisegno : testing::Test {
    QTemporaryDir Cartella;
    InterlocutoreMuto voce;
    Editor editor{voce};
    const QString Nome = Cartella.filePath("piano.dxf");

    void SetUp() override {
        editor.disegno = DisegnoCompleto();
        editor.FileDisegno = Nome;
        ASSERT_TRUE(SalvaSulFile(editor));
        ASSERT_FALSE(editor.disegno.DisegnoModificato());
    }
    static QByteArray Byte(const QString& nome) {
        QFile file(nome);
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    }
    void Modifica() { editor.disegno.Aggiungi(InfoEntita(editor.disegno.ListaEntita()[0])); }
};

}  // namespace

TEST_F(FileDelDisegno, AFailedSaveLosesNothing) {
    const QByteArray salvato = Byte(Nome);
    Modifica();
    {
        const DiscoPieno pieno(20000);
        EXPECT_FALSE(SalvaSulFile(editor));
    }
    EXPECT_EQ(Byte(Nome), salvato);
    EXPECT_TRUE(editor.disegno.DisegnoModificato());
    EXPECT_EQ(voce.Messaggi.size(), 1u);
    EXPECT_FALSE(SalvaConNome(editor, Cartella.filePath("manca/b.dxf"), {}));
    EXPECT_EQ(editor.FileDisegno, Nome);
    EXPECT_TRUE(SalvaSulFile(editor));
    EXPECT_FALSE(editor.disegno.DisegnoModificato());
}

TEST_F(FileDelDisegno, AFailedOpenLeavesTheDrawingAsItWas) {
    Modifica();
    const int oggetti = editor.disegno.NumeroOggetti();
    const QByteArray intero = Byte(Nome);
    const QString guasto = Cartella.filePath("guasto.dxf"), meta = Cartella.filePath("meta.dxf");
    ASSERT_TRUE(ScriviFile(guasto, QByteArray(intero).replace("\r\n40\r\n", "\r\nquaranta\r\n")));
    ASSERT_TRUE(ScriviFile(meta, intero.first(intero.size() * 4 / 5)));
    for (const QString& nome : {guasto, meta, Cartella.filePath("manca.dxf")}) {
        EXPECT_FALSE(CaricaDisegno(editor, nome)) << nome.toStdString();
        EXPECT_FALSE(AggiungiDisegno(editor, nome)) << nome.toStdString();
    }
    EXPECT_EQ(editor.disegno.NumeroOggetti(), oggetti);
    EXPECT_EQ(editor.FileDisegno, Nome);
    EXPECT_TRUE(editor.disegno.DisegnoModificato());
    EXPECT_FALSE(voce.Messaggi.empty());

    // The user takes what is left of the file: it must be saved under another name.
    voce.Risposte = {RispostaSi};
    EXPECT_TRUE(CaricaDisegno(editor, meta));
    EXPECT_GT(editor.disegno.NumeroOggetti(), 0);
    EXPECT_LT(editor.disegno.NumeroOggetti(), oggetti);
    EXPECT_TRUE(editor.FileDisegno.isEmpty());
    EXPECT_TRUE(editor.disegno.DisegnoModificato());
}

TEST_F(FileDelDisegno, OnlyAWholeSaveCountsAsSaved) {
    Modifica();
    ModoSalvataggio parziale, altrui;
    parziale.Filtro = FiltroEntita::Scongelate;
    altrui.Opzioni.Area = 2;
    ModoSalvataggio grossolano;
    grossolano.Decimali = 3;
    const QString copia = Cartella.filePath("copia.dxf");
    for (const ModoSalvataggio& modo : {parziale, altrui, grossolano}) {
        EXPECT_TRUE(SalvaConNome(editor, copia, modo));
        EXPECT_EQ(editor.FileDisegno, Nome);
        EXPECT_TRUE(editor.disegno.DisegnoModificato());
    }
    EXPECT_TRUE(AutoSalva(editor, copia));
    EXPECT_TRUE(editor.disegno.DisegnoModificato());
    EXPECT_TRUE(SalvaConNome(editor, copia, {}));
    EXPECT_EQ(editor.FileDisegno, copia);
    EXPECT_FALSE(editor.disegno.DisegnoModificato());
}

TEST_F(FileDelDisegno, AfterSavingAPartItSaysInWhichFileOneGoesOn) {
    ModoSalvataggio parte;
    parte.Filtro = FiltroEntita::Selezionate;
    for (const int i : {0, 1, 2}) editor.disegno.Seleziona(i);
    const QString quante =
        "In variante.dxf ci sono 3 entità su " + QString::number(editor.disegno.NumeroOggetti()) + ". ";
    ASSERT_TRUE(SalvaConNome(editor, Cartella.filePath("variante.dxf"), parte));
    editor.FileDisegno.clear();
    ASSERT_TRUE(SalvaConNome(editor, Cartella.filePath("variante.dxf"), parte));
    EXPECT_EQ(voce.Messaggi, (std::vector{quante + "Il disegno aperto resta piano.dxf.",
                                          quante + "Il disegno aperto non ha ancora un file."}));
}

TEST_F(FileDelDisegno, AReducedCopyOverTheOwnFileLeavesTheDrawingUnsaved) {
    ModoSalvataggio parziale;
    parziale.Filtro = FiltroEntita::Selezionate;
    ASSERT_TRUE(SalvaConNome(editor, Nome, parziale));
    EXPECT_TRUE(editor.disegno.DisegnoModificato());
    EXPECT_EQ(PerditaSulFile(editor), "") << "it was this program that wrote the file";
}

TEST_F(FileDelDisegno, KnowsWhatASaveWouldDestroy) {
    EXPECT_EQ(PerditaSulFile(editor), "");
    const QByteArray altrui =
        Byte(Nome).replace("\r\nENTITIES\r\n", "\r\nENTITIES\r\n0\r\nIMAGE\r\n8\r\n0\r\n");
    ASSERT_TRUE(ScriviFile(Nome, altrui));
    EXPECT_NE(PerditaSulFile(editor), "") << "somebody else's changes";
    ASSERT_TRUE(CaricaDisegno(editor, Nome));
    EXPECT_TRUE(PerditaSulFile(editor).contains("IMAGE (1)"));
    ASSERT_TRUE(SalvaSulFile(editor));
    EXPECT_EQ(PerditaSulFile(editor), "");
}

TEST_F(FileDelDisegno, ImportIsOneStepAndKeepsTheTables) {
    const int oggetti = editor.disegno.NumeroOggetti();
    Tabelle& tab = editor.disegno.ModificaTabelle();
    tab.ListaLayer[1].Colore = 77;
    tab.ListaLayer.erase(tab.ListaLayer.begin() + 2);
    for (InfoEntita& e : editor.disegno.ModificaBlocchi()[0].Entita) e.Layer = 0;
    tab.ListaLayer.push_back({"MIO"});
    editor.disegno.SegnaModificato(false);

    ASSERT_TRUE(AggiungiDisegno(editor, Nome));
    EXPECT_TRUE(editor.disegno.DisegnoModificato());
    const auto& layer = editor.disegno.Tab().ListaLayer;
    ASSERT_EQ(layer.size(), 4u);
    EXPECT_EQ(layer[1].Colore, 77) << "a layer that was there stays as it is";
    ASSERT_EQ(editor.disegno.NumeroOggetti(), 2 * oggetti);
    const InfoEntita &cerchio = editor.disegno.ListaEntita()[12],
                     &aggiunto = editor.disegno.ListaEntita()[12 + oggetti];
    EXPECT_EQ(cerchio.Tipo, 'C');
    EXPECT_EQ(layer[aggiunto.Layer].Nome, "NERO");
    EXPECT_NE(aggiunto.Handle, cerchio.Handle);
    EXPECT_EQ(editor.disegno.ListaBlocchi().size(), 1u);

    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(editor.disegno.NumeroOggetti(), oggetti);
    EXPECT_EQ(editor.disegno.Tab().ListaLayer.size(), 3u);
}

TEST_F(FileDelDisegno, ImportedLineTypesKeepTheirLength) {
    const auto tratto = [](const Disegno& d) {
        return d.Tab().ListaTipiLinea.back().Elementi[0].Lunghezza * d.Valori.ScalaTipoLinea;
    };
    const double lungo = tratto(editor.disegno);
    Editor altro(voce);
    altro.disegno.Valori.ScalaTipoLinea = 0.1;
    ASSERT_TRUE(AggiungiDisegno(altro, Nome));
    EXPECT_NEAR(tratto(altro.disegno), lungo, 1e-9);
}

// The dimensions of a revised plan have the names of those that it had before.
TEST_F(FileDelDisegno, ImportedBlocksKeepTheirPicture) {
    const auto piano = [&](const QByteArray& misura) {
        const QString nome = Cartella.filePath(misura + ".dxf");
        QByteArray testo = "0|SECTION|2|BLOCKS|";
        for (const char* blocco : {"*D1", "_D2", "ALBERO"})
            testo += QByteArray("0|BLOCK|2|") + blocco + "|0|TEXT|40|1|1|" + misura + "|0|ENDBLK|";
        testo +=
            "0|BLOCK|2|UGUALE|0|LINE|11|1|0|ENDBLK|0|ENDSEC|0|SECTION|2|ENTITIES|0|DIMENSION|2|*D1|"
            "0|INSERT|2|_D2|0|INSERT|2|ALBERO|0|ENDSEC|0|EOF|";
        EXPECT_TRUE(ScriviFile(nome, testo.replace('|', '\n')));
        return nome;
    };
    ASSERT_TRUE(CaricaDisegno(editor, piano("10")));
    voce.Messaggi.clear();
    ASSERT_TRUE(AggiungiDisegno(editor, piano("12")));
    std::vector<QString> viste;
    for (const InfoEntita& e : editor.disegno.ListaEntita())
        viste.push_back(editor.disegno.CercaBlocco(e.Testo())->Entita[0].Testo());
    EXPECT_EQ(viste, (std::vector<QString>{"10", "10", "10", "12", "12", "10"}));
    ASSERT_EQ(voce.Messaggi.size(), 1u);
    EXPECT_TRUE(voce.Messaggi[0].endsWith(": ALBERO")) << voce.Messaggi[0].toStdString();
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(editor.disegno.ListaBlocchi().size(), 4u);
}

TEST_F(FileDelDisegno, ABlockMadeFromAFileKeepsTheColoursOfItsInserts) {
    const QString nome = Cartella.filePath("simboli.dxf");
    ASSERT_TRUE(ScriviFile(
        nome,
        QByteArray("0|SECTION|2|TABLES|0|TABLE|2|LAYER|0|LAYER|2|VERDE|62|3|0|LAYER|2|ROSSO|62|1|"
                   "0|ENDTAB|0|ENDSEC|0|SECTION|2|BLOCKS|"
                   "0|BLOCK|2|SEGNO|0|LINE|8|0|62|0|11|1|0|LINE|8|ROSSO|62|0|11|1|0|LINE|8|ROSSO|11|1|"
                   "0|ENDBLK|0|BLOCK|2|DOPPIO|0|INSERT|2|SEGNO|8|VERDE|0|ENDBLK|0|ENDSEC|"
                   "0|SECTION|2|ENTITIES|0|INSERT|2|SEGNO|8|VERDE|0|INSERT|2|DOPPIO|8|0|0|ENDSEC|0|EOF|")
            .replace('|', '\n')));
    ASSERT_TRUE(CaricaBlocco(editor, nome, "NUOVO"));
    const InfoBlocco* blocco = editor.disegno.CercaBlocco("NUOVO");
    ASSERT_TRUE(blocco);
    ASSERT_EQ(blocco->Entita.size(), 6u);
    for (size_t i = 0; i < 6; ++i)
        EXPECT_EQ(editor.disegno.ColoreEffettivo(blocco->Entita[i].Colore, blocco->Entita[i].Layer),
                  i % 3 == 2 ? ColoreRgb(255, 0, 0) : ColoreRgb(0, 255, 0))
            << i;
}

// Files damaged in every way: each gives a drawing or a reason, and what was read can be saved.
TEST_F(FileDelDisegno, NoDamagedFileBringsTheReaderDown) {
    ModoSalvataggio perAltri;
    perAltri.Opzioni.Tipolinea = perAltri.Opzioni.Tratteggi = perAltri.Opzioni.Area = 2;
    perAltri.Opzioni.AcadVer = 2;
    const QByteArray intero = Byte(Nome);
    uint caso = 12345;
    const auto fino = [&](qsizetype limite) {
        caso = caso * 1664525 + 1013904223;
        return qsizetype((quint64(caso) * quint64(limite)) >> 32);
    };
    const QString guasto = Cartella.filePath("guasto.dxf");
    int letti = 0;
    for (int giro = 0; giro < 300; ++giro) {
        QByteArray byte = intero;
        for (qsizetype cambi = fino(8); cambi-- > 0;)
            byte[fino(byte.size())] = "0123456789-.eE\nXK"[fino(17)];
        if (giro % 3 == 0) byte.truncate(fino(byte.size()));
        if (giro % 5 == 0) byte.remove(fino(byte.size()), fino(200));
        ASSERT_TRUE(ScriviFile(guasto, byte));
        voce.Risposte = {RispostaSi};
        if (!CaricaDisegno(editor, guasto)) continue;
        ++letti;
        EXPECT_TRUE(SalvaConNome(editor, guasto, perAltri));
    }
    EXPECT_GT(letti, 50);
}

TEST_F(FileDelDisegno, NoViewComesBeforeTheFirstOfADrawing) {
    ASSERT_TRUE(CaricaDisegno(editor, Nome));
    const double unita = editor.vista.UnitaPerPixel;
    ZoomPrecedente(editor);
    EXPECT_EQ(voce.Righe.back(), "Nessuna vista memorizzata");
    EXPECT_EQ(editor.vista.UnitaPerPixel, unita);
}
