#pragma once
#include "output/images/raster_image.h"

class Editor;
class Interlocutore;

// The raster images of a session, in the order in which they are drawn: later ones lie over earlier ones.
const ListaImmaginiRaster& ImmaginiDi(const Editor&);
void CambiaImmagini(Editor&, ListaImmaginiRaster);  // shows them at once

// What the screen keeps of one of them, for a preview that cannot wait for the file.
struct PezzoImmagine;
PezzoImmagine TenutaDalloSchermo(const Editor&, const InfoImmagini&);

// The picture in a file, for a new image or in place of another one. Without it the user knows why, or didn't
// want one so large.
std::shared_ptr<const FonteImmagine> CaricaImmagine(const QString& file, Interlocutore&, int pagina = 0);
