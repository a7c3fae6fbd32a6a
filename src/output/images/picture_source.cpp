#include "output/images/picture_source.h"

#include <QtCore/QFile>
#include <QtGui/QImageReader>
#include <QtGui/QPainter>

#include "output/images/stored_pictures.h"

namespace {

// What Qt reads. JPEG gives parts and reduced sizes without decoding all of it.
class FonteQt : public FonteImmagine {
 public:
    FonteQt(const QString& file, int pagina) : File(file), Pagina(pagina) {
        QImageReader lettore(File);
        lettore.setAllocationLimit(0);
        lettore.jumpToImage(Pagina);
        Misure = lettore.size();
        NumeroPagine = std::max(1, lettore.imageCount());
        if (Misure.isEmpty() && lettore.canRead()) Misure = lettore.read().size();
        Errore = lettore.errorString();
    }

    QImage Parte(const QRect& parte, QSize misura) const override {
        QImageReader lettore(File);
        lettore.setAllocationLimit(0);
        lettore.jumpToImage(Pagina);
        lettore.setClipRect(parte);
        lettore.setScaledSize(misura);
        return Opaca(lettore.read());
    }

    QString Errore;

 private:
    const QString File;
    const int Pagina;
};

}  // namespace

QImage Opaca(const QImage& letta) {
    if (!letta.hasAlphaChannel()) return letta.convertToFormat(QImage::Format_RGB32);
    QImage opaca(letta.size(), QImage::Format_RGB32);
    opaca.fill(Qt::white);
    QPainter(&opaca).drawImage(0, 0, letta);
    return opaca;
}

std::shared_ptr<const FonteImmagine> FonteImmagine::Apri(const QString& file, int pagina, QString* errore) {
    QFile aperto(file);
    const QByteArray inizio = aperto.open(QIODevice::ReadOnly) ? aperto.read(128) : QByteArray();
    std::shared_ptr<const FonteImmagine> fonte;
    QString motivo;
    if (inizio.startsWith("II") || inizio.startsWith("MM")) {
        fonte = ApriTiff(file, pagina, motivo);
    } else if (inizio.startsWith("BM")) {
        fonte = ApriBmp(file);
    } else if (inizio.startsWith('\n')) {
        fonte = ApriPcx(file);
    }
    if (!fonte && motivo.isEmpty()) {
        const auto diQt = std::make_shared<FonteQt>(file, pagina);
        if (!diQt->Dimensioni().isEmpty()) return diQt;
        motivo = aperto.isOpen() ? diQt->Errore : aperto.errorString();
    }
    if (!fonte && errore) *errore = motivo;
    return fonte;
}
