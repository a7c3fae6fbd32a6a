#pragma once
#include <QtCore/QPointF>

#include "cad/geometry/point.h"

class Editor;

// Commands that only change the view. A command that runs goes on after them.

void AvviaZoomFinestra(Editor&);
void ZoomIn(Editor&);
void ZoomOut(Editor&);
void ZoomEstensione(Editor&);   // what is on thawed layers
void EseguiZoomTutto(Editor&);  // everything
void ZoomPrecedente(Editor&);
void AvviaPan(Editor&);
void Ridisegna(Editor&);
void AnnullaUltimaOperazione(Editor&);

// For other commands. All remember the view that they leave for "Zoom precedente"; with an operation code
// also "Annulla" returns to it. False, with a message and the view unchanged: no view can be that large or
// small.
bool ZoomSuFinestra(Editor&, Punto angolo, Punto opposto, int codice = 0);
bool ZoomAttorno(Editor&, QPointF fermo, double fattore, int codice = 0);  // this pixel keeps its place
void SpostaVista(Editor&, Punto da, Punto a, int codice = 0);  // shows the one where the other was

// The whole drawing; registra: as an operation of its own, not as part of opening a file.
void ZoomDisegno(Editor&, bool registra, bool tutti);
