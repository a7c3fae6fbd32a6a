#include "design/templates/element_archive.h"

#include "design/route/road.h"
#include "design/templates/design_section.h"
#include "jobs/layers.h"
#include "platform/program_folders.h"
#include "support/random_road.h"

namespace {

// An element that was made in another job, with a pavement on a layer that is called "Fondazione" and has the
// number 3 there.
class StratiDiElementi : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ASSERT_TRUE(
            SalvaStrati(Altro, {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}, {"Fondazione", 3, 3, 2}}));
        ASSERT_TRUE(ArchivioElementi(Altro).Salva(
            {CategoriaPiattaforma, "Larga", "", {{2, {{-5, 0}, {5, 0}}}, {3, {{-5, -0.5}, {5, -0.5}}}}},
            true));
    }
    void Strati(const ListaStrati& altri) const {
        ListaStrati strati = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}};
        strati.insert(strati.end(), altri.begin(), altri.end());
        ASSERT_TRUE(SalvaStrati(Prova, strati));
    }
    // Where its pavement comes to lie in the job; else what is told.
    QString Pavimento() const {
        const ArchivioElementi archivio(Prova);
        const ListaStrati strati = CaricaStrati(Prova);
        CercaElementi cerca(archivio, strati);
        QString dove = "-";
        const PezziSezione pezzi = cerca.Pezzi({.Piattaforma = "Larga"});
        for (const RPSez& p : pezzi.Piattaforma->Punti)
            if (p.Strato != StratoProgetto) dove = QString::number(p.Strato);
        return dove + cerca.SenzaStrato().join("");
    }

    const Lavoro Altro{Cartella.path() + '/', "ALTRO"};
};

TEST_F(StratiDiElementi, AreFoundByTheirNamesAndElseByNumbersThatAreFree) {
    const QString manca = "-Piattaforma Larga (strato Fondazione)";
    const RStrato rilievo{"Marzo", 3, TipoDaOrdinare, 1}, altro{"Misto cementato", 3, TipoDaOrdinare, 2},
        suo{" fondazione", 7, TipoFondazione, 2};
    RPSez misurato{.Sezione = 1, .Strato = 3, .Quota = 99},
        costruito{.Sezione = 2, .Strato = 3, .Origin = DelProgetto, .Quota = 99}, bonifica = costruito;
    bonifica.Nota = NotaBonifica.toString();
    const struct {
        const char* Caso;
        ListaStrati Strati;
        PuntiSezione Punti;
        QString Atteso;
    } casi[] = {{"no such layer", {}, {}, manca},
                {"another number", {altro, suo}, {}, "7"},
                {"another name", {altro}, {}, "3"},
                {"a survey", {rilievo}, {misurato}, manca},
                {"a survey and the layer", {rilievo, suo}, {misurato}, "7"},
                {"a survey that came later", {altro}, {misurato, costruito}, "3"},
                {"a survey on its own layer", {{"Fondazione", 3, TipoDaOrdinare, 2}}, {misurato}, "3"},
                {"the layer for walls", {{"Muro di sostegno", 3, TipoStruttura, 3}}, {}, manca},
                {"a culvert", {{"Tombino", 3, TipoStruttura, 2}}, {}, manca},
                {"a month that is prepared", {rilievo}, {}, manca},
                {"ground that is taken away", {altro}, {bonifica}, manca}};
    for (const auto& caso : casi) {
        Strati(caso.Strati);
        Archivia(ArchivioSezioni, caso.Punti);
        EXPECT_EQ(Pavimento(), caso.Atteso) << caso.Caso;
    }
}

// Who is told that it is missing adds it, whatever number it gets.
TEST_F(StratiDiElementi, StayWhereTheyAreOnceTheJobHasThem) {
    const Progetto progetto = {{1, {.Piattaforma = "Larga"}}};
    const auto costruisci = [&] { return ArchivioElementi(Prova).Conserva(progetto); };
    const RStrato marzo{"Marzo", 3, TipoDaOrdinare, 1};
    Archivia(ArchivioSezioni, PuntiSezione{{.Sezione = 1, .Strato = 3, .Quota = 99}});
    Strati({marzo});
    ASSERT_TRUE(costruisci());
    EXPECT_EQ(Pavimento(), "-Piattaforma Larga (strato Fondazione)");
    Strati({marzo, {"Altro", 4, 3, 2}, {"Muro di sostegno", 5, 5, 5}});
    EXPECT_EQ(Pavimento(), "-Piattaforma Larga (strato Fondazione)");
    Strati({marzo, {"Fondazione", 9, 3, 2}});
    EXPECT_EQ(Pavimento(), "9");
    ASSERT_TRUE(costruisci());
    Strati({marzo, {"Misto cementato", 9, 3, 2}});
    EXPECT_EQ(Pavimento(), "9") << "it only has another name";
    Strati({marzo, {"Fondazione", 4, 3, 2}, {"Misto cementato", 9, 3, 2}});
    EXPECT_EQ(Pavimento(), "9") << "and another one may be called so now";
    Strati({marzo, {"Muro di sostegno", 9, 5, 9}});
    EXPECT_EQ(Pavimento(), "-Piattaforma Larga (strato Fondazione)") << "the number is a wall's now";
}

TEST_F(StratiDiElementi, KeepTheirNamesForAllJobsWhereverTheElementIsStored) {
    Archivia(ArchivioSezioni, PuntiSezione{{.Sezione = 1, .Strato = 3, .Quota = 99}});
    for (const ListaStrati& strati : {ListaStrati(),
                                      {{"Marzo", 3, TipoDaOrdinare, 1}},
                                      {{"Misto cementato", 3, 3, 2}},
                                      {{"Fondazione", 4, 3, 2}}}) {
        Strati(strati);
        ArchivioElementi archivio(Prova);
        ASSERT_TRUE(archivio.Salva(*archivio.Elemento(CategoriaPiattaforma, "Larga"), true));
        ASSERT_TRUE(archivio.Elimina(CategoriaPiattaforma, "Larga", false));
        Strati({{"Marzo", 3, TipoDaOrdinare, 1}, {"Fondazione", 8, 3, 2}});
        EXPECT_EQ(Pavimento(), "8") << (strati.empty() ? "none" : strati[0].Nome.toStdString());
        Strati({{"Base", 3, 3, 2}});
        EXPECT_EQ(Pavimento() == "3", strati.empty() || strati[0].Codice == 3) << "where it was missing, too";
    }
}

TEST_F(StratiDiElementi, AreCalledAsInTheJobWhereTheElementIsMadeIfItHasThem) {
    for (const bool manca : {false, true}) {
        Strati(manca ? ListaStrati() : ListaStrati{{"Misto cementato", 3, 11, 2}});
        ArchivioElementi archivio(Prova);
        ElementoProgetto altra = *archivio.Elemento(CategoriaPiattaforma, "Larga");
        altra.Nome = manca ? "Stretta" : "Media";
        ASSERT_TRUE(archivio.Salva(altra, true));
        Strati({{"Usura", 3, 11, 2}, {"Misto cementato", 4, 11, 2}, {"Fondazione", 5, 11, 2}});
        ASSERT_TRUE(archivio.Elimina(CategoriaPiattaforma, altra.Nome, false));
        altra = *ArchivioElementi(Prova).Elemento(CategoriaPiattaforma, altra.Nome);
        EXPECT_TRUE(altra.Strati.contains(manca ? 5 : 4)) << altra.Nome.toStdString();
    }
}

TEST_F(StratiDiElementi, AreNeverTwoOnOne) {
    ASSERT_TRUE(SalvaStrati(Altro, {{"Usura", 3, 2, 2}, {"Fondazione", 4, 2, 2}}));
    const RigheElemento usura = {{-4, -0.1}, {4, -0.1}}, fondazione = {{-5, -0.5}, {5, -0.5}};
    ASSERT_TRUE(ArchivioElementi(Altro).Salva({"P", "Due", "", {{3, usura}, {4, fondazione}}}, true));
    const auto strati = [&] {
        EXPECT_TRUE(ArchivioElementi(Prova).Conserva({{1, {.Piattaforma = "Due"}}}));
        return ArchivioElementi(Prova).Elemento("P", "Due")->Strati;
    };
    using Atteso = std::map<int, RigheElemento>;
    Strati({{"Fondazione", 3, 2, 2}});
    EXPECT_EQ(strati(), (Atteso{{3, fondazione}, {1003, usura}}));
    Strati({{"Usura", 3, 2, 2}});
    EXPECT_EQ(strati(), (Atteso{{3, fondazione}, {1003, usura}})) << "it only has another name";
    Strati({});
    EXPECT_EQ(strati().size(), 2u);
    Strati({{"Fondazione", 5, 2, 2}, {"Usura", 6, 2, 2}});
    EXPECT_EQ(strati(), (Atteso{{5, fondazione}, {6, usura}}));
}

// Older elements have no names.
TEST_F(StratiDiElementi, WithoutNamesGoByNumbersButOnAWallOnlyWhereTheJobHasThemSo) {
    FileIni(CartellaProgramma() + "Section.Ini").Scrivi("P_Larga", "N3", "");
    Strati({{"Muro di sostegno", 3, TipoDaOrdinare, 2}});
    EXPECT_EQ(Pavimento(), "-Piattaforma Larga (strato 3)");
    Strati({{"", 7, TipoDaOrdinare, 2}, {"Cordoli", 3, TipoStruttura, 2}});
    EXPECT_EQ(Pavimento(), "3");
    ArchivioElementi archivio(Prova);
    ASSERT_TRUE(archivio.Conserva({{1, {.Piattaforma = "Larga"}}}));
    ASSERT_TRUE(archivio.Salva(*archivio.Elemento(CategoriaPiattaforma, "Larga"), true));
    ASSERT_TRUE(archivio.Elimina(CategoriaPiattaforma, "Larga", false));
    Strati({{"Usura", 3, TipoStrada, 2}, {"Cordoli", 4, TipoStruttura, 2}});
    EXPECT_EQ(Pavimento(), "4") << "it is called as there by now";

    FileIni(CartellaProgramma() + "Section.Ini").Scrivi("P_Larga", "N3", "");
    Strati({{"Muro di sostegno", 3, TipoDaOrdinare, 2}});
    ASSERT_TRUE(Prova.Dati().Scrivi({{"P_Larga", "NAME", "Larga"}, {"P_Larga", "S3", "-5§-1§§§§5§-1§§§§"}}));
    EXPECT_EQ(Pavimento(), "3");
    const auto contenuto = [&] { return ArchivioElementi(Prova).Contenuto(CategoriaPiattaforma, "Larga"); };
    const QString era = contenuto();
    EXPECT_EQ(era, "PLarga\nNAME=Larga\nS3=-5§-1§§§§5§-1§§§§") << "else all stored designs would be old";
    Strati({{"Muro di sostegno a valle", 3, TipoDaOrdinare, 2}});
    EXPECT_EQ(contenuto(), era) << "nothing is old because a layer has another name";
    Archivia(ArchivioSezioni, PuntiSezione{{.Sezione = 1, .Strato = 3, .Quota = 99}});
    EXPECT_EQ(Pavimento(), "-Piattaforma Larga (strato 3)") << "a survey has come to it since";
}

// The shipped walls stand on layer 5.
TEST_F(StratiDiElementi, WallsStandOnTheOneThatTheJobHasForThem) {
    const RStrato maggio{"Maggio", 5, TipoDaOrdinare, 1}, struttura{"Muro di sostegno", 5, TipoStruttura, 5};
    const struct {
        const char* Caso;
        ListaStrati Strati;
        int Misurato;
        RStrato Atteso;
    } casi[] = {
        {"none", {}, 0, struttura},
        {"named by hand", {{"muro di sostegno", 3, 11, 2}}, 0, {"muro di sostegno", 3, TipoStruttura, 3}},
        {"a month", {maggio}, 5, {"Muro di sostegno", 6, TipoStruttura, 6}},
        {"a survey of walls", {{"Muro di sostegno", 3, 11, 2}}, 3, {"Muro di sostegno 2", 5, 5, 5}},
        {"both", {maggio, {"Muro di sostegno", 3, 11, 2}}, 0, {"Muro di sostegno", 3, 5, 3}}};
    for (const auto& caso : casi) {
        Strati(caso.Strati);
        PuntiSezione punti;
        for (const int strato : {caso.Misurato, caso.Strati.size() > 1 ? 5 : 0})
            if (strato) punti.push_back({.Sezione = 1, .Strato = strato, .Quota = 99});
        Archivia(ArchivioSezioni, punti);
        const ArchivioElementi archivio(Prova);
        const auto strato = [&] { return archivio.Muro("Muro di controripa h3")->Strato; };
        ASSERT_TRUE(archivio.AggiungiStratoMuro(strato()));
        const ListaStrati strati = CaricaStrati(Prova);
        ASSERT_EQ(strato(), caso.Atteso.Codice) << caso.Caso;
        RStrato suo = strati[IndiceStrato(strati, strato())];
        suo.Colore = caso.Atteso.Colore;
        EXPECT_EQ(suo, caso.Atteso) << caso.Caso;
        for (const RStrato& s : strati) EXPECT_TRUE(archivio.AggiungiStratoMuro(s.Codice));
        EXPECT_EQ(CaricaStrati(Prova), strati)
            << caso.Caso << ": once is enough, and nothing else becomes one";
    }
}

// A firm's own walls, from a job where they stand on "Muretto", or on its layer for walls.
TEST_F(StratiDiElementi, WallsAreFoundByTheirNamesAndNeverLieOnSomethingElse) {
    const RStrato fondazione{"Fondazione stabilizzata", 3, TipoStrada, 2}, tombino{"Tombino", 3, 5, 2},
        controripa{"Muro di controripa", 4, 5, 4}, sostegno{"Muro di sostegno", 6, 5, 6},
        muretto{"Muretto", 3, 11, 2}, valle{"Muro di sostegno a valle", 4, 5, 4};
    Archivia(ArchivioSezioni, PuntiSezione{{.Sezione = 1, .Strato = 8, .Quota = 99}});
    ArchivioElementi archivio(Prova);
    const struct {
        RStrato Suo;
        ListaStrati Strati;
        int Atteso;
    } casi[] = {{muretto, {fondazione}, 4},
                {muretto, {tombino}, 4},
                {muretto, {fondazione, controripa, sostegno}, 6},
                {muretto, {tombino, sostegno, {"Muretto", 7, 11, 2}}, 7},
                {muretto, {{"Muretto", 8, 11, 2}}, 3},  // a survey
                {{"Muro di sostegno", 4, 5, 4}, {controripa}, 4},
                {{"Muro di sostegno", 0, 5, 2}, {fondazione, sostegno}, 6},  // a new one
                {{"Progetto", 2, 2, 1}, {fondazione, sostegno}, 2}};
    for (const auto& caso : casi) {
        SCOPED_TRACE(caso.Suo.Nome.toStdString() + ", " + caso.Strati.back().Nome.toStdString());
        Strati({caso.Suo});
        ASSERT_TRUE(archivio.Salva({.Nome = "Nostro", .Strato = caso.Suo.Codice}, true));
        ASSERT_TRUE(archivio.Elimina(CategoriaMuro, "Nostro", false));
        Strati(caso.Strati);
        EXPECT_EQ(archivio.Muro("Nostro")->Strato, caso.Atteso);
        // Another one takes its place for all.
        ASSERT_TRUE(archivio.Salva({.Nome = "Nuovo", .Strato = caso.Atteso}, true, "Nostro"));
        EXPECT_EQ(archivio.Muro("Nostro")->Strato, caso.Atteso);
        ASSERT_TRUE(archivio.Elimina(CategoriaMuro, "Nostro", false));
    }

    Strati({sostegno, valle});
    ASSERT_TRUE(archivio.Salva({.Nome = "Nostro", .Strato = valle.Codice}, false));
    Strati({sostegno, {"Muro di sostegno a monte", valle.Codice, 5, 4}});
    EXPECT_EQ(archivio.Muro("Nostro")->Strato, valle.Codice) << "it only has another name";
}

// What a job changes is its own, unless all get it; and what it had comes back.
TEST_F(StratiDiElementi, BelongToTheJobUntilTheyAreGivenToAll) {
    ArchivioElementi archivio(Prova);
    const auto diAltri = [this] { return ArchivioElementi(Altro); };
    const auto elenco = [](const ArchivioElementi& a, const QString& categoria) {
        QStringList testi;
        for (const ArchivioElementi::Voce& v : a.Elenco(categoria)) testi += v.Testo();
        return testi;
    };
    const QStringList comuni = elenco(archivio, CategoriaPiattaforma);
    ASSERT_TRUE(comuni.contains("Larga"));
    ElementoProgetto strada{CategoriaPiattaforma, "Strada - tipo 1", "di prova", {{2, {{-3, 0}, {3, 0}}}}};
    ASSERT_TRUE(archivio.Salva(strada, false));
    EXPECT_EQ(elenco(archivio, CategoriaPiattaforma), QStringList("Strada - tipo 1 - di prova") + comuni);
    EXPECT_EQ(elenco(diAltri(), CategoriaPiattaforma).size(), comuni.size());
    // A slope is assigned with its note, a platform by its name alone.
    ASSERT_TRUE(archivio.Salva({CategoriaScarpata, "Scavo - tipo 1", "di prova"}, false));
    for (const auto& [categoria, testo, nome] :
         {std::tuple(CategoriaScarpata, "Scavo - tipo 1 - di prova", "Scavo - tipo 1"),
          {CategoriaScarpata, "Sparita - di prova", "Sparita"},
          {CategoriaPiattaforma, "Larga - sparita", "Larga - sparita"}})
        EXPECT_EQ(archivio.Nome(categoria, testo), nome);
    for (const auto& [nome, buono] :
         {std::pair(" ", false), {"a=b", false}, {"larga", false}, {"Nuova", true}})
        EXPECT_EQ(archivio.RifiutoNome(CategoriaPiattaforma, nome).isEmpty(), buono) << nome;

    // What is stored of it differs when the element does.
    const auto contenuto = [&] { return archivio.Contenuto(CategoriaPiattaforma, "Strada - tipo 1"); };
    const QString era = contenuto();
    strada.Nota = "altra";
    ASSERT_TRUE(archivio.Salva(strada, false));
    EXPECT_EQ(contenuto(), era);
    strada.Strati[2][0] = {-4, 0};
    ASSERT_TRUE(archivio.Salva(strada, false));
    EXPECT_NE(contenuto(), era);
    EXPECT_EQ(archivio.Contenuto(CategoriaPiattaforma, ""), "");

    EXPECT_FALSE(archivio.ComuneDiverso(CategoriaPiattaforma, strada.Nome)) << "only this job has it";
    EXPECT_FALSE(archivio.ComuneDiverso(CategoriaPiattaforma, "Larga")) << "all have it";
    ElementoProgetto larga = *archivio.Elemento(CategoriaPiattaforma, "Larga");
    const auto comune = larga.Strati;
    ASSERT_TRUE(archivio.Salva(larga, false));
    EXPECT_FALSE(archivio.ComuneDiverso(CategoriaPiattaforma, "Larga")) << "the same";
    larga.Strati[2][0] = {-6, 0};
    ASSERT_TRUE(archivio.Salva(larga, false));
    ASSERT_TRUE(archivio.ComuneDiverso(CategoriaPiattaforma, "Larga"));
    EXPECT_TRUE(archivio.ComuneDiverso(CategoriaPiattaforma, "Larga")->Strati == comune);

    const ArchivioElementi::Valori propri = archivio.Propri();
    ASSERT_TRUE(archivio.Elimina(CategoriaPiattaforma, strada.Nome, false));
    ASSERT_TRUE(archivio.Elimina(CategoriaPiattaforma, "Larga", true));
    EXPECT_FALSE(archivio.Elemento(CategoriaPiattaforma, "Larga"));
    Progetto progetto = {
        {1, {.OffertiSinistra = {{1, CategoriaPiattaforma, "Larga"}, {2, CategoriaScarpata, "Scavo 1su1"}}}}};
    archivio.TogliOffertiSpariti(progetto);
    ASSERT_EQ(progetto[1].OffertiSinistra.size(), 1u);
    EXPECT_EQ(progetto[1].OffertiSinistra[0].Numero, 2);
    ASSERT_TRUE(archivio.Rimetti(propri));
    EXPECT_TRUE(archivio.Elemento(CategoriaPiattaforma, "Larga")->Strati == larga.Strati);
    EXPECT_EQ(contenuto().count("-4"), 1);

    // Edges and works of the older templates have no copies.
    for (const char* categoria : {CategoriaInizioCiglio, CategoriaFineCiglio}) {
        ASSERT_TRUE(diAltri().Salva({categoria, "Ciglio", "", {{2, {{1, 0}}}}}, false));
        ASSERT_TRUE(archivio.Salva({categoria, "Ciglio", "", {{2, {{2, 0}}}}}, false));
        EXPECT_EQ(diAltri().Elemento(categoria, "Ciglio")->Strati[2][0].Distanza, 2) << categoria;
        ASSERT_TRUE(archivio.Elimina(categoria, "Ciglio", false));
        EXPECT_FALSE(diAltri().Elemento(categoria, "Ciglio")) << categoria;
    }
    ASSERT_TRUE(archivio.Salva({.Nome = "Opera", .Strato = 5, .Sagoma = ""}, false));
    ASSERT_TRUE(diAltri().Muro("Opera", CategoriaOpera));
    EXPECT_TRUE(diAltri().Muro("Opera", CategoriaOpera)->DiVecchioTipo());
    EXPECT_FALSE(diAltri().Muro("Opera"));
    ASSERT_TRUE(archivio.Salva({.Nome = "Altra opera", .Strato = 5, .Sagoma = ""}, true, "Opera"));
    EXPECT_FALSE(archivio.Muro("Opera", CategoriaOpera));

    // A wall that gets another name for all keeps the former one where it may stand.
    ASSERT_TRUE(ArchivioElementi(Altro).Salva({.Nome = "Vecchio", .Nota = "n", .Strato = 5, .Hc = 7}, true));
    ASSERT_TRUE(ArchivioElementi(Altro).Elimina(CategoriaMuro, "Vecchio", false));
    ASSERT_TRUE(archivio.Salva({.Nome = "Nuovo", .Strato = 5}, true, "Vecchio"));
    EXPECT_FALSE(diAltri().Muro("Vecchio"));
    ASSERT_TRUE(diAltri().Muro("Nuovo"));
    EXPECT_FALSE(diAltri().Muro("Nuovo")->DiVecchioTipo());
    FileIni(CartellaProgramma() + "Curbs.Ini").Scrivi("B1_Nuovo", "TYPE", "3");
    EXPECT_FALSE(diAltri().Muro("Nuovo")) << "another kind of work";
    ASSERT_TRUE(archivio.Muro("Vecchio"));
    EXPECT_EQ(archivio.Muro("Vecchio")->Hc, 7);
    EXPECT_EQ(archivio.Muro("Vecchio")->Nota, "n");
    ASSERT_TRUE(archivio.Salva({.Nome = "Vecchio", .Strato = 5, .Hc = 3}, true));
    ASSERT_TRUE(archivio.Salva({.Nome = "Vecchio", .Strato = 5, .Hc = 8}, false));
    ASSERT_TRUE(archivio.Salva({.Nome = "Terzo", .Strato = 5}, true, "Vecchio"));
    EXPECT_EQ(archivio.Muro("Vecchio")->Hc, 8) << "the job has its own";
}

TEST_F(StratiDiElementi, AreChangedForAllAsTheProgramIsSetOrTheUserSays) {
    enum { Mai, Sempre, DaChiedere };
    for (const auto& [modo, risposta, atteso] : {std::tuple(Mai, RispostaSi, false),
                                                 {Sempre, RispostaNo, true},
                                                 {DaChiedere, RispostaSi, true},
                                                 {DaChiedere, RispostaNo, false}}) {
        FileIni(FileIniPrincipale()).Scrivi("ParametriVari", "Cancellazioni", int(modo));
        Voce.Risposte = {risposta};
        EXPECT_EQ(SempreAncheComune(), modo == Sempre);
        EXPECT_EQ(AncheComune("?", Voce), atteso) << modo;
    }
}

// Elements and walls of a job, in another one whose layers are numbered, named and used at random.
class StratiACaso : public StratiDiElementi {
 protected:
    bool Occupato(const RStrato& s) const {  // by a survey
        return s.Tipo == TipoDaOrdinare && Punti.contains(s.Codice) && !Punti.at(s.Codice);
    }
    // Where anybody would look for them; 0: the job has nothing of the kind.
    int DoveCercare(const RStrato& suo, const ListaStrati& strati) const {
        if (const int stessoNome = CodiceStrato(strati, suo.Nome)) return stessoNome;
        for (const RStrato& s : strati)
            if (s.Codice == suo.Codice && s.Tipo != TipoStruttura && s.StratoRif != StratoTerreno &&
                !s.Nome.startsWith("Muro di sostegno"))
                return Occupato(s) ? 0 : s.Codice;
        return 0;
    }
    int DoveCercareMuro(const RStrato& suo, const ListaStrati& strati) const {
        for (const int regola : {0, 1, 2})
            for (const RStrato& s : strati) {
                const bool intende[] = {
                    s.Codice == CodiceStrato(strati, suo.Nome), s.Nome.startsWith("Muro di sostegno"),
                    s.Codice == suo.Codice && s.Tipo == TipoStruttura && suo.Nome == "Muro di sostegno"};
                if (intende[regola] && !Occupato(s)) return s.Codice;
            }
        return 0;
    }

    std::map<int, bool> Punti;  // layers with points, and whether the program has built them
};

TEST_F(StratiACaso, AreFoundAndKeptAndComeHomeAgain) {
    for (const unsigned seme : Semi(12)) {
        SCOPED_TRACE(seme);
        std::mt19937 caso(seme);
        const QString nome = QString("Elemento %1").arg(seme);
        QStringList nomi = {"Fondazione", "Base", "Binder", "Usura", "Misto"};
        std::vector<int> numeri = {3, 4, 5, 6, 7, 8, 9};
        std::ranges::shuffle(nomi, caso), std::ranges::shuffle(numeri, caso);
        ListaStrati casa = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}};
        ElementoProgetto elemento{CategoriaPiattaforma, nome, "", {{2, {{-5, 0}, {5, 0}}}}};
        for (int i = 0; i < 3; ++i) {
            casa.push_back({nomi[i], numeri[size_t(i)], TipoStrada, 2});
            elemento.Strati[numeri[size_t(i)]] = {{-5, -i - 1.0}, {5, -i - 1.0}};
        }
        casa.push_back({caso() % 2 ? "Muretto" : "Muro di sostegno", numeri[3], TipoStruttura, 2});
        ASSERT_TRUE(SalvaStrati(Altro, casa));
        ASSERT_TRUE(ArchivioElementi(Altro).Salva(elemento, true));
        ASSERT_TRUE(ArchivioElementi(Altro).Salva({.Nome = nome, .Nota = "alto", .Strato = numeri[3]}, true));

        ListaStrati altri = {{"Marzo", 0, TipoDaOrdinare, 1},
                             {"Aprile", 0, TipoDaOrdinare, 2},
                             {"Tombino", 0, TipoStruttura, 2},
                             {"Muretto", 0, TipoDaOrdinare, 2},
                             {"Muro di sostegno 2", 0, caso() % 2 ? TipoStruttura : TipoDaOrdinare, 2}};
        for (const QString& n : nomi) altri.push_back({' ' + n.toUpper(), 0, TipoStrada, 2});
        std::ranges::shuffle(altri, caso), std::ranges::shuffle(numeri, caso);
        altri.resize(caso() % 7);
        Punti.clear();
        PuntiSezione punti;
        for (size_t i = 0; i < altri.size(); ++i) {
            altri[i].Codice = numeri[i];
            if (caso() % 2) continue;
            const bool costruito = Punti[numeri[i]] = caso() % 2;
            for (const char* origine : {"", costruito ? DelProgetto : ""})
                punti.push_back({.Sezione = 1, .Strato = numeri[i], .Origin = origine, .Quota = 99});
        }
        Strati(altri);
        Archivia(ArchivioSezioni, punti);

        // By their rows one knows again which is which.
        const auto dove = [&] {
            std::map<int, int> trovati;
            const ElementoProgetto qui = *ArchivioElementi(Prova).Elemento(CategoriaPiattaforma, nome);
            EXPECT_EQ(qui.Strati.size(), elemento.Strati.size());
            for (const auto& [codice, righe] : elemento.Strati)
                for (const auto& [suo, sue] : qui.Strati)
                    if (sue == righe) trovati[codice] = suo;
            return trovati;
        };
        const std::map<int, int> trovati = dove();
        ASSERT_EQ(trovati.size(), elemento.Strati.size());
        EXPECT_EQ(trovati.at(StratoProgetto), StratoProgetto);
        std::set<int> perNome;
        for (int i = 2; i < 5; ++i) perNome.insert(CodiceStrato(altri, casa[size_t(i)].Nome));
        for (int i = 2; i < 5; ++i) {
            const RStrato& suo = casa[size_t(i)];
            const int atteso = DoveCercare(suo, altri), qui = trovati.at(suo.Codice);
            const bool libero = atteso && (CodiceStrato(altri, suo.Nome) || !perNome.contains(atteso));
            if (libero) {
                EXPECT_EQ(qui, atteso) << suo.Nome.toStdString();
            } else {
                EXPECT_GE(qui, 1000) << suo.Nome.toStdString();
            }
        }
        const auto muro = [&] { return ArchivioElementi(Prova).Muro(nome)->Strato; };
        const int suoMuro = muro(), attesoMuro = DoveCercareMuro(casa.back(), altri);
        if (attesoMuro) {
            EXPECT_EQ(suoMuro, attesoMuro);
        } else {
            EXPECT_EQ(IndiceStrato(CaricaStrati(Prova), suoMuro), -1) << suoMuro;
        }

        // Built here, and stored for all from here.
        ArchivioElementi archivio(Prova);
        ASSERT_TRUE(archivio.Conserva(
            {{1, {.Piattaforma = nome, .Sinistra = {{1, CategoriaMuro, nome + " - alto"}}}}}));
        EXPECT_EQ(dove(), trovati);
        EXPECT_EQ(muro(), suoMuro);
        ASSERT_TRUE(archivio.Salva(*archivio.Elemento(CategoriaPiattaforma, nome), true));
        ASSERT_TRUE(archivio.Salva(*archivio.Muro(nome), true));
        ArchivioElementi diCasa(Altro);
        ASSERT_TRUE(diCasa.Elimina(CategoriaPiattaforma, nome, false) &&
                    diCasa.Elimina(CategoriaMuro, nome, false));
        EXPECT_TRUE(diCasa.Elemento(CategoriaPiattaforma, nome)->Strati == elemento.Strati);
        EXPECT_EQ(diCasa.Muro(nome)->Strato, casa.back().Codice);

        // Only a layer for walls becomes one.
        ListaStrati conMuri = CaricaStrati(Prova);
        for (RStrato& s : conMuri) {
            ASSERT_TRUE(archivio.AggiungiStratoMuro(s.Codice));
            if (s.Nome.startsWith("Muro di sostegno") && s.Tipo == TipoDaOrdinare && !Occupato(s))
                s.Tipo = TipoStruttura, s.StratoRif = s.Codice;
        }
        EXPECT_TRUE(CaricaStrati(Prova) == conMuri);

        // Other names change nothing any more.
        for (RStrato& s : altri)
            if (!s.Nome.startsWith("Mur")) s.Nome = "Strato " + QString::number(s.Codice);
        Strati(altri);
        EXPECT_EQ(dove(), trovati);
        EXPECT_EQ(muro(), suoMuro);
    }
}

}  // namespace
