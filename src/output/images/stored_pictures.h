#pragma once
#include "output/images/picture_source.h"

class QThreadPool;

// A picture whose file is read block by block, on all cores, and reduced on the way: it is never in memory as
// a whole.
class FonteABlocchi : public FonteImmagine {
 public:
    QImage Parte(const QRect&, QSize) const override;
    QImage Sguardo(QSize) const override;

 protected:
    // The open file, for one thread.
    class Lettore {
     public:
        virtual ~Lettore() = default;
        // Row after row from above. What cannot be read stays as it is.
        virtual void Leggi(const QRect&, QRgb* pixel) = 0;
    };
    virtual std::unique_ptr<Lettore> Apri() const = 0;  // null: the file is no longer there

    // What the file stores as one: a part of it takes as long as all of it, rows in their order excepted.
    QSize Blocco;
};

// Nothing when the file isn't of this kind, or of a sort that Qt reads.
std::shared_ptr<const FonteImmagine> ApriTiff(const QString& file, int pagina, QString& errore);
std::shared_ptr<const FonteImmagine> ApriBmp(const QString& file);
std::shared_ptr<const FonteImmagine> ApriPcx(const QString& file);

QImage Opaca(const QImage&);

QThreadPool& LettoriImmagini();  // the threads that read pictures
