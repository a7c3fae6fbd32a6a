#pragma once
#include <QtCore/QStringList>

#include "design/sections/section_points.h"
#include "platform/setting_rows.h"

// From the points of a section as they were measured and designed to whole lines: in order, widened to each
// other, with points where layers meet, cross or have one above the other, and with coordinates.

struct OpzioniSezioni {
    enum { No, QuotaCostante, Prolungamento };
    int EstendiTerreno = QuotaCostante;  // to be as wide as the design
    enum { Mai, Riferiti, Tutti };       // each layer with the one that it refers to, or with every other
    int Intersezioni = Riferiti, Proiezioni = Riferiti;
    std::set<int> SenzaTracce = {};  // layers that leave no points on those that they refer to
    bool Prolunga = true;            // points that ask for it
    bool TogliEstremi = true;        // ends of the terrain without an elevation
    // Points of a layer that are nearer than both become one, and always those at one place; below 0 none.
    double DistanzaVicini = 0, DislivelloVicini = 0;
    bool Dettagli = false;  // the report tells what was done, too
    // The points will be stored, and processed again some day: what hangs at a slope stays apart from its
    // end, and a slope that shrinks to nothing stays as it was.
    bool PerSalvare = false;
};
QList<Impostazione> Voci(OpzioniSezioni&);  // settings of the job
// For all but CALCOLA, where the user may want to see a slope before it is carried on: bills and drawings
// need it whole.
OpzioniSezioni LeggiOpzioni(const Lavoro&, Interlocutore&);

// The report tells what could not be done. testa: see CalcolaCoordinateSezione.
QStringList ElaboraSezione(PuntiSezione&, const ListaStrati&, const OpzioniSezioni&,
                           const ElementoPercorso* testa = nullptr);
// Slopes end where they meet the ground, and what hangs at them moves along; nothing else changes. For who
// stakes out the points.
void CollocaScarpate(PuntiSezione&, const ListaStrati&, OpzioniSezioni);
// What the user has added to a line that was built becomes a part of it: it rises with the road, and goes
// when the section is built anew. Beyond a slope it stays where he typed it: the slope is stored with the end
// that it has on the ground, or stops where he goes on before it gets there.
void TerminaScarpate(PuntiSezione&, PuntiSezione prima, const ListaStrati&, const OpzioniSezioni&);
// All of them at once, with the report of each under its name.
QStringList ElaboraSezioni(ListaSezioni&, const ListaStrati&, const OpzioniSezioni&);
