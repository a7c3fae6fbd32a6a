#include <benchmark/benchmark.h>

#include "design/profile/terrain_projection.h"
#include "design/route/axis.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/paths.h"

// A road of 50 km with 2,500 sections over a terrain of a million edges in a band of 400 m around it.

namespace {

Percorso Strada() {
    Percorso percorso;
    Punto qui{1650000, 4870000};
    double direzione = 0, progressiva = 0;
    const auto aggiungi = [&](const ElementoPiano& piano) {
        percorso.push_back(ElementoDaGeometria(piano, 1));
        percorso.back().Progres = progressiva;
        qui = piano.Fine(), direzione = piano.DirezioneIn(piano.Lunghezza());
        progressiva += piano.Lunghezza();
    };
    for (int i = 0; i < 250; ++i) {
        const double lato = (i + 1) / 2 % 2 ? -1 : 1;
        aggiungi(ElementoPiano::Rettifilo(qui, qui + Direzione(direzione) * 100));
        aggiungi(ElementoPiano::Arco(qui, direzione, 100, lato / 300));
    }
    const Asse asse(percorso);
    for (int i = 0; i < 2500; ++i) {
        const Asse::Posto posto = *asse.In(10 + 20.0 * i);
        const Punto sinistra = Direzione(posto.Direzione + PiGreco / 2) * 40;
        ElementoPercorso s;
        s.Tratto = 1, s.Tipo = Elemento::Sezione, s.Progres = 10 + 20.0 * i, s.CodSez = i + 1;
        s.VC = Punto3(posto.Punto, 100), s.VI = Punto3(posto.Punto + sinistra, 100);
        s.VF = Punto3(posto.Punto - sinistra, 100);
        percorso.push_back(s);
    }
    OrdinaProfilo(percorso);
    return percorso;
}

ModelloTerreno Terreno(const Percorso& percorso, int lati) {
    Riquadro zona;
    for (const ElementoPercorso& e : percorso) zona.Allarga(Punto(e.VI));
    const double passo = std::sqrt(3 * zona.Larghezza() * 400 / lati);
    const int righe = int(400 / passo);
    ModelloTerreno modello;
    modello.Layer = {"RETE"};
    const Asse asse(percorso);
    const auto vertice = [&](int i, int j) {
        const double est = zona.MinEst + i * passo, nord = zona.Centro().Nord + (j - righe / 2) * passo;
        return Punto3(est, nord, 100 + 10 * std::sin(est / 300) + nord / 1e5);
    };
    for (int i = 0; int(modello.Lati.size()) < lati; ++i)
        for (int j = 0; j < righe; ++j)
            for (const auto& [s, t] : {std::pair(1, 0), {0, 1}, {1, 1}})
                modello.Lati.push_back({vertice(i, j), vertice(i + s, j + t), 0});
    return modello;
}

void ProiettaStrada(benchmark::State& stato) {
    ImpostaCartelle(TRELVO_DATA, {});
    const Percorso strada = Strada();
    const ModelloTerreno modello = Terreno(strada, int(stato.range(0)));
    InterlocutoreMuto voce;
    for ([[maybe_unused]] auto _ : stato) {
        Percorso percorso = strada;
        PuntiSezione sezioni;
        const auto terreno = IncontraTerreno(percorso, TuttiITronchi, modello, voce);
        ScriviTerreno(*terreno, {}, {}, percorso, sezioni);
        stato.counters["sezioni"] = double(terreno->Sezioni.size());
        stato.counters["punti"] = double(terreno->Punti.size());
        stato.counters["righe"] = double(sezioni.size());
    }
}

}  // namespace

BENCHMARK(ProiettaStrada)->Arg(250'000)->Arg(1'000'000)->Unit(benchmark::kMillisecond);
