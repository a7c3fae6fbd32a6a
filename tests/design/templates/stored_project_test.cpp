#include "design/templates/stored_project.h"

#include <QtCore/QDir>
#include <QtCore/QFile>

#include "design/profile/grade_lines.h"
#include "design/profile/vertical_curves.h"
#include "design/route/axis_change.h"
#include "design/sections/processing.h"
#include "design/sections/section_commands.h"
#include "design/sections/section_points.h"
#include "design/templates/design_mark.h"
#include "jobs/layers.h"
#include "jobs/measured_layers.h"
#include "jobs/tables/table_file.h"
#include "platform/safe_file.h"
#include "support/random_road.h"
#include "support/sample_route.h"
#include "support/test_job.h"

namespace {

// Four sections on level ground: the first two have an elevation for the road, the third has none, and the
// design of the fourth was typed.
class ProgettoStrada : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ListaSezioni sezioni(4);
        for (size_t i = 0; i < sezioni.size(); ++i) {
            RSez& s = sezioni[i];
            s.Testa.Tratto = 1, s.Testa.NomeSez = "S" + QString::number(i + 1), s.Testa.Progres = 20.0 * i;
            if (i < 2) s.Testa.QProg = 102;
            for (const double distanza : {-30.0, 30.0})
                s.Punti.push_back({.Strato = 1, .DAsse = distanza, .Quota = 100});
        }
        // What processing made of the grade line alone.
        for (const double distanza : {-30.0, 30.0})
            sezioni[1].Punti.push_back({.Strato = 2, .Origin = "CC", .DAsse = distanza, .Quota = 102});
        for (const double distanza : {-3.0, 0.0, 3.0})
            sezioni[3].Punti.push_back({.Strato = 2, .DAsse = distanza, .Quota = 101});
        ArchiviaSezioni(sezioni);
        const Catena lato = {{1, "A2", "Banchina 1m"}, {2, "A1", "Riporto 3su2"}};
        for (int codice = 1; codice <= 3; ++codice) Assegnate[codice] = {"", "Tipo IV", {}, lato, lato};
        Assegnate[4] = Assegnate[99] = {"gruppo"};
    }

    QByteArray Byte(const QString& estensione) const {
        QFile file(Prova.File(estensione));
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    }
    size_t Punti(int sezione) const {
        const auto punti = Letti<RPSez>(ArchivioSezioni);
        return size_t(
            std::count_if(punti.begin(), punti.end(), [&](const RPSez& p) { return p.Sezione == sezione; }));
    }

    const QByteArray Rotto = "PROVA\r\n\t\t\tsenza sezione\r\n";
    Progetto Assegnate;
};

}  // namespace

TEST_F(ProgettoStrada, IsBuiltAndStoredAsAWhole) {
    SalvaStrati(Prova, {{"Terreno", 1, 1, 2}, {"Progetto", 2, 12, 1}, {"Scotico", 3, 11, 2}});
    Assegnate[2].Bonifiche = {{"C1", 3, 0.3}};  // goes with the design that is built again
    ScriviFile(Prova.File(CopiaSezioni), Byte(ArchivioSezioni));
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    EXPECT_FALSE(QFile::exists(Prova.File(CopiaSezioni))) << "nobody goes back to that now";
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].contains("S3") && !Voce.Messaggi[0].contains("S4"));
    for (const auto& [sezione, punti] : {std::pair(1, 13), {2, 17}, {3, 2}, {4, 5}})
        EXPECT_EQ(Punti(sezione), size_t(punti)) << sezione;
    EXPECT_TRUE(Prova.Dati().Contiene("P_Tipo IV", "NAME")) << "the job can be handed to a colleague";
    Assegnate.erase(99);  // a section that is gone
    EXPECT_EQ(CaricaProgetto(Prova), Assegnate);

    const QByteArray punti = Byte(ArchivioSezioni), percorso = Byte(ArchivioPercorso);
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    EXPECT_EQ(Byte(ArchivioSezioni), punti) << "another time changes nothing";
    EXPECT_EQ(Byte(ArchivioPercorso), percorso);

    Assegnate[4].Piattaforma = "Tipo IV";
    Assegnate[1] = {};
    Assegnate[2].Piattaforma = "Sparita";
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    EXPECT_TRUE(Voce.Messaggi.back().contains("Sparita"));
    EXPECT_TRUE(Voce.Messaggi.back().contains("S4")) << "a design was typed there";
    EXPECT_EQ(Punti(1), 3u) << "the axis point keeps its elevation";
}

TEST_F(ProgettoStrada, LinesTakeUpWhatIsAddedToThem) {
    const struct {
        const char *Linea, *Nota, *Aggiunto;
    } casi[] = {{DelProgetto, "", DelProgetto},
                {DelProgetto, "Bonifica", DelProgetto},
                {CopiatoDalProgetto, "", CopiatoDalProgetto},
                {CopiatoComeFatto, "", ""},
                {"", "", ""}};
    for (const auto& c : casi) {
        PuntiSezione punti{{.Sezione = 1, .Strato = 3, .Nota = c.Nota, .Origin = c.Linea, .Quota = 99},
                           {.Sezione = 1, .Strato = 3, .DAsse = 9, .Quota = 98},  // typed before
                           {.Sezione = 1, .Strato = 3, .DAsse = 10, .Quota = 97.5}};
        const PuntiSezione prima = punti;
        punti[1].Quota = 97, punti[2].DAsse = 11;
        punti.push_back({.Sezione = 1, .Strato = 3, .DAsse = 2, .Quota = 99});
        punti.push_back({.Sezione = 2, .Strato = 3, .DAsse = 2, .Quota = 99.5});
        TerminaScarpate(punti, prima, {}, {});
        EXPECT_EQ(punti[1].Origin + punti[2].Origin, "");
        EXPECT_EQ(punti[3].Origin, c.Aggiunto) << c.Linea;
        EXPECT_EQ(DiBonifica(punti[3]), *c.Nota != 0);
        EXPECT_EQ(punti[4].Origin, "") << "nothing was built there";
    }

    // One above the axis doesn't lift a road that no grade line leads.
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    const PuntiSezione costruiti = Letti<RPSez>(ArchivioSezioni);
    StradaInModifica strada;
    ASSERT_TRUE(strada.Apri(Prova, "prova", Voce));
    strada.Ora.Punti.push_back({.Tratto = 1, .Sezione = 1, .Strato = StratoProgetto, .Quota = 102.15});
    TerminaScarpate(strada.Ora.Punti, costruiti, strada.Ora.Strati, {});
    ASSERT_TRUE(strada.Salva(Voce));
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    EXPECT_TRUE(Letti<RPSez>(ArchivioSezioni) == costruiti);
}

TEST_F(ProgettoStrada, ThatCannotBeStoredChangesNothing) {
    const QByteArray punti = Byte(ArchivioSezioni), percorso = Byte(ArchivioPercorso);
    ScriviFile(Prova.File(ArchivioAssegnazioni), Rotto);
    // Where the new file is to be written, and where the broken one is to be kept.
    for (const char* posto : {".SSP~", AssegnazioniIlleggibili}) {
        QFile::remove(Prova.File(posto));
        ASSERT_TRUE(QDir().mkpath(Prova.File(posto)));
        Voce.Messaggi.clear();
        EXPECT_FALSE(SalvaProgetto(Prova, Assegnate, Voce)) << posto;
        EXPECT_EQ(Voce.Messaggi.size(), 1u) << posto;
        EXPECT_EQ(Byte(ArchivioSezioni), punti);
        EXPECT_EQ(Byte(ArchivioPercorso), percorso);
        EXPECT_EQ(Byte(ArchivioAssegnazioni), Rotto);
        ASSERT_TRUE(QDir().rmdir(Prova.File(posto)));
    }
}

TEST_F(ProgettoStrada, IsLeftAloneWhileOneOfItsFilesIsBroken) {
    Assegnate[1].Sinistra[1].Dislivello = {1, {0, {}}};
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    const QString segni = Prova.Dati().Testo("PROGETTO", "Segni");
    Voce.Messaggi.clear();
    for (const char* archivio : {ArchivioPercorso, ArchivioSezioni, ArchivioAssegnazioni}) {
        const QByteArray intero = Byte(archivio);
        ScriviFile(Prova.File(archivio), Rotto);
        AggiornaProgetto(Prova, Voce);
        EXPECT_TRUE(SezioniInadatte(Prova).empty());
        Prova.Dati().Scrivi("PROGETTO", "Segni", "");
        SegnaProgetto(Prova, Voce);
        EXPECT_EQ(Prova.Dati().Testo("PROGETTO", "Segni"), "") << archivio;
        Prova.Dati().Scrivi("PROGETTO", "Segni", segni);
        ScriviFile(Prova.File(archivio), intero);
    }
    ScriviFile(Prova.File(CopiaSezioni), Rotto);
    EXPECT_TRUE(OffriCopia(Prova, Voce));
    EXPECT_TRUE(Voce.Messaggi.empty()) << Voce.Messaggi[0].toStdString();
}

TEST_F(ProgettoStrada, AssignmentsThatCannotBeReadAreKept) {
    EXPECT_EQ(CaricaProgetto(Prova), Progetto());
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    ScriviFile(Prova.File(ArchivioAssegnazioni), Rotto);
    EXPECT_FALSE(CaricaProgetto(Prova));
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    EXPECT_EQ(Byte(AssegnazioniIlleggibili), Rotto);
    EXPECT_TRUE(CaricaProgetto(Prova));
}

TEST_F(ProgettoStrada, FollowsTheRouteWhenTheUserWantsIt) {
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    Voce.Messaggi.clear();
    AggiornaProgetto(Prova, Voce);
    EXPECT_TRUE(Voce.Messaggi.empty()) << "nothing has changed";

    auto percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    for (const double progressiva : {0, 40}) {
        ElementoPercorso vertice;
        vertice.Tratto = 1, vertice.Tipo = Elemento::Vertice, vertice.Liv = 1;
        vertice.Progres = progressiva, vertice.QProg = 103;
        percorso.push_back(vertice);
    }
    Archivia(ArchivioPercorso, percorso);
    const auto quota = [this] {
        const auto punti = Letti<RPSez>(ArchivioSezioni);
        return *std::ranges::find_if(punti, [](const RPSez& p) {
                    return p.Sezione == 1 && SullAsseProgetto(p);
                })->Quota;
    };
    for (const auto& [risposta, attesa] : {std::pair(RispostaNo, 102), {RispostaSi, 103}}) {
        Voce.Risposte = {risposta};
        AggiornaProgetto(Prova, Voce);
        EXPECT_EQ(quota(), attesa);
    }
    EXPECT_EQ(Voce.Messaggi.size(), 2u);
    AggiornaProgetto(Prova, Voce);
    EXPECT_EQ(Voce.Messaggi.size(), 2u);
}

// Slopes made for a bank, in a cutting.
TEST_F(ProgettoStrada, LeavesItToABillToNameTheSectionsToLookAt) {
    Assegnate.erase(3);
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    for (const bool perIlComputo : {true, false}) {
        auto percorso = Letti<ElementoPercorso>(ArchivioPercorso);
        std::erase_if(percorso, [](const ElementoPercorso& e) { return e.Liv == 1; });
        for (const double progressiva : {0, 40}) {
            ElementoPercorso& vertice = percorso.emplace_back();
            vertice.Tratto = 1, vertice.Tipo = Elemento::Vertice, vertice.Liv = 1;
            vertice.Progres = progressiva, vertice.QProg = perIlComputo ? 95 : 94;
        }
        Archivia(ArchivioPercorso, percorso);
        Voce.Messaggi.clear();
        Voce.Risposte = {RispostaSi};
        AggiornaProgetto(Prova, Voce, perIlComputo);
        ASSERT_EQ(Voce.Messaggi.size(), perIlComputo ? 1u : 2u);
        EXPECT_EQ(Voce.Messaggi.back().contains("non incontra il terreno"), !perIlComputo);
    }
    std::set<int> daRivedere;
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce, {.DaRivedere = &daRivedere}));
    EXPECT_EQ(daRivedere, (std::set{1, 2}));
}

TEST_F(ProgettoStrada, SectionsThatWaitedAreStillOldWhenTheyComeBack) {
    Assegnate.erase(3);
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
    for (RPSez& p : punti)
        if (p.Strato == StratoTerreno) *p.Quota += 1;
    Archivia(ArchivioSezioni, punti);
    for (const bool aspetta : {true, false}) {
        Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
        percorso[1].Ancorag = aspetta ? InAttesaDellaCurva : "";
        Archivia(ArchivioPercorso, percorso);
        Voce.Messaggi.clear(), Voce.Risposte = {RispostaSi};
        AggiornaProgetto(Prova, Voce);
        ASSERT_EQ(Voce.Messaggi.size(), 1u);
        EXPECT_EQ(Voce.Messaggi[0].contains("S1"), aspetta) << Voce.Messaggi[0].toStdString();
        EXPECT_EQ(Voce.Messaggi[0].contains("S2"), !aspetta) << Voce.Messaggi[0].toStdString();
    }
}

// Points on layers where surveys may lie, imported as a part of the design. Both ways to design take them
// away.
TEST_F(ProgettoStrada, NamesTheLayersThatSectionsWouldLose) {
    SalvaStrati(Prova, {{"Terreno", 1, 1, 2},
                        {"Progetto", 2, 12, 1},
                        {"Marzo", 3, TipoDaOrdinare, 1},
                        {"Base", 4, TipoFondazione, 2}});
    Prova.Dati().Scrivi({{"P_Nostra", "NAME", "Nostra"}, {"P_Nostra", "S3", "-2§-1§§§§2§-1§§§§"}});
    Assegnate[1].OffertiDestra = {{1, CategoriaPiattaforma, "Nostra"}};  // never built
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    const PuntiSezione costruiti = Letti<RPSez>(ArchivioSezioni);
    const RPSez importato{
        .Tratto = 1, .Sezione = 1, .Strato = 3, .Origin = DelProgetto, .DAsse = 1, .Quota = 99};
    RPSez suo = importato, bonifica = importato, base = importato, ignoto = importato;
    suo.Origin = "", bonifica.Nota = NotaBonifica.toString(), base.Strato = 4, ignoto.Strato = 9;
    const struct {
        const char* Caso;
        PuntiSezione Punti;
        bool Chiede;
    } casi[] = {{"a month", {importato}, true},
                {"a month with points of its own", {importato, suo}, false},
                {"ground that is taken away", {bonifica}, false},
                {"a pavement", {base}, false},
                {"a layer that is gone", {ignoto}, false}};
    for (const auto& caso : casi)
        for (const bool tipica : {false, true}) {
            SCOPED_TRACE(std::string(caso.Caso) + (tipica ? ", typical sections" : ""));
            PuntiSezione punti = costruiti;
            punti.insert(punti.end(), caso.Punti.begin(), caso.Punti.end());
            Archivia(ArchivioSezioni, punti);
            Prova.Dati().Scrivi({VoceCorrette({})});
            const Tabella letta = *LeggiTabella(Prova.File(ArchivioSezioni));
            ListaSezioni nuove = CaricaSezioni(Letti<ElementoPercorso>(ArchivioPercorso), letta);
            for (RSez& s : nuove)
                std::erase_if(s.Punti, [](const RPSez& p) { return p.Autore() == AutorePunto::Progetto; });
            Voce.Messaggi.clear(), Voce.Risposte.clear();
            if (tipica) Voce.Risposte = {RispostaSi};  // to give up the elements
            EXPECT_EQ(tipica ? SalvaProgettoProprio(Prova, nuove, {{1, 7}}, letta, Voce)
                             : SalvaProgetto(Prova, Assegnate, Voce),
                      !caso.Chiede);
            const bool chiesto = std::ranges::any_of(
                Voce.Messaggi, [](const QString& m) { return m.contains("\nstrato Marzo: S1\n"); });
            EXPECT_EQ(chiesto, caso.Chiede);
            EXPECT_EQ(Letti<RPSez>(ArchivioSezioni) == punti, caso.Chiede);
            ASSERT_TRUE(ScriviFile(Prova.File(ArchivioAssegnazioni), ScriviProgetto(Assegnate, Prova.Nome)));
        }

    // That of an element goes with it.
    for (const char* piattaforma : {"Nostra", "Tipo IV"}) {
        Assegnate[1].Piattaforma = piattaforma;
        EXPECT_TRUE(SalvaProgetto(Prova, Assegnate, Voce)) << piattaforma;
    }
}

TEST_F(ProgettoStrada, AsksBeforeItReplacesWhatOthersHaveChangedSince) {
    const Tabella letta = *LeggiTabella(Prova.File(ArchivioSezioni));
    const ListaSezioni sezioni = CaricaSezioni(Letti<ElementoPercorso>(ArchivioPercorso), letta);
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    const QByteArray loro = Byte(ArchivioSezioni);
    Voce.Messaggi.clear(), Voce.Risposte = {RispostaNo};
    EXPECT_FALSE(SalvaProgettoProprio(Prova, sezioni, {{4, 7}}, letta, Voce));
    EXPECT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_EQ(Byte(ArchivioSezioni), loro);
}

TEST_F(ProgettoStrada, ExpectsNoElementThatWasDeleted) {
    Assegnate.erase(3);
    const ElementoCatena muro{
        3, CategoriaMuro, "Muro di controripa h3", {4, {1.5, {}}}};  // the road is higher
    ElementoCatena sparito = muro;
    sparito.Elemento = "Muro cancellato";
    Assegnate[1].OffertiDestra = {sparito}, Assegnate[2].OffertiDestra = {sparito, muro};
    std::set<int> daRivedere;
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce, {.DaRivedere = &daRivedere}));
    EXPECT_EQ(daRivedere, std::set{2});
    EXPECT_TRUE(CaricaProgetto(Prova)->at(1).OffertiDestra.empty());
    EXPECT_TRUE(Prova.Dati().Contiene("B1_Muro di controripa h3", "NAME")) << "a colleague may not have it";
    ScriviFile(Prova.File(ArchivioAssegnazioni), ScriviProgetto(Assegnate, Prova.Nome));  // deleted since
    EXPECT_EQ(SezioniInadatte(Prova), std::set{2});
    Prova.Dati().Scrivi({VoceCorrette({{2, 1}})});
    EXPECT_EQ(SezioniInadatte(Prova), std::set{2}) << "only a layer below it was corrected";
    PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
    std::ranges::find_if(punti, [](const RPSez& p) {
        return p.Sezione == 2 && p.Strato == StratoProgetto && !p.SullAsse();
    })->DAsse += 0.1;
    Archivia(ArchivioSezioni, punti);
    EXPECT_EQ(SezioniInadatte(Prova), std::set<int>()) << "the user has seen to it";
    Prova.Dati().Scrivi({VoceCorrette({})});
    Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    percorso[2].QProg = 102;
    Archivia(ArchivioPercorso, percorso);
    Assegnate[3] = Assegnate[2];  // nothing is built there yet
    Assegnate[2].Piattaforma = "Sparita";
    ScriviFile(Prova.File(ArchivioAssegnazioni), ScriviProgetto(Assegnate, Prova.Nome));
    EXPECT_EQ(SezioniInadatte(Prova), std::set<int>()) << "what is missing is another matter";
}

TEST_F(ProgettoStrada, WhatCannotBeBuiltStaysCorrectedAndWhoWaitsIsNotNamed) {
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    ASSERT_TRUE(Voce.Messaggi[0].contains("S3")) << "it has no elevation";
    Prova.Dati().Scrivi({VoceCorrette({{1, 1}, {2, 1}})});
    Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    percorso[2].Ancorag = InAttesaDellaCurva;
    Archivia(ArchivioPercorso, percorso);
    Assegnate[1].Piattaforma = "Sparita";
    Voce.Messaggi.clear(), Voce.Risposte = {RispostaSi};
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    ASSERT_EQ(Voce.Messaggi.size(), 2u);
    EXPECT_TRUE(Voce.Messaggi[1].contains("Sparita") && !Voce.Messaggi[1].contains("S3"));
    EXPECT_EQ(SezioniCorrette(Prova, Letti<RPSez>(ArchivioSezioni)), (SegniProgetto{{1, 1}}));

    // Its elevation is gone, and so is the axis.
    percorso[0].QProg.reset();
    Archivia(ArchivioPercorso, percorso);
    PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
    std::erase_if(punti, [](const RPSez& p) { return p.Sezione == 1 && SullAsseProgetto(p); });
    Archivia(ArchivioSezioni, punti);
    Assegnate[1].Piattaforma = "Tipo IV";
    Voce.Risposte = {RispostaSi};
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    EXPECT_TRUE(Letti<RPSez>(ArchivioSezioni) == punti);
    EXPECT_EQ(SezioniCorrette(Prova, punti), (SegniProgetto{{1, 1}}));
}

TEST_F(ProgettoStrada, IsBuiltAgainAfterACrash) {
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    EXPECT_FALSE(ProgettoInterrotto(Prova));
    // The assignments are stored, the sections are not.
    Assegnate[1] = {};
    Assegnate[4].Piattaforma = "Tipo IV";
    ScriviFile(Prova.File(ArchivioAssegnazioni), ScriviProgetto(Assegnate, Prova.Nome));
    Prova.Dati().Scrivi("PROGETTO", "InCorso", "1 2 3 4");
    Voce.Messaggi.clear();
    Voce.Risposte = {RispostaSi};
    AggiornaProgetto(Prova, Voce);
    EXPECT_TRUE(Voce.Messaggi.front().contains("non è stata conclusa"));
    EXPECT_EQ(Punti(1), 3u) << "what was assigned before is gone";
    EXPECT_GT(Punti(4), 5u);
    EXPECT_FALSE(ProgettoInterrotto(Prova));
}

TEST_F(ProgettoStrada, NewSectionsInheritNothing) {
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    StradaInModifica strada;
    ASSERT_TRUE(strada.Apri(Prova, "prova", Voce));
    strada.Ora.Percorso.erase(strada.Ora.Percorso.begin());
    ASSERT_TRUE(strada.Salva(Voce, {.Dette = PerditaStrada}));
    EXPECT_FALSE(CaricaProgetto(Prova)->contains(1));
    EXPECT_TRUE(CaricaProgetto(Prova)->contains(2));
}

TEST_F(ProgettoStrada, IsBuiltFromThePlatformOfTheJob) {
    const QString comune = FileIni(CartellaProgramma() + "Section.Ini").Testo("P_Tipo IV", "S2");
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    const auto larga = [this] {
        const auto punti = Letti<RPSez>(ArchivioSezioni);
        return std::ranges::any_of(punti, [](const RPSez& p) {
            return p.Sezione == 1 && p.Strato == 2 && std::abs(p.DAsse + 6) < 1e-6;
        });
    };
    EXPECT_FALSE(larga());
    Prova.Dati().Scrivi("P_Tipo IV", "S2", "-6§-0.15§0.025§§§0§0§-0.025§§§6§-0.15§§§§");
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    EXPECT_TRUE(larga());
    EXPECT_EQ(FileIni(CartellaProgramma() + "Section.Ini").Testo("P_Tipo IV", "S2"), comune);
}

TEST_F(ProgettoStrada, AsksToBeBuiltAgainWhateverItStandsOnHasChanged) {
    const auto chiede = [this] {
        Voce.Messaggi.clear();
        AggiornaProgetto(Prova, Voce);
        return !Voce.Messaggi.empty();
    };
    const auto cambiaPunti = [this](const std::function<void(PuntiSezione&)>& cambia) {
        PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
        cambia(punti);
        Archivia(ArchivioSezioni, punti);
    };
    const std::pair<const char*, std::function<void()>> cambi[] = {
        {"the ground",
         [&] {
             cambiaPunti([](PuntiSezione& p) { *std::ranges::find(p, 1, &RPSez::Sezione)->Quota += 1; });
         }},
        {"its own points are gone",
         [&] {
             cambiaPunti(
                 [](PuntiSezione& p) { std::erase_if(p, [](const RPSez& q) { return q.Origin == "AA"; }); });
         }},
        {"how deep the ground is taken away",
         [&] {
             Progetto progetto = Assegnate;
             progetto[1].Bonifiche[0].Franco = 0.4;
             ScriviFile(Prova.File(ArchivioAssegnazioni), ScriviProgetto(progetto, Prova.Nome));
         }},
        {"a widening on the right",
         [&] {
             auto percorso = Letti<ElementoPercorso>(ArchivioPercorso);
             percorso[0].Tac = 'D', percorso[0].AllargC2 = 0.5;
             Archivia(ArchivioPercorso, percorso);
         }},
        {"only its points on the axis are left",
         [&] {
             Voce.Risposte = {RispostaNo};
             CancellaDatiProgetto(Prova, Voce);
         }},
        {"an element", [&] { Prova.Dati().Scrivi("A1_Riporto 3su2", "S2", "0§0§-0.5§§§2§-1§§§***§"); }},
        {"a layer", [&] {
             SalvaStrati(Prova, {{"Terreno", 1, 1, 2}, {"Progetto", 2, 12, 1}});
         }}};
    Assegnate[1].Bonifiche = {{"C1", 3, 0.3}};
    for (const auto& [nome, cambia] : cambi) {
        ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
        EXPECT_FALSE(chiede()) << nome;
        cambia();
        ASSERT_TRUE(chiede()) << nome;
        EXPECT_EQ(Voce.Messaggi[0].startsWith("Il terreno è cambiato"), &cambia == &cambi[0].second) << nome;
    }
    Assegnate[1].Bonifiche.clear();
    ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
    auto percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    percorso[0].AllargC2 += 1e-6;
    Archivia(ArchivioPercorso, percorso);
    EXPECT_FALSE(chiede()) << "a widening by a millionth more, as after a change far away";
    for (ElementoPercorso& e : percorso) e.Progres += 1e-6;
    Archivia(ArchivioPercorso, percorso);
    EXPECT_FALSE(chiede()) << "chainages that were only computed again";
    percorso.push_back({});
    percorso.back().Tratto = 2, percorso.back().Tipo = Elemento::Vertice;
    Archivia(ArchivioPercorso, percorso);
    cambiaPunti([](PuntiSezione& p) { *std::ranges::find(p, 4, &RPSez::Sezione)->Quota += 1; });
    EXPECT_FALSE(chiede()) << "a stretch and a section without a design";
    SalvaStrati(Prova, {{"Terreno", 1, 1, 2}, {"Progetto", 2, 12, 1}, {"Scotico", 3, 11, 2}});
    EXPECT_FALSE(chiede()) << "a layer that the design doesn't use";
}

TEST_F(ProgettoStrada, IsNoOlderWithoutOneOfItsSections) {
    const auto chiedeSenza = [this](int sezione, double alzata) {
        EXPECT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
        {
            StradaInModifica strada;
            EXPECT_TRUE(strada.Apri(Prova, "prova", Voce));
            std::erase_if(strada.Ora.Percorso,
                          [&](const ElementoPercorso& e) { return e.CodSez == sezione; });
            *strada.Ora.Percorso.front().QProg += alzata;
            EXPECT_TRUE(strada.Salva(Voce, {.Dette = PerditaStrada}));
        }
        Voce.Messaggi.clear();
        AggiornaProgetto(Prova, Voce);
        return !Voce.Messaggi.empty();
    };
    EXPECT_FALSE(chiedeSenza(2, 0));
    EXPECT_TRUE(chiedeSenza(3, 1)) << "the grade line has changed with it";
}

TEST_F(ProgettoStrada, SaysWhatCurvesLackToBankTheRoad) {
    Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    ElementoPercorso curva;
    curva.Tratto = 1, curva.Tipo = Elemento::Curva, curva.Raggio = 200, curva.Senso = 'O';
    curva.CC = Punto3(0, 200), curva.ViAng = 200, curva.VfAng = 180;
    percorso.push_back(curva);
    Archivia(ArchivioPercorso, percorso);
    const struct {
        const char *Norme, *Velocita, *Manca;
    } casi[] = {{"Nessuna normativa", "40", "normativa"},
                {"Normativa italiana (C.N.R.) - I", "Sconosciuto", "velocità"},
                {"Normativa italiana (C.N.R.) - I", "60", nullptr}};
    for (const auto& [norme, velocita, manca] : casi) {
        Prova.Dati().Scrivi({{"CLASS", "Standard", norme}, {"CLASS", "Speed", velocita}});
        Voce.Messaggi.clear();
        ASSERT_TRUE(SalvaProgetto(Prova, Assegnate, Voce));
        const QString detto = Voce.Messaggi.empty() ? QString() : Voce.Messaggi.back();
        EXPECT_EQ(detto.contains("SPECIFICHE"), manca != nullptr) << norme << velocita;
        EXPECT_TRUE(!manca || detto.contains(manca)) << detto.toStdString();
    }
}

// Whatever was assigned, designed in the other way, corrected by hand or taken away, and whatever the user
// has answered: beside the program a few lines follow who has which design.
TEST_F(ProgettoStrada, SectionsHaveOneDesignAndItGoesOnlyAfterAQuestion) {
    struct Sezione {
        bool Assegnata = false, Corretta = false;
        quint64 Segno = 0;  // of a design made in the other way
        std::vector<std::pair<double, double>> Progetto;
    };
    const auto letto = [this](int sezione) {
        std::vector<std::pair<double, double>> punti;
        for (const RPSez& p : Letti<RPSez>(ArchivioSezioni))
            if (p.Sezione == sezione && p.Autore() == AutorePunto::Progetto && !p.SullAsse())
                punti.emplace_back(p.DAsse, *p.Quota);
        return punti;
    };
    const Assegnazione elementi = Assegnate[1];
    ListaSezioni nude(4);
    for (RSez& s : nude) {
        s.Testa.Tratto = 1, s.Testa.Progres = 20.0 * double(&s - nude.data()), s.Testa.QProg = 102;
        s.Punti = {{.Strato = 1, .DAsse = -30, .Quota = 100}, {.Strato = 1, .DAsse = 30, .Quota = 100}};
    }
    for (const unsigned seme : Semi(7)) {
        ArchiviaSezioni(nude);
        Prova.Dati().Scrivi({VoceSegniTipici({})});
        ASSERT_TRUE(SalvaProgetto(Prova, {{1, elementi}}, Voce));
        const auto costruito = letto(1);
        std::array<Sezione, 5> sezioni;  // by their codes
        sezioni[1] = {true, false, 0, costruito};
        std::mt19937 caso(seme);
        for (int passo = 0; passo < 12; ++passo) {
            std::set<int> scelte;
            for (int codice = 1; codice <= 4; ++codice)
                if (caso() % 2) scelte.insert(codice);
            const auto una = [&](auto quale) {
                return std::ranges::any_of(sezioni, [&](const Sezione& s) {
                    return quale(s, scelte.contains(int(&s - sezioni.data())));
                });
            };
            Voce.Messaggi.clear(), Voce.Risposte.clear();
            size_t domande = 0;
            const auto risponde = [&](bool chiede) {  // no, when he is asked
                if (!chiede) return false;
                ++domande;
                Voce.Risposte.push_back(caso() % 2 ? RispostaSi : RispostaNo);
                return Voce.Risposte.back() == RispostaNo;
            };
            const auto come = caso() % 4;
            if (come == 0) {
                const bool no = risponde(una([](const Sezione& s, bool scelta) {
                    return scelta && !s.Assegnata && !s.Progetto.empty();
                }));
                const bool tiene =
                    !no && risponde(una([](const Sezione& s, bool) { return s.Assegnata && s.Corretta; }));
                Progetto progetto;
                for (int codice = 1; codice <= 4; ++codice)
                    progetto[codice] = scelte.contains(codice) ? elementi : Assegnazione();
                EXPECT_EQ(SalvaProgetto(Prova, progetto, Voce), !no);
                for (int codice = 1; codice <= 4 && !no; ++codice) {
                    Sezione& s = sezioni[size_t(codice)];
                    const bool scelta = scelte.contains(codice);
                    if ((s.Assegnata || scelta) && !(tiene && s.Assegnata && s.Corretta))
                        s.Progetto = scelta ? costruito : decltype(costruito)(), s.Corretta = false;
                    s.Assegnata = scelta;
                    if (scelta) s.Segno = 0;
                }
            } else if (come == 1) {  // in the other way, or taken away
                const bool via = caso() % 2;
                const quint32 segno = seme * 100 + unsigned(passo);
                const bool tiene =
                    risponde(!via && una([](const Sezione& s, bool scelta) { return scelta && s.Corretta; }));
                const auto cambia = [&](const Sezione& s, bool scelta) {
                    return scelta && !(tiene && s.Corretta);
                };
                const bool no = risponde(
                    una([&](const Sezione& s, bool scelta) { return cambia(s, scelta) && s.Assegnata; }));
                const Tabella letta = *LeggiTabella(Prova.File(ArchivioSezioni));
                ListaSezioni nuove = CaricaSezioni(Letti<ElementoPercorso>(ArchivioPercorso), letta);
                for (RSez& s : nuove) {
                    std::erase_if(s.Punti, [](const RPSez& p) { return p.Strato == StratoProgetto; });
                    for (const double distanza : {-2.0, 2.0})
                        if (!via)
                            s.Punti.push_back({.Tratto = 1,
                                               .Sezione = s.Testa.CodSez,
                                               .Strato = StratoProgetto,
                                               .Origin = DelProgetto,
                                               .DAsse = distanza,
                                               .Quota = 101});
                }
                SegniCambiati cambiate;
                for (const int codice : scelte) cambiate[codice] = via ? std::nullopt : std::optional(segno);
                EXPECT_EQ(SalvaProgettoProprio(Prova, nuove, cambiate, letta, Voce), !no);
                for (const int codice : scelte) {
                    Sezione& s = sezioni[size_t(codice)];
                    if (no) break;
                    if (!cambia(s, true))
                        s.Segno = s.Segno ? segno : 0;  // asked about, and kept
                    else if (via)
                        s = {};
                    else
                        s = {false, false, segno, {{-2, 101}, {2, 101}}};
                }
            } else {
                const Tabella prima = *LeggiTabella(Prova.File(ArchivioSezioni));
                StradaInModifica strada;
                ASSERT_TRUE(strada.Apri(Prova, "prova", Voce));
                for (RPSez& p : strada.Ora.Punti)
                    if (scelte.contains(p.Sezione) && p.Autore() == AutorePunto::Progetto && !p.SullAsse())
                        *p.Quota += 0.25;
                ASSERT_TRUE(strada.Salva(Voce, {.Dati = [&](const Tabella&, const Tabella& punti) {
                                             return std::vector{VoceCorrette(Prova, prima, punti)};
                                         }}));
                for (const int codice : scelte)
                    for (auto& [distanza, quota] : sezioni[size_t(codice)].Progetto)
                        quota += 0.25, sezioni[size_t(codice)].Corretta = true;
            }
            SCOPED_TRACE(testing::Message() << "seed " << seme << ", step " << passo << ", " << come);
            EXPECT_EQ(Voce.Messaggi.size(), domande);
            const SegniProgetto corrette = SezioniCorrette(Prova, Letti<RPSez>(ArchivioSezioni));
            const Progetto assegnate = *CaricaProgetto(Prova);
            SegniProgetto segni = LeggiSegniTipici(Prova);
            for (int codice = 1; codice <= 4; ++codice) {
                const Sezione& s = sezioni[size_t(codice)];
                EXPECT_EQ(letto(codice), s.Progetto) << codice;
                EXPECT_EQ(corrette.contains(codice), s.Corretta) << codice;
                EXPECT_EQ(segni.contains(codice), s.Segno != 0) << codice;
                EXPECT_EQ(segni[codice], s.Segno) << codice;
                EXPECT_EQ(assegnate.contains(codice) && !assegnate.at(codice).SenzaElementi(), s.Assegnata);
            }
            if (HasFailure()) return;
        }
    }
}

// The shipped job: 50 sections, a grade line with vertical curves, curves that bank the road.
class ProgettoEsempio : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ASSERT_TRUE(CopiaFileLavoro({TRELVO_DATA "/Dati/", "ESEMPIO"}, Prova));
    }
    template <class F>
    void Cambia(F cambia) {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "prova", Voce));
        cambia(strada.Ora);
        ASSERT_TRUE(strada.Salva(Voce));
    }
    // How many sections the program names as old; nothing is built.
    int Vecchie() {
        Voce.Messaggi.clear();
        Voce.Risposte = {RispostaNo};
        AggiornaProgetto(Prova, Voce);
        const QByteArray prima = Prova.Dati().Testo("PROGETTO", "Segni").toLatin1();
        const SegniProgetto salvati = LeggiSegni(prima),
                            ora = CalcolaSegni(Prova, *LeggiTabella(Prova.File(ArchivioPercorso)),
                                               *LeggiTabella(Prova.File(ArchivioSezioni)),
                                               *CaricaProgetto(Prova), Voce);
        const int vecchie = int(std::ranges::count_if(ora, [&](const auto& segno) {
            const auto suo = salvati.find(segno.first);
            return suo == salvati.end() || suo->second != segno.second;
        }));
        EXPECT_EQ(Voce.Messaggi.empty(), vecchie == 0);
        return vecchie;
    }
};

TEST_F(ProgettoEsempio, NamesTheSectionsThatAreOldAndBuildsOnlyThese) {
    ASSERT_TRUE(SalvaProgetto(Prova, *CaricaProgetto(Prova), Voce));
    EXPECT_EQ(Vecchie(), 0);
    const auto alza = [this](double metri) {
        Cambia([=](Strada& s) {
            int vertice = 0;
            for (ElementoPercorso& e : s.Percorso)
                if (e.Liv == 1 && ++vertice == 3) *e.QProg += metri;
            CalcolaLivellette(s.Percorso, 1, {}, {});
        });
    };
    alza(0.5);
    const int vecchie = Vecchie();
    EXPECT_TRUE(vecchie > 5 && vecchie < 45) << vecchie;
    alza(-0.5);
    EXPECT_EQ(Vecchie(), 0);

    // A section that stands elsewhere keeps what was built, whatever is wrong with it.
    Cambia([](Strada& s) {
        for (RPSez& p : s.Punti) {
            if ((p.Sezione == 3 || p.Sezione == 30) && p.Autore() == AutorePunto::Progetto && !p.SullAsse())
                *p.Quota += 7;
            if (p.Sezione == 30 && p.Strato == StratoTerreno) *p.Quota += 1;
        }
    });
    EXPECT_EQ(Vecchie(), 1);
    const PuntiSezione prima = Letti<RPSez>(ArchivioSezioni);
    Voce.Risposte = {RispostaSi};
    AggiornaProgetto(Prova, Voce);
    EXPECT_EQ(Vecchie(), 0);
    const auto della = [](PuntiSezione punti, int sezione) {
        std::erase_if(punti, [=](const RPSez& p) { return p.Sezione != sezione; });
        return punti;
    };
    const PuntiSezione dopo = Letti<RPSez>(ArchivioSezioni);
    EXPECT_TRUE(della(dopo, 3) == della(prima, 3));
    EXPECT_FALSE(della(dopo, 30) == della(prima, 30));
}

TEST_F(ProgettoEsempio, KeepsWhatWasCorrectedByHandUntilTheUserGivesItUp) {
    const auto leggi = [this] {
        PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
        std::ranges::stable_sort(punti, {}, &RPSez::Sezione);
        return punti;
    };
    const auto costruisci = [&, this](Risposta risposta) {
        Voce.Messaggi.clear(), Voce.Risposte = {risposta};
        EXPECT_TRUE(SalvaProgetto(Prova, *CaricaProgetto(Prova), Voce));
        return leggi();
    };
    const auto correggi = [this](double metri) {
        const Tabella prima = *LeggiTabella(Prova.File(ArchivioSezioni));
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "prova", Voce));
        for (RPSez& p : strada.Ora.Punti)
            if ((p.Sezione == 3 || p.Sezione == 30) && p.Autore() == AutorePunto::Progetto && p.DAsse > 1)
                *p.Quota += metri;
        ASSERT_TRUE(strada.Salva(Voce, {.Dati = [&](const Tabella&, const Tabella& punti) {
                                     return std::vector{VoceCorrette(Prova, prima, punti)};
                                 }}));
    };
    const PuntiSezione costruita = costruisci(RispostaNo);
    const size_t avvisi = Voce.Messaggi.size();
    correggi(0.5);
    const PuntiSezione corretta = leggi();
    ASSERT_FALSE(corretta == costruita);
    for (int volta = 0; volta < 2; ++volta) {
        EXPECT_TRUE(costruisci(RispostaNo) == corretta);
        EXPECT_EQ(Voce.Messaggi.size(), avvisi + 1);
    }
    EXPECT_EQ(Vecchie(), 0);

    // Only what is built again is asked about.
    const auto alzaTerreno = [this] {
        Cambia([](Strada& s) {
            for (RPSez& p : s.Punti)
                if (p.Sezione == 30 && p.Strato == StratoTerreno) *p.Quota += 1;
        });
    };
    alzaTerreno();
    const SegniProgetto tutte = SezioniCorrette(Prova, corretta);
    EXPECT_TRUE(tutte.size() == 2 && tutte.contains(3) && tutte.contains(30));
    Voce.Messaggi.clear(), Voce.Risposte = {RispostaSi, RispostaNo};
    AggiornaProgetto(Prova, Voce);
    EXPECT_EQ(Vecchie(), 0) << "the question doesn't come back until something changes";
    EXPECT_EQ(SezioniCorrette(Prova, corretta), tutte);
    alzaTerreno();
    Voce.Messaggi.clear(), Voce.Risposte = {RispostaSi, RispostaSi};
    AggiornaProgetto(Prova, Voce);
    EXPECT_EQ(Vecchie(), 0);
    EXPECT_EQ(SezioniCorrette(Prova, corretta), (SegniProgetto{{3, tutte.at(3)}}));
    costruisci(RispostaSi);
    EXPECT_TRUE(SezioniCorrette(Prova, corretta).empty());
}

TEST_F(ProgettoEsempio, WhatTheUserAddsRisesWithTheRoadAndGoesWithItsDesign) {
    const auto sezione = [this] {
        PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
        std::erase_if(punti, [](const RPSez& p) { return p.Sezione != 30 || p.Strato != StratoProgetto; });
        return punti;
    };
    const auto alza = [this](double metri) {
        Cambia([=](Strada& s) {
            for (ElementoPercorso& e : s.Percorso)
                if (e.Liv == 1) *e.QProg += metri;
        });
    };
    ASSERT_TRUE(SalvaProgetto(Prova, *CaricaProgetto(Prova), Voce));
    const PuntiSezione costruita = sezione();
    const Tabella prima = *LeggiTabella(Prova.File(ArchivioSezioni));
    StradaInModifica strada;
    ASSERT_TRUE(strada.Apri(Prova, "prova", Voce));
    const double asse = *std::ranges::find_if(costruita, SullAsseProgetto)->Quota;
    for (const auto& [distanza, quota] : {std::pair(0.0, asse + 0.15), {1.0, asse + 0.15}, {1.0, asse}})
        strada.Ora.Punti.push_back(
            {.Tratto = 1, .Sezione = 30, .Strato = StratoProgetto, .DAsse = distanza, .Quota = quota});
    TerminaScarpate(strada.Ora.Punti, strada.Prima().Punti, strada.Ora.Strati, {});
    ASSERT_TRUE(strada.Salva(Voce, {.Dati = [&](const Tabella&, const Tabella& punti) {
                                 return std::vector{VoceCorrette(Prova, prima, punti)};
                             }}));
    const PuntiSezione scritta = sezione();
    alza(0.5);
    const PuntiSezione alzata = sezione();
    ASSERT_EQ(alzata.size(), costruita.size() + 3);
    for (size_t i = 0; i < alzata.size(); ++i) EXPECT_NEAR(*alzata[i].Quota - *scritta[i].Quota, 0.5, 1e-6);
    alza(-0.5);
    for (const Risposta risposta : {RispostaNo, RispostaSi}) {
        Voce.Risposte = {risposta};
        ASSERT_TRUE(SalvaProgetto(Prova, *CaricaProgetto(Prova), Voce));
        EXPECT_EQ(sezione().size(), costruita.size() + (risposta == RispostaSi ? 0 : 3));
    }
    EXPECT_TRUE(sezione() == costruita);
}

// As those of other programs: it stands on what is there when the job is chosen.
TEST_F(ProgettoEsempio, WithoutMarksIsAskedAboutLikeAnyOther) {
    ASSERT_EQ(Prova.Dati().Testo("PROGETTO", "Segni"), "");
    AggiornaProgetto(Prova, Voce);
    EXPECT_TRUE(Voce.Messaggi.empty()) << "nobody can say that it is old";
    SegnaProgetto(Prova, Voce);
    EXPECT_EQ(Vecchie(), 0);
    Cambia([](Strada& s) {
        for (RPSez& p : s.Punti)
            if (p.Sezione == 30 && p.Strato == StratoTerreno) *p.Quota += 1;
    });
    SegnaProgetto(Prova, Voce);  // chosen once more
    EXPECT_EQ(Vecchie(), 1);
    Prova.Dati().Scrivi("GRADE", "CurvGrade", "3%");
    EXPECT_EQ(Vecchie(), 19 + 1);
}

TEST_F(ProgettoEsempio, KeepsWhatTheUserTypedWhateverHeCallsIt) {
    const auto scritti = [this] {
        const PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
        return std::ranges::count(punti, QString("CAD"), &RPSez::Origin);
    };
    Cambia([](Strada& s) {
        s.Punti.push_back({.Tratto = 1,
                           .Sezione = 10,
                           .Strato = StratoProgetto,
                           .Origin = "CAD",
                           .DAsse = 2,
                           .Quota = 140});
    });
    ASSERT_TRUE(SalvaProgetto(Prova, *CaricaProgetto(Prova), Voce));
    EXPECT_EQ(scritti(), 1);
}

// A tight curve. Most jobs store no limit for what the standard computes.
TEST_F(ProgettoStrada, SaysWhichRulesItsCurvesLack) {
    StradaDiProva s;
    s.Pezzo(50).Pezzo(30, 0.04, 0.04).Pezzo(50).Sezioni(10);
    for (ElementoPercorso& e : s.Righe)
        if (e.Tipo == Elemento::Sezione) e.QProg = 102;
    Archivia(ArchivioPercorso, s.Righe);
    Archivia(ArchivioSezioni, PuntiSezione());
    Progetto progetto;
    for (const ElementoPercorso& e : s.Righe)
        if (e.Tipo == Elemento::Sezione) progetto[e.CodSez] = {"", "Tipo IV"};
    const char *senza = "Nessuna normativa", *cnr = "Normativa italiana (C.N.R.) - I", *no = "No - N",
               *si = "Da normativa - S", *ripide = "\nprogressiva 50.00, raggio 25.00: 26.4 %",
               *norme = "la normativa si sceglie", *velocita = "manca la velocità";
    const struct {
        const char *Norme, *Velocita, *Pendenza, *Massima, *Allargamento, *Detto;
    } casi[] = {{cnr, "40 Km/h", si, "0", si, ripide},        {cnr, "40 Km/h", si, si, si, ""},
                {cnr, "40 Km/h", si, "30%", si, ""},          {cnr, "40 Km/h", "10%", "0", si, ""},
                {cnr, "Sconosciuto", si, "0", si, velocita},  {cnr, "Sconosciuto", no, "0", si, ""},
                {senza, "Sconosciuto", si, "0", si, norme},   {senza, "40 Km/h", "5%", "0", si, ""},
                {senza, "40 Km/h", si, "0", "30/Raggio", ""}, {senza, "40 Km/h", si, "0", no, norme},
                {senza, "40 Km/h", no, "0", si, norme},       {senza, "40 Km/h", no, "0", no, ""}};
    for (const auto& c : casi) {
        Prova.Dati().Scrivi({{"CLASS", "Standard", c.Norme},
                             {"CLASS", "Speed", c.Velocita},
                             {"GRADE", "CurvGrade", c.Pendenza},
                             {"GRADE", "MaxPendTrasv", c.Massima},
                             {"WIDENING", "Param", c.Allargamento}});
        Voce.Messaggi.clear();
        ASSERT_TRUE(SalvaProgetto(Prova, progetto, Voce));
        const QString detto = Voce.Messaggi.empty() ? QString() : Voce.Messaggi[0];
        EXPECT_TRUE(*c.Detto ? detto.contains(c.Detto) : detto.isEmpty())
            << &c - casi << ": " << detto.toStdString();
        EXPECT_EQ(detto.count("progressiva"), c.Detto == ripide) << detto.toStdString();
    }

    // Who types a slope has chosen it, and vertical curves need none.
    const auto curva = std::ranges::find(s.Righe, Elemento::Curva, &ElementoPercorso::Tipo);
    for (const bool scritta : {true, false}) {
        curva->Tpc = scritta ? 'M' : ' ', curva->PendC = scritta ? 0.1 : 0,
        curva->Altim = scritta ? 'P' : 'A';
        Archivia(ArchivioPercorso, s.Righe);
        Prova.Dati().Scrivi({{"CLASS", "Standard", scritta ? cnr : senza}, {"GRADE", "CurvGrade", si}});
        Voce.Messaggi.clear();
        ASSERT_TRUE(SalvaProgetto(Prova, progetto, Voce));
        EXPECT_TRUE(Voce.Messaggi.empty()) << Voce.Messaggi[0].toStdString();
    }
}
