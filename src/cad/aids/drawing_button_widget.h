#pragma once
#include <functional>

class Editor;
class QToolButton;
class QWidget;

// For a dialog that asks for something in the drawing. avvia starts the command that asks, such as
// ChiediPunto; what it finds goes into the fields. All modal dialogs make room until that command is over,
// however it ends, and are back with their fields as they were.
void ChiediAlDisegno(Editor&, const std::function<void()>& avvia);

// The button "->" beside fields that can be filled so.
QToolButton* PulsanteDisegno(Editor&, QWidget* genitore, const std::function<void()>& avvia);
