#include <benchmark/benchmark.h>

#include "design/profile/profile_drawing.h"
#include "design/route/route_edits.h"
#include "design/route/stakes.h"
#include "mixed_drawing.h"

// A road of 100 km: 2,000 pieces, straights and arcs by turns, with a section every 50 m and the corners that
// the arcs round.

namespace {

Percorso Strada(int pezzi) {
    Percorso percorso;
    Punto qui{1650000, 4870000};
    double direzione = 0.5, progressiva = 0;
    const auto aggiungi = [&](ElementoPercorso e, const ElementoPiano& piano) {
        e.Tratto = 1, e.Progres = progressiva;
        percorso.push_back(e);
        progressiva += piano.Lunghezza();
        qui = piano.Fine(), direzione = piano.DirezioneIn(piano.Lunghezza());
    };
    for (int i = 0; i < pezzi; ++i) {
        ElementoPercorso e;
        if (i % 2 == 0) {
            e.Tipo = Elemento::Rettifilo;
            e.VI = Punto3(qui, 100), e.VF = Punto3(qui + Direzione(direzione) * 50, 100);
            aggiungi(e, *GeometriaElemento(e));
        } else {
            const double lato = i % 4 == 1 ? 1 : -1;
            e.Tipo = Elemento::Curva, e.Raggio = 200;
            const Punto centro = qui + Direzione(direzione + lato * PiGreco / 2) * 200;
            e.CC = Punto3(centro, 100);
            const double gon = 100 - (direzione - lato * PiGreco / 2) * 200 / PiGreco;
            e.ViAng = std::fmod(gon + 4000, 400),
            e.VfAng = std::fmod(gon - lato * 50 / 200.0 * 200 / PiGreco + 4000, 400);
            ElementoPercorso angolo;
            angolo.Tratto = 1, angolo.Tipo = Elemento::Vertice, angolo.Sottotipo = "R";
            angolo.VC = Punto3(qui + Direzione(direzione) * 200 * std::tan(50 / 400.0), 100);
            angolo.Progres = progressiva;
            aggiungi(e, *GeometriaElemento(e));
            percorso.push_back(angolo);
        }
        ElementoPercorso sezione;
        sezione.Tratto = 1, sezione.Tipo = Elemento::Sezione, sezione.Progres = progressiva;
        sezione.VC = Punto3(qui, 100 + i % 7), sezione.QProg = 101;
        percorso.push_back(sezione);
    }
    return percorso;
}

void AggiornaStrada(benchmark::State& stato) {
    Percorso percorso = Strada(int(stato.range(0)));
    for ([[maybe_unused]] auto _ : stato) AggiornaProgressive(percorso, {});
}

void PicchettiStrada(benchmark::State& stato) {
    const Percorso percorso = Strada(2000);
    for ([[maybe_unused]] auto _ : stato)
        benchmark::DoNotOptimize(CalcolaPicchetti(percorso, 1, int(stato.range(0))));
}

void ProgressiveDiPunti(benchmark::State& stato) {
    const Percorso percorso = Strada(2000);
    const Asse asse(percorso, 1);
    for ([[maybe_unused]] auto _ : stato)
        for (int i = 0; i < 10'000; ++i)
            benchmark::DoNotOptimize(
                asse.ProiettaVicina(asse.Pezzi()[i % asse.Pezzi().size()].Piano.Inizio() + Punto(i % 20, 7)));
}

// 50 km with 2,500 sections, a grade line and its vertical curves.
void DisegnaProfiloStrada(benchmark::State& stato) {
    Percorso percorso = Strada(int(stato.range(0)) * 20);
    const double lunga = percorso.back().Progres;
    for (int i = 1; i <= int(stato.range(0)) * 30; ++i) {
        ElementoPercorso sezione = percorso.back();
        sezione.Progres = lunga * i / (stato.range(0) * 30 + 1);
        sezione.NomeSez = QString::number(i);
        if (i % 20 == 0) {
            sezione.Liv = 1, sezione.QProg = 100 + i % 40;
            ElementoPercorso curva;
            curva.Tratto = 1, curva.Tipo = Elemento::Curva, curva.Altim = 'A';
            curva.Raggio = 2000, curva.Tangente = 60, curva.Progres = sezione.Progres - curva.Tangente;
            percorso.push_back(curva);
        }
        percorso.push_back(sezione);
    }
    OrdinaProfilo(percorso);
    DatiProfiloPercorso dati;
    dati.ScalaDistanze = 1000, dati.ScalaAltezze = 100, dati.QuoteRiferimento = {{1, 90}};
    for ([[maybe_unused]] auto _ : stato) {
        Disegno disegno = DisegnoMisto(0);
        DisegnaProfiloPercorso(Penna(disegno), percorso, dati);
        stato.counters["entities"] = disegno.NumeroOggetti();
    }
}

}  // namespace

BENCHMARK(AggiornaStrada)->Arg(2000)->Arg(20000)->Unit(benchmark::kMillisecond);
BENCHMARK(PicchettiStrada)->Arg(100)->Unit(benchmark::kMillisecond);
BENCHMARK(DisegnaProfiloStrada)->Arg(50)->Arg(500)->Unit(benchmark::kMillisecond);
BENCHMARK(ProgressiveDiPunti)->Unit(benchmark::kMillisecond);
