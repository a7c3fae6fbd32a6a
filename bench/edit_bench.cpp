#include <benchmark/benchmark.h>

#include "cad/edit/selected_entities.h"
#include "memory.h"
#include "mixed_drawing.h"

// Editing everything that is selected, and taking it back; the argument is the number of entities selected,
// of a drawing with four times as many.

namespace {

using Modifica = void (*)(Disegno&);

void SuSelezione(benchmark::State& stato, Modifica modifica, bool annulla) {
    const int quante = int(stato.range(0));
    Disegno disegno = DisegnoMisto(4 * quante);
    for (auto _ : stato) {
        stato.PauseTiming();
        for (int i = 0; i < quante; ++i) disegno.Seleziona(4 * i);
        if (!annulla) stato.ResumeTiming();
        modifica(disegno);
        annulla ? stato.ResumeTiming() : stato.PauseTiming();
        disegno.AnnullaUltima();
        if (!annulla) stato.ResumeTiming();
    }
}

// Polylines only: the mixed drawing has few that can be exploded.
void EsplodiPolilinee(benchmark::State& stato, bool annulla) {
    const int quante = int(stato.range(0));
    const Disegno misto = DisegnoMisto(10000);
    Disegno disegno;
    disegno.ModificaTabelle() = misto.Tab();
    for (int i = 0; disegno.NumeroOggetti() < quante; ++i) {
        InfoEntita e = misto.ListaEntita()[size_t(i) % misto.ListaEntita().size()];
        e.Handle = 0;
        if (e.Tipo == 'O') disegno.Aggiungi(std::move(e));
    }
    InterlocutoreMuto voce;
    for (auto _ : stato) {
        stato.PauseTiming();
        for (int i = 0; i < quante; ++i) disegno.Seleziona(i);
        if (!annulla) stato.ResumeTiming();
        EsplodiEntita(disegno, voce);
        annulla ? stato.ResumeTiming() : stato.PauseTiming();
        disegno.AnnullaUltima();
        if (!annulla) stato.ResumeTiming();
    }
}

// How much it needs at most, and how much it keeps after "Annulla", beyond what the drawing itself takes.
void EsplodiUnMilione(benchmark::State& stato) {
    Disegno disegno;
    disegno.ModificaTabelle().ListaLayer = {{"0"}};
    InfoEntita e = NuovaEntita(disegno, 'O');
    for (int i = 0; i < 1000000; ++i) {
        e.ModificaParti().Vertici.assign(5, {{double(i % 1000), double(i / 1000), 0}});
        disegno.Aggiungi(e);
        disegno.Seleziona(i);
    }
    InterlocutoreMuto voce;
    const double prima = AzzeraMassimo();
    for (auto _ : stato) EsplodiEntita(disegno, voce);
    stato.counters["MiB"] = MassimiMiB() - prima;
    disegno.AnnullaUltima();
    stato.counters["MiB_dopo_Annulla"] = MemoriaMiB() - prima;
}
BENCHMARK(EsplodiUnMilione)->Iterations(1)->Unit(benchmark::kMillisecond);

const Modifica Sposta = [](Disegno& d) { SpostaEntita(d, {10, 5, 1}); };
const Modifica Duplica = [](Disegno& d) { DuplicaEntita(d, {10, 5, 1}); };
const Modifica Cancella = [](Disegno& d) { CancellaEntitaSelezionate(d); };

#define MISURA(...) BENCHMARK_CAPTURE(__VA_ARGS__)->Arg(25000)->Arg(250000)->Unit(benchmark::kMillisecond)
MISURA(SuSelezione, Sposta, Sposta, false);
MISURA(SuSelezione, Sposta_annulla, Sposta, true);
MISURA(SuSelezione, Duplica, Duplica, false);
MISURA(SuSelezione, Duplica_annulla, Duplica, true);
MISURA(SuSelezione, Cancella, Cancella, false);
MISURA(SuSelezione, Cancella_annulla, Cancella, true);
MISURA(EsplodiPolilinee, Esplodi, false);
MISURA(EsplodiPolilinee, Esplodi_annulla, true);

}  // namespace
