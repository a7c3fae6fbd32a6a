#pragma once
#include "design/sections/distances.h"

// The points of one section in the table of a job, as their editor shows them and takes them from the user.
// Whichever way they are entered, the table holds at any moment what they are: what a way shows besides (the
// marks of the axis, distances from point to point, places along the section) is made for the eye, and only a
// typed value changes a point.

enum class Immissione { Distanze, Parziali, Coordinate, Punti };

// In the order of the table, with their rows.
PuntiSezione PuntiDellaSezione(const Tabella&, int codice);
// The same as a way of entering shows them. New points without a distance aren't among them yet. testa: see
// CalcolaCoordinateSezione; strati: those of the job tell what was measured.
PuntiSezione PuntiMostrati(const Tabella&, int codice, Immissione, const ElementoPercorso* testa = nullptr,
                           const ListaStrati& strati = {});

// A field of a point was typed: what follows from it for this point, and for its layer when the axis or a
// distance from point to point has changed. mostrati: as they were before. archivio: the survey points, where
// these are named. False: it has no such point.
bool PuntoScritto(Tabella&, int riga, int campo, Immissione, const PuntiSezione& mostrati,
                  const ElementoPercorso& testa, const Tabella* archivio);

// The points of a section, read from this table and put into another order, in the rows that they have.
void RiordinaPunti(Tabella&, const PuntiSezione&);
// The layer in which a new row begins: that of the point above it, or else below. A section that has no more
// than the points on the axis with which it was made begins with the terrain. A row with a distance belongs
// to the layer below where that begins further right, and the one above has ended.
int StratoNuovoPunto(const Tabella&, int riga, int codice);
// Rows that were begun and hold nothing yet but their layer.
std::vector<int> RigheSenzaPunto(const Tabella&);
