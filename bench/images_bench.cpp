#include <benchmark/benchmark.h>
#include <tiffio.h>

#include <QtCore/QCoreApplication>
#include <QtCore/QElapsedTimer>
#include <QtCore/QTemporaryDir>

#include "cad/editor/editor.h"
#include "cad/editor/view_commands.h"
#include "memory.h"
#include "output/images/image_list.h"

// A colour map of 400 megapixels under the drawing.

namespace {

constexpr int Lato = 20000;
constexpr qint64 Quiete = 4000;  // ms without news: all has been read

void ScriviMappa(const QString& file, int compressione) {
    TIFF* tiff = TIFFOpen(file.toLocal8Bit().constData(), "w");
    TIFFSetField(tiff, TIFFTAG_IMAGEWIDTH, Lato);
    TIFFSetField(tiff, TIFFTAG_IMAGELENGTH, Lato);
    TIFFSetField(tiff, TIFFTAG_BITSPERSAMPLE, 8);
    TIFFSetField(tiff, TIFFTAG_SAMPLESPERPIXEL, 3);
    TIFFSetField(tiff, TIFFTAG_PLANARCONFIG, PLANARCONFIG_CONTIG);
    TIFFSetField(tiff, TIFFTAG_PHOTOMETRIC, PHOTOMETRIC_RGB);
    TIFFSetField(tiff, TIFFTAG_COMPRESSION, compressione);
    TIFFSetField(tiff, TIFFTAG_ROWSPERSTRIP, 8);
    std::vector<uchar> riga(Lato * 3);
    for (int y = 0; y < Lato; ++y) {
        for (int x = 0; x < Lato; ++x) {
            const bool linea = (x + y) % 97 < 3 || x * 3 % 211 < 2;
            riga[x * 3] = linea ? 90 : uchar(200 + x / 64 % 50), riga[x * 3 + 1] = linea ? 60 : 230,
                     riga[x * 3 + 2] = linea ? 30 : uchar(180 + y / 64 % 50);
        }
        TIFFWriteScanline(tiff, riga.data(), uint32_t(y), 0);
    }
    TIFFClose(tiff);
}

// Until nothing more is read; the window goes on meanwhile.
void Leggi(Editor& editor) {
    int avvisi = 0;
    editor.Aggiorna = [&] { ++avvisi; };
    QElapsedTimer quiete;
    for (quiete.start(); quiete.elapsed() < Quiete;) {
        editor.quadro.Immagine(editor.disegno, editor.impostazioni);
        QCoreApplication::processEvents(QEventLoop::AllEvents, 20);
        if (avvisi) quiete.start(), avvisi = 0;
    }
    editor.Aggiorna = [] {};
}

void MappaSottoIlDisegno(benchmark::State& stato) {
    QTemporaryDir cartella;
    const QString file = cartella.filePath("mappa.tif");
    ScriviMappa(file, stato.range(0) ? COMPRESSION_LZW : COMPRESSION_NONE);
    const double prima = AzzeraMassimo();
    InterlocutoreMuto voce;
    voce.Risposte = {RispostaSi};
    Editor editor(voce);
    editor.vista.LarghezzaPixel = 1800, editor.vista.AltezzaPixel = 1000;
    InfoImmagini mappa;
    mappa.NomeFile = file, mappa.Immagine = CaricaImmagine(file, voce),
    mappa.Rotazione += stato.range(1) * 0.1;
    CambiaImmagini(editor, {mappa});
    ZoomEstensione(editor);
    QElapsedTimer tempo;
    tempo.start();
    editor.quadro.Immagine(editor.disegno, editor.impostazioni);
    stato.counters["ms_prima"] = double(tempo.elapsed());
    Leggi(editor);
    stato.counters["ms_nitida"] = double(tempo.elapsed() - Quiete);

    double massimo = 0;
    for (auto _ : stato) {
        // Closer and closer, moving about, and back.
        for (int i = 0; i < 60; ++i) {
            tempo.start();
            if (i % 3 == 0)
                ZoomAttorno(editor, {900, 500}, i < 30 ? 0.7 : 1 / 0.7);
            else
                SpostaVista(editor, {0, 0}, Punto{30., i % 2 ? 20. : -20.} * editor.vista.UnitaPerPixel);
            benchmark::DoNotOptimize(editor.quadro.Immagine(editor.disegno, editor.impostazioni).constBits());
            QCoreApplication::processEvents();
            massimo = std::max(massimo, double(tempo.nsecsElapsed()) / 1e6);
        }
    }
    stato.counters["ms_quadro"] =
        benchmark::Counter(60, benchmark::Counter::kIsIterationInvariantRate | benchmark::Counter::kInvert);
    stato.counters["ms_peggiore"] = massimo;
    stato.counters["MiB"] = MassimiMiB() - prima;
}
BENCHMARK(MappaSottoIlDisegno)
    ->ArgNames({"compressa", "girata"})
    ->Args({0, 0})
    ->Args({1, 0})
    ->Args({1, 1})
    ->Iterations(3)
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
