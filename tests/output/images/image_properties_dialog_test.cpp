#include <gtest/gtest.h>
#include <tiffio.h>

#include <QtCore/QTemporaryDir>
#include <QtGui/QAccessible>
#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QMessageBox>
#include <QtWidgets/QSpinBox>
#include <QtWidgets/QTabBar>
#include <QtWidgets/QTableWidget>

#include "cad/editor/editor.h"
#include "output/images/image_dialogs.h"
#include "output/images/image_list.h"
#include "support/dialogs.h"

namespace {

class ImageProperties : public ::testing::Test {
 protected:
    // Its pages are as wide as their number, in tens.
    void Aggiungi(const QString& nome, int pagine = 1) {
        InfoImmagini nuova;
        nuova.NomeFile = Cartella.filePath(nome);
        TIFF* tiff = TIFFOpen(nuova.NomeFile.toUtf8(), "w");
        for (int pagina = 1; pagina <= pagine; ++pagina) {
            QByteArray riga(10 * pagina, char(200));
            TIFFSetField(tiff, TIFFTAG_IMAGEWIDTH, int(riga.size()));
            TIFFSetField(tiff, TIFFTAG_IMAGELENGTH, 1);
            TIFFSetField(tiff, TIFFTAG_BITSPERSAMPLE, 8);
            TIFFSetField(tiff, TIFFTAG_SAMPLESPERPIXEL, 1);
            TIFFSetField(tiff, TIFFTAG_PHOTOMETRIC, PHOTOMETRIC_MINISBLACK);
            TIFFWriteScanline(tiff, riga.data(), 0, 0);
            TIFFWriteDirectory(tiff);
        }
        TIFFClose(tiff);
        nuova.Immagine = CaricaImmagine(nuova.NomeFile, Voce);
        ASSERT_TRUE(nuova.Immagine);
        ListaImmaginiRaster immagini = ImmaginiDi(Editor_);
        immagini.push_back(nuova);
        CambiaImmagini(Editor_, immagini);
    }
    void Apri(const std::function<void(QDialog&)>& passi) {
        NellaFinestra([&] { ProprietaImmagine(Editor_, &Genitore); },
                      [&](QDialog& f) {
                          ASSERT_TRUE(QTest::qWaitForWindowActive(&f));
                          passi(f);
                      });
    }
    static void Scrivi(const QDialog& f, const QString& campo, const QString& testo) {
        auto* riga = Campo<QLineEdit>(f, campo);
        if (!riga) riga = Campo<QComboBox>(f, campo)->lineEdit();
        riga->setFocus();
        riga->selectAll();
        QTest::keyClicks(riga, testo);
        QTest::keyClick(riga, Qt::Key_Tab);
    }
    const InfoImmagini& Immagine(int n) const { return ImmaginiDi(Editor_).at(n); }

    QTemporaryDir Cartella;
    InterlocutoreMuto Voce;
    Editor Editor_{Voce};
    QWidget Genitore;
};

TEST_F(ImageProperties, ShowsWhatIsEnteredAtOnce) {
    Aggiungi("MAPPA nord.tif");
    Aggiungi("altra.tif");
    Apri([&](QDialog& f) {
        auto* schede = f.findChild<QTabBar*>();
        EXPECT_EQ(schede->tabText(0), "Mappa Nord");
        Scrivi(f, "Coord. origine: Est=", "500000.123456");
        EXPECT_EQ(Immagine(0).Origine, Punto(500000.123456, 0));
        Scrivi(f, "Angolo di rotazione:", "1");
        EXPECT_NEAR(Immagine(0).Rotazione, ConvertiAngolo(0, 1, Editor_.disegno.Valori.Angoli), 1e-12);

        const std::pair<const char*, int> trasparenze[] = {
            {"100", 100}, {"trasparente", 255}, {"999", 255}, {"-5", 0}, {"parola", 0}};
        for (const auto& [testo, valore] : trasparenze) {
            Scrivi(f, "Trasparenza:", testo);
            EXPECT_EQ(Immagine(0).Trasparenza, valore) << testo;
        }

        // A refused value keeps the user at its image.
        Scrivi(f, "Fattore moltiplicativo Est:", "0");
        EXPECT_EQ(MessaggioVisibile(f), "Attenzione: il fattore moltiplicativo Est non è corretto");
        QCoreApplication::processEvents();
        EXPECT_EQ(f.focusWidget(), Campo<QComboBox>(f, "Fattore moltiplicativo Est:"));
        schede->setCurrentIndex(1);
        EXPECT_EQ(schede->currentIndex(), 0);
        EXPECT_EQ(Immagine(0).MoltX, 1);
        Scrivi(f, "Fattore moltiplicativo Est:", "0.08467");
        schede->setCurrentIndex(1);
        Campo<QCheckBox>(f, "Congela")->click();
        Premi(f, "Ok");
    });
    EXPECT_EQ(Immagine(0).MoltX, 0.08467);
    EXPECT_FALSE(Immagine(0).Congelata);
    EXPECT_TRUE(Immagine(1).Congelata);
    EXPECT_EQ(Immagine(1).Origine, Punto());
    Apri(
        [&](QDialog& f) { EXPECT_EQ(f.findChild<QTabBar*>()->currentIndex(), 1) << "where Ok was pressed"; });
}

TEST_F(ImageProperties, KeepsThePageOfATiff) {
    Aggiungi("pagine.tif", 3);
    Apri([&](QDialog& f) {
        Campo<QSpinBox>(f, "Pagina TIF:")->setValue(99);
        Premi(f, "Ok");
    });
    EXPECT_EQ(Immagine(0).Immagine->Dimensioni(), QSize(30, 1));
    QFile::remove(Immagine(0).NomeFile);  // what was loaded stays, whatever happens to the file
    Apri([&](QDialog& f) {
        EXPECT_EQ(Campo<QSpinBox>(f, "Pagina TIF:")->value(), 3);
        Campo<QSpinBox>(f, "Pagina TIF:")->setValue(1);
        EXPECT_EQ(Voce.Messaggi.size(), 1);
        Premi(f, "Ok");
    });
    EXPECT_EQ(Immagine(0).Pagina, 2);
    EXPECT_EQ(Immagine(0).Immagine->Dimensioni(), QSize(30, 1));
    EXPECT_EQ(Immagine(0).NomeFile, Cartella.filePath("pagine.tif"));
}

TEST_F(ImageProperties, IsHiddenWhileItIsCalibratedAndKeepsItsPoints) {
    Aggiungi("mappa.tif");
    Apri([&](QDialog& f) {
        NellaFinestra([&] { Premi(f, "Calibrazione raster con n punti"); },
                      [&](QDialog& calibrazione) {
                          EXPECT_TRUE(Immagine(0).Congelata);
                          calibrazione.findChild<QTableWidget*>()->setItem(0, 0, new QTableWidgetItem("A"));
                      });
    });
    EXPECT_FALSE(Immagine(0).Congelata);
    ASSERT_EQ(Immagine(0).PuntiCalibrazione.size(), 1) << "also when the user gave up";
    EXPECT_EQ(Immagine(0).PuntiCalibrazione[0].Nome, "A");
}

TEST_F(ImageProperties, ANewOneBeginsInTheView) {
    Aggiungi("mappa.tif");
    Editor_.vista.ImpostaVista(0.5, {1650000, 5030000.1234});
    NellaFinestra([&] { ApriImmagine(Editor_, &Genitore); },
                  [&](QDialog& file) {
                      file.findChild<QLineEdit*>()->setText(Immagine(0).NomeFile);
                      QTimer::singleShot(0, [] {
                          auto* proprieta = qobject_cast<QDialog*>(QApplication::activeModalWidget());
                          ASSERT_TRUE(proprieta);
                          proprieta->reject();
                      });
                      file.accept();
                  });
    ASSERT_EQ(ImmaginiDi(Editor_).size(), 2u);
    EXPECT_EQ(Immagine(1).Origine, Punto(1650000, 5030000.123));
}

// They stand in no drawing.
TEST_F(ImageProperties, AreNotLostWithTheProgram) {
    const auto domande = [&](std::vector<Risposta> risposte) {
        const size_t prima = Voce.Messaggi.size();
        Voce.Risposte = std::move(risposte);
        const bool puo = PuoiLasciareImmagini(Editor_, &Genitore);
        return std::pair(int(Voce.Messaggi.size() - prima), puo);
    };
    const auto sposta = [&](Punto origine) {
        ListaImmaginiRaster immagini = ImmaginiDi(Editor_);
        immagini[0].Origine = origine;
        CambiaImmagini(Editor_, immagini);
    };
    EXPECT_EQ(domande({}), std::pair(0, true));
    Aggiungi("mappa.tif");
    EXPECT_EQ(domande({RispostaAnnulla}), std::pair(1, false));
    EXPECT_EQ(domande({RispostaNo}), std::pair(1, true));
    const QString mosaico = Cartella.filePath("mappe.Mos");
    QTimer::singleShot(0, [&] {
        auto* file = qobject_cast<QDialog*>(QApplication::activeModalWidget());
        ASSERT_TRUE(file);
        file->findChild<QLineEdit*>()->setText(mosaico);
        file->accept();
    });
    EXPECT_EQ(domande({RispostaSi}), std::pair(1, true));
    EXPECT_TRUE(QFile::exists(mosaico));
    EXPECT_EQ(domande({}), std::pair(0, true));
    sposta({5, 7});
    EXPECT_EQ(domande({RispostaAnnulla}), std::pair(1, false));
    sposta({});
    EXPECT_EQ(domande({}), std::pair(0, true)) << "as it was saved";
}

TEST_F(ImageProperties, DeletesOneOrAll) {
    for (const char* nome : {"a.tif", "b.tif", "c.tif"}) Aggiungi(nome);
    const auto conferma = [](QDialog& f, const char* pulsante) {
        NellaFinestra([&] { Premi(f, pulsante); },
                      [](QDialog& d) { dynamic_cast<QMessageBox&>(d).button(QMessageBox::Yes)->click(); });
    };
    Apri([&](QDialog& f) {
        auto* schede = f.findChild<QTabBar*>();
        const auto sparite = [&] {  // that screen readers are told of
            const QAccessibleInterface* barra = QAccessible::queryAccessibleInterface(schede);
            int numero = 0;
            for (int i = 0; i < barra->childCount(); ++i) numero += !barra->child(i)->isValid();
            return numero;
        };
        EXPECT_EQ(sparite(), 0);
        schede->setCurrentIndex(2);
        conferma(f, "Elimina l'immagine");
        EXPECT_EQ(schede->currentIndex(), 1);
        EXPECT_EQ(sparite(), 0);
        schede->setCurrentIndex(0);
        conferma(f, "Elimina l'immagine");
        EXPECT_EQ(schede->tabText(0), "B");
        MosaicoDi(Editor_) = {Cartella.filePath("mappe.Mos"), ImmaginiDi(Editor_)};
        conferma(f, "Elimina tutto");
        EXPECT_EQ(MosaicoDi(Editor_).File, "") << "the next maps would go over that set";
        EXPECT_TRUE(ImmaginiDi(Editor_).empty());
        EXPECT_TRUE(Campo<QLabel>(f, "NESSUNA IMMAGINE INSERITA!")->isVisible());
    });
}

TEST_F(ImageProperties, AMapWithoutItsPictureKeepsItsPlace) {
    InfoImmagini mappa;
    mappa.NomeFile = Cartella.filePath("manca.tif"), mappa.Pagina = 2, mappa.Origine = {7, 8};
    CambiaImmagini(Editor_, {mappa});
    Apri([&](QDialog& f) {
        EXPECT_TRUE(Campo<QLabel>(f, "Immagine non impostata")->isVisible());
        EXPECT_FALSE(Campo(f, "Calibrazione raster con n punti")->isEnabled());
        Scrivi(f, "Coord. origine: Est=", "9");
    });
    EXPECT_TRUE(Voce.Messaggi.empty());
    EXPECT_EQ(Immagine(0).Pagina, 2);
    EXPECT_EQ(Immagine(0).Origine, Punto(9, 8));
    Aggiungi("manca.tif");
    EXPECT_EQ(ImmaginiSenzaFile(Editor_), QStringList(mappa.NomeFile))
        << "it is back, but isn't loaded: its paper would be white, unsaid";
}

}  // namespace
