#pragma once
#include <QtCore/QStringList>

#include "jobs/archives/points.h"
#include "jobs/archives/route.h"
#include "jobs/stretches.h"

// The commands with which an engineer corrects the route by hand. riga is the element that was chosen; what
// is new is made for its stretch and gives its own row. An empty route begins with stretch 1.

enum class Posto { Qui, FineTronco };  // at the chosen element, or at the end of its stretch

struct Inserito {
    int Riga = -1;  // none
    QString Avviso;
};

// Before the element, where the axis has come to. It has no length yet: the user tells its other end.
Inserito InserisciRettifilo(Percorso&, const ListaTronchi&, int riga, Posto);
// After the element, with the directions that meet there; the user tells its radius.
Inserito InserisciCurva(Percorso&, const ListaTronchi&, int riga, Posto);
// A vertex, a point or a section where the element begins. usati: codes that the section must not get.
Inserito InserisciPuntuale(Percorso&, const ListaTronchi&, int riga, char tipo, Posto,
                           const std::vector<int>& usati);

// After a cell was typed: an emptied elevation is none, typed ground isn't that of a projection any more, and
// an end of the axis has one vertex of the grade line.
void CellaScritta(Tabella& percorso, const ListaTronchi&, int riga, int campo);
// Points that follow the grade line although an elevation was typed for them, one a line below what to do;
// nothing for none. calcolato: the route as it was computed before, also several times.
QStringList ScritteInvano(const Percorso& calcolato, const Percorso& scritto, const Percorso& ora);
// The fields of the chainages, where the places on an axis lead.
QStringList ProgressiveBloccate(const Tabella& percorso);

// "V1", "V2" ... and "P1", "P2" ..., in each stretch anew or through the whole route.
void RinumeraPunti(Percorso&, bool perTronco);

// The total chainage of every record from its own and the start of its stretch. Gives a report.
QStringList CalcolaProgressiveTotali(Percorso&, const ListaTronchi&, const QString& lavoro);

// The route as a chain of survey points: vertices, points and sections get the place of the point that they
// name, and chainages from one to the next. Of several points with one name the one that was chosen counts
// (see NominaPunto), else the first. Those of an earlier state of the route keep their places: the name may
// be another point's by now. A stretch that has curves cannot be one: false, nothing changes.
bool CalcoloPerPunti(Percorso&, const Tabella& punti, const ListaTronchi&, QStringList& mancanti,
                     const Percorso& prima = {});
// The user has chosen this point for a row: its name, and in CC where it is.
void NominaPunto(Tabella& percorso, int riga, const PuntoRilievo&);
bool SenzaPosto(const ElementoPercorso&);  // a point of which only the name is known, and not found
bool MaiScritto(const ElementoPercorso&);  // a row for a point that was begun and left
// Between vertices that follow each other. Straights that joined two vertices before, and don't any more,
// make room.
void AggiungiRettifiliMancanti(Percorso&, const ListaTronchi&, const std::vector<Percorso>& prima = {});
