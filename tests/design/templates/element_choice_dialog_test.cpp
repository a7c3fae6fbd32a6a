#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QListWidget>

#include "design/templates/element_archive.h"
#include "design/templates/template_dialogs.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

class ElementChoice : public ConLavoro {
 protected:
    std::optional<SceltaRaccordo> Scegli(const ElementoCatena& attuale, bool daCambiare,
                                         const std::function<void(QDialog&)>& passi) {
        std::optional<SceltaRaccordo> scelta;
        NellaFinestra(
            [&] { scelta = ScegliElementiRaccordo(nullptr, Prova, attuale, daCambiare, true, Voce); }, passi);
        return scelta;
    }
};

TEST_F(ElementChoice, GivesWhatTheUserChoseAndOffersItAgain) {
    const auto prima = Scegli({}, false, [](QDialog& finestra) {
        Campo<QListWidget>(finestra, "Elementi")->setCurrentRow(1);
        Campo<QComboBox>(finestra, "Condizione per il dislivello")->setCurrentIndex(2);
        Campo<QAbstractButton>(finestra, "Parte sinistra")->setChecked(false);
        Premi(finestra, "Somma agli estremi");
    });
    ASSERT_TRUE(prima);
    EXPECT_EQ(prima->Azione, SceltaRaccordo::SommaAgliEstremi);
    EXPECT_FALSE(prima->Sinistra);
    EXPECT_TRUE(prima->Destra);
    EXPECT_EQ(ScriviElementoCatena(prima->Elemento),
              QString::fromUtf8("0§A1§Riporto 2su1§2#0#999999.999#§0###"));

    const auto poi = Scegli(prima->Elemento, false, [](QDialog& finestra) { Premi(finestra, "Inserisci"); });
    ASSERT_TRUE(poi);
    EXPECT_EQ(poi->Azione, SceltaRaccordo::Inserisci);
    EXPECT_EQ(poi->Elemento, prima->Elemento);
}

TEST_F(ElementChoice, AnElementIsChangedWithItsConditions) {
    const ElementoCatena cunetta =
        LeggiElementoCatena(QString::fromUtf8("4§A3§Cunetta alla francese§3#-999999.999#1.5#§3#2#8#"));
    auto scelta = Scegli(cunetta, true, [](QDialog& finestra) {
        EXPECT_EQ(Campo<QComboBox>(finestra, "Condizione per il dislivello")->currentText(),
                  "Solo se dislivello minore di m.");
        EXPECT_FALSE(Campo(finestra, "Parte destra")->isVisible());
        auto* minore = Campo<QLineEdit>(finestra, "Minore di m.:");
        EXPECT_EQ(minore->text(), "1.5");
        minore->setText("uno");
        Premi(finestra, "Sostituisci");
        EXPECT_TRUE(finestra.isVisible());
        minore->setText("0.75");
        Premi(finestra, "Sostituisci");
    });
    ASSERT_TRUE(scelta);
    EXPECT_EQ(scelta->Azione, SceltaRaccordo::Sostituisci);
    ElementoCatena atteso = cunetta;
    atteso.Dislivello.Limiti.Massimo = 0.75;
    EXPECT_EQ(scelta->Elemento, atteso);

    scelta = Scegli(cunetta, true, [](QDialog& finestra) { Premi(finestra, "Elimina"); });
    ASSERT_TRUE(scelta);
    EXPECT_EQ(scelta->Azione, SceltaRaccordo::Elimina);
}

TEST_F(ElementChoice, DeletingAsksFirstAndLeavesTheOthers) {
    const QString elimina = "Cancella l'elemento selezionato";
    const auto quanti = [&] { return ArchivioElementi(Prova).Elenco("A1").size(); };
    const size_t tutti = quanti();
    Voce.Risposte = {RispostaNo, RispostaSi};
    Scegli({}, false, [&](QDialog& finestra) {
        Premi(finestra, elimina);
        EXPECT_EQ(quanti(), tutti);
        Premi(finestra, elimina);
    });
    EXPECT_EQ(quanti(), tutti);
    EXPECT_TRUE(Voce.Messaggi.back().contains("anche nell'archivio globale"));
    EXPECT_EQ(Voce.Messaggi.size(), 3u);

    // Where changes always reach the shared archive the question says so, and what else it does.
    const Progetto progetto = {{1, {.Destra = {{1, "A1", "Riporto 1su1"}}}}};
    ScriviFile(Prova.File(ArchivioAssegnazioni), ScriviProgetto(progetto, Prova.Nome));
    FileIni(FileIniPrincipale()).Scrivi({{"ParametriVari", "Cancellazioni", 1}});
    Voce.Risposte = {RispostaNo};
    Scegli({.Categoria = "A1", .Elemento = "Riporto 1su1"}, false,
           [&](QDialog& finestra) { Premi(finestra, elimina); });
    EXPECT_TRUE(Voce.Messaggi.back().contains("che lo usano: 1")) << Voce.Messaggi.back().toStdString();
    EXPECT_TRUE(Voce.Messaggi.back().contains("per tutti i lavori"));
    FileIni(FileIniPrincipale()).Scrivi({{"ParametriVari", "Cancellazioni", 0}});
    // One that only the job has is gone.
    ASSERT_TRUE(ArchivioElementi(Prova).Salva({"A1", "Sua", "", {{2, {{0, 0}, {1, 1}}}}}, false));
    Voce.Risposte = {RispostaSi};
    Scegli({.Categoria = "A1", .Elemento = "Sua"}, false,
           [&](QDialog& finestra) { Premi(finestra, elimina); });
    EXPECT_EQ(quanti(), tutti);
}

// A job has some of its own; another one has made one for all.
TEST_F(ElementChoice, OffersWhatTheJobLacksBesideItsOwn) {
    const auto pendenza = [](double quota) {
        return std::map<int, RigheElemento>{{2, {{0, 0}, {1, quota}}}};
    };
    ASSERT_TRUE(ArchivioElementi(Prova).Salva({"A2", "banchina 1m", "mia", pendenza(1)}, false));
    ASSERT_TRUE(CreaLavoro({Cartella.path() + '/', "ALTRO"}, Voce));
    ASSERT_TRUE(
        ArchivioElementi({Cartella.path() + '/', "ALTRO"}).Salva({"A2", "Nuova", "", pendenza(2)}, true));
    QStringList elenco;
    for (const auto& voce : ArchivioElementi(Prova).Elenco("A2")) elenco += voce.Testo();
    EXPECT_EQ(elenco, QStringList({"banchina 1m - mia", "Nuova"}));
    ASSERT_TRUE(ArchivioElementi(Prova).Conserva({{1, {.Destra = {{1, "A2", "Nuova"}}}}}));
    EXPECT_TRUE(Prova.Dati().Contiene("A2_Nuova", "S2"));
}

// The condition that was used last is offered again only where conditions are asked for.
TEST_F(ElementChoice, WithoutConditionsThereAreNone) {
    std::optional<SceltaRaccordo> scelta;
    NellaFinestra(
        [&] {
            scelta = ScegliElementiRaccordo(
                nullptr, Prova,
                LeggiElementoCatena(QString::fromUtf8("0§A1§Riporto 2su1§2#0#999999.999#§0###")), false,
                false, Voce);
        },
        [](QDialog& finestra) { Premi(finestra, "Inserisci"); });
    ASSERT_TRUE(scelta);
    EXPECT_EQ(scelta->Elemento.Dislivello.Quale, 0);
}

}  // namespace
