#pragma once
#include "output/images/raster_image.h"
#include "platform/blending.h"

class MemoriaImmagini;
class QPainter;
struct Impostazioni;
struct PezzoImmagine;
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

// On paper, whose tenths of a millimetre are the painter's units and the view's pixels: one image, as sharp
// as paper can be, and nothing around it. Its file is read only where what is in memory is too coarse.
void StampaImmagine(const InfoImmagini&, const PezzoImmagine& inMemoria, QPainter&, const Vista&,
                    bool liscia);
