#include <benchmark/benchmark.h>

#include <QtCore/QTemporaryDir>

#include "design/route/road.h"
#include "jobs/layers.h"
#include "platform/messages.h"
#include "platform/paths.h"

// Opening and storing a whole road, with 25 points in each of its sections. What is changed: a note, or the
// grade line, which all sections follow.
static void SalvaLaStrada(benchmark::State& stato, bool livelletta) {
    QTemporaryDir cartella;
    ImpostaCartelle(TRELVO_DATA, cartella.path());
    const Lavoro lavoro{cartella.path() + '/', "PROVA"};
    InterlocutoreMuto voce;
    CreaLavoro(lavoro, voce);
    const int sezioni = int(stato.range(0));
    StradaInModifica strada;
    strada.Apri(lavoro, "prova", voce);
    Percorso& percorso = strada.Ora.Percorso;
    ElementoPercorso asse;
    asse.Tratto = 1, asse.Tipo = Elemento::Rettifilo, asse.VF = Punto3(0, sezioni * 20.0);
    percorso.push_back(asse);
    PuntiSezione punti;
    for (int n = 0; n < sezioni; ++n) {
        ElementoPercorso s;
        s.Tratto = 1, s.Tipo = Elemento::Sezione, s.CodSez = n + 1, s.Progres = n * 20.0;
        s.VC = Punto3(0, s.Progres, 100), s.QProg = 102, s.Liv = n == 0 || n == sezioni - 1;
        percorso.push_back(s);
        for (int i = -12; i <= 12; ++i)
            punti.push_back(
                {.Tratto = 1, .Sezione = n + 1, .Strato = StratoTerreno, .DAsse = i * 2.0, .Quota = 100});
    }
    AggiungiPunti(strada.Ora.Punti, punti);
    if (!strada.Salva(voce, {.Dette = PerditaStrada})) return stato.SkipWithError("not stored");
    int giro = 0;
    for (auto _ : stato) {
        StradaInModifica altra;
        altra.Apri(lavoro, "prova", voce);
        if (livelletta)
            *altra.Ora.Percorso[1].QProg += 0.1;
        else
            altra.Ora.Percorso[1].Nota = QString::number(++giro);
        altra.Salva(voce);
    }
    ImpostaCartelle({}, {});
}
BENCHMARK_CAPTURE(SalvaLaStrada, nota, false)
    ->Arg(500)
    ->Arg(5000)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();
BENCHMARK_CAPTURE(SalvaLaStrada, livelletta, true)
    ->Arg(500)
    ->Arg(5000)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();
