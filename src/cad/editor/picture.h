#pragma once
#include <QtGui/QImage>

#include "cad/editor/display_list.h"

// What the drawing area shows under the overlay: the drawing, and over it the highlights of what is selected.
// Both are kept, so that picking an entity repaints only highlights and a moving cursor nothing at all.
class Quadro {
 public:
    // The last change decides how much is painted again. The picture has the size of the view.
    const QImage& Immagine(Disegno&, const Impostazioni&);
    void Ridisegna() { Valida = false; }
    void Rigenera();  // all anew from the entities, trusting nothing that was kept

    // What surrounds the entities, installed by those who own it: raster images below, grid and axes above.
    std::function<void(PittorePezzi&)> Sotto, Sopra;

 private:
    ListaRigen Lista;
    QImage Base, ConSelezione;
    Vista UltimaVista;
    uint64_t UltimaRevisione = 0, UltimaSelezione = 0;
    int UltimiOggetti = 0;
    bool Valida = false, ValidaSelezione = false;
};

// The highlight of an entity with this box: dashed, with grips at its characteristic points.
void Evidenzia(const InfoEntita&, const Riquadro&, PittorePezzi&);
