#include "jobs/layer_dialog.h"

#include <gtest/gtest.h>

#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QPushButton>

#include <set>

#include "design/sections/section_commands.h"
#include "jobs/archives/assignments.h"
#include "platform/messages.h"
#include "platform/safe_file.h"
#include "support/dialogs.h"
#include "support/test_job.h"

using FinestraStrati = ConLavoro;

TEST_F(FinestraStrati, AddsChangesAndRemovesAllButTheFirstTwo) {
    std::optional<int> scelto;
    NellaFinestra(
        [&] {
            scelto = ScegliStrato(nullptr, Prova, {.Togli = [](auto&&...) { return true; }, .Attuale = 2});
        },
        [&](QDialog& finestra) {
            auto* elenco = Campo<QListWidget>(finestra, "Strato");
            EXPECT_EQ(elenco->currentRow(), 1);
            Premi(finestra, "Elimina");
            EXPECT_EQ(MessaggioVisibile(finestra), "Attenzione! I primi due strati sono sempre necessari");
            Premi(finestra, "Aggiungi");
            auto* nome = Campo<QComboBox>(finestra, "Nome strato:");
            nome->setEditText("Sco§tico");
            finestra.accept();
            EXPECT_EQ(MessaggioVisibile(finestra), "Attenzione! Carattere non ammesso: §");
            nome->setEditText("Scotico");
            auto* tipo = Campo<QComboBox>(finestra, "Tipo di strato:");
            tipo->setCurrentIndex(2);
            Q_EMIT tipo->activated(2);
            finestra.accept();
        });
    EXPECT_EQ(scelto, 3);
    EXPECT_EQ(CaricaStrati(Prova).back(), (RStrato{"Scotico", 3, 3, 2, 0, ColoreRgb(0, 128, 0)}));
}

// Three months on one sheet. A pavement that is typed by hand is no survey.
TEST_F(FinestraStrati, NewOnesCanBeToldApartAndPavementsBelongToTheRoad) {
    NellaFinestra([&] { ScegliStrato(nullptr, Prova, {.Togli = [](auto&&...) { return true; }}); },
                  [&](QDialog& finestra) {
                      for (const char* nome : {"Mese 1", "Mese 2", "Strato di usura"}) {
                          Premi(finestra, "Aggiungi");
                          Campo<QComboBox>(finestra, "Nome strato:")->setEditText(nome);
                      }
                      finestra.accept();
                  });
    const ListaStrati strati = CaricaStrati(Prova);
    ASSERT_EQ(strati.size(), 5u);
    EXPECT_EQ((std::set{strati[2].Colore, strati[3].Colore, strati[4].Colore}).size(), 3u);
    EXPECT_EQ(strati[3].Tipo, TipoDaOrdinare);
    EXPECT_EQ(strati[4].Tipo, TipoStrada);
}

// Bills find a layer by its name. An older job may have two of one name, and can be mended.
TEST_F(FinestraStrati, EachHasANameOfItsOwn) {
    ListaStrati strati = CaricaStrati(Prova);
    strati.insert(strati.end(), {{"Muro", 3, 11, 2}, {"Muro", 4, 11, 2}});
    ASSERT_TRUE(SalvaStrati(Prova, strati));
    NellaFinestra(
        [&] { ScegliStrato(nullptr, Prova, {.Togli = [](auto&&...) { return true; }, .Attuale = 4}); },
        [&](QDialog& finestra) {
            Premi(finestra, "Aggiungi");
            Premi(finestra, "Aggiungi");
            auto* nome = Campo<QComboBox>(finestra, "Nome strato:");
            nome->setEditText("progetto ");
            finestra.accept();
            EXPECT_EQ(MessaggioVisibile(finestra), "Un altro strato ha già questo nome");
            nome->setEditText("Scotico");
            Campo<QListWidget>(finestra, "Strato")->setCurrentRow(3);
            nome->setEditText("Muretto");
            finestra.accept();
        });
    QStringList nomi;
    for (const RStrato& s : CaricaStrati(Prova)) nomi += s.Nome;
    EXPECT_EQ(nomi.join(", "), "Terreno, Progetto, Muro, Muretto, Nuovo strato, Scotico");
}

// What a layer had goes with it, after a question; a new one begins without points.
TEST_F(FinestraStrati, ANewOneTakesOverNothing) {
    ListaStrati strati = CaricaStrati(Prova);
    strati.push_back({"Fondazione", 3, 3, 2});
    ASSERT_TRUE(SalvaStrati(Prova, strati));
    Archivia<RPSez>(ArchivioSezioni,
                    {{.Sezione = 1, .Strato = 2}, {.Sezione = 1, .Strato = 3}, {.Sezione = 1, .Strato = 4}});
    Tabella coppie = *NuovaTabella("STRATIAV", Prova.File(ArchivioCoppie));
    for (const int altro : {1, 2}) {
        const int riga = coppie.Aggiungi();
        coppie.Scrivi(riga, coppie.Campo(u"STRATO1"), altro);
        coppie.Scrivi(riga, coppie.Campo(u"STRATO2"), altro == 1 ? 3 : 1);
    }
    ASSERT_TRUE(ScriviTabella(coppie, Prova.File(ArchivioCoppie)));
    const Progetto assegnate{{1, {.Bonifiche = {{.Strato = 6}}}}};
    ASSERT_TRUE(ScriviFile(Prova.File(ArchivioAssegnazioni), ScriviProgetto(assegnate, Prova.Nome)));

    NellaFinestra([&] { ScegliStrato(nullptr, Prova, {.Togli = TogliStrato(Prova, Voce), .Attuale = 3}); },
                  [&](QDialog& finestra) {
                      Voce.Risposte = {RispostaNo, RispostaSi};
                      Premi(finestra, "Elimina");
                      EXPECT_EQ(CaricaStrati(Prova).size(), 3u);
                      Premi(finestra, "Elimina");
                      for (int i = 0; i < 2; ++i) Premi(finestra, "Aggiungi");
                  });
    EXPECT_EQ(Letti<RPSez>(ArchivioSezioni).size(), 2u);
    EXPECT_EQ(LeggiTabella(Prova.File(ArchivioCoppie))->Righe(), 1);
    EXPECT_EQ(CaricaStrati(Prova).back().Codice, 7)
        << "4 has points still, 5 is that of the shipped walls, 6 of what a section takes away";
}

// Also when nothing else goes with it, and as the list stands, stored or not.
TEST_F(FinestraStrati, NamesThoseThatReferToTheOneThatGoes) {
    ListaStrati strati = CaricaStrati(Prova);
    for (const auto& [nome, riferito] : {std::pair("Usura", 2), {"Binder", 3}, {"Base", 4}})
        strati.push_back({nome, int(strati.size()) + 1, TipoStrada, riferito});
    ASSERT_TRUE(SalvaStrati(Prova, strati));
    NellaFinestra([&] { ScegliStrato(nullptr, Prova, {.Togli = TogliStrato(Prova, Voce), .Attuale = 5}); },
                  [&](QDialog& finestra) {
                      auto* riferito = Campo<QComboBox>(finestra, "Strato riferito:");
                      riferito->setCurrentIndex(2);
                      Q_EMIT riferito->activated(2);
                      Campo<QListWidget>(finestra, "Strato")->setCurrentRow(2);
                      Voce.Risposte = {RispostaNo};
                      Premi(finestra, "Elimina");
                      ASSERT_EQ(Voce.Messaggi.size(), 1u);
                      EXPECT_TRUE(Voce.Messaggi[0].endsWith("riferito: Binder, Base\n\nContinuare?"))
                          << Voce.Messaggi[0].toStdString();
                  });
    EXPECT_EQ(CaricaStrati(Prova), strati);
}

TEST_F(FinestraStrati, LeavesWhatWasNotConfirmed) {
    const ListaStrati prima = CaricaStrati(Prova);
    std::optional<int> scelto;
    NellaFinestra([&] { scelto = ScegliStrato(nullptr, Prova); },
                  [&](QDialog& finestra) {
                      EXPECT_FALSE(Campo<QPushButton>(finestra, "Aggiungi")->isEnabled());
                      EXPECT_FALSE(Campo<QPushButton>(finestra, "Tutti"));
                      auto* riferito = Campo<QComboBox>(finestra, "Strato riferito:");
                      auto* tipo = Campo<QComboBox>(finestra, "Tipo di strato:");
                      tipo->setCurrentIndex(tipo->findData(TipoStruttura));
                      Q_EMIT tipo->activated(tipo->currentIndex());
                      EXPECT_EQ(riferito->currentText(), prima[0].Nome) << "a structure is measured itself";
                      riferito->setCurrentIndex(0);
                      Q_EMIT riferito->activated(0);
                  });
    EXPECT_FALSE(scelto);
    EXPECT_EQ(CaricaStrati(Prova), prima);

    NellaFinestra([&] { scelto = ScegliStrato(nullptr, Prova, {.TuttiONessuno = true}); },
                  [&](QDialog& finestra) { Premi(finestra, "Nessuno"); });
    EXPECT_EQ(scelto, NessunoStrato);
}

TEST_F(FinestraStrati, KeepsWhatAnotherProgramHasAddedMeanwhile) {
    NellaFinestra([&] { ScegliStrato(nullptr, Prova, {.Togli = [](auto&&...) { return true; }}); },
                  [&](QDialog& finestra) {
                      ListaStrati altri = CaricaStrati(Prova);
                      altri.push_back({"Scotico", 3, 3, 2});
                      ASSERT_TRUE(SalvaStrati(Prova, altri));
                      auto* nome = Campo<QComboBox>(finestra, "Nome strato:");
                      nome->setEditText("Mio");
                      Premi(finestra, "Ok");
                      EXPECT_TRUE(MessaggioVisibile(finestra).startsWith("Un altro utente"));
                      EXPECT_EQ(Campo<QListWidget>(finestra, "Strato")->count(), 3);
                      nome->setEditText("Mio");
                      Premi(finestra, "Ok");
                      EXPECT_FALSE(finestra.isVisible());
                  });
    const ListaStrati strati = CaricaStrati(Prova);
    ASSERT_EQ(strati.size(), 3u);
    EXPECT_EQ(strati[0].Nome, "Mio");
}
