#include "cad/editor/picture.h"
#include "cad/entities/drawing.h"
#include "cad/tables/settings.h"

// The dotted line is first cleared with the background, so that it shows over an entity of its own colour.
void Evidenzia(const InfoEntita& e, PittorePezzi& pittore) {
    const Impostazioni& impostazioni = pittore.DiImpostazioni();
    pittore.FissaPenna({RgbDaColore(impostazioni.ColoreSfondo)});
    VisitaPezzi(e, pittore.DiDisegno(), pittore);
    pittore.FissaPenna({RgbDaColore(impostazioni.ColorePuntoControllo), StilePenna::Punteggiata});
    VisitaPezzi(e, pittore.DiDisegno(), pittore);
    pittore.LiberaPenna();
}
