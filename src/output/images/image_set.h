#pragma once
#include "output/images/raster_image.h"

class Interlocutore;

// A set of images in a file: where each of them lies, how it looks, its calibration. The pictures stand
// beside it as copies.

// False: the file could not be written. The user is told that, and which pictures could not be copied.
bool SalvaFileMosaico(const QString& file, const ListaImmaginiRaster&, Interlocutore&);

// A picture that cannot be read is named to the user at the end. Its place and points stay without it.
ListaImmaginiRaster CaricaFileMosaico(const QString& file, Interlocutore&);
