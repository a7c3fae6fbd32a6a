#pragma once
#include "design/bands/profile_frame.h"
#include "jobs/archives/polygonal.h"
#include "platform/setting_rows.h"

// The profile of the terrain along the axis polygonal: for each stretch the line through its vertices, and
// below it a table with their data.

struct DatiProfiloPoligonale : DatiProfilo {
    DatiProfiloPoligonale();  // its distance between two profiles is one on paper, in millimetres
    // The heading of the slopes has the unit of today, unless the user has written one of his own. To be
    // called when the stored ones were read.
    void AggiornaUnita();
};
QList<Impostazione> Voci(DatiProfiloPoligonale&);

QuoteMinimeTronchi QuoteMinime(const Poligonale&);  // of all stretches

// The polygonal has its chainages already.
void DisegnaProfiloPoligonale(const Penna&, const Poligonale&, const DatiProfiloPoligonale&);
