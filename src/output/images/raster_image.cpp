#include "output/images/raster_image.h"

Punto CollocazioneImmagine::NelDisegno(Punto pixel) const {
    const Punto su = Direzione(Rotazione), destra = Direzione(Rotazione - PiGreco / 2);
    return Origine + su * (pixel.Nord * MoltY) + destra * (pixel.Est * MoltX);
}

std::array<Punto, 4> InfoImmagini::Angoli(double oltre) const {
    const QSize misure = Immagine ? Immagine->Dimensioni() : QSize();
    const double x = oltre / MoltX, y = oltre / MoltY, larga = misure.width() + x, alta = misure.height() + y;
    return {NelDisegno({-x, -y}), NelDisegno({-x, alta}), NelDisegno({larga, alta}), NelDisegno({larga, -y})};
}

std::vector<std::array<Punto, 4>> InfoImmagini::Bordi() const {
    std::vector<std::array<Punto, 4>> bordi;
    if (Bordo >= 1) bordi.push_back(Angoli(1));
    if (Bordo >= 2) bordi.push_back(Angoli(10));
    return bordi;
}

Riquadro InfoImmagini::Estensione() const {
    Riquadro estensione;
    for (const Punto p : Angoli()) estensione.Allarga(p);
    return estensione;
}
