#pragma once
#include "output/images/raster_image.h"

class QPainter;
struct Impostazioni;
struct Vista;

// The ways in which an image mixes with what lies below, as InfoImmagini::Sovrapposizione counts them.
extern const std::vector<const char*> ModiSovrapposizione;

// What can lie behind an image, as InfoImmagini::Sfondo counts.
struct SfondoImmagine {
    const char* Nome;  // translated where it is shown
    QRgb Colore;
};
extern const std::vector<SfondoImmagine> SfondiImmagine;

// On a part of the picture that shows this view: the images that are seen, with frames and borders.
void DisegnaImmagini(const ListaImmaginiRaster&, QImage&, const QRect& parte, const Vista&,
                     const Impostazioni&);

// On paper, where the view tells the place in the painter's units: one image, as sharp as the paper shows it,
// and nothing around it.
void StampaImmagine(const InfoImmagini&, QPainter&, const Vista&, bool liscia);
