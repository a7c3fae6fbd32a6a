#pragma once

class Editor;
struct Lavoro;
class QWidget;

// The entries of the menu on cross sections.

void CalcoloSezioni(Editor&, const Lavoro&, QWidget* genitore);
