#pragma once
#include "design/route/road_agreement.h"

// The grade lines of the design over the terrain, as the vertices, points and sections of a stretch carry
// them: between two vertices of the grade line the design runs straight.

// Fills in the missing elevations of a stretch, the distances, the grades and how far the design lies above
// the terrain; vertical curves count, but the vertices keep their own elevations. Without vertices the known
// elevations of the design are kept and joined. Where something is missing nothing changes, and the result
// tells what; the layers by the names that the job gives them. A section asks its own ground first.
QString CalcolaLivellette(Percorso&, int tratto, const QString& terreno, const QString& progetto,
                          const TerrenoFraIMisurati& = {});

struct RiassuntoLivellette {
    double Lunghezza = 0;
    double PendenzaMassima = 0, PendenzaMinima = 0;
    double DislivMassimo = 0, DislivMinimo = 0;  // of the design over the terrain
    double AreaRiporto = 0, AreaScavo = 0;       // between the two, seen from the side
};
// Of the stretches that were computed, on their axis. A road that only climbs has the least grade 0, and one
// without a cut the least height 0.
RiassuntoLivellette Riassumi(const Percorso&, const std::vector<int>& tratti);
