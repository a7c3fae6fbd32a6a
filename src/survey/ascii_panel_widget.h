#pragma once
#include "survey/ascii_layouts.h"

class Editor;
class QWidget;
struct Lavoro;

// The points editor with a text file as source.
void ImportaPuntiAscii(Editor&, const Lavoro&, QWidget* genitore, FormatoAscii);

// One for each entry of the menu.
template <FormatoAscii Formato>
void ImportaPuntiAscii(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    ImportaPuntiAscii(editor, lavoro, genitore, Formato);
}
