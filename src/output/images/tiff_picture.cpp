#include <tiffio.h>

#include <QtCore/QFile>

#include "output/images/stored_pictures.h"

namespace {

int AnnotaErrore(TIFF*, void* dove, const char*, const char* formato, va_list valori) {
    if (dove) *static_cast<QString*>(dove) = QString::vasprintf(formato, valori);
    return 1;
}
int Taci(TIFF*, void*, const char*, const char*, va_list) {
    return 1;
}

struct ChiudiTiff {
    void operator()(TIFF* tiff) const { TIFFClose(tiff); }
};
using FileTiff = std::unique_ptr<TIFF, ChiudiTiff>;

FileTiff ApriFile(const QString& file, QString* errore) {
    TIFFOpenOptions* opzioni = TIFFOpenOptionsAlloc();
    TIFFOpenOptionsSetErrorHandlerExtR(opzioni, AnnotaErrore, errore);
    TIFFOpenOptionsSetWarningHandlerExtR(opzioni, Taci, nullptr);
    FileTiff aperto(TIFFOpenExt(QFile::encodeName(file).constData(), "rm", opzioni));
    TIFFOpenOptionsFree(opzioni);
    return aperto;
}

// The library's own conversion to colours, for all kinds of TIFF.
class LettoreTiff {
 public:
    LettoreTiff(FileTiff file, uint64_t pagina) : File(std::move(file)) {
        char motivo[1024] = "";
        Pronto = File && TIFFSetSubDirectory(File.get(), pagina) && TIFFRGBAImageOK(File.get(), motivo) &&
                 TIFFRGBAImageBegin(&Immagine, File.get(), 0, motivo);
        Motivo = motivo;
        if (!Pronto) return;
        Immagine.orientation = Immagine.req_orientation = ORIENTATION_TOPLEFT;
        // Rows one by one, since some files are a single strip.
        TIFF* tiff = File.get();
        ARighe = !TIFFIsTiled(tiff) && Immagine.isContig && Immagine.photometric != PHOTOMETRIC_YCBCR;
        uint16_t compressione = 0;
        TIFFGetFieldDefaulted(tiff, TIFFTAG_COMPRESSION, &compressione);
        TIFFGetFieldDefaulted(tiff, TIFFTAG_ROWSPERSTRIP, &RighePerStriscia);
        ASalti = compressione == COMPRESSION_NONE;
        if (ARighe) Codificata.resize(size_t(TIFFScanlineSize(tiff)));
        if (TIFFIsTiled(tiff)) {
            TIFFGetField(tiff, TIFFTAG_TILEWIDTH, &PassoColonne);
            TIFFGetField(tiff, TIFFTAG_TILELENGTH, &PassoRighe);
        } else {
            PassoColonne = Immagine.width;
            if (Immagine.photometric == PHOTOMETRIC_YCBCR) PassoRighe = RighePerStriscia;
        }
    }
    ~LettoreTiff() {
        if (Pronto) TIFFRGBAImageEnd(&Immagine);
    }
    Q_DISABLE_COPY_MOVE(LettoreTiff)

    void Leggi(const QRect& zona, QRgb* pixel) {
        if (ARighe) {
            Colori.resize(Immagine.width);
            for (int y = zona.top(); y <= zona.bottom(); ++y, pixel += zona.width()) {
                if (!LeggiRiga(uint32_t(y))) continue;
                Immagine.put.contig(&Immagine, Colori.data(), 0, 0, Immagine.width, 1, 0, 0,
                                    Codificata.data());
                std::transform(Colori.begin() + zona.left(), Colori.begin() + zona.right() + 1, pixel,
                               SuBianco);
            }
            return;
        }
        // From the corner of a block: not all kinds can be read from its middle.
        const uint32_t sinistra = uint32_t(zona.left()) / PassoColonne * PassoColonne,
                       sopra = uint32_t(zona.top()) / PassoRighe * PassoRighe,
                       larga = uint32_t(zona.right()) + 1 - sinistra,
                       alta = uint32_t(zona.bottom()) + 1 - sopra;
        Colori.resize(size_t(larga) * alta);
        std::fill(Colori.begin(), Colori.end(), 0);
        Immagine.row_offset = int(sopra), Immagine.col_offset = int(sinistra);
        TIFFRGBAImageGet(&Immagine, Colori.data(), larga, alta);
        for (int y = 0; y < zona.height(); ++y, pixel += zona.width()) {
            const auto riga = Colori.begin() + ptrdiff_t(size_t(zona.top() - int(sopra) + y) * larga) +
                              (zona.left() - int(sinistra));
            std::transform(riga, riga + zona.width(), pixel, SuBianco);
        }
    }

    bool Pronto = false;
    QString Motivo;
    FileTiff File;

 private:
    // Compressed rows are read in their order from the beginning of the strip.
    bool LeggiRiga(uint32_t riga) {
        uint32_t da = riga;
        if (!ASalti) {
            const uint32_t inizio = riga / RighePerStriscia * RighePerStriscia;
            da = Prossima >= inizio && Prossima <= riga ? Prossima : inizio;
        }
        Prossima = riga + 1;
        for (; da < riga; ++da)
            if (TIFFReadScanline(File.get(), Codificata.data(), da) != 1) return false;
        return TIFFReadScanline(File.get(), Codificata.data(), riga) == 1;
    }

    static QRgb SuBianco(uint32_t c) {
        const int bianco = 255 - int(TIFFGetA(c));
        return qRgb(int(TIFFGetR(c)) + bianco, int(TIFFGetG(c)) + bianco, int(TIFFGetB(c)) + bianco);
    }

    TIFFRGBAImage Immagine;
    bool ARighe = false, ASalti = false;
    uint32_t RighePerStriscia = 1, PassoColonne = 1, PassoRighe = 1, Prossima = 0;
    std::vector<uchar> Codificata;
    std::vector<uint32_t> Colori;
};

class FonteTiff : public FonteABlocchi {
 public:
    FonteTiff(const QString& file, int pagina, QString& errore) : File(file) {
        FileTiff aperto = ApriFile(file, &errore);
        if (!aperto) return;
        // Reduced copies and masks are no pages.
        std::vector<uint64_t> pagine;
        do {
            uint32_t genere = 0;
            TIFFGetField(aperto.get(), TIFFTAG_SUBFILETYPE, &genere);
            if (!(genere & (FILETYPE_REDUCEDIMAGE | FILETYPE_MASK)))
                pagine.push_back(TIFFCurrentDirOffset(aperto.get()));
        } while (TIFFReadDirectory(aperto.get()));
        if (pagine.empty()) return;
        Pagina = pagine[std::clamp<size_t>(size_t(std::max(0, pagina)), 0, pagine.size() - 1)];
        NumeroPagine = int(pagine.size());

        const LettoreTiff lettore(std::move(aperto), Pagina);
        if (!lettore.Pronto) {
            if (!lettore.Motivo.isEmpty()) errore = lettore.Motivo;
            return;
        }
        TIFF* tiff = lettore.File.get();
        uint32_t larghezza = 0, altezza = 0, larghezzaBlocco = 0, altezzaBlocco = 0;
        TIFFGetField(tiff, TIFFTAG_IMAGEWIDTH, &larghezza);
        TIFFGetField(tiff, TIFFTAG_IMAGELENGTH, &altezza);
        if (TIFFIsTiled(tiff)) {
            TIFFGetField(tiff, TIFFTAG_TILEWIDTH, &larghezzaBlocco);
            TIFFGetField(tiff, TIFFTAG_TILELENGTH, &altezzaBlocco);
        } else {
            larghezzaBlocco = larghezza;
            TIFFGetFieldDefaulted(tiff, TIFFTAG_ROWSPERSTRIP, &altezzaBlocco);
        }
        constexpr uint32_t Massimo = 1 << 24;
        if (larghezza > Massimo || altezza > Massimo) return;
        Misure = QSize(int(larghezza), int(altezza));
        Blocco = QSize(int(std::clamp(larghezzaBlocco, 1u, larghezza)),
                       int(std::clamp(altezzaBlocco, 1u, altezza)));
    }

 private:
    class UnLettore : public Lettore {
     public:
        explicit UnLettore(const FonteTiff& fonte) : Tiff(ApriFile(fonte.File, nullptr), fonte.Pagina) {}
        void Leggi(const QRect& zona, QRgb* pixel) override { Tiff.Leggi(zona, pixel); }

        LettoreTiff Tiff;
    };
    std::unique_ptr<Lettore> Apri() const override {
        auto lettore = std::make_unique<UnLettore>(*this);
        if (!lettore->Tiff.Pronto) return {};
        return lettore;
    }

    const QString File;
    uint64_t Pagina = 0;
};

}  // namespace

std::shared_ptr<const FonteImmagine> ApriTiff(const QString& file, int pagina, QString& errore) {
    const auto fonte = std::make_shared<FonteTiff>(file, pagina, errore);
    if (!fonte->Dimensioni().isEmpty()) return fonte;
    return {};
}
