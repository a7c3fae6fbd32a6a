#pragma once

class Editor;
class QWidget;
struct Lavoro;

// What the menu of the route opens to build curves.

void CostruisciCurva(Editor&, const Lavoro&, QWidget* genitore, int codice);
template <int codice>
void CostruisciCurva(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    CostruisciCurva(editor, lavoro, genitore, codice);
}

// Straights from vertex to vertex, each in the archive as soon as it is clicked.
void InserisciRettifili(Editor&, const Lavoro&, QWidget*);
