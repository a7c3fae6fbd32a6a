#pragma once
#include "survey/drawing_points.h"

class Editor;
class QWidget;
struct Lavoro;

// The points editor with a DXF file, or with the open drawing, as source.
void ImportaPuntiDxf(Editor&, const Lavoro&, QWidget* genitore, RegolaPunti);
void ImportaPuntiGrafica(Editor&, const Lavoro&, QWidget* genitore, RegolaPunti);

// One for each entry of the menus.
template <RegolaPunti Regola>
void ImportaPuntiDxf(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    ImportaPuntiDxf(editor, lavoro, genitore, Regola);
}
template <RegolaPunti Regola>
void ImportaPuntiGrafica(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    ImportaPuntiGrafica(editor, lavoro, genitore, Regola);
}
