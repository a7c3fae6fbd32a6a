#pragma once

class Editor;
class QWidget;
struct Lavoro;

// The elevations of terrain and design along the route, and the vertices of the grade line.
void EditaLivellette(Editor&, const Lavoro&, QWidget* genitore);
// Rounds the grade line at a vertex.
void InserimentoCurvaAltimetrica(Editor&, const Lavoro&, QWidget* genitore);

// The listings of the route: all of it, or its straights and curves.
void StampaArchivioProfilo(Editor&, const Lavoro&, QWidget* genitore);
void StampaRettifiliCurve(Editor&, const Lavoro&, QWidget* genitore);

// The drawing of the longitudinal profile, after its dialog.
void DisegnoProfilo(Editor&, const Lavoro&, QWidget* genitore);
// The stakes of the route as a text.
void PicchettamentoProfilo(Editor&, const Lavoro&, QWidget* genitore);
