#include "design/sections/section_commands.h"

#include <gtest/gtest.h>

#include "design/sections/section_cases.h"
#include "design/sections/section_marks.h"
#include "jobs/archives/sections.h"
#include "jobs/layers.h"
#include "platform/messages.h"
#include "support/test_job.h"

namespace {

class ComandiSezioni : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        Percorso percorso;
        for (const int codice : {1, 2, 3}) {
            ElementoPercorso e;
            e.Tratto = 1, e.Tipo = Elemento::Sezione, e.CodSez = codice, e.QProg = 50;
            percorso.push_back(e);
        }
        Archivia(ArchivioPercorso, percorso);
    }

    // The layer and the elevation of each point; 0 for none.
    std::vector<std::pair<int, double>> Quote() {
        std::vector<std::pair<int, double>> quote;
        for (const RPSez& p : Letti<RPSez>(ArchivioSezioni))
            quote.emplace_back(p.Strato, p.Quota.value_or(0));
        return quote;
    }
    std::set<int> Corrette() {
        std::set<int> corrette;
        for (const auto& [sezione, segno] : SezioniCorrette(Prova, Letti<RPSez>(ArchivioSezioni)))
            corrette.insert(sezione);
        return corrette;
    }
};

using Quote_ = std::vector<std::pair<int, double>>;

}  // namespace

TEST_F(ComandiSezioni, DeleteTheDesignOrWhatWasComputed) {
    const PuntiSezione punti = {
        {.Sezione = 1, .Strato = 1, .Quota = 1},
        {.Sezione = 1, .Strato = 2, .DAsse = 5e-8, .Quota = 2},
        {.Sezione = 1, .Strato = 2, .Origin = "AA", .DAsse = 3, .Quota = 3},
        {.Sezione = 2, .Strato = 1, .Origin = " cc", .DAsse = 3, .Quota = 4},
        {.Sezione = 2, .Strato = 5, .Quota = 5},
    };
    Archivia(ArchivioSezioni, punti);
    Voce.Risposte = {RispostaAnnulla, RispostaNo};
    CancellaDatiProgetto(Prova, Voce);
    EXPECT_EQ(Quote().size(), 5);
    CancellaDatiProgetto(Prova, Voce);
    EXPECT_EQ(Quote(), (Quote_{{1, 1}, {2, 2}, {1, 4}}));
    EXPECT_EQ(Voce.Messaggi.back(), "Sono stati eliminati 2 punti");
    Voce.Risposte = {RispostaSi, RispostaOk, RispostaSi};
    CancellaDatiProgetto(Prova, Voce);
    EXPECT_EQ(Quote(), (Quote_{{1, 1}, {1, 4}}));

    Archivia(ArchivioSezioni, punti);
    CancellaPuntiCalcolati(Prova, Voce);
    EXPECT_EQ(Quote(), (Quote_{{1, 1}, {2, 2}, {2, 3}, {5, 5}}));
}

// The answer counts for what the user was asked about.
TEST_F(ComandiSezioni, AskAgainWhenSomebodyHasChangedTheJobMeanwhile) {
    class Distratto : public InterlocutoreMuto {
     public:
        explicit Distratto(std::function<void()> altri) : Altri(std::move(altri)) {}
        Risposta Messaggio(const QString& testo, int stile, const QString& titolo) override {
            if (Messaggi.empty()) Altri();
            return InterlocutoreMuto::Messaggio(testo, stile, titolo);
        }

     private:
        std::function<void()> Altri;
    };
    const std::function<void(Interlocutore&)> comandi[] = {
        [this](Interlocutore& voce) { CancellaDatiProgetto(Prova, voce); },
        [this](Interlocutore& voce) { CancellaPuntiCalcolati(Prova, voce); },
        [this](Interlocutore& voce) { CancellaSezioni(Prova, {1}, CheCosa::Sezioni, voce); },
        [this](Interlocutore& voce) { EliminaDatiLavoro(Prova, voce); },
    };
    for (const auto& comando : comandi) {
        Archivia(ArchivioSezioni, PuntiSezione{{.Sezione = 1, .Strato = 1}});
        Distratto voce([this] {
            Archivia(ArchivioSezioni, PuntiSezione{{.Sezione = 1, .Strato = 2, .Origin = "CC", .DAsse = 3}});
        });
        voce.Risposte = {RispostaSi, RispostaNo};
        if (&comando == comandi) voce.Risposte[1] = RispostaAnnulla;
        comando(voce);
        ASSERT_EQ(voce.Messaggi.size(), 2u);
        EXPECT_EQ(voce.Messaggi[1], "Nel frattempo qualcuno ha cambiato PROVA.QES.\n\n" + voce.Messaggi[0]);
        EXPECT_EQ(Letti<RPSez>(ArchivioSezioni).size(), 1u);
    }
}

TEST_F(ComandiSezioni, DeleteSectionsWithTheirPoints) {
    Archivia(
        ArchivioSezioni,
        PuntiSezione{{.Sezione = 1, .Strato = 1}, {.Sezione = 2, .Strato = 1}, {.Sezione = 3, .Strato = 1}});
    CancellaSezioni(Prova, {1, 3}, CheCosa::Sezioni, Voce);
    EXPECT_EQ(Letti<RPSez>(ArchivioSezioni).size(), 3) << "not without a yes";
    Voce.Risposte = {RispostaSi, RispostaSi};
    CancellaSezioni(Prova, {3}, CheCosa::SoloPunti, Voce);
    EXPECT_TRUE(Voce.Messaggi.back().startsWith("Tutti i punti delle sezioni"));
    EXPECT_EQ(Letti<RPSez>(ArchivioSezioni).size(), 2);
    EXPECT_EQ(Letti<ElementoPercorso>(ArchivioPercorso).size(), 3);
    CancellaSezioni(Prova, {1, 3}, CheCosa::Sezioni, Voce);
    ASSERT_EQ(Letti<RPSez>(ArchivioSezioni).size(), 1);
    ASSERT_EQ(Letti<ElementoPercorso>(ArchivioPercorso).size(), 1);
    EXPECT_EQ(Letti<ElementoPercorso>(ArchivioPercorso)[0].CodSez, 2);
}

TEST_F(ComandiSezioni, CoordinatesMustAgreeWithTheDistance) {
    const double est = 1'650'000, nord = 4'870'000;
    Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    percorso[0].VI = Punto3(est - 20, nord), percorso[0].VF = Punto3(est + 20, nord);
    Archivia(ArchivioPercorso, percorso);
    Archivia(ArchivioSezioni,
             PuntiSezione{
                 {.Sezione = 1, .Strato = 1},  // typed: its coordinates are those of the next
                 {.Sezione = 1, .Strato = 2, .Est = est, .Nord = nord},
                 {.Sezione = 1, .Strato = 1, .Est = est + 10.002, .Nord = nord, .DAsse = -10},
                 {.Sezione = 1, .Strato = 1, .Est = est + 10.003, .Nord = nord, .DAsse = 10},
                 {.Sezione = 1, .Strato = 1, .Est = est + 8, .Nord = nord + 1, .DAsse = 8},  // beside it
                 {.Sezione = 2, .Strato = 1},
                 {.Sezione = 2, .Strato = 1, .Est = est, .Nord = nord, .DAsse = 10},
                 {.Sezione = 3, .Strato = 1, .Est = est, .Nord = nord, .DAsse = 10},
             });
    Voce.Risposte = {RispostaSi};
    VerificaCoordinateSezioni(Prova, Voce);
    std::vector<double> trovate;
    for (const RPSez& p : Letti<RPSez>(ArchivioSezioni))
        if (p.DAsse != 0) trovate.push_back(p.Est);
    std::ranges::sort(trovate);
    EXPECT_EQ(trovate, (std::vector<double>{0, est, est, est + 8, est + 10.002}))
        << "without an axis to compare with they stay";
    EXPECT_EQ(Voce.Righe.size(), 2);
    EXPECT_TRUE(Voce.Messaggi.back().contains("modificati 1 punti su 1 sezioni."));
}

TEST_F(ComandiSezioni, ALayerIsCopiedWithOtherElevations) {
    ListaStrati strati = CaricaStrati(Prova);
    strati.push_back({"Mese", 3, TipoDaOrdinare, StratoProgetto});
    ASSERT_TRUE(SalvaStrati(Prova, strati));
    const PuntiSezione punti = {{.Sezione = 1, .Strato = 3, .Origin = "AA", .Quota = 100},
                                {.Sezione = 1, .Strato = 3, .DAsse = 5},
                                {.Sezione = 2, .Strato = 3, .Quota = 200},
                                {.Sezione = 2, .Strato = 2, .Quota = 7}};
    Archivia(ArchivioSezioni, punti);
    const QuoteStrato mezzoMetro{StratoProgetto, {1}, 1, 0.5};
    Voce.Risposte = {RispostaNo};
    EXPECT_TRUE(DuplicaStrato(Prova, 3, mezzoMetro, Voce));
    EXPECT_EQ(Quote(), (Quote_{{3, 100}, {3, 0}, {3, 200}, {2, 7}, {2, 100.5}, {2, 0}}));
    EXPECT_EQ(Letti<ElementoPercorso>(ArchivioPercorso)[0].QProg, 100.5);
    EXPECT_EQ(Letti<RPSez>(ArchivioSezioni)[4].Autore(), AutorePunto::Utente)
        << "it doesn't go when the design is made anew";

    Voce.Risposte = {RispostaAnnulla};
    EXPECT_FALSE(DuplicaStrato(Prova, 3, mezzoMetro, Voce));
    EXPECT_EQ(Quote().size(), 6u);
    Voce.Risposte = {RispostaSi};
    EXPECT_TRUE(DuplicaStrato(Prova, 3, mezzoMetro, Voce));
    EXPECT_EQ(Quote(), (Quote_{{3, 100}, {3, 0}, {3, 200}, {2, 7}, {2, 100.5}, {2, 0}}))
        << "the other section keeps its own";

    Voce.Messaggi.clear();
    EXPECT_TRUE(CambiaQuoteStrato(Prova, {3, {1, 2, 3}, -1, 0}, Voce));
    EXPECT_FALSE(CambiaQuoteStrato(Prova, {3, {1}, 1, SenzaQuota}, Voce)) << "not without a yes";
    Voce.Risposte = {RispostaSi};
    EXPECT_TRUE(CambiaQuoteStrato(Prova, {3, {1}, 1, SenzaQuota}, Voce));
    EXPECT_TRUE(CambiaQuoteStrato(Prova, {3, {1, 2}, 1, 0}, Voce));
    const QString perse =
        "Senza un valore da aggiungere lo strato Mese perde le sue quote nelle sezioni scelte (1).\n\n"
        "Continuare?";
    EXPECT_EQ(Voce.Messaggi, (std::vector<QString>{"Quote dello strato Mese cambiate in 2 sezioni", perse,
                                                   perse, "Quote dello strato Mese cambiate in 1 sezione",
                                                   "Nessuna quota dello strato Mese è cambiata"}));
    EXPECT_EQ(Quote(), (Quote_{{3, 0}, {3, 0}, {3, -200}, {2, 7}, {2, 100.5}, {2, 0}}));
    EXPECT_FALSE(CambiaQuoteStrato(Prova, {3, {2}, 1e18, 0}, Voce));
    EXPECT_EQ(Quote()[2].second, -200);
    EXPECT_FALSE(DuplicaStrato(Prova, 3, {4, {2}, 1, SenzaQuota}, Voce));
    EXPECT_TRUE(Voce.Messaggi.back().contains("la copia sullo strato")) << "the original keeps its own";
    EXPECT_EQ(Quote().size(), 6u);
}

// A foundation keeps the order of its points: of a design with a ditch typed last it gets the line.
TEST_F(ComandiSezioni, OnAFoundationTheCopyRunsAsItsLine) {
    constexpr int Scavo = 3, Opera = 4, Cordolo = 5;
    ListaStrati strati = CaricaStrati(Prova);
    strati.push_back({"Fondo scavo", Scavo, TipoFondazione, StratoProgetto});
    strati.push_back({"Opera", Opera, TipoStruttura, StratoProgetto});
    strati.push_back({"Cordolo", Cordolo, TipoStrada, StratoProgetto});
    ASSERT_TRUE(SalvaStrati(Prova, strati));
    const std::vector<Punto> strada = {{-3, 100}, {0, 100}, {3, 100}, {-4, 99}, {-5, 100}},
                             inFila = {{-5, 100}, {-4, 99}, {-3, 100}, {0, 100}, {3, 100}},
                             cordolo = {{4, 100}, {4, 100.3}, {3.5, 100.3}, {3.5, 100}, {4, 100}};
    const struct {
        int Da, Su;
        std::vector<Punto> Attesa;
    } casi[] = {{StratoProgetto, Scavo, inFila}, {StratoProgetto, Opera, strada}, {Cordolo, Scavo, cordolo}};
    for (const auto& [da, su, attesa] : casi) {
        PuntiSezione punti;
        for (const int sezione : {1, 2}) {
            AggiungiStrato(punti, StratoProgetto, strada);
            AggiungiStrato(punti, Cordolo, cordolo);
            for (RPSez& p : punti) p.Tratto = 1, p.Sezione = p.Sezione ? p.Sezione : sezione;
        }
        Archivia(ArchivioSezioni, punti);
        EXPECT_TRUE(DuplicaStrato(Prova, da, {su, {1, 2}}, Voce));
        punti = Letti<RPSez>(ArchivioSezioni);
        for (const int sezione : {1, 2}) {
            PuntiSezione suoi = punti;
            std::erase_if(suoi, [=](const RPSez& p) { return p.Sezione != sezione; });
            EXPECT_TRUE(LineaStrato(suoi, su) == attesa) << da << ' ' << su;
        }
    }
}

// Who then builds the sections again is asked about what he has changed. The design itself rises with its
// grade line, and what was measured was never built.
TEST_F(ComandiSezioni, APavementThatIsChangedWasCorrectedByHand) {
    constexpr int Fondazione = 3, Mese = 4;
    ListaStrati strati = CaricaStrati(Prova);
    strati.push_back({"Fondazione", Fondazione, TipoFondazione, StratoProgetto});
    strati.push_back({"Mese", Mese, TipoDaOrdinare, StratoProgetto});
    ASSERT_TRUE(SalvaStrati(Prova, strati));
    const struct {
        int Strato;
        double Aggiunta;
        int Da;  // 0: in place
        std::set<int> Corrette;
    } casi[] = {{Fondazione, -0.1, 0, {1}},
                {Fondazione, 0, 0, {}},
                {StratoProgetto, 1, 0, {}},
                {StratoTerreno, 1, 0, {}},
                {Mese, 1, 0, {}},
                {Fondazione, -0.6, StratoProgetto, {1}},
                {Mese, 0, StratoProgetto, {}},
                {Mese, 0, StratoTerreno, {}}};
    for (const auto& caso : casi) {
        SCOPED_TRACE(testing::Message() << caso.Strato << ' ' << caso.Aggiunta << ' ' << caso.Da);
        PuntiSezione punti;
        for (const int sezione : {1, 2})
            for (const auto& [strato, autore] : {std::pair(int(StratoTerreno), ""),
                                                 {int(StratoProgetto), DelProgetto},
                                                 {Fondazione, DelProgetto},
                                                 {Mese, ""}})
                punti.push_back(
                    {.Tratto = 1, .Sezione = sezione, .Strato = strato, .Origin = autore, .Quota = 50});
        Archivia(ArchivioSezioni, punti);
        Prova.Dati().Scrivi({VoceCorrette({})});
        Voce.Risposte = {RispostaSi};
        const QuoteStrato quote{caso.Strato, {1}, 1, caso.Aggiunta};
        EXPECT_TRUE(caso.Da ? DuplicaStrato(Prova, caso.Da, quote, Voce)
                            : CambiaQuoteStrato(Prova, quote, Voce));
        EXPECT_EQ(Corrette(), caso.Corrette);
    }
}

TEST_F(ComandiSezioni, WhoTakesHisCorrectionBackHasCorrectedNothing) {
    PuntiSezione punti;
    for (const int sezione : {1, 2})
        for (const double distanza : {-3.5, 3.5})
            punti.push_back({.Sezione = sezione,
                             .Strato = 3,
                             .Origin = DelProgetto,
                             .DAsse = distanza,
                             .Quota = 101.1236});
    const struct {
        const char* Passo;
        std::function<void()> Cambia;
        std::set<int> Corrette;
    } passi[] = {
        {"lowered in both", [&] { *punti[0].Quota -= 0.3, *punti[3].Quota -= 0.3; }, {1, 2}},
        {"half of it is taken back", [&] { *punti[0].Quota += 0.1; }, {1, 2}},
        {"typed as the window has shown it", [&] { punti[0].Quota = 101.124; }, {2}},
        {"a note", [&] { punti[0].Nota = "muro"; }, {1, 2}},
        {"another one", [&] { punti[0].Nota = "muro di Rossi"; }, {1, 2}},
        {"a label in its place", [&] { punti[0].Nota.clear(), punti[0].Punto = "A"; }, {1, 2}},
        {"neither", [&] { punti[0].Punto.clear(); }, {2}},
        {"taken back in another order", [&] { *punti[3].Quota += 0.3, std::swap(punti[2], punti[3]); }, {}},
        {"noted without a mark", [&] { Prova.Dati().Scrivi("PROGETTO", "Corrette", "1"); }, {1}},
        {"corrected again", [&] { *punti[0].Quota += 0.1; }, {1}},
        {"nobody knows what was there before", [&] { *punti[0].Quota -= 0.1; }, {1}},
    };
    const auto corretteDopo = [&](const std::function<void()>& cambia) {
        const Tabella prima = *LeggiTabella(Prova.File(ArchivioSezioni));
        cambia();
        Archivia(ArchivioSezioni, punti);
        Prova.Dati().Scrivi({VoceCorrette(Prova, prima, *LeggiTabella(Prova.File(ArchivioSezioni)))});
        return Corrette();
    };
    Archivia(ArchivioSezioni, punti);
    const PuntiSezione costruiti = punti;
    for (const auto& passo : passi) EXPECT_EQ(corretteDopo(passo.Cambia), passo.Corrette) << passo.Passo;

    Archivia(ArchivioSezioni, punti = costruiti);
    Prova.Dati().Scrivi({VoceCorrette({})});
    corretteDopo([&] { *punti[0].Quota -= 0.1; });
    for (RPSez& p : punti) *p.Quota += 0.5;
    Archivia(ArchivioSezioni, punti);
    EXPECT_EQ(corretteDopo([&] { punti = costruiti; }), (std::set{1, 2})) << "the road has risen meanwhile";
}

// The last month was projected, and the first survey comes back: the profile has its ground, too.
TEST_F(ComandiSezioni, AnotherGroundTakesWhatWasProjectedBetweenItsSections) {
    Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    for (ElementoPercorso& e : percorso) e.Progres = 20 * (e.CodSez - 1), e.VC.Est = e.Progres;
    for (const double progressiva : {-10., 10., 30.})
        for (const char tipo : {Elemento::Punto, Elemento::Vertice}) {
            ElementoPercorso e;
            e.Tratto = 1, e.Tipo = tipo, e.Progres = progressiva, e.VC.Est = progressiva, e.VC.Quota = 98;
            if (tipo == Elemento::Punto) e.Gener = "D";
            percorso.push_back(e);
        }
    std::ranges::stable_sort(percorso, {}, &ElementoPercorso::Progres);
    for (const char* genere : {"D", "M"}) {  // another stretch, that has no sections
        ElementoPercorso& e = percorso.emplace_back(percorso.front());
        e.Tratto = 2, e.Tipo = Elemento::Punto, e.Progres = 50, e.VC.Quota = 98, e.Gener = genere;
    }
    Archivia(ArchivioPercorso, percorso);
    Archivia(ArchivioSezioni, PuntiSezione{{.Sezione = 1, .Strato = StratoTerreno, .Quota = 98},
                                           {.Sezione = 1, .Strato = 3, .Quota = 100}});
    Voce.Risposte = {RispostaSi};
    EXPECT_TRUE(DuplicaStrato(Prova, 3, {StratoTerreno, {1}, 1, 0}, Voce));
    std::vector<std::pair<double, bool>> resta;  // besides the sections
    for (const ElementoPercorso& e : Letti<ElementoPercorso>(ArchivioPercorso))
        if (e.Tipo != Elemento::Sezione) resta.emplace_back(e.Progres, e.VC.Quota.has_value());
    EXPECT_EQ(resta, (std::vector<std::pair<double, bool>>{
                         {-10, false}, {10, false}, {30, true}, {30, true}, {50, true}, {50, true}}));
}

// A quarry beside a road: each month lies on a layer as the program offers it.
TEST_F(ComandiSezioni, TheDesignGoesAndTheMonthsAreAskedAboutApart) {
    ListaStrati strati = CaricaStrati(Prova);
    strati.push_back({"Mese 1", 3, TipoDaOrdinare, StratoProgetto});
    strati.push_back({"Usura", 4, TipoStrada, StratoProgetto});
    ASSERT_TRUE(SalvaStrati(Prova, strati));
    Archivia(ArchivioSezioni,
             PuntiSezione{{.Sezione = 1, .Strato = 1, .DAsse = 5, .Quota = 100},
                          {.Sezione = 1, .Strato = 2, .Origin = "AA", .DAsse = 5, .Quota = 99},
                          {.Sezione = 1, .Strato = 3, .DAsse = 5, .Quota = 98},
                          {.Sezione = 1, .Strato = 4, .DAsse = 5, .Quota = 97}});
    Voce.Risposte = {RispostaSi, RispostaNo};
    CancellaDatiProgetto(Prova, Voce);
    EXPECT_EQ(Quote(), (Quote_{{1, 100}, {3, 98}}));
    EXPECT_TRUE(Voce.Messaggi[1].contains("Mese 1: 1 punti"));
    // Who deletes a section is told of what was measured in it.
    Voce.Messaggi.clear();
    Voce.Risposte = {RispostaSi, RispostaNo};
    CancellaSezioni(Prova, {1}, CheCosa::SoloPunti, Voce);
    ASSERT_EQ(Voce.Messaggi.size(), 2);
    EXPECT_TRUE(Voce.Messaggi[1].contains("punti misurati sullo strato Mese 1: 1"));
    EXPECT_EQ(Quote().size(), 2);
    Voce.Risposte = {RispostaSi, RispostaSi};
    CancellaDatiProgetto(Prova, Voce);
    EXPECT_EQ(Quote(), (Quote_{{1, 100}}));
}
