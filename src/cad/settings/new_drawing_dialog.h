#pragma once
#include "cad/settings/prototypes.h"

class QWidget;

void EseguiNuovoDisegno(Editor&, QWidget* genitore);

// Starts a drawing of the design modules, after the question about unsaved work. True: the user wants to keep
// the old drawing, so nothing must be drawn.
bool NuovoDisegno(Editor&, QWidget* genitore, Prototipo);
