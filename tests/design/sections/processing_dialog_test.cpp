#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtWidgets/QAbstractButton>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>

#include "design/sections/section_choice_dialog.h"
#include "design/sections/section_dialogs.h"
#include "section_cases.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

// Two sections whose design crosses the terrain: processing adds points to both.
class FinestraCalcolo : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ListaSezioni sezioni;
        for (const int tratto : {1, 2}) {
            RSez& s = sezioni.emplace_back();
            s.Testa.Tratto = tratto, s.Testa.NomeSez = "s" + QString::number(tratto);
            AggiungiStrato(s.Punti, 1, {{-9, 100}, {0, 100}, {9, 100}});
            AggiungiStrato(s.Punti, 2, {{-3, 99}, {3, 101}});
        }
        ArchiviaSezioni(sezioni);
    }

    // Gives the title of the window that shows what came out, if there was one.
    QString Calcola(const std::function<void(QDialog&)>& passi) {
        QString risultati;
        QTimer dopo;
        dopo.callOnTimeout([&] {
            QWidget* finestra = QApplication::activeModalWidget();
            if (!finestra || finestra->windowTitle() == "Calcolo sezioni") return;
            risultati = finestra->windowTitle();
            finestra->close();
        });
        dopo.start(1);
        NellaFinestra([&] { CalcoloSezioni(editor, Prova, nullptr); }, passi);
        return risultati;
    }
    QByteArray FileAscii(const QString& strato = "Tutti") {
        QFile file(Cartella.filePath("sezioni.a1"));
        NellaFinestra([&] { GeneraAsciiSezioni(editor, Prova, nullptr); },
                      [&](QDialog& finestra) {
                          Campo<QComboBox>(finestra, "Strato :")->setCurrentText(strato);
                          NellaFinestra([&] { finestra.accept(); },
                                        [&](QDialog& scelta) {
                                            scelta.findChild<QLineEdit*>()->setText(file.fileName());
                                            scelta.accept();
                                        });
                      });
        EXPECT_TRUE(file.open(QIODevice::ReadOnly));
        return file.readAll();
    }
    size_t Punti(int sezione) const {
        const PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
        return std::count_if(punti.begin(), punti.end(),
                             [sezione](const RPSez& p) { return p.Sezione == sezione; });
    }
};

constexpr const char* Salva = "Salva tutti i punti interpolati e di intersezione tra i vari strati";

}  // namespace

TEST_F(FinestraCalcolo, StoresOnlyTheChosenSectionAndOnlyWhenAsked) {
    EXPECT_EQ(Calcola([](QDialog& finestra) { Premi(finestra, "Calcola"); }),
              "Risultati del calcolo sezioni");
    EXPECT_EQ(Punti(1), 5);
    EXPECT_EQ(Punti(2), 5);

    Calcola([](QDialog& finestra) {
        Premi(finestra, "Singola sezione");
        Campo<QComboBox>(finestra, "Sezione")->setCurrentIndex(1);
        Premi(finestra, Salva);
        Premi(finestra, "Calcola");
    });
    EXPECT_EQ(Punti(1), 5);
    EXPECT_GT(Punti(2), 5);
    Calcola([](QDialog& finestra) {  // remembered
        EXPECT_TRUE(Campo<QAbstractButton>(finestra, "Singola sezione")->isChecked());
        EXPECT_EQ(Campo<QComboBox>(finestra, "Sezione")->currentIndex(), 1);
        Premi(finestra, "Annulla");
    });
}

TEST_F(FinestraCalcolo, AnnullaChangesNothing) {
    const auto contenuto = [this] {
        QByteArray tutto;
        for (const char* archivio : {ArchivioSezioni, ".das"}) {
            QFile file(Prova.File(archivio));
            if (file.open(QIODevice::ReadOnly)) tutto += file.readAll();
        }
        return tutto;
    };
    const QByteArray prima = contenuto();
    EXPECT_EQ(Calcola([](QDialog& finestra) {
                  Premi(finestra, "Singola sezione");
                  Premi(finestra, Salva);
                  Premi(finestra, "Parametri di default");
                  Premi(finestra, "Annulla");
              }),
              "");
    EXPECT_EQ(contenuto(), prima);
}

// The sections of the current stretch only; names may be the same in each.
TEST_F(FinestraCalcolo, OneSectionIsChosenByItsCode) {
    const ListaSezioni sezioni = ApriSezioni(Prova, Voce)->Sezioni;
    ScriviVoci(Prova.Dati(), {{"VARIE", "TroncoCorrente", 2}}, Voce);
    int scelta = -1;
    NellaFinestra([&] { scelta = ScegliSezione(nullptr, Prova, sezioni, Voce); },
                  [](QDialog& finestra) { Premi(finestra, "Ok"); });
    EXPECT_EQ(scelta, 2);
    EXPECT_EQ(Prova.Dati().Intero("VARIE", "SezioneCorr"), 2);

    std::vector<int> scelte = {5};
    NellaFinestra([&] { scelte = ScegliSezioni(nullptr, sezioni); },
                  [](QDialog& finestra) { Premi(finestra, "Annulla"); });
    EXPECT_TRUE(scelte.empty());
}

TEST_F(FinestraCalcolo, ATextFileDoesWithoutTheNamesOfStretches) {
    EXPECT_TRUE(FileAscii().endsWith(",s2\r\n"));
}

// Only where computed points are stored has the file any.
TEST_F(FinestraCalcolo, ATextFileHasComputedPointsWhereTheRoadIsNow) {
    Calcola([](QDialog& finestra) {
        Premi(finestra, "Singola sezione");
        Premi(finestra, Salva);
        Premi(finestra, "Calcola");
    });
    PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
    for (RPSez& p : punti)
        if (p.Strato == StratoProgetto && p.Autore() != AutorePunto::Calcolato) *p.Quota += 0.5;
    Archivia(ArchivioSezioni, punti);
    QStringList righe;
    for (const QByteArray& riga : FileAscii("Progetto").split('\n'))
        if (const QList<QByteArray> valori = riga.trimmed().split(','); valori.size() == 4)
            righe += valori[3] + ':' + QString::number(valori[2].toDouble());
    EXPECT_EQ(righe.join(' ').toStdString(), "s1:99.5 s1:100 s1:100.5 s1:101.5 s2:99.5 s2:101.5");
}
