#include <array>
#include <random>

#include "cad/geometry/elevations.h"
#include "design/curves/constructions.h"
#include "design/curves/corners.h"
#include "design/curves/polygonal_axis.h"
#include "design/profile/contour_profile.h"
#include "design/profile/drawn_route.h"
#include "design/profile/element_changes.h"
#include "design/profile/grade_lines.h"
#include "design/profile/terrain_projection.h"
#include "design/profile/vertex_tools.h"
#include "design/profile/vertical_curves.h"
#include "design/route/axis_elevations.h"
#include "design/route/curve_rules.h"
#include "design/route/new_sections.h"
#include "design/route/road_losses.h"
#include "design/route/route_commands.h"
#include "design/route/route_edits.h"
#include "design/sections/axis_points.h"
#include "design/sections/drawn_sections.h"
#include "design/sections/processing.h"
#include "design/sections/section_commands.h"
#include "design/sections/volumes.h"
#include "design/templates/stored_project.h"
#include "jobs/design_rules.h"
#include "jobs/layers.h"
#include "support/test_job.h"

namespace {

// An engineer who changes his mind: commands in any order on the shipped road. After each of them everything
// that stands in two places agrees, and nothing has gone.
class StradaCambiata : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ASSERT_TRUE(CopiaFileLavoro({TRELVO_DATA "/Dati/", "ESEMPIO"}, Prova));
        Rileggi();
        Terreno = Modello();
    }

    // The road is dug month by month, and every month is surveyed on a layer of its own; the third is the
    // whole road as it was designed then. The last layer is no survey.
    void AggiungiMesi() {
        ListaStrati strati = CaricaStrati(Prova);
        for (const int riferito : {StratoProgetto, StratoTerreno, 101, StratoProgetto})
            strati.push_back({QString("Mese %1").arg(strati.size()), PrimoMese + int(strati.size()) - 2,
                              TipoDaOrdinare, riferito});
        ASSERT_TRUE(SalvaStrati(Prova, strati));
        std::vector<int> sezioni;
        for (const ElementoPercorso& e : Ora.Percorso)
            if (e.Tipo == Elemento::Sezione) sezioni.push_back(e.CodSez);
        for (int mese = 0; mese < 2; ++mese)
            ASSERT_TRUE(
                DuplicaStrato(Prova, StratoTerreno, {PrimoMese + mese, sezioni, 1, -0.5 * (mese + 1)}, Voce));
        ASSERT_TRUE(DuplicaStrato(Prova, StratoProgetto, {PrimoMese + 2, sezioni}, Voce));
        ASSERT_TRUE(DuplicaStrato(Prova, StratoProgetto, {Copia, sezioni, 1, -0.5}, Voce));
        Rileggi();
        Mesi = Misurati();
        AreeMesi = AreeFraMesi();
    }
    // Where the months were measured, and how high.
    using Posto = std::tuple<int, int, double, double, double>;
    std::vector<Posto> Misurati() const {
        std::vector<Posto> posti;
        for (const RPSez& p : Ora.Punti)
            if (p.Strato >= PrimoMese && p.Strato < Copia && p.Autore() != AutorePunto::Calcolato)
                posti.push_back({p.Sezione, p.Strato, p.Est, p.Nord, p.Quota.value_or(0)});
        std::ranges::sort(posti);
        return posti;
    }
    std::vector<double> AreeFraMesi() {
        std::vector<double> aree;
        std::vector<RCoppiaStrati> coppie;
        for (int mese = 0; mese < 3; ++mese) coppie.push_back({StratoTerreno, PrimoMese + mese});
        for (const auto& coppia : CalcolaAree(CaricaSezioni(Ora.Percorso, Ora.Punti), CaricaStrati(Prova),
                                              coppie, LeggiOpzioni(Prova, Voce), true))
            for (const AreaTraStrati& a : coppia) aree.push_back(a.Totale.Netto());
        return aree;
    }
    // terreno: it was changed, and the areas with it. Ground that was projected lies beside the surveyed
    // line, and a section that turns stretches them by a little each.
    void ControllaMesi(bool terreno) {
        EXPECT_EQ(Misurati(), Mesi);
        const std::vector<double> aree = AreeFraMesi();
        ASSERT_EQ(aree.size(), AreeMesi.size());
        for (size_t i = 0; i < aree.size() && !terreno; ++i) EXPECT_NEAR(aree[i], AreeMesi[i], 0.1) << i;
        AreeMesi = aree;
    }

    void Rileggi() {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "lettura", Voce));
        Ora = std::move(strada.Ora);
    }
    template <class F>
    bool Cambia(F cambia) {
        StradaInModifica strada;
        return strada.Apri(Prova, "prova", Voce) && cambia(strada.Ora) && strada.Salva(Voce);
    }
    double Fra(double da, double a) { return std::uniform_real_distribution(da, a)(Caso); }
    // A row of the route at random; -1 when none is so.
    template <class F>
    int Scegli(F quale) {
        std::vector<int> righe;
        for (int riga = 0; riga < int(Ora.Percorso.size()); ++riga)
            if (quale(Ora.Percorso[riga])) righe.push_back(riga);
        return righe.empty() ? -1 : righe[Caso() % righe.size()];
    }

    // The surveyed ground as lines: along the sections, and between neighbours.
    ModelloTerreno Modello() const {
        ModelloTerreno modello{{}, {"TERRENO"}};
        std::vector<Punto3> precedente;
        int tratto = 0;
        for (const RSez& s : CaricaSezioni(Ora.Percorso, Ora.Punti)) {
            if (s.Testa.Tratto != std::exchange(tratto, s.Testa.Tratto)) precedente.clear();
            std::vector<Punto3> linea;
            for (const RPSez& p : s.Punti)
                if (p.Strato == StratoTerreno && p.Quota && p.Rilevato())
                    linea.push_back({p.Est, p.Nord, *p.Quota});
            for (size_t i = 1; i < linea.size(); ++i) modello.Lati.push_back({linea[i - 1], linea[i], 0});
            for (size_t i = 0; i < std::min(linea.size(), precedente.size()); ++i)
                modello.Lati.push_back({precedente[i], linea[i], 0});
            precedente = linea;
        }
        return modello;
    }

    // ---- what the user does; false: it was refused

    bool NuovaCurva() {
        const int riga = Scegli([](const ElementoPercorso& e) { return e.Tipo == Elemento::Vertice; });
        const GenereCurva::Valori valori = {Fra(60, 400), Fra(40, 90)};
        return Cambia([&](Strada& s) {
            const EsitoCurva esito =
                GenereDiCurva(Caso() % 2 ? 2032 : 2081)
                    .Costruisci({s.Percorso, s.Tronchi, s.Percorso[riga].VC, riga, {}, valori});
            if (esito) s.Percorso = esito.Dopo;
            return bool(esito);
        });
    }
    bool AltroRaggio() {
        int riga =
            Scegli([](const ElementoPercorso& e) { return e.DelPiano() && e.Tipo == Elemento::Curva; });
        if (riga < 0) return false;
        return Cambia([&](Strada& s) {
            s.Percorso[riga].Raggio *= Fra(0.6, 1.4);
            return RicalcolaElemento(s.Percorso, riga, "RAG", s.Tronchi).Come == EsitoRicalcolo::Fatta;
        });
    }
    bool AltraLivelletta() {
        const int riga = Scegli([](const ElementoPercorso& e) { return e.Liv == 1; });
        return Cambia([&](Strada& s) {
            *s.Percorso[riga].QProg += Fra(-1, 1);
            CalcolaLivellette(s.Percorso, 1, {}, {});
            return true;
        });
    }
    // A point of the profile becomes a vertex of the grade line.
    bool AltroVertice() {
        const int riga =
            Scegli([](const ElementoPercorso& e) { return e.Puntuale() && e.Liv == 0 && e.QProg; });
        if (riga < 0 || !Cambia([&](Strada& s) {
                s.Percorso[riga].Liv = 1;
                CalcolaLivellette(s.Percorso, 1, {}, {});
                return true;
            }))
            return false;
        ++AllInizio.Vertici;
        return true;
    }
    bool AltraCurvaAltimetrica() {
        const int riga = Scegli([](const ElementoPercorso& e) { return e.Liv == 1; });
        const EsitoCurvaAltimetrica curva =
            CalcolaCurvaAltimetrica(Ora.Percorso, riga, CurvaAltimetrica::Parabola, Fra(5, 60));
        const bool cera = HaCurvaAltimetrica(Ora.Percorso, riga);
        if (!curva || !Cambia([&](Strada& s) {
                InserisciCurvaAltimetrica(s.Percorso, s.Tronchi, curva.Elemento);
                return true;
            }))
            return false;
        AllInizio.CurveAltimetriche += !cera;
        return true;
    }
    bool QuotaScritta(bool nelProfilo) {
        const int riga = Scegli([](const ElementoPercorso& e) { return e.Tipo == Elemento::Sezione; });
        const double quota =
            std::round(1000 * (Ora.Percorso[riga].VC.Quota.value_or(130) + Fra(-0.5, 0.5))) / 1000;
        return Cambia([&](Strada& s) {
            if (nelProfilo) {
                s.Percorso[riga].VC.Quota = quota;
                return true;
            }
            ListaSezioni sezioni = CaricaSezioni(s.Percorso, s.Punti);
            std::erase_if(sezioni, [&](const RSez& z) { return z.Testa.CodSez != s.Percorso[riga].CodSez; });
            for (RPSez& p : sezioni[0].Punti)
                if (p.Strato == StratoTerreno && p.SullAsse()) p.Quota = quota;
            MettiPuntiSezioni(s.Punti, sezioni);
            return true;
        });
    }
    bool Proietta() {
        Voce.Risposte = {RispostaSi};  // measured ground gives way to that of the model
        const bool fatto = Cambia([&](Strada& s) {
            const auto incontrato = IncontraTerreno(s.Percorso, 1, Terreno, Voce);
            ScriviTerreno(*incontrato, {.AncheAltriStrati = false}, s.Tronchi, s.Percorso, s.Punti);
            return true;
        });
        Voce.Risposte.clear();
        return fatto;
    }
    bool Calcola(bool salva) {
        ListaSezioni sezioni = CaricaSezioni(Ora.Percorso, Ora.Punti);
        ElaboraSezioni(sezioni, CaricaStrati(Prova), LeggiOpzioni(Prova, Voce));
        if (salva && !SalvaSezioni(Prova, sezioni, *LeggiTabella(Prova.File(ArchivioSezioni)), Voce))
            return false;
        Voce.Risposte = {RispostaSi};
        CancellaPuntiCalcolati(Prova, Voce);
        return true;
    }

    // ---- what must hold

    struct Conto {
        size_t Vertici = 0, Scarpate = 0, CurveAltimetriche = 0, Sezioni = 0;
        bool operator==(const Conto&) const = default;
        friend void PrintTo(const Conto& c, std::ostream* o) {
            *o << c.Vertici << " vertices, " << c.Scarpate << " slopes, " << c.CurveAltimetriche
               << " vertical curves, " << c.Sezioni << " sections";
        }
    };
    Conto Conta() const {
        Conto c;
        for (const ElementoPercorso& e : Ora.Percorso) {
            c.Vertici += e.Liv == 1, c.CurveAltimetriche += e.Altimetrico();
            c.Sezioni += e.Tipo == Elemento::Sezione;
        }
        for (const RPSez& p : Ora.Punti) c.Scarpate += p.Proiezione != 0;
        return c;
    }
    void Controlla() {
        EXPECT_TRUE(BuchiNuovi({}, Ora.Percorso).empty()) << "the axis has a hole";
        EXPECT_TRUE(std::ranges::is_sorted(Ora.Percorso, {}, &ElementoPercorso::Progres));
        const QuoteAsse quote(Ora.Percorso, 1);
        for (const RSez& s : CaricaSezioni(Ora.Percorso, Ora.Punti)) {
            const std::string nome = "section " + s.Testa.NomeSez.toStdString();
            std::vector<double> terreno, progetto;
            for (const RPSez& p : s.Punti) {
                if (!p.SullAsse() || !p.Quota) continue;
                if (p.Strato == StratoTerreno) terreno.push_back(*p.Quota);
                if (p.Strato == StratoProgetto) progetto.push_back(*p.Quota);
            }
            ASSERT_EQ(terreno.size(), 1u) << nome;
            EXPECT_NEAR(terreno[0], s.Testa.VC.Quota.value_or(0), 0.0011) << nome;
            const auto asse = quote.Terreno(s.Testa.Progres), strada = quote.Progetto(s.Testa.Progres);
            EXPECT_NEAR(terreno[0], asse.value_or(0), 0.0021) << nome << ", the profile";
            ASSERT_EQ(progetto.size(), 1u) << nome;
            EXPECT_NEAR(progetto[0], strada.value_or(progetto[0]), 0.0021) << nome << ", the grade line";
        }
    }

    static constexpr int PrimoMese = 101, Copia = 104;
    Strada Ora;
    std::vector<Posto> Mesi;
    std::vector<double> AreeMesi;
    Conto AllInizio;
    ModelloTerreno Terreno;
    std::mt19937 Caso;
};

// The same road twice, the second one further east and from 1250 on. A command on one stretch, or on some of
// its sections, changes nothing else.
class StradaDiDueTronchi : public StradaCambiata {
 protected:
    static constexpr int Altro = 1000;  // between the codes of the two
    static constexpr double Inizio = 1250;

    void SetUp() override {
        StradaCambiata::SetUp();
        Raddoppia();
        ASSERT_TRUE(CopiaFileLavoro(Prova, Doppia));
    }
    const Lavoro Doppia{Cartella.path() + '/', "DOPPIA"};
    void Raddoppia() {
        constexpr double Lontano = 5000;
        Voce.Risposte = std::vector<Risposta>(4, RispostaSi);
        ASSERT_TRUE(Cambia([&](Strada& s) {
            s.Tronchi = {{1, "Valle", {}, 0}, {2, "Monte", {}, Inizio}};
            const Strada uno = s;
            for (ElementoPercorso e : uno.Percorso) {
                e.Tratto = 2, e.Origine = {};
                if (e.Tipo == Elemento::Sezione) e.CodSez += Altro, e.NomeSez += "m";
                for (const auto capo : {&ElementoPercorso::VI, &ElementoPercorso::VF, &ElementoPercorso::VC,
                                        &ElementoPercorso::CC})
                    if ((e.*capo).Est != 0) (e.*capo).Est += Lontano;
                s.Percorso.push_back(e);
            }
            PuntiSezione punti;
            for (RPSez p : uno.Punti) {
                p.Tratto = 2, p.Sezione += Altro, p.Origine = {};
                if (p.Rilevato()) p.Est += Lontano;
                punti.push_back(p);
            }
            AggiungiPunti(s.Punti, punti);
            for (const auto& [codice, sue] : uno.Assegnate) s.Assegnate[codice + Altro] = sue;
            return true;
        }));
        Voce.Risposte.clear();
        Rileggi();
        Poligonale poligonale;
        for (const ElementoPercorso& e : Ora.Percorso)
            if (e.Tipo == Elemento::Vertice && (e.Gener == DaPoligonale || e.Gener == "X"))
                poligonale.emplace_back(e.Tratto, e.VC.Punto, Punto3(e.VC, SenzaQuota));
        Archivia(ArchivioPoligonale, poligonale);
    }

    std::vector<int> Sezioni(int tratto) const {
        std::vector<int> codici;
        for (const ElementoPercorso& e : Ora.Percorso)
            if (e.Tipo == Elemento::Sezione && e.Tratto == tratto) codici.push_back(e.CodSez);
        return codici;
    }
    int Riga(int tratto, char tipo, int quale = 0) const {
        for (int riga = 0; riga < int(Ora.Percorso.size()); ++riga)
            if (const ElementoPercorso& e = Ora.Percorso[riga];
                e.Tratto == tratto && e.Tipo == tipo && e.DelPiano() == (tipo == 'R' || tipo == 'C') &&
                quale-- == 0)
                return riga;
        return -1;
    }
    ScavoRiporto Volumi() {
        ListaSezioni sezioni = CaricaSezioni(Ora.Percorso, Ora.Punti);
        ScavoRiporto somma;
        for (const RVolume& v :
             CalcolaVolumi(sezioni,
                           CalcolaAree(sezioni, CaricaStrati(Prova), {{StratoTerreno, StratoProgetto}},
                                       LeggiOpzioni(Prova, Voce), true)[0],
                           FormulaVolumi::Classica))
            somma += v.Volume;
        return somma;
    }

    // What belongs to sections that a command had no business with.
    void Invariate(const Strada& prima, const std::function<bool(int sezione)>& scelta) const {
        std::map<int, PuntiSezione> era, ora;
        for (const RPSez& p : prima.Punti) era[p.Sezione].push_back(p);
        for (const RPSez& p : Ora.Punti) ora[p.Sezione].push_back(p);
        std::map<int, const ElementoPercorso*> teste;
        for (const ElementoPercorso& e : Ora.Percorso)
            if (e.Tipo == Elemento::Sezione) teste[e.CodSez] = &e;
        for (const ElementoPercorso& e : prima.Percorso) {
            if (e.Tipo != Elemento::Sezione || e.Tratto > 2 || scelta(e.CodSez) ||
                e.NomeSez.startsWith("nuova"))
                continue;
            const std::string nome = "section " + e.NomeSez.toStdString();
            ASSERT_TRUE(teste.contains(e.CodSez)) << nome;
            const ElementoPercorso& adesso = *teste[e.CodSez];
            EXPECT_NEAR(adesso.ProgTot, e.ProgTot, 1e-5) << nome;
            EXPECT_NEAR(adesso.QProg.value_or(0), e.QProg.value_or(0), 0.0011) << nome;
            EXPECT_NEAR(adesso.VC.Quota.value_or(0), e.VC.Quota.value_or(0), 0.0011) << nome;
            ASSERT_EQ(ora[e.CodSez].size(), era[e.CodSez].size()) << nome;
            for (size_t i = 0; i < era[e.CodSez].size(); ++i) {
                const RPSez &a = era[e.CodSez][i], &b = ora[e.CodSez][i];
                EXPECT_EQ(b.Strato, a.Strato) << nome;
                EXPECT_NEAR(b.Quota.value_or(0), a.Quota.value_or(0), 0.0011) << nome;
                EXPECT_NEAR(b.DAsse, a.DAsse, 1e-6) << nome;
            }
        }
    }
    // Chainages, elevations of the profile and of the sections.
    void Concorda() const {
        for (const int tratto : {1, 2}) {
            const Livelletta linea(Ora.Percorso, tratto);
            const QuoteAsse quote(Ora.Percorso, tratto);
            EXPECT_TRUE(linea.Errori().isEmpty()) << linea.Errori().join('\n').toStdString();
            double precedente = -HUGE_VAL;  // who waits for a start stands before it
            for (const ElementoPercorso& e : Ora.Percorso) {
                if (e.Tratto != tratto) continue;
                EXPECT_GE(e.Progres, precedente - StessoPosto);
                EXPECT_NEAR(e.ProgTot, e.Progres + Ora.Tronchi[size_t(tratto - 1)].ProgInizio, 1e-6);
                precedente = e.Progres;
            }
            for (const RSez& s : CaricaSezioni(Ora.Percorso, Ora.Punti)) {
                if (s.Testa.Tratto != tratto) continue;
                const std::string nome = "section " + s.Testa.NomeSez.toStdString();
                for (const RPSez& p : s.Punti) {
                    if (!p.SullAsse() || !p.Quota) continue;
                    if (p.Strato == StratoTerreno) {
                        EXPECT_NEAR(*p.Quota, s.Testa.VC.Quota.value_or(0), 0.0011) << nome;
                    }
                    if (p.Strato == StratoProgetto && p.Autore() != AutorePunto::Utente) {
                        EXPECT_NEAR(*p.Quota, linea.QuotaDi(s.Testa).value_or(*p.Quota), 0.0021)
                            << nome << ", the grade line";
                    }
                }
            }
        }
    }
};

}  // namespace

// Each command and its way back. Both know their stretch and some of its sections; all of it agrees after
// each, nobody else has changed, and in the end the bill is the first one.
TEST_F(StradaDiDueTronchi, APartOfItChangesAndComesBack) {
    std::vector<int> scelte;  // of the stretch
    int tratto = 0, passo = 0;
    Percorso tolto;
    int interi = 0;  // straights of a whole stretch
    while (Riga(1, Elemento::Rettifilo, interi) >= 0) ++interi;
    const auto si = [&] { Voce.Risposte = std::vector<Risposta>(5, RispostaSi); };
    const auto percorso = [&](auto cambia) {
        return [&, cambia] {
            si();
            return Cambia([&](Strada& s) { return cambia(s), true; });
        };
    };
    const auto quote = [&](int strato, double quanto) {
        return [&, strato, quanto] {
            si();
            return CambiaQuoteStrato(Prova, {strato, scelte, 1, quanto}, Voce);
        };
    };
    const auto livelletta = [&](double quanto) {
        return percorso([&, quanto](Strada& s) {
            for (ElementoPercorso& e : s.Percorso)
                if (e.Tratto == tratto && e.Liv == 1) *e.QProg += quanto;
            CalcolaLivellette(s.Percorso, tratto, {}, {});
        });
    };
    const auto raggio = [&](double volte) {
        return [&, volte] {
            si();
            const int riga = Riga(tratto, Elemento::Curva);
            return Cambia([&](Strada& s) {
                s.Percorso[riga].Raggio *= volte;
                return RicalcolaElemento(s.Percorso, riga, "RAG", s.Tronchi).Come == EsitoRicalcolo::Fatta;
            });
        };
    };
    const auto tronco = [&](double avanti) {
        return percorso([&, avanti](Strada& s) { s.Tronchi[size_t(tratto - 1)].ProgInizio += avanti; });
    };
    const auto togliRettifilo = [&](bool ultimo) {
        return [&, ultimo] {
            int riga = -1;
            for (int i = 0; Riga(tratto, Elemento::Rettifilo, i) >= 0 && (ultimo || i == 0); ++i)
                riga = Riga(tratto, Elemento::Rettifilo, i);
            tolto = {Ora.Percorso[riga]};
            si();
            StradaInModifica strada;
            if (!strada.Apri(Prova, "prova", Voce)) return false;
            TogliElementi(strada.Ora.Percorso, {riga});
            return strada.Salva(Voce, {.AncheConBuchi = true});
        };
    };
    const auto rimettiRettifilo = [&] {
        return Cambia([&](Strada& s) {
            // From corner to corner, as a user clicks them.
            ElementoPercorso rettifilo = tolto[0];
            const auto angolo = [&](Punto capo, Punto altro) {
                Punto migliore = capo;
                double distanza = HUGE_VAL;
                const Punto verso = (capo - altro) * (1 / Lunghezza(capo - altro));
                for (const ElementoPercorso& e : s.Percorso) {
                    const Punto di = Punto(e.VC) - capo;
                    if (e.Tipo != Elemento::Vertice || e.Tratto != tratto || Scalare(verso, di) < -0.01 ||
                        std::abs(Vettoriale(verso, di)) > 0.01 || Lunghezza(di) > distanza)
                        continue;
                    migliore = e.VC, distanza = Lunghezza(di);
                }
                return Punto3(migliore, SenzaQuota);
            };
            const Punto da = rettifilo.VI, a = rettifilo.VF;
            rettifilo.VI = angolo(da, a), rettifilo.VF = angolo(a, da);
            const QString motivo = UnisciVertici(s.Percorso, s.Tronchi, rettifilo);
            EXPECT_EQ(motivo.toStdString(), "");
            return motivo.isEmpty();
        });
    };
    const auto accanto = [&] {
        bool fatto = togliRettifilo(false)();
        for (const double volte : {0.8, 1.25}) {
            Rileggi();
            fatto = fatto && raggio(volte)();
        }
        return fatto;
    };
    const auto allarga = [&](double volte) {
        return percorso([&, volte](Strada& s) {
            for (ElementoPercorso& e : s.Percorso)
                if (e.Tipo == Elemento::Sezione && std::ranges::count(scelte, e.CodSez))
                    AllargaSezione(e, *TracciaTronco(s.Percorso, e.Tratto).In(e.Progres),
                                   Distanza2D(e.VI, e.VF) * volte);
        });
    };
    const auto costruisci = [&] {
        si();
        return SalvaProgetto(Prova, Ora.Assegnate, Voce, {.Solo = std::set(scelte.begin(), scelte.end())});
    };
    const auto calcola = [&] {
        ListaSezioni sezioni = CaricaSezioni(Ora.Percorso, Ora.Punti);
        std::erase_if(sezioni, [&](const RSez& s) { return !std::ranges::count(scelte, s.Testa.CodSez); });
        ElaboraSezioni(sezioni, CaricaStrati(Prova), {.PerSalvare = true});
        if (!SalvaSezioni(Prova, sezioni, *LeggiTabella(Prova.File(ArchivioSezioni)), Voce)) return false;
        si();
        CancellaPuntiCalcolati(Prova, Voce);
        return true;
    };
    const auto copia = [&] {
        return DuplicaStrato(Prova, StratoTerreno, {10 + passo, scelte, 1, -0.3}, Voce);
    };
    const auto togliCopia = [&] {
        si();
        return TogliStrato(Prova, Voce)({"Copia", 10 + passo}, {});
    };
    const auto inserisci = [&] {
        si();
        return Cambia([&](Strada& s) {
            const double lungo = Asse(s.Percorso, tratto).Pezzi().back().Fine();
            PuntiSezione nuovi;
            Percorso insieme = s.Percorso;
            const auto posto = TracciaTronco(insieme, tratto).In(lungo * (passo + 0.37) / 10);
            CreaSezione(insieme, nuovi, s.Tronchi, *posto, 30, "nuova" + QString::number(passo),
                        CodiciUsati(Prova));
            MettiSezioni(s, insieme, nuovi);
            return true;
        });
    };
    const auto cancella = [&] {
        si();
        const auto nuova =
            std::ranges::find(Ora.Percorso, "nuova" + QString::number(passo), &ElementoPercorso::NomeSez);
        if (nuova == Ora.Percorso.end()) return false;
        CancellaSezioni(Prova, {nuova->CodSez}, CheCosa::Sezioni, Voce);
        return true;
    };
    const auto regole = percorso([&](Strada& s) {
        CalcolaSensoCurve(s.Percorso);
        CalcolaPendenzeCurve(s.Percorso, LeggiSpecifiche(Prova, Voce));
    });
    const auto aggiorna = [&] {
        si();
        return AggiornamentoProgressiva(Prova, Voce);
    };
    const auto riordina = percorso([&](Strada& s) {
        EstrapolaVertici(s.Percorso, s.Tronchi, Vertici::SoloMancanti);
        EliminaPuntiDoppi(s.Percorso);
        FondiCurveConsecutive(s.Percorso);
    });
    const auto rinumera = [&] {
        si();
        RinumeraSezioni(Prova, Voce);
        return true;
    };
    const auto verticale = [&](double tangente) {
        return percorso([&, tangente](Strada& s) {
            const auto curva = std::ranges::find_if(
                s.Percorso, [&](const ElementoPercorso& e) { return e.Tratto == tratto && e.Altimetrico(); });
            const int vertice = int(std::ranges::find_if(s.Percorso,
                                                         [&](const ElementoPercorso& e) {
                                                             return e.Tratto == tratto && e.Liv == 1 &&
                                                                    std::abs(e.Progres - curva->Progres -
                                                                             curva->Tangente) < StessoPosto;
                                                         }) -
                                    s.Percorso.begin());
            const EsitoCurvaAltimetrica nuova =
                CalcolaCurvaAltimetrica(s.Percorso, vertice, CurvaAltimetrica::Parabola, tangente);
            EXPECT_TRUE(nuova);
            InserisciCurvaAltimetrica(s.Percorso, s.Tronchi, nuova.Elemento);
        });
    };
    const auto togliCurva = [&] {
        const int riga = Riga(tratto, Elemento::Curva);
        const auto curva = CurvaDi(Ora.Percorso, riga);
        if (!curva) return false;  // a straight beside it is missing
        tolto = {Ora.Percorso[riga], Ora.Percorso[PezzoVicino(Ora.Percorso, riga, -1)],
                 Ora.Percorso[curva->Vertice]};
        si();
        return Cambia([&](Strada& s) {
            const auto senza = TogliCurva(s.Percorso, s.Tronchi, riga);
            if (senza) s.Percorso = *senza;
            return senza.has_value();
        });
    };
    const auto rimettiCurva = [&] {
        si();
        return Cambia([&](Strada& s) {
            const int vertice =
                int(std::ranges::find_if(s.Percorso,
                                         [&](const ElementoPercorso& e) {
                                             return e.Tipo == Elemento::Vertice && e.Tratto == tratto &&
                                                    Distanza2D(e.VC, tolto[2].VC) < Tolleranza;
                                         }) -
                    s.Percorso.begin());
            const EsitoCurva esito = GenereDiCurva(2081).Costruisci(
                {s.Percorso, s.Tronchi, tolto[2].VC, vertice, {}, {tolto[0].Raggio, tolto[1].Val1}});
            EXPECT_TRUE(esito) << esito.Motivo.toStdString();
            if (esito) s.Percorso = esito.Dopo;
            return bool(esito);
        });
    };

    const auto rettifili = [&] {
        int quanti = 0;
        while (Riga(tratto, Elemento::Rettifilo, quanti) >= 0) ++quanti;
        return quanti;
    };
    const auto angolo = [&](double quanto) {
        return [&, quanto] {
            if (rettifili() != interi) return false;  // one is missing, and would come back
            Poligonale vertici = Letti<VerticePoligonale>(ArchivioPoligonale);
            (std::ranges::find(vertici, tratto, &VerticePoligonale::Tratto) + 2)->Est += quanto;
            Archivia(ArchivioPoligonale, vertici);
            si();
            ImportaProfiloDaPoligonale(Prova, Voce);
            const Percorso era = Ora.Percorso;
            Rileggi();
            EXPECT_TRUE(Ora.Percorso != era);
            return true;
        };
    };
    // The first corner of the stretch, along its side.
    const auto capo = [&](double verso) {
        return [&, verso] {
            if (rettifili() != interi) return false;
            Poligonale vertici = Letti<VerticePoligonale>(ArchivioPoligonale);
            const auto primo = std::ranges::find(vertici, tratto, &VerticePoligonale::Tratto);
            const Punto avanti = Punto(primo[1]) - Punto(*primo);
            const double metri = std::array{0.001, 1.0, 10.0, 100.0}[scelte.size() % 4] * verso;
            primo->Est += avanti.Est * metri / Lunghezza(avanti);
            primo->Nord += avanti.Nord * metri / Lunghezza(avanti);
            Archivia(ArchivioPoligonale, vertici);
            si();
            ImportaProfiloDaPoligonale(Prova, Voce);
            return true;
        };
    };
    const auto scrivi = [&](int strato, double quanto) {
        return percorso([&, strato, quanto](Strada& s) {
            const PuntiSezione prima = s.Punti;
            for (RPSez& p : s.Punti)
                if (p.Sezione == scelte[0] && p.Strato == strato && p.Quota && p.DAsse > 1)
                    *p.Quota += quanto;
            CediSullAsse(s, prima);
        });
    };
    const auto disegnata = [&](double quanto) {
        return percorso([&, quanto](Strada& s) {
            const auto testa = std::ranges::find(s.Percorso, scelte[1], &ElementoPercorso::CodSez);
            PuntiSezione punti;
            for (const RPSez& p : s.Punti)
                if (p.Sezione == scelte[1] && p.Strato == StratoTerreno && p.Quota)
                    punti.push_back(
                        {.Strato = p.Strato, .Origin = "DX", .DAsse = p.DAsse, .Quota = *p.Quota + quanto});
            const auto posto = TracciaTronco(s.Percorso, tratto).In(testa->Progres);
            MettiSezioneDisegnata(s, *posto, punti, false, CodiciUsati(Prova));
        });
    };
    std::map<int, ModelloTerreno> terreni;  // by the step that changes them
    const auto proietta = [&](double quanto, bool tutti) {
        return percorso([&, quanto, tutti](Strada& s) {
            if (quanto != 0) terreni[passo] = Modello();
            ModelloTerreno modello = terreni[passo];
            for (LatoTerreno& l : modello.Lati) l.P1.Quota += quanto, l.P2.Quota += quanto;
            const auto incontrato =
                IncontraTerreno(s.Percorso, tutti ? TuttiITronchi : tratto, modello, Voce);
            ScriviTerreno(*incontrato, {.AncheAltriStrati = false, .Strati = s.Strati}, s.Tronchi, s.Percorso,
                          s.Punti);
        });
    };
    const auto altraStrada = [&] {
        si();
        return Cambia([&](Strada& s) {
            const Punto da{20000.0 + 1000 * passo, 0};
            const auto primo = ElementoPiano::Rettifilo(da, da + Punto{100, 0});
            const auto arco = ElementoPiano::Arco(primo.Fine(), primo.DirezioneIn(100), 80, 0.01);
            const int nuovo = PrimoTroncoLibero(*LeggiTabella(Prova.File(ArchivioPercorso)));
            AggiungiTratto(s.Percorso, s.Tronchi, nuovo, {primo, arco},
                           {std::vector<Punto>{da + Punto{50, -10}, da + Punto{50, 10}}}, {});
            EstrapolaVertici(s.Percorso, s.Tronchi, Vertici::SoloMancanti, nuovo);
            return true;
        });
    };
    const auto daCurve = [&] {
        si();
        return Cambia([&](Strada& s) {
            const double est = 20000.0 + 1000 * passo;
            ModelloTerreno curve{{}, {"CURVEZ"}};
            for (int i = 0; i < 10; ++i)
                curve.Lati.push_back({{est + 10 * i, -50, 100.0 + i}, {est + 10 * i, 50, 100.0 + i}, 0});
            const Poligonale linea = {{1, "1", {est - 5, 0, 0}}, {1, "2", {est + 95, 5, 0}}};
            return AggiungiProfiloDaCurve(s.Percorso, linea, s.Tronchi, curve, 0.01, Voce);
        });
    };
    const auto togliStrada = [&] {
        si();
        StradaInModifica strada;
        if (!strada.Apri(Prova, "tronchi", Voce)) return false;
        const int ultimo = strada.Ora.Tronchi.back().Codice;
        strada.Ora.Tronchi.pop_back();
        return strada.Salva(Voce, {.TronchiDetti = {ultimo}, .AncheConBuchi = true});
    };

    const auto somma = [&] {
        si();
        StradaInModifica strada;
        if (!strada.Apri(Prova, "profilo", Voce)) return false;
        tolto = strada.Ora.Percorso;
        EXPECT_TRUE(SommaTronchi(strada.Ora.Percorso, strada.Ora.Tronchi, 1, 2));
        return strada.Salva(Voce, {.AncheConBuchi = true});
    };
    const auto dividi = [&] {
        si();
        StradaInModifica strada;
        if (!strada.Apri(Prova, "profilo", Voce)) return false;
        const auto primi = size_t(std::ranges::count(tolto, 1, &ElementoPercorso::Tratto));
        EXPECT_EQ(strada.Ora.Percorso.size(), tolto.size());
        for (size_t i = primi; i < tolto.size(); ++i) strada.Ora.Percorso[i].Tratto = 2;
        return strada.Salva(Voce, {.AncheConBuchi = true});
    };

    enum Quanto { Nulla, AlcuneSezioni, UnTronco, Tutto };
    struct Caso_ {
        const char* Nome;
        Quanto Cambia;
        std::function<bool()> Fai, Torna;  // none: nothing is to be taken back
        double Entro = 0.5;                // of the bill
    };
    const Caso_ casi[] = {
        {"some sections of the ground", AlcuneSezioni, quote(StratoTerreno, 1), quote(StratoTerreno, -1)},
        {"some sections of the design", UnTronco, quote(StratoProgetto, -1.5), quote(StratoProgetto, 1.5)},
        {"the grade line", UnTronco, livelletta(1), livelletta(-1)},
        {"a radius", UnTronco, raggio(0.8), raggio(1.25), 40},
        {"a vertical curve", UnTronco, verticale(30), verticale(60)},
        {"a curve", UnTronco, togliCurva, rimettiCurva, 5},
        {"where the stretch begins", UnTronco, tronco(750), tronco(-750)},
        {"the first straight", UnTronco, togliRettifilo(false), rimettiRettifilo},
        {"the last straight", UnTronco, togliRettifilo(true), rimettiRettifilo},
        {"the curve beside a missing straight", UnTronco, accanto, rimettiRettifilo, 40},
        {"wider sections", AlcuneSezioni, allarga(2), allarga(0.5)},
        {"built again", AlcuneSezioni, costruisci, {}, 100},
        {"a copied layer", AlcuneSezioni, copia, togliCopia},
        {"another section", Nulla, inserisci, cancella},
        {"computed", AlcuneSezioni, calcola, {}},
        {"the rules of curves", Nulla, regole, {}},
        {"chainages again", Nulla, aggiorna, {}},
        {"vertices and curves tidied", Nulla, riordina, {}},
        {"names of the sections again", Nulla, rinumera, {}},
        {"a corner of the polygonal", UnTronco, angolo(3), angolo(-3), 40},
        {"a longer road", UnTronco, capo(-1), capo(1), 2},
        {"a shorter road", UnTronco, capo(1), capo(-1), 2},
        {"ground typed in a section", AlcuneSezioni, scrivi(StratoTerreno, 0.5), scrivi(StratoTerreno, -0.5)},
        {"design typed in a section", AlcuneSezioni, scrivi(StratoProgetto, 0.5),
         scrivi(StratoProgetto, -0.5)},
        {"a section from a drawing", AlcuneSezioni, disegnata(0.5), disegnata(-0.5)},
        {"one stretch projected", UnTronco, proietta(1, false), proietta(0, false), 40},
        {"all projected", Tutto, proietta(1, true), proietta(0, true), 40},
        {"another road from a drawing", Nulla, altraStrada, togliStrada},
        {"another road from contour lines", Nulla, daCurve, togliStrada},
        // The last one is not among those on top of each other: it leaves them one stretch.
        {"two stretches as one", UnTronco, somma, dividi}};
    const Strada inizio = Ora;
    const ScavoRiporto prima = Volumi();
    EXPECT_NEAR(prima.Scavo, -2 * 13619.1, 1);

    struct Fatto {
        const Caso_* Che;
        int Tratto;
        std::vector<int> Scelte;
        Percorso Tolto;
    };
    const auto esegui = [&](Fatto& f, bool ritorno) {
        tratto = f.Tratto, scelte = f.Scelte, tolto = f.Tolto;
        const Strada era = Ora;
        Voce.Messaggi.clear();
        const bool fatto = (ritorno ? f.Che->Torna : f.Che->Fai)();
        Voce.Risposte.clear();
        Rileggi();
        Concorda();
        Invariate(era, [&](int sezione) {
            return fatto && f.Che->Cambia != Nulla &&
                   ((sezione > Altro) == (tratto == 2) || f.Che->Cambia == Tutto) &&
                   (f.Che->Cambia >= UnTronco || std::ranges::count(scelte, sezione));
        });
        f.Tolto = tolto;
        return fatto;
    };
    // First each of them alone, then several on top of each other.
    const int soli = int(std::size(casi)), insieme = 2;
    for (int giro = 0; giro < soli + insieme; ++giro) {
        std::vector<Fatto> fatti;
        double entro = 0;
        QStringList nomi;
        const int passi = giro < soli ? 1 : 5;
        for (passo = 0; passo < passi; ++passo) {
            const Caso_& caso = casi[giro < soli ? size_t(giro) : Caso() % (std::size(casi) - 1)];
            const int dove = giro < soli ? 2 : 1 + int(Caso() % 2);
            const std::vector<int> sue = Sezioni(dove);
            const size_t da = Caso() % (sue.size() - 3), a = std::min(da + 3 + Caso() % 10, sue.size());
            Fatto fatto{&caso, dove, {sue.begin() + qsizetype(da), sue.begin() + qsizetype(a)}, {}};
            nomi += QString("%1 (stretch %2, sections %3 to %4)").arg(caso.Nome).arg(dove).arg(da).arg(a);
            SCOPED_TRACE(nomi.join(", ").toStdString());
            if (esegui(fatto, false))
                fatti.push_back(fatto), entro += caso.Entro;
            else
                fatti.push_back({nullptr, 0, {}, {}});
            if (HasFailure()) return;
        }
        SCOPED_TRACE(nomi.join(", ").toStdString());
        while (passo-- > 0) {
            if (const Caso_* che = fatti[size_t(passo)].Che; !che || !che->Torna) continue;
            SCOPED_TRACE(std::string("back: ") + fatti[size_t(passo)].Che->Nome);
            EXPECT_TRUE(esegui(fatti[size_t(passo)], true))
                << (Voce.Messaggi.empty() ? "" : Voce.Messaggi.back().toStdString());
            if (HasFailure()) return;
        }
        const ScavoRiporto dopo = Volumi();
        EXPECT_NEAR(dopo.Scavo, prima.Scavo, entro);
        EXPECT_NEAR(dopo.Riporto, prima.Riporto, entro);
        if (HasFailure()) return;
        ASSERT_TRUE(CopiaFileLavoro(Doppia, Prova));
        Ora = inizio;
    }
}

TEST_F(StradaCambiata, StaysWholeWhateverIsDoneToIt) {
    const struct {
        const char* Nome;
        std::function<bool()> Fai;
        bool AltroTerreno = false;
    } comandi[] = {{"a new curve", [&] { return NuovaCurva(); }},
                   {"another radius", [&] { return AltroRaggio(); }},
                   {"another grade", [&] { return AltraLivelletta(); }},
                   {"another vertex of the grade line", [&] { return AltroVertice(); }},
                   {"a vertical curve", [&] { return AltraCurvaAltimetrica(); }},
                   {"ground typed in the section", [&] { return QuotaScritta(false); }, true},
                   {"ground typed in the profile", [&] { return QuotaScritta(true); }, true},
                   {"projected again", [&] { return Proietta(); }, true},
                   {"computed", [&] { return Calcola(false); }},
                   {"built again", [&] { return SalvaProgetto(Prova, Ora.Assegnate, Voce); }}};
    for (unsigned seme = 1; seme <= 6; ++seme) {
        Caso.seed(seme);
        AggiungiMesi();
        AllInizio = Conta();
        QStringList fatti;
        for (int passo = 0; passo < 12; ++passo) {
            const auto& comando = comandi[Caso() % std::size(comandi)];
            Voce.Messaggi.clear();
            fatti += comando.Nome + QString(comando.Fai() ? "" : " (refused)");
            Rileggi();
            SCOPED_TRACE(QString("seed %1: %2").arg(seme).arg(fatti.join(", ")).toStdString());
            Controlla();
            ControllaMesi(comando.AltroTerreno);
            EXPECT_EQ(Conta(), AllInizio);
            if (HasFailure()) return;
        }
        ASSERT_TRUE(CopiaFileLavoro({TRELVO_DATA "/Dati/", "ESEMPIO"}, Prova));
        Rileggi();
    }
}

// A ditch above the cuttings moves with the ends of their slopes, and so does what the road has there.
TEST_F(StradaCambiata, LeavesTheMonthsAloneBesideADitch) {
    AggiungiMesi();
    const auto copia = [&] {
        double somma = 0;
        for (const RPSez& p : Ora.Punti) somma += p.Strato == Copia ? std::abs(p.DAsse) : 0;
        return somma;
    };
    const double comEra = copia();
    Progetto conFosso = Ora.Assegnate;
    for (auto& [codice, a] : conFosso)
        for (Catena* lato : {&a.Sinistra, &a.Destra})
            lato->push_back({int(lato->size()) + 1, "A5", "Fosso 0.50"});
    ASSERT_TRUE(SalvaProgetto(Prova, conFosso, Voce));
    Rileggi();
    ControllaMesi(false);
    ASSERT_TRUE(Calcola(true));
    Rileggi();
    ControllaMesi(false);
    EXPECT_NE(copia(), comEra) << "a copy of the design goes along with its slopes";

    const auto nomina = [&] {
        return std::ranges::any_of(Voce.Righe, [](const QString& r) {
            return r.contains("restano dove sono stati misurati: Mese 2, Mese 3, Mese 4.");
        });
    };
    EXPECT_FALSE(nomina()) << "the axis stands where it was";
    ASSERT_TRUE(AltroRaggio());
    Rileggi();
    ControllaMesi(false);
    EXPECT_TRUE(nomina());
}

// Months that were imported as a part of the design would go with the first building.
TEST_F(StradaCambiata, NamesAnImportedMonthBeforeItIsBuiltAway) {
    AggiungiMesi();
    ASSERT_TRUE(Cambia([](Strada& s) {
        for (RPSez& p : s.Punti)
            if (p.Strato == PrimoMese) p.Origin = DelProgetto;
        return true;
    }));
    Rileggi();
    const PuntiSezione prima = Ora.Punti;
    Voce.Messaggi.clear();
    Voce.Risposte = {RispostaNo};
    EXPECT_FALSE(SalvaProgetto(Prova, Ora.Assegnate, Voce));
    Rileggi();
    EXPECT_EQ(Ora.Punti, prima);
    ASSERT_EQ(Voce.Messaggi.size(), 1);
    EXPECT_TRUE(Voce.Messaggi[0].contains("strato Mese 2: da ")) << Voce.Messaggi[0].toStdString();
    EXPECT_FALSE(Voce.Messaggi[0].contains("Mese 3"));
}

// An engineer tries something else, and takes it back: everything is as it was, to the bill.
TEST_F(StradaCambiata, GoesBackToTheFirstDay) {
    const auto costruisci = [this] {
        ASSERT_TRUE(Proietta());
        Rileggi();
        ASSERT_TRUE(SalvaProgetto(Prova, Ora.Assegnate, Voce));
        Rileggi();
    };
    const auto raggio = [this](double volte) {
        const int riga = int(std::ranges::find(Ora.Percorso, Elemento::Curva, &ElementoPercorso::Tipo) -
                             Ora.Percorso.begin());
        EXPECT_TRUE(Cambia([&](Strada& s) {
            s.Percorso[riga].Raggio *= volte;
            return RicalcolaElemento(s.Percorso, riga, "RAG", s.Tronchi).Come == EsitoRicalcolo::Fatta;
        }));
        Rileggi();
    };
    const auto alza = [this](double metri) {
        EXPECT_TRUE(Cambia([&](Strada& s) {
            for (ElementoPercorso& e : s.Percorso)
                if (e.Liv == 1) *e.QProg += metri;
            CalcolaLivellette(s.Percorso, 1, {}, {});
            return true;
        }));
        Rileggi();
    };
    costruisci();
    const Strada primoGiorno = Ora;
    const auto volumi = [this](const Strada& s) {
        ListaSezioni sezioni = CaricaSezioni(s.Percorso, s.Punti);
        const ListaStrati strati = CaricaStrati(Prova);
        ScavoRiporto somma;
        for (const RVolume& v : CalcolaVolumi(sezioni,
                                              CalcolaAree(sezioni, strati, {{StratoTerreno, StratoProgetto}},
                                                          LeggiOpzioni(Prova, Voce), true)[0],
                                              FormulaVolumi::Classica))
            somma.Scavo += v.Volume.Scavo, somma.Riporto += v.Volume.Riporto;
        return somma;
    };

    raggio(0.8);
    alza(1);
    QuotaScritta(false);
    Rileggi();
    raggio(1.25);
    QuotaScritta(true);
    alza(-1);
    // The first curve goes, and is made again.
    const auto arco = std::ranges::find(Ora.Percorso, Elemento::Curva, &ElementoPercorso::Tipo);
    const int riga = int(arco - Ora.Percorso.begin());
    const GenereCurva::Valori valori = {arco->Raggio, Ora.Percorso[PezzoVicino(Ora.Percorso, riga, -1)].Val1};
    const Punto angolo = Ora.Percorso[CurvaDi(Ora.Percorso, riga)->Vertice].VC;
    ASSERT_TRUE(Cambia([&](Strada& s) {
        const auto senza = TogliCurva(s.Percorso, s.Tronchi, riga);
        if (senza) s.Percorso = *senza;
        Voce.Risposte = {RispostaSi};
        return senza.has_value();
    }));
    Rileggi();
    ASSERT_TRUE(Cambia([&](Strada& s) {
        const auto vertice = std::ranges::find_if(s.Percorso, [&](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Vertice && Distanza2D(e.VC, angolo) < Tolleranza;
        });
        const EsitoCurva esito = GenereDiCurva(2081).Costruisci(
            {s.Percorso, s.Tronchi, angolo, int(vertice - s.Percorso.begin()), {}, valori});
        if (esito) s.Percorso = esito.Dopo;
        return bool(esito);
    }));
    costruisci();

    const Asse prima(primoGiorno.Percorso), dopo(Ora.Percorso);
    ASSERT_EQ(dopo.Pezzi().size(), prima.Pezzi().size());
    EXPECT_NEAR(dopo.Pezzi().back().Fine(), prima.Pezzi().back().Fine(), 0.002);
    const ListaSezioni sezioni = CaricaSezioni(primoGiorno.Percorso, primoGiorno.Punti),
                       adesso = CaricaSezioni(Ora.Percorso, Ora.Punti);
    ASSERT_EQ(adesso.size(), sezioni.size());
    for (size_t i = 0; i < sezioni.size(); ++i) {
        const std::string nome = sezioni[i].Testa.NomeSez.toStdString();
        EXPECT_NEAR(adesso[i].Testa.Progres, sezioni[i].Testa.Progres, 0.01) << nome;
        EXPECT_NEAR(*adesso[i].Testa.VC.Quota, *sezioni[i].Testa.VC.Quota, 0.01) << nome;
    }
    EXPECT_NEAR(volumi(Ora).Scavo, volumi(primoGiorno).Scavo, 0.2);
    EXPECT_NEAR(volumi(Ora).Riporto, volumi(primoGiorno).Riporto, 0.2);
}
