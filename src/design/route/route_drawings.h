#pragma once
#include "jobs/archives/route.h"

class Editor;
class QWidget;
struct Lavoro;

// The drawings of the axis, each after its dialog.
void DisegnaPoligonalePlanimetria(Editor&, const Lavoro&, QWidget* genitore);
void DisegnaPoligonaleProfilo(Editor&, const Lavoro&, QWidget* genitore);
void DisegnoPlanimetriaProfilo(Editor&, const Lavoro&, QWidget* genitore);
// The last one without the dialog, as its settings are, for a route that is being edited. The view moves only
// when the drawing was empty.
void AggiornaPlanimetriaProfilo(Editor&, const Lavoro&, QWidget* genitore, const Percorso&);
