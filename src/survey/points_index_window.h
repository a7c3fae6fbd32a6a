#pragma once

class Editor;
class QWidget;
struct Lavoro;

// Sorts the points of the archive, or names them anew.
void IndicizzaRinumeraPunti(Editor&, const Lavoro&, QWidget* genitore);
