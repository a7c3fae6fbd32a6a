#pragma once

class Editor;
class QWidget;
struct Lavoro;

// The windows on the axis of a job, for the menus.

void Tracciolino(Editor&, QWidget* genitore);

void EditaPoligonale(Editor&, const Lavoro&, QWidget* genitore);
// A window beside the drawing, in which stretches are clicked.
void DefinisciPoligonale(Editor&, const Lavoro&, QWidget* genitore);
void ImportaPoligonaleDaGrafica(Editor&, const Lavoro&, QWidget* genitore);
void StampaPoligonale(Editor&, const Lavoro&, QWidget* genitore);

void ImpostaTronchi(Editor&, const Lavoro&, QWidget* genitore);

void CalcoloProgressivaDaCoordinate(Editor&, const Lavoro&, QWidget* genitore);
void CalcoloCoordinateDaProgressiva(Editor&, const Lavoro&, QWidget* genitore);
