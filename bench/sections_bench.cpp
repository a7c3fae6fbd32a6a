#include <benchmark/benchmark.h>

#include "design/sections/section_drawing.h"
#include "design/sections/volumes.h"
#include "platform/messages.h"

// Sections as they are measured and designed, with 200 points in three layers that cross each other: from
// their points to the volumes between every two layers, and to a sheet.

namespace {

const ListaStrati Strati = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}, {"Sottofondo", 3, 15, 2}};

ListaSezioni SezioniDiProva(int numero) {
    ListaSezioni sezioni(numero);
    for (size_t i = 0; i < sezioni.size(); ++i) {
        sezioni[i].Testa.Progres = 10.0 * double(i);
        for (int n = 0; n < 200; ++n) {
            RPSez& p = sezioni[i].Punti.emplace_back();
            p.Strato = 1 + n % 3, p.DAsse = (n - 100) * 0.1;
            p.Quota = 100 + std::sin(n * 0.37 + double(i)) + 0.1 * p.Strato;
        }
    }
    return sezioni;
}

void VolumiSezioni(benchmark::State& stato) {
    const ListaSezioni sezioni = SezioniDiProva(int(stato.range(0)));
    for ([[maybe_unused]] auto _ : stato) {
        const auto aree = CalcolaAree(sezioni, Strati, {{1, 2}, {1, 3}, {2, 3}}, {}, false);
        for (const auto& coppia : aree)
            benchmark::DoNotOptimize(CalcolaVolumi(sezioni, coppia, FormulaVolumi::Ragguagliate));
    }
}

// With the rows of a new job, processed before.
void DisegnoSezioni(benchmark::State& stato) {
    const ListaSezioni sezioni = SezioniDiProva(int(stato.range(0)));
    DatiDisegnoSezioni dati;
    dati.Righe = FincatureSezioni(Strati).Insieme({});
    InterlocutoreMuto voce;
    for ([[maybe_unused]] auto _ : stato) {
        ListaSezioni elaborate = sezioni;
        ElaboraSezioni(elaborate, Strati, {});
        Disegno disegno;
        disegno.ModificaTabelle().ListaLayer = {{"0"}};
        disegno.ModificaTabelle().ListaStiliTesto = {{"STANDARD"}};
        DisegnaSezioni(Penna(disegno), elaborate, Strati, dati, {}, voce);
        stato.counters["entities"] = disegno.NumeroOggetti();
    }
}

}  // namespace

BENCHMARK(VolumiSezioni)->Arg(1000)->Arg(10000)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(DisegnoSezioni)->Arg(100)->Arg(1000)->Unit(benchmark::kMillisecond)->UseRealTime();
