#include <benchmark/benchmark.h>

#include <random>

#include "cad/editor/picture.h"
#include "cad/entities/operation.h"
#include "cad/tables/settings.h"
#include "memory.h"
#include "mixed_drawing.h"

// The drawing and its picture. Times per operation; the argument is the number of entities.

namespace {

void Ridisegno(benchmark::State& stato) {
    Disegno disegno = DisegnoMisto(int(stato.range(0)));
    const Impostazioni impostazioni;
    Riquadro zona = disegno.EstremiDisegno();
    if (stato.range(1) > 1) {
        const Punto centro = zona.Centro();
        const double meta = zona.Larghezza() / 2 / double(stato.range(1));
        zona = {centro.Est - meta, centro.Nord - meta, centro.Est + meta, centro.Nord + meta};
    }
    disegno.Vista.AdattaVista(zona, 0.04);
    Quadro quadro;
    quadro.Immagine(disegno, impostazioni);
    for (auto _ : stato) {
        quadro.Ridisegna();
        benchmark::DoNotOptimize(quadro.Immagine(disegno, impostazioni).constBits());
    }
}
BENCHMARK(Ridisegno)
    ->Args({200000, 1})
    ->Args({200000, 4})
    ->Args({200000, 10})
    ->Args({200000, 100})
    ->Args({1000000, 1})
    ->Unit(benchmark::kMillisecond);

void RidisegnoDopoUnaModifica(benchmark::State& stato) {
    Disegno disegno = DisegnoMisto(int(stato.range(0)));
    const Impostazioni impostazioni;
    disegno.Vista.AdattaVista(disegno.EstremiDisegno(), 0.04);
    Quadro quadro;
    quadro.Immagine(disegno, impostazioni);
    for (auto _ : stato) {
        Operazione op(disegno, Comandi::Linea);
        op.Modifica(0, [](InfoEntita& e) { e.Punto1.Est += 1; });
        op.Conferma();
        benchmark::DoNotOptimize(quadro.Immagine(disegno, impostazioni).constBits());
    }
}
BENCHMARK(RidisegnoDopoUnaModifica)->Arg(100000)->Arg(1000000)->Unit(benchmark::kMillisecond);

// A round outline whose sides stand in no order, as after selecting them by windows.
void RidisegnoTratteggioDisordinato(benchmark::State& stato) {
    const int quanti = int(stato.range(0));
    Disegno disegno = DisegnoMisto(0);
    InfoEntita e = NuovaEntita(disegno, 'H');
    PartiEntita& parti = e.ModificaParti();
    parti.Tratteggio = TratteggioPieno;
    const Cerchio cerchio{{500000, 4800000}, 100};
    const auto posto = [&](int i) {
        return Punto3{Arco{cerchio.Centro, 100}.In(2 * PiGreco * i / quanti), 0};
    };
    for (int i = 0; i < quanti; ++i) parti.Lati.push_back({posto(i), posto(i + 1)});
    std::shuffle(parti.Lati.begin(), parti.Lati.end(), std::mt19937(1));
    disegno.Aggiungi(std::move(e));
    disegno.Vista.AdattaVista(disegno.EstremiDisegno(), 0.04);
    Quadro quadro;
    for (auto _ : stato) {
        quadro.Ridisegna();
        benchmark::DoNotOptimize(quadro.Immagine(disegno, {}).constBits());
    }
}
BENCHMARK(RidisegnoTratteggioDisordinato)->Arg(2000)->Arg(20000)->Unit(benchmark::kMillisecond);

void Estensione(benchmark::State& stato) {
    const Disegno disegno = DisegnoMisto(int(stato.range(0)));
    for (auto _ : stato) benchmark::DoNotOptimize(disegno.EstremiDisegno());
}
BENCHMARK(Estensione)->Arg(200000)->Arg(1000000)->Unit(benchmark::kMillisecond);

void CancellaMetaEAnnulla(benchmark::State& stato) {
    Disegno disegno = DisegnoMisto(int(stato.range(0)));
    std::vector<int> meta;
    for (int i = 0; i < disegno.NumeroOggetti(); i += 2) meta.push_back(i);
    const bool annulla = stato.range(1);
    for (auto _ : stato) {
        if (annulla) stato.PauseTiming();
        {
            Operazione op(disegno, Comandi::Cancella);
            op.Elimina(meta);
            op.Conferma();
        }
        annulla ? stato.ResumeTiming() : stato.PauseTiming();
        disegno.AnnullaUltima();
        if (!annulla) stato.ResumeTiming();
    }
}
BENCHMARK(CancellaMetaEAnnulla)
    ->ArgNames({"entita", "annulla"})
    ->Args({200000, 0})
    ->Args({200000, 1})
    ->Args({1000000, 0})
    ->Args({1000000, 1})
    ->Unit(benchmark::kMillisecond);

void MemoriaDiUnMilioneDiLinee(benchmark::State& stato) {
    for (auto _ : stato) {
        const double prima = AzzeraMassimo();
        Disegno disegno;
        disegno.ModificaTabelle().ListaLayer = {{"0"}};
        for (int i = 0; i < 1000000; ++i) {
            InfoEntita e = NuovaEntita(disegno, 'L');
            e.Punto1 = {500000. + i % 1000, 4800000. + i / 1000},
            e.Punto2 = {e.Punto1.Est + 1, e.Punto1.Nord};
            disegno.Aggiungi(std::move(e));
        }
        stato.counters["MiB"] = MemoriaMiB() - prima;
        disegno.Vista.AdattaVista(disegno.EstremiDisegno(), 0.04);
        Quadro quadro;
        quadro.Immagine(disegno, {});
        stato.counters["MiB_con_lista_di_disegno"] = MemoriaMiB() - prima;
    }
}
BENCHMARK(MemoriaDiUnMilioneDiLinee)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
