#include <benchmark/benchmark.h>

#include <QtCore/QTemporaryDir>

#include "jobs/tables/table_file.h"
#include "jobs/tables/table_order.h"

// A million survey points.

namespace {

constexpr int Righe = 1'000'000;

Tabella Punti() {
    Tabella tabella({{"NUM", 'C', 20},
                     {"DESCRIZION", 'C', 60},
                     {"EST", 'N', 17, 3},
                     {"NORD", 'N', 17, 3},
                     {"QUOTA1", 'N', 17, 3}});
    for (int i = 0; i < Righe; ++i) {
        tabella.Aggiungi();
        tabella.Scrivi(i, 0, 'P' + QString::number(i * 7919LL % Righe));
        tabella.Scrivi(i, 2, 1'650'000 + i * 7919LL % Righe / 1000.0);
    }
    return tabella;
}

const Tabella& Esempio() {
    static const Tabella tabella = Punti();
    return tabella;
}

void ApriTabellaGrande(benchmark::State& stato) {
    const QTemporaryDir cartella;
    const QString file = cartella.filePath("punti.QEW");
    ScriviTabella(Esempio(), file);
    for ([[maybe_unused]] auto _ : stato) benchmark::DoNotOptimize(LeggiTabella(file));
}

void SalvaTabellaGrande(benchmark::State& stato) {
    const QTemporaryDir cartella;
    const QString file = cartella.filePath("punti.QEW");
    for ([[maybe_unused]] auto _ : stato) benchmark::DoNotOptimize(ScriviTabella(Esempio(), file));
}

void OrdinaTabellaGrande(benchmark::State& stato) {
    for ([[maybe_unused]] auto _ : stato)
        benchmark::DoNotOptimize(RigheOrdinate(Esempio(), int(stato.range(0))));
}

void CercaNomi(benchmark::State& stato) {
    for ([[maybe_unused]] auto _ : stato) benchmark::DoNotOptimize(IndiceNomi(Esempio(), 0).Trova("p999"));
}

}  // namespace

BENCHMARK(ApriTabellaGrande)->Unit(benchmark::kMillisecond);
BENCHMARK(SalvaTabellaGrande)->Unit(benchmark::kMillisecond);
BENCHMARK(OrdinaTabellaGrande)->ArgName("campo")->Arg(0)->Arg(2)->Unit(benchmark::kMillisecond);
BENCHMARK(CercaNomi)->Unit(benchmark::kMillisecond);
