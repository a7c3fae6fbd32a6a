#pragma once
#include "design/bands/profile_frame.h"
#include "design/bands/row_sets.h"
#include "jobs/archives/edges.h"
#include "jobs/archives/route.h"
#include "platform/setting_rows.h"

// The longitudinal profile of the route: the terrain and the design along its axis, and below them a table
// with the data of its points, its curves and its grade lines.

ArchivioFincature FincatureProfilo();

struct DatiProfiloPercorso : DatiProfilo {
    DatiProfiloPercorso();  // with the table of a new job

    double ProgIniz = 0, ProgFin = 0;  // what is drawn, as total chainages; 0: from the start, to the end
    bool SoloSezioni = false;          // and neither vertices nor points
    bool Blocchi = true;               // at the vertices of the grade line
    std::vector<RCiglio> Cigli;        // what the band of the edges shows
};
// In the settings of the job, and in those of the program.
QList<Impostazione> VociLavoro(DatiProfiloPercorso&);
QList<Impostazione> VociProgramma(DatiProfiloPercorso&);

bool ConCigli(const DatiProfiloPercorso&);  // that band is drawn

// The lowest elevation of all lines of each stretch that is drawn.
QuoteMinimeTronchi QuoteMinime(const Percorso&, const DatiProfiloPercorso&);

// False: there are no points to draw.
bool DisegnaProfiloPercorso(const Penna&, const Percorso&, const DatiProfiloPercorso&);
