#pragma once
#include <array>
#include <memory>
#include <optional>
#include <vector>

#include "cad/geometry/point.h"
#include "output/images/picture_source.h"

// A map or photograph under the drawing: its file, where it lies, how it looks. In the picture a place is its
// column from the left and its row from the bottom, so that both grow as East and North do.

struct PuntoCalibrazione {
    QString Nome;
    std::optional<Punto> Immagine;  // in the picture
    std::optional<Punto> Reale;     // where it should be
    double Peso = 0;                // of three points: 1 once it was picked

    bool operator==(const PuntoCalibrazione&) const = default;
};

struct CollocazioneImmagine {
    Punto Origine;                   // the lower left corner
    double MoltX = 1, MoltY = 1;     // how wide and how high a pixel is
    double Rotazione = PiGreco / 2;  // where its upper edge points, from East

    bool operator==(const CollocazioneImmagine&) const = default;
    // From a place in the picture to the plan.
    Punto NelDisegno(Punto pixel) const;
};

struct InfoImmagini : CollocazioneImmagine {
    QString NomeFile;         // without one there is nothing to see
    int Pagina = 0;           // of a TIFF
    int Sovrapposizione = 0;  // how it mixes with what lies below
    int Bordo = 0;            // lines around it
    int Sfondo = 1;           // a colour behind it; 0 for none
    int Trasparenza = 0;      // to 255
    bool Congelata = false;
    std::shared_ptr<const FonteImmagine> Immagine;
    std::vector<PuntoCalibrazione> PuntiCalibrazione;
    std::array<PuntoCalibrazione, 3> TrePunti = {{{"P1"}, {"P2"}, {"P3"}}};

    bool operator==(const InfoImmagini&) const = default;
    bool SiVede() const { return Immagine && !Congelata; }
    // Lower left, upper left, upper right, lower right; with every side moved outwards.
    std::array<Punto, 4> Angoli(double oltre = 0) const;
    std::vector<std::array<Punto, 4>> Bordi() const;  // the lines around it, each by its corners
    Riquadro Estensione() const;
};

using ListaImmaginiRaster = std::vector<InfoImmagini>;
inline constexpr int MassimoImmagini = 100;  // that are added one by one
