#pragma once
#include "output/images/raster_image.h"

class Editor;
class Interlocutore;

// The raster images of a session, in the order in which they are drawn: later ones lie over earlier ones.
const ListaImmaginiRaster& ImmaginiDi(const Editor&);
// Shows them at once. Without any the set that was saved or opened last is forgotten, too.
void CambiaImmagini(Editor&, ListaImmaginiRaster);

// The set in a file that was saved or opened last.
struct MosaicoSalvato {
    QString File;
    ListaImmaginiRaster Immagini;
};
MosaicoSalvato& MosaicoDi(Editor&);
// Whether they are as nowhere else: in no drawing, and not in that set.
bool ImmaginiDaSalvare(Editor&);
// The files of those that aren't frozen, as far as they cannot be read, or could not when they were opened.
QStringList ImmaginiSenzaFile(const Editor&);

// What the screen keeps of one of them, for a preview that cannot wait for the file.
struct PezzoImmagine;
PezzoImmagine TenutaDalloSchermo(const Editor&, const InfoImmagini&);

// The picture in a file, for a new image or in place of another one. Without it the user knows why, or didn't
// want one so large.
std::shared_ptr<const FonteImmagine> CaricaImmagine(const QString& file, Interlocutore&, int pagina = 0);
