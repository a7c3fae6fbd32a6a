#pragma once
#include <span>

#include "output/images/picture_memory.h"
#include "output/images/raster_image.h"
#include "platform/blending.h"

class QPainter;
class QPainterPath;
struct Impostazioni;
struct Vista;

// What can lie behind an image, as InfoImmagini::Sfondo counts.
struct SfondoImmagine {
    const char* Nome;  // translated where it is shown
    QRgb Colore;
};
extern const std::vector<SfondoImmagine> SfondiImmagine;

// On a part of the picture that shows this view: the images that are seen, as far as they have been read,
// with frames and borders.
void DisegnaImmagini(const ListaImmaginiRaster&, MemoriaImmagini&, QImage&, const QRect& parte, const Vista&,
                     const Impostazioni&);

// Whether one can see through it to what lies below.
bool SiTraspare(const InfoImmagini&);
QPainterPath Contorno(const InfoImmagini&, const Vista&);  // in the view's pixels

struct ImmagineInMemoria {
    InfoImmagini Immagine;
    PezzoImmagine Tenuta;  // its file is read only where this is too coarse
};
// On paper, whose tenths of a millimetre are the painter's units and the view's pixels: one image, as sharp
// as paper can be, and nothing around it; through it one sees those below.
void StampaImmagine(const ImmagineInMemoria&, QPainter&, const Vista&, bool liscia,
                    std::span<const ImmagineInMemoria> sotto = {});
