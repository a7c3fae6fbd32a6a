#include <benchmark/benchmark.h>

#include <QtCore/QFileInfo>
#include <QtCore/QTemporaryDir>

#include "cad/editor/editor.h"
#include "mixed_drawing.h"
#include "output/plot/plot.h"

namespace {

void Stampa_Pdf(benchmark::State& stato) {
    InterlocutoreMuto voce;
    Editor editor(voce);
    editor.disegno = DisegnoMisto(int(stato.range(0)));
    OpzioniStampa opzioni;
    opzioni.Scala = double(stato.range(1));
    const QTemporaryDir cartella;
    const QString file = cartella.filePath("a.pdf");
    QString errore;
    for (auto _ : stato)
        ScriviPdf(PaginaDisegno(editor, opzioni, {{1189, 841}, {}}, EstensioneStampa(editor)), file, "Prova",
                  &errore);
    stato.counters["MB"] = double(QFileInfo(file).size()) / 1e6;
}
BENCHMARK(Stampa_Pdf)
    ->ArgNames({"entita", "scala"})
    ->Args({200000, 0})
    ->Args({200000, 5000})
    ->Args({200000, 1000})
    ->Unit(benchmark::kMillisecond);

}  // namespace
