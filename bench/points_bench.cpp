#include <benchmark/benchmark.h>

#include "platform/messages.h"
#include "survey/ascii_export.h"
#include "survey/ascii_import.h"

// A million survey points from a text file, and to one.

namespace {

constexpr int Righe = 1'000'000;

QByteArray Testo() {
    QByteArray testo;
    for (int i = 0; i < Righe; ++i) {
        testo += 'P' + QByteArray::number(i) + ',' + QByteArray::number(1'650'000 + i * 0.127, 'f', 3) + ',' +
                 QByteArray::number(4'870'000 + i % 977 * 0.351, 'f', 3) + ',' +
                 QByteArray::number(100 + i % 89 * 0.013, 'f', 3) + ",bordo strada\r\n";
    }
    return testo;
}

Tabella Archivio() {
    return Tabella({{"NUM", 'C', 20},
                    {"DESCRIZION", 'C', 60},
                    {"EST", 'N', 17, 3},
                    {"NORD", 'N', 17, 3},
                    {"QUOTA1", 'N', 17, 3},
                    {"ORDINE", 'N', 10},
                    {"BLOCCO", 'C', 10},
                    {"TMP", 'C', 1}});
}

Tabella Importa(const QByteArray& testo) {
    InterlocutoreMuto voce;
    Tabella punti = Archivio();
    AccodaPunti(punti, LeggiPuntiAscii(testo, FormatoAscii::NumEstNord, {}, voce)->Punti);
    return punti;
}

void PuntiDaTesto(benchmark::State& stato) {
    const QByteArray testo = Testo();
    for ([[maybe_unused]] auto _ : stato) benchmark::DoNotOptimize(Importa(testo));
}

void PuntiInTesto(benchmark::State& stato) {
    const Tabella punti = Importa(Testo());
    InterlocutoreMuto voce;
    for ([[maybe_unused]] auto _ : stato)
        benchmark::DoNotOptimize(ScriviPuntiAscii(punti, FormatoAscii::NumEstNord, voce));
}

}  // namespace

BENCHMARK(PuntiDaTesto)->Unit(benchmark::kMillisecond);
BENCHMARK(PuntiInTesto)->Unit(benchmark::kMillisecond);
