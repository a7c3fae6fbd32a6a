#include "output/images/picture_source.h"

#include <QtGui/QImageReader>

#include "platform/translate.h"

namespace {

// What Qt reads. JPEG gives parts and reduced sizes without decoding all of it.
class FonteQt : public FonteImmagine {
 public:
    FonteQt(const QString& file, int pagina) : File(file), Pagina(pagina) {
        QImageReader lettore(File);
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
        return lettore.read().convertToFormat(QImage::Format_ARGB32_Premultiplied);
    }

    QString Errore;

 private:
    const QString File;
    const int Pagina;
};

}  // namespace

std::shared_ptr<const FonteImmagine> FonteImmagine::Apri(const QString& file, int pagina, QString* errore) {
    const auto fonte = std::make_shared<FonteQt>(file, pagina);
    if (!fonte->Misure.isEmpty()) return fonte;
    if (errore) *errore = fonte->Errore;
    return {};
}
