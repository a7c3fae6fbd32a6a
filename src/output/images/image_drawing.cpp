#include "output/images/image_drawing.h"

#include <QtGui/QPainter>

#include "cad/geometry/view.h"
#include "platform/translate.h"

const std::vector<const char*> ModiSovrapposizione = {
    "Alpha (Standard)", "Exclusion", "Sub",        "Add",      "Xor",     "Overlay", "Clear", "ColorDodge",
    "HardLight",        "SoftLight", "Difference", "Contrast", "Lighten", "Darken",  "Src",   "Dst",
    "SrcAtop",          "DstAtop",   "SrcIn",      "DstIn",    "SrcOver", "DstOver", "Screen"};

const std::vector<SfondoImmagine> SfondiImmagine = {
    {TESTO("Nessuno"), qRgba(0, 0, 0, 0)},   {TESTO("Bianco"), qRgb(255, 255, 255)},
    {TESTO("Nero"), qRgb(0, 0, 0)},          {TESTO("Grigio"), qRgb(128, 128, 128)},
    {TESTO("Argento"), qRgb(192, 192, 192)}, {TESTO("Azzurro"), qRgb(128, 255, 255)},
    {TESTO("Blue"), qRgb(0, 0, 255)},        {TESTO("Verde chiaro"), qRgb(128, 255, 128)},
    {TESTO("Verde scuro"), qRgb(0, 128, 0)}, {TESTO("Giallo"), qRgb(255, 255, 0)},
    {TESTO("Arancio"), qRgb(255, 128, 0)},   {TESTO("Rosso"), qRgb(255, 0, 0)},
    {TESTO("Fucsia"), qRgb(255, 0, 255)}};

void StampaImmagine(const InfoImmagini& immagine, QPainter& pittore, const Vista& vista, bool liscia) {
    const QSize misure = immagine.Immagine->Dimensioni();
    const auto schermo = [&](double est, double nord) {
        const Punto p = immagine.NelDisegno({est, nord});
        return QPointF(vista.XEsatta(p.Est), vista.YEsatta(p.Nord));
    };
    const double larga = misure.width(), alta = misure.height();
    const QPolygonF angoli{{schermo(0, alta), schermo(larga, alta), schermo(larga, 0), schermo(0, 0)}};
    const QSize letta = misure.boundedTo(misure.scaled(4000, 4000, Qt::KeepAspectRatio));
    const QPolygonF pixel{QList<QPointF>{{0, 0},
                                         {double(letta.width()), 0},
                                         {double(letta.width()), double(letta.height())},
                                         {0, double(letta.height())}}};
    QTransform trasforma;
    if (!QTransform::quadToQuad(pixel, angoli, trasforma)) return;
    pittore.save();
    pittore.setRenderHint(QPainter::SmoothPixmapTransform, liscia);
    pittore.setOpacity((255 - immagine.Trasparenza) / 255.);
    pittore.setTransform(trasforma, true);
    pittore.drawImage(0, 0, immagine.Immagine->Parte({{0, 0}, misure}, letta));
    pittore.restore();
}

void DisegnaImmagini(const ListaImmaginiRaster& lista, QImage& foglio, const QRect& parte, const Vista& vista,
                     const Impostazioni&) {
    QPainter pittore(&foglio);
    pittore.setClipRect(parte);
    for (const InfoImmagini& immagine : lista)
        if (immagine.SiVede()) StampaImmagine(immagine, pittore, vista, true);
}
