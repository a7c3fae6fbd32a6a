#include <benchmark/benchmark.h>

#include <QtCore/QTemporaryDir>

#include "cad/files/dxf_reader.h"
#include "cad/files/dxf_writer.h"
#include "cad/tables/new_drawing.h"
#include "cad/tables/settings.h"
#include "memory.h"
#include "mixed_drawing.h"
#include "platform/messages.h"

// Saving and opening the mixed drawing; the argument is the number of entities. MiB is what the process
// needed at most beyond what it had before.

namespace {

struct File {
    QTemporaryDir Cartella;
    const QString Nome = Cartella.filePath("misto.dxf");
    InterlocutoreMuto Voce;
};

void Salva(benchmark::State& stato) {
    File file;
    const Disegno disegno = DisegnoMisto(int(stato.range(0)));
    for (auto _ : stato) SalvaDxf(file.Nome, disegno, file.Voce);
}
BENCHMARK(Salva)->Arg(200000)->Arg(1000000)->Unit(benchmark::kMillisecond);

void Apri(benchmark::State& stato) {
    File file;
    SalvaDxf(file.Nome, DisegnoMisto(int(stato.range(0))), file.Voce);
    const double prima = AzzeraMassimo();
    for (auto _ : stato) {
        Disegno vuoto;
        vuoto.ModificaTabelle() = TabelleIniziali();
        const DisegnoLetto letto = LeggiDxf(file.Nome, std::move(vuoto), file.Voce);
        if (letto.disegno.NumeroOggetti() != stato.range(0)) stato.SkipWithError(qPrintable(letto.Errore));
    }
    stato.counters["MiB"] = MassimiMiB() - prima;
}
BENCHMARK(Apri)->Arg(200000)->Arg(1000000)->Unit(benchmark::kMillisecond);

}  // namespace
