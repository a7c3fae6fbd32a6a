#include <gtest/gtest.h>

#include <QtTest/QTest>
#include <QtWidgets/QAbstractButton>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QPlainTextEdit>

#include "design/sections/section_dialogs.h"
#include "jobs/archives/sections.h"
#include "jobs/tables/table_grid_widget.h"
#include "platform/messages.h"
#include "section_cases.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

// The shipped road with a level design over the terrain of all its sections.
class FinestreAreeVolumi : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ASSERT_TRUE(CopiaFileLavoro({QString(TRELVO_DATA) + "/Dati/", "ESEMPIO"}, Prova));
        Tabella punti = *LeggiTabella(Prova.File(ArchivioSezioni));
        PuntiSezione progetto;
        for (const RSez& s : CaricaSezioni(Letti<ElementoPercorso>(ArchivioPercorso), punti)) {
            AggiungiStrato(progetto, 2, {{-3, 500}, {3, 500}});
            for (size_t i = progetto.size() - 2; i < progetto.size(); ++i)
                progetto[i].Tratto = s.Testa.Tratto, progetto[i].Sezione = s.Testa.CodSez;
        }
        ASSERT_TRUE(AggiungiRecord(punti, progetto) && ScriviTabella(punti, Prova.File(ArchivioSezioni)));
    }

    static void Digita(QDialog& finestra, int riga, const char* strato1, const char* strato2) {
        Premi(finestra, "Appende una riga alla fine");
        QAbstractItemModel* modello = finestra.findChild<GrigliaTabella*>()->model();
        modello->setData(modello->index(riga, 0), strato1);
        modello->setData(modello->index(riga, 1), strato2);
    }
    // The text that comes after the dialog.
    void Leggi(QDialog& finestra) {
        ASSERT_TRUE(finestra.findChild<QPlainTextEdit*>());
        Testo = finestra.findChild<QPlainTextEdit*>()->toPlainText();
    }

    QString Testo;
};

}  // namespace

TEST_F(FinestreAreeVolumi, DoNotStartWhileTheListIsTyped) {
    NellaFinestra([this] { CalcoloAree(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      Campo<QComboBox>(finestra, "Calcolo :")->setCurrentIndex(1);
                      auto* griglia = finestra.findChild<GrigliaTabella*>();
                      griglia->setFocus();
                      QTest::keyClick(griglia, Qt::Key_Return);
                      EXPECT_TRUE(finestra.isVisible()) << "the list is empty";
                      ASSERT_TRUE(QTest::qWaitForWindowActive(&finestra));
                      QTest::keyClick(griglia, Qt::Key_Insert, Qt::ControlModifier);  // adds a row
                      QTest::keyClick(griglia, 'T');
                      QTest::keyClicks(griglia->viewport()->focusWidget(), "erreno");
                      QTest::keyClick(griglia->viewport()->focusWidget(), Qt::Key_Return);
                      EXPECT_TRUE(finestra.isVisible());
                      EXPECT_EQ(griglia->model()->index(0, 0).data(), "Terreno");
                      Voce.Risposte = {RispostaSi};
                      Premi(finestra, "Annulla");
                  });
}

// The shipped road is 4 m longer than its last section.
TEST_F(FinestreAreeVolumi, EndWithTheAxis) {
    Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    ElementoPercorso* ultima = nullptr;
    for (ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Sezione) ultima = &e;
    ultima->Progres += 5, ultima->ProgTot += 5;
    Archivia(ArchivioPercorso, percorso);
    const auto mostra = [](QDialog& finestra) { Premi(finestra, "Visualizza"); };
    const auto leggi = [&](QDialog& testo) { Leggi(testo); };
    NelleFinestre([this] { CalcoloVolumi(editor, Prova, nullptr, FormulaVolumi::Classica, {1}); },
                  {mostra, leggi});
    const QString nome = ultima->NomeSez.trimmed();
    EXPECT_TRUE(Testo.contains("tralasciate:\n  sezione " + nome)) << Testo.toStdString();
    EXPECT_FALSE(Testo.contains("\n    " + nome + " ")) << Testo.toStdString();
    EXPECT_TRUE(Testo.contains("DEL PROGETTO:\n  sezione 1")) << Testo.toStdString();
    const QString solita = Testo;

    // As older programs left one when the stretch got another start.
    percorso[percorso.size() / 2].ProgTot += 1000;
    Archivia(ArchivioPercorso, percorso);
    NelleFinestre([this] { CalcoloVolumi(editor, Prova, nullptr, FormulaVolumi::Classica, {1}); },
                  {mostra, leggi});
    EXPECT_EQ(Testo, solita);

    // Ground that isn't carried on under a wider design.
    Prova.Dati().Scrivi("PROCESS", "NoDataLay", 0);
    PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
    for (RPSez& p : punti)
        if (p.Strato == StratoProgetto) p.DAsse *= 20;
    Archivia(ArchivioSezioni, punti);
    NelleFinestre([this] { CalcoloVolumi<FormulaVolumi::Classica>(editor, Prova, nullptr); },
                  {mostra, leggi});
    const QString ferma = Testo;
    Prova.Dati().Scrivi("PROCESS", "NoDataLay", 1);
    NelleFinestre([this] { CalcoloVolumi<FormulaVolumi::Classica>(editor, Prova, nullptr); },
                  {mostra, leggi});
    EXPECT_NE(Testo, ferma) << "the bill doesn't know the settings of CALCOLA";

    NelleFinestre([this] { CalcoloAree(editor, Prova, nullptr); }, {mostra, leggi});
    EXPECT_FALSE(Testo.contains("CALCOLO AREA SEZIONE " + nome.toUpper() + ' '));
    EXPECT_TRUE(Voce.Righe.back().contains("tralasciate: sezione " + nome)) << "in the list of messages";
}

// The current stretch of the job is the one that was drawn last.
TEST_F(FinestreAreeVolumi, BillTheWholeRoad) {
    Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    for (size_t i = percorso.size() / 2; i < percorso.size(); ++i) percorso[i].Tratto = 2;
    Archivia(ArchivioPercorso, percorso);
    Prova.Dati().Scrivi("VARIE", "TroncoCorrente", 2);
    const auto volumi = [this] { CalcoloVolumi<FormulaVolumi::Classica>(editor, Prova, nullptr); };
    const auto leggi = [&](QDialog& testo) { Leggi(testo); };
    NelleFinestre(volumi, {[](QDialog& finestra) { Premi(finestra, "Visualizza"); }, leggi});
    EXPECT_TRUE(Testo.contains("SOMMA mc.") && !Testo.contains("Tronchi che non")) << Testo.toStdString();
    NelleFinestre(volumi, {[](QDialog& finestra) {
                               auto* tronco = Campo<QComboBox>(finestra, "Tronco :");
                               tronco->setCurrentIndex(tronco->findData(1));
                               Premi(finestra, "Visualizza");
                           },
                           leggi});
    EXPECT_TRUE(Testo.endsWith("\nTronchi che non sono in questo computo: 2")) << Testo.toStdString();
    EXPECT_EQ(TroncoCorrente(Prova), 2);
}

TEST_F(FinestreAreeVolumi, ShareAListOfPairsThatBelongsToTheJob) {
    const auto aree = [this] { CalcoloAree(editor, Prova, nullptr); };
    const auto volumi = [this] { CalcoloVolumi<FormulaVolumi::Classica>(editor, Prova, nullptr); };
    const auto scegliAree = [&](QDialog& finestra) {
        auto* quali = Campo<QComboBox>(finestra, "Calcolo :");
        EXPECT_EQ(quali->currentText(), "Tra strati riferiti (automatico)") << "there is no list yet";
        quali->setCurrentIndex(1);
        Digita(finestra, 0, "Progetto", "Terreno");
        Digita(finestra, 1, "Progetto", "Ponte");
        Premi(finestra, "Visualizza");
        EXPECT_TRUE(finestra.isVisible());
        EXPECT_EQ(Voce.Messaggi.back(), "Attenzione! Strato Ponte non trovato. Strato 2 in posizione 2");
        Premi(finestra, "Annulla modifica");
        Campo<QAbstractButton>(finestra, "Singola sezione")->click();
        Premi(finestra, "Visualizza");
    };
    NelleFinestre(aree, {scegliAree, [&](QDialog& testo) { Leggi(testo); }});
    EXPECT_TRUE(Testo.contains("Calcolo fra gli strati: Progetto e Terreno")) << Testo.toStdString();
    EXPECT_EQ(Testo.count("CALCOLO AREA SEZIONE"), 1);

    NellaFinestra(volumi, [&](QDialog& finestra) {
        EXPECT_EQ(Campo<QComboBox>(finestra, "Calcolo :")->currentIndex(), 1);
        EXPECT_EQ(finestra.findChild<GrigliaTabella*>()->model()->rowCount(), 2);
        Digita(finestra, 2, "Terreno", "*Quota massima*");
        const size_t prima = Voce.Messaggi.size();
        Voce.Risposte = {RispostaSi};
        Premi(finestra, "Elimina tutto");
        EXPECT_EQ(Voce.Messaggi.size(), prima + 1);
        EXPECT_EQ(finestra.findChild<GrigliaTabella*>()->model()->rowCount(), 0);
        Voce.Risposte = {RispostaSi};
        Premi(finestra, "Annulla");
    });
    EXPECT_EQ(LeggiTabella(Prova.File(ArchivioCoppie))->Righe(), 2) << "Annulla changes nothing";
}

TEST_F(FinestreAreeVolumi, OpenWhereNoListCanBeWritten) {
    ASSERT_TRUE(QDir().mkpath(Prova.File(ArchivioCoppie)));
    NelleFinestre(
        [this] { CalcoloVolumi<FormulaVolumi::Classica>(editor, Prova, nullptr); },
        {[](QDialog& finestra) { Premi(finestra, "Visualizza"); }, [&](QDialog& testo) { Leggi(testo); }});
    EXPECT_TRUE(Testo.contains("TOTALE mc.")) << Testo.toStdString();

    ScriviFile(Cartella.path() + "/struct.inf", "[PUNTI]\r\n");
    CalcoloVolumi<FormulaVolumi::Classica>(editor, Prova, nullptr);
    EXPECT_TRUE(Voce.Messaggi.back().startsWith("Mancano le informazioni sulla creazione del file"));
}
