#include <random>

#include "design/curves/constructions.h"
#include "design/profile/element_changes.h"
#include "design/route/polygonal_edits.h"
#include "design/route/road_losses.h"
#include "support/test_job.h"

// Curves made, changed and taken away again in any order.

namespace {

constexpr Punto Origine{1650000, 4870000};

struct Forma {
    const char* Nome;
    std::vector<std::vector<Punto>> Tratti;  // their corners
};
const std::vector<Forma> Forme = {
    {"ring", {{{0, 0}, {400, 0}, {400, 300}, {0, 300}, {0, 0}}}},
    {"loop", {{{0, 0}, {600, 0}, {600, 300}, {300, 300}, {300, 0}, {200, -400}}}},
    {"hairpins", {{{0, 0}, {400, 0}, {100, 200}, {500, 400}, {150, 600}, {800, 620}}}},
    {"branches", {{{400, 0}, {500, 300}, {900, 400}}, {{0, 0}, {400, 0}, {700, 250}, {1100, 200}}}},
};

// What the job's files keep of it: six decimals.
Percorso Archiviato(const Percorso& percorso) {
    Tabella tabella = *NuovaTabella("PROFILO", "");
    EXPECT_TRUE(AggiungiRecord(tabella, percorso));
    return LeggiRecord<ElementoPercorso>(tabella);
}

Percorso Nudo(const Forma& forma) {
    Poligonale p;
    for (size_t t = 0; t < forma.Tratti.size(); ++t)
        for (const Punto v : forma.Tratti[t]) p.emplace_back(int(t) + 1, QString(), Punto3(Origine + v, 10));
    return Archiviato(PercorsoDaPoligonale(p, {}));
}

// Where each stretch runs, in steps that tell one way from another.
std::vector<Punto> Via(const Percorso& percorso) {
    std::vector<Punto> via;
    for (const Asse::Pezzo& pezzo : Asse(percorso).Pezzi())
        for (const double parte : {0.0, 0.3, 1.0})
            via.push_back(pezzo.Piano.In(parte * pezzo.Piano.Lunghezza()));
    return via;
}

void ExpectStessaVia(const Percorso& a, const Percorso& b, const std::string& dove) {
    const std::vector<Punto> prima = Via(a), dopo = Via(b);
    ASSERT_EQ(prima.size(), dopo.size()) << dove;
    for (size_t i = 0; i < prima.size(); ++i)
        ASSERT_LT(Distanza2D(prima[i], dopo[i]), 1e-3) << dove << ' ' << i;
}

// One way from the first corner of each stretch to its last, in the order of the corners.
void ExpectIntero(const Percorso& percorso, const Forma& forma, const std::string& dove) {
    const std::vector<Asse::Pezzo> pezzi = Asse(percorso).Pezzi();
    for (size_t t = 0; t < forma.Tratti.size(); ++t) {
        const int tratto = int(t) + 1;
        double progressiva = 0;
        Punto qui = Origine + forma.Tratti[t].front();
        for (const Asse::Pezzo& p : pezzi) {
            if (p.Tratto != tratto) continue;
            ASSERT_LT(Distanza2D(qui, p.Piano.Inizio()), 1e-3) << dove << " at " << p.Progressiva;
            ASSERT_NEAR(p.Progressiva, progressiva, 1e-3) << dove;
            progressiva = p.Fine(), qui = p.Piano.Fine();
        }
        ASSERT_LT(Distanza2D(qui, Origine + forma.Tratti[t].back()), 1e-3) << dove;
        size_t angolo = 0;
        for (const ElementoPercorso& e : percorso) {
            if (e.Tipo != Elemento::Vertice || e.Tratto != tratto) continue;
            ASSERT_LT(angolo, forma.Tratti[t].size()) << dove;
            ASSERT_LT(Distanza2D(e.VC, Origine + forma.Tratti[t][angolo]), 1e-5)
                << dove << ", corner " << angolo;
            ++angolo;
        }
        ASSERT_EQ(angolo, forma.Tratti[t].size()) << dove;
    }
}

std::vector<int> Righe(const Percorso& percorso, char tipo) {
    std::vector<int> righe;
    for (int riga = 0; riga < int(percorso.size()); ++riga)
        if (percorso[riga].Tipo == tipo && !percorso[riga].Altimetrico()) righe.push_back(riga);
    return righe;
}

struct Ripensamenti : ConLavoro {
    std::mt19937 Caso;

    double Fra(double da, double a) { return std::uniform_real_distribution(da, a)(Caso); }
    int Una(const std::vector<int>& righe) {
        return righe[std::uniform_int_distribution<size_t>(0, righe.size() - 1)(Caso)];
    }

    std::optional<Percorso> Costruita(const Percorso& p) {
        const double r = Fra(15, 220), a = r * Fra(0.3, 0.8), t = Fra(20, 150);
        const std::vector<std::pair<int, GenereCurva::Valori>> casi = {
            {2031, {Fra(2, 40)}},
            {2032, {r}},
            {2033, {t}},
            {2040, {t, t * Fra(0.7, 1.3), r}},
            {2060, {Fra(20, 60), 60, 60, r / 3, r / 3, r / 4}},
            {2070, {t, t / 2}},
            {2071, {r, r / 4}},
            {2081, {r, a}},
            {2082, {r, a, a / 2}},
            {2085, {r}},
            {2083, {}},
            {2084, {r, t, r * Fra(0.3, 0.8), t}}};
        const auto& [codice, numeri] = casi[std::uniform_int_distribution<size_t>(0, casi.size() - 1)(Caso)];
        const GenereCurva& genere = GenereDiCurva(codice);
        const bool vertice = genere.Cosa == GenereCurva::Vertice;
        const std::vector<int> righe = Righe(p, vertice ? Elemento::Vertice : Elemento::Rettifilo);
        if (righe.empty()) return {};
        const int riga = Una(righe);
        Fatto = std::to_string(codice) + " at " + std::to_string(riga);
        const EsitoCurva esito = genere.Costruisci({p, {}, p[riga].VC, riga, {}, numeri});
        return esito ? std::optional(esito.Dopo) : std::nullopt;
    }
    std::optional<Percorso> Tolta(const Percorso& p) {
        const std::vector<int> curve = Righe(p, Elemento::Curva);
        if (curve.empty()) return {};
        const int riga = Una(curve);
        Fatto = "taken away at " + std::to_string(riga);
        return TogliCurva(p, {}, riga);
    }
    std::optional<Percorso> Cambiata(Percorso p, double volte) {
        const std::vector<int> curve = Righe(p, Elemento::Curva);
        if (curve.empty()) return {};
        const int riga = Una(curve);
        Fatto = "radius at " + std::to_string(riga);
        const Percorso prima = p;
        const double vecchio = p[riga].Raggio;
        p[riga].Raggio *= volte;
        const EsitoRicalcolo esito = RicalcolaElemento(p, riga, "RAG", {});
        if (esito.Come != EsitoRicalcolo::Fatta) return {};
        Percorso indietro = Archiviato(p);
        indietro[esito.Riga].Raggio = vecchio;
        EXPECT_EQ(RicalcolaElemento(indietro, esito.Riga, "RAG", {}).Come, EsitoRicalcolo::Fatta) << Fatto;
        ExpectStessaVia(prima, indietro, Fatto + " and back");
        return p;
    }

    std::string Fatto;
};

}  // namespace

TEST_F(Ripensamenti, LeaveOneWayAndGoBackToTheBareCorners) {
    for (const Forma& forma : Forme) {
        const Percorso nudo = Nudo(forma);
        int fatti = 0;
        for (unsigned prova = 0; prova < 8; ++prova) {
            Caso.seed(prova);
            Percorso percorso = nudo;
            std::string dove = std::string(forma.Nome) + ' ' + std::to_string(prova) + ':';
            for (int passo = 0; passo < 25; ++passo) {
                const double quale = Fra(0, 1);
                const std::optional<Percorso> dopo = quale < 0.6   ? Costruita(percorso)
                                                     : quale < 0.8 ? Cambiata(percorso, Fra(0.5, 1.6))
                                                                   : Tolta(percorso);
                if (!dopo) continue;
                ++fatti;
                percorso = Archiviato(*dopo);
                dove += ' ' + Fatto + ',';
                ASSERT_NO_FATAL_FAILURE(ExpectIntero(percorso, forma, dove));
            }
            const auto curva = [](const ElementoPercorso& e) {
                return e.DelPiano() && e.Tipo != Elemento::Rettifilo;
            };
            for (auto una = percorso.begin();
                 (una = std::ranges::find_if(percorso, curva)) != percorso.end();) {
                const std::optional<Percorso> dopo = TogliCurva(percorso, {}, int(una - percorso.begin()));
                ASSERT_TRUE(dopo) << dove;
                percorso = *dopo;
            }
            ASSERT_NO_FATAL_FAILURE(ExpectStessaVia(nudo, percorso, dove + " bare"));
        }
        EXPECT_GT(fatti, 50) << forma.Nome;
    }
}

// In every shape each corner may go elsewhere, and come back.
TEST_F(Ripensamenti, MoveCornersAndMoveThemBack) {
    for (const Forma& forma : Forme) {
        Percorso percorso = Nudo(forma);
        for (size_t n = 0; n < Righe(percorso, Elemento::Vertice).size(); ++n) {
            const int riga = Righe(percorso, Elemento::Vertice)[n];
            const EsitoCurva curva = GenereDiCurva(n % 2 ? 2032 : 2081)
                                         .Costruisci({percorso, {}, percorso[riga].VC, riga, {}, {30, 20}});
            if (curva) percorso = Archiviato(curva.Dopo);
        }
        for (const int riga : Righe(percorso, Elemento::Vertice)) {
            const std::string dove = std::string(forma.Nome) + ' ' + std::to_string(riga);
            Percorso altro = percorso;
            const Punto qui = percorso[riga].VC;
            const EsitoRicalcolo esito = SpostaVertice(altro, riga, qui + Punto{3, -2}, {});
            ASSERT_TRUE(esito.AltroAsse) << dove << ' ' << esito.Motivo.toStdString();
            EXPECT_TRUE(BuchiNuovi(percorso, altro).empty()) << dove;
            altro = Archiviato(altro);
            EXPECT_EQ(SpostaVertice(altro, esito.Riga, qui, {}).Come, EsitoRicalcolo::Fatta) << dove;
            ExpectStessaVia(percorso, altro, dove);
        }
    }
}
