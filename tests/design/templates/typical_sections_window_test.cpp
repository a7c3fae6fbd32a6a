#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QListWidget>

#include "design/templates/section_preview_widget.h"
#include "design/templates/stored_project.h"
#include "design/templates/template_dialogs.h"
#include "design/templates/typical_sections.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

// Two sections on a slope, with a grade line only known at the axis.
class FinestraTipi : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ListaSezioni sezioni;
        for (const double progressiva : {0.0, 50.0}) {
            RSez& s = sezioni.emplace_back();
            s.Testa.Tratto = 1, s.Testa.ProgTot = s.Testa.Progres = progressiva;
            s.Testa.NomeSez = "s" + QString::number(sezioni.size());
            for (const auto& [strato, distanza, quota] :
                 {std::tuple(1, -20.0, 104.0), {1, 20.0, 96.0}, {2, 0.0, 100.0}, {4, 3.0, 90.0}}) {
                RPSez& p = s.Punti.emplace_back();
                p.Strato = strato, p.DAsse = distanza, p.Quota = quota;
            }
        }
        ArchiviaSezioni(sezioni);
    }
    void Apri(const std::function<void(QDialog&)>& passi) {
        NellaFinestra([&] { ImpostaSezioniProgetto(editor, Prova, nullptr); }, passi);
    }
    QString Progetto(int sezione) const {
        QStringList punti;
        for (const RPSez& p : Letti<RPSez>(ArchivioSezioni))
            if (p.Sezione == sezione && p.Strato == 2)
                punti += TestoReale(p.DAsse, 2) + ' ' + TestoReale(*p.Quota, 2);
        return punti.join(", ");
    }
};

void Scrivi(QDialog& finestra, const QString& campo, const char* testo) {
    auto* dove = Campo<QLineEdit>(finestra, campo);
    ASSERT_TRUE(dove) << campo.toStdString();
    dove->setFocus();
    dove->setText(testo);
    dove->editingFinished();
}

void Scegli(QDialog& finestra, const QString& testo) {
    for (auto* scelta : finestra.findChildren<QComboBox*>())
        if (const int indice = scelta->findText(testo); indice >= 0) {
            scelta->setCurrentIndex(indice);
            scelta->activated(indice);
            return;
        }
    FAIL() << testo.toStdString();
}

}  // namespace

TEST_F(FinestraTipi, ConditionsDesignAllSections) {
    Apri([&](QDialog& finestra) {
        auto* elenco = finestra.findChild<QListWidget*>();
        EXPECT_EQ(elenco->count(), 1);
        Scegli(finestra, "Tipo B - Piattaforma 7.00 m a due falde");
        Scegli(finestra, "Pendenza");
        Scrivi(finestra, "Pendenza costante della sezione", "-0.5");
        Scrivi(finestra, "<= Delta quota", "0");
        EXPECT_EQ(elenco->item(0)->text(), "(<>) DQ>0 ");
        Premi(finestra, "Duplica");
        Scrivi(finestra, "<= Delta quota", "");
        Scrivi(finestra, "Pendenza costante della sezione", "uno");
        EXPECT_EQ(MessaggioVisibile(finestra), "Inserire un numero");
        Scrivi(finestra, "Pendenza costante della sezione", "1");
        Scegli(finestra, "Somma autom. tutte sezioni");
        Premi(finestra, "Inserisci");
        EXPECT_EQ(Voce.Messaggi, std::vector<QString>{"Sezioni con il nuovo progetto: 2"});
        EXPECT_EQ(Progetto(1), "0.00 100.00");  // not before Ok
        Premi(finestra, "Ok");
    });
    for (const int sezione : {1, 2})
        EXPECT_EQ(Progetto(sezione), "-4.50 100.91, -3.50 99.91, 0.00 100.00, 3.50 99.91, 4.50 99.41");
    const SezioniTipo tipi = LeggiSezioniTipo(Prova.Dati());
    EXPECT_EQ(tipi.Piattaforma, "Tipo B");
    EXPECT_EQ(tipi.Condizioni.size(), 2u);

    // An element that was deleted since is named where it is missed.
    SezioniTipo senza = tipi;
    senza.Condizioni[0].CiglioFine = "Via";
    ASSERT_TRUE(ScriviSezioniTipo(Prova.Dati(), senza));
    Apri([](QDialog& finestra) {
        EXPECT_EQ(MessaggioVisibile(finestra), "Manca nell'archivio: Fine ciglio Via");
    });

    // Of one section the design goes; its axis and what stands on other layers stay.
    Voce.Risposte = {RispostaSi};
    Apri([&](QDialog& finestra) {
        EXPECT_EQ(finestra.findChild<QListWidget*>()->count(), 2);
        Premi(finestra, "Elimina progetto");
        Premi(finestra, "Ok");
    });
    EXPECT_EQ(Progetto(1), "0.00 100.00");
    EXPECT_EQ(Progetto(2).count(','), 4);
    EXPECT_EQ(Letti<RPSez>(ArchivioSezioni).size(), 4u + 8u);
}

TEST_F(FinestraTipi, AskBeforeTheyReplaceAnotherDesign) {
    const auto inserisci = [this] {
        Apri([this](QDialog& finestra) {
            Scegli(finestra, "Somma autom. tutte sezioni");
            Premi(finestra, "Inserisci");
            Premi(finestra, "Ok");
            if (!finestra.isVisible()) return;
            Voce.Risposte = {RispostaSi};
            finestra.reject();
        });
    };
    inserisci();
    const QString tipico = Progetto(1);
    const ::Progetto assegnate = {{1, {"", "Tipo B", {}, {}, {}}}};
    Voce.Messaggi.clear();
    EXPECT_FALSE(SalvaProgetto(Prova, assegnate, Voce));
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].contains("ELEMENTI DI PROGETTO") && Voce.Messaggi[0].contains("s1"));
    EXPECT_EQ(Progetto(1), tipico);
    Voce.Risposte = {RispostaSi};
    ASSERT_TRUE(SalvaProgetto(Prova, assegnate, Voce));
    const QString assegnato = Progetto(1);
    EXPECT_NE(assegnato, tipico);

    Voce.Messaggi.clear();
    inserisci();
    ASSERT_EQ(Voce.Messaggi.size(), 3u);
    EXPECT_TRUE(Voce.Messaggi[1].contains("DEFINIZIONE DEL PROGETTO"));
    EXPECT_TRUE(Voce.Messaggi[2].contains("Abbandonare"));
    EXPECT_EQ(Progetto(1), assegnato);
    Voce.Risposte = {RispostaOk, RispostaSi};
    inserisci();
    EXPECT_EQ(Progetto(1), tipico);
    Voce.Messaggi.clear();
    AggiornaProgetto(Prova, Voce);
    EXPECT_TRUE(Voce.Messaggi.empty()) << "nobody builds the former design again";
}

TEST_F(FinestraTipi, NameTheSectionsThatAreOlderThanWhatTheyStandOn) {
    // A grade line from one section to the other.
    const auto quote = [this](double prima) {
        Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
        for (ElementoPercorso& e : percorso) e.Liv = 1, e.QProg = e.Progres == 0 ? prima : 100;
        Archivia(ArchivioPercorso, percorso);
    };
    quote(100);
    Apri([](QDialog& finestra) {
        Scegli(finestra, "Somma autom. tutte sezioni");
        Premi(finestra, "Inserisci");
        Premi(finestra, "Ok");
    });
    const ListaSezioni fatte =
        CaricaSezioni(Letti<ElementoPercorso>(ArchivioPercorso), *LeggiTabella(Prova.File(ArchivioSezioni)));
    Voce.Messaggi.clear();
    AggiornaProgetto(Prova, Voce);
    EXPECT_TRUE(Voce.Messaggi.empty());
    EXPECT_TRUE(TipicheSenzaSegno(Prova, fatte).empty());

    quote(100.5);
    AggiornaProgetto(Prova, Voce);
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].contains("ELEMENTI DI PROGETTO") && Voce.Messaggi[0].contains(": s1\n"))
        << Voce.Messaggi[0].toStdString();

    // Made before there were marks, they can only be named.
    Prova.Dati().Scrivi({VoceSegniTipici({})});
    EXPECT_EQ(TipicheSenzaSegno(Prova, fatte), (std::set<int>{1, 2}));
}

TEST_F(FinestraTipi, ThePreviewFillsAWindowOfItsOwn) {
    Apri([](QDialog& finestra) {
        Premi(finestra, "Tutto schermo");
        QDialog* intera = nullptr;
        for (auto* figlia : finestra.findChildren<QDialog*>()) intera = figlia;
        ASSERT_TRUE(intera && intera->isVisible());
        const auto* vista = intera->findChild<AnteprimaSezione*>();
        const QPointF prima = vista->SezioneASchermo({0, 0});
        Premi(*intera, "Sposta di un metro a destra la vista della sezione");
        EXPECT_NE(vista->SezioneASchermo({0, 0}), prima);
        Premi(*intera, "Centra la vista della sezione");
        EXPECT_EQ(vista->SezioneASchermo({0, 0}), prima);
        // It takes clicks beside the modal window.
        ASSERT_TRUE(QTest::qWaitForWindowExposed(intera));
        const auto* chiudi = Campo<QAbstractButton>(*intera, "Chiudi");
        QTest::mouseClick(intera->windowHandle(), Qt::LeftButton, {},
                          chiudi->mapTo(intera, chiudi->rect().center()));
        EXPECT_FALSE(intera->isVisible());
        EXPECT_TRUE(finestra.isVisible());
    });
}
