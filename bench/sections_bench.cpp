#include <benchmark/benchmark.h>

#include "design/sections/volumes.h"

// Sections as they are measured and designed, with 200 points in three layers that cross each other: from
// their points to the volumes between every two layers.

namespace {

void VolumiSezioni(benchmark::State& stato) {
    const ListaStrati strati = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}, {"Sottofondo", 3, 15, 2}};
    ListaSezioni sezioni(stato.range(0));
    for (size_t i = 0; i < sezioni.size(); ++i) {
        sezioni[i].Testa.Progres = 10.0 * double(i);
        for (int n = 0; n < 200; ++n) {
            RPSez& p = sezioni[i].Punti.emplace_back();
            p.Strato = 1 + n % 3, p.DAsse = (n - 100) * 0.1;
            p.Quota = 100 + std::sin(n * 0.37 + double(i)) + 0.1 * p.Strato;
        }
    }
    for ([[maybe_unused]] auto _ : stato) {
        const auto aree = CalcolaAree(sezioni, strati, {{1, 2}, {1, 3}, {2, 3}}, {}, false);
        for (const auto& coppia : aree)
            benchmark::DoNotOptimize(CalcolaVolumi(sezioni, coppia, FormulaVolumi::Ragguagliate));
    }
}

}  // namespace

BENCHMARK(VolumiSezioni)->Arg(1000)->Arg(10000)->Unit(benchmark::kMillisecond)->UseRealTime();
