#pragma once
#include <QtCore/QSize>
#include <QtGui/QImage>
#include <memory>

// A picture on the disk, of which only what is needed is read: a part of it, reduced to the size at which it
// is seen. So a map of any size can lie under the drawing. Pictures are opaque; what is transparent in the
// file is white.
class FonteImmagine {
 public:
    virtual ~FonteImmagine() = default;

    // Nothing, with the reason, when the file cannot be read. Pages count from 0.
    static std::shared_ptr<const FonteImmagine> Apri(const QString& file, int pagina, QString* errore);

    QSize Dimensioni() const { return Misure; }
    int Pagine() const { return NumeroPagine; }
    // A part of the picture, at this size. Safe from several threads.
    virtual QImage Parte(const QRect&, QSize) const = 0;
    // The whole picture as it is seen at a glance, where that takes much less time; otherwise nothing.
    virtual QImage Sguardo(QSize) const { return {}; }

 protected:
    QSize Misure;
    int NumeroPagine = 1;
};
