#include <benchmark/benchmark.h>

#include "cad/entities/pen.h"
#include "mixed_drawing.h"

// A plan of survey points: a point and two texts each, on three layers.

namespace {

void DisegnaPunti(benchmark::State& stato) {
    const int punti = int(stato.range(0));
    for (auto _ : stato) {
        stato.PauseTiming();
        Disegno disegno = DisegnoMisto(0);
        stato.ResumeTiming();
        Operazione op(disegno, 900);
        Penna penna(op);
        for (int i = 0; i < punti; ++i) {
            const Punto3 p{500000. + i % 1000, 4800000. + i / 1000, i * 0.01};
            penna.Layer("Punti");
            penna.Punto(p);
            penna.Layer("Nomi");
            penna.Testo(QString::number(i), p, 0.5);
            penna.Layer("Quote");
            penna.Testo(QString::number(p.Quota, 'f', 2), p, 0.5, 0, ADestra);
        }
        op.Conferma();
        stato.PauseTiming();
        { Disegno butta = std::move(disegno); }
        stato.ResumeTiming();
    }
}
BENCHMARK(DisegnaPunti)->Arg(100000)->Arg(1000000)->Unit(benchmark::kMillisecond);

}  // namespace
