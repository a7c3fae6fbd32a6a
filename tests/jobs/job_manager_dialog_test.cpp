#include "jobs/job_manager_dialog.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QTabWidget>
#include <QtWidgets/QTreeWidget>

#include "app/startup.h"
#include "cad/draw/draw_commands.h"
#include "cad/editor/editor.h"
#include "cad/entities/pen.h"
#include "cad/files/drawing_files.h"
#include "cad/files/new_drawing.h"
#include "cad/tables/new_drawing.h"
#include "jobs/designers.h"
#include "jobs/general_data_dialog.h"
#include "jobs/job_files.h"
#include "jobs/job_index.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "support/dialogs.h"

namespace {

struct InterlocutoreConStili : InterlocutoreMuto {
    std::vector<int> Stili;  // of Messaggi
    Risposta Messaggio(const QString& testo, int stile, const QString& titolo) override {
        Stili.push_back(stile);
        return InterlocutoreMuto::Messaggio(testo, stile, titolo);
    }
};

class FinestraLavori : public testing::Test {
 protected:
    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, Cartella.path());
        ASSERT_TRUE(QDir(Cartella.path()).mkdir("Lavori"));  // without the job that is shipped
        FileIni(FileIniPrincipale()).Scrivi("Dir", "DirLavori", Cartella.filePath("Lavori"));
        for (const char* nome : {"PRIMO", "SECONDO", "TERZO"})
            ASSERT_TRUE(CreaLavoro({CartellaLavori(), nome}, Voce));
        Corrente = {CartellaLavori(), "PRIMO"};
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    // Selects the job and presses the button.
    void Premi(const QDialog& finestra, const QString& lavoro, const QString& pulsante) {
        auto* elenco = finestra.findChild<QTreeWidget*>();
        elenco->setCurrentItem(elenco->findItems(lavoro, Qt::MatchExactly, 1).value(0));
        Campo<QPushButton>(finestra, pulsante)->click();
    }

    QTemporaryDir Cartella;
    InterlocutoreConStili Voce;
    Editor editor{Voce};
    Lavoro Corrente;
};

}  // namespace

TEST_F(FinestraLavori, BringsTheDrawingOfTheJobAndNeverEndangersIt) {
    const QString guasto = Lavoro{{}, "TERZO"}.Disegno();
    ScriviFile(guasto, "no drawing");
    NellaFinestra([&] { ImpostaLavoro(editor, Corrente, nullptr); },
                  [&](QDialog& finestra) {
                      Premi(finestra, "SECONDO", "Imposta");
                      EXPECT_EQ(Corrente.Nome, "SECONDO");
                      EXPECT_EQ(editor.FileDisegno, Corrente.Disegno()) << "a save will make it";
                      Premi(finestra, "TERZO", "Imposta");
                      EXPECT_EQ(editor.FileDisegno, "") << "a save asks for a name";

                      Premi(finestra, "TERZO", "Elimina");
                      EXPECT_TRUE(Voce.Messaggi.back().startsWith("TERZO è impostato come lavoro corrente"));
                      Voce.Risposte = {RispostaSi};
                      Premi(finestra, "SECONDO", "Elimina");
                      EXPECT_EQ(finestra.findChild<QTreeWidget*>()->topLevelItemCount(), 2);
                  });
    EXPECT_EQ(LavoroCorrente(), Corrente) << "also after the next start";

    Corrente.Nome = "IGNOTO";
    ScriviFile(Corrente.File(ArchivioPunti), "");
    NellaFinestra([&] { ImpostaLavoro(editor, Corrente, nullptr); }, [](QDialog&) {});
    EXPECT_EQ(Corrente.Nome, "PRIMO") << "not in the list";
}

TEST_F(FinestraLavori, GoesOnWithTheJobThatTheUserSees) {
    const struct {
        const char* pulsante;  // with SECONDO selected, before Ok
        const char* file;      // that it asks for
        std::vector<Risposta> risposte;
        const char* corrente;
        bool aperta = false;
        bool proposto = true;  // Ok proposes to set the selected job
        bool clic = false;     // on it, before Ok
    } casi[] = {
        {"", "", {RispostaNo}, "PRIMO"},
        {"", "", {RispostaSi, RispostaAnnulla}, "PRIMO", true},  // who keeps the drawing keeps its job
        {"Imposta", "", {RispostaAnnulla, RispostaNo}, "PRIMO", false, false},
        {"Verifica", "", {RispostaOk, RispostaNo}, "PRIMO", false, false},
        {"Verifica", "", {RispostaOk, RispostaNo}, "PRIMO", false, true, true},
        {"Duplica", "COPIA", {RispostaNo}, "PRIMO", false, false},
        {"Carica", "TERZO.das", {RispostaOk, RispostaNo}, "PRIMO", false, false},  // is refused
        {"Nuovo", "NUOVO", {RispostaAnnulla, RispostaNo}, "PRIMO"},
        {"", "", {RispostaSi, RispostaNo}, "SECONDO"}};
    for (const auto& caso : casi) {
        editor.disegno.ModificaTabelle() = TabelleIniziali();
        Penna(editor.disegno).Linea({0, 0}, {1, 1});
        Voce.Messaggi.clear(), Voce.Stili.clear();
        Voce.Risposte = caso.risposte;
        NellaFinestra([&] { ImpostaLavoro(editor, Corrente, nullptr); },
                      [&](QDialog& finestra) {
                          auto* elenco = finestra.findChild<QTreeWidget*>();
                          elenco->setCurrentItem(elenco->findItems("SECONDO", Qt::MatchExactly, 1).value(0));
                          const auto premi = [&] { Campo<QPushButton>(finestra, caso.pulsante)->click(); };
                          const auto scrivi = [&](QDialog& nome) {
                              nome.findChild<QLineEdit*>()->setText(CartellaLavori() + caso.file);
                              nome.accept();
                          };
                          if (*caso.file)
                              NellaFinestra(premi, scrivi);
                          else if (*caso.pulsante)
                              premi();
                          EXPECT_EQ(elenco->currentItem()->text(1),
                                    QString(caso.pulsante) == "Nuovo" ? "NUOVO" : "SECONDO");
                          if (caso.clic)
                              QTest::mouseClick(elenco->viewport(), Qt::LeftButton, {},
                                                elenco->visualItemRect(elenco->currentItem()).center());
                          Campo<QPushButton>(finestra, "Ok")->click();
                          EXPECT_EQ(finestra.isVisible(), caso.aperta) << caso.pulsante;
                      });
        EXPECT_EQ(Corrente.Nome, caso.corrente) << caso.pulsante;
        ASSERT_EQ(Voce.Messaggi.size(), caso.risposte.size()) << caso.pulsante;
        for (size_t i = 0; i < Voce.Messaggi.size(); ++i)
            if (Voce.Messaggi[i].startsWith("Il lavoro corrente")) {
                EXPECT_EQ(!(Voce.Stili[i] & SecondoPredefinito), caso.proposto) << caso.pulsante;
            }
    }
}

TEST_F(FinestraLavori, EndsACommandOnlyWhenAnotherJobBecomesTheCurrentOne) {
    FileIni(FileIniPrincipale()).Scrivi("Varie", "Aggdis", false);
    for (const char* scelto : {"PRIMO", "SECONDO"}) {
        AvviaLinea(editor);
        NellaFinestra([&] { ImpostaLavoro(editor, Corrente, nullptr); },
                      [&](QDialog& finestra) { Premi(finestra, scelto, "Imposta"); });
        EXPECT_EQ(editor.CodiceComando() == Comandi::Linea, scelto == QString("PRIMO"));
    }
}

TEST_F(FinestraLavori, AsksWhetherANewJobGoesOnWithAnOldDrawing) {
    const QString vecchio = Lavoro{{}, "NUOVO"}.Disegno();
    editor.disegno.ModificaTabelle() = TabelleIniziali();
    Penna(editor.disegno).Linea({0, 0}, {1, 1});
    ASSERT_TRUE(SalvaConNome(editor, vecchio, {}));
    for (const Risposta risposta : {RispostaNo, RispostaSi}) {
        IniziaDisegno(editor, {});
        TogliFileLavoro({CartellaLavori(), "NUOVO"});
        ASSERT_TRUE(CreaLavoro({CartellaLavori(), "NUOVO"}, Voce));
        Voce.Risposte = {risposta};
        MostraDisegno(editor, nullptr, {CartellaLavori(), "NUOVO"});
        EXPECT_EQ(editor.disegno.NumeroOggetti(), risposta == RispostaSi ? 1 : 0);
        EXPECT_EQ(editor.FileDisegno, vecchio);
        EXPECT_EQ(PerditaSulFile(editor).isEmpty(), risposta == RispostaSi)
            << "a save must not replace it unseen";
    }
}

TEST_F(FinestraLavori, AsksTheSameForACopyUntilItsDrawingIsItsOwn) {
    const Lavoro copia{CartellaLavori(), "COPIA"};
    editor.disegno.ModificaTabelle() = TabelleIniziali();
    Penna(editor.disegno).Linea({0, 0}, {1, 1});
    ASSERT_TRUE(SalvaConNome(editor, copia.Disegno(), {}));
    ASSERT_TRUE(DuplicaLavoro(Corrente, copia, Voce));
    ImpostaLavoroCorrente("COPIA");
    EXPECT_EQ(ScegliDisegnoAvvio({"Trelvo"}).File, "");
    for (const Risposta risposta : {RispostaNo, RispostaNo, RispostaSi}) {
        IniziaDisegno(editor, {});
        Voce.Risposte = {risposta};
        MostraDisegno(editor, nullptr, copia);
        EXPECT_TRUE(Voce.Risposte.empty());
        EXPECT_EQ(editor.disegno.NumeroOggetti(), risposta == RispostaSi ? 1 : 0);
    }
    EXPECT_FALSE(copia.DisegnoAltrui());
    ASSERT_TRUE(DuplicaLavoro(copia, {CartellaLavori(), "COPIA2"}, Voce));
    EXPECT_FALSE(Lavoro(CartellaLavori(), "COPIA2").DisegnoAltrui()) << "there is none";

    TogliFileLavoro(copia);
    ASSERT_TRUE(CreaLavoro(copia, Voce));
    EXPECT_TRUE(copia.DisegnoAltrui());
    ASSERT_TRUE(SalvaConNome(editor, copia.Disegno(), {}));
    EXPECT_FALSE(copia.DisegnoAltrui()) << "saved for the new job";
}

TEST_F(FinestraLavori, WhatLiesOpenIsTheDrawingOfANewJobUnlessAPartIsMissing) {
    for (const bool manca : {false, true}) {
        const Lavoro nuovo{CartellaLavori(), manca ? "MONCO" : "INTERO"};
        editor.disegno.ModificaTabelle() = TabelleIniziali();
        Penna(editor.disegno).Linea({0, 0}, {1, 1});
        ASSERT_TRUE(SalvaConNome(editor, nuovo.Disegno(), {}));
        if (manca) editor.FileLetto.NonCaricate = "IMAGE (1)";
        Voce.Messaggi.clear();
        const auto chiama = [&](QDialog& finestra) {
            finestra.findChild<QLineEdit*>()->setText(nuovo.Nome);
            finestra.accept();
        };
        NellaFinestra([&] { ImpostaLavoro(editor, Corrente, nullptr); },
                      [&](QDialog& finestra) {
                          NelleFinestre([&] { Campo<QPushButton>(finestra, "Nuovo")->click(); },
                                        {chiama, [](QDialog&) {}});  // then its general data
                      });
        EXPECT_EQ(Corrente, nuovo);
        EXPECT_EQ(Voce.Messaggi.size(), manca ? 1u : 0u);
        EXPECT_EQ(editor.disegno.NumeroOggetti(), manca ? 0 : 1);
    }
}

TEST_F(FinestraLavori, KeepsGeneralDataAndTakesADesignerOnlyWhenChosen) {
    const DatiGenerali rossi{.NominativoTecnico = "Rossi",
                             .ComuneTecnico = "Asti",
                             .QualificaTecnico = "Ingegnere",
                             .ProvAlboTecnico = "Torino"};
    ASSERT_TRUE(SalvaTecnico(rossi));
    NellaFinestra([&] { ModificaDatiGenerali(nullptr, Corrente, Voce); },
                  [&](QDialog& finestra) {
                      EXPECT_EQ(finestra.focusWidget(), Campo(finestra, "Data commissione (gg-mm-aa):"));
                      Campo<QLineEdit>(finestra, "Descrizione:")->setText(" Variante ");
                      auto* data = Campo<QLineEdit>(finestra, "Data inizio lavori (gg-mm-aa):");
                      data->setText("31-2-26");
                      Campo<QPushButton>(finestra, "Ok")->click();
                      EXPECT_EQ(MessaggioVisibile(finestra), "La data di inizio lavori non è corretta");
                      data->setText("28-2-26");

                      QComboBox* nomi = nullptr;
                      for (auto* elenco : finestra.findChildren<QComboBox*>())
                          if (elenco->findText("Rossi,Ingegnere,Torino") >= 0) nomi = elenco;
                      ASSERT_TRUE(nomi);
                      auto* albo = Campo<QComboBox>(finestra, "Provincia iscrizione albo:");
                      albo->setEditText("Cuneo");
                      QTest::keyClicks(nomi->lineEdit(), "Bianchi, Anna");
                      EXPECT_EQ(albo->currentText(), "Cuneo") << "typing takes nothing away";
                      nomi->setCurrentIndex(0);
                      Q_EMIT nomi->activated(0);
                      EXPECT_EQ(nomi->currentText(), "Rossi");

                      nomi->setEditText("Ros§si");
                      Campo<QPushButton>(finestra, "Salva dati")->click();
                      EXPECT_EQ(MessaggioVisibile(finestra), "Attenzione! Carattere non ammesso: §");
                      nomi->setEditText("Rossi");
                      Campo<QPushButton>(finestra, "Ok")->click();
                  });
    DatiGenerali attesi = rossi;
    attesi.Nome = "PRIMO", attesi.Descrizione = "Variante", attesi.DataInizio = "28-2-26";
    EXPECT_EQ(LeggiDatiGenerali(Corrente, Voce), attesi);
    EXPECT_EQ(CaricaTecnici(), std::vector{rossi});
}
