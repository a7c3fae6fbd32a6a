#include <gtest/gtest.h>

#include "design/route/axis.h"
#include "design/route/grade_line.h"
#include "design/route/road.h"
#include "design/sections/layer_pairs.h"
#include "design/sections/processing.h"
#include "design/sections/section_commands.h"
#include "design/sections/volumes.h"
#include "platform/messages.h"
#include "support/test_job.h"

namespace {

// The shipped road, from its tables to its bill.
class ComputoDiEsempio : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ASSERT_TRUE(CopiaFileLavoro({QString(TRELVO_DATA) + "/Dati/", "ESEMPIO"}, Prova));
        Prima = Totale();
        EXPECT_NEAR(Prima.Scavo, -13619.1, 0.2);  // by independent code
        EXPECT_NEAR(Prima.Riporto, 13984.3, 0.2);
    }

    ListaSezioni Sezioni() const {
        return CaricaSezioni(Letti<ElementoPercorso>(ArchivioPercorso),
                             *LeggiTabella(Prova.File(ArchivioSezioni)));
    }
    ScavoRiporto Totale() {
        const ListaSezioni sezioni = Sezioni();
        const ListaStrati strati = CaricaStrati(Prova);
        Tabella elenco;
        const auto coppie = CoppieDaCalcolare(ScelteCoppie::Riferiti, elenco, strati).Coppie;
        Aree = CalcolaAree(sezioni, strati, coppie, {}, true).at(0);
        ScavoRiporto totale;
        for (const RVolume& v : CalcolaVolumi(sezioni, Aree, FormulaVolumi::Classica)) totale += v.Volume;
        return totale;
    }
    void UgualeA(const ScavoRiporto& atteso, double entro = 0.05) {
        const ScavoRiporto ora = Totale();
        EXPECT_NEAR(ora.Scavo, atteso.Scavo, entro);
        EXPECT_NEAR(ora.Riporto, atteso.Riporto, entro);
        EXPECT_TRUE(std::ranges::none_of(Aree, &AreaTraStrati::Sospesa));
    }
    void CalcolaESalva() {
        ListaSezioni sezioni = Sezioni();
        ElaboraSezioni(sezioni, CaricaStrati(Prova), {.PerSalvare = true});
        Tabella punti = *LeggiTabella(Prova.File(ArchivioSezioni));
        PuntiSezione record = LeggiRecord<RPSez>(punti);
        MettiPuntiSezioni(record, sezioni);
        ASSERT_TRUE(RiscriviRecord(punti, record) && ScriviTabella(punti, Prova.File(ArchivioSezioni)));
    }
    void AlzaProgetto(double quanto) {
        std::vector<int> codici;
        for (const RSez& s : Sezioni()) codici.push_back(s.Testa.CodSez);
        ASSERT_TRUE(CambiaQuoteStrato(Prova, {StratoProgetto, codici, 1, quanto}, Voce));
    }
    void AlzaLivelletta(double quanto) {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "prova", Voce));
        for (ElementoPercorso& e : strada.Ora.Percorso)
            if (e.Liv == 1) *e.QProg += quanto;
        ASSERT_TRUE(strada.Salva(Voce));
    }

    ScavoRiporto Prima;
    std::vector<AreaTraStrati> Aree;
};

TEST_F(ComputoDiEsempio, OutlivesComputedPointsThatAreStoredAndDeleted) {
    const auto scarpate = [this] {
        return std::ranges::count_if(Letti<RPSez>(ArchivioSezioni),
                                     [](const RPSez& p) { return p.Proiezione != 0; });
    };
    const auto prima = scarpate();
    EXPECT_GT(prima, 0);
    CalcolaESalva();
    UgualeA(Prima);

    const PuntiSezione unaVolta = Letti<RPSez>(ArchivioSezioni);
    CalcolaESalva();
    const PuntiSezione dueVolte = Letti<RPSez>(ArchivioSezioni);
    ASSERT_EQ(dueVolte.size(), unaVolta.size());
    for (size_t i = 0; i < dueVolte.size(); ++i) {
        EXPECT_NEAR(dueVolte[i].DAsse, unaVolta[i].DAsse, 1e-4);
        EXPECT_EQ(dueVolte[i].Proiezione, unaVolta[i].Proiezione);
        EXPECT_EQ(dueVolte[i].Origin, unaVolta[i].Origin);
    }

    Voce.Risposte = {RispostaSi};
    CancellaPuntiCalcolati(Prova, Voce);
    EXPECT_EQ(scarpate(), prima);
    UgualeA(Prima);
}

// Rows that were typed into sections of the shipped road; the areas of cut by hand.
TEST_F(ComputoDiEsempio, SectionsAreBilledAsTheyWereCorrected) {
    const ListaStrati strati = CaricaStrati(Prova);
    const auto scrivi = [](PuntiSezione& punti, PuntiSezione::iterator dove, std::vector<Punto> righe) {
        for (const Punto p : righe) {
            dove = punti.insert(dove, {.Sezione = punti[0].Sezione, .Strato = StratoProgetto});
            dove->DAsse = p.Est, dove->Quota = p.Nord;
            ++dove;
        }
    };
    const struct {
        const char* Che;
        int Sezione;
        double Scavo;
        std::function<void(PuntiSezione&)> Corregge;
    } casi[] = {
        {"a slope that stops short of the ground", 43, 38.669,
         [&](auto& p) { p.back().DAsse = 5.5, p.back().Quota = 163.1141, p.back().Proiezione = 0; }},
        {"a ditch that begins a hair before a slope ends", 8, 6.222,
         [&](auto& p) {
             scrivi(p, p.end(), {{4.868, 126.189}, {5.368, 125.651}, {5.868, 126.112}});
         }},
        {"a wall in a slope, and a ditch", 10, 10.841,
         [&](auto& p) {
             p.back().Quota = 130.138;
             scrivi(p, p.end() - 1, {{4.75, 129.138}});
             scrivi(p, p.end(), {{5.628, 129.173}, {6.128, 128.643}, {6.628, 129.114}});
         }},
        {"a wall behind a berm, on the left", 46, 24.287,
         [&](auto& p) {
             const auto primo = std::ranges::find(p, StratoProgetto, &RPSez::Strato);
             scrivi(p, primo, {{-7.7, 169.824}, {-7.7, 168.1308}});
         }},
    };
    for (const auto& c : casi) {
        ListaSezioni sezioni = Sezioni();
        std::erase_if(sezioni, [&](const RSez& s) { return s.Testa.CodSez != c.Sezione; });
        const PuntiSezione prima = sezioni.at(0).Punti;
        c.Corregge(sezioni[0].Punti);
        TerminaScarpate(sezioni[0].Punti, prima, strati, {});
        const auto aree = CalcolaAree(sezioni, strati, {{StratoTerreno, StratoProgetto}}, {}, true);
        EXPECT_NEAR(aree[0][0].Totale.Scavo, -c.Scavo, 0.001) << c.Che;
        EXPECT_NEAR(aree[0][0].Totale.Riporto, 0, 0.001) << c.Che;
    }
}

// Slopes follow the design whether their places were stored or not.
TEST_F(ComputoDiEsempio, IsTheSameBesideAnotherLayer) {
    PuntiSezione punti = Letti<RPSez>(ArchivioSezioni), scotico;
    std::ranges::copy_if(punti, std::back_inserter(scotico),
                         [](const RPSez& p) { return p.Strato == StratoTerreno; });
    for (RPSez& p : scotico) p.Strato = 3, *p.Quota -= 0.2;
    punti.insert(punti.end(), scotico.begin(), scotico.end());
    Archivia(ArchivioSezioni, punti);
    ASSERT_TRUE(SalvaStrati(Prova, {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}, {"Scotico", 3, 11, 2}}));
    UgualeA(Prima, 1e-9);
}

TEST_F(ComputoDiEsempio, FollowsARaisedDesignAndComesBackWithIt) {
    AlzaProgetto(1);
    const ScavoRiporto alzato = Totale();
    const std::vector<AreaTraStrati> aree = Aree;
    EXPECT_GT(alzato.Riporto, Prima.Riporto + 5000);
    AlzaProgetto(-1);
    UgualeA(Prima);
    CalcolaESalva();
    AlzaProgetto(1);
    Totale();
    for (size_t i = 0; i < aree.size(); ++i) {
        EXPECT_EQ(Aree[i].Sospesa, aree[i].Sospesa) << i;
        if (aree[i].Sospesa) continue;  // its slope reaches as far as it was drawn
        EXPECT_NEAR(Aree[i].Totale.Netto(), aree[i].Totale.Netto(), 0.002) << i;
    }
    CalcolaESalva();
    AlzaProgetto(-1);
    UgualeA(Prima, 0.5);
}

}  // namespace

// A foundation is a copy of the design, half a metre lower: as thick as before when the road rises.
TEST_F(ComputoDiEsempio, ACopyOfTheDesignRisesWithIt) {
    constexpr int Fondazione = 7, Scritto = 3;
    ListaStrati strati = CaricaStrati(Prova);
    strati.push_back({"Fondazione", Fondazione, TipoStrada, StratoProgetto});
    ASSERT_TRUE(SalvaStrati(Prova, strati));
    std::vector<int> codici;
    for (const RSez& s : Sezioni()) codici.push_back(s.Testa.CodSez);
    ASSERT_TRUE(DuplicaStrato(Prova, StratoProgetto, {Fondazione, codici, 1, -0.5}, Voce));
    const auto diFondazione = [this] {
        PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
        std::erase_if(punti, [](const RPSez& p) { return p.Strato != Fondazione || !p.Quota; });
        return punti;
    };
    PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
    for (RPSez& p : punti)
        if (p.Strato == Fondazione && p.Sezione == Scritto) p.Origin.clear();  // as after typing
    Archivia(ArchivioSezioni, punti);

    const PuntiSezione prima = diFondazione();
    AlzaLivelletta(0.1);
    const PuntiSezione dopo = diFondazione();
    ASSERT_EQ(dopo.size(), prima.size());
    std::set<int> rimaste;
    for (size_t i = 0; i < dopo.size(); ++i)
        if (std::abs(*dopo[i].Quota - *prima[i].Quota - 0.1) > 0.002) rimaste.insert(dopo[i].Sezione);
    EXPECT_EQ(rimaste, std::set{Scritto});
}

// What was done stays done, whatever becomes of the design: a copy as it is on a layer for surveys, or on the
// ground, and a lower one if the user says so. A foundation on such a layer goes with the road.
TEST_F(ComputoDiEsempio, ACopyRecordsWhatWasDone) {
    constexpr int Mese = 5, Sottofondo = 6, Fondazione = 7;
    ListaStrati strati = CaricaStrati(Prova);
    for (const int codice : {Mese, Sottofondo, Fondazione, Fondazione + 1})
        strati.push_back({QString("Copia %1").arg(codice), codice, TipoDaOrdinare, StratoProgetto});
    ASSERT_TRUE(SalvaStrati(Prova, strati));
    std::vector<int> codici;
    for (const RSez& s : Sezioni()) codici.push_back(s.Testa.CodSez);
    Voce.Risposte = {RispostaSi, RispostaNo};
    ASSERT_TRUE(DuplicaStrato(Prova, StratoProgetto, {Mese, codici}, Voce));
    EXPECT_TRUE(Voce.Messaggi.empty());
    ASSERT_TRUE(DuplicaStrato(Prova, StratoProgetto, {Sottofondo, codici, 1, -0.5}, Voce));
    ASSERT_TRUE(DuplicaStrato(Prova, StratoProgetto, {Fondazione, codici, 1, -0.5}, Voce));
    EXPECT_TRUE(Voce.Messaggi.at(1).contains("è un lavoro già fatto?"));

    const auto volumi = [&] {
        const ListaSezioni sezioni = Sezioni();
        std::vector<RCoppiaStrati> coppie = {{StratoTerreno, StratoProgettoMinima}};
        for (const int codice : {Mese, Sottofondo, Fondazione}) coppie.push_back({StratoTerreno, codice});
        std::vector<double> scavi;
        for (const auto& aree : CalcolaAree(sezioni, strati, coppie, {}, true)) {
            // A bank that was lowered below the ground has a slope that doesn't come up again.
            EXPECT_TRUE(scavi.size() == 2 || std::ranges::none_of(aree, &AreaTraStrati::PiuStretto));
            double scavo = 0;
            for (const RVolume& v : CalcolaVolumi(sezioni, aree, FormulaVolumi::Classica))
                scavo += v.Volume.Scavo;
            scavi.push_back(scavo);
        }
        return scavi;
    };
    const std::vector<double> prima = volumi();
    EXPECT_NEAR(prima[1], Prima.Scavo, 0.01);
    EXPECT_NEAR(prima[2], prima[3], 1);
    AlzaLivelletta(1);
    const std::vector<double> dopo = volumi();
    EXPECT_EQ(dopo[1], prima[1]);
    EXPECT_EQ(dopo[2], prima[2]);
    EXPECT_GT(dopo[3], prima[3] + 2000);
    EXPECT_NEAR(dopo[0], dopo[3], 1) << "the lowest design is the foundation";

    // A copy of what was done is as fixed, unasked.
    Voce.Messaggi.clear();
    ASSERT_TRUE(DuplicaStrato(Prova, Mese, {Fondazione + 1, codici, 1, -0.1}, Voce));
    EXPECT_TRUE(Voce.Messaggi.empty());

    // So is one of ground that is taken away below the design.
    PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
    for (RPSez& p : punti)
        if (p.Strato == Fondazione) p.Origin = DelProgetto, p.Nota = NotaBonifica.toString();
    Archivia(ArchivioSezioni, punti);
    Voce.Risposte = {RispostaSi};  // the new points take the place of the old ones
    ASSERT_TRUE(DuplicaStrato(Prova, Fondazione, {Fondazione + 1, codici, 1, -0.1}, Voce));
    EXPECT_EQ(Voce.Messaggi.size(), 1u) << Voce.Messaggi.back().toStdString();
}

// The grade line belongs to the road: it stays when the sections at its vertices go.
TEST_F(ComputoDiEsempio, KeepsItsGradeLineWithoutTheSectionsAtItsVertices) {
    const auto vertici = [this] {
        std::vector<std::pair<double, double>> v;
        for (const ElementoPercorso& e : Letti<ElementoPercorso>(ArchivioPercorso))
            if (e.Liv == 1) v.push_back({e.Progres, e.QProg.value_or(0)});
        return v;
    };
    const auto prima = vertici();
    Voce.Risposte = {RispostaSi};
    CancellaSezioni(Prova, {17}, CheCosa::Sezioni, Voce);
    EXPECT_EQ(vertici(), prima);
    UgualeA({-13497, 13984}, 0.6);
    std::vector<int> tutte;
    for (const RSez& s : Sezioni()) tutte.push_back(s.Testa.CodSez);
    Voce.Risposte = {RispostaSi};
    CancellaSezioni(Prova, tutte, CheCosa::Sezioni, Voce);
    EXPECT_TRUE(Sezioni().empty());
    EXPECT_EQ(vertici(), prima);
}

// Sections follow the grade line: who raises some of them moves its vertices, or is sent to them.
TEST_F(ComputoDiEsempio, TheGradeLineLeadsWhenSomeSectionsAreRaised) {
    const PuntiSezione punti = Letti<RPSez>(ArchivioSezioni);
    const Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    const auto invariata = [&] {
        return Letti<RPSez>(ArchivioSezioni) == punti &&
               Letti<ElementoPercorso>(ArchivioPercorso) == percorso;
    };
    const QuoteStrato senzaVertice{StratoProgetto, {6, 7, 8}, 1, -1.5},
        conVertice{StratoProgetto, {16, 17, 18}, 1, -1.5};

    EXPECT_FALSE(CambiaQuoteStrato(Prova, senzaVertice, Voce));
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].contains("EDITA LIVELLETTE")) << Voce.Messaggi[0].toStdString();
    EXPECT_TRUE(invariata());

    Voce.Risposte = {RispostaNo};
    EXPECT_FALSE(CambiaQuoteStrato(Prova, conVertice, Voce));
    EXPECT_TRUE(invariata());
    EXPECT_TRUE(Voce.Messaggi[1].contains("(31)")) << Voce.Messaggi[1].toStdString();

    Voce.Risposte = {RispostaSi};
    EXPECT_TRUE(CambiaQuoteStrato(Prova, conVertice, Voce));
    ASSERT_EQ(Voce.Messaggi.size(), 4u) << "one question is enough";
    EXPECT_EQ(Voce.Messaggi[3], "Quote dello strato Progetto cambiate in 34 sezioni") << "with the other 31";
    EXPECT_FALSE(invariata());
    const Percorso ora = Letti<ElementoPercorso>(ArchivioPercorso);
    const Livelletta linea(ora, 1);
    for (const RSez& s : Sezioni())
        for (const RPSez& p : s.Punti) {
            if (p.Strato != StratoProgetto || !p.SullAsse() || !p.Quota) continue;
            EXPECT_NEAR(*p.Quota, *linea.QuotaIn(s.Testa.Progres), 0.002) << s.Testa.CodSez;
        }
    Voce.Risposte = {RispostaSi};
    EXPECT_TRUE(CambiaQuoteStrato(Prova, {StratoProgetto, {16, 17, 18}, 1, 1.5}, Voce));
    UgualeA(Prima, 0.5);
}

// A road in lots: what no total holds is named, and together they make the whole.
TEST_F(ComputoDiEsempio, IsWholeWhereverTheRoadIsCut) {
    const ListaStrati strati = CaricaStrati(Prova);
    const std::vector<RCoppiaStrati> coppie = {{StratoTerreno, StratoProgetto},
                                               {StratoProgettoMassima, StratoTerreno}};
    const Percorso intera = Letti<ElementoPercorso>(ArchivioPercorso);
    // The pieces from here on belong to another stretch. Its own chainage may go on, or begin anew.
    const auto taglia = [](const Percorso& percorso, double dove, int tratto, bool daCapo) {
        Percorso tagliato;
        for (ElementoPercorso e : percorso) {
            const std::optional<ElementoPiano> piano = GeometriaElemento(e);
            const double qui = dove - e.ProgTot;
            if (piano && qui > 0 && qui < piano->Lunghezza()) {
                ElementoPercorso dopo = ElementoDaGeometria(piano->Parte(qui, piano->Lunghezza()), tratto);
                dopo.ProgTot = daCapo ? 0 : dove;
                ElementoPercorso prima = ElementoDaGeometria(piano->Parte(0, qui), e.Tratto);
                prima.Progres = e.Progres, prima.ProgTot = e.ProgTot;
                tagliato.insert(tagliato.end(), {prima, dopo});
                continue;
            }
            if (qui <= 0) {
                e.Tratto = tratto, e.Progres = -qui;
                if (daCapo) e.ProgTot = -qui;
            }
            tagliato.push_back(e);
        }
        std::ranges::stable_sort(tagliato, {}, &ElementoPercorso::Tratto);
        return tagliato;
    };
    int conPezzi = 0;
    for (double dove = 13; dove < 1700; dove += 71.3)
        for (const bool daCapo : {false, true}) {
            Percorso percorso = taglia(intera, dove, 2, daCapo);
            // Sometimes a third lot, so short that it may have no sections.
            if (!daCapo && dove > 900) percorso = taglia(percorso, dove + 17, 3, false);
            ListaSezioni sezioni = Sezioni(), tagliate = sezioni;
            RileggiTestate(tagliate, percorso);
            const std::vector<RConfine> confini = ConfiniFraTronchi(percorso);
            const auto aree = CalcolaAree(sezioni, strati, coppie, {}, true);
            for (const FormulaVolumi formula : {FormulaVolumi::Classica, FormulaVolumi::Ragguagliate})
                for (const auto& sue : aree) {
                    ScavoRiporto intero, insieme;
                    for (const RVolume& v : CalcolaVolumi(sezioni, sue, formula)) intero += v.Volume;
                    for (const RVolume& v : CalcolaVolumi(tagliate, sue, formula)) insieme += v.Volume;
                    const ScavoRiporto totali = insieme;
                    for (const RVolume& v : CalcolaVolumi(confini, tagliate, sue, formula))
                        insieme += v.Volume;
                    conPezzi += std::abs(insieme.Netto() - totali.Netto()) > 10;
                    // A chainage that begins anew is rounded anew.
                    EXPECT_NEAR(insieme.Scavo, intero.Scavo, daCapo ? 0.5 : 1e-6) << dove;
                    EXPECT_NEAR(insieme.Riporto, intero.Riporto, daCapo ? 0.5 : 1e-6) << dove;
                }
        }
    EXPECT_GT(conPezzi, 50);
}
