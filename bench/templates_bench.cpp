#include <benchmark/benchmark.h>

#include "design/sections/volumes.h"
#include "design/templates/design_project.h"
#include "platform/paths.h"

// A road through the terrain of a survey: its design sections built from their elements, and what is cut and
// filled between them.

namespace {

const ListaStrati Strati = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}};

struct Strada {
    Percorso Profilo;
    ListaSezioni Sezioni;
    Progetto Assegnate;

    explicit Strada(int numero) {
        ElementoPercorso vertice;
        vertice.Tratto = 1, vertice.Tipo = Elemento::Vertice, vertice.Liv = 1, vertice.QProg = 100;
        Profilo.push_back(vertice);
        vertice.Progres = 20.0 * numero;
        Profilo.push_back(vertice);
        for (int i = 0; i < numero; ++i) {
            RSez& sezione = Sezioni.emplace_back();
            sezione.Testa.Tratto = 1, sezione.Testa.CodSez = i + 1, sezione.Testa.Progres = 20.0 * i;
            for (int n = -25; n <= 25; ++n) {
                RPSez& p = sezione.Punti.emplace_back();
                p.Strato = StratoTerreno, p.DAsse = n;
                p.Quota = 100 + 3 * std::sin(i * 0.1) + 0.1 * n + 0.2 * std::sin(n * 0.8 + i);
            }
            const bool scavo = std::sin(i * 0.1) > 0;
            const Catena lato = {{1, "A2", "Banchina 1m"}, {2, "A1", scavo ? "Scavo 1su1" : "Riporto 3su2"}};
            Assegnate[i + 1] = {"", "Tipo IV", {}, lato, lato};
        }
    }
};

void CostruisciSezioni(benchmark::State& stato) {
    ImpostaCartelle(TRELVO_DATA, {});
    Strada strada(int(stato.range(0)));
    for ([[maybe_unused]] auto _ : stato) {
        const EsitoProgetto esito = CostruisciProgetto(strada.Sezioni, strada.Profilo, strada.Assegnate,
                                                       ArchivioElementi({}), Strati);
        if (!esito.SenzaQuota.empty() || !esito.Mancanti.isEmpty()) stato.SkipWithError("incomplete");
    }
}

void VolumiDelProgetto(benchmark::State& stato) {
    ImpostaCartelle(TRELVO_DATA, {});
    Strada strada(int(stato.range(0)));
    CostruisciProgetto(strada.Sezioni, strada.Profilo, strada.Assegnate, ArchivioElementi({}), Strati);
    for ([[maybe_unused]] auto _ : stato) {
        const auto aree = CalcolaAree(strada.Sezioni, Strati, {{1, 2}}, {}, true);
        benchmark::DoNotOptimize(CalcolaVolumi(strada.Sezioni, aree[0], FormulaVolumi::Ragguagliate));
    }
}

}  // namespace

// One is what a preview shows after a change of an element.
BENCHMARK(CostruisciSezioni)->Arg(1)->Arg(1000)->Arg(10000)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(VolumiDelProgetto)->Arg(1000)->Arg(10000)->Unit(benchmark::kMillisecond)->UseRealTime();
