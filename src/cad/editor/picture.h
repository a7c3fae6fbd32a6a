#pragma once
#include <QtGui/QImage>
#include <memory>

#include "cad/editor/display_list.h"

// What lies under the drawing. The editor doesn't know what it is.
class SottoDisegno {
 public:
    virtual ~SottoDisegno() = default;
    // On a part of the picture that shows this view and holds nothing but its background.
    virtual void Disegna(QImage&, const QRect& parte, const Vista&, const Impostazioni&) = 0;
    virtual Riquadro Estensione(bool tutto) const = 0;  // also of what is frozen
};

// What the drawing area shows under the overlay: the drawing, and over it the highlights of what is selected.
// Both are kept, so that picking an entity repaints only highlights and a moving cursor nothing at all. After
// a change just the part of the picture around it is painted, and what is added comes on top.
class Quadro {
 public:
    // The last change decides how much is painted again. The picture has the size of the view.
    const QImage& Immagine(Disegno&, const Impostazioni&);
    void Ridisegna() { Valida = false; }
    void Rigenera();  // all anew from the entities, trusting nothing that was kept

    // What surrounds the entities, installed by those who own it: raster images below, grid and axes above.
    std::unique_ptr<SottoDisegno> Sotto;
    std::function<void(PittorePezzi&)> Sopra;
    // The box of the entities with what lies below. That stays when another drawing is opened: so far away
    // that neither would be seen, it doesn't count.
    Riquadro ConSotto(const Riquadro& entita, bool tutto = true) const;

 private:
    void Dipingi(const Disegno&, const Impostazioni&, const Disegno::Cambiamenti&);
    void Traccia(PittorePezzi&, const Riquadro& zona, int da, int a) const;

    ListaRigen Lista;
    // All entities; those of them that don't change while the last ones are drawn, as the vertices of a
    // polyline are; and all with the highlights.
    QImage Base, Fondo, ConSelezione;
    Vista UltimaVista;
    uint64_t UltimaRevisione = 0, UltimaSelezione = 0;
    int UltimiOggetti = 0, SulFondo = 0;  // entities in Base and in Fondo
    bool Valida = false, ValidaSelezione = false;
};

// The highlight of an entity with this box: dashed, with grips at its characteristic points.
void Evidenzia(const InfoEntita&, const Riquadro&, PittorePezzi&);
