#include <benchmark/benchmark.h>

#include "cad/editor/picture.h"
#include "cad/tables/resource_files.h"
#include "cad/tables/settings.h"
#include "mixed_drawing.h"
#include "platform/messages.h"

// Texts beside as many lines: a drawing full of labels must not feel slower. Labels stand in a square net, 10
// m apart, one in six at an angle of its own.

namespace {

constexpr int Numero = 50000, Lato = 224;
enum Genere { Linee, TrueType, Tratti };

Disegno DisegnoDiEtichette(int genere) {
    Disegno disegno;
    disegno.Vista.LarghezzaPixel = 1920, disegno.Vista.AltezzaPixel = 1080;
    Tabelle& tabelle = disegno.ModificaTabelle();
    tabelle.ListaLayer = {{"0"}};
    tabelle.ListaStiliTesto = {{"STANDARD", genere == Tratti ? 1 : 0}};
    InterlocutoreMuto voce;
    if (genere == Tratti) CaricaFonte(TRELVO_DATA "/Tipi/TXT.FNT", tabelle.ListaFonti, voce);
    for (int i = 0; i < Numero; ++i) {
        InfoEntita e = NuovaEntita(disegno, genere == Linee ? 'L' : 'T');
        e.Punto1 = {1650000. + i % Lato * 10, 4870000. + i / Lato * 10};
        e.Punto2 = {e.Punto1.Est + 9, e.Punto1.Nord + (i % 6 ? 0 : 3)};
        if (genere != Linee) {
            e.Misura = 2;
            e.Angolo1 = i % 6 ? 0 : i * 0.1;
            e.ModificaParti().Testo = QString("P%1 %2").arg(i).arg(i * 0.01, 0, 'f', 2);
        }
        disegno.Aggiungi(std::move(e));
    }
    return disegno;
}

void Etichette(benchmark::State& stato) {
    Disegno disegno = DisegnoDiEtichette(int(stato.range(0)));
    const Impostazioni impostazioni;
    const Punto centro = disegno.EstremiDisegno().Centro();
    const double meta = Lato * 5. / double(stato.range(1));
    disegno.Vista.AdattaVista({centro.Est - meta, centro.Nord - meta, centro.Est + meta, centro.Nord + meta},
                              0);
    Quadro quadro;
    quadro.Immagine(disegno, impostazioni);
    for (auto _ : stato) {
        quadro.Ridisegna();
        benchmark::DoNotOptimize(quadro.Immagine(disegno, impostazioni).constBits());
    }
}
BENCHMARK(Etichette)
    ->ArgNames({"genere", "ingrandimento"})
    ->ArgsProduct({{Linee, TrueType, Tratti}, {1, 2, 3, 4, 8, 16, 64, 1000}})
    ->Unit(benchmark::kMillisecond);

void ApriEtichette(benchmark::State& stato) {
    for (auto _ : stato) benchmark::DoNotOptimize(DisegnoDiEtichette(int(stato.range(0))).NumeroOggetti());
}
BENCHMARK(ApriEtichette)->ArgName("genere")->DenseRange(Linee, Tratti)->Unit(benchmark::kMillisecond);

}  // namespace
