#include <benchmark/benchmark.h>

#include <QtCore/QTemporaryDir>

#include "cad/editor/editor.h"
#include "cad/entities/command_codes.h"
#include "design/curves/constructions.h"
#include "design/profile/element_changes.h"
#include "design/route/new_sections.h"
#include "design/route/plans.h"
#include "design/route/polygonal_edits.h"
#include "design/route/road.h"
#include "design/sections/earthworks_listings.h"
#include "design/templates/stored_project.h"
#include "jobs/layers.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/paths.h"

// Roads with a curve every 300 m and a section every 20, from 10 to 100 km: what a user does with them may
// take little more time than the road is longer.

namespace {

constexpr double FraCurve = 300, FraSezioni = 20;

// A job on the disk, as it is before its first section or once it is designed.
class StradaLunga {
 public:
    StradaLunga(int chilometri, bool progettata) {
        ImpostaCartelle(TRELVO_DATA, Cartella.path());
        CreaLavoro(Suo, Voce);
        StradaInModifica strada;
        strada.Apri(Suo, "prova", Voce);
        strada.Ora.Percorso = Asse(chilometri);
        Riuscito = strada.Salva(Voce, {.Dette = PerditaStrada});
        if (!progettata) return;
        Sezioni();
        Progetto assegnate;
        const Catena lato = {{1, "A2", "Banchina 1m"}, {2, "A1", "Riporto 3su2"}};
        for (const ElementoPercorso& e : Letto())
            if (e.Tipo == Elemento::Sezione) assegnate[e.CodSez] = {"", "Tipo IV", {}, lato, lato};
        Riuscito &= SalvaProgetto(Suo, assegnate, Voce);
    }
    ~StradaLunga() { ImpostaCartelle({}, {}); }

    Percorso Letto() const {
        return LeggiRecord<ElementoPercorso>(*LeggiTabella(Suo.File(ArchivioPercorso)));
    }
    // Where none are yet, with the ground that was measured for them.
    void Sezioni() {
        StradaInModifica strada;
        strada.Apri(Suo, "prova", Voce);
        Percorso percorso = strada.Ora.Percorso;
        const TracciaTronco traccia(percorso, 1);
        NuoveSezioni nuove(percorso, strada.Ora.Tronchi, CodiciUsati(Suo));
        PuntiSezione punti;
        for (double progressiva = 0; const auto posto = traccia.In(progressiva); progressiva += FraSezioni) {
            if (nuove.Presente(1, progressiva)) continue;
            const int codice = nuove.Crea(*posto, 40, {}, punti);
            for (int n = -10; n <= 10; ++n) {
                const Punto dove = posto->Capo(2 * n);
                punti.push_back(
                    {.Tratto = 1,
                     .Sezione = codice,
                     .Strato = StratoTerreno,
                     .Est = dove.Est,
                     .Nord = dove.Nord,
                     .DAsse = 2.0 * n,
                     .Quota = 100 + progressiva / 1000 + 0.5 * std::sin(progressiva / 100) + 0.03 * n});
            }
        }
        nuove.Inserisci();
        MettiSezioni(strada.Ora, percorso, punti);
        Riuscito &= strada.Salva(Voce);
    }

    QTemporaryDir Cartella;
    const Lavoro Suo{Cartella.path() + '/', "PROVA"};
    InterlocutoreMuto Voce;
    bool Riuscito = true;

 private:
    static Percorso Asse(int chilometri) {
        Poligonale poligonale;
        for (int i = 0; i <= chilometri * 1000 / FraCurve + 1; ++i) {
            VerticePoligonale& v = poligonale.emplace_back();
            v.Tratto = 1, v.Numero = QString::number(i + 1);
            v.Est = 1650000 + i * FraCurve * 0.95, v.Nord = 4870000 + (i % 2) * FraCurve * 0.3;
        }
        Percorso percorso = PercorsoDaPoligonale(poligonale, {});
        const GenereCurva& curva = GenereDiCurva(Comandi::CurvaDatoIlRaggio);
        for (size_t i = 1; i + 1 < poligonale.size(); ++i) {
            const auto vertice = std::ranges::find_if(percorso, [&](const ElementoPercorso& e) {
                return e.Tipo == Elemento::Vertice && Distanza2D(e.VC, poligonale[i]) < StessoPosto;
            });
            percorso =
                curva.Costruisci({percorso, {}, poligonale[i], int(vertice - percorso.begin()), {}, {200}})
                    .Dopo;
        }
        for (ElementoPercorso& e : percorso)
            if (e.Tipo == Elemento::Vertice) e.Liv = 1, e.QProg = 101 + e.Progres / 1000;
        return percorso;
    }
};

void CambiaUnRaggio(benchmark::State& stato) {
    StradaLunga strada(int(stato.range(0)), true);
    double raggio = 200;
    for ([[maybe_unused]] auto _ : stato) {
        StradaInModifica modifica;
        modifica.Apri(strada.Suo, "prova", strada.Voce);
        Percorso& percorso = modifica.Ora.Percorso;
        const auto curva = std::ranges::find(percorso, Elemento::Curva, &ElementoPercorso::Tipo);
        curva->Raggio = raggio = raggio == 200 ? 250 : 200;
        const EsitoRicalcolo esito =
            RicalcolaElemento(percorso, int(curva - percorso.begin()), "RAG", modifica.Ora.Tronchi);
        if (esito.Come != EsitoRicalcolo::Fatta || !modifica.Salva(strada.Voce, {.Dette = PerditaStrada}))
            return stato.SkipWithError("not changed");
    }
    if (!strada.Riuscito) stato.SkipWithError("no road");
}

void InserisciSezioni(benchmark::State& stato) {
    for ([[maybe_unused]] auto _ : stato) {
        stato.PauseTiming();
        {
            StradaLunga strada(int(stato.range(0)), false);
            stato.ResumeTiming();
            strada.Sezioni();
            stato.PauseTiming();
            if (!strada.Riuscito) return stato.SkipWithError("no sections");
        }
        stato.ResumeTiming();
    }
}

void CostruisciLaStrada(benchmark::State& stato) {
    StradaLunga strada(int(stato.range(0)), true);
    const Progetto assegnate = *CaricaProgetto(strada.Suo);
    for ([[maybe_unused]] auto _ : stato)
        if (!strada.Riuscito || !SalvaProgetto(strada.Suo, assegnate, strada.Voce))
            return stato.SkipWithError("not built");
}

void ComputaLaStrada(benchmark::State& stato) {
    const StradaLunga strada(int(stato.range(0)), true);
    for ([[maybe_unused]] auto _ : stato) {
        Computo computo{strada.Suo.Nome, CaricaStrati(strada.Suo), CaricaTronchi(strada.Suo)};
        computo.Sezioni = CaricaSezioni(strada.Letto(), *LeggiTabella(strada.Suo.File(ArchivioSezioni)));
        computo.Coppie = {{StratoTerreno, StratoProgetto}};
        computo.Aree = CalcolaAree(computo.Sezioni, computo.Strati, computo.Coppie, {}, true);
        benchmark::DoNotOptimize(ListatoVolumi(computo, FormulaVolumi::Classica));
    }
}

void PiantaDellaStrada(benchmark::State& stato) {
    StradaLunga strada(int(stato.range(0)), true);
    const Percorso percorso = strada.Letto();
    Editor editor(strada.Voce);
    for ([[maybe_unused]] auto _ : stato) {
        Disegno disegno;
        disegno.ModificaTabelle().ListaLayer = {{"0"}};
        disegno.ModificaTabelle().ListaStiliTesto = {{"STANDARD"}};
        const std::vector<CategoriaEtichette> categorie = EtichettePercorso();
        EtichettePianta etichette(Penna(disegno), categorie, 1000, editor);
        DisegnaPercorso(Penna(disegno), etichette, percorso, {});
    }
}

}  // namespace

#define LUNGHEZZE ->Arg(10)->Arg(30)->Arg(60)->Arg(100)->Unit(benchmark::kMillisecond)->UseRealTime()
BENCHMARK(CambiaUnRaggio) LUNGHEZZE;
BENCHMARK(InserisciSezioni) LUNGHEZZE;
BENCHMARK(CostruisciLaStrada) LUNGHEZZE;
BENCHMARK(ComputaLaStrada) LUNGHEZZE;
BENCHMARK(PiantaDellaStrada) LUNGHEZZE;
