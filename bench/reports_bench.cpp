#include <benchmark/benchmark.h>

#include <QtCore/QTemporaryDir>
#include <QtGui/QImage>
#include <QtGui/QPainter>

#include "output/reports/listing_pages.h"

namespace {

const QSizeF A4(210, 297);

// About 500 pages.
const Listato& ListatoLungo() {
    static const Listato elenco = [] {
        Listato nuovo;
        nuovo.Colonna("PUNTO", 10);
        for (const char* titolo : {"EST", "NORD", "QUOTA", "DISTANZA;PROGRESSIVA", "DISLIVELLO"})
            nuovo.Colonna(titolo, 12, Decimali(3));
        nuovo.Colonna("NOTA", 20);
        for (int i = 0; i < 23000; i++)
            nuovo.Riga({"P" + QString::number(i), 1234.5 + i, 4870000 + i * 0.1, 345.678, i * 12.345, -0.42,
                        "ciglio strada"});
        return nuovo;
    }();
    return elenco;
}

void Listato_Anteprima(benchmark::State& stato) {
    const ImpostazioniStampa dati;
    QImage schermo(600, 850, QImage::Format_RGB32);
    for (auto _ : stato) {
        const PagineListato pagine(ListatoLungo(), dati, A4, {});
        QPainter pittore(&schermo);
        DisegnaPagina(pittore, pagine, pagine.Numero() / 2, 72);
        stato.counters["pagine"] = pagine.Numero();
    }
}
BENCHMARK(Listato_Anteprima)->Unit(benchmark::kMillisecond);

void Listato_Pdf(benchmark::State& stato) {
    const ImpostazioniStampa dati;
    const QTemporaryDir cartella;
    QString errore;
    for (auto _ : stato)
        ScriviPdf(PagineListato(ListatoLungo(), dati, A4, {}), cartella.filePath("a.pdf"), "Prova", &errore);
}
BENCHMARK(Listato_Pdf)->Unit(benchmark::kMillisecond);

}  // namespace
