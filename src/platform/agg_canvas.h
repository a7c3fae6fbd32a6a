#pragma once
#include <QtCore/QString>
#include <QtGui/QRgb>
#include <memory>

// Translucent drawing with smooth edges, straight on the pixels of a picture: Format_RGB32, or
// Format_ARGB32_Premultiplied to lay it over another one later. Colours carry their opacity.
class TelaAgg {
 public:
    TelaAgg();
    ~TelaAgg();

    void Attacca(uchar* dati, int larghezza, int altezza, int bytePerRiga);  // they must outlive the canvas

    void ColoreLinea(QRgb);  // also of texts
    void ColoreRiempimento(QRgb);
    void SpessoreLinea(double pixel);
    void Rettangolo(double x1, double y1, double x2, double y2);

    // The name of a TrueType file, such as "times.ttf". Without that font another one takes its place.
    void Font(const QString& file, double altezza);
    void Testo(double x, double y, const QString&);  // the baseline begins there

 private:
    struct Interno;
    const std::unique_ptr<Interno> I;
};
