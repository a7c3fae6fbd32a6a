#pragma once
#include "output/images/raster_image.h"

// Where an image lies, found from points that are known in it and in the plan. Points that lack one of both
// places don't count. When there is no answer, motivo tells the user why.

struct Rototraslazione {
    CollocazioneImmagine Posto;
    double Scala = 1;  // as the points have it, also where the image keeps its own
};

// Turns and shifts the image, so that the points come as near to their coordinates as they can. conforme:
// finds its scale too; otherwise a pixel stays as large as a unit. ponderata: a point counts as its weight
// says, a whole number.
std::optional<Rototraslazione> CalcolaRototraslazione(const std::vector<PuntoCalibrazione>&, bool conforme,
                                                      bool ponderata, QString& motivo);

// From three corners of a rectangle that lies along East and North: lower left, lower right, upper right. The
// coordinates of the second one follow from the others. Each side of the image gets a scale of its own.
std::optional<CollocazioneImmagine> CalcolaCalibrazioneParametri(std::array<PuntoCalibrazione, 3>,
                                                                 QString& motivo);
