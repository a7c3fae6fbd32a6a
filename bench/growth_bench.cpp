#include <benchmark/benchmark.h>

#include "cad/aids/object_snap.h"
#include "cad/edit/picked_entity.h"
#include "cad/edit/selected_entities.h"
#include "platform/messages.h"

// Drawings of one kind that once took a time with the square of their size. Each is measured at two sizes,
// the second ten times larger: it may take little more than ten times as long.

namespace {

constexpr Punto Origine{1650000, 4870000};

void Linea(Disegno& disegno, Punto a, Punto b) {
    InfoEntita e = NuovaEntita(disegno, 'L');
    e.Punto1 = {Origine + a, 0}, e.Punto2 = {Origine + b, 0};
    disegno.Aggiungi(std::move(e));
}

void SelezionaTutto(Disegno& disegno) {
    for (int i = 0; i < disegno.NumeroOggetti(); ++i) disegno.Seleziona(i);
}

// Lines side by side under the cursor, at an angle: none of them cross.
void AgganciaIntersezione(benchmark::State& stato) {
    InterlocutoreMuto voce;
    Editor editor(voce);
    for (int64_t i = 0; i < stato.range(0); ++i) Linea(editor.disegno, {i * 1e-4, 0}, {i * 1e-4 + 100, 60});
    editor.vista.ImpostaVista(1, Origine);
    editor.disegno.Valori.ModiOsnap = OsnapIntersezione;
    for (auto _ : stato)
        if (CercaPuntoOsnap(editor, Origine + Punto{50, 30}).Trovato)
            return stato.SkipWithError("a crossing");
}

// A polyline whose every side is crossed by a line.
void TagliaPolilinea(benchmark::State& stato) {
    Disegno disegno;
    InfoEntita polilinea = NuovaEntita(disegno, 'O');
    for (int64_t i = 0; i <= stato.range(0); ++i) {
        polilinea.ModificaParti().Vertici.push_back({{Origine + Punto{double(i), double(i % 2)}, 0}});
        Linea(disegno, {i + 0.5, -1}, {i + 0.5, 2});
    }
    SelezionaTutto(disegno);
    const Handle handle = disegno.Aggiungi(std::move(polilinea));
    for (auto _ : stato) {
        if (!TagliaEntita(disegno, handle, Origine + Punto{10, 0})) return stato.SkipWithError("not cut");
        stato.PauseTiming();
        disegno.AnnullaUltima();
        stato.ResumeTiming();
    }
}

// The sides of a stair, all in one column, or a star around one point.
void Unisci(benchmark::State& stato, bool stella) {
    InterlocutoreMuto voce;
    Disegno disegno;
    const int64_t quante = stato.range(0);
    for (int64_t i = 0; i < quante; ++i)
        stella ? Linea(disegno, {}, Direzione(2 * PiGreco * double(i) / double(quante)) * 100)
               : Linea(disegno, {0, i + 1.}, {0, double(i)});
    for (auto _ : stato) {
        stato.PauseTiming();
        SelezionaTutto(disegno);
        stato.ResumeTiming();
        UnisciEntita(disegno, voce);
        stato.PauseTiming();
        if (disegno.NumeroOggetti() != (stella ? (quante + 1) / 2 : 1))
            return stato.SkipWithError("not joined");
        disegno.AnnullaUltima();
        stato.ResumeTiming();
    }
}

// A contour line beside itself.
void Parallela(benchmark::State& stato) {
    Disegno disegno;
    InfoEntita polilinea = NuovaEntita(disegno, 'O');
    for (int64_t i = 0; i <= stato.range(0); ++i)
        polilinea.ModificaParti().Vertici.push_back({{Origine + Punto{double(i), 5 * std::sin(i * 0.1)}, 0}});
    const Handle handle = disegno.Aggiungi(std::move(polilinea));
    for (auto _ : stato) {
        if (!EffettuaOffset(disegno, handle, 1)) return stato.SkipWithError("no copy");
        stato.PauseTiming();
        disegno.AnnullaUltima();
        stato.ResumeTiming();
    }
}

#define MISURA(...) BENCHMARK_CAPTURE(__VA_ARGS__)->Arg(2000)->Arg(20000)->Unit(benchmark::kMillisecond)
BENCHMARK(AgganciaIntersezione)->Arg(2000)->Arg(20000)->Unit(benchmark::kMillisecond);
BENCHMARK(Parallela)->Arg(2000)->Arg(20000)->Unit(benchmark::kMillisecond);
BENCHMARK(TagliaPolilinea)->Arg(2000)->Arg(20000)->Unit(benchmark::kMillisecond);
MISURA(Unisci, colonna, false);
MISURA(Unisci, stella, true);

}  // namespace
