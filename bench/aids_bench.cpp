#include <benchmark/benchmark.h>

#include "cad/aids/object_snap.h"
#include "cad/aids/point_aids.h"
#include "cad/aids/selection_phase.h"
#include "mixed_drawing.h"

// Snapping and selecting on a large drawing, each with what has to be painted after it.

namespace {

class ComandoVuoto : public ComandoInterattivo {
    int Codice() const override { return Comandi::Linea; }
    void Punto(Editor&, const Punto3&) override {}
    std::optional<Punto3> UltimoPunto() const override { return Punto3(500000, 4800000); }
};

struct Sessione {
    InterlocutoreMuto voce;
    Editor editor{voce};

    Sessione(int entita, double ingrandimento) {
        editor.disegno = DisegnoMisto(entita);
        InstallaAiuti(editor);
        Riquadro zona = editor.disegno.EstremiDisegno();
        const Punto centro = zona.Centro();
        const double meta = zona.Altezza() / 2 / ingrandimento;
        editor.vista.AdattaVista(
            {centro.Est - meta, centro.Nord - meta, centro.Est + meta, centro.Nord + meta}, 0);
        Dipingi();
    }
    void Dipingi() {
        benchmark::DoNotOptimize(editor.quadro.Immagine(editor.disegno, editor.impostazioni).constBits());
    }
};

void MuoveIlCursore(benchmark::State& stato) {
    Sessione s(int(stato.range(0)), double(stato.range(1)));
    s.editor.disegno.Valori.ModiOsnap = 1023;
    s.editor.disegno.Valori.DimensioneCursore = 2;
    s.editor.Avvia(std::make_unique<ComandoVuoto>());
    int i = 0;
    for (auto _ : stato) {
        s.editor.MouseMove(500 + i * 37 % 900, 100 + i * 53 % 900);
        ++i;
    }
}
BENCHMARK(MuoveIlCursore)
    ->ArgNames({"entita", "ingrandimento"})
    ->Args({200000, 1})
    ->Args({200000, 10})
    ->Args({200000, 100})
    ->Args({1000000, 1})
    ->Unit(benchmark::kMillisecond);

// A click on an entity, one after another all over the drawing, each shown as selected.
void ScegliUnEntita(benchmark::State& stato) {
    Sessione s(int(stato.range(0)), 1);
    Disegno& disegno = s.editor.disegno;
    int i = 0;
    for (auto _ : stato) {
        do i = (i + 7919) % disegno.NumeroOggetti();
        while (disegno.ListaEntita()[size_t(i)].Tipo != 'L' && disegno.ListaEntita()[size_t(i)].Tipo != 'O');
        const InfoEntita& e = disegno.ListaEntita()[size_t(i)];
        const Punto p = e.Vertici().empty() ? e.Punto1 : e.Vertici()[0];
        s.editor.MouseDown(s.editor.vista.XEsatta(p.Est), s.editor.vista.YEsatta(p.Nord), 0);
        if (stato.range(1)) s.Dipingi();
        stato.PauseTiming();
        if (disegno.NumeroSelezionati() != 1) return stato.SkipWithError("not selected");
        disegno.DeselezionaTutto();
        stato.ResumeTiming();
    }
}
BENCHMARK(ScegliUnEntita)
    ->ArgNames({"entita", "dipinto"})
    ->ArgsProduct({{100000, 1000000}, {0, 1}})
    ->Unit(benchmark::kMillisecond);

void ScegliTutto(benchmark::State& stato) {
    Sessione s(int(stato.range(0)), 0.9);
    const double larghezza = s.editor.vista.LarghezzaPixel, altezza = s.editor.vista.AltezzaPixel;
    for (auto _ : stato) {
        s.editor.MouseDown(larghezza - 1, 0, 0);
        s.editor.MouseDown(0, altezza - 1, 0);
        if (stato.range(1)) s.Dipingi();
        stato.PauseTiming();
        if (s.editor.disegno.NumeroSelezionati() != stato.range(0))
            stato.SkipWithError("something is missing");
        s.editor.disegno.DeselezionaTutto();
        stato.ResumeTiming();
    }
}
BENCHMARK(ScegliTutto)
    ->ArgNames({"entita", "dipinto"})
    ->Args({200000, 0})
    ->Args({200000, 1})
    ->Args({1000000, 1})
    ->Unit(benchmark::kMillisecond);

}  // namespace
