#include <benchmark/benchmark.h>

#include "cad/editor/editor.h"
#include "jobs/archives/points.h"
#include "survey/points_plan.h"

// The plan of a million survey points with their names and elevations.

namespace {

Tabella Archivio() {
    Tabella punti({{"NUM", 'C', 20},
                   {"DESCRIZION", 'C', 60},
                   {"EST", 'N', 17, 3},
                   {"NORD", 'N', 17, 3},
                   {"QUOTA1", 'N', 17, 3}});
    const Legame<PuntoRilievo> legame(punti);
    for (int i = 0; i < 1'000'000; ++i)
        legame.Scrivi(punti, punti.Aggiungi(),
                      {'P' + QString::number(i), "ciglio", 1'650'000 + i % 1000 * 1.127,
                       4'870'000 + i / 1000 * 1.351, 100 + i % 89 * 0.013});
    return punti;
}

void PlanimetriaPunti(benchmark::State& stato) {
    const Tabella punti = Archivio();
    InterlocutoreMuto voce;
    Editor editor(voce);
    std::vector<CategoriaEtichette> categorie = EtichettePunti();
    categorie[1].Attiva = categorie[3].Attiva = false;
    for ([[maybe_unused]] auto _ : stato) {
        stato.PauseTiming();
        editor.disegno = Disegno();
        stato.ResumeTiming();
        const Penna penna(editor.disegno);
        EtichettePianta etichette(penna, categorie, 1000, editor);
        DisegnaPunti(penna, etichette, punti, false, voce);
    }
}

}  // namespace

BENCHMARK(PlanimetriaPunti)->Unit(benchmark::kMillisecond);
